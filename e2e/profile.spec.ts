/*
 * Drives the profile screen in a real browser, from a guest's whole visit down to two phones
 * editing one family. The page objects wrap a Playwright page and are cheap to make anew, because
 * what a test builds up lives in the page and the backend. Steps of a test therefore depend on
 * their order: each starts from the screen, the tab and the data the one before has left. The
 * later tests put routes between page and backend to make answers fail, arrive late or get lost,
 * and then compare the screen with what the backend holds.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/app';
import { MainScreen } from './support/main-screen';
import { Menus } from './support/menus';
import { ProfileScreen } from './support/profile-screen';
import { startSignedIn } from './support/session';
import { SignIn } from './support/sign-in';

test('a guest keeps his profile, and leaves nothing of it to the next', async ({ page }) => {
  const menus = new Menus(page);
  const signIn = new SignIn(page);
  const profile = new ProfileScreen(page);
  // A locator is looked up anew at each use, so this is whichever sheet is last in the DOM at that
  // moment. When one sheet covers another, closing the upper one makes the same variable mean the
  // lower one.
  const sheet = page.locator('ion-modal').last();

  await test.step('He sees what he has', async () => {
    await page.goto('/');
    await menus.tab('Профиль').tap();
    await signIn.typePhone('9000000001');
    await signIn.typeCode('111');
    await expect(profile.name).toContainText('Анна Смирнова');
    await expect(profile.screen).toContainText('+7(900)000-00-01');
    await profile.button('Текущий статус').tap();
    await expect(sheet).toContainText('7% Друг');
    await sheet.getByRole('button', { name: 'Закрыть' }).tap();
    await signIn.expectClosed();
  });

  await test.step('A present goes into the cart', async () => {
    await profile.button('Подарки').tap();
    const presents = page.locator('app-profile-present-modal .present');
    await expect(presents).toHaveCount(2);
    await presents.filter({ hasText: 'Круассан' }).tap();
    await sheet.getByRole('button', { name: 'В корзину' }).tap();
    await sheet.getByRole('radio', { name: 'Самовывоз' }).tap();
    await sheet.getByRole('button', { name: 'Выбрать адрес самовывоза' }).tap();
    await sheet.getByRole('button', { name: 'На Рубинштейна' }).tap();
    await sheet.getByRole('button', { name: 'Продолжить' }).tap();
    await expect(sheet).toContainText('Подарок Круассан добавлен в корзину');
    await sheet.getByRole('button', { name: 'Закрыть' }).tap();
    // An array also fixes the number of elements: of the two presents exactly one is left. The
    // sheet with the present is closed by now, so the next tap on "Закрыть" closes the list.
    await expect(presents).toHaveText(['Капучино']);
    await sheet.getByRole('button', { name: 'Закрыть' }).tap();
    await signIn.expectClosed();
    await page.goto('/#/shop/cart');
    // Anchored at both ends, so that a price or a second line in the cart would fail it.
    await expect(menus.current.locator('.lines')).toHaveText(/^\s*Круассан\s*подарок\s*$/);
    await page.goBack();
    // While one page slides over another, both are there.
    await expect(menus.current).toHaveCount(1);
  });

  await test.step('He changes his name and adds a child', async () => {
    await profile.toggleTabs();
    await profile.field('Имя').fill('Анна-Мария');
    await profile.button('Добавить').tap();
    await signIn.child.getByRole('textbox', { name: 'Имя' }).fill('Лев');
    await signIn.child.getByRole('button', { name: 'Мальчик' }).tap();
    await signIn.child.getByRole('button', { name: 'Добавить' }).tap();
    // The child's form has to be gone before the profile is saved, or the tap could meet the sheet
    // above it.
    await expect(signIn.child).toHaveCount(0);
    await profile.button('Сохранить').tap();
    await signIn.agreeTo('Профиль обновлен');
    // The hyphen is dropped on the way: "Анна-Мария" was typed, "АннаМария" comes back.
    await expect(profile.name).toContainText('АннаМария Смирнова');
  });

  await test.step('An address and a card go at a tap, and a double tap takes no other along', async () => {
    await profile.openTab('Мои адреса');
    await expect(profile.addresses).toHaveCount(2);
    await profile.doubleTap(profile.button(/Удалить: .*Ломоносова/));
    // A single pattern needs a single element. Had the second tap hit the address that moved up
    // into the gap, Невский would be missing here.
    await expect(profile.addresses).toHaveText(/Невский/);
    await profile.openTab('Мои карты');
    await profile.doubleTap(profile.button(/Удалить: 2200/));
    await expect(profile.cards).toHaveCount(1);
    await expect(profile.cards).toContainText('4276 **** **** 1083');
  });

  await test.step('All of it is there after a restart, in the same tab', async () => {
    await page.reload();
    // No tab is opened after the reload, so finding the card also shows that the tab was
    // remembered.
    await expect(profile.cards).toHaveCount(1);
    await profile.openTab('Мои данные');
    await expect(profile.screen).toContainText('2. Лев');
    await profile.toggleTabs();
    await expect(profile.button('бонусов')).toBeVisible();
  });

  await test.step('The next guest finds nothing of him', async () => {
    await profile.signOut();
    await expect(new MainScreen(page).button('Войти')).toBeVisible();
    // Keys and values become one string, so a trace is found whichever entry holds it. The number
    // is searched with its country code: 9000000001 was typed, 79000000001 is what could be
    // stored.
    const kept = await page.evaluate(() => JSON.stringify(localStorage));
    expect(kept).not.toMatch(/Анна|Смирнова|79000000001/);
    await page.getByRole('radio', { name: 'Санкт-Петербург' }).tap();
    await sheet.getByRole('button', { name: 'Выбрать' }).tap();
    await signIn.expectClosed();

    await menus.tab('Профиль').tap();
    await signIn.typePhone('9000000002');
    await signIn.typeCode('111');
    await expect(profile.name).toContainText('Пётр Волков');
    await expect(profile.button('Подарки')).toHaveCount(0);
    await profile.toggleTabs();
    await profile.openTab('Мои адреса');
    // The locator matches the notice of an empty list too, so emptiness is checked by this text
    // and not by a count of zero.
    await expect(profile.addresses).toHaveText('Вы еще не добавляли адрес для доставки');
    await profile.openTab('Мои карты');
    await expect(profile.cards).toHaveText('Вы еще не добавляли банковские карты для оплаты');
    await profile.openTab('История заказов');
    await expect(profile.screen).toContainText('Заказов пока не было');
  });
});

test('a list that did not come can be asked for again', async ({ page }) => {
  const profile = new ProfileScreen(page);
  const signIn = new SignIn(page);
  await page.goto('/');
  await new Menus(page).tab('Профиль').tap();
  await signIn.typePhone('9000000001');
  await signIn.typeCode('111');
  await expect(profile.name).toContainText('Анна Смирнова');
  await profile.toggleTabs();
  // `as const` keeps each row a tuple; otherwise all three variables would be typed as string or
  // RegExp.
  for (const [tab, request, content] of [
    ['Мои адреса', 'shop-shipping-address-list', /Невский/],
    ['Мои карты', 'acquiring-client-buyer-card-list', /4276/],
    ['История заказов', 'purchase-list', /Заказ/],
  ] as const) {
    // The name must end the address or be followed by a query: "/purchase-list?page=1" matches,
    // "/purchase-list-old" does not.
    const address = new RegExp(`/${request}(\\?|$)`);
    // Set before the tab is opened, as opening it sends the request. The status stays 200 and the
    // failure is told in the body alone.
    await page.route(address, (route) =>
      route.fulfill({ json: { success: false, error_description: 'Сбой' } }),
    );
    await profile.openTab(tab);
    await signIn.agreeTo('Сбой');
    // Lifted before the retry, so that the second request reaches the backend.
    await page.unroute(address);
    await profile.button('Попробовать ещё раз').tap();
    await expect(profile.button('Попробовать ещё раз')).toHaveCount(0);
    await expect(profile.screen).toContainText(content);
  }
});

test('late and lost answers leave the profile as the backend has it', async ({ page, request }) => {
  const profile = new ProfileScreen(page);
  const signIn = new SignIn(page);
  const menus = new Menus(page);
  await page.goto(await startSignedIn(request));
  await menus.tab('Профиль').tap();

  await test.step('The form opened again during a save shows what was saved', async () => {
    let answer!: () => void;
    // The executor runs at once, so `answer` is set before anything can call it; the `!` above
    // tells the compiler so. The save stays on its way until the test calls `answer()`.
    const isWaitedFor = new Promise<void>((resolve) => (answer = resolve));
    await page.route('**/api/buyer-update', (route) => isWaitedFor.then(() => route.fallback()));
    await profile.toggleTabs();
    await profile.field('Фамилия').fill('Петрова');
    await profile.button('Сохранить').tap();
    await menus.goBack();
    // The old form has to leave the DOM first, or the next check could read the field that was
    // just filled.
    await expect(profile.screen).toHaveCount(0);
    await menus.tab('Профиль').tap();
    await profile.toggleTabs();
    // The save is still held back, so the new form shows the old name. After `answer()` the same
    // form takes over "Петрова" without being opened again.
    await expect(profile.field('Фамилия')).toHaveValue('Смирнова');
    answer();
    await signIn.agreeTo('Профиль обновлен');
    await expect(profile.field('Фамилия')).toHaveValue('Петрова');
  });
  await test.step('A card whose deletion got no answer is gone', async () => {
    await page.route('**/api/acquiring-card-delete', async (route) => {
      // The request is really carried out and only its answer is thrown away: the backend has
      // deleted the card while the page sees a broken connection.
      await route.fetch();
      await route.abort();
    });
    await profile.openTab('Мои карты');
    await profile.button(/Удалить: 2200/).tap();
    await signIn.agreeTo('Проверьте стабильность подключения');
    await expect(profile.cards).toHaveText(/4276/);
  });
});

test('two phones fill in the same family', async ({ browser, baseURL, page, request }) => {
  // A page made from the browser has a context of its own, so both phones keep separate storage.
  // It also takes none of the routes set on `page`, and the test has to close it itself.
  const other = await browser.newPage({ baseURL });
  await other.route('**/tracker', (route) => route.abort());
  const addChild = async (phone: Page, name: string) => {
    const { child } = new SignIn(phone);
    await new ProfileScreen(phone).button('Добавить').tap();
    await child.getByRole('textbox', { name: 'Имя' }).fill(name);
    await child.getByRole('button', { name: 'Мальчик' }).tap();
    await child.getByRole('button', { name: 'Добавить' }).tap();
    await expect(child).toHaveCount(0);
  };
  const save = async (phone: Page, notice: string) => {
    await new ProfileScreen(phone).button('Сохранить').tap();
    await new SignIn(phone).agreeTo(notice);
  };
  // Both open the form before either saves, so both start from the same list and the later save
  // comes from an outdated one.
  for (const phone of [page, other]) {
    await phone.goto(await startSignedIn(request));
    await new Menus(phone).tab('Профиль').tap();
    await new ProfileScreen(phone).toggleTabs();
  }
  const children = new ProfileScreen(page).screen.locator('app-children-field .child');

  await test.step('Each adds a child to the one that is known, and none gets lost', async () => {
    await addChild(page, 'Пётр');
    await addChild(other, 'Лев');
    await save(other, 'Профиль обновлен');
    await save(page, 'Профиль обновлен');
    // Лев stands before Пётр because `other` saved first, though Пётр was typed first.
    await expect(children).toHaveText([/Миша/, /Лев/, /Пётр/]);
  });
  await test.step('Five are too many, and nothing is saved', async () => {
    await addChild(page, 'Ян');
    await addChild(other, 'Яков');
    await save(page, 'Профиль обновлен');
    // `other` knows Миша and Лев and adds Яков, while the backend already has Миша, Лев, Пётр and
    // Ян. Together that makes five, and the notice names the two that `other` had not seen.
    await save(other, 'С другого телефона уже добавили: Пётр, Ян.');
    await page.reload();
    await expect(children).toHaveText([/Миша/, /Лев/, /Пётр/, /Ян/]);
  });
  await test.step('One less makes room', async () => {
    await new ProfileScreen(other).button('Удалить: Миша').tap();
    await save(other, 'Профиль обновлен');
    // Яков is still in the form after the refusal. Without Миша the family is Лев, Пётр, Ян, Яков,
    // which puts him fourth.
    await expect(new ProfileScreen(other).screen).toContainText('4. Яков');
  });
  await other.close();
});
