import type { ApiResponse } from './api-response';
import type { WorkSchedule } from './work-schedule';
import type { Id } from './id';

/** A place on the globe, in degrees. */
export interface GeoPoint {
  latitude: number;
  longitude: number;
}

export interface SalePointFilter {
  city_id?: Id;
  brand_id?: Id;
}

/** A café, restaurant or shop of the organization. Any field may be missing. */
export interface SalePoint {
  id?: Id;
  name?: string;
  address_street?: string;
  short_description?: string;
  /** Digits without a leading plus. */
  phone_number?: string;
  latitude?: number;
  longitude?: number;
  /** "(longitude,latitude)" */
  address_coord?: string;
  brand_logo?: string;
  /** The point serves an order type when its entry here is truthy. */
  order_types_payment?: Record<string, unknown>;
  /** Working hours, as an object or as its JSON text. */
  order_time?: WorkSchedule | string;
  order_time_additional?: WorkSchedule | string;
  /** Where the point delivers: a list of rings, or one ring as the JSON text of a JSON text. */
  delivery_zone?: string | GeoPoint[][];
  delivery_zones?: NamedZone[];
  /** Only the first one is ever shown. */
  mobile_app_content_items?: SalePointContentItem[];
}

export interface NamedZone {
  name?: string;
  coordinates?: GeoPoint[];
}

/** What a café tells of itself on a page of its own. */
export interface SalePointContentItem {
  id?: Id;
  /** CSS in which ".element" stands for the card. */
  content_style?: string;
  /** JSON texts of lists of addresses. */
  content_images?: string | null;
  content_images_preview?: string | null;
  /** Width by height; 0 counts as 1. */
  image_ratio?: number;
  /** Markup of an embedded player. */
  video_url?: string;
  /** HTML */
  content_title?: string;
  content_text?: string;
}

export interface NearestSalePointAnswer extends ApiResponse {
  /** Null: nobody delivers there. */
  result?: Pick<SalePoint, 'id' | 'order_time' | 'order_time_additional'> | null;
}

export interface NamedPlace {
  /** Streets may come without. */
  id?: Id;
  name: string;
}

export interface SalePointListAnswer extends ApiResponse {
  sale_point_list: SalePoint[];
}

export interface SalePointInfo extends ApiResponse {
  name: string;
  address_street: string;
  short_description: string;
  mobile_app_description: string;
  phone_number: string;
  latitude: number;
  longitude: number;
}

/** A delivery address of the buyer; parts that were not filled in are empty. */
export interface DeliveryAddress {
  id: Id;
  city: string;
  street: string;
  house: string;
  building?: string;
  bld: string;
  str: string;
  apartment: string;
  porch: string;
  level: string;
  door_phone: string;
}
