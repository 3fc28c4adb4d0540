/*
 * Plays three visits of a guest through the whole app in a phone-sized browser: registering a card
 * from an offer, answering a pop-up over the sign-in sheet, and voting in a poll on the main page.
 * The helper classes wrap the page for each part of the screen, so the steps read as taps and
 * typed text. Steps within a test build on one another: the first test signs in with the very
 * phone it has just registered, then reloads that same page.
 */
import { expect, test } from './support/app';
import { MainScreen } from './support/main-screen';
import { Menus } from './support/menus';
import { SignIn } from './support/sign-in';
import { Widget } from './support/widget';

test.describe('on a first visit', () => {
  // Holds for this group only; the two tests below it run with the fixture's own default.
  test.use({ hasOffers: true });

  test('a guest takes the offer, and signs in with his new card', async ({ page }) => {
    const widget = new Widget(page);
    await page.goto('/');

    await test.step('The offer leads to the registration', async () => {
      await widget.button('Забрать бонусы').tap();
      await expect(widget.button('Получить карту')).toBeDisabled();
    });
    await test.step('The form opens its button once everything is there', async () => {
      await widget.field('Имя').fill('Олег');
      // The number is typed in two goes with a visit to another field between them. The second tap
      // lands near the field's left edge, yet the new digits must follow the old: 8916 and 1112233
      // lose the leading 8 and read +7 (916) 111 - 22 - 33.
      await widget.field('Номер телефона').tap();
      // Out of habit with the 8 that the field doesn't need.
      await page.keyboard.type('8916');
      await widget.field('Имя').tap();
      await widget.field('Номер телефона').tap({ position: { x: 20, y: 20 } });
      await page.keyboard.type('1112233');
      await expect(widget.field('Номер телефона')).toHaveValue('+7 (916) 111 - 22 - 33');
      await page.getByRole('checkbox', { name: 'Согласие' }).tap();
      await widget.button('Получить карту').tap();
      await expect(widget.text('Олег, карта готова')).toBeVisible();
      await widget.button('Отлично').tap();
      await widget.expectGone();
    });
    await test.step('The phone is known to the app, bonuses included', async () => {
      const main = new MainScreen(page);
      await main.button('Войти').click();
      const signIn = new SignIn(page);
      await signIn.typePhone('9161112233');
      await signIn.typeCode('111');
      await signIn.expectClosed();
      await expect(main.card).toContainText('Олег');
      await expect(main.card).toContainText('200');
    });
    await test.step('The next visit is left in peace', async () => {
      // Waiting starts before the reload, since an answer that came earlier than the listener
      // would be missed. The empty list in the check matches only an empty list, so any action
      // fails it.
      const visit = page.waitForResponse((answer) => !!answer.request().postData()?.includes('ecom_visit"'));
      await page.reload();
      expect(await (await visit).json()).toMatchObject({ actions: [] });
    });
  });
});

test('a pop-up over an open sheet can be filled in, above the keyboard', async ({ page }) => {
  const widget = new Widget(page);
  await page.goto('/');
  await new MainScreen(page).button('Войти').click();
  await expect(new SignIn(page).phone).toBeFocused();
  await widget.show('cake-order');
  await widget.field('Сколько гостей').tap();
  await page.keyboard.type('8');
  await widget.button('Дальше').tap();

  await test.step('The keyboard leaves the field in sight, and the widget at its size', async () => {
    const email = widget.field('Почта');
    await email.tap();
    // Measured at full height, to be compared once the keyboard has taken its share: the height
    // falls from 844 to 400 while the width stays 390, so the field has no reason to change.
    const { width } = (await email.boundingBox())!;
    await page.setViewportSize({ width: 390, height: 400 });
    await expect(email).toBeInViewport({ ratio: 1 });
    expect((await email.boundingBox())!.width).toBe(width);
    await page.keyboard.type('me@home');
    await expect(email).toHaveValue('me@home');
    await page.setViewportSize({ width: 390, height: 844 });
  });
  await test.step("The phone's back button takes the pop-up away, and nothing else", async () => {
    await new Menus(page).goBack();
    await widget.expectGone();
    await expect(new SignIn(page).phone).toBeVisible();
  });
});

test('a guest votes in the main page', async ({ page }) => {
  await page.goto('/');
  // This poll is part of the page itself, so it is sought inside its own element and not through
  // the pop-up's helper.
  const poll = page.locator('main-page-block-widget');
  await poll.getByRole('button', { name: 'Раф' }).tap();
  await poll.getByRole('button', { name: 'Голосую' }).tap();
  await expect(poll.getByText('Голос учтён')).toBeVisible();
});
