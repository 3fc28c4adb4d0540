/*
 * Follows orders from the menu: a signed-in guest who buys a coffee and a set, a newcomer who has
 * to register halfway, a guest on a menu that is the first page, and searches that fail or find
 * nothing. Product cards and the order question open as sheets over the page, so most locators
 * look inside ion-modal. The long tests carry a cart and choices from step to step, and later
 * prices are sums of earlier ones.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/app';
import { Menus } from './support/menus';
import { startSignedIn } from './support/session';
import { changeSettings } from './support/settings';
import { SignIn } from './support/sign-in';

/**
 * Both helpers only describe where to look; Playwright searches anew at each use, so they can be
 * called before the sheet is open.
 */
const sheet = (page: Page, tag: string) => page.locator(`ion-modal ${tag}`);
const card = (page: Page) => sheet(page, 'app-shop-product-view-modal');

test('a guest orders a coffee with his milk and a set for two', async ({ page, request }) => {
  const tile = (name: string) => page.locator('app-shop-product').filter({ hasText: name });
  // Ionic keeps earlier pages in the document and marks them hidden, so the button is sought only
  // on a page that is not.
  const cartButton = page.locator('.ion-page:not(.ion-page-hidden) > ion-content app-shop-cart-button');

  await test.step('He finds his coffee', async () => {
    await page.goto(`${await startSignedIn(request)}#/shop/category-list`);
    // Half a word with a space after it must be enough to find the coffee.
    await page.getByRole('searchbox').fill('капу ');
    await tile('Капучино').getByText('230 ₽').tap();
  });

  await test.step('He says once how and where he wants it', async () => {
    const order = page.locator('ion-modal').filter({ hasText: 'Как вам удобнее получить заказ?' });
    await order.getByText('Самовывоз').tap();
    await page.getByRole('button', { name: 'Выбрать адрес самовывоза' }).tap();
    // The name of the café may occur more than once in the sheets, and a tap on several matches
    // would be an error.
    await page.locator('ion-modal').getByText('На Рубинштейна').first().tap();
    await page.getByText('Продолжить').tap();
  });

  await test.step('The button names the price with his milk', async () => {
    await card(page).getByText('Овсяное').tap();
    // The coffee costs 230 and the card now says 290, so the oat milk adds 60.
    await card(page).getByText('В корзину за 290 ₽').tap();
    await expect(card(page)).toBeHidden();
    await expect(cartButton).toContainText('290 ₽');
  });

  await test.step('The same card shows his choice again, also after a restart', async () => {
    // The reload empties the memory of the page, so the milk and the cart must come from what
    // outlasts it.
    await page.reload();
    await page.getByRole('searchbox').fill('капу ');
    await expect(tile('Капучино')).toContainText('290.0 ₽');
    await tile('Капучино').getByText('Капучино').tap();
    await expect(card(page).getByRole('radio', { name: 'Овсяное' })).toBeChecked();
    // Leaves the card without buying again, so the cart must still hold a single coffee at the
    // end.
    await page.keyboard.press('Escape');
    await expect(card(page)).toBeHidden();
  });

  await test.step('He puts a set together', async () => {
    await page.getByRole('searchbox').fill('на двоих');
    await tile('Обед на двоих').getByText('1190 ₽').tap();
    const combo = sheet(page, 'app-shop-product-view-combo');
    const items = sheet(page, 'app-shop-product-view-combo-item');
    for (const group of ['Первое блюдо', 'Второе блюдо', 'Первый напиток', 'Второй напиток']) {
      await combo.getByText(group).tap();
      await items.getByRole('button', { name: 'Выбрать' }).first().tap();
      await items.getByText('Подтвердить выбор').tap();
      // The next group lies under this sheet, so the loop goes on only when the sheet has gone.
      await expect(items).toBeHidden();
    }
    await combo.getByText('Добавить в корзину за 1190 ₽').tap();
    // 290 for the coffee and 1190 for the set make 1480. A cart lost in the reload, or a second
    // coffee, would give another sum.
    await expect(cartButton).toContainText('1480 ₽');
  });
});

test('a new guest goes on with the dish that he signs in for', async ({ page }) => {
  const signIn = new SignIn(page);
  const menus = new Menus(page);
  // The text holds the price with oat milk, so finding this button again after the sign-in shows
  // that the choice is still there.
  const buy = card(page).getByText('В корзину за 290 ₽');
  await page.goto('/');
  await menus.chooseAside('Кофе недели');
  await card(page).getByText('Овсяное').tap();

  await test.step('He may look on without signing in', async () => {
    await buy.tap();
    await expect(signIn.phone).toBeFocused();
    await menus.goBack();
    await expect(signIn.phone).toBeHidden();
  });

  await test.step('He registers, and reads about his bonuses before the next question', async () => {
    await buy.tap();
    await signIn.typePhone('9161234567');
    await signIn.typeCode('111');
    await signIn.form.getByRole('textbox', { name: 'Имя' }).fill('Мария');
    await signIn.form.getByRole('textbox', { name: 'E-mail' }).fill('maria@mail.ru');
    await signIn.form.getByRole('button', { name: 'Далее' }).click();
    // The message about the bonuses has to be agreed to before the order question is looked for in
    // the next step.
    await signIn.agreeTo('Вам начислено 200 бонусов');
  });

  await test.step('The card waits with his milk until he has said how he wants it', async () => {
    const order = page.locator('ion-modal').filter({ hasText: 'Как вам удобнее получить заказ?' });
    await expect(order).toBeVisible();
    // Going back from the question must close only the question: the next tap needs the card
    // beneath it, still at 290.
    await menus.goBack();
    await expect(order).toBeHidden();
    await buy.tap();
    await order.getByText('Самовывоз').tap();
    await page.getByRole('button', { name: 'Выбрать адрес самовывоза' }).tap();
    await page.locator('ion-modal').getByText('На Рубинштейна').first().tap();
    await page.getByText('Продолжить').tap();
    await signIn.expectClosed();
    await expect(menus.current.locator('app-shop-cart-button')).toContainText('290 ₽');
  });
});

test('where the menu is the first page, a guest who signs in for a dish sees his bonuses', async ({
  page,
}) => {
  const signIn = new SignIn(page);
  // The route for the settings has to be there before the first page load asks for them.
  await changeSettings(page, { main_page_type: 2 });
  await page.goto('/');
  await page.getByRole('searchbox').fill('капучино');
  await page.getByText('230 ₽').tap();
  await signIn.typePhone('9000000001');
  await signIn.typeCode('111');
  // The first digit must not be zero, so "Баланс: 736" passes and "Баланс: 0" does not.
  await expect(page.getByText(/Баланс: [1-9]/)).toBeVisible();
});

test('a search that got lost can be asked again, and one in vain says so', async ({ page, request }) => {
  await page.goto(`${await startSignedIn(request)}#/shop/category-list`);
  // Only the first search is cut off; the second try goes through to the backend.
  await page.route('**/api/shop-product-search-list-page', (route) => route.abort(), { times: 1 });
  await page.getByRole('searchbox').fill('капучино');
  await page.getByRole('button', { name: 'OK' }).tap();
  await page.getByText('Попробовать ещё раз').tap();
  await expect(page.getByText('230 ₽')).toBeVisible();
  await page.getByRole('searchbox').fill('устрицы');
  await expect(page.getByText('Ничего не нашлось')).toBeVisible();
});
