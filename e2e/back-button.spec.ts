import { expect, test } from './support/app';
import { Menus } from './support/menus';

type Openable = HTMLElement & { isOpen(): Promise<boolean> };

test("the phone's back button takes away what is on top, one thing a press", async ({ page }) => {
  const menus = new Menus(page);
  const sheet = page.locator('ion-modal');
  const alert = page.getByRole('alertdialog');
  await page.goto('/');
  await expect(menus.tab('Профиль')).toBeVisible();

  await test.step('The side menu', async () => {
    await page.locator('app-main app-menu-button').click();
    const isOpen = () => page.locator('ion-menu').evaluate((menu: Openable) => menu.isOpen());
    await expect.poll(isOpen).toBe(true);
    await menus.goBack();
    await expect.poll(isOpen).toBe(false);
  });

  await test.step('A dialog, then the sheet beneath it', async () => {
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
