import { formatDate } from '@angular/common';
import { type AppOrder, COMPLETED, type Purchase, type PurchaseItem } from '../../backend/types/purchase';
import { clockTime, parseBackendDate } from '../../core/dates';
import type { Id } from '../../backend/types/id';

/** What the history shows of one order or purchase. */
export interface Receipt {
  date: string;
  /** Bonuses that came with it. */
  bonuses: number;
  hasNumber: boolean;
  number: string;
  /** When the order is expected; for open orders only. */
  delivery: string;
  items: readonly PurchaseItem[];
  status: string;
  amount: number;
  /** The order to be repeated. */
  repeatedOrderId?: Id;
}

const OPEN = 1;

const DAY = 'dd.MM.yyyy';
const DAY_AND_TIME = `${DAY} HH:mm`;

/** An order placed in the app; nothing is shown of one that is neither open nor completed. */
export function receiptOfOrder(order: AppOrder): Receipt | undefined {
  const receipt = { ...receiptOf(order), hasNumber: true };
  switch (order.status) {
    case OPEN:
      return {
        ...receipt,
        date: format(order.date, DAY_AND_TIME),
        bonuses: 0,
        delivery: expectedDelivery(order),
      };
    case COMPLETED:
      return { ...receipt, repeatedOrderId: order.id };
    default:
      return undefined;
  }
}

/** Any purchase; only one that came from an order has a number and can be repeated. */
export function receiptOfPurchase(purchase: Purchase): Receipt {
  const { order_id, status } = purchase;
  const isRepeatable = !!order_id && status === COMPLETED;
  return {
    ...receiptOf(purchase),
    hasNumber: !!order_id,
    repeatedOrderId: isRepeatable ? order_id : undefined,
  };
}

/** The number of the venue's system, where it has given one. */
export function orderNumber(order: { external_order_code?: string; order_code?: string }): string {
  return order.external_order_code || order.order_code || '';
}

/** "12:00 - 13:00" from the JSON text of a delivery interval. */
export function preparePeriod(interval: string): string {
  try {
    const { start_period, end_period } = JSON.parse(interval);
    return `${clockTime(start_period)} - ${clockTime(end_period)}`;
  } catch {
    return '';
  }
}

function receiptOf(entry: AppOrder | Purchase): Receipt {
  return {
    date: format(entry.date, DAY),
    bonuses: entry.write_on_bonus,
    hasNumber: false,
    number: orderNumber(entry),
    delivery: '',
    items: entry.items_as_objects,
    status: entry.status_name,
    amount: entry.payment_amount,
  };
}

function expectedDelivery({ delivery_date, interval_period }: AppOrder): string {
  if (!delivery_date) {
    return '';
  }
  return interval_period
    ? `${format(delivery_date, DAY)} ${preparePeriod(interval_period)}`
    : format(delivery_date, DAY_AND_TIME);
}

function format(date: string, pattern: string): string {
  const parsed = parseBackendDate(date);
  return parsed ? formatDate(parsed, pattern, 'en') : '';
}
