import * as v from 'valibot';
import { salePoint, schedule } from '../../backend/readers/sale-point';
import {
  amount,
  byKey,
  date,
  each,
  either,
  flag,
  id,
  maybe,
  or,
  orEmpty,
  record,
  text,
  type Shape,
} from '../../backend/readers/shapes';
import type { ProductEntry } from '../../backend/types/catalog';
import type { OrderedModifiers } from '../../backend/types/purchase';
import { readJson } from '../../core/read-json';
import type { KitValue } from '../catalog/choices';
import { chosenItem } from '../catalog/kit';
import { toProduct, type Product, type ProductFeature } from '../catalog/product';
import type { Cutlery } from '../contact/order-params-user-info.state';
import type { OrderType } from '../shop-settings/order-type';
import { keyOf, type CartData, type CartLine, type CartLines } from './cart';
import { recalculate } from './cart-lines';
import { underGroups } from './cart-request';
import type { CartParams } from './cart-params';

/** What the last start has left of an order. */
export interface StoredCart {
  cart: CartData<never>;
  params?: Partial<CartParams>;
  /** Whether a dish lay in it that can't be read any more. */
  lacksDish: boolean;
}

/** A line as any version of the app has kept it. */
interface StoredLine {
  /** Earlier versions kept products as answers had them, with a few names of their own. */
  product: ProductEntry & {
    is_active?: boolean;
    is_hidden?: boolean;
    where_added?: string;
    recommend_slider_id?: string;
    kit_info?: StoredKit;
  };
  features: Record<string, { feature?: ProductFeature; count: number; amount?: number }>;
  modifiers?: StoredModifiers;
  kit?: StoredKit;
  amount?: number;
  where_added?: string;
  recommend_slider_id?: string;
}

type StoredModifiers = OrderedModifiers & { sum?: number };

interface StoredKit {
  /** Null: an optional group left empty. */
  groups: Record<string, StoredChoice | null>;
}

interface StoredChoice {
  id?: string;
  modifiers?: StoredModifiers;
  /** There where the whole product was kept: then its `modifiers` are those on offer. */
  comboModifiers?: StoredModifiers;
}

/** Amounts by id. A list tells what is on offer: of that nobody has chosen yet. */
function amounts<T>(entry: Shape<T>): Shape<Record<string, T> | undefined> {
  return maybe(
    v.pipe(
      v.unknown(),
      v.check((given) => !Array.isArray(given)),
      byKey(entry),
    ),
  );
}

const chosen = maybe(
  record<StoredModifiers>({
    single: amounts(amount),
    groups: amounts(either(amount, byKey(amount))),
    sum: maybe(amount),
  }),
);

const choices = byKey(
  v.nullable(record<StoredChoice>({ id: maybe(text), modifiers: chosen, comboModifiers: chosen })),
);

const kit = maybe(
  v.pipe(
    record<object>({}),
    // The choices may have been kept without a record around them.
    v.transform((given): unknown => ('groups' in given ? given : { groups: given })),
    record<StoredKit>({ groups: choices }),
  ),
);

const storedLine = record<StoredLine>({
  product: record<StoredLine['product']>({ id, kit_info: kit }),
  features: v.pipe(
    v.record(
      v.string(),
      record<StoredLine['features'][string]>({
        feature: maybe(
          record<ProductFeature>({
            feature_id: text,
            is_default: or(flag, false),
            price_diff: or(amount, 0),
          }),
        ),
        count: amount,
        amount: maybe(amount),
      }),
    ),
    v.check((features) => !!Object.keys(features).length),
  ),
  modifiers: chosen,
  kit,
  amount: maybe(amount),
  where_added: maybe(text),
  recommend_slider_id: maybe(text),
});

const storedParams = record<Partial<CartParams>>({
  ...each(or(text, ''), 'name', 'surname', 'middleName', 'phone', 'comment', 'promocode'),
  persons: or(v.pipe(amount, v.minValue(1)), 1),
  cutlery: orEmpty(record<Cutlery>(each(or(amount, 0), 'spoon', 'fork', 'knife', 'sticks'))),
  orderType: maybe(record<OrderType>({ code: amount, name: or(text, '') })),
  orderSalePoint: maybe(salePoint),
  ...each(maybe(id), 'deliveryAddressId', 'deliverySalePointId', 'brandId', 'cityId', 'acquiringCardId'),
  deliverySalePointOrderTime: maybe(schedule),
  date: maybe(date),
  intervalPeriod: orEmpty(record({})),
  changeFrom: or(id, 0),
  writeOffBonus: or(amount, 0),
});

/** What stays on a phone whose buyer has signed out: nothing that tells of him, or that he pays with. */
const ANYBODYS = [
  'orderType',
  'orderSalePoint',
  'ownDeliveryType',
  'brandId',
  'cityId',
  'date',
  'intervalPeriod',
  'persons',
  'cutlery',
] as const satisfies (keyof CartParams)[];

/**
 * Reads the cart that an earlier run has kept, whichever version of the app that was. A line that can't be read is
 * left out. `isOwners`: the buyer whose cart it is is still signed in.
 */
export function readStoredCart(json: unknown, isOwners: boolean): StoredCart | undefined {
  const stored = readJson<{ products?: object; params?: object }>(json);
  if (!stored?.products) {
    return undefined;
  }
  const lines: CartLines = {};
  let lacksDish = false;
  for (const given of Object.values(stored.products) as unknown[]) {
    const line = readLine(given);
    if (!line) {
      lacksDish ||= !isDelivery(given);
    } else if (isOwners || !line.product.is_promotional) {
      lines[keyOf(line.product)] = line;
    }
  }
  const { success, output: params } = v.safeParse(storedParams, stored.params);
  return {
    cart: recalculate(lines, ({ sum = 0 }: StoredModifiers) => sum),
    ...(success && { params: isOwners ? params : withoutBuyer(params) }),
    lacksDish,
  };
}

function readLine(given: unknown): CartLine | undefined {
  const { success, output: line, issues } = v.safeParse(storedLine, given);
  if (!success) {
    console.warn('[Cart] left out a line', given, v.flatten(issues));
    return undefined;
  }
  const product = readProduct(line.product);
  const kit = readKit(product, line);
  const variants = Object.entries(line.features);
  const features = variants.map(([feature_id, { feature, count, amount }]) => [
    feature_id,
    {
      feature: feature ?? product.features[feature_id] ?? { feature_id, is_default: false, price_diff: 0 },
      count: Math.max(0, count),
      sum: 0,
      // What a kit costs can't be worked out from prices.
      amount: amount ?? (kit && variants.length === 1 ? line.amount : undefined),
    },
  ]);
  return {
    product,
    features: Object.fromEntries(features) as CartLine['features'],
    count: 0,
    sum: 0,
    ...(line.modifiers && {
      modifiers: { ...underGroups(product, line.modifiers), sum: line.modifiers.sum },
    }),
    ...(kit && { kit }),
    where_added: line.where_added ?? line.product.where_added,
    recommend_slider_id: line.recommend_slider_id ?? line.product.recommend_slider_id,
  };
}

function readProduct(entry: StoredLine['product']): Product {
  const { image_url, images_url, is_active, is_hidden } = entry;
  return toProduct({
    ...entry,
    active: is_active,
    hidden: is_hidden,
    // Earlier versions kept the others in a small size.
    image_url: images_url?.[0] === image_url ? images_url : image_url,
  });
}

/** What was chosen last counts, else what a calculation has told of it. */
function readKit({ kit }: Product, { product, kit: kept }: StoredLine): KitValue | undefined {
  const choices = Object.entries({ ...product.kit_info?.groups, ...kept?.groups });
  const groups = choices.map(([groupId, choice]) => {
    if (!choice?.id) {
      return [groupId, null];
    }
    const { id, comboModifiers, modifiers = {} } = choice;
    const group = kit?.groups.find((one) => one.id === groupId);
    const item = group && chosenItem(group, { id, modifiers: {} });
    return [groupId, { id, modifiers: underGroups(item, comboModifiers ?? modifiers) }];
  });
  return groups.length ? { groups: Object.fromEntries(groups) as KitValue['groups'] } : undefined;
}

/** A calculation brings the delivery anew. */
function isDelivery(given: unknown): boolean {
  return Number((given as Partial<StoredLine> | null)?.product?.type) === 3;
}

function withoutBuyer(params: Partial<CartParams>): Partial<CartParams> {
  return Object.fromEntries(ANYBODYS.map((key) => [key, params[key]]));
}
