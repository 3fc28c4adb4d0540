/*
 * Books a table as a signed-in guest by taps and clicks alone: café, time, confirmation. The
 * choices are read back from the sheet, then the request to sign-up is compared with them. No day
 * is picked on the way, so the date expected in the request is the one that the form offers by
 * itself, tomorrow in Moscow.
 */
import { expect, test } from './support/app';
import { Menus } from './support/menus';
import { startSignedIn } from './support/session';

test('a guest books a table for tomorrow evening without typing a word', async ({ page, request }) => {
  const sheet = page.locator('app-signup-modal');
  await page.goto(await startSignedIn(request));
  await new Menus(page).chooseAside('Забронировать столик');

  await test.step('He says where and when', async () => {
    await sheet.getByRole('button', { name: 'Адрес' }).tap();
    await page.getByRole('button', { name: 'На Рубинштейна' }).tap();
    await expect(sheet).toContainText('На Рубинштейна');
    await sheet.getByRole('button', { name: 'Время' }).tap();
    // A tap would first scroll to its target, and a wheel takes what stands in its middle then.
    await page.getByRole('button', { name: '19', exact: true }).dispatchEvent('click');
    await page.getByRole('button', { name: '00', exact: true }).dispatchEvent('click');
    await page.getByRole('button', { name: 'Выбрать' }).tap();
    await expect(sheet).toContainText('19:00');
  });

  await test.step('The café has his request', async () => {
    // The request is awaited from before the taps that cause it and read after them.
    const sent = page.waitForRequest('**/api/sign-up');
    await sheet.getByRole('button', { name: 'Забронировать' }).tap();
    await page.getByRole('button', { name: 'Да', exact: true }).tap();
    const tomorrow = new Date(Date.now() + 24 * 60 * 60 * 1000);
    // The Swedish format gives year-month-day, and the fixed zone keeps the day from depending on
    // the machine that runs the test.
    const day = new Intl.DateTimeFormat('sv', { timeZone: 'Europe/Moscow' }).format(tomorrow);
    // Number drops the leading zeros that the request doesn't have: "2031-03-07" becomes "2031-3-7
    // 19:00".
    const sign_up_at = `${day.split('-').map(Number).join('-')} 19:00`;
    expect((await sent).postDataJSON()).toMatchObject({ sign_up_at, salePointId: 'rubinshteina' });
    await expect(page.getByRole('alertdialog', { name: 'Заявка принята!' })).toBeVisible();
  });
});
