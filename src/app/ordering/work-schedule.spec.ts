import { getTodaySchedule, mergeWorkSchedules } from './work-schedule';
import { WEEKDAYS, type WorkSchedule } from '../backend/types/work-schedule';

const always = <T>(value: T) => Object.fromEntries(WEEKDAYS.map((day) => [day, value]));

/** The same hours on every day, given as "HH:MM-HH:MM". */
function daily(...intervals: string[]): WorkSchedule {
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
