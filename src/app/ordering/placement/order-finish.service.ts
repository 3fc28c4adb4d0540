import { inject, Injectable } from '@angular/core';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import type { ApiFailure } from '../../backend/types/api-response';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import { AlertService } from '../../core/alert/alert.service';
import { markupText } from '../../core/markup/markup-text';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { PresentService } from '../presents/present.service';
import { OrderType } from '../shop-settings/order-type';
import { OrderStateService } from '../table/order-state.service';
import { TABLE_DIALOGS } from '../table/table-dialogs';
import { linesBeyond } from '../cart/cart-lines';
import { CartStore } from '../cart/cart.store';
import { CartSumsService } from '../cart/cart-sums.service';
import { ORDER_PATIENCE_MS, pause, within } from '../patience';
import { GivenUpOrdersService } from './given-up-orders.service';
import { OrderNewsService } from './order-news.service';
import { OrderStandingService } from './order-standing.service';
import { nameOf, toPlacedOrder, type KnownOrder } from './placed-order';
import type { Standing } from './unfinished-order';
import { UnfinishedOrderService } from './unfinished-order.service';

const PAYMENT_FAILED = 'Возникла ошибка при оплате заказа.<br>Попробуйте еще раз.';

const PAYMENT_UNKNOWN =
  'Связь прервалась, и мы пока не знаем, прошла ли оплата. Не платите второй раз: мы спросим банк и сразу скажем.';

const LOOK_AT_HISTORY =
  'Связь прервалась, но кафе могло получить заказ. Прежде чем заказывать ещё раз, загляните в историю заказов.';

const LOOK_AT_BILL =
  'Связь прервалась, но кухня могла получить заказ. Прежде чем заказывать ещё раз, откройте «Счёт» вверху экрана.';

/** A phone that comes back from the bank's app may need a moment to be online again. */
const PATIENCE_MS = 5000;
const PAUSE_MS = 1000;

/** A payment that hasn't begun by then is taken for abandoned. */
const ABANDONED_AFTER_MS = 600_000;

/** Whether an order was placed and paid; `new` when its buyer would rather begin another one. */
export type Outcome = boolean | 'new';

/** Sees an order through once it is sent: its payment, its result, and the cart it leaves empty. */
@Injectable({ providedIn: 'root' })
export class OrderFinishService {
  private readonly cart = inject(CartStore);
  private readonly sums = inject(CartSumsService);
  private readonly unfinished = inject(UnfinishedOrderService);
  private readonly standings = inject(OrderStandingService);
  private readonly givenUp = inject(GivenUpOrdersService);
  private readonly presents = inject(PresentService);
  private readonly news = inject(OrderNewsService);
  private readonly orderState = inject(OrderStateService);
  private readonly tableDialogs = inject(TABLE_DIALOGS);
  private readonly alerts = inject(AlertService);
  private readonly modals = inject(ModalCtrlService);
  private readonly nav = inject(NavService);
  private readonly zentor = inject(ZentorService);
  private readonly splashScreen = inject(SplashScreenDevice);

  /** The order whose end is being found out. */
  private settling?: number;
  /** The order that nobody will pay for: the bank's page says that it has failed, or its buyer wants another. */
  private abandoned?: number;

  /**
   * An order that went through must not lie in the cart any more: finds out, for as long as it takes, and tells.
   * To be called wherever the buyer comes back to his cart.
   */
  async settleEarlier(): Promise<void> {
    await this.splashScreen.uncovered;
    this.givenUp.follow();
    const since = this.unfinished.order?.since;
    if (!since || since === this.settling) {
      return;
    }
    this.settling = since;
    const standing = await this.untilKnown(since + ABANDONED_AFTER_MS);
    if (this.settling === since) {
      this.settling = undefined;
    }
    if (standing.is === 'done') {
      await this.showDone(standing.order, true);
    } else if (standing.is === 'refused') {
      await this.tellRefused();
    }
  }

  /** Shows the bank's page of an order; how that went may take a while to be known. */
  async processContinuePayment(order: PlacedOrderAnswer): Promise<boolean> {
    const isPaid = await this.openBankPage(order).catch(warn);
    this.abandoned = isPaid === false ? this.unfinished.order?.since : undefined;
    let standing: Standing = isPaid ? { is: 'done', order } : await this.checkPayment();
    if (standing.is === 'unknown') {
      await this.news.talk(() => this.alerts.alert('', PAYMENT_UNKNOWN));
      standing = await this.untilKnown();
    }
    switch (standing.is) {
      case 'done':
        return this.showDone(order, false);
      case 'unpaid': {
        const outcome = await this.offerToPay(order);
        if (outcome !== 'new') {
          return outcome;
        }
        // He may want to pay for it otherwise, so he sends it himself.
        this.abandoned = this.unfinished.order?.since;
        return false;
      }
      case 'refused':
        return this.tellRefused();
      default:
        return false;
    }
  }

  /** Whether the next order may go without a question about the last one. */
  isAbandoned(): boolean {
    return !!this.abandoned && this.abandoned === this.unfinished.order?.since;
  }

  /** The bank knows a payment by its id, so a buyer who has paid already can't do it again there. */
  async offerToPay(order: PlacedOrderAnswer): Promise<Outcome> {
    const hasFailed = this.isAbandoned();
    const name = nameOf(order, this.unfinished.order?.amount);
    const answer = await this.news.talk(() =>
      this.alerts.askUser<'pay' | 'new'>({
        header: hasFailed ? `Заказ ${name} не оплачен` : `Заказ ${name} ждёт оплаты`,
        message: hasFailed
          ? PAYMENT_FAILED
          : 'Если вы уже заплатили, банк скоро это подтвердит. Платить второй раз не нужно.',
        buttons: [
          { text: 'Новый заказ', handlerValue: 'new' },
          { text: 'Позже', role: 'cancel' },
          { text: 'Оплатить', handlerValue: 'pay' },
        ],
      }),
    );
    return answer === 'pay' ? this.processContinuePayment(order) : (answer ?? false);
  }

  private async tellRefused(): Promise<false> {
    this.unfinished.settled();
    await this.news.talk(() => this.alerts.error(PAYMENT_FAILED));
    return false;
  }

  /** The answer of an order got lost, and nobody can tell whether the café has it. */
  async tellUnknown(): Promise<false> {
    await this.news.talk(() => this.alerts.alert('', this.isAtTable() ? LOOK_AT_BILL : LOOK_AT_HISTORY));
    return false;
  }

  /** Only the buyer can find out now. */
  askWhetherArrived(): Promise<'yes' | 'no' | undefined> {
    const sum = this.unfinished.order?.amount;
    return this.news.talk(() =>
      this.alerts.askUser<'yes' | 'no'>({
        header: `Дошёл ли до кафе ваш заказ${sum ? ` на ${sum}\u00a0₽` : ''}?`,
        message: this.isAtTable()
          ? 'Связь прервалась раньше ответа. Посмотрите в «Счёте» вверху экрана или спросите официанта.'
          : 'Связь прервалась раньше ответа. Посмотрите в истории заказов или позвоните в кафе.',
        buttons: [
          { text: 'Да, дошёл', handlerValue: 'yes' },
          { text: 'Нет, отправить ещё раз', handlerValue: 'no' },
          { text: 'Пока не знаю', role: 'cancel' },
        ],
      }),
    );
  }

  /** Tells that the café has the order. */
  showDone(order: KnownOrder, keepParams: boolean): Promise<boolean> {
    return this.news.talk(async () => {
      // Also where the cart stays, as it holds new products: these were for the old ones.
      this.cart.promocode.set('');
      this.cart.writeOffBonus.set(0);
      if (order.status_name !== undefined) {
        return this.showFound(order, keepParams);
      }
      if (order.continue_payment) {
        this.zentor.getEvents().goal(ZentorGoal.PayOrder, { item_id: order.order_id });
        await this.showResult(order);
        // After a slow answer the buyer may be on another page already, and would be pulled back.
        await Promise.all([this.forget(false), this.nav.main()]);
      } else if (this.isAtTable()) {
        await this.tableDialogs.orderAccepted();
        if (order.error) {
          await this.alerts.alert('', markupText(order.error));
        }
        await this.leaveCart(keepParams);
      } else {
        await this.showResult(order);
        await this.forget(keepParams);
      }
      return true;
    });
  }

  /** The café has the order, but the saved card may not have paid for it. */
  private async showFound(order: KnownOrder, keepParams: boolean): Promise<false> {
    const answer = await this.alerts.askUser<'history'>({
      header: `Заказ ${nameOf(order, this.unfinished.order?.amount)}`,
      message: [
        order.status_name && `Статус: «${order.status_name}».<br>`,
        'Связь прервалась, и мы не знаем, прошла ли оплата. Если заказ её ждёт, позвоните в кафе.',
      ]
        .filter(Boolean)
        .join(''),
      buttons: [
        { text: 'Закрыть', role: 'cancel' },
        { text: 'История заказов', handlerValue: 'history' },
      ],
    });
    await this.leaveCart(keepParams, answer === 'history');
    return false;
  }

  /** The café has the order, and the buyer knows. Whoever has chosen more since stays with it. */
  async leaveCart(keepParams: boolean, toHistory = false): Promise<void> {
    const forgotten = this.forget(keepParams);
    if (!this.cart.count()) {
      await (this.isAtTable() ? this.nav.shop() : this.nav.main());
    }
    if (toHistory) {
      await this.nav.purchaseList();
    }
    await forgotten;
  }

  /**
   * The order is the café's now. What fails from here on can't make it fail. What the buyer has chosen since
   * stays in his cart.
   */
  private async forget(keepParams: boolean): Promise<void> {
    const { order } = this.unfinished;
    if (!order) {
      return;
    }
    this.unfinished.settled();
    this.presents.spend(order.cart.products);
    const newOnes = linesBeyond(this.cart.products(), order.cart.products);
    if (Object.keys(newOnes).length) {
      this.sums.keepOnly(newOnes);
      return;
    }
    try {
      await this.cart.clear(keepParams);
    } catch (error) {
      console.error('[OrderFinishService] backend still remembers the old order parameters', error);
    }
  }

  private isAtTable(): boolean {
    const { deskNumber, isAddOrderAllow } = this.orderState.getOrderState();
    return !!deskNumber && isAddOrderAllow;
  }

  /** True when the bank was seen to have the money, false when its page says that it hasn't; else nobody knows. */
  private async openBankPage({ payment_url, payment_id }: PlacedOrderAnswer): Promise<boolean | undefined> {
    const answer = await this.nav.openModal(
      'ShopPaymentModal',
      { url: payment_url, paymentId: payment_id },
      { canDismiss: async () => this.modals.getIsCanDismissValue() },
    );
    return typeof answer === 'boolean' ? answer : undefined;
  }

  private async checkPayment(): Promise<Standing> {
    const end = Date.now() + PATIENCE_MS;
    this.cart.loadingOrder.set(true);
    this.cart.loadingOrderText.set('Спрашиваем банк…');
    try {
      for (;;) {
        const standing = await this.standings.ofLast();
        if (standing.is === 'unpaid' && this.abandoned) {
          return await this.checkAgain(standing);
        }
        if (standing.is !== 'unknown' || Date.now() >= end) {
          return standing;
        }
        warn(standing.reason);
        await pause(PAUSE_MS);
      }
    } finally {
      this.cart.loadingOrder.set(false);
      this.cart.loadingOrderText.set('');
    }
  }

  /** The bank's page may end before the backend has heard of the money. */
  private async checkAgain(unpaid: Standing): Promise<Standing> {
    await pause(PAUSE_MS);
    const standing = await within(ORDER_PATIENCE_MS, this.standings.ofLast()).catch(() => undefined);
    if (standing && standing.is !== 'unknown') {
      return standing;
    }
    this.abandoned = undefined;
    return unpaid;
  }

  /** Whoever begins a new order has settled this one himself. */
  private untilKnown(deadline?: number): Promise<Standing> {
    const since = this.unfinished.order?.since;
    return this.news.untilKnown(
      () => this.standings.ofLast(),
      () => !!since && this.unfinished.order?.since === since,
      { deadline },
    );
  }

  private async showResult(order: PlacedOrderAnswer): Promise<void> {
    const type = this.unfinished.order?.orderType;
    const orderType = type ? new OrderType(type.code, type.name) : this.cart.orderType();
    const inputs = { orderType, result: toPlacedOrder(order) };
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
