import { inject, Injectable } from '@angular/core';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { isConnectionLost, type ApiFailure } from '../../backend/types/api-response';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { OrderStateService } from '../table/order-state.service';
import { TABLE_DIALOGS } from '../table/table-dialogs';
import { isService } from './cart';
import { CartStore } from './cart.store';
import { toPlacedOrder } from './placed-order';
import { ShopCartService } from './shop-cart.service';
import { UnfinishedOrderService, type Standing } from './unfinished-order.service';

const PAYMENT_FAILED = 'Возникла ошибка при оплате заказа.<br>Попробуйте еще раз.';

/** A phone that comes back from the bank's app may need a moment to be online again. */
const PATIENCE_MS = 5000;
const PAUSE_MS = 1000;

/** Sees an accepted order through: its payment, its result, and the cart it leaves empty. */
@Injectable({ providedIn: 'root' })
export class OrderFinishService {
  private readonly cart = inject(CartStore);
  private readonly shopCart = inject(ShopCartService);
  private readonly unfinished = inject(UnfinishedOrderService);
  private readonly orderState = inject(OrderStateService);
  private readonly tableDialogs = inject(TABLE_DIALOGS);
  private readonly alerts = inject(AlertService);
  private readonly modals = inject(ModalCtrlService);
  private readonly nav = inject(NavService);
  private readonly zentor = inject(ZentorService);
  private readonly splashScreen = inject(SplashScreenDevice);

  /** At the next start: an order that went through must not lie in the cart any more. */
  async afterRestart(): Promise<void> {
    const standing = await this.unfinished.standing();
    await this.splashScreen.uncovered;
    // Whoever is at a new order already hears of the old one when he sends it.
    if (standing.is === 'done' && !this.modals.getIsOpenStatus() && !this.cart.loadingOrder()) {
      await this.showDone(standing.order, true);
    }
  }

  /** Shows the bank's page of an order; resolves with whether it is paid. */
  async processContinuePayment(order: PlacedOrderAnswer): Promise<boolean> {
    await this.openBankPage(order).catch(warn);
    let standing = await this.checkPayment(PATIENCE_MS);
    if (!standing) {
      await this.alerts.error(PAYMENT_FAILED);
      // The bank may have taken the money: trying again begins with asking, not with paying.
      standing = await this.checkPayment();
    }
    if (standing?.is === 'done') {
      return this.showDone(order, false);
    }
    if (standing?.is === 'unpaid') {
      return (await this.askToPay(order)) === 'pay' && this.processContinuePayment(order);
    }
    if (standing) {
      this.unfinished.settled();
      await this.alerts.error(PAYMENT_FAILED);
    }
    return false;
  }

  /** The bank knows a payment by its id, so a buyer who has paid already can't do it again there. */
  askToPay(order: PlacedOrderAnswer, canOrderAnew = false): Promise<'pay' | 'new' | undefined> {
    return this.alerts.askUser<'pay' | 'new'>({
      header: `Заказ ${order.external_order_code || order.order_code || ''} ждёт оплаты`,
      message: 'Если вы уже заплатили, банк скоро это подтвердит. Платить второй раз не нужно.',
      buttons: [
        ...(canOrderAnew ? [{ text: 'Новый заказ', handlerValue: 'new' as const }] : []),
        { text: 'Позже', role: 'cancel' },
        { text: 'Оплатить', handlerValue: 'pay' },
      ],
    });
  }

  /** What the guests of a table order next joins its order, and it is what their bill shows. */
  keepForTable({ order_id }: PlacedOrderAnswer): void {
    const { deskNumber, deskQrUrl } = this.orderState.getOrderState();
    if (deskNumber && this.unfinished.table === deskQrUrl) {
      this.orderState.setOrderId(order_id);
    }
  }

  /** Tells that the café has the order. */
  async showDone(order: PlacedOrderAnswer, keepParams: boolean): Promise<boolean> {
    this.keepForTable(order);
    // Also where the cart stays, as it holds new products: these were for the old ones.
    this.cart.promocode.set('');
    this.cart.writeOffBonus.set(0);
    if (order.continue_payment) {
      this.zentor.getEvents().goal(ZentorGoal.PayOrder, { item_id: order.order_id });
      await this.showResult(order);
      // After a slow answer the buyer may be on another page already, and would be pulled back.
      await Promise.all([this.forget(false), this.nav.main()]);
      return true;
    }
    const { deskNumber, isAddOrderAllow } = this.orderState.getOrderState();
    if (deskNumber && isAddOrderAllow) {
      await this.tableDialogs.orderAccepted();
      await Promise.all([this.forget(keepParams), this.nav.shop()]);
      return true;
    }
    await this.showResult(order);
    await this.forget(keepParams);
    return true;
  }

  /**
   * The order is the café's now. What fails from here on can't make it fail. If it took the buyer until now to
   * hear of it, his cart may hold a new one.
   */
  async forget(keepParams: boolean): Promise<void> {
    const newOnes = Object.entries(this.cart.products()).filter(
      ([, { product }]) => !isService(product) && !product.is_promotional && !this.unfinished.has(product.id),
    );
    this.unfinished.settled();
    if (newOnes.length) {
      this.shopCart.keepOnly(Object.fromEntries(newOnes));
      return;
    }
    try {
      await this.cart.clear(keepParams);
    } catch (error) {
      console.error('[OrderFinishService] backend still remembers the old order parameters', error);
    }
  }

  private async openBankPage({ payment_url, payment_id }: PlacedOrderAnswer): Promise<void> {
    await this.nav.openModal(
      'ShopPaymentModal',
      { url: payment_url, paymentId: payment_id },
      { canDismiss: async () => this.modals.getIsCanDismissValue() },
    );
  }

  /** Nothing when nobody can tell now; the next order begins with the same question. */
  private async checkPayment(patienceMs = 0): Promise<Standing | undefined> {
    const end = Date.now() + patienceMs;
    this.cart.loadingOrder.set(true);
    try {
      for (;;) {
        try {
          return await this.unfinished.standing();
        } catch (error) {
          warn(error);
          if (Date.now() >= end || !isConnectionLost(error)) {
            return undefined;
          }
          await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
        }
      }
    } finally {
      this.cart.loadingOrder.set(false);
    }
  }

  private async showResult(order: PlacedOrderAnswer): Promise<void> {
    const inputs = { orderType: this.cart.orderType(), result: toPlacedOrder(order) };
    const cssClass = order.continue_payment ? 'medium-height' : 'auto-height';
    try {
      await this.nav.openModal('ShopOrderResultModal', inputs, { cssClass });
    } catch (error) {
      console.error('[OrderFinishService] result not shown', error);
    }
  }
}

function warn(error: unknown): void {
  console.warn('catch error', (error as ApiFailure).error_description ?? error);
}
