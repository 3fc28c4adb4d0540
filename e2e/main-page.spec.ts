/*
 * Checks the main page in the browser: the balance card, refreshing by a pull, the banners and
 * picture buttons, and the styles of one brand. The tests begin at the address that startSignedIn
 * gives and then bend single backend answers with Playwright routes, so the screen has to follow
 * figures that the test sets. Of several routes that match a request the newest is asked first,
 * which is why a later changeBalance outdoes an earlier one. The steps of a test share one page
 * and its balance, so their order matters.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/app';
import { MainScreen } from './support/main-screen';
import { Menus } from './support/menus';
import { startSignedIn } from './support/session';
import { SignIn } from './support/sign-in';

/** Lets the backend's next answers carry another balance. */
async function changeBalance(page: Page, balance: number): Promise<void> {
  // The pattern ends with the path, so an address with a query after it would not match. The
  // balance goes both to the top of the answer and into its card, and the rest stays as fetched.
  // An answer without a card gets one that holds the balance alone.
  await page.route(/\/api\/(main-page|buyer-info)$/, async (route) => {
    const response = await route.fetch();
    const answer = (await response.json()) as { card?: object };
    const balance_total = balance;
    await route.fulfill({ json: { ...answer, balance_total, card: { ...answer.card, balance_total } } });
  });
}

test('a buyer comes back to his card and refreshes it', async ({ page, request }) => {
  const screen = new MainScreen(page);

  await test.step('The card shows the buyer', async () => {
    await page.goto(await startSignedIn(request));
    await expect(screen.card).toContainText('Анна');
    await expect(screen.card).toContainText('736');
  });

  await test.step('The next start shows it at once, before the backend has answered', async () => {
    let answer = () => {};
    // A promise runs its executor at once, so answer already resolves it when the route below
    // begins to wait.
    const asked = new Promise<void>((resolve) => (answer = resolve));
    await page.route('**/api/main-page', async (route) => {
      await asked;
      await route.fallback();
    });
    // The answer for the main page is still held back here, so 736 has to appear without it.
    await page.reload();
    await expect(screen.card).toContainText('736');
    await page.unroute('**/api/main-page');
    // The new balance is in place before the held request is let go, so the request of the pull
    // meets 741.
    await changeBalance(page, 741);
    answer();
    await screen.pullToRefresh();
    await expect(screen.card).toContainText('741');
  });

  await test.step('A short pull is no refresh', async () => {
    let requests = 0;
    // The plus turns true into 1 and false into 0, so the sum counts requests for the main page
    // alone.
    page.on('request', (request) => (requests += +request.url().endsWith('/main-page')));
    // The finger goes 120 pixels down, from 200 to 320, which must stay below what starts a
    // refresh.
    await screen.drag([195, 200], [195, 320]);
    await expect(page.locator('[class*="pull-to-refresh--"]')).toHaveCount(0);
    expect(requests).toBe(0);
  });

  await test.step('A refresh that fails leaves what was there', async () => {
    // This route stays to the end of the test, so the next step too works with the 741 that the
    // card has kept.
    await page.route('**/api/main-page', (route) => route.abort());
    // The waiting starts before the pull, because a failure that came before the listener would be
    // missed.
    const failed = page.waitForEvent('requestfailed');
    await screen.pullToRefresh();
    await failed;
    await expect(page.locator('[class*="pull-to-refresh--"]')).toHaveCount(0);
    await expect(screen.card).toContainText('741');
    await expect(screen.banners).toBeVisible();
  });

  await test.step('The card opens the code for the till', async () => {
    await screen.card.getByText('741').click();
    await expect(page.locator('ion-modal')).toBeVisible();
  });
});

test('nobody takes a balance for the newest that a gift or another phone has changed', async ({
  page,
  context,
  request,
}) => {
  const { card } = new MainScreen(page);
  const notice = card.getByRole('status');
  await page.goto(await startSignedIn(request));
  await expect(card).toContainText('736');

  await test.step('The connection breaks while a gift is on its way', async () => {
    await new Menus(page).chooseAside('Подарить бонусы');
    await page.getByRole('textbox', { name: 'Имя или номер телефона' }).pressSequentially('9000000002');
    await page.getByRole('textbox', { name: 'Количество бонусов' }).fill('50');
    // The backend gets the gift and books it, and only then does the app see its request fail.
    // Aborting without the fetch would leave the balance at 736 and the later check for 686 would
    // fail.
    await page.route('**/api/present-bonus', async (route) => {
      await route.fetch();
      await context.setOffline(true);
      await route.abort();
    });
    await page.locator('app-invite-friend').getByRole('button', { name: 'Подарить бонусы' }).tap();
    await new SignIn(page).agreeTo('проверьте баланс на главной странице');
    await new Menus(page).goBack();
    await expect(notice).toHaveText('Баланс мог измениться, скоро обновим');
  });
  await test.step('The balance comes with the connection', async () => {
    await context.setOffline(false);
    // 736 less the gift of 50 makes 686, so the gift was booked once although the app never got
    // the answer.
    await expect(card).toContainText('686');
    await expect(notice).toHaveCount(0);
  });
  await test.step('What was spent elsewhere meanwhile is gone when he comes back', async () => {
    await changeBalance(page, 500);
    // The event stands in for coming back to the app, as the page is never really hidden in this
    // test.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await expect(card).toContainText('500');
  });
  await test.step('What the cashier has taken is gone when he closes the code, wherever he is', async () => {
    const menus = new Menus(page);
    // Waits until the code is open, so that the balance changes behind it and the new figure has
    // to come after that.
    const showCode = async () => {
      await menus.tab('Мой код').click();
      await expect(page.locator('#order-code-modal-page-number-code')).toBeVisible();
    };
    await showCode();
    await changeBalance(page, 400);
    await menus.goBack();
    await expect(card).toContainText('400');

    await menus.tab('Профиль').click();
    const profile = page.locator('kvr-profile-view');
    await expect(profile).toContainText('400');
    await expect(menus.current).toHaveCount(1);
    await showCode();
    await changeBalance(page, 300);
    await menus.goBack();
    await expect(profile).toContainText('300');
  });
});

test('the blocks answer to a finger', async ({ page, request }) => {
  const screen = new MainScreen(page);
  await page.goto(await startSignedIn(request));

  await test.step('Banners move sideways, and no refresh starts', async () => {
    const first = screen.banners.getByRole('button', { name: 'Завтраки весь день' });
    const second = screen.banners.getByRole('button', { name: 'Круассан за 90 ₽ к любому кофе' });
    await expect(first).toBeInViewport({ ratio: 0.9 });
    // A box is null for an element that is not visible; the check of the first banner above makes
    // sure that there is one.
    const { x, y, width } = (await screen.banners.boundingBox())!;
    // The finger moves to the left and also 15 pixels down. In a box that starts at 0 and is 390
    // wide it would go from 360 to 30. The slight slope must not be taken for a pull.
    await screen.drag([x + width - 30, y + 60], [x + 30, y + 75]);
    await expect(second).toBeInViewport({ ratio: 0.9 });
    await expect(page.locator('[class*="pull-to-refresh--"]')).toHaveCount(0);
  });

  await test.step('A button on a picture leads where it says', async () => {
    await screen.button('Наши кафе').click();
    await expect(page).toHaveURL(/#\/sale_point\/list/);
  });
});

test.describe('a brand with styles of its own', () => {
  test.use({ edition: 'ivenra' });

  test('has them on its card, its buttons and the sheet about the status', async ({ page, request }) => {
    const { card } = new MainScreen(page);
    const menus = new Menus(page);
    await page.goto(await startSignedIn(request));
    await expect(card.locator('.balance-button-block-new')).toHaveCSS(
      'background-color',
      'rgb(244, 207, 99)',
    );
    // The margin is the brand's alone.
    expect(await card.locator('.balance-container-new-detailed').boundingBox()).toMatchObject({
      x: 16,
      width: 358,
    });

    // Changing the hash moves within the running app, without loading the document anew.
    await page.evaluate(() => (location.hash = '#/shop/product-list/bakery'));
    const price = menus.current.getByRole('button', { name: '180 ₽' });
    await expect(price).toHaveCSS('background-color', 'rgb(91, 122, 42)');
    await expect(price).toHaveCSS('color', 'rgb(255, 255, 255)');

    await page.evaluate(() => (location.hash = '#/profile/view'));
    await menus.current.getByText('Текущий статус').tap();
    const sheet = page.locator('app-profile-status-modal');
    await expect(sheet.locator('.neighbour-groups--next')).toHaveCSS('background-color', 'rgb(244, 207, 99)');
    const close = sheet.getByRole('button', { name: 'Закрыть' });
    await expect(close).toHaveCSS('background-color', 'rgb(180, 83, 28)');
  });
});
