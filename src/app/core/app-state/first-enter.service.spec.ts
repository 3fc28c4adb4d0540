/*
 * Walks the first-start marker through each stored value and checks three things: whether it
 * counts as a first start, what a further start makes of it, and what a sync makes of it.
 */
import { TestBed } from '@angular/core/testing';
import { SettingsService } from '../storage/settings.service';
import { FirstEnterService } from './first-enter.service';

it.each([
  // stored, first?, after a start, after a sync
  [undefined, true, 'one', 'one_sync'],
  ['one', true, 'two', 'one_sync'],
  ['one_sync', true, 'two', 'one_sync'],
  ['two', false, 'two', 'two_sync'],
  ['two_sync', false, 'two', 'two_sync'],
  ['', false, '', 'two_sync'],
])('goes on from %j', (stored, isFirst, afterStart, afterSync) => {
  // A plain Map is enough here, as the service calls only get and set.
  const settings = new Map([['isFirstEnter', stored]]);
  TestBed.configureTestingModule({ providers: [{ provide: SettingsService, useValue: settings }] });
  const entered = TestBed.inject(FirstEnterService);
  expect(entered.isFirstEnter).toBe(isFirst);
  entered.setIsFirstEnter();
  expect(entered.getRawIsFirstEnter()).toBe(afterStart);
  // Puts the starting value back, so that the sync is judged from it: 'one' has just become 'two',
  // which would give 'two_sync' instead of 'one_sync'.
  settings.set('isFirstEnter', stored);
  entered.setIsFirstEnterAfterSync();
  expect(entered.getRawIsFirstEnter()).toBe(afterSync);
});
