/*
 * Runs AppStateService with the real root store and storage classes, but with preferences in
 * memory and a fake navigation and platform. start() sets the page globals, builds the injector
 * and awaits init(), so each test begins where the app has already settled on an organization or
 * asked for one. The tests then look at the store, the navigation calls and what is left on the
 * device.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { PlatformService } from '../../platform/platform.service';
import { PreferencesDevice } from '../../platform/preferences-device';
import { NavService } from '../nav/nav.service';
import { provideRootStore } from '../../shell/root-states';
import { pageGlobals } from '../../platform/page-globals';
import { CacheService } from '../storage/cache.service';
import { StorageService } from '../storage/storage.service';
import { AppStateService } from './app-state.service';
import { APP_STATE } from './app.state';
import { LoadingStatus } from './loading-status';

const nav = { setCountry: vi.fn(), navigateRoot: vi.fn() };

async function start(
  organizationIds: string[],
  device = new MemoryPreferences(),
  isAndroid = false,
): Promise<AppStateService> {
  // The navigation mock is shared by the tests, so calls from an earlier one would otherwise count
  // in the next.
  vi.clearAllMocks();
  pageGlobals.ORGANIZATION_ID = 'ru';
  // init() parses this global as JSON, hence the text instead of an array.
  pageGlobals.ORGANIZATIONS = JSON.stringify(organizationIds.map((id) => ({ id, name: id })));
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: PreferencesDevice, useValue: device },
      { provide: NavService, useValue: nav },
      { provide: PlatformService, useValue: { isAndroid } },
    ],
  });
  const app = TestBed.inject(AppStateService);
  await app.init();
  return app;
}

/**
 * Reads the store at the moment of the call, so it works only after start() has configured the
 * injector.
 */
const status = () => TestBed.inject(Store).selectSnapshot(APP_STATE).loadingStatus;

it("takes the build's only organization", async () => {
  const app = await start(['ru']);
  expect([app.getOrganizationId(), status()]).toEqual(['ru', LoadingStatus.ReadyToLoad]);
});

it('lets the stub page begin the loading on Android', async () => {
  await start(['ru'], undefined, true);
  expect(nav.navigateRoot).toHaveBeenCalledWith('/stub', { animated: false, skipLocationChange: true });
  // The mocked navigation opens no stub page, so nothing moves the status on.
  expect(status()).toBe(LoadingStatus.NotReady);
});

it('goes on with the organization chosen earlier', async () => {
  const device = new MemoryPreferences({ AppState: '{"organizationId":"kz"}', ru_cart: '{}' });
  await start(['ru', 'kz'], device);
  expect(pageGlobals.ORGANIZATION_ID).toBe('kz');
  expect(device.stored['ru_cart']).toBe('{}');
});

it('asks for the country when the one chosen earlier is gone, and forgets its data', async () => {
  // 'by' is not among 'ru' and 'kz', so init() clears the storage and resets the state. With two
  // organizations left to choose from, it then asks for the country.
  const device = new MemoryPreferences({ AppState: '{"organizationId":"by"}', ru_cart: '{}' });
  const app = await start(['ru', 'kz'], device);
  expect(nav.setCountry).toHaveBeenCalled();
  expect([app.getOrganizationId(), status()]).toEqual(['', LoadingStatus.NotReady]);
  expect(device.stored['ru_cart']).toBeUndefined();
});

it("does not serve one organization's data to another", async () => {
  const device = new MemoryPreferences({ AppState: '{"organizationId":"kz"}', ru_cart: '{}' });
  const app = await start(['ru', 'kz'], device);
  // Choosing the current organization again is no change, so the kept data stays.
  await app.setOrganizationId('kz');
  expect(device.stored['ru_cart']).toBe('{}');
  // Deliberately not awaited yet: the next cache write has to fall into the middle of the change.
  const leaving = app.setOrganizationId('ru');
  const cache = TestBed.inject(CacheService);
  await cache.set('main-page_{}', { blocks: ['an answer that was under way'] });
  await leaving;
  // A second write, after the change has finished, must not bring back any 'ru_' key either.
  await cache.set('main-menu_{}', { side_menu: ['another'] });
  // Waits for pending writes, as the device would otherwise be inspected too early.
  await TestBed.inject(StorageService).whenWritten();
  expect(Object.keys(device.stored).filter((key) => key.startsWith('ru_'))).toEqual([]);
  expect(JSON.parse(device.stored['AppState'] ?? '')).toMatchObject({ organizationId: 'ru' });
});

it('only moves the loading status forward', async () => {
  const app = await start(['ru']);
  // Skips the loading step: from ReadyToLoad the display status may be set directly. The two calls
  // after it would be steps back and change nothing.
  app.setReadyToDisplayState();
  app.setLoadingState();
  app.setLoadingErrorState();
  expect(status()).toBe(LoadingStatus.ReadyToDisplay);
});
