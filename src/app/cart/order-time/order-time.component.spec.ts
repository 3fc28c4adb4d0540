/*
 * Renders the time component alone, with a stubbed edition, and judges it by its buttons: their
 * texts, their number and what a click emits.
 */
import { TestBed } from '@angular/core/testing';
import { OrgService } from '../../core/org/org.service';
import { OrderTimeComponent } from './order-time.component';

/**
 * Gives two periods of two hours: 10 becomes 10:00 to 12:00, and 14 becomes 14:00 to 16:00.
 */
const PERIODS = [10, 14].map((hour) => ({
  id: hour,
  start_period: `2026-01-01 ${hour}:00:00`,
  end_period: `2026-01-01 ${hour + 2}:00:00`,
}));
const date = new Date('2026-12-25T13:15');

/**
 * The inputs go in before the first detectChanges, because date is required and reading it unset
 * throws. A test's own inputs override the shared date.
 */
function show(inputs: Record<string, unknown>, edition = {}) {
  TestBed.configureTestingModule({ providers: [{ provide: OrgService, useValue: { edition } }] });
  const fixture = TestBed.createComponent(OrderTimeComponent);
  for (const [name, value] of Object.entries({ date, ...inputs })) {
    fixture.componentRef.setInput(name, value);
  }
  const chosen = vi.fn();
  fixture.componentInstance.change.subscribe(chosen);
  fixture.detectChanges();
  const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  return { chosen, buttons, texts: buttons.map((button) => button.textContent?.trim()) };
}

it('offers the nearest time and an exact one', () => {
  const { chosen, buttons, texts } = show({ isNearestTime: false });
  expect(texts.slice(0, 2)).toEqual(['В ближайшее время', 'Ко времени']);
  buttons[0]?.click();
  // The date and the empty period are the inputs handed back as they were: a choice replaces only
  // its own part.
  expect(chosen).toHaveBeenCalledWith({ date, isNearestTime: true, intervalPeriod: {} });
});

it('offers the periods of a day', () => {
  const { chosen, buttons, texts } = show({ deliveryType: 'interval', intervalPeriods: PERIODS });
  expect([texts[0], ...texts.slice(2)]).toEqual(['В период', '10:00 - 12:00', '14:00 - 16:00']);
  // Index 3 is the second period: one mode comes first, the button at index 1 is left out of the
  // comparison above, and the periods start at index 2.
  buttons[3]?.click();
  expect(chosen).toHaveBeenCalledWith({ date, isNearestTime: false, intervalPeriod: PERIODS[1] });
});

it('asks one brand’s guests for a day only, and only when they want another', () => {
  expect(show({}, { hasTypeByShowcase: true }).buttons).toHaveLength(2);
  // TestBed can't be configured again once it has created a component, so the second show needs a
  // reset.
  TestBed.resetTestingModule();
  expect(show({ isNearestTime: false }, { hasTypeByShowcase: true }).buttons).toHaveLength(3);
});
