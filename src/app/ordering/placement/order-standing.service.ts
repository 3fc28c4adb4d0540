import { inject, Injectable } from '@angular/core';
import { NO_CONNECTION } from '../../backend/api-helper.service';
import { ApiService } from '../../backend/api.service';
import { sameId } from '../../backend/types/id';
import { CartStore } from '../cart/cart.store';
import { pause, within } from '../patience';
import { OrderStateService } from '../table/order-state.service';
import { OrderTracesService, type Finding } from './order-traces.service';
import type { KnownOrder } from './placed-order';
import { dishesOf } from './sent-order';
import type { Standing, UnfinishedOrder } from './unfinished-order';
import { UnfinishedOrderService } from './unfinished-order.service';

/** Whoever keeps silent for longer about an order can't tell. */
const NEWS_MS = 10_000;

/** So long the backend may still be at work on a request whose answer got lost: handing it to the till takes time. */
const IN_FLIGHT_MS = 15_000;
const PAUSE_MS = 2000;

/** What hasn't arrived until then never will: a later order in the history is another one. */
const LOST_AFTER_MS = 120_000;

/** The one place that decides what an unfinished order means: it asks the bank, the history or the table's bill. */
@Injectable({ providedIn: 'root' })
export class OrderStandingService {
  private readonly unfinished = inject(UnfinishedOrderService);
  private readonly traces = inject(OrderTracesService);
  private readonly api = inject(ApiService);
  private readonly cart = inject(CartStore);
  private readonly orderState = inject(OrderStateService);

  /** The search under way, for the order sent at `since`. */
  private searching?: { since: number; found: Promise<Standing> };

  private lastOfGivenUp: Promise<Standing> = Promise.resolve({ is: 'nothing' });

  /** Whoever sends the next order waits until the last can't arrive any more; `isFirstLook` takes what there is. */
  async ofLast(isFirstLook = false): Promise<Standing> {
    const { order } = this.unfinished;
    const standing = await this.standingOf(order, isFirstLook);
    if (order && standing.is === 'untraceable' && !isFirstLook) {
      // Asked any earlier, the buyer couldn't tell either.
      await pause(restInFlight(order));
    }
    return standing;
  }

  /** One is sought after another: what has arrived once can't be two of them. */
  ofGivenUp(since: number): Promise<Standing> {
    return (this.lastOfGivenUp = this.lastOfGivenUp.then(() => this.findGivenUp(since)));
  }

  private async findGivenUp(since: number): Promise<Standing> {
    const order = this.unfinished.givenUp.find((one) => one.since === since);
    if (order && order.step.is !== 'accepted' && order.step.is === this.unfinished.order?.step.is) {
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
      const { order: last, givenUp } = this.unfinished;
      const alike = [last, ...givenUp].filter(
        (other) => other?.step.is === 'sent' && other.amount === sent.amount,
      ).length;
      // Some histories show an order only when it is paid.
      const accepted = givenUp.flatMap((other) =>
        other.step.is === 'accepted' ? [other.step.answer.order_id] : [],
      );
      const history = { known: [...known, ...accepted], newest, unnamed };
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
    const found = await untilFound(find, isFirstLook ? 0 : restInFlight(order));
    if (found) {
      await this.unfinished.accepted(found, since);
      return { is: 'done', order: found };
    }
    const isOver = Date.now() > since + LOST_AFTER_MS;
    if (found === undefined) {
      return isOver ? { is: 'untraceable' } : { is: 'unknown', reason: { error_description: NO_CONNECTION } };
    }
    if (!isOver) {
      return { is: 'missing' };
    }
    if (this.unfinished.order?.since === since) {
      this.unfinished.settled();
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
    const isKept =
      this.unfinished.order?.since === since && Object.keys(cart.products).some((key) => inCart[key]);
    return !!table && !isThere && !isKept;
  }
}

/** How long an order may still be on its way; a clock that was set back doesn't make it longer. */
function restInFlight({ since }: UnfinishedOrder): number {
  return Math.min(since + IN_FLIGHT_MS - Date.now(), IN_FLIGHT_MS);
}

/** Looks at least once, and then again for `ms`. */
async function untilFound(find: () => Promise<Finding>, ms: number): Promise<Finding> {
  const end = Date.now() + ms;
  let found = await within(NEWS_MS, find());
  while (!found && Date.now() < end) {
    await pause(PAUSE_MS);
    found = await within(NEWS_MS, find());
  }
  return found;
}
