import type { CartDisplayItem } from '../../ordering/cart/cart';
import { freeUnits, isFor, isForCart, type Present } from '../../ordering/presents/present';

/** The lines of the cart less what the buyer gets for nothing; a line of presents alone is left out. */
export function withoutPresents(
  items: readonly CartDisplayItem[],
  inCart: readonly Present[],
): CartDisplayItem[] {
  let left = inCart.filter(isForCart);
  return items.flatMap((item) => {
    const presents = left.filter((present) => isFor(present, item.product)).slice(0, freeUnits(item));
    left = left.filter((present) => !presents.includes(present));
    const count = item.count - presents.length;
    return count > 0 ? [{ ...item, count, sum: (item.sum / item.count) * count }] : [];
  });
}
