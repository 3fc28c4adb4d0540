import { list, record, text } from '../call.mts';
import { product, type Product } from '../data/products.mts';
import type { PurchaseItem, Values } from './types.mts';

type PricedLine = PurchaseItem & { product: Product };

/** A cart line of a request, priced from the menu; nothing when the dish isn't sold any more. */
export function priceLine(line: unknown): PricedLine | undefined {
  const { id, count, feature_id, modifiers, kit } = record(line);
  const dish = product(text(id));
  const quantity = Math.floor(Number(count));
  if (!dish?.active || !dish.available_today || !(quantity > 0 && quantity <= 99)) {
    return undefined;
  }
  const diff = dish.features[text(feature_id)]?.price_diff ?? 0;
  const chosen = Object.values(record(record(kit).groups)).map(record);
  const extras = [
    additions(dish, modifiers),
    ...chosen.map((item) => additions(product(text(item.id)), item.modifiers)),
  ];
  const price = dish.price + diff + extras.reduce((sum, extra) => sum + extra, 0);
  return {
    product: dish,
    product_id: dish.id,
    name: dish.name,
    unit_type: 'piece',
    quantity,
    price,
    amount: price * quantity,
    feature_id: text(feature_id),
    modifiers,
    kit,
  };
}

/** What a purchase remembers of a line. */
export function itemOfLine({ product: _, ...item }: PricedLine): PurchaseItem {
  return item;
}

function additions(dish: Product | undefined, modifiers: unknown): number {
  const { single, groups } = record(modifiers);
  const amounts = Object.entries({ ...record(single), ...record(groups) });
  return amounts.reduce(
    (sum, [id, amount]) => sum + (dish?.modifiers_info[id]?.price ?? 0) * Math.max(0, Number(amount) || 0),
    0,
  );
}

/** Orders name the chosen additions flat; a cart line holds every addition under its group. */
export function fullModifiers({ modifiers }: Product, chosen: unknown): Values {
  const amounts: Values = {
    ...record(record(chosen).single),
    ...record(record(chosen).groups),
  };
  const full = (entries: unknown) =>
    Object.fromEntries(
      list(entries).map((entry) => [record(entry).id, amounts[text(record(entry).id)] ?? 0]),
    );
  return {
    single: full(modifiers.single),
    groups: Object.fromEntries((modifiers.groups ?? []).map((group) => [group.id, full(group.modifiers)])),
  };
}
