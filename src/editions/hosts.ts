type AddressPart = 'p' | 'h' | 'port' | 'defp' | 'defh' | 'defport';

/**
 * The backend that a phone build talks to: protocol, host and port, and the same for the default address.
 * A page served together with its backend is told the address by its start page.
 */
export const BACKEND: Partial<Record<AddressPart, string>> = {};

/** Makes copies of pictures in the size shown. */
export const IMAGE_RESIZER = '/resize/';

/** Takes the marketing events, unless the start address names another tracker. */
export const TRACKER = '/tracker';

/** Gives the pop-up widgets their contents. */
export const WIDGETS = '/widgets';

/** Keeps the brands' own pictures and fonts. */
export const ASSET_STORE = '/';

/** Files that brands have given to the platform's makers. */
export const MAKERS_STORE = '/';

/** Where phones get a newer version of the app. */
export const APP_STORES = { apple: 'https://apps.apple.com', google: 'https://play.google.com' };

/** Folder of the pop-up engine's script and styles. Builds without the engine leave it empty. */
export const WIDGET_ENGINE = '/widget';

/** Leads to the taxi service's app; the number tells it where the passenger comes from. */
export const TAXI = { redirect: '/taxi', trackingId: '10000000000000001' };

/** Where two buttons in the news of the Ostravel brand lead: a page to book a table, and a gift's article. */
export const OSTRAVEL_LINKS = { tableBooking: '/pages/table-booking', giftArticle: 'gift' };

/**
 * The maps library and this build's keys for maps and for address search. Without a key the app draws
 * the map of `MAP_SERVICE` itself.
 */
export const MAPS = { script: 'https://api-maps.yandex.ru/2.1/', apikey: '', suggest_apikey: '' };
export const MAP_SERVICE = '/map';

/** Part of an address that tells that a step in a social network is done; the backend's pages lead there as well. */
export const SOCIAL_DONE = '/pages/social-done';
