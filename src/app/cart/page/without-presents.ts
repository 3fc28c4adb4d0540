import { round, type CartDisplayItem } from '../../ordering/cart/cart';
import { isFor, isForCart, type Present } from '../../ordering/presents/present';

/** The lines of the cart less what the buyer gets for nothing; a line of presents alone is left out. */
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
  const amount = item.amount && Math.max(0, round(item.amount - presents * item.product.price));
  // An amount of 0 doesn't count as one.
  const sum = amount === 0 ? 0 : (item.sum / item.count) * count;
  return count > 0 ? { ...item, count, sum, amount } : [];
}
