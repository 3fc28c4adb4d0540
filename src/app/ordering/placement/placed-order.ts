import type { PlacedOrderAnswer } from '../../backend/types/order';
import { parseBackendDate } from '../../core/dates';

/** An order that the backend has accepted, as the result sheet shows it. */
export interface PlacedOrder extends Omit<PlacedOrderAnswer, 'shipping_date'> {
  shipping_date?: Date;
}

export function toPlacedOrder({ shipping_date, ...answer }: PlacedOrderAnswer): PlacedOrder {
  return { ...answer, shipping_date: parseBackendDate(shipping_date) };
}
