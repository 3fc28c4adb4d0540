import { sameId } from '../../backend/types/id';
import type { CalculatedCart, CartRequestItem, FlatKit, FlatModifiers } from '../../backend/types/order';
import type { OrderedModifiers } from '../../backend/types/purchase';
import { readFlag } from '../../core/read-flag';
import type { KitChoice, KitValue, ModifiersValue } from '../catalog/choices';
import {
  modifierPrices,
  toProduct,
  withPrices,
  type Modifier,
  type Product,
  type ProductModifiers,
} from '../catalog/product';
import { isService, keyOf, round, type CartLine, type CartLines } from './cart';
import { countedLines, variantsOf } from './cart-lines';
import { withVariants, type CartAddedLine } from './variant-matching';

/** The cart as calculations and orders name it. */
export function requestItems(lines: CartLines, promocode: string): CartRequestItem[] {
  return countedLines(lines, promocode).flatMap((line) => {
    const { product, modifiers, kit, where_added, recommend_slider_id } = line;
    return Object.values(line.features).map(({ feature, count }) => ({
      id: product.id,
      count,
      feature_id: feature.feature_id,
      is_promotional: product.is_promotional,
      where_added,
      recommend_slider_id,
      ...(modifiers && { modifiers: prepareModifiers(modifiers) }),
      ...(kit && { kit: flatKit(kit) }),
    }));
  });
}

/** Chosen modifiers without their groups, and without those that weren't taken. */
export function prepareModifiers({ single, groups }: ModifiersValue): FlatModifiers {
  const chosen = (amounts: Record<string, number>) =>
    Object.fromEntries(Object.entries(amounts).filter(([, amount]) => amount > 0));
  return {
    ...(single && { single: chosen(single) }),
    ...(groups && { groups: chosen(flatGroups(groups)) }),
  };
}

function flatGroups(groups: NonNullable<ModifiersValue['groups']>): Record<string, number> {
  return Object.assign({}, ...Object.values(groups));
}

function flatKit({ groups }: KitValue): FlatKit {
  const flat: FlatKit['groups'] = {};
  for (const [groupId, choice] of Object.entries(groups)) {
    if (choice) {
      const { single, groups = {} } = choice.modifiers ?? {};
      flat[groupId] = { id: choice.id, modifiers: { single, groups: flatGroups(groups) } };
    }
  }
  return { groups: flat };
}

/** Whether a dish may only be missing because a line of the answer can't be read. */
export function losesDish({ items, size }: CalculatedCart, sent: CartLines, promocode: string): boolean {
  const answered = (id: string) =>
    round(items.reduce((sum, { product, count }) => (sameId(product.id, id) ? sum + count : sum), 0));
  return (
    items.length < size &&
    countedLines(sent, promocode).some(
      ({ product, count }) => !isService(product) && answered(product.id) < count,
    )
  );
}

/**
 * What makes the cart anew from a calculation; `old` are the lines that were sent. Calculations may name modifiers
 * without their prices: then those of the catalog count, or those that the line had.
 */
export function linesToAdd(
  { items = [] }: Partial<CalculatedCart>,
  old: CartLines,
  catalogPrice: (modifierId: string) => number | undefined,
): CartAddedLine[] {
  const answered = new Map<string, CartAddedLine[]>();
  for (const { product: entry, count, amount, feature_id } of items) {
    const read = toProduct({
      ...entry,
      // What the catalog thinks of it doesn't matter any more: a delivery isn't on sale there.
      active: entry.is_active,
      error_message: readFlag(entry.has_error) === false ? '' : entry.error_message,
    });
    const key = keyOf(read);
    const before = old[key];
    const earlierPrices = before && modifierPrices(before.product);
    const modifiers = withPrices(
      (!entry.modifiers && before?.product.modifiers) || read.modifiers,
      (id) => catalogPrice(id) ?? earlierPrices?.get(id),
    );
    const kit = read.kit ?? before?.product.kit;
    const line = {
      product: { ...read, modifiers, ...(kit && { kit }) },
      count,
      amount,
      feature: feature_id ? before?.features[feature_id]?.feature : undefined,
      modifiers: entry.modifiers_info
        ? withEarlierSum(fullModifiers(modifiers, entry.modifiers_info, before?.modifiers), before?.modifiers)
        : before?.modifiers,
      kit: nestedKit(kit, entry.kit_info, before?.kit),
    };
    answered.set(key, [...(answered.get(key) ?? []), line]);
  }
  return [...answered].flatMap(([key, lines]) => withVariants(lines, old[key] ? variantsOf(old[key]) : []));
}

/** Every modifier of the product with its chosen amount, under its group again. What the answer leaves out stays. */
function fullModifiers(
  { single, groups }: ProductModifiers,
  chosen: FlatModifiers,
  sent: ModifiersValue = {},
): ModifiersValue {
  const amounts = (modifiers: readonly Modifier[], taken: FlatModifiers['single'] = {}) =>
    Object.fromEntries(modifiers.map(({ id }) => [id, Math.max(0, Number(taken[id]) || 0)]));
  return {
    ...(single && { single: (!chosen.single && sent.single) || amounts(single, chosen.single) }),
    ...(groups && {
      groups:
        (!chosen.groups && sent.groups) ||
        Object.fromEntries(groups.map(({ id, modifiers }) => [id, amounts(modifiers, chosen.groups)])),
    }),
  };
}

/** The same choice may be all that tells what it costs. */
function withEarlierSum(chosen: ModifiersValue, before: CartLine['modifiers']): CartLine['modifiers'] {
  const taken = (modifiers: ModifiersValue) => JSON.stringify(prepareModifiers(modifiers));
  return before && taken(before) === taken(chosen) ? { ...chosen, sum: before.sum } : chosen;
}

/** The chosen kit with its modifiers under their groups again. What the answer doesn't tell stays as it was sent. */
function nestedKit(definition: Product['kit'], kit?: FlatKit, sent?: KitValue): KitValue | undefined {
  const nested: Record<string, KitChoice | null> = { ...sent?.groups };
  for (const [groupId, { id, modifiers }] of Object.entries(kit?.groups ?? {})) {
    const before = nested[groupId]?.id === id ? nested[groupId].modifiers : undefined;
    const item = definition?.groups.find((group) => group.id === groupId)?.items.find((one) => one.id === id);
    const groups = (!modifiers?.groups && before?.groups) || byGroup(item, modifiers?.groups);
    nested[groupId] = { id, modifiers: { ...before, ...modifiers, groups } };
  }
  return Object.keys(nested).length ? { groups: nested } : undefined;
}

/** Modifiers of an earlier order. Their groups may be missing: orders are sent without them. */
export function underGroups(
  product: Product | undefined,
  { groups, ...alone }: OrderedModifiers,
): ModifiersValue {
  if (!groups) {
    return alone;
  }
  const flat: Record<string, number> = {};
  const nested: Record<string, Record<string, number>> = {};
  for (const [id, amount] of Object.entries(groups)) {
    if (typeof amount === 'number') {
      flat[id] = amount;
    } else {
      nested[id] = amount;
    }
  }
  return { ...alone, groups: { ...byGroup(product, flat), ...nested } };
}

/** Those of an unknown group stand under "", so that none is lost. */
function byGroup(item: Product | undefined, chosen: FlatModifiers['groups'] = {}): ModifiersValue['groups'] {
  const groups: Record<string, Record<string, number>> = {};
  for (const [id, amount] of Object.entries(chosen)) {
    const owner = item?.modifiers.groups?.find(({ modifiers }) => modifiers.some((one) => one.id === id));
    (groups[owner?.id ?? ''] ??= {})[id] = amount;
  }
  return groups;
}
