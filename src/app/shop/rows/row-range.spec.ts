import { nextRange, pairs, rangeAt, type Range } from './row-range';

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
  ['grows by a row at either side', [10, 14], [10, 14], [9, 15]],
  ['holds a few rows around the screen', [0, 40], [10, 14], [5, 19]],
  ['begins with the screen after a jump', [0, 5], [50, 54], [50, 54]],
  ['ends with the list', [96, 100], [97, 100], [95, 100]],
])('%s', (_, now, visible, next) => {
  expect(nextRange(now, visible, 100)).toEqual(next);
});

it('puts two to a row', () => {
  expect(pairs([1, 2, 3, 4, 5])).toEqual([[1, 2], [3, 4], [5]]);
  expect(pairs([])).toEqual([]);
});
