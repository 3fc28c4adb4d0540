import { round, type CartDisplayItem } from '../../ordering/cart/cart';
import { isFor, isForCart, type Present } from '../../ordering/presents/present';

/**
 * The lines of the cart less what the buyer gets for nothing. Of presents alone, a line is only left where they cost
 * something all the same: their additions, or a larger size. It has no units then.
 */
export function withoutPresents(
  items: readonly CartDisplayItem[],
  inCart: readonly Present[],
): CartDisplayItem[] {
  let left = inCart.filter(isForCart);
  return items.flatMap((item) => {
    const presents = left.filter((present) => isFor(present, item.product)).slice(0, Math.floor(item.count));
    left = left.filter((present) => !presents.includes(present));
    return presents.length ? lessUnits(item, presents.length) : item;
  });
}

/** Calculations charge presents like any other dish; what they cost comes off the whole order. */
function lessUnits(item: CartDisplayItem, presents: number): CartDisplayItem | [] {
  const count = round(item.count - presents);
  const sum = Math.max(0, round((item.amount ?? item.sum) - presents * item.product.price));
  return count || sum ? { ...item, count, sum, amount: item.amount && sum } : [];
}
