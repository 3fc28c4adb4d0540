import type { CartDisplayItem } from '../../ordering/cart/cart';
import { toProduct } from '../../ordering/catalog/product';
import type { Present } from '../../ordering/presents/present';
import { withoutPresents } from './without-presents';

const CROISSANT = toProduct({ id: 'croissant', external_id: 'till-croissant', name: 'Круассан', price: 100 });
const present = (realization_channel = 0) =>
  ({ external_id: 'till-croissant', realization_channel }) as Present;

it.each([
  ['a part of them', 3, [present(), present()], [[1, 100, 100]]],
  ['all of them', 2, [present(), present()], []],
  ['none, as the present is for the till', 1, [present(2)], [[1, 100, 100]]],
])('shows what the buyer pays for when %s are presents', (_, count, presents, expected) => {
  const sum = 100 * count;
  const item: CartDisplayItem = {
    product: CROISSANT,
    feature: { feature_id: '', is_default: false, price_diff: 0 },
    count,
    sum,
    amount: sum,
  };
  const shown = withoutPresents([item], presents, presents);
  expect(shown.map((line) => [line.count, line.sum, line.amount])).toEqual(expected);
});
