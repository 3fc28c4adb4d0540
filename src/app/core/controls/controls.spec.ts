/*
 * Tests three controls through what a user sees and does: the quantity buttons, the toggle row,
 * and the directive that holds back taps on a button that has just appeared. The first two share a
 * helper that renders a component, records what it emits and taps buttons by their spoken label.
 * The directive's tests run on fake timers and read the button's pointer-events style instead.
 */
import { ChangeDetectionStrategy, Component, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ButtonsToggleComponent } from './buttons-toggle.component';
import { OnceSeenDirective } from './once-seen.directive';
import { QuantityIncrementerComponent } from './quantity-incrementer.component';

async function show<T extends { change: { subscribe(next: (value: unknown) => void): unknown } }>(
  type: Type<T>,
  inputs: Record<string, unknown>,
) {
  const fixture = TestBed.createComponent(type);
  const changes: unknown[] = [];
  // Subscribes before the first rendering, since ButtonsToggleComponent already emits from
  // ngOnInit.
  fixture.componentInstance.change.subscribe((value) => changes.push(value));
  const set = async (values: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(values)) {
      fixture.componentRef.setInput(name, value);
    }
    await fixture.whenStable();
  };
  await set(inputs);
  const host = fixture.nativeElement as HTMLElement;
  const tap = async (name: string) => {
    host.querySelector<HTMLElement>(`[aria-label="${name}"]`)!.click();
    await fixture.whenStable();
  };
  return { changes, set, tap, text: () => host.textContent.trim(), host };
}

it('keeps the given quantity within its limits', async () => {
  const quantity = await show(QuantityIncrementerComponent, { value: 5, min: 1, max: 3 });
  // The 5 is brought down to the maximum, and the correction is emitted.
  expect([quantity.text(), quantity.changes]).toEqual(['3', [3]]);
  await quantity.set({ value: 2 });
  // A value within the limits is shown without being emitted, so the list still holds only the
  // earlier 3.
  expect([quantity.text(), quantity.changes]).toEqual(['2', [3]]);
});

it('counts from the single button on, without losing decimals', async () => {
  const quantity = await show(QuantityIncrementerComponent, { step: 0.1, suffix: 'кг' });
  expect([quantity.text(), quantity.changes]).toEqual(['0', []]);
  await quantity.tap('Добавить');
  await quantity.tap('Больше');
  await quantity.tap('Больше');
  // Plain addition would give 0.1 + 0.2 = 0.30000000000000004, so the steps have to be rounded.
  expect([quantity.text(), quantity.changes]).toEqual(['0.3 кг', [0.1, 0.2, 0.3]]);
});

const OPTIONS = [
  { value: 'map', name: 'Карта' },
  { value: 'info', name: 'Список' },
];

// The first entry of each list comes from ngOnInit, the other two from the taps. The unknown
// 'none' falls back to the first option when one is required and to undefined otherwise; only in
// the latter case does the second tap take the choice back.
it.each([
  [{ value: 'info' }, ['info', 'map', 'map']],
  [{ value: 'none' }, ['map', 'map', 'map']],
  [{ value: 'none', required: false }, [undefined, 'map', undefined]],
])('with %o two taps on the map select %j', async (inputs, changes) => {
  const toggle = await show(ButtonsToggleComponent, { options: OPTIONS, ...inputs });
  await toggle.tap('Карта');
  await toggle.tap('Карта');
  expect(toggle.changes).toEqual(changes);
  const active = toggle.host.querySelector('.buttons-toggle__item_active');
  // When the last change is undefined, the expected label is undefined too, which checks that no
  // button is active.
  expect(active?.getAttribute('aria-label') ?? undefined).toBe(changes.at(-1) && 'Карта');
});

@Component({
  selector: 'app-checkout',
  imports: [OnceSeenDirective],
  template: '<button onceSeen>Заказать</button>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Checkout {}

// The last column is the moment, in milliseconds from the start, at which taps are first let
// through. An event at 900 that starts the second anew moves it to 1900; a closing toast doesn't.
it.each([
  ['nothing happens', '', '', 1000],
  ['a page has come in', 'ionViewDidEnter', 'div', 1900],
  ['a sheet has gone', 'didDismiss', 'ion-modal', 1900],
  ['a notice has gone', 'didDismiss', 'ion-toast', 1000],
  ['somebody taps', 'pointerup', 'div', 1900],
])('takes the first tap a second after the button is in sight: %s', (_, event, place, begin) => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Checkout);
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  const takesTapAfter = (ms: number) => {
    vi.advanceTimersByTime(ms);
    fixture.detectChanges();
    return button.style.pointerEvents !== 'none';
  };
  const other = document.body.appendChild(document.createElement(place || 'div'));
  // The page event is sent without bubbling, so a listener further up can notice it only in the
  // capture phase.
  const happen = () =>
    event && other.dispatchEvent(new Event(event, { bubbles: event !== 'ionViewDidEnter' }));

  expect(takesTapAfter(900)).toBe(false);
  happen();
  // Checks both sides of the limit: for 1000 the clock goes from 900 to 999, still blocked, and
  // then to 1000.
  expect([takesTapAfter(begin - 901), takesTapAfter(1)]).toEqual([false, true]);
  // Whoever taps once it is there doesn't wait again.
  other.dispatchEvent(new Event('pointerup', { bubbles: true }));
  expect(takesTapAfter(0)).toBe(true);

  // Repeats the event right before the destruction, so that a wait it may have begun would show up
  // as a leftover timer.
  happen();
  fixture.destroy();
  expect(vi.getTimerCount()).toBe(0);
  other.remove();
  vi.useRealTimers();
});

it('lets nobody wait for more than two seconds, however often he taps', () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Checkout);
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  // Each round moves the clock on by 700; the numbers in the array only name the moments. The tap
  // at 1400 would stretch a wait without an upper limit to 2400, yet at 2100 the button must
  // already take taps.
  const takesTap = [700, 1400, 2100].map(() => {
    vi.advanceTimersByTime(700);
    fixture.detectChanges();
    document.dispatchEvent(new Event('pointerup'));
    return button.style.pointerEvents !== 'none';
  });
  expect(takesTap).toEqual([false, false, true]);
  fixture.destroy();
  vi.useRealTimers();
});
