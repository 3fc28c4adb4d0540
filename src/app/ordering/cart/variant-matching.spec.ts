/*
 * Checks that the lines of a calculated cart find their way back to the sizes that were sent,
 * although the answer reorders, merges, splits or drops them. Each test fills a cart, starts a
 * calculation, answers the caught request by hand and only then reads the cart. The cases count on
 * 100 for a small coffee and 120 for a large one.
 */
import { toProduct } from '../catalog/product';
import { COFFEE, startCart } from '../../../testing/calculated-cart';

// When the counts still add up to the three sent but the number of lines differs, the amount is
// shared out by the old sums: 306 of 340 is 0.9, so 100 becomes 90 and 240 becomes 216.
it.each([
  [
    'one after another',
    [
      [1, 90],
      [2, 216],
    ],
    [
      [1, 90],
      [2, 216],
    ],
  ],
  [
    'all as one',
    [[3, 306]],
    [
      [1, 90],
      [2, 216],
    ],
  ],
  [
    'in more pieces',
    [
      [1, 90],
      [1, 108],
      [1, 108],
    ],
    [
      [1, 90],
      [2, 216],
    ],
  ],
  [
    'one piece less',
    [
      [1, 90],
      [1, 108],
    ],
    [
      [1, 90],
      [1, 108],
    ],
  ],
])('keeps a small and two large coffees that are answered %s', async (_, answered, kept) => {
  const { requests, service } = startCart();
  const product = toProduct(COFFEE);
  service.add({ product });
  service.add({ product, feature: product.features['large'], count: 2 });
  service.remoteCalcCart();
  await requests[0]!.answer({
    items: answered.map(([count, amount]) => ({ product: COFFEE, count: count!, amount: amount! })),
  });
  const items = service.prepareItemsForCart();
  expect(items.map(({ feature }) => feature.feature_id)).toEqual(['small', 'large']);
  expect(items.map(({ count, amount }) => [count, amount])).toEqual(kept);
});

type Answered = [count: number, amount?: number, feature_id?: string, price?: number];

// Names outweigh prices, and prices that fit exactly outweigh counts. With 300 for three and 83
// for one, neither pairing fits 100 and 120, so the counts decide: three are the large ones.
it.each<[string, sent: [number, number], Answered[], kept: [number, number]]>([
  [
    'in another order',
    [1, 3],
    [
      [3, 360],
      [1, 100],
    ],
    [1, 3],
  ],
  [
    'in another order, as many of each',
    [2, 2],
    [
      [2, 240],
      [2, 200],
    ],
    [2, 2],
  ],
  ['in another order, without sums', [1, 3], [[3], [1]], [1, 3]],
  [
    'in another order, with a discount that makes one cost what the other did',
    [1, 3],
    [
      [3, 300],
      [1, 83],
    ],
    [1, 3],
  ],
  [
    'in another order, fewer than were wanted',
    [2, 3],
    [
      [2, 240],
      [2, 200],
    ],
    [2, 2],
  ],
  [
    'in another order, fewer than were wanted of both',
    [2, 3],
    [
      [2, 240],
      [1, 100],
    ],
    [1, 2],
  ],
  [
    'with their names',
    [2, 3],
    [
      [2, 200, 'large'],
      [1, 120, 'small'],
    ],
    [1, 2],
  ],
  [
    'in pieces with their names',
    [2, 2],
    [
      [1, 9, 'large'],
      [1, 9, 'small'],
      [1, 0, 'large'],
    ],
    [1, 2],
  ],
  [
    'with prices of their own',
    [2, 2],
    [
      [2, 0, '', 120],
      [2, 200, '', 100],
    ],
    [2, 2],
  ],
  ['without the small ones', [1, 2], [[2, 240]], [0, 2]],
  ['without the small ones, and fewer', [1, 2], [[1, 120]], [0, 1]],
  ['without the large ones', [2, 2], [[2, 200]], [2, 0]],
])('tells the sizes of a coffee apart that are answered %s', async (_, [small, large], answered, kept) => {
  const { requests, service } = startCart();
  const product = toProduct(COFFEE);
  service.add({ product, count: small });
  service.add({ product, feature: product.features['large'], count: large });
  service.remoteCalcCart();
  // The same price on all lines tells nothing, so the amount per unit is compared instead; only
  // lines with different prices, 120 and 100, are told apart by the price itself.
  const items = answered.map(([count, amount, feature_id, price = 100]) => ({
    product: { ...COFFEE, price },
    count,
    amount,
    feature_id,
  }));
  await requests[0]!.answer({ items });
  expect(['small', 'large'].map((size) => service.countFeature('coffee', size))).toEqual(kept);
});

it('knows the discounted prices of the last calculation', async () => {
  const { requests, service } = startCart();
  const product = toProduct(COFFEE);
  service.add({ product });
  service.add({ product, feature: product.features['large'] });
  const answer = (...amounts: number[]) => {
    service.remoteCalcCart();
    const items = amounts.map((amount) => ({ product: COFFEE, count: 1, amount }));
    return requests.at(-1)!.answer({ items });
  };
  // Neither pairing fits 100 and 120, and the counts are equal, so the smaller squared gaps win:
  // 100 for the large and 83 for the small give 400 + 289 = 689, the other way gives 1369.
  await answer(100, 83);
  // Only the large one is left, and costs what a small one did.
  await answer(100);
  // The large one's last amount was 100, an exact match; by the undiscounted prices this line
  // would pass for the small one.
  expect([service.countFeature('coffee', 'small'), service.countFeature('coffee', 'large')]).toEqual([0, 1]);
});
