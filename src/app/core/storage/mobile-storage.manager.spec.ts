/*
 * Runs `MobileStorageManager` with the root store and a device in memory, to show what outlives a
 * restart and a change of organization. Each test first lays texts on the device through
 * `startWith`, as an earlier run would leave them, then loads or clears and compares the store
 * with `device.stored`. Nobody awaits the writes that follow an action, so `whenWritten` stands
 * between an action and the look at the device.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { PreferencesDevice } from '../../platform/preferences-device';
import { SetSplashScreenState } from '../app-state/app.actions';
import { APP_STATE } from '../app-state/app.state';
import { LoadingStatus } from '../app-state/loading-status';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { provideRootStore } from '../../shell/root-states';
import { pageGlobals } from '../../platform/page-globals';
import { MobileStorageManager } from './mobile-storage.manager';
import { SettingsService } from './settings.service';
import { StorageService } from './storage.service';

function startWith(stored: Record<string, string>): MemoryPreferences {
  pageGlobals.ORGANIZATION_ID = 'org';
  const device = new MemoryPreferences(stored);
  TestBed.configureTestingModule({
    providers: [provideRootStore(), { provide: PreferencesDevice, useValue: device }],
  });
  return device;
}

it('does not lose the table and the organization to an action that comes before they are read', async () => {
  const device = startWith({
    AppState: '{"organizationId":"kz","loadingStatus":4,"splashScreen":false}',
    OrderState: '{"deskNumber":7}',
  });
  const store = TestBed.inject(Store);
  // `startWriting` hasn't been called yet, so the engine drops what this action would store;
  // otherwise the default order state would replace desk 7.
  store.dispatch(new SetSplashScreenState(true));
  await TestBed.inject(StorageService).whenWritten();
  expect(device.stored['OrderState']).toBe('{"deskNumber":7}');

  await TestBed.inject(MobileStorageManager).load();
  const table = TestBed.inject(OrderStateService);
  expect(table.getIsMobileOrderActive()).toBe(true);
  // The splash screen keeps the `true` of this run's action, not the stored `false`.
  expect(store.selectSnapshot(APP_STATE)).toMatchObject({
    organizationId: 'kz',
    loadingStatus: LoadingStatus.NotReady,
    splashScreen: true,
  });

  // `load` has switched writing on, so this change does reach the device.
  table.clearRegisteredDesk();
  await TestBed.inject(StorageService).whenWritten();
  expect(JSON.parse(device.stored['OrderState']!)).toMatchObject({ deskNumber: '' });
  expect(JSON.parse(device.stored['AppState']!)).toMatchObject({ organizationId: 'kz' });
});

it('starts from the defaults when a stored state is unreadable', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // `parse` turns the broken text into an empty record, which leaves the defaults alone; the
  // readable state beside it is still restored.
  startWith({ AppState: '{"organ', OrderState: '{"deskNumber":7}' });
  await TestBed.inject(MobileStorageManager).load();
  expect(TestBed.inject(Store).selectSnapshot(APP_STATE).name).toBe('KVR App');
  expect(TestBed.inject(OrderStateService).getIsMobileOrderActive()).toBe(true);
});

it('forgets one organization but for the session', async () => {
  const device = startWith({
    org_token: 'abc',
    org_cart: '{}',
    'org_app-start_{}': '{}',
    cityId: '5',
    codeTemplateHtml: '[]',
    country: '{}',
  });
  const settings = TestBed.inject(SettingsService);
  await settings.ready();
  const table = TestBed.inject(OrderStateService);
  // Without `load` the engine writes nothing, so desk 7 is in the store alone, and only the
  // `forget` action can clear it.
  table.setDeskNumber(7);
  await TestBed.inject(MobileStorageManager).clear();
  expect([settings.get('token'), settings.get('cart')]).toEqual(['abc', undefined]);
  // `clear` names `cityId` and `codeTemplateHtml`, so they go without a prefix; `country` is
  // neither named nor prefixed and stays.
  expect(device.stored).toEqual({ org_token: 'abc', country: '{}' });
  expect(table.getIsMobileOrderActive()).toBe(false);
});
