import type { ApiResponse } from './api-response';
import type { SalePoint } from './place';
import type { Id } from './id';

/** An article, action or news item. */
export interface ContentItem {
  id?: Id;
  title: string;
  show_title: boolean;
  /** HTML */
  text: string;
  images: string[];
  image_ratio: number;
  button_text: string;
  button_action: string;
  button_action_param: string;
  /** `organization_brand_ids` names the café's brands: "{id}" or "{id,id}". */
  physical_sale_point: Partial<SalePoint> & { organization_brand_ids?: string };
  custom_css: string;
}

export interface ContentItemAnswer extends ApiResponse {
  item: ContentItem;
}

/** This device as a receiver of push messages. */
export interface PushDevice {
  id: string;
  platform: string;
  version: string;
  browserName: string;
  browserVersion: string;
}

export interface BrandRatingRequest {
  /** Set when a restaurant is rated, else null. */
  salePointId: Id | null;
  /** Set when a delivery or a take-away order is rated, else null. */
  orderId: Id | null;
  rating: number;
  message: string;
  type: 'restaurant' | 'takeAway' | 'delivery';
  /** Ids given by the picture upload. */
  images: Id[];
}

export interface BrandRating {
  date: string;
  /** The backend's own spelling. */
  sale_poin_name: string;
  rating: number;
  message: string;
}

export interface BrandRatingListAnswer extends ApiResponse {
  rating_list: BrandRating[];
}

export interface UnreadMessagesAnswer extends ApiResponse {
  num_of_messages: number;
}

export interface CrossUrlAnswer extends ApiResponse {
  url: string;
}
