import { inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { newestOnly } from '../../core/newest-only';
import type { ModifiersValue } from '../catalog/choices';
import { defaultFeature, type Product, type ProductFeature } from '../catalog/product';
import { InitializableService } from '../../core/readiness/initializable.service';
import { StatefullService } from '../remote-state/statefull.service';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { SettingsService } from '../../core/storage/settings.service';
import { EMPTY_CART, recalculate, round, stepOf, type CartData, type CartLine, type CartLines } from './cart';
import { CartStore, type CartParams } from './cart.store';
import { OrderService } from './order.service';

export interface CartAddItem {
  product: Product;
  /** The product's default variant when left out. */
  feature?: ProductFeature;
  /** One step of the product when left out. */
  count?: number;
  modifiers?: ModifiersValue;
}

/** What the catalog tells of a modifier, by the modifier's id. */
type ModifiersInfo = Record<string, { name?: string; price?: unknown }>;

/** The cart's lines. Every change is summed up and kept on the device at once. */
@Injectable({ providedIn: 'root' })
export class ShopCartService extends InitializableService {
  private readonly settings = inject(SettingsService);
  private readonly store = inject(CartStore);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly order = inject(OrderService);
  private readonly metrica = inject(MetricaService);
  private readonly tracker = inject(ZentorService);

  private readonly beginCalculation = newestOnly();
  private modifiersDataInfo: ModifiersInfo = {};

  constructor() {
    super([inject(SettingsService)]);
    // The parameters are kept with the lines; the first value is only what the app starts with.
    toObservable(this.store.cartParams)
      .pipe(skip(1))
      .subscribe(() => this.save());
  }

  /** Brings the last run's cart back; the start-up calls it once it knows the shop's settings. */
  async init(): Promise<void> {
    await this.ready();
    if (this.store.cart()) {
      return;
    }
    const cart = parseCart(this.settings.get('cart'));
    this.store.setCartData(cart);
    try {
      this.store.loadCartParams(cart.params, await this.statefull.get());
    } catch (error) {
      console.error('[ShopCartService] order parameters not restored', error);
    }
  }

  getCart(): CartData<CartParams> | null {
    return this.store.cart();
  }

  add({ product, feature, count, modifiers }: CartAddItem): void {
    const variant = feature ?? this.getDefaultFeature(product);
    const lines = this.store.products();
    const line: Omit<CartLine, 'product'> = lines[product.id] ?? {
      features: {},
      count: 0,
      sum: 0,
    };
    const entry = line.features[variant.feature_id];
    const wanted = count ?? stepOf(product);
    const added = entry ? wanted : Math.max(wanted, product.quantity_min ?? 0);
    this.setLines({
      ...lines,
      [product.id]: {
        ...line,
        product,
        features: {
          ...line.features,
          [variant.feature_id]: {
            feature: variant,
            count: round((entry?.count ?? 0) + added),
            sum: 0,
          },
        },
        ...(modifiers && { modifiers }),
      },
    });
  }

  /** Empties the cart; where the order goes, and when, stays. */
  clearProducts(): void {
    for (const { product } of Object.values(this.store.products())) {
      void this.metrica.removeCartItem(product.id, product.name);
    }
    this.setLines({});
  }

  getDefaultFeature(product: Product): ProductFeature {
    return defaultFeature(product);
  }

  /** Remembers the prices of modifiers; the cart itself only knows their ids. */
  saveModifiersDataInfo(info: ModifiersInfo): void {
    this.modifiersDataInfo = { ...this.modifiersDataInfo, ...info };
  }

  /** Has the backend work out what a signed-in buyer will pay; returns at once. */
  remoteCalcCart(): void {
    if (this.auth.isLogged()) {
      void this.calculate();
    }
  }

  private async calculate(): Promise<void> {
    const isNewest = this.beginCalculation();
    // A failed calculation leaves no sums to rely on.
    const answer = await this.api.shopCalcCart(this.calculationRequest()).catch(() => null);
    if (isNewest()) {
      this.store.calcedCart.set(answer);
    }
  }

  private calculationRequest(): object {
    const canChooseWriteOff = this.shopSettings.allow_change_write_off_bonus_amount();
    return {
      delivery_type: null,
      delivery_address_id: null,
      items: Object.values(this.store.products()).flatMap(({ product, features, modifiers }) =>
        Object.entries(features).map(([feature_id, { count }]) => ({
          id: product.id,
          count,
          feature_id,
          modifiers: modifiers && requestedModifiers(modifiers),
        })),
      ),
      writeOffType: canChooseWriteOff ? 'fix' : 'max',
      writeOffBonus: this.store.writeOffBonus(),
      promocodeText: this.store.promocode(),
      delivery_date: null,
      is_nearest_delivery_time: this.store.isNearestTime(),
      brand_id: this.store.brandId(),
      ...this.order.getOrderParams(false),
      ...this.order.getOrderParams(),
    };
  }

  private setLines(lines: CartLines): void {
    const cart = recalculate(lines, (modifiers) => this.calcModifiersPrice(modifiers));
    this.store.setCartData({ ...this.store.cart(), ...cart });
    this.tellTracker();
    this.save();
  }

  private save(): void {
    const cart = this.store.cart();
    if (cart) {
      this.settings.set('cart', JSON.stringify({ ...cart, params: this.store.cartParams() }));
    }
  }

  /** Price of the modifiers for one unit of their product. */
  private calcModifiersPrice({ single = {}, groups = {} }: ModifiersValue): number {
    return [single, ...Object.values(groups)]
      .flatMap((amounts) => Object.entries(amounts))
      .reduce((sum, [id, amount]) => sum + priceOf(this.modifiersDataInfo[id]) * amount, 0);
  }

  private tellTracker(): void {
    const sum = this.store.sum();
    this.tracker.dispatchEvent('client_event', {
      payload: {
        code: 'cart.state',
        payload: { sum, items_count: this.store.count() },
      },
    });
    this.tracker.getEvents().cartState({
      sum,
      discount: 0,
      currency: 'RUB',
      items: Object.values(this.store.products()).map(({ product, count }) => ({
        item_id: product.external_id ?? '',
        item_name: product.name,
        price: product.price,
        quantity: count,
      })),
    });
  }
}

function priceOf(modifier: { price?: unknown } | undefined): number {
  return Number(modifier?.price ?? 0);
}

/** The backend knows modifiers by their own ids and doesn't ask for their groups. */
function requestedModifiers({ single = {}, groups = {} }: ModifiersValue): object {
  const chosen = (amounts: Record<string, number>) =>
    Object.fromEntries(Object.entries(amounts).filter(([, amount]) => amount > 0));
  return {
    single: chosen(single),
    groups: chosen(Object.assign({}, ...Object.values(groups))),
  };
}

function parseCart(text: unknown): CartData<CartParams> {
  try {
    const cart = JSON.parse(String(text ?? ''));
    return cart?.products ? cart : EMPTY_CART;
  } catch {
    return EMPTY_CART;
  }
}
