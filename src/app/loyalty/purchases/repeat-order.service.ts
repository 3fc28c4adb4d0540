/*
 * Asks the backend for the lines of an earlier order, turns them into cart items and, after the
 * buyer's consent and the choice of a brand, replaces the cart with them. Everything that may stop
 * the run comes before `clearProducts`, so backing out leaves the old cart as it was. The page's
 * `url` at the start serves as a token: once it differs, the run stops or keeps its error to
 * itself.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ApiService } from '../../backend/api.service';
import { hasKit, toProduct } from '../../ordering/catalog/product';
import { BrandOfDishesService } from '../../ordering/cart/brand-of-dishes.service';
import { underGroups } from '../../ordering/cart/cart-request';
import { OrderService } from '../../ordering/cart/order.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import type { Id } from '../../backend/types/id';

/** An earlier order doesn't tell what was in its sets. */
const CHOOSE_SETS_ANEW = 'Наборы нужно собрать заново: выберите их в меню';

/** Fills the cart with an earlier order and goes there. What is in it goes only if the buyer agrees. */
@Injectable({ providedIn: 'root' })
export class RepeatOrderService {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly order = inject(OrderService);
  private readonly brandOfDishes = inject(BrandOfDishesService);
  private readonly shopCart = inject(ShopCartService);
  private readonly modals = inject(ModalCtrlService);
  private readonly nav = inject(NavService);
  private readonly router = inject(Router);

  /**
   * `oneRun` keeps a second tap from starting a parallel copy, and its `running()` is what the
   * buttons read.
   */
  readonly copyOrder = oneRun(async (orderId: Id): Promise<void> => {
    const { url } = this.router;
    // Whoever has gone elsewhere meanwhile has changed his mind.
    const isWaiting = () => this.router.url === url;
    try {
      // An answer without `cart` is treated as an empty one and ends in the "nothing in stock"
      // alert.
      const { cart = [], skippedProducts, size } = await this.api.copyOrder({ order_id: orderId });
      if (!isWaiting()) {
        return;
      }
      const items = cart.map(({ product: entry, feature_id, count, modifiers }) => {
        const product = toProduct(entry);
        return {
          product,
          feature: product.features[feature_id],
          count,
          modifiers: modifiers && underGroups(product, modifiers),
        };
      });
      // Sets are dropped here, but `items` keeps them, so the two lengths tell later whether any
      // were left out.
      const complete = items.filter(({ product }) => !hasKit(product));
      if (!complete.length) {
        void this.alerts.error(items.length ? CHOOSE_SETS_ANEW : 'Позиций нет в наличии');
        return;
      }
      if (!this.order.checkEmptyCart()) {
        const answer = await this.order.suggestNewOrder();
        // "continue" shows the cart as it stands; like a dismissed question it then ends at the
        // next check, since only "new" may replace the contents.
        if (answer === 'continue') {
          await this.showCart();
        }
        if (answer !== 'new') {
          return;
        }
      }
      const brandId = await this.brandOfDishes.find(
        complete.map(({ product }) => product),
        isWaiting,
      );
      // `undefined` means the buyer turned back. `null` passes this check and merely skips
      // `takeBrand` below.
      if (brandId === undefined || !isWaiting()) {
        return;
      }
      this.shopCart.clearProducts();
      if (brandId) {
        await this.order.takeBrand([brandId]);
      }
      complete.forEach((item) => this.shopCart.add(item));
      this.shopCart.remoteCalcCart();
      // The page may have changed during `takeBrand`. The cart is filled by now, but the buyer
      // isn't pulled over to it.
      if (!isWaiting()) {
        return;
      }
      await this.showCart();
      // With 1 line received and a `size` of 2, something is missing even if `skippedProducts` is
      // empty. Without a `size` the comparison is false. Missing products take precedence over the
      // hint about sets, so one alert appears at most.
      if (skippedProducts?.length || cart.length < size) {
        void this.alerts.error('Не все позиции есть в наличии.<br/>Не забудьте дополнить заказ');
      } else if (complete.length < items.length) {
        void this.alerts.error(CHOOSE_SETS_ANEW);
      }
    } catch (error) {
      if (isWaiting()) {
        void this.alerts.error(error);
      }
    }
  });

  private async showCart(): Promise<void> {
    await this.nav.shopCart();
    // The order may have been repeated from the sheet that shows it.
    await this.modals.closeModal(undefined, 'PurchaseShowModal');
  }
}
