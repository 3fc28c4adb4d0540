import { inject, Injectable } from '@angular/core';
import { OrderStateService } from '../ordering/table/order-state.service';
import { OrgService } from '../core/org/org.service';
import { NavigationStateService } from './navigation-state.service';

/** In two editions the bottom menu follows the table at once, not only at the next menu load. */
@Injectable({ providedIn: 'root' })
export class WaiterBottomMenuService {
  private readonly org = inject(OrgService);
  private readonly orderState = inject(OrderStateService);
  private readonly navigation = inject(NavigationStateService);

  private watching = false;

  startWatching(): void {
    if (this.watching || !this.org.edition.hasWaiterAtOnce) {
      return;
    }
    this.watching = true;
    this.orderState
      .getOrderState$()
      .subscribe(() => this.navigation.setBottomMenuItems(this.navigation.bottomMenuItems));
  }
}
