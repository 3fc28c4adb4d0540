/*
 * Checks where each navigation action leads, by the calls it causes in the services around it.
 * `run` lays a test's changes over `WORLD`, sets up fakes that answer from the result, starts the
 * action and returns the log of calls. Tables of rows cover the plain actions first, then the
 * cases that depend on cart, table, platform and settings. The last tests look at repeated taps,
 * PDF files and the sign-in.
 */
import { TestBed } from '@angular/core/testing';
import { SideMenuService } from './menu-button/side-menu.service';
import { ApiSettingsService } from '../backend/api-settings.service';
import { AuthService } from '../backend/auth.service';
import { CartStore } from '../ordering/cart/cart.store';
import { OrderService } from '../ordering/cart/order.service';
import { AlertService } from '../core/alert/alert.service';
import { AppSettingsStateService } from '../core/app-settings/app-settings-state.service';
import { LibraryFunctionService } from '../ordering/library-function.service';
import { MainPageUpdateService } from '../core/main-page/main-page-update.service';
import { NavService } from '../core/nav/nav.service';
import { OrderStateService } from '../ordering/table/order-state.service';
import { BrowserDevice } from '../platform/browser-device';
import { PlatformService } from '../platform/platform.service';
import { MobileOrderService } from '../ordering/table/mobile-order.service';
import { OUTER_ACTIONS } from './outer-actions';
import { recorder } from '../../testing/recorder';
import type { NavigationActionRequest } from './navigation-action';
import { NavigationActionService } from './navigation-action.service';

/** What the app stands on, as the rows below change it. */
const WORLD = {
  isLogged: true,
  signsIn: true,
  mainPageTypeCatalog: false,
  categoriesTypeSlider: false,
  isMonoShowCase: false,
  isAddressEmpty: false,
  isPreorder: false,
  count: 0,
  /** Those that the buyer agrees to. */
  brands: [] as string[],
  answer: '' as 'new' | 'continue' | '',
  deskQrUrl: '',
  isAddOrderAllow: false,
  isNative: false,
  isAndroid: false,
  product: undefined as object | undefined,
};

/** Runs the action and tells what came of it. */
async function run(request: NavigationActionRequest, changes: Partial<typeof WORLD> = {}): Promise<string[]> {
  // A new object for each run, so what one row changes doesn't reach the next.
  const world = { ...WORLD, ...changes };
  const log: string[] = [];
  // Calls to methods that a fake doesn't define itself are written to the log under its name, as
  // in "nav.main()". Those given in `own` answer silently unless they push an entry themselves, so
  // a row lists only outcomes and not the questions asked on the way.
  const fake = <T extends object>(provide: unknown, name: string, own: object = {}) => ({
    provide,
    useValue: recorder<T>(name, log, own as Partial<T>),
  });
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      fake(NavService, 'nav'),
      fake(SideMenuService, 'menu'),
      fake(BrowserDevice, 'browser'),
      fake(MobileOrderService, 'tables'),
      fake(ApiSettingsService, 'backend', { getUrl: () => 'https://cafe.ru:8443/' }),
      fake(OUTER_ACTIONS, 'outer'),
      fake(MainPageUpdateService, 'mainPage'),
      fake(AlertService, 'alert', { confirm: async () => true }),
      fake(AuthService, 'auth', {
        isLogged: () => world.isLogged,
        // A refused sign-in gives undefined rather than false.
        suggestLoginIfUnlogged: async () => world.signsIn || undefined,
      }),
      fake(AppSettingsStateService, 'settings', {
        ...world,
        common_code_type: 3,
      }),
      fake(LibraryFunctionService, 'library', {
        // Undefined unless a row sets a product, which is why the plain "shop_product" row ends in
        // the alert.
        getProductFromProductId: async () => world.product,
      }),
      fake(PlatformService, 'platform', {
        isAndroid: world.isAndroid,
        isNativePlatform: () => world.isNative,
      }),
      fake(OrderStateService, 'table', { getOrderState: () => world }),
      fake(CartStore, 'cart', {
        showCaseIdFromBtn: 'last',
        isAddressEmpty: () => world.isAddressEmpty,
        forgetPlace: async () => void log.push('cart.forgetPlace()'),
        // The emptiness checks of the order service below follow from this same number, so a row
        // sets only `count` to describe a full or an empty cart.
        count: () => world.count,
        // Empty on this device, though the backend can't be told.
        clear: async () => {
          log.push('cart.clear()');
          // Rejects after the entry is logged. The row where the buyer wants a new order still
          // expects the category list, so a failed clearing must not stop the way there.
          throw new Error('offline');
        },
      }),
      fake(OrderService, 'order', {
        checkEmptyCart: () => !world.count,
        isCartEmpty: () => !world.count,
        knowsBrand: async () => true,
        // "new" and "continue" both lead on to the menu; the empty text is a buyer who chose
        // neither and stays on his screen.
        suggestNewOrder: async () => world.answer,
        // Looks only at the first brand offered, and agrees if the row lists it in `brands`.
        takeBrand: async ([id]: string[]) => world.brands.includes(id!),
        // The entry appears only when a pre-order is on, so the other rows needn't mention the
        // call.
        leavePreorder: () => world.isPreorder && log.push('order.leavePreorder()'),
      }),
    ],
  });
  // Not awaited here: the outcome is seen only through the log.
  TestBed.inject(NavigationActionService).doAction(request);
  // A timer fires after the promise callbacks already queued, so chains of fakes that answer at
  // once are finished by then. A fake with a real delay would be missed.
  await new Promise((resolve) => setTimeout(resolve));
  // The array itself is handed out and not a copy, so calls made after `run` still show up in it.
  return log;
}

const sheet = (name: string) => `nav.openModal("${name}")`;

// These rows run in the unchanged `WORLD`: a signed-in buyer with an empty cart, no table and no
// native platform.
describe('Every action leads where its code says', () => {
  it.each([
    ['menu', 'menu.open()'],
    ['home', 'nav.main()'],
    ['catalog', 'nav.shopCategoryList()'],
    ['feedback', 'nav.feedbackList()'],
    ['give_feedback', sheet('FeedbackAddModal')],
    ['purchase_history', 'nav.purchaseList()'],
    ['sale_point_list', 'nav.salePointList(true)'],
    ['sale_point_map', 'nav.salePointList(false)'],
    ['invite_friend_code', 'nav.inviteFriend()'],
    ['present_bonus', 'nav.presentBonus()'],
    ['promocode', 'nav.promocode()'],
    ['shop', 'nav.shopCategoryList("7")'],
    ['profile_change', 'nav.profileEditAndScrollBottom(undefined, true)'],
    ['profile', 'nav.profileView()'],
    ['signup', sheet('SignupModal')],
    ['messages', sheet('MessagesListModal')],
    ['kiosk_recipes', 'nav.recipesList()'],
    ['social_list', 'nav.socialList()'],
    ['social_earn_bonus', 'nav.socialEarnBonusList()'],
    ['url_external', 'browser.openExternal("7")'],
    ['content_category', 'nav.contentList("7")'],
    ['content_item', 'nav.contentShow("7")'],
    ['shop_group', 'nav.shopProductList("7")'],
    ['shop_product', 'alert.error("Продукт не найден")'],
    ['cross', sheet('CrossModal')],
    ['register_desk', sheet('RegistrationDeskModalComponent')],
    ['register_desk_from_deeplink', 'tables.registerDesk("7", true)'],
    ['call_waiter', 'outer.call_waiter()'],
    ['cart', 'nav.shop()'],
  ])('%s', async (action, outcome) => {
    // The parameter 7 goes to every action, and the expected text shows which ones pass it on. The
    // whole log is compared, so one extra call fails the row.
    expect(await run({ action, action_param: '7' })).toEqual([outcome]);
  });

  it('ident_code shows the code for the till', async () => {
    // Only parts of the entry are compared, as the sheet may get further properties. The 3 is the
    // `common_code_type` of the faked settings.
    const [opened] = await run({ action: 'ident_code' });
    expect(opened).toContain('"OrderCodePage"');
    expect(opened).toContain('"codeTypeCommon":3');
  });

  it('an unknown code only leaves a line in the console', async () => {
    // Keeps the expected message out of the test output while still recording its arguments.
    const error = vi.spyOn(console, 'error').mockReturnValue();
    expect(await run({ action: 'teleport', action_param: '7' })).toEqual([]);
    expect(error).toHaveBeenCalledWith(expect.any(String), 'teleport', '7');
    error.mockRestore();
  });
});

// Each row gives a title, the request, its changes to `WORLD` and the full log in order. With 2
// items in the cart, "shop" depends on the buyer's answer, unless there is a single showcase, when
// nothing is asked. A named showcase keeps a pre-order going, while without one it is left before
// the menu opens. In the address row "%D1%8F" stays as it is, and only the space becomes "%20".
it.each<[string, NavigationActionRequest, Partial<typeof WORLD>, string[]]>([
  ['home is the catalog', { action: 'home' }, { mainPageTypeCatalog: true }, ['nav.shopCategoryList()']],
  [
    'a group is a place in the slider',
    { action: 'shop_group', action_param: '7' },
    { categoriesTypeSlider: true },
    ['nav.shopCategoryList("7")'],
  ],
  [
    'an empty cart forgets half a destination',
    { action: 'shop' },
    { isAddressEmpty: true },
    ['cart.forgetPlace()', 'nav.shopCategoryList()'],
  ],
  [
    'a full cart stays without a destination',
    { action: 'shop' },
    { isAddressEmpty: true, isMonoShowCase: true, count: 2 },
    ['nav.shopCategoryList()'],
  ],
  ...['catalog', 'shop'].map((action): [string, NavigationActionRequest, Partial<typeof WORLD>, string[]] => [
    `a pre-order ends where all of the menu begins: ${action}`,
    { action },
    { isPreorder: true },
    ['order.leavePreorder()', 'nav.shopCategoryList()'],
  ]),
  [
    'but not where a banner has just begun it',
    { action: 'shop', showCaseId: 'cakes' },
    { isPreorder: true },
    ['nav.shopCategoryList()'],
  ],
  [
    'a café’s button leads to the menu of its brand',
    { action: 'shop', brandIds: ['b'] },
    { brands: ['b'] },
    ['nav.shopCategoryList()'],
  ],
  ['a café’s button, but the buyer keeps his brand', { action: 'shop', brandIds: ['b'] }, {}, []],
  [
    'the buyer keeps his cart',
    { action: 'shop' },
    { count: 2, answer: 'continue' },
    ['nav.shopCategoryList()'],
  ],
  [
    'the buyer wants a new order',
    { action: 'shop' },
    { count: 2, answer: 'new' },
    ['cart.clear()', 'nav.shopCategoryList()'],
  ],
  ['the buyer stays where he is', { action: 'shop' }, { count: 2, answer: '' }, []],
  [
    'one showcase needs no question',
    { action: 'shop' },
    { count: 2, isMonoShowCase: true },
    ['nav.shopCategoryList()'],
  ],
  ['a full cart opens', { action: 'cart' }, { count: 2 }, ['nav.shopCart()']],
  [
    'a table whose order can grow',
    { action: 'register_desk' },
    { deskQrUrl: 'q', count: 1, isAddOrderAllow: true },
    ['nav.shopCart()'],
  ],
  ['a table without an order', { action: 'register_desk' }, { deskQrUrl: 'q' }, ['nav.shop()']],
  [
    'an encoded address is not encoded twice',
    { action: 'url_internal', action_param: 'https://a.ru/%D1%8F b' },
    { isNative: true },
    ['browser.openInApp("https://a.ru/%D1%8F%20b")'],
  ],
  [
    'a page without a host is the backend’s, on a phone',
    { action: 'url_internal', action_param: '/pages/table-booking' },
    { isNative: true },
    ['browser.openInApp("https://cafe.ru:8443/pages/table-booking")'],
  ],
])('%s', async (_, request, world, outcome) => {
  expect(await run(request, world)).toEqual(outcome);
});

// The fake cart starts with "last". A named showcase replaces it, a group without one or the whole
// menu empties it, and a buyer who stays where he is leaves it untouched.
it.each<[string, NavigationActionRequest, Partial<typeof WORLD>, string]>([
  ['a group that names its showcase', { action: 'shop_group', showCaseId: 'b' }, {}, 'b'],
  [
    'the same as a place in the slider',
    { action: 'shop_group', showCaseId: 'b' },
    { categoriesTypeSlider: true },
    'b',
  ],
  ['a group that names none', { action: 'shop_group' }, {}, ''],
  ['all of the menu, whatever it names', { action: 'shop', showCaseId: 'b' }, {}, ''],
  ['a buyer who stays where he is', { action: 'shop' }, { count: 2, answer: '' }, 'last'],
])('whose food it is after the last banner: %s', async (_, request, world, showcase) => {
  await run(request, world);
  // The module is reset only by the next `run`, so this is the same cart object that the action
  // wrote to.
  expect(TestBed.inject(CartStore).showCaseIdFromBtn).toBe(showcase);
});

it('takes two quick taps for one, but not two different ones', async () => {
  // The first of the two taps happens inside `run`; the log it returns goes on collecting the
  // calls made below.
  const log = await run({ action: 'call_waiter' });
  const actions = TestBed.inject(NavigationActionService);
  actions.doAction({ action: 'call_waiter' });
  // The same action twice in a row, but with parameters 1 and 2, so neither may be taken for a
  // repeat. Nothing is awaited before the check, so both have to reach the nav within `doAction`
  // itself.
  actions.doAction({ action: 'content_item', action_param: '1' });
  actions.doAction({ action: 'content_item', action_param: '2' });
  expect(log).toEqual(['outer.call_waiter()', 'nav.contentShow("1")', 'nav.contentShow("2")']);
});

it('shows a PDF in a sheet on Android, whose browser only downloads it', async () => {
  // The capital letters in the extension show that the recognition of a PDF doesn't depend on
  // case.
  const request = {
    action: 'url_internal',
    action_param: 'https://a.ru/menu.PDF',
    title: 'Меню',
  };
  const [opened] = await run(request, { isNative: true, isAndroid: true });
  expect(opened).toContain('"UrlInternalModal"');
  expect(opened).toContain('"title":"Меню"');
});

describe('An action for signed-in buyers', () => {
  const request = {
    action: 'content_gated',
    action_param: '7',
    title: 'Т',
    showCaseId: '1',
  };

  it('goes on after the sign-in, on a main page that will be loaded anew', async () => {
    // The order counts: the main page is marked for loading before the buyer is led on, and the
    // parameter 7 survives the sign-in.
    expect(await run({ ...request, action: 'shop' }, { isLogged: false })).toEqual([
      'mainPage.changeFlagToUpdateNow()',
      'nav.shopCategoryList("7")',
    ]);
  });

  it('is dropped without one', async () => {
    // An empty log means that neither the main page was marked nor a screen opened.
    expect(await run({ ...request, action: 'shop' }, { isLogged: false, signsIn: false })).toEqual([]);
  });
});
