import type { Id } from './id';
import type { SalePoint } from './place';
import type { Weekday } from './work-schedule';

/** Names an order type in the backend's records and in the text variables "order.type.…". */
export type OrderTypeValue = 'delivery' | 'takeaway' | 'preorder' | 'booking' | 'in_institution';

/** "100" cash, "200" card online, "300" card to the courier. */
export type PaymentTypeKey = '100' | '200' | '300';
export type PaymentTypes = Partial<Record<PaymentTypeKey, unknown>>;

export interface Brand {
  id: Id;
  name?: string;
  /** Address of its picture. */
  img?: string;
  [field: string]: unknown;
}

/** An assortment of products, offered in some cities; of one brand where there are several. */
export interface ShowCase {
  id: Id;
  client_organization_brand_id?: Id;
  city_ids?: Id[];
}

export interface City {
  id: Id;
  name: string;
}

/** A stretch of the day in which orders are delivered. */
export interface IntervalPeriod {
  id: Id;
  /** Milliseconds, or a date and time text; in the settings only the time of day counts. */
  start_period: string | number;
  end_period: string | number;
  is_active?: boolean;
  /** Id of the first period that can be ordered for while this one runs. */
  next_period?: Id;
  /** Days from today to that period. */
  next_day?: number;
}

export interface IntervalSettings {
  hide_time_interval?: unknown;
  /** Weekdays on which delivery intervals are offered, Sunday 0. */
  interval_days: number[];
}

interface OverridePart {
  showcases?: Id[];
  /** The `delivery_type` that these showcases order with. */
  type: string;
}

/** Sale points that share their own order and payment types. */
export interface DeliveryPaymentGroup {
  sale_point_ids?: Id[] | Record<string, Id>;
  delivery?: boolean;
  takeaway?: boolean;
  preorder?: boolean;
  in_institution?: boolean;
  condition?: Partial<
    Record<OrderTypeValue, { cash?: boolean; card_online?: boolean; card_offline?: boolean }>
  >;
  delivery_override?: Partial<Record<'delivery' | 'takeaway' | 'preorder', OverridePart>>;
}

interface DeliveryWindow {
  /** Times of day, "HH:MM:SS". */
  delivery_time_from: string | null;
  delivery_time_till: string | null;
}

export interface DayDeliveryTime extends DeliveryWindow {
  /** The day's intervals, or false for a day in one piece. */
  delivery_time_parts?: DeliveryWindow[] | false;
}

/** When an order can be had on each weekday; null where nobody works. */
export type FullDeliveryTime = Partial<Record<Weekday, DayDeliveryTime | null>>;

/** Settings that the store keeps just as the backend sends them. */
export interface PlainSettings extends DeliveryWindow {
  payment_type_count: number;
  order_types: object;
  order_type_count: number;
  /** The backend spells it so. */
  hide_mobile_app_shippinng_address: boolean;
  hide_mobile_app_cart: boolean;
  /** Whether the buyer chooses how many bonuses to write off. */
  allow_change_write_off_bonus_amount: boolean;
  /** Whether cash payment asks for the sum to give change from. */
  allow_set_change: boolean;
  hide_mobile_app_delivery_time: boolean;
  delivery_time_min_minutes: number;
  /** Least minutes from now for orders that aren't delivered. */
  creating_order_time_minutes: number;
  min_order_time_from_outlet_work: number;
  /** Minutes before closing after which no time is offered. */
  time_during_close_outlet: number;
  delivery_time_step_minutes: number;
  delivery_add_days: number;
  is_delivery_enabled: boolean;
  is_take_away_enabled: boolean;
  is_preorder_enabled: boolean;
  is_booking_enabled: boolean;
  is_in_institution_enabled: boolean;
  is_address_on_first_step: boolean;
  is_persons_enabled: boolean;
  is_cutlery_enabled: boolean;
  is_brands_enabled: boolean;
  is_multi_cities_enabled: boolean;
  is_feedback_disabled: boolean;
  /** Whether the backend finds the delivering sale point by the address. */
  is_salepoint_autodetecting: boolean;
  is_send_city_name_if_street_is_missing: boolean;
  hide_inactive_products: boolean;
  is_inverted_materials_list: boolean;
  /** Whether cities and streets of an address come from iiko's lists. */
  is_iiko_integration: boolean;
  allow_search_in_product_list: boolean;
  acquiring_id: string;
  acquiring_type: string;
  allow_promocode: boolean;
  /** "interval" or "time". */
  delivery_type: string;
  customer_name_is_active: boolean;
  customer_name_is_required: boolean;
  customer_surname_is_active: boolean;
  customer_surname_is_required: boolean;
  customer_middle_name_is_active: boolean;
  customer_middle_name_is_required: boolean;
  /** Whether order and payment types come from the delivery payment groups. */
  is_individual_delivery_payment: boolean;
  delivery_payment_groups: DeliveryPaymentGroup[];
  show_institution_name_in_slider: boolean;
}

/** The `shop_settings` of "app-start". A field that is missing empties the one in the store. */
export interface ShopSettings extends PlainSettings {
  payment_types?: PaymentTypes;
  /** Names of the payment types for each order type code. */
  order_and_payment_types_tree?: Record<
    string,
    { payment_types_data?: Partial<Record<PaymentTypeKey, { name: string }>> }
  >;
  sale_points?: SalePoint[];
  brands?: Brand[];
  showcases?: ShowCase[];
  /** City names by id. */
  cities?: Record<string, string>;
  interval_periods?: IntervalPeriod[];
  interval_settings?: {
    hide_time_interval?: unknown;
    interval_days?: Record<string, { available?: boolean }>;
  };
  /** Whether a table's order can be added to. */
  is_add_order_allow?: boolean;
}
