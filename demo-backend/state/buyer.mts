/*
 * Looks after a buyer's bonuses, status and stamps. credit() and spend() change the balance and
 * put a matching line at the head of the transactions, so the newest comes first. completeOrders()
 * ties the rest together: when an order is ready and its payment, if it has one, has gone through,
 * it credits bonuses, collects stamps and thanks the inviter. The status isn't stored but worked
 * out from the completed purchases. Everything is changed in place, and saving is left to the
 * caller.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { minutesFromNow } from '../dates.mts';
import { PROMOTIONS } from '../data/promotions.mts';
import type { Buyer, OrganizationState, Purchase, Values } from './types.mts';

export function newBuyer(phone: string, profile: Values): Buyer {
  return {
    id: randomUUID(),
    phone,
    profile,
    balance: { accumulated: 0, action: 0, present: 0 },
    transactions: [],
    purchases: [],
    orders: [],
    stamps: {},
    cards: [],
    addresses: [],
    messages: [],
    gifts: [],
    reviews: [],
    bookings: [],
    referralCode: randomBytes(4).toString('hex').slice(0, 6).toUpperCase(),
    amountReferrals: 0,
    usedPromoCodes: [],
    rewardedPosts: [],
    values: {},
  };
}

export function totalBalance({ balance }: Buyer): number {
  return balance.accumulated + balance.action + balance.present;
}

const HALF_A_YEAR = 180 * 24 * 60;

export function credit(buyer: Buyer, kind: keyof Buyer['balance'], sum: number): void {
  if (sum <= 0) {
    return;
  }
  buyer.balance[kind] += sum;
  const at = new Date().toISOString();
  buyer.transactions.unshift({
    sum,
    at,
    expireAt: minutesFromNow(HALF_A_YEAR),
  });
}

/** Spends bonuses, the ones that were given first. The caller has checked that there are enough. */
export function spend(buyer: Buyer, sum: number): void {
  if (sum <= 0) {
    return;
  }
  let rest = sum;
  for (const kind of ['present', 'action', 'accumulated'] as const) {
    // With 50 present, 200 action and 300 accumulated, spending 120 takes 50, then 70, then
    // nothing. The transaction records the full sum whatever was found, hence the check asked of
    // the caller.
    const part = Math.min(rest, buyer.balance[kind]);
    buyer.balance[kind] -= part;
    rest -= part;
  }
  buyer.transactions.unshift({ sum: -sum, at: new Date().toISOString() });
}

/** The statuses, the sum of purchases that opens each, and the share that comes back as bonuses. */
export const GROUPS = [
  { name: '5% Гость', from: 0, share: 0.05 },
  { name: '7% Друг', from: 10_000, share: 0.07 },
  { name: '10% Свой', from: 50_000, share: 0.1 },
];

export function paidSum(buyer: Buyer): number {
  const completed = buyer.purchases.filter((purchase) => purchase.completed);
  return completed.reduce((sum, { payment_amount }) => sum + payment_amount, 0);
}

export function groupOf(buyer: Buyer): (typeof GROUPS)[number] {
  const paid = paidSum(buyer);
  // Needs GROUPS in rising order, since the last one reached wins: 12 000 paid gives the 7% group,
  // exactly 50 000 the 10% one.
  return GROUPS.reduce((best, group) => (paid >= group.from ? group : best));
}

/** Completes the orders that are ready by now: bonuses and stamps come with them. */
export function completeOrders(state: OrganizationState, buyer: Buyer): void {
  const now = new Date().toISOString();
  for (const order of buyer.orders) {
    const purchase = buyer.purchases.find(({ id }) => id === order.purchase_id);
    // The order of a table where the buyer still sits stays open even when its time has come.
    // Times are compared as text, which holds while both are ISO strings of the same form.
    const isOpen = order.id === buyer.table?.order_id || order.readyAt > now;
    if (!purchase || purchase.completed || isOpen) {
      continue;
    }
    if (order.payment_id && state.payments[order.payment_id]?.status !== 2) {
      continue;
    }
    // This mark makes later calls skip the order, so its rewards come once.
    purchase.completed = true;
    credit(buyer, 'accumulated', purchase.write_on_bonus);
    collectStamps(buyer, purchase);
    thankInviter(state, buyer);
  }
}

const INVITER_BONUS = 200;

function thankInviter({ buyers }: OrganizationState, buyer: Buyer): void {
  const inviter = buyer.invitedBy && buyers[buyer.invitedBy];
  if (inviter) {
    credit(inviter, 'action', INVITER_BONUS);
  }
  // Forgotten after the first completed order, so the inviter is thanked for that one alone.
  delete buyer.invitedBy;
}

/** Every café keeps a card of its own; a full one turns into a gift. */
function collectStamps(buyer: Buyer, { items, sale_point_id }: Purchase): void {
  for (const { id, dishes, gift, max_value } of PROMOTIONS) {
    const bought = items.filter(({ product_id }) => dishes.includes(product_id));
    const added = bought.reduce((sum, { quantity }) => sum + quantity, 0);
    if (!added) {
      continue;
    }
    const cards = (buyer.stamps[id] ??= []);
    let card = cards.find((known) => known.sale_point_id === sale_point_id);
    if (!card) {
      cards.push((card = { sale_point_id, value: 0 }));
    }
    const value = card.value + added;
    // If max_value is 6, a card at 5 and 8 more dishes make 13: the card keeps 1, and two gifts
    // are added.
    card.value = value % max_value;
    for (let full = Math.floor(value / max_value); full > 0; full--) {
      buyer.gifts.push(gift);
    }
  }
}
