/*
 * Checks which cart lines, and with what sums, remain once presents are taken off. The dish costs
 * 100 while the first table fills `sum` at 120 a unit, so a result shows which of `sum` and
 * `amount` it was worked out from. The later cases watch which line a present is spent on.
 */
import type { CartDisplayItem } from '../../ordering/cart/cart';
import { toProduct } from '../../ordering/catalog/product';
import type { Present } from '../../ordering/presents/present';
import { withoutPresents } from './without-presents';

const CROISSANT = toProduct({ id: 'croissant', external_id: 'till-croissant', name: 'Круассан', price: 100 });
const present = (realization_channel = 0) =>
  ({ external_id: 'till-croissant', realization_channel }) as Present;

// Each expected line reads count, sum, amount. Three units charged 390 less two presents at 100
// leave one unit at 190, so the additions stay payable. Without an amount the subtraction starts
// from the sum: 240 - 200 = 40.
it.each([
  ['a part of them', 3, 300, 2, [[1, 100, 100]]],
  ['a part of them, with additions', 3, 390, 2, [[1, 190, 190]]],
  ['more than is charged', 3, 150, 2, [[1, 0, 0]]],
  ['all but a half', 1.5, 150, 1, [[0.5, 50, 50]]],
  ['all of them', 2, 200, 2, []],
  ['all of them, with additions', 2, 260.2, 2, [[0, 60.2, 60.2]]],
  ['all of them, with additions not calculated yet', 2, undefined, 2, [[0, 40, undefined]]],
  ['none, as the present is for the till', 1, 100, 0, [[1, 120, 100]]],
])('shows what the buyer pays for when %s are presents', (_, count, amount, presents, expected) => {
  const item: CartDisplayItem = {
    product: CROISSANT,
    feature: { feature_id: '', is_default: false, price_diff: 0 },
    count,
    sum: 120 * count,
    amount,
  };
  const inCart = Array.from({ length: presents }, () => present());
  // The extra present on channel 2 must take no unit; if it did, the first row would come out
  // empty.
  const shown = withoutPresents([item], [...inCart, present(2)]);
  expect(shown.map((line) => [line.count, line.sum, line.amount])).toEqual(expected);
});

it.each([
  ['what a promo code has brought', { is_promotional: true }],
  ['a dish that has run out', { is_active: false }],
])('makes no present of %s', (_, difference) => {
  const other = { ...CROISSANT, ...difference };
  const feature = { feature_id: '', is_default: false, price_diff: 0 };
  const lines = [other, CROISSANT].map((product) => ({
    product,
    feature,
    count: 1,
    sum: 100,
    amount: 100,
  }));
  // Both lines share one `external_id` and the unfit one stands first, so the present has to pass
  // it over.
  expect(withoutPresents(lines, [present()]).map(({ product }) => product)).toEqual([other]);
});

it('takes a present from one size of a dish only', () => {
  const line = { product: CROISSANT, count: 1, sum: 100 };
  const sizes = ['small', 'large'].map((feature_id) => ({
    ...line,
    feature: { feature_id, is_default: false, price_diff: 0 },
    amount: 100,
  }));
  // The first size uses the present up and drops out with nothing left to pay.
  expect(withoutPresents(sizes, [present()]).map(({ feature }) => feature.feature_id)).toEqual(['large']);
});
