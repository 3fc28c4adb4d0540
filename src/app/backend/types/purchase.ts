import type { ApiResponse } from './api-response';
import type { ProductEntry } from './catalog';
import type { Id } from './id';

export interface PageQuery {
  limit?: number;
  /** Number of entries already shown. */
  offset?: number;
}

/** A page of a history; `limit` is the page size. */
export interface HistoryPage<T> extends ApiResponse {
  list: T[];
  limit: number;
  /** How many entries came, also those that can't be used. */
  size: number;
}

export interface PurchaseItem {
  name: string;
  unit_type?: string;
  quantity: number | string;
  price?: number | string;
  amount: number | string;
  /** JSON text of a list in the histories; a list once a screen has read it. */
  images_url?: string | string[] | null;
  /** The same pictures in the answer about one purchase. */
  images?: string[] | null;
}

/** The `status` of a purchase that no longer changes. */
export const COMPLETED = 2;

interface HistoryEntry {
  id: Id;
  /** 1 open, 2 completed */
  status: number;
  status_name: string;
  date: string;
  order_code: string;
  external_order_code?: string;
  write_on_bonus: number;
  payment_amount: number;
  items_as_objects: PurchaseItem[];
}

export interface Purchase extends HistoryEntry {
  order_id?: Id;
  /** Code of its `OrderType`; missing at the till. */
  order_type?: number;
  physical_sale_point_id?: Id;
  physical_sale_point_name?: string;
  /** What was bought, a line each. */
  items?: string[];
}

/** An order placed in the app. */
export interface AppOrder extends HistoryEntry {
  purchase_id?: Id;
  delivery_date?: string;
  /** JSON text of {`start_period`, `end_period`}, or empty. */
  interval_period?: string;
}

export interface PurchaseInfo extends ApiResponse {
  purchase: {
    id: Id;
    date: string;
    status: number;
    items: PurchaseItem[];
    delivery_cost?: number;
    discount: number;
    write_off_bonus: number;
    write_on_bonus: number;
    payment_amount: number;
  };
  /** The app order behind the purchase, if any. */
  order?: {
    id?: Id;
    order_code: string;
    external_order_code?: string;
    delivery_address?: { city?: string; street?: string; house?: string; apartment?: string };
  } | null;
}

/** Amounts by modifier id; those of a group stand under the group's id, or as they were ordered, beside each other. */
export interface OrderedModifiers {
  single?: Record<string, number>;
  groups?: Record<string, number | Record<string, number>>;
}

export interface CopiedOrder extends ApiResponse {
  cart: {
    product: ProductEntry;
    feature_id: string;
    /** Without it, the least that the dish is sold in. */
    count?: number;
    modifiers?: OrderedModifiers;
  }[];
  /** How many lines came, also those that can't be read. */
  size: number;
  /** Products that are no longer sold. */
  skippedProducts: ProductEntry[];
}
