import type { CartDisplayItem } from '../../ordering/cart/cart';
import { isFor, type Present } from '../../ordering/presents/present';

/** The lines of the cart less what the buyer gets for nothing; a line of presents alone is left out. */
export function withoutPresents(
  items: readonly CartDisplayItem[],
  inCart: readonly Present[],
  all: readonly Present[],
): CartDisplayItem[] {
  return items.flatMap((item) => {
    const given = ({ realization_channel }: Present) => realization_channel !== 2;
    if (!inCart.some((present) => given(present) && isFor(present, item.product))) {
      return [item];
    }
    const presents = all.filter((present) => given(present) && isFor(present, item.product)).length;
    const count = item.count - presents;
    const price = item.product.price * inCart.filter((present) => isFor(present, item.product)).length;
    return count > 0
      ? [
          {
            ...item,
            count,
            sum: (item.sum / item.count) * count,
            amount: item.amount && item.amount - price,
          },
        ]
      : [];
  });
}
