import type { ModifiersValue } from '../../ordering/catalog/choices';
import { modifierPrices, type Product } from '../../ordering/catalog/product';

/** Price of the chosen modifiers for one unit of their product. */
export function modifiersPrice(product: Product, chosen: ModifiersValue = {}): number {
  const prices = modifierPrices(product);
  return amountsIn(chosen).reduce((sum, [id, amount]) => sum + (prices.get(id) ?? 0) * amount, 0);
}

/** A calculated kit may hold the members of all groups side by side, without their groups. */
function amountsIn({ single = {}, groups = {} }: ModifiersValue): [id: string, amount: number][] {
  const members: [string, number | Readonly<Record<string, number>>][] = Object.entries(groups);
  return [
    ...Object.entries(single),
    ...members.flatMap(([id, amounts]): [string, number][] =>
      typeof amounts === 'object' ? Object.entries(amounts) : [[id, amounts]],
    ),
  ];
}
