import { inject, Injectable, untracked } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { isConnectionLost } from '../../backend/types/api-response';
import { sameId, type Id } from '../../backend/types/id';
import type { NearestSalePointAnswer } from '../../backend/types/place';
import { ClockService } from '../../core/clock.service';
import { newestOnly } from '../../core/newest-only';
import { CartStore } from '../cart/cart.store';
import { StatefullService } from '../remote-state/statefull.service';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { mergeWorkSchedules } from '../work-schedule';

export type DeliveringPoint = Partial<NonNullable<NearestSalePointAnswer['result']>>;

/** Knows which café serves the address of a delivery. */
@Injectable({ providedIn: 'root' })
export class DeliveringPointService {
  private readonly api = inject(ApiService);
  private readonly cart = inject(CartStore);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly clock = inject(ClockService);
  private readonly beginSearch = newestOnly();

  /** The address whose café is known, and since which day: cafés change their hours, and who delivers where. */
  private served = '';

  ask(addressId: Id): Promise<NearestSalePointAnswer> {
    const brandId = this.shopSettings.is_brands_enabled() && this.cart.brandId();
    return this.api.getNearestSalePoint({ address_id: addressId, ...(brandId && { brand_id: brandId }) });
  }

  /** To be called within an effect, for the address that the order goes to. */
  keepKnown(addressId: Id): void {
    // Without a connection it is tried again every minute.
    this.clock.now();
    if (this.shopSettings.is_salepoint_autodetecting()) {
      if (!this.cart.deliverySalePointId() || this.served !== this.servedToday(addressId)) {
        untracked(() => void this.findDeliveringPointAnew(addressId));
      }
    } else if (this.shopSettings.is_individual_delivery_payment()) {
      untracked(() => void this.findPayingPoint(addressId));
    }
  }

  /** To be called once the point of a newly chosen address is known. */
  set(addressId: Id, { id, order_time, order_time_additional }: DeliveringPoint): void {
    this.beginSearch();
    this.served = this.servedToday(addressId);
    this.cart.deliverySalePointId.set(id ?? null);
    this.cart.deliverySalePointOrderTime.set(mergeWorkSchedules(order_time, order_time_additional));
  }

  /** Leaves the order without an address if this is the one it has. */
  dropAddress(id: Id): void {
    if (sameId(id, this.cart.deliveryAddressId())) {
      this.cart.deliveryAddressId.set(null);
      this.cart.deliverySalePointId.set(null);
      this.cart.deliverySalePointOrderTime.set(null);
      // A write that fails is made up for before the next order.
      this.statefull.set({ address_id: null }).catch(() => undefined);
    }
  }

  /** The backend remembers the order's address, but not which café serves it, and the device's memory grows old. */
  private async findDeliveringPointAnew(id: Id): Promise<void> {
    const isNewest = this.beginSearch();
    try {
      const point = pointOf(await this.ask(id));
      if (isNewest() && sameId(id, this.cart.deliveryAddressId())) {
        this.set(id, point);
      }
    } catch (error) {
      if (isConnectionLost(error) || !isNewest()) {
        return;
      }
      if (this.cart.deliverySalePointId()) {
        // Whether the café that he knows still delivers there, the order will tell.
        this.served = this.servedToday(id);
      } else {
        this.dropAddress(id);
      }
    }
  }

  /** Without one the address stays: it is only asked how to pay there. */
  private async findPayingPoint(addressId: Id): Promise<void> {
    const { payingPoint } = this.cart;
    if (sameId(addressId, payingPoint().addressId)) {
      return;
    }
    payingPoint.set({ addressId });
    try {
      const { id } = pointOf(await this.ask(addressId));
      if (sameId(addressId, payingPoint().addressId)) {
        payingPoint.set({ addressId, pointId: id });
      }
    } catch (error) {
      if (isConnectionLost(error) && sameId(addressId, payingPoint().addressId)) {
        // It is asked for again with the next minute.
        payingPoint.set({});
      }
      console.warn('[DeliveringPointService] no café known for this address', error);
    }
  }

  private servedToday(addressId: Id): string {
    return `${addressId} ${this.clock.today()}`;
  }
}

export function pointOf(answer: NearestSalePointAnswer): DeliveringPoint {
  if (answer.result === null) {
    throw new Error('Nobody delivers to this address');
  }
  return answer.result ?? {};
}
