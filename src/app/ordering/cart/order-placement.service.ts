import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { isConnectionLost, type ApiFailure } from '../../backend/types/api-response';
import type { PlacedOrderAnswer, PlaceOrderRequest } from '../../backend/types/order';
import { AlertService } from '../../core/alert/alert.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import type { SheetSize } from '../../core/sheets/sheet';
import { OrderParamsUserInfoStateService } from '../contact/order-params-user-info-state.service';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { TABLE_DIALOGS } from '../table/table-dialogs';
import type { CartData } from './cart';
import { requestItems } from './cart-request';
import { CartStore } from './cart.store';
import { toPlacedOrder } from './placed-order';
import { ShopCartService } from './shop-cart.service';
import { trackedOrder } from './tracked-order';
import { UnfinishedOrderService } from './unfinished-order.service';

const PAYMENT_FAILED = 'Возникла ошибка при оплате заказа.<br>Попробуйте еще раз.';
const PAYMENT_UNKNOWN =
  'Банк ещё не подтвердил оплату. Если деньги уже списаны, второй раз платить не нужно: заказ мы сохранили.';

/** What follows once the order buttons work again; answers whether an order was placed and paid. */
type NextStep = () => Promise<boolean>;

/** Makes an order of the cart and sees it through its payment. */
@Injectable({ providedIn: 'root' })
export class OrderPlacementService {
  private readonly cart = inject(CartStore);
  private readonly shopCart = inject(ShopCartService);
  private readonly contact = inject(OrderParamsUserInfoStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly orderState = inject(OrderStateService);
  private readonly tableDialogs = inject(TABLE_DIALOGS);
  private readonly unfinished = inject(UnfinishedOrderService);
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly modals = inject(ModalCtrlService);
  private readonly nav = inject(NavService);
  private readonly metrica = inject(MetricaService);
  private readonly zentor = inject(ZentorService);

  /** One order goes at a time. */
  async placeOrder(keepParams: boolean): Promise<boolean> {
    if (this.cart.loadingOrder()) {
      return false;
    }
    this.cart.loadingOrder.set(true);
    let next: NextStep;
    try {
      const earlier = await this.finishEarlier(keepParams).catch((error: unknown) => {
        if (isConnectionLost(error)) {
          throw error;
        }
        // The backend doesn't know that order any more, or not as this buyer's.
        this.unfinished.settled();
        return undefined;
      });
      next = earlier ?? (await this.send(keepParams));
    } catch (error) {
      next = () => this.refuse(error);
    } finally {
      this.cart.loadingOrder.set(false);
    }
    return next();
  }

  /** After a restart: an order that went through must not lie in the cart any more. */
  async settleEarlier(): Promise<void> {
    const restored = this.cart.products();
    const placed = this.unfinished.placed ?? (await this.unfinished.findSent());
    const isDone = placed && (!placed.continue_payment || [2, 3].includes(await this.paymentStatus(placed)));
    if (isDone && restored === this.cart.products()) {
      await this.forget(true);
    }
  }

  /** An earlier order may have arrived without an answer, or still wait for its payment. */
  private async finishEarlier(keepParams: boolean): Promise<NextStep | undefined> {
    const found = await this.unfinished.findSent();
    if (found) {
      return () => this.showResult(found, keepParams);
    }
    const placed = this.unfinished.placed;
    if (!placed?.continue_payment) {
      return undefined;
    }
    const status = await this.paymentStatus(placed);
    if (status === 1) {
      const wantsToPay = await this.alerts.confirm({
        message: 'Предыдущий заказ ещё не оплачен. Оплатить его?',
        noText: 'Новый заказ',
        yesText: 'Оплатить',
      });
      return wantsToPay ? () => this.processContinuePayment(placed) : undefined;
    }
    return status === 4 ? undefined : () => this.showPaid(placed);
  }

  private async send(keepParams: boolean): Promise<NextStep> {
    void this.cart.updateOrderTime();
    const { purchaseAmount, paymentAmount } = this.cart.calcedCart();
    if (purchaseAmount !== undefined && purchaseAmount <= 0 && !this.cart.orderType()?.isBooking) {
      return () => this.refuse('Сумма заказа равна нулю');
    }
    const request = this.request();
    const { deskNumber, orderId, isAddOrderAllow } = this.orderState.getOrderState();
    if (isAddOrderAllow && (orderId || deskNumber) && !(await this.tableDialogs.confirmOrder())) {
      return async () => false;
    }
    if (isAddOrderAllow && orderId) {
      return this.addToTableOrder(request);
    }

    const cart = this.cart.cart()!;
    this.unfinished.sending(paymentAmount);
    let placed: PlacedOrderAnswer;
    try {
      placed = await this.api.shopPlaceOrder(request);
    } catch (error) {
      return this.afterFailure(error, keepParams);
    }
    this.unfinished.accepted(placed);
    this.report(cart, request, placed);
    if (deskNumber) {
      this.orderState.setOrderId(placed.order_id);
    }
    return placed.continue_payment
      ? () => this.processContinuePayment(placed)
      : () => this.finishOrderProcessing(placed, keepParams);
  }

  /** An order may have been accepted although its answer got lost on the way. */
  private async afterFailure(error: unknown, keepParams: boolean): Promise<NextStep> {
    const arrived = isConnectionLost(error) && (await this.unfinished.findSent().catch(() => undefined));
    if (arrived) {
      return () => this.showResult(arrived, keepParams);
    }
    if (!isConnectionLost(error)) {
      this.unfinished.settled();
    }
    this.cart.promocode.set('');
    this.shopCart.remoteCalcCart();
    return () => this.refuse(error);
  }

  private async addToTableOrder(request: PlaceOrderRequest): Promise<NextStep> {
    try {
      const { type } = await this.statefull.get();
      await this.api.shopEditOrder({
        ...request,
        order_id: this.orderState.getOrderId(),
        order_type: type ? OrderType.getCodeByValue(type) : undefined,
      });
    } catch (error) {
      return async () => {
        await this.alerts.alert('', (error as ApiFailure).error_description ?? '');
        return false;
      };
    }
    return async () => {
      await this.tableDialogs.orderAccepted();
      await this.nav.shop();
      await this.forget(true);
      return false;
    };
  }

  private async processContinuePayment(placed: PlacedOrderAnswer): Promise<boolean> {
    let status: number;
    try {
      this.modals.setIsCanDismissValue(true);
      await this.nav.openModal(
        'ShopPaymentModal',
        { url: placed.payment_url, paymentId: placed.payment_id },
        { canDismiss: async () => this.modals.getIsCanDismissValue() },
      );
      status = await this.paymentStatus(placed);
    } catch (error) {
      console.warn('catch error', (error as ApiFailure).error_description ?? error);
      return this.refuse(PAYMENT_FAILED);
    }
    if (status === 1) {
      await this.alerts.alert('', PAYMENT_UNKNOWN);
      return false;
    }
    if (status === 4) {
      this.unfinished.settled();
      return this.refuse(PAYMENT_FAILED);
    }
    return this.showPaid(placed);
  }

  private async showPaid(placed: PlacedOrderAnswer): Promise<boolean> {
    this.zentor.getEvents().goal(ZentorGoal.PayOrder, { item_id: placed.order_id });
    await this.showResult(placed, false, 'medium-height');
    await this.nav.main();
    return true;
  }

  private async finishOrderProcessing(placed: PlacedOrderAnswer, keepParams: boolean): Promise<boolean> {
    const { deskNumber, isAddOrderAllow } = this.orderState.getOrderState();
    if (!deskNumber || !isAddOrderAllow) {
      return this.showResult(placed, keepParams);
    }
    await this.tableDialogs.orderAccepted();
    await this.forget(keepParams);
    await this.nav.shop();
    return true;
  }

  private async showResult(
    placed: PlacedOrderAnswer,
    keepParams: boolean,
    cssClass: SheetSize = 'auto-height',
  ): Promise<boolean> {
    const inputs = { orderType: this.cart.orderType(), result: toPlacedOrder(placed) };
    try {
      await this.nav.openModal('ShopOrderResultModal', inputs, { cssClass });
    } catch (error) {
      console.error('[OrderPlacementService] result not shown', error);
    }
    await this.forget(keepParams);
    return true;
  }

  /** The order is the café's now. What fails from here on can't make it fail. */
  private async forget(keepParams: boolean): Promise<void> {
    this.unfinished.settled();
    try {
      await this.shopCart.clear(keepParams);
    } catch (error) {
      console.error('[OrderPlacementService] backend still remembers the old order parameters', error);
    }
  }

  private async refuse(reason: unknown): Promise<false> {
    await this.alerts.error(reason);
    return false;
  }

  /** An answer without a status counts as paid. */
  private async paymentStatus({ payment_id }: PlacedOrderAnswer): Promise<number> {
    const { status = 2 } = await this.api.acquiringStatus({ payment_id: payment_id! });
    return status;
  }

  private request(): PlaceOrderRequest {
    const { cart, contact, shopCart } = this;
    const { isActive, isBind } = cart.getIsNewCardInfo();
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
      void Promise.allSettled(told);
    } catch (error) {
      console.error('[OrderPlacementService] order not reported', error);
    }
  }
}
