import { computed, inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Session } from '../../backend/session';
import { sameId } from '../../backend/types/id';
import { AlertService } from '../../core/alert/alert.service';
import { injectLater } from '../../core/inject-later';
import { SettingsService } from '../../core/storage/settings.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { ORDER_PATIENCE_MS, within } from '../patience';
import { remembers, StatefullService, type CartRemoteState } from '../remote-state/statefull.service';
import type { CartData } from './cart';
import { remotePlace, type CartParams } from './cart-params';
import { CartStore } from './cart.store';

/** Keeps the cart on the device with every change, and asks the backend at the start how it goes on. */
@Injectable({ providedIn: 'root' })
export class CartKeeperService {
  private readonly settings = inject(SettingsService);
  private readonly cart = inject(CartStore);
  private readonly statefull = inject(StatefullService);
  private readonly session = inject(Session);
  private readonly alerts = inject(AlertService);
  private readonly splashScreen = inject(SplashScreenDevice);

  private readonly finish = injectLater(() =>
    import('../placement/order-finish.service').then((m) => m.OrderFinishService),
  );

  private readonly destination = injectLater(() =>
    import('../destination/choose-address.service').then((m) => m.ChooseAddressService),
  );

  private wasLogged = false;
  private restoring?: Promise<void>;

  private readonly toKeep = computed(() => {
    const cart = this.cart.cart();
    return cart && { ...cart, params: this.cart.cartParams() };
  });

  constructor() {
    toObservable(this.toKeep).subscribe((cart) => cart && this.keep(cart));
  }

  /** The start-up calls it once it knows the shop's settings. */
  async init(): Promise<void> {
    await this.restored();
    this.settleEarlierOrder();
  }

  /** What has been ordered must not lie in the cart any more. Only its buyer can hear of it. */
  settleEarlierOrder(): void {
    const isOpen = this.settings.get('unfinishedOrder') || this.settings.get('givenUpOrders');
    if (isOpen && this.session.isLogged()) {
      void this.finish()
        .then((finish) => finish.settleEarlier())
        .catch((error: unknown) => console.error('[CartKeeperService] earlier order not settled', error));
    }
  }

  /** Resolves once the backend, too, has said how and where the order goes. */
  restored(): Promise<void> {
    return (this.restoring ??= this.restore());
  }

  private async restore(): Promise<void> {
    await this.session.ready();
    if (this.cart.lacksDish) {
      void this.tellOfMissingDish();
    }
    const remote = await this.askBackend();
    const params = this.cart.cartParams();
    this.cart.loadCartParams(params, remote ?? remotePlace(params));
    // Orders go as the backend remembers them.
    const own = { ...remotePlace(this.cart.cartParams()), is_nearest_delivery_time: undefined };
    this.statefull.isUnsure ||= !!remote && !remembers(remote, own);
    const salePointId = remote?.takeaway_physical_sale_point_id;
    if (salePointId && !sameId(salePointId, this.cart.orderSalePoint()?.id)) {
      // Nobody waits for it.
      void this.destination()
        .then((destination) => destination.takeUpSalePoint(salePointId))
        .catch((error: unknown) => console.warn('[CartKeeperService] café stays that of this device', error));
    }
  }

  /** From now on the stored cart lacks it, too: he hears of it once. */
  private async tellOfMissingDish(): Promise<void> {
    await this.splashScreen.uncovered;
    await this.alerts.alert('Корзина', 'Не все блюда сохранились. Не забудьте дополнить заказ');
  }

  /** Taps wait for the backend's part of the order; after a few seconds the device's own memory serves. */
  private async askBackend(): Promise<Partial<CartRemoteState> | undefined> {
    const answer = await within(ORDER_PATIENCE_MS, this.statefull.get()).catch((error: unknown) => {
      console.error('[CartKeeperService] order parameters are those of this device', error);
      return undefined;
    });
    this.statefull.isUnsure ||= !answer;
    // The backend may still remember where the last buyer lives, and where he fetched his coffee.
    const nowhere = { address_id: null, takeaway_physical_sale_point_id: null };
    return answer && !this.session.isLogged() ? { ...answer, ...nowhere } : answer;
  }

  /** A buyer who signs out leaves nothing behind, though the app still runs for a moment. */
  private keep(cart: CartData<CartParams>): void {
    const isLogged = this.session.isLogged();
    if (isLogged || !this.wasLogged) {
      this.wasLogged = isLogged;
      this.settings.set('cart', JSON.stringify(cart));
    }
  }
}
