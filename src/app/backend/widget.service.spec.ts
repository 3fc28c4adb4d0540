/*
 * Checks how WidgetService passes calls on to an engine made of mocks: late when the engine comes
 * late, once for a burst of embeds, and not at all after closeForGood.
 */
import { TestBed } from '@angular/core/testing';
import { ecom, type WidgetEngine } from './tracker/ecom';
import { WidgetService } from './widget.service';

afterEach(() => {
  // The engine hangs on an object outside TestBed, so it would stay there for the next test.
  delete ecom().widget;
  vi.useRealTimers();
});

it('keeps calls until the engine has loaded', () => {
  const widgets = TestBed.inject(WidgetService);
  widgets.loadBundle('widget');
  widgets.show('hash', null);
  const show = vi.fn();
  ecom().widget = { show } as unknown as WidgetEngine;
  // The engine must be in place before this event: the load handler empties the queue through
  // callEngine, which would queue the calls again without one.
  document.querySelector('script[src*=widget]')?.dispatchEvent(new Event('load'));
  expect(show.mock.calls).toEqual([['hash', null, undefined]]);
});

it('embeds the last of several, and closes it by its hash', async () => {
  vi.useFakeTimers();
  const embed = vi.fn(async () => 'show');
  const close = vi.fn();
  ecom().widget = { embed, close } as unknown as WidgetEngine;
  const widgets = TestBed.inject(WidgetService);
  widgets.callEmbed.next(['first', 'a']);
  await vi.advanceTimersByTimeAsync(300);
  widgets.callEmbed.next(['second', 'b']);
  // The second call at 300 ms restarts the wait of 1000 ms, so the embed comes at 1300 ms and
  // "first" is dropped.
  await vi.advanceTimersByTimeAsync(1000);
  expect(embed.mock.calls).toEqual([['second', 'b', undefined]]);

  widgets.close('first', null);
  widgets.close('second', null);
  // The show id comes from a promise, so the engine's close runs only after pending promises have
  // settled.
  await vi.advanceTimersByTimeAsync(0);
  expect(close.mock.calls).toEqual([['second', 'show']]);
});

it('shows nothing more once it is closed for good', () => {
  const widgets = TestBed.inject(WidgetService);
  const [show, closeAll] = [vi.fn(), vi.fn()];
  ecom().widget = { show, closeAll } as unknown as WidgetEngine;
  widgets.closeForGood();
  widgets.show('hash', null);
  expect(closeAll).toHaveBeenCalledOnce();
  expect(show).not.toHaveBeenCalled();
});
