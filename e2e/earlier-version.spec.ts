/*
 * Fills localStorage as an earlier version of the app left it, starts today's app on it and reads
 * the order that the app finally sends. comeFromEarlierVersion must run before the first visit to
 * the app, which reads the storage when it starts. The stored cart names the brand "grill"; both
 * tests wait until that is gone from the storage and expect "kitchen" in the order. With the same
 * buyer still signed in, her details must survive; when somebody else signs in, the dishes and the
 * café alone may.
 */
import type { APIRequestContext, Page } from '@playwright/test';
import { expect, test } from './support/app';
import { Ordering } from './support/ordering';
import { SignIn } from './support/sign-in';

/**
 * The feature of a dish without variants: its empty id is also the key under which a cart line
 * keeps it.
 */
const NONE = { feature_id: '', is_default: false, price_diff: '0' };
/**
 * Stands both in the stored set and in the order expected at the end, which proves that the choice
 * of additions came through unchanged.
 */
const MILK = { single: {}, groups: { 'milk-oat': 1, 'syrup-nut': 1 } };

/** Whom the cart is for, as an earlier version has kept it. */
const PARAMS = {
  orderType: { code: 20, name: 'Самовывоз' },
  orderSalePoint: { id: 'rubinshteina', name: 'На Рубинштейна' },
  name: 'Анна',
  surname: 'Белова',
  middleName: null,
  phone: 79000000001,
  persons: 1,
  comment: 'Позвоните мужу',
  requiredComment: false,
  writeOffBonus: 100,
  promocode: '',
  paymentType: '100',
  brandId: 'grill',
  cityId: 'spb',
};

/** Makes the device one on which an earlier version of the app has run, with a set and a coffee in its cart. */
async function comeFromEarlierVersion(page: Page, api: APIRequestContext, phone?: string): Promise<void> {
  // The same token signs the calls to the server here and is stored for the app later, so the app
  // continues the session that was opened for it.
  const token = crypto.randomUUID();
  // The organization's id is cut out of env.js because it goes into the request headers and also
  // begins the names of most stored keys.
  const organization = /"ORGANIZATION_ID":"([^"]+)"/.exec(await (await api.get('/env.js')).text())?.[1] ?? '';
  const post = async (path: string, data: object) => {
    const headers = { Authorization: token, OrganizationId: organization };
    return (await (await api.post(`/api/${path}`, { data, headers })).json()) as Record<string, object>;
  };
  const dish = async (id: string, category_id: string) => {
    // Dishes come from the server's own category lists, so that their ids are ones the app can
    // find again; Object.values takes an array as well as a record.
    const { product_list } = await post('shop-product-list-page', { category_id });
    return Object.values(product_list!).find((product: { id: string }) => product.id === id) as object;
  };
  // Builds a cart line in the old shape. JSON.stringify leaves out keys that are undefined, so the
  // stored dish has is_active and no active at all. What is given as more comes last and adds the
  // kit, the amount or the modifiers.
  const line = (product: object, count: number, more: object) => ({
    product: { ...product, active: undefined, is_active: true, where_added: 'cart', recommend_slider_id: '' },
    features: { '': { feature: NONE, count, sum: 0 } },
    ...{ count, sum: 0, ...more },
  });
  const set = {
    groups: {
      'choice-1': { id: 'syrniki', modifiers: [] },
      'choice-2': { id: 'cappuccino', modifiers: MILK },
    },
  };
  // Two dishes that should survive and two lines that shouldn't reach the order: a delivery that
  // was never looked up in the menu, and a line without any product.
  const products = {
    'morning-set': line(await dish('morning-set', 'sets'), 1, { kit: set, amount: 640 }),
    espresso: line({ ...(await dish('espresso', 'coffee')), price: '160' }, 2, { kit: {} }),
    delivery: line({ id: 'delivery', name: 'Доставка', price: 0, type: 3 }, 1, { modifiers: { single: {} } }),
    lost: { count: 1, sum: 100 },
  };
  // Without a phone the token stays that of a guest, and the login flag below is stored as
  // "false".
  if (phone) {
    await post('send-register-confirmation-code', { phone });
    await post('auth-login', { phone, code: '111' });
  }
  // The totals agree with the lines when delivery is left aside: 1 set, 2 coffees and the lost
  // line make 4, and 640 + 2 × 160 + 100 makes 1060. Several values are the bare words "undefined"
  // and "null", as text, which the app has to bear when it reads them.
  const stored = {
    [`${organization}_cart`]: JSON.stringify({ products, count: 4, sum: 1060, params: PARAMS }),
    [`${organization}_token`]: token,
    [`${organization}_isClientBuyerLogin`]: String(!!phone),
    [`${organization}_lastDeliveryAddresses`]: JSON.stringify({
      'Санкт-Петербург': { id: 1, street: 'Ломоносова' },
    }),
    [`${organization}_app-start`]: 'undefined',
    [`${organization}_main-menu_{}`]: '{"cacheStart":1,"response":null}',
    AppState: JSON.stringify({ organizationId: organization, organizations: null, loadingStatus: 4 }),
    OrderState: JSON.stringify({
      deskNumber: null,
      deskQrUrl: null,
      showCaseId: null,
      physicalSalePoint: null,
    }),
    mobile_norr_t: 'undefined',
    country: 'null',
  };
  // Storage belongs to an origin, so a page of the same origin must be open before it can be
  // filled. A plain script shown as text serves for that without starting the app.
  await page.goto('/env.js');
  await page.evaluate((texts) => Object.assign(localStorage, texts), stored);
}

/**
 * Call it before the step that places the order and await it afterwards; a request already sent
 * isn't caught.
 */
const sent = (page: Page) =>
  page
    .waitForRequest('**/shop-place-order')
    .then((request) => request.postDataJSON() as Record<string, unknown>);

/** What the device keeps once today's settings have come, by which the brand of the cart has closed. */
async function stored(page: Page): Promise<string> {
  const kept = () => page.evaluate(() => Object.values(localStorage).join('\n'));
  // Until the old brand is gone the storage may still be as it was filled, and a check of what is
  // missing or kept would judge the wrong state.
  await expect.poll(kept).not.toContain('"brandId":"grill"');
  return kept();
}

// Only one of the two brands has all that is in the cart.
test.use({ shop: 'brands' });

test('after an update a guest orders what he had put into his cart', async ({ page, request }) => {
  const order = new Ordering(page);
  await comeFromEarlierVersion(page, request, '79000000001');
  // A first start without usable settings asks twice. Today's come when he is about to order.
  let starts = 0;
  await page.route('**/api/app-start', async (route) => {
    // The counter is 0 for the first request, which passes at once; later ones are held until the
    // address is that of the order page.
    if (starts++) {
      await page.waitForURL('**/#/shop/order');
    }
    await route.fallback();
  });
  await page.goto('/');
  await new SignIn(page).agreeTo('Не все блюда сохранились');
  await page.goto('/#/shop/cart');
  await order.goOn();
  await order.arriveAt('Оформление заказа');
  // The surname is still there after the change of brand, since the same buyer is signed in.
  expect(await stored(page)).toContain('Белова');
  const placing = sent(page);
  await order.goOn();
  const { items, ...details } = await placing;
  expect(details).toMatchObject({
    name: 'Анна',
    middle_name: '',
    phone: '79000000001',
    comment: 'Позвоните мужу',
    physical_sale_point_id: 'rubinshteina',
    brand_id: 'kitchen',
  });
  // An array must match in length too, so neither the delivery nor the lost line may appear among
  // the items.
  expect(items).toMatchObject([
    { id: 'morning-set', kit: { groups: { 'choice-2': { modifiers: MILK } } } },
    { id: 'espresso', count: 2 },
  ]);
});

test('after an update the next guest finds dishes and café of the last one, and nothing else of hers', async ({
  page,
  request,
}) => {
  const order = new Ordering(page);
  const signIn = new SignIn(page);
  await comeFromEarlierVersion(page, request);
  await page.goto('/');
  await signIn.agreeTo('Не все блюда сохранились');
  // Surname, comment, phone and street of the last guest stand in different stored entries; one
  // pattern over all values finds any of them.
  expect(await stored(page)).not.toMatch(/Белова|мужу|79000000001|Ломоносова/);
  await page.goto('/#/shop/cart');
  await signIn.typePhone('9000000002');
  await signIn.typeCode('111');
  await signIn.expectClosed();
  await page.goto('/#/shop/cart');
  await order.goOn();
  await order.arriveAt('Оформление заказа');
  await expect(order.current.getByText('На Рубинштейна')).toBeVisible();
  await expect(order.current.getByText('Белова')).toHaveCount(0);
  const placing = sent(page);
  await order.goOn();
  const { items, ...details } = await placing;
  // The empty comment and the zero answer the "Позвоните мужу" and the 100 bonuses that were
  // stored in the old cart.
  expect(details).toMatchObject({
    phone: '79000000002',
    comment: '',
    write_off_bonus: 0,
    brand_id: 'kitchen',
  });
  expect(items).toHaveLength(2);
});
