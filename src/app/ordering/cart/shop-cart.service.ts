import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { WriteOffType } from '../../backend/types/order';
import { AlertService } from '../../core/alert/alert.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { injectLater } from '../../core/inject-later';
import { findInCatalog } from '../catalog/catalog';
import type { KitValue, ModifiersValue } from '../catalog/choices';
import { defaultFeature, type Product, type ProductFeature } from '../catalog/product';
import { OrderParamsUserInfoStateService } from '../contact/order-params-user-info-state.service';
import type { Cutlery } from '../contact/order-params-user-info.state';
import { StatefullService } from '../remote-state/statefull.service';
import { keyOf, type CartAddItem, type CartData, type CartDisplayItem, type CartRemoveItem } from './cart';
import { displayItems, withAdded, withRemoved } from './cart-lines';
import type { CartParams } from './cart-params';
import { CartStore } from './cart.store';
import { CartSumsService, type ModifiersInfo } from './cart-sums.service';

/** What screens do with the cart: they change it, have it calculated, and make an order of it. */
@Injectable({ providedIn: 'root' })
export class ShopCartService {
  private readonly cart = inject(CartStore);
  private readonly sums = inject(CartSumsService);
  private readonly statefull = inject(StatefullService);
  private readonly contact = inject(OrderParamsUserInfoStateService);
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly metrica = inject(MetricaService);
  private readonly placement = injectLater(() =>
    import('../placement/order-placement.service').then((m) => m.OrderPlacementService),
  );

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
      this.sums.reportNewProduct(product);
    }
    this.sums.setLines(withAdded(lines, item));
  }

  remove(item: CartRemoveItem): void {
    const { product } = item;
    void this.metrica.removeCartItem(product.id, product.name);
    this.sums.setLines(withRemoved(this.cart.products(), item));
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
    this.sums.clearProducts();
  }

  /** See `CartSumsService`. */
  remoteCalcCart(done?: () => void): void {
    this.sums.remoteCalcCart(done);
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
    this.sums.saveModifiersDataInfo(info);
  }

  calcModifiersPrice(modifiers?: ModifiersValue, product?: Product): number {
    return this.sums.calcModifiersPrice(modifiers, product);
  }

  /** What one unit costs as it was chosen; with several sizes, on average. */
  getPriceWithModifiers(productId: string): number {
    const line = this.cart.products()[productId];
    return line?.count ? line.sum / line.count : 0;
  }

  getModifiersForProductId(productId: string): ModifiersValue | null {
    return this.cart.products()[productId]?.modifiers ?? null;
  }

  setModifiersForProductId(productId: string, modifiers: ModifiersValue): void {
    const line = this.cart.products()[productId];
    if (line?.modifiers) {
      this.sums.setLines({ ...this.cart.products(), [productId]: { ...line, modifiers } });
    }
  }

  getModifiersForForKitItemByProductId(productId: string, groupId: string): ModifiersValue | null {
    return this.cart.products()[productId]?.kit?.groups[groupId]?.modifiers ?? null;
  }

  setKitGroupsForProductId(productId: string, groups: KitValue['groups']): void {
    const line = this.cart.products()[productId];
    if (line) {
      this.sums.setLines({ ...this.cart.products(), [productId]: { ...line, kit: { groups } } });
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

  getWriteOffType(): WriteOffType {
    return this.sums.getWriteOffType();
  }

  getDeliveryDate(full = false): string | null {
    return this.sums.getDeliveryDate(full);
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
}
