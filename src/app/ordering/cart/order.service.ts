import { inject, Injectable } from '@angular/core';
import { AlertService } from '../../core/alert/alert.service';
import type { Id } from '../../backend/types/id';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { CartStore } from './cart.store';

export interface OrderParams {
  /** Chosen date and time; none while the buyer has not changed it. */
  order_time?: string | null;
  physical_sale_point_id?: Id | null;
}

/** What an order needs before products go into the cart. */
@Injectable({ providedIn: 'root' })
export class OrderService {
  private readonly cart = inject(CartStore);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly alerts = inject(AlertService);

  checkEmptyCart(): boolean {
    return this.cart.count() === 0;
  }

  isCartEmpty(): boolean {
    return Object.keys(this.cart.products()).length === 0;
  }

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
    return answer ?? '';
  }

  /** The order's part in requests of the catalog: its sale point, or its time. */
  getOrderParams(pointOnly = true): OrderParams {
    if (this.shopSettings.delivery_type() === 'interval') {
      return {};
    }
    return pointOnly ? { physical_sale_point_id: this.salePointId() } : { order_time: this.orderTime() };
  }

  private salePointId(): Id | null {
    const type = this.cart.orderType();
    if (type?.isDelivery) {
      return this.cart.deliverySalePointId();
    }
    return (type?.needSalePoint && this.cart.orderSalePoint()?.id) || null;
  }

  /** As the backend wants it: 2024-3-5 9:07. */
  private orderTime(): string | null {
    const date = this.cart.date();
    if (!date || !this.cart.dateHasChanged()) {
      return null;
    }
    const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-');
    const minutes = String(date.getMinutes()).padStart(2, '0');
    return `${day} ${date.getHours()}:${minutes}`;
  }
}
