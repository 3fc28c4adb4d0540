/*
 * Describes past purchases and orders, their details, and the cart that is made by copying an
 * order. Purchases and orders share the fields of `entry` and differ in a few links and times;
 * `page` wraps either of them into a list with its limit. Copied lines use `productEntry` from the
 * shop's shapes, so loading this module loads those too.
 */
import * as v from 'valibot';
import type {
  AppOrder,
  CopiedOrder,
  HistoryPage,
  Purchase,
  PurchaseInfo,
  PurchaseItem,
} from '../types/purchase';
import { productEntry } from './shop';
import {
  amount,
  byKey,
  counted,
  date,
  either,
  id,
  list,
  maybe,
  moment,
  or,
  record,
  type Shape,
  text,
} from './shapes';

/**
 * A line without a quantity is one piece, but a missing price stays missing and doesn't become 0.
 */
const item = record<PurchaseItem>({
  name: or(text, ''),
  quantity: or(amount, 1),
  price: maybe(amount),
  amount: or(amount, 0),
  images: maybe(list(text)),
});

/** Only the id can cost an entry: a lost order is sought by it. */
const entry = {
  id,
  status: or(amount, 0),
  status_name: or(text, ''),
  date: or(date, ''),
  order_code: or(text, ''),
  external_order_code: maybe(text),
  write_on_bonus: or(amount, 0),
  payment_amount: or(amount, 0),
  items_as_objects: list(item),
};

/**
 * Points to its order by `order_id`, as an order points back by `purchase_id`; either link may be
 * absent.
 */
const purchase = record<Purchase>({
  ...entry,
  order_id: maybe(id),
  order_type: maybe(amount),
  physical_sale_point_name: maybe(text),
});

/** Of a delivery interval that tells no times nothing is shown; a text that can't be read at all stays. */
const interval: Shape<string> = v.pipe(
  v.unknown(),
  v.transform((given) => (given && typeof given === 'object' ? JSON.stringify(given) : given)),
  v.string(),
  v.check((json) => {
    // Three outcomes: "10:00-12:00" isn't JSON and passes as it is, an object with both moments
    // passes, and JSON without them, such as {} or null, is refused.
    const period = parsed(json);
    return period === undefined || v.is(record({ start_period: moment, end_period: moment }), period);
  }),
);

/**
 * Undefined can stand for unreadable text because `JSON.parse` has no input that yields it; null,
 * in contrast, is a proper result.
 */
function parsed(json: string): unknown {
  try {
    return JSON.parse(json);
  } catch {
    return undefined;
  }
}

const order = record<AppOrder>({
  ...entry,
  purchase_id: maybe(id),
  delivery_date: maybe(date),
  interval_period: maybe(interval),
});

/** A full page tells of another, also when some of its entries can't be used. */
const page = <T>(shape: Shape<T>) =>
  counted('list', record<HistoryPage<T>>({ list: list(shape), limit: or(amount, 0) }));

export const purchaseList = page(purchase);
export const orderList = page(order);

/**
 * The purchase is required and the order isn't: a purchase may have been made without one.
 */
export const purchaseInfo = record<PurchaseInfo>({
  purchase: record<PurchaseInfo['purchase']>({
    date: or(date, ''),
    status: or(amount, 0),
    items: list(item),
    delivery_cost: maybe(amount),
    discount: or(amount, 0),
    write_off_bonus: or(amount, 0),
    write_on_bonus: or(amount, 0),
    payment_amount: or(amount, 0),
  }),
  order: maybe(
    record<NonNullable<PurchaseInfo['order']>>({
      id: maybe(id),
      order_code: or(text, ''),
      external_order_code: maybe(text),
      delivery_address: maybe(
        record({ city: maybe(text), street: maybe(text), house: maybe(text), apartment: maybe(text) }),
      ),
    }),
  ),
});

/**
 * A modifier group holds either one number or numbers by key, as in {"7": 2} and {"7": {"12": 1}};
 * both forms reach the cart code.
 */
const copiedLine = record<CopiedOrder['cart'][number]>({
  product: productEntry,
  count: maybe(amount),
  modifiers: maybe(
    record({ single: maybe(byKey(amount)), groups: maybe(byKey(either(amount, byKey(amount)))) }),
  ),
});

/**
 * Of the skipped products nothing but being a record is asked, so no field of theirs can be relied
 * on.
 */
export const copiedOrder = counted(
  'cart',
  record<CopiedOrder>({ cart: list(copiedLine), skippedProducts: list(record({})) }),
);
