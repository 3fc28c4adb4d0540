import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { isConnectionLost, type ApiFailure } from '../../backend/types/api-response';
import type { CalcCartRequest, CalculatedCart, WriteOffType } from '../../backend/types/order';
import { MetricaService } from '../../core/analytics/metrica.service';
import { toIsoDay } from '../../core/dates';
import { OrgService } from '../../core/org/org.service';
import { StorageService } from '../../core/storage/storage.service';
import { AppDevice } from '../../platform/app-device';
import { modifierPrices, type Product } from '../catalog/product';
import { OrderParamsUserInfoStateService } from '../contact/order-params-user-info-state.service';
import type { OrderTimeChoice } from '../order-time/order-time';
import { LONGEST_WAIT_MS, ORDER_PATIENCE_MS, within } from '../patience';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { isService, type CartLine, type CartLines } from './cart';
import { recalculate, withAdded } from './cart-lines';
import { linesToAdd, losesDish, requestItems } from './cart-request';
import { CartStore } from './cart.store';
import { SumsForPlaceService } from './sums-for-place.service';

/** What the catalog tells of a modifier, by the modifier's id. */
export type ModifiersInfo = Record<string, { name?: string; price?: unknown }>;

/** Prices change with the hour of the day. */
const HOLDS_MS = 60_000;

/** A calculation that succeeded: when, and of what. */
interface Calculated {
  at: number;
  lines: CartLines;
  time?: OrderTimeChoice;
  circumstances: string;
}

/** Works out what the cart costs: at once by the prices of the catalog, then as the backend will charge it. */
@Injectable({ providedIn: 'root' })
export class CartSumsService {
  private readonly cart = inject(CartStore);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly sumsForPlace = inject(SumsForPlaceService);
  private readonly contact = inject(OrderParamsUserInfoStateService);
  private readonly org = inject(OrgService);
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly metrica = inject(MetricaService);
  private readonly zentor = inject(ZentorService);

  private modifiersDataInfo: ModifiersInfo = {};

  private calculating?: Promise<boolean>;
  private failure?: ApiFailure;
  private calculated: Calculated = { at: 0, lines: {}, circumstances: '' };

  constructor() {
    const storage = inject(StorageService);
    // A page may have been left open for hours.
    inject(AppDevice).returned.subscribe(async () => {
      const isIdle = !this.cart.loading() && !this.cart.loadingOrder();
      // An overtaken tab starts anew, but never while it shows the bank's page: a calculation would see to that.
      if (this.cart.calcedCart().success && isIdle && !(await storage.isOvertaken())) {
        // What the order costs may depend on its time, and the old one may have passed.
        await this.cart.followClock();
        this.refresh().catch(() => undefined);
      }
    });
  }

  setLines(lines: CartLines): void {
    this.cart.setCartData(this.summedUp(lines));
  }

  /** For the tracker. */
  reportNewProduct({ id, name, price, price_unit, type }: Product): void {
    this.zentor.getEvents().goal(ZentorGoal.AddProductToCart, {
      item_id: id,
      item_name: name,
      item_price_unit: price_unit,
      item_price: price,
      item_type: type,
    });
  }

  /** Empties the cart; where the order goes, and when, stays. */
  clearProducts(): void {
    for (const { product } of Object.values(this.cart.products())) {
      void this.metrica.removeCartItem(product.id, product.name);
    }
    this.cart.dropCalculations();
    this.setLines({});
  }

  /** Takes everything but these lines out of the cart. */
  keepOnly(lines: CartLines): void {
    this.setLines(lines);
    this.remoteCalcCart();
  }

  /** Remembers the prices of modifiers. Those of a cart from an earlier run may have been missing. */
  saveModifiersDataInfo(info: ModifiersInfo): void {
    this.modifiersDataInfo = { ...this.modifiersDataInfo, ...info };
    const cart = this.summedUp(this.cart.products());
    if (cart.sum !== this.cart.sum()) {
      this.cart.setCartData(cart);
    }
  }

  /**
   * Price of the modifiers for one unit of their product. A cart from an earlier run is there before
   * any catalog: then only the product knows the prices, or what they came to before.
   */
  calcModifiersPrice(chosen: NonNullable<CartLine['modifiers']> = {}, product?: Product): number {
    const { single = {}, groups = {}, sum: before = 0 } = chosen;
    const own = product && modifierPrices(product);
    let sum = 0;
    let isKnown = true;
    for (const [id, amount] of [single, ...Object.values(groups)].flatMap((amounts) =>
      Object.entries(amounts),
    )) {
      const price = own?.get(id) ?? this.catalogPrice(id);
      isKnown &&= price !== undefined || !amount;
      sum += (price ?? 0) * amount;
    }
    return isKnown ? sum : Math.max(sum, before);
  }

  /**
   * Has the backend work out what a signed-in buyer will pay; returns at once. `done` is called
   * when this calculation has been applied, never for one that failed or was overtaken.
   */
  remoteCalcCart(done?: () => void): void {
    if (this.auth.isLogged()) {
      this.calculating = this.calculate(done);
    }
  }

  /** Calculates anew what may not hold any more. Where only the connection was lost, the old sums stay on show. */
  async refresh(): Promise<void> {
    if (!this.isCurrent()) {
      await this.calculateAnew();
    }
  }

  /**
   * For an order that is about to go: also what was calculated a moment ago is worked out anew, as another phone may have
   * spent the bonuses. False when the cart was emptied meanwhile; rejects when the sums can't be had.
   */
  async refreshForOrder(): Promise<boolean> {
    try {
      return await within(LONGEST_WAIT_MS, this.calculateAnew());
    } catch (error) {
      // What comes now is too late for this order, and must not change it.
      this.cart.dropCalculations();
      throw error;
    }
  }

  /** The last calculation doesn't hold any more: an order may have taken the bonuses that it counted on. */
  outdate(): void {
    this.calculated = { ...this.calculated, at: 0 };
  }

  getWriteOffType(): WriteOffType {
    return this.shopSettings.allow_change_write_off_bonus_amount() ? 'fix' : 'max';
  }

  /** The order time in UTC, with milliseconds and zone when it is `full`. */
  getDeliveryDate(full = false): string | null {
    if (this.shopSettings.hide_mobile_app_delivery_time() && !this.cart.isInInstitution()) {
      return null;
    }
    const date = this.cart.date();
    if (!date) {
      void this.cart.updateOrderTime();
      return null;
    }
    if (this.org.edition.hasTypeByShowcase) {
      return toIsoDay(date);
    }
    return full ? date.toISOString() : date.toISOString().slice(0, 19);
  }

  private isCurrent(): boolean {
    const { at, lines, time, circumstances } = this.calculated;
    return (
      Date.now() - at < HOLDS_MS &&
      lines === this.cart.products() &&
      !!time &&
      this.cart.isStillFor(time) &&
      circumstances === this.circumstances()
    );
  }

  /** What else the sums depend on. */
  private circumstances(): string {
    const { deliveryAddressId, orderType } = this.cart;
    const time = { delivery_date: undefined, order_time: undefined, is_nearest_delivery_time: undefined };
    return JSON.stringify([
      { ...this.calculationRequest(), ...time, items: undefined },
      deliveryAddressId(),
      orderType()?.code,
    ]);
  }

  private async calculateAnew(): Promise<boolean> {
    let newest = (this.calculating = this.calculate(undefined, true));
    let isKnown = await newest;
    while (newest !== this.calculating) {
      newest = this.calculating;
      isKnown = await newest;
    }
    if (this.failure) {
      throw this.failure;
    }
    return isKnown;
  }

  /**
   * Tells whether there are sums to go by: new ones, or, without an answer in time, those on show if they still hold.
   * `isFinal`: nothing is asked for once more. Before an order goes, the backend has heard where.
   */
  private async calculate(
    done?: () => void,
    keepsOld = false,
    isFinal = this.cart.loadingOrder(),
  ): Promise<boolean> {
    const products = Object.values(this.cart.products()).map((line) => line.product);
    if (products.length && products.every(isService)) {
      // A delivery alone is no order.
      this.clearProducts();
    }
    const sent = this.cart.products();
    const [time, circumstances] = [this.cart.timeChoice(), this.circumstances()];
    const holdsStill = this.isCurrent() && !!this.cart.calcedCart().success;
    const isNewest = this.cart.beginCalculation();
    this.cart.loading.set(true);
    const askAgain = () => {
      // An order under way has sums of its own.
      if (isNewest() && this.cart.count() && !this.cart.loadingOrder()) {
        this.calculating = this.calculate(done, keepsOld || !this.cart.loading(), true);
      }
    };
    let failure: ApiFailure | undefined;
    const patience = holdsStill ? ORDER_PATIENCE_MS : LONGEST_WAIT_MS;
    const answer = await within(patience, this.askForSums(isFinal, askAgain)).catch((error: ApiFailure) => {
      failure = error;
      return undefined;
    });
    if (!isNewest()) {
      return false;
    }
    const refusal = (!isConnectionLost(failure) && failure?.error_description) || '';
    const isLost = !answer && !refusal;
    const isKnown = !!answer || (isLost && holdsStill);
    this.failure = isKnown ? undefined : failure;
    if (isKnown && sent !== this.cart.products()) {
      // The answer doesn't know what has been added since.
      return this.calculate(done, keepsOld);
    }
    if (isLost && (isKnown || keepsOld)) {
      this.cart.loading.set(false);
      return isKnown;
    }
    // A failed calculation leaves no sums to rely on.
    this.cart.calcedCart.set(answer ?? {});
    this.cart.refusal.set(refusal);
    this.cart.loading.set(false);
    if (answer) {
      this.applyCalculation(answer);
      const at = this.sumsForPlace.isSettled() ? Date.now() : 0;
      this.calculated = { at, lines: this.cart.products(), time, circumstances };
      done?.();
    }
    return isKnown;
  }

  private async askForSums(isFinal: boolean, askAgain: () => void): Promise<CalculatedCart> {
    let sent: [lines: CartLines, promocode: string] = [{}, ''];
    const request = () => {
      sent = [this.cart.products(), this.cart.promocode()];
      return this.calculationRequest();
    };
    const answer = await this.sumsForPlace.ask(request, isFinal, askAgain);
    if (losesDish(answer, ...sent)) {
      throw { error_description: 'Не получилось посчитать заказ.' } satisfies ApiFailure;
    }
    return answer;
  }

  private calculationRequest(): CalcCartRequest {
    return {
      delivery_type: null,
      delivery_address_id: null,
      items: requestItems(this.cart.products(), this.cart.promocode()),
      writeOffType: this.getWriteOffType(),
      writeOffBonus: this.cart.writeOffBonus(),
      promocodeText: this.cart.promocode(),
      delivery_date: this.getDeliveryDate(),
      is_nearest_delivery_time: this.cart.isNearestTime(),
      brand_id: this.cart.brandId(),
      order_time: this.cart.requestedTime(),
      physical_sale_point_id: this.cart.requestedPointId(),
    };
  }

  private summedUp(lines: CartLines) {
    return recalculate(lines, (...choice) => this.calcModifiersPrice(...choice));
  }

  private catalogPrice(modifierId: string): number | undefined {
    const price = this.modifiersDataInfo[modifierId]?.price;
    return price === undefined ? undefined : Number(price) || 0;
  }

  /** Makes the cart what the backend will charge for. */
  private applyCalculation(answer: CalculatedCart): void {
    this.contact.setUnfilled({ name: answer.buyer_name, phone: answer.buyer_phone });
    let lines: CartLines = {};
    for (const item of linesToAdd(answer, this.cart.products(), (id) => this.catalogPrice(id))) {
      lines = withAdded(lines, item);
      this.reportNewProduct(item.product);
    }
    this.setLines(lines);
  }
}
