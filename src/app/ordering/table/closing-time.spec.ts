/*
 * Checks `closingTime` on made-up weeks with the same hours every day, above all around midnight
 * and between two ranges.
 */
import { WEEKDAYS, type WorkSchedule } from '../../backend/types/work-schedule';
import { closingTime } from './closing-time';

/** The same hours every day, as HH:MM HH:MM. */
function daily(...hours: string[]): WorkSchedule {
  // '10:00 22:00' splits into 10, 00, 22, 00, so index 2 is the closing hour. A single range gives
  // plain texts, several give arrays.
  const part = (index: number) => {
    const values = hours.map((times) => times.split(/[ :]/)[index]!);
    return Object.fromEntries(WEEKDAYS.map((day) => [day, values.length > 1 ? values : values[0]!]));
  };
  return {
    in_work: part(0),
    time_start_hours: part(0),
    time_start_minutes: part(1),
    time_end_hours: part(2),
    time_end_minutes: part(3),
  };
}

// At 01:30 the range begun yesterday at 18:00 still holds; at 02:00 sharp it is over, and the next
// closing is tomorrow's.
it.each([
  ['12:00', ['10:00 22:00'], '1 22:00'],
  ['23:00', ['10:00 22:00'], '1 22:00'],
  ['23:00', ['18:00 02:00'], '2 02:00'],
  ['01:30', ['18:00 02:00'], '1 02:00'],
  ['02:00', ['18:00 02:00'], '2 02:00'],
  ['12:00', ['10:00 00:00'], '2 00:00'],
  ['09:00', ['10:00 14:00', '17:00 23:00'], '1 14:00'],
  ['15:00', ['10:00 14:00', '17:00 23:00'], '1 23:00'],
  ['23:30', ['10:00 14:00', '17:00 23:00'], '1 23:00'],
])('at %s a venue open %j closes on day %s', (now, hours, closes) => {
  const time = closingTime(daily(...hours), new Date(`2027-03-01T${now}`));
  const [day, clock] = closes.split(' ');
  expect(time).toEqual(new Date(`2027-03-0${day}T${clock}`));
});

it('knows no closing time without hours', () => {
  expect(closingTime({})).toBeUndefined();
  // '--' isn't a number, so the result is an invalid date rather than undefined.
  expect(closingTime(daily('--:-- --:--'))?.getTime()).toBeNaN();
});
