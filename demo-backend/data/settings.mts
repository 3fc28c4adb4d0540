/*
 * Holds the settings of the app and builds those of the shop for one brand. The app's settings are
 * a constant, while the shop's are put together on each call from shared tables of payments, the
 * sale points, the showcases and the delivery windows. What an edition does in its own way is laid
 * over the result last. The nested tables are shared between calls, so a caller that wants a
 * change should spread the result into a new object, not alter it in place.
 */
import { CITIES, SALE_POINTS } from './places.mts';
import type { Brand } from './brands.mts';
import { SHOWCASE, SHOWCASE_TO_ORDER } from './menu.mts';

/**
 * These are defaults: settingsOf copies them and may then replace single keys, such as menu_type
 * for a brand with a long menu. Of the form fields only the name is required. The {{code}} in
 * sms_invite_text is passed on unfilled, so keep it when the wording changes.
 */
export const APP_SETTINGS = {
  main_page_type: 1,
  menu_type: 1,
  menu_view: 1,
  common_code_type: 3,
  card_payment_code_type: 2,
  product_showcases_type: 100,
  add_address_type: 2,
  image_display_type_catalog: 1,
  image_display_type_product_card: 1,
  cache_ttl: 3600,
  major_app_version: null,
  google_play_id: 'demo.cafe.app',
  app_store_id: '1000000001',
  sms_invite_text:
    'Встретимся за чашкой кофе? Вот мой код для регистрации в приложении: {{code}}. По нему подарят 200 бонусов.',
  is_feedback_text_enable: true,
  show_is_refused_receive_messages: true,
  show_registration_profile: true,
  show_referral_code: true,
  form_name_enabled: true,
  form_name_required: true,
  form_surname_enabled: true,
  form_surname_required: false,
  form_birth_date_enabled: true,
  form_birth_date_required: false,
  form_email_enabled: true,
  form_email_required: false,
  form_gender_enabled: true,
  form_gender_required: false,
  form_referral_enabled: true,
  form_referral_required: false,
  form_electronic_receipt_enabled: true,
  form_children_default_display: true,
  form_children_required: false,
};

/**
 * Used twice in the shop settings, as the full list and as the choice for order type '10'.
 * payment_type_count is written by hand there, so a fourth way to pay means changing that number
 * too.
 */
const PAYMENTS = {
  '100': { name: 'Наличными' },
  '200': { name: 'Картой онлайн' },
  '300': { name: 'Картой курьеру' },
};
/**
 * Keeps the key '100' from PAYMENTS but gives it another name, so the same payment type reads
 * differently at a table.
 */
const TO_THE_WAITER = { payment_types_data: { '100': { name: 'Официанту' } } };
/**
 * Key '100' is renamed here too, '200' is the very entry from PAYMENTS, and '300' is left out
 * because no courier takes part. The numeric index 200 finds the string key '200'.
 */
const AT_THE_TILL = {
  payment_types_data: { '100': { name: 'На кассе' }, '200': PAYMENTS[200] },
};

/**
 * Full names with Monday first, unlike the short ones in WEEK. They become the keys of
 * interval_days, where each day is marked as available.
 */
const DAYS = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'];

/** What single brands do in a way of their own. */
const OWN_WAYS: Partial<Record<Brand['edition'], object>> = {
  rumbold: { delivery_type: 'interval' },
  nuvelo: {
    delivery_payment_groups: [
      {
        delivery_override: {
          takeaway: { showcases: [SHOWCASE.id], type: 'time' },
          preorder: { showcases: [SHOWCASE_TO_ORDER], type: 'interval' },
        },
      },
    ],
  },
};

/**
 * INTERVALS is declared further down, so this function may be called only once the module has
 * loaded. The windows go out as a JSON string, and their next_period wraps round: for the window
 * from 20 to 22 o'clock, index 5, it is (5 + 1) % 6 = 0.
 */
export function shopSettings({ edition }: Brand): object {
  // The spread of OWN_WAYS has to stay last, since later keys win: 'rumbold' turns delivery_type
  // from 'time' into 'interval'. It replaces whole values and doesn't merge them, so the groups of
  // 'nuvelo' take the place of the empty delivery_payment_groups. An edition without an entry
  // spreads undefined, which adds nothing.
  return {
    payment_types: PAYMENTS,
    payment_type_count: 3,
    order_types: {
      '10': 'delivery',
      '20': 'takeaway',
      '30': 'preorder',
      '40': 'booking',
    },
    order_type_count: 4,
    order_and_payment_types_tree: {
      '10': { payment_types_data: PAYMENTS },
      '20': AT_THE_TILL,
      '30': AT_THE_TILL,
      '40': AT_THE_TILL,
      '50': TO_THE_WAITER,
    },
    // A start needs to know where orders can be collected, not how it looks there.
    sale_points: SALE_POINTS.map(
      ({ city_id, mobile_app_content_items, delivery_zone, delivery_zones, ...point }) => point,
    ),
    brands: [],
    showcases: [SHOWCASE],
    cities: CITIES,
    is_delivery_enabled: true,
    is_take_away_enabled: true,
    is_preorder_enabled: true,
    is_booking_enabled: false,
    is_in_institution_enabled: true,
    is_add_order_allow: true,
    is_multi_cities_enabled: true,
    is_brands_enabled: false,
    is_address_on_first_step: true,
    is_persons_enabled: true,
    is_cutlery_enabled: true,
    is_feedback_disabled: false,
    is_salepoint_autodetecting: true,
    is_send_city_name_if_street_is_missing: false,
    is_inverted_materials_list: false,
    is_iiko_integration: false,
    is_individual_delivery_payment: false,
    delivery_payment_groups: [],
    hide_mobile_app_shippinng_address: false,
    hide_mobile_app_cart: false,
    hide_mobile_app_delivery_time: false,
    hide_inactive_products: false,
    allow_change_write_off_bonus_amount: true,
    allow_set_change: true,
    allow_search_in_product_list: true,
    allow_promocode: true,
    acquiring_id: 'demo-bank',
    acquiring_type: 'demo',
    delivery_type: 'time',
    delivery_time_from: '09:00:00',
    delivery_time_till: '22:00:00',
    delivery_time_min_minutes: 60,
    creating_order_time_minutes: 20,
    min_order_time_from_outlet_work: -30,
    time_during_close_outlet: 30,
    delivery_time_step_minutes: 15,
    delivery_add_days: 7,
    interval_periods: JSON.stringify(INTERVALS),
    interval_settings: {
      hide_time_interval: false,
      interval_days: Object.fromEntries(DAYS.map((day) => [day, { available: true }])),
    },
    customer_name_is_active: true,
    customer_name_is_required: true,
    customer_surname_is_active: false,
    customer_surname_is_required: false,
    customer_middle_name_is_active: false,
    customer_middle_name_is_required: false,
    show_institution_name_in_slider: true,
    ...OWN_WAYS[edition],
  };
}

/** Two-hour delivery windows; only their time of day counts. */
export const INTERVALS = [10, 12, 14, 16, 18, 20].map((hour, index, all) => ({
  id: index,
  start_period: `2026-01-01 ${hour}:00:00`,
  end_period: `2026-01-01 ${hour + 2}:00:00`,
  is_active: true,
  next_period: (index + 1) % all.length,
  next_day: 0,
}));
