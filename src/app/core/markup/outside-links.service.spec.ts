/*
 * Clicks on links in a bare page and looks at two things: whether the service cancelled the click,
 * and what it handed to `externalUrl` or `closeModal`. The service is never called directly, since
 * its constructor listens on the document. The first table covers links that lead outside or
 * nowhere, the last test a link to a page of the app.
 */
import { TestBed } from '@angular/core/testing';
import { PlatformService } from '../../platform/platform.service';
import { NavService } from '../nav/nav.service';
import { ModalCtrlService } from '../sheets/modal-ctrl.service';
import { OutsideLinksService } from './outside-links.service';

// The class `menu` keeps a link from being opened on iOS only, and a bare `#` opens nothing on
// either platform. The click is cancelled in these cases as well.
it.each([
  ['<a data-outside-link href="https://cafe.ru/menu">Меню</a>', false, 'https://cafe.ru/menu'],
  ['<a data-outside-link href="https://cafe.ru/" class="menu">Меню</a>', false, 'https://cafe.ru/'],
  ['<a data-outside-link href="https://cafe.ru/" class="menu">Меню</a>', true, undefined],
  ['<area data-outside-link href="https://cafe.ru/map">', false, 'https://cafe.ru/map'],
  ['<a data-outside-link href="#" class="menu">Меню</a>', false, undefined],
])('a tap on %s, on iOS: %s, opens %s', (markup, isIos, opened) => {
  const externalUrl = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: NavService, useValue: { externalUrl } },
      // Each service goes on listening to the page.
      { provide: ModalCtrlService, useValue: { getOpenModals: () => [] } },
      { provide: PlatformService, useValue: { isIos } },
    ],
  });
  // Creating the service is what adds the listener; the document keeps it when the body is
  // replaced.
  TestBed.inject(OutsideLinksService);
  document.body.innerHTML = markup;
  // `dispatchEvent` returns false once a listener has called `preventDefault`, which works only on
  // a cancelable event.
  const staysInApp = !document
    .querySelector('a, area')!
    .dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
  expect(staysInApp).toBe(true);
  expect(externalUrl.mock.calls).toEqual(opened ? [[opened]] : []);
});

it('leaves links to the app’s own pages to the app, and takes the sheets above them away', async () => {
  const closeModal = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: NavService, useValue: {} },
      { provide: ModalCtrlService, useValue: { getOpenModals: () => ['news', 'article'], closeModal } },
    ],
  });
  TestBed.inject(OutsideLinksService);
  document.body.innerHTML = '<a data-outside-link href="#/shop/category-list">Меню</a>';
  const click = new MouseEvent('click', { bubbles: true, cancelable: true });
  // True means that the click wasn't cancelled, so the browser may follow the link.
  expect(document.querySelector('a')!.dispatchEvent(click)).toBe(true);
  // The listener doesn't wait for the sheets to close, so the test has to. They go from the end of
  // the list, `article` before `news`, and the id is the second argument of `closeModal`.
  await vi.waitFor(() => expect(closeModal.mock.calls.map(([, id]) => id)).toEqual(['article', 'news']));
});
