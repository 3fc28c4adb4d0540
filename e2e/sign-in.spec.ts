/*
 * Walks through signing in by phone number and code, and through the registration that follows for
 * a new number. The tests work through the visible screens and use routes to refuse, delay or lose
 * single answers, mostly for one request, so that the next try reaches the backend. A wait for a
 * request or a response is created before the action that causes it and awaited afterwards.
 * Several tests close or reopen the sign-in sheet on the way, and what was entered or asked for
 * has to survive that.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/app';
import { MainScreen } from './support/main-screen';
import { Menus } from './support/menus';
import { ProfileScreen } from './support/profile-screen';
import { startSignedIn } from './support/session';
import { SignIn } from './support/sign-in';

/**
 * Sent with status 200, since `fulfill` sets no other by default: the refusal lies in the body.
 */
const REFUSED_CODE = { success: false, error_description: 'Неверный код подтверждения' };

test('a known buyer signs in and stays signed in', async ({ page }) => {
  const screen = new MainScreen(page);
  const signIn = new SignIn(page);
  await page.goto('/');

  await test.step('A lost connection costs him one more tap', async () => {
    await screen.button('Войти').click();
    // Loses one request for a code. The tap on "Далее" below sends the next one, which gets
    // through.
    await page.route('**/api/send-register-confirmation-code', (route) => route.abort(), { times: 1 });
    await signIn.typePhone('89000000001');
    await signIn.agreeTo('Проверьте стабильность подключения к интернету');
    // The number is kept, so nothing has to be typed again. The leading 8 has become +7:
    // 89000000001 reads +7 (900) 000-00-01.
    await expect(signIn.phone).toHaveValue('+7 (900) 000-00-01');
    await page.getByRole('button', { name: 'Далее' }).click();
  });

  await test.step('A wrong code can be typed again', async () => {
    await signIn.typeCode('222');
    await signIn.agreeTo('Неверный код подтверждения');
    await expect(signIn.code).toHaveValue('');
  });

  await test.step('Whoever left to read the SMS comes back to the code', async () => {
    await new Menus(page).goBack();
    await signIn.expectClosed();
    await screen.button('Войти').click();
    // No number is typed this time: the reopened sheet goes straight to the code that was sent
    // before.
    await signIn.typeCode('111');
    await signIn.expectClosed();
    await expect(screen.card).toContainText('Анна');
  });

  await test.step('A restart changes nothing', async () => {
    await page.reload();
    await expect(screen.card).toContainText('Анна');
  });
});

test('a buyer goes on in the city where he signs in, though he ordered in another one before', async ({
  page,
  request,
}) => {
  const screen = new MainScreen(page);
  const signIn = new SignIn(page);
  // Called for its effect on the backend: the address it returns is not opened, and the page
  // itself starts as a guest.
  await startSignedIn(request, undefined, 'msk');
  await page.goto('/');
  await screen.button('Войти').click();
  await signIn.typePhone('9000000001');
  await signIn.typeCode('111');
  await signIn.expectClosed();
  // Only then the start has asked where he last ordered.
  const restored = page.waitForResponse('**/api/get-state');
  await page.reload();
  // Without this wait the city would be checked before the answer with the other city could
  // replace it, and the test would pass too early.
  await restored;
  await expect(screen.card).toContainText('Анна');
  await expect(page.locator('app-main').getByRole('button', { name: 'Санкт-Петербург' })).toBeVisible();
});

test('a new buyer registers on the way to his profile', async ({ page }) => {
  const signIn = new SignIn(page);
  await page.goto('/');
  await new Menus(page).tab('Профиль').click();
  await signIn.typePhone('9161234567');
  await signIn.typeCode('111');

  await test.step('The form says what is missing', async () => {
    await signIn.form.getByRole('button', { name: 'Пропустить' }).click();
    await signIn.agreeTo('Пожалуйста, заполните все обязательные поля');
    await signIn.form.getByRole('textbox', { name: 'Имя' }).fill('Мария 2');
    await signIn.form.getByRole('textbox', { name: 'E-mail' }).fill('maria@mail.ru');
    await signIn.form.getByRole('button', { name: 'Женщина' }).click();
  });

  await test.step('Wheels choose the birth date', async () => {
    await signIn.form.getByRole('button', { name: 'Дата рождения: выбрать дату' }).click();
    // Names match by part and regardless of case, so without `exact` this would also find "Дата
    // рождения: выбрать дату" in the form beneath.
    await page.getByRole('button', { name: 'Выбрать', exact: true }).click();
    // The wheels are confirmed where they stand, so the test asks for the shape of a date and not
    // for a certain day.
    await expect(signIn.form.getByRole('button', { name: /Дата рождения: \d\d\.\d\d\.\d{4}/ })).toBeVisible();
  });

  await test.step('A child joins him', async () => {
    await signIn.form.getByRole('button', { name: 'Добавить' }).click();
    await signIn.child.getByRole('textbox', { name: 'Имя' }).fill('Лев');
    await signIn.child.getByRole('button', { name: 'Мальчик' }).click();
    await signIn.child.getByRole('button', { name: 'Добавить' }).click();
    await expect(signIn.form).toContainText('1. Лев');
  });

  await test.step('A code that has grown old is renewed in the form', async () => {
    // Whichever of the two requests the form sends with its code, the first of each kind is
    // refused.
    for (const request of ['auth-register', 'auth-login']) {
      await page.route(`**/api/${request}`, (route) => route.fulfill({ json: REFUSED_CODE }), { times: 1 });
    }
    const next = signIn.form.getByRole('button', { name: 'Далее' });
    await next.click();
    await signIn.agreeTo('Неверный код подтверждения');
    // The refused code blocks the button, and it takes a renewed one to go on.
    await expect(next).toBeDisabled();
    await signIn.form.getByRole('button', { name: 'Запросить код' }).click();
    await expect(signIn.form).toContainText('Запросите повторно через');
    await signIn.form.getByRole('textbox', { name: 'Код подтверждения' }).fill('111');
    const sent = page.waitForRequest('**/api/auth-register');
    await next.click();
    // Compares the listed fields and ignores others. "Мария 2" has lost its digit, the number has
    // gained its 7, and the missing second child is sent as an explicit null.
    expect((await sent).postDataJSON()).toMatchObject({
      phone: '79161234567',
      name: 'Мария',
      gender: 'female',
      child1_name: 'Лев',
      child2_name: null,
    });
  });

  await signIn.agreeTo('Вам начислено 200 бонусов');
  await signIn.expectClosed();
  // The tab he tapped as a guest is where he arrives once the registration is done.
  await expect(page).toHaveURL(/#\/profile\/view/);
});

test('a sign-in that is swiped away completes and leaves other sheets alone', async ({ page }) => {
  const screen = new MainScreen(page);
  const signIn = new SignIn(page);
  const menus = new Menus(page);
  let answer = () => {};
  // The executor replaces the empty function at once. Until `answer()` is called the sign-in
  // hangs, which leaves time to close its sheet and open another.
  const asked = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/api/auth-login', async (route) => {
    await asked;
    await route.fallback();
  });
  await page.goto('/');
  await screen.button('Войти').click();
  await signIn.typePhone('9000000002');
  await signIn.typeCode('111');
  await menus.goBack();
  await signIn.expectClosed();

  await page.locator('app-main').getByRole('button', { name: 'Санкт-Петербург' }).click();
  const cities = page.locator('app-cities-list-page');
  await expect(cities).toBeVisible();
  // The menu is asked for again once the sign-in is through, which gives the test something to
  // wait for after the sheet has gone.
  const codeReady = page.waitForResponse('**/api/main-menu');
  answer();
  await codeReady;
  await expect(screen.card).toContainText('Пётр');
  // Checked again after the name has appeared: a sign-in that closed the topmost sheet on
  // completion would have taken the cities along.
  await expect(cities).toBeVisible();
});

/** The backend does what it was asked for, and nobody hears of it. */
const loseAnswer = (page: Page, path: string) =>
  page.route(`**/api/${path}`, (route) => route.fetch().then(() => route.abort()), { times: 1 });

test('whoever had been registered already is promised nothing for a promo code', async ({ page }) => {
  const signIn = new SignIn(page);
  const next = signIn.form.getByRole('button', { name: 'Далее' });
  await page.goto('/');
  await new Menus(page).tab('Профиль').click();
  await signIn.typePhone('9161234567');
  await signIn.typeCode('111');
  await signIn.form.getByRole('textbox', { name: 'Имя' }).fill('Мария');
  await signIn.form.getByRole('button', { name: 'Женщина' }).click();
  await signIn.form.getByRole('textbox', { name: 'E-mail' }).fill('maria@mail.ru');
  // The backend registers her, but the page takes it for a failure and keeps the form open for
  // another try.
  await loseAnswer(page, 'auth-register');
  await next.click();
  await signIn.agreeTo('Проверьте стабильность подключения к интернету');

  await signIn.form.getByRole('textbox', { name: 'Промокод' }).fill('PETR27');
  await next.click();
  // The code that served the first try is not accepted twice, so she needs a new one although the
  // form never left the screen.
  await signIn.agreeTo('Неверный код подтверждения');
  await signIn.form.getByRole('button', { name: 'Запросить код' }).click();
  await signIn.form.getByRole('textbox', { name: 'Код подтверждения' }).fill('111');
  await next.click();
  await signIn.expectClosed();
  await expect(new ProfileScreen(page).name).toContainText('Мария');
  // A fresh registration ends with an alert about bonuses. Here the sheet has closed and the name
  // is shown first, so an alert had time to come.
  await expect(page.locator('ion-alert')).toHaveCount(0);
});

test('after a lost answer another code can be asked for at once', async ({ page }) => {
  const signIn = new SignIn(page);
  const again = page.getByRole('button', { name: 'Запросить код' });
  await page.goto('/');
  await new MainScreen(page).button('Войти').click();
  await signIn.typePhone('9000000001');
  // Set before the code is typed, because typing it is enough to send it.
  await loseAnswer(page, 'auth-login');
  await signIn.typeCode('111');
  await signIn.agreeTo('Проверьте стабильность подключения к интернету');
  const json = { success: false, error_description: 'Слишком часто' };
  // Refuses one request for a new code. The button has to stay usable after that, as the second
  // tap shows.
  await page.route('**/api/send-register-confirmation-code', (route) => route.fulfill({ json }), {
    times: 1,
  });
  await again.click();
  await signIn.agreeTo('Слишком часто');
  await again.click();
  await signIn.typeCode('111');
  await signIn.expectClosed();
  await expect(new MainScreen(page).card).toContainText('Анна');
});
