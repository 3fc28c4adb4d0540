/*
 * Measures how much a first start loads and checks that a link to an inner page opens that page
 * alone. For the weight, watchStart sets a mark in the browser when the starting cover goes,
 * filesOfStart lists the scripts and style sheets requested before it, and the test fetches them
 * again to add up their gzipped sizes. The mark must be prepared before the page is opened.
 */
import type { Page } from '@playwright/test';
import { gzipSync } from 'node:zlib';
import { expect, test } from './support/app';

const LIMIT_KB = 300;

// The cheap phones are Android's, and there the start takes a way of its own.
test.use({
  userAgent:
    'Mozilla/5.0 (Linux; Android 14; SM-A155F) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/130.0.0.0 Mobile Safari/537.36',
});

/** Marks the moment when the cover goes. */
async function watchStart(page: Page): Promise<void> {
  // An init script runs before the page's own scripts, so the class can't vanish unobserved.
  await page.addInitScript(() => {
    new MutationObserver((_, observer) => {
      if (!document.documentElement.classList.contains('starting')) {
        // Disconnecting after the mark leaves a single one, however often classes change later.
        performance.mark('uncovered');
        observer.disconnect();
      }
    }).observe(document, { subtree: true, attributeFilter: ['class'] });
  });
}

/** Scripts and style sheets that the page had asked for when the cover went. */
function filesOfStart(page: Page): Promise<string[]> {
  return page.evaluate(() => {
    const end = performance.getEntriesByName('uncovered')[0]!.startTime;
    // What counts is when a file was asked for: one requested before the mark belongs to the start
    // even if it arrived after it.
    const files = performance.getEntriesByType('resource').filter(({ startTime }) => startTime < end);
    return files.map(({ name }) => name).filter((name) => /\.(js|css)$/.test(name));
  });
}

test('a first start is light: the main page stands on less than 300 kB', async ({ page, request }) => {
  const complaints: string[] = [];
  // Errors are gathered from before the visit, because those of the start itself would be missed
  // later.
  page.on('console', (message) => message.type() === 'error' && complaints.push(message.text()));
  await watchStart(page);
  await page.goto('/');
  await expect(page.getByRole('status', { name: 'Загрузка' })).toBeHidden();
  await expect(page.locator('app-main')).toBeVisible();

  const sizes = new Map<string, number>();
  for (const url of await filesOfStart(page)) {
    const body = await (await request.get(url)).body();
    // A phone receives them compressed.
    sizes.set(url, gzipSync(body).length / 1000);
  }
  const total = [...sizes.values()].reduce((sum, size) => sum + size, 0);
  const heaviest = [...sizes].sort(([, a], [, b]) => b - a).slice(0, 10);
  const list = heaviest.map(([url, size]) => `${size.toFixed(1)} kB ${url.split('/').pop()}`).join('\n');
  console.log(`The main page of a first start takes ${total.toFixed(0)} kB in ${sizes.size} files.`);
  // The list of the ten heaviest files is the message shown on failure, so that it says where to
  // look.
  expect(total, list).toBeLessThan(LIMIT_KB);
  expect(complaints).toEqual([]);
});

test('a link to an inner page ends there', async ({ page }) => {
  await page.goto('/#/sale_point/list?openList=true');
  await expect(page.getByRole('status', { name: 'Загрузка' })).toBeHidden();
  await expect(page).toHaveURL(/#\/sale_point\/list\?openList=true$/);
  // A single page in the outlet means that no main page was left beneath the linked one.
  await expect(page.locator('ion-router-outlet > .ion-page')).toHaveCount(1);
});
