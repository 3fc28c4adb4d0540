import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { OrderStateService } from './order-state.service';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';

const INTERVAL_MS = 60_000;

/** Notices when the venue has closed the buyer's table, and leaves it. */
@Injectable({ providedIn: 'root' })
export class RegisteredDeskLogoutService {
  private readonly api = inject(ApiService);
  private readonly orderState = inject(OrderStateService);
  private readonly shopSettings = inject(ShopSettingsStore);

  private timer?: ReturnType<typeof setInterval>;

  startWatching(): void {
    this.stopWatchAndUnsubscribe();
    this.timer = setInterval(() => void this.leaveClosedTable(), INTERVAL_MS);
  }

  stopWatchAndUnsubscribe(): void {
    clearInterval(this.timer);
  }

  private async leaveClosedTable(): Promise<void> {
    const code_qr = this.orderState.getQrUrlDesk();
    // Without an answer the table counts as open.
    const status = await this.api.statusDesk({ code_qr }).catch(() => undefined);
    if ((status as { is_open?: boolean } | undefined)?.is_open === false) {
      this.stopWatchAndUnsubscribe();
      this.orderState.clearRegisteredDesk();
      this.shopSettings.updateOrderTypes();
    }
  }
}
