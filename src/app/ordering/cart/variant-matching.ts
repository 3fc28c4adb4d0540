import type { CartAddItem, CartDisplayItem } from './cart';

/** A line of a calculation; its `feature` is there when the answer names it. */
export type CartAddedLine = CartAddItem & { count: number };

/** With more lines of one product, there are too many ways to compare. */
const MAX_LINES = 6;

/** The sent variant that each line of an answer most likely means; none for a line too many. */
export function matchVariants(
  lines: readonly CartAddedLine[],
  sent: readonly CartDisplayItem[],
): (CartDisplayItem | undefined)[] {
  if (lines.length > MAX_LINES || sent.length > MAX_LINES) {
    return lines.map((_, index) => sent[index]);
  }
  const [priceOfLine, priceOfVariant] = prices(lines, sent);
  let best: { pairs: (CartDisplayItem | undefined)[]; doubts: number[] } | undefined;
  for (const pairs of pairings(lines.length, sent)) {
    const matched = lines.flatMap((line, index) => {
      const variant = pairs[index];
      return variant ? { line, variant, gap: priceOfLine(line) - priceOfVariant(variant) } : [];
    });
    // A discount may make the price of one variant that of another: prices count when all are the same as before.
    const doubts = [
      matched.filter(({ line, variant }) => line.feature && line.feature !== variant.feature).length,
      matched.some(({ gap }) => !(Math.abs(gap) < 0.5)) ? 1 : 0,
      matched.filter(({ line, variant }) => line.count !== variant.count).length,
      Math.round(matched.reduce((sum, { gap }) => sum + gap * gap, 0)) || 0,
    ];
    if (!best || isLess(doubts, best.doubts)) {
      best = { pairs, doubts };
    }
  }
  return best?.pairs ?? [];
}

/** What one unit costs, in the terms in which the answer tells the lines apart. */
function prices(lines: readonly CartAddedLine[], sent: readonly CartDisplayItem[]) {
  if (new Set(lines.map(({ product }) => product.price)).size > 1) {
    return [
      ({ product }: CartAddedLine) => product.price,
      ({ product, feature }: CartDisplayItem) => product.price + feature.price_diff,
    ] as const;
  }
  // A discount of the last calculation most likely still holds.
  const isCalculated = sent.every(({ amount }) => amount !== undefined);
  return [
    ({ amount = NaN, count }: CartAddedLine) => amount / count,
    ({ amount = NaN, sum, count }: CartDisplayItem) => (isCalculated ? amount : sum) / count,
  ] as const;
}

/** All ways to pair so many lines with variants, the one by place first. */
function* pairings<T>(lines: number, variants: readonly T[]): Generator<(T | undefined)[]> {
  if (!lines) {
    yield [];
    return;
  }
  for (const variant of lines > variants.length ? [...variants, undefined] : variants) {
    for (const others of pairings(
      lines - 1,
      variants.filter((other) => other !== variant),
    )) {
      yield [variant, ...others];
    }
  }
}

function isLess(one: readonly number[], other: readonly number[]): boolean {
  const index = one.findIndex((value, place) => value !== other[place]);
  return index >= 0 && one[index]! < other[index]!;
}
