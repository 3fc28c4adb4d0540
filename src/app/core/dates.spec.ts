/*
 * Checks that moments are read and shown in local time, that texts naming no real day are refused,
 * and that a written day is taken from its digits alone.
 */
import { clockTime, isSameMinute, timeSpan, toDate, toIsoDay, writtenDay } from './dates';

it('writes days and times by the phone’s own clock', () => {
  expect(toIsoDay(toDate('1990-02-03'))).toBe('1990-02-03');
  expect(clockTime(new Date(2024, 2, 5, 0, 7))).toBe('00:07');
  expect(timeSpan('2024-03-05 09:05:00', new Date(2024, 2, 5, 18))).toBe('с 09:05 до 18:00');
});

it.each([
  ['2024-03-05 09:05:01', true],
  ['2024-03-05 09:06:00', false],
  ['2024-03-06 09:05:59', false],
])('%s is the same minute as 09:05:59 of March 5: %s', (moment, isSame) => {
  // Seconds don't count, so 09:05:01 matches 09:05:59; the last row has the same clock time but
  // another day.
  expect(isSameMinute(toDate(moment), new Date(2024, 2, 5, 9, 5, 59))).toBe(isSame);
});

it.each(['0000-00-00', '-0001-11-30 00:00:00', '2024-05-00 10:00', 'soon'])('%s is no date', (text) => {
  expect(toDate(text).getTime()).toBeNaN();
  expect(writtenDay(text)).toBeUndefined();
});

// Converted to local time, the last text would be January 15 in zones east of Greenwich.
it.each(['1992-01-14', '19920114', '1992-01-14 00:00:00+14', '1992-01-14T23:30:00.000Z'])(
  'a birthday written as %s is January 14 everywhere',
  (text) => expect(writtenDay(text)).toBe('1992-01-14'),
);
