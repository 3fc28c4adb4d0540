import { inject } from '@angular/core';
import { sameId, type Id } from '../../backend/types/id';
import { AlertService } from '../../core/alert/alert.service';
import { injectLater } from '../../core/inject-later';
import { NavService } from '../../core/nav/nav.service';
import { OrgService } from '../../core/org/org.service';
import type { Product } from '../catalog/product';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { CartStore } from './cart.store';

/** Whether the cart goes on or a new order begins, and of which brand it is. Screens know it as `OrderService`. */
export abstract class NewOrderService {
  protected readonly cart = inject(CartStore);
  protected readonly shopSettings = inject(ShopSettingsStore);
  protected readonly alerts = inject(AlertService);
  protected readonly nav = inject(NavService);
  private readonly org = inject(OrgService);
  protected readonly orderState = inject(OrderStateService);
  private readonly brandOfDishes = injectLater(() =>
    import('./brand-of-dishes.service').then((m) => m.BrandOfDishesService),
  );

  /** Asks whether a new order begins or the cart goes on; "" when the buyer wants neither. */
  async suggestNewOrder(): Promise<'new' | 'continue' | ''> {
    const answer = await this.alerts.askUser<'new' | 'continue' | ''>({
      header: 'Корзина',
      buttons: [
        { text: 'Новый заказ', handlerValue: 'new' },
        { text: 'Продолжить', handlerValue: 'continue' },
        { text: 'Отменить', role: 'cancel', handlerValue: '' },
      ],
    });
    if (answer === 'continue') {
      // The banner that he once came by has no say any more.
      this.cart.showCaseIdFromBtn = '';
    }
    return answer ?? '';
  }

  needAskNewOrder(): boolean {
    return (
      this.shopSettings.is_address_on_first_step() &&
      (!!this.org.edition.alwaysAsksNewOrder || !this.isCartEmpty())
    );
  }

  checkEmptyCart(): boolean {
    return this.cart.count() === 0;
  }

  isCartEmpty(): boolean {
    return Object.keys(this.cart.products()).length === 0;
  }

  /** The brand whose showcase the last button led to. */
  getBrandIdByShowCaseId(): Id | null {
    return this.shopSettings.getBrandIdByShowCaseId(this.cart.showCaseIdFromBtn);
  }

  /** Whether the tap may go on with the cart's brand as it is now. */
  async autoSetBrand(): Promise<boolean> {
    const { cart } = this;
    const [only, another] = cart.brands();
    if (!cart.brandId() && only && !another) {
      this.choose(only.id);
      return true;
    }
    const brandId = this.getBrandIdByShowCaseId();
    return !brandId || this.takeBrand([brandId]);
  }

  /**
   * Whether the order is of one of these brands now. Only the buyer gives up a full cart of another one; if he
   * goes on with it, he is taken to its menu.
   */
  async takeBrand(brandIds: readonly Id[]): Promise<boolean> {
    const { cart } = this;
    const current = cart.brandId();
    if (!brandIds.some((id) => sameId(id, current))) {
      if (current && !this.checkEmptyCart()) {
        const answer = await this.suggestNewOrder();
        if (answer === 'continue') {
          await this.nav.shopCategoryList();
        }
        if (answer !== 'new') {
          return false;
        }
      }
      // Where he last ordered may have been another brand's café, also if that brand isn't chosen any more.
      const isAnew = !!current || (this.checkEmptyCart() && !this.shopSettings.hasNoBrandBut(brandIds));
      this.choose(brandIds[0] ?? null, isAnew);
    }
    cart.showCaseIdFromBtn = '';
    return true;
  }

  /**
   * Whether it is clear whose food it will be; where it isn't, the buyer is taken to the choice of brands, unless he has
   * a dish already: then the menus tell, or he. A shop that doesn't offer this choice sells what has no brand, too.
   */
  async knowsBrand(dish?: Product): Promise<boolean> {
    const brandOfTable = this.shopSettings.getBrandIdByShowCaseId(this.orderState.getShowCaseId());
    if (brandOfTable && !this.cart.brandId() && this.orderState.getIsMobileOrderActive()) {
      // Its menu is that of one brand, so there is nothing to choose.
      this.choose(brandOfTable);
      return true;
    }
    if (!(await this.autoSetBrand())) {
      return false;
    }
    if (this.cart.brandId() || !this.shopSettings.is_brands_enabled() || !this.cart.brands().length) {
      return true;
    }
    if (dish) {
      const brandId = await (await this.brandOfDishes()).find([dish], () => true);
      return !!brandId && this.takeBrand([brandId]);
    }
    await this.nav.brandsList();
    return false;
  }

  /** Counts at once. What the backend can't be told now is made up for before the next calculation. */
  private choose(brandId: Id | null, isAnew = false): void {
    void Promise.allSettled([isAnew && this.cart.clear(), this.cart.setBrandId(brandId)]);
  }
}
