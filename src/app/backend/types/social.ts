import type { ApiResponse } from './api-response';

export interface SocialEarnBonusList extends ApiResponse {
  bonus_for_group: number;
  bonus_for_post: number;
  max_bonus: number;
  groups: unknown;
  posts: unknown;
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
