/*
 * Derives the app's colours and sizes from a style and returns them as lines of CSS declarations.
 * The values that several entries share are worked out first: the element colour in hex, two mixed
 * letter colours, the tile and the icon size. The table then gives them their names, with lengths
 * going through `px` and pictures through `url`. Both helpers give undefined for a missing value,
 * and the last step drops such entries, so that a gap in the style overrides nothing.
 */
import type { StyleSettings } from '../../backend/types/style';
import { cssUrl } from '../../core/css-url';
import { lettersOn, plainLettersOn } from './letters-on';
import { mix, toHex } from './mix';

/** The style as CSS variables; what a style doesn't name keeps the start page's value. */
export function styleVariables(style: StyleSettings): string {
  // Hex is needed because two digits are appended to it below: after six digits, `31` is an alpha
  // of 49 out of 255, about 19% opaque.
  const element = toHex(style.elementBackgroundColor);
  const letters = style.elementTextColor || '#FFF';
  // The app's own letters, mixed as in its style sheet.
  const text = mix('#1b1715', element, 0.14);
  const muted = mix(text, '#fff', 0.3);
  // Takes the value of the first declaration, up to `;` or `}`: `--c-text: #222;` gives `#222`. A
  // mere use, `var(--c-text)`, has no colon behind the name and doesn't match; without a
  // declaration the result is undefined.
  const namedText = /--c-text\s*:\s*([^;}]+)/.exec(style.customCss)?.[1];
  const tile = style.menuBlockBackgroundColor;
  // The price passes a ground of its own, because it stands on a mix of the tile and the element
  // colour; the other calls take the plain tile.
  const onTile = (usual: string, ground = tile) => plainLettersOn(ground, usual, namedText);
  const price = style.catalogButtonPriceBackgroundColor;
  const menu = style.bottomMenu;
  // Number and text both work: 24 and '24px' give 24, and from that 26px for the icon and 22px for
  // the font. A missing size becomes NaN, which stays NaN in the sums and which `px` turns into
  // undefined.
  const menuIconSize = parseInt(String(menu.icon_size), 10);

  const variables: Record<string, string | number | undefined> = {
    'max-width': px(style.appMaxWidth),
    'nav-background-color': style.navBackgroundColor,
    'nav-text-color': style.navTextColor,
    'next-button-color': style.nextButtonColor || style.navBackgroundColor,
    // Those buttons take the brand's colour where they have none of their own: the header's may be that of the page.
    'next-step-color': style.nextButtonColor,
    'next-step-text-color': lettersOn(style.nextButtonColor, letters),

    'leftmenu-background-color': style.sideMenuBgColor,
    'leftmenu-text-color': style.sideMenuTextColor,
    'leftmenu-vertical-align': style.sideMenuVerticalAlign,
    'leftmenu-item-padding-top-bottom': px(style.sideMenuPaddingTopBottom),
    'leftmenu-item-padding-left': px(style.sideMenuIconPaddingLeft),
    'leftmenu-item-padding-right': px(style.sideMenuIconPaddingRight),
    'leftmenu-divider-color': style.sideMenuDividerColor,
    'leftmenu-icon-color': style.sideMenuIconColor,
    'leftmenu-icon-padding-left': px(style.sideMenuIconPaddingLeft),
    'leftmenu-icon-padding-right': px(style.sideMenuIconPaddingRight),
    'leftmenu-logo-padding-top': px(style.sideMenuLogoPaddingTop),
    'leftmenu-logo-image': url(style.sideMenuLogoImageResized),

    'bottommenu-background-color': menu.background_color,
    'bottommenu-text-color': menu.button_text_color,
    'bottommenu-icon-size': px(menuIconSize + 2),
    'bottommenu-icon-size-font': px(menuIconSize - 2),
    'bottommenu-icon-padding-top': px(menu.icon_padding),
    'bottommenu-text-size': px(menu.text_size),
    'bottommenu-selected-background-color': menu.button_background_color,
    'bottommenu-selected-border-color': menu.button_border_color,

    'opacited-element-background-color': element && `${element}31`,
    'element-background-color': element,
    'element-tapped-background-color': mix(style.elementBackgroundColor, '#fff', 0.02),
    'element-text-color': letters,

    'mainpage-background-color': style.mainPageBackgroundColor,
    'mainpage-info-background-color': style.infoButtonBackgroundColor,
    'mainpage-info-text-color': lettersOn(style.infoButtonBackgroundColor, letters),
    'mainpage-bg-img': url(style.backgroundImage),
    'catalog-slider-text-color': style.catalogSliderTextColor,
    'catalog-button-price-background-color': price,
    // On light grounds a light brand's colour is darkened. Without a ground of its own, a price shows that of its tile.
    'catalog-button-price-text-color': price
      ? lettersOn(price, letters, [element, '#666'])
      : onTile(muted, tile && mix(tile, element, 0.11)),
    'page-background-color': style.pageBackgroundColor,
    'menu-block-background-color': tile,
    'menu-block-text-color': onTile(text),
    'menu-block-muted-color': onTile(muted),
    'menu-block-danger-color': onTile('#c0392b'),
  };
  // The test names undefined and the empty text instead of taking what is falsy, so a 0 would
  // stay. A `navTextColor` of `#000` comes out as `--app-nav-text-color: #000;`.
  return Object.entries(variables)
    .filter(([, value]) => value !== undefined && value !== '')
    .map(([name, value]) => `--app-${name}: ${value};`)
    .join('\n');
}

/**
 * Zero is a real length and gives `0px`, hence the explicit comparisons.
 */
function px(size: string | number | null | undefined): string | undefined {
  return size === undefined || size === null || Number.isNaN(size) ? undefined : `${size}px`;
}

/**
 * An empty address counts as none, so the variable is left out instead of pointing at nothing.
 */
function url(address: string | null | undefined): string | undefined {
  return address ? cssUrl(address) : undefined;
}
