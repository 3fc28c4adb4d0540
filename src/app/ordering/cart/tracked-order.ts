/*
 * Turns an order the café has accepted into the status that the marketing tracker takes.
 * `trackedOrder` joins the cart, the request and the answer, and leaves the lines and the payment
 * type to the other two functions. Nothing is sent or changed here; the cart is read at the call,
 * so it must still hold what was ordered.
 */
import type { ZentorItem, ZentorOrderStatus } from '../../backend/tracker/zentor-event';
import type { PlacedOrderAnswer, PlaceOrderRequest } from '../../backend/types/order';
import type { OrderType } from '../shop-settings/order-type';
import type { CartData, CartLines } from './cart';

/** The cart's products as the marketing tracker counts them. */
export function trackedItems(lines: CartLines): ZentorItem[] {
  // A negative count is reported by its size: -2 becomes 2.
  return Object.values(lines).map(({ product, count }) => ({
    item_id: product.external_id ?? null,
    item_name: product.name,
    price: product.price,
    quantity: Math.abs(count),
  }));
}

/** What the marketing tracker learns of an order. */
export function trackedOrder(
  cart: Pick<CartData, 'products' | 'sum'>,
  orderType: OrderType | null,
  request: PlaceOrderRequest,
  { order_id, discount_kavrel }: PlacedOrderAnswer,
): ZentorOrderStatus {
  // With neither flag, or no order type, `delivery` becomes null; with both, delivery wins.
  const isTracked = orderType?.isDelivery || orderType?.isTakeAway;
  return {
    order_id,
    status: 'IN_PROCESSING',
    phone: request.phone,
    payment: {
      type: paymentTypeOf(request.payment_type),
      sum: cart.sum,
      discount: discount_kavrel ?? 0,
      currency: 'RUB',
      promocode: request.promocodeText,
    },
    delivery: isTracked ? { type: orderType.isDelivery ? 'DELIVERY' : 'PICKUP', date: request.date } : null,
    items: trackedItems(cart.products),
  };
}

/**
 * Any code not listed here counts as CASH.
 */
function paymentTypeOf(code: string): ZentorOrderStatus['payment']['type'] {
  if (code === '300') {
    return 'CARD_COURIER';
  }
  return ['200', '400', '500'].includes(code) ? 'CARD_ONLINE' : 'CASH';
}
