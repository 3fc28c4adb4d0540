/*
 * Drives the whole backend through its HTTP routes with Fastify's inject, so no port is opened.
 * Each test gets a new server over an empty temporary folder, and the steps inside a test build on
 * one another's state. Most tests act through device, which sends API calls under one session
 * token; the bank, the tracker, the pictures and the lead form are called directly.
 */
import type { FastifyInstance } from 'fastify';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createDemoBackend } from './app.mts';
import { organizationOf } from './data/brands.mts';

const ANNA = '79000000001';
const PETR = '79000000002';
const NEWCOMER = '79161234567';

/**
 * Helpers read app at the time of each call, so a test may put a restarted server here, and
 * afterEach closes whichever one is current.
 */
let dataFolder: string;
let app: FastifyInstance;

beforeEach(async () => {
  dataFolder = mkdtempSync(join(tmpdir(), 'demo-'));
  app = await createDemoBackend({ dataFolder });
});

afterEach(async () => {
  // Puts the real clock back even when a test that fakes it has failed halfway; elsewhere it
  // changes nothing.
  vi.useRealTimers();
  await app.close();
  // The folder goes only after the server has closed, since the store works in it.
  rmSync(dataFolder, { recursive: true });
});

/** One phone with the app on it. */
function device(token: string, edition = 'tarnovel') {
  // The token identifies the session: tokens a and b act as two phones in one organization, and
  // repeating a token after a restart means the same phone.
  const headers = { authorization: token, organizationid: organizationOf(edition) };
  const send = async (path: string, payload: object = {}) => {
    // Has to agree with the GET paths in api.mts, because a route is registered for one method
    // only.
    const method = path === 'get-state' ? 'GET' : 'POST';
    const answer = await app.inject({ url: `/api/${path}`, method, headers, payload });
    return answer.json();
  };
  // Asks for a code first, since a login without a requested one is refused. The login's answer is
  // returned unchecked, so a test can also expect a refusal here.
  const signIn = async (phone: string) => {
    await send('send-register-confirmation-code', { phone });
    return send('auth-login', { phone, code: '111' });
  };
  return { send, signIn };
}

/**
 * Without an argument any text will do; with one, the text must match exactly. An answer with
 * further fields fails the comparison.
 */
const refused = (error_description = expect.any(String)) => ({ success: false, error_description });
/**
 * Checks the flag alone and lets the answer carry whatever other fields it has.
 */
const accepted = expect.objectContaining({ success: true });

it('sends, checks and spends the confirmation code', async () => {
  const { send } = device('a');
  const login = (code: string) => send('auth-login', { phone: ANNA, code });
  expect(await login('111')).toEqual(refused());
  await send('send-register-confirmation-code', { phone: ANNA });
  // A wrong guess must not use up the code: the same 111 works on the next line, and only that
  // success spends it.
  expect(await login('112')).toEqual(refused());
  expect(await login('111')).toEqual(accepted);
  expect(await login('111')).toEqual(refused());
});

it('keeps the code of an unknown phone until it has registered', async () => {
  const { send, signIn } = device('a');
  // The code is right but the phone is unknown. This refusal must leave the code usable, because
  // the registration below sends 111 again without asking for a new one.
  expect(await signIn(NEWCOMER)).toEqual(refused('Покупатель не найден'));
  const form = { phone: NEWCOMER, code: '111', name: 'Олег', referral_code: 'ANNA27' };
  expect(await send('auth-register', form)).toMatchObject({ success: true, bonus_amount: 200 });
  expect(await send('buyer-info')).toMatchObject({ name: 'Олег', phone: NEWCOMER, balance_total: 200 });

  // The inviter is checked from a second session, as the first now belongs to the newcomer who
  // gave her referral code.
  const anna = device('b');
  await anna.signIn(ANNA);
  expect(await anna.send('referral-code-invite')).toMatchObject({ amount_referrals: 4 });
});

it('knows a session again after a restart and after a sign-out', async () => {
  const { send, signIn } = device('a');
  await signIn(ANNA);
  await send('set-state', { items: { city_id: 'msk', type: 'takeaway' } });
  // The second server shares nothing with the first but the folder, so the sign-in and the chosen
  // city must come back from disk. The send helper needs no renewal, because it looks up app on
  // each call.
  await app.close();
  app = await createDemoBackend({ dataFolder });
  expect(await send('buyer-info')).toMatchObject({ phone: ANNA });
  expect(await send('get-state')).toMatchObject({ city_id: 'msk', type: 'takeaway' });

  // Signing out takes the buyer from the session but leaves the token usable: a guest still gets
  // the main page, and the same token can sign in again.
  await send('logout');
  expect(await send('buyer-info')).toEqual(refused('Ошибка авторизации'));
  expect(await send('main-page')).toEqual(accepted);
  expect(await signIn(ANNA)).toEqual(accepted);
});

it('moves given bonuses from one buyer to the other, never more than there are', async () => {
  const anna = device('a');
  const petr = device('b');
  await anna.signIn(ANNA);
  await petr.signIn(PETR);
  // For Anna this is her whole balance, as the check of max_bonus - 300 below confirms.
  const { max_bonus } = await anna.send('max-bonus-for-present', { phone: PETR });
  const give = (bonus_amount: number) => anna.send('present-bonus', { awarded_phone: PETR, bonus_amount });

  // JSON has no NaN, so that case reaches the server as null. The last value is the smallest whole
  // amount above the limit. None of the four may move anything, or the balances below would be
  // off.
  for (const wrong of [0, -50, Number.NaN, max_bonus + 1]) {
    expect(await give(wrong)).toEqual(refused());
  }
  expect(await give(300)).toMatchObject({ bonus_write_off: 300 });
  expect(await anna.send('buyer-info')).toMatchObject({ balance_total: max_bonus - 300 });
  expect(await petr.send('buyer-info')).toMatchObject({ balance_total: 300 });
  // The newest transaction comes first. Sums are strings, with a minus for the giver and no plus
  // for the receiver.
  expect((await anna.send('transaction-package-list')).list[0].transactions_sum).toBe('-300');
  expect((await petr.send('transaction-package-list')).list[0].transactions_sum).toBe('300');
});

it('credits a promo code once for every buyer', async () => {
  const { send, signIn } = device('a');
  await signIn(PETR);
  const activate = (code: string) => send('activate-promocode', { code });
  expect(await activate('')).toEqual(refused());
  expect(await activate('LATTE')).toEqual(refused());
  // Case doesn't matter, so COFFEE on the next line is the same code used again. The balance of
  // 100 proves that it was credited once.
  expect(await activate('coffee')).toEqual(accepted);
  expect(await activate('COFFEE')).toEqual(refused());
  expect(await send('buyer-info')).toMatchObject({ balance_total: 100 });
});

it('puts an order into both histories and takes its payment at the bank', async () => {
  const { send, signIn } = device('a');
  await signIn(PETR);
  const items = [
    { id: 'cappuccino', count: 2, feature_id: 'large', modifiers: { groups: { 'milk-oat': 1 } } },
  ];
  const placed = await send('shop-place-order', { items, payment_type: '200', allowCardBinding: true });
  // Two large cups with oat milk come to 680, so each costs 340 with its extras.
  expect(placed).toMatchObject({ continue_payment: true, payment_amount: 680 });
  // One order shows up in two lists, as id in the first and as order_id in the second.
  expect(await send('order-list')).toMatchObject({ list: [{ id: placed.order_id, status: 1 }] });
  expect(await send('purchase-list')).toMatchObject({ list: [{ order_id: placed.order_id }] });

  // Asked anew each time: the payment stays at 1 while the bank waits for the code and turns to 2
  // once it is paid.
  const status = () => send('acquiring-payment-status', { payment_id: placed.payment_id });
  expect(await status()).toMatchObject({ status: 1 });
  const pay = async (payload: object) =>
    (await app.inject({ url: `/bank/${placed.payment_id}`, method: 'POST', payload })).json();
  const card = '5500 0000 0000 3333';
  // A card alone only leads to the code step. A wrong code keeps the payment there and marks the
  // mistake, so the buyer can try again.
  expect(await pay({ card })).toMatchObject({ state: 'code' });
  expect(await pay({ card, code: '112' })).toMatchObject({ state: 'code', isWrongCode: true });
  expect(await status()).toMatchObject({ status: 1 });
  expect(await pay({ card, code: '111' })).toMatchObject({ state: 'paid' });
  // Whoever comes back to the page neither pays again nor saves the card twice.
  expect(await pay({ card: '4000 0000 0000 0002' })).toMatchObject({ state: 'paid' });
  expect(await status()).toMatchObject({ status: 2 });
  // Card binding was requested with the order, so the paying card is kept; the different card sent
  // after payment must not become a second entry.
  expect((await send('acquiring-client-buyer-card-list')).data).toHaveLength(1);
});

it('completes an order when the kitchen is ready: bonuses, stamps and a gift', async () => {
  // Only Date is faked. Real timers keep running, so the server's own asynchronous work doesn't
  // stall.
  vi.useFakeTimers({ toFake: ['Date'] });
  const { send, signIn } = device('a');
  await signIn(PETR);
  const items = [{ id: 'espresso', count: 7 }];
  await send('shop-place-order', { items, payment_type: '100', physical_sale_point_id: 'pokrovka' });
  expect(await send('purchase-list')).toMatchObject({ list: [{ status: 1 }] });
  // Six minutes pass for Date alone, and no server timer fires by it. The order must therefore be
  // found complete by comparing times when the next request comes.
  vi.advanceTimersByTime(6 * 60_000);
  expect(await send('purchase-list')).toMatchObject({ list: [{ status: 2 }] });
  expect(await send('buyer-info')).toMatchObject({ balance_total: 56 });
  // Seven espressos bring one free cappuccino, and the stamp counter read below stands at 1 for
  // the café that took the order.
  expect(await send('gift-list')).toMatchObject({ list: [{ id: 'cappuccino' }] });
  const { blocks } = await send('main-page');
  const stamps = blocks.find(({ id }: { id: string }) => id === 'stamps-coffee');
  expect(stamps.counter_value).toEqual([{ sale_point_name: 'На Покровке', value: 1 }]);
});

it('gives every till code a right check digit', async () => {
  const { send, signIn } = device('a');
  await signIn(ANNA);
  const { list } = await send('order-code-generate', { card_payment: false });
  const digits = [...list.find(({ type }: { type: number }) => type === 2).order_code].map(Number);
  expect(digits).toHaveLength(13);
  // Digits at odd indexes count three times, the others once, and the total with the check digit
  // must be a multiple of ten. For 2000000000008 that is 2 + 8 = 10.
  expect(digits.reduce((sum, digit, i) => sum + digit * (i % 2 ? 3 : 1), 0) % 10).toBe(0);
});

it('draws every picture that its answers name', async () => {
  const { send, signIn } = device('a');
  await signIn(ANNA);
  const answers = await Promise.all([
    send('app-start'),
    send('main-menu'),
    send('main-page'),
    send('push-notification-list'),
    send('content-list'),
    send('recipes-list'),
    send('social-list'),
    send('sale-point-list'),
    send('shop-root-category-list-page'),
    send('product-list-no-auth-hierarchical'),
  ]);
  // The match starts at /pictures/, which cuts off the origin that the API put in front and leaves
  // a path that inject can request. The set drops repeats.
  const addresses = new Set(JSON.stringify(answers).match(/\/pictures\/[\w/-]+\.svg/g));
  // Guards the loop below: with no addresses found it would check nothing and still pass.
  expect(addresses.size).toBeGreaterThan(50);
  for (const url of addresses) {
    const { statusCode, body } = await app.inject(url);
    // The address is compared along with the results, so a failure names the picture. NaN or
    // undefined inside the SVG would betray a failed calculation.
    expect([url, statusCode, /NaN|undefined/.test(body)]).toEqual([url, 200, false]);
  }
});

it('makes a buyer of whoever fills in a widget, once', async () => {
  const form = { phone: NEWCOMER, name: 'Олег', birth_date: '', organization_id: organizationOf('tarnovel') };
  const register = async (payload: object) =>
    (await app.inject({ url: '/api/widget-lead-unauthorized', method: 'POST', payload })).json();
  // A key that is undefined vanishes in JSON, so the server sees a form without a phone.
  expect(await register({ ...form, phone: undefined })).toEqual(refused());
  expect(await register(form)).toEqual({ success: true, already_registered: false });
  expect(await register(form)).toEqual({ success: true, already_registered: true });

  const { send, signIn } = device('a');
  // No auth-register comes before this: the lead form alone has created the buyer. Sending it
  // twice still leaves a single bonus of 200.
  expect(await signIn(NEWCOMER)).toEqual(accepted);
  expect(await send('buyer-info')).toMatchObject({ name: 'Олег', balance_total: 200 });
});

it('greets every device once, and shows the widget that the start address names', async () => {
  const visit = async (device: string, query = '') => {
    // The query stands before the hash, as in /?widget=cake-order#/main, so the widget's name is
    // no part of the app's own route.
    const event = {
      ecom_event_name: 'goal',
      ecom_site_key: 'demo-tarnovel',
      ecom_external_id: device,
      ecom_visit_url: `http://localhost/${query}#/main`,
    };
    const answer = (await app.inject({ url: '/tracker', method: 'POST', payload: [event] })).json();
    return answer.actions.map(({ params }: { params: { hash: string } }) => params.hash);
  };
  expect(await visit('a')).toEqual(['welcome-offer']);
  expect(await visit('a')).toEqual([]);
  // Device a has had its greeting, yet a widget named in the address is still shown. Device b
  // below is greeted separately.
  expect(await visit('a', '?widget=cake-order')).toEqual(['cake-order']);
  expect(await visit('b')).toEqual(['welcome-offer']);
});

// The three sums are the price of the dishes, the discount and what is left to pay. The default
// cart of two syrniki costs 780: a tenth off is 78 and leaves 702, the added muffin raises the
// price to 970 and takes the same 190 off, and 5000 bonuses are cut to half, 390.
it.each([
  [
    'extras and the large cup',
    {
      items: [{ id: 'cappuccino', count: 2, feature_id: 'large', modifiers: { groups: { 'milk-oat': 1 } } }],
    },
    [680, 0, 680],
  ],
  ['a share off by a code', { promocodeText: 'croissant' }, [780, 78, 702]],
  ['nothing off by a code that nobody knows', { promocodeText: 'LATTE' }, [780, 0, 780]],
  ['nothing off by a code of last summer', { promocodeText: 'SUMMER' }, [780, 0, 780]],
  ['a dish that comes with a code', { promocodeText: 'MUFFIN' }, [970, 190, 780]],
  ['bonuses up to half of the sum', { writeOffBonus: 5000 }, [780, 0, 390]],
  ['a gift among the dishes', { items: [{ id: 'croissant', count: 2 }] }, [180, 0, 180]],
])('counts %s', async (_, request, sums) => {
  const { send, signIn } = device('a');
  await signIn(ANNA);
  const items = [{ id: 'syrniki', count: 2 }];
  // The case is spread last, so its own items replace the default dishes.
  const cart = await send('shop-calc-cart', { items, ...request });
  expect([cart.purchaseAmount, cart.discountKavrel, cart.paymentAmount]).toEqual(sums);
  // Even an unknown code, an expired one or too many bonuses must leave the cart orderable and
  // without a warning.
  expect([cart.canOrder, cart.errorMessages, cart.warningMessages]).toEqual([true, [], []]);
});

it.each([
  [{ items: [{ id: 'beetroot', count: 1 }] }, /^Салат со свёклой: /],
  [{ items: [{ id: 'croissant', count: 1 }] }, 'Добавьте к подарку что-нибудь ещё'],
])('says why %j can’t be ordered, and refuses the order', async (order, reason) => {
  // Anna has a croissant as a gift, so a single one in the cart is refused for having nothing
  // beside it. Plain strings and regular expressions both work as patterns for stringMatching.
  const { send, signIn } = device('a');
  await signIn(ANNA);
  const cart = await send('shop-calc-cart', order);
  expect([cart.canOrder, cart.errorMessages]).toEqual([false, [expect.stringMatching(reason)]]);
  // Placing the order must repeat the cart's first error word for word.
  expect(await send('shop-place-order', order)).toEqual(refused(cart.errorMessages[0]));
});

it('charges for delivery by address and sum, and takes each code once', async () => {
  const { send, signIn } = device('a');
  await signIn(ANNA);
  const calculate = (count: number) => send('shop-calc-cart', { items: [{ id: 'syrniki', count }] });
  // The way of ordering is kept with the session, so the carts below are priced for delivery
  // without saying so.
  await send('set-state', { items: { type: 'delivery', address_id: 'home' } });
  // One portion costs 390, which is under the minimum of 500.
  expect(await calculate(1)).toMatchObject({
    canOrder: false,
    errorMessages: [expect.stringMatching('от 500 ₽')],
  });
  // Delivery appears as an extra item of 150, outside purchaseAmount: 780 + 150 = 930.
  expect(await calculate(2)).toMatchObject({
    purchaseAmount: 780,
    paymentAmount: 930,
    items: [{}, { product: { type: 3 }, amount: 150 }],
  });
  // Four portions cost 4 × 390 = 1560, so nothing is added for delivery at this sum.
  expect(await calculate(4)).toMatchObject({ paymentAmount: 1560 });

  const order = { items: [{ id: 'syrniki', count: 2 }], promocodeText: 'CROISSANT' };
  const late = { order_time: '2026-3-5 23:30' };
  // This refusal must not spend the code, since the next order still gets its discount: 780 - 78 +
  // 150 = 852. After that the code is used up, and the order goes through at the full 930.
  expect(await send('shop-place-order', { ...order, order_time: late })).toEqual(refused());
  expect(await send('shop-place-order', order)).toMatchObject({ payment_amount: 852 });
  expect(await send('shop-place-order', order)).toMatchObject({ payment_amount: 930 });
});

it.each([
  ['liteyny', true],
  ['rubinshteina', false],
])('takes a night order where the café never closes: %s %s', async (physical_sale_point_id, success) => {
  const { send, signIn } = device('a');
  await signIn(ANNA);
  await send('set-state', { items: { type: 'takeaway' } });
  // The far year keeps this hour of the night in the future, so the café's opening hours decide.
  // Month, day and hour come without leading zeros.
  const order_time = { order_time: '2099-3-5 3:30' };
  const order = { items: [{ id: 'syrniki', count: 2 }], order_time, physical_sale_point_id };
  expect(await send('shop-place-order', order)).toMatchObject({ success });
});

it.each(['', '2099-03-05'])(
  'takes the time by the buyer’s clock where his app sends the date %j',
  async (date) => {
    const { send, signIn } = device('a');
    await signIn(ANNA);
    const order = {
      items: [{ id: 'syrniki', count: 2 }],
      date,
      order_time: { order_time: '2099-3-5 12:30' },
    };
    // The day and time come from order_time, padded to two digits and not shifted to another time
    // zone; an empty date must make no difference.
    expect(await send('shop-place-order', order)).toMatchObject({ shipping_date: '2099-03-05 12:30:00' });
  },
);

it('leads into the shop only by showcases that a way to order belongs to', async () => {
  const { send } = device('a', 'nuvelo');
  const { shop_settings } = await send('app-start');
  const { takeaway, preorder } = shop_settings.delivery_payment_groups[0].delivery_override;
  const { blocks } = await send('main-page');
  // Searches the blocks as text: each shop action is paired with the nearest showcase id after it,
  // so the action code has to come first in the JSON.
  const showcases = [
    ...JSON.stringify(blocks).matchAll(
      /"action_code":"shop_\w+".*?"upper_block_product_showcase_id":"(.*?)"/g,
    ),
  ];
  // Comparing sets checks both directions: no link leads to a foreign showcase, and no showcase of
  // the two ways is left without a link.
  expect(new Set(showcases.map(([, id]) => id))).toEqual(
    new Set([...preorder.showcases, ...takeaway.showcases]),
  );
});
