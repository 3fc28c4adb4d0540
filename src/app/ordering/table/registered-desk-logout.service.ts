import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { CartStore } from '../cart/cart.store';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from './order-state.service';
import { TABLE_DIALOGS } from './table-dialogs';

const INTERVAL_MS = 30_000;

/** Ends the visit to a table, also when the venue has closed the table. */
@Injectable({ providedIn: 'root' })
export class RegisteredDeskLogoutService {
  private readonly api = inject(ApiService);
  private readonly cart = inject(CartStore);
  private readonly dialogs = inject(TABLE_DIALOGS);
  private readonly modals = inject(ModalCtrlService);
  private readonly nav = inject(NavService);
  private readonly orderState = inject(OrderStateService);
  private readonly shopSettings = inject(ShopSettingsStore);

  private timer?: ReturnType<typeof setInterval>;
  private asking?: Promise<void>;

  startWatching(): void {
    this.stopWatchAndUnsubscribe();
    this.timer = setInterval(() => !document.hidden && void this.leaveClosedTable(), INTERVAL_MS);
  }

  stopWatchAndUnsubscribe(): void {
    clearInterval(this.timer);
  }

  /** The app is away from the table; the cart stays as it is. */
  forgetTable(): void {
    this.stopWatchAndUnsubscribe();
    this.orderState.clearRegisteredDesk();
    this.shopSettings.updateOrderTypes();
  }

  /** To the main page, away from the table and with an empty cart. */
  async leave(): Promise<void> {
    this.forgetTable();
    await this.dialogs.withdraw();
    await this.emptyCart();
    // The waiter may have closed the table while its guest still read what he had to pay.
    await this.modals.closeModal(undefined, 'PrepaymentListModalComponent');
    await this.nav.main();
  }

  /** On this device that always succeeds; nobody is kept at a table because the backend can't be told. */
  async emptyCart(): Promise<void> {
    try {
      await this.cart.clear();
    } catch (error) {
      console.error('[RegisteredDeskLogoutService] backend still remembers the order parameters', error);
    }
  }

  /** Asks the venue now. Whoever calls meanwhile waits for the same answer. */
  leaveClosedTable(): Promise<void> {
    return (this.asking ??= this.leaveIfClosed().finally(() => (this.asking = undefined)));
  }

  private async leaveIfClosed(): Promise<void> {
    const code_qr = this.orderState.getQrUrlDesk();
    // Without an answer the table counts as open.
    const status = await this.api.statusDesk({ code_qr }).catch(() => undefined);
    // Meanwhile the guest may have left, or sat down elsewhere.
    if (status?.is_closed === true && code_qr && code_qr === this.orderState.getQrUrlDesk()) {
      await this.leave();
    }
  }
}
