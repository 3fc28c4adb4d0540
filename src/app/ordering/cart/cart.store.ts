import { computed, inject, Injectable, signal } from '@angular/core';
import { sameId, type Id } from '../../backend/types/id';
import type { CalculatedCart } from '../../backend/types/order';
import type { SalePoint } from '../../backend/types/place';
import type { IntervalPeriod, OrderTypeValue, PaymentTypeKey } from '../../backend/types/shop-settings';
import type { WorkSchedule } from '../../backend/types/work-schedule';
import { toDate } from '../../core/dates';
import { newestOnly } from '../../core/newest-only';
import { OrderParamsUserInfoStateService } from '../contact/order-params-user-info-state.service';
import { NO_CUTLERY, type Cutlery } from '../contact/order-params-user-info.state';
import type { CartRemoteState } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { EMPTY_CART, type CartData, type CartLines } from './cart';
import { OrderPaymentStore } from './order-payment.store';

/** What the device remembers of the order besides its products. */
export interface CartParams {
  orderType: OrderType | null;
  orderSalePoint: SalePoint | null;
  deliveryAddressId: Id | null;
  deliverySalePointId: Id | null;
  deliverySalePointOrderTime: WorkSchedule | string | null;
  /** The chosen day and time; none for the nearest time. */
  date: Date | string | null;
  intervalPeriod: Partial<IntervalPeriod>;
  name: string;
  surname: string;
  middleName: string;
  phone: string;
  comment: string;
  changeFrom: number | string;
  writeOffBonus: number;
  promocode: string;
  persons: number;
  cutlery: Cutlery;
  paymentType: PaymentTypeKey | '';
  paymentTypeChanged: boolean;
  acquiringCardId: Id | null;
  acquiringCardChanged: boolean;
  brandId: Id | null;
  cityId: Id | null;
}

/**
 * The cart and everything known about the order being set up. The backend keeps a copy of where
 * and how the buyer orders, so that it follows him to the next start.
 */
@Injectable({ providedIn: 'root' })
export class CartStore extends OrderPaymentStore {
  private readonly contact = inject(OrderParamsUserInfoStateService);

  /** Only the newest calculation counts. */
  readonly beginCalculation = newestOnly();

  readonly cart = signal<CartData<CartParams> | null>(null);
  readonly cartData = this.cart.asReadonly();
  /** The backend's last calculation of the cart; an empty record while there is none. */
  readonly calcedCart = signal<Partial<CalculatedCart>>({});
  /** Whether a calculation is under way. */
  readonly loading = signal(false);
  /** Whether an order is being placed. */
  readonly loadingOrder = signal(false);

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

  readonly cartParams = computed<CartParams>(() => ({
    orderType: this.orderType(),
    orderSalePoint: this.orderSalePoint(),
    deliveryAddressId: this.deliveryAddressId(),
    deliverySalePointId: this.deliverySalePointId(),
    deliverySalePointOrderTime: this.deliverySalePointOrderTime(),
    date: this.isNearestTime() ? null : this.date(),
    intervalPeriod: this.intervalPeriod(),
    name: this.contact.getName(),
    surname: this.contact.getSurname(),
    middleName: this.contact.getMiddleName(),
    phone: this.contact.getPhone(),
    comment: this.comment(),
    changeFrom: this.changeFrom(),
    writeOffBonus: this.writeOffBonus(),
    promocode: this.promocode(),
    persons: this.contact.getPersons(),
    cutlery: this.contact.getCutlery(),
    paymentType: this.paymentType(),
    paymentTypeChanged: this.paymentTypeChanged(),
    acquiringCardId: this.acquiringCardId(),
    acquiringCardChanged: this.acquiringCardChanged(),
    brandId: this.brandId(),
    cityId: this.cityId(),
  }));

  setCartData(cart: CartData<CartParams>): void {
    this.cart.set(cart);
  }

  setChangedFlag(flag: boolean): void {
    this.changedFlag.set(flag);
  }

  /** A cart with products keeps its brand unless `force` is given. */
  async setBrandId(brandId: Id | null, force = false): Promise<void> {
    if (this.sum() && !brandId && !force) {
      return;
    }
    this.brandId.set(brandId);
    await this.statefull.set({ brand_id: brandId });
  }

  /**
   * Empties the cart and forgets the order's parameters; `keepParams` keeps how and where it goes.
   * On this device that is done at once, also when the backend can't be told.
   */
  async clear(keepParams = false): Promise<void> {
    if (!keepParams) {
      this.clearPlace();
    }
    this.brandId.set(null);
    this.clearTime();
    this.clearPayment();
    this.contact.setPersons(1);
    this.contact.setCutlery(NO_CUTLERY);
    this.writeOffBonus.set(0);
    this.promocode.set('');
    this.comment.set('');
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

  /** Orders go where the backend remembers. After a lost answer that may not be what the buyer sees. */
  async tellPlace(): Promise<void> {
    this.statefull.isUnsure = false;
    await this.statefull.set(remotePlace(this.cartParams()));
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

  /** Takes the order up where the device and the backend last left it. */
  loadCartParams(params?: Partial<CartParams>, remote?: Partial<CartRemoteState>): void {
    if (!params || !remote) {
      return;
    }
    const { is_nearest_delivery_time: nearest, takeaway_physical_sale_point_id: salePointId } = remote;
    this.isNearestTime.set(typeof nearest === 'boolean' ? nearest : true);
    this.orderType.set(params.orderType ? this.restoreOrderType(remote.type) : null);
    this.orderSalePoint.set(
      this.shopSettings.orderSalePoints().find(({ id }) => sameId(id, salePointId)) ?? null,
    );
    this.deliveryAddressId.set(remote.address_id ?? null);
    this.deliverySalePointId.set(params.deliverySalePointId ?? null);
    this.deliverySalePointOrderTime.set(params.deliverySalePointOrderTime ?? null);
    this.date.set(params.date ? toDate(params.date) : null);
    this.intervalPeriod.set(params.intervalPeriod ?? {});
    this.contact.setName(params.name ?? '');
    this.contact.setSurname(params.surname ?? '');
    this.contact.setMiddleName(params.middleName ?? '');
    this.contact.setPhone(params.phone ?? '');
    this.contact.setPersons(params.persons ?? 1);
    this.contact.setCutlery(params.cutlery ?? NO_CUTLERY);
    this.comment.set(params.comment ?? '');
    this.changeFrom.set(params.changeFrom ?? 0);
    this.writeOffBonus.set(params.writeOffBonus ?? 0);
    this.promocode.set(params.promocode ?? '');
    this.paymentType.set(params.paymentType ?? '');
    // How he paid for a finished order binds nobody.
    this.paymentTypeChanged.set(!!params.paymentTypeChanged && this.count() > 0);
    this.acquiringCardId.set(params.acquiringCardId ?? null);
    this.acquiringCardChanged.set(params.acquiringCardChanged ?? false);
    this.brandId.set(remote.brand_id ?? null);
    this.cityId.set(remote.city_id ?? null);
  }

  private restoreOrderType(value: OrderTypeValue | null | undefined): OrderType | null {
    const code = value && OrderType.getCodeByValue(value);
    return code ? new OrderType(code, this.variables.getVariable(`order.type.${value}`)) : null;
  }
}

/** The backend's part of what the device knows. */
export function remotePlace(params: CartParams): Partial<CartRemoteState> {
  const { orderType, orderSalePoint, deliveryAddressId, brandId, cityId, date } = params;
  return {
    type: OrderType.orderTypePairs.find(([, code]) => code === orderType?.code)?.[0] ?? null,
    takeaway_physical_sale_point_id: orderSalePoint?.id ?? null,
    address_id: deliveryAddressId,
    brand_id: brandId,
    city_id: cityId,
    is_nearest_delivery_time: !date,
  };
}
