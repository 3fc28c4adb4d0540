import type { ApiFailure, ApiResponse } from '../../backend/types/api-response';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import { parseBackendDate } from '../../core/dates';
import { markupText } from '../../core/markup/markup-text';

/** An order that the backend has accepted, as the result sheet shows it. */
export interface PlacedOrder extends Omit<PlacedOrderAnswer, 'shipping_date'> {
  shipping_date?: Date;
}

/** An order that the café has, as far as the app knows of it. */
export interface KnownOrder extends PlacedOrderAnswer {
  /**
   * Only for an order by saved card that was found in the history: whether it is paid, nothing else tells, and nobody
   * can pay for it any more.
   */
  status_name?: string;
}

export function toPlacedOrder({ shipping_date, ...answer }: PlacedOrderAnswer): PlacedOrder {
  return { ...answer, shipping_date: parseBackendDate(shipping_date) };
}

/** Number and sum, as "12 на 300 ₽"; `amount` is the sum that was to be paid when it was sent. */
export function nameOf(order: PlacedOrderAnswer, amount?: number): string {
  const number = order.external_order_code || order.order_code;
  const sum = order.payment_amount || amount;
  return [number, sum && `на ${sum}\u00a0₽`].filter(Boolean).join(' ');
}

/** Some refusals call themselves a success, but have a text where the order's number would be. */
export function unlessRefused<T extends ApiResponse & Partial<PlacedOrderAnswer>>(answer: T): T {
  const { error, order_id } = answer;
  if (error && !order_id) {
    throw { success: false, error_description: markupText(error) } satisfies ApiFailure;
  }
  return answer;
}
