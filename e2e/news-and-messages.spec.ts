/*
 * Follows what a guest reads and writes: news articles, push messages, a complaint with photos,
 * praise for an order and a post in a social network. Several tests hold back or break a chosen
 * request with a route and act in the meantime, which fixes an order that would otherwise depend
 * on the speed of the network. The short helpers at the top find the sheet, the alert, a button or
 * the page that is not hidden. Whatever listens for an event or a request is set up before the tap
 * that causes it.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/app';
import { startByNotification } from './support/phone';
import { startSignedIn } from './support/session';

/**
 * Sheets can lie on top of each other, and the last one in the document is taken.
 */
const sheet = (page: Page) => page.locator('ion-modal').last();
const alert = (page: Page) => page.getByRole('alertdialog');
/**
 * The exact name keeps a button apart from others whose longer names contain the same words.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** A page keeps the one before it alive. */
const shown = (page: Page, selector: string) => page.locator(`${selector}:not(.ion-page-hidden)`);

async function open(page: Page, address: string): Promise<void> {
  // The name of the buyer shows that the main page has been filled. Only then is the address
  // changed, so that the move does not run into the start.
  await expect(page.locator('app-main')).toContainText('Анна');
  await page.evaluate((hash) => (location.hash = hash), address);
}

test('a guest reads the news and orders from it', async ({ page, request }) => {
  await page.goto(await startSignedIn(request));
  await open(page, '#/content/list/news');

  await test.step('A lesson plays inside its article', async () => {
    await page.getByRole('button', { name: /Сердце на капучино/ }).tap();
    // Attached is enough here: the text must be in the frame, but need not be in view.
    await expect(sheet(page).frameLocator('iframe').getByText('Взбейте молоко')).toBeAttached();
    await page
      .locator('ion-backdrop')
      .last()
      .tap({ position: { x: 200, y: 60 } });
    await expect(page.locator('ion-modal')).toHaveCount(0);
  });
  await test.step('A button in the text leads to the menu; the article has its own look', async () => {
    // Set only after the first article has been read, so the style is added just to articles
    // opened from here on.
    await page.route('**/api/content-item', async (route) => {
      const answer = (await (await route.fetch()).json()) as { item: object };
      const custom_css = '.content__info { padding: 7px } p { margin: 9px }';
      await route.fulfill({ json: { ...answer, item: { ...answer.item, custom_css } } });
    });
    await page.getByRole('button', { name: /Вечера у камина/ }).tap();
    // The values 7 and 9 pixels come from the style added above, so finding them shows that the
    // article's own rules win.
    await expect(sheet(page).locator('.content__info')).toHaveCSS('padding-top', '7px');
    await expect(sheet(page).locator('.content__description p').nth(1)).toHaveCSS('margin-top', '9px');
    await sheet(page).getByText('Заказать домой').tap();
    await expect(page).toHaveURL(/#\/shop\/category-list/);
    await expect(page.locator('ion-modal')).toHaveCount(0);
  });
});

test('a tapped notification opens the messages, and a message the right screen', async ({
  page,
  request,
}) => {
  await startByNotification(page);
  await page.route('**/api/app-start', async (route) => {
    const answer = (await (await route.fetch()).json()) as { style: object };
    // The colour comes in as decimal numbers and must reach the status bar as hex: 255 is ff, 99
    // is 63 and 71 is 47, which makes #ff6347.
    const style = { ...answer.style, navBackgroundColor: 'rgb(255 99 71)' };
    await route.fulfill({ json: { ...answer, style } });
  });
  const devices: unknown[] = [];
  await page.route('**/api/add-push-device', async (route) => {
    // Notes what the app sends and passes the request on, so the registration still reaches the
    // backend.
    devices.push(route.request().postDataJSON());
    await route.fallback();
  });
  await page.goto(await startSignedIn(request));
  await expect(sheet(page)).toContainText('круассан к любому кофе');
  // An array must match in length too, so a device that was registered twice would fail.
  expect(devices).toMatchObject([{ id: 'phone-1' }]);
  await expect(page.locator('html')).toHaveAttribute('data-status-bar', '#ff6347');

  await test.step('Older messages come on request', async () => {
    await expect(sheet(page).locator('app-message-item')).toHaveCount(3);
    // The fourth message joins the three that are there and does not replace them.
    await button(page, 'Показать предыдущие').tap();
    await expect(sheet(page).locator('app-message-item')).toHaveCount(4);
  });
  await test.step('The button of a message closes the list and opens its article', async () => {
    await button(page, 'Читать').tap();
    await expect(shown(page, 'app-content-show')).toContainText('горит камин');
    await expect(page.locator('ion-modal')).toHaveCount(0);
  });
  await test.step('Nothing is unread any more', async () => {
    await expect(
      shown(page, 'app-content-show').getByRole('button', { name: 'Сообщения', exact: true }),
    ).toBeVisible();
  });
});

test('messages that a guest did not wait for stay unread', async ({ page, request }) => {
  await page.goto(await startSignedIn(request));
  await expect(page.locator('app-main')).toContainText('Анна');
  let answer!: () => void;
  const isWaitedFor = new Promise<void>((resolve) => (answer = resolve));
  // Holds only the first request for the list. The second opening at the end of the test gets its
  // answer without waiting.
  await page.route('**/api/push-notification-list', (route) => isWaitedFor.then(() => route.fallback()), {
    times: 1,
  });
  await page.getByRole('button', { name: /^Сообщения/ }).tap();
  await expect(page.locator('app-messages-list')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // The late answer is awaited after the sheet has closed, so the app has had it before the
  // messages are looked at again.
  const late = page.waitForResponse('**/api/push-notification-list');
  answer();
  await late;
  await page.getByRole('button', { name: /^Сообщения/ }).tap();
  await expect(sheet(page).locator('.unread').first()).toBeVisible();
});

test('a complaint with three photos survives a bad connection', async ({ page, request }) => {
  // The line break is part of the test: the second line is looked for in the message that was
  // sent.
  const words = 'Кофе остыл, пока его несли,\nа в булочке не было корицы.';
  await page.goto(await startSignedIn(request));
  await expect(page.locator('app-main')).toContainText('Анна');
  await page.getByRole('button', { name: /^Сообщения/ }).tap();
  await button(page, 'Написать нам').tap();
  await sheet(page).getByRole('radio', { name: '2', exact: true }).tap();
  await sheet(page).getByRole('textbox', { name: 'Ваш отзыв' }).fill(words);

  await test.step('A photo that gets lost on its way is sent again', async () => {
    let lost = 0;
    // The count is 0 at the first upload, which is cut off, and above 0 at each one after it. The
    // test does not attach that photo again, so the app has to repeat the upload itself.
    await page.route('**/api/upload-image', (route) => (lost++ ? route.fallback() : route.abort()));
    for (const name of ['vk', 'odk', 'fb']) {
      await button(page, 'Прикрепить фото').tap();
      // The chooser opens during the tap, so the waiting has to begin before it.
      const choosing = page.waitForEvent('filechooser');
      await button(page, 'Выбрать изображение').tap();
      await (await choosing).setFiles(`public/img/social-list/${name}.png`);
      await expect(alert(page)).toHaveCount(0);
    }
  });
  await test.step('A failed sending leaves the form as it was', async () => {
    // Fails once only. The form must then still hold all three photos, as the next step sends it
    // without filling in anything.
    await page.route('**/api/send-brand-rating-with-image', (route) => route.abort(), { times: 1 });
    await button(page, 'Отправить').tap();
    await expect(alert(page)).toContainText('Проверьте стабильность подключения');
    await button(page, 'OK').tap();
    await expect(alert(page)).toHaveCount(0);
    await expect(sheet(page).getByRole('img', { name: 'Ваше фото' })).toHaveCount(3);
  });
  await test.step('The second try arrives whole, though he closes the form too early', async () => {
    let arrive!: () => void;
    const closed = new Promise<void>((resolve) => (arrive = resolve));
    // Holds the sending until arrive is called, so Escape falls between the tap and the answer.
    await page.route('**/api/send-brand-rating-with-image', (route) => closed.then(() => route.fallback()));
    await button(page, 'Отправить').tap();
    await page.keyboard.press('Escape');
    await expect(page.locator('ion-modal')).toHaveCount(1);
    arrive();
    await expect(alert(page)).toContainText('Ваш отзыв принят.');
    await button(page, 'OK').tap();
    // The first message in the list has to be the new one, with both its text and its three
    // photos.
    const sent = sheet(page).locator('app-message-item').first();
    await expect(sent).toContainText('а в булочке не было корицы.');
    await expect(sent.getByRole('button', { name: 'Показать фото целиком' })).toHaveCount(3);
  });
});

test('praise for an order belongs to it, however quickly it is sent', async ({ page, request }) => {
  await page.goto(await startSignedIn(request));
  await open(page, '#/purchase/list');
  await page
    .getByRole('button', { name: /^Подробнее о покупке/ })
    .first()
    .tap();
  let answer!: () => void;
  const isWaitedFor = new Promise<void>((resolve) => (answer = resolve));
  // The list of purchases is kept waiting until the praise has been sent off by the tap. The
  // purchase must be named in it all the same.
  await page.route('**/api/purchase-list', (route) => isWaitedFor.then(() => route.fallback()));
  await button(page, 'Отзыв').tap();
  const sending = page.waitForRequest('**/api/send-brand-rating-with-image');
  await button(page, 'Отправить').tap();
  answer();
  // The identifier may be any string, but it has to be there, and the type must say that the
  // praise is for a delivery.
  expect((await sending).postDataJSON()).toMatchObject({ type: 'delivery', purchase_id: expect.any(String) });
});

test('a post earns its bonus once', async ({ page, request, context }) => {
  await page.goto(await startSignedIn(request));
  await open(page, '#/social/earn_bonus_item/post/ok-post');
  const task = shown(page, 'app-feedback');
  /** Taps a button that opens a page of the network, and one on that page. */
  const goThrough = async (step: string, answer: string) => {
    // The network's page opens during the tap, so it is awaited from before; a page that opened
    // earlier would be missed.
    const opening = context.waitForEvent('page');
    await task.getByRole('button', { name: step }).tap();
    await (await opening).getByText(answer).tap();
  };

  await test.step('Without his consent nothing can be published', async () => {
    await goThrough('Войти', 'Отказаться');
    // After the refusal the second page has to close, which leaves the app's own. Only then is the
    // state of the button worth reading.
    await expect.poll(() => context.pages().length).toBe(1);
    await expect(task.getByRole('button', { name: 'Разместить' })).toBeDisabled();
  });
  await test.step('The page of the network closes by itself, and the bonus is there', async () => {
    await goThrough('Войти', 'Разрешить');
    // A consent that was given cannot be asked for again, and the button for publishing becomes
    // the next one to use.
    await expect(task.getByRole('button', { name: 'Войти' })).toBeDisabled();
    await goThrough('Разместить', 'Опубликовать');
    await expect(alert(page)).toContainText('Начислено +70 бонусов в подарок');
    await button(page, 'OK').tap();
  });
  await test.step('The task is done', async () => {
    await expect(page).toHaveURL(/earn_bonus_list/);
    // Once the bonus is paid the entry in the list is disabled, so the same post cannot be started
    // from there again.
    await expect(task.getByRole('button', { name: 'odnoklassniki' }).last()).toBeDisabled();
  });
});
