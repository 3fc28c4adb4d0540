import type { Locator, Page } from '@playwright/test';
import { expect, test } from './support/app';
import { Menus } from './support/menus';
import { startSignedIn } from './support/session';

const WITHOUT_SAVED_CARDS = '79000000002';

/** The way of an order from the menu to the bank. */
class Ordering {
  readonly current: Locator;
  readonly bank;
  readonly sheet: Locator;

  constructor(private readonly page: Page) {
    this.current = new Menus(page).current;
    this.bank = page.frameLocator('iframe[title="Страница банка"]');
    this.sheet = page.locator('ion-modal:not(.overlay-hidden)').last();
  }

  async openMenu(category: string): Promise<void> {
    await new Menus(this.page).tab('Меню').tap();
    await this.arriveAt('Меню');
    await this.current.getByText(category, { exact: true }).tap();
    await this.arriveAt(category);
  }

  /** While one page slides over another, both are there. */
  async arriveAt(title: string): Promise<void> {
    await expect(this.current.locator('ion-title').getByText(title, { exact: true })).toBeVisible();
    await expect(this.current).toHaveCount(1);
  }

  async goOn(): Promise<void> {
    await this.current.getByRole('button', { name: 'Оформить заказ' }).tap();
  }

  /** From the question of the first dish to the checkout. */
  async collect(): Promise<void> {
    await this.sheet.getByText('Самовывоз', { exact: true }).tap();
    await this.sheet.getByText('Выбрать адрес самовывоза').tap();
    await this.sheet.getByText('На Рубинштейна').first().tap();
    await this.sheet.getByRole('button', { name: 'Продолжить' }).tap();
    await this.goOn();
    await this.arriveAt('Корзина');
    await this.goOn();
    await this.arriveAt('Оформление заказа');
  }

  async pay(card: string): Promise<void> {
    await this.bank.getByRole('button', { name: card, exact: true }).tap();
    await this.bank.getByRole('button', { name: 'Оплатить', exact: true }).tap();
  }
}

test('a guest has breakfast brought to his door, pays by card and follows the order', async ({
  page,
  request,
}) => {
  const order = new Ordering(page);
  let number = '';

  await test.step('He chooses a dish, then how and where he wants it', async () => {
    await page.goto(await startSignedIn(request));
    await order.openMenu('Завтраки');
    await order.current.locator('app-shop-product', { hasText: 'Овсянка' }).getByText('290 ₽').tap();
    await order.sheet.getByText('Доставка', { exact: true }).tap();
    await order.sheet.getByText('Выбрать адрес доставки').tap();
    await order.sheet.getByText('Ломоносова').tap();
    await order.sheet.getByRole('button', { name: 'Продолжить' }).tap();
  });

  await test.step('The cart tells that one dish is too little, and he takes another', async () => {
    await order.goOn();
    await order.arriveAt('Корзина');
    await expect(order.current.getByText('доставляем заказы от 500 ₽')).toBeVisible();
    await order.current.getByRole('button', { name: 'Больше' }).first().tap();
    await expect(order.current.getByText('доставляем заказы от 500 ₽')).toBeHidden();
    await order.goOn();
    await order.arriveAt('Оформление заказа');
  });

  await test.step('He pays with a card that the café does not know, and that asks for a code', async () => {
    await order.current.getByText('Способ оплаты').tap();
    await order.sheet.getByText('Картой онлайн').tap();
    await order.sheet.getByRole('radio', { name: 'Оплатить другой картой' }).tap();
    await order.sheet.getByText('Сохранить').tap();
    await order.sheet.getByRole('button', { name: 'Применить' }).tap();
    await expect(order.current.getByText('Другой картой')).toBeVisible();
    await order.goOn();
    await order.pay('спросит код');
    await order.bank.getByLabel('Код').fill('111');
    await order.bank.getByRole('button', { name: 'Подтвердить' }).tap();
    await expect(order.sheet).toContainText('скоро привезём');
    number = await order.sheet.locator('.number').innerText();
    await order.sheet.getByRole('button', { name: 'Закрыть' }).tap();
    await expect(page).toHaveURL(/#\/main$/);
  });

  await test.step('In the history he sees it on its way, then done, with his bonuses', async () => {
    const receipt = () => order.current.locator('app-receipt', { hasText: number });
    await page.goto('/#/purchase/list');
    await expect(receipt()).toContainText(/Новый|Готовится/);
    await expect(async () => {
      await page.reload();
      await expect(receipt()).toContainText('Выполнен', { timeout: 3000 });
    }).toPass({ timeout: 60_000 });
    await expect(receipt()).toContainText(/\+\d+ бонусов/);
  });
});

test('a guest whose card is refused, whose bank is silent and whose phone dies pays once', async ({
  page,
  request,
}) => {
  const order = new Ordering(page);
  const payments: string[] = [];
  page.on('request', (sent) => {
    if (sent.url().endsWith('/shop-place-order')) {
      payments.push(sent.url());
    }
  });

  await test.step('He collects a coffee', async () => {
    await page.goto(await startSignedIn(request, WITHOUT_SAVED_CARDS));
    await order.openMenu('Кофе');
    await order.current.locator('app-shop-product', { hasText: 'Эспрессо' }).getByText('₽').first().tap();
    await order.collect();
  });

  await test.step('A refused card leaves his order as it was', async () => {
    await order.goOn();
    await order.pay('откажет');
    await order.bank.getByRole('button', { name: 'Вернуться в приложение' }).tap();
    await expect(page.locator('ion-alert')).toContainText('Попробуйте еще раз');
    await page.getByRole('button', { name: 'OK' }).tap();
  });

  await test.step('A bank that does not answer keeps nobody', async () => {
    await order.goOn();
    await order.pay('не ответит');
    await expect(order.bank.getByText('Ждём ответа')).toBeVisible();
    await order.sheet.getByRole('button', { name: 'Закрыть' }).tap();
    await expect(page.locator('ion-alert')).toContainText('Платить второй раз не нужно');
    await page.getByRole('button', { name: 'Позже' }).tap();
  });

  await test.step('The next tap asks before a new order begins', async () => {
    await order.goOn();
    await page.getByRole('button', { name: 'Новый заказ' }).tap();
    await expect.poll(() => payments).toHaveLength(3);
  });

  await test.step('The phone dies as the bank takes the money; the app tells so when it is back', async () => {
    await order.pay('оплатит');
    await expect(order.bank.getByText('Оплачено')).toBeVisible();
    await page.reload();
    await expect(order.sheet).toContainText('Заберите заказ');
    await order.sheet.getByRole('button', { name: 'Закрыть' }).tap();
    // It leads to the main page as it goes.
    await expect(order.sheet).toHaveCount(0);
    await page.goto('/#/shop/cart');
    await expect(order.current.getByText('Ваша корзина пуста')).toBeVisible();
    expect(payments).toHaveLength(3);
  });
});

test('a guest who has paid in one tab does not pay for the same coffee in another', async ({
  page,
  context,
  request,
}) => {
  const order = new Ordering(page);
  let other: Page;
  let otherOrder: Ordering;
  let orders = 0;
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
    const anew = other.waitForEvent('load', { timeout: 20_000 });
    await otherOrder.goOn();
    await anew;
    await otherOrder.arriveAt('Оформление заказа');
    await expect(otherOrder.current.getByRole('button', { name: 'Оформить заказ' })).toBeDisabled();
    expect(orders).toBe(1);
  });
});

test.describe('where two brands cook', () => {
  test.use({ shop: 'brands' });

  test('a guest who begins with the menu chooses the bakery once, and may think better of it', async ({
    page,
    request,
  }) => {
    const order = new Ordering(page);
    const take = (dish: string) =>
      order.current.locator('app-shop-product', { hasText: dish }).getByText('₽').last().tap();

    await test.step('At his first dish he says whose food it is to be, and gets that menu', async () => {
      await page.goto(await startSignedIn(request));
      await order.openMenu('Выпечка');
      await take('Круассан');
      await order.arriveAt('Выберите кухню');
      await order.current.getByRole('button', { name: 'Пекарня' }).tap();
      await order.arriveAt('Меню');
      await expect(order.current.getByText('Завтраки')).toHaveCount(0);
    });

    await test.step('Nobody asks again, and he orders', async () => {
      await order.current.getByText('Выпечка', { exact: true }).tap();
      await order.arriveAt('Выпечка');
      await take('Круассан');
      await order.collect();
      await order.goOn();
      await expect(order.sheet).toContainText('Заберите заказ');
      await order.sheet.getByRole('button', { name: 'Закрыть' }).tap();
    });

    await test.step('From the main page he may choose the other brand', async () => {
      await expect(page).toHaveURL(/#\/main$/);
      await order.openMenu('Завтраки');
      await take('Овсянка');
      await order.arriveAt('Выберите кухню');
    });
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
    await order.sheet.getByText('Доставка', { exact: true }).tap();
    await order.sheet.getByText('Выбрать адрес доставки').tap();
    await order.sheet.getByText('Ломоносова').tap();
    await order.sheet.getByRole('button', { name: 'Продолжить' }).tap();
    await order.goOn();
    await order.arriveAt('Корзина');
    await order.goOn();
    await order.arriveAt('Оформление заказа');
  });

  await test.step('On the other he begins an order that he would fetch', async () => {
    const context = await browser.newContext({ ...contextOptions, baseURL });
    await context.route('**/tracker', (route) => route.abort());
    const other = await context.newPage();
    await other.goto(`${await startSignedIn(request)}#/shop/product-list/coffee`);
    await new Ordering(other).current.getByText('160 ₽').tap();
    const told = other.waitForResponse('**/api/set-state');
    await new Ordering(other).sheet.getByText('Самовывоз', { exact: true }).tap();
    await told;
    await context.close();
  });

  await test.step('The first phone’s order is brought to his door', async () => {
    await order.goOn();
    await expect(order.sheet).toContainText('скоро привезём');
    await order.sheet.getByRole('button', { name: 'Закрыть' }).tap();
    await expect(order.sheet).toHaveCount(0);
    await page.goto('/#/purchase/list');
    await order.current.locator('app-receipt', { hasText: 'Лосось' }).first().tap();
    await expect(order.sheet).toContainText('Ломоносова');
  });
});
