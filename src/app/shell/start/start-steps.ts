import { inject } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { PushService } from '../../content/messages/push.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavService } from '../../core/nav/nav.service';
import { pageGlobals } from '../../core/start/page-globals';
import { MainMenuService } from '../../navigation/main-menu.service';
import { WaiterBottomMenuService } from '../../navigation/waiter-bottom-menu.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { CartKeeperService } from '../../ordering/cart/cart-keeper.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { RegisteredDeskLogoutService } from '../../ordering/table/registered-desk-logout.service';
import { OfflineStageService } from '../../ordering/till-code/offline-stage.service';
import { OrderCodeService } from '../../ordering/till-code/order-code.service';
import { CityQuestionService } from './city-question.service';

/**
 * A part of the start, run where `inject` works. The next one waits for it, and comes also when it
 * has failed: the app can do without each of them.
 */
export type StartStep = () => unknown;

/**
 * Run while the first picture is on its way, with the settings of the last run if there are any. Only what
 * belongs to that picture, or must not come later, is worth the buyer's wait.
 */
export const FIRST_STEPS: readonly StartStep[] = [
  // Later it would undo the choice of a city.
  () => inject(OrderService).init(),
  () => inject(CartKeeperService).init(),
  () => inject(MainMenuService).callApiMainMenu(inject(CartStore).cityId(), false),
];

/** Run behind the first picture, with today's settings, or with the last run's when there is no connection. */
export const NEXT_STEPS: readonly StartStep[] = [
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
  watchTable,
  () => inject(ShopSettingsStore).updateOrderTypes(),
  forBuyer(() => void inject(AuthService).passLoginToZentor(inject(ApiService))),
];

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
  await inject(MainMenuService).callApiMainMenu(inject(CartStore).cityId(), true);
  waiterMenu.startWatching();
}

/** A buyer who sat at a table when the app was closed still sits there. */
function watchTable(): void {
  if (inject(OrderStateService).getIsMobileOrderActive()) {
    inject(RegisteredDeskLogoutService).startWatching();
  }
}

/** A step for signed-in buyers only. */
function forBuyer(step: StartStep): StartStep {
  return () => inject(AuthService).isLogged() && step();
}
