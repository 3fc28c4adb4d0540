/*
 * Checks what isBilled concludes from two readings of a table's bill. In the first test raw
 * answers of several shapes go through the get-order reader, so reader and comparison are tried
 * together; the second test passes ready-made bills.
 */
import { answerReader } from '../../backend/readers/read-answer';
import type { PrepaymentBill } from '../../backend/types/table';
import { isBilled } from './table-bill';

const BUN = { name: 'Булочка', count: 1, amount: 90 };
const SIZED = { name: 'Булочка (100 г)', quantity: 1 };
const TEA = { name: 'Чай', count: 1, amount: 150 };

// The last column is true when the bun's count has grown by at least one, false when both bills
// hold the same lines in whatever order, and undefined when something else has changed or either
// bill has no readable lines.
it.each<[string, before: object, after: object, arrived: boolean | undefined]>([
  ['a line more', { items: [TEA] }, { items: [TEA, BUN] }, true],
  ['a higher count', { items: [BUN] }, { items: [{ ...BUN, count: 2 }] }, true],
  ['its size beside its name', { items: [TEA] }, { items: [TEA, SIZED] }, true],
  ['a higher quantity', { items: [SIZED] }, { items: [{ ...SIZED, quantity: '2' }] }, true],
  ['a list in a record', { order: { products: [TEA] } }, { order: { products: [BUN, TEA] } }, true],
  ['the same lines', { items: [TEA, BUN] }, { items: [BUN, TEA] }, false],
  ['somebody else’s dish', { items: [BUN] }, { items: [BUN, TEA] }, undefined],
  ['a dish by another name', { items: [TEA] }, { items: [TEA, { ...BUN, name: 'Bun' }] }, undefined],
  [
    'a count in a field of its own',
    { items: [{ ...BUN, pcs: 1 }] },
    { items: [{ ...BUN, pcs: 2 }] },
    undefined,
  ],
  ['lines without names', { items: [{ id: 1 }] }, { items: [{ id: 1 }] }, undefined],
  ['no lines', { lines: [TEA] }, { lines: [TEA] }, undefined],
  ['lines only now', {}, { items: [BUN] }, undefined],
])('a bill with %s tells whether an added bun has arrived', async (_, before, after, arrived) => {
  const read = await answerReader('get-order');
  const [old, now] = [read(before), read(after)] as PrepaymentBill[];
  expect(isBilled([{ name: 'Булочка', count: 1 }], old!, now!)).toBe(arrived);
  // What is written down is read again.
  expect(read(now)).toEqual(now);
});

it('does not take one of two lost buns for both', () => {
  const buns = [BUN, BUN].map(({ name, count }) => ({ name, count }));
  const bill = (...items: (typeof BUN)[]) => ({ success: true, items });
  // Two lines of one bun each are summed to 2 wanted. One more bun on the bill gives 1 >= 2, which
  // fails, and as the bills differ the answer stays open instead of false.
  expect(isBilled(buns, bill(TEA), bill(TEA, BUN))).toBeUndefined();
  expect(isBilled(buns, bill(TEA), bill(TEA, BUN, BUN))).toBe(true);
});
