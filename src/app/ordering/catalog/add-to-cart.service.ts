import { inject, Injectable } from '@angular/core';
import { OrderService } from '../cart/order.service';
import { ShopCartService } from '../cart/shop-cart.service';
import { hasKit, hasModifiers, type Product } from './product';
import type { ProductRow } from './product-row';

/**
 * The way of a product into the cart, the same from every list: first whatever the order still lacks,
 * then the product's card where there is something to choose.
 */
@Injectable({ providedIn: 'root' })
export class AddToCartService {
  private readonly order = inject(OrderService);
  private readonly shopCart = inject(ShopCartService);

  /** Whether the product may go into the cart now; asks the buyer for what isn't known yet. */
  async checkProduct(row: ProductRow): Promise<boolean> {
    const mayAsk = canOrder(row.product) && (await this.order.knowsBrand());
    if (!mayAsk || !(await this.order.suitsBanner())) {
      return false;
    }
    await this.order.prepareCartData(row);
    return !(
      this.order.isExcludedInDelivery(row) ||
      this.order.isExcludedInTakeAway(row) ||
      this.order.isInvalidOrderParams()
    );
  }

  /** Adds one at once, or opens the card of a product with something to choose. */
  async buy(row: ProductRow, openCard: () => unknown): Promise<void> {
    if (!(await this.checkProduct(row))) {
      return;
    }
    if (hasModifiers(row.product) || hasKit(row.product)) {
      await openCard();
    } else {
      this.addOne(row.product);
    }
  }

  addOne(product: Product): void {
    if (canOrder(product)) {
      this.shopCart.saveModifiersDataInfo(product.modifiers_info);
      this.shopCart.handleAddItem({ product });
      this.shopCart.remoteCalcCart();
    }
  }

  /** What is in the cart can be taken out also when it isn't on sale any more, but for today's shortages. */
  removeOne(product: Product): void {
    if (product.available_today) {
      this.shopCart.removeItem(product);
    }
  }
}

function canOrder({ available_today, is_active }: Product): boolean {
  return available_today && is_active;
}
