/*
 * Describes the answer that the app starts with: looks, app settings, shop settings and
 * integrations, each a shape of its own that `appStart` puts together at the end. Two ways of
 * treating gaps stand side by side. Looks and app settings go through `setting` and name no
 * default here, while shop settings mostly carry their default in the second argument of `or`.
 * Small shapes come first, because the constants below use them as soon as the module is
 * evaluated.
 */
import type { AppSettingsAnswer } from '../types/app-settings';
import type { AppStartAnswer } from '../types/app-start';
import type {
  Brand,
  DeliveryPaymentGroup,
  IntervalPeriod,
  ShopSettings,
  ShowCase,
} from '../types/shop-settings';
import type { StyleAnswer } from '../types/style';
import { salePoint } from './sale-point';
import {
  amount,
  byKey,
  clock,
  each,
  either,
  flag,
  id,
  list,
  maybe,
  moment,
  or,
  record,
  setting,
  text,
  withoutNulls,
} from './shapes';

/** What is left out keeps the value it has. */
export const style = maybe(
  record<StyleAnswer>({
    style: setting(record<object>({})),
    bottomMenu: setting(withoutNulls(record({}))),
    ...each(
      setting(text),
      'elementBackgroundColor',
      'elementTextColor',
      'navBackgroundColor',
      'customCss',
      'sideMenuLogoImage',
      'sideMenuLogoImageResized',
      'backgroundImage',
    ),
    ...each(setting(flag), 'sideMenuShowDivider', 'sideMenuShowDevelopedBy'),
    ...each(
      setting(amount),
      'appMaxWidth',
      'contentImageRateProduct',
      'contentImageRateArticle',
      'blockBalanceHorizontalMargin',
      'blockBalanceVerticalMargin',
      'notBalanceBlockHorizontalMargin',
      'notBalanceBlockVerticalMargin',
    ),
  }),
);

/**
 * Built from `setting` throughout, like `style`, so no default is written here. A new key has to
 * be added to the group of its kind, text, number or flag, and to the answer type as well.
 */
const appSettings = record<AppSettingsAnswer>({
  sms_invite_text: setting(text),
  ...each(
    setting(amount),
    'common_code_type',
    'card_payment_code_type',
    'main_page_type',
    'menu_type',
    'menu_view',
    'cache_ttl',
    'add_address_type',
    'product_showcases_type',
    'image_display_type_catalog',
    'image_display_type_product_card',
    'major_app_version',
  ),
  ...each(
    setting(flag),
    'show_is_refused_receive_messages',
    'show_referral_code',
    'show_registration_profile',
    'is_feedback_text_enable',
    'form_name_enabled',
    'form_name_required',
    'form_surname_enabled',
    'form_surname_required',
    'form_birth_date_enabled',
    'form_birth_date_required',
    'form_email_enabled',
    'form_email_required',
    'form_gender_enabled',
    'form_gender_required',
    'form_referral_enabled',
    'form_referral_required',
    'form_electronic_receipt_enabled',
    'form_children_default_display',
    'form_children_required',
  ),
});

const brand = record<Brand>({ id, name: maybe(text), img: maybe(text) });

/**
 * Brand and cities may be absent, which stays distinct from an empty list of cities.
 */
const showCase = record<ShowCase>({
  id,
  client_organization_brand_id: maybe(id),
  city_ids: maybe(list(id)),
});

/**
 * Both ends may be written as a moment or as a plain number, so code that uses them must handle
 * the two forms. A period that doesn't say whether it is active counts as active, unlike the
 * shop's flags below, which are off by default.
 */
const intervalPeriod = record<IntervalPeriod>({
  id,
  start_period: either(moment, amount),
  end_period: either(moment, amount),
  is_active: or(flag, true),
  next_period: maybe(id),
  next_day: maybe(amount),
});

/**
 * One shape for delivery, takeaway and preorder. Absent `showcases` stay absent instead of turning
 * into an empty list, so the two cases can be told apart.
 */
const override = maybe(record({ showcases: maybe(list(id)), type: or(text, '') }));

/**
 * The keys of `condition` are open, and each leads to a record of the three ways to pay. Four
 * flags name the ways to get an order, but only three of them can have an override:
 * `in_institution` has none.
 */
const paymentGroup = record<DeliveryPaymentGroup>({
  ...each(maybe(flag), 'delivery', 'takeaway', 'preorder', 'in_institution'),
  condition: maybe(byKey(record(each(maybe(flag), 'cash', 'card_online', 'card_offline')))),
  delivery_override: maybe(record({ delivery: override, takeaway: override, preorder: override })),
});

/**
 * Most fields have a default, so that screens can calculate without checking: a missing step reads
 * as 15 minutes, a missing minimum as 60. `min_order_time_from_outlet_work` defaults to a negative
 * number, so its sign matters to whoever adds it to a time. Opening and closing times have no
 * sensible default and become null. A flag that is left out is off, which also goes for the ways
 * of delivery: each has to be enabled in so many words.
 */
const shopSettings = record<ShopSettings>({
  delivery_time_from: or(clock, null),
  delivery_time_till: or(clock, null),
  delivery_time_min_minutes: or(amount, 60),
  creating_order_time_minutes: or(amount, 30),
  min_order_time_from_outlet_work: or(amount, -30),
  time_during_close_outlet: or(amount, 30),
  delivery_time_step_minutes: or(amount, 15),
  delivery_add_days: or(amount, 366),
  acquiring_id: or(text, ''),
  acquiring_type: or(text, ''),
  delivery_type: or(text, ''),
  ...each(
    or(flag, false),
    'hide_mobile_app_shippinng_address',
    'hide_mobile_app_cart',
    'allow_change_write_off_bonus_amount',
    'allow_set_change',
    'hide_mobile_app_delivery_time',
    'is_delivery_enabled',
    'is_take_away_enabled',
    'is_preorder_enabled',
    'is_booking_enabled',
    'is_in_institution_enabled',
    'is_address_on_first_step',
    'is_persons_enabled',
    'is_cutlery_enabled',
    'is_brands_enabled',
    'is_multi_cities_enabled',
    'is_feedback_disabled',
    'is_salepoint_autodetecting',
    'is_send_city_name_if_street_is_missing',
    'hide_inactive_products',
    'is_inverted_materials_list',
    'is_iiko_integration',
    'allow_search_in_product_list',
    'allow_promocode',
    'customer_name_is_active',
    'customer_name_is_required',
    'customer_surname_is_active',
    'customer_surname_is_required',
    'customer_middle_name_is_active',
    'customer_middle_name_is_required',
    'is_individual_delivery_payment',
    'show_institution_name_in_slider',
  ),
  delivery_payment_groups: list(paymentGroup),
  sale_points: list(salePoint),
  brands: list(brand),
  showcases: list(showCase),
  cities: byKey(text),
  interval_periods: list(intervalPeriod),
  interval_settings: maybe(
    record<NonNullable<ShopSettings['interval_settings']>>({
      interval_days: byKey(record({ available: maybe(flag) })),
    }),
  ),
});

/**
 * The sections are optional one by one, so an answer without shop settings can still bring its
 * looks. `style` stands bare because it is wrapped in `maybe` where it is defined.
 */
export const appStart = record<AppStartAnswer>({
  style,
  // An empty text gives way to the app's own.
  app_variables: byKey(or(text, '')),
  app_settings: maybe(appSettings),
  shop_settings: maybe(shopSettings),
  integration_settings: maybe(record({ zentor_project_key: maybe(text) })),
});
