import { round, type CartLine } from '../../ordering/cart/cart';
import { withAdded, withRemoved } from '../../ordering/cart/cart-lines';
import type { Product } from '../../ordering/catalog/product';

/** The amounts that a change of quantity is made of; a product new to the cart begins with its least amount. */
export function quantitySteps(difference: number, step: number, least = 0): number[] {
  const steps: number[] = [];
  for (let done = 0; done < round(difference);) {
    const next = done === 0 && least ? least : step;
    steps.push(next);
    done = round(done + next);
  }
  return steps;
}

/** What a product costs without its modifiers once its cart line has changed: each size keeps its own price. */
export function changedPrice(
  product: Product,
  line: CartLine | undefined,
  added: number[],
  removed: number[],
) {
  const before = line ? { [product.id]: line } : {};
  const grown = added.reduce((lines, count) => withAdded(lines, { product, count }), before);
  const changed = removed.reduce((lines) => withRemoved(lines, { product }), grown)[product.id];
  return Object.values(changed?.features ?? {}).reduce(
    (sum, { feature, count }) => sum + (product.price + feature.price_diff) * count,
    0,
  );
}
