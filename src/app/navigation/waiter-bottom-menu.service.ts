import { inject, Injectable } from '@angular/core';
import { distinctUntilChanged, map, skip } from 'rxjs';
import { OrderStateService } from '../ordering/table/order-state.service';
import { OrgService } from '../core/org/org.service';
import { MainMenuService } from './main-menu.service';
import { NavigationStateService } from './navigation-state.service';

/**
 * Lets the bottom menu offer the waiter at a table, and only there. Two editions change the button at once;
 * in the others it comes with a menu load, which begins when the buyer sits down or leaves.
 */
@Injectable({ providedIn: 'root' })
export class WaiterBottomMenuService {
  private readonly org = inject(OrgService);
  private readonly orderState = inject(OrderStateService);
  private readonly mainMenu = inject(MainMenuService);
  private readonly navigation = inject(NavigationStateService);

  private watching = false;

  startWatching(): void {
    if (this.watching) {
      return;
    }
    this.watching = true;
    const table$ = this.orderState.getOrderState$();
    if (this.org.edition.hasWaiterAtOnce) {
      table$.subscribe(() => this.changeButton());
    } else {
      // Without a connection the menus of the last run stay, but its table may have been left since.
      this.changeButton();
      const isAtTable$ = table$.pipe(map(({ deskNumber }) => !!deskNumber));
      isAtTable$.pipe(distinctUntilChanged(), skip(1)).subscribe(() => void this.loadMenu());
    }
  }

  private async loadMenu(): Promise<void> {
    try {
      await this.mainMenu.callApiMainMenu();
    } catch (error) {
      console.error('[WaiterBottomMenuService] menus not available', error);
      this.changeButton();
    }
  }

  private changeButton(): void {
    this.navigation.setBottomMenuItems(this.navigation.bottomMenuItems);
  }
}
