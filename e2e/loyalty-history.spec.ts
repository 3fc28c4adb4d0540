/*
 * Checks the buyer's stamps and his purchase history, mostly through small locators that are built
 * anew from the page at each call. Before each test a signed-in buyer is brought to the main page;
 * openHistory then moves on to the list. Where the server's answers matter, routes change, delay
 * or replace them, and they must be set before the page that asks for them is opened or reloaded.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/app';
import { startSignedIn } from './support/session';

const sheet = (page: Page) => page.locator('ion-modal');
const alert = (page: Page) => page.getByRole('alertdialog');
const receipts = (page: Page) => page.locator('app-receipt');
const details = (page: Page) => receipts(page).getByRole('button', { name: 'Подробнее о покупке' });
/**
 * Exact names matter here: "Подробнее" would otherwise also find "Подробнее о покупке".
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const filter = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });

async function openHistory(page: Page): Promise<void> {
  // The buyer's name shows that the start is over and he is signed in; a change of address before
  // that could be lost in the start.
  await expect(page.locator('app-main')).toContainText('Анна');
  // Changing the hash keeps the document and the running app, as a tap on a link would.
  await page.evaluate(() => (location.hash = '#/purchase/list'));
}

test.beforeEach(async ({ page, request }) => {
  await page.goto(await startSignedIn(request));
});

test('a buyer follows his stamps', async ({ page }) => {
  const block = page.locator('main-page-block-shtamps');
  await expect(block).toContainText('Шестой кофе в подарок');
  await block.getByRole('button', { name: 'Подробнее' }).tap();

  await test.step('The rules of one card unfold', async () => {
    const card = sheet(page).locator('app-shtamp-row').first();
    await card.getByRole('button', { name: 'Подробнее' }).tap();
    await expect(card).toContainText('Правила акции');
    await expect(card).toContainText('скоро');
    // Counted over the whole sheet, so the other cards must have stayed folded.
    await expect(sheet(page).getByText('Правила акции')).toHaveCount(1);
    await card.getByRole('button', { name: 'Свернуть' }).tap();
    await expect(card).not.toContainText('Правила акции');
  });
  await test.step('The link leads to the cafés', async () => {
    await sheet(page).getByRole('button', { name: 'Где собирать штампики' }).tap();
    await expect(page).toHaveURL(/#\/sale_point\/list/);
    await expect(sheet(page)).toHaveCount(0);
  });
});

test('a promotion can keep the stamps off the main page', async ({ page }) => {
  await page.route('**/api/main-page', async (route) => {
    const answer = await (await route.fetch()).json();
    // The flag is set on the last block of stamps in the answer; the rest goes to the app as the
    // server sent it.
    answer.blocks.findLast((block: { type: string }) => block.type === 'shtamps').hide_block_on_main = true;
    await route.fulfill({ json: answer });
  });
  // The main page was already asked for before the route existed, so it has to be loaded again.
  await page.reload();
  // A page that is still empty has no stamps either. The buttons prove that the blocks are drawn,
  // and then the absence means something.
  await expect(page.locator('#main-page-block-buttons')).toBeVisible();
  await expect(page.locator('main-page-block-shtamps')).toHaveCount(0);
});

test('a buyer repeats what he liked', async ({ page }) => {
  await openHistory(page);
  await expect(filter(page, 'Заказы в приложении')).toBeChecked();

  await test.step('At the till nothing was ordered, so it can’t be repeated', async () => {
    await filter(page, 'Все покупки').tap();
    await expect(receipts(page).first()).not.toContainText('Заказ №');
    await expect(receipts(page).first().getByRole('button', { name: 'Повторить' })).toHaveCount(0);
  });
  await test.step('A tap shows the whole receipt', async () => {
    await details(page).nth(1).tap();
    // Label and price stand in neighbouring elements, and their texts are joined without a space.
    await expect(sheet(page)).toContainText('Доставка150 ₽');
    await expect(sheet(page)).toContainText('дом 14');
  });
  await test.step('The order goes into the cart', async () => {
    await sheet(page).getByRole('button', { name: 'Повторить' }).tap();
    await expect(page).toHaveURL(/#\/shop\/cart/);
    await expect(sheet(page)).toHaveCount(0);
    // The cart's key begins with the organization's id, so it is found by its ending; join makes
    // one text of key and value.
    const cart = await page.evaluate(() =>
      Object.entries(localStorage)
        .find(([key]) => key.endsWith('_cart'))
        ?.join(),
    );
    expect(cart).toContain('Тыквенный суп');
  });
});

test('a double tap on "Повторить" repeats the order and opens nothing else', async ({ page }) => {
  const asked: string[] = [];
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  // The pattern catches the copying of the order and the opening of a receipt alike. Both are held
  // until answer is called, which keeps the button busy during the extra taps.
  await page.route('**/api/{copy-order,purchase-info}', async (route) => {
    asked.push(new URL(route.request().url()).pathname);
    await answered;
    await route.fallback();
  });
  await openHistory(page);
  const repeat = receipts(page).first().getByRole('button', { name: 'Повторить' });
  await repeat.scrollIntoViewIfNeeded();
  // The place is measured once, after scrolling, because the extra taps must hit the same spot
  // whatever stands there by then.
  const { x, y, width, height } = (await repeat.boundingBox())!;
  await page.touchscreen.tap(x + width / 2, y + height / 2);
  await expect(receipts(page).first().getByLabel('Подождите')).toBeVisible();
  // For a button 120 wide these are 12, 60 and 108 from its left edge, so a gap beside the waiting
  // sign would let a tap through to the receipt.
  for (const part of [0.1, 0.5, 0.9]) {
    await page.touchscreen.tap(x + width * part, y + height / 2);
  }
  answer();
  await expect(page).toHaveURL(/#\/shop\/cart/);
  // One call means that the order wasn't copied twice, and the lack of purchase-info that no
  // receipt was opened.
  expect(asked).toEqual(['/api/copy-order']);
});

test('a purchase that can’t be read closes its sheet', async ({ page }) => {
  await page.route('**/api/purchase-info', (route) =>
    route.fulfill({ json: { success: false, error_description: 'Покупка не найдена' } }),
  );
  await openHistory(page);
  await details(page).first().tap();
  await expect(alert(page)).toContainText('Покупка не найдена');
  await expect(sheet(page)).toHaveCount(0);
});

// Makes a history of 500 purchases out of the few that the server has, and pages through it by
// hundreds. The offsets asked for are recorded, and their exact list at the end shows that no page
// was skipped or fetched twice.
test('a long history pages smoothly', async ({ page }) => {
  const limit = 100;
  const offsets: unknown[] = [];
  await page.route('**/api/order-list', async (route) => {
    const { offset = 0 } = route.request().postDataJSON();
    offsets.push(offset);
    // The empty body asks the server for its first page whatever the offset, so there are always
    // purchases to copy from.
    const answer = await (await route.fetch({ postData: {} })).json();
    // Offset 400 gives min(100, 100), a full page, and offset 500 gives min(100, 0), an empty one.
    // The purchases repeat in turn, but their ids are numbered on from the offset and stay unique.
    const list = Array.from({ length: Math.min(limit, 500 - offset) }, (_, index) => ({
      ...answer.list[index % answer.list.length],
      id: `order-${offset + index}`,
    }));
    await route.fulfill({ json: { ...answer, list, limit } });
  });
  await openHistory(page);
  const more = button(page, 'Еще');
  // Four rounds, at 100, 200, 300 and 400 receipts. Waiting for the count first makes sure that
  // the previous page is in before the next is asked for.
  for (let shown = limit; shown < 500; shown += limit) {
    await expect(receipts(page)).toHaveCount(shown);
    // A second tap during the request must not fetch the page twice.
    await more.evaluate((element: HTMLElement) => {
      element.click();
      element.click();
    });
  }
  await expect(receipts(page)).toHaveCount(500);
  // The last page was full, so the app can't know yet that it was the end. This tap asks at offset
  // 500, gets nothing, and then the button goes.
  await more.tap();
  await expect(more).toHaveCount(0);
  expect(offsets).toEqual([0, 100, 200, 300, 400, 500]);
});

test.describe('without purchases', () => {
  test('the page says so', async ({ page }) => {
    await page.route('**/api/{order,purchase}-list', (route) =>
      route.fulfill({ json: { success: true, list: [], limit: 20 } }),
    );
    await openHistory(page);
    await expect(page.getByRole('heading', { name: 'Заказов пока не было' })).toBeVisible();
    // With both lists empty there is nothing to choose between, so the filter is left out too.
    await expect(filter(page, 'Все покупки')).toHaveCount(0);
  });

  test('the page stays closed when the history can’t be read', async ({ page }) => {
    await page.route('**/api/order-list', (route) =>
      route.fulfill({ json: { success: false, error_description: 'Попробуйте позже' } }),
    );
    await openHistory(page);
    await expect(alert(page)).toContainText('Попробуйте позже');
    // The alert alone isn't enough: no empty history may remain open behind it.
    await expect(page.locator('app-purchase-list')).toHaveCount(0);
  });
});
