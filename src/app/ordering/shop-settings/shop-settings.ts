/*
 * Describes the fields that the settings store holds, and the values they have before any settings
 * arrive. In the store the defaults are only the starting state: a received record takes their
 * place whole, so a missing number isn't filled in from here.
 */
import type { SalePoint } from '../../backend/types/place';
import type {
  Brand,
  City,
  FullDeliveryTime,
  IntervalPeriod,
  PaymentTypes,
  PlainSettings,
  ShopSettings,
  ShowCase,
} from '../../backend/types/shop-settings';
import type { OrderType } from './order-type';

/** What the store offers: the settings as received, and what it makes of them. */
export interface ShopSettingsFields extends PlainSettings {
  /**
   * The record exactly as received; empty until then, hence `Partial`.
   */
  data: Partial<ShopSettings>;
  payment_types: PaymentTypes;
  orderSalePoints: SalePoint[];
  /**
   * Null when no schedule is set. It is changed apart from the settings and outlives a new record.
   */
  full_delivery_time: FullDeliveryTime | null;
  interval_periods: IntervalPeriod[];
  /**
   * Worked out from the enabled flags and from whether the buyer is at a table; empty until the
   * first rebuild.
   */
  orderTypes: OrderType[];
  brands: Brand[];
  showCases: ShowCase[];
  /**
   * Made from a record of names by id, so the ids are texts.
   */
  cities: City[];
}

/**
 * No way to order is enabled here, so order types built from these values alone come down to the
 * menu.
 */
export const defaults: ShopSettingsFields = {
  data: {},
  payment_types: {},
  payment_type_count: 0,
  order_types: {},
  order_type_count: 0,
  orderSalePoints: [],
  hide_mobile_app_shippinng_address: false,
  hide_mobile_app_cart: false,
  allow_change_write_off_bonus_amount: false,
  allow_set_change: false,
  hide_mobile_app_delivery_time: false,
  delivery_time_from: null,
  delivery_time_till: null,
  full_delivery_time: null,
  delivery_time_min_minutes: 60,
  creating_order_time_minutes: 30,
  min_order_time_from_outlet_work: -30,
  time_during_close_outlet: 30,
  delivery_time_step_minutes: 15,
  delivery_add_days: 366,
  is_delivery_enabled: false,
  is_take_away_enabled: false,
  is_preorder_enabled: false,
  is_booking_enabled: false,
  is_in_institution_enabled: false,
  is_address_on_first_step: false,
  is_persons_enabled: false,
  is_cutlery_enabled: false,
  is_brands_enabled: false,
  is_multi_cities_enabled: false,
  is_feedback_disabled: false,
  is_salepoint_autodetecting: false,
  is_send_city_name_if_street_is_missing: false,
  hide_inactive_products: false,
  is_inverted_materials_list: false,
  is_iiko_integration: false,
  allow_search_in_product_list: false,
  acquiring_id: '',
  acquiring_type: '',
  allow_promocode: false,
  delivery_type: '',
  interval_periods: [],
  customer_name_is_active: false,
  customer_name_is_required: false,
  customer_surname_is_active: false,
  customer_surname_is_required: false,
  customer_middle_name_is_active: false,
  customer_middle_name_is_required: false,
  is_individual_delivery_payment: false,
  delivery_payment_groups: [],
  orderTypes: [],
  brands: [],
  showCases: [],
  cities: [],
  show_institution_name_in_slider: false,
};
