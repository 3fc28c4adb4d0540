import type { Given } from './given';

/** Appearance of the bottom menu; sizes are pixels. */
export interface BottomMenuStyle {
  background_color?: string;
  button_text_color?: string;
  /** Colours of the selected button. */
  button_background_color?: string;
  button_border_color?: string;
  icon_size?: string | number;
  icon_padding?: string | number;
  text_size?: string | number;
  /** "left" puts the icon beside the label, "only" leaves the label out, anything else puts it above. */
  icon_type?: string;
}

/** The look of the app as the backend tells it; sizes are pixels, rates are width divided by height. */
export interface StyleSettings {
  appMaxWidth: number;
  style: object;
  bottomMenu: BottomMenuStyle;
  elementBackgroundColor: string;
  elementTextColor: string;
  sideMenuLogoImage: string;
  /** CSS added after the generated variables. */
  customCss: string;
  sideMenuShowDivider: boolean;
  sideMenuShowDevelopedBy: boolean;
  contentImageRateProduct: number;
  contentImageRateArticle: number;
  /** Margins of the loyalty card. */
  blockBalanceHorizontalMargin: number;
  blockBalanceVerticalMargin: number;
  pageBgColor: string;
  blockBgColor: string;
  mainColor: string;
  blackColor: string;
  whiteColor: string;

  navBackgroundColor?: string;
  navTextColor?: string;
  nextButtonColor?: string;
  sideMenuBgColor?: string;
  sideMenuTextColor?: string;
  sideMenuDividerColor?: string;
  sideMenuIconColor?: string;
  sideMenuVerticalAlign?: string;
  sideMenuPaddingTopBottom?: number;
  sideMenuIconPaddingLeft?: number;
  sideMenuIconPaddingRight?: number;
  sideMenuLogoPaddingTop?: number;
  sideMenuLogoImageResized?: string;
  mainPageBackgroundColor?: string;
  infoButtonBackgroundColor?: string;
  backgroundImage?: string;
  catalogSliderTextColor?: string;
  catalogButtonPriceBackgroundColor?: string;
  pageBackgroundColor?: string;
  menuBlockBackgroundColor?: string;
  mainMenuButtonsOpacity?: number;
  /** Margins of every other block of the main page. */
  notBalanceBlockHorizontalMargin?: number;
  notBalanceBlockVerticalMargin?: number;
}

export type StyleAnswer = Given<StyleSettings>;
