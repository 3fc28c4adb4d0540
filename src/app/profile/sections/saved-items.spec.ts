/*
 * Checks that `SavedItems` ignores a tap which follows a deletion too closely.
 */
import { TestBed } from '@angular/core/testing';
import { AlertService } from '../../core/alert/alert.service';
import { SavedItems } from './saved-items';

it('deletes one item for two taps, and the next a second later', async () => {
  // The pause is measured with `performance.now()`, so the clock has to stand still between the
  // steps.
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [{ provide: AlertService, useValue: {} }] });
  const cards = TestBed.runInInjectionContext(() => new SavedItems<{ id: string }>(async () => []));
  const deleted: string[] = [];
  const tapBin = (id: string) => cards.delete(id, async () => deleted.push(id));

  expect(await tapBin('1')).toBe(true);
  vi.advanceTimersByTime(900);
  // After 900 ms the tap is dropped and its callback never runs; at 1000 ms the same card can go.
  expect(await tapBin('2')).toBe(false);
  vi.advanceTimersByTime(100);
  expect(await tapBin('2')).toBe(true);
  expect(deleted).toEqual(['1', '2']);
  vi.useRealTimers();
});
