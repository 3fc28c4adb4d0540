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

/** One step towards all rows that should exist: the visible ones at once, then one a time, the next below first. */
export function nextRange([from, to]: Range, [first, end]: Range, count: number): Range {
  const isFarAway = from >= end || to <= first;
  const start = isFarAway ? first : Math.max(0, Math.min(first, Math.max(from, first - AROUND)));
  const stop = isFarAway ? end : Math.min(count, Math.max(end, Math.min(to, end + AROUND)));
  if (start !== from || stop !== to) {
    return [start, stop];
  }
  return to < Math.min(count, end + AROUND) ? [from, to + 1] : [Math.max(0, first - AROUND, from - 1), to];
}

/** Two to a row, in their order; an odd last one stands alone. */
export function pairs<T>(list: readonly T[]): T[][] {
  return list.flatMap((item, index) => (index % 2 ? [] : [list.slice(index, index + 2)]));
}
