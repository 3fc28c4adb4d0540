import { computed, inject, Injectable, signal } from '@angular/core';
import type { ApiResponse } from '../../backend/types/api-response';
import type { SalePoint } from '../../backend/types/place';
import { StatefullService, type CartRemoteState } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { type OrderTypeValue } from '../../backend/types/shop-settings';
import { sameId, type Id } from '../../backend/types/id';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { EMPTY_CART, type CartData, type CartLines } from './cart';

/** What the device remembers of the order besides its products. */
export interface CartParams {
  orderType: OrderType | null;
  orderSalePoint: SalePoint | null;
  deliveryAddressId: Id | null;
  deliverySalePointId: Id | null;
  writeOffBonus: number;
  promocode: string;
  acquiringCardId: Id | null;
  brandId: Id | null;
  cityId: Id | null;
}

/** Paying with a bank card that isn't saved. */
export interface NewCardPayment {
  isActive: boolean;
  /** Whether that card is to be saved for the next time. */
  isBind: boolean;
}

const NO_NEW_CARD: NewCardPayment = { isActive: false, isBind: true };

/**
 * The cart and everything known about the order being set up. The backend keeps a copy of where
 * and how the buyer orders, so that it follows him to the next start.
 */
@Injectable({ providedIn: 'root' })
export class CartStore {
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly variables = inject(VariablesStateService);

  readonly cart = signal<CartData<CartParams> | null>(null);

  readonly orderType = signal<OrderType | null>(null);
  /** Where the buyer collects the order. */
  readonly orderSalePoint = signal<SalePoint | null>(null);
  readonly deliveryAddressId = signal<Id | null>(null);
  /** The sale point that serves the delivery address. */
  readonly deliverySalePointId = signal<Id | null>(null);

  readonly date = signal<Date | null>(null);
  /** Whether the buyer's order time is known, see `date`. */
  readonly dateHasChanged = signal(false);
  readonly isNearestTime = signal(true);

  readonly writeOffBonus = signal(0);
  readonly promocode = signal('');
  /** The saved bank card to pay with; none means another card. */
  readonly acquiringCardId = signal<Id | null>(null);
  private readonly newCardPayment = signal<NewCardPayment>(NO_NEW_CARD);

  readonly brandId = signal<Id | null>(null);
  readonly cityId = signal<Id | null>(null);

  /** Showcase and action of the button that last led into the shop; they decide the brand. */
  showCaseIdFromBtn = '';
  actionFromBtn = '';

  /** The backend's last calculation of the cart. */
  readonly calcedCart = signal<ApiResponse | null>(null);

  readonly count = computed(() => this.cart()?.count || 0);
  readonly sum = computed(() => this.cart()?.sum || 0);
  readonly products = computed<CartLines>(() => this.cart()?.products ?? {});

  readonly cityName = computed(
    () => this.shopSettings.cities().find(({ id }) => sameId(id, this.cityId()))?.name ?? null,
  );
  readonly showCaseId = computed(() => {
    const brandId = this.brandId();
    return brandId ? this.shopSettings.getShowCaseIdByBrandId(brandId) : null;
  });

  /** Whether it is still open where the order goes. */
  readonly isAddressEmpty = computed(() => {
    const type = this.orderType();
    return (
      !type ||
      (type.isDelivery && !this.deliveryAddressId()) ||
      (type.needSalePoint && !this.orderSalePoint()?.id)
    );
  });

  readonly cartParams = computed<CartParams>(() => ({
    orderType: this.orderType(),
    orderSalePoint: this.orderSalePoint(),
    deliveryAddressId: this.deliveryAddressId(),
    deliverySalePointId: this.deliverySalePointId(),
    writeOffBonus: this.writeOffBonus(),
    promocode: this.promocode(),
    acquiringCardId: this.acquiringCardId(),
    brandId: this.brandId(),
    cityId: this.cityId(),
  }));

  setCartData(cart: CartData<CartParams>): void {
    this.cart.set(cart);
  }

  setOrderType(orderType: OrderType | null): void {
    this.orderType.set(orderType);
  }

  setAcquiringCardId(cardId: Id | null): void {
    this.acquiringCardId.set(cardId);
  }

  getIsNewCardInfo(): NewCardPayment {
    return this.newCardPayment();
  }

  setActiveValueForNewCard(isActive: boolean): void {
    this.newCardPayment.update((payment) => ({ ...payment, isActive }));
  }

  changeBindValueForNewCard(): void {
    this.newCardPayment.update((payment) => ({ ...payment, isBind: !payment.isBind }));
  }

  async setCityId(cityId: Id): Promise<void> {
    this.cityId.set(cityId);
    await this.statefull.set({ city_id: cityId });
  }

  /** A cart with products keeps its brand unless `force` is given. */
  async setBrandId(brandId: Id | null, force = false): Promise<void> {
    if (this.sum() && !brandId && !force) {
      return;
    }
    this.brandId.set(brandId);
    await this.statefull.set({ brand_id: brandId });
  }

  /** Empties the cart and forgets the order's parameters; `keepParams` keeps where it goes. */
  async clear(keepParams = false): Promise<void> {
    if (!keepParams) {
      this.orderType.set(null);
      this.orderSalePoint.set(null);
      this.deliveryAddressId.set(null);
      this.deliverySalePointId.set(null);
      await this.statefull.set({
        address_id: null,
        type: null,
        takeaway_physical_sale_point_id: null,
      });
    }
    this.isNearestTime.set(true);
    this.dateHasChanged.set(false);
    this.newCardPayment.update((payment) => ({ ...payment, isBind: true }));
    await this.setBrandId(null, true);
    this.writeOffBonus.set(0);
    this.promocode.set('');
    this.acquiringCardId.set(null);
    this.calcedCart.set(null);
    this.cart.set(EMPTY_CART);
    await this.statefull.set({
      brand_id: null,
      is_nearest_delivery_time: true,
    });
  }

  /** Takes the order up where the device and the backend last left it. */
  loadCartParams(params?: Partial<CartParams>, remote?: Partial<CartRemoteState>): void {
    if (!params || !remote) {
      return;
    }
    const { type, is_nearest_delivery_time: nearest } = remote;
    const salePointId = remote.takeaway_physical_sale_point_id;
    this.isNearestTime.set(typeof nearest === 'boolean' ? nearest : true);
    this.orderType.set(params.orderType && type ? this.restoreOrderType(type) : null);
    this.orderSalePoint.set(
      this.shopSettings.orderSalePoints().find(({ id }) => sameId(id, salePointId)) ?? null,
    );
    this.deliveryAddressId.set(remote.address_id ?? null);
    this.deliverySalePointId.set(params.deliverySalePointId ?? null);
    this.writeOffBonus.set(params.writeOffBonus ?? 0);
    this.promocode.set(params.promocode ?? '');
    this.acquiringCardId.set(params.acquiringCardId ?? null);
    this.brandId.set(remote.brand_id ?? null);
    this.cityId.set(remote.city_id ?? null);
  }

  private restoreOrderType(value: OrderTypeValue): OrderType {
    const title = this.variables.getVariable(`order.type.${value}`);
    return new OrderType(OrderType.getCodeByValue(value), title);
  }
}
