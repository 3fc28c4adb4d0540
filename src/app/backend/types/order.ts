import type { ApiResponse } from './api-response';
import type { ProductEntry } from './catalog';
import type { Id } from './id';
import type { TillProduct } from './main-page';
import type { IntervalPeriod, PaymentTypeKey } from './shop-settings';

/** Chosen amounts by modifier id; the backend doesn't ask for the groups of modifiers. */
export interface FlatModifiers {
  single?: Record<string, number>;
  groups?: Record<string, number>;
}

/** What was chosen of a kit, by the id of each of its groups. */
export interface FlatKit {
  groups: Record<string, { id: string; modifiers?: FlatModifiers }>;
}

/** One variant of a product in the cart, as calculations and orders name it. */
export interface CartRequestItem {
  id: string;
  count: number;
  feature_id: string;
  is_promotional: boolean;
  modifiers?: FlatModifiers;
  kit?: FlatKit;
  where_added?: string;
  recommend_slider_id?: string;
}

/** "fix": the buyer names the bonuses to write off; "max": the backend writes off what it may. */
export type WriteOffType = 'fix' | 'max';

export interface CalcCartRequest {
  delivery_type: null;
  delivery_address_id: null;
  items: CartRequestItem[];
  writeOffType: WriteOffType;
  writeOffBonus: number;
  promocodeText: string;
  delivery_date: string | null;
  is_nearest_delivery_time: boolean;
  brand_id: Id | null;
  order_time: string | null;
  physical_sale_point_id: Id | null;
}

/** A product of a calculated cart: it tells what was chosen of it. */
export interface CalculatedProduct extends ProductEntry {
  modifiers_info?: { single?: Record<string, number>; groups?: Record<string, number> };
  kit_info?: FlatKit;
  /** True when left out. */
  is_active?: boolean;
  /** False: its `error_message` isn't for the buyer. */
  has_error?: boolean;
}

/** A block of products that go well with the cart. */
export interface CartBlock {
  id?: Id;
  slider_options?: object;
  style?: object;
  cashbox_products?: TillProduct[];
  slider_content?: CartSlide[];
}

export interface CartSlide {
  file: string;
  action_params: string;
  image_height: number;
  image_width: number;
}

/** What the cart costs right now. */
export interface CalculatedCart extends ApiResponse {
  /** These become the cart: a line that is missing here is gone. */
  items: { product: CalculatedProduct; count: number; amount?: number; feature_id?: string }[];
  /** How many products came, also those that can't be read. */
  size: number;
  /** Before discount and bonuses. */
  purchaseAmount?: number;
  paymentAmount?: number;
  discountKavrel?: number;
  writeOffBonus?: number;
  maxWriteOffBonus?: number;
  canOrder: boolean;
  errorMessages?: string[];
  warningMessages?: string[];
  blocks?: CartBlock[];
  buyer_name?: string;
  buyer_phone?: string;
}

export interface PlaceOrderRequest {
  phone: string;
  name: string;
  surname: string;
  middle_name: string;
  date: string | null;
  comment: string;
  changeFrom: number | string | null;
  payment_type: PaymentTypeKey | '';
  writeOffType: WriteOffType;
  write_off_bonus: number;
  promocodeText: string;
  items: CartRequestItem[];
  /** How the shop offers order times: "time" or "interval". */
  delivery_type: string;
  interval_period: Partial<IntervalPeriod>;
  persons: number;
  cutlery: object | null;
  is_nearest_delivery_time: boolean;
  brand_id: Id | null;
  order_time: { order_time: string | null; physical_sale_point_id: Id | null };
  allowCardBinding: boolean;
  card_id?: Id;
  physical_sale_point_id: Id | null;
}

/** Adds to an order that is open at a table. */
export interface EditOrderRequest extends PlaceOrderRequest {
  order_id: Id;
  order_type: number | undefined;
}

export type PlacedOrderPeriod = Pick<IntervalPeriod, 'start_period' | 'end_period'>;

export interface PlacedOrderAnswer extends ApiResponse {
  order_id: Id;
  order_code?: string;
  external_order_code?: string;
  payment_amount?: number;
  discount_kavrel?: number;
  write_off_bonus?: number;
  /** Local time. */
  shipping_date?: string;
  interval_period?: PlacedOrderPeriod;
  /** Whether the order waits for its payment on the bank's page. */
  continue_payment?: boolean;
  payment_url?: string;
  payment_id?: Id;
  /** Markup to show in place of the result. */
  error?: string;
}

/** More dishes for an order; its `error` is a remark to what was taken. */
export type EditedOrderAnswer = ApiResponse & Pick<PlacedOrderAnswer, 'error'>;

export interface PaymentStatusAnswer extends ApiResponse {
  /** 1 not paid yet, 2 paid, 3 paid for good, 4 failed. */
  status?: number;
}

/** A product that the buyer may have for nothing; one entry a piece. */
export interface PresentEntry {
  id: string;
  /** Matches the `external_id` of a product. */
  external_id: string;
  /** 0 at the till and in the cart, 1 only in the cart, 2 only at the till. */
  realization_channel: number;
  /** JSON text of a list. */
  images_url: string | null;
  /** "{1,2}" */
  physical_sale_point_ids: string | null;
  name: string;
  expire_at: string;
}

export interface DeliveryIntervalsAnswer extends ApiResponse {
  /** By day (YYYY-MM-DD), the earliest first; times as HH:MM. */
  intervals?: Record<string, { id: Id; start: string; end: string }[]>;
}
