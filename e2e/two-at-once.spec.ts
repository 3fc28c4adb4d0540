/*
 * Checks what becomes of an order when the same buyer has the app open twice. The first story
 * opens two tabs in one browser context, which share their storage; the second uses two contexts
 * with a session each, like two phones. Both keep the first page waiting at the checkout while
 * something happens elsewhere, then go on and look at the outcome.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/app';
import { Ordering, WITHOUT_SAVED_CARDS } from './support/ordering';
import { startSignedIn } from './support/session';

test('a guest who has paid in one tab does not pay for the same coffee in another', async ({
  page,
  context,
  request,
}) => {
  const order = new Ordering(page);
  let other: Page;
  let otherOrder: Ordering;
  let orders = 0;
  // Listening on the context counts the orders of both tabs; `Number` turns a match into 1 and
  // anything else into 0.
  context.on('request', (sent) => (orders += Number(sent.url().endsWith('/shop-place-order'))));

  await test.step('Both tabs show his checkout', async () => {
    await page.goto(await startSignedIn(request, WITHOUT_SAVED_CARDS));
    await order.openMenu('Кофе');
    await order.current.locator('app-shop-product', { hasText: 'Эспрессо' }).getByText('₽').first().tap();
    await order.collect();
    // Only the tab in front is quick.
    other = await context.newPage();
    otherOrder = new Ordering(other);
    await other.goto(page.url());
    await otherOrder.arriveAt('Оформление заказа');
    await expect(otherOrder.current.getByRole('button', { name: 'Оформить заказ' })).toBeEnabled();
  });

  await test.step('He pays in the first one', async () => {
    await page.bringToFront();
    await order.goOn();
    await order.pay('оплатит');
    await expect(order.sheet).toContainText('Заберите заказ');
    await order.sheet.getByRole('button', { name: 'Закрыть' }).tap();
    await expect(page).toHaveURL(/#\/main$/);
  });

  await test.step('The second one starts anew instead of ordering again', async () => {
    await other.bringToFront();
    // The wait is set up before the tap, as the reload that the tap brings about could otherwise
    // be over before anyone listens.
    const anew = other.waitForEvent('load', { timeout: 20_000 });
    await otherOrder.goOn();
    await anew;
    await otherOrder.arriveAt('Оформление заказа');
    await expect(otherOrder.current.getByText('Ваша корзина пуста')).toBeVisible();
    // Checked last, so that an order sent by the second tab before its reload would be counted too
    // and make it 2.
    expect(orders).toBe(1);
  });
});

test('food goes where the phone says, whatever the guest has done on his other one since', async ({
  browser,
  baseURL,
  contextOptions,
  page,
  request,
}) => {
  const order = new Ordering(page);

  await test.step('On one phone he is about to have his dinner delivered', async () => {
    await page.goto(`${await startSignedIn(request)}#/shop/product-list/lunch`);
    await order.current.locator('app-shop-product', { hasText: 'Лосось' }).getByText('790 ₽').tap();
    await order.haveItDelivered();
    await order.checkOut();
  });

  await test.step('On the other he begins an order that he would fetch', async () => {
    // A separate context shares no storage with the first, while the same `baseURL` leads it to
    // the same backend.
    const context = await browser.newContext({ ...contextOptions, baseURL });
    await context.route('**/tracker', (route) => route.abort());
    const other = await context.newPage();
    await other.goto(`${await startSignedIn(request)}#/shop/product-list/coffee`);
    await new Ordering(other).current.getByText('160 ₽').tap();
    // Waiting for this answer makes sure that the choice has reached the backend before the
    // context is closed; without it the story might prove nothing.
    const told = other.waitForResponse('**/api/set-state');
    await new Ordering(other).sheet.getByText('Самовывоз', { exact: true }).tap();
    await told;
    await context.close();
  });

  await test.step('The first phone’s order is brought to his door', async () => {
    await order.goOn();
    await expect(order.sheet).toContainText('скоро привезём');
    await order.sheet.getByRole('button', { name: 'Закрыть' }).tap();
    // `sheet` means the last open one, so the thanks must be gone before the receipt is opened, or
    // the address could be sought in the wrong sheet.
    await expect(order.sheet).toHaveCount(0);
    await page.goto('/#/purchase/list');
    await order.current.locator('app-receipt', { hasText: 'Лосось' }).first().tap();
    await expect(order.sheet).toContainText('Ломоносова');
  });
});
