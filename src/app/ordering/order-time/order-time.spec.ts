/*
 * Checks how a buyer's wish, a shop's rules and a clock reading turn into an order time. Shops are
 * variants spread from one set of rules, so a case differs from the base only in the fields it
 * overrides. The clock is passed in as an argument, which makes the results independent of the day
 * on which the tests run. Cases for exact and nearest times come first, then those for shops that
 * sell by periods.
 */
import type { DayDeliveryTime, FullDeliveryTime, IntervalPeriod } from '../../backend/types/shop-settings';
import { WEEKDAYS, type Weekday } from '../../backend/types/work-schedule';
import { computeOrderTime, isOrderable, type OrderTimeRules } from './order-time';

/**
 * The closing bound runs to the end of its minute, while the code compares whole minutes: "22:00"
 * becomes 22:00:59, and less the 30 minutes of SHOP the last time is still 21:30.
 */
const hours = (from: string, till: string): DayDeliveryTime => ({
  delivery_time_from: `${from}:00`,
  delivery_time_till: `${till}:59`,
});
/**
 * The outer span covers the break too; only the parts tell of the gap from 14:00 to 15:00. The
 * margins of SHOP don't apply at the break: 14:00 and 15:00 themselves can be ordered for.
 */
const withBreak: DayDeliveryTime = {
  ...hours('10:00', '22:00'),
  delivery_time_parts: [hours('10:00', '14:00'), hours('15:00', '22:00')],
};

/**
 * A closed day keeps its key and has null for its hours.
 */
function week(day: DayDeliveryTime, closed: Weekday[] = []): FullDeliveryTime {
  return Object.fromEntries(WEEKDAYS.map((key) => [key, closed.includes(key) ? null : day]));
}

/** Deliveries within the hour, every quarter, from half past ten till half past nine. */
const SHOP: OrderTimeRules = {
  schedule: week(hours('10:00', '22:00')),
  isInterval: false,
  wait: 60,
  step: 15,
  afterOpening: 30,
  beforeClosing: 30,
  days: 7,
  periods: [],
};
const SUNDAY_CLOSED = { ...SHOP, schedule: week(hours('10:00', '22:00'), ['sun']) };
const BREAK = { ...SHOP, schedule: week(withBreak) };
const BAR = { ...SHOP, schedule: week(hours('18:00', '02:00')) };
/**
 * The margin after opening already contains the wait, as OrderTimeService adds the two up: -30 +
 * 20 gives -10 here, as -30 + 60 gives 30 in SHOP.
 */
const DAY_AND_NIGHT = { ...SHOP, schedule: week(hours('00:00', '23:59')), wait: 20, afterOpening: -10 };
/**
 * Equal bounds mean open round the clock, not a day without hours.
 */
const NEVER_CLOSED = { ...SHOP, schedule: week(hours('09:00', '09:00')) };
const SATURDAY_CLOSED_BAR = { ...BAR, schedule: week(hours('18:00', '02:00'), ['sat']) };
const BREAK_TILL_NIGHT = {
  ...SHOP,
  schedule: week({
    ...hours('12:00', '02:00'),
    delivery_time_parts: [hours('12:00', '15:00'), hours('17:00', '02:00')],
  }),
};
/** Taken a little after closing, too. */
const LATE_MARGIN = { ...SHOP, schedule: week(hours('10:00', '23:45')), beforeClosing: -30 };
/**
 * From 22:50 an order is ready at 23:50. The next quarter would be midnight, after closing, so the
 * unrounded moment is the answer.
 */
const LATE_KITCHEN = { ...SHOP, schedule: week(hours('10:00', '23:59')), beforeClosing: 0 };
/**
 * The margin moves the first time to 12:30, past the end of the morning at 12:00, so that part
 * offers nothing and the next one begins at 16:00.
 */
const SHORT_MORNING = {
  ...SHOP,
  schedule: week({
    ...hours('10:00', '22:00'),
    delivery_time_parts: [hours('10:00', '12:00'), hours('16:00', '22:00')],
  }),
  wait: 180,
  afterOpening: 150,
};
/**
 * The margins cross: the first time would be 12:30 and the last 12:00. An overnight order still
 * gets 12:30 rather than no answer.
 */
const HOUR_A_DAY = { ...SHOP, schedule: week(hours('12:00', '12:30')) };
/**
 * Opening less 20 minutes would be 9:40, yet nothing is offered before the doors open at 10:00.
 */
const QUICK = { ...SHOP, wait: 10, afterOpening: -20 };

/** 2026-12-25 is a Friday. */
const at = (time: string) => new Date(`2026-12-${time}`);
const NEAREST = { date: null, isNearestTime: true, intervalPeriod: {} };

// The loop over time zones leaves its last one set, which would otherwise leak into the tests that
// follow.
afterEach(() => vi.unstubAllEnvs());

// The first row traced: 12:07 and a wait of 60 make 13:07, rounded up to the quarter 13:15. From
// 20:31 it would be 21:31, a minute past the last time, so the answer is the next opening with its
// margin, 10:30.
it.each([
  ['in the middle of the day', SHOP, '25T12:07', '25T13:15'],
  ['on a quarter already', SHOP, '25T12:15', '25T13:15'],
  ['before opening', SHOP, '25T07:00', '25T10:30'],
  ['in the last minute', SHOP, '25T20:30', '25T21:30'],
  ['a minute later', SHOP, '25T20:31', '26T10:30'],
  ['after closing', SHOP, '25T23:50', '26T10:30'],
  ['before a day off', SUNDAY_CLOSED, '26T21:45', '28T10:30'],
  ['on a day off', SUNDAY_CLOSED, '27T12:00', '28T10:30'],
  ['before the break', BREAK, '25T12:50', '25T14:00'],
  ['into the break', BREAK, '25T13:05', '25T15:00'],
  ['past midnight', BAR, '25T23:20', '26T00:30'],
  ['where it is always open', DAY_AND_NIGHT, '25T10:00', '25T10:30'],
  ['where it is always open, just before midnight', DAY_AND_NIGHT, '25T23:58', '26T00:30'],
  ['after midnight', BAR, '26T00:05', '26T01:15'],
  ['after midnight, before a day off', SATURDAY_CLOSED_BAR, '26T00:05', '26T01:15'],
  ['after midnight and a break', BREAK_TILL_NIGHT, '26T00:05', '26T01:15'],
  ['after the last minute past midnight', BAR, '26T00:35', '26T18:30'],
  ['past midnight, where only a margin leads there', LATE_MARGIN, '25T23:10', '26T10:30'],
  ['just before the hour at which it would close', NEVER_CLOSED, '25T08:07', '25T09:15'],
  ['in the last minutes, between two times on offer', LATE_KITCHEN, '25T22:50', '25T23:50'],
  ['where a morning is too short for any order', SHORT_MORNING, '25T08:00', '25T16:00'],
  ['overnight, where every day is too short', HOUR_A_DAY, '25T23:00', '26T12:30'],
  ['overnight, where it would be ready before the opening', QUICK, '25T23:00', '26T10:00'],
])('finds the nearest time %s', (_, shop, now, nearest) => {
  // The rows hold strings because a time without an offset is read in the current zone; a Date
  // made before the zone is set would be another moment.
  for (const zone of ['Europe/Moscow', 'Asia/Vladivostok', 'America/New_York']) {
    vi.stubEnv('TZ', zone);
    const time = computeOrderTime(NEAREST, shop, at(now));
    // The zone stands on both sides so that a failure names it.
    expect([zone, time?.date, time?.isNearestTime]).toEqual([zone, at(nearest), true]);
  }
});

it.each([
  ['today', SHOP, '25T18:40', true],
  ['too soon', SHOP, '25T12:59', false],
  ['at the last minute', SHOP, '25T21:30', true],
  ['after the last minute', SHOP, '25T21:31', false],
  ['on a day off', SUNDAY_CLOSED, '27T15:00', false],
  ['within the break', BREAK, '25T14:30', false],
  ['after the break', BREAK, '25T15:00', true],
  ['late at night', BAR, '25T23:00', true],
  ['past midnight', BAR, '26T01:30', true],
  ['past midnight, before a day off', SATURDAY_CLOSED_BAR, '26T01:30', true],
  ['past midnight, after a day off', SATURDAY_CLOSED_BAR, '27T01:30', false],
  ['after the last minute past midnight', BAR, '26T01:31', false],
  ['where it never closes', NEVER_CLOSED, '26T09:05', true],
])('knows whether an order can be had %s', (_, shop, time, isPossible) => {
  expect(isOrderable(at(time), shop, at('25T12:00'))).toBe(isPossible);
});

it('keeps an exact time, and starts anew from one that has become impossible', () => {
  const exact = { date: at('26T18:45'), isNearestTime: false, intervalPeriod: {} };
  const time = computeOrderTime(exact, SUNDAY_CLOSED, at('25T12:07'));
  expect(time).toMatchObject({ date: at('26T18:45'), isNearestTime: false, minutesOptions: '00,15,30,45' });
  // The lower limit isn't rounded to a quarter: 12:07 + 60 minutes. The upper one is 7 days after
  // it, at the last time of the day, 22:00 less 30 minutes.
  expect([time?.minDate, time?.maxDate]).toEqual([at('25T13:07'), new Date('2027-01-01T21:30')]);

  const late = computeOrderTime(exact, SUNDAY_CLOSED, at('26T21:00'));
  expect(late).toMatchObject({ date: at('28T10:30'), isNearestTime: true });
});

// A night's end belongs to the day on which it begins: with 0 days ahead the limit is 01:30
// counted as hour 25 of the 25th.
it.each([
  [0, '26T01:30'],
  [2, '28T01:30'],
])('offers the whole night of the last day, %s days ahead', (days, last) => {
  expect(computeOrderTime(NEAREST, { ...BAR, days }, at('25T20:00'))?.maxDate).toEqual(at(last));
});

it('has no time for a shop that never works', () => {
  const closed = { ...SHOP, schedule: week(hours('10:00', '22:00'), [...WEEKDAYS]) };
  expect(computeOrderTime(NEAREST, closed, at('25T12:00'))).toBeUndefined();
});

/**
 * The bounds come as text and as milliseconds, and `next_period` is text where `id` is a number;
 * both pairs have to be understood. The date in 2020 doesn't matter, as only the clock time is
 * used. The last period leads to the first of the next day.
 */
const PERIODS: IntervalPeriod[] = [10, 14, 18].map((hour, index) => ({
  id: index + 1,
  start_period: `2020-01-01 ${hour}:00:00`,
  end_period: new Date(2020, 0, 1, hour + 4).getTime(),
  is_active: true,
  next_period: String(((index + 1) % 3) + 1),
  next_day: index === 2 ? 1 : 0,
}));
const BY_PERIODS = { ...SUNDAY_CLOSED, isInterval: true, wait: 0, step: 0, periods: PERIODS };

// At 12:00 the period from 10:00 is running and names the second, so 14:00 is the earliest start.
// At 19:00 the third names the first a day later; on Saturday that is a closed Sunday, hence the
// 28th.
it.each([
  ['25T12:00', undefined, '25', [2, 3], 2],
  ['25T12:00', 3, '25', [2, 3], 3],
  ['25T15:00', 2, '25', [3], 3],
  ['25T19:00', 3, '26', [1, 2, 3], 1],
  ['26T19:00', undefined, '28', [1, 2, 3], 1],
])('offers the periods that are left at %s when %s is chosen', (now, chosen, day, offered, period) => {
  const intervalPeriod = PERIODS.find(({ id }) => id === chosen) ?? {};
  const time = computeOrderTime({ date: at(now), isNearestTime: false, intervalPeriod }, BY_PERIODS, at(now));
  expect(time?.intervalPeriods.map(({ id }) => id)).toEqual(offered);
  expect([time?.date.getDate(), time?.intervalPeriod.id]).toEqual([Number(day), period]);
});

it('keeps a period for its day only, unless the buyer takes it along to another', () => {
  const evening = { date: at('25T18:00'), isNearestTime: false, intervalPeriod: PERIODS[2]! };
  const periodAt = (now: string, choice = evening) =>
    computeOrderTime(choice, BY_PERIODS, at(now))?.intervalPeriod.id;
  expect(periodAt('25T11:00')).toBe(3);
  expect(periodAt('26T11:00')).toBe(2);
  expect(periodAt('25T11:00', { ...evening, date: at('26T18:00') })).toBe(3);
});

// 366 days after 26 December 2026 is 27 December 2027, which shares day and month with tomorrow.
// The search has to compare whole dates, or it would stop on the closed Sunday.
it('looks for a day with periods also where tomorrow is the last day a year later', () => {
  const mornings = { ...BY_PERIODS, days: 366, periods: PERIODS.slice(0, 1) };
  const choice = { date: at('26T12:00'), isNearestTime: false, intervalPeriod: {} };
  expect(computeOrderTime(choice, mornings, at('26T12:00'))?.date).toEqual(at('28T10:00'));
});

it('takes the periods of a day from the backend where it has them', () => {
  const dated = ['26T10:00', '26T14:00', '28T10:00'].map((start, id) => ({
    id,
    start_period: at(start).getTime(),
    end_period: at(start).getTime() + 1,
  }));
  const shop = { ...BY_PERIODS, datedPeriods: dated };
  const choose = (date: Date, intervalPeriod = {}) =>
    computeOrderTime({ date, isNearestTime: false, intervalPeriod }, shop, at('25T12:00'));
  const first = choose(at('25T12:00'));
  expect(first?.intervalPeriods).toEqual(dated.slice(0, 2));
  // The upper limit is the start of the first period on the last day.
  expect([first?.minDate, first?.maxDate]).toEqual([at('26T10:00'), at('28T10:00')]);
  expect(choose(at('26T12:00'), dated[1])?.intervalPeriod).toEqual(dated[1]);
  expect(choose(at('28T12:00'), dated[1])?.intervalPeriod).toEqual(dated[2]);
});

it('takes orders for the day after tomorrow at the earliest where the kitchen needs it', () => {
  const shop = { ...BY_PERIODS, laterWeekdays: [2, 3] };
  const time = computeOrderTime(NEAREST, shop, at('25T12:00'));
  // The 27th is a Sunday and the 28th a Monday; the first Tuesday or Wednesday is the 29th. The
  // lower limit stays two days from now, whatever the weekday.
  expect([time?.date.getDate(), time?.minDate]).toEqual([29, at('27T12:00')]);
});
