/*
 * Runs `add` and `save` together, with a fake sheet that closes before its request is answered.
 * `add` then has to wait for the outcome and tell whether a new address may exist, which is false
 * only for a refusal.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavService } from '../../core/nav/nav.service';
import { DeliveryAddressesStore } from './delivery-addresses.store';
import { EMPTY_ADDRESS, NewAddressService } from './new-address.service';

it.each([
  ['saved', () => Promise.resolve(), true],
  ['lost on its way', () => Promise.reject({ url: 'http://backend/' } as unknown as Error), true],
  ['refused', () => Promise.reject({ success: false } as unknown as Error), false],
])('an address that is %s after its sheet was closed renews the list: %3$s', async (_, answer, isNew) => {
  let settle = () => {};
  const shippingAddressAdd = () => new Promise<void>((resolve) => (settle = resolve)).then(answer);
  // Doesn't await `save`, so the sheet closes at once. The `catch` keeps a failing row from ending
  // in an unhandled rejection.
  const openModal = async () => {
    service.save(EMPTY_ADDRESS).catch(() => undefined);
  };
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(ApiService, { shippingAddressAdd }),
      provide(AppSettingsStateService, {}),
      provide(DeliveryAddressesStore, { load: () => undefined }),
      provide(NavService, { openModal }),
    ],
  });
  const service = TestBed.inject(NewAddressService);
  const added = service.add();
  // Lets the closing of the sheet take effect first, so that `add` is already waiting for
  // `arrived` when the request settles.
  await new Promise((resolve) => setTimeout(resolve));
  settle();
  expect(await added).toBe(isNew);
});
