/*
 * Checks how backend dates are read, shown and grouped, and how long texts are cut. The pipes are
 * called directly through transform, without a template; only DatexPipe needs Angular's injector,
 * for its locale.
 */
import { registerLocaleData } from '@angular/common';
import russian from '@angular/common/locales/ru';
import { LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { parseBackendDate } from '../dates';
import { DatexPipe } from './datex.pipe';
import { GroupByPipe } from './group-by.pipe';
import { TruncatePipe } from './truncate.pipe';

// Without a zone the time is local; with one it is converted, so 01:07 at +03:30 is 21:37 UTC of
// the day before. A zone after a bare day is refused. Months count from 0, so 2 is March.
it.each([
  ['2024-03-05 14:07:09', new Date(2024, 2, 5, 14, 7, 9)],
  ['20240305', new Date(2024, 2, 5)],
  [' 2024-03-05T1407 ', new Date(2024, 2, 5, 14, 7)],
  ['2024-03-05T14:07:09.5Z', new Date(Date.UTC(2024, 2, 5, 14, 7, 9, 500))],
  ['2024-03-05T01:07:00+03:30', new Date(Date.UTC(2024, 2, 4, 21, 37))],
  ['2024-03-05T23:07-0500', new Date(Date.UTC(2024, 2, 6, 4, 7))],
  ['05.03.2024', undefined],
  ['2024-03-05Z', undefined],
])('reads the date %s', (text, date) => {
  expect(parseBackendDate(text)).toEqual(date);
});

it('formats dates of the backend in the words of the app', () => {
  // formatDate throws for a locale whose data isn't registered.
  registerLocaleData(russian);
  TestBed.configureTestingModule({ providers: [{ provide: LOCALE_ID, useValue: 'ru' }] });
  const datex = TestBed.runInInjectionContext(() => new DatexPipe());
  expect(datex.transform('2024-03-05 14:07:09', 'dd.MM.yyyy')).toBe('05.03.2024');
  expect(datex.transform('2024-03-05 14:07:09', 'd MMMM, HH:mm')).toBe('5 марта, 14:07');
  expect([datex.transform(null), datex.transform('0000-00-00')]).toEqual(['', '']);
});

it('groups messages by their day, newest first as they came', () => {
  const messages = ['2024-03-05 14:07', '2024-03-05 09:00', '2024-03-04 23:59'].map((at) => ({ at }));
  const days = new GroupByPipe().transform(messages, 'at', true);
  // Groups stand in the order in which their days first appear, and the key is the first item's
  // own text, not the day.
  expect(days.map((day) => day.data.length)).toEqual([2, 1]);
  expect(days[1]?.key).toBe('2024-03-04 23:59');
});

const NAME = 'Большой капучино на овсяном молоке';

// The first 30 characters end in "мо"; cutting whole words goes back to the last space, after 27.
// A single long word has no space and is cut at the limit.
it.each([
  [NAME, 30, true, 'Большой капучино на овсяном...'],
  [NAME, 30, false, 'Большой капучино на овсяном мо...'],
  ['Капучино', 8, true, 'Капучино'],
  ['Капучинокапучино', 8, true, 'Капучино...'],
])('cuts %s to %i characters, whole words: %s', (text, limit, wholeWords, shown) => {
  expect(new TruncatePipe().transform(text, limit, wholeWords)).toBe(shown);
});
