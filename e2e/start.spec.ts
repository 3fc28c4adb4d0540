/*
 * Checks how the app starts: from which address, with which stored answers, and what it does when
 * the backend is slow, broken or refuses it. Most tests prepare a route or a setting, load or
 * reload the page and look at what appears once the cover is gone. Reloads matter because a start
 * can use what an earlier one has stored, before the network answers. Where nothing should change,
 * a test first waits for the event that could have changed it.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/app';
import { Menus } from './support/menus';
import { startSignedIn } from './support/session';
import { changeSettings } from './support/settings';

/**
 * Ionic keeps covered pages in the DOM and marks them with this class. Without the exclusion a
 * main page beneath another one would count as well.
 */
const mainPage = (page: Page) => page.locator('app-main:not(.ion-page-hidden)');
const cover = (page: Page) => page.getByRole('status', { name: 'Загрузка' });

/** The app restarts by itself after five seconds; a busy machine may need longer to tap "OK". */
async function waitForTheBuyer(page: Page): Promise<void> {
  // Init scripts run before the page's own scripts at each later load, so this has to be called
  // before `goto`.
  await page.addInitScript(() => {
    // Held before it is replaced, or the new function would call itself. A delay of exactly 5000
    // becomes 60000; others, such as 300, pass unchanged.
    const start = window.setTimeout;
    window.setTimeout = ((run: TimerHandler, delay?: number) =>
      start(run, delay === 5000 ? 60_000 : delay)) as typeof setTimeout;
  });
}

test.describe('with a working network', () => {
  test('the app opens on its main page and keeps the query of its address', async ({ page }) => {
    // Collected from before the first load and compared last, so that an error anywhere in the
    // start is caught.
    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    await page.goto('/?source=poster');
    await expect(mainPage(page)).toBeVisible();
    await expect(cover(page)).toBeHidden();
    // The route is added behind the query, which has to stay in front of the hash.
    await expect(page).toHaveURL(/\?source=poster#\/main$/);
    expect(errors).toEqual([]);
  });

  test('an address of another screen opens that screen', async ({ page, request }) => {
    await page.goto(`${await startSignedIn(request)}#/promocode`);
    await expect(cover(page)).toBeHidden();
    await expect(page.locator('ion-title', { hasText: 'Промокод' })).toBeVisible();
  });

  test("the code on a café's table leads a guest to the sign-in", async ({ page }) => {
    await page.goto('/?qr-url-desk=table-7');
    await expect(page.locator('ion-modal app-login-page')).toBeVisible();
  });

  test('an outdated app can only be updated', async ({ page, context }) => {
    await changeSettings(page, { major_app_version: 99 });
    await page.goto('/');
    await expect(page.getByRole('heading', { name: 'КРИТИЧЕСКОЕ ОБНОВЛЕНИЕ' })).toBeVisible();
    // The store opens in a new page, which a route on `page` would not reach; one on the context
    // covers both.
    await context.route('https://play.google.com/**', (route) => route.fulfill({ body: 'Store' }));
    const store = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Установить' }).tap();
    expect((await store).url()).toContain('play.google.com/store/apps/details?id=');

    // The changed settings come through a route on this request. Lifting it ends the demand for an
    // update, and the next start is an ordinary one.
    await page.unroute('**/api/app-start');
    await page.reload();
    await expect(mainPage(page)).toBeVisible();
  });

  test('nothing leads past a demanded update, whatever was open', async ({ page }) => {
    const update = page.getByRole('heading', { name: 'КРИТИЧЕСКОЕ ОБНОВЛЕНИЕ' });
    const menus = new Menus(page);
    await page.goto('/');
    await expect(mainPage(page)).toBeVisible();
    await expect(cover(page)).toBeHidden();

    // The second entry is a function, so that the tap happens inside the step, after the reload,
    // and not while the table is built.
    for (const [above, open] of [
      ['the side menu', () => menus.current.locator('app-menu-button').tap()],
      ['a sheet', () => menus.tab('Профиль').tap()],
    ] as const) {
      await test.step(`The app is known to work, and ${above} is open when the backend refuses it`, async () => {
        let answer = () => {};
        // The promise holds the settings back until `answer()` is called. The app thus starts and
        // can be used before it learns that it is outdated.
        await changeSettings(page, { major_app_version: 99 }, new Promise((resolve) => (answer = resolve)));
        await page.reload();
        await expect(cover(page)).toBeHidden();
        await open();
        // Has to be seen before the answer is let through; otherwise the count of zero below would
        // also hold if nothing had ever opened.
        await expect(page.locator('ion-modal, ion-menu.show-menu')).toBeVisible();
        answer();
        await expect(update).toBeVisible();
        await expect(page.locator('ion-modal, ion-menu.show-menu')).toHaveCount(0);
      });
    }
    await test.step('Neither a link nor the way back leads out', async () => {
      await page.evaluate(() => (location.hash = '#/sale_point/list'));
      // No change is expected, so there is nothing to wait for. A check without the pause could
      // pass before the router has acted on the new hash.
      await page.waitForTimeout(300);
      await page.evaluate(() => history.back());
      await page.waitForTimeout(300);
      await expect(update).toBeVisible();
      await expect(mainPage(page)).toHaveCount(0);
      await expect(page).toHaveURL(/#\/redirect_update_page$/);
    });
  });

  test('a café that makes its menu the home does so at the next start', async ({ page }) => {
    await page.goto('/');
    await expect(cover(page)).toBeHidden();
    // Changed after the first start is over, so that the old value is the one stored for the next.
    await changeSettings(page, { main_page_type: 2 });
    // Asked after today's settings have been taken.
    const menus = page.waitForResponse('**/api/main-menu');
    await page.reload();
    await menus;
    await expect(mainPage(page).locator('main-page-block-card')).toBeVisible();
    await page.reload();
    // It takes two reloads: the first still opens the main page and brings the new setting, the
    // second starts with it.
    await expect(page).toHaveURL(/#\/shop\/category-list/);
  });

  test('an app of several countries asks for one, once', async ({ page }) => {
    await page.route('**/env.js', async (route) => {
      // The real script is kept and one line is added. `ORGANIZATIONS` holds JSON as a string, so
      // it is parsed, extended by one entry and turned into a string again.
      const script = await (await route.fetch()).text();
      const quorvik = { id: '143e108f-20e4-4eba-9351-14c070a498ba', name: 'Казахстан' };
      const more = `ORGANIZATIONS = JSON.stringify([...JSON.parse(ORGANIZATIONS), ${JSON.stringify(quorvik)}]);`;
      await route.fulfill({ contentType: 'text/javascript', body: `${script}\n${more}` });
    });
    await page.goto('/');
    const confirm = page.getByRole('button', { name: 'Подтвердить' });
    const country = page.getByRole('radio', { name: 'Казахстан' });

    await test.step('A second tap takes the choice back', async () => {
      await country.tap();
      await country.tap();
      await expect(confirm).toBeDisabled();
    });
    await test.step('The chosen organization opens, at the next start as well', async () => {
      await country.tap();
      await confirm.tap();
      await expect(mainPage(page).locator('block-card-quorvik')).toBeVisible();
      // Nothing is chosen after this reload: the main page of the same organization has to come up
      // without the question.
      await page.reload();
      await expect(mainPage(page).locator('block-card-quorvik')).toBeVisible();
    });
  });
});

test.describe('with a poor network', () => {
  test('a start with stored answers is up before the network has answered', async ({ page }) => {
    await page.goto('/');
    await expect(mainPage(page)).toBeVisible();
    await expect(new Menus(page).tab('Профиль')).toBeVisible();
    // A handler that neither answers nor aborts leaves the request pending, so the app gets no
    // error that could tell it to fall back.
    await page.route('**/api/**', () => undefined);
    await page.reload();
    await expect(mainPage(page)).toBeVisible();
    await expect(new Menus(page).tab('Профиль')).toBeVisible();
  });

  test('a city chosen before the backend has told the last one stays', async ({ page }) => {
    await page.goto('/');
    const city = mainPage(page).getByRole('button', { name: 'Санкт-Петербург' });
    await expect(city).toBeVisible();
    await page.route('**/api/get-state', async (route) => {
      // Fetched at once but delivered two seconds later, so the answer still tells of the time
      // before Москва was chosen.
      const response = await route.fetch();
      await new Promise((resolve) => setTimeout(resolve, 2000));
      await route.fulfill({ response });
    });
    const told = page.waitForResponse('**/api/get-state');
    await page.reload();
    await city.tap();
    await page.getByRole('radio', { name: 'Москва' }).tap();
    await page.getByRole('button', { name: 'Выбрать' }).tap();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await told;
    // The outdated answer has just arrived; the pause gives the app time to act on it, so that a
    // city put back would be noticed.
    await page.waitForTimeout(300);
    await expect(mainPage(page).getByRole('button', { name: 'Москва' })).toBeVisible();
  });

  test('a first start without connection says so, and recovers', async ({ page }) => {
    await page.route('**/api/**', (route) => route.abort());
    await page.goto('/');
    await expect(page.getByRole('heading', { name: 'Нет соединения' })).toBeVisible();
    await expect(cover(page)).toBeHidden();
    // Lifted before "Обновить" is tapped, as the tap asks the backend again.
    await page.unroute('**/api/**');
    await page.getByRole('button', { name: 'Обновить' }).tap();
    await expect(mainPage(page)).toBeVisible();
  });

  test('a broken backend leaves a known buyer his card', async ({ page, request }) => {
    await page.goto(await startSignedIn(request));
    await expect(mainPage(page)).toContainText('Анна');
    // The body is no JSON either, so neither status nor content is of use and the name has to come
    // from what was stored.
    await page.route('**/api/**', (route) => route.fulfill({ status: 500, body: 'Oops' }));
    await page.reload();
    await expect(mainPage(page)).toContainText('Анна');
  });
});

test.describe('when the backend refuses the app', () => {
  const alerts = (page: Page) => page.getByRole('alertdialog');

  // The same refusal in two shapes: told in the body of an answer with status 200, or by the
  // status alone.
  for (const [reason, answer] of [
    ['a lost session', { json: { success: false, error_description: 'Ошибка авторизации' } }],
    ['a status 401', { status: 401 }],
  ] as const) {
    test(`it starts anew, once, after ${reason}`, async ({ page, request }) => {
      // The first load counts too, so one restart makes two.
      let loads = 0;
      page.on('load', () => loads++);
      // Refuses a single request, so that the start after the restart succeeds.
      await page.route('**/api/main-menu', (route) => route.fulfill(answer), { times: 1 });
      await waitForTheBuyer(page);
      await page.goto(await startSignedIn(request));
      await expect(alerts(page)).toHaveCount(1);
      await expect(alerts(page)).toContainText('требуется перезапуск приложения');
      await page.getByRole('button', { name: 'OK' }).tap();
      await expect(alerts(page)).toHaveCount(0);
      await expect(mainPage(page)).toBeVisible();
      // The counter lives in the test and not in the page, so `expect.poll` is needed to read it
      // again until it fits.
      await expect.poll(() => loads).toBe(2);
    });
  }

  test('a token that is never accepted gives way to a new one', async ({ page }) => {
    let refused = '';
    await page.route('**/api/**', (route) => {
      const token = route.request().headers()['authorization'] ?? '';
      // Assigns only while nothing is remembered, so the first token sticks. If requests come with
      // A, A and B, both with A are refused and B goes through.
      refused ||= token;
      const answer = { success: false, error_description: 'Ошибка авторизации' };
      return token === refused ? route.fulfill({ json: answer }) : route.continue();
    });
    await page.goto('/');
    await page.getByRole('button', { name: 'OK' }).tap();
    await expect(mainPage(page)).toBeVisible();
    await expect(alerts(page)).toHaveCount(0);
  });

  test('a vanished organization is told, and the app starts anew', async ({ page }) => {
    await page.route('**/api/app-start', (route) =>
      route.fulfill({ json: { success: false, error_description: 'Организация не найдена' } }),
    );
    await page.goto('/');
    await expect(alerts(page)).toContainText('Приложение больше не работает.');
    // Lifted before "OK", because the tap restarts the app, which asks for its settings again.
    await page.unroute('**/api/app-start');
    await page.getByRole('button', { name: 'OK' }).tap();
    await expect(mainPage(page)).toBeVisible();
  });
});
