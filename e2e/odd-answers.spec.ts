/*
 * Drives the signed-in app through its start, a reload, the message list and three further screens
 * while chosen fields of the API answers are spoiled on the way. Each request is really fetched,
 * its JSON is changed by makeOdd, and the page gets the result. Uncaught page errors gather in one
 * list over the whole run, and it must be empty at the end.
 */
import { makeOdd, type Oddity } from './odd-answers/oddities';
import { expect, test } from './support/app';
import { startSignedIn } from './support/session';

/** Some of the worst; `npm run odd-answers` finds the others. */
const ODDITIES: Record<string, Pick<Oddity, 'field' | 'kind'>[]> = {
  'app-start': [{ field: 'shop_settings.interval_settings.interval_days{}', kind: 'is null' }],
  'main-page': [
    { field: 'blocks', kind: 'has a null entry' },
    { field: 'blocks[block_with_buttons].block_content', kind: 'is null' },
    { field: 'group', kind: 'is a number' },
  ],
  'push-notification-list': [{ field: 'list[].created_at', kind: 'is null' }],
  'order-list': [{ field: 'list[].items_as_objects[].price', kind: 'is missing' }],
  'purchase-list': [{ field: 'list', kind: 'is null' }],
  'buyer-info': [{ field: 'phone', kind: 'is a number' }],
  'shop-product-list-page': [{ field: 'product_list{}', kind: 'is null' }],
};

test('an odd field spoils neither the start nor a screen', async ({ page, request }) => {
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  await page.route('**/api/*', async (route) => {
    // The pathname leaves out the query, so "/api/main-page?x=1" gives "main-page"; endpoints
    // without an entry go on untouched.
    const oddities = ODDITIES[new URL(route.request().url()).pathname.slice('/api/'.length)];
    if (!oddities) {
      return route.fallback();
    }
    const answer = await (await route.fetch()).json();
    for (const oddity of oddities) {
      // makeOdd changes the answer in place and returns false if no such field with a value is
      // found, so an outdated field name can't pass unnoticed.
      expect(makeOdd(answer, oddity), oddity.field).toBe(true);
    }
    await route.fulfill({ json: answer });
  });
  // A locator is looked up anew at each use, so this one follows the navigation.
  const screen = page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)').last();

  await page.goto(await startSignedIn(request));
  await expect(screen).toContainText('Рекомендуем приобрести');
  await page.reload();
  await expect(screen).toContainText('Рекомендуем приобрести');
  await page.getByRole('button', { name: /^Сообщения/ }).tap();
  await expect(page.locator('app-message-item').first()).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.locator('ion-modal')).toHaveCount(0);

  for (const [address, text] of [
    ['purchase/list', 'Тыквенный суп'],
    ['profile/view#info', 'Сохранить'],
    ['shop/product-list/coffee', 'Латте'],
  ] as const) {
    await page.evaluate((hash) => (location.hash = hash), `#/${address}`);
    await expect(screen).toContainText(text);
    // Comes after the expected text, because a screen still loading would pass it too early.
    await expect(screen).not.toContainText(/undefined|null|NaN/);
  }
  expect(errors).toEqual([]);
});
