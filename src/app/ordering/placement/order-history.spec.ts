/*
 * Checks how a lost order is recognised in the buyer's history. Small made-up histories are read
 * page by page with readNewest, what was there before is condensed by toKnown, and findNew
 * compares the later history with it. The outcome is the order, false when surely nothing has
 * come, or undefined when it can't be told; the last two must not be mixed up.
 */
import type { AppOrder, PageQuery } from '../../backend/types/purchase';
import { findNew, readNewest, toKnown } from './order-history';

const PAGE = 3;
/**
 * The sought dish is named without its size, while the history's line says "Завтрак (большой)":
 * the names have to match all the same.
 */
const SOUGHT = { amount: 300, dishes: [{ name: 'Завтрак' }] };

/**
 * The id is also the second of the date, so a higher id is a newer order. This holds for ids from
 * 1 to 9; 0 gives no date.
 */
const order = (id: number, fields: Partial<AppOrder> = {}): AppOrder => ({
  id,
  status: 1,
  status_name: 'Готовится',
  date: id ? `2026-12-25 12:00:0${id}` : '',
  order_code: '',
  write_on_bonus: 0,
  payment_amount: 300,
  items_as_objects: [{ name: 'Завтрак (большой)', quantity: 1, amount: 300 }],
  ...fields,
});
/**
 * Serves pages as the backend does: a last page shorter than the limit, or an empty one, ends the
 * reading.
 */
const pagesOf =
  (orders: AppOrder[]) =>
  async ({ offset = 0 }: PageQuery) => {
    const list = orders.slice(offset, offset + PAGE);
    return { success: true, list, limit: PAGE, size: list.length };
  };
const read = async (orders: AppOrder[]) => (await readNewest(pagesOf(orders), 3000))!;

const ids = (count: number) => Array.from({ length: count }, (_, i) => i + 1);
const [undated, otherDishes, otherSum] = [
  { date: '' },
  { items_as_objects: [{ name: 'Чай', quantity: 1, amount: 300 }] },
  { payment_amount: 150 },
];

// In the row paid late, the newest known date ends in 03 and the added order's in 02, so it counts
// as old and the result is false. With another sum the order is new but doesn't fit, so the result
// is undefined.
it.each<[string, before: AppOrder[], added: AppOrder[], found: number | false | undefined]>([
  ['is the first ever', [], [order(1)], 1],
  ['is the first one of a history without dates', [], [order(1, undated)], undefined],
  ['has arrived beside few others', ids(2).map((id) => order(id)), [order(9)], 9],
  ['has arrived beside many others', ids(7).map((id) => order(id)), [order(9)], 9],
  ['has not arrived', ids(7).map((id) => order(id)), [], false],
  ['has the very date of another', [order(1), order(2)], [order(9, { date: order(2).date })], 9],
  ['is not an old one that was paid late', [order(1), order(3)], [order(2)], false],
  ['can’t be told where dates are missing', [order(1, undated), order(2, undated)], [order(9)], undefined],
  ['can’t be told without its own date', [order(1)], [order(9, undated)], undefined],
  ['has not arrived where nothing has, dates or not', [order(1, undated)], [], false],
  ['may not be the one with another sum', [order(1)], [order(9, otherSum)], undefined],
  ['may not be the one with other dishes', [order(1)], [order(9, otherDishes)], undefined],
  ['is told from that of another phone', [order(1)], [order(8, otherSum), order(9)], 9],
  ['can’t be told from one just like it', [order(1)], [order(8), order(9)], undefined],
  ['may be told by its dishes alone', [order(1)], [order(9, { payment_amount: 0 })], 9],
  ['may be told by its sum alone', [order(1)], [order(9, { items_as_objects: [] })], 9],
])('a lost order %s, whichever end the history begins with', async (_, before, added, found) => {
  // Each case runs twice, oldest first and newest first, because readNewest may stop early only in
  // the second.
  for (const arranged of [(orders: AppOrder[]) => orders, (orders: AppOrder[]) => [...orders].reverse()]) {
    const known = toKnown(await read(arranged(before)));
    const result = findNew(await read(arranged([...before, ...added])), known, SOUGHT);
    expect(result ? result.id : result).toBe(found);
  }
});

it('one of two orders that are missing is found among both', () => {
  const known = toKnown([order(1)]);
  // Both 8 and 9 fit, and two are allowed to be alike, so the first of them is taken. With the
  // default of one the result would be undefined.
  expect(findNew([order(1), order(8), order(9)], known, SOUGHT, 2)).toBeTruthy();
});

it('finds nothing by a record that tells no dates, but sees that nothing is new', () => {
  expect(findNew([order(1)], { known: [1] }, SOUGHT)).toBe(false);
  // Without a newest date nothing can be shown to be later, so the unknown order 9 is noticed but
  // not taken for the sought one.
  expect(findNew([order(1), order(9)], { known: [1] }, SOUGHT)).toBeUndefined();
});

it('asks for no more than the first page of a history that begins with its newest', async () => {
  const page = vi.fn(async () => ({
    success: true,
    list: [order(9), order(8), order(8, { id: 7 })],
    limit: PAGE,
    size: PAGE,
  }));
  await readNewest(page, 3000);
  expect(page).toHaveBeenCalledTimes(1);
});

it('takes a history for nothing that is too long to be read to its newest orders', async () => {
  const page = vi.fn(pagesOf(ids(9).map((id) => order(id))));
  // Even with no time at all the first page is read. It runs from old to new and is full, so the
  // newest orders are still ahead and the result is undefined.
  expect(await readNewest(page, 0)).toBeUndefined();
  expect(page).toHaveBeenCalledTimes(1);
});
