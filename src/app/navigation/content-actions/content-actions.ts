/** CSS classes with which backend texts mark their buttons. */
export type ContentActionClass =
  | 'order-delivery'
  | 'menu'
  | 'route'
  | 'booking'
  | 'yandex-taxi'
  | 'telephone'
  | 'close-window'
  | 'booking-ostravel'
  | 'take-gift-ostravel'
  | 'earn-bonuses'
  | 'invite-friend'
  | 'present-bonuses';

/** Which buttons work where, in the order in which they run when an element carries several classes. */
interface ContentScreen {
  readonly classes: readonly ContentActionClass[];
  /** Those that also work when a child of the marked element is tapped. */
  readonly alsoOnChild?: readonly ContentActionClass[];
}

export const CONTENT_SCREENS = {
  /** A café's own page, in its card. */
  salePoint: {
    classes: ['order-delivery', 'menu', 'route', 'booking', 'yandex-taxi', 'telephone'],
    alsoOnChild: ['order-delivery', 'menu', 'route'],
  },
  /** An article as a page. */
  page: {
    classes: ['order-delivery', 'booking', 'menu', 'route', 'yandex-taxi', 'close-window', 'telephone'],
  },
  /** An article as a sheet. */
  sheet: {
    classes: [
      'order-delivery',
      'booking',
      'menu',
      'route',
      'yandex-taxi',
      'close-window',
      'booking-ostravel',
      'take-gift-ostravel',
      'telephone',
    ],
    alsoOnChild: ['order-delivery'],
  },
  /** Articles of the Parnix brand, both ways. */
  parnix: { classes: ['earn-bonuses', 'invite-friend', 'present-bonuses', 'telephone'] },
} satisfies Record<string, ContentScreen>;

/** What an opener of a content sheet is told when the sheet closed to make way for another screen. */
export type ContentSheetAnswer = 'isActionAndCloseModals';

/** Where a text stands, and which café it is about. */
export interface ContentContext {
  readonly screen: keyof typeof CONTENT_SCREENS;
  /** The café's brands as the backend writes them: "{id}" or "{id,id}". */
  readonly brandIds?: string | null;
  readonly latitude?: number | string | null;
  readonly longitude?: number | string | null;
  /** Closes the sheet in which the text stands; a page has none. */
  readonly close?: (answer?: ContentSheetAnswer) => Promise<void>;
}

/** Place of a café as its text "(longitude,latitude)" gives it. */
export function placeOfCoord(
  coord: string | null | undefined,
): Pick<ContentContext, 'latitude' | 'longitude'> {
  const [longitude, latitude] = (coord ?? '').slice(1, -1).split(',');
  return { latitude, longitude };
}

/** The buttons that a tap pressed, in their order, each with the element that carries its class. */
export function pressedButtons(
  target: Element,
  screen: keyof typeof CONTENT_SCREENS,
): { name: ContentActionClass; element: Element }[] {
  const { classes, alsoOnChild = [] }: ContentScreen = CONTENT_SCREENS[screen];
  return classes.flatMap((name) => {
    const candidates = alsoOnChild.includes(name) ? [target, target.parentElement] : [target];
    const element = candidates.find((candidate) => candidate?.classList.contains(name));
    return element ? [{ name, element }] : [];
  });
}
