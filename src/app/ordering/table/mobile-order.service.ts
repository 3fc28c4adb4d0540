import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { CartStore } from '../cart/cart.store';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { OrderStateService } from './order-state.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { RegisteredDeskLogoutService } from './registered-desk-logout.service';

/** Seats the buyer at the table whose QR code he has scanned or followed as a link. */
@Injectable({ providedIn: 'root' })
export class MobileOrderService {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly modals = inject(ModalCtrlService);
  private readonly cart = inject(CartStore);
  private readonly orderState = inject(OrderStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly tableWatch = inject(RegisteredDeskLogoutService);

  /** A link hands over the code alone, a scanned text may be the whole address around it. */
  async registerDesk(text: string, fromLink = false): Promise<void> {
    try {
      const seated = await this.sitDown(fromLink ? text : codeIn(text));
      if (seated) {
        await this.nav.shop();
        if (!fromLink) {
          await this.modals.closeModal(undefined, 'RegistrationDeskModalComponent');
        }
      }
    } catch (error) {
      await this.alerts.error(error);
    }
  }

  /** Whether an order may be paid now. */
  async isAllowToPay(): Promise<boolean> {
    return true;
  }

  private async sitDown(code: string): Promise<boolean> {
    const table = await this.api.registerDesk({ code_qr: code });
    if (!table.table_id || !table.table_title) {
      return false;
    }
    this.orderState.setQrUrlDesk(code);
    this.orderState.setDeskNumber(table.table_id);
    this.orderState.setDeskTitle(table.table_title);
    this.orderState.setShowCaseId(table.showcase_id);
    await this.cart.clear();
    this.orderState.setPhysicalSalePoint(table.physical_sale_point);
    this.tableWatch.startWatching();
    this.shopSettings.updateOrderTypes();
    return true;
  }
}

function codeIn(text: string): string {
  return (URL.canParse(text) && new URL(text).searchParams.get('qr-url-desk')) || text;
}
