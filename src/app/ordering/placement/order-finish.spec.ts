/*
 * Follows orders from the tap to the moment their buyer learns how the payment ended: paid,
 * refused, unconfirmed or unknown. Each test starts the app against a fake cafe, sets what the
 * bank's page does or which requests are cut, places an order, and compares the dialogs seen, in
 * their order, with the cafe's orders and charges. The cafe and the device's storage outlive one
 * start of the app, so starting it again with the same two plays a restart. News that comes
 * without a tap is awaited by polling, since no call in the test returns it.
 */
import { TestBed } from '@angular/core/testing';
import { BREAKFAST, type Cut, Cafe, startApp, fill, passPauses } from '../../../testing/cafe';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { toProduct } from '../catalog/product';

passPauses();

/** Orders, and closes the bank's page without paying. */
async function abandonPayment() {
  const cafe = new Cafe();
  const device = new MemoryPreferences();
  // The one answer, undefined, closes the dialog that follows the bank's page without choosing
  // anything, so the order stays unfinished.
  const app = await startApp(cafe, device, { answers: [undefined] });
  fill(app, '200');
  cafe.onBankPage = 'waits';
  await app.placement.placeOrder(true);
  // The cafe and the device are handed back so that a test can start a second app on them and find
  // the same unfinished order.
  return { cafe, device, app };
}

it('goes on with a payment that the bank has not confirmed, unless the buyer wants a new order', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { answers: [undefined!, 'pay'] });
  fill(app, '200');
  cafe.onBankPage = 'waits';
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.seen).toEqual(['ShopPaymentModal', 'Заказ 1 на 300 ₽ ждёт оплаты']);

  cafe.onBankPage = 'pays';
  expect(await app.placement.placeOrder(true)).toBe(true);
  // One order after two taps: the second has gone on paying for the first order instead of sending
  // another.
  expect([cafe.orders.length, cafe.charges]).toEqual([1, 1]);
});

it('orders anew after a refused card', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '200');
  cafe.onBankPage = 'is refused';
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.seen.at(-1)).toContain('Попробуйте еще раз');
  // The dish has to stay in the cart after the refusal, or the second tap would have nothing to
  // order.
  expect(app.cart.count()).toBe(1);

  cafe.onBankPage = 'pays';
  expect(await app.placement.placeOrder(true)).toBe(true);
  // A refused order doesn't hold up the next one, so the cafe has two orders, but only the second
  // is charged.
  expect([cafe.orders.length, cafe.charges]).toEqual([2, 1]);
});

it.each([
  ['waits', 'new', 'Заказ 1 на 300 ₽ ждёт оплаты'],
  ['is refused, untold', 'new', 'Заказ 1 на 300 ₽ не оплачен'],
  ['is refused, untold', undefined, 'Заказ 1 на 300 ₽ не оплачен'],
] as const)(
  'lets the buyer pay otherwise, and asks nothing more, when he %s and says %s; the old order is followed',
  async (happens, answer, told) => {
    const cafe = new Cafe();
    const app = await startApp(cafe, undefined, { answers: [answer] });
    fill(app, '200');
    cafe.onBankPage = happens;
    expect(await app.placement.placeOrder(true)).toBe(false);
    expect([cafe.orders.length, app.cart.count()]).toEqual([1, 1]);

    // A way of paying other than the one that opened the bank's page: that page is seen once
    // below, for the first order only, and nothing is charged.
    app.cart.setPaymentType('100');
    expect(await app.placement.placeOrder(true)).toBe(true);
    expect(app.seen).toEqual(['ShopPaymentModal', told, 'ShopOrderResultModal']);
    expect([cafe.orders.length, cafe.charges]).toEqual([2, 0]);
    // The bank confirms the first order only after the second is placed. Its buyer must still hear
    // of it, as he has now ordered twice.
    cafe.payments['p1'] = 2;
    await vi.waitFor(() => expect(app.seen.at(-1)).toBe('Прошлый заказ 1 на 300 ₽ оплачен'));
  },
);

it.each([
  ['stands by it', [1, 1, 1], 'Заказ 1 на 300 ₽ не оплачен'],
  ['is silent then', [1, undefined, 1], 'Заказ 1 на 300 ₽ ждёт оплаты'],
  ['has the money after all', [1, 2], 'ShopOrderResultModal'],
])('asks twice before it tells of a refused card: the bank %s', async (_, statuses, told) => {
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { answers: [undefined] });
  fill(app, '200');
  cafe.onBankPage = 'is refused, untold';
  vi.spyOn(cafe.api, 'acquiringStatus').mockImplementation(async () => {
    // Each question takes the next status, and the last one is repeated for good: with [1, 2] the
    // first answer is 1 and all later ones are 2.
    const status = statuses.length > 1 ? statuses.shift() : statuses[0];
    // A missing status becomes a promise that never settles, so the bank is silent instead of
    // failing. One silent answer is enough to tell the order as waiting, not as unpaid.
    return status ? { success: true, status } : new Promise(() => undefined);
  });
  await app.placement.placeOrder(true);
  expect(app.seen).toEqual(['ShopPaymentModal', told]);
});

it('tells at once that an order without a bank page is not paid', async () => {
  const app = await startApp(new Cafe());
  fill(app, '200');
  // The order has a number and is still to be paid, but the answer names no page to pay it on.
  // Waiting for the bank would be pointless, so the refusal is told at once.
  const placed = { success: true, order_id: 1, continue_payment: true };
  vi.spyOn(TestBed.inject(ApiService), 'shopPlaceOrder').mockResolvedValue(placed);
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.seen.at(-1)).toContain('Попробуйте еще раз');
  expect(app.cart.count()).toBe(1);
});

it('tells a payment that nobody knows of as unknown, and asks until it is known', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '200');
  // A million cuts outlast however often the app asks, until the test empties the list.
  cafe.cuts = Array<Cut>(1e6).fill('status asked');
  // Not awaited, because the test has to change the cart while the outcome is still open.
  void app.placement.placeOrder(true);
  await vi.waitFor(() => expect(app.seen.at(-1)).toContain('мы пока не знаем, прошла ли оплата'));

  // Only what was ordered leaves the cart.
  app.shopCart.add({ product: toProduct(BREAKFAST) });
  app.shopCart.add({ product: toProduct({ ...BREAKFAST, id: 'lunch' }) });
  cafe.cuts = [];
  // The cart held one piece when it was ordered and has gained two since: 1 + 2 - 1 = 2 are left.
  await vi.waitFor(() => expect(app.cart.count()).toBe(2));
  expect(app.seen).toEqual(['ShopPaymentModal', expect.anything(), 'ShopOrderResultModal']);
  expect(Object.keys(app.cart.products())).toEqual(['breakfast', 'lunch']);
  expect([cafe.orders.length, cafe.charges]).toEqual([1, 1]);
});

it.each(['status asked', 'status asked, refused'] as const)(
  'lets the buyer order anew, and pay otherwise, while nobody knows of an abandoned payment: %s',
  async (cut) => {
    const { cafe, device } = await abandonPayment();
    cafe.cuts = Array<Cut>(1e6).fill(cut);
    // Started again on the same device, the app knows the first order only from what was stored.
    // The answer 'new' makes placeOrder begin again with that order given up.
    const app = await startApp(cafe, device, { answers: ['new'] });
    app.cart.setPaymentType('100');
    expect(await app.placement.placeOrder(true)).toBe(true);
    expect(app.seen).toEqual(['Заказ 1 на 300 ₽ ждёт оплаты', 'ShopOrderResultModal']);
    expect([cafe.orders.length, cafe.charges, app.cart.count()]).toEqual([2, 0, 0]);
  },
);

it('hears of a payment that the bank confirms late, without another tap', async () => {
  const { cafe, app } = await abandonPayment();
  // The first tap has ended with false, and that makes the placement go on settling the order in
  // the background. The confirmation is heard there.
  cafe.payments['p1'] = 2;
  await vi.waitFor(() => expect(app.cart.count()).toBe(0));
  expect(app.seen.at(-1)).toBe('ShopOrderResultModal');
});

it('tells after a restart, too, that the bank has refused the payment', async () => {
  const { cafe, device } = await abandonPayment();
  // The cart may reach the storage later than placeOrder returns. A restart before that would find
  // no dish to keep.
  await vi.waitFor(() => expect(JSON.parse(device.stored['_cart']!)).toMatchObject({ count: 1 }));
  cafe.payments['p1'] = 4;
  const app = await startApp(cafe, device);
  await vi.waitFor(() => expect(app.seen).toEqual([expect.stringContaining('Попробуйте еще раз')]));
  // The dish can be ordered again, and the record of the refused order is gone, so the next start
  // doesn't tell of it twice.
  expect([app.cart.count(), device.stored['_unfinishedOrder']]).toEqual([1, undefined]);
});

it('does not tell as paid what a saved card may not have paid for', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { answers: ['history'] });
  fill(app, '200', 'visa');
  const asked = vi.spyOn(TestBed.inject(AlertService), 'askUser');
  const history = vi.spyOn(TestBed.inject(NavService), 'purchaseList');
  // The order reaches the cafe, but its answer is lost. It can then be found in the history, which
  // doesn't prove here that the saved card was charged.
  cafe.cuts = ['order answered'];
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.seen).toEqual(['Заказ на 300 ₽']);
  expect(asked.mock.calls[0]![0].message).toContain('«Ждёт оплаты»');
  // The cart is emptied although placeOrder gives false: the order has arrived, and only its
  // payment is in doubt.
  expect([history.mock.calls.length, app.cart.count()]).toEqual([1, 0]);
});

it('tells as placed what is found, and paid at the till although a card is remembered', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  // The card is still set in the cart, but this way of paying doesn't use it, so finding the order
  // is enough to call it placed.
  fill(app, '100', 'visa');
  cafe.cuts = ['order answered'];
  expect(await app.placement.placeOrder(true)).toBe(true);
  expect(app.seen).toEqual(['ShopOrderResultModal']);
});
