/*
 * Turns cart lines into priced lines, with prices taken from the menu and not from the request.
 * priceLine() adds up the dish, its feature and its additions, then asks refusalOf() whether it
 * can be ordered. A refused line still comes back with its price, and the reason travels with it.
 * itemOfLine() strips what a purchase doesn't keep.
 */
import { list, record, text } from '../call.mts';
import { product, type Product } from '../data/products.mts';
import type { PurchaseItem, Values } from './types.mts';

export interface PricedLine extends PurchaseItem {
  product: Product;
  /** Why the dish can't be ordered now; "" when it can. */
  refusal: string;
}

/** A cart line of a request, priced from the menu; nothing for a dish that nobody knows. */
export function priceLine(line: unknown, salePointId = ''): PricedLine | undefined {
  const { id, count, feature_id, modifiers, kit } = record(line);
  const dish = product(text(id));
  const quantity = Math.round(Number(count) * 100) / 100;
  // Written as a negation so that NaN, which an unreadable count gives, is turned away like zero.
  if (!dish || !(quantity > 0)) {
    return undefined;
  }
  const diff = dish.features[text(feature_id)]?.price_diff ?? 0;
  // Dishes chosen inside a kit add the price of their additions, not their own.
  const chosen = Object.values(record(record(kit).groups)).map(record);
  const extras = [
    additions(dish, modifiers),
    ...chosen.map((item) => additions(product(text(item.id)), item.modifiers)),
  ];
  // The price of one piece: a dish at 300, a feature at 50 and two additions at 30 give 410, so a
  // quantity of 2 costs 820.
  const price = dish.price + diff + extras.reduce((sum, extra) => sum + extra, 0);
  return {
    product: dish,
    product_id: dish.id,
    name: dish.name,
    unit_type: 'piece',
    quantity,
    price,
    amount: amountOf({ price, quantity }),
    feature_id: text(feature_id),
    modifiers,
    kit,
    refusal: refusalOf(dish, quantity, salePointId),
  };
}

function refusalOf(dish: Product, quantity: number, salePointId: string): string {
  const { active, available_today, error_message, allowed_physical_sale_points: points } = dish;
  if (!active || !available_today) {
    return error_message || 'Сегодня закончилось';
  }
  if (quantity > 99) {
    return 'Так много за раз не приготовим';
  }
  if (!salePointId || !points.length) {
    return '';
  }
  // A café that isn't listed counts as 0 and is refused, one listed without an amount has no
  // limit, and one with 3 left takes 3 but refuses 5.
  const { amount = quantity } = points.find(({ id }) => id === salePointId) ?? { amount: 0 };
  if (!amount) {
    return 'В этом кафе сейчас нет';
  }
  return amount < quantity ? `Осталось только ${amount}` : '';
}

/** What a line costs, presents or not. */
export function amountOf({ price, quantity }: Pick<PurchaseItem, 'price' | 'quantity'>): number {
  return Math.round(price * quantity * 100) / 100;
}

/** What a purchase remembers of a line. */
export function itemOfLine({ product: _, refusal: __, ...item }: PricedLine): PurchaseItem {
  return item;
}

export function total(items: PurchaseItem[]): number {
  // Sums the stored amounts, not price times quantity, because a gift used in the cart lowers the
  // amount alone.
  return items.reduce((sum, { amount }) => sum + amount, 0);
}

function additions(dish: Product | undefined, modifiers: unknown): number {
  const { single, groups } = record(modifiers);
  const amounts = Object.entries({ ...record(single), ...record(groups) });
  // Unknown ids, negative amounts and anything that isn't a number add nothing.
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
  // Goes by the menu: each addition listed there appears, with 0 if it wasn't chosen, and chosen
  // ids that the dish lacks drop out.
  const full = (entries: unknown) =>
    Object.fromEntries(
      list(entries).map((entry) => [record(entry).id, amounts[text(record(entry).id)] ?? 0]),
    );
  return {
    single: full(modifiers.single),
    groups: Object.fromEntries((modifiers.groups ?? []).map((group) => [group.id, full(group.modifiers)])),
  };
}
