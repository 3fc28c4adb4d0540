import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { ApiFailure } from '../../backend/types/api-response';
import { sameId } from '../../backend/types/id';
import type { SalePoint } from '../../backend/types/place';
import type { RegisterTableAnswer } from '../../backend/types/table';
import { AlertService } from '../../core/alert/alert.service';
import { clockTime } from '../../core/dates';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { OrgService } from '../../core/org/org.service';
import { ValidateService } from '../../core/phones/validate.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { CartStore } from '../cart/cart.store';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { closingTime, mergeWorkSchedules } from '../work-schedule';
import { OrderStateService } from './order-state.service';
import { RegisteredDeskLogoutService } from './registered-desk-logout.service';
import { TABLE_DIALOGS } from './table-dialogs';
import { DESK_PARAMETER, TableLink } from './table-link.service';

const MINUTE = 60_000;
/** Orders are taken until so many minutes before closing, and from here on the guest is told. */
const LAST_ORDERS = 60;
const SOON_LAST_ORDERS = 105;

/** Seats the buyer at the table whose QR code he has scanned or followed as a link. */
@Injectable({ providedIn: 'root' })
export class MobileOrderService {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly dialogs = inject(TABLE_DIALOGS);
  private readonly nav = inject(NavService);
  private readonly modals = inject(ModalCtrlService);
  private readonly validate = inject(ValidateService);
  private readonly cart = inject(CartStore);
  private readonly orderState = inject(OrderStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly tableWatch = inject(RegisteredDeskLogoutService);
  private readonly link = inject(TableLink);
  private readonly edition = inject(OrgService).edition;

  /** A link hands over the code alone, a scanned text may be the whole address around it. */
  async registerDesk(text: string, fromLink = false): Promise<void> {
    let table: RegisterTableAnswer | undefined;
    this.tableWatch.isSittingDown = true;
    try {
      await this.tableWatch.ending;
      // Opened again, a table that was closed meanwhile would look as if the guest had never left.
      const isClosed = await this.tableWatch.isClosed();
      const code_qr = this.prepareUrl(text, fromLink);
      table = await this.api.registerDesk({ code_qr });
      if (!table.table_id || !table.table_title) {
        return;
      }
      if (isClosed) {
        this.tableWatch.loseTable();
      }
      await this.sitDown(code_qr, table);
      this.link.spend();
    } catch (error) {
      if (table) {
        this.tableWatch.forgetTable();
      }
      await this.dialogs.unavailable((error as ApiFailure).error_description);
      return;
    } finally {
      this.tableWatch.isSittingDown = false;
    }
    if (!this.edition.hasLastTableOrders || (await this.checkRemainingWorkingHours())) {
      // The page itself tells why it can't open; the guest has his table all the same.
      await this.nav.shop().catch(() => undefined);
    }
    if (!fromLink) {
      await this.modals.closeModal(undefined, 'RegistrationDeskModalComponent');
    }
  }

  prepareUrl(text: string, fromLink: boolean): string {
    const isAddress = !fromLink && this.validate.isUrl(text);
    return (isAddress && new URL(text).searchParams.get(DESK_PARAMETER)) || text;
  }

  /** Whether a guest who has just sat down can still order; tells him until when. */
  async checkRemainingWorkingHours(): Promise<boolean> {
    const { closedTime, remainingMinutes } = this.untilClosing();
    if (!remainingMinutes) {
      return false;
    }
    if (remainingMinutes <= LAST_ORDERS) {
      await this.logoutFromTableAndClearStateData();
      await this.dialogs.tooLate();
      return false;
    }
    if (remainingMinutes <= SOON_LAST_ORDERS) {
      await this.dialogs.lastOrders(clockTime(closedTime - LAST_ORDERS * MINUTE));
    }
    return true;
  }

  /** Whether an order may be paid now; a guest who is too late has to leave his table. */
  readonly isAllowToPay = oneRun(async (): Promise<boolean> => {
    if (
      !this.edition.hasLastTableOrders ||
      !this.orderState.getIsMobileOrderActive() ||
      (await this.checkRemainingTimeForPayingOrder())
    ) {
      return true;
    }
    await this.logoutFromTableAndClearStateData();
    await this.tableWatch.emptyCart();
    await this.nav.main();
    return false;
  });

  async checkRemainingTimeForPayingOrder(): Promise<boolean> {
    if (this.untilClosing().remainingMinutes <= LAST_ORDERS) {
      await this.dialogs.tooLate();
      return false;
    }
    return true;
  }

  /** Both are no numbers where the hours are unknown. */
  getSalePointRemainingAndClosedTime({ order_time, order_time_additional }: SalePoint): {
    closedTime: number;
    remainingMinutes: number;
  } {
    const closedTime = closingTime(mergeWorkSchedules(order_time, order_time_additional))?.getTime() ?? NaN;
    return { closedTime, remainingMinutes: (closedTime - Date.now()) / MINUTE };
  }

  async logoutFromTableAndClearStateData(): Promise<void> {
    try {
      await this.api.closeDesk({ code_qr: this.orderState.getQrUrlDesk() });
    } catch {
      await this.alerts.error('Ошибка. Пожалуйста, обратитесь к сотруднику заведения');
      return;
    }
    this.tableWatch.forgetTable();
    await this.nav.main();
  }

  private async sitDown(code: string, table: RegisterTableAnswer): Promise<void> {
    const { orderState } = this;
    const isSameTable = sameId(table.table_id, orderState.getOrderState().deskNumber);
    const isReopened = sameId(table.table_id, this.tableWatch.closedDesk);
    orderState.setQrUrlDesk(code);
    orderState.setDeskNumber(table.table_id);
    orderState.setDeskTitle(table.table_title);
    orderState.setShowCaseId(table.showcase_id);
    orderState.setLastSign(Date.now());
    // A web page registers again each time it is loaded; the guest goes on where he was.
    if (!isSameTable) {
      orderState.setOrderId('');
      await (isReopened ? this.cart.forgetPlace() : this.cart.clear());
    }
    this.tableWatch.closedDesk = '';
    orderState.setPhysicalSalePoint(table.physical_sale_point ?? null);
    this.tableWatch.startWatching();
    this.shopSettings.updateOrderTypes();
  }

  private untilClosing() {
    return this.getSalePointRemainingAndClosedTime(this.orderState.getPhysicalSalePoint() ?? { id: '' });
  }
}
