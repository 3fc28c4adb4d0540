/*
 * Takes a coffee, says in the order-params-modal how, where and when it is to be had, and checks
 * what the summary, the cart, the checkout and the placed order make of that. Each test starts
 * from the address that startSignedIn returns, with a route put behind it. Three of them go
 * through collectCoffee, which leaves the modal open with a café chosen, so that the test itself
 * decides what comes next. Changed answers and a fake clock have to be in place before that first
 * page load.
 */
import type { Page } from '@playwright/test';
import { Menus } from './support/menus';
import { Ordering } from './support/ordering';
import { startSignedIn } from './support/session';
import { expect, test } from './support/app';

/** Takes a coffee, and says that he fetches it from a café. */
async function collectCoffee(page: Page, start: string): Promise<void> {
  const params = page.locator('order-params-modal');
  await page.goto(`${start}#/shop/product-list/coffee`);
  await new Menus(page).current.getByRole('button', { name: /160/ }).click();
  await params.getByRole('radio', { name: 'Самовывоз' }).click();
  await params.getByRole('button', { name: 'Выбрать адрес самовывоза' }).click();
  // The last match is the one furthest down the document, in case the name stands earlier in the
  // page as well. "Продолжить" is left to the caller, so the modal is still open after this.
  await page.getByText('На Рубинштейна').last().click();
}

// The steps share one page, and each goes on from what the one before has left, so none of them
// can run alone.
test('a guest says how, where and when, and the app remembers it with his coffee', async ({
  page,
  request,
}) => {
  const menus = new Menus(page);
  const summary = menus.current.locator('order-params-button');
  const params = page.locator('order-params-modal');
  const cart = menus.current.locator('app-shop-cart-button');
  // Presses the button of the params modal unless it is given another sheet; the step about the
  // time passes its own modal first and then calls it bare.
  const next = (sheet = params) => sheet.getByRole('button', { name: 'Продолжить' }).click();

  await test.step('the first product asks how to get it', async () => {
    await page.goto(`${await startSignedIn(request)}#/shop/product-list/coffee`);
    await menus.current.getByRole('button', { name: /160/ }).click();
    // Nothing has been chosen yet, so there must be no way on.
    await expect(params.getByRole('button', { name: 'Продолжить' })).toBeDisabled();
    await params.getByRole('radio', { name: 'Самовывоз' }).click();
    await params.getByRole('button', { name: 'Выбрать адрес самовывоза' }).click();
    await page.getByText('На Рубинштейна').last().click();
  });

  await test.step('he wants it tomorrow at noon', async () => {
    await params.getByRole('button', { name: 'Дата и время' }).click();
    const time = page.locator('app-order-time-modal');
    await time.getByRole('radio', { name: 'Ко времени' }).click();
    const wheels = page.locator('ion-datetime');
    // The second option of the first wheel is tomorrow. Noon of that day still lies ahead at
    // whatever hour the test runs.
    await wheels.locator('ion-picker-column').first().getByRole('button').nth(1).click();
    // The anchors keep out options that merely contain 12.
    const noon = wheels.locator('ion-picker-column-option', { hasText: /^12$/ });
    // A wheel that another one has just turned may not take the first tap.
    await expect(async () => {
      await noon.getByRole('button').click();
      await expect(noon).toHaveClass(/option-active/, { timeout: 2000 });
    }).toPass();
    await wheels.getByRole('button', { name: 'Выбрать' }).click();
    await next(time);
    // Only the hour was chosen, so the minutes are left open here and in the pattern after the
    // restart.
    await expect(params).toContainText('в 12:');
    await next();
    await expect(summary).toContainText('Самовывоз');
    await expect(cart).toContainText('160');
  });

  await test.step('after a restart everything is as it was', async () => {
    await page.reload();
    await expect(summary).toContainText(/в 12:\d\d, На Рубинштейна/);
    await expect(cart).toContainText('160');
  });

  await test.step('delivered home it costs more', async () => {
    await summary.getByRole('button').click();
    await params.getByRole('radio', { name: 'Доставка' }).click();
    await params.getByRole('button', { name: 'Выбрать адрес доставки' }).click();
    await page.getByText('ул. Ломоносова').last().click();
    await expect(params).toContainText('Картой онлайн');
    await next();
    await expect(summary).toContainText('Доставка');
    await cart.getByRole('button').click();
    // The coffee alone stood at 160, so having it brought adds 150.
    await expect(menus.current.locator('app-order-totals')).toContainText('310');
  });
});

test('a guest from abroad corrects his name, and the order names the number that he has', async ({
  page,
  request,
}) => {
  const order = new Ordering(page);
  const sheet = page.locator('app-shop-customer-info-modal');
  const phone = sheet.getByRole('textbox', { name: 'Номер телефона' });
  const openContact = () => order.current.getByRole('button', { name: 'Ваши данные' }).click();
  // The number goes in without a plus. The sheet shows it with one, and the order has to send it
  // without one again.
  await collectCoffee(page, await startSignedIn(request, '998901234567'));
  await page.locator('order-params-modal').getByRole('button', { name: 'Продолжить' }).click();
  await order.checkOut();
  await page.reload();

  await test.step('The first key begins a new number, which he thinks better of', async () => {
    await openContact();
    await phone.click();
    await expect(phone).toHaveValue('+998901234567');
    // One key empties the whole field, not just the last digit. The 9 typed next then starts a
    // Russian number, "+7 (9".
    await page.keyboard.press('Backspace');
    await expect(phone).toHaveValue('');
    await page.keyboard.type('9');
    await expect(phone).toHaveValue('+7 (9');
    // Leaves the sheet without "Применить", so the number just begun has to be forgotten; the
    // order at the end still carries the old one.
    await new Menus(page).goBack();
    await expect(sheet).toHaveCount(0);
  });

  await openContact();
  await sheet.getByRole('textbox', { name: 'Введите имя' }).fill('Темур');
  await sheet.getByRole('button', { name: 'Применить' }).click();
  await expect(sheet).toHaveCount(0);
  // The wait begins before the tap, as the request could otherwise be gone before anybody listens.
  // It is awaited only afterwards.
  const sent = page.waitForRequest('**/api/shop-place-order');
  await order.goOn();
  expect((await sent).postDataJSON()).toMatchObject({ name: 'Темур', phone: '998901234567' });
});

test('a guest whose café has no opening hours is told so, and takes another', async ({ page, request }) => {
  // The real answer is fetched and passed on with one café changed: both of its time fields become
  // null. This has to be set up before collectCoffee loads the page and asks for the list.
  await page.route('**/api/self-sale-point-list', async (route) => {
    const answer = (await (await route.fetch()).json()) as { sale_point_list: { name: string }[] };
    const sale_point_list = answer.sale_point_list.map((cafe) =>
      cafe.name === 'На Рубинштейна' ? { ...cafe, order_time: null, order_time_additional: null } : cafe,
    );
    await route.fulfill({ json: { ...answer, sale_point_list } });
  });
  const params = page.locator('order-params-modal');
  const next = params.getByRole('button', { name: 'Продолжить' });
  await collectCoffee(page, await startSignedIn(request));
  await expect(params.getByRole('alert')).toContainText('нет часов работы');
  await expect(next).toBeDisabled();
  await params.getByRole('button', { name: 'Выбрать другое кафе' }).click();
  await page.getByText('На Петроградской').last().click();
  await expect(params.getByRole('button', { name: 'Дата и время' })).toBeVisible();
  await expect(next).toBeEnabled();
});

test('the time of an order moves along while the app lies open, and nobody pays for another one unasked', async ({
  page,
  request,
}) => {
  // Turns "25T12:00" into 2026-12-25T12:00:00+03:00. The written offset makes it the same moment
  // in whatever time zone the test runs.
  const moscow = (time: string) => new Date(`2026-12-${time}:00+03:00`);
  const params = page.locator('order-params-modal');
  const checkout = page.locator('app-shop-order');
  // Installed before the page loads, so the app never sees the real time.
  await page.clock.install({ time: moscow('25T12:00') });
  await collectCoffee(page, await startSignedIn(request));
  await expect(params).toContainText('25.12.2026 в 12:');
  // Moves the clock from 12 to 13 o'clock and fires the timers that fall due, which lets the open
  // modal move its time along.
  await page.clock.fastForward('01:00:00');
  await expect(params).toContainText('25.12.2026 в 13:');
  await params.getByRole('button', { name: 'Продолжить' }).click();

  await page.locator('app-shop-cart-button').getByRole('button').click();
  await page.locator('app-shop-cart').getByRole('button', { name: 'Оформить заказ' }).click();
  await expect(checkout).toContainText('25.12.2026 в 13:');
  // He has read it only once the page has come in.
  await new Ordering(page).arriveAt('Оформление заказа');
  // This sets the date without firing the timers in between, so the app is told by the event below
  // to look at the time again. At 23:50 the 25th has no time left to offer, and the order moves to
  // the 26th.
  await page.clock.setFixedTime(moscow('25T23:50'));
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(checkout).toContainText('26.12.2026 в');
  await checkout.getByRole('button', { name: 'Оформить заказ' }).click();
  // He read the 25th and would now get the 26th, so his tap brings up a question instead of an
  // order.
  await expect(page.locator('ion-alert')).toContainText('Теперь на 26.12.2026');
});
