import type { CalculatedCart, CartRequestItem, FlatKit, FlatModifiers } from '../../backend/types/order';
import type { KitChoice, KitValue, ModifiersValue } from '../catalog/choices';
import {
  toProduct,
  type Modifier,
  type Product,
  type ProductFeature,
  type ProductModifiers,
} from '../catalog/product';
import { keyOf, type CartLine, type CartLines } from './cart';
import { countedLines } from './cart-lines';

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

/** What makes the cart anew from a calculation; `old` are the lines that were sent. */
export function linesToAdd({ items = [] }: Partial<CalculatedCart>, old: CartLines) {
  return items.flatMap(({ product: entry, count, amount }) => {
    if (!entry) {
      return [];
    }
    const { is_active: active = entry.active, has_error, error_message } = entry;
    const product = toProduct({ ...entry, active, error_message: has_error === false ? '' : error_message });
    const before = old[keyOf(product)];
    return {
      product,
      feature: keptFeature(product, before),
      count,
      amount,
      modifiers: entry.modifiers_info && fullModifiers(product.modifiers, entry.modifiers_info),
      kit: entry.kit_info && nestedKit(product.kit ?? before?.product.kit, entry.kit_info),
    };
  });
}

/** Answers don't say which variant they mean, but a line with one variant leaves no doubt. */
function keptFeature(product: Product, before?: CartLine): ProductFeature | undefined {
  const [only, another] = Object.values(before?.features ?? {});
  return only && !another ? (product.features[only.feature.feature_id] ?? only.feature) : undefined;
}

/** Every modifier of the product with its chosen amount, under its group again. */
function fullModifiers({ single, groups }: ProductModifiers, chosen: FlatModifiers): ModifiersValue {
  const amounts = (modifiers: readonly Modifier[], taken: FlatModifiers['single'] = {}) =>
    Object.fromEntries(modifiers.map(({ id }) => [id, Math.max(0, Number(taken[id]) || 0)]));
  return {
    ...(single && { single: amounts(single, chosen.single) }),
    ...(groups && {
      groups: Object.fromEntries(groups.map(({ id, modifiers }) => [id, amounts(modifiers, chosen.groups)])),
    }),
  };
}

/** The chosen kit with its modifiers under their groups again. */
function nestedKit(definition: Product['kit'], { groups }: FlatKit): KitValue {
  const nested: Record<string, KitChoice> = {};
  for (const [groupId, { id, modifiers = {} }] of Object.entries(groups ?? {})) {
    const item = definition?.groups.find((group) => group.id === groupId)?.items.find((one) => one.id === id);
    nested[groupId] = { id, modifiers: { ...modifiers, groups: byGroup(item, modifiers.groups) } };
  }
  return { groups: nested };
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
