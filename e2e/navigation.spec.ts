/*
 * Checks that menu entries, links and typed addresses lead to the right place and that the phone's
 * back button returns to the main page. Two tables pair each menu title with a place, walk goes
 * through them, and expectToBeAt decides whether a place is an address or an overlay. The other
 * tests cover what the tables cannot: the city question, signing in on the way, jumps within an
 * open page, links in a text and the titles sent to the tracker. Routes are set before the page is
 * opened, so that the first answers already carry the change.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/app';
import { Menus } from './support/menus';
import { PlacesScreen } from './support/places-screen';
import { startSignedIn } from './support/session';
import { changeSettings } from './support/settings';
import { SignIn } from './support/sign-in';

/** Where the entries of the demo café's side menu lead: an address, or something above the page. */
const SIDE_MENU: [title: string, place: string][] = [
  ['Главная', '#/main'],
  ['Меню и заказ', '#/shop/category-list?isScrollToCategory=false'],
  ['Каталог', '#/shop/category-list?isScrollToCategory=false'],
  ['Корзина', 'ion-alert'],
  ['Код для кассы', 'ion-modal'],
  ['Мои покупки', '#/purchase/list'],
  ['Подарить бонусы', '#/present_bonus'],
  ['Пригласить друга', '#/invite_friend/code'],
  ['Ввести промокод', '#/promocode'],
  ['Наши кафе', '#/sale_point/list?openList=true'],
  ['Кафе на карте', '#/sale_point/list?openList=false'],
  ['Забронировать столик', 'ion-modal'],
  ['Заказ за столиком', 'ion-modal'],
  ['Позвать официанта', 'ion-popover'],
  ['Новости и акции', '#/content/list/news'],
  ['О кафе', '#/content/show/about'],
  ['Сообщения', 'ion-modal'],
  ['Оставить отзыв', 'ion-modal'],
  ['Мои отзывы', '#/feedback/list'],
  ['Бонусы за соцсети', '#/social/earn_bonus_list'],
  ['Мы в соцсетях', '#/social/list'],
  ['Мои рецепты', '#/recipes/list'],
  ['Выпечка из печи', '#/shop/product-list/bakery'],
  ['Кофе недели', 'ion-modal'],
  ['Партнёры', 'ion-modal'],
  ['Как мы печём хлеб', 'ion-modal'],
  ['Профиль', '#/profile/view'],
  ['Изменить профиль', '#/profile/view?isEditProfile=true'],
];

/**
 * The type is borrowed from the side menu, so that walk can take either table.
 */
const BOTTOM_MENU: typeof SIDE_MENU = [
  ['Меню', '#/shop/category-list?isScrollToCategory=false'],
  ['Мой код', 'ion-modal'],
  ['Кафе', '#/sale_point/list?openList=true'],
  ['Профиль', '#/profile/view'],
];

/**
 * A place that starts with # is compared with the address, and anything else is taken as the tag
 * of an overlay that must be visible.
 */
async function expectToBeAt(page: Page, place: string): Promise<void> {
  if (place.startsWith('#')) {
    // The whole hash has to be equal, with its query: #/sale_point/list does not pass for
    // #/sale_point/list?openList=true.
    await expect(page).toHaveURL((url) => url.hash === place);
    // The page before it has gone.
    await expect(new Menus(page).current).toHaveCount(1);
  } else {
    // A sheet may hold pickers of its own that wait to be opened.
    await expect(page.locator(`${place}:not(.overlay-hidden)`)).toBeVisible();
  }
}

/** Takes every way in turn, and the phone's back button after each. */
async function walk(
  page: Page,
  entries: typeof SIDE_MENU,
  choose: (title: string) => Promise<void>,
): Promise<void> {
  // Each round begins and ends on the main page with no overlay left, so an entry cannot profit
  // from what the one before it opened. The entries share one page, and a failure ends the walk.
  for (const [title, place] of entries) {
    await test.step(title, async () => {
      await choose(title);
      await expectToBeAt(page, place);
      // The entry for the main page leads to where the walk already stands, so there is nothing to
      // go back from.
      if (place !== '#/main') {
        await new Menus(page).goBack();
      }
      // Counts overlays in the document even when they are hidden, so a sheet that was closed but
      // not removed fails here too.
      await expect(page.locator('ion-modal, ion-alert, ion-popover')).toHaveCount(0);
      await expectToBeAt(page, '#/main');
    });
  }
}

test.describe('Every entry leads where it says, and back again:', () => {
  test.beforeEach(async ({ page, request }) => {
    // One test walks through up to 18 entries, there and back, so each gets four minutes. Set in
    // the hook, the limit holds for the test that is about to run.
    test.setTimeout(240_000);
    await page.goto(await startSignedIn(request));
  });

  // Splits the 28 entries of the side menu into 18 pages and 10 overlays, so that together the two
  // tests below cover the table.
  const isPage = ([, place]: (typeof SIDE_MENU)[number]) => place.startsWith('#');

  test('pages of the side menu', async ({ page }) => {
    await walk(page, SIDE_MENU.filter(isPage), (title) => new Menus(page).chooseAside(title));
  });

  test('the rest of the side menu', async ({ page }) => {
    const entries = SIDE_MENU.filter((entry) => !isPage(entry));
    await walk(page, entries, (title) => new Menus(page).chooseAside(title));
  });

  test('the bottom menu', async ({ page }) => {
    await walk(page, BOTTOM_MENU, (title) => new Menus(page).tab(title).click());
  });
});

test('a guest chooses his city, and is asked to sign in once', async ({ page }) => {
  // Triples the time limit for this test.
  test.slow();
  const menus = new Menus(page);
  // A café that knows nothing of the guest yet.
  await page.route('**/api/get-state', (route) => route.fulfill({ json: { success: true } }));
  await page.goto('/');

  await test.step('The first start asks for the city and lets nobody past', async () => {
    const choose = page.getByRole('button', { name: 'Выбрать' });
    await choose.waitFor();
    await expect(choose).toBeDisabled();
    // Back must not close the question; if it did, the radio button in the next line could not be
    // clicked.
    await menus.goBack();
    await page.getByRole('radio', { name: 'Москва' }).click();
    await choose.click();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await expect(page.getByRole('button', { name: 'Москва' })).toBeVisible();
  });

  await test.step('Impatient taps on the profile open one sign-in sheet', async () => {
    // The five clicks run in one go inside the page, so the app gets no pause between them. Clicks
    // sent by Playwright one at a time would give the first sheet time to open.
    await menus.tab('Профиль').evaluate((tab) => {
      for (let taps = 0; taps < 5; taps++) {
        (tab as HTMLElement).click();
      }
    });
    await expect(page.locator('ion-modal')).toBeVisible();
    // One step back has to leave no sheet at all, so a second one hidden under the first would be
    // noticed.
    await menus.goBack();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await expect(page).toHaveURL(/#\/main$/);
  });

  await test.step('What everybody may see opens without a question', async () => {
    await menus.tab('Кафе').click();
    await expectToBeAt(page, '#/sale_point/list?openList=true');
    // Unlike the profile, the cafés open for a guest who has not signed in, and the tab is marked
    // as the current one.
    await expect(menus.tab('Кафе')).toHaveAttribute('aria-current', 'page');
  });
});

test('buttons lead to another part of the page that is open already', async ({ page, request }) => {
  const menus = new Menus(page);
  const places = new PlacesScreen(menus.current);
  // While one page slides over another, both have the buttons.
  const tab = async (title: string) => {
    await expect(menus.current).toHaveCount(1);
    await menus.tab(title).tap();
  };
  // An entry without a parameter gets an empty one, so every button has the same three fields.
  const button = (title: string, action: string, action_param = '') => ({ title, action, action_param });
  // The whole menu on one page
  await changeSettings(page, { menu_type: 2 });
  // Only the bottom menu is replaced; the rest of the answer stays as the backend gave it. The
  // first two buttons aim at groups of the menu, the last two at the two views of the cafés.
  await page.route('**/api/main-menu', async (route) => {
    const bottom_menu = [
      button('Кофе', 'shop', 'coffee'),
      button('Десерты', 'shop_group', 'desserts'),
      button('Карта', 'sale_point_map'),
      button('Список', 'sale_point_list'),
    ];
    await route.fulfill({ json: { ...(await (await route.fetch()).json()), bottom_menu } });
  });
  await page.goto(await startSignedIn(request));

  await test.step('Groups of the menu, also from a page above it', async () => {
    const group = (name: string) => menus.current.getByRole('heading', { name, exact: true });
    await tab('Десерты');
    await expect(group('Десерты')).toBeInViewport();
    // The menu is already open here, so the tap has to bring another group into view.
    await tab('Кофе');
    await expect(group('Кофе')).toBeInViewport();
    await page.evaluate(() => (location.hash = '#/purchase/list'));
    // Its address is there before it slides in.
    await expect(page.locator('app-purchase-list')).toBeAttached();
    // Now the list of purchases lies above the menu, and the same button has to lead back down to
    // the group.
    await tab('Десерты');
    await expect(group('Десерты')).toBeInViewport();
  });
  await test.step('Cafés as a list or on the map, whatever was chosen by hand meanwhile', async () => {
    await tab('Карта');
    await expectToBeAt(page, '#/sale_point/list?openList=false');
    await expect(places.cafes).toHaveCount(0);
    await tab('Список');
    await expect(places.cafes.first()).toBeVisible();
    // Switching by hand leaves the list without a tap on the bottom menu. The button for the list
    // must work all the same, though it was also the last one tapped.
    await places.showMap();
    await expect(places.cafes).toHaveCount(0);
    // So soon after the last tap, the same button counts as tapped twice.
    await expect(async () => {
      await tab('Список');
      // The short limit ends a vain attempt early, so that toPass can tap again.
      await expect(places.cafes.first()).toBeVisible({ timeout: 2000 });
    }).toPass();
  });
});

test('a text of the main page follows its links, and runs its action where they lead nowhere', async ({
  page,
  context,
  request,
}) => {
  const menus = new Menus(page);
  await page.route('**/api/main-page', async (route) => {
    const answer = (await (await route.fetch()).json()) as { blocks: { type: string }[] };
    // The first link has an empty target and must run the action of the block, which opens an
    // article in a sheet. The second has an address and must be followed instead.
    const text = '<a href="#">О нас</a> <a href="#/shop/category-list">Всё меню</a>';
    const text_content = { text, action_code: 'content_item', action_params: 'about' };
    // Blocks of other types pass through unchanged.
    const blocks = answer.blocks.map((block) => (block.type === 'text' ? { ...block, text_content } : block));
    await route.fulfill({ json: { ...answer, blocks } });
  });
  await page.goto(await startSignedIn(request));
  await menus.current.getByRole('link', { name: 'О нас' }).tap();
  await expectToBeAt(page, 'ion-modal');
  await menus.goBack();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await menus.current.getByRole('link', { name: 'Всё меню' }).tap();
  await expectToBeAt(page, '#/shop/category-list');
  await menus.goBack();
  await expectToBeAt(page, '#/main');
  // Neither link may have opened another browser tab.
  expect(context.pages()).toHaveLength(1);
});

test('the question for the city outlasts a page that opens beneath it', async ({ page, request }) => {
  const menus = new Menus(page);
  await page.route('**/api/get-state', (route) => route.fulfill({ json: { success: true } }));
  await page.goto(await startSignedIn(request));
  const city = page.getByRole('radio', { name: 'Москва' });
  // The question must be open before the address changes, otherwise it would not be tested whether
  // it outlasts the change.
  await city.waitFor();

  await page.evaluate(() => (location.hash = '#/purchase/list'));
  await expectToBeAt(page, '#/purchase/list');
  await expect(page.locator('ion-modal')).toHaveCount(1);
  await city.click();
  await page.getByRole('button', { name: 'Выбрать' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expectToBeAt(page, '#/purchase/list');
  await menus.goBack();
  await expectToBeAt(page, '#/main');
});

test('a link from outside to a page of one’s own offers to sign in, and opens it then', async ({ page }) => {
  const menus = new Menus(page);
  const signIn = new SignIn(page);
  // Nobody is signed in here, so the sign-in form has to come up before the purchases do.
  await page.goto('/#/purchase/list');
  await signIn.typePhone('9000000001');
  await signIn.typeCode('111');
  await signIn.expectClosed();
  await expectToBeAt(page, '#/purchase/list');
  // The app was entered at the purchases and the main page was never visited, yet back has to lead
  // there.
  await menus.goBack();
  await expectToBeAt(page, '#/main');
});

test('from wherever a link has led, back is the main page', async ({ page }) => {
  await page.goto('/#/sale_point/list');
  await expectToBeAt(page, '#/sale_point/list');
  await expect(async () => {
    // Going back and checking are repeated together, so a press that comes too early to have an
    // effect does not fail the test.
    await new Menus(page).goBack();
    await expectToBeAt(page, '#/main');
  }).toPass();

  await test.step('An address of nothing', async () => {
    // Going straight to an address that differs only in its hash would not load the document
    // again. The blank page between them makes it a fresh start.
    await page.goto('about:blank');
    await page.goto('/#/nowhere');
    await expectToBeAt(page, '#/main');
  });
});

test('the tracker hears the title of the page now shown', async ({ page, request }) => {
  const menus = new Menus(page);
  // Keeps one title for each hash, and a later event replaces an earlier one. A page reported with
  // the title of the page before it would therefore show up as a wrong pair, unless it was put
  // right afterwards.
  const titles = new Map<string, string>();
  // Listens before the first page load, so that no early event is missed.
  page.on('request', (sent) => {
    if (sent.url().endsWith('/tracker')) {
      for (const event of sent.postDataJSON() as Record<string, string>[]) {
        titles.set(new URL(event['ecom_visit_url'] ?? '').hash, event['ecom_page_title'] ?? '');
      }
    }
  });
  await page.goto(await startSignedIn(request));
  await menus.chooseAside('Ввести промокод');
  await expectToBeAt(page, '#/promocode');
  // Moves on without the menu, so the title has to follow a mere change of address as well.
  await page.evaluate(() => (location.hash = '#/purchase/list'));
  await expectToBeAt(page, '#/purchase/list');
  await expect
    .poll(() => Object.fromEntries(titles))
    .toMatchObject({ '#/promocode': 'Промокод', '#/purchase/list': 'Мои покупки' });
});
