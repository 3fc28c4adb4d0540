import { computed, inject, signal } from '@angular/core';
import type { Id } from '../../backend/types/id';
import type { WorkSchedule } from '../../backend/types/work-schedule';
import { CityStore } from '../city.store';
import { StatefullService } from '../remote-state/statefull.service';
import type { ListedSalePoint } from '../sale-points/sale-points';
import type { OrderType } from '../shop-settings/order-type';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';

/** How the buyer orders and where the order goes. */
export abstract class OrderPlaceStore {
  protected readonly shopSettings = inject(ShopSettingsStore);
  protected readonly statefull = inject(StatefullService);

  readonly cityId = inject(CityStore).id;
  readonly cityName = inject(CityStore).name;
  readonly orderType = signal<OrderType | null>(null);
  /** Where the buyer collects the order, or has it served. */
  readonly orderSalePoint = signal<ListedSalePoint | null>(null);
  readonly deliveryAddressId = signal<Id | null>(null);
  /** The sale point that serves the delivery address, and its hours. */
  readonly deliverySalePointId = signal<Id | null>(null);
  readonly deliverySalePointOrderTime = signal<WorkSchedule | string | null>(null);
  readonly brandId = signal<Id | null>(null);

  /** Showcase of the banner or button that last led to dishes of its own; it decides the brand. */
  showCaseIdFromBtn = '';

  readonly isDelivery = computed(() => !!this.orderType()?.isDelivery);
  readonly isInInstitution = computed(() => !!this.orderType()?.isOrderInShop);
  readonly isAddressNeeded = computed(() => !!this.orderType() && !this.isInInstitution());

  /** The brands on offer in the buyer's city. */
  readonly brands = computed(() => this.shopSettings.getBrandListByCity(this.cityId()));
  readonly showCaseId = computed(() => {
    const brandId = this.brandId();
    return brandId ? this.shopSettings.getShowCaseIdByBrandId(brandId) : null;
  });

  /** Whether it is still open where the order goes. */
  readonly isAddressEmpty = computed(() => {
    const type = this.orderType();
    return (
      !type ||
      (type.isDelivery && !this.deliveryAddressId()) ||
      (type.isAtSalePoint && !this.orderSalePoint()?.id)
    );
  });

  /** The sale point that makes the order. */
  readonly addressPointId = computed<Id | null>(() => {
    if (this.isAddressEmpty()) {
      return null;
    }
    return (this.isDelivery() ? this.deliverySalePointId() : this.orderSalePoint()?.id) || null;
  });

  /** The sale point as requests about the catalog and the cart name it. */
  readonly requestedPointId = computed<Id | null>(() => {
    const type = this.orderType();
    const point = type?.isDelivery
      ? this.deliverySalePointId()
      : type?.isAtSalePoint && this.orderSalePoint()?.id;
    return point || null;
  });

  whereTo(): unknown[] {
    return [this.orderType()?.code, this.orderSalePoint()?.id, this.deliveryAddressId()];
  }

  setOrderType(orderType: OrderType | null): void {
    this.orderType.set(orderType);
  }

  /** Leaves it to the buyer where he collects his order. */
  async leaveSalePoint(): Promise<void> {
    if (this.orderSalePoint()) {
      this.orderSalePoint.set(null);
      await this.statefull.set({ takeaway_physical_sale_point_id: null });
    }
  }

  async setCityId(cityId: Id): Promise<void> {
    this.cityId.set(cityId);
    await this.statefull.set({ city_id: cityId });
  }

  async clearCityId(): Promise<void> {
    this.cityId.set(null);
    await this.statefull.set({ city_id: null });
  }
}
