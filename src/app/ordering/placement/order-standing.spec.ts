/*
 * Places orders through the app against a simulated café whose connection breaks at named moments,
 * and checks what is cooked, charged, shown and left in the cart. The first block runs every break
 * against each way to pay, with and without a restart of the app; the tests after it pin down
 * single rules on waiting, searching and reporting. Cuts are set only after the app has started
 * and the cart is filled.
 */
import { TestBed } from '@angular/core/testing';
import { type Cut, Cafe, startApp, fill, passPauses } from '../../../testing/cafe';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { AlertService } from '../../core/alert/alert.service';
import { OrderStandingService } from './order-standing.service';

const CUTS: Cut[][] = [
  [],
  ['order sent'],
  ['order answered'],
  ['history asked'],
  ['history asked', 'order sent'],
  ['history asked', 'order answered'],
  ['history asked, refused', 'order answered'],
  ['order answered', 'history late', 'history late'],
  ['order answered', 'history asked'],
  ['order answered', 'history asked, refused'],
  ['order answered', ...Array<Cut>(9).fill('history asked')],
  ['bank page'],
  ['status asked'],
  ['status asked, refused'],
  Array<Cut>(9).fill('status asked'),
];

passPauses();

describe.each([
  ['in cash', '100', ''],
  ['by a saved card', '200', 'visa'],
  ['on the bank page', '200', ''],
] as const)('an order paid %s', (_, payment, cardId) => {
  // The 15 rows of cuts, each with and without a restart, give 30 cases for each way to pay.
  // `flatMap` flattens one level only, so the pairs stay whole.
  it.each(CUTS.flatMap((cuts) => [[cuts, false] as const, [cuts, true] as const]))(
    'is cooked and charged once when the connection breaks at %j; app closed: %s',
    async (cuts, isClosed) => {
      const cafe = new Cafe();
      const device = new MemoryPreferences();
      let app = await startApp(cafe, device);
      fill(app, payment, cardId);
      cafe.cuts = [...cuts];
      // He taps until his cart is empty, as anybody would.
      for (let taps = 0; app.cart.count() && taps < 5; taps++) {
        // Two taps at once: the second must not lead to another order or charge.
        await Promise.all([app.placement.placeOrder(true), app.placement.placeOrder(true)]);
        if (isClosed && app.cart.count()) {
          // Café and device stay the same, so the new app has just what was stored to tell it of
          // the order under way.
          app = await startApp(cafe, device);
          app.cart.setPaymentType(payment);
          app.cart.setAcquiringCardId(cardId || null);
        }
      }
      expect(app.cart.count()).toBe(0);
      expect(cafe.charges).toBe(payment === '200' ? 1 : 0);
      expect(cafe.cooked).toHaveLength(1);
    },
  );
});

it('does not ask about a lost order while it may still be on its way', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  cafe.cuts = ['history asked', 'order sent'];
  await app.placement.placeOrder(true);
  // 9 seconds lie within the 15 in which a request may still be in flight, so the second tap has
  // to wait long enough to meet this order instead of sending another.
  setTimeout(() => cafe.orders.push({ id: 1 }), 9000);
  expect(await app.placement.placeOrder(true)).toBe(true);
  expect([cafe.orders.length, app.cart.count()]).toEqual([1, 0]);
});

it('hears without another tap of an order that has arrived late', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  cafe.cuts = ['order sent'];
  // A minute is past the 15 seconds in flight, but before the 120 after which a missing order is
  // given up.
  setTimeout(() => cafe.orders.push({ id: 1 }), 60_000);
  await app.placement.placeOrder(true);
  await vi.waitFor(() => expect(app.seen.at(-1)).toBe('ShopOrderResultModal'));
  await vi.waitFor(() => expect(app.cart.count()).toBe(0));
});

it('asks before it sends anything again when the history may show the order of another phone', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { answers: [undefined] });
  fill(app, '100');
  cafe.cuts = ['order sent'];
  const { shopPlaceOrder } = cafe.api;
  vi.spyOn(cafe.api, 'shopPlaceOrder').mockImplementation((request) => {
    // Turns up just as the buyer's own order is being sent, so a later look finds a new order that
    // needn't be his: 150 against his 300.
    cafe.orders.push({ id: 7, payment_amount: 150 });
    return shopPlaceOrder(request);
  });
  await app.placement.placeOrder(true);
  await app.placement.placeOrder(true);
  expect(app.seen).toEqual([
    expect.stringContaining('кафе могло получить заказ'),
    'Дошёл ли до кафе ваш заказ на 300 ₽?',
  ]);
  // The one order is the other phone's: the second tap sent nothing, and the cart kept its dish.
  expect([cafe.orders.length, app.cart.count()]).toEqual([1, 1]);
});

it('looks for a lost order once at a time, whoever asks', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  cafe.cuts = ['order answered', 'history asked'];
  // An alert that is never closed holds the first attempt at its message while the searches below
  // are counted.
  const told = vi.spyOn(TestBed.inject(AlertService), 'alert').mockReturnValue(new Promise(() => undefined));
  void app.placement.placeOrder(true);
  await vi.waitFor(() => expect(told).toHaveBeenCalled());

  const history = vi.spyOn(cafe.api, 'orderList');
  const service = TestBed.inject(OrderStandingService);
  // The second call comes while the first still searches for the same `since`, so it joins that
  // search.
  const standings = await Promise.all([service.ofLast(), service.ofLast()]);
  expect(standings.map(({ is }) => is)).toEqual(['done', 'done']);
  expect(history).toHaveBeenCalledTimes(1);
});

it.each([
  ['100', 'orderList', /кафе могло получить заказ/],
  ['200', 'acquiringStatus', /не знаем, прошла ли оплата/],
] as const)(
  'paid by %s, waits no longer than a few seconds for a silent %s',
  async (payment, silent, told) => {
    const cafe = new Cafe();
    const app = await startApp(cafe);
    fill(app, payment);
    cafe.cuts = payment === '100' ? ['order answered'] : [];
    const { shopPlaceOrder } = cafe.api;
    vi.spyOn(cafe.api, 'shopPlaceOrder').mockImplementation((request) => {
      // Silenced only once the order is being sent, so that whatever was asked before it still got
      // its answer.
      vi.spyOn(cafe.api, silent).mockReturnValue(new Promise<never>(() => undefined));
      return shopPlaceOrder(request);
    });
    void app.placement.placeOrder(true);
    await vi.waitFor(() => expect(app.seen.at(-1)).toMatch(told));
  },
);

it.each([[[]], [['order answered']], [['order answered', 'history asked']]] as Cut[][][])(
  'tells the tracker once of an order, cut at %j',
  async (cuts) => {
    const cafe = new Cafe();
    const app = await startApp(cafe);
    fill(app, '100');
    cafe.cuts = [...cuts!];
    await app.placement.placeOrder(true);
    await vi.waitFor(() => expect(app.cart.count()).toBe(0));
    expect(app.tracked.filter((event) => event.includes('orderStatus'))).toEqual([
      expect.stringContaining('"order_id":1,'),
    ]);
  },
);
