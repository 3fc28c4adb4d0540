/*
 * Pins the arithmetic behind the row window: which rows lie between two heights, how the drawn
 * range moves by one step, and how items pair up.
 */
import { nextRange, pairs, rangeAt, type Range } from './row-range';

/**
 * Four rows of 100 px; the last entry is the list's end, so [4, 4] is an empty range after it.
 */
const TOPS = [0, 100, 200, 300, 400];

it.each([
  [0, 150, [0, 2]],
  [100, 200, [1, 2]],
  [350, 900, [3, 4]],
  [-500, -100, [0, 0]],
  [900, 1200, [4, 4]],
])('from %i to %i px lie the rows %j', (from, to, rows) => {
  expect(rangeAt(TOPS, from, to)).toEqual(rows);
});

it.each<[string, Range, Range, Range]>([
  ['draws what comes into view', [10, 14], [11, 16], [10, 16]],
  ['then grows by a row below', [10, 14], [10, 14], [10, 15]],
  ['and above', [10, 19], [10, 14], [9, 19]],
  ['until there are enough', [5, 19], [10, 14], [5, 19]],
  ['drops what is far off', [0, 40], [10, 14], [5, 19]],
  ['begins with the screen after a jump', [0, 5], [50, 54], [50, 54]],
  ['ends with the list', [97, 100], [97, 100], [96, 100]],
])('%s', (_, now, visible, next) => {
  expect(nextRange(now, visible, 100)).toEqual(next);
});

it('puts two to a row', () => {
  expect(pairs([1, 2, 3, 4, 5])).toEqual([[1, 2], [3, 4], [5]]);
  expect(pairs([])).toEqual([]);
});
