import type { WorkSchedule } from './work-schedule';
import type { ApiResponse } from './api-response';

export interface SalePointFilter {
  city_id?: string | number;
  brand_id?: string | number;
}

/** A café, restaurant or shop of the organization. Any field may be missing. */
export interface SalePoint {
  id: string | number;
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
  delivery_zone?: unknown;
  delivery_zones?: unknown;
  mobile_app_content_items?: unknown[];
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
  id: string | number;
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
