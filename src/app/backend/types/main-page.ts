import type { ApiResponse } from './api-response';
import type { GroupTransitions } from './loyalty';
import type { Id } from './id';

/** A country whose phone numbers can sign in. */
export interface CountryInfo {
  code: string;
  name: string;
  /** Calling code, digits only. */
  phone_code: string;
  /** Phone format, one asterisk a digit: "+7 (***) ***-**-**". */
  mask?: string;
  image_url?: string;
}

export interface BonusCard {
  balance_total?: number;
  balance_accumulated?: number;
  balance_action?: number;
  balance_present?: number;
  /** Older backends call the total so. */
  balanceTotal?: number;
}

export interface MainPageAnswer extends ApiResponse {
  name?: string;
  phone?: string;
  /** Name of the buyer's bonus group. */
  group?: string;
  card?: BonusCard;
  payment_amount?: number | null;
  logo_raw?: string;
  brand_name?: string;
  card_number?: string;
  fill_profile_message?: string;
  profile_filled?: boolean;
  is_agreed_receive_electronic_receipt?: boolean;
  has_unread_messages?: boolean;
  country_code: string;
  countries: CountryInfo[];
  client_group_transition_leftover?: GroupTransitions;
  blocks: MainPageBlock[];
}

export type MainPageBlock =
  BalanceBlock | ImageWithButtonsBlock | SliderBlock | TextBlock | ButtonsBlock | StampsBlock | WidgetBlock;

interface BlockBase {
  id?: Id;
  title?: string;
  style?: BlockStyle;
  /** Name of the block in the analytics. */
  element_code?: string;
  image_param?: ImageSize;
}

export interface BlockStyle {
  marginVertical?: number;
  marginHorizontal?: number;
  borderWidthVertical?: number;
  borderWidthHorizontal?: number;
  borderColor?: string;
  height?: number;
  buttonHeight?: number;
  buttonInnerSpacing?: number;
  buttonOuterSpacing?: number;
  buttonBackgroundColor?: string;
  buttonTextColor?: string;
  buttonOpacity?: number;
  customCss?: string;
}

export interface ImageSize {
  width: number;
  height: number;
}

export interface BalanceBlock extends BlockBase {
  type: 'balance';
  params: {
    balance_detailed?: boolean;
    balance_generate_code?: boolean;
    balance_card_payment_code?: boolean;
  };
}

export interface BlockButton {
  title: string;
  action: string;
  action_param?: string | null;
  product_showcase_id?: string | null;
  element_code?: string;
}

/** A picture with up to five buttons under `button0` to `button4`. */
export interface ImageWithButtonsBlock extends BlockBase {
  type: 'image_with_buttons';
  image: string;
  action?: string;
  action_param?: string | null;
  product_showcase_id?: string | null;
  [button: `button${number}`]: BlockButton | undefined;
}

export interface TillProduct {
  id: string;
  name: string;
  price?: number;
  images_url?: string[];
  product_showcase_id?: string | null;
  element_code?: string;
}

export interface SliderBlock extends BlockBase {
  type: 'slider';
  slider_options: SliderOptions;
  slider_content: Slide[];
  /** Till products that the app turns into slides "Добавьте к заказу". */
  cashbox_products?: TillProduct[];
  is_from_main_recommendation?: boolean;
}

export interface SliderOptions {
  show_slider_mode?: 'all' | 'main' | 'catalog';
  /** Above 1, how long a slide stays in milliseconds. */
  autoplay?: boolean | number;
  loop?: boolean;
  pager?: boolean;
  free_mode?: boolean;
  slides_per_view?: number;
  /** Share of the width in percent. */
  slides_offset?: number;
  space_between?: number;
  show_slide_name?: boolean;
}

export interface Slide {
  file: string;
  name?: string;
  title?: string;
  action_code?: string;
  action_params?: string | null;
  upper_block_product_showcase_id?: string | null;
  showcase_id?: string | null;
  price?: number;
  element_code?: string;
  image_width?: number;
  image_height?: number;
  parent_slider_id?: Id;
}

/** A tap of a text, a slide or a button that the block carries as content. */
export interface ContentAction {
  action_code?: string;
  action_params?: string | null;
  upper_block_product_showcase_id?: string | null;
  element_code?: string;
}

export interface TextBlock extends BlockBase {
  type: 'text';
  text_content?: ContentAction & { text: string };
}

export interface ButtonsBlock extends BlockBase {
  type: 'block_with_buttons';
  block_content: (ContentAction & { file: string; name?: string })[];
  /** Set: all buttons side by side. */
  block_options?: unknown;
}

export interface StampsBlock extends BlockBase {
  type: 'shtamps';
  shtamps_options: StampsOptions;
  counter?: { max_value: number };
  counter_value: StampsCount[];
  hide_block_on_main?: boolean;
  /** Set on the one block into which the app merges all promotions; `data` holds them. */
  isCommon?: boolean;
  data?: StampsBlock[];
}

export interface StampsOptions {
  promotion_title?: string;
  promotion_description?: string;
  /** Glyph names of the stamp and of the gift. */
  logo?: string;
  surprise_logo?: string;
  iconSize?: 'small' | 'medium' | 'large';
}

export interface StampsCount {
  sale_point_name: string;
  value: number;
}

export interface WidgetBlock extends BlockBase {
  type: 'widget';
  widget_hash: string;
}
