/*
 * Follows a buyer through what his codes and bonuses do: the code shown at the till, the code of a
 * bank card, a gift to a friend and a promo code. The pictures are read with scan and compared
 * with the digits beneath them. In the first test the order of steps matters: a code must have
 * been shown once before the connection is taken away, and the routes that break it stay in force
 * for the steps after.
 */
import { expect, test } from './support/app';
import { MainScreen } from './support/main-screen';
import { Menus } from './support/menus';
import { scan } from './support/scanner';
import { startSignedIn } from './support/session';

// The plain look has a button that pays by card.
test.use({ edition: 'none' });

test('a buyer shows his code at the till, with and without a connection', async ({ page, request }) => {
  const menus = new Menus(page);
  const digits = page.locator('#order-code-modal-page-number-code');
  await page.goto(await startSignedIn(request));

  await test.step('The scanner reads both pictures, and the cashier the same digits', async () => {
    const answer = page.waitForResponse('**/order-code-generate');
    await menus.tab('Мой код').click();
    await answer;
    // The digits and the pictures are read one after the other, and the code may be redrawn in
    // between; the whole block is tried again until both agree.
    await expect(async () => {
      const code = (await digits.innerText()).trim();
      expect(code).toMatch(/^\d{13}$/);
      expect(await scan(page)).toEqual({ QRCode: code, EAN13: code });
    }).toPass();
    await page.getByRole('button', { name: 'Закрыть' }).click();
    await expect(page.locator('ion-modal')).toHaveCount(0);
  });

  // A handler that returns without answering leaves the request pending for good, while abort
  // fails it at once. The app has to show the last code in both cases.
  for (const [state, answer] of [
    ['hangs', () => undefined],
    ['is gone', 'abort'],
  ] as const) {
    await test.step(`The last code is there at once when the connection ${state}`, async () => {
      // Playwright asks the route added last first, so the abort of the second round wins over the
      // silence of the first.
      await page.route('**/api/**', (route) => (answer === 'abort' ? route.abort() : answer()));
      await menus.tab('Мой код').click();
      await expect(digits).toBeVisible();
      await expect(async () => {
        const code = (await digits.innerText()).trim();
        expect(await scan(page)).toEqual({ QRCode: code, EAN13: code });
      }).toPass();
      // No alert may tell of the failed request, as the buyer has a code he can use.
      await expect(page.locator('ion-alert')).toHaveCount(0);
      await page.getByRole('button', { name: 'Закрыть' }).click();
      await expect(page.locator('ion-modal')).toHaveCount(0);
    });
  }

  await test.step('A refused code is gone, and the old one with it', async () => {
    const refusal = { success: false, error_description: 'Карта заблокирована' };
    // Added after the routes that match the whole API, this one answers in their stead: the
    // refusal arrives although everything else is still cut off.
    await page.route('**/api/order-code-generate', (route) => route.fulfill({ json: refusal }));
    await menus.tab('Мой код').click();
    await expect(page.getByRole('alertdialog')).toContainText('Карта заблокирована');
    // Unlike a lost connection, a refusal must not fall back on the code remembered from before.
    await expect(digits).toHaveCount(0);
  });
});

test('a buyer pays with the code of the bank card he chooses', async ({ page, request }) => {
  await page.goto(await startSignedIn(request));
  await new MainScreen(page).button('Оплатить картой').click();
  await page.getByRole('radio', { name: '4276 **** **** 1083' }).click();
  await page.getByRole('button', { name: 'Применить' }).click();
  // One sheet left means that the choice of cards has closed above the code.
  await expect(page.locator('ion-modal')).toHaveCount(1);
  await expect(page.getByRole('button', { name: 'Банковская карта Visa •••• 1083' })).toBeVisible();
  await expect(async () => {
    expect((await scan(page))['QRCode']).toMatch(/^\d{13}$/);
  }).toPass();
});

test('a buyer gives bonuses to a friend and gets some for a promo code', async ({ page, request }) => {
  const menus = new Menus(page);
  const give = page.locator('app-invite-friend').getByRole('button', { name: 'Подарить бонусы' });
  const friend = page.getByRole('textbox', { name: 'Имя или номер телефона' });
  const gifts: unknown[] = [];
  // Listens from before the first tap, so that a gift sent twice would be counted twice.
  page.on('request', (sent) => {
    if (sent.url().endsWith('/present-bonus')) {
      gifts.push(sent.postDataJSON());
    }
  });
  await page.goto(await startSignedIn(request));

  await test.step('The gift waits for a friend whose number stands on the screen', async () => {
    await menus.chooseAside('Подарить бонусы');
    // Typed key by key, as the field reworks the number on the way: the leading 8 goes, and
    // "89000000002" becomes "9000000002".
    await friend.pressSequentially('89000000002');
    // A browser has no contacts that its settings could allow.
    await expect(page.locator('app-invite-friend')).not.toContainText('Предоставьте');
    await expect(friend).toHaveValue('9000000002');
    await page.getByRole('textbox', { name: 'Количество бонусов' }).fill('50');
    await expect(give).toBeEnabled();
    // End puts the caret behind the last digit, so that Backspace takes that one and leaves nine.
    // The button must go then and return with the tenth.
    await friend.press('End');
    await friend.press('Backspace');
    await expect(give).toHaveCount(0);
    await friend.press('2');
  });

  await test.step('Impatient taps give once', async () => {
    await expect(give).toBeEnabled();
    // Both clicks happen within one call in the page, with no time between them for a server's
    // answer. Two clicks by Playwright would be too slow to test this.
    await give.evaluate((button) => {
      (button as HTMLElement).click();
      (button as HTMLElement).click();
    });
    await expect(page.getByText('Подарено 50 бонусов')).toBeVisible();
    // Comparing the whole array checks the number of gifts as well; the phone has got the
    // country's 7 in front.
    expect(gifts).toEqual([{ awarded_phone: '79000000002', bonus_amount: 50 }]);
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(page).toHaveURL(/#\/main$/);
  });

  await test.step('A code with a typo is explained, the right one counts', async () => {
    await menus.chooseAside('Ввести промокод');
    const code = page.getByRole('textbox', { name: 'Промокод' });
    const apply = page.getByRole('button', { name: 'Применить' });
    await code.fill('COFEE');
    await apply.click();
    await page.getByRole('button', { name: 'OK' }).click();
    // The explanation has to remain on the page itself once the dialog is closed.
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    await expect(page.locator('#promocode-page').getByText('Такого промокода нет')).toBeVisible();

    await code.fill('123456789');
    await apply.click();
    await expect(page.getByText('Промокод успешно применен')).toBeVisible();
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(page).toHaveURL(/#\/main$/);
  });
});
