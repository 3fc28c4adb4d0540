/*
 * Runs the customer sheet against the real contact state and shop settings, with the backend and
 * the modal controller replaced by stubs. Each test opens the sheet with a stored phone, types
 * into its fields, presses the button and then reads what the contact state keeps and what was
 * sent to the profile.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { OrderParamsUserInfoStateService } from '../../ordering/contact/order-params-user-info-state.service';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { provideRootStore } from '../../shell/root-states';
import { ShopCustomerInfoModal } from './customer-info.modal';

/** As the backend has it: nobody has asked her for her consent yet. */
const ANNA = { id: 1, name: 'Анна', surname: 'Иванова', email: 'new@example.com', is_refused: null };

/**
 * `buyerUpdate` fails unless a test says otherwise, so a sheet that closes here shows that saving
 * the order's contact doesn't depend on the profile.
 */
async function open(phone: string) {
  const api = {
    buyerInfo: vi.fn(async () => ({ ...ANNA, is_refused: false, received: ANNA })),
    buyerUpdate: vi.fn(async () => Promise.reject(new Error('offline'))),
  };
  // The providers have to be in place before the first `inject`, which creates the injector and
  // closes the configuration.
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiService, useValue: api },
      { provide: StatefullService, useValue: {} },
      { provide: ModalCtrlService, useValue: {} },
    ],
  });
  const on = { customer_name_is_active: signal(true), customer_name_is_required: signal(true) };
  // A hidden field can't be required of anybody.
  Object.assign(TestBed.inject(ShopSettingsStore), { ...on, customer_surname_is_required: signal(true) });
  const contact = TestBed.inject(OrderParamsUserInfoStateService);
  contact.setUnfilled({ name: 'Анна', phone });
  const fixture = TestBed.createComponent(ShopCustomerInfoModal);
  const dismiss = vi.fn(async () => true);
  // The sheet closes itself through this element, so the stub lets a test see both the closing and
  // its result.
  fixture.componentInstance.modal = { dismiss } as unknown as HTMLIonModalElement;
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const button = element.querySelector('ion-button')!;
  // Place 0 is the name, as the surname is hidden; -1 is the phone, the last input.
  const type = async (text: string, place = 0) => {
    const field = [...element.querySelectorAll('ion-input')].at(place)!;
    field.dispatchEvent(new CustomEvent('ionInput', { detail: { value: text } }));
    await fixture.whenStable();
  };
  return { api, contact, dismiss, button, type };
}

// A stored number of eleven digits or more is accepted from any country as long as it stays the
// same. A changed one has to be 79 and nine more digits, so +7 700 passes only where it equals the
// stored number. Ten stored digits count as no number.
it.each([
  ['79000000001', undefined, '79000000001'],
  ['998901234567', undefined, '998901234567'],
  ['998901234567', '+7 (900) 000-00-01', '79000000001'],
  ['998901234567', '+7 (700) 000-00-01', null],
  ['77000000001', '+7 (700) 000-00-01', '77000000001'],
  ['7900000000', undefined, null],
  ['', undefined, null],
])('with %j stored and %j typed, the order names %j', async (stored, typed, phone) => {
  const { contact, dismiss, button, type } = await open(stored);
  if (typed) {
    await type(typed, -1);
  }
  expect(button.disabled).toBe(!phone);
  if (phone) {
    button.click();
    await vi.waitFor(() => expect(dismiss).toHaveBeenCalled());
    expect(contact.getPhone()).toBe(phone);
  }
});

it('keeps the new name for the order also when the profile can’t be changed', async () => {
  const { api, contact, dismiss, button, type } = await open('79000000001');
  // The failed update is logged by design; the mock keeps it out of the test's output.
  vi.spyOn(console, 'error').mockReturnValue();
  await type('');
  expect(button.disabled).toBe(true);
  // The emptied field blocks the button, yet the contact still holds the old name: typing doesn't
  // reach it before saving.
  expect(contact.checkValidFullName()).toBe(true);
  await type('Анна-Мария 2');
  button.click();
  await vi.waitFor(() => expect(dismiss).toHaveBeenCalledWith(true));
  expect(api.buyerInfo).toHaveBeenCalledWith(true);
  // What goes back is the profile as received, with `is_refused` still null, and not the answer's
  // own `false`, which would record a consent that nobody gave.
  expect(api.buyerUpdate).toHaveBeenCalledWith({ ...ANNA, name: 'АннаМария' });
  expect(contact.getFullName()).toBe('АннаМария');
});

it('leaves alone what the buyer hasn’t touched, however late his profile comes', async () => {
  const { api, contact, dismiss, button, type } = await open('79000000001');
  api.buyerUpdate.mockResolvedValue(undefined as never);
  await type('Аня');
  // Comes after the sheet was opened and the name typed, as a slow profile would. The untouched
  // surname has to be read at saving time, or an empty one would overwrite it.
  contact.setUnfilled({ surname: 'Иванова' });
  button.click();
  await vi.waitFor(() => expect(dismiss).toHaveBeenCalled());
  expect(api.buyerUpdate).toHaveBeenCalledWith(expect.objectContaining({ name: 'Аня', surname: 'Иванова' }));
  expect(contact.getFullName()).toBe('Иванова Аня');
});
