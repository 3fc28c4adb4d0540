/*
 * Turns short calls into the plain objects that the widget engine reads. The helpers for single
 * elements all end in element, which sets the common fields and then spreads the caller's extras
 * over them, so whatever a caller passes last wins. popUp then flattens the pages into one list,
 * marks each element with its page and numbers it. Colours come from the brush, so the same widget
 * can be drawn for several brands, and nothing here keeps state between calls.
 */
import type { Palette } from '../brands.mts';

/** What a widget is drawn with: the brand's colours and pictures, and the organization that it registers for. */
export interface Brush {
  readonly palette: Palette;
  readonly organizationId: string;
  /**
   * poster takes this function off the brush and calls it on its own, so an implementation can't
   * rely on `this`.
   */
  picture(name: string): string;
}

/** Left, top, width and height in pixels. */
export type Box = readonly [number, number, number, number];

/**
 * The open index signature lets through whatever fields an element type needs, so the compiler
 * won't notice a misspelt one.
 */
export interface Element {
  readonly elementType: string;
  readonly [field: string]: unknown;
}

export const WIDTH = 328;
export const PAD = 20;
/**
 * The width left between the side paddings: 328 - 2 * 20 = 288.
 */
export const INNER = WIDTH - 2 * PAD;
const FONT = 'Onest';

/**
 * Both arguments shape the entrance only; the exit is a fade of 180 ms whatever is passed.
 */
export function fade(appearance = 'fadeUp', ms = 350): object {
  return {
    appearance,
    appearanceDuration: ms,
    appearanceDelay: 0,
    disappearance: 'fade',
    disappearanceDuration: 180,
    disappearanceDelay: 0,
  };
}

/** A pop-up in the middle of the screen. Its elements get their numbers in the order in which they are drawn. */
export function popUp(
  brush: Brush,
  pages: Record<string, readonly Element[]>,
  more: Record<string, unknown> = {},
): object {
  // Object.entries keeps the order in which the pages are written, except that keys that look like
  // whole numbers would come first, so pages are named with words. Spreading makes a copy, which
  // lets one element object stand on several pages.
  const elements = Object.entries(pages).flatMap(([pageId, own]) =>
    own.map((element) => ({ ...element, pageId })),
  );
  // Numbers run on across pages: after a first page of nine elements the second begins at '10'.
  // The id stands before the spread, so an element's own id replaces its number without shifting
  // those that follow. `more` is merged only at the top level: passing an overlay or animation
  // drops every default inside it.
  return {
    pages: Object.keys(pages).map((id) => ({ id, title: id })),
    elementsProps: elements.map((element, index) => ({ id: String(index + 1), ...element })),
    margins: { top: 12, right: 12, bottom: 12, left: 12 },
    position: { vertical: 'center', horizontal: 'center' },
    overlay: { use: true, color: 'rgba(43, 26, 16, 0.55)', clickable: true },
    animationMode: 'widget',
    animation: fade(),
    logoEnabled: true,
    kvrOrganizationId: brush.organizationId,
    ...more,
  };
}

/**
 * The extras come last and can replace even the type, the label or the corners; submitButton's
 * callers can turn a plain button into another kind this way.
 */
export function element(
  elementType: string,
  [left, top, width, height]: Box,
  radius: number,
  more: object,
): Element {
  return {
    elementType,
    label: '',
    position: { left, top },
    size: { width, height },
    corners: { topLeft: radius, topRight: radius, bottomRight: radius, bottomLeft: radius },
    fontFamily: FONT,
    ...more,
  };
}

/** The sheet that everything else lies on. */
export function card({ palette }: Brush, height: number, width = WIDTH): Element {
  return element('rectangle', [0, 0, width, height], 28, { backgroundColor: palette.surface });
}

export function picture(imageUrl: string, box: Box, more: object = {}): Element {
  return element('rectangle', box, 0, { imageUrl, backgroundSize: 'cover', ...more });
}

/** A picture that fills the upper part of the card. */
export function poster({ palette, picture: find }: Brush, name: string, height: number): Element {
  // The upper radius repeats the card's 28, since a different one would let the corners of the
  // picture and the sheet part. The brush's picture is renamed to find because it would otherwise
  // hide the function called below.
  const corners = { topLeft: 28, topRight: 28, bottomRight: 0, bottomLeft: 0 };
  return picture(find(name), [0, 0, WIDTH, height], { corners, backgroundColor: palette.accentSoft });
}

type TextStyle = 'title' | 'body' | 'small';
const TEXTS: Record<TextStyle, object> = {
  title: { fontSize: 24, lineHeight: 29, fontWeight: 700 },
  body: { fontSize: 16, lineHeight: 23, fontWeight: 400 },
  small: { fontSize: 13, lineHeight: 18, fontWeight: 400 },
};

/** Texts keep 8 pixels of air inside their box. */
export function text(
  { palette }: Brush,
  style: TextStyle,
  [left, top, width, height]: Box,
  textContent: string,
  more: object = {},
): Element {
  // Callers give the place of the words, and the box grows by the 8 pixels on each side: [20, 212,
  // 288, 30] becomes [12, 204, 304, 46]. An 'arbitraryText' made directly with element doesn't
  // grow.
  return element('arbitraryText', [left - 8, top - 8, width + 16, height + 16], 0, {
    textContent,
    textAlign: 'left',
    textColor: style === 'title' ? palette.text : palette.muted,
    whiteSpace: 'pre-line',
    ...TEXTS[style],
    ...more,
  });
}

export function button({ palette }: Brush, title: string, box: Box, more: object): Element {
  const state = (backgroundColor: string) => ({
    backgroundColor,
    textColor: palette.onAccent,
    border: { size: '0px', color: 'transparent' },
  });
  return element('button', box, 16, {
    title,
    label: title,
    fontSize: 16,
    fontWeight: 600,
    states: {
      normal: state(palette.accent),
      hover: state(palette.accent),
      active: state(palette.accentDeep),
    },
    hoverAnimation: { type: 'none', duration: 150 },
    ...more,
  });
}

/** Looks pale as long as the page isn't filled in: the ground stays when the button loses its colour. */
export function submitButton(brush: Brush, title: string, box: Box, more: object): Element[] {
  // Two elements share one box, the ground first, so callers have to spread the result into their
  // page.
  return [
    element('rectangle', box, 16, { backgroundColor: brush.palette.accentSoft }),
    button(brush, title, box, { type: 'submit', ...more }),
  ];
}

/** The second, quieter button. */
export function quietButton(brush: Brush, title: string, box: Box, more: object): Element {
  const { palette } = brush;
  const state = (backgroundColor: string) => ({
    backgroundColor,
    textColor: palette.accent,
    border: { size: '0px', color: 'transparent' },
  });
  const states = {
    normal: state('transparent'),
    hover: state('transparent'),
    active: state(palette.accentSoft),
  };
  // These states go in as extras and so replace the filled ones that button sets; a caller's own
  // states would replace them in turn.
  return button(brush, title, box, { states, ...more });
}

/**
 * Sits 8 pixels from the top and right edges: on a 328 card it starts at 276 and ends at 320. A
 * card of another width has to pass that width along.
 */
export function cross({ palette }: Brush, width = WIDTH, more: object = {}): Element {
  return element('close', [width - 52, 8, 44, 44], 22, {
    icon: '02-cancel',
    iconSize: 20,
    iconColor: palette.text,
    backgroundColor: 'rgba(255, 255, 255, 0.9)',
    label: 'Закрыть',
    cancelAction: { type: 'cancel' },
    ...more,
  });
}

export const must = (message: string) => ({ use: true, message });

/** A soft box with its words inside, like the app's own fields. */
export function field({ palette }: Brush, elementType: string, box: Box, more: object): Element {
  // The defaults suit a one-line input; a phone field can override the type, and a text area the
  // paddings, through the extras.
  return element(elementType, box, 16, {
    type: 'text',
    textColor: palette.text,
    placeholderColor: palette.muted,
    backgroundColor: palette.page,
    fontSize: 16,
    fontWeight: 400,
    border: { size: 1, color: palette.line },
    invalidBorder: { size: 1.5, color: '#c0392b' },
    paddingsProps: { top: 0, right: 14, bottom: 0, left: 14 },
    ...more,
  });
}
