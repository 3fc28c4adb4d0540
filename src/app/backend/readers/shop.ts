/*
 * Describes how the answers about catalogue, cart, orders, gifts, delivery times and cards are
 * read. Fields wrapped in `maybe` vanish when unusable, those with `or` get a default, and a bare
 * one takes its whole entry with it. Most shapes are a single record. `calculatedCart` works in
 * steps instead: it unpacks the lines, drops and counts them, and only then reads them through
 * `cartWithSums`.
 */
import * as v from 'valibot';
import type { AcquiringCard, AcquiringCardsAnswer, CardRegistration } from '../types/card';
import type {
  CategoryEntry,
  ProductEntry,
  ProductListPageAnswer,
  RecommendationAnswer,
  RootCategoryAnswer,
} from '../types/catalog';
import type {
  CalculatedCart,
  CalculatedProduct,
  CartBlock,
  CartSlide,
  DeliveryIntervalsAnswer,
  FlatKit,
  FlatModifiers,
  PaymentStatusAnswer,
  PlacedOrderAnswer,
  PlacedOrderPeriod,
  PresentEntry,
} from '../types/order';
import type { ListAnswer } from '../types/api-response';
import { slider, tillProduct } from './main-page';
import {
  amount,
  byKey,
  clock,
  date,
  each,
  flag,
  fromJson,
  id,
  list,
  maybe,
  message,
  messages,
  moment,
  or,
  orEmpty,
  record,
  text,
} from './shapes';

/** Everything else of a product is read by `toProduct`. */
export const productEntry = record<ProductEntry>({
  id,
  allowed_physical_sale_points: maybe(list(v.any())),
});

/**
 * Only `id` is needed; a number is taken as text, so 5 becomes '5'. Flags that aren't told stay
 * missing instead of turning false.
 */
const category = record<CategoryEntry>({
  id: text,
  name: or(text, ''),
  description: maybe(text),
  raw_image_url: maybe(text),
  image_url: maybe(text),
  error_message: maybe(text),
  ...each(maybe(flag), 'is_external_url', 'active', 'hidden'),
});

export const rootCategories = record<RootCategoryAnswer>({ category_list: list(category) });

export const productPage = record<ProductListPageAnswer>({
  category: orEmpty(record({ id: or(text, ''), name: or(text, '') })),
  category_list: list(category),
  product_list: list(productEntry),
});

export const recommendation = record<RecommendationAnswer>({
  data: maybe(record({ title: maybe(text), block: maybe(slider) })),
});

/**
 * A count that can't be read costs only its own key: `{ a: null, nut: '2' }` becomes `{ nut: 2 }`.
 */
const chosenModifiers = maybe(
  record<FlatModifiers>({ single: maybe(byKey(amount)), groups: maybe(byKey(amount)) }),
);

/**
 * Without a usable `id` the product fails, and its cart line with it.
 */
const calculatedProduct = record<CalculatedProduct>({
  id,
  modifiers_info: chosenModifiers,
  kit_info: maybe(record<FlatKit>({ groups: byKey(record({ id: text, modifiers: chosenModifiers })) })),
});

/**
 * A line needs its product and count, but not its amount. Sums that aren't told stay missing, so
 * they can't be mistaken for 0. `size` isn't named here and passes through as it came.
 */
const cartWithSums = record<CalculatedCart>({
  items: list(
    record<CalculatedCart['items'][number]>({
      product: calculatedProduct,
      count: amount,
      amount: maybe(amount),
      feature_id: maybe(text),
    }),
  ),
  purchaseAmount: maybe(amount),
  paymentAmount: maybe(amount),
  discountKavrel: maybe(amount),
  writeOffBonus: maybe(amount),
  maxWriteOffBonus: maybe(amount),
  canOrder: or(flag, false),
  errorMessages: messages,
  warningMessages: messages,
  blocks: list(
    record<CartBlock>({
      id: maybe(id),
      cashbox_products: list(tillProduct),
      slider_content: list(record<CartSlide>({ file: text, action_params: or(text, '') })),
    }),
  ),
  buyer_name: maybe(text),
  buyer_phone: maybe(text),
});

/**
 * Judges raw lines, before any shape has read them, so it must bear null. A product without fields
 * counts as none; one without an `id` still counts here and is dropped later.
 */
function hasProduct(line: unknown): boolean {
  const { product } = (line ?? {}) as { product?: object | null };
  return Object.keys(product ?? {}).length > 0;
}

/** A line without a product isn't one of the cart. Without any lines nobody knows what became of the cart. */
export const calculatedCart = v.pipe(
  record<{ items?: object }>({ items: maybe(fromJson(record<object>({}))) }),
  v.transform(({ items, ...answer }): unknown => {
    const lines = items && Object.values(items).filter(hasProduct);
    // `size` stands before the spread so that a stored cart keeps its first count when it is read
    // again. Unknown lines give 1, an empty list gives 0.
    return { size: lines?.length ?? 1, ...answer, items: lines };
  }),
  cartWithSums,
);

/** The order is placed whatever the answer looks like. */
export const placedOrder = v.pipe(
  record<PlacedOrderAnswer>({
    order_code: maybe(text),
    external_order_code: maybe(text),
    payment_amount: maybe(amount),
    discount_kavrel: maybe(amount),
    write_off_bonus: maybe(amount),
    shipping_date: maybe(date),
    interval_period: maybe(fromJson(record<PlacedOrderPeriod>({ start_period: moment, end_period: moment }))),
    continue_payment: maybe(flag),
    error: maybe(message),
    payment_url: maybe(text),
  }),
  // Where a bank's page waits, the order isn't paid, unless the answer says so.
  v.transform((order) => ({ continue_payment: !!order.payment_url, ...order })),
);

export const paymentStatus = record<PaymentStatusAnswer>({ status: maybe(amount) });

/**
 * A gift needs nothing but its `id`; every other field named here has a default.
 */
export const gifts = record<ListAnswer<PresentEntry>>({
  list: list(
    record<PresentEntry>({
      id: text,
      external_id: or(text, ''),
      // The till can always tell.
      realization_channel: or(amount, 2),
      physical_sale_point_ids: or(text, null),
      name: or(text, ''),
      expire_at: or(date, ''),
    }),
  ),
});

/**
 * An interval without a readable start or end is left out, but its key stays, if need be with an
 * empty list.
 */
export const deliveryIntervals = record<DeliveryIntervalsAnswer>({
  intervals: byKey(list(record({ id, start: clock, end: clock }))),
});

export const cards = record<AcquiringCardsAnswer>({
  data: list(
    record<AcquiringCard>({
      id,
      card_type: or(text, ''),
      card_number: or(text, ''),
      is_recurrent: or(flag, false),
    }),
  ),
});

/**
 * Neither field has a default, so the answer fails as a whole when one is missing.
 */
export const cardRegistration = record<CardRegistration>({ payment_id: id, url: text });
