/*
 * Takes the cart from a tap to an order. While the cart's loadingOrder flag is up, it first learns
 * what became of the last order and then checks and sends the new one. Either part hands back a
 * function, which runs after the flag is down and shows a dialog or a result; it may start the
 * whole run again. What the buyer saw when he tapped is kept as a snapshot through all this, and
 * nothing is sent that differs from it unless he agrees.
 */
import { inject, Injectable } from '@angular/core';
import { isRefused } from '../../backend/types/api-response';
import type { Id } from '../../backend/types/id';
import { AlertService } from '../../core/alert/alert.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { NetworkDevice } from '../../platform/network-device';
import { NO_ORDER_TIME, orderTimeText } from '../order-time/order-time';
import { OrderStateService } from '../table/order-state.service';
import { TABLE_DIALOGS } from '../table/table-dialogs';
import { CartStore } from '../cart/cart.store';
import { CartSumsService } from '../cart/cart-sums.service';
import { GivenUpOrdersService } from './given-up-orders.service';
import { OrderDraftService, type Seen } from './order-draft.service';
import { OrderFinishService, type Outcome } from './order-finish.service';
import { OrderSendingService, type NextStep } from './order-sending.service';
import { OrderStandingService } from './order-standing.service';
import { OrderTracesService } from './order-traces.service';
import type { OrderStep } from './unfinished-order';
import { UnfinishedOrderService } from './unfinished-order.service';

const CHANGED_SINCE =
  'Заказ ещё не отправлен: за это время в нём что-то изменилось. Проверьте его и оформите ещё раз.';

/** Makes an order of the cart. */
@Injectable({ providedIn: 'root' })
export class OrderPlacementService {
  private readonly cart = inject(CartStore);
  private readonly sums = inject(CartSumsService);
  private readonly orderState = inject(OrderStateService);
  private readonly tableDialogs = inject(TABLE_DIALOGS);
  private readonly draft = inject(OrderDraftService);
  private readonly unfinished = inject(UnfinishedOrderService);
  private readonly standings = inject(OrderStandingService);
  private readonly givenUp = inject(GivenUpOrdersService);
  private readonly traces = inject(OrderTracesService);
  private readonly sending = inject(OrderSendingService);
  private readonly finish = inject(OrderFinishService);
  private readonly alerts = inject(AlertService);
  private readonly network = inject(NetworkDevice);
  private readonly modals = inject(ModalCtrlService);

  /**
   * What the buyer has agreed to in the current run. The dialogs for a new time or sum read it
   * after the run and pass it on to the next one.
   */
  private seen: Seen = { order: '' };

  /**
   * One order goes at a time, and none before the last one is finished. The buttons don't wait for dialogs:
   * each comes before or after the run.
   */
  async placeOrder(keepParams: boolean): Promise<boolean> {
    // The table's address is remembered from before the question, to be compared with the one that
    // holds after it.
    const { deskNumber, deskQrUrl, orderId, isAddOrderAllow } = this.orderState.getOrderState();
    if (isAddOrderAllow && (orderId || deskNumber) && !(await this.tableDialogs.confirmOrder())) {
      return false;
    }
    // The staff may have closed the table while its guest was asked.
    return deskQrUrl === this.orderState.getQrUrlDesk() && this.begin(keepParams);
  }

  /** `isAnew`: he has given up the last order for this one, whatever becomes of it. */
  private async begin(keepParams: boolean, seen = this.draft.look(), isAnew = false): Promise<boolean> {
    // A second tap may still reach the button while the first one's sheet is on its way.
    if (this.cart.loadingOrder() || this.modals.getIsOpenStatus()) {
      return false;
    }
    // Nothing is awaited between the check above and this line, so two taps can't both get past
    // it. The flag also keeps news of earlier orders waiting, as OrderNewsService looks at it.
    this.cart.loadingOrder.set(true);
    this.seen = seen;
    let next: NextStep;
    try {
      // Only undefined from finishEarlier lets the new order go. Anything else is a step that
      // deals with the last one, and nothing is sent in this run.
      next = (await this.finishEarlier(keepParams, isAnew)) ?? (await this.send(keepParams));
    } catch (error) {
      // The error is kept for later, so that its dialog opens after the flag is down.
      next = () => this.refuse(error);
    } finally {
      // This must come before next(): a step that begins again would otherwise be turned away by
      // the check at the top.
      this.cart.loadingOrder.set(false);
      this.cart.loadingOrderText.set('');
    }
    const outcome = await next();
    if (outcome === 'new') {
      // The same snapshot goes along, so a cart changed during the dialog is still noticed. With
      // isAnew the last order is given up instead of being asked about again.
      return this.begin(keepParams, seen, true);
    }
    if (!outcome) {
      // Its fate may still be open: it may arrive, or be paid, all the same.
      void this.finish.settleEarlier();
    }
    return outcome;
  }

  private async finishEarlier(keepParams: boolean, isAnew: boolean): Promise<NextStep | undefined> {
    this.cart.loadingOrderText.set(this.unfinished.order ? 'Проверяем прошлый заказ…' : '');
    const standing = await this.standings.ofLast();
    this.cart.loadingOrderText.set('Оформляем заказ…');
    // An order that turns out to be done is exempt: it is shown as such even if the buyer wanted
    // to give it up, so he doesn't get a second one unknowingly.
    if ((isAnew || this.finish.isAbandoned()) && standing.is !== 'done') {
      await this.givenUp.giveUpLast();
      return undefined;
    }
    switch (standing.is) {
      // In these three cases no earlier order stands in the way, and the new one may be sent.
      case 'nothing':
      case 'missing':
      case 'refused':
        return undefined;
      case 'done':
        return () => this.finish.showDone(standing.order, keepParams);
      case 'unpaid':
        return () => this.finish.offerToPay(standing.order);
      case 'untraceable':
        return () => this.goOnAsToldByBuyer(keepParams);
      case 'unknown': {
        const { order, reason } = standing;
        // Offline, the missing answer is explained by the connection, so the buyer sees that error
        // and isn't asked about his order.
        if (!(await this.network.isConnected())) {
          return () => this.refuse(reason);
        }
        // The backend can't tell, so the buyer has to.
        return () => (order ? this.finish.offerToPay(order) : this.goOnAsToldByBuyer(keepParams));
      }
    }
  }

  /**
   * The buyer's word replaces the backend's. "No" becomes 'new', so begin gives up the last order
   * and sends this one; closing the dialog sends nothing.
   */
  private async goOnAsToldByBuyer(keepParams: boolean): Promise<Outcome> {
    switch (await this.finish.askWhetherArrived()) {
      case 'yes':
        this.unfinished.arrived();
        await this.finish.leaveCart(keepParams);
        return true;
      case 'no':
        return 'new';
      default:
        return false;
    }
  }

  private async send(keepParams: boolean): Promise<NextStep> {
    // Checked before any request is made: without a valid time the order can't go, whatever the
    // backend says.
    if (!(await this.cart.keepsOrderTime())) {
      return () => this.askForNewTime(keepParams);
    }
    const tableOrder = this.openTableOrder();
    // The order waits for where it goes, and then for what it costs. All else is asked beside, and for seconds only.
    const [isCalculated, isClosed, keepsPeriod, order_type, step] = await Promise.all([
      this.tellAndCalculate(),
      this.sending.isTableClosed(),
      this.cart.keepsPeriod(),
      tableOrder ? this.sending.typeForTable() : undefined,
      tableOrder ? this.traces.traceOfAddition(tableOrder) : this.traceOfNew(),
    ]);
    // The checks run from what makes the order pointless to what only needs another consent. A
    // closed table therefore comes before the time, and the new sum comes last.
    if (isClosed) {
      return () => this.sending.endVisit();
    }
    if (!keepsPeriod) {
      return () => this.askForNewTime(keepParams);
    }
    const { purchaseAmount, paymentAmount, canOrder, errorMessages } = this.cart.calcedCart();
    // The cart is compared with the snapshot only now, after the waiting, because the buyer could
    // change it all that while.
    if (!isCalculated || this.draft.hasChanged(this.seen) || canOrder === false || errorMessages?.length) {
      return () => this.keepUnsent();
    }
    // A sum that the backend hasn't told is let through here, and a booking may cost nothing.
    if (purchaseAmount !== undefined && purchaseAmount <= 0 && !this.cart.orderType()?.isBooking) {
      return () => this.refuse('Сумма заказа равна нулю');
    }
    // If no sum was on the screen, there is nothing to compare. If he saw 300 and it is now 460,
    // he is asked first.
    if (this.seen.sum !== undefined && paymentAmount !== this.seen.sum) {
      return () => this.askForNewSum(keepParams, paymentAmount);
    }
    // The step was found before sending, so that an order whose answer gets lost can be looked for
    // afterwards.
    const next = tableOrder
      ? await this.sending.addToTableOrder({ order_id: tableOrder, order_type }, this.seen, step, keepParams)
      : await this.sending.sendNew(this.seen, step, keepParams);
    return next ?? (() => this.keepUnsent());
  }

  private async tellAndCalculate(): Promise<boolean> {
    // The backend has to know how and where the order goes before it calculates, so these two
    // don't run side by side. If telling fails, the error ends the run and nothing is sent.
    await this.cart.tellOrder(!!this.openTableOrder());
    return this.sums.refreshForOrder();
  }

  private async traceOfNew(): Promise<OrderStep> {
    // The history is not asked for an order that is paid on the bank's page.
    return this.draft.isPaidOnBankPage(this.seen) ? { is: 'unpayable' } : this.traces.traceOfOrder();
  }

  /** The order of the buyer's table, where he may add to it. */
  private openTableOrder(): Id | false {
    const { orderId, isAddOrderAllow } = this.orderState.getOrderState();
    return isAddOrderAllow && orderId;
  }

  private async askForNewTime(keepParams: boolean): Promise<boolean> {
    const date = this.cart.date();
    if (!date || this.cart.isTimeImpossible()) {
      return this.tell(NO_ORDER_TIME);
    }
    const isAgreed = await this.alerts.confirm({
      header: `Теперь на ${orderTimeText(date, this.cart.intervalPeriod())}`,
      message: 'В прежнее время заказ получить нельзя, это ближайшее.',
      noText: 'Отмена',
      yesText: 'Оформить',
    });
    if (isAgreed) {
      // The snapshot still has the old sum, so if the new time costs more or less, the next run
      // asks about that, too.
      return this.begin(keepParams, this.seen);
    }
    // Another time may have another price.
    this.sums.remoteCalcCart();
    return false;
  }

  private async askForNewSum(keepParams: boolean, sum: number | undefined): Promise<boolean> {
    const isAgreed = await this.alerts.confirm({
      header: `Теперь к оплате ${sum ?? 0} ₽`,
      message: `Было ${this.seen.sum} ₽: сумма изменилась, пока заказ ждал.`,
      noText: 'Отмена',
      yesText: 'Оформить',
    });
    // Only the sum is replaced in the snapshot. After a yes to 460 the next run accepts 460, but
    // another dish, or a third sum, stops it again.
    return !!isAgreed && this.begin(keepParams, { ...this.seen, sum });
  }

  /** Whoever has emptied his cart meanwhile knows why nothing is sent. */
  private async keepUnsent(): Promise<false> {
    this.draft.dropDeleted();
    return this.cart.count() ? this.tell(CHANGED_SINCE) : false;
  }

  private async tell(text: string): Promise<false> {
    await this.alerts.alert('', text);
    return false;
  }

  private async refuse(reason: unknown): Promise<false> {
    // A refusal may come from a card or an address that no longer exists, so these are looked up
    // again. A lost connection says nothing about them.
    if (isRefused(reason)) {
      this.draft.dropDeleted();
    }
    await this.alerts.error(reason);
    return false;
  }
}
