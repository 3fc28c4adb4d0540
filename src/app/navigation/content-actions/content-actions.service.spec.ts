/*
 * Checks which actions a tap on backend markup sets off, and in what order. `tap` puts the markup
 * into the document, replaces the services around `ContentActionsService` with fakes that write
 * into one log, and returns that log. `TaxiService` is not replaced, so taxi rides are followed
 * through the real code down to the faked position, alerts and actions.
 */
import { TestBed } from '@angular/core/testing';
import { recorder } from '../../../testing/recorder';
import { AlertService } from '../../core/alert/alert.service';
import { GeolocationService } from '../../core/geoposition/geolocation.service';
import { NavService } from '../../core/nav/nav.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { BrowserDevice } from '../../platform/browser-device';
import { PlatformService } from '../../platform/platform.service';
import type { NavigationActionRequest } from '../navigation-action';
import { NavigationActionService } from '../navigation-action.service';
import { placeOfCoord, type ContentContext } from './content-actions';
import { ContentActionsService } from './content-actions.service';
import { CustomContentService } from './custom-content.service';

/**
 * The text gives longitude first, so this café has longitude "30.3" and latitude "59.9", both as
 * strings.
 */
const CAFE = { ...placeOfCoord('(30.3,59.9)'), brandIds: '{7,8}' };

/** Taps the element marked `id="it"` and tells what came of it. */
async function tap(
  markup: string,
  context: ContentContext,
  { menusOf = ['7', '8'], isIos = false, position = true } = {},
): Promise<string[]> {
  // Shared by all the fakes of one tap, so the order of entries is the order of calls across
  // services.
  const log: string[] = [];
  const fake = (provide: unknown, name: string, own: object = {}) => ({
    provide,
    useValue: recorder(name, log, own),
  });
  // Some tests tap several times, and a module whose services were already injected can't be
  // configured again without a reset.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      fake(NavigationActionService, 'actions', {
        // Absent parts are dropped before joining: brands 7 and 8 give "shop 7,8", and an empty
        // brand list gives plain "shop".
        doAction: ({ action, action_param, brandIds }: NavigationActionRequest) =>
          log.push([action, action_param, brandIds?.join()].filter(Boolean).join(' ')),
      }),
      fake(NavService, 'nav'),
      fake(BrowserDevice, 'browser'),
      fake(AlertService, 'alert'),
      fake(CustomContentService, 'content'),
      fake(ShopSettingsStore, 'settings', {
        getShowCaseIdByBrandId: (id: string) => (menusOf.includes(id) ? `menu ${id}` : null),
      }),
      fake(PlatformService, 'platform', { isIos }),
      fake(GeolocationService, 'geolocation', {
        requestPosition: async () => {
          // Stands for a buyer who doesn't share his position; the rejection must end in an alert.
          if (!position) {
            throw new Error('denied');
          }
          return { coords: { latitude: 1.5, longitude: 2 } };
        },
      }),
    ],
  });
  document.body.innerHTML = markup;
  await TestBed.inject(ContentActionsService).run(document.querySelector('#it')!, context);
  return log;
}

// The order comes from the screen's list and not from the markup: "route booking" runs the route
// first in a café's card, but the booking first on a page. A tap on the inner `b` counts only for
// classes that the screen also accepts on a child. The rows with "telephone" show that an order or
// an invitation ends the tap, as no call is logged after it.
it.each<[string, ContentContext['screen'], string[]]>([
  ['<a id="it" class="route booking">', 'salePoint', ['browser.openExternal("geo:59.9,30.3")', 'signup']],
  ['<a id="it" class="route booking">', 'page', ['signup', 'browser.openExternal("geo:59.9,30.3")']],
  ['<a class="btn menu /shop"><b id="it">', 'salePoint', ['url_internal /shop']],
  ['<a class="btn menu /shop"><b id="it">', 'page', []],
  ['<a class="booking"><b id="it">', 'salePoint', []],
  ['<a id="it" class="order-delivery telephone">', 'page', ['shop 7,8']],
  ['<a class="order-delivery"><b id="it">', 'sheet', ['shop 7,8']],
  ['<a id="it" class="close-window">', 'page', ['nav.main()']],
  ['<a id="it" class="route">', 'parnix', []],
  ['<a id="it" class="invite-friend telephone">', 'parnix', ['invite_friend_code']],
  ['<a id="it" class="telephone">', 'parnix', ['content.clickTelephone()']],
])('a tap in %s on a %s runs %j', async (markup, screen, log) => {
  expect(await tap(markup, { screen, ...CAFE })).toEqual(log);
});

it('starts an order in one of the café’s brands that have a menu', async () => {
  const order = '<a id="it" class="order-delivery">';
  expect(await tap(order, { screen: 'page', ...CAFE })).toEqual(['shop 7,8']);
  // Without brands the text splits into one empty id, which has no menu here, so the list ends up
  // empty.
  expect(await tap(order, { screen: 'salePoint' })).toEqual(['shop']);
  expect(await tap(order, { screen: 'page', ...CAFE }, { menusOf: ['8', '9'] })).toEqual(['shop 8']);
});

it('calls a taxi from here to the café, and says what is missing', async () => {
  const taxi = '<a id="it" class="yandex-taxi">';
  // Only the middle of the address is compared, since its host and tracking id come from the
  // edition's settings.
  const [ride] = await tap(taxi, { screen: 'page', ...CAFE });
  expect(ride).toContain('/route?start-lat=1.5&start-lon=2&end-lat=59.9&end-lon=30.3&level=50&ref=kavrel&');
  expect(await tap(taxi, { screen: 'page', ...CAFE }, { position: false })).toEqual([
    'alert.alert("Ошибка", "Не удалось определить Ваше местоположение")',
  ]);
  // A null place gives an empty longitude and an undefined latitude, and the ride stops before the
  // position is asked for.
  expect(await tap(taxi, { screen: 'page', ...placeOfCoord(null) })).toEqual([
    'alert.alert("Ошибка", "Не удалось получить координаты точки назначения")',
  ]);
});
