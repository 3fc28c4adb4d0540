/*
 * Holds the shop's settings in one signal and offers its fields as read-only computed signals.
 * `setData` replaces the record, fills gaps in the lists and then rebuilds the order types from
 * the new flags; the delivery window is set on its own and survives a new record. Order types also
 * depend on whether the buyer is at a table, which `OrderStateService` tells. Lookups match
 * showcases, brands and cities with `sameId`, since ids come as numbers or as texts.
 */
import { computed, inject, Injectable, signal, type Signal } from '@angular/core';
import { OrderStateService } from '../table/order-state.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import type { Weekday, WorkSchedule } from '../../backend/types/work-schedule';
import { OrderType } from './order-type';
import { type OrderTypeValue } from '../../backend/types/shop-settings';
import { defaults, type ShopSettingsFields } from './shop-settings';
import {
  type Brand,
  type City,
  type FullDeliveryTime,
  type IntervalSettings,
  type ShopSettings,
} from '../../backend/types/shop-settings';
import { sameId, type Id } from '../../backend/types/id';
import { toDeliveryTime } from './delivery-time';

/**
 * The same numbering as `Date.getDay()`, with Sunday as 0. Names outside this table are dropped by
 * `getIntervalSettings`.
 */
const DAY_NUMBERS: Record<string, number> = {
  sunday: 0,
  monday: 1,
  tuesday: 2,
  wednesday: 3,
  thursday: 4,
  friday: 5,
  saturday: 6,
};

/**
 * The order matters: within one payment group, a showcase listed under two ways is bound to the
 * one that stands earlier here.
 */
const BOUND_WAYS = ['delivery', 'takeaway', 'preorder'] as const;

/** How the organization's shop works: what can be ordered, when, where and how it is paid. */
@Injectable({ providedIn: 'root' })
export class ShopSettingsStore {
  /** Shared by everyone who computes order times; changes with every `setData`. */
  static interval_settings: IntervalSettings = { interval_days: [] };

  private readonly orderState = inject(OrderStateService);
  private readonly variables = inject(VariablesStateService);
  /**
   * The single source for the field signals below. Its object is replaced, never changed in place,
   * so that the signals notice.
   */
  private readonly fields = signal<ShopSettingsFields>(defaults);

  readonly data = this.field('data');
  readonly payment_types = this.field('payment_types');
  readonly payment_type_count = this.field('payment_type_count');
  readonly order_types = this.field('order_types');
  readonly order_type_count = this.field('order_type_count');
  readonly orderSalePoints = this.field('orderSalePoints');
  readonly hide_mobile_app_shippinng_address = this.field('hide_mobile_app_shippinng_address');
  readonly hide_mobile_app_cart = this.field('hide_mobile_app_cart');
  readonly allow_change_write_off_bonus_amount = this.field('allow_change_write_off_bonus_amount');
  readonly allow_set_change = this.field('allow_set_change');
  readonly hide_mobile_app_delivery_time = this.field('hide_mobile_app_delivery_time');
  readonly delivery_time_from = this.field('delivery_time_from');
  readonly delivery_time_till = this.field('delivery_time_till');
  readonly full_delivery_time = this.field('full_delivery_time');
  readonly delivery_time_min_minutes = this.field('delivery_time_min_minutes');
  readonly creating_order_time_minutes = this.field('creating_order_time_minutes');
  readonly min_order_time_from_outlet_work = this.field('min_order_time_from_outlet_work');
  readonly time_during_close_outlet = this.field('time_during_close_outlet');
  readonly delivery_time_step_minutes = this.field('delivery_time_step_minutes');
  readonly delivery_add_days = this.field('delivery_add_days');
  readonly is_delivery_enabled = this.field('is_delivery_enabled');
  readonly is_take_away_enabled = this.field('is_take_away_enabled');
  readonly is_preorder_enabled = this.field('is_preorder_enabled');
  readonly is_booking_enabled = this.field('is_booking_enabled');
  readonly is_in_institution_enabled = this.field('is_in_institution_enabled');
  readonly is_address_on_first_step = this.field('is_address_on_first_step');
  readonly is_persons_enabled = this.field('is_persons_enabled');
  readonly is_cutlery_enabled = this.field('is_cutlery_enabled');
  readonly is_brands_enabled = this.field('is_brands_enabled');
  readonly is_multi_cities_enabled = this.field('is_multi_cities_enabled');
  readonly is_feedback_disabled = this.field('is_feedback_disabled');
  readonly is_salepoint_autodetecting = this.field('is_salepoint_autodetecting');
  readonly is_send_city_name_if_street_is_missing = this.field('is_send_city_name_if_street_is_missing');
  readonly hide_inactive_products = this.field('hide_inactive_products');
  readonly is_inverted_materials_list = this.field('is_inverted_materials_list');
  readonly is_iiko_integration = this.field('is_iiko_integration');
  readonly allow_search_in_product_list = this.field('allow_search_in_product_list');
  readonly acquiring_id = this.field('acquiring_id');
  readonly acquiring_type = this.field('acquiring_type');
  readonly allow_promocode = this.field('allow_promocode');
  /** Takes the place of the shop's own `delivery_type`; kept and forgotten with the order, see `CartStore`. */
  readonly ownDeliveryType = signal('');
  /**
   * An empty own type falls through to the shop's: '' over 'time' gives 'time', 'interval' over
   * 'time' gives 'interval'.
   */
  readonly delivery_type = computed(() => this.ownDeliveryType() || this.fields().delivery_type);
  readonly interval_periods = this.field('interval_periods');
  readonly customer_name_is_active = this.field('customer_name_is_active');
  readonly customer_name_is_required = this.field('customer_name_is_required');
  readonly customer_surname_is_active = this.field('customer_surname_is_active');
  readonly customer_surname_is_required = this.field('customer_surname_is_required');
  readonly customer_middle_name_is_active = this.field('customer_middle_name_is_active');
  readonly customer_middle_name_is_required = this.field('customer_middle_name_is_required');
  readonly is_individual_delivery_payment = this.field('is_individual_delivery_payment');
  readonly delivery_payment_groups = this.field('delivery_payment_groups');
  readonly orderTypes = this.field('orderTypes');
  readonly brands = this.field('brands');
  readonly showCases = this.field('showCases');
  readonly cities = this.field('cities');
  readonly show_institution_name_in_slider = this.field('show_institution_name_in_slider');

  /**
   * Reads a field initialized above; moved higher than that, it would be undefined.
   */
  readonly fullDeliveryTime = this.full_delivery_time;
  /**
   * Null stands for no schedule; a schedule with null on some or all days still counts as one.
   */
  readonly hasDeliveryTime = computed(() => this.full_delivery_time() !== null);
  readonly isAcquiringSber = computed(() => ['sber', 'sber_fiscal'].includes(this.acquiring_type()));

  /** Names of the payment types for each order type code. */
  get order_and_payment_types_tree(): ShopSettings['order_and_payment_types_tree'] {
    return this.data().order_and_payment_types_tree;
  }

  /** Takes a whole record: a setting that is missing from it is emptied here. */
  setData(settings: ShopSettings): void {
    // A plain static, not a signal: computed values that read it aren't told of the change. It is
    // set before the fields, so whoever reacts to them finds the new intervals.
    ShopSettingsStore.interval_settings = this.getIntervalSettings(settings.interval_settings);
    // The record replaces the old fields instead of being merged, so a flag that is left out turns
    // undefined and reads as off. The delivery window and the order types, which other methods
    // set, are carried over. Lists get an empty one in place of null or undefined, so the lookups
    // can filter them at once.
    this.fields.update(({ full_delivery_time, orderTypes }) => ({
      ...settings,
      data: settings,
      payment_types: { ...settings.payment_types },
      orderSalePoints: settings.sale_points ?? [],
      brands: settings.brands ?? [],
      showCases: settings.showcases ?? [],
      cities: this.prepareCities(settings.cities),
      interval_periods: settings.interval_periods ?? [],
      delivery_payment_groups: settings.delivery_payment_groups ?? [],
      full_delivery_time,
      orderTypes,
    }));
    this.setValueToState(settings.is_add_order_allow);
    // Has to follow the update above, because it reads the new `is_..._enabled` flags through the
    // signals.
    this.updateOrderTypes();
  }

  /**
   * An empty text gives the shop's own `delivery_type` back.
   */
  setDeliveryType(delivery_type: string): void {
    this.ownDeliveryType.set(delivery_type);
  }

  /** Order types away from a table. */
  setupOrderTypes(): void {
    // Passes no table flag, so the venue type isn't offered even while the buyer sits at a table.
    this.change({ orderTypes: this.addCurrentOrderTypes() });
  }

  /** Order types for where the buyer is now; to be called whenever he sits down at a table or leaves it. */
  updateOrderTypes(): void {
    const isAtTable = this.orderState.getIsMobileOrderActive();
    this.change({ orderTypes: this.addCurrentOrderTypes(isAtTable) });
  }

  /**
   * Builds the list without storing it. At a table the venue type stands alone, but only where it
   * is enabled; otherwise the buyer gets the usual types there too.
   */
  addCurrentOrderTypes(isAtTable = false): OrderType[] {
    if (isAtTable && this.is_in_institution_enabled()) {
      return [new OrderType(OrderType.TYPE_IN_INSTITUTION, 'В заведении')];
    }
    const offered: [OrderTypeValue, boolean][] = [
      ['delivery', this.is_delivery_enabled()],
      ['takeaway', this.is_take_away_enabled()],
      ['preorder', this.is_preorder_enabled()],
      ['booking', this.is_booking_enabled()],
    ];
    const types = offered
      .filter(([, isEnabled]) => isEnabled)
      .map(([value]) => {
        // The title is copied now; a later change of the variables shows after the next rebuild.
        const title = this.variables.getVariable(`order.type.${value}`);
        return new OrderType(OrderType.getCodeByValue(value), title);
      });
    return types.length ? types : [new OrderType(OrderType.TYPE_MENU, 'Меню')];
  }

  /**
   * Sets when the current order can be had. The shop's own window comes ready for each weekday
   * (`isReady`); a sale point's working hours are converted for the given days.
   */
  setFullDeliveryTime(
    schedule: FullDeliveryTime | WorkSchedule | string | null | undefined,
    days: readonly Weekday[],
    isReady = false,
  ): void {
    // No schedule, an empty text included, is stored as null, which turns `hasDeliveryTime` off.
    // With `isReady` the schedule is stored as it is and `days` has no effect.
    this.change({
      full_delivery_time: !schedule
        ? null
        : isReady
          ? (schedule as FullDeliveryTime)
          : toDeliveryTime(schedule as WorkSchedule | string, days),
    });
  }

  /** The one order type that a showcase is bound to; takes over that type's `delivery_type`. */
  getDeliveryOverrideTypeItems(showCaseId: Id): [code: number, title: string] {
    const settled = this.wayOfShowCase(showCaseId);
    // Both refusals come before `setDeliveryType`, so a failed call leaves the delivery type as it
    // was.
    if (!settled) {
      throw new Error('Данная витрина не подключена ни к одному типу доставки');
    }
    if (settled.way === 'delivery') {
      throw new Error('Данный вид доставки недоступен');
    }
    this.setDeliveryType(settled.type);
    return settled.way === 'takeaway'
      ? [OrderType.TYPE_TAKE_AWAY, 'Заказ в кафе']
      : [OrderType.TYPE_PREORDER, 'Предзаказ'];
  }

  /** How the dishes of a showcase are ordered, where it is bound to one way; the first that lists it counts. */
  wayOfShowCase(showCaseId: Id): { way: (typeof BOUND_WAYS)[number]; type: string } | undefined {
    // Groups are searched in turn, and the ways within each. With showcase 1 under delivery in the
    // second group and under takeaway in the third, delivery is found first.
    for (const { delivery_override: parts } of this.delivery_payment_groups()) {
      for (const way of BOUND_WAYS) {
        const part = parts?.[way];
        if (part?.showcases?.some((id) => sameId(id, showCaseId))) {
          return { way, type: part.type };
        }
      }
    }
    return undefined;
  }

  /** The last showcase of a brand. */
  getShowCaseIdByBrandId(brandId: Id | null | undefined): Id | null {
    const ofBrand = this.showCases().filter((showCase) =>
      sameId(showCase.client_organization_brand_id, brandId),
    );
    return ofBrand.at(-1)?.id ?? null;
  }

  /**
   * Null both for an unknown showcase and for one without a brand; where an id repeats, the last
   * one counts.
   */
  getBrandIdByShowCaseId(showCaseId: Id | null | undefined): Id | null {
    const found = this.showCases().filter(({ id }) => sameId(id, showCaseId));
    return found.at(-1)?.client_organization_brand_id ?? null;
  }

  /** Whether all that is sold is of these brands. */
  hasNoBrandBut(brandIds: readonly Id[]): boolean {
    // Showcases without a brand don't count against it, and with no showcases at all the answer is
    // yes.
    return this.showCases().every(
      ({ client_organization_brand_id: id }) => !id || brandIds.some((known) => sameId(known, id)),
    );
  }

  /** The brands with a showcase in the city; all brands when no city is given. */
  getBrandListByCity(cityId?: Id | null): Brand[] {
    if (!cityId) {
      return this.brands();
    }
    // A showcase that names no cities belongs to none here, so its brand appears only through
    // another one.
    const inCity = this.showCases().filter(({ city_ids }) => city_ids?.some((id) => sameId(id, cityId)));
    return this.brands().filter(({ id }) =>
      inCity.some((showCase) => sameId(showCase.client_organization_brand_id, id)),
    );
  }

  private prepareCities(cities: ShopSettings['cities'] = {}): City[] {
    // Object keys make each id a text: { 5: 'Казань' } gives { id: '5', name: 'Казань' }. Null is
    // caught by `??`, as the parameter's default covers only undefined.
    return Object.entries(cities ?? {}).map(([id, name]) => ({ id, name }));
  }

  private getIntervalSettings(settings: ShopSettings['interval_settings']): IntervalSettings {
    // Keeps the numbers of available days in the record's order, so monday and sunday give [1, 0],
    // unsorted.
    const days = Object.entries(settings?.interval_days ?? {});
    return {
      hide_time_interval: settings?.hide_time_interval,
      interval_days: days
        .filter(([day, { available }]) => available && day in DAY_NUMBERS)
        .map(([day]) => DAY_NUMBERS[day]!),
    };
  }

  private setValueToState(isAddOrderAllow: unknown): void {
    // A record that doesn't say leaves the last known permission in place, unlike the fields,
    // which are emptied.
    if (typeof isAddOrderAllow === 'boolean') {
      this.orderState.setIsAddOrderAllow(isAddOrderAllow);
    }
  }

  /**
   * Since `computed` passes on only changed values, replacing the whole object wakes just the
   * readers of fields that differ.
   */
  private field<K extends keyof ShopSettingsFields>(name: K): Signal<ShopSettingsFields[K]> {
    return computed(() => this.fields()[name]);
  }

  private change(fields: Partial<ShopSettingsFields>): void {
    this.fields.update((current) => ({ ...current, ...fields }));
  }
}
