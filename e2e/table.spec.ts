/*
 * Plays three stories of guests who order at a café table. The steps of a story share one page and
 * one session and build on each other: what an earlier step puts into the cart a later one orders,
 * so they can't change places. Small helpers answer the popovers and wait until they are gone,
 * which lets the next tap reach the page beneath. The first story takes its table from the
 * scanner, the other two from an opened link and from the start address.
 */
import { expect, test } from './support/app';
import { Menus } from './support/menus';
import { startSignedIn } from './support/session';

test('a guest scans his table, orders twice, pays the waiter and leaves', async ({ page, request }) => {
  const menus = new Menus(page);
  // Two pages match while one slides over the other, and an action on both would fail, hence
  // `last`. The locator is looked up at each use, so `here` moves along with the guest.
  const here = menus.current.last();
  const header = (name: string) => here.locator('ion-header').getByRole('button', { name });
  const answer = async (text: string, button: string) => {
    const popover = page.locator('ion-popover', { hasText: text });
    await popover.getByRole('button', { name: button }).tap();
    await expect(popover).toHaveCount(0);
  };
  const put = async (dish: string) => {
    await here.getByRole('button', { name: `Добавить: ${dish}`, exact: true }).tap();
    // The dish and the words after it are joined without a space, since the match runs over the
    // popover's whole text.
    await answer(`${dish}добавлен в корзину`, 'OK');
  };
  // Starts from an open list of dishes, so a category has to be chosen before each call.
  const order = async () => {
    await page.locator('app-shop-product-list').getByText('Заказать').tap();
    await page.locator('app-shop-cart').getByText('Заказать').tap();
    await page.locator('app-shop-order').getByRole('button', { name: 'Оформить заказ' }).tap();
    // The question must be up before the tap beside it, or that tap would land on the page below.
    // The answer that follows also proves that the question has survived the tap.
    await expect(page.locator('ion-popover', { hasText: 'подтвердите заказ' })).toBeVisible();
    // The second tap of an impatient finger falls beside the question.
    await page.touchscreen.tap(195, 800);
    await answer('подтвердите заказ', 'ПОДТВЕРЖДАЮ');
    await answer('ваш заказ принят в работу!', 'ОК');
  };

  await test.step('He wants a coffee to take away', async () => {
    await page.goto(await startSignedIn(request));
    await menus.tab('Меню').tap();
    await here.getByText('Кофе', { exact: true }).tap();
    await here.locator('app-shop-product', { hasText: 'Эспрессо' }).getByText('₽').first().tap();
    const sheet = page.locator('ion-modal:not(.overlay-hidden)').last();
    await sheet.getByText('Самовывоз', { exact: true }).tap();
    await sheet.getByText('Выбрать адрес самовывоза').tap();
    await sheet.getByText('На Рубинштейна').first().tap();
    await sheet.getByRole('button', { name: 'Продолжить' }).tap();
    await expect(here.getByText('Оформить заказ')).toBeVisible();
    await menus.tab('Главная').tap();
    await expect(page.locator('app-main:not(.ion-page-hidden)')).toBeVisible();
  });

  await test.step('He sits down instead, scans the code on his table and sees its menu', async () => {
    await menus.chooseAside('Заказ за столиком');
    await page.getByRole('button', { name: 'Отсканировать QR-код' }).tap();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await expect(here.locator('ion-header')).toContainText('На Рубинштейна Стол 1');
  });

  await test.step('He orders a muffin', async () => {
    await here.getByText('Выпечка').tap();
    await put('Маффин с черникой');
    await order();
  });

  await test.step('After a start without a connection the app still knows his table and his cart', async () => {
    await here.getByText('Выпечка').tap();
    await put('Булочка с корицей');
    await menus.tab('Главная').tap();
    await expect(page.locator('app-main:not(.ion-page-hidden)')).toBeVisible();
    // Only calls to the API fail; the page and its scripts still load. The name on the home screen
    // therefore can't come from an API answer of this start.
    await page.route('**/api/**', (route) => route.abort());
    await page.reload();
    await expect(page.locator('app-main')).toContainText('Анна');
    // The table and the cart are looked at after another start, with the backend in reach again:
    // the start without it must not have wiped them.
    await page.unroute('**/api/**');
    await page.reload();
    await menus.tab('Меню').tap();
    await expect(here.locator('ion-header')).toContainText('Стол 1');
    await here.getByText('Выпечка').tap();
  });

  await test.step('His second order joins the first one', async () => {
    await order();
    await header('Счёт').tap();
    const bill = page.locator('app-prepayment-list-modal');
    // The muffin comes from the first order and the bun from the second. Had the muffin stayed in
    // the cart after the first, it would have been ordered again here.
    await expect(bill).toContainText('Маффин с черникой × 1');
    await expect(bill).toContainText('Булочка с корицей × 1');
    await bill.getByRole('button', { name: 'Закрыть' }).tap();
    await expect(bill).toHaveCount(0);
  });

  await test.step('He can’t leave before he has paid', async () => {
    await header('Выйти из-за стола').tap();
    await answer('пожалуйста, оплатите заказ', 'ОК');
  });

  await test.step('The waiter comes and takes the money', async () => {
    await menus.tab('Официант').tap();
    await answer('Чем помочь?', 'Счёт: оплата картой');
    await answer('Официант уже спешит к вам!', 'ОК');
    // Nothing on the page is awaited as a sign of the payment, so the step lets three seconds of
    // real time pass before he tries to leave again.
    await page.waitForTimeout(3000);
  });

  await test.step('He leaves, and nothing is left of his visit', async () => {
    await header('Выйти из-за стола').tap();
    await expect(page.locator('app-main:not(.ion-page-hidden)')).toBeVisible();
    await page.goto('/#/shop/cart');
    await expect(here).toContainText('Ваша корзина пуста');
    // A check for missing text passes at once on a page that is still blank, so it comes after the
    // one that waits for the empty cart.
    await expect(here).not.toContainText('Стол 1');
  });
});

test('a guest who reads the menu and scans a table with his camera gets its dishes and its café', async ({
  page,
  request,
}) => {
  const menus = new Menus(page);
  await page.goto(await startSignedIn(request));
  await menus.tab('Меню').tap();
  // The menu has to be there and the slide over before the wait below is set up, so that it
  // catches the request made after the scan and not the one that filled the menu at first.
  await expect(page.locator('app-shop-category').first()).toBeVisible();
  await expect(menus.current).toHaveCount(1);
  const menu = page.waitForRequest('**/api/shop-root-category-list-page');
  const cafe = page.waitForRequest(
    (sent) => !!sent.postData()?.includes('"takeaway_physical_sale_point_id":"'),
  );
  await page.evaluate(() => {
    const { App } = (window as unknown as { Capacitor: { Plugins: Record<string, never> } }).Capacitor
      .Plugins;
    const phone = App as unknown as { notifyListeners(name: string, event: object): void };
    // Capacitor reports a link opened from outside the app by this event. The test raises it
    // itself, as no phone is there to do so.
    phone.notifyListeners('appUrlOpen', { url: 'https://app.example/?qr-url-desk=table-5' });
  });
  await expect(menus.current.locator('ion-header')).toContainText('Стол 5');
  expect((await menu).postDataJSON()).toMatchObject({ product_showcase_id: 'main-menu' });
  expect((await cafe).postDataJSON()).toMatchObject({
    items: { takeaway_physical_sale_point_id: 'rubinshteina' },
  });
});

test.describe('where all dishes stand on the first page', () => {
  // The option passes through `baseURL` to the demo backend, so the whole group gets a backend
  // started with this edition.
  test.use({ edition: 'quorvik' });

  test('a guest orders late, goes without a word, and orders from home the next day', async ({
    page,
    request,
  }) => {
    const menus = new Menus(page);
    const here = menus.current.last();
    const popover = page.locator('ion-popover');

    await test.step('At five past ten he puts an omelette into his cart and orders it', async () => {
      // Set before the first page loads, so the app's scripts see this time from the start. The
      // clock runs on from there, and only in the browser.
      await page.clock.install({ time: new Date('2026-12-25T22:05:00+03:00') });
      // The start address already carries `?t=`, so the table is added with an ampersand.
      await page.goto(`${await startSignedIn(request)}&qr-url-desk=table-5`);
      await expect(here.locator('ion-header')).toContainText('Стол 5');
      await here.locator('app-shop-category', { hasText: 'Омлет с томатами' }).getByText('₽').tap();
      await page.locator('app-shop-category-list').getByText('Заказать').tap();
      await page.locator('app-shop-cart').getByText('Заказать').tap();
      await page.locator('app-shop-order').getByRole('button', { name: 'Оформить заказ' }).tap();
      await popover.getByRole('button', { name: 'ПОДТВЕРЖДАЮ' }).tap();
      await popover.getByRole('button', { name: 'ОК', exact: true }).tap();
      await expect(popover).toHaveCount(0);
    });

    await test.step('It is for now, though the kitchen delivers nothing any more', async () => {
      await page.goto('/#/purchase/list');
      // The last digit is left open because the clock has moved on since 22:05; anything from
      // 22:00 to 22:09 passes.
      await expect(here).toContainText(/Ожидаемое время доставки\s*25\.12\.2026 22:0\d/);
    });

    await test.step('At home the app asks him where his next dish shall go', async () => {
      // Thirteen hours after 22:05 it is a little past 11:05 the next morning.
      await page.clock.fastForward('13:00:00');
      await page.goto('/#/main');
      // Going to another hash doesn't load the document again; the reload is what makes the app
      // start at the new time.
      await page.reload();
      await expect(menus.tab('Профиль')).toBeVisible();
      await menus.tab('Меню').tap();
      await here.locator('app-shop-category', { hasText: 'Омлет с томатами' }).getByText('₽').tap();
      await expect(page.locator('ion-modal')).toContainText('Как вам удобнее получить заказ?');
    });
  });
});
