import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { ProductCatalogAnswer } from '../../backend/types/catalog';
import type { Id } from '../../backend/types/id';
import { sameId } from '../../backend/types/id';
import type { Brand } from '../../backend/types/shop-settings';
import { AlertService } from '../../core/alert/alert.service';
import { oneRun } from '../../core/one-run';
import { findInCatalog } from '../catalog/catalog';
import type { Product } from '../catalog/product';
import { ORDER_PATIENCE_MS, within } from '../patience';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { CartStore } from './cart.store';

/** Finds out whose food it is, where several brands cook. */
@Injectable({ providedIn: 'root' })
export class BrandOfDishesService {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly cart = inject(CartStore);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly orderState = inject(OrderStateService);

  /** Whether the order has a brand where it needs one. That which its dishes were chosen from may have closed since. */
  readonly isKnown = oneRun(async (): Promise<boolean> => {
    if (this.cart.brandId()) {
      return true;
    }
    const dishes = Object.values(this.cart.products()).map(({ product }) => product);
    const brandId = await this.find(dishes, () => true);
    if (brandId) {
      // The calculation names it as well.
      void this.cart.setBrandId(brandId).catch(() => undefined);
    }
    return brandId !== undefined;
  });

  /** Asks the buyer where the menus don't tell; nothing when he turns back, null in a shop without brands. */
  async find(dishes: readonly Product[], isWaiting: () => boolean): Promise<Id | null | undefined> {
    if (!this.shopSettings.is_brands_enabled() || !this.cart.brands().length) {
      return null;
    }
    const makers = await this.makersOf(dishes);
    const [only, another] = makers;
    if (!another) {
      return only?.id;
    }
    const brandOfTable = this.shopSettings.getBrandIdByShowCaseId(this.orderState.getShowCaseId());
    if (makers.some(({ id }) => sameId(id, brandOfTable))) {
      return brandOfTable;
    }
    if (!isWaiting()) {
      return undefined;
    }
    return this.alerts.askUser<Id>({
      header: 'Кто приготовит заказ?',
      buttons: [
        ...makers.map(({ id, name }) => ({ text: name || String(id), handlerValue: id })),
        { text: 'Отменить', role: 'cancel' },
      ],
    });
  }

  /** The brands that may have made all of this. A dish that has left every menu tells nothing. */
  private async makersOf(dishes: readonly Product[]): Promise<readonly Brand[]> {
    const brands = this.cart.brands();
    const menus = await Promise.all(brands.map(({ id }) => this.menuOf(id)));
    const known = dishes.filter((dish) => menus.some((menu) => mayHave(menu, dish)));
    const makers = brands.filter((_, index) => known.every((dish) => mayHave(menus[index], dish)));
    return makers.length ? makers : brands;
  }

  private async menuOf(brandId: Id): Promise<ProductCatalogAnswer | undefined> {
    const product_showcase_id = this.shopSettings.getShowCaseIdByBrandId(brandId);
    return product_showcase_id
      ? within(ORDER_PATIENCE_MS, this.api.productList({ product_showcase_id })).catch(() => undefined)
      : undefined;
  }
}

function mayHave(menu: ProductCatalogAnswer | undefined, { id }: Product): boolean {
  return !menu || !!findInCatalog(menu, id);
}
