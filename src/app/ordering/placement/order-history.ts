import { sameId, type Id } from '../../backend/types/id';
import type { AppOrder, HistoryPage, PageQuery } from '../../backend/types/purchase';
import { toDate } from '../../core/dates';
import { isNamed } from '../dish-name';

/** The orders that a history had before another one was sent. */
export interface KnownHistory {
  known: Id[];
  /** Date of the newest, "" where there was none; missing when it can't be read. */
  newest?: string;
  /** So many just like the sought one have come since, as their buyer has seen; which ones, nobody has told. */
  unnamed?: number;
}

/** What a history can tell of an order that was sent. */
export interface SoughtOrder {
  amount: number;
  dishes: { name: string }[];
}

/**
 * All orders, or as many as surely have the newest among them: a history may begin with its oldest. Nothing when it is
 * too long to be read in `ms`: then it proves nothing.
 */
export async function readNewest(
  read: (query: PageQuery) => Promise<HistoryPage<AppOrder>>,
  ms: number,
): Promise<AppOrder[] | undefined> {
  const end = Date.now() + ms;
  const orders = new Map<string, AppOrder>();
  for (let offset = 0; offset === 0 || Date.now() < end;) {
    const { list, limit, size } = await read(offset ? { offset } : {});
    const before = orders.size;
    for (const order of list) {
      orders.set(String(order.id), order);
    }
    offset += size;
    const hasMore = size > 0 && size >= limit && orders.size > before;
    if (!hasMore || isNewestFirst([...orders.values()])) {
      return [...orders.values()];
    }
  }
  return undefined;
}

export function toKnown(orders: readonly AppOrder[]): KnownHistory {
  const known = orders.map(({ id }) => id);
  const dates = orders.map(({ date }) => date).filter((date) => !isNaN(time(date)));
  const newest = dates.reduce((one, other) => (time(other) > time(one) ? other : one), dates[0] ?? '');
  return dates.length || !orders.length ? { known, newest } : { known };
}

/**
 * The order that has come into the history since; false when there is none, and nothing when it can't be told from
 * others. `alike` is how many such orders are missing. The phone's own clock has no say in it.
 */
export function findNew(
  orders: readonly AppOrder[],
  { known, newest, unnamed = 0 }: KnownHistory,
  sought: SoughtOrder,
  alike = 1,
): AppOrder | false | undefined {
  const since = newest === '' ? -Infinity : time(newest);
  // An older one has moved up from the next page, or was paid only now.
  const added = orders.filter(
    ({ id, date }) => !known.some((one) => sameId(one, id)) && !(time(date) < since),
  );
  const fitting = added.filter((order) => time(order.date) >= since && fits(order, sought));
  if (added.length <= unnamed) {
    return false;
  }
  return fitting.length <= alike + unnamed ? fitting[unnamed] : undefined;
}

/** The buyer may order from another phone, too. A history can leave out the sum, or the dishes, but not both. */
function fits(
  { payment_amount, items_as_objects: lines }: AppOrder,
  { amount, dishes }: SoughtOrder,
): boolean {
  const hasSum = payment_amount ? payment_amount === amount : undefined;
  const hasDishes = lines.length
    ? dishes.every((dish) => lines.some(({ name }) => isNamed(name, dish.name)))
    : undefined;
  return hasSum !== false && hasDishes !== false && !!(hasSum || hasDishes);
}

function isNewestFirst(orders: readonly AppOrder[]): boolean {
  const times = orders.map(({ date }) => time(date)).filter((one) => !isNaN(one));
  return times[0]! > times.at(-1)! && times.every((one, i) => i === 0 || one <= times[i - 1]!);
}

function time(date = ''): number {
  return toDate(date).getTime();
}
