/*
 * Feeds `readStoredCart` carts as JSON text, in today's shape and in older or damaged ones, and
 * checks what comes out. `line` and `kitOf` build the stored parts and `read` wraps them into a
 * whole cart. Some cases pass the result on to `requestItems`, since what matters there is the
 * order that the backend would get.
 */
import { toProduct } from '../catalog/product';
import { recalculate, withAdded } from './cart-lines';
import { requestItems } from './cart-request';
import { readStoredCart } from './stored-cart';

const MILK = { id: 'milk', modifiers: [{ id: 'oat', price: 60 }, { id: 'soy' }] };
const CAPPUCCINO = {
  id: 'cappuccino',
  name: 'Капучино',
  modifiers: { groups: [MILK], single: [{ id: 'syrup' }] },
};
const SET = {
  id: 'set',
  name: 'Завтрак',
  price: 500,
  kit: {
    groups: [
      { id: 'drink', required: true, items: [CAPPUCCINO] },
      { id: 'sweet', items: [] },
    ],
  },
};
/**
 * `product` is merged over the defaults, but `more` replaces whole fields: a case that passes
 * `features` loses the default variant.
 */
const line = (product: object, more: object = {}) => ({
  product: { id: 7, price: 200, ...product },
  features: { '': { feature: { feature_id: '', is_default: false, price_diff: 0 }, count: 1, sum: 200 } },
  count: 1,
  sum: 200,
  ...more,
});
const kitOf = (drink: object) => ({ groups: { drink, sweet: null } });
/**
 * The count and sum written here have no effect on the result, because the reader works both out
 * again from the lines.
 */
const read = (products: object, params = {}, isOwners = true) =>
  readStoredCart(JSON.stringify({ products, count: 1, sum: 200, params }), isOwners)!;

it('reads what this version has kept as it was', () => {
  const kit = kitOf({
    id: 'cappuccino',
    modifiers: { single: { syrup: 1 }, groups: { milk: { oat: 1, soy: 0 } } },
  });
  const pictures = {
    images_url: ['a.png', 'b.png'],
    active: false,
    error_message: 'Закончился',
    features: {},
  };
  const items = [
    { product: toProduct({ ...CAPPUCCINO, price: 230, ...pictures } as never), count: 2, amount: 560 },
    { product: toProduct(SET as never), kit: kit as never, amount: 620 },
    { product: toProduct({ id: 'gift', name: 'Печенье', price: 0, is_promotional: true }) },
  ];
  const modifiers = { single: { syrup: 0 }, groups: { milk: { oat: 1, soy: 0 } } };
  // Only the first item gets the modifiers. The others go in as they are, each on top of the lines
  // before.
  const lines = items.reduce((all, item, i) => withAdded(all, i ? item : { ...item, modifiers }), {});
  const cart = recalculate(lines, () => 60);
  const params = { name: 'Анна', phone: '79000000001', promocode: 'CAKE', date: '2027-01-02T09:00:00.000Z' };
  const stored = readStoredCart(JSON.stringify({ ...cart, params }), true)!;
  expect(stored.cart).toEqual(cart);
  // The reader knows no prices of modifiers and takes the `sum` kept with the line, so the 60 must
  // have survived the text. The set counts with its own amount: 460 + 120 + 620 = 1200.
  expect([stored.cart.sum, stored.lacksDish]).toEqual([2 * 230 + 2 * 60 + 620, false]);
  expect(stored.params).toMatchObject(params);
});

/**
 * The chosen amounts by modifier id, without the group `milk` between. The request has this form
 * too, so it is the expected result unless a case names another.
 */
const FLAT = { single: { syrup: 1 }, groups: { oat: 1 } };

it.each<[string, object, object?]>([
  ['flat', { kit: kitOf({ id: 'cappuccino', modifiers: FLAT }) }],
  ['by group', { kit: kitOf({ id: 'cappuccino', modifiers: { ...FLAT, groups: { milk: { oat: 1 } } } }) }],
  ['beside a whole product', { kit: kitOf({ ...CAPPUCCINO, comboModifiers: FLAT }) }],
  ['nowhere, only what is on offer', { kit: kitOf(CAPPUCCINO) }, { groups: {} }],
  ['without a record around the parts', { kit: kitOf({ id: 'cappuccino', modifiers: FLAT }).groups }],
  [
    'as a calculation told them',
    { product: { ...SET, kit_info: { groups: { drink: { id: 'cappuccino', modifiers: FLAT } } } } },
  ],
])('orders a set with the modifiers of its parts: they were kept %s', (_, kept, modifiers = FLAT) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { cart } = read({ set: line(SET, { amount: 560, ...kept }) });
  // The group `sweet` was left empty as null and must not appear in the request.
  expect(requestItems(cart.products, '')[0]?.kit).toEqual({
    groups: { drink: { id: 'cappuccino', modifiers } },
  });
  // The amount stands on the line, not on its variant. With a single variant the reader hands it
  // down, so the set costs 560 and not its price of 500.
  expect(cart.sum).toBe(560);
});

// The numbers are what the odd line adds to the cart. In the first case that is (200 + 60) × 2 =
// 520 for 2 pieces. An unreadable delivery isn't a lacking dish, even with its type kept as a
// text, because a calculation brings it anew.
it.each<[string, object, [sum: number, count: number, lacksDish: boolean]]>([
  [
    'prices and counts as texts',
    line(
      { price: '200' },
      { features: { big: { feature: { feature_id: 'big', price_diff: '60' }, count: '2' } } },
    ),
    [520, 2, false],
  ],
  ['a variant without its name', line({}, { features: { '': { count: 1 } } }), [200, 1, false]],
  ['a delivery with modifiers that it has none of', line({ type: 3 }, { modifiers: {} }), [200, 1, false]],
  [
    'modifiers whose price only the line tells',
    line({}, { modifiers: { ...FLAT, sum: 90 } }),
    [290, 1, false],
  ],
  ['an empty kit', line({}, { kit: {} }), [200, 1, false]],
  ['an empty list for a kit', line({}, { kit: [] }), [200, 1, false]],
  ['no product', { ...line({}), product: null }, [0, 0, true]],
  ['no count', line({}, { features: { '': { count: null } } }), [0, 0, true]],
  ['nothing', null as never, [0, 0, true]],
  ['a delivery that can’t be read', line({ type: '3' }, { features: [] }), [0, 0, false]],
])('of a line with %s it loses at most that line', (_, odd, [sum, count, lacksDish]) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // A key like 7 comes before `tea` in the order of an object, so the odd line is read first and
  // the tea after it must still get through. The tea itself is 200 for one piece, which the check
  // takes off.
  const stored = read({ tea: line({ id: 'tea' }), 7: odd });
  expect([stored.cart.sum - 200, stored.cart.count - 1, stored.lacksDish]).toEqual([sum, count, lacksDish]);
  expect(requestItems(stored.cart.products, '')).toHaveLength(count ? 2 : 1);
});

const PARAMS = {
  orderType: { code: 20, name: 'Самовывоз' },
  orderSalePoint: { id: 'rubinsteina', name: 'На Рубинштейна' },
  name: 'Анна',
  surname: null,
  middleName: null,
  phone: 79000000001,
  comment: 'Код домофона 12',
  deliveryAddressId: 5,
  acquiringCardId: 'visa',
  promocode: 'CAKE',
  writeOffBonus: '100',
};

it('makes texts of whatever was kept of the contact', () => {
  const contact = { name: 'Анна', surname: '', middleName: '', phone: '79000000001' };
  // Null names become empty texts, the numeric phone a text and the bonus a number. `persons` was
  // not kept at all and falls back to 1.
  expect(read({}, PARAMS).params).toMatchObject({ ...contact, persons: 1, writeOffBonus: 100 });
});

it('leaves the next guest the dishes and the café of the last one, and nothing else of his', () => {
  const { cart, params } = read(
    { tea: line({ id: 'tea' }), giftpromo: line({ id: 'gift', is_promotional: true }) },
    PARAMS,
    false,
  );
  expect(Object.keys(cart.products)).toEqual(['tea']);
  // Fields that may stay but were never kept are present as undefined, and the way through JSON
  // drops them. Persons and cutlery remain, since the reader fills in their defaults.
  const left = JSON.parse(JSON.stringify(params)) as object;
  expect(left).toEqual({
    orderType: PARAMS.orderType,
    orderSalePoint: PARAMS.orderSalePoint,
    intervalPeriod: {},
    persons: 1,
    cutlery: { spoon: 0, fork: 0, knife: 0, sticks: 0 },
  });
});
