/*
 * Turns the dishes of the menu into the records that the catalog sends. At load the tree of
 * categories is flattened and the dishes are indexed by id. Lookups by id and listings by category
 * then meet in one function that builds a fresh record on each call. A set leads from there back
 * to the lookup, because its choices are full records too.
 */
import type { Extras } from './extras.mts';
import { MENU, SHOWCASE, type Category, type Dish } from './menu.mts';

/** Every category with those within it. */
export const CATEGORIES = MENU.flatMap(function withParts(category): Category[] {
  // Puts a category before its parts, at any depth; the function has a name so that it can call
  // itself.
  return [category, ...(category.parts ?? []).flatMap(withParts)];
});

/**
 * If two dishes share an id, the later one replaces the earlier.
 */
const DISHES = new Map(CATEGORIES.flatMap(({ dishes }) => dishes).map((dish) => [dish.id, dish]));

/** A dish as the catalog sends it. */
export function product(id: string) {
  // An unknown id gives undefined here and in the result.
  const dish = DISHES.get(id);
  return dish && describe(dish);
}

export type Product = NonNullable<ReturnType<typeof product>>;

/**
 * The ids in also point to dishes kept elsewhere in the menu. They follow the category's own
 * dishes, and an unknown id is dropped.
 */
export function productsOf({ dishes, also = [] }: Category): Product[] {
  return [...dishes.map(describe), ...also.flatMap((id) => product(id) ?? [])];
}

const BADGES = { new: 'Новинка', hit: 'Хит' };

function describe(dish: Dish) {
  // A dish without a picture name of its own uses its id.
  const picture = `/pictures/${dish.picture ?? dish.id}.svg`;
  return {
    id: dish.id,
    external_id: `till-${dish.id}`,
    name: dish.name,
    short_description: dish.size,
    description: `<p>${dish.about}.</p><p>Если у вас аллергия, напишите о ней в комментарии к заказу.</p>`,
    price: dish.price,
    old_price: dish.oldPrice ?? 0,
    unit: dish.isByWeight ? 'кг' : 'шт',
    // Sold by weight: the price is for a hundred grams, and two hundred are the least.
    price_factor: dish.isByWeight ? 100 : 0,
    price_unit: dish.isByWeight ? 'г' : '',
    quantity_min: dish.isByWeight ? 2 : undefined,
    quantity_increment: 1,
    image_url: picture,
    images_url: [picture],
    full_image_url: picture,
    features: featuresOf(dish),
    modifiers: (dish.extras?.modifiers ?? {}) as Partial<Extras['modifiers']>,
    modifiers_info: dish.extras?.info ?? {},
    ...(dish.set && { kit: { groups: dish.set.map(kitGroup) } }),
    badge_name: dish.badge ? BADGES[dish.badge] : '',
    badge_image: dish.badge ? `/pictures/badge-${dish.badge}.svg` : '',
    badge_is_active: Boolean(dish.badge),
    badge_style: '',
    active: !dish.off,
    hidden: !!dish.isHidden,
    available_today: !dish.isSoldOutToday,
    error_message: dish.off ?? '',
    allowed_physical_sale_points: dish.onlyAt ?? [],
    product_showcase_id: SHOWCASE.id,
    element_code: `product-${dish.id}`,
  };
}

interface Feature {
  feature_id: string;
  name: string;
  is_default: boolean;
  price_diff: number;
}

/**
 * The value of large is a price difference, not a full price: 60 would mean 60 on top of the
 * regular size. Without it, or with 0, there is no choice of size.
 */
function featuresOf({ large, size }: Dish): Record<string, Feature> {
  if (!large) {
    return {};
  }
  return {
    regular: { feature_id: 'regular', name: size, is_default: true, price_diff: 0 },
    large: { feature_id: 'large', name: 'Большой', is_default: false, price_diff: large },
  };
}

function kitGroup({ name, from }: { name: string; from: string[] }, index: number): object {
  // Choices are numbered from 1. Each item is described in full, with its own kit if it is a set,
  // so a set must not contain itself, directly or through another set, or the calls would never
  // end.
  return { id: `choice-${index + 1}`, name, required: true, items: from.map(product) };
}
