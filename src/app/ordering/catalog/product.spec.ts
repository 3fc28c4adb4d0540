/*
 * Pins down how a raw catalog entry becomes a product: which gaps are filled, which unusable parts
 * are dropped, and which shapes of modifiers, pictures, flags and sale points are understood. The
 * cases spread a few fields over one bare entry and pass it through toProduct, so a field added to
 * that entry would reach them all. The last cases go on from the finished product to
 * defaultFeature, hasModifiers and hasKit.
 */
import type { ProductEntry } from '../../backend/types/catalog';
import { defaultFeature, hasKit, hasModifiers, toProduct } from './product';

/**
 * A number as id and a text as price, so the conversion to '7' and 250 is exercised along the way.
 */
const LATTE: ProductEntry = { id: 7, name: 'Латте', price: '250' };
const MILK = { id: 'oat', minAmount: 0, maxAmount: 1, defaultAmount: '1' };

it('fills what an answer leaves out', () => {
  expect(toProduct(LATTE)).toMatchObject({
    id: '7',
    price: 250,
    is_active: true,
    is_hidden: false,
    available_today: true,
    images_url: [],
    modifiers: {},
    allowed_physical_sale_points: [],
  });
  // The key itself has to be missing, not merely undefined: toProduct spreads it in only for a
  // truthy value.
  expect(toProduct(LATTE)).not.toHaveProperty('cashbox_group_id');
});

it('takes nothing for empty', () => {
  const empty = { image_url: null, images_url: null, features: null, modifiers: null, modifiers_info: null };
  expect(toProduct({ ...LATTE, ...empty, kit: null })).toEqual(toProduct(LATTE));
});

it('loses only what can’t be used', () => {
  // The variant xl has no feature_id and takes its key instead. The group named 3 has no id either
  // and gets its place, '1', while list members without an id would be dropped.
  const odd = {
    features: { s: null, l: { feature_id: 'l' }, xl: { price_diff: 20 } },
    images_url: [null, 5, 'a.png'],
    modifiers: { groups: [null, { name: 3, modifiers: [null, MILK] }], single: [null] },
    kit: { groups: [null, { id: 1, items: [null, LATTE] }] },
    allowed_physical_sale_points: [null, 4, { id: 5, amount: null }],
    is_promotional: '0',
  } as unknown as ProductEntry;
  const product = toProduct({ ...LATTE, ...odd });
  expect(Object.keys(product.features)).toEqual(['l', 'xl']);
  expect(product.images_url).toEqual(['a.png']);
  expect(product.modifiers).toMatchObject({
    groups: [{ name: '3', modifiers: [{ id: 'oat' }] }],
    single: [],
  });
  expect(product.kit?.groups.map(({ items }) => items.length)).toEqual([1]);
  // A bare id has no amount and so no limit. A null amount goes through Number(null) and becomes
  // 0, which means none left.
  expect(product.allowed_physical_sale_points).toEqual([{ id: '4' }, { id: '5', amount: 0 }]);
  expect(product.is_promotional).toBe(false);
});

// In the last row modifiers_info holds chosen amounts. Its entries single and groups have neither
// name nor price, so readInfo drops both, and name and price come from the modifier itself.
it.each<[string, Partial<ProductEntry>, object]>([
  [
    'the catalog, names apart',
    {
      modifiers: { groups: [{ id: 'milk', modifiers: [MILK] }] },
      modifiers_info: { oat: { name: 'Овсяное', price: '60' } },
    },
    { id: 'oat', name: 'Овсяное', price: 60, minAmount: 0, maxAmount: 1, defaultAmount: 1 },
  ],
  [
    'maps in place of lists',
    { modifiers: { groups: { milk: { modifiers: { oat: { ...MILK, name: 'Овсяное' } } } } } },
    { id: 'oat', name: 'Овсяное', price: undefined, minAmount: 0, maxAmount: 1, defaultAmount: 1 },
  ],
  [
    'a calculated cart, with the chosen amounts',
    {
      modifiers: { groups: [{ id: 'milk', modifiers: [{ ...MILK, name: 'Овсяное', price: 60 }] }] },
      modifiers_info: { single: {}, groups: { oat: 1 } },
    },
    { id: 'oat', name: 'Овсяное', price: 60, minAmount: 0, maxAmount: 1, defaultAmount: 1 },
  ],
])('reads the modifiers of %s', (_, entry, modifier) => {
  const { modifiers } = toProduct({ ...LATTE, ...entry });
  expect(modifiers.groups).toMatchObject([{ id: 'milk', modifiers: [modifier] }]);
});

it('lets one be had of a modifier that is only known to be on offer', () => {
  // withIds skips booleans, since they aren't objects. readSingle then adds the ids whose flag is
  // true, with the limits 0 to 1, so shot appears and ice doesn't.
  const { modifiers } = toProduct({ ...LATTE, modifiers: { single: { shot: true, ice: false } } });
  expect(modifiers.single).toMatchObject([{ id: 'shot', minAmount: 0, maxAmount: 1 }]);
});

it('knows a modifier by its own id before its place in a filtered list', () => {
  const { modifiers } = toProduct({
    ...LATTE,
    modifiers: { single: { 1: { id: 'cinnamon' }, ice: { price: 5 } } },
  });
  // The key 1 is only a place in the list and gives way to cinnamon; ice has no id of its own, so
  // its key counts.
  expect(modifiers.single?.map(({ id }) => id)).toEqual(['cinnamon', 'ice']);
});

// A null is no answer, so each flag falls back to its own default: on for active and
// available_today, off for hidden and the badge.
it.each([
  [{ active: 0, available_today: '0', hidden: 1, badge_is_active: '1' }, [false, false, true, true]],
  [{ active: null, available_today: null, hidden: null, badge_is_active: null }, [true, true, false, false]],
])('reads the yes and no of %j', (entry, flags) => {
  const product = toProduct({ ...LATTE, ...entry } as unknown as ProductEntry);
  const { is_active, available_today, is_hidden, badge_is_active } = product;
  expect([is_active, available_today, is_hidden, badge_is_active]).toEqual(flags);
});

// The two sources aren't merged: images_url counts only when image_url has nothing usable left
// after filtering, as in the last two rows.
it.each([
  [{ image_url: 'a.png', images_url: ['b.png', 'c.png'] }, ['a.png']],
  [{ image_url: ['a.png', 'b.png'] }, ['a.png', 'b.png']],
  [{ images_url: ['b.png', ''] }, ['b.png']],
  [{ image_url: [''], images_url: { 1: 'b.png' } }, ['b.png']],
])('takes the pictures of %j', (entry, pictures) => {
  const product = toProduct({ ...LATTE, ...entry } as ProductEntry);
  expect([product.images_url, product.image_url]).toEqual([pictures, pictures[0]]);
});

// The text is parsed before its values are read. Taken letter by letter, '[]' would give two sale
// points, '[' and ']'.
it.each(['', '[]', '{}'])('is sold everywhere with the cafés "%s"', (allowed_physical_sale_points) => {
  const entry = { ...LATTE, allowed_physical_sale_points } as unknown as ProductEntry;
  expect(toProduct(entry).allowed_physical_sale_points).toEqual([]);
});

it('takes the default variant, else the first, else none', () => {
  const variant = (feature_id: string, is_default = false) => ({ feature_id, is_default, price_diff: 0 });
  const chosen = (features: ProductEntry['features']) =>
    defaultFeature(toProduct({ ...LATTE, features })).feature_id;
  expect(chosen({ s: variant('s'), l: variant('l', true) })).toBe('l');
  expect(chosen({ s: variant('s'), l: variant('l') })).toBe('s');
  expect(chosen({})).toBe('');
});

it('tells what the buyer has to choose first', () => {
  // hasModifiers counts keys, not entries, so an empty list under single is enough. toProduct
  // leaves the key out when the entry has no such list.
  expect(hasModifiers(toProduct({ ...LATTE, modifiers: { single: [] } }))).toBe(true);
  expect(hasModifiers(toProduct({ ...LATTE, modifiers: {} }))).toBe(false);
  const kit = { groups: [{ id: 1, items: [LATTE] }] };
  expect(hasKit(toProduct({ ...LATTE, kit }))).toBe(true);
  // Without groups toProduct leaves the kit out altogether.
  expect(hasKit(toProduct({ ...LATTE, kit: { groups: [] } }))).toBe(false);
});
