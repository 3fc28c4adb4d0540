import type { PrepaymentBill } from '../../backend/types/table';
import { isNamed } from '../dish-name';

type Lines = NonNullable<PrepaymentBill['items']>;

/**
 * Whether all of these dishes have come onto a table's bill since `before`; nothing when the bill doesn't tell. Others
 * may order there too.
 */
export function isBilled(
  dishes: { name: string; count: number }[],
  { items: before = [] }: PrepaymentBill,
  { items: after = [] }: PrepaymentBill,
): boolean | undefined {
  if (!isReadable(before) || !isReadable(after)) {
    return undefined;
  }
  const added = ({ name }: { name: string }) => countOf(name, after) - countOf(name, before);
  const wanted = ({ name }: { name: string }) => countOf(name, dishes);
  if (dishes.every((dish) => added(dish) >= wanted(dish))) {
    return true;
  }
  return isSame(before, after) ? false : undefined;
}

/** Whoever adds to an order has something on its bill. */
function isReadable(lines: Lines): boolean {
  return lines.length > 0 && lines.every(({ name }) => name);
}

/** Also in the fields that nobody reads: one of them may be the count. */
function isSame(before: Lines, after: Lines): boolean {
  const [one, other] = [before, after].map((lines) => lines.map((line) => JSON.stringify(line)).sort());
  return String(one) === String(other);
}

function countOf(dish: string, lines: { name: string; count: number }[]): number {
  return lines.reduce((sum, { name, count }) => (isNamed(name, dish) ? sum + Number(count) : sum), 0);
}
