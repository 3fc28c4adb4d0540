import { computed, inject, Injectable, signal } from '@angular/core';
import { Session } from '../../backend/session';
import { sameId, type Id } from '../../backend/types/id';
import type { CalculatedCart } from '../../backend/types/order';
import { toDate } from '../../core/dates';
import { newestOnly } from '../../core/newest-only';
import { SettingsService } from '../../core/storage/settings.service';
import { OrderParamsUserInfoStateService } from '../contact/order-params-user-info-state.service';
import { NO_CUTLERY } from '../contact/order-params-user-info.state';
import type { CartRemoteState } from '../remote-state/statefull.service';
import { isGone, renewed, type ListedSalePoint } from '../sale-points/sale-points';
import { OrderType } from '../shop-settings/order-type';
import { EMPTY_CART, type CartData, type CartLines } from './cart';
import { asForFullCart, remotePlace, type CartParams } from './cart-params';
import { OrderPaymentStore } from './order-payment.store';
import { remembered } from './remembered';
import { readStoredCart } from './stored-cart';

/**
 * The cart and everything known about the order being set up. Screens know it all by this one name, so it is one
 * class, told in four files: where the order goes, when, how it is paid, and here what is in it and what is remembered.
 *
 * `ShopCartService` changes it for the screens, `CartSumsService` works out what it costs, `CartKeeperService` keeps
 * it from start to start, and `OrderService` asks the buyer for what it still lacks.
 */
@Injectable({ providedIn: 'root' })
export class CartStore extends OrderPaymentStore {
  private readonly contact = inject(OrderParamsUserInfoStateService);
  private readonly settings = inject(SettingsService);
  private readonly session = inject(Session);

  /** Whether a dish of the last run can't be read any more. */
  lacksDish = false;

  /** Only the newest calculation counts. */
  readonly beginCalculation = newestOnly();

  readonly cart = signal<CartData<CartParams> | null>(null);
  readonly cartData = this.cart.asReadonly();
  /** The backend's last calculation of the cart; an empty record while there is none. */
  readonly calcedCart = signal<Partial<CalculatedCart>>({});
  /** Why the backend has refused the last calculation. */
  readonly refusal = signal('');
  /** Whether a calculation is under way. */
  readonly loading = signal(false);
  /** Whether an order is being placed. */
  readonly loadingOrder = signal(false);
  /** What it waits for, when that isn't the order itself. */
  readonly loadingOrderText = signal('');

  readonly writeOffBonus = signal(0);
  readonly promocode = signal('');
  readonly comment = signal('');
  /** Whether the comment has to name the table that the order goes to. */
  readonly requiredComment = computed(
    () => !!this.org.edition.hasTablePreorders && !!this.orderType()?.isPreorder,
  );

  /** Flips each time the buyer has confirmed new order parameters: the catalog loads anew. */
  readonly changedFlag = signal(false);

  readonly count = computed(() => this.cart()?.count || 0);
  readonly sum = computed(() => this.cart()?.sum || 0);
  readonly products = computed<CartLines>(() => this.cart()?.products ?? {});

  /**
   * Whether there is nothing to pay for, which only a booking may have. Only the backend knows all prices, and bonuses
   * may pay for a whole order: what is left to pay doesn't tell.
   */
  readonly isWorthless = computed(() => {
    const { purchaseAmount = this.sum() } = this.calcedCart();
    return purchaseAmount <= 0 && !this.orderType()?.isBooking;
  });

  /** How and where the order goes. The next one may go there, too. */
  private readonly place = remembered({
    orderType: this.orderType,
    orderSalePoint: this.orderSalePoint,
    deliveryAddressId: this.deliveryAddressId,
    deliverySalePointId: this.deliverySalePointId,
    deliverySalePointOrderTime: this.deliverySalePointOrderTime,
    ownDeliveryType: this.shopSettings.ownDeliveryType,
  });
  /** What belongs to one order only. */
  private readonly details = remembered({
    brandId: this.brandId,
    intervalPeriod: this.intervalPeriod,
    comment: this.comment,
    changeFrom: this.changeFrom,
    writeOffBonus: this.writeOffBonus,
    promocode: this.promocode,
    // The next order proposes the card paid with last again.
    acquiringCardId: this.acquiringCardId,
    acquiringCardChanged: this.acquiringCardChanged,
  });
  /** What outlasts an order. */
  private readonly habits = remembered({
    cityId: this.cityId,
    paymentType: this.paymentType,
    paymentTypeChanged: this.paymentTypeChanged,
  });

  readonly cartParams = computed<CartParams>(() => ({
    ...this.place.all(),
    ...this.details.all(),
    ...this.habits.all(),
    ...this.contact.getAll(),
    date: this.isNearestTime() ? null : this.date(),
  }));

  constructor() {
    super();
    if (this.session.token) {
      this.restore();
    }
    // Only a page's loader is there before the session.
    void this.session.ready(() => {
      this.restore();
      this.cart.update((cart) => cart ?? EMPTY_CART);
    });
  }

  setCartData(cart: CartData<CartParams>): void {
    this.cart.set(cart);
  }

  setChangedFlag(flag: boolean): void {
    this.changedFlag.set(flag);
  }

  /** A cart with products keeps its brand unless `force` is given. */
  async setBrandId(brandId: Id | null, force = false): Promise<void> {
    if (this.count() && !brandId && !force) {
      return;
    }
    this.brandId.set(brandId);
    await this.statefull.set({ brand_id: brandId });
  }

  /** Of a brand that no longer exists nobody can order; the dishes stay until the buyer has chosen another. */
  async leaveClosedBrand(): Promise<void> {
    const brandId = this.brandId();
    const { is_brands_enabled, brands } = this.shopSettings;
    const isOpen = !brands().length || brands().some(({ id }) => sameId(id, brandId));
    if (brandId && is_brands_enabled() && !isOpen) {
      await this.setBrandId(null, true);
    }
  }

  /** Whether the order's café stays, whatever the app hears: the order is on its way, or its guest sits there. */
  isSalePointFixed(): boolean {
    return this.loadingOrder() || this.orderState.getIsMobileOrderActive();
  }

  /** Nobody collects his order from a café that has closed for good. One chosen since the start is known to be there. */
  async leaveClosedSalePoint(idAtStart: Id | undefined): Promise<void> {
    const point = this.orderSalePoint();
    const isOfStart = !!point && sameId(point.id, idAtStart);
    if (isOfStart && !this.isSalePointFixed() && isGone(point, this.shopSettings.orderSalePoints())) {
      await this.leaveSalePoint();
    }
  }

  /**
   * Empties the cart and forgets the order's parameters; `keepParams` keeps how and where it goes.
   * On this device that is done at once, also when the backend can't be told.
   */
  async clear(keepParams = false): Promise<void> {
    if (!keepParams) {
      this.place.forget();
    }
    this.details.forget();
    this.contact.setPersons(1);
    this.contact.setCutlery(NO_CUTLERY);
    this.clearTime();
    this.clearNewCard();
    this.calcedCart.set({});
    this.cart.set(EMPTY_CART);
    this.dropCalculations();
    const told = this.statefull.set({
      ...(!keepParams && { address_id: null, type: null, takeaway_physical_sale_point_id: null }),
      brand_id: null,
      is_nearest_delivery_time: true,
    });
    void this.updateOrderTime();
    await told;
  }

  /** Forgets how and where the order goes. */
  async forgetPlace(): Promise<void> {
    this.place.forget();
    await this.statefull.set({ address_id: null, type: null, takeaway_physical_sale_point_id: null });
  }

  /** Lets the buyer choose another place; if he turns back halfway, the order goes where it went before. */
  async tryPlace(choose: () => Promise<void>): Promise<void> {
    const before = this.place.all();
    await choose();
    if (this.isAddressEmpty()) {
      this.place.restore(before);
      this.statefull.takeBack(remotePlace(this.cartParams()));
    }
  }

  /**
   * Orders go where the backend remembers. After a lost answer, or a choice on another phone, that is not what the
   * buyer sees.
   */
  async tellPlace(): Promise<void> {
    await this.statefull.repeat(remotePlace(this.cartParams()));
  }

  /**
   * As `tellPlace`, for an order that is about to go: rejects unless the backend knows where. What is added to the order
   * of a table only has to be known for that.
   */
  async tellOrder(isAddition: boolean): Promise<void> {
    const place = remotePlace(this.cartParams());
    const { type, brand_id, address_id, takeaway_physical_sale_point_id } = place;
    const where = this.isDelivery() ? { address_id } : { takeaway_physical_sale_point_id };
    const essential = isAddition ? { type } : { type, brand_id, ...where };
    await this.statefull.ensure({ ...place, ...this.remoteTime() }, essential);
  }

  /** An answer that is still on its way would fill the emptied cart again. */
  dropCalculations(): void {
    this.beginCalculation();
    this.loading.set(false);
  }

  /** What has been calculated doesn't hold any more: nobody can order before it is done anew. */
  expectCalculation(): void {
    this.beginCalculation();
    this.loading.set(true);
  }

  /** Takes the order up where the device and the backend last left it, which may have been on another phone. */
  loadCartParams(params?: Partial<CartParams>, memory?: Partial<CartRemoteState>): void {
    if (!params || !memory) {
      return;
    }
    this.takeUp(params);
    const remote = this.count() ? asForFullCart(memory, remotePlace(params)) : memory;
    const { is_nearest_delivery_time: nearest, takeaway_physical_sale_point_id: salePointId } = remote;
    this.isNearestTime.set(typeof nearest === 'boolean' ? nearest : true);
    const code = remote.type && OrderType.getCodeByValue(remote.type);
    if (!params.orderType || params.orderType.code !== code) {
      const title = this.variables.getVariable(`order.type.${remote.type}`);
      this.orderType.set(params.orderType && code ? new OrderType(code, title) : null);
    }
    this.orderSalePoint.set(this.pointNow(salePointId, remote.city_id));
    this.deliveryAddressId.set(remote.address_id ?? null);
    if (!sameId(remote.address_id, params.deliveryAddressId)) {
      // The café that serves one address may be far from another.
      this.deliverySalePointId.set(null);
      this.deliverySalePointOrderTime.set(null);
    }
    this.brandId.set(remote.brand_id ?? null);
    this.cityId.set(remote.city_id ?? this.cityId());
  }

  /**
   * The café of that id. The settings don't tell its city: where there are several, one from another phone is taken
   * later, see `CartKeeperService`.
   */
  private pointNow(id: Id | null | undefined, cityId: Id | null | undefined): ListedSalePoint | null {
    const known = this.orderSalePoint();
    if (known && this.orderState.getIsMobileOrderActive()) {
      return known;
    }
    if (!id) {
      return null;
    }
    const offered = this.shopSettings.orderSalePoints();
    const hasMoved = !!cityId && !!this.cityId() && !sameId(cityId, this.cityId());
    if (known && sameId(known.id, id) && !hasMoved) {
      return renewed(known, offered);
    }
    const isOnlyCity = this.shopSettings.cities().length < 2;
    const told = offered.find((point) => sameId(point.id, id));
    return (isOnlyCity && told) || (hasMoved ? null : known);
  }

  /** Every screen comes after the session, so nobody can change the order before. */
  private restore(): void {
    const stored = this.cart()
      ? undefined
      : readStoredCart(this.settings.get('cart'), this.session.isLogged());
    if (!stored) {
      return;
    }
    const { params, cart, lacksDish } = stored;
    this.cart.set(cart);
    this.lacksDish = lacksDish;
    if (params) {
      this.takeUp(params);
      this.isNearestTime.set(!params.date);
    }
  }

  private takeUp(params: Partial<CartParams>): void {
    const { orderType, date } = params;
    this.place.restore({ ...params, orderType: orderType && new OrderType(orderType.code, orderType.name) });
    this.details.restore(params);
    this.habits.restore(params);
    this.contact.setAll(params);
    if (date) {
      this.date.set(toDate(date));
    }
    // How he paid for a finished order binds nobody.
    this.paymentTypeChanged.update((isChanged) => isChanged && this.count() > 0);
  }
}
