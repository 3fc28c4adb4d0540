import { inject, Injectable } from '@angular/core';
import { sameId, type Id } from '../../backend/types/id';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import { OtherTabs } from '../../core/storage/other-tabs';
import { writtenDown } from '../../core/storage/written-down';
import { pause } from '../patience';
import { OrderStateService } from '../table/order-state.service';
import { OrderReportService } from './order-report.service';
import { OrderTracesService } from './order-traces.service';
import type { KnownOrder } from './placed-order';
import { dishesOf, type SentOrder } from './sent-order';
import { isFollowable, type OrderStep, type UnfinishedOrder } from './unfinished-order';

/** Until then every tab of a browser knows what another one has stored. */
const TOLD_TABS_MS = 200;

/**
 * Keeps on the device how far an order has got, so that nobody orders or pays twice: not after a lost
 * connection, nor when the app was closed on the way. Each step is written down before the next one begins.
 */
@Injectable({ providedIn: 'root' })
export class UnfinishedOrderService {
  private readonly record = writtenDown<UnfinishedOrder>('unfinishedOrder');
  private readonly givenUpRecord = writtenDown<UnfinishedOrder[]>('givenUpOrders');
  private readonly tabs = inject(OtherTabs);
  private readonly traces = inject(OrderTracesService);
  private readonly orderState = inject(OrderStateService);
  private readonly reports = inject(OrderReportService);

  get order(): UnfinishedOrder | undefined {
    const order = this.record.read();
    return order?.step ? order : undefined;
  }

  /** Those that the buyer has given up for a new one, though they may still be paid, or turn up at the café. */
  get givenUp(): readonly UnfinishedOrder[] {
    const current = this.order?.since;
    return (this.givenUpRecord.read() ?? []).filter(({ since }) => since !== current);
  }

  /** To be awaited before an order is sent; what it gives names the order from here on. */
  async sending(order: SentOrder, step: OrderStep): Promise<number> {
    // Another tab may send one in the same millisecond.
    const since = Date.now() + Math.random();
    await this.record.write({ ...order, since, step });
    // Of two tabs that order at the same moment, only the one that has stored its order last may go on.
    if (this.tabs.arePossible) {
      await pause(TOLD_TABS_MS);
    }
    return since;
  }

  /** Whether the buyer has sent another one from another tab since. He pays for it there, and only for that. */
  isReplaced(): Promise<boolean> {
    return this.tabs.hasOtherOrder();
  }

  /** To be awaited before anything else is done with an accepted order. */
  async accepted(answer: KnownOrder, since: number): Promise<void> {
    const { order } = this;
    this.tellApart(since, answer.order_id);
    // The buyer may have signed out since, or begun another one.
    if (!order || order.since !== since) {
      return;
    }
    await this.record.write({ ...order, step: { is: 'accepted', answer } });
    this.keepForTable(order, answer);
    if (order.step.is !== 'added') {
      this.reports.report(order, answer);
    }
  }

  /** The buyer knows that the café has this order. */
  arrived(): void {
    const { order } = this;
    if (order) {
      this.tellApart(order.since);
    }
  }

  /** Nothing is open any more: the order is finished, refused, or given up. */
  settled(): void {
    this.record.strike();
  }

  /** The buyer begins anew. What may still become of this one is not forgotten. */
  async giveUp(): Promise<void> {
    const order = this.order && (await this.traced(this.order));
    // The buyer may have signed out since.
    if (!order || !this.order) {
      return;
    }
    const { step } = order;
    // Only a table's bill has to tell its dishes, and a phone holds only so much.
    const given = step.is === 'added' ? order : { ...order, cart: { products: {}, sum: order.cart.sum } };
    const written = isFollowable(given) && this.givenUpRecord.write([...this.givenUp, given]);
    this.settled();
    if (step.is === 'accepted' && sameId(step.answer.order_id, this.orderState.getOrderId())) {
      // More dishes for an order that nobody pays for would come to nothing.
      this.orderState.setOrderId('');
    }
    await written;
  }

  /** The fate of a given up order is known, or none of the buyer's business any more. */
  forget(since: number): void {
    void this.givenUpRecord.write(this.givenUp.filter((order) => order.since !== since));
  }

  /** Where nothing told what was there before, the buyer has looked: it isn't among what is there now. */
  private async traced(order: UnfinishedOrder): Promise<UnfinishedOrder> {
    const { step } = order;
    if (step.is === 'sent' && !step.known) {
      return { ...order, step: await this.traces.traceOfOrder() };
    }
    if (step.is === 'added' && !step.before) {
      return { ...order, step: await this.traces.traceOfAddition(step.order_id) };
    }
    return order;
  }

  /** What has surely arrived can't be a lost one from before. */
  private tellApart(since: number, order_id?: Id): void {
    const { givenUp } = this;
    const order = [this.order, ...givenUp].find((one) => one?.since === since);
    const dishes = order?.step.is === 'added' ? dishesOf(order) : [];
    const withOneMore = ({ step, amount }: UnfinishedOrder): OrderStep => {
      switch (step.is) {
        case 'sent':
          if (order_id) {
            return { ...step, known: [...(step.known ?? []), order_id] };
          }
          return order?.step.is === 'sent' && order.amount === amount
            ? { ...step, unnamed: (step.unnamed ?? 0) + 1 }
            : step;
        case 'added':
          return { ...step, others: [...(step.others ?? []), ...dishes] };
        default:
          return step;
      }
    };
    if (givenUp.length) {
      void this.givenUpRecord.write(
        givenUp.map((one) => (one.since === since ? one : { ...one, step: withOneMore(one) })),
      );
    }
  }

  /** What the guests of a table order next joins its order, and it is what their bill shows. */
  private keepForTable({ table, since, step }: UnfinishedOrder, { order_id }: PlacedOrderAnswer): void {
    const { deskNumber, deskQrUrl, lastSign } = this.orderState.getOrderState();
    if (!deskNumber || table !== deskQrUrl) {
      return;
    }
    // Found after days, it tells of a guest who was there then.
    this.orderState.setLastSign(Math.max(lastSign, since));
    if (step.is !== 'added') {
      this.orderState.setOrderId(order_id);
    }
  }
}
