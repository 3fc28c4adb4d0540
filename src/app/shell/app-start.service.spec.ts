/*
 * Runs the real start service and the real bootstrap service against plain objects that stand for
 * everything else. A case takes a working set from `parts`, changes what it is about, and hands it
 * to `start`, which returns once the first settings are in place or rejects if there are none. The
 * rest of the start is still running then, so the cases wait with `enabled` before they check its
 * later steps.
 */
import type { Type } from '@angular/core';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { delay, of } from 'rxjs';
import { ApiService } from '../backend/api.service';
import { AuthService } from '../backend/auth.service';
import { ZentorIntegrationStateService } from '../backend/tracker/zentor-integration-state.service';
import { CartStore } from '../ordering/cart/cart.store';
import { ShopCartService } from '../ordering/cart/shop-cart.service';
import { PushService } from '../content/push.service';
import { AppSettingsStateService } from '../core/app-settings/app-settings-state.service';
import { AppStateService } from '../core/app-state/app-state.service';
import { NavService } from '../core/nav/nav.service';
import { FirstEnterService } from '../core/app-state/first-enter.service';
import { OfflineStageService } from '../ordering/till-code/offline-stage.service';
import { OrderCodeService } from '../ordering/till-code/order-code.service';
import { OrderStateService } from '../ordering/table/order-state.service';
import { BootstrapService } from '../core/readiness/bootstrap.service';
import { StatefullService } from '../ordering/remote-state/statefull.service';
import { ShopSettingsStore } from '../ordering/shop-settings/shop-settings.store';
import { pageGlobals } from '../core/start/page-globals';
import { StyleStateService } from '../core/style/style-state.service';
import { VariablesStateService } from '../core/variables/variables-state.service';
import { MainMenuService } from '../navigation/main-menu.service';
import { WaiterBottomMenuService } from '../navigation/waiter-bottom-menu.service';
import { PlatformService } from '../platform/platform.service';
import { SplashScreenDevice } from '../platform/splash-screen-device';
import { RegisteredDeskLogoutService } from '../ordering/table/registered-desk-logout.service';
import { AppStartService } from './app-start.service';
import { HardWareBackService } from './hard-ware-back.service';
import { StyleGql } from './style-gql';

/**
 * Serves both as a service's `ready` and as the body of mocks whose result doesn't matter.
 */
const ready = async () => undefined;
/**
 * The style's name tells the answers apart: what reaches `setStyle` shows which one was applied.
 */
const answer = (name: string, variables = {}) => ({
  style: { name },
  app_variables: variables,
  app_settings: {},
  shop_settings: {},
});

/** An app whose every other part works; the cases break one each. */
function parts() {
  // Built anew for each case, because the signals and mocks keep state. The buyer is signed in, so
  // the steps for signed-in buyers run too. The backend knows city 5, so nobody is asked for one
  // unless a case takes it away.
  return {
    api: { appStart: vi.fn(async (_: object, force: boolean) => answer(force ? 'fresh' : 'stored')) },
    auth: { ready, getToken: () => 'token', isLogged: () => true, passLoginToZentor: vi.fn(ready) },
    settings: { setData: vi.fn(), major_app_version: null as number | null },
    shop: { setData: vi.fn(), updateOrderTypes: vi.fn(), is_multi_cities_enabled: signal(true) },
    cart: { cityId: signal<string | null>(null) },
    nav: { openModal: vi.fn(ready), offlinePage: vi.fn(ready), redirectUpdate: vi.fn(ready) },
    platform: { ready, exitApp: vi.fn(ready) },
    offline: { ready, cacheOfflineData: vi.fn(ready) },
    remote: { get: vi.fn(async (): Promise<{ city_id?: string }> => ({ city_id: '5' })) },
    menus: { restoreMainMenu: vi.fn(ready), callApiMainMenu: vi.fn(ready) },
    style: { setStyle: vi.fn() },
    styleGql: { fetch: vi.fn() },
    codes: { getNewOfflineOrderCode: vi.fn(ready) },
    back: { enable: vi.fn() },
    router: { url: '/main' },
  };
}

/** Settles as everybody who waits for the start learns it. */
async function start(given: ReturnType<typeof parts>): Promise<void> {
  // `readyToLoad` emits at once and doesn't hold the start up; the empty desk number keeps the
  // watch over a table from starting. `BootstrapService` is left out on purpose of this list,
  // since `start` waits for the real one.
  const services: [Type<unknown>, object][] = [
    [ApiService, given.api],
    [AuthService, given.auth],
    [ZentorIntegrationStateService, { setKey: vi.fn() }],
    [CartStore, given.cart],
    [ShopCartService, { init: ready }],
    [PushService, { supportCommandAlive: true }],
    [AppSettingsStateService, given.settings],
    [
      AppStateService,
      {
        init: ready,
        readyToLoad: of(1),
        setLoadingState: vi.fn(),
        setLoadingErrorState: vi.fn(),
      },
    ],
    [NavService, given.nav],
    [Router, given.router],
    [FirstEnterService, { setIsFirstEnter: vi.fn() }],
    [OfflineStageService, given.offline],
    [OrderCodeService, given.codes],
    [OrderStateService, { getOrderState$: () => of({ deskNumber: '' }) }],
    [StatefullService, given.remote],
    [ShopSettingsStore, given.shop],
    [StyleStateService, given.style],
    [VariablesStateService, { setVariables: vi.fn() }],
    [MainMenuService, given.menus],
    [WaiterBottomMenuService, { startWatching: vi.fn() }],
    [PlatformService, given.platform],
    [SplashScreenDevice, { hide: ready }],
    [RegisteredDeskLogoutService, { startWatching: vi.fn() }],
    [HardWareBackService, given.back],
    [StyleGql, given.styleGql],
  ];
  TestBed.configureTestingModule({
    providers: services.map(([provide, useValue]) => ({ provide, useValue })),
  });
  // Creating the service is enough: its constructor sets the start going and reports the outcome
  // to the bootstrap service.
  TestBed.inject(AppStartService);
  await TestBed.inject(BootstrapService).ready();
}

/**
 * Enabling the back button is almost the last step of `doInit`, so once it has happened the menus,
 * the city, the version and the order code have been dealt with.
 */
const enabled = (given: ReturnType<typeof parts>) =>
  vi.waitFor(() => expect(given.back.enable).toHaveBeenCalledOnce());

beforeEach(() => {
  // Gives the major version 3, against which the table of cities and versions sets 3 and 4.
  pageGlobals.APP_VERSION = '3.4.0';
  // The service logs each optional step that fails, and several cases make one fail.
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
});

it("lets today's settings win, however long the stored ones take", async () => {
  const app = parts();
  // Holds for the first call alone, the one for the stored settings. The forced call gets the
  // usual answer, which doesn't ask for the style to be queried.
  app.api.appStart.mockImplementationOnce(async () => answer('stored', { 'mobile.use-gql.styles': 'true' }));
  const queried = { data: { style: { value: '{"name":"queried"}' } } };
  // Today's answer is there at once while the stored style takes 20 ms. If the two weren't applied
  // one after the other, 'fresh' would come first and 'queried' would replace it.
  app.styleGql.fetch.mockReturnValue(of(queried).pipe(delay(20)));
  await start(app);
  await enabled(app);
  expect(app.style.setStyle.mock.calls).toEqual([[{ name: 'queried' }], [{ name: 'fresh' }]]);
});

// Each row makes one part fail that the start can do without. `start` must still resolve, and the
// later steps must still be reached.
it.each<[string, (app: ReturnType<typeof parts>) => void]>([
  [
    "today's settings",
    (app) =>
      app.api.appStart.mockImplementation(async (_, force) => {
        // The stored settings arrive, so the start is already ready when the forced call fails.
        if (force) throw new Error();
        return answer('stored');
      }),
  ],
  ['the menus', (app) => app.menus.callApiMainMenu.mockRejectedValue(new Error())],
  ['the offline data', (app) => app.offline.cacheOfflineData.mockRejectedValue(new Error())],
  ["the backend's memory", (app) => app.remote.get.mockRejectedValue(new Error())],
])('comes up without %s', async (_, breakIt) => {
  const app = parts();
  breakIt(app);
  await start(app);
  await enabled(app);
  // That page is opened when readiness is rejected, so this shows that the failure stayed inside
  // its step.
  expect(app.nav.offlinePage).not.toHaveBeenCalled();
});

it('ends on the offline page without any settings', async () => {
  const app = parts();
  // The very first call rejects, so no second one is made.
  app.api.appStart.mockRejectedValue(new Error('offline'));
  await expect(start(app)).rejects.toThrow('offline');
  // No waiting is needed: the service opens the page in the same callback that reports the failure
  // to the bootstrap service.
  expect(app.nav.offlinePage).toHaveBeenCalledOnce();
  await enabled(app);
  // The steps after the settings run even now, but the order code waits for readiness, which was
  // rejected.
  expect(app.codes.getNewOfflineOrderCode).not.toHaveBeenCalled();
});

it('stays open when the offline page takes the question for the city away', async () => {
  const app = parts();
  app.remote.get.mockResolvedValue({});
  // Closes without an answer, but on another address. With the address still at `/main` the same
  // empty answer ends in `exitApp`, as the fourth row of the table below shows.
  app.nav.openModal.mockImplementation(async () => void (app.router.url = '/offline'));
  await start(app);
  await enabled(app);
  expect(app.nav.openModal).toHaveBeenCalledOnce();
  expect(app.platform.exitApp).not.toHaveBeenCalled();
});

// The cart's city wins over the backend's, so 3 stays 3 although 5 is known there. A lowest
// version of 3 doesn't exceed the app's 3, so the city is asked for; 4 does, and the update takes
// the place of the question.
it.each([
  // in the cart, at the backend, several cities, lowest version → city, asks for it, update
  ['3', '5', true, null, '3', 0, 0],
  [null, '5', true, null, '5', 0, 0],
  [null, undefined, false, null, null, 0, 0],
  [null, undefined, true, 3, null, 1, 0],
  [null, undefined, true, 4, null, 0, 1],
])(
  'with the city %s here and %s there, several cities %s and version %s: %s',
  async (here, there, several, version, city, asked, updates) => {
    // Everything is set before `start`, because the service reads it on the way. `setData` is a
    // mock and leaves the version given here alone.
    const app = parts();
    app.cart.cityId.set(here);
    app.remote.get.mockResolvedValue({ city_id: there });
    app.shop.is_multi_cities_enabled.set(several);
    app.settings.major_app_version = version;
    await start(app);
    await enabled(app);
    expect(app.cart.cityId()).toBe(city);
    expect(app.nav.openModal).toHaveBeenCalledTimes(asked);
    // The same number as for the dialog: the mocked dialog closes without choosing a city, and
    // then the app is left.
    expect(app.platform.exitApp).toHaveBeenCalledTimes(asked);
    expect(app.nav.redirectUpdate).toHaveBeenCalledTimes(updates);
  },
);
