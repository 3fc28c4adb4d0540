/*
 * Runs the real start sequence against mocked services and checks what the buyer ends up with:
 * which style wins, which failures are survived, when the offline page or an update is shown and
 * which city is chosen. Each case takes a working app from parts, breaks or changes one thing, and
 * passes it to start, which settles with the bootstrap. Readiness comes before the later steps, so
 * cases that check those also wait for isUp. Cases about time limits use fake timers and must put
 * the real ones back.
 */
import type { Type } from '@angular/core';
import { computed, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { delay, of } from 'rxjs';
import { ApiHelperService } from '../../backend/api-helper.service';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { NetworkStateService } from '../../backend/network/network-state.service';
import { Session } from '../../backend/session';
import { ZentorIntegrationStateService } from '../../backend/tracker/zentor-integration-state.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { CartKeeperService } from '../../ordering/cart/cart-keeper.service';
import { CartReportService } from '../../ordering/cart/cart-report.service';
import { ChooseAddressService } from '../../ordering/destination/choose-address.service';
import { PushService } from '../../content/messages/push.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { AppStateService } from '../../core/app-state/app-state.service';
import { NavService } from '../../core/nav/nav.service';
import { FirstEnterService } from '../../core/app-state/first-enter.service';
import { OfflineStageService } from '../../ordering/till-code/offline-stage.service';
import { OrderCodeService } from '../../ordering/till-code/order-code.service';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { BalanceService } from '../../backend/balance.service';
import { BootstrapService } from '../../core/start/bootstrap.service';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { pageGlobals } from '../../platform/page-globals';
import { StyleStateService } from '../../core/style/style-state.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { MainMenuService } from '../../navigation/main-menu.service';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { WaiterBottomMenuService } from '../../navigation/waiter-bottom-menu.service';
import { PlatformService } from '../../platform/platform.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { RegisteredDeskLogoutService } from '../../ordering/table/registered-desk-logout.service';
import { EntryLinks } from '../links/entry-links.service';
import { ScreenReports } from '../screen-reports.service';
import { AppStartService } from './app-start.service';
import { HardWareBackService } from '../hard-ware-back.service';
import { LateStartService } from './late-start.service';
import { StyleGql } from '../style-gql';

/**
 * Serves for every asynchronous call that just has to succeed.
 */
const ready = async () => undefined;
/**
 * One settings answer. The style's name acts as a label, so a case can tell from setStyle which
 * answer was applied.
 */
const answer = (name: string, variables = {}) => ({
  style: { name },
  app_variables: variables,
  app_settings: {},
  shop_settings: {},
});

/** The buyer's city, which has a name as long as it is offered. */
function offeredCities(...offered: string[]) {
  // A city can be set and still have no name: with '3', '5' and '7' offered, 'closed' is kept as
  // the id while cityName gives null. Both are signals, so the name follows when a case sets
  // another id.
  const cityId = signal<string | null>(null);
  return { cityId, cityName: computed(() => (offered.includes(cityId() ?? '') ? 'Казань' : null)) };
}

/** An app whose every other part works; the cases break one each. */
function parts() {
  // The second argument tells the two requests apart: false gives the answer labelled 'stored',
  // true the one labelled 'fresh'. Mocks are created anew on each call, so call counts don't carry
  // over between cases.
  return {
    api: { appStart: vi.fn(async (_: object, force: boolean) => answer(force ? 'fresh' : 'stored')) },
    auth: { ready, isLogged: () => true, passLoginToZentor: vi.fn(ready) },
    settings: { setData: vi.fn(), major_app_version: null as number | null },
    shop: {
      setData: vi.fn(),
      updateOrderTypes: vi.fn(),
      is_multi_cities_enabled: signal(true),
      cities: signal([{}]),
    },
    cart: {
      ...offeredCities('3', '5', '7'),
      orderSalePoint: () => null,
      leaveClosedBrand: vi.fn(ready),
      leaveClosedSalePoint: vi.fn(ready),
    },
    network: { isOffline: false },
    nav: {
      openModal: vi.fn(async (): Promise<unknown> => ({})),
      offlinePage: vi.fn(ready),
      mainWithReload: vi.fn(ready),
      redirectUpdate: vi.fn(ready),
    },
    offline: { ready, cacheOfflineData: vi.fn(ready) },
    remote: { get: vi.fn(async (): Promise<{ city_id?: string }> => ({ city_id: '5' })) },
    menus: {
      cityQuery: vi.fn(async (): Promise<{ city_id?: string }> => ({})),
      restoreMainMenu: vi.fn(ready),
      callApiMainMenu: vi.fn(ready),
    },
    style: { setStyle: vi.fn() },
    styleGql: { fetch: vi.fn() },
    codes: { getNewOfflineOrderCode: vi.fn(ready) },
    back: { enable: vi.fn() },
  };
}

/** Settles as everybody who waits for the start learns it. */
async function start(given: ReturnType<typeof parts>): Promise<void> {
  // Only the services listed here are replaced. Others, such as BootstrapService and
  // LateStartService, are the real ones, so the cases cover how they work together.
  const services: [Type<unknown>, object][] = [
    [ApiService, given.api],
    [AuthService, given.auth],
    [Session, { token: 'token' }],
    [ZentorIntegrationStateService, { setKey: vi.fn() }],
    [CartStore, given.cart],
    [OrderService, { init: () => undefined }],
    [CartKeeperService, { init: ready }],
    [CartReportService, { start: () => undefined }],
    [ChooseAddressService, { init: () => undefined }],
    [PushService, { supportCommandAlive: true, init: ready }],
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
    [FirstEnterService, { setIsFirstEnter: vi.fn() }],
    [OfflineStageService, given.offline],
    [OrderCodeService, given.codes],
    [OrderStateService, { getIsMobileOrderActive: () => false }],
    [StatefullService, given.remote],
    [ShopSettingsStore, given.shop],
    [StyleStateService, given.style],
    [VariablesStateService, { setVariables: vi.fn() }],
    [MainMenuService, given.menus],
    [WaiterBottomMenuService, { startWatching: vi.fn() }],
    [PlatformService, { ready, isWeb: true }],
    [ApiHelperService, { ready }],
    [NetworkStateService, given.network],
    [NavigationStateService, { showBottomMenu: false }],
    [ScreenReports, { start: vi.fn() }],
    [EntryLinks, { start: vi.fn() }],
    [SplashScreenDevice, { hide: ready }],
    [RegisteredDeskLogoutService, { startWatching: vi.fn(), leaveClosedTable: vi.fn() }],
    [HardWareBackService, given.back],
    [StyleGql, given.styleGql],
    [BalanceService, {}],
  ];
  TestBed.configureTestingModule({
    providers: services.map(([provide, useValue]) => ({ provide, useValue })),
  });
  // Creating the service is enough to begin: its constructor asks for readiness itself.
  TestBed.inject(AppStartService);
  // Rejects when the start fails, which is what the failure cases wait for. When it resolves, the
  // menus and the later steps may still be running.
  await TestBed.inject(BootstrapService).ready();
}

/** Its last step has run. */
const isUp = (given: ReturnType<typeof parts>) =>
  vi.waitFor(() => expect(given.auth.passLoginToZentor).toHaveBeenCalledOnce());

beforeEach(() => {
  // The major number, 3, is what the update cases compare with the lowest one accepted.
  pageGlobals.APP_VERSION = '3.4.0';
  // Steps that fail are logged and passed over, so the cases that break one would fill the output.
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
});

it("lets today's settings win, however long the stored ones take", async () => {
  const app = parts();
  // Replaces the first call only. The second falls back to the implementation in parts and answers
  // 'fresh' without the variable, so just the stored settings take the detour through the query.
  app.api.appStart.mockImplementationOnce(async () => answer('stored', { 'mobile.use-gql.styles': 'true' }));
  const queried = { data: { style: { value: '{"name":"queried"}' } } };
  // The 20 ms make the stored style arrive late, giving today's answer, which is immediate, a
  // chance to overtake it.
  app.styleGql.fetch.mockReturnValue(of(queried).pipe(delay(20)));
  await start(app);
  await isUp(app);
  // Compares the whole list of calls, so both the order and the number count: the queried style
  // first, today's last and nothing after it.
  expect(app.style.setStyle.mock.calls).toEqual([[{ name: 'queried' }], [{ name: 'fresh' }]]);
});

it.each<[string, (app: ReturnType<typeof parts>) => void]>([
  [
    "today's settings",
    (app) =>
      app.api.appStart.mockImplementation(async (_, force) => {
        // Only the forced request fails; the stored answer still comes, so the app has something
        // to start with.
        if (force) {
          throw new Error();
        }
        return answer('stored');
      }),
  ],
  ['the menus', (app) => app.menus.callApiMainMenu.mockRejectedValue(new Error())],
  ['the offline data', (app) => app.offline.cacheOfflineData.mockRejectedValue(new Error())],
  ["the backend's memory", (app) => app.remote.get.mockRejectedValue(new Error())],
])('comes up without %s', async (missing, breakIt) => {
  const app = parts();
  breakIt(app);
  await start(app);
  await isUp(app);
  // One broken part must not cost the buyer the app: the start resolves, the last step runs and
  // the offline page stays away.
  expect(app.nav.offlinePage).not.toHaveBeenCalled();
  // Those of the last run may not know a new brand or café.
  const times = missing === "today's settings" ? 0 : 1;
  // With stored settings alone neither check may run (0 calls); in the other three cases today's
  // settings have arrived and each runs once.
  expect(app.cart.leaveClosedBrand).toHaveBeenCalledTimes(times);
  expect(app.cart.leaveClosedSalePoint).toHaveBeenCalledTimes(times);
});

it.each([
  ['refused', async () => Promise.reject(new Error('offline'))],
  ['never answered', () => new Promise<never>(() => undefined)],
])('ends on the offline page when the very first settings are %s', async (_, appStart) => {
  // Has to come before the start, or its time limit would be set on the real clock.
  vi.useFakeTimers();
  const app = parts();
  app.api.appStart.mockImplementation(appStart);
  // The expectation is attached before the clock moves. Attached afterwards, the rejection would
  // already have happened with nobody handling it.
  const failed = expect(start(app)).rejects.toThrow();
  // By 15.1 seconds the wait for an answer that never comes is over; the refused case has failed
  // long before.
  await vi.advanceTimersByTimeAsync(15_100);
  await failed;
  vi.useRealTimers();
  expect(app.nav.offlinePage).toHaveBeenCalledOnce();
  // The back button works although the start failed, as it is enabled before the settings are
  // asked for.
  expect(app.back.enable).toHaveBeenCalledOnce();
  // A failed start stops at the settings and doesn't go on to the menus.
  expect(app.menus.callApiMainMenu).not.toHaveBeenCalled();
});

// With version 3.4.0 running, no limit (null) and a limit of 3 both pass, and only 4 leads to the
// update page, once.
it.each([
  [null, 0],
  [3, 0],
  [4, 1],
])('accepts this version 3 when the lowest is %s, or demands an update', async (lowest, updates) => {
  const app = parts();
  app.settings.major_app_version = lowest;
  await start(app);
  await isUp(app);
  expect(app.nav.redirectUpdate).toHaveBeenCalledTimes(updates);
});

// A city known here wins over the backend's: '3' stays although the backend has '5'. With none
// here, '5' is taken over without asking. 'closed' isn't offered, so the buyer is asked, even
// though the backend has a city. With no city on either side, the question comes only if there are
// several cities.
it.each([
  { here: '3', there: '5', several: true, city: '3', asked: 0 },
  { here: null, there: '5', several: true, city: '5', asked: 0 },
  { here: 'closed', there: '5', several: true, city: '7', asked: 2 },
  { here: null, there: undefined, several: false, city: null, asked: 0 },
  // A page that takes all sheets away doesn't answer the question.
  { here: null, there: undefined, several: true, city: '7', asked: 2 },
])(
  'with the city $here here and $there there, several cities $several: $city',
  async ({ here, there, several, city, asked }) => {
    const app = parts();
    app.cart.cityId.set(here);
    app.remote.get.mockResolvedValue({ city_id: there });
    app.shop.is_multi_cities_enabled.set(several);
    // The first opening ends without an answer and without a city, so the question has to be put
    // again; the second sets '7'. Hence two openings wherever the buyer is asked at all.
    app.nav.openModal
      .mockResolvedValueOnce(undefined)
      .mockImplementationOnce(async () => app.cart.cityId.set('7'));
    await start(app);
    await isUp(app);
    expect(app.cart.cityId()).toBe(city);
    // Taking over the backend's city has to reload the menus too, since those loaded before were
    // asked for without it.
    if (!here && there) {
      expect(app.menus.callApiMainMenu).toHaveBeenLastCalledWith(there, true);
    }
    expect(app.nav.openModal).toHaveBeenCalledTimes(asked);
  },
);

it('opens when settings that were waited for too long arrive', async () => {
  vi.useFakeTimers();
  const app = parts();
  // The answer takes 20 seconds, longer than the start waits, but it does come.
  app.api.appStart.mockImplementation(
    () => new Promise((resolve) => setTimeout(() => resolve(answer('late')), 20_000)),
  );
  const failed = expect(start(app)).rejects.toThrow();
  await vi.advanceTimersByTimeAsync(15_100);
  await failed;
  // The start has been reported as failed, yet the request is still being followed, and nothing
  // has been opened so far.
  expect(TestBed.inject(LateStartService).isUnderWay()).toBe(true);
  expect(app.nav.mainWithReload).not.toHaveBeenCalled();
  // Brings the clock to 20.1 seconds, just past the arrival at 20, and the main page opens without
  // the buyer doing anything.
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  expect(app.nav.mainWithReload).toHaveBeenCalledOnce();
});
