import type { ModifiersValue } from '../catalog/choices';
import type { Product, ProductFeature } from '../catalog/product';

export interface CartFeatureLine {
  feature: ProductFeature;
  count: number;
  sum: number;
}

/** One product of the cart with the variants chosen of it. */
export interface CartLine {
  product: Product;
  /** By feature id; a product without features has the single key "". */
  features: Record<string, CartFeatureLine>;
  count: number;
  sum: number;
  /** The sum is their price for one unit of the product. */
  modifiers?: ModifiersValue & { sum?: number };
}

export type CartLines = Record<string, CartLine>;

/** The cart as it is kept on the device. */
export interface CartData<Params = unknown> {
  products: CartLines;
  count: number;
  sum: number;
  /** The order's parameters, as they were when the cart was saved. */
  params?: Params;
}

export const EMPTY_CART: CartData<never> = { products: {}, count: 0, sum: 0 };

/** Two decimals, halves upwards. */
export function round(value: number): number {
  return Math.round(value * 100) / 100;
}

/** How much one more of a product is: half a kilo, one piece. */
export function stepOf(product: Product): number {
  return Number(product.quantity_increment) || 1;
}

/** The cart with its counts and sums worked out anew; what has come down to nothing is left out. */
export function recalculate(
  products: CartLines,
  modifiersPrice: (modifiers: ModifiersValue) => number,
): Pick<CartData, 'products' | 'count' | 'sum'> {
  const cart = { products: {} as CartLines, count: 0, sum: 0 };
  for (const [key, line] of Object.entries(products)) {
    const recalculated = recalculateLine(line, modifiersPrice);
    if (recalculated.count) {
      cart.products[key] = recalculated;
      cart.count += round(recalculated.count / stepOf(line.product));
      cart.sum = round(cart.sum + recalculated.sum);
    }
  }
  return cart;
}

function recalculateLine(line: CartLine, modifiersPrice: (modifiers: ModifiersValue) => number): CartLine {
  const features: CartLine['features'] = {};
  let count = 0;
  let sum = 0;
  for (const [id, entry] of Object.entries(line.features).filter(([, { count }]) => count)) {
    const price = Number(line.product.price) + Number(entry.feature.price_diff);
    features[id] = { ...entry, sum: round(entry.count * price) };
    count += entry.count;
    sum = round(sum + entry.count * price);
  }
  if (!line.modifiers) {
    return { ...line, features, count, sum };
  }
  const modifiers = { ...line.modifiers, sum: modifiersPrice(line.modifiers) };
  return {
    ...line,
    features,
    count,
    modifiers,
    sum: round(sum + modifiers.sum * count),
  };
}
