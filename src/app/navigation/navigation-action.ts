import type { Id } from '../backend/types/id';

/** What the backend can attach to a menu entry, button, banner or message. */
export type NavigationActionCode =
  | 'menu'
  | 'home'
  | 'catalog'
  | 'feedback'
  | 'give_feedback'
  | 'purchase_history'
  | 'sale_point_list'
  | 'sale_point_map'
  | 'invite_friend_code'
  | 'present_bonus'
  | 'promocode'
  | 'shop'
  | 'profile_change'
  | 'profile'
  | 'signup'
  | 'messages'
  | 'kiosk_recipes'
  | 'social_list'
  | 'social_earn_bonus'
  | 'url_internal'
  | 'url_external'
  | 'content_category'
  | 'content_item'
  | 'shop_group'
  | 'shop_product'
  | 'cross'
  | 'register_desk'
  | 'register_desk_from_deeplink'
  | 'call_waiter'
  | 'ident_code'
  | 'cart';

export interface NavigationActionRequest {
  /** A `NavigationActionCode`; backends newer than the app may send others. */
  action?: string;
  /** Category, product or content id, address or table code, whatever the action needs. */
  action_param?: string | null;
  title?: string;
  showCaseId?: string | null;
  /** For "shop": the brands of the café whose order button was tapped. */
  brandIds?: readonly Id[];
}
