import { minutesFromNow } from '../dates.mts';
import { spend } from './buyer.mts';
import type { Buyer, Order, OrganizationState, Purchase } from './types.mts';

/** An order goes from new to done while one watches; a table's stays open for more dishes. */
const MINUTES = { atTable: 5, usual: 0.3 };

/** The kitchen begins, and what the order uses up is gone: bonuses, gifts, the promo code. */
export function acceptOrder(buyer: Buyer, order: Order): void {
  const purchase = purchaseOf(buyer, order);
  order.acceptedAt = new Date().toISOString();
  cookUntilReady(order, purchase);
  spend(buyer, purchase.write_off_bonus);
  for (const gift of order.uses?.gifts ?? []) {
    const index = buyer.gifts.indexOf(gift);
    if (index >= 0) {
      buyer.gifts.splice(index, 1);
    }
  }
  if (order.uses?.code) {
    buyer.usedPromoCodes.push(order.uses.code);
  }
}

export function cookUntilReady(order: Order, { type }: Purchase): void {
  order.readyAt = minutesFromNow(type === 'in_institution' ? MINUTES.atTable : MINUTES.usual);
}

/** Whoever orders anew doesn't pay for the last order any more, unless his bank is still at it. */
export function dropUnpaid({ payments }: OrganizationState, buyer: Buyer): void {
  for (const order of buyer.orders.filter(({ acceptedAt, payment_id }) => !acceptedAt && payment_id)) {
    const payment = payments[order.payment_id!];
    if (payment?.status === 1 && !payment.isWaiting) {
      payment.status = 4;
    }
    if (payment?.status === 4) {
      buyer.orders = buyer.orders.filter((other) => other !== order);
      buyer.purchases = buyer.purchases.filter(({ id }) => id !== order.purchase_id);
    }
  }
}

export function purchaseOf(buyer: Buyer, order: Order): Purchase {
  return buyer.purchases.find(({ id }) => id === order.purchase_id)!;
}

/** How the histories name the state of a purchase; `order` is the one it came from. */
export function statusName({ completed, type }: Purchase, order: Order | undefined): string {
  if (completed) {
    return 'Выполнен';
  }
  if (!order?.acceptedAt) {
    return order?.payment_id ? 'Ждёт оплаты' : 'Готовится';
  }
  const [from, till] = [Date.parse(order.acceptedAt), Date.parse(order.readyAt)];
  const part = (Date.now() - from) / (till - from);
  if (part < 0.25) {
    return 'Новый';
  }
  return part < 0.65 ? 'Готовится' : type === 'delivery' ? 'В пути' : 'Скоро будет готов';
}
