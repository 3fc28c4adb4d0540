/*
 * Checks what happens between the tap and the request that sends an order: what is asked first,
 * what stops it, and what is left after a failure. The tests start the app against a fake cafe and
 * replace single requests with ones that fail, never answer, or change something while the app
 * waits. They then compare the orders that reached the cafe with the dialogs seen and the state of
 * the cart. Several play a second tab or a second tap, since one intention must not become two
 * orders.
 */
import { TestBed } from '@angular/core/testing';
import { BREAKFAST, LOST, REFUSED, Cafe, startApp, fill, sitDown, passPauses } from '../../../testing/cafe';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { ApiService } from '../../backend/api.service';
import { Session } from '../../backend/session';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import { WEEKDAYS, type WorkSchedule } from '../../backend/types/work-schedule';
import { NavService } from '../../core/nav/nav.service';
import { StorageService } from '../../core/storage/storage.service';
import { toProduct } from '../catalog/product';
import { ChooseAddressService } from '../destination/choose-address.service';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { OrderDraftService } from './order-draft.service';
import { UnfinishedOrderService } from './unfinished-order.service';

const everyDay = (value: string) => Object.fromEntries(WEEKDAYS.map((day) => [day, value]));
/**
 * Open from 10:00 to 21:30 on each day of the week. The last test depends on both ends.
 */
const OPEN_TILL_HALF_PAST_NINE: WorkSchedule = {
  in_work: everyDay('1'),
  time_start_hours: everyDay('10'),
  time_start_minutes: everyDay('00'),
  time_end_hours: everyDay('21'),
  time_end_minutes: everyDay('30'),
};

passPauses();

it('learns of the order of another tab, stored at the same moment, before it sends its own', async () => {
  const device = new MemoryPreferences();
  const app = await startApp(new Cafe(), device);
  fill(app, '100');
  const set = device.set.bind(device);
  vi.spyOn(device, 'set').mockImplementation(async (key, text) => {
    await set(key, text);
    if (key.endsWith('unfinishedOrder')) {
      // The other tab's record replaces the app's own 50 ms after it was stored. It is written
      // straight into the store, not through set, so the replacement doesn't set itself off again.
      setTimeout(() => (device.stored[key] = JSON.stringify({ since: 1, step: { is: 'unpayable' } })), 50);
    }
  });
  const storage = TestBed.inject(StorageService);
  const isOvertaken: boolean[] = [];
  vi.spyOn(TestBed.inject(ApiService), 'shopPlaceOrder').mockImplementation(async () => {
    // Asked at the very moment of sending: the app must have noticed the other record by then, not
    // only after the answer.
    isOvertaken.push(await storage.isOvertaken());
    throw REFUSED;
  });
  await app.placement.placeOrder(true);
  expect(isOvertaken).toEqual([true]);
});

it('tells its order from one that another tab sends in the same millisecond', async () => {
  const app = await startApp(new Cafe());
  fill(app, '100');
  const order = TestBed.inject(OrderDraftService).asAgreed(TestBed.inject(OrderDraftService).look())!;
  const send = () => TestBed.inject(UnfinishedOrderService).sending(order, { is: 'unpayable' });
  const [one, other] = await Promise.all([send(), send()]);
  // Both are made at once, so a mark taken from the clock alone could be the same for the two, and
  // each tab would take the other's order for its own.
  expect(one).not.toBe(other);
});

// An empty list proves that the card and the address are gone. A list that can't be loaded proves
// nothing, so both stay chosen.
it.each([
  ['are gone', [], [null, null]],
  ['can’t be looked for', undefined, ['visa', 'home']],
])('after a refusal card and address %s', async (_, list, left) => {
  const cafe = new Cafe();
  // One stub serves both requests, which is why it gives the list under two names.
  const look = async () => (list ? { success: true, list, data: list } : Promise.reject(LOST));
  Object.assign(cafe.api, { shippingAddressList: look, loadAcquiringCard: look });
  const app = await startApp(cafe);
  TestBed.inject(ChooseAddressService).init();
  fill(app, '200', 'visa');
  app.cart.deliveryAddressId.set('home');
  vi.spyOn(cafe.api, 'shopPlaceOrder').mockRejectedValue(REFUSED);
  await app.placement.placeOrder(true);
  // placeOrder doesn't wait for the clean-up after a refusal. The pause gives it time to happen,
  // or, in the second case, to show that it doesn't.
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect([app.cart.acquiringCardId(), app.cart.deliveryAddressId()]).toEqual(left);
});

it.each([
  ['another tab has sent one, too', 2, []],
  ['another tab has written down the same', undefined, ['ShopPaymentModal']],
])('the bank page of an order, when %s before its answer', async (_, since, pages) => {
  const device = new MemoryPreferences();
  const cafe = new Cafe();
  const app = await startApp(cafe, device);
  fill(app, '200');
  const { shopPlaceOrder } = cafe.api;
  vi.spyOn(cafe.api, 'shopPlaceOrder').mockImplementation(async (request) => {
    // The key is found by its ending, so the test doesn't depend on what stands before it.
    const key = Object.keys(device.stored).find((name) => name.endsWith('unfinishedOrder'))!;
    const stored = JSON.parse(device.stored[key]!) as object;
    // Without a new value the record is written back unchanged, and the app must still know it as
    // its own and open the bank's page. With the value 2 it belongs to another order, and no page
    // opens.
    device.stored[key] = JSON.stringify({ ...stored, ...(since && { since }) });
    return shopPlaceOrder(request);
  });
  await app.placement.placeOrder(true);
  expect(app.seen.filter((name) => name === 'ShopPaymentModal')).toEqual(pages);
});

it.each([
  ['a new order', undefined, 'shopPlaceOrder'],
  ['an addition at a table', sitDown, 'shopEditOrder'],
] as const)('tells how and where %s goes, asks what it costs, and only then sends it', async (...of) => {
  const [, table, send] = of;
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { table });
  fill(app, '100');
  app.cart.setOrderType(new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз'));
  // What he sees is a moment old, but he may have another phone.
  app.shopCart.remoteCalcCart();
  // The sums are already on the screen, so a calculation seen later is made for the order and not
  // for want of any.
  await vi.waitFor(() => expect(app.cart.calcedCart().paymentAmount).toBe(300));

  // Telling the backend where the order goes fails once. The first tap must then end with that
  // error, with nothing calculated and nothing sent.
  const told = vi.spyOn(TestBed.inject(StatefullService), 'ensure').mockRejectedValueOnce(LOST);
  const calculated = vi.spyOn(cafe.api, 'shopCalcCart');
  const sent = vi.spyOn(cafe.api, send);
  await app.placement.placeOrder(true);
  expect([app.seen.at(-1), calculated.mock.calls, sent.mock.calls]).toEqual([LOST.error_description, [], []]);
  // Three taps at once make one order: the first raises the loading flag, and the others find it
  // up.
  await Promise.all([1, 2, 3].map(() => app.placement.placeOrder(true)));
  expect(told.mock.calls[1]![0]).toMatchObject({ type: 'takeaway' });
  expect(sent).toHaveBeenCalledOnce();
  // The first call is the failed one, so the order of events is measured from the second. The call
  // numbers are shared by all mocks, which makes them comparable.
  const [, second] = told.mock.invocationCallOrder;
  expect(calculated.mock.invocationCallOrder[0]).toBeGreaterThan(second!);
  expect(sent.mock.invocationCallOrder[0]).toBeGreaterThan(calculated.mock.invocationCallOrder[0]!);
});

// The number in each row is how many orders may reach the cafe: 1 where the sums on the screen
// still hold, 0 where something has made them doubtful.
it.each<[string, number, (app: Awaited<ReturnType<typeof startApp>>) => unknown, object?]>([
  ['are those of a moment ago', 1, () => undefined],
  ['are those of a moment ago, and the connection breaks', 1, () => undefined, LOST],
  ['the backend refuses to tell anew', 0, () => undefined, REFUSED],
  ['have grown old', 0, () => vi.setSystemTime(Date.now() + 61_000)],
  ['are for another dish', 0, ({ shopCart }) => shopCart.add({ product: toProduct(BREAKFAST) })],
  ['are for another place', 0, ({ cart }) => cart.deliveryAddressId.set('work')],
  ['are for another promo code', 0, ({ cart }) => cart.promocode.set('SUMMER')],
  [
    'say that it can’t be ordered',
    0,
    ({ cart }) => cart.calcedCart.update((sums) => ({ ...sums, canOrder: false })),
  ],
])('orders by the sums on the screen when they %s: %i', async (_, sent, change, failure) => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  app.shopCart.remoteCalcCart();
  await vi.waitFor(() => expect(app.cart.calcedCart().paymentAmount).toBe(300));
  change(app);
  // The backend never answers with new sums, so an order can go only by those on the screen. Where
  // a failure is given, the first request fails with it instead.
  const calculation = vi.spyOn(cafe.api, 'shopCalcCart').mockReturnValue(new Promise(() => undefined));
  if (failure) {
    // A lost connection leaves the sums as good as they were, while a refusal is an answer about
    // this cart and so takes their place.
    calculation.mockRejectedValueOnce(failure);
  }
  await app.placement.placeOrder(true);
  expect([cafe.orders.length, app.cart.loading()]).toEqual([sent, false]);
});

it('orders nothing by sums from before the last order, which may have taken the bonuses', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  app.shopCart.remoteCalcCart();
  await vi.waitFor(() => expect(app.cart.calcedCart().paymentAmount).toBe(300));
  // The order is cut before it reaches the cafe, so there are still no orders at the end. The app
  // can't know that, and mustn't trust the sums from before.
  cafe.cuts = ['order sent'];
  await app.placement.placeOrder(true);
  const calculation = vi.spyOn(cafe.api, 'shopCalcCart').mockRejectedValueOnce(LOST);
  await app.placement.placeOrder(true);
  // The calculation fails just as in the case of a broken connection above, but now the old sums
  // don't help: one attempt is made and nothing is ordered.
  expect([cafe.orders.length, calculation.mock.calls.length]).toEqual([0, 1]);
});

it('asks about nothing but the sum when a delivery has come to it', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  app.shopCart.remoteCalcCart();
  await vi.waitFor(() => expect(app.cart.calcedCart().paymentAmount).toBe(300));
  const product = { ...BREAKFAST, id: 'delivery', type: 3 };
  const { shopCalcCart } = cafe.api;
  vi.spyOn(cafe.api, 'shopCalcCart').mockImplementation(async ({ items, ...request }) => {
    // The cafe calculates the cart without the delivery, which is then added to its answer: 300 +
    // 150 = 450.
    const answer = await shopCalcCart({ ...request, items: items.filter(({ id }) => id !== product.id) });
    return { ...answer, items: [...answer.items, { product, count: 1, amount: 150 }], paymentAmount: 450 };
  });
  expect(await app.placement.placeOrder(true)).toBe(true);
  // The extra line comes from the backend, not from the buyer, so it isn't told as a change of his
  // order. Only the new sum needs his consent.
  expect(app.seen).toEqual(['Теперь к оплате 450 ₽', 'ShopOrderResultModal']);
});

it('sends an order although each calculation brings its lines in another order', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  app.shopCart.add({ product: toProduct({ ...BREAKFAST, id: 'lunch' }) });
  const { shopCalcCart } = cafe.api;
  vi.spyOn(cafe.api, 'shopCalcCart').mockImplementation(async (request) => {
    const answer = await shopCalcCart(request);
    // The same dishes in reverse are still the same order. A comparison by position would stop it
    // as changed.
    return { ...answer, items: answer.items.reverse() };
  });
  expect(await app.placement.placeOrder(true)).toBe(true);
});

it('sends nothing from a phone that is offline, and does not wonder about it', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { isOnline: false });
  fill(app, '100');
  // The history can't be asked either, but the buyer should see the plain connection error and no
  // question about his order.
  cafe.cuts = ['history asked'];
  await app.placement.placeOrder(true);
  expect([cafe.orders.length, app.seen]).toEqual([0, [LOST.error_description]]);
});

it.each<[string, (app: Awaited<ReturnType<typeof startApp>>) => void]>([
  ['adds a dish', ({ shopCart }) => shopCart.add({ product: toProduct({ ...BREAKFAST, id: 'lunch' }) })],
  ['wants it elsewhere', ({ cart }) => cart.deliveryAddressId.set('work')],
  ['pays otherwise', ({ cart }) => cart.setPaymentType('200')],
])('sends only what the buyer has agreed to: he %s while it waits', async (_, change) => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  // The request for the history is the moment when the order waits, so the change falls between
  // the tap and the sending. It happens once only, and the second tap runs undisturbed.
  vi.spyOn(cafe.api, 'orderList').mockImplementationOnce(async () => {
    change(app);
    return { list: [], limit: 20, size: 0 };
  });
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect([cafe.orders.length, app.seen]).toEqual([0, [expect.stringContaining('ещё не отправлен')]]);

  // Tapping again after the message is the consent to the changed order, so this time it goes.
  expect(await app.placement.placeOrder(true)).toBe(true);
  expect(cafe.orders).toHaveLength(1);
});

it('waits for the history no longer than a few seconds', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  // The history only helps to find a lost order later. If it never answers, the order has to go
  // without it.
  vi.spyOn(cafe.api, 'orderList').mockReturnValue(new Promise(() => undefined));
  expect(await app.placement.placeOrder(true)).toBe(true);
});

// A refusal may be the promo code's fault, and keeping it could block each new attempt. A lost
// connection doesn't speak against it.
it.each([
  ['keeps its promo code when the connection is lost', LOST, 'SUMMER'],
  ['loses a promo code that may be why it is refused', REFUSED, ''],
])('an order that has failed %s', async (_, failure, promocode) => {
  const app = await startApp(new Cafe());
  fill(app, '100');
  app.cart.promocode.set('SUMMER');
  vi.spyOn(TestBed.inject(ApiService), 'shopPlaceOrder').mockRejectedValue(failure);
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.cart.promocode()).toBe(promocode);
});

// What decides is the order's number, not the success flag. Without one, the text is told as the
// reason and the dish stays in the cart; with one, the order counts as placed.
it.each([
  ['a refusal: nothing was ordered', {}, 'Кухня\nзакрыта', 1],
  ['a remark to what was ordered', { order_id: 1 }, 'ShopOrderResultModal', 0],
])('takes a success with a text for %s', async (_, placed, told, left) => {
  const app = await startApp(new Cafe());
  fill(app, '100');
  // The text comes as HTML: the paragraph tags have to vanish and the line break has to become a
  // real one before it is told.
  const answer = { success: true, error: '<p>Кухня<br>закрыта</p>', ...placed } as PlacedOrderAnswer;
  vi.spyOn(TestBed.inject(ApiService), 'shopPlaceOrder').mockResolvedValue(answer);
  expect(await app.placement.placeOrder(true)).toBe(!left);
  expect([app.seen, app.cart.count()]).toEqual([[told], left]);
});

it.each(['orderList', 'shopPlaceOrder'] as const)(
  'leaves nothing of an order to the next buyer when its own signs out during %s',
  async (request) => {
    const cafe = new Cafe();
    const device = new MemoryPreferences();
    const app = await startApp(cafe, device);
    fill(app, '100');
    const answer = cafe.api[request] as (...sent: unknown[]) => Promise<never>;
    vi.spyOn(cafe.api, request).mockImplementation(async (...sent: unknown[]) => {
      // The buyer is signed out while the request is under way, before its answer reaches the app.
      await TestBed.inject(Session).signOut();
      return answer(...sent);
    });
    await app.placement.placeOrder(true);
    expect(device.stored).not.toHaveProperty('_unfinishedOrder');
    // Signed out during the history request, the order is not sent at all. Signed out during the
    // sending, it has already reached the cafe, but no record of it may stay on the device.
    expect(cafe.orders).toHaveLength(request === 'orderList' ? 0 : 1);
  },
);

it('leads to the main page at once, however slow the backend is to forget the order', async () => {
  const app = await startApp(new Cafe());
  fill(app, '200');
  const main = vi.spyOn(TestBed.inject(NavService), 'main');
  // The backend never confirms this, so the test passes only if neither the page nor the cart
  // waits for it.
  vi.spyOn(TestBed.inject(StatefullService), 'set').mockReturnValue(new Promise(() => undefined));
  void app.placement.placeOrder(true);
  await vi.waitFor(() => expect(main).toHaveBeenCalled());
  expect(app.cart.count()).toBe(0);
});

it.each<[string, string, number, number]>([
  ['no', 'keeps his order', 0, 1],
  ['yes', 'has it for the new sum', 1, 0],
])(
  'asks before it charges another sum than the button told; who says %s %s',
  async (answer, _, sent, left) => {
    const cafe = new Cafe();
    const app = await startApp(cafe, undefined, { answers: [answer] });
    fill(app, '200', 'visa');
    app.shopCart.remoteCalcCart();
    await vi.waitFor(() => expect(app.cart.calcedCart().paymentAmount).toBe(300));
    // Two hours later the sums on the screen are too old to order by, so the new price is learned
    // before the card is charged.
    vi.setSystemTime(Date.now() + 7_200_000);
    cafe.price = 460;
    expect(await app.placement.placeOrder(true)).toBe(answer === 'yes');
    expect(app.seen[0]).toBe('Теперь к оплате 460 ₽');
    // After "no" nothing is charged and the dish stays. After "yes" the run starts again with 460
    // as the agreed sum, and the card is charged once.
    expect([cafe.charges, app.cart.count()]).toEqual([sent, left]);
  },
);

it.each([
  ['yes', 1],
  ['no', 0],
])(
  'asks before an order is made for a much later time than its guest saw; he says %s',
  async (answer, sent) => {
    // At 20:29 there are 61 minutes left until closing at 21:30, and the guest is still offered a
    // time that evening.
    vi.setSystemTime(new Date('2026-12-25T20:29'));
    const cafe = new Cafe();
    const app = await startApp(cafe, undefined, { answers: [answer] });
    fill(app, '100');
    app.cart.setOrderType(new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз'));
    app.cart.orderSalePoint.set({ id: 7, order_time: OPEN_TILL_HALF_PAST_NINE });
    app.cart.setFullDeliveryTime();
    await app.cart.updateOrderTime();
    // Eleven minutes later only 50 are left, which is too few for that evening. The nearest time
    // is now the next day's opening at 10:00, and the guest has to agree to it.
    vi.setSystemTime(new Date('2026-12-25T20:40'));
    await app.placement.placeOrder(true);
    expect([app.seen[0], cafe.orders.length]).toEqual(['Теперь на 26.12.2026 в 10:00', sent]);
  },
);
