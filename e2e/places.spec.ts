/*
 * Finds, shows and picks cafés and delivery addresses, on a list and on a map, with the browser
 * placed at a fixed spot in Petersburg. A signed-in start is loaded before each test; openCafes
 * then goes in through the side menu, and beginOrder through a coffee whose way of delivery asks
 * for an address. Several tests fetch the real answer and change it on its way to the app. Such a
 * change reaches only what is requested after it was set up, so it stands before the reload or the
 * screen that asks for it.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/app';
import { Menus } from './support/menus';
import { dragMap, PlacesScreen } from './support/places-screen';
import { startSignedIn } from './support/session';
import { changeSettings } from './support/settings';

/**
 * Looked up anew at every use. When one sheet lies over another, the last in the document is
 * meant.
 */
const sheet = (page: Page) => page.locator('ion-modal').last();
/**
 * Exact, because a plain name also matches as a part: "Выбрать" would find "Выбрать адрес" too.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

const VLADIMIRSKAYA = { latitude: 59.9255, longitude: 30.3405, accuracy: 30 };

// Holds for the whole file unless a group sets its own. Without the permission the position would
// stay hidden from the page.
test.use({ geolocation: VLADIMIRSKAYA, permissions: ['geolocation'] });

async function openCafes(page: Page, openList: boolean): Promise<PlacesScreen> {
  // The name shows that the main page has come in for the signed-in buyer, so the menu isn't
  // tapped too early.
  await expect(page.locator('app-main')).toContainText('Анна');
  await page.locator('app-menu-button').first().tap();
  await page
    .locator('ion-menu')
    .getByRole('button', { name: openList ? 'Наши кафе' : 'Кафе на карте', exact: true })
    .tap();
  return new PlacesScreen(page.locator('app-sale-point-list'));
}

/** Begins an order, says how it is to be had, and asks for the places. */
async function beginOrder(page: Page, way: 'Доставка' | 'Самовывоз'): Promise<void> {
  await expect(page.locator('app-main')).toContainText('Анна');
  // Changes the route within the running app; page.goto with a new start address would load it
  // again.
  await page.evaluate(() => (location.hash = '#/shop/category-list'));
  await page.getByText('Кофе', { exact: true }).tap();
  await button(page, '230 ₽').first().tap();
  await sheet(page).getByRole('radio', { name: way }).tap();
  // Not exact on purpose to the test: the name matches as a part, so this finds the button for a
  // delivery address as well as the one for a café.
  await sheet(page).getByRole('button', { name: 'Выбрать адрес' }).tap();
}

test.beforeEach(async ({ page, request }) => {
  await page.goto(await startSignedIn(request));
});

test('a guest finds the nearest café and the way to it', async ({ page }) => {
  const opened: string[] = [];
  // Gives the page a function that runs in the test, so what the page passes to it ends up in the
  // array. The script below puts it in place of window.open. That replacement lives in the loaded
  // page and would not outlast a reload.
  await page.exposeFunction('opened', (url: string) => opened.push(url));
  await page.evaluate(
    () =>
      (window.open = (url) => (window as never as Window & { opened: (url: unknown) => null }).opened(url)),
  );
  const cafes = await openCafes(page, true);

  await test.step('The nearest stands first, with its hours', async () => {
    await expect(cafes.cafes.first()).toContainText('На Рубинштейна');
    await expect(cafes.cafes.first()).toContainText('Открыто с');
    await expect(cafes.cafes.first()).toContainText('0.4 км');
  });
  await test.step('A search leaves one mark on the map', async () => {
    // Typed in capitals, while the address reads "Литейный проспект, 28", so the search has to
    // overlook the case.
    await cafes.search.fill('ЛИТЕЙНЫЙ');
    await expect(cafes.cafes).toHaveCount(1);
    await cafes.showMap();
    await expect(cafes.marks).toHaveCount(1);
    await cafes.marks.tap();
    await expect(sheet(page)).toContainText('Литейный проспект, 28');
  });
  await test.step('Its card shows the way', async () => {
    await button(page, 'Подробнее').tap();
    await page.getByText('Как добраться').tap();
    // The address comes over from the page with some delay, hence the poll. Comparing the whole
    // array also shows that the way was opened just once.
    await expect.poll(() => opened).toEqual(['geo:59.951339,30.313252']);
  });
});

test.describe('without a position', () => {
  // The position set for the file is still there, but the page may no longer read it. All six
  // cafés have to be listed, only without a distance.
  test.use({ permissions: [] });

  test('the cafés are there all the same', async ({ page }) => {
    const cafes = await openCafes(page, false);
    await expect(cafes.groups.first()).toBeVisible();
    await cafes.showList();
    await expect(cafes.cafes).toHaveCount(6);
    await expect(cafes.cafes.first()).not.toContainText('км');
  });
});

test('hundreds of cafés don’t weigh the map down', async ({ page }) => {
  await page.route('**/api/sale-point-list', async (route) => {
    const answer = await (await route.fetch()).json();
    const points: object[] = answer.sale_point_list;
    // Goes round the real cafés until there are 300, each with an id of its own, and lays them out
    // in a grid of 20 rows and 15 columns. The first lies at 59.85 and 30.15; the last, with index
    // 299, in row 19 and column 14, at about 60.04 and 30.43.
    answer.sale_point_list = Array.from({ length: 300 }, (_, index) => ({
      ...points[index % points.length],
      id: `cafe-${index}`,
      latitude: 59.85 + 0.01 * (index % 20),
      longitude: 30.15 + 0.02 * Math.floor(index / 20),
    }));
    await route.fulfill({ json: answer });
  });
  const cafes = await openCafes(page, false);
  await expect(cafes.groups.first()).toBeVisible();
  // A group shows how many cafés it holds. These numbers and the single marks have to add up to
  // 300, so none is lost or counted twice.
  const count = (await cafes.groups.allInnerTexts()).reduce((sum, text) => sum + Number(text), 0);
  expect(count + (await cafes.marks.count())).toBe(300);
  // The point of the test: 300 cafés, but fewer than 60 markers in the document.
  expect(await page.locator('.leaflet-marker-icon').count()).toBeLessThan(60);
  await cafes.showList();
  await expect(cafes.cafes).toHaveCount(300);
});

test('a buyer saves addresses by map and by typing, and learns where nobody delivers', async ({ page }) => {
  const address = page.locator('ion-modal').getByRole('textbox', { name: 'Адрес' });
  const addresses = page.locator('app-delivery-address-list-modal').getByRole('radio');
  await beginOrder(page, 'Доставка');
  await expect(addresses).toHaveCount(2);

  await test.step('The house under the pin', async () => {
    await button(page, 'Добавить адрес').tap();
    await expect(address).toHaveValue(/ул\. Ломоносова/);
    // Kept to see that dragging the map changes the address. Saving before the field has changed
    // would store the first house again.
    const before = await address.inputValue();
    await dragMap(page, -80, -60);
    await expect(address).not.toHaveValue(before);
    await button(page, 'Сохранить').tap();
    await expect(addresses).toHaveCount(3);
  });
  await test.step('A typed address out of town', async () => {
    await button(page, 'Добавить адрес').tap();
    await expect(address).toHaveValue(/ул\. Ломоносова/);
    // The field already holds the address under the pin. He goes into it and types, and picks from
    // the suggestions that come up.
    await address.tap();
    await page.keyboard.type('заречный 5');
    await page
      .getByRole('option', { name: /Заречный/ })
      .first()
      .tap();
    await expect(address).toHaveValue(/Ленинградская область, Заречный/);
    // There are several towns of that name; the region goes along at the second try.
    await button(page, 'Сохранить').tap();
    await expect(addresses).toHaveCount(4);
  });
  await test.step('Nobody delivers there, but here', async () => {
    await addresses.last().tap();
    await expect(page.getByRole('alertdialog')).toContainText('мы пока не доставляем');
    await button(page, 'OK').tap();
    // Two addresses were there at the start, so index 2 is the house from the map and index 3 the
    // typed one out of town, which was refused just before. Picking the former closes the list.
    await addresses.nth(2).tap();
    await expect(page.locator('app-delivery-address-list-modal')).toHaveCount(0);
  });
});

test('a buyer picks the café where he collects his order on the map', async ({ page }) => {
  await beginOrder(page, 'Самовывоз');
  const cafes = new PlacesScreen(page.locator('app-order-sale-point-list-modal'));
  // The search comes before the map so that a single mark is left. The tap below fails if it finds
  // more than one.
  await cafes.search.fill('марата');
  await cafes.showMap();
  await cafes.marks.tap();
  await expect(sheet(page)).toContainText('Пекарня на Марата');
  await button(page, 'Выбрать').tap();
  await expect(page.locator('app-order-sale-point-list-modal')).toHaveCount(0);
  // Looks for the key by its ending, whatever stands in front of it. Until the app has written it
  // the result is undefined, so the check polls.
  const cart = () =>
    page.evaluate(() => Object.entries(localStorage).find(([key]) => key.endsWith('_lastSalePoints'))?.[1]);
  await expect.poll(cart).toContain('marata');
});

test('a buyer collects his order in the city where he is, and from no café that is gone', async ({
  page,
}) => {
  const params = page.locator('order-params-modal');
  // Ionic keeps pages that were left in the document and marks them as hidden. Without the
  // condition the text could be found in one of those.
  const main = page.locator('app-main:not(.ion-page-hidden)');
  const cart = page.locator('app-shop-cart-button');
  const moveTo = async (city: string, from: string) => {
    // An open params modal would lie over the page, so each move waits until it has gone.
    await expect(params).toHaveCount(0);
    await page.evaluate(() => (location.hash = '#/main'));
    await main.getByText(from).tap();
    await page.getByRole('radio', { name: city }).tap();
    await button(page, 'Выбрать').tap();
    // On the way to Moscow there is a coffee in the cart, and the app asks before it begins anew.
    // On the way back the last order was broken off in the modal, so no such question is expected.
    if (city === 'Москва') {
      await button(page, 'Новый заказ').tap();
    }
    await expect(main.getByText(city)).toBeVisible();
  };
  // Ends with the modal open and "Самовывоз" chosen. Each caller then checks which café is offered
  // and closes the modal itself.
  const collect = async () => {
    await page.evaluate(() => (location.hash = '#/shop/product-list/coffee'));
    await page.locator('app-shop-product-list:not(.ion-page-hidden)').getByText('160 ₽').tap();
    await params.getByRole('radio', { name: 'Самовывоз' }).tap();
  };

  await test.step('His café in Petersburg is none for Moscow', async () => {
    await expect(main).toContainText('Анна');
    await collect();
    await params.getByRole('button', { name: 'Выбрать адрес' }).tap();
    await page.getByText('На Рубинштейна').last().tap();
    await params.getByRole('button', { name: 'Продолжить' }).tap();
    await moveTo('Москва', 'Санкт-Петербург');
    await collect();
    await expect(params).toContainText('Адрес самовывоза');
    // Closes the modal without a café, which the next move waits for.
    await new Menus(page).goBack();
  });

  await test.step('It comes back with its city', async () => {
    await moveTo('Санкт-Петербург', 'Москва');
    await collect();
    await expect(params).toContainText('На Рубинштейна');
    await params.getByRole('button', { name: 'Продолжить' }).tap();
    await expect(cart).toContainText('160');
  });

  const withoutIt = (cafes: { name: string }[]) => cafes.filter(({ name }) => name !== 'На Рубинштейна');
  const summary = page.locator('order-params-button');

  await test.step('A list that lacks it changes nothing', async () => {
    await page.route('**/api/self-sale-point-list', async (route) => {
      const answer = await (await route.fetch()).json();
      await route.fulfill({ json: { ...answer, sale_point_list: withoutIt(answer.sale_point_list) } });
    });
    // The reload makes the app start over with the shortened list. The café he chose has to
    // remain, both in the summary and after he has looked at that list.
    await page.reload();
    await expect(summary).toContainText('На Рубинштейна');
    await summary.getByRole('button').tap();
    await params.getByRole('radio', { name: 'Самовывоз' }).tap();
    await params.getByRole('button', { name: 'Выбрать адрес' }).tap();
    await expect(sheet(page)).toContainText('На Петроградской');
    await new Menus(page).goBack();
    await expect(params).toContainText('На Рубинштейна');
    await params.getByRole('button', { name: 'Продолжить' }).tap();
  });

  await test.step('Closed for good, it takes no more orders', async () => {
    // Here the café is missing from the shop settings that come with the start, not just from a
    // list asked for later. That is what makes the app drop it: the summary is empty, and the cart
    // leads back to the question where.
    await page.route('**/api/app-start', async (route) => {
      const answer = await (await route.fetch()).json();
      answer.shop_settings.sale_points = withoutIt(answer.shop_settings.sale_points);
      await route.fulfill({ json: answer });
    });
    await page.reload();
    await expect(summary).toHaveText('');
    await cart.getByRole('button').tap();
    await expect(params).toContainText('Адрес самовывоза');
    await params.getByRole('radio', { name: 'Самовывоз' }).tap();
    await expect(params).toContainText('Адрес самовывоза');
  });
});

test('where the map is the first page, cafés that got lost can be asked for again', async ({
  page,
  request,
}) => {
  // The app has already been started once before this test. The new setting and the failing list
  // take effect with the second start below.
  await changeSettings(page, { main_page_type: 3 });
  await page.route('**/api/sale-point-list', (route) => route.abort());
  await page.goto(await startSignedIn(request));
  const again = page.getByText('Попробовать ещё раз');
  await again.waitFor();
  // Today's settings have them loaded once more.
  await page.waitForLoadState('networkidle');
  await page.unroute('**/api/sale-point-list');
  await again.tap();
  await expect(page.locator('main-page-map').getByText('На Рубинштейна')).toBeVisible();
});
