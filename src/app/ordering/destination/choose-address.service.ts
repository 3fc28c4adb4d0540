import { effect, inject, Injectable, Injector, untracked } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { isConnectionLost } from '../../backend/types/api-response';
import { sameId, type Id } from '../../backend/types/id';
import type { DeliveryAddress, SalePoint } from '../../backend/types/place';
import type { WorkSchedule } from '../../backend/types/work-schedule';
import { AlertService } from '../../core/alert/alert.service';
import { AppStateService } from '../../core/app-state/app-state.service';
import { newestOnly } from '../../core/newest-only';
import { readJson } from '../../core/read-json';
import { SettingsService } from '../../core/storage/settings.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { DeliveryAddressService } from '../addresses/delivery-address.service';
import { DeliveryAddressesStore } from '../addresses/delivery-addresses.store';
import { CartStore } from '../cart/cart.store';
import { StatefullService } from '../remote-state/statefull.service';
import { ORDER_PATIENCE_MS, within } from '../patience';
import {
  isGone,
  renewed,
  salePointFilter,
  servesOrderType,
  type ListedSalePoint,
} from '../sale-points/sale-points';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { DeliveringPointService, pointOf, type DeliveringPoint } from './delivering-point.service';

/** What the device remembers under each key: addresses by city, cafés by brand and city. */
interface LastChoices {
  lastDeliveryAddresses: DeliveryAddress;
  lastSalePoints: ListedSalePoint;
}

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
  private readonly orderState = inject(OrderStateService);
  private readonly deliveringPoint = inject(DeliveringPointService);
  private readonly countChoice = newestOnly();

  /** Whoever keeps this can ask it later whether no other address or café has been chosen since. */
  isLastChoice = this.countChoice();

  /** Follows what becomes of the buyer's addresses and cafés meanwhile; to be called once, at the start. */
  init(): void {
    const choices = Object.values(this.readChoices('lastDeliveryAddresses'));
    this.addresses.remember(choices.flatMap((choice) => readAddress(choice) ?? []));
    const follow = () => {
      const id = this.cart.deliveryAddressId();
      if (id && this.addresses.isDeleted(id)) {
        untracked(() => this.forgetAddress(id));
      } else if (id && this.cart.isDelivery()) {
        this.deliveringPoint.keepKnown(id);
      } else if (!id) {
        // The next order may be another brand's, and another café's.
        this.cart.payingPoint.set({});
      }
    };
    effect(follow, { injector: this.injector });
    effect(() => this.followSettings(), { injector: this.injector });
    effect(() => this.leaveOtherCity(), { injector: this.injector });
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
        this.deliveringPoint.set(address.id, point);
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
        this.deliveringPoint.dropAddress(address.id);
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
   * Makes a sale point the one where the buyer gets his order. Without one, as he orders in another way now, his own
   * stays if it serves that way; else the last one comes back if it does.
   */
  async setSalePoint(salePoint?: SalePoint): Promise<void> {
    // Whoever collects his order doesn't care any more whether an address can be delivered to.
    const isNewest = this.beginChoice();
    const point = salePoint ?? this.ownSalePoint() ?? (await this.lastSalePoint());
    if (!isNewest()) {
      return;
    }
    if (!point) {
      await this.cart.leaveSalePoint();
      return;
    }
    const isTable = this.isOfTable(point);
    const chosen = isTable ? point : this.ofThisCity(point);
    const { order_time } = chosen;
    this.cart.orderSalePoint.set({
      ...chosen,
      order_time: typeof order_time === 'string' ? readJson<WorkSchedule>(order_time) : order_time,
    });
    if (!isTable) {
      this.setStoragePoint('lastSalePoints', chosen);
    }
    await this.statefull.set({ takeaway_physical_sale_point_id: point.id });
  }

  /** Takes the café that another phone has told the backend of, unless the guest has gone on here. */
  async takeUpSalePoint(id: Id): Promise<void> {
    const chosen = () => this.cart.orderSalePoint()?.id;
    const before = chosen();
    const point = await this.findSalePoint(id);
    const type = this.cart.orderType();
    const isServed = !!point && (!type?.isAtSalePoint || servesOrderType(point, type));
    if (isServed && before === chosen() && !this.cart.isSalePointFixed()) {
      this.cart.orderSalePoint.set(this.ofThisCity(point));
      // Meanwhile it may have heard of the earlier one.
      this.statefull.isUnsure = true;
    }
  }

  /** The last choice for the current city or brand. One made before there was any serves all of them. */
  getStoragePoint<Key extends keyof LastChoices>(key: Key): LastChoices[Key] | null {
    const choices = this.readChoices(key);
    // Older versions remembered one café a brand, be it in another city.
    const ofBrand = key === 'lastSalePoints' ? choices[String(this.cart.brandId())] : undefined;
    const found = choices[this.getMatcher(key)] ?? ofBrand ?? this.singleCityValue(choices);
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
    this.deliveringPoint.dropAddress(id);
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

  /** A table's café stays during the visit, whatever it serves elsewhere. */
  private ownSalePoint(): ListedSalePoint | undefined {
    const own = this.cart.orderSalePoint();
    return own && (this.isOfTable(own) || servesOrderType(own, this.cart.orderType())) ? own : undefined;
  }

  private async lastSalePoint(): Promise<ListedSalePoint | undefined> {
    const offered = this.shopSettings.orderSalePoints();
    const last = this.getStoragePoint('lastSalePoints');
    if (!last || isGone(last, offered) || this.isElsewhere(last)) {
      return undefined;
    }
    // Of a choice from an older version only the list of cafés tells whether it was made in this city.
    const isOfCity =
      !!last.listedFor?.city_id || !this.cart.cityId() || this.shopSettings.cities().length < 2;
    const found = isOfCity ? last : await this.findSalePoint(last.id).catch(() => undefined);
    const point = found && renewed(found, offered);
    return point && servesOrderType(point, this.cart.orderType()) ? point : undefined;
  }

  /** The café of that id if it is one of the order's city and brand. A late answer would surprise the buyer. */
  private async findSalePoint(id: Id | undefined): Promise<SalePoint | undefined> {
    const filter = salePointFilter(this.cart.cityId(), this.cart.brandId());
    const { sale_point_list } = await within(ORDER_PATIENCE_MS, this.api.selfSalePointList(filter, true));
    return sale_point_list.find((point) => sameId(point.id, id));
  }

  private ofThisCity(point: SalePoint): ListedSalePoint {
    return { ...point, listedFor: salePointFilter(this.cart.cityId(), null) };
  }

  private isElsewhere({ listedFor }: ListedSalePoint): boolean {
    const cityId = this.cart.cityId();
    return !!cityId && !!listedFor?.city_id && !sameId(listedFor.city_id, cityId);
  }

  private isOfTable({ id }: SalePoint): boolean {
    return this.orderState.getIsMobileOrderActive() && sameId(id, this.orderState.getPhysicalSalePoint()?.id);
  }

  /** The settings may know better by now than the list that a café was chosen from. */
  private followSettings(): void {
    const offered = this.shopSettings.orderSalePoints();
    const point = untracked(this.cart.orderSalePoint);
    if (point && !untracked(() => this.isOfTable(point))) {
      this.cart.orderSalePoint.set(renewed(point, offered));
    }
  }

  /** Nobody collects an order of one city in another. One under way goes as its buyer has seen it. */
  private leaveOtherCity(): void {
    const point = this.cart.orderSalePoint();
    if (point && this.isElsewhere(point) && !this.cart.loadingOrder()) {
      untracked(() => this.cart.leaveSalePoint()).catch((error: unknown) =>
        console.error('[ChooseAddressService] backend still remembers a café of another city', error),
      );
    }
  }

  /**
   * Nothing when the point that would deliver may not, or when another address has been chosen meanwhile.
   */
  private async findDeliveringPoint(
    address: DeliveryAddress,
    isNewest: () => boolean,
  ): Promise<DeliveringPoint | undefined> {
    const answer = await this.deliveringPoint.ask(address.id);
    if (!isNewest()) {
      return undefined;
    }
    if (answer.error_description) {
      await this.alerts.error(answer);
    }
    const point = pointOf(answer);
    if (!this.cart.isDeliveryActualSalePoint(point.id ?? '')) {
      this.deliveringPoint.dropAddress(address.id);
      await this.alerts.error('Данная торговая точка не поддерживает доставку');
      return undefined;
    }
    return point;
  }

  private beginChoice(): () => boolean {
    return (this.isLastChoice = this.countChoice());
  }

  private getMatcher(key: keyof LastChoices): string {
    if (key === 'lastSalePoints') {
      const cityId = this.cart.cityId();
      const brandId = this.cart.brandId();
      // Where all is of one brand, a banner may have chosen it for one order and nobody for the next.
      const brand = brandId && this.shopSettings.hasNoBrandBut([brandId]) ? null : brandId;
      return `${brand}${cityId ? `@${cityId}` : ''}`;
    }
    return String(this.cart.cityName() || this.appState.getOrganizationId());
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
