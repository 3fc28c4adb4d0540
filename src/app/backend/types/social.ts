import type { ApiResponse } from './api-response';
import type { Id } from './id';

export interface SocialLink {
  /** A picture's address, or an icon's path in the app's package. */
  icon_url: string;
  title: string;
  comment: string;
  link_url: string;
}

export interface SocialListAnswer extends ApiResponse {
  /** Whether the links open outside the app. */
  is_external: boolean;
  list: SocialLink[];
}

/** A group to join or a post to share. */
interface SocialTask {
  type: 'vkontakte' | 'odnoklassniki' | 'facebook' | 'instagram';
  /** Whether its bonus has been given. */
  done: boolean;
}

export interface SocialGroup extends SocialTask {
  social_id: Id;
}

export interface SocialPost extends SocialTask {
  post_id: Id;
}

export interface SocialEarnBonusList extends ApiResponse {
  bonus_for_group: number;
  bonus_for_post: number;
  max_bonus: number;
  groups: SocialGroup[];
  posts: SocialPost[];
}

/** Exactly one of the two ids is set. */
export interface SocialEarnBonusQuery {
  social_id: string | null;
  post_id: string | null;
}

export interface SocialEarnBonusItem extends ApiResponse {
  social: {
    group_bonus: number;
    post_bonus: number;
    is_type_fb: boolean;
    is_type_od: boolean;
    is_type_vk: boolean;
    is_type_inst: boolean;
    login_url: string;
    group_url: string;
    wall_post_url: string;
  };
}
