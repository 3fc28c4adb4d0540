import { computed, inject, Injectable, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Session } from '../../backend/session';
import { injectLater } from '../../core/inject-later';
import { SettingsService } from '../../core/storage/settings.service';
import { StatefullService, type CartRemoteState } from '../remote-state/statefull.service';
import { EMPTY_CART, type CartData } from './cart';
import { CartStore, remotePlace, type CartParams } from './cart.store';

/** Taps wait for the backend's part of the order no longer than this; then the device's own memory serves. */
const PATIENCE_MS = 3000;

/** Keeps the cart on the device with every change, and brings it back at the next start. */
@Injectable({ providedIn: 'root' })
export class CartKeeperService {
  private readonly settings = inject(SettingsService);
  private readonly cart = inject(CartStore);
  private readonly statefull = inject(StatefullService);
  private readonly session = inject(Session);

  private readonly finish = injectLater(() =>
    import('./order-finish.service').then((m) => m.OrderFinishService),
  );

  private wasLogged = false;
  private restoring?: Promise<void>;

  /** The last run's parameters, until the backend has told its part of them. */
  private readonly awaited = signal<CartParams | undefined>(undefined);
  private readonly toKeep = computed(() => {
    const cart = this.cart.cart();
    return cart && { ...cart, params: this.awaited() ?? this.cart.cartParams() };
  });

  constructor() {
    toObservable(this.toKeep).subscribe((cart) => cart && this.keep(cart));
  }

  /** The start-up calls it once it knows the shop's settings. */
  async init(): Promise<void> {
    await this.restored();
    if (this.settings.get('unfinishedOrder')) {
      void this.finish()
        .then((finish) => finish.afterRestart())
        .catch((error: unknown) => console.error('[CartKeeperService] earlier order not settled', error));
    }
  }

  /** Whoever changes the order before would take its beginnings for the whole. */
  restored(): Promise<void> {
    return (this.restoring ??= this.restore());
  }

  private async restore(): Promise<void> {
    await this.settings.ready();
    if (this.cart.cart()) {
      return;
    }
    const { params, ...cart } = readCart(this.settings.get('cart')) ?? EMPTY_CART;
    this.awaited.set(params);
    this.cart.setCartData(cart);
    const remote = await this.askBackend();
    this.cart.loadCartParams(params, remote ?? (params && remotePlace(params)));
    // An order that begins anew here must not be priced as one that the backend remembers.
    this.statefull.isUnsure ||= !!remote?.type && !this.cart.orderType();
    this.awaited.set(undefined);
  }

  private async askBackend(): Promise<Partial<CartRemoteState> | undefined> {
    const timeIsUp = new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE_MS));
    const answer = await Promise.race([this.statefull.get(), timeIsUp]).catch((error: unknown) => {
      console.error('[CartKeeperService] order parameters are those of this device', error);
      return undefined;
    });
    this.statefull.isUnsure ||= !answer;
    return answer;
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

function readCart(text: unknown): CartData<CartParams> | undefined {
  try {
    const cart = JSON.parse(String(text ?? ''));
    return cart?.products ? cart : undefined;
  } catch {
    return undefined;
  }
}
