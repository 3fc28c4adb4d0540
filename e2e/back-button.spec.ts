/*
 * Presses the phone's back button through Menus.goBack and checks what goes and what must stay.
 * One test stacks layers, from the side menu to a dialog over a sheet, and expects one to go with
 * a press. The other two hold back a page's answer behind a promise that the test resolves itself,
 * so that the press surely falls while the page is loading: the first page must come all the same,
 * a later one must not.
 */
import { expect, test } from './support/app';
import { Menus } from './support/menus';
import { startSignedIn } from './support/session';

/**
 * The DOM types know nothing of isOpen, a method of Ionic's menu element, hence the cast.
 */
type Openable = HTMLElement & { isOpen(): Promise<boolean> };

test("the phone's back button takes away what is on top, one thing a press", async ({ page }) => {
  const menus = new Menus(page);
  const sheet = page.locator('ion-modal');
  const alert = page.getByRole('alertdialog');
  await page.goto('/');
  await expect(menus.tab('Профиль')).toBeVisible();

  await test.step('The side menu', async () => {
    await page.locator('app-main app-menu-button').click();
    // The menu's own answer is polled, because sliding in and out takes time.
    const isOpen = () => page.locator('ion-menu').evaluate((menu: Openable) => menu.isOpen());
    await expect.poll(isOpen).toBe(true);
    await menus.goBack();
    await expect.poll(isOpen).toBe(false);
  });

  await test.step('A dialog, then the sheet beneath it', async () => {
    // The refusal puts a dialog above the sign-in sheet, which gives two layers for two presses.
    await page.route('**/api/send-register-confirmation-code', (route) =>
      route.fulfill({ json: { success: false, error_description: 'Слишком часто' } }),
    );
    await menus.tab('Профиль').click();
    await sheet.getByRole('textbox').first().fill('9991234567');
    await sheet.getByRole('button', { name: 'Далее' }).click();
    await expect(alert).toContainText('Слишком часто');
    await menus.goBack();
    await expect(alert).toHaveCount(0);
    await expect(sheet).toBeVisible();
    await menus.goBack();
    await expect(sheet).toHaveCount(0);
  });
});

test('the first page of a slow start comes in spite of the back button', async ({ page }) => {
  const menus = new Menus(page);
  let answer = () => {};
  // A promise runs its executor at once, so answer is already the real resolver when the route is
  // set.
  const answered = new Promise<void>((resolve) => (answer = resolve));
  // The wait begins before goto, or the request could pass unnoticed.
  const asked = page.waitForRequest('**/api/main-page');
  await page.route('**/api/main-page', async (route) => {
    await answered;
    await route.fallback();
  });
  await page.goto('/');
  await asked;
  await menus.goBack();
  answer();
  await expect(menus.tab('Профиль')).toBeVisible({ timeout: 10_000 });
});

test('the back button calls off a page that is only just coming', async ({ page, request }) => {
  const menus = new Menus(page);
  const isComing = page.getByRole('progressbar', { name: 'Открываем страницу' });
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/api/shop-root-category-list-page', async (route) => {
    await answered;
    await route.fallback();
  });
  await page.goto(await startSignedIn(request));
  await menus.tab('Меню').click();
  await expect(isComing).toBeVisible();
  await menus.goBack();
  await expect(isComing).toHaveCount(0);

  answer();
  // The late answer has to arrive before the last check; otherwise that would pass merely because
  // nothing had come yet.
  await page.waitForResponse('**/api/shop-root-category-list-page');
  await expect(menus.current).toHaveJSProperty('localName', 'app-main');
});
