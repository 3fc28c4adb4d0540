/*
 * Checks the latest birth date that is allowed, at ordinary dates and on 29 February, and how the
 * shared record tells a cancel from a choice.
 */
import { BirthdayDateSettingsService } from './birthday-date-settings.service';

afterEach(() => vi.useRealTimers());

it.each([
  [new Date(2026, 11, 20), '2008-12-20'],
  [new Date(2027, 0, 5), '2009-01-05'],
  [new Date(2028, 1, 29), '2010-02-28'],
])('on %s the youngest buyers were born on %s', (today, birthDate) => {
  // The service reads the current date itself, so the clock has to be set before the call.
  vi.useFakeTimers({ now: today });
  expect(new BirthdayDateSettingsService().getMaxBirthDate()).toBe(birthDate);
});

it('takes a tap on the buttons of the picker for a choice, but for a cancel', () => {
  const service = new BirthdayDateSettingsService();
  const settings = service.birthdayDateSettings;
  service.setBirthdayDateSettings();
  const picker: { value?: string } = {};

  settings.setProp('isCanceled');
  settings.setDateValue(picker);
  expect([settings.birthDateNotSelected, picker.value]).toEqual([true, undefined]);

  // The call before has removed isCanceled, so this tap counts as a choice, and the untouched
  // picker gets the latest date.
  settings.setDateValue(picker);
  expect([settings.birthDateNotSelected, picker.value]).toEqual([false, settings.maxBirthdayDate]);
});
