/*
 * Creating the service sets the start going, and `doInit` takes its steps in order. Readiness is
 * decided inside `loadAppStart`, not at the end: whoever waits for it goes on while the menus, the
 * city and the version are still being seen to. If it is rejected, the constructor's handler tells
 * the bootstrap service and opens the offline page, yet `doInit` runs on to its end. Steps that
 * may fail go through `attempt`, which logs the error and gives undefined.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom, take } from 'rxjs';
import { ApiService } from '../backend/api.service';
import { AuthService } from '../backend/auth.service';
import { ZentorIntegrationStateService } from '../backend/tracker/zentor-integration-state.service';
import type { AppStartAnswer, AppStartRequest } from '../backend/types/app-start';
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
import { InitializableService } from '../core/readiness/initializable.service';
import { StatefullService } from '../ordering/remote-state/statefull.service';
import { isRefused } from '../core/sheets/modal-ctrl.service';
import { ShopSettingsStore } from '../ordering/shop-settings/shop-settings.store';
import { pageGlobals } from '../core/start/page-globals';
import { StyleStateService } from '../core/style/style-state.service';
import type { StyleSettings } from '../backend/types/style';
import { VariablesStateService } from '../core/variables/variables-state.service';
import { MainMenuService } from '../navigation/main-menu.service';
import { WaiterBottomMenuService } from '../navigation/waiter-bottom-menu.service';
import { PlatformService } from '../platform/platform.service';
import { SplashScreenDevice } from '../platform/splash-screen-device';
import { RegisteredDeskLogoutService } from '../ordering/table/registered-desk-logout.service';
import { HardWareBackService } from './hard-ware-back.service';
import { StyleGql } from './style-gql';

/**
 * Brings the app up: settings, style and texts, menus, city, version, and what runs beside the
 * screens. Ready as soon as the first settings are in place, which may be those of the last run.
 */
@Injectable({ providedIn: 'root' })
export class AppStartService extends InitializableService {
  private readonly platform = inject(PlatformService);
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly appState = inject(AppStateService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly style = inject(StyleStateService);
  private readonly styleGql = inject(StyleGql);
  private readonly variables = inject(VariablesStateService);
  private readonly zentorIntegration = inject(ZentorIntegrationStateService);
  private readonly firstEnter = inject(FirstEnterService);
  private readonly offlineStage = inject(OfflineStageService);
  private readonly orderCode = inject(OrderCodeService);
  private readonly push = inject(PushService);
  private readonly nav = inject(NavService);
  private readonly router = inject(Router);
  private readonly splashScreen = inject(SplashScreenDevice);
  private readonly cart = inject(CartStore);
  private readonly shopCart = inject(ShopCartService);
  private readonly statefull = inject(StatefullService);
  private readonly mainMenu = inject(MainMenuService);
  private readonly waiterBottomMenu = inject(WaiterBottomMenuService);
  private readonly orderState = inject(OrderStateService);
  private readonly registeredDeskLogout = inject(RegisteredDeskLogoutService);
  private readonly hardWareBack = inject(HardWareBackService);

  constructor() {
    super([inject(PlatformService), inject(AuthService), inject(OfflineStageService)]);
    // Both handlers go into one `then`, so an error thrown by `settle` isn't taken for a failed
    // start. The failure is reported before the page is opened, so those who wait don't wait for
    // the navigation too.
    this.ready().then(
      () => this.bootstrap.settle(),
      (error: unknown) => {
        this.bootstrap.fail(error);
        return this.showOfflinePage();
      },
    );
  }

  override async doInit(): Promise<void> {
    this.firstEnter.setIsFirstEnter();
    await this.appState.init();
    await firstValueFrom(this.appState.readyToLoad);
    // Deals with its own failure and doesn't throw, so the steps below are reached without
    // settings as well.
    await this.loadAppStart();
    // Started here and awaited further down, so that the cart is restored while the menus load.
    // `attempt` sees to it that a failure in the meantime isn't an unhandled rejection.
    const cartRestored = this.attempt(() => this.shopCart.init());
    await this.loadMainMenu();
    // Later it would undo the choice of a city.
    await cartRestored;
    // Needs the cart for the city kept there and the settings to know whether there are several
    // cities. It also looks at the version itself, so that an outdated app goes to the update
    // without a question first.
    await this.updateCityId();
    await this.checkMajorVersion();
    await this.getNewOfflineOrderCode();
    this.subscribeOnRegisteredDeskObserver();
    this.shopSettings.updateOrderTypes();
    this.hardWareBack.enable();
    this.handleZentorLogin();
  }

  /**
   * Takes the settings twice: first those that the device may still have, then today's. Only
   * without any settings at all does the start fail.
   */
  private async loadAppStart(): Promise<void> {
    this.appState.setLoadingState();
    // Built once, so both calls ask for the same device and the same sign-in.
    const request = this.appStartRequest();
    try {
      const first = await this.api.appStart(request, false);
      // Sent before the first answer is applied, so it is under way while the style is read and
      // the menu restored.
      const fresh = this.api.appStart(request, true);
      // A failure waits below until the first settings are in place.
      fresh.catch(() => undefined);
      // Has to be awaited: reading the style may take a query, and an older style arriving late
      // would replace today's.
      await this.applyAppStart(first, false);
      // Comes before readiness, so that those who wait for the start find a menu if one could be
      // restored.
      await this.attempt(() => this.mainMenu.restoreMainMenu());
      this.initResolve();
      // Not awaited, so that today's settings aren't held up; a failure is caught inside.
      void this.cacheOfflineData();
      await this.applyAppStart(await fresh, true);
    } catch (error) {
      // Also reached when today's settings alone fail. Readiness has been granted by then and the
      // rejection comes too late to undo it: the app goes on with the first settings, and the
      // offline page isn't opened.
      this.appState.setLoadingErrorState();
      this.initReject(error);
    }
  }

  /**
   * Without a version an empty text is sent, the same case that `getInnerVersion` counts as 0.
   */
  private appStartRequest(): AppStartRequest {
    const { platform } = this;
    return {
      token: this.auth.getToken(),
      os_platform: platform.platform,
      os_version: platform.version,
      app_version: pageGlobals.APP_VERSION ?? '',
      width: platform.width,
      height: platform.height,
      browser_name: platform.browserName,
      browser_version: platform.browserVersion,
      is_support_command_alive: this.push.supportCommandAlive,
    };
  }

  /**
   * The style comes first because it is the one part that may take time. After it nothing is
   * awaited, so texts, settings and key change in one go and no other code sees half of an
   * answer's.
   */
  private async applyAppStart(answer: AppStartAnswer, isFresh: boolean): Promise<void> {
    this.style.setStyle(await this.readStyle(answer, isFresh));
    this.variables.setVariables(answer.app_variables ?? {});
    this.appSettings.setData(answer.app_settings);
    this.shopSettings.setData(answer.shop_settings);
    // An answer without a key sets null, so the key of the earlier answer doesn't outlive it.
    this.zentorIntegration.setKey(answer.integration_settings?.zentor_project_key ?? null);
  }

  private async readStyle(answer: AppStartAnswer, isFresh: boolean): Promise<Partial<StyleSettings>> {
    // Looks into the answer itself, since the variables are handed on only after the style has
    // been read. The value is a text: a boolean true wouldn't count.
    if (answer.app_variables?.['mobile.use-gql.styles'] !== 'true') {
      return answer.style;
    }
    try {
      const variables = { organizationId: pageGlobals.ORGANIZATION_ID ?? '' };
      // `isFresh` goes along, so the query makes the same choice between stored and new as the
      // settings did.
      const { data } = await firstValueFrom(this.styleGql.fetch(variables, isFresh));
      return JSON.parse(data.style.value);
    } catch {
      // A failed query and a value that isn't JSON end alike: the style that came with the
      // settings is used.
      return answer.style;
    }
  }

  /** Keeps what a signed-in buyer needs without a connection; the start doesn't wait for it. */
  private async cacheOfflineData(): Promise<void> {
    if (this.auth.isLogged()) {
      await this.attempt(() => this.offlineStage.cacheOfflineData());
    }
  }

  private async loadMainMenu(): Promise<void> {
    await this.attempt(async () => {
      // One after the other, like the settings, so the second result can't be overtaken by the
      // first. The city is read anew for each call. All three steps share one `attempt`: if one
      // throws, those after it are skipped.
      await this.mainMenu.callApiMainMenu(this.cart.cityId(), false);
      await this.mainMenu.callApiMainMenu(this.cart.cityId(), true);
      this.waiterBottomMenu.startWatching();
    });
  }

  /** Makes sure that a city is known where there are several. */
  private async updateCityId(): Promise<void> {
    // Undefined means that the backend couldn't be asked. Then no question follows, since a city
    // may well be known there; an answer without a city does lead on to it.
    const remote = await this.attempt(() => this.statefull.get());
    if (!remote) {
      return;
    }
    // The city in the cart has precedence: with 3 here and 5 there it stays 3.
    if (remote.city_id && !this.cart.cityId()) {
      this.cart.cityId.set(remote.city_id);
    }
    if (this.cart.cityId() || this.isOutdated() || !this.shopSettings.is_multi_cities_enabled()) {
      return;
    }
    // The dialog may close once the cart has a city, so a choice has to be put there before
    // closing.
    const answer = await this.nav.openModal(
      'CitiesListPage',
      {},
      { canDismiss: async () => !!this.cart.cityId() },
    );
    // The offline page takes the question away; there the buyer can try again.
    const isOffline = this.router.url === '/offline';
    // Looks at the cart again and not at the answer for the city; the answer only tells whether
    // the dialog was refused.
    if (!isRefused(answer) && !this.cart.cityId() && !isOffline) {
      await this.platform.exitApp();
    }
  }

  private async checkMajorVersion(): Promise<void> {
    if (this.isOutdated()) {
      await this.nav.redirectUpdate();
    }
  }

  /**
   * With '3.4.0' a lowest version of 4 gives true and 3 gives false; a missing one counts as 0 and
   * gives false. Version 0 is excepted, or else any limit from 1 up would send a development build
   * to the update.
   */
  private isOutdated(): boolean {
    const version = this.getInnerVersion();
    return version !== 0 && (this.appSettings.major_app_version ?? 0) > version;
  }

  /** The app's major version; 0 when it has none, as in development. */
  private getInnerVersion(): number {
    // `parseInt` stops at the first dot, so '3.4.0' gives 3; an empty text gives NaN, which
    // becomes 0.
    return parseInt(pageGlobals.APP_VERSION ?? '', 10) || 0;
  }

  private async getNewOfflineOrderCode(): Promise<void> {
    if (this.auth.isLogged()) {
      await this.attempt(async () => {
        // After a failed start the offline page has said already what this would say again.
        await this.ready();
        await this.orderCode.getNewOfflineOrderCode();
      });
    }
  }

  /** A buyer who sat at a table when the app was closed still sits there. */
  private subscribeOnRegisteredDeskObserver(): void {
    // Takes one state and ends the subscription: a table chosen later doesn't start the watch from
    // here.
    this.orderState
      .getOrderState$()
      .pipe(take(1))
      .subscribe(({ deskNumber }) => {
        if (deskNumber) {
          this.registeredDeskLogout.startWatching();
        }
      });
  }

  private handleZentorLogin(): void {
    if (this.auth.isLogged()) {
      void this.auth.passLoginToZentor(this.api);
    }
  }

  private async showOfflinePage(): Promise<void> {
    // The splash screen goes after the navigation, so that the offline page is what appears from
    // under it.
    await this.nav.offlinePage();
    await this.splashScreen.hide();
  }

  /** Runs a step that the start can do without. */
  private async attempt<T>(step: () => Promise<T>): Promise<T | undefined> {
    try {
      // The `await` matters: without it a rejected promise would be returned as it is and pass by
      // the `catch`.
      return await step();
    } catch (error) {
      console.error('[AppStartService]', error);
      return undefined;
    }
  }
}
