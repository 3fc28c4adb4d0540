/*
 * Checks how weekly schedules are told as text, merged, and turned into an open state and a
 * closing time. Schedules are built from short interval strings, and moments are passed in as
 * fixed dates wherever the result depends on them. Much of it concerns hours that run past
 * midnight, which belong to the day they began on.
 */
import { closingTime, getTodaySchedule, isOpen, mergeWorkSchedules } from './work-schedule';
import { WEEKDAYS, type WorkSchedule } from '../backend/types/work-schedule';

const always = <T>(value: T) => Object.fromEntries(WEEKDAYS.map((day) => [day, value]));

/** The same hours on every day, given as "HH:MM-HH:MM". */
function daily(...intervals: string[]): WorkSchedule {
  // Picks one of the four pieces: "10:00-22:00" splits into 10, 00, 22 and 00. A single interval
  // gives each day a plain string, several give it a list, so both shapes of a schedule are tried.
  const part = (index: number) => {
    const values = intervals.map((interval) => interval.split(/[:-](?!-)/)[index]!);
    return always(values.length > 1 ? values : values[0]!);
  };
  return {
    in_work: always(true),
    time_start_hours: part(0),
    time_start_minutes: part(1),
    time_end_hours: part(2),
    time_end_minutes: part(3),
  };
}

it.each([
  [['10:00-22:00'], 'Открыто с 10:00 до 22:00', '10:00 - 22:00'],
  [['09:00-13:00', '13:00-18:00'], 'Открыто с 09:00 до 18:00', 'с 09:00 - 18:00'],
  [['09:00-12:00', '12:00-15:00', '15:00-20:30'], 'Открыто с 09:00 до 20:30', 'с 09:00 - 20:30'],
  [['18:00-23:59', '00:00-02:00'], 'Открыто с 18:00 до 02:00', 'с 18:00 - 02:00'],
  [
    ['09:00-13:00', '14:00-18:00'],
    'Открыто с 09:00 до 13:00, с 14:00 до 18:00',
    'с 09:00 - 13:00, с 14:00 - 18:00',
  ],
])('tells the hours %j', (intervals, period, shortPeriod) => {
  // No date is passed, so the real current day is used; the hours are the same on all days, which
  // keeps the result stable. Intervals that touch are told as one, also 23:59 with 00:00.
  expect(getTodaySchedule(daily(...intervals))).toEqual({
    period,
    shortPeriod,
    is_all_day: false,
    working_today: true,
    available_hours: false,
  });
});

it('knows nothing without a schedule, and a day off by its name', () => {
  expect(getTodaySchedule(null)).toMatchObject({ period: '', working_today: false });
  // No day is marked as working, yet the hours are still told; only working_today changes.
  const closed = getTodaySchedule({ ...daily('10:00-22:00'), in_work: {} });
  expect(closed).toMatchObject({ period: 'Открыто с 10:00 до 22:00', working_today: false });
  expect(getTodaySchedule({ in_work: always(true) }).period).toBe('');
});

it('joins further intervals to the main hours', () => {
  const main = daily('09:00-13:00');
  const further = daily('14:00-18:00', '19:00-21:00');
  const merged = mergeWorkSchedules(JSON.stringify(main), JSON.stringify(further));
  expect(merged.time_start_hours?.mon).toEqual(['09', '14', '19']);
  expect(merged.time_end_minutes?.sun).toEqual(['00', '00', '00']);
  // Without a list of intervals there is nothing to join.
  expect(mergeWorkSchedules(main, daily('14:00-18:00'))).toEqual(main);
  expect(mergeWorkSchedules('', null)).toEqual({});
});

/** Friday is 1 January. */
const at = (day: number, time: string) => new Date(`2027-01-0${day}T${time}`);

// Closing times are inclusive to the minute: 18:00 is open, 18:01 is not. With 18:00-02:00,
// Saturday 01:00 still belongs to Friday, while Friday 01:00 would belong to Thursday. Equal start
// and end mean the whole day, and hours without numbers leave the decision to the day alone.
it.each<[hours: string[], open: [number, string][], closed: [number, string][]]>([
  [
    ['09:00-18:00'],
    [
      [1, '09:00'],
      [1, '18:00'],
    ],
    [
      [1, '08:59'],
      [1, '18:01'],
      [2, '12:00'],
    ],
  ],
  [
    ['09:00-14:00', '17:00-22:00'],
    [
      [1, '13:00'],
      [1, '19:00'],
    ],
    [[1, '15:00']],
  ],
  [
    ['18:00-02:00'],
    [
      [1, '23:00'],
      [2, '01:00'],
    ],
    [
      [1, '01:00'],
      [2, '03:00'],
      [2, '23:00'],
    ],
  ],
  [
    ['18:00-23:59', '00:00-02:00'],
    [
      [1, '23:00'],
      [2, '01:00'],
    ],
    [[1, '01:00']],
  ],
  [
    ['00:00-00:00'],
    [
      [1, '00:00'],
      [1, '23:59'],
    ],
    [[2, '12:00']],
  ],
  [['--:-----:--'], [[1, '04:00']], [[2, '04:00']]],
])('a bar with the hours %j on Fridays is open then only', (hours, open, closed) => {
  const fridays = { ...daily(...hours), in_work: { fri: '1' } };
  for (const [day, time] of open) {
    expect(isOpen(fridays, at(day, time)), `${day} ${time}`).toBe(true);
  }
  for (const [day, time] of closed) {
    expect(isOpen(fridays, at(day, time)), `${day} ${time}`).toBe(false);
  }
});

it('shows a bar that is still open the hours of the evening before', () => {
  const fridays = { ...daily('18:00-02:00'), in_work: { fri: '1' } };
  const works = (day: number, time: string) => getTodaySchedule(fridays, at(day, time)).working_today;
  // Friday 01:00 counts because Friday itself is a working day, Saturday 01:00 because Friday's
  // evening still runs; at 02:00 that evening is over.
  expect([works(1, '01:00'), works(2, '01:00'), works(2, '02:00')]).toEqual([true, true, false]);
});

// The last column is a day of March 2027 and a time. After the day's last interval the closing
// that has passed is given, as 22:00 at 23:00. At exactly 02:00 the night before is done and the
// next closing counts. Hours around the clock run on for a week: from day 1 to 23:59 on day 8, or
// to midnight on day 9.
it.each([
  ['12:00', ['10:00-22:00'], '1 22:00'],
  ['23:00', ['10:00-22:00'], '1 22:00'],
  ['23:00', ['18:00-02:00'], '2 02:00'],
  ['01:30', ['18:00-02:00'], '1 02:00'],
  ['02:00', ['18:00-02:00'], '2 02:00'],
  ['12:00', ['10:00-00:00'], '2 00:00'],
  ['23:30', ['00:00-23:59'], '8 23:59'],
  ['23:30', ['00:00-00:00'], '9 00:00'],
  ['23:30', ['00:00-02:00', '18:00-23:59'], '2 02:00'],
  ['09:00', ['10:00-14:00', '17:00-23:00'], '1 14:00'],
  ['15:00', ['10:00-14:00', '17:00-23:00'], '1 23:00'],
  ['23:30', ['10:00-14:00', '17:00-23:00'], '1 23:00'],
])('at %s a venue open %j closes on day %s', (now, hours, closes) => {
  const time = closingTime(daily(...hours), new Date(`2027-03-01T${now}`));
  const [day, clock] = closes.split(' ');
  expect(time).toEqual(new Date(`2027-03-0${day}T${clock}`));
});

it('knows no closing time without hours', () => {
  expect(closingTime({})).toBeUndefined();
  expect(closingTime(JSON.parse('{"in_work":null}') as WorkSchedule)).toBeUndefined();
  // Hours that are no numbers give an invalid Date, not undefined, so a caller that checks only
  // for undefined would let it through.
  expect(closingTime(daily('--:-----:--'))?.getTime()).toBeNaN();
});
