/*
 * Lets a page stand open over midnight and counts how often `reloadOnNewDay` reloads its model.
 * The clock is set by hand, and `returned` tells that the guest is back.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { AppDevice } from '../../platform/app-device';
import type { LoadableModel } from './loadable-model';
import { reloadOnNewDay } from './reload-on-new-day';

const reload = vi.fn(async () => null);

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class CafesPage {
  constructor() {
    reloadOnNewDay(() => ({ reload }) as unknown as LoadableModel);
  }
}

it('reads a page anew when the guest comes back on another day, and again until that works', async () => {
  // Only `Date` is faked, so promises and timers run as usual. Times without an offset are read as
  // local time, so the day changes alike in any time zone.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-25T22:00') });
  const returned = new Subject<void>();
  TestBed.configureTestingModule({ providers: [{ provide: AppDevice, useValue: { returned } }] });
  TestBed.createComponent(CafesPage);
  const comeBack = async (time: string) => {
    vi.setSystemTime(new Date(`2026-12-${time}`));
    returned.next();
    // Runs the effect that compares the days; the turn after it lets the outcome of `reload` be
    // noted.
    TestBed.tick();
    await Promise.resolve();
    return reload.mock.calls.length;
  };
  expect(await comeBack('25T23:59')).toBe(0);
  reload.mockRejectedValueOnce(new Error('offline'));
  // The counts add up. This reload fails, so the 25th stays the remembered day and 08:01 tries
  // again; that one works, the 26th is remembered, and 08:02 adds nothing.
  expect(await comeBack('26T08:00')).toBe(1);
  expect(await comeBack('26T08:01')).toBe(2);
  expect(await comeBack('26T08:02')).toBe(2);
  vi.useRealTimers();
});
