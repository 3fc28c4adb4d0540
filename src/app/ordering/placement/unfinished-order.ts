import type { Id } from '../../backend/types/id';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import type { PrepaymentBill } from '../../backend/types/table';
import type { KnownHistory } from './order-history';
import type { KnownOrder } from './placed-order';
import type { Dish, SentOrder } from './sent-order';

/**
 * How far an order has got:
 *
 * - `sent`: nobody knows whether the café has it. What the history had before will tell, if it was to be had.
 * - `unpayable`: sent, but only its answer lets the buyer pay for it. Without one it comes to nothing.
 * - `added`: more dishes are on their way to the order of a table; `before` is its bill without them, and `others` have
 *   come onto it since.
 * - `accepted`: the café has it, and it may wait for its payment.
 */
export type OrderStep =
  | ({ is: 'sent' } & Partial<KnownHistory>)
  | { is: 'unpayable' }
  | { is: 'added'; order_id: Id; before?: PrepaymentBill; others?: Dish[] }
  | { is: 'accepted'; answer: KnownOrder };

export interface UnfinishedOrder extends SentOrder {
  /** When it was sent, in milliseconds; no two have the same. */
  since: number;
  step: OrderStep;
}

/** What has become of the last order that was begun and not finished. */
export type Standing =
  /** There is none, or it hasn't reached the café: nothing was paid, the next one may go. */
  | { is: 'nothing' }
  /** It hasn't reached the café, so the next one may go. But it may do so late. */
  | { is: 'missing' }
  /** The bank has turned the payment down. */
  | { is: 'refused' }
  /** It waits for its payment, which may be on its way: the same payment can go on, another must not begin. */
  | { is: 'unpaid'; order: PlacedOrderAnswer }
  /** The café has it, and nothing is left to pay. */
  | { is: 'done'; order: KnownOrder }
  /** Nobody can tell now; asked again, somebody may. */
  | { is: 'unknown'; reason: unknown; order?: PlacedOrderAnswer }
  /** Nobody but the buyer can find out. */
  | { is: 'untraceable' };

/** Whether its fate shows also once another order has been sent. */
export function isFollowable({ step }: UnfinishedOrder): boolean {
  switch (step.is) {
    case 'sent':
      return !!step.known;
    case 'added':
      return !!step.before;
    default:
      return step.is === 'accepted';
  }
}
