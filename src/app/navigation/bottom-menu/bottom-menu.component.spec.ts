/*
 * Renders the tab bar with stubbed services and checks the oversized picture, the marked tab and
 * what a click does. `setUp` hands back the levers the tests pull: the menu signal, the keyboard's
 * events and the component's inputs. Calls to navigation and to the actions go into one shared
 * log, so their order can be checked as well.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import type { MenuItem } from '../../backend/types/menu';
import { MetricaService } from '../../core/analytics/metrica.service';
import { NavService } from '../../core/nav/nav.service';
import { StyleStateService } from '../../core/style/style-state.service';
import { KeyboardDevice } from '../../platform/keyboard-device';
import { PlatformService } from '../../platform/platform.service';
import { recorder } from '../../../testing/recorder';
import { NavigationActionService } from '../navigation-action.service';
import { NavigationStateService } from '../navigation-state.service';
import { BottomMenuComponent } from './bottom-menu.component';

const tab = (action: string, more: Partial<MenuItem> = {}): MenuItem => ({
  title: action,
  icon: '',
  action,
  ...more,
});
/**
 * Needs both the flag and the picture's file name, or the component would not pick it as the
 * oversized item. Its action is the one `setUp` gives as the page's own, which matters for the
 * test of the marked tab.
 */
const OVERSIZED = tab('home', { is_unusual_icon: true, unusual_img: 'code.svg' });

function setUp(items: MenuItem[], { isIos = false, customCss = '' } = {}) {
  const log: string[] = [];
  const keyboard = { willShow: new Subject<void>(), didHide: new Subject<void>() };
  // A real signal, so that a test can change the menu after the first rendering and the component
  // follows.
  const menu = signal(items);
  TestBed.configureTestingModule({
    providers: [
      { provide: NavigationStateService, useValue: { bottomMenu: menu } },
      { provide: NavigationActionService, useValue: recorder('actions', log) },
      { provide: NavService, useValue: recorder('nav', log) },
      { provide: MetricaService, useValue: { event: vi.fn() } },
      {
        provide: StyleStateService,
        useValue: { getBottomMenu: () => ({}), getStyleStateInstance: () => ({ customCss }) },
      },
      { provide: KeyboardDevice, useValue: keyboard },
      { provide: PlatformService, useValue: { isIos } },
    ],
  });
  const fixture = TestBed.createComponent(BottomMenuComponent);
  fixture.componentRef.setInput('action', 'home');
  fixture.detectChanges();
  const host: HTMLElement = fixture.nativeElement;
  // Looked up afresh on each call, since the element comes and goes with the menu.
  const picture = () => host.querySelector<HTMLElement>('.unusual-icon');
  return { fixture, host, keyboard, log, menu, picture };
}

// The largest side is 22 above the bar plus the bar's height: 22 + 56 = 78, or 22 + 50 = 72 on
// iOS. A picture of 120 by 60 shrinks in proportion to 78 by 39, while one of 60 by 60 is not
// enlarged. A border of 4 counts on both sides: 78 + 8 = 86. The item is the second of three, so
// its middle lies at (1 + 0.5) / 3 = 50%.
it.each([
  ['wide', { unusual_img_width: 120, unusual_img_height: 60 }, false, '78px', '39px'],
  ['wide on iOS', { unusual_img_width: 120, unusual_img_height: 60 }, true, '72px', '36px'],
  ['small', { unusual_img_width: 60, unusual_img_height: 60 }, false, '60px', '60px'],
  ['of unknown size', {}, false, '78px', '78px'],
  ['with a border', { unusual_border_width: 4 }, false, '86px', '86px'],
])('fits an oversized picture: %s', (_, measures, isIos, width, height) => {
  const { picture } = setUp([tab('a'), { ...OVERSIZED, ...measures }, tab('b')], { isIos });
  expect(picture()!.style).toMatchObject({ width, height, left: '50%' });
});

it("leaves the picture's height to the brand whose own styles set it", () => {
  const customCss = '.unusual-icon { bottom: 30px; }';
  // The rule is in the document for both measurements; what differs is whether the component is
  // told of it through `customCss`. Only then does it leave `bottom` to the style sheet.
  const brand = document.head.appendChild(document.createElement('style'));
  brand.textContent = customCss;
  const bottom = (css: string) => {
    // The second call of `setUp` configures the test module again, which is refused once the
    // module has been used, unless it is reset.
    TestBed.resetTestingModule();
    return getComputedStyle(setUp([OVERSIZED], { customCss: css }).picture()!).bottom;
  };
  expect(bottom('')).toContain('10px');
  expect(bottom(customCss)).toBe('30px');
  // The rule applies to the whole document and would reach the tests that follow.
  brand.remove();
});

it('takes the picture away with the keyboard, and the bar with its last button', () => {
  const { fixture, host, keyboard, menu, picture } = setUp([OVERSIZED]);
  keyboard.willShow.next();
  fixture.detectChanges();
  expect(picture()!.hidden).toBe(true);
  keyboard.didHide.next();
  fixture.detectChanges();
  expect(picture()!.hidden).toBe(false);
  // A plain tab for the same action takes the picture away but keeps the bar; only an empty menu
  // removes the bar itself.
  menu.set([tab('home')]);
  fixture.detectChanges();
  expect(picture()).toBeNull();
  expect(host.querySelector('nav')).not.toBeNull();
  menu.set([]);
  fixture.detectChanges();
  expect(host.querySelector('nav')).toBeNull();
});

it('marks the tab of its page, but never the oversized one', () => {
  const { host, fixture } = setUp([OVERSIZED, tab('home'), tab('shop')]);
  const selected = () => [...host.querySelectorAll('.tab')].map((each) => each.matches('.selected'));
  // The first two items share the action 'home', yet only the plain one is marked.
  expect(selected()).toEqual([false, true, false]);
  // With a list, one match is enough: 'shop' marks its tab, and 'catalog', which has none, does no
  // harm.
  fixture.componentRef.setInput('action', ['shop', 'catalog']);
  fixture.detectChanges();
  expect(selected()).toEqual([false, false, true]);
});

it('opens an article as a sheet, and leaves the rest to the actions', async () => {
  const { host, log } = setUp([tab('content_item', { action_param: '5' }), tab('shop')]);
  host.querySelectorAll<HTMLElement>('.tab').forEach((each) => each.click());
  // The actions service is loaded by a dynamic import on the click, so its entry reaches the log
  // later than the article's.
  await vi.waitFor(() =>
    expect(log).toEqual([
      'nav.openModal("ContentShowModal", {"itemId":"5"})',
      'actions.doAction({"action":"shop","title":"shop"})',
    ]),
  );
});
