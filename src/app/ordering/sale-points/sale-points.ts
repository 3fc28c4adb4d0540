import { sameId, type Id } from '../../backend/types/id';
import type { GeoPoint, SalePoint, SalePointFilter } from '../../backend/types/place';
import type { DeliveryPaymentGroup } from '../../backend/types/shop-settings';
import type { OrderType } from '../shop-settings/order-type';
import { getTodaySchedule, isOpen, mergeWorkSchedules, type TodaySchedule } from '../work-schedule';
import { hasPlace } from './distance';

/** A point with what a screen has worked out for the buyer. */
export interface ShownSalePoint extends SalePoint {
  /** Metres from the buyer, once his position is known. */
  distance?: number;
  working_time_today?: TodaySchedule;
  /** On the main page's map, in place of `working_time_today`: whether it works today. */
  working_today?: boolean;
  /** There, too: whether it is open at this hour. */
  available_hours?: boolean;
}

/** A point with the city whose points it was listed among, which it doesn't tell itself. */
export interface ListedSalePoint extends SalePoint {
  listedFor?: SalePointFilter;
}

/** What a request for cafés asks; what isn't chosen yet is left out. */
export function salePointFilter(cityId: Id | null, brandId: Id | null): SalePointFilter {
  return { ...(cityId && { city_id: cityId }), ...(brandId && { brand_id: brandId }) };
}

/** A point as newer records tell it. What they leave out stays. */
export function renewed<T extends SalePoint>(point: T, newer: readonly SalePoint[]): T {
  return { ...point, ...newer.find(({ id }) => sameId(id, point.id)) };
}

/** Whether newer records have left a point out; where there are none at all, they don't tell. */
export function isGone(point: SalePoint, newer: readonly SalePoint[]): boolean {
  return !!newer.length && !newer.some(({ id }) => sameId(id, point.id));
}

/** Adds today's hours. */
export function withTodayHours<T extends SalePoint>(
  points: readonly T[],
  now = new Date(),
): (T & ShownSalePoint)[] {
  return points.map((point) => {
    const schedule = mergeWorkSchedules(point.order_time, point.order_time_additional);
    return { ...point, working_time_today: getTodaySchedule(schedule, now) };
  });
}

/** Adds whether it is open, as the main page's map tells it. */
export function withOpening(point: ShownSalePoint, now: Date): ShownSalePoint {
  const schedule = mergeWorkSchedules(point.order_time, point.order_time_additional);
  const { working_today } = getTodaySchedule(schedule, now);
  return schedule.in_work ? { ...point, working_today, available_hours: isOpen(schedule, now) } : point;
}

/** For cards that may lie open overnight: works out anew what their opener has told of today. */
export function asOfNow(point: ShownSalePoint, now: Date): ShownSalePoint {
  const shown = point.working_time_today && point.order_time ? withTodayHours([point], now)[0]! : point;
  return shown.working_today === undefined ? shown : withOpening(shown, now);
}

export function servesOrderType(point: SalePoint, type: OrderType | null | undefined): boolean {
  return !!type?.value && !!point.order_types_payment?.[type.value];
}

/** The points where an order of this type can be collected. */
export function pickupPoints<T extends SalePoint>(
  points: readonly T[],
  type: OrderType | null | undefined,
  shop: { isIndividual: boolean; groups: readonly DeliveryPaymentGroup[] },
): T[] {
  const key = type?.isTakeAway
    ? 'takeaway'
    : type?.isPreorder
      ? 'preorder'
      : type?.isOrderInShop
        ? 'in_institution'
        : undefined;
  if (!shop.isIndividual || !key) {
    return [...points];
  }
  const allowed = new Set<Id>(
    shop.groups
      .filter((group) => group[key])
      .flatMap(({ sale_point_ids }) => Object.values(sale_point_ids ?? {}) as Id[])
      .map(String),
  );
  return points.filter(({ id }) => allowed.has(String(id)));
}

/** The middle of all points whose address has coordinates. */
export function centreOf(points: readonly SalePoint[]): GeoPoint | undefined {
  const places = points
    .map(({ address_coord }) => (typeof address_coord === 'string' ? address_coord : ''))
    .map((coord) => coord.replace('(', '').replace(')', '').split(',').map(Number.parseFloat))
    .filter((pair) => pair.length === 2 && pair.every(Number.isFinite));
  const mean = (index: number) => places.reduce((sum, pair) => sum + pair[index]!, 0) / places.length;
  return places.length ? { latitude: mean(1), longitude: mean(0) } : undefined;
}

/** The points that get a mark: those with a card to open, one a place. */
export function markedPoints<T extends SalePoint>(points: readonly T[]): (T & GeoPoint)[] {
  const taken = new Set<string>();
  return points.filter(hasPlace).filter(({ latitude, longitude, mobile_app_content_items: items }) => {
    const place = `${latitude}-${longitude}`;
    const isShown = !!items?.length && !taken.has(place);
    if (isShown) {
      taken.add(place);
    }
    return isShown;
  });
}

/** The points that a text in the search bar leaves on the list. */
export function findInList<T extends SalePoint>(points: readonly T[], text: string | null | undefined): T[] {
  return points.filter(({ name, address_street, short_description }) =>
    contains([name, address_street, short_description], text),
  );
}

/** The same for the map, where descriptions don't count. */
export function findOnMap<T extends SalePoint>(points: readonly T[], text: string | null | undefined): T[] {
  return points.filter(({ name, address_street }) => contains([name, address_street], text));
}

function contains(fields: readonly (string | undefined)[], text: string | null | undefined): boolean {
  const wanted = (text ?? '').toLowerCase();
  return (
    !wanted ||
    fields.some((field) =>
      String(field ?? '')
        .toLowerCase()
        .includes(wanted),
    )
  );
}
