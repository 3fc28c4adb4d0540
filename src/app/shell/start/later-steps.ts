import { inject } from '@angular/core';
import { filter, startWith } from 'rxjs';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { NetworkStateService } from '../../backend/network/network-state.service';
import { PushService } from '../../content/messages/push.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state.service';
import { AppStateService } from '../../core/app-state/app-state.service';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { CacheService } from '../../core/storage/cache.service';
import { StorageService } from '../../core/storage/storage.service';
import { AppDevice } from '../../platform/app-device';
import { pageGlobals } from '../../platform/page-globals';
import { MainMenuService } from '../../navigation/main-menu.service';
import { WaiterBottomMenuService } from '../../navigation/waiter-bottom-menu.service';
import { AppUpdateService } from '../../platform/app-update.service';
import { PlatformService } from '../../platform/platform.service';
import { CartReportService } from '../../ordering/cart/cart-report.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { ChooseAddressService } from '../../ordering/destination/choose-address.service';
import { CartKeeperService } from '../../ordering/cart/cart-keeper.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { RegisteredDeskLogoutService } from '../../ordering/table/registered-desk-logout.service';
import { OfflineStageService } from '../../ordering/till-code/offline-stage.service';
import { OrderCodeService } from '../../ordering/till-code/order-code.service';
import { EntryLinks } from '../links/entry-links.service';
import { ScreenReports } from '../screen-reports.service';
import { CityQuestionService } from './city-question.service';
import { StartSettingsService } from './start-settings.service';
import type { StartStep } from './start-step';

/**
 * What the app does behind its first picture, one after another. Here is the place for whatever a subject
 * wants to begin with the app; nothing of it costs the buyer at the till a moment.
 */
export const LATER_STEPS: readonly StartStep[] = [
  () => inject(ScreenReports).start(),
  followOtherTabs,
  () => inject(EntryLinks).start(),
  offerUpdate,
  () => inject(OrderService).init(),
  () => inject(ChooseAddressService).init(),
  // Whoever is at home by now must not find the table's menu first.
  watchTable,
  restoreOrder,
  () => inject(CartReportService).start(),
  demandUpdate,
  // A tapped notification may have started the app. The buyer may take his time with the permission.
  () =>
    void inject(PushService)
      .init()
      .catch((error) => console.error('[PushService]', error)),
  loadMainMenu,
  () => inject(CityQuestionService).updateCityId(),
  forBuyer(() => inject(OfflineStageService).cacheOfflineData()),
  forBuyer(() => inject(OrderCodeService).getNewOfflineOrderCode()),
  () => inject(ShopSettingsStore).updateOrderTypes(),
  forBuyer(() => void inject(AuthService).passLoginToZentor(inject(ApiService))),
  removeOldAnswers,
];

/** Whoever comes back to a tab finds what he has done in another one. The bank's page stays until he has paid. */
function followOtherTabs(): void {
  const storage = inject(StorageService);
  const cart = inject(CartStore);
  const modals = inject(ModalCtrlService);
  const nav = inject(NavService);
  inject(AppDevice).returned.subscribe(async () => {
    const isOrdering = cart.loadingOrder() || modals.getOpenModals().includes('ShopPaymentModal');
    if (!isOrdering && (await storage.isOvertaken())) {
      await nav.reload();
    }
  });
}

/** The store's own update, on phones that know it. */
function offerUpdate(): void {
  const updates = inject(AppUpdateService);
  if (!inject(PlatformService).isWeb) {
    const { hasMainPageLoaded } = inject(AppLoadingStateService);
    hasMainPageLoaded.pipe(filter(Boolean)).subscribe(() => void updates.inAppUpdate());
  }
}

/** Takes up the last run's order; later it would undo the choice of a city. */
async function restoreOrder(): Promise<void> {
  const cart = inject(CartStore);
  const keeper = inject(CartKeeperService);
  const restore = async () => {
    await keeper.init();
    return cart.orderSalePoint()?.id;
  };
  const [areFresh, salePointId] = await Promise.all([takeFreshSettings(), restore()]);
  if (areFresh) {
    await cart.leaveClosedBrand();
    await cart.leaveClosedSalePoint(salePointId);
  }
}

/** Without a connection those of the last run stay; tells whether they are today's. */
async function takeFreshSettings(): Promise<boolean> {
  const appState = inject(AppStateService);
  const network = inject(NetworkStateService);
  try {
    await inject(StartSettingsService).takeFresh();
    return !network.isOffline;
  } catch {
    appState.setLoadingErrorState();
    return false;
  }
}

/** An app whose major version the backend no longer accepts has to be updated. */
async function demandUpdate(): Promise<void> {
  const nav = inject(NavService);
  // None, as in development, is never too old.
  const version = parseInt(pageGlobals.APP_VERSION ?? '', 10) || Infinity;
  if (version < (inject(AppSettingsStateService).major_app_version ?? 0)) {
    await nav.redirectUpdate();
  }
}

async function loadMainMenu(): Promise<void> {
  const waiterMenu = inject(WaiterBottomMenuService);
  try {
    await inject(MainMenuService).callApiMainMenu(inject(CartStore).cityId(), true);
  } finally {
    waiterMenu.startWatching();
  }
}

/** Once a visit, as the app may stay open for weeks. */
function removeOldAnswers(): void {
  const cache = inject(CacheService);
  inject(AppDevice)
    .returned.pipe(startWith(undefined))
    .subscribe(() => void cache.removeOldAnswers());
}

/** A buyer who sat at a table when the app was closed still sits there. */
function watchTable(): void {
  if (inject(OrderStateService).getIsMobileOrderActive()) {
    const watch = inject(RegisteredDeskLogoutService);
    watch.startWatching();
    void watch.leaveClosedTable();
  }
}

/** A step for signed-in buyers only. */
function forBuyer(step: StartStep): StartStep {
  return () => inject(AuthService).isLogged() && step();
}
