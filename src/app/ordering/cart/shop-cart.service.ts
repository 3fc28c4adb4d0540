import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { isConnectionLost, type ApiFailure } from '../../backend/types/api-response';
import type { CalcCartRequest, CalculatedCart, WriteOffType } from '../../backend/types/order';
import { AlertService } from '../../core/alert/alert.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { toIsoDay } from '../../core/dates';
import { injectLater } from '../../core/inject-later';
import { OrgService } from '../../core/org/org.service';
import { findInCatalog } from '../catalog/catalog';
import type { KitValue, ModifiersValue } from '../catalog/choices';
import {
  allModifiers,
  defaultFeature,
  unitPrice,
  type Product,
  type ProductFeature,
} from '../catalog/product';
import { OrderParamsUserInfoStateService } from '../contact/order-params-user-info-state.service';
import type { Cutlery } from '../contact/order-params-user-info.state';
import { PresentService } from '../presents/present.service';
import { StatefullService } from '../remote-state/statefull.service';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import {
  isService,
  keyOf,
  type CartAddItem,
  type CartData,
  type CartDisplayItem,
  type CartLines,
  type CartRemoveItem,
} from './cart';
import { displayItems, recalculate, withAdded, withRemoved } from './cart-lines';
import { linesToAdd, requestItems } from './cart-request';
import { CartStore, type CartParams } from './cart.store';
import { trackedItems } from './tracked-order';

/** What the catalog tells of a modifier, by the modifier's id. */
type ModifiersInfo = Record<string, { name?: string; price?: unknown }>;

/** Changes the cart, has it calculated, and makes an order of it. */
@Injectable({ providedIn: 'root' })
export class ShopCartService {
  private readonly cart = inject(CartStore);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly contact = inject(OrderParamsUserInfoStateService);
  private readonly presents = inject(PresentService);
  private readonly org = inject(OrgService);
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly alerts = inject(AlertService);
  private readonly metrica = inject(MetricaService);
  private readonly zentor = inject(ZentorService);
  private readonly placement = injectLater(() =>
    import('./order-placement.service').then((m) => m.OrderPlacementService),
  );

  private modifiersDataInfo: ModifiersInfo = {};
  private readonly soughtProducts = new Set<string>();

  getCart(): CartData<CartParams> | null {
    return this.cart.cart();
  }

  /** Adds what the buyer has chosen. */
  handleAddItem(item: CartAddItem): void {
    void this.metrica.addCartItem(item.product.id, item.product.name);
    this.add(item);
  }

  add(item: CartAddItem): void {
    const { product } = item;
    const lines = this.cart.products();
    if (product.is_promotional || !lines[keyOf(product)]) {
      this.handleAddNewProductToCart(product);
    }
    this.setLines(withAdded(lines, item));
  }

  remove(item: CartRemoveItem): void {
    const { product, fromCartPresent, fromCartCount } = item;
    void this.metrica.removeCartItem(product.id, product.name);
    if (!fromCartPresent && !(fromCartCount && fromCartCount.count >= 1)) {
      this.presents.addToLocalPresentList(product);
    }
    this.setLines(withRemoved(this.cart.products(), item));
  }

  removeItem(product: Product): void {
    this.remove({ product });
    this.remoteCalcCart();
  }

  /** Empties the cart and forgets the order's parameters; `keepParams` keeps how and where it goes. */
  clear(keepParams = false): Promise<void> {
    return this.cart.clear(keepParams);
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

  /** Puts a product of a recommendation into the cart. */
  async putInCart({ productId, sliderId }: { productId: string; sliderId: string }): Promise<void> {
    const product = await this.findRecommended(productId);
    if (product) {
      this.handleAddItem({ product, whereAdded: 'recommend_slider', recommendSliderId: sliderId });
      this.remoteCalcCart();
    }
  }

  /** A recommended product as the catalog sells it. Until it is found, further taps on it find nothing. */
  async findRecommended(productId: string): Promise<Product | undefined> {
    if (this.soughtProducts.has(productId)) {
      return undefined;
    }
    this.soughtProducts.add(productId);
    try {
      const catalog = await this.loadProducts();
      return catalog && findInCatalog(catalog, productId);
    } catch (error) {
      await this.alerts.error(error);
      return undefined;
    } finally {
      this.soughtProducts.delete(productId);
    }
  }

  countProduct(productId: string): number {
    return this.cart.products()[productId]?.count ?? 0;
  }

  countFeature(productId: string, featureId: string): number {
    return this.cart.products()[productId]?.features[featureId]?.count ?? 0;
  }

  getDefaultFeature(product: Product): ProductFeature {
    return defaultFeature(product);
  }

  /** The variants in the cart, as its page lists them. */
  prepareItemsForCart(): CartDisplayItem[] {
    return displayItems(this.cart.products(), this.cart.promocode());
  }

  /** Remembers the prices of modifiers; the cart itself only knows their ids. */
  saveModifiersDataInfo(info: ModifiersInfo): void {
    this.modifiersDataInfo = { ...this.modifiersDataInfo, ...info };
  }

  /**
   * Price of the modifiers for one unit of their product. A cart from an earlier run is there before
   * any catalog: then only the product knows the prices.
   */
  calcModifiersPrice({ single = {}, groups = {} }: ModifiersValue = {}, product?: Product): number {
    const own = new Map(product && allModifiers(product).map(({ id, price }) => [id, price]));
    return [single, ...Object.values(groups)]
      .flatMap((amounts) => Object.entries(amounts))
      .reduce((sum, [id, amount]) => {
        const price = own.get(id) || Number(this.modifiersDataInfo[id]?.price) || 0;
        return sum + price * amount;
      }, 0);
  }

  getPriceWithModifiers(productId: string): number {
    const line = this.cart.products()[productId];
    return line ? unitPrice(line.product) + this.calcModifiersPrice(line.modifiers, line.product) : 0;
  }

  getModifiersForProductId(productId: string): ModifiersValue | null {
    return this.cart.products()[productId]?.modifiers ?? null;
  }

  setModifiersForProductId(productId: string, modifiers: ModifiersValue): void {
    const line = this.cart.products()[productId];
    if (line?.modifiers) {
      this.setLines({ ...this.cart.products(), [productId]: { ...line, modifiers } });
    }
  }

  getModifiersForForKitItemByProductId(productId: string, groupId: string): ModifiersValue | null {
    return this.cart.products()[productId]?.kit?.groups[groupId]?.modifiers ?? null;
  }

  setKitGroupsForProductId(productId: string, groups: KitValue['groups']): void {
    const line = this.cart.products()[productId];
    if (line) {
      this.setLines({ ...this.cart.products(), [productId]: { ...line, kit: { groups } } });
    }
  }

  increasePersons(): void {
    this.contact.setPersons(this.contact.getPersons() + 1);
  }

  decreasePersons(): void {
    this.contact.setPersons(Math.max(1, this.contact.getPersons() - 1));
  }

  applyCutlery(cutlery: Cutlery): void {
    this.contact.setCutlery(cutlery);
  }

  /**
   * Has the backend work out what a signed-in buyer will pay; returns at once. `done` is called
   * when this calculation has been applied, never for one that failed or was overtaken.
   */
  remoteCalcCart(done?: () => void): void {
    if (this.auth.isLogged()) {
      void this.calculate(done);
    }
  }

  getWriteOffType(): WriteOffType {
    return this.shopSettings.allow_change_write_off_bonus_amount() ? 'fix' : 'max';
  }

  /** The order time in UTC, with milliseconds and zone when it is `full`. */
  getDeliveryDate(full = false): string | null {
    if (this.shopSettings.hide_mobile_app_delivery_time()) {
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

  /** The catalog as the order under way sees it; nothing after a failure, which the buyer is told. */
  async loadProducts() {
    const showCaseId = this.cart.showCaseId();
    await this.statefull.set({ showcase_id: showCaseId });
    return this.api
      .productList({
        order_time: this.cart.requestedTime(),
        physical_sale_point_id: this.cart.requestedPointId(),
        ...(showCaseId && { product_showcase_id: showCaseId }),
      })
      .catch(async (error: unknown) => {
        await this.alerts.error(error);
        return undefined;
      });
  }

  /** Whether the order is placed and, where that was due, paid. One order goes at a time. */
  async placeOrder(keepParams = false): Promise<boolean> {
    return (await this.placement()).placeOrder(keepParams);
  }

  private async calculate(done?: () => void): Promise<void> {
    const products = Object.values(this.cart.products()).map((line) => line.product);
    if (products.length && products.every(isService)) {
      // A delivery alone is no order.
      this.clearProducts();
    }
    const sent = this.cart.products();
    const isNewest = this.cart.beginCalculation();
    this.cart.loading.set(true);
    let refusal = '';
    const answer = await this.askForSums().catch((error: ApiFailure) => {
      refusal = (!isConnectionLost(error) && error.error_description) || '';
      return undefined;
    });
    if (!isNewest()) {
      return;
    }
    if (answer && sent !== this.cart.products()) {
      // The answer doesn't know what has been added since.
      return this.calculate(done);
    }
    // A failed calculation leaves no sums to rely on.
    this.cart.calcedCart.set(answer ?? {});
    this.cart.refusal.set(refusal);
    this.cart.loading.set(false);
    if (answer) {
      this.applyCalculation(answer);
      done?.();
    }
  }

  private async askForSums(): Promise<CalculatedCart> {
    if (this.statefull.isUnsure) {
      await this.cart.tellPlace();
    }
    return this.api.shopCalcCart(this.calculationRequest());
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

  /** Makes the cart what the backend will charge for. */
  private applyCalculation(answer: CalculatedCart): void {
    this.contact.setUnfilled({ name: answer.buyer_name, phone: answer.buyer_phone });
    this.presents.returnAll();
    let lines: CartLines = {};
    for (const item of linesToAdd(answer, this.cart.products())) {
      for (let unit = 1; unit <= item.count; unit++) {
        this.presents.deleteFromLocalPresentList(item.product);
      }
      lines = withAdded(lines, item);
      this.handleAddNewProductToCart(item.product);
    }
    this.setLines(lines);
  }

  private setLines(lines: CartLines): void {
    const cart = recalculate(lines, (...choice) => this.calcModifiersPrice(...choice));
    this.cart.setCartData(cart);
    this.setCartDataToZentor();
  }

  private handleAddNewProductToCart({ id, name, price, price_unit, type }: Product): void {
    this.zentor.getEvents().goal(ZentorGoal.AddProductToCart, {
      item_id: id,
      item_name: name,
      item_price_unit: price_unit,
      item_price: price,
      item_type: type,
    });
  }

  private setCartDataToZentor(): void {
    const sum = this.cart.sum();
    this.zentor.dispatchEvent('client_event', {
      payload: { code: 'cart.state', payload: { sum, items_count: this.cart.count() } },
    });
    this.zentor.getEvents().cartState({
      sum,
      discount: this.cart.calcedCart().discountKavrel ?? 0,
      currency: 'RUB',
      items: trackedItems(this.cart.products()),
    });
  }
}
