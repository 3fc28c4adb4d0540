import { inject, Injectable } from '@angular/core';
import type { Id } from '../backend/types/id';
import { CartStore } from '../ordering/cart/cart.store';
import { OrderStateService } from '../ordering/table/order-state.service';
import { StatefullService } from '../ordering/remote-state/statefull.service';

/** Which assortment the catalog shows: that of the chosen brand, else that of the buyer's table. */
@Injectable({ providedIn: 'root' })
export class CurrentShowcase {
  private readonly cart = inject(CartStore);
  private readonly orderState = inject(OrderStateService);
  private readonly statefull = inject(StatefullService);

  get id(): Id | null {
    return this.cart.showCaseId() || this.orderState.getShowCaseId() || null;
  }

  /** The catalog request's part, once the backend knows the showcase, too. */
  async forRequest(): Promise<{ product_showcase_id?: string }> {
    const { id } = this;
    await this.statefull.set({ showcase_id: id });
    return id ? { product_showcase_id: String(id) } : {};
  }
}
