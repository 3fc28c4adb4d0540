/*
 * Plays a cart against a backend whose calculations are answered by hand, and checks what survives
 * the round trip. Each test takes a fresh cart from `startCart`, fills it, and calls
 * `remoteCalcCart`, which leaves an entry in `requests`. The awaited `answer` then merges the
 * backend's lines into the cart, so sums and choices may be read only after it. Most answers here
 * are deliberately incomplete: what they leave out has to come from the cart's own lines.
 */
import type { FlatKit } from '../../backend/types/order';
import type { ModifiersValue } from '../catalog/choices';
import type { ModifiersInfo } from './cart-sums.service';
import { defaultFeature, toProduct } from '../catalog/product';
import { COFFEE, startCart } from '../../../testing/calculated-cart';

const SYRUPS = { groups: [{ id: 'syrup', modifiers: [{ id: 'nut' }, { id: 'mint' }] }] };
const SET = {
  id: 'set',
  name: 'Набор',
  price: 300,
  kit: { groups: [{ id: 'drink', items: [{ ...COFFEE, modifiers: SYRUPS }] }] },
};

it('keeps the variant, the additions and the kit that were chosen', async () => {
  const { requests, service, cart } = startCart();
  const kit = {
    groups: { drink: { id: 'coffee', modifiers: { groups: { syrup: { nut: 2, mint: 0 } } } }, cake: null },
  };
  // Named explicitly, because `withAdded` would otherwise fall back to the default variant and the
  // request could not show that the choice was kept.
  const feature = toProduct(COFFEE).features['large'];
  service.add({ product: toProduct(COFFEE), feature });
  service.add({ product: toProduct(SET), kit });
  service.remoteCalcCart();
  const { items } = requests[0]!.request;
  // The request drops the group level: `syrup: { nut: 2, mint: 0 }` goes out as `nut: 2, mint: 0`
  // directly under `groups`.
  const sentKit = { groups: { drink: { id: 'coffee', modifiers: { groups: { nut: 2, mint: 0 } } } } };
  expect(items).toMatchObject([{ feature_id: 'large' }, { id: 'set', kit: sentKit }]);

  // The coffee's amount of 130 must not reach the sum: `recalculateLine` takes an amount only for
  // a line with a kit. So the coffee counts 120 by its own price, and the set 340 by the answer.
  await requests[0]!.answer({
    items: [
      {
        product: { ...COFFEE, modifiers: SYRUPS, modifiers_info: { groups: { nut: 1 } } },
        count: 1,
        amount: 130,
      },
      { product: { ...SET, kit_info: items[1]!.kit }, count: 1, amount: 340 },
    ],
  });
  expect(service.countFeature('coffee', 'large')).toBe(1);
  // The answer's flat `nut: 1` is sorted back under `syrup`, and `mint`, which it doesn't name, is
  // filled in with 0.
  expect(service.getModifiersForProductId('coffee')).toEqual({
    groups: { syrup: { nut: 1, mint: 0 } },
    sum: 0,
  });
  expect(service.getModifiersForForKitItemByProductId('set', 'drink')).toEqual(kit.groups.drink.modifiers);
  // Only the backend knows what the chosen kit costs.
  expect(cart.sum()).toBe(120 + 340);

  // A part set to null is left out of the next request altogether, hence the empty `groups`.
  service.setKitGroupsForProductId('set', { drink: null });
  service.remoteCalcCart();
  expect(requests[1]!.request.items[1]?.kit).toEqual({ groups: {} });
});

it('knows what a set costs, though an answer doesn’t tell', async () => {
  const { requests, service, cart } = startCart();
  const kit = { groups: { drink: { id: 'coffee', modifiers: {} } } };
  service.add({ product: toProduct(SET), kit });
  const sums = [];
  // Without an amount the set first costs its own price, 300. Once 340 has been heard, a later
  // answer without an amount must not throw it back to 300.
  for (const amount of [undefined, 340, undefined]) {
    service.remoteCalcCart();
    await requests.at(-1)!.answer({ items: [{ product: SET, count: 1, amount }] });
    sums.push(cart.sum());
  }
  expect(sums).toEqual([300, 340, 340]);
  expect(requests[2]!.request.items[0]?.kit).toEqual(requests[0]!.request.items[0]?.kit);
});

it('keeps the chosen modifiers of a dish whose answer doesn’t describe them', async () => {
  const { requests, service } = startCart();
  service.add({
    product: toProduct({ ...COFFEE, modifiers: SYRUPS }),
    modifiers: { groups: { syrup: { nut: 1, mint: 0 } } },
  });
  // The answers run from chosen counts without a description of the groups, through an empty
  // object, to nothing at all.
  for (const modifiers_info of [{ groups: { nut: 1 } }, {}, undefined]) {
    const product = { ...COFFEE, modifiers: null, modifiers_info };
    service.remoteCalcCart();
    await requests.at(-1)!.answer({ items: [{ product, count: 1, amount: 130 }] });
    expect(service.getModifiersForProductId('coffee')).toMatchObject({ groups: { syrup: { nut: 1 } } });
  }
});

/**
 * The dish itself costs 0, so the cart's sum shows the price of the modifiers alone.
 */
const PIZZA = {
  id: 'pizza',
  name: 'Пицца',
  price: 0,
  modifiers: { groups: [{ id: 'size', modifiers: [{ id: 'small' }, { id: 'big' }] }] },
};
const BIG: ModifiersValue = { groups: { size: { small: 0, big: 1 } } };
/**
 * Prices by modifier id; `modifiers_info` of an answer holds chosen counts under `groups` instead.
 */
const PRICES = { small: { price: 400 }, big: { price: 600 } };

it.each<[string, object, ModifiersInfo, number | undefined, number]>([
  ['the catalog', {}, PRICES, undefined, 600],
  ['the line itself', { modifiers_info: PRICES }, {}, undefined, 600],
  ['what they came to before', {}, {}, 550, 550],
  ['the answer first, though it is 0', { modifiers_info: PRICES }, PRICES, undefined, 0],
])(
  'takes prices of modifiers that a calculation leaves out from %s',
  async (source, own, catalog, sum, expected) => {
    const { requests, service, cart } = startCart();
    const product = toProduct({ ...PIZZA, ...own });
    const entry = { feature: defaultFeature(product), count: 2, sum: 0 };
    // As it was kept by an earlier run.
    const line = { product, features: { '': entry }, count: 2, sum: 0, modifiers: { ...BIG, sum } };
    cart.setCartData({ products: { pizza: line }, count: 2, sum: 0 });
    service.saveModifiersDataInfo(catalog);
    // Only the last case gets a price in the answer. It is 0, which must win over the 600 known
    // elsewhere and not pass for a missing one.
    const big = { id: 'big', ...(source.startsWith('the answer') && { price: 0 }) };
    const answered = {
      ...PIZZA,
      modifiers: { groups: [{ id: 'size', modifiers: [{ id: 'small' }, big] }] },
      modifiers_info: { groups: { big: 1 } },
    };
    // The second round starts from the line that the first answer has left, so a price lost in
    // merging would show only there.
    for (let time = 0; time < 2; time++) {
      service.remoteCalcCart();
      await requests.at(-1)!.answer({ items: [{ product: answered, count: 2, amount: 1200 }] });
      expect(cart.sum()).toBe(2 * expected);
    }
    // The menu may come later.
    service.saveModifiersDataInfo(PRICES);
    // A menu that comes later replaces the remembered 550: two pizzas go from 1100 to 1200. An
    // answered 0 stays 0, which is what `expected && 600` says.
    expect(cart.sum()).toBe(2 * (expected && 600));
  },
);

it('has only dishes out of order that the calculation calls so', async () => {
  const { requests, service } = startCart();
  service.add({ product: toProduct(COFFEE) });
  service.remoteCalcCart();
  // The delivery carries `active: false` but no `is_active`, and so must still count as available.
  const delivery = { id: 'delivery', name: 'Доставка', price: 150, type: 3, active: false };
  await requests[0]!.answer({
    items: [
      { product: { ...COFFEE, is_active: false }, count: 1 },
      { product: delivery, count: 1 },
    ],
  });
  expect(service.prepareItemsForCart().map(({ product }) => product.is_active)).toEqual([false, true]);
});

it('keeps the parts of a set that an answer doesn’t name, and makes no set of a dish', async () => {
  const { requests, service, cart } = startCart();
  const drink = { id: 'coffee', modifiers: { groups: { syrup: { nut: 1 } } } };
  service.add({ product: toProduct(SET), kit: { groups: { drink } } });
  service.add({ product: toProduct(COFFEE) });
  const partial = { drink: { id: 'coffee', modifiers: {} } };
  // No parts, a part without modifiers, and a part with empty ones: none of them may wipe out the
  // chosen nut syrup.
  for (const groups of [{}, { drink: { id: 'coffee' } }, partial] as FlatKit['groups'][]) {
    service.remoteCalcCart();
    await requests.at(-1)!.answer({
      items: [
        { product: { ...SET, kit_info: { groups } }, count: 1, amount: 300 },
        { product: { ...COFFEE, kit_info: { groups: {} } }, count: 1, amount: 100 },
      ],
    });
    expect(cart.products()['set']?.kit).toEqual({ groups: { drink } });
    // With a kit, even an empty one, `recalculateLine` would take the coffee's sum from the
    // answer's amount instead of its price.
    expect(cart.products()['coffee']).not.toHaveProperty('kit');
  }
});
