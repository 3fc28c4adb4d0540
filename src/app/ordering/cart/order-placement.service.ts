/*
 * Turns the filled cart into a new order, or adds its dishes to the order already open at a table,
 * and then leads on to payment, the result or a message. A run first follows up what an earlier
 * try left open and sends only when nothing stands in the way. Both stages hand back a closure
 * with the dialog that comes next, and it starts once loadingOrder is released.
 * UnfinishedOrderService hears of a request before it goes out and again when its fate is known,
 * so a lost answer can be looked up and the order isn't simply sent twice.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { isConnectionLost, type ApiFailure } from '../../backend/types/api-response';
import { sameId } from '../../backend/types/id';
import type { PlacedOrderAnswer, PlaceOrderRequest } from '../../backend/types/order';
import type { PrepaymentBill } from '../../backend/types/table';
import { AlertService } from '../../core/alert/alert.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { AcquiringCardsStore } from '../cards/acquiring-cards.store';
import { OrderParamsUserInfoStateService } from '../contact/order-params-user-info-state.service';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { isBilled } from '../table/table-bill';
import { TABLE_DIALOGS } from '../table/table-dialogs';
import type { CartData } from './cart';
import { countedLines } from './cart-lines';
import { requestItems } from './cart-request';
import { CartStore } from './cart.store';
import { OrderFinishService } from './order-finish.service';
import { ShopCartService } from './shop-cart.service';
import { trackedOrder } from './tracked-order';
import { UnfinishedOrderService, type Standing } from './unfinished-order.service';

const TIME_PASSED =
  'К выбранному времени заказ уже не успеть. Мы поставили ближайшее: проверьте его и оформите заказ ещё раз.';

/**
 * Told after a lost connection, when the bill can't be had or doesn't show the added dishes.
 */
const LOOK_AT_BILL =
  'Связь прервалась, но кухня могла получить заказ. Прежде чем заказывать ещё раз, откройте «Счёт» вверху экрана.';

/** What follows once the order buttons work again; answers whether an order was placed and paid. */
type NextStep = () => Promise<boolean>;

/** Makes an order of the cart. */
@Injectable({ providedIn: 'root' })
export class OrderPlacementService {
  private readonly cart = inject(CartStore);
  private readonly shopCart = inject(ShopCartService);
  private readonly contact = inject(OrderParamsUserInfoStateService);
  private readonly acquiringCards = inject(AcquiringCardsStore);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly orderState = inject(OrderStateService);
  private readonly tableDialogs = inject(TABLE_DIALOGS);
  /**
   * Holds what was last sent and not yet settled; it is asked before anything goes out again.
   */
  private readonly unfinished = inject(UnfinishedOrderService);
  private readonly finish = inject(OrderFinishService);
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly modals = inject(ModalCtrlService);
  private readonly nav = inject(NavService);
  private readonly metrica = inject(MetricaService);
  private readonly zentor = inject(ZentorService);

  /**
   * One order goes at a time, and none before the last one is finished. The buttons don't wait for dialogs:
   * each comes before or after the run.
   */
  async placeOrder(keepParams: boolean): Promise<boolean> {
    const { deskNumber, orderId, isAddOrderAllow } = this.orderState.getOrderState();
    if (isAddOrderAllow && (orderId || deskNumber) && !(await this.tableDialogs.confirmOrder())) {
      return false;
    }
    // A second tap may still reach the button while the first one's sheet is on its way.
    if (this.cart.loadingOrder() || this.modals.getIsOpenStatus()) {
      return false;
    }
    // Nothing is awaited between the check above and this line, so of two taps at the same moment
    // only the first gets past. The check itself comes after the table's question, as another run
    // may have begun while the guest was answering.
    this.cart.loadingOrder.set(true);
    let next: NextStep;
    try {
      // A next step from the earlier order takes the place of sending, even if it only asks for
      // payment.
      next = (await this.finishEarlier(keepParams)) ?? (await this.send(keepParams));
    } catch (error) {
      next = () => this.refuse(error);
    } finally {
      // This has to happen before next() runs: payOrOrderAnew may call placeOrder again, which
      // would find the flag still set and answer false.
      this.cart.loadingOrder.set(false);
    }
    return next();
  }

  /**
   * Answers undefined when no earlier order stands in the way, which lets placeOrder go on to
   * send().
   */
  private async finishEarlier(keepParams: boolean): Promise<NextStep | undefined> {
    const standing = await this.unfinished.standing().catch((error: unknown): Standing => {
      const order = this.unfinished.placed;
      if (isConnectionLost(error)) {
        // Without a connection nobody knows whether the earlier order exists, so the error ends
        // the run in placeOrder before a second one can be sent.
        throw error;
      }
      // The backend can't tell, so the buyer has to.
      return order ? { is: 'unpaid', order } : { is: 'nothing' };
    });
    switch (standing.is) {
      case 'done':
        return () => this.finish.showDone(standing.order, keepParams);
      case 'unpaid':
        return () => this.payOrOrderAnew(standing.order, keepParams);
      default:
        return undefined;
    }
  }

  private async payOrOrderAnew(order: PlacedOrderAnswer, keepParams: boolean): Promise<boolean> {
    switch (await this.finish.askToPay(order, true)) {
      case 'pay':
        return this.finish.processContinuePayment(order);
      case 'new':
        // The old order has to be dropped first, or the new run would come upon it again and
        // repeat the question.
        this.unfinished.settled();
        return this.placeOrder(keepParams);
      default:
        // Closing the question settles nothing, so the order stays on record and the next tap
        // comes back to it.
        return false;
    }
  }

  private async send(keepParams: boolean): Promise<NextStep> {
    const { purchaseAmount } = this.cart.calcedCart();
    // Only a known sum of zero or less stops the order. An undefined one passes, and a booking may
    // cost nothing.
    if (purchaseAmount !== undefined && purchaseAmount <= 0 && !this.cart.orderType()?.isBooking) {
      return () => this.refuse('Сумма заказа равна нулю');
    }
    // This may move the order time, so it comes before request(), which reads that time.
    if (!(await this.cart.keepsOrderTime())) {
      this.shopCart.remoteCalcCart();
      return () => this.tell(TIME_PASSED);
    }
    if (this.statefull.isUnsure) {
      await this.cart.tellPlace();
    }
    const request = this.request();
    const { orderId, isAddOrderAllow } = this.orderState.getOrderState();
    // An open table order gets the dishes added by an edit; a table without an order id goes on
    // below and has one made.
    if (isAddOrderAllow && orderId) {
      return this.addToTableOrder(request);
    }

    // Held from before the awaits, so that report() describes the cart as it was ordered even if
    // the store gets another one meanwhile.
    const cart = this.cart.cart()!;
    const products = request.items.map(({ id }) => id);
    // Recorded before the call, so that the next try has something to ask about when the answer is
    // lost. The flag is true only for a card payment that names no saved card.
    await this.unfinished.sending(
      products,
      this.cart.isCardPayment() && !request.card_id,
      this.orderState.getQrUrlDesk(),
    );
    let placed: PlacedOrderAnswer;
    try {
      placed = await this.api.shopPlaceOrder(request);
    } catch (error) {
      return this.afterFailure(error, keepParams);
    }
    await this.unfinished.accepted(placed);
    this.report(cart, request, placed);
    if (request.card_id) {
      this.acquiringCards.setLastUsedCard(request.card_id);
    }
    this.finish.keepForTable(placed);
    return placed.continue_payment
      ? () => this.finish.processContinuePayment(placed)
      : () => this.finish.showDone(placed, keepParams);
  }

  /**
   * After a lost connection an order that turns out to be done counts as a success. One found
   * unpaid is still refused here, but its record stays, and the next tap offers to pay it through
   * finishEarlier.
   */
  private async afterFailure(error: unknown, keepParams: boolean): Promise<NextStep> {
    if (isConnectionLost(error)) {
      // It may have been accepted all the same. If nobody can tell now, the next try asks again.
      const standing = await this.unfinished.standing().catch(() => undefined);
      if (standing?.is === 'done') {
        return () => this.finish.showDone(standing.order, keepParams);
      }
    } else {
      // The backend has answered with a refusal, so there is no order to look for and the next tap
      // may send afresh.
      this.unfinished.settled();
    }
    // Cleared before the recalculation, so that the new sums come without the code.
    this.cart.promocode.set('');
    this.shopCart.remoteCalcCart();
    return () => this.refuse(error);
  }

  private async addToTableOrder(request: PlaceOrderRequest): Promise<NextStep> {
    const order_id = this.orderState.getOrderId();
    const dishes = countedLines(this.cart.products(), this.cart.promocode()).map(
      ({ product: { name }, count }) => ({ name, count }),
    );
    // A bill that can't be had becomes undefined, which the callers keep apart from a bill without
    // the dishes.
    const bill = () => this.api.prepaymentBill({ order_id }).catch(() => undefined);
    const last = this.unfinished.added;
    // Dishes sent earlier to this same order may have arrived without an answer. If the bill held
    // one breakfast before, one was sent and it now shows two, they are there: the guest is told
    // so and nothing goes out again.
    if (last && sameId(last.order_id, order_id)) {
      const now = await bill();
      if (!now) {
        return () => this.tell(LOOK_AT_BILL);
      }
      if (isBilled(last.dishes, last.before, now)) {
        return () => this.showAdded();
      }
    }
    let before: PrepaymentBill | undefined;
    let isSent = false;
    try {
      // The bill is read before sending, as the later comparison needs to know what stood on it
      // already.
      const [{ type }, billed] = await Promise.all([this.statefull.get(), bill()]);
      before = billed;
      const products = request.items.map(({ id }) => id);
      await this.unfinished.adding(products, { order_id, dishes, before });
      // A failure before this line has sent nothing. After it, a lost connection leaves open
      // whether the dishes arrived.
      isSent = true;
      const order_type = type ? OrderType.getCodeByValue(type) : undefined;
      await this.api.shopEditOrder({ ...request, order_id, order_type });
    } catch (error) {
      // The kitchen may have got it all the same.
      const isUnsure = isSent && isConnectionLost(error);
      // The bill is asked for only when the connection was lost; if it shows the dishes, the
      // failure is passed over and the guest hears that they were accepted.
      if (!isUnsure || !isBilled(dishes, before, await bill())) {
        if (isUnsure) {
          return () => this.tell(LOOK_AT_BILL);
        }
        // A plain refusal drops the record. The unsure case has returned above with its record
        // kept, so the next tap compares the bill first.
        if (isSent) {
          this.unfinished.settled();
        }
        return () => this.tell((error as ApiFailure).error_description ?? '');
      }
    }
    return () => this.showAdded();
  }

  private async showAdded(): Promise<false> {
    // A guest who puts his phone away now must not find the dishes in his cart again.
    await this.unfinished.accepted({ success: true, order_id: this.orderState.getOrderId() });
    await this.tableDialogs.orderAccepted();
    await Promise.all([this.finish.forget(true), this.nav.shop()]);
    return false;
  }

  private async tell(text: string): Promise<false> {
    await this.alerts.alert('', text);
    return false;
  }

  private async refuse(reason: unknown): Promise<false> {
    await this.alerts.error(reason);
    return false;
  }

  /**
   * Reads the stores as they stand at this moment, so whatever may still change them has to be
   * finished before the call.
   */
  private request(): PlaceOrderRequest {
    const { cart, contact, shopCart } = this;
    const { isActive, isBind } = cart.getIsNewCardInfo();
    // An empty id leaves card_id out altogether, since spreading a falsy value adds nothing. Only
    // then may a new card be bound.
    const cardId = cart.acquiringCardId();
    const physical_sale_point_id = cart.requestedPointId();
    return {
      phone: contact.getPhone(),
      name: contact.getName(),
      surname: contact.getSurname(),
      middle_name: contact.getMiddleName(),
      date: shopCart.getDeliveryDate(true),
      comment: cart.comment(),
      changeFrom: cart.changeFrom(),
      payment_type: cart.paymentType(),
      writeOffType: shopCart.getWriteOffType(),
      write_off_bonus: cart.writeOffBonus(),
      promocodeText: cart.promocode(),
      items: requestItems(cart.products(), cart.promocode()),
      delivery_type: this.shopSettings.delivery_type(),
      interval_period: cart.intervalPeriod(),
      persons: contact.getPersons(),
      cutlery: this.shopSettings.is_cutlery_enabled() ? contact.getCutlery() : null,
      is_nearest_delivery_time: cart.isNearestTime(),
      brand_id: cart.brandId(),
      order_time: { order_time: cart.requestedTime(), physical_sale_point_id },
      allowCardBinding: isActive && isBind && !cardId,
      ...(cardId && { card_id: cardId }),
      physical_sale_point_id,
    };
  }

  /** Nobody waits for the tracker and the analytics, and their failures are their own. */
  private report(cart: CartData, request: PlaceOrderRequest, placed: PlacedOrderAnswer): void {
    const { order_id } = placed;
    try {
      const events = this.zentor.getEvents();
      events.goal(ZentorGoal.PlaceOrder, {
        item_id: order_id,
        phone: request.phone,
        date: request.date,
        payment_type: request.payment_type,
        promocode: request.promocodeText,
        sum: cart.sum,
        items: request.items.map(({ id, count }) => ({ item_id: id, item_quantity: count })),
      });
      events.orderStatus(trackedOrder(cart, this.cart.orderType(), request, placed));
      // One entry for each piece, with parts rounded up: a count of 2 gives two entries and 1.5
      // gives two as well.
      const bought = Object.values(cart.products).flatMap(({ product: { id, name }, count }) =>
        Array.from({ length: Math.ceil(count) }, () => ({
          id,
          productName: name,
          orderId: String(order_id),
        })),
      );
      const told = [
        this.metrica.event(this.metrica.map['order_has_created']!),
        this.metrica.buyItems(bought),
      ];
      // Takes in rejections, so that neither call can leave one unhandled.
      void Promise.allSettled(told);
    } catch (error) {
      // A throw that got out of here would reach placeOrder, and the buyer would read an error
      // about an order that has been accepted.
      console.error('[OrderPlacementService] order not reported', error);
    }
  }
}
