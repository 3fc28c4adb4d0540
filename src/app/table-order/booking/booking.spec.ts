import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import type { SignUpRequest } from '../../backend/types/table';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { BookingForm } from './booking-form';
import { offeredHours, offeredMinutes, yearsLater } from './booking-times';
import { nearTime } from './sign-up.page';

it('offers the hours and minutes that can be booked', () => {
  const day = { time_from: '09:30', time_till: '12:30' };
  expect([offeredHours(day, false), offeredHours(day, true)]).toEqual([
    [9, 10, 11],
    [9, 10, 11, 12],
  ]);
  expect(offeredHours({ time_from: '18:00', time_till: '02:00' }, true)).toEqual([]);
  expect(offeredHours({ time_from: '18:00', time_till: '' }, true)).toEqual([]);
  expect(offeredMinutes({ time_step: 20 })).toEqual([0, 20, 40]);
  expect(offeredMinutes({ time_step: 7 }).at(-1)).toBe(56);
  expect(offeredMinutes({ time_step: 0 })).toEqual([]);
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
  expect(nearTime(from, till, new Date(`2027-03-01T${now}`))).toBe(time);
});

it('books what the guest has chosen, and asks for the café where it has to be known', async () => {
  const signUp = vi.fn(async (_request: SignUpRequest) => ({ success: true }));
  const alerts = { error: vi.fn(), confirm: vi.fn(async () => true), alert: vi.fn() };
  const nav = { openModal: vi.fn(async (): Promise<unknown> => undefined) };
  TestBed.configureTestingModule({
    providers: [
      BookingForm,
      { provide: ApiService, useValue: { signUp } },
      { provide: AlertService, useValue: alerts },
      { provide: NavService, useValue: nav },
    ],
  });
  const form = TestBed.inject(BookingForm);
  const text = { header: '', message: '' };
  form.date.set('2027-03-05');
  form.time.set('09:30');
  await form.send(text, text);
  expect(alerts.error).not.toHaveBeenCalled();

  form.data.set({ is_address_required: true });
  await form.send(text, text);
  expect(alerts.error).toHaveBeenLastCalledWith('Поле "Адрес" обязательно для заполнения');
  nav.openModal.mockResolvedValueOnce({ id: 'cafe', name: 'Кафе' });
  await form.selectAddress();
  await form.selectAddress();
  alerts.confirm.mockResolvedValueOnce(false);
  await form.send(text, text);
  expect(signUp).not.toHaveBeenCalled();

  signUp.mockRejectedValueOnce({ error_description: 'Мест нет' });
  expect(await form.send(text, text)).toBe(false);
  expect(await form.send(text, text)).toBe(true);
  expect(signUp.mock.lastCall).toEqual([
    { datetime: '2027-3-5 09:30', comment: '', service: null, salePointId: 'cafe', person: null },
  ]);
  expect(form.salePointSelected()).toBeUndefined();
});
