/*
 * Plays whole purchases, from the first dish to the number of the order, mostly through the
 * Ordering helper. Where it matters what really leaves the browser, a listener for requests is set
 * up before the first navigation, and its count or list is held against what the screen says. The
 * steps of a test share one page, one cart and these counters, so they only work in their order.
 * The last tests run in a shop with two brands, where a dish may first need a kitchen.
 */
import { expect, test } from './support/app';
import { Menus } from './support/menus';
import { Ordering, WITHOUT_SAVED_CARDS } from './support/ordering';
import { startSignedIn } from './support/session';

test('a guest has breakfast brought to his door, pays by card and follows the order', async ({
  page,
  request,
}) => {
  const order = new Ordering(page);
  // Filled in while the sheet with the number is open, and read in the history step to find this
  // order's receipt.
  let number = '';
  const tracked: string[] = [];
  // Set up before the first page load, since the test also checks the very first events.
  page.on('request', (sent) => {
    if (sent.url().endsWith('/tracker')) {
      const events = sent.postDataJSON() as { ecom_event_name: string; payload?: { code?: string } }[];
      // One request may bring several events. Each is kept under the code of its payload if it has
      // one, otherwise under its own name, so the list mixes both kinds.
      tracked.push(...events.map((event) => event.payload?.code ?? event.ecom_event_name));
    }
  });

  await test.step('He chooses a dish, then how and where he wants it', async () => {
    await page.goto(await startSignedIn(request));
    await order.openMenu('Завтраки');
    await order.current.locator('app-shop-product', { hasText: 'Овсянка' }).getByText('290 ₽').tap();
    await order.haveItDelivered();
  });

  await test.step('The cart tells that one dish is too little, and he takes another', async () => {
    await order.goOn();
    await order.arriveAt('Корзина');
    await expect(order.current.getByText('доставляем заказы от 500 ₽')).toBeVisible();
    // One porridge costs 290 and falls short of 500. Two make 580, so the notice has to go.
    await order.current.getByRole('button', { name: 'Больше' }).first().tap();
    await expect(order.current.getByText('доставляем заказы от 500 ₽')).toBeHidden();
    await order.goOn();
    await order.arriveAt('Оформление заказа');
  });

  await test.step('The tracker has followed him from his first visit on', async () => {
    // The tracker sends in its own time, so the list is polled until the checkout's event is in.
    // Only then is it certain that the first two entries are there to be compared.
    await expect.poll(() => tracked).toContain('select_payment_method');
    expect(tracked.slice(0, 2)).toEqual(['ecom_visit', 'main']);
  });

  await test.step('He pays with a card that the café does not know, and that asks for a code', async () => {
    await order.current.getByText('Способ оплаты').tap();
    await order.sheet.getByText('Картой онлайн').tap();
    await order.sheet.getByRole('radio', { name: 'Оплатить другой картой' }).tap();
    await order.sheet.getByText('Сохранить').tap();
    await order.sheet.getByRole('button', { name: 'Применить' }).tap();
    // The choice has to show on the checkout before he orders, as the sheet may still be closing.
    await expect(order.current.getByText('Другой картой')).toBeVisible();
    await order.goOn();
    await order.pay('спросит код');
    await order.bank.getByLabel('Код').fill('111');
    await order.bank.getByRole('button', { name: 'Подтвердить' }).tap();
    await expect(order.sheet).toContainText('скоро привезём');
    // Read before the sheet closes, because the number is gone from the screen with it.
    number = await order.sheet.locator('.number').innerText();
    await order.sheet.getByRole('button', { name: 'Закрыть' }).tap();
    await expect(page).toHaveURL(/#\/main$/);
  });

  await test.step('In the history he sees it on its way, then done, with his bonuses', async () => {
    const receipt = () => order.current.locator('app-receipt', { hasText: number });
    await page.goto('/#/purchase/list');
    // The order moves on while the test runs, so any of the three early states will do.
    await expect(receipt()).toContainText(/Новый|Готовится|В пути/);
    // Each try reloads the page and gives the receipt three seconds to say "Выполнен". The tries
    // go on for a minute at most.
    await expect(async () => {
      await page.reload();
      await expect(receipt()).toContainText('Выполнен', { timeout: 3000 });
    }).toPass({ timeout: 60_000 });
    await expect(receipt()).toContainText(/\+\d+ бонусов/);
  });
});

// tapTwice is given the name of an event besides the button. Those used here mark the moments when
// something new lies under the finger: a finished page change, a sheet that has gone or one that
// has come.
test('a guest who taps everything twice orders what he has read, and says what he means', async ({
  page,
  request,
}) => {
  const order = new Ordering(page);
  let orders = 0;
  // The comparison gives true or false, which Number turns into 1 or 0, so only requests that
  // place an order are counted.
  page.on('request', (sent) => (orders += Number(sent.url().endsWith('/shop-place-order'))));
  const orderButton = order.current.getByRole('button', { name: 'Оформить заказ' });
  await page.goto(`${await startSignedIn(request)}#/shop/product-list/lunch`);
  await order.current.locator('app-shop-product', { hasText: 'Лосось' }).getByText('790 ₽').tap();
  // Only the first dish brings the question how he wants it. The two after it go straight into the
  // cart.
  await order.fetchIt();
  await order.current.locator('app-shop-product', { hasText: 'Борщ' }).getByText('₽').last().tap();
  await order.current.locator('app-shop-product', { hasText: 'Паста' }).getByText('₽').last().tap();
  await order.goOn();
  await order.arriveAt('Корзина');

  await test.step('He takes one dish away, and the next one moves up under his finger', async () => {
    const lines = order.current.locator('app-cart-line');
    await expect(lines).toHaveCount(3);
    const borscht = lines.filter({ hasText: 'Борщ' });
    // Borscht has a single portion, so the first tap removes its line and the next line moves up
    // to where the finger is. The second tap must not take a portion from that one: of three lines
    // two have to be left, with the pasta among them.
    await order.tapTwice(borscht.getByRole('button', { name: 'Меньше' }), 'pointerup');
    await expect(borscht).toHaveCount(0);
    await expect(order.current).toContainText('Паста');
    await expect(lines).toHaveCount(2);
  });
  await test.step('The checkout comes under his finger, and then lies free of its sheet', async () => {
    // The cart and the checkout both have a button "Оформить заказ". ionViewDidEnter comes when
    // the checkout has finished sliding in, so a second tap could place an order that he has not
    // read yet. The count of one order at the end rules that out.
    await order.tapTwice(orderButton, 'ionViewDidEnter');
    await order.arriveAt('Оформление заказа');
    await order.current.getByText('Способ оплаты').tap();
    await order.sheet.getByText('Картой онлайн').tap();
    await order.tapTwice(order.sheet.getByRole('button', { name: 'Применить' }), 'didDismiss');
  });
  await test.step('He reads the number of his one order', async () => {
    // didPresent comes when the sheet with the number is fully there. The second tap must neither
    // close it nor order once more.
    await order.tapTwice(orderButton, 'didPresent');
    await expect(order.sheet.locator('.number')).toBeVisible();
    await order.sheet.getByRole('button', { name: 'Закрыть' }).tap();
    await expect(page).toHaveURL(/#\/main$/);
    await expect(order.current).toHaveCount(1);
    expect(orders).toBe(1);
  });
  await test.step('His review waits for his words', async () => {
    // The wait takes the first request that matches. Had the double tap already sent an empty
    // review, that one would be caught and the check of the message would fail.
    const sending = page.waitForRequest('**/api/send-brand-rating-with-image');
    await order.current.getByRole('button', { name: /^Сообщения/ }).tap();
    await order.tapTwice(order.sheet.getByRole('button', { name: 'Написать нам' }), 'didPresent');
    await order.sheet.getByRole('textbox', { name: 'Ваш отзыв' }).fill('Вкусно');
    await order.sheet.getByRole('button', { name: 'Отправить' }).tap();
    expect((await sending).postDataJSON()).toMatchObject({ message: 'Вкусно' });
  });
});

test('a guest who orders from the same open app again and again isn’t asked about the time that he reads', async ({
  page,
  request,
}) => {
  const order = new Ordering(page);
  const takeBreakfast = async () => {
    await order.openMenu('Завтраки');
    await order.current.locator('app-shop-product', { hasText: 'Овсянка' }).getByText('290 ₽').tap();
  };
  // Installed before the app starts, so that the days can pass in one open page without a reload.
  await page.clock.install({ time: new Date('2026-12-25T12:00:00+03:00') });
  await page.goto(await startSignedIn(request));
  await takeBreakfast();
  await order.fetchIt();

  // The hours are counted from the round before, not from the start: 12:00 and one hour is 13:00
  // on the 25th, 24 more lead to the 26th and 72 more to the 29th. Each time the checkout has to
  // offer 13:30, half an hour ahead.
  for (const [pause, hours, time] of [
    ['An hour', 1, '25.12.2026 в 13:30'],
    ['A day', 24, '26.12.2026 в 13:30'],
    ['Three days', 72, '29.12.2026 в 13:30'],
  ] as const) {
    await test.step(`${pause} later he goes to the checkout, reads the time and orders`, async () => {
      await page.clock.fastForward(hours * 3_600_000);
      // The first round orders the breakfast taken before the loop. The later ones come after a
      // placed order and need a new dish.
      if (hours > 1) {
        await takeBreakfast();
      }
      await order.checkOut();
      // The time is checked before the tap, since the test is about ordering exactly what he has
      // read.
      await expect(order.current).toContainText(time);
      await order.goOn();
      // A question would come in place of it.
      await expect(order.sheet).toContainText('Номер заказа');
      await order.sheet.getByRole('button', { name: 'Закрыть' }).tap();
      await expect(page).toHaveURL(/#\/main$/);
    });
  }
});

test('a guest whose card is refused, whose bank is silent and whose phone dies pays once', async ({
  page,
  request,
}) => {
  const order = new Ordering(page);
  // Holds a line for each request that places an order, whether or not the bank takes any money
  // for it.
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
    // The first request of three. The second goes out in the step with the silent bank, and the
    // third only after he has asked for a new order.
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
    // Whether the money was taken is unknown at this point, so the app has to warn him off paying
    // again. He puts the matter off with "Позже".
    await expect(page.locator('ion-alert')).toContainText('Платить второй раз не нужно');
    await page.getByRole('button', { name: 'Позже' }).tap();
  });

  await test.step('The next tap asks before a new order begins', async () => {
    // With a payment still undecided this tap must only bring up the question. The request follows
    // on "Новый заказ".
    await order.goOn();
    await page.getByRole('button', { name: 'Новый заказ' }).tap();
    await expect.poll(() => payments).toHaveLength(3);
  });

  await test.step('The phone dies as the bank takes the money; the app tells so when it is back', async () => {
    await order.pay('оплатит');
    await expect(order.bank.getByText('Оплачено')).toBeVisible();
    // The reload stands for the phone that dies. The running app and the bank's frame are gone, so
    // the news about the order has to come from what was kept or is asked for anew.
    await page.reload();
    await expect(order.sheet).toContainText('Заберите заказ');
    await order.sheet.getByRole('button', { name: 'Закрыть' }).tap();
    // It leads to the main page as it goes.
    await expect(order.sheet).toHaveCount(0);
    // Opened any sooner, the cart could be left again by that move to the main page.
    await page.goto('/#/shop/cart');
    await expect(order.current.getByText('Ваша корзина пуста')).toBeVisible();
    // Still three: after the restart the app has found the paid order without placing another.
    expect(payments).toHaveLength(3);
  });
});

test.describe('where two brands cook', () => {
  // Holds for the tests of this group only; those above run in the usual shop.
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
      // The tap on the croissant led here instead of into the cart, which is why he has to take it
      // a second time in the next step.
      await order.current.getByRole('button', { name: 'Пекарня' }).tap();
      await order.arriveAt('Меню');
      // Checked only after the menu has come in, as a page without any content would pass this as
      // well.
      await expect(order.current.getByText('Завтраки')).toHaveCount(0);
    });

    await test.step('Nobody asks again, and he orders', async () => {
      // Exact, so that a longer text with the same word in it is not taken for the category.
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
      // The choice made for the first order must not hold for the next one, so the porridge brings
      // up the question again.
      await order.arriveAt('Выберите кухню');
    });
  });

  test('a guest who has looked at the kitchen’s banner still says whose croissant he wants', async ({
    page,
    request,
  }) => {
    const order = new Ordering(page);
    const menus = new Menus(page);
    const take = (dish: string) =>
      order.current.locator('app-shop-product', { hasText: dish }).getByText('₽').last().tap();

    await test.step('The banner’s dishes are in all of the menu, too, and there nobody has said whose', async () => {
      await page.goto(await startSignedIn(request));
      await order.current.getByRole('button', { name: 'Завтраки весь день' }).tap();
      await order.arriveAt('Завтраки');
      // This list bears the same title as the banner's, but it belongs to the menu of both brands.
      // The same omelette therefore leads to the choice of a kitchen here.
      await order.openMenu('Завтраки');
      await take('Омлет');
      await order.arriveAt('Выберите кухню');
      await menus.goBack();
      await order.arriveAt('Завтраки');
      await menus.goBack();
    });

    await test.step('He goes on from the banner to all of the menu', async () => {
      await order.current.getByRole('button', { name: 'Завтраки весь день' }).tap();
      await order.arriveAt('Завтраки');
      await order.openMenu('Выпечка');
      await take('Круассан');
      await order.arriveAt('Выберите кухню');
    });

    await test.step('Back at the banner’s dishes, they are the kitchen’s', async () => {
      // The pages in the order in which going back uncovers them: the category, the whole menu,
      // and the banner's dishes beneath both.
      for (const title of ['Выпечка', 'Меню', 'Завтраки']) {
        await menus.goBack();
        await order.arriveAt(title);
      }
      // The dish that asked for a kitchen in the first step now goes straight to the question how
      // he wants it, because the banner has settled whose it is.
      await take('Омлет');
      await expect(order.sheet).toContainText('Как вам удобнее получить заказ?');
    });

    await test.step('The menu of the side asks at once', async () => {
      await menus.goBack();
      // The first step back only closes the sheet. Waiting until it has gone makes the next one
      // leave the page.
      await expect(order.sheet).toHaveCount(0);
      await menus.goBack();
      await menus.chooseAside('Меню и заказ');
      await order.arriveAt('Выберите кухню');
    });
  });
});
