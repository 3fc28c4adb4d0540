/** The first row, and the one after the last. */
export type Range = readonly [from: number, to: number];

/** How many rows are kept ready above and below the screen. */
const AROUND = 5;

/** The rows between two heights; `tops` has the list's end as its last entry. */
export function rangeAt(tops: readonly number[], from: number, to: number): Range {
  const count = tops.length - 1;
  const first = tops.findIndex((_, index) => (tops[index + 1] ?? Infinity) > from);
  const end = tops.findIndex((top) => top >= to);
  return [Math.min(first, count), end < 0 ? count : end];
}

/** One step towards all rows that should exist; the visible ones come first and at once. */
export function nextRange([from, to]: Range, [first, end]: Range, count: number): Range {
  const isFarAway = from >= end || to <= first;
  const [start, stop] = isFarAway ? [first, end] : [from - 1, to + 1];
  return [
    Math.max(0, Math.min(first, Math.max(start, first - AROUND))),
    Math.min(count, Math.max(end, Math.min(stop, end + AROUND))),
  ];
}

/** Two to a row, in their order; an odd last one stands alone. */
export function pairs<T>(list: readonly T[]): T[][] {
  return list.flatMap((item, index) => (index % 2 ? [] : [list.slice(index, index + 2)]));
}
