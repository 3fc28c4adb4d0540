/*
 * Checks how a table's code and a path are read from a link, and when opening an address in the
 * web build seats the guest. The first two tables call the pure functions of `links.ts` directly.
 * The last one runs `EntryLinks` on stubs: the test starts it, then reports the main page as
 * loaded, and counts the actions that come out.
 */
import { DOCUMENT } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { BehaviorSubject, of, Subject } from 'rxjs';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state.service';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { AppDevice } from '../../platform/app-device';
import { PlatformService } from '../../platform/platform.service';
import { EntryLinks } from './entry-links.service';
import { getQrUrlDeskParam, pathInApp } from './links';

// The route's value wins over the search string. In the second row the piece is cut at each "=",
// so "qr-url-desk=table-7=8" gives "table-7" and the "=8" is lost.
it.each([
  ['ABC', '?qr-url-desk=XYZ', 'ABC'],
  [null, '?a=1&qr-url-desk=table-7=8&b=2', 'table-7'],
  [null, '?a=1', undefined],
  [null, '', undefined],
])('the table of %s and %s is %s', (route, search, desk) => {
  expect(getQrUrlDeskParam(route, search)).toBe(desk);
});

// The query is dropped in both rows; a hash that starts with "#/" replaces the pathname.
it.each([
  ['https://cafe.example/shop/cart?x=1', '/shop/cart'],
  ['https://cafe.example/?x=1#/shop/cart', '/shop/cart'],
])('%s leads to %s', (url, path) => {
  expect(pathInApp(new URL(url))).toBe(path);
});

// Only the last row counts as a reload at the same table: its hash is neither empty nor "#/main",
// and the stored table equals the one in the address.
it.each([
  ['', 'table-7', true],
  ['#/main', 'table-7', true],
  ['#/shop/cart', '', true],
  ['#/shop/cart', 'table-7', false],
])('a page opened at "%s" by a guest of table "%s" seats him at table-7: %s', async (hash, table, seats) => {
  const doAction = vi.fn();
  const hasMainPageLoaded = new BehaviorSubject(false);
  const getQrUrlDesk = vi.fn(() => table);
  TestBed.configureTestingModule({
    providers: [
      { provide: DOCUMENT, useValue: { ...document, location: { hash, search: '?qr-url-desk=table-7' } } },
      { provide: ActivatedRoute, useValue: { queryParamMap: of(convertToParamMap({})) } },
      { provide: AppDevice, useValue: { urlOpen: new Subject() } },
      { provide: PlatformService, useValue: { isWeb: true } },
      { provide: AppLoadingStateService, useValue: { hasMainPageLoaded } },
      { provide: NavigationActionService, useValue: { doAction } },
      { provide: OrderStateService, useValue: { getQrUrlDesk } },
    ],
  });
  // The stored table must be read synchronously in `start()`, before the first wait; the mock
  // changes right after it.
  TestBed.inject(EntryLinks).start();
  // He may have left by the time he comes to the main page.
  getQrUrlDesk.mockReturnValue('');
  hasMainPageLoaded.next(true);
  // A timer fires only after the pending promise steps have run, so the action, if there is one,
  // has been counted by then.
  await new Promise((resolve) => setTimeout(resolve));
  expect(doAction).toHaveBeenCalledTimes(seats ? 1 : 0);
});
