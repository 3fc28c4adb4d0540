import type { ApiResponse } from './api-response';

export interface ProductFeature {
  feature_id: string;
  is_default: boolean;
  price_diff: number;
}

export interface Modifier {
  id: string;
  name?: string;
  [field: string]: unknown;
}

export interface ModifierGroup {
  name?: string;
  modifiers?: Modifier[];
  [field: string]: unknown;
}

export interface ProductModifiers {
  groups?: ModifierGroup[] | Record<string, ModifierGroup>;
  /** Single modifiers by id; true: offered. */
  single?: Record<string, boolean>;
}

/** A product as the catalog answers hold it. */
export interface Product {
  id: string;
  name: string;
  short_description?: string;
  description?: string;
  price: number;
  old_price?: number | null;
  price_factor?: number;
  price_unit?: string;
  unit?: string;
  quantity_increment?: number;
  quantity_min?: number;
  image_url?: string;
  images_url?: string[];
  full_image_url?: string;
  features?: Record<string, ProductFeature>;
  modifiers?: ProductModifiers;
  modifiers_info?: Record<string, { name?: string; [field: string]: unknown }>;
  kit?: { groups?: unknown[] };
  badge_name?: string;
  badge_image?: string;
  badge_is_active?: boolean;
  badge_style?: string;
  active?: boolean;
  hidden?: boolean;
  available_today?: boolean;
  error_message?: string;
  allowed_physical_sale_points?: (string | number)[];
  cashbox_group_id?: string;
  external_id?: string;
  product_showcase_id?: string | null;
  element_code?: string;
}

/** A category as the catalog answers hold it. */
export interface CategoryEntry {
  id: string;
  name: string;
  description?: string;
  raw_image_url?: string;
  image_url?: string;
  is_external_url?: boolean;
  external_url?: string;
  external_id?: string;
  active?: boolean;
  hidden?: boolean;
  error_message?: string;
}

/** Parameters of the order under way that the catalog depends on, and the showcase. */
export interface CatalogQuery {
  order_time?: string | null;
  product_showcase_id?: string | null;
  category_id?: string;
  product_name?: string;
}

export interface RootCategoryAnswer extends ApiResponse {
  category_list?: CategoryEntry[];
}

export interface ProductListPageAnswer extends ApiResponse {
  category: { id: string; name: string };
  category_list?: CategoryEntry[];
  product_list?: Product[] | Record<string, Product>;
}

/** One entry a category beside `success`; the values that have `products` are the categories. */
export type ProductCatalogAnswer = ApiResponse & Record<string, unknown>;
