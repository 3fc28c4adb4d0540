import type { ApiResponse } from './api-response';
import type { Id } from './id';
import type { SliderBlock } from './main-page';

/** Amounts and prices may come as numeric texts. */
type Numeric = number | string | null;

export interface ProductFeatureEntry {
  feature_id: Id;
  is_default?: boolean;
  price_diff?: Numeric;
}

export interface ModifierEntry {
  id: Id;
  name?: string;
  price?: Numeric;
  minAmount?: Numeric;
  maxAmount?: Numeric;
  defaultAmount?: Numeric;
}

export interface ModifierGroupEntry {
  id?: Id;
  name?: string;
  minAmount?: Numeric;
  maxAmount?: Numeric;
  /** Whether the limits of the group's members hold. */
  childRestrictions?: boolean;
  modifiers?: ModifierEntry[] | Record<string, ModifierEntry>;
}

export interface ProductModifiersEntry {
  groups?: ModifierGroupEntry[] | Record<string, ModifierGroupEntry> | null;
  /** By id, some answers only tell whether a modifier is offered. */
  single?: ModifierEntry[] | Record<string, Partial<ModifierEntry> | boolean> | null;
}

export interface KitGroupEntry {
  id: Id;
  name?: string;
  required?: boolean;
  items?: ProductEntry[];
}

/** A product as any of the backend's answers holds it; see `toProduct`. */
export interface ProductEntry {
  id: Id;
  name: string;
  short_description?: string;
  description?: string;
  type?: Numeric;
  price: Numeric;
  old_price?: Numeric;
  price_factor?: Numeric;
  price_unit?: string;
  unit?: string;
  quantity_increment?: Numeric;
  quantity_min?: Numeric;
  image_url?: string | string[] | null;
  images_url?: string[] | null;
  full_image_url?: string;
  features?: Record<string, ProductFeatureEntry> | null;
  modifiers?: ProductModifiersEntry | null;
  /** In the catalog: names and prices by modifier id. In a calculated cart: the chosen amounts. */
  modifiers_info?: Record<string, unknown> | null;
  kit?: { groups?: KitGroupEntry[] } | null;
  badge_name?: string;
  badge_image?: string;
  badge_is_active?: boolean;
  badge_style?: string;
  active?: boolean;
  hidden?: boolean;
  available_today?: boolean;
  error_message?: string;
  allowed_physical_sale_points?: (Id | { id: Id; amount?: Numeric })[];
  cashbox_group_id?: Id;
  external_id?: string;
  is_promotional?: boolean;
  is_promocode_item?: boolean;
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
  physical_sale_point_id?: Id | null;
  product_showcase_id?: Id | null;
  category_id?: string;
  product_name?: string;
}

export interface RootCategoryAnswer extends ApiResponse {
  category_list: CategoryEntry[];
}

export interface ProductListPageAnswer extends ApiResponse {
  category: { id: string; name: string };
  category_list: CategoryEntry[];
  product_list: ProductEntry[];
}

/** One entry a category beside `success`; the values that have `products` are the categories. */
export type ProductCatalogAnswer = ApiResponse & Record<string, unknown>;

/** A slider of what others take with a product. */
export interface RecommendationAnswer extends ApiResponse {
  data?: { title?: string; block?: SliderBlock };
}
