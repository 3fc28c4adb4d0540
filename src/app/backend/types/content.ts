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
  /** Markup of an embedded player. */
  video_url?: string;
  /** Name of the event that a tap on the button reports. */
  button_element_code?: string;
}

export interface ContentItemAnswer extends ApiResponse {
  item: ContentItem;
}

/** An article as its category lists it. */
export interface ContentListEntry {
  id?: Id;
  /** May hold HTML. */
  title: string;
  text: string;
  img: string;
  small_img?: string;
  images?: string[];
}

export interface ContentListAnswer extends ApiResponse {
  category?: { title: string };
  list: ContentListEntry[];
}

export interface RecipesAnswer extends ApiResponse {
  list: { card_image: string }[];
}

export interface MessagePicture {
  src?: string;
  width: number;
  height: number;
}

/** What the organization wrote to the buyer, or he to it. */
export interface PushMessage {
  id?: Id;
  created_at: string;
  read: boolean;
  message: string;
  /** Set on the buyer's own feedback. */
  rating?: number | null;
  images: MessagePicture[];
  answer_message?: string;
  answered_at?: string;
  push_image_url?: string;
  push_button_title?: string;
  push_button_action_code?: string;
  push_button_action_params?: string;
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

export interface UploadedImage extends ApiResponse {
  imageId: Id;
}

export interface BrandRating {
  date: string;
  /** The backend's own spelling. */
  sale_poin_name: string;
  rating?: number;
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
