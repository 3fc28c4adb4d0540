/*
 * Prices the cart, places orders, adds dishes to open ones and answers about orders, gifts and
 * delivery intervals. billFor does the sums for both the preview and the real order, so the two
 * agree. An order is kept as a pair: a Purchase with dishes and money, and an Order with its
 * progress, linked by their ids. payOnline then either accepts the order at once or leaves it
 * waiting for a payment on the bank page.
 */
import { randomInt, randomUUID } from 'node:crypto';
import { buyerOf, record, Refusal, text, type Call, type Endpoints } from '../call.mts';
import { salePoint, WEEK } from '../data/places.mts';
import { product, type Product } from '../data/products.mts';
import { INTERVALS } from '../data/settings.mts';
import { minutesFromNow, wallTime } from '../dates.mts';
import { billFor, isForCart, orderTypeOf } from '../state/bill.mts';
import { groupOf } from '../state/buyer.mts';
import { acceptOrder, cookUntilReady, dropUnpaid, purchaseOf } from '../state/order-progress.mts';
import { amountOf, itemOfLine, total, type PricedLine } from '../state/pricing.mts';
import type { Buyer, Order, Purchase } from '../state/types.mts';

const PAID_ONLINE = '200';
const DAY_MINUTES = 24 * 60;

export const orders: Endpoints = {
  'shop-calc-cart': (call) => {
    const buyer = buyerOf(call);
    const bill = billFor(call, buyer);
    // Undefined and 0 differ: undefined means no cost is known and adds no line, while 0 adds a
    // line for free delivery.
    const { deliveryCost } = bill;
    // The present is recognised by being the same object as bill.present, so another line with the
    // same dish isn't marked as promotional.
    return {
      items: [
        ...bill.lines.map((line) => calculatedLine(line, line === bill.present)),
        ...(bill.lines.length && deliveryCost !== undefined ? [deliveryLine(deliveryCost)] : []),
      ],
      purchaseAmount: bill.purchaseAmount,
      paymentAmount: bill.paymentAmount,
      discountKavrel: bill.discount,
      writeOffBonus: bill.writeOff,
      maxWriteOffBonus: bill.maxWriteOff,
      canOrder: bill.lines.length > 0 && !bill.errors.length,
      errorMessages: bill.errors,
      warningMessages: bill.warnings,
      blocks: [],
      buyer_name: buyer.profile.name ?? '',
      buyer_phone: buyer.phone,
    };
  },

  'shop-place-order': (call) => {
    const buyer = buyerOf(call);
    // The bill is worked out anew from the request instead of trusting sums shown earlier. What is
    // left in sums goes into the purchase below.
    const { lines, errors, ...sums } = billFor(call, buyer);
    const { body } = call;
    const type = orderTypeOf(buyer);
    if (!lines.length) {
      throw new Refusal('В корзине нет блюд, которые можно заказать');
    }
    if (errors[0]) {
      throw new Refusal(errors[0]);
    }
    // The cart preview tolerates an unknown delivery cost, but an order can't be placed without
    // it.
    if (type === 'delivery' && sums.deliveryCost === undefined) {
      throw new Refusal('Укажите адрес доставки');
    }
    const salePointId = text(body.physical_sale_point_id) || 'rubinshteina';
    // A guest at a table has been let in.
    if (type !== 'in_institution' && isClosedAt(salePointId, record(body.order_time).order_time)) {
      throw new Refusal('В это время кафе закрыто. Выберите, пожалуйста, другое');
    }
    // Bonuses to be earned are fixed from the sum to pay and the share of the buyer's current
    // group: 1000 at a share of 0.05 gives 50.
    const purchase: Purchase = {
      id: randomUUID(),
      date: new Date().toISOString(),
      code: String(randomInt(5000, 10_000)),
      type,
      sale_point_id: salePointId,
      items: lines.map(itemOfLine),
      delivery_cost: sums.deliveryCost ?? 0,
      discount: sums.discount,
      write_off_bonus: sums.writeOff,
      write_on_bonus: Math.round(sums.paymentAmount * groupOf(buyer).share),
      payment_amount: sums.paymentAmount,
      completed: false,
    };
    const interval = record(body.interval_period);
    // Keeps the gifts and the code that the bill used, so that they stay known with the order.
    // readyAt starts empty, and only a delivery carries an address.
    const order: Order = {
      id: randomUUID(),
      purchase_id: purchase.id,
      readyAt: '',
      uses: { gifts: sums.gifts, code: sums.code },
      delivery_date: shippingDate(body),
      interval_period: interval.start_period ? interval : null,
      ...(type === 'delivery' && { address_id: text(buyer.values.address_id) }),
    };
    purchase.order_id = order.id;
    // Runs before the new pair is added to the buyer, so it can't drop the order being placed.
    dropUnpaid(call.state, buyer);
    buyer.purchases.unshift(purchase);
    buyer.orders.unshift(order);
    if (buyer.table && type === 'in_institution') {
      // Replaces the whole table record, which ties the table to the new order and leaves behind
      // anything else it held, such as paidAt.
      buyer.table = { code: buyer.table.code, order_id: order.id };
    }
    return {
      order_id: order.id,
      order_code: purchase.code,
      external_order_code: '',
      payment_amount: purchase.payment_amount,
      discount_kavrel: purchase.discount,
      write_off_bonus: purchase.write_off_bonus,
      shipping_date: wallTime(order.delivery_date!),
      interval_period: order.interval_period,
      ...payOnline(call, buyer, order, purchase),
    };
  },

  'shop-edit-order': (call) => {
    const buyer = buyerOf(call);
    // The order is checked before the cart is priced, so a closed one is refused first.
    const order = openOrder(buyer, call.body.order_id);
    const { lines: added, errors } = billFor(call, buyer);
    if (errors[0]) {
      throw new Refusal(errors[0]);
    }
    if (!added.length) {
      throw new Refusal('В корзине нет блюд, которые можно заказать');
    }
    const purchase = purchaseOf(buyer, order);
    purchase.items.push(...added.map(itemOfLine));
    // Only the added dishes are charged on top; the discount and delivery cost of the original
    // order stay as they were. The bonus is then recalculated from the new sum as a whole.
    purchase.payment_amount += total(added);
    purchase.write_on_bonus = Math.round(purchase.payment_amount * groupOf(buyer).share);
    cookUntilReady(order, purchase);
    // New dishes make the table unpaid again. Without a table this does nothing.
    delete buyer.table?.paidAt;
  },

  'get-order': (call) => {
    const buyer = buyerOf(call);
    const order = openOrder(buyer, call.body.order_id);
    const { items, payment_amount } = purchaseOf(buyer, order);
    // Dishes are listed at full amounts, so the difference goes out as a negative line: dishes of
    // 500 and 400 with 800 to pay give a discount line of -100.
    const reduction = items.reduce((sum, { amount }) => sum + amount, 0) - payment_amount;
    return {
      order_id: order.id,
      items: [
        ...items.map(({ name, quantity, amount }) => ({ name, count: quantity, amount })),
        ...(reduction > 0 ? [{ name: 'Скидка', count: 1, amount: -reduction }] : []),
      ],
      amount: payment_amount,
    };
  },

  'gift-list': (call) => ({
    list: buyerOf(call).gifts.map((id) => ({
      id,
      external_id: `till-${id}`,
      name: product(id)?.name,
      images_url: JSON.stringify(product(id)?.images_url),
      physical_sale_point_ids: isForCart(id) ? '{}' : '{rubinshteina,petrogradskaya}',
      realization_channel: isForCart(id) ? 0 : 2,
      expire_at: wallTime(minutesFromNow(30 * 24 * 60)),
    })),
  }),

  'delivery-intervals': () => ({
    intervals: Object.fromEntries(
      [1, 2, 3, 4, 5].map((days) => [
        wallTime(minutesFromNow(days * 24 * 60)).slice(0, 10),
        INTERVALS.map(({ id, start_period, end_period }) => ({
          id,
          start: start_period.slice(11, 16),
          end: end_period.slice(11, 16),
        })),
      ]),
    ),
  }),
};

/** A gift is charged like any other dish here: the app knows the guest's gifts, and the sums leave them out. */
function calculatedLine(
  { product, quantity, price, refusal, ...chosen }: PricedLine,
  isPresent: boolean,
): object {
  // Later fields replace those of the spread product, so the order matters: a refused line turns
  // inactive and carries its reason, while the rest of the product goes out unchanged.
  return {
    product: {
      ...product,
      modifiers: described(product),
      modifiers_info: record(chosen.modifiers),
      kit_info: chosen.kit,
      ...(refusal && { is_active: false, has_error: true, error_message: refusal }),
      is_promotional: isPresent,
    },
    count: quantity,
    amount: amountOf({ price, quantity }),
  };
}

/** A calculated cart has the names beside the modifiers themselves, and no prices. */
function described({ modifiers, modifiers_info }: Product): object {
  // Names are looked up by modifier id in modifiers_info; an id missing there leaves the name
  // undefined. Copies are made, so the shared product data isn't changed.
  const withName = (modifier: { id: string }) => ({ ...modifier, name: modifiers_info[modifier.id]?.name });
  const { single, groups } = modifiers;
  return {
    ...(single && { single: single.map(withName) }),
    ...(groups && {
      groups: groups.map((group) => ({ ...group, modifiers: group.modifiers.map(withName) })),
    }),
  };
}

function deliveryLine(cost: number): object {
  const name = cost ? 'Доставка' : 'Бесплатная доставка';
  return {
    // Nobody finds it in the menu.
    product: { id: 'delivery', name, price: cost, type: 3, active: false },
    count: 1,
    amount: cost,
  };
}

/**
 * The time comes as "2026-3-5 9:07" by the buyer's clock. Hours that don't end after they begin end on the next day, and
 * "--" is round the clock.
 */
function isClosedAt(salePointId: string, time: unknown): boolean {
  // The first element is the whole match and is skipped. Text in another form leaves all the
  // numbers undefined.
  const [, year, month, day, hour, minute] =
    /^(\d+)-(\d+)-(\d+) (\d+):(\d+)$/.exec(text(time))?.map(Number) ?? [];
  const { order_time, order_time_additional } = salePoint(salePointId) ?? {};
  // Without a readable time or a schedule nothing can be checked, so the cafe counts as open.
  if (!year || !order_time) {
    return false;
  }
  const isWithin = (hours: string | null | undefined, daysAgo: number) => {
    const schedule: Record<string, Record<string, string>> = JSON.parse(hours || '{}');
    // Date rolls a day of 0 back into the previous month, so the day before 1 March is found
    // correctly. WEEK has to be in the order of getDay.
    const weekday = WEEK[new Date(year, month! - 1, day! - daysAgo).getDay()]!;
    if (!schedule.in_work?.[weekday]) {
      return false;
    }
    if (schedule.time_start_hours?.[weekday] === '--') {
      // A cafe open round the clock covers its own day only; the next day is judged by its own
      // entry.
      return !daysAgo;
    }
    const at = (end: 'start' | 'end') =>
      Number(schedule[`time_${end}_hours`]?.[weekday]) * 60 +
      Number(schedule[`time_${end}_minutes`]?.[weekday]);
    const [opens, closes] = [at('start'), at('end')];
    // Minutes are counted from midnight of the day the schedule belongs to. For hours from 22:00
    // to 02:00, closing becomes 1560; an order at 01:30 is 1530 by yesterday's schedule and fits,
    // while by today's it is 90 and doesn't. Both ends are included.
    const moment = daysAgo * DAY_MINUTES + hour! * 60 + minute!;
    return opens <= moment && moment <= (closes > opens ? closes : closes + DAY_MINUTES);
  };
  // Open if either schedule covers the moment, by today's hours or by yesterday's that run past
  // midnight.
  return ![order_time, order_time_additional].some((hours) => isWithin(hours, 0) || isWithin(hours, 1));
}

function openOrder(buyer: Buyer, id: unknown): Order {
  const order = buyer.orders.find((known) => known.id === text(id));
  // An unknown id and a completed order get the same refusal, so callers receive only orders that
  // can still change.
  if (!order || purchaseOf(buyer, order).completed) {
    throw new Refusal('Заказ уже закрыт');
  }
  return order;
}

/** A saved card pays at once, a new one on the bank's page; all else is paid to somebody's hand. */
function payOnline(call: Call, buyer: Buyer, order: Order, purchase: Purchase): object {
  const { body, state } = call;
  const isSavedCard = buyer.cards.some(({ id }) => id === text(body.card_id));
  const isOnline = text(body.payment_type) === PAID_ONLINE;
  // A saved card settles the matter even for an online payment, so only an online payment without
  // one goes on to the bank page.
  if (!isOnline || isSavedCard) {
    acceptOrder(buyer, order);
    return { continue_payment: false };
  }
  // The id links the order to its payment record. The phone kept there lets the status endpoint in
  // cards.mts show the payment only to its buyer.
  order.payment_id = randomUUID();
  state.payments[order.payment_id] = {
    phone: buyer.phone,
    amount: purchase.payment_amount,
    status: 1,
    bind: Boolean(body.allowCardBinding),
  };
  return {
    continue_payment: true,
    payment_id: order.payment_id,
    payment_url: `/bank/${order.payment_id}`,
  };
}

/** Shops that hide the time send it only by the buyer's clock; beside it there is the day, or nothing. */
function shippingDate(body: Call['body']): string {
  const time = text(record(body.order_time).order_time);
  const moment = text(body.date);
  // A full timestamp with a "T" in it is taken as it is; otherwise the buyer's time is read in
  // GMT+3, so "2026-3-5 9:07" becomes 06:07 UTC.
  const date = new Date(time && !moment.includes('T') ? `${time} GMT+3` : moment);
  // With nothing usable sent, the order is due an hour from now.
  return Number.isNaN(date.getTime()) ? minutesFromNow(60) : date.toISOString();
}
