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
import { amount, date, id, list, maybe, or, record, type Shape, text } from './shapes';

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

const purchase = record<Purchase>({
  ...entry,
  order_id: maybe(id),
  order_type: maybe(amount),
  physical_sale_point_name: maybe(text),
});

const order = record<AppOrder>({
  ...entry,
  delivery_date: maybe(date),
  interval_period: maybe(text),
});

/** Counts what was sent before entries are left out: a full page tells of another. */
const page = <T>(shape: Shape<T>): Shape<HistoryPage<T>> =>
  v.pipe(
    record<{ list: unknown[] }>({ list: list(v.unknown()) }),
    v.transform((given): unknown => ({ size: given.list.length, ...given })),
    record<HistoryPage<T>>({ list: list(shape), limit: or(amount, 0) }),
  );

export const purchaseList = page(purchase);
export const orderList = page(order);

export const purchaseInfo = record<PurchaseInfo>({
  purchase: record<PurchaseInfo['purchase']>({
    date: or(date, ''),
    items: list(item),
    delivery_cost: maybe(amount),
    discount: or(amount, 0),
    write_off_bonus: or(amount, 0),
    write_on_bonus: or(amount, 0),
    payment_amount: or(amount, 0),
  }),
  order: maybe(
    record<NonNullable<PurchaseInfo['order']>>({
      id,
      order_code: or(text, ''),
      external_order_code: maybe(text),
      delivery_address: maybe(
        record({ city: maybe(text), street: maybe(text), house: maybe(text), apartment: maybe(text) }),
      ),
    }),
  ),
});

export const copiedOrder = record<CopiedOrder>({
  cart: list(record<CopiedOrder['cart'][number]>({ product: productEntry, count: amount })),
  skippedProducts: list(record({})),
});
