import { expect, test } from './support/app';

test('the app opens and keeps the query of its start address', async ({ page }) => {
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  await page.goto('/?source=poster');
  await expect(page.locator('ion-app')).toBeVisible();
  await expect(page).toHaveURL(/\?source=poster/);
  expect(errors).toEqual([]);
});
