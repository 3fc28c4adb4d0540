import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { isRefused, type ApiFailure } from '../../backend/types/api-response';
import type { Id } from '../../backend/types/id';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import type { OrderTypeValue } from '../../backend/types/shop-settings';
import { AlertService } from '../../core/alert/alert.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { NetworkDevice } from '../../platform/network-device';
import { AcquiringCardsStore } from '../cards/acquiring-cards.store';
import { NO_ORDER_TIME, orderTimeText } from '../order-time/order-time';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { OrderStateService } from '../table/order-state.service';
import { RegisteredDeskLogoutService } from '../table/registered-desk-logout.service';
import { TABLE_DIALOGS } from '../table/table-dialogs';
import { CartStore } from '../cart/cart.store';
import { CartSumsService } from '../cart/cart-sums.service';
import { GivenUpOrdersService } from './given-up-orders.service';
import { OrderDraftService, type Seen } from './order-draft.service';
import { OrderFinishService } from './order-finish.service';
import { OrderStandingService } from './order-standing.service';
import { OrderTracesService } from './order-traces.service';
import { within } from './patience';
import { unlessRefused } from './placed-order';
import type { SentOrder } from './sent-order';
import { isFollowable, type OrderStep } from './unfinished-order';
import { UnfinishedOrderService } from './unfinished-order.service';

const CHANGED_SINCE =
  'Заказ ещё не отправлен: за это время в нём что-то изменилось. Проверьте его и оформите ещё раз.';

const TABLE_PATIENCE_MS = 3000;

/** What follows once the order buttons work again; answers whether an order was placed and paid. */
type NextStep = () => Promise<boolean>;

/** Makes an order of the cart. */
@Injectable({ providedIn: 'root' })
export class OrderPlacementService {
  private readonly cart = inject(CartStore);
  private readonly sums = inject(CartSumsService);
  private readonly acquiringCards = inject(AcquiringCardsStore);
  private readonly statefull = inject(StatefullService);
  private readonly orderState = inject(OrderStateService);
  private readonly tableWatch = inject(RegisteredDeskLogoutService);
  private readonly tableDialogs = inject(TABLE_DIALOGS);
  private readonly draft = inject(OrderDraftService);
  private readonly unfinished = inject(UnfinishedOrderService);
  private readonly standings = inject(OrderStandingService);
  private readonly givenUp = inject(GivenUpOrdersService);
  private readonly traces = inject(OrderTracesService);
  private readonly finish = inject(OrderFinishService);
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly network = inject(NetworkDevice);
  private readonly modals = inject(ModalCtrlService);

  private seen: Seen = { order: '' };

  /**
   * One order goes at a time, and none before the last one is finished. The buttons don't wait for dialogs:
   * each comes before or after the run.
   */
  async placeOrder(keepParams: boolean): Promise<boolean> {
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
    this.cart.loadingOrder.set(true);
    this.seen = seen;
    let next: NextStep;
    try {
      next = (await this.finishEarlier(keepParams, isAnew)) ?? (await this.send(keepParams));
    } catch (error) {
      next = () => this.refuse(error);
    } finally {
      this.cart.loadingOrder.set(false);
      this.cart.loadingOrderText.set('');
    }
    const isPlaced = await next();
    if (!isPlaced) {
      // Its fate may still be open: it may arrive, or be paid, all the same.
      void this.finish.settleEarlier();
    }
    return isPlaced;
  }

  private async finishEarlier(keepParams: boolean, isAnew: boolean): Promise<NextStep | undefined> {
    this.cart.loadingOrderText.set(this.unfinished.order ? 'Проверяем прошлый заказ…' : '');
    const standing = await this.standings.ofLast();
    this.cart.loadingOrderText.set('Оформляем заказ…');
    if (isAnew && standing.is !== 'done') {
      await this.givenUp.giveUpLast();
      return undefined;
    }
    switch (standing.is) {
      case 'nothing':
      case 'missing':
      case 'refused':
        return undefined;
      case 'done':
        return () => this.finish.showDone(standing.order, keepParams);
      case 'unpaid':
        return () => this.payOrOrderAnew(standing.order, keepParams);
      case 'untraceable':
        return () => this.goOnAsToldByBuyer(keepParams);
      case 'unknown': {
        const { order, reason } = standing;
        if (!(await this.network.isConnected())) {
          return () => this.refuse(reason);
        }
        // The backend can't tell, so the buyer has to.
        return () => (order ? this.payOrOrderAnew(order, keepParams) : this.goOnAsToldByBuyer(keepParams));
      }
    }
  }

  private async payOrOrderAnew(order: PlacedOrderAnswer, keepParams: boolean): Promise<boolean> {
    switch (await this.finish.askToPay(order, true)) {
      case 'pay':
        return this.finish.processContinuePayment(order);
      case 'new':
        return this.begin(keepParams, this.seen, true);
      default:
        return false;
    }
  }

  private async goOnAsToldByBuyer(keepParams: boolean): Promise<boolean> {
    switch (await this.finish.askWhetherArrived()) {
      case 'yes':
        this.unfinished.arrived();
        await this.finish.leaveCart(keepParams);
        return true;
      case 'no':
        return this.begin(keepParams, this.seen, true);
      default:
        return false;
    }
  }

  private async send(keepParams: boolean): Promise<NextStep> {
    if (!(await this.cart.keepsOrderTime())) {
      return () => this.askForNewTime(keepParams);
    }
    const tableOrder = this.openTableOrder();
    // Another phone of his may choose another place at any time, so nothing else keeps the order waiting once it is told.
    const [isCalculated, isClosed, step] = await Promise.all([
      this.tellAndCalculate(),
      !tableOrder && this.isTableClosed(),
      tableOrder ? this.traces.traceOfAddition(tableOrder) : this.traceOfNew(),
    ]);
    if (isClosed) {
      return () => this.endVisit();
    }
    const { purchaseAmount, paymentAmount, canOrder, errorMessages } = this.cart.calcedCart();
    if (!isCalculated || this.draft.hasChanged(this.seen) || canOrder === false || errorMessages?.length) {
      return () => this.keepUnsent();
    }
    if (purchaseAmount !== undefined && purchaseAmount <= 0 && !this.cart.orderType()?.isBooking) {
      return () => this.refuse('Сумма заказа равна нулю');
    }
    if (this.seen.sum !== undefined && paymentAmount !== this.seen.sum) {
      return () => this.askForNewSum(keepParams, paymentAmount);
    }
    return tableOrder ? this.addToTableOrder(tableOrder, step, keepParams) : this.sendNew(step, keepParams);
  }

  /** Also what was calculated a moment ago may not hold: the last order may have taken his bonuses. */
  private async tellAndCalculate(): Promise<boolean> {
    await (this.openTableOrder() ? this.cart.tellType() : this.cart.tellPlace());
    this.sums.outdate();
    return this.sums.refresh();
  }

  private async traceOfNew(): Promise<OrderStep> {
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
    return !!isAgreed && this.begin(keepParams, { ...this.seen, sum });
  }

  private async sendNew(step: OrderStep, keepParams: boolean): Promise<NextStep> {
    const order = this.draft.asAgreed(this.seen);
    if (!order) {
      return () => this.keepUnsent();
    }
    const { request } = order;
    const since = await this.writeDown(order, step);
    let placed: PlacedOrderAnswer;
    try {
      placed = unlessRefused(await this.api.shopPlaceOrder(request));
    } catch (error) {
      const known = await this.afterFailure(error, keepParams);
      // A lost connection costs nobody his discount.
      if (isRefused(error)) {
        this.cart.promocode.set('');
        this.sums.remoteCalcCart();
      }
      return known ?? (() => this.refuse(error));
    }
    await this.unfinished.accepted(placed, since);
    if (request.card_id) {
      this.acquiringCards.setLastUsedCard(request.card_id);
    }
    return placed.continue_payment
      ? () => this.finish.processContinuePayment(placed)
      : () => this.finish.showDone(placed, keepParams);
  }

  private async addToTableOrder(order_id: Id, step: OrderStep, keepParams: boolean): Promise<NextStep> {
    const refuse = (error: unknown) => () =>
      this.tell((error as ApiFailure | null)?.error_description || 'Не удалось дополнить заказ');
    let type: OrderTypeValue | null | undefined;
    try {
      ({ type } = await this.statefull.get());
    } catch (error) {
      return refuse(error);
    }
    const order = this.draft.asAgreed(this.seen);
    if (!order) {
      return () => this.keepUnsent();
    }
    const since = await this.writeDown(order, step);
    try {
      const order_type = type ? OrderType.getCodeByValue(type) : undefined;
      unlessRefused(await this.api.shopEditOrder({ ...order.request, order_id, order_type }));
    } catch (error) {
      const known = await this.afterFailure(error, keepParams);
      // Nothing more can be added once the staff have closed the table.
      return known ?? ((await this.isTableClosed()) ? () => this.endVisit() : refuse(error));
    }
    const added: PlacedOrderAnswer = { success: true, order_id };
    await this.unfinished.accepted(added, since);
    return async () => {
      await this.finish.showDone(added, true);
      return false;
    };
  }

  /** The staff may have closed it a moment ago. Whoever orders isn't kept waiting for long. */
  private async isTableClosed(): Promise<boolean> {
    return (
      !!this.orderState.getQrUrlDesk() &&
      within(TABLE_PATIENCE_MS, this.tableWatch.isClosed()).catch(() => false)
    );
  }

  private async endVisit(): Promise<false> {
    await this.tableWatch.endVisit();
    return false;
  }

  /** A lost one from before may still turn up, beside this one. */
  private async writeDown(order: SentOrder, step: OrderStep): Promise<number> {
    const { order: last } = this.unfinished;
    if (last && last.step.is !== 'accepted' && isFollowable(last)) {
      await this.givenUp.giveUpLast();
    }
    return this.unfinished.sending(order, step);
  }

  /** What else there is to do when an order may have been accepted all the same. */
  private async afterFailure(error: unknown, keepParams: boolean): Promise<NextStep | undefined> {
    if (isRefused(error)) {
      this.unfinished.settled();
      return undefined;
    }
    const standing = await this.standings.ofLast(true);
    switch (standing.is) {
      case 'done':
        return () => this.finish.showDone(standing.order, keepParams);
      case 'unknown':
      case 'untraceable':
        return () => this.finish.tellUnknown();
      default:
        return undefined;
    }
  }

  /** Whoever has emptied his cart meanwhile knows why nothing is sent. */
  private async keepUnsent(): Promise<false> {
    return this.cart.count() ? this.tell(CHANGED_SINCE) : false;
  }

  private async tell(text: string): Promise<false> {
    await this.alerts.alert('', text);
    return false;
  }

  private async refuse(reason: unknown): Promise<false> {
    await this.alerts.error(reason);
    return false;
  }
}
