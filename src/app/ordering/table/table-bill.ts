import type { PrepaymentBill } from '../../backend/types/table';

/** Whether all of these dishes have come onto a table's bill since `before`; others may order there too. */
export function isBilled(
  dishes: { name: string; count: number }[],
  before: PrepaymentBill | undefined,
  after: PrepaymentBill | undefined,
): boolean {
  return (
    !!before &&
    !!after &&
    dishes.every(({ name, count }) => countOf(name, after) >= countOf(name, before) + count)
  );
}

function countOf(dish: string, { items = [] }: PrepaymentBill): number {
  return items.reduce((sum, { name, count }) => (name === dish ? sum + Number(count) : sum), 0);
}
