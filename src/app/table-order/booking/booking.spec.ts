/*
 * Checks the times on offer, the time that a sign-up begins with, and how BookingForm sends a
 * request and remembers one whose answer got lost. Every opened form gets new stubs for the
 * backend, the alerts and the navigation. The preferences device can be handed in, so that what
 * one form has stored is found by the next.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import type { SignUpRequest } from '../../backend/types/table';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { SettingsService } from '../../core/storage/settings.service';
import { PreferencesDevice } from '../../platform/preferences-device';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { BookingForm } from './booking-form';
import { offeredHours, offeredMinutes, yearsLater } from './booking-times';
import { nearTime } from './sign-up.page';

it('offers the hours and minutes that can be booked', () => {
  // Only the hours of the bounds count: 12 − 9 gives the three hours from 9, and including the
  // last one adds 12.
  const day = { time_from: '09:30', time_till: '12:30' };
  expect([offeredHours(day, false), offeredHours(day, true)]).toEqual([
    [9, 10, 11],
    [9, 10, 11, 12],
  ]);
  // Here 2 − 18 + 1 is −15, which is raised to 0, so the list is empty instead of the call
  // failing.
  expect(offeredHours({ time_from: '18:00', time_till: '02:00' }, true)).toEqual([]);
  expect(offeredHours({ time_from: '18:00', time_till: '' }, true)).toEqual([]);
  expect(offeredMinutes({ time_step: 20 })).toEqual([0, 20, 40]);
  // 60 / 7 is rounded up to 9 steps, the last of which is 8 × 7 = 56.
  expect(offeredMinutes({ time_step: 7 }).at(-1)).toBe(56);
  expect(offeredMinutes({ time_step: 0 })).toEqual([]);
  // 29 February 2029 would roll over to 1 March; the changed month makes yearsLater take the last
  // day of February.
  expect(yearsLater(new Date(2028, 1, 29), 1)).toEqual(new Date(2029, 1, 28));
});

it.each([
  ['21:40', '10:00', '22:00', '22:00'],
  ['22:10', '10:00', '22:00', '22:00'],
  ['08:20', '10:00', '22:00', '10:00'],
  ['23:30', '10:00', '22:00', '10:00'],
  ['23:30', '', '22:00', '00:00'],
  ['11:00', '18:00', '02:00', '02:00'],
  ['00:15', '18:00', '02:00', '18:00'],
])('at %s the sign-up from %s till %s begins with %s', (now, from, till, time) => {
  // A date and time without a zone is read as local time, and nearTime reads local hours, so the
  // result doesn't depend on the zone of the machine.
  expect(nearTime(from, till, new Date(`2027-03-01T${now}`))).toBe(time);
});

const text = { header: '', message: '' };

async function open(device = new MemoryPreferences()) {
  const signUp = vi.fn(async (_request: SignUpRequest) => ({ success: true }));
  const alerts = {
    error: vi.fn(),
    confirm: vi.fn(async (_question: object) => true),
    alert: vi.fn(),
  };
  const nav = { openModal: vi.fn(async (): Promise<unknown> => undefined) };
  // A test may open several forms, and TestBed can't be configured again after an injection
  // without a reset.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      BookingForm,
      { provide: ApiService, useValue: { signUp } },
      { provide: AlertService, useValue: alerts },
      { provide: NavService, useValue: nav },
      { provide: PreferencesDevice, useValue: device },
    ],
  });
  await TestBed.inject(SettingsService).ready();
  return { signUp, alerts, nav, form: TestBed.inject(BookingForm) };
}

it('books what the guest has chosen, and asks for the café where it has to be known', async () => {
  const { signUp, alerts, nav, form } = await open();
  form.date.set('2027-03-05');
  form.time.set('09:30');
  // The form has no data yet, so this returns false before any complaint, question or request.
  await form.send(text, text);
  expect(alerts.error).not.toHaveBeenCalled();

  form.data.set({ is_address_required: true });
  await form.send(text, text);
  expect(alerts.error).toHaveBeenLastCalledWith('Поле "Адрес" обязательно для заполнения');
  nav.openModal.mockResolvedValueOnce({ id: 'cafe', name: 'Кафе' });
  await form.selectAddress();
  // This time the sheet gives undefined, as if closed without a choice, and the café chosen before
  // must stay.
  await form.selectAddress();
  alerts.confirm.mockResolvedValueOnce(false);
  await form.send(text, text);
  expect(signUp).not.toHaveBeenCalled();

  // A failed attempt clears nothing, so the next one still carries the café. Only the success
  // after it empties the selection.
  signUp.mockRejectedValueOnce({ error_description: 'Мест нет' });
  expect(await form.send(text, text)).toBe(false);
  expect(await form.send(text, text)).toBe(true);
  // The month and day lose their leading zeros, the hour keeps its own.
  expect(signUp.mock.lastCall).toEqual([
    { datetime: '2027-3-5 09:30', comment: '', service: null, salePointId: 'cafe', person: null },
  ]);
  expect(form.salePointSelected()).toBeUndefined();
});

it('asks before a table is booked again when the answer was lost, until that day is over', async () => {
  // Only Date is faked, so promises and timers run as usual. On 4 March the first day to book is
  // the 5th, which the repeated question names.
  vi.useFakeTimers({ now: new Date('2027-03-04T12:00'), toFake: ['Date'] });
  const device = new MemoryPreferences();
  // Each call is a new form on the same device whose request fails with the given answer. The
  // question is asked before sending, so it reflects the calls before this one.
  const book = async (answer: object) => {
    const { signUp, alerts, form } = await open(device);
    form.data.set({});
    form.time.set('19:00');
    signUp.mockRejectedValueOnce(answer);
    await form.send(text, text);
    return { question: alerts.confirm.mock.lastCall![0], told: alerts.alert.mock.lastCall?.[1] as string };
  };
  const lost = { url: 'http://backend/sign-up' };
  const again = expect.objectContaining({ message: expect.stringContaining('05.03.2027 в 19:00') });

  expect(await book(lost)).toEqual({ question: text, told: expect.stringContaining('могла дойти') });
  // An answer that says neither yes nor no.
  expect(await book({})).toEqual({ question: again, told: expect.stringContaining('могла дойти') });
  // The question still tells of the earlier loss, but this answer is a refusal, which settles the
  // matter: the next call asks the ordinary question.
  expect((await book({ success: false })).question).toEqual(again);
  expect((await book(lost)).question).toEqual(text);
  // The booking left over from the last call is for 5 March, and as text it sorts before
  // 2027-03-06, so it is no longer mentioned.
  vi.setSystemTime(new Date('2027-03-06T12:00'));
  expect((await book(lost)).question).toEqual(text);
  vi.useRealTimers();
});
