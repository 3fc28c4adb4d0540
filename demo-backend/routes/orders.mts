import { randomInt, randomUUID } from 'node:crypto';
import { buyerOf, list, record, Refusal, text, type Call, type Endpoints } from '../call.mts';
import { product } from '../data/products.mts';
import { CART_CODES } from '../data/promo-codes.mts';
import { INTERVALS } from '../data/settings.mts';
import { minutesFromNow, wallTime } from '../dates.mts';
import { groupOf, spend, totalBalance } from '../state/buyer.mts';
import { itemOfLine, priceLine } from '../state/pricing.mts';
import type { Buyer, Order, Purchase, PurchaseItem } from '../state/types.mts';
import { purchaseOf } from './purchases.mts';

const KITCHEN_MINUTES = 5;
const DELIVERY = { cost: 150, freeFrom: 1500 };
const PAID_ONLINE = '200';

export const orders: Endpoints = {
  'shop-calc-cart': (call) => {
    const buyer = buyerOf(call);
    const { lines, ...sums } = calculate(call, buyer);
    return {
      items: lines.map(({ product, quantity, amount, modifiers, kit }) => ({
        product: {
          ...product,
          modifiers_info: record(modifiers),
          kit_info: kit,
        },
        count: quantity,
        amount,
      })),
      purchaseAmount: sums.purchaseAmount,
      paymentAmount: sums.paymentAmount,
      discountKavrel: sums.discount,
      writeOffBonus: sums.writeOff,
      maxWriteOffBonus: sums.maxWriteOff,
      canOrder: lines.length > 0,
      errorMessages: [],
      warningMessages: sums.warnings,
      blocks: [],
      buyer_name: buyer.profile.name ?? '',
      buyer_phone: buyer.phone,
    };
  },

  'shop-place-order': (call) => {
    const buyer = buyerOf(call);
    const { lines, ...sums } = calculate(call, buyer);
    if (!lines.length) {
      throw new Refusal('В корзине нет блюд, которые можно заказать');
    }
    const { body } = call;
    const type = buyer.table ? 'in_institution' : text(buyer.values.type) || 'takeaway';
    const purchase: Purchase = {
      id: randomUUID(),
      date: new Date().toISOString(),
      code: String(randomInt(5000, 10_000)),
      type,
      sale_point_id: text(body.physical_sale_point_id) || 'rubinshteina',
      items: lines.map(itemOfLine),
      delivery_cost: sums.deliveryCost,
      discount: sums.discount,
      write_off_bonus: sums.writeOff,
      write_on_bonus: Math.round(sums.paymentAmount * groupOf(buyer).share),
      payment_amount: sums.paymentAmount,
      completed: false,
    };
    const interval = record(body.interval_period);
    const order: Order = {
      id: randomUUID(),
      purchase_id: purchase.id,
      readyAt: minutesFromNow(KITCHEN_MINUTES),
      delivery_date: shippingDate(body.date),
      interval_period: interval.start_period ? interval : null,
      ...(type === 'delivery' && { address_id: text(buyer.values.address_id) }),
    };
    purchase.order_id = order.id;
    spend(buyer, sums.writeOff);
    buyer.purchases.unshift(purchase);
    buyer.orders.unshift(order);
    if (buyer.table) {
      buyer.table.order_id = order.id;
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
    const order = openOrder(buyer, call.body.order_id);
    const added = list(call.body.items)
      .map(priceLine)
      .filter((line) => line !== undefined);
    if (!added.length) {
      throw new Refusal('В корзине нет блюд, которые можно заказать');
    }
    const purchase = purchaseOf(buyer, order);
    purchase.items.push(...added.map(itemOfLine));
    purchase.payment_amount += total(added);
    purchase.write_on_bonus = Math.round(purchase.payment_amount * groupOf(buyer).share);
    order.readyAt = minutesFromNow(KITCHEN_MINUTES);
  },

  'get-order': (call) => {
    const buyer = buyerOf(call);
    const purchase = purchaseOf(buyer, openOrder(buyer, call.body.order_id));
    return {
      order_code: purchase.code,
      items: purchase.items.map(({ name, quantity, price, amount }) => ({
        name,
        quantity,
        count: quantity,
        price,
        amount,
      })),
      payment_amount: purchase.payment_amount,
    };
  },

  'gift-list': (call) => ({
    list: buyerOf(call).gifts.map((id, index) => ({
      id,
      external_id: `till-${id}`,
      name: product(id)?.name,
      images_url: JSON.stringify(product(id)?.images_url),
      physical_sale_point_ids: index ? '{rubinshteina,petrogradskaya}' : '{}',
      realization_channel: index ? 2 : 0,
      expire_at: wallTime(minutesFromNow(30 * 24 * 60)),
    })),
  }),

  'delivery-intervals': () => ({ list: INTERVALS }),
};

type Line = NonNullable<ReturnType<typeof priceLine>>;

/** What the cart costs right now: discount, delivery, and the bonuses that may pay for it. */
function calculate({ body }: Call, buyer: Buyer) {
  const lines: Line[] = list(body.items)
    .map(priceLine)
    .filter((line) => line !== undefined);
  const purchaseAmount = total(lines);
  const code = text(body.promocodeText).toUpperCase();
  const discount = Math.round(purchaseAmount * (CART_CODES.get(code) ?? 0));
  const isDelivery = !buyer.table && buyer.values.type === 'delivery';
  const deliveryCost = isDelivery && purchaseAmount < DELIVERY.freeFrom ? DELIVERY.cost : 0;
  const maxWriteOff = Math.floor(Math.min(totalBalance(buyer), (purchaseAmount - discount) / 2));
  const asked =
    body.writeOffType === 'max' ? maxWriteOff : Number(body.writeOffBonus ?? body.write_off_bonus);
  const writeOff = Math.min(Math.max(0, Math.floor(asked) || 0), maxWriteOff);
  return {
    lines,
    purchaseAmount,
    discount,
    deliveryCost,
    maxWriteOff,
    writeOff,
    paymentAmount: purchaseAmount - discount - writeOff + (lines.length ? deliveryCost : 0),
    warnings: [
      ...(code && !CART_CODES.has(code) ? ['Такого промокода нет'] : []),
      ...(deliveryCost && lines.length
        ? [`Доставка ${DELIVERY.cost} ₽, а от ${DELIVERY.freeFrom} ₽ — бесплатно`]
        : []),
    ],
  };
}

function total(items: PurchaseItem[]): number {
  return items.reduce((sum, { amount }) => sum + amount, 0);
}

function openOrder(buyer: Buyer, id: unknown): Order {
  const order = buyer.orders.find((known) => known.id === text(id));
  if (!order || purchaseOf(buyer, order).completed) {
    throw new Refusal('Заказ уже закрыт');
  }
  return order;
}

/** A saved card pays at once; a new one on the bank's page. */
function payOnline({ body, state }: Call, buyer: Buyer, order: Order, purchase: Purchase): object {
  if (text(body.payment_type) !== PAID_ONLINE) {
    return { continue_payment: false };
  }
  const isSavedCard = buyer.cards.some(({ id }) => id === text(body.card_id));
  const payment_id = randomUUID();
  order.payment_id = payment_id;
  state.payments[payment_id] = {
    phone: buyer.phone,
    amount: purchase.payment_amount,
    status: isSavedCard ? 2 : 1,
    bind: Boolean(body.allowCardBinding),
  };
  if (isSavedCard) {
    return { continue_payment: false };
  }
  return {
    continue_payment: true,
    payment_id,
    payment_url: `/bank/${payment_id}`,
  };
}

function shippingDate(asked: unknown): string {
  const date = new Date(text(asked));
  return Number.isNaN(date.getTime()) ? minutesFromNow(60) : date.toISOString();
}
