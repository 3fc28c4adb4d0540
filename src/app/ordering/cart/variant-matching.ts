import type { Product, ProductFeature } from '../catalog/product';
import { round, type CartAddItem, type CartDisplayItem } from './cart';

/** A line of a calculation; its `feature` is there when the answer names it. */
export type CartAddedLine = CartAddItem & { count: number };

/** With more lines of one product, there are too many ways to compare. */
const MAX_LINES = 6;

/**
 * The lines of one product with their variants, in the order of the cart. Answers may not say which they mean, come in
 * another order, or have all variants as one.
 */
export function withVariants(lines: CartAddedLine[], sent: CartDisplayItem[]): CartAddedLine[] {
  const [first] = lines;
  const isNamed = sent.length > 1 && lines.every((line) => line.feature);
  if (first && !isNamed && lines.length !== sent.length && total(lines, 'count') === total(sent, 'count')) {
    const share = total(lines, 'amount') / (total(sent, 'sum') || 1);
    return sent.map(({ feature, count, sum }) => ({
      ...first,
      feature: variantOf(first.product, feature),
      count,
      amount: isFinite(share) ? round(sum * share) : undefined,
    }));
  }
  const matched = isNamed
    ? lines.map((line) => sent.find(({ feature }) => feature === line.feature))
    : matchVariants(lines, sent);
  return lines
    .map((line, index) => {
      const before = matched[index] ?? (sent.length === 1 ? sent[0] : undefined);
      const added = {
        ...line,
        feature: before && variantOf(line.product, before.feature),
        // Nobody else can tell what a kit costs.
        amount: line.amount ?? (line.kit && before?.count === line.count ? before.amount : undefined),
      };
      return { added, place: before ? sent.indexOf(before) : sent.length };
    })
    .sort((one, other) => one.place - other.place)
    .map(({ added }) => added);
}

/** The sent variant that each line of an answer most likely means; none for a line too many. */
function matchVariants(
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

/** With today's price, as far as the catalog still has it. */
function variantOf({ features }: Product, sent: ProductFeature): ProductFeature {
  return features[sent.feature_id] ?? sent;
}

/** No number when one of them is missing. */
function total<Key extends string>(entries: readonly Partial<Record<Key, number>>[], key: Key): number {
  return round(entries.reduce((sum, entry) => sum + (entry[key] ?? NaN), 0));
}
