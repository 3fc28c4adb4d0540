/*
 * Describes the modifiers chosen for a cart item, taking names from the product and amounts from
 * the item, matched by id.
 */
import type { CartDisplayItem } from '../../ordering/cart/cart';

/** "Дополнительно: сироп x2, корица."; empty for a product that doesn't offer both kinds of modifiers. */
export function modifiersText({ product, modifiers }: CartDisplayItem): string {
  if (!modifiers?.groups || !modifiers.single) {
    return '';
  }
  const { groups, single } = modifiers;
  // Grouped modifiers come first, then single ones, in the product's order. An id without an
  // amount counts as 0 and is filtered out below.
  const described = [
    ...(product.modifiers.groups ?? []).flatMap((group) =>
      group.modifiers.map(({ id, name }) => ({ name, amount: groups[group.id]?.[id] ?? 0 })),
    ),
    ...(product.modifiers.single ?? []).map(({ id, name }) => ({ name, amount: single[id] ?? 0 })),
  ];
  const chosen = described
    .filter(({ name, amount }) => name && amount > 0)
    .map(({ name, amount }) => (amount > 1 ? `${name} x${amount}` : name));
  return chosen.length ? `Дополнительно: ${chosen.join(', ')}.` : '';
}
