/*
 * Translates a brand's palette and a few switches into the style settings that the app reads. Many
 * keys share one palette colour, so a change to the palette reaches pages, menus and buttons
 * together. For a dark brand a piece of CSS is added that overrides the app's colour variables.
 * The brand's own style is spread last and can replace any key.
 */
import { channels } from './colors.mts';
import type { Brand, Palette } from './brands.mts';

/** The look that the platform sends for a brand. */
export function styleOf({ palette, cardMargin = 0, isDark, pageArt, ownStyle }: Brand): object {
  // With a cardMargin of 0 the vertical margin is 0 as well, because 0 && 8 is 0; any other
  // margin, such as 16, gives 8. An ownStyle that sets bottomMenu or customCss replaces that value
  // whole, including the dark CSS.
  return {
    appMaxWidth: 800,
    pageBackgroundColor: palette.page,
    pageBgColor: palette.page,
    mainPageBackgroundColor: palette.page,
    blockBgColor: palette.surface,
    menuBlockBackgroundColor: palette.surface,
    mainColor: palette.accent,
    blackColor: palette.text,
    whiteColor: '#ffffff',
    navBackgroundColor: palette.page,
    navTextColor: palette.text,
    elementBackgroundColor: palette.accent,
    elementTextColor: palette.onAccent,
    nextButtonColor: palette.accent,
    infoButtonBackgroundColor: palette.accentDeep,
    catalogSliderTextColor: palette.page,
    catalogButtonPriceBackgroundColor: palette.accentSoft,
    backgroundImage: pageArt ? '/pictures/page.svg' : '',
    contentImageRateProduct: 1,
    contentImageRateArticle: 1.6,
    mainMenuButtonsOpacity: 1,
    blockBalanceHorizontalMargin: cardMargin,
    blockBalanceVerticalMargin: cardMargin && 8,
    notBalanceBlockHorizontalMargin: 16,
    notBalanceBlockVerticalMargin: 8,
    sideMenuBgColor: palette.surface,
    sideMenuTextColor: palette.text,
    sideMenuDividerColor: palette.line,
    sideMenuIconColor: palette.accent,
    sideMenuShowDivider: false,
    sideMenuShowDevelopedBy: false,
    sideMenuVerticalAlign: 'flex-start',
    sideMenuPaddingTopBottom: 12,
    sideMenuIconPaddingLeft: 16,
    sideMenuIconPaddingRight: 14,
    sideMenuLogoPaddingTop: 12,
    sideMenuLogoImage: '/pictures/logo.svg',
    sideMenuLogoImageResized: '/pictures/logo.svg',
    bottomMenu: {
      background_color: palette.surface,
      button_text_color: palette.text,
      button_background_color: palette.accentSoft,
      button_border_color: palette.accent,
      icon_type: 'top',
      icon_size: 24,
      icon_padding: 4,
      text_size: 11,
    },
    customCss: isDark ? darkCss(palette) : '',
    ...ownStyle,
  };
}

/** The app's own colours are for light pages. */
function darkCss({ surface, text, accent }: Palette): string {
  // The surface colour is given twice, as it stands and as comma-separated channels, and both come
  // from the same value so they can't drift apart. Danger and success are fixed colours that don't
  // follow the palette.
  return `.element ion-app {
    --c-surface: ${surface};
    --c-surface-rgb: ${channels(surface).join()};
    --c-text: ${text};
    --c-brand-text: ${accent};
    --c-danger: #ff9c91;
    --c-success: #57b27e;
  }`;
}
