import { inject, Injectable } from '@angular/core';
import { NO_CONNECTION } from '../../backend/api-helper.service';
import { ApiService } from '../../backend/api.service';
import { sameId, type Id } from '../../backend/types/id';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import { writtenDown } from '../../core/storage/written-down';
import { CartStore } from '../cart/cart.store';
import { OrderStateService } from '../table/order-state.service';
import { OrderReportService } from './order-report.service';
import { OrderTracesService, type Finding } from './order-traces.service';
import { pause, within } from './patience';
import type { KnownOrder } from './placed-order';
import { dishesOf, type SentOrder } from './sent-order';
import { isFollowable, type OrderStep, type Standing, type UnfinishedOrder } from './unfinished-order';

/** Whoever keeps silent for longer about an order can't tell. */
const NEWS_MS = 10_000;

/** So long the backend may still be at work on a request whose answer got lost: handing it to the till takes time. */
const IN_FLIGHT_MS = 15_000;
const PAUSE_MS = 2000;

/** Until then every tab of a browser knows what another one has stored. */
const TOLD_TABS_MS = 200;

/** What hasn't arrived until then never will: a later order in the history is another one. */
const LOST_AFTER_MS = 120_000;

/**
 * Keeps on the device how far an order has got, so that nobody orders or pays twice: not after a lost
 * connection, nor when the app was closed on the way. Each step is written down before the next one begins.
 */
@Injectable({ providedIn: 'root' })
export class UnfinishedOrderService {
  private readonly record = writtenDown<UnfinishedOrder>('unfinishedOrder');
  private readonly givenUpRecord = writtenDown<UnfinishedOrder[]>('givenUpOrders');
  private readonly api = inject(ApiService);
  private readonly traces = inject(OrderTracesService);
  private readonly orderState = inject(OrderStateService);
  private readonly cart = inject(CartStore);
  private readonly reports = inject(OrderReportService);

  /** The search under way, for the order sent at `since`. */
  private searching?: { since: number; found: Promise<Standing> };

  private lastOfGivenUp: Promise<Standing> = Promise.resolve({ is: 'nothing' });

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
    let since = Date.now();
    while (this.givenUp.some((earlier) => earlier.since === since)) {
      since++;
    }
    await this.record.write({ ...order, since, step });
    // Of two tabs that order at the same moment, only the one that has stored its order last may go on.
    await pause(TOLD_TABS_MS);
    return since;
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
    if (order.step.is !== 'added') {
      this.keepForTable(order, answer);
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
    const traced = this.order && (await this.traced(this.order));
    // The buyer may have signed out since.
    const order = this.order && traced;
    const { step } = order ?? {};
    // Only a table's bill has to tell its dishes, and a phone holds only so much.
    const given =
      order && step?.is !== 'added' ? { ...order, cart: { products: {}, sum: order.cart.sum } } : order;
    const written = given && isFollowable(given) && this.givenUpRecord.write([...this.givenUp, given]);
    this.settled();
    if (step?.is === 'accepted' && sameId(step.answer.order_id, this.orderState.getOrderId())) {
      // More dishes for an order that nobody pays for would come to nothing.
      this.orderState.setOrderId('');
    }
    await written;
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

  /** The fate of a given up order is known, or none of the buyer's business any more. */
  forget(since: number): void {
    this.keepGivenUp(this.givenUp.filter((order) => order.since !== since));
  }

  /**
   * The one place that decides what an unfinished order means. Whoever sends the next one waits until the last
   * can't arrive any more; `isFirstLook` takes what there is.
   */
  async standing(isFirstLook = false): Promise<Standing> {
    const { order } = this;
    const standing = await this.standingOf(order, isFirstLook);
    if (order && standing.is === 'untraceable' && !isFirstLook) {
      // Asked any earlier, the buyer couldn't tell either.
      await pause(restInFlight(order));
    }
    return standing;
  }

  /** One is sought after another: what has arrived once can't be two of them. */
  standingOfGivenUp(since: number): Promise<Standing> {
    return (this.lastOfGivenUp = this.lastOfGivenUp.then(() => this.findGivenUp(since)));
  }

  private async findGivenUp(since: number): Promise<Standing> {
    const order = this.givenUp.find((one) => one.since === since);
    if (order && order.step.is !== 'accepted' && order.step.is === this.order?.step.is) {
      return { is: 'unknown', reason: 'one lost order might be taken for the other' };
    }
    return this.standingOf(order);
  }

  private async standingOf(order: UnfinishedOrder | undefined, isFirstLook = false): Promise<Standing> {
    if (!order) {
      return { is: 'nothing' };
    }
    const answer = order.step.is === 'accepted' ? order.step.answer : undefined;
    try {
      return answer ? await this.askBank(answer) : await this.searchOnce(order, isFirstLook);
    } catch (reason) {
      return { is: 'unknown', reason, order: answer };
    }
  }

  private async askBank(order: KnownOrder): Promise<Standing> {
    if (order.status_name !== undefined) {
      return { is: 'done', order: await this.traces.withNewStatus(order) };
    }
    if (!order.continue_payment) {
      return { is: 'done', order };
    }
    if (!order.payment_id && !order.payment_url) {
      // Nobody could have paid for it.
      return { is: 'refused' };
    }
    const asked = this.api.acquiringStatus({ payment_id: order.payment_id! });
    const { status } = await within(NEWS_MS, asked);
    if (status === 1) {
      return { is: 'unpaid', order };
    }
    return status === 4 ? { is: 'refused' } : { is: 'done', order };
  }

  /** The app looks for a lost order by itself; a buyer who taps meanwhile waits for the same search. */
  private async searchOnce(order: UnfinishedOrder, isFirstLook: boolean): Promise<Standing> {
    const { since } = order;
    if (this.searching?.since !== since) {
      this.searching = { since, found: this.search(order, isFirstLook) };
    }
    const { searching } = this;
    try {
      return await searching.found;
    } finally {
      if (this.searching === searching) {
        this.searching = undefined;
      }
    }
  }

  private async search(order: UnfinishedOrder, isFirstLook: boolean): Promise<Standing> {
    const { step, since, ...sent } = order;
    let find: () => Promise<Finding>;
    if (step.is === 'sent' && step.known) {
      const { known, newest, unnamed } = step;
      const alike = this.lost.filter(({ amount }) => amount === sent.amount).length;
      const history = { known: [...known, ...this.givenUpIds()], newest, unnamed };
      find = () => this.traces.findNewOrder(history, sent, alike);
    } else if (step.is === 'unpayable' || this.isLeftBehind(order)) {
      return { is: 'nothing' };
    } else if (step.is === 'added' && step.before) {
      const { order_id, before, others = [] } = step;
      const dishes = [...dishesOf(sent), ...others];
      find = () => this.traces.findOnBill(order_id, before, dishes);
    } else {
      return { is: 'untraceable' };
    }
    const rest = isFirstLook ? 0 : restInFlight({ since });
    const end = Date.now() + rest;
    let found = await within(NEWS_MS, find());
    while (!found && Date.now() < end) {
      await pause(PAUSE_MS);
      found = await within(NEWS_MS, find());
    }
    if (found) {
      await this.accepted(found, since);
      return { is: 'done', order: found };
    }
    const isOver = Date.now() > since + LOST_AFTER_MS;
    if (found === undefined) {
      return isOver ? { is: 'untraceable' } : { is: 'unknown', reason: { error_description: NO_CONNECTION } };
    }
    if (!isOver) {
      return { is: 'missing' };
    }
    if (this.order?.since === since) {
      this.settled();
    }
    return { is: 'nothing' };
  }

  /**
   * Whoever has left a table has settled everything there. Not so where the venue has closed it: its guest still has
   * the dishes in his cart, and may order them once more.
   */
  private isLeftBehind({ step, since, table, cart }: UnfinishedOrder): boolean {
    const isThere =
      table === this.orderState.getQrUrlDesk() &&
      (step.is !== 'added' || sameId(step.order_id, this.orderState.getOrderId()));
    const inCart = this.cart.products();
    const isKept = this.order?.since === since && Object.keys(cart.products).some((key) => inCart[key]);
    return !!table && !isThere && !isKept;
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
      this.keepGivenUp(
        givenUp.map((one) => (one.since === since ? one : { ...one, step: withOneMore(one) })),
      );
    }
  }

  /** Those that nobody knows the fate of. */
  private get lost(): UnfinishedOrder[] {
    return [this.order, ...this.givenUp].filter((order) => order?.step.is === 'sent') as UnfinishedOrder[];
  }

  /** Some histories show an order only when it is paid. */
  private givenUpIds(): Id[] {
    return this.givenUp.flatMap(({ step }) => (step.is === 'accepted' ? [step.answer.order_id] : []));
  }

  private keepGivenUp(orders: readonly UnfinishedOrder[]): void {
    if (orders.length) {
      void this.givenUpRecord.write([...orders]);
    } else {
      this.givenUpRecord.strike();
    }
  }

  /** What the guests of a table order next joins its order, and it is what their bill shows. */
  private keepForTable({ table }: SentOrder, { order_id }: PlacedOrderAnswer): void {
    const { deskNumber, deskQrUrl } = this.orderState.getOrderState();
    if (deskNumber && table === deskQrUrl) {
      this.orderState.setOrderId(order_id);
    }
  }
}

/** How long an order may still be on its way; a clock that was set back doesn't make it longer. */
function restInFlight({ since }: Pick<UnfinishedOrder, 'since'>): number {
  return Math.min(since + IN_FLIGHT_MS - Date.now(), IN_FLIGHT_MS);
}
