import type { CartDisplayItem } from '../../ordering/cart/cart';
import { toProduct } from '../../ordering/catalog/product';
import type { Present } from '../../ordering/presents/present';
import { withoutPresents } from './without-presents';

const CROISSANT = toProduct({ id: 'croissant', external_id: 'till-croissant', name: 'Круассан', price: 100 });
const present = (realization_channel = 0) =>
  ({ external_id: 'till-croissant', realization_channel }) as Present;

it.each([
  ['a part of them', 3, 100, 2, [[1, 100, 100]]],
  ['all of them', 2, 0, 2, []],
  ['none, as the present is for the till', 1, 100, 0, [[1, 100, 100]]],
  ['none, as all are charged', 2, 200, 2, [[2, 200, 200]]],
])('shows what the buyer pays for when %s are presents', (_, count, amount, presents, expected) => {
  const item: CartDisplayItem = {
    product: CROISSANT,
    feature: { feature_id: '', is_default: false, price_diff: 0 },
    count,
    sum: 100 * count,
    amount,
  };
  const inCart = Array.from({ length: presents }, () => present());
  const shown = withoutPresents([item], [...inCart, present(2)]);
  expect(shown.map((line) => [line.count, line.sum, line.amount])).toEqual(expected);
});

it('takes a present from one size of a dish only', () => {
  const line = { product: CROISSANT, count: 1, sum: 100 };
  const sizes = ['small', 'large'].map((feature_id) => ({
    ...line,
    feature: { feature_id, is_default: false, price_diff: 0 },
    amount: feature_id === 'large' ? 0 : 100,
  }));
  expect(withoutPresents(sizes, [present()]).map(({ feature }) => feature.feature_id)).toEqual(['small']);
});
