import { effect, inject, Injectable, Injector, untracked } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { isConnectionLost } from '../../backend/types/api-response';
import { sameId, type Id } from '../../backend/types/id';
import type { DeliveryAddress, NearestSalePointAnswer, SalePoint } from '../../backend/types/place';
import type { WorkSchedule } from '../../backend/types/work-schedule';
import { AlertService } from '../../core/alert/alert.service';
import { AppStateService } from '../../core/app-state/app-state.service';
import { ClockService } from '../../core/clock.service';
import { newestOnly } from '../../core/newest-only';
import { readJson } from '../../core/read-json';
import { SettingsService } from '../../core/storage/settings.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { DeliveryAddressService } from '../addresses/delivery-address.service';
import { DeliveryAddressesStore } from '../addresses/delivery-addresses.store';
import { CartStore } from '../cart/cart.store';
import { StatefullService } from '../remote-state/statefull.service';
import { servesOrderType } from '../sale-points/sale-points';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { mergeWorkSchedules } from '../work-schedule';

/** What the device remembers under each key: choices by city, and by brand. */
interface LastChoices {
  lastDeliveryAddresses: DeliveryAddress;
  lastSalePoints: SalePoint;
}

type DeliveringPoint = Partial<NonNullable<NearestSalePointAnswer['result']>>;

/** Sets where the order goes, and brings the last choice back when the buyer returns to a way of ordering. */
@Injectable({ providedIn: 'root' })
export class ChooseAddressService {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly addresses = inject(DeliveryAddressesStore);
  private readonly deliveryAddressService = inject(DeliveryAddressService);
  private readonly cart = inject(CartStore);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly variables = inject(VariablesStateService);
  private readonly zentor = inject(ZentorService);
  private readonly statefull = inject(StatefullService);
  private readonly settings = inject(SettingsService);
  private readonly appState = inject(AppStateService);
  private readonly injector = inject(Injector);
  private readonly clock = inject(ClockService);
  private readonly beginChoice = newestOnly();
  private readonly beginSearch = newestOnly();

  /** The address whose café is known, and since which day: cafés change their hours, and who delivers where. */
  private served = '';

  /** Follows what the buyer does to his addresses on other phones; to be called once, at the start. */
  init(): void {
    const choices = Object.values(this.readChoices('lastDeliveryAddresses'));
    this.addresses.remember(choices.flatMap((choice) => readAddress(choice) ?? []));
    const follow = () => {
      const id = this.cart.deliveryAddressId();
      if (id && this.addresses.isDeleted(id)) {
        untracked(() => this.forgetAddress(id));
      } else if (id && this.cart.isDelivery()) {
        // Without a connection it is tried again every minute.
        this.clock.now();
        this.findPoint(id);
      } else if (!id) {
        // The next order may be another brand's, and another café's.
        this.cart.payingPoint.set({});
      }
    };
    effect(follow, { injector: this.injector });
  }

  /**
   * Makes an address the one to deliver to, the last one if none is given, and tells whether it is now. Says so
   * itself when nobody delivers there; the order then keeps its earlier address. After a lost connection it
   * rejects, and the cart stays as it was.
   */
  async setDeliveryAddress(address = this.lastAddress()): Promise<boolean> {
    if (!address) {
      return false;
    }
    const isNewest = this.beginChoice();
    const needsPoint = this.shopSettings.is_salepoint_autodetecting();
    try {
      const point = needsPoint ? await this.findDeliveringPoint(address, isNewest) : undefined;
      if (needsPoint && !point) {
        return false;
      }
      await this.statefull.set({ address_id: address.id });
      if (!isNewest()) {
        // The backend has this one until the newer choice arrives there, which may be refused.
        this.statefull.isUnsure = true;
        return false;
      }
      if (point) {
        this.setDeliveringPoint(address.id, point);
      }
      this.setStoragePoint('lastDeliveryAddresses', address);
      this.cart.deliveryAddressId.set(address.id);
      if (!this.addresses.getTitle(address.id)) {
        // Loaded before the buyer signed in, or added on another phone.
        this.addresses.load(true);
      }
    } catch (error) {
      if (!isNewest()) {
        return false;
      }
      const isLost = isConnectionLost(error);
      if (!isLost) {
        this.dropAddress(address.id);
      }
      this.statefull.takeBack({ address_id: this.cart.deliveryAddressId() });
      if (isLost) {
        throw error;
      }
      await this.alerts.alert('', this.variables.getVariable('order.no-delivery.text'));
      return false;
    }
    this.reportAddress(address);
    return true;
  }

  /**
   * Makes a sale point the one where the buyer gets his order. Without one, the last point stays or comes
   * back if it serves the order's type. The cart knows the point before the backend has been told.
   */
  async setSalePoint(salePoint?: SalePoint): Promise<void> {
    // Whoever collects his order doesn't care any more whether an address can be delivered to.
    this.beginChoice();
    const point = salePoint ?? this.lastSalePoint();
    this.cart.orderSalePoint.set(null);
    if (!point) {
      return;
    }
    const { order_time } = point;
    this.cart.orderSalePoint.set({
      ...point,
      order_time: typeof order_time === 'string' ? readJson<WorkSchedule>(order_time) : order_time,
    });
    this.setStoragePoint('lastSalePoints', point);
    await this.statefull.set({ takeaway_physical_sale_point_id: point.id });
  }

  /** The last choice for the current city or brand. One made before there was any serves all of them. */
  getStoragePoint<Key extends keyof LastChoices>(key: Key): LastChoices[Key] | null {
    const choices = this.readChoices(key);
    const found = choices[this.getMatcher(key)] ?? this.singleCityValue(choices);
    // Older versions kept an address as its JSON text.
    return (typeof found === 'string' ? readJson<LastChoices[Key]>(found) : found) ?? null;
  }

  setStoragePoint<Key extends keyof LastChoices>(key: Key, value: LastChoices[Key]): void {
    const choices = { ...this.readChoices(key), [this.getMatcher(key)]: value };
    this.settings.set(key, JSON.stringify(choices));
  }

  /** To be called once an address is deleted: no order goes there, and it doesn't come back as the last choice. */
  forgetAddress(id: Id): void {
    const choices = Object.entries(this.readChoices('lastDeliveryAddresses')).filter(
      ([, address]) => !sameId(readAddress(address)?.id, id),
    );
    this.settings.set('lastDeliveryAddresses', JSON.stringify(Object.fromEntries(choices)));
    this.dropAddress(id);
  }

  /** Leaves the order without an address if this is the one it has. */
  private dropAddress(id: Id): void {
    if (sameId(id, this.cart.deliveryAddressId())) {
      this.cart.deliveryAddressId.set(null);
      this.cart.deliverySalePointId.set(null);
      this.cart.deliverySalePointOrderTime.set(null);
      // A write that fails is made up for before the next order.
      this.statefull.set({ address_id: null }).catch(() => undefined);
    }
  }

  /** The order's own address, which stays as it is until the list has told more of it; without one, the last choice. */
  private lastAddress(): DeliveryAddress | null | undefined {
    const id = this.cart.deliveryAddressId();
    if (id) {
      return this.addresses.map()[String(id)];
    }
    const last = this.getStoragePoint('lastDeliveryAddresses');
    return last && !this.addresses.isDeleted(last.id) ? last : null;
  }

  private findPoint(addressId: Id): void {
    if (this.shopSettings.is_salepoint_autodetecting()) {
      if (!this.cart.deliverySalePointId() || this.served !== this.servedToday(addressId)) {
        untracked(() => void this.findDeliveringPointAnew(addressId));
      }
    } else if (this.shopSettings.is_individual_delivery_payment()) {
      untracked(() => void this.findPayingPoint(addressId));
    }
  }

  /** The backend remembers the order's address, but not which café serves it, and the device's memory grows old. */
  private async findDeliveringPointAnew(id: Id): Promise<void> {
    const isNewest = this.beginSearch();
    try {
      const point = pointOf(await this.api.getNearestSalePoint(this.prepareRequestData(id)));
      if (isNewest() && sameId(id, this.cart.deliveryAddressId())) {
        this.setDeliveringPoint(id, point);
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
      const { id } = pointOf(await this.api.getNearestSalePoint(this.prepareRequestData(addressId)));
      if (sameId(addressId, payingPoint().addressId)) {
        payingPoint.set({ addressId, pointId: id });
      }
    } catch (error) {
      if (isConnectionLost(error) && sameId(addressId, payingPoint().addressId)) {
        // It is asked for again with the next minute.
        payingPoint.set({});
      }
      console.warn('[ChooseAddressService] no café known for this address', error);
    }
  }

  private setDeliveringPoint(
    addressId: Id,
    { id, order_time, order_time_additional }: DeliveringPoint,
  ): void {
    this.beginSearch();
    this.served = this.servedToday(addressId);
    this.cart.deliverySalePointId.set(id ?? null);
    const hours = mergeWorkSchedules(order_time, order_time_additional);
    // Hours that are still the same don't count as a look at the order's time.
    this.cart.deliverySalePointOrderTime.update((known) =>
      JSON.stringify(known) === JSON.stringify(hours) ? known : hours,
    );
  }

  private servedToday(addressId: Id): string {
    return `${addressId} ${this.clock.today()}`;
  }

  private lastSalePoint(): SalePoint | null | undefined {
    const type = this.cart.orderType();
    const last = [this.cart.orderSalePoint(), this.getStoragePoint('lastSalePoints')];
    return last.find((point) => point && servesOrderType(point, type));
  }

  /**
   * Nothing when the point that would deliver may not, or when another address has been chosen meanwhile.
   */
  private async findDeliveringPoint(
    address: DeliveryAddress,
    isNewest: () => boolean,
  ): Promise<DeliveringPoint | undefined> {
    const answer = await this.api.getNearestSalePoint(this.prepareRequestData(address.id));
    if (!isNewest()) {
      return undefined;
    }
    if (answer.error_description) {
      await this.alerts.error(answer);
    }
    const point = pointOf(answer);
    if (!this.cart.isDeliveryActualSalePoint(point.id ?? '')) {
      this.dropAddress(address.id);
      await this.alerts.error('Данная торговая точка не поддерживает доставку');
      return undefined;
    }
    return point;
  }

  private prepareRequestData(id: Id): { address_id: Id; brand_id?: Id } {
    const brandId = this.shopSettings.is_brands_enabled() && this.cart.brandId();
    return { address_id: id, ...(brandId && { brand_id: brandId }) };
  }

  private getMatcher(key: keyof LastChoices): string {
    return String(
      key === 'lastSalePoints'
        ? this.cart.brandId()
        : this.cart.cityName() || this.appState.getOrganizationId(),
    );
  }

  private singleCityValue<T>(choices: Record<string, T>): T | undefined {
    return Object.keys(choices).join() === 'null' ? choices['null'] : undefined;
  }

  /** Choices that can't be read count as none. */
  private readChoices<Key extends keyof LastChoices>(key: Key): Record<string, LastChoices[Key] | string> {
    const choices = readJson<Record<string, LastChoices[Key] | string>>(this.settings.get(key));
    return choices && typeof choices === 'object' && !Array.isArray(choices) ? choices : {};
  }

  /** The tracker's failure is nothing to the buyer. */
  private reportAddress(address: DeliveryAddress): void {
    try {
      const { id, city, street, house, building, bld, str, apartment } = address;
      const line = this.deliveryAddressService.prettyPrint(address);
      this.zentor.getEvents().goal(ZentorGoal.SelectDeliveryAddress, {
        item_id: id,
        address: line,
        city: city || '',
        street: street || '',
        house: house || '',
        building: building || '',
        bld: bld || '',
        str: str || '',
        apartment: apartment || '',
      });
    } catch (error) {
      console.error('[ChooseAddressService] goal not sent', error);
    }
  }
}

/** Older versions kept an address as its JSON text. */
function readAddress(address: DeliveryAddress | string): DeliveryAddress | null | undefined {
  return typeof address === 'string' ? readJson<DeliveryAddress>(address) : address;
}

function pointOf(answer: NearestSalePointAnswer): DeliveringPoint {
  if (answer.result === null) {
    throw new Error('Nobody delivers to this address');
  }
  return answer.result ?? {};
}
