import { defaultFeature, type Product } from '../catalog/product';
import {
  isService,
  keyOf,
  round,
  stepOf,
  type CartAddItem,
  type CartData,
  type CartDisplayItem,
  type CartFeatureLine,
  type CartLine,
  type CartLines,
  type CartRemoveItem,
} from './cart';

/** The lines with a product more; sums are worked out afterwards, by `recalculate`. */
export function withAdded(all: CartLines, item: CartAddItem): CartLines {
  const { product, modifiers, kit } = item;
  const lines = withoutRivals(all, item);
  const key = keyOf(product);
  // A promotional line is replaced by the next one, an ordinary one grows.
  const line = product.is_promotional ? undefined : lines[key];
  const feature = item.feature ?? defaultFeature(product);
  const entry = line?.features[feature.feature_id];
  const wanted = item.count ?? stepOf(product);
  const added = entry ? wanted : Math.max(wanted, product.quantity_min ?? 0);
  const grown: CartFeatureLine = { feature, count: round((entry?.count ?? 0) + added), sum: 0 };
  if (item.amount !== undefined) {
    grown.amount = round((entry?.amount ?? 0) + item.amount);
  }
  return {
    ...lines,
    [key]: {
      ...line,
      product,
      features: { ...line?.features, [feature.feature_id]: grown },
      count: 0,
      sum: 0,
      where_added: item.whereAdded ?? 'cart',
      recommend_slider_id: item.recommendSliderId ?? '',
      ...(modifiers && { modifiers }),
      ...(kit && { kit }),
    },
  };
}

/** The lines with less of a product; a variant that falls below the least amount is gone. */
export function withRemoved(all: CartLines, item: CartRemoveItem): CartLines {
  const { product } = item;
  const lines = withoutRivals(all, item);
  const line = lines[product.id];
  if (!line) {
    return lines;
  }
  const { feature_id } = item.feature ?? defaultFeature(product);
  const count = item.count ?? stepOf(product);
  const entry = line.features[feature_id];
  const features = entry
    ? { ...line.features, [feature_id]: lowered(entry, count, product.quantity_min) }
    : takenInTurn(line, count, item);
  return { ...lines, [product.id]: { ...line, features } };
}

/** A cart holds one service at most, such as one way of delivery. */
function withoutRivals(lines: CartLines, { product }: { product: CartLine['product'] }): CartLines {
  return isService(product)
    ? Object.fromEntries(Object.entries(lines).filter(([, line]) => !isService(line.product)))
    : lines;
}

function lowered({ feature, count, sum }: CartFeatureLine, by: number, least = 0): CartFeatureLine {
  const rest = round(count - by);
  return { feature, count: rest < Math.max(0, least) ? 0 : rest, sum };
}

/** Nobody has said which variant goes, so each gives a step in its turn. */
function takenInTurn(line: CartLine, count: number, { product }: CartRemoveItem): CartLine['features'] {
  const features = { ...line.features };
  const isLeft = () => Object.values(features).some((entry) => entry.count > 0);
  let rest = count;
  while (rest > 0 && isLeft()) {
    for (const [id, entry] of Object.entries(features)) {
      if (rest > 0 && entry.count > 0) {
        features[id] = lowered(entry, stepOf(product), product.quantity_min);
        rest = round(rest - (entry.count - features[id].count));
      }
    }
  }
  return features;
}

type ModifiersPrice = (modifiers: NonNullable<CartLine['modifiers']>, product: Product) => number;

/** The cart with its counts and sums worked out anew; what has come down to nothing is left out. */
export function recalculate(
  products: CartLines,
  modifiersPrice: ModifiersPrice,
): Pick<CartData, 'products' | 'count' | 'sum'> {
  const cart = { products: {} as CartLines, count: 0, sum: 0 };
  for (const [key, line] of Object.entries(products)) {
    const recalculated = recalculateLine(line, modifiersPrice);
    if (recalculated.count) {
      cart.products[key] = recalculated;
      cart.count = round(cart.count + recalculated.count / stepOf(line.product));
      cart.sum = round(cart.sum + recalculated.sum);
    }
  }
  return cart;
}

function recalculateLine(line: CartLine, modifiersPrice: ModifiersPrice): CartLine {
  const features: CartLine['features'] = {};
  let count = 0;
  let sum = 0;
  let amount = 0;
  for (const [id, entry] of Object.entries(line.features).filter(([, { count }]) => count)) {
    const price = line.product.price + entry.feature.price_diff;
    features[id] = { ...entry, sum: round(entry.count * price) };
    count = round(count + entry.count);
    sum = round(sum + entry.count * price);
    amount = round(amount + (entry.amount ?? NaN));
  }
  const modifiers = line.modifiers && {
    ...line.modifiers,
    sum: modifiersPrice(line.modifiers, line.product),
  };
  if (modifiers) {
    sum = round(sum + modifiers.sum * count);
  }
  // Only the backend knows what a chosen kit costs.
  if (line.kit && isFinite(amount)) {
    sum = amount;
  }
  return {
    ...line,
    features,
    count,
    sum,
    amount: isFinite(amount) ? amount : undefined,
    ...(modifiers && { modifiers }),
  };
}

/** Promotional products count only while there is a promo code. */
export function countedLines(lines: CartLines, promocode: string): CartLine[] {
  return Object.values(lines).filter(({ product }) => !product.is_promotional || promocode);
}

/** The variants of all products, as the cart page lists them. */
export function displayItems(lines: CartLines, promocode: string): CartDisplayItem[] {
  return countedLines(lines, promocode).flatMap(variantsOf);
}

/** The variants of one product, each with its additions. */
export function variantsOf({ product, features, modifiers, kit }: CartLine): CartDisplayItem[] {
  return Object.values(features).map(({ feature, count, sum, amount }) => ({
    product,
    feature,
    count,
    sum: round(sum + (modifiers?.sum ?? 0) * count),
    amount,
    modifiers,
    kit,
  }));
}

/** What lies in the cart beyond an order made of it. A delivery or a present has gone with the order. */
export function linesBeyond(lines: CartLines, ordered: CartLines): CartLines {
  const beyond: CartLines = {};
  for (const [key, line] of Object.entries(lines)) {
    const taken = ordered[key]?.features;
    const features = Object.entries(line.features)
      .map(([id, { feature, count }]) => {
        return [id, { feature, count: round(count - (taken?.[id]?.count ?? 0)), sum: 0 }] as const;
      })
      .filter(([, { count }]) => count > 0);
    if (features.length && !isService(line.product) && !line.product.is_promotional) {
      beyond[key] = { ...line, features: Object.fromEntries(features) };
    }
  }
  return beyond;
}
