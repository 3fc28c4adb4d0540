/*
 * Gathers the dish drawings into one table and serves them in two ways: as loose markup around 0,
 * 0, or as a finished 400 by 400 picture on a coloured cloth. A picture's name may mean a
 * category, a set of two dishes or a single dish, and is resolved in that order.
 */
import { DRINKS } from './drinks.mts';
import { HOT_MEALS } from './hot-meals.mts';
import { MEALS } from './meals.mts';
import { PASTRIES } from './pastries.mts';
import { at, box, type Drawing } from './shapes.mts';

/**
 * If two groups used the same id, the one spread later would win.
 */
const DISHES: Record<string, () => string> = { ...DRINKS, ...PASTRIES, ...MEALS, ...HOT_MEALS };
const CLOTHS = ['#f6e6d6', '#f3ddd0', '#e6ecdd', '#f9ecc9', '#dfe9ea', '#eee5ef'];

/** Two dishes of a set on one table. */
const SETS: Record<string, [string, string]> = {
  'morning-set': ['syrniki', 'cappuccino'],
  'coffee-break': ['croissant', 'latte'],
  'lunch-for-two': ['pasta', 'lemonade'],
};

/** The dish that stands for a category. */
const CATEGORIES: Record<string, string> = {
  breakfast: 'pancakes',
  coffee: 'cappuccino',
  bakery: 'croissant',
  desserts: 'cheesecake',
  lunch: 'pumpkin-soup',
  salads: 'greek',
  drinks: 'berry-lemonade',
  tea: 'tea-buckthorn',
  soups: 'borsch',
  mains: 'salmon',
  sets: 'morning-set',
  'gift-cards': 'macarons',
};

/** A dish around 0, 0, for pictures that put it on a table of their own. */
export function dish(id: string): string {
  // An unknown id gives an empty string, so the picture around it is still drawn, without a dish.
  return DISHES[id]?.() ?? '';
}

export function dishPicture(name: string): Drawing | undefined {
  // So category-coffee becomes coffee and then cappuccino, while a name that is no category goes
  // on unchanged.
  const id = CATEGORIES[name.replace('category-', '')] ?? name;
  const set = SETS[id];
  if (!set && !DISHES[id]) {
    return undefined;
  }
  // The cloth follows the dish's place in the table, so inserting a dish shifts the cloths after
  // it. Tea-buckthorn, at index 6, gets 6 % 6 = 0, the same as cappuccino. A set goes by its first
  // dish.
  const cloth = CLOTHS[Object.keys(DISHES).indexOf(set ? set[0] : id) % CLOTHS.length] ?? '';
  const food = set
    ? at(128, 146, dish(set[0]), 0, 0.86) + at(290, 274, dish(set[1]), 0, 0.72)
    : at(200, 200, dish(id), 0, 1.16);
  return { width: 400, height: 400, content: box(0, 0, 400, 400, 0, cloth) + food };
}
