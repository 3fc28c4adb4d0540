import type { ApiResponse } from './api-response';

/** One entry of the side menu or of the bottom menu. */
export interface MenuItem {
  title: string;
  /** Key of the icon table; `class` is the style class found there. */
  icon: string;
  action: string;
  action_param?: string | null;
  element_code?: string;
  class?: string;
  /** Whether the bottom button is an oversized picture with the measures below. */
  is_unusual_icon?: boolean;
  unusual_img?: string;
  unusual_img_width?: number;
  unusual_img_height?: number;
  unusual_border_width?: number;
  unusual_border_color?: string;
  unusual_border_radius?: number;
}

export interface MainMenuAnswer extends ApiResponse {
  side_menu: MenuItem[];
  bottom_menu: MenuItem[];
}
