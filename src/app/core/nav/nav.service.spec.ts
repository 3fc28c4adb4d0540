/*
 * Checks where `NavService` leads, without a real router or browser. `startNav` puts spies in
 * place of the navigation toolkit and the browser device and returns them with the service. The
 * first table compares the path and query parameters passed to `navigateForward`; the second tells
 * which of the two ways of opening an address was taken, depending on the platform and the scheme.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { BrowserDevice } from '../../platform/browser-device';
import { PlatformService } from '../../platform/platform.service';
import { AppLoadingStateService } from '../app-state/app-loading-state.service';
import { ModalCtrlService } from '../sheets/modal-ctrl.service';
import { StorageService } from '../storage/storage.service';
import { NavService } from './nav.service';

function startNav(isWeb: boolean) {
  const toolkit = { navigateForward: vi.fn(), navigateRoot: vi.fn() };
  const browser = { openInApp: vi.fn(), openExternal: vi.fn() };
  // The empty objects only satisfy the injection. A method called on one of them would throw, so
  // the calls tested here have to manage without them.
  TestBed.configureTestingModule({
    providers: [
      { provide: NavController, useValue: toolkit },
      { provide: BrowserDevice, useValue: browser },
      { provide: PlatformService, useValue: { isWeb } },
      { provide: AppLoadingStateService, useValue: {} },
      { provide: ModalCtrlService, useValue: {} },
      { provide: StorageService, useValue: {} },
    ],
  });
  return { nav: TestBed.inject(NavService), toolkit, browser };
}

// A row holds the words for the title, the call, the expected path and the query parameters. Where
// the last is left out, `queryParams` is expected to be undefined. A tab of the profile is part of
// the path, as its fragment.
it.each<[string, (nav: NavService) => unknown, string, object?]>([
  ['the profile', (nav) => nav.profileView(), '/profile/view'],
  ['a tab of it', (nav) => nav.profileView('cards'), '/profile/view#cards'],
  [
    'its form',
    (nav) => nav.profileEditAndScrollBottom('info', true),
    '/profile/view#info',
    { isEditProfile: true },
  ],
  ['the catalog', (nav) => nav.shop(), '/shop/category-list', { isScrollToCategory: false }],
  [
    'a category in it',
    (nav) => nav.shopCategoryList(15),
    '/shop/category-list',
    { isScrollToCategory: true, categoryId: 15 },
  ],
  ['the map', (nav) => nav.salePointList(), '/sale_point/list', { openList: false }],
  ['a post', (nav) => nav.socialEarnBonusItem('post', 17), '/social/earn_bonus_item/post/17'],
])('opens %s', (_screen, open, path, queryParams) => {
  const { nav, toolkit } = startNav(true);
  open(nav);
  expect(toolkit.navigateForward).toHaveBeenCalledWith(path, expect.objectContaining({ queryParams }));
});

// A web address opens within the app only outside the web platform; the schemes for calls and
// messages go to `openExternal` there too.
it.each([
  [true, 'https://cafe.ru/', 'openExternal'],
  [false, 'https://cafe.ru/', 'openInApp'],
  [false, 'tel:+79991234567', 'openExternal'],
  [false, 'whatsapp://send?phone=79991234567', 'openExternal'],
])('in the browser: %s, opens %s by %s', async (isWeb, url, by) => {
  const { nav, browser } = startNav(isWeb);
  await nav.externalUrl(url);
  // Keeps the names of the spies that were called. Comparing the whole list also proves that the
  // other way wasn't taken in addition.
  const opened = Object.entries(browser).filter(([, open]) => open.mock.calls.length);
  expect(opened.map(([name]) => name)).toEqual([by]);
});
