import { inject, Injectable } from '@angular/core';
import { AuthService } from '../../backend/auth.service';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { OrgService } from '../../core/org/org.service';
import { OrderType } from '../shop-settings/order-type';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';

/** What this step asks of `OrderService` and `CartStore`, which stand above it. */
interface Order {
  isCartEmpty(): boolean;
}
interface Cart {
  clear(): Promise<void>;
  forgetOrderTime(): void;
}

const SHOP_ACTIONS = ['shop_group', 'shop_product', 'shop'];

/**
 * One edition sells each showcase by one order type only, so that type is settled before an element
 * of the main page opens the shop.
 */
@Injectable({ providedIn: 'root' })
export class DeliveryOverrideService {
  private readonly org = inject(OrgService);
  private readonly auth = inject(AuthService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly shopSettings = inject(ShopSettingsStore);

  get isNeedOverride(): boolean {
    return !!this.org.edition.hasTypeByShowcase;
  }

  /** Whether the tap may go on to the shop. */
  async findDeliveryType(
    showCaseId: string | null | undefined,
    action: string | undefined,
    currentTypeCode: number,
    orderService: Order,
    cart: Cart,
  ): Promise<boolean> {
    if (!this.isNeedOverride || !SHOP_ACTIONS.includes(action ?? '')) {
      return true;
    }
    if (!(await this.auth.suggestLoginIfUnlogged())) {
      return false;
    }
    const { ownDeliveryType } = this.shopSettings;
    const kept = ownDeliveryType();
    const type = await this.typeOf(showCaseId);
    if (!type) {
      return false;
    }
    const chosen = ownDeliveryType();
    if (type.code !== currentTypeCode && !(await this.cartResetHandler(orderService, cart))) {
      // The order goes on as it was.
      ownDeliveryType.set(kept);
      return false;
    }
    // A cart that was emptied has forgotten it.
    ownDeliveryType.set(chosen);
    if (type.code !== currentTypeCode) {
      // The day of a cake is none for a breakfast.
      cart.forgetOrderTime();
    }
    const confirmed = await this.nav.openModal('OrderParamsModal', { isSmall: true, orderType: type });
    return confirmed === true;
  }

  /** Whether the order may go on with another type; a cart of the old type is emptied first. */
  private async cartResetHandler(orderService: Order, cart: Cart): Promise<boolean> {
    if (orderService.isCartEmpty()) {
      return true;
    }
    const startsAnew = await this.alerts.askUser({
      header: 'Нельзя объединить «Заказ в кафе» и «Предзаказ»',
      buttons: [
        { text: 'Новый заказ', handlerValue: true },
        {
          text: 'Продолжить текущий заказ',
          role: 'cancel',
          handlerValue: false,
        },
      ],
    });
    if (!startsAnew) {
      return false;
    }
    // What the backend can't be told now is made up for before the next calculation.
    await cart.clear().catch(() => undefined);
    return true;
  }

  /** The one order type of a showcase. */
  async typeOf(showCaseId: string | null | undefined): Promise<OrderType | undefined> {
    try {
      const [code, title] = this.shopSettings.getDeliveryOverrideTypeItems(showCaseId ?? '');
      return new OrderType(code, title);
    } catch (error) {
      await this.alerts.alert('Ошибка', error instanceof Error ? error.message : '');
      return undefined;
    }
  }
}
