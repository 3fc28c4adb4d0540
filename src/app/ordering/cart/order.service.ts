import { effect, inject, Injectable, Injector, untracked } from '@angular/core';
import { AuthService } from '../../backend/auth.service';
import type { Id } from '../../backend/types/id';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { ClockService } from '../../core/clock.service';
import { StatefullService } from '../remote-state/statefull.service';
import type { OrderType } from '../shop-settings/order-type';
import { isSoldAt, type SoldProduct } from './availability';
import { DeliveryOverrideService } from './delivery-override.service';
import { NewOrderService } from './new-order.service';

export interface OrderParams {
  /** Chosen date and time; none while the buyer has not changed it. */
  order_time?: string | null;
  physical_sale_point_id?: Id | null;
}

/** Sees to it that an order has what it needs before products go into the cart. */
@Injectable({ providedIn: 'root' })
export class OrderService extends NewOrderService {
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly deliveryOverride = inject(DeliveryOverrideService);
  private readonly statefull = inject(StatefullService);
  private readonly auth = inject(AuthService);
  private readonly clock = inject(ClockService);
  private readonly injector = inject(Injector);

  /** Lets the order time follow the place, its working hours and the clock; to be called once, at the start. */
  init(): void {
    const { injector } = this;
    effect(
      () => {
        this.cart.orderType();
        this.cart.getOrderTime();
        untracked(() => this.cart.setFullDeliveryTime());
      },
      { injector },
    );
    effect(
      () => {
        this.clock.now();
        if (this.shopSettings.full_delivery_time()) {
          // An order under way goes as its buyer has seen it.
          untracked(() => !this.cart.loadingOrder() && void this.cart.followClock());
        } else if (this.cart.orderType()?.isBooking) {
          untracked(() => this.cart.forgetOrderTime());
        }
      },
      { injector },
    );
  }

  /** Asks for whatever is missing before the product can be ordered; `isInvalidOrderParams` tells the outcome. */
  async prepareCartData(row: SoldProduct, checkAvailability = true): Promise<void> {
    if (!(await this.login())) {
      return;
    }
    if (await this.setupOrderType()) {
      await this.setupAddress();
    }
    // Whoever has turned back is asked nothing more.
    if (checkAvailability && !this.isInvalidOrderParams()) {
      await this.checkIfAddressExistOnDelivery(row);
    }
  }

  /**
   * Whether an order type is set; a single one on offer is taken unasked, unless `force` is given. As long as it
   * is open where the order goes, the buyer may also choose another type.
   */
  async setupOrderType(force = false): Promise<boolean> {
    const offered = this.cart.correctOrderTypes();
    const [only, another] = offered;
    const current = this.cart.orderType();
    if (current && !offered.some(({ code }) => code === current.code)) {
      this.cart.setOrderType(null);
      await this.statefull.set({ type: null });
    } else if (current && (!another || !this.isInvalidOrderParams())) {
      return true;
    }
    if (only && !another && !force) {
      await this.takeOrderType(only);
      return true;
    }
    if (this.deliveryOverride.isNeedOverride) {
      const code = this.cart.orderType()?.code ?? 0;
      return this.deliveryOverride.findDeliveryType(this.soldFrom(), 'shop', code, this, this.cart);
    }
    const answer = await this.nav.openModal('OrderParamsModal', { isSmall: true });
    return answer === true && !!this.cart.orderType();
  }

  /** How a full cart is ordered of which nobody has said it, such as that of an earlier order. */
  async firstOrderType(): Promise<OrderType | undefined> {
    const isSettled = this.deliveryOverride.isNeedOverride;
    const settled = isSettled ? await this.deliveryOverride.typeOf(this.soldFrom()) : undefined;
    return settled ?? this.cart.correctOrderTypes()[0];
  }

  /**
   * Whether the dishes of the banner that led here may join the order. Where showcases settle the type, it may have
   * changed since: a cake to order isn't ready with the breakfast.
   */
  async suitsBanner(): Promise<boolean> {
    const id = this.cart.showCaseIdFromBtn;
    const type = this.cart.orderType();
    if (!id || !type || type.isOrderInShop) {
      return true;
    }
    const other = type.isPreorder ? 'takeaway' : 'preorder';
    return (
      this.shopSettings.wayOfShowCase(id)?.way !== other ||
      this.deliveryOverride.findDeliveryType(String(id), 'shop', type.code, this, this.cart)
    );
  }

  /** Where showcases settle the type, that of a pre-order ends with its cart: all of the menu is sold otherwise. */
  leavePreorder(): void {
    const { cart } = this;
    if (this.deliveryOverride.isNeedOverride && cart.orderType()?.isPreorder && this.checkEmptyCart()) {
      cart.setOrderType(null);
      this.shopSettings.ownDeliveryType.set('');
      cart.forgetOrderTime();
      // What the backend can't be told now is made up for before the next calculation.
      this.statefull.set({ type: null }).catch(() => undefined);
    }
  }

  async setupAddress(): Promise<void> {
    const type = this.cart.orderType();
    if (type?.isDelivery) {
      await this.changeDeliveryAddress();
    } else if (type && !type.isOrderInShop) {
      await this.changeOrderSalePoint();
    }
  }

  async changeDeliveryAddress(): Promise<void> {
    if ((await this.login()) && !(this.isDelivery() && this.cart.deliveryAddressId())) {
      await this.chooseAddress();
    }
  }

  async changeOrderSalePoint(): Promise<void> {
    if (!this.cart.orderSalePoint()?.id) {
      await this.choosePoint();
    }
  }

  /** Offers other ways where the product isn't sold at the order's sale point. */
  async checkIfAddressExistOnDelivery(row: SoldProduct): Promise<void> {
    if (this.isExcludedInDelivery(row)) {
      const collects =
        this.hasTakeAwayType() &&
        (await this.alerts.confirm({
          message:
            'По указанному адресу доставка выбранного товара не осуществляется. Забрать заказ самостоятельно?',
          noText: 'Отмена',
          yesText: 'Да',
        }));
      if (collects === undefined) {
        return;
      }
      if (!collects) {
        return this.alertInTakeAway(row);
      }
      await this.cart.tryPlace(async () => {
        this.setTakeAwayType();
        await this.choosePoint();
      });
    }
    if (this.isExcludedInTakeAway(row)) {
      await this.alertInTakeAway(row);
    }
  }

  /** Begins anew with another address, if the buyer wants to. */
  async alertInTakeAway(row: SoldProduct): Promise<void> {
    const message = 'По указанному адресу заказ товара не доступен. Изменить адрес?';
    if (await this.alerts.confirm({ message, noText: 'Отмена', yesText: 'Да' })) {
      await this.cart.tryPlace(async () => {
        await this.cart.forgetPlace().catch(() => undefined);
        await this.prepareCartData(row);
      });
    }
  }

  hasTakeAwayType(): boolean {
    return this.cart.correctOrderTypes().some((type) => !type.isDelivery);
  }

  setTakeAwayType(): void {
    const type = this.cart
      .correctOrderTypes()
      .filter((offered) => !offered.isDelivery)
      .at(-1);
    if (type) {
      this.takeOrderType(type).catch((error: unknown) =>
        console.error('[OrderService] type not saved', error),
      );
    }
  }

  isInvalidOrderParams(): boolean {
    return this.cart.isAddressEmpty();
  }

  /** Whether the product can't be delivered from the sale point that serves the address. */
  isExcludedInDelivery({ product }: SoldProduct): boolean {
    const isChecked = this.shopSettings.is_salepoint_autodetecting() && this.isDelivery();
    const pointId = this.cart.deliverySalePointId();
    return isChecked && (!pointId || !isSoldAt(product, pointId));
  }

  /** Whether the product isn't sold where the buyer collects his order. */
  isExcludedInTakeAway({ product }: SoldProduct): boolean {
    const type = this.cart.orderType();
    const pointId = this.cart.orderSalePoint()?.id;
    const isChecked =
      this.shopSettings.is_salepoint_autodetecting() && !!type && !type.isDelivery && !!pointId;
    return isChecked && !isSoldAt(product, pointId);
  }

  isDelivery(type: OrderType | null = this.cart.orderType()): boolean {
    return !!type?.isDelivery;
  }

  /** The order's part in requests of the catalog: its sale point, or its time. At a table that is now, and needs no word. */
  getOrderParams(pointOnly = true): OrderParams {
    if (this.shopSettings.delivery_type() === 'interval') {
      return {};
    }
    return pointOnly
      ? { physical_sale_point_id: this.cart.requestedPointId() }
      : { order_time: this.orderState.getIsMobileOrderActive() ? null : this.cart.requestedTime() };
  }

  /** Whether the buyer can begin to fill his cart; asks him for what has to be known first. */
  async prepareCart(): Promise<boolean> {
    if (!(await this.login())) {
      return false;
    }
    if (!(await this.knowsBrand())) {
      return false;
    }
    if (this.shopSettings.is_address_on_first_step()) {
      if (!(await this.setupOrderType())) {
        return false;
      }
      await this.setupAddress();
    }
    return true;
  }

  /** Whether the buyer is signed in, after he has been asked to. */
  async login(): Promise<boolean> {
    if (!this.auth.isLogged()) {
      await this.nav.openModal('LoginPage', { isFromOrder: false });
    }
    return this.auth.isLogged();
  }

  /** Whether the order may go on as far as its pickup point is concerned. */
  async setupOrderSalePoint(): Promise<boolean> {
    const [only, another] = this.shopSettings.orderSalePoints();
    if (!this.cart.orderSalePoint() && only && !another) {
      this.cart.orderSalePoint.set(only);
    }
    if (this.cart.orderSalePoint() || !this.shopSettings.is_address_on_first_step()) {
      return true;
    }
    await this.choosePoint();
    return !!this.cart.orderSalePoint();
  }

  /** Whether the order may go on as far as its delivery address is concerned. */
  async setupDeliveryPoint(): Promise<boolean> {
    const isSet = () => this.isDelivery() && !!this.cart.deliveryAddressId();
    if (this.appSettings.mainPageTypeCatalog || isSet()) {
      return true;
    }
    if (!(await this.login())) {
      return false;
    }
    await this.chooseAddress();
    return isSet();
  }

  /**
   * The menu can be opened past the main page, where its showcase would have settled the type. Whoever comes back to the
   * dishes of a banner orders them as before.
   */
  private soldFrom(): string {
    const { showCaseIdFromBtn, showCaseId } = this.cart;
    return String(showCaseIdFromBtn || (showCaseId() ?? this.shopSettings.showCases()[0]?.id ?? ''));
  }

  private async takeOrderType(type: OrderType): Promise<void> {
    this.cart.setOrderType(type);
    await this.statefull.set({ type: type.value ?? null });
  }

  private chooseAddress(): Promise<unknown> {
    return this.nav.openModal('DeliveryAddressListModal', { selectMode: true, isFromOrder: true });
  }

  private choosePoint(): Promise<unknown> {
    return this.nav.openModal('OrderSalePointListModal');
  }
}
