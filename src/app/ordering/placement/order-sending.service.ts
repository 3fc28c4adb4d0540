import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { isRefused, type ApiFailure } from '../../backend/types/api-response';
import type { EditOrderRequest, PlacedOrderAnswer } from '../../backend/types/order';
import { AlertService } from '../../core/alert/alert.service';
import { AcquiringCardsStore } from '../cards/acquiring-cards.store';
import { CartStore } from '../cart/cart.store';
import { CartSumsService } from '../cart/cart-sums.service';
import { ORDER_PATIENCE_MS, within } from '../patience';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { RegisteredDeskLogoutService } from '../table/registered-desk-logout.service';
import { GivenUpOrdersService } from './given-up-orders.service';
import { OrderDraftService, type Seen } from './order-draft.service';
import { OrderFinishService, type Outcome } from './order-finish.service';
import { OrderStandingService } from './order-standing.service';
import { unlessRefused } from './placed-order';
import type { SentOrder } from './sent-order';
import { isFollowable, type OrderStep } from './unfinished-order';
import { UnfinishedOrderService } from './unfinished-order.service';

/** What follows once the order buttons work again; answers whether an order was placed and paid. */
export type NextStep = () => Promise<Outcome>;

/** Sends an order once all is settled with its buyer. It is written down before, so that a lost answer loses nothing. */
@Injectable({ providedIn: 'root' })
export class OrderSendingService {
  private readonly cart = inject(CartStore);
  private readonly sums = inject(CartSumsService);
  private readonly acquiringCards = inject(AcquiringCardsStore);
  private readonly statefull = inject(StatefullService);
  private readonly tableWatch = inject(RegisteredDeskLogoutService);
  private readonly draft = inject(OrderDraftService);
  private readonly unfinished = inject(UnfinishedOrderService);
  private readonly standings = inject(OrderStandingService);
  private readonly givenUp = inject(GivenUpOrdersService);
  private readonly finish = inject(OrderFinishService);
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);

  /** Both give nothing when the buyer has changed what he had `seen`: then nothing was sent. */
  async sendNew(seen: Seen, step: OrderStep, keepParams: boolean): Promise<NextStep | undefined> {
    const order = this.draft.asAgreed(seen);
    if (!order) {
      return undefined;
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
      if (!known) {
        throw error;
      }
      return known;
    }
    await this.unfinished.accepted(placed, since);
    if (request.card_id) {
      this.acquiringCards.setLastUsedCard(request.card_id);
    }
    if (!placed.continue_payment) {
      return () => this.finish.showDone(placed, keepParams);
    }
    const isReplaced = await this.unfinished.isReplaced();
    return async () => !isReplaced && this.finish.processContinuePayment(placed);
  }

  async addToTableOrder(
    table: Pick<EditOrderRequest, 'order_id' | 'order_type'>,
    seen: Seen,
    step: OrderStep,
    keepParams: boolean,
  ): Promise<NextStep | undefined> {
    const refuse = (error: unknown) => async () => {
      if (isRefused(error)) {
        this.draft.dropDeleted();
      }
      const reason = (error as ApiFailure | null)?.error_description;
      await this.alerts.alert('', reason || 'Не удалось дополнить заказ');
      return false;
    };
    const order = this.draft.asAgreed(seen);
    if (!order) {
      return undefined;
    }
    const since = await this.writeDown(order, step);
    let remark: string | undefined;
    try {
      ({ error: remark } = await this.api.shopEditOrder({ ...order.request, ...table }));
    } catch (error) {
      const known = await this.afterFailure(error, keepParams);
      // Nothing more can be added once the staff have closed the table.
      return known ?? ((await this.isTableClosed()) ? () => this.endVisit() : refuse(error));
    }
    const added: PlacedOrderAnswer = { success: true, order_id: table.order_id, error: remark };
    await this.unfinished.accepted(added, since);
    return async () => {
      await this.finish.showDone(added, true);
      return false;
    };
  }

  /** How dishes are ordered at a table, as the backend has it, or else as this device does. */
  async typeForTable(): Promise<number | undefined> {
    const own = this.cart.orderType()?.code;
    const { type } = await within(ORDER_PATIENCE_MS, this.statefull.get()).catch(() => ({ type: null }));
    return type ? OrderType.getCodeByValue(type) : own;
  }

  /** The staff may have closed it a moment ago. Whoever orders isn't kept waiting for long. */
  isTableClosed(): Promise<boolean> {
    return within(ORDER_PATIENCE_MS, this.tableWatch.isClosed()).catch(() => false);
  }

  async endVisit(): Promise<false> {
    await this.tableWatch.endVisit();
    return false;
  }

  /** A lost one from before may still turn up, beside this one. */
  private async writeDown(order: SentOrder, step: OrderStep): Promise<number> {
    this.sums.outdate();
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
}
