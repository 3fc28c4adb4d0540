import { computed, inject, Injectable, signal, untracked } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { NetworkStateService } from '../../backend/network/network-state.service';
import { sameId, type Id } from '../../backend/types/id';
import type { SalePoint, SalePointFilter } from '../../backend/types/place';
import type { ShopSettings } from '../../backend/types/shop-settings';
import { ClockService } from '../../core/clock.service';
import { newestOnly } from '../../core/newest-only';
import { CartStore } from '../cart/cart.store';
import { StatefullService } from '../remote-state/statefull.service';
import { salePointFilter, servesOrderType, type ListedSalePoint } from '../sale-points/sale-points';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';

interface PickupList {
  /** The request that it answers. */
  of: string;
  points: readonly ListedSalePoint[];
  /** The settings that it knows better than. */
  outdates?: Partial<ShopSettings>;
}

/**
 * Knows the café where an order is collected. Of a remembered one only the id counts: the settings tell it as it is now,
 * and the list of cafés what they leave out, and whether it is one of the order's city and still there.
 */
@Injectable({ providedIn: 'root' })
export class PickupPointService {
  private readonly api = inject(ApiService);
  private readonly cart = inject(CartStore);
  private readonly clock = inject(ClockService);
  private readonly network = inject(NetworkStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly beginLoading = newestOnly();

  /** The newest list that came from the backend in this run. */
  private readonly list = signal<PickupList | undefined>(undefined);
  /** What it was last asked for, and on which day: cafés change their hours, and close. */
  private asked = '';
  /** The app begins with the settings of its last run. */
  private readonly first = untracked(() => ({
    settings: this.shopSettings.data(),
    day: this.clock.today(),
  }));

  private readonly orderFilter = computed(() => salePointFilter(this.cart.cityId(), this.cart.brandId()));

  /** The cafés for a guest who chooses one: what he sees there counts until there are newer settings. */
  choice(filter: SalePointFilter): Promise<readonly ListedSalePoint[]> {
    return this.load(filter, true);
  }

  /** To be called within an effect, for the café of an order that is collected. */
  keepKnown(point: ListedSalePoint): void {
    // Without a connection it is tried again every minute.
    this.clock.now();
    const filter = this.filterOf(point);
    if (this.asked !== this.askedToday(filter)) {
      untracked(() => this.load(filter)).catch((error: unknown) =>
        console.warn('[PickupPointService] the café is as it was', error),
      );
    }
    const renewed = this.renewed(point);
    if (JSON.stringify(renewed) !== JSON.stringify(point)) {
      this.cart.orderSalePoint.set(renewed);
    }
  }

  /** The café as it is now, as far as is known. */
  renewed(point: ListedSalePoint): ListedSalePoint {
    const told = this.shopSettings.orderSalePoints().find(({ id }) => sameId(id, point.id));
    const list = this.list();
    const listed = list?.points.find(({ id }) => sameId(id, point.id));
    return listed && list?.outdates === this.shopSettings.data() ? listed : { ...(listed ?? point), ...told };
  }

  /**
   * Whether no order of this city goes there: it is in another one, or closed for good. Only a list of its own city and
   * brand can tell the latter, and not an empty one, which would leave nobody a choice.
   */
  isLost(point: ListedSalePoint): boolean {
    const filter = this.filterOf(point);
    const cityId = this.cart.cityId();
    const list = this.list();
    const isElsewhere = !!filter.city_id && !!cityId && !sameId(filter.city_id, cityId);
    const isListed = list?.points.some(({ id }) => sameId(id, point.id));
    return isElsewhere || (list?.of === JSON.stringify(filter) && !!list.points.length && !isListed);
  }

  /** Whether it is certain that the café is one of the order's city. */
  isOfCity({ listedFor }: ListedSalePoint): boolean {
    return !!listedFor?.city_id || !this.cart.cityId() || this.shopSettings.cities().length < 2;
  }

  /** The café of that id if it is one of the order's city and brand. */
  async find(id: Id | undefined): Promise<ListedSalePoint | undefined> {
    const filter = this.orderFilter();
    const list = this.list();
    const points = list?.of === JSON.stringify(filter) ? list.points : await this.load(filter);
    const found = points.find((point) => sameId(point.id, id));
    return found && this.renewed(found);
  }

  /** Takes the café that another phone has told the backend of, unless the guest has gone on here. */
  async takeUp(id: Id): Promise<void> {
    const chosen = () => this.cart.orderSalePoint()?.id;
    const before = chosen();
    const point = await this.find(id);
    const type = this.cart.orderType();
    const isServed = !!point && (!type?.isAtSalePoint || servesOrderType(point, type));
    if (isServed && before === chosen() && !this.cart.loadingOrder()) {
      this.cart.orderSalePoint.set(point);
      // Meanwhile it may have heard of the earlier one.
      this.statefull.isUnsure = true;
    }
  }

  private async load(filter: SalePointFilter, isChoice = false): Promise<readonly ListedSalePoint[]> {
    const settings = this.shopSettings.data();
    const areOld = settings === this.first.settings || this.clock.today() !== this.first.day;
    // Without a connection a stored answer serves, and proves nothing.
    const isFresh = !this.network.isOffline;
    const isNewest = this.beginLoading();
    this.asked = this.askedToday(filter);
    try {
      const { sale_point_list } = await this.api.selfSalePointList(filter, true);
      const points = sale_point_list.map((point: SalePoint) => ({ ...point, listedFor: filter }));
      if (isFresh && isNewest()) {
        const outdates = isChoice || areOld ? settings : undefined;
        this.list.set({ of: JSON.stringify(filter), points, outdates });
      } else if (isNewest()) {
        this.asked = '';
      }
      return points;
    } catch (error) {
      if (isNewest()) {
        this.asked = '';
      }
      throw error;
    }
  }

  /** The cafés that it was chosen among. One from before there was a city has to be one of the order's. */
  private filterOf({ listedFor }: ListedSalePoint): SalePointFilter {
    const own = this.orderFilter();
    return listedFor && (listedFor.city_id || !own.city_id) ? listedFor : own;
  }

  private askedToday(filter: SalePointFilter): string {
    return `${JSON.stringify(filter)} ${this.clock.today()}`;
  }
}
