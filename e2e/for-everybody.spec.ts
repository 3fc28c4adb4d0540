/*
 * Runs the axe checker inside the page at several stops of an order, and again on coloured menu
 * tiles. findObstacles loads axe and returns the violations as text, so an empty list is the goal
 * and a failure names the elements. The first test goes from menu to checkout by key presses; the
 * second replaces the brand's background colour in the answer to app-start and checks the contrast
 * alone.
 */
import type { Page } from '@playwright/test';
import axe, { type AxeResults } from 'axe-core';
import { expect, test } from './support/app';
import { Menus } from './support/menus';
import { startSignedIn } from './support/session';

/**
 * runOnly picks groups of rules by tag, and rules then switches off single ones within them.
 */
const RULES = {
  runOnly: ['wcag2a', 'wcag2aa', 'best-practice'],
  rules: {
    // The brands' own colours, and a page that mustn't zoom when a field is tapped
    'color-contrast': { enabled: false },
    'meta-viewport': { enabled: false },
    'heading-order': { enabled: false },
  },
};

/** What would keep a screen reader or a keyboard, or weak eyes, from using what is on the screen. */
async function findObstacles(page: Page, rules: object = RULES): Promise<string[]> {
  // Evaluating the source puts axe on the page's window. It is done before each run, since a full
  // load of a page would have removed it.
  await page.evaluate(axe.source);
  const { violations } = await page.evaluate(
    (rules) => (window as unknown as { axe: { run(rules: object): Promise<AxeResults> } }).axe.run(rules),
    rules,
  );
  // One entry for each offending element, so a rule broken in three places gives three lines.
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
}

test('a guest who hears the app, and has no finger to tap with, orders breakfast', async ({
  page,
  request,
}) => {
  const { current } = new Menus(page);
  const oats = current.locator('app-shop-product', { hasText: 'Овсянка' });
  // Polled, because a page still being drawn or moved can show obstacles that are gone a moment
  // later.
  const look = () => expect.poll(() => findObstacles(page)).toEqual([]);

  await test.step('The main page, the menu and a category', async () => {
    await page.goto(await startSignedIn(request));
    await expect(current.locator('main-page-block-card')).toContainText('Анна');
    await look();
    await page.goto('/#/shop/category-list');
    await expect(current.getByRole('searchbox', { name: 'Поиск' })).toBeVisible();
    await look();
    await current.getByRole('button', { name: /завтраки/i }).press('Enter');
    await expect(oats).toBeVisible();
    await look();
  });

  await test.step('Arrow keys say how he wants his order', async () => {
    await oats.getByRole('button', { name: '290 ₽' }).press('Enter');
    await expect(page.getByRole('dialog', { name: 'Оформление заказа' })).toBeVisible();
    // In a radio group the arrow key moves the focus and the choice together, which is why both
    // are checked below.
    await page.getByRole('radio', { name: 'Доставка' }).press('ArrowRight');
    const pickUp = page.getByRole('radio', { name: 'Самовывоз' });
    await expect(pickUp).toBeFocused();
    await expect(pickUp).toBeChecked();
    await look();
  });

  await test.step('The café, the cart and the checkout', async () => {
    await page.getByRole('button', { name: 'Выбрать адрес самовывоза' }).press('Enter');
    await page.getByRole('button', { name: 'На Рубинштейна' }).first().press('Enter');
    // One dialog must be left: the choice of cafés has closed, and the order's own sheet still
    // waits for "Продолжить".
    await expect(page.getByRole('dialog')).toHaveCount(1);
    await page.getByRole('button', { name: 'Продолжить' }).press('Enter');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await current.getByRole('button', { name: 'Оформить заказ' }).press('Enter');
    await expect(current.getByText('С этим берут')).toBeVisible();
    await look();
    await current.getByRole('button', { name: 'Оформить заказ' }).press('Enter');
    await expect(current.getByText('Способ оплаты')).toBeVisible();
    await look();
  });
});

test('a guest with weak eyes reads the menu on whatever ground the brand gives it', async ({
  page,
  request,
}) => {
  const { current } = new Menus(page);
  const tile = current.locator('app-shop-product', { hasText: 'Овсянка' });
  // The route reads this variable when a request comes, so the loop can change the colour without
  // a new route.
  let menuBlockBackgroundColor = '';
  await page.route('**/api/app-start', async (route) => {
    const answer = await (await route.fetch()).json();
    // The spreads keep the rest of the settings and of their style; just the one colour is
    // replaced.
    await route.fulfill({ json: { ...answer, style: { ...answer.style, menuBlockBackgroundColor } } });
  });
  const start = await startSignedIn(request);
  // A dark ground and a middling one. On #888888 white letters reach about 3.5 to 1, less than the
  // 4.5 that level AA asks for normal text, while black ones reach about 5.9.
  for (const [ground, shown] of [
    ['#1d2b4d', 'rgb(29, 43, 77)'],
    ['#888888', 'rgb(136, 136, 136)'],
  ] as const) {
    menuBlockBackgroundColor = ground;
    // The colour in the query makes each address a new one and so forces a full load. If nothing
    // but the part after # differed, the browser would keep the document and the app wouldn't ask
    // for its settings again.
    await page.goto(`${start}&on=${ground.slice(1)}#/shop/product-list/breakfast`);
    // Waiting for the colour makes sure that the contrast is measured on the new ground; 0x88 is
    // 136.
    await expect(tile).toHaveCSS('background-color', shown);
    await expect.poll(() => findObstacles(page, { runOnly: ['color-contrast'] })).toEqual([]);
  }
});
