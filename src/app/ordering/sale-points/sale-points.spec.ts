/*
 * Checks what buyers see of sale points: today's hours, which points are offered for collection,
 * map marks and centre, search, and delivery areas. The helpers at the top build schedules that
 * are alike on all weekdays, so a test that doesn't fix the day gives the same result whenever it
 * runs. Points carry only the fields that a test needs, and results are mostly compared by id,
 * which shows their order too.
 */
import type { SalePoint } from '../../backend/types/place';
import { WEEKDAYS, type DayTimes, type WorkSchedule } from '../../backend/types/work-schedule';
import { OrderType } from '../shop-settings/order-type';
import { prepareDeliveryZones } from './delivery-zones';
import {
  asOfNow,
  centreOf,
  findInList,
  findOnMap,
  markedPoints,
  pickupPoints,
  withOpening,
  withTodayHours,
  type ShownSalePoint,
} from './sale-points';

const everyDay = <T>(value: T) => Object.fromEntries(WEEKDAYS.map((day) => [day, value])) as DayTimes;
const ids = (points: readonly SalePoint[]) => points.map(({ id }) => id);

/** Open every day from one time to another, "--" for round the clock. */
function hours(from: string, till: string): WorkSchedule {
  // "--" has no colon, so the minutes fall back to the hours and both become "--"; "09:00" gives
  // "09" and "00".
  const [startHour = '', startMinute = startHour] = from.split(':');
  const [endHour = '', endMinute = endHour] = till.split(':');
  return {
    in_work: everyDay('1'),
    time_start_hours: everyDay(startHour),
    time_start_minutes: everyDay(startMinute),
    time_end_hours: everyDay(endHour),
    time_end_minutes: everyDay(endMinute),
  };
}

/**
 * Here the times are lists of one text instead of plain texts, so the test with a break covers
 * both forms in one point.
 */
const evening: WorkSchedule = {
  in_work: everyDay('1'),
  time_start_hours: everyDay(['17']),
  time_start_minutes: everyDay(['00']),
  time_end_hours: everyDay(['22']),
  time_end_minutes: everyDay(['30']),
};

it('tells the hours of a day with a break', () => {
  const point = { id: 1, order_time: hours('09:00', '14:00'), order_time_additional: evening };
  const [shown] = withTodayHours([point]);
  expect(shown?.working_time_today?.period).toBe('Открыто с 09:00 до 14:00, с 17:00 до 22:30');
  // Worked out a second time, the hours stay what they are.
  expect(withTodayHours([shown!])[0]?.working_time_today).toEqual(shown?.working_time_today);
});

// The schedule names Friday alone, so the same card has to change from working to not working on
// Saturday. The dates have no time zone and are read as local time, which keeps the weekday the
// same wherever the test runs.
it('tells a card that lies open overnight of the new day', () => {
  const [friday, saturday] = [new Date('2026-12-25T12:00'), new Date('2026-12-26T12:00')];
  const point = { id: 1, order_time: { ...hours('09:00', '14:00'), in_work: { fri: '1' } } };
  // The flag may lie on the point itself or within its hours. With `??` a false on the point
  // counts and isn't passed over.
  const worksToday = (shown: ShownSalePoint) =>
    shown.working_today ?? shown.working_time_today?.working_today;
  for (const shown of [withTodayHours([point], friday)[0]!, withOpening(point, friday)]) {
    expect([worksToday(shown), worksToday(asOfNow(shown, saturday))]).toEqual([true, false]);
  }
});

// The groups list ids as an array or as a record, and 2 has to match the point "2". No group
// allows eating in, so nothing is offered for it. Delivery isn't narrowed by the groups, nor is
// anything when `isIndividual` is false.
it('offers for collection what the payment groups allow', () => {
  const points = [{ id: 1 }, { id: '2' }, { id: 3 }];
  const groups = [
    { sale_point_ids: [1, 2], takeaway: true },
    { sale_point_ids: { a: 3 }, preorder: true },
  ];
  const offered = (code: number, isIndividual = true) =>
    ids(pickupPoints(points, new OrderType(code, ''), { isIndividual, groups }));
  expect(offered(OrderType.TYPE_TAKE_AWAY)).toEqual([1, '2']);
  expect(offered(OrderType.TYPE_PREORDER)).toEqual([3]);
  expect(offered(OrderType.TYPE_IN_INSTITUTION)).toEqual([]);
  expect(offered(OrderType.TYPE_DELIVERY)).toHaveLength(3);
  expect(offered(OrderType.TYPE_PREORDER, false)).toHaveLength(3);
});

// Of two points with equal coordinates the first one stays. An empty list counts as no card, and a
// latitude of 0 as no place.
it('marks one point a place, and only points with a card', () => {
  const card = [{ id: 1 }];
  const points: SalePoint[] = [
    { id: 'first', latitude: 59.9, longitude: 30.3, mobile_app_content_items: card },
    { id: 'same place', latitude: 59.9, longitude: 30.3, mobile_app_content_items: card },
    { id: 'no card', latitude: 59.8, longitude: 30.3, mobile_app_content_items: [] },
    { id: 'no place', latitude: 0, longitude: 30.3, mobile_app_content_items: card },
  ];
  expect(ids(markedPoints(points))).toEqual(['first']);
});

// The texts give the longitude first, with or without a blank after the comma. Three numbers or
// null are left out, so the latitude is (55.7 + 55.9) / 2 = 55.8.
it('finds the middle of the points that say where they are', () => {
  const coords = ['(37.6,55.7)', '(37.8, 55.9)', '(1,2,3)', null];
  const centre = centreOf(coords.map((address_coord, id) => ({ id, address_coord }) as SalePoint));
  expect(centre?.latitude).toBeCloseTo(55.8);
  expect(centre?.longitude).toBeCloseTo(37.7);
  expect(centreOf([{ id: 1 }])).toBeUndefined();
});

// Case doesn't matter, and a part of a word is enough: "покровк" is found in three different
// endings. Without a search text all points stay.
it('searches names and addresses, and descriptions on the list only', () => {
  const points = [
    { id: 'name', name: 'На Покровке' },
    { id: 'address', address_street: 'ул. ПОКРОВКА, 27' },
    { id: 'words', short_description: 'Рядом с Покровкой' },
    { id: 'other', name: 'На Мясницкой' },
  ];
  expect(ids(findInList(points, 'покровк'))).toEqual(['name', 'address', 'words']);
  expect(ids(findOnMap(points, 'ПОКРОВК'))).toEqual(['name', 'address']);
  expect(findInList(points, undefined)).toHaveLength(4);
});

// A zone is either a list of rings or one ring encoded as JSON twice. The point with latitude 0 is
// dropped from its ring, an empty ring stays, and a text that can't be read gives no rings.
it('reads delivery zones in both of their forms', () => {
  const ring = [
    { latitude: 1, longitude: 2 },
    { latitude: 0, longitude: 5 },
    { latitude: 3, longitude: 4 },
  ];
  const drawn = [
    [1, 2],
    [3, 4],
  ];
  expect(prepareDeliveryZones([ring, []])).toEqual([drawn, []]);
  expect(prepareDeliveryZones(JSON.stringify(JSON.stringify(ring)))).toEqual([drawn]);
  expect(prepareDeliveryZones('spoilt')).toEqual([]);
});
