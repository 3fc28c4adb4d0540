/*
 * Plays whole orders against a simulated café to check what becomes of an order whose buyer has
 * moved on to another. Each test loses some requests through `cafe.cuts`, places orders until the
 * first is given up, then lets the truth come out and compares the messages gathered in
 * `app.seen`. The device's stored `_givenUpOrders` shows whether an order is still followed. Lists
 * are emptied between the steps, so that each comparison covers only what came after.
 */
import { TestBed } from '@angular/core/testing';
import { BREAKFAST, type Cut, LOST, Cafe, startApp, fill, sitDown, passPauses } from '../../../testing/cafe';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { Session } from '../../backend/session';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';

passPauses();

describe('an order given up for a new one', () => {
  /** Pays on the bank's page, hears nothing, and is asked again. */
  async function payIntoSilence(cafe: Cafe, device?: MemoryPreferences) {
    const app = await startApp(cafe, device, { answers: ['new'] });
    fill(app, '200');
    cafe.onBankPage = 'waits';
    // So many cuts that no status gets through until a test empties the list.
    cafe.cuts = Array<Cut>(1e6).fill('status asked');
    // Not awaited: while the payment is unknown, the call goes on asking the bank, and ends only
    // when that is settled or the order is given up.
    void app.placement.placeOrder(true);
    await vi.waitFor(() => expect(app.seen.at(-1)).toContain('мы пока не знаем, прошла ли оплата'));
    app.seen.length = 0;
    // With '200' the next order would run into the same silence, as the test with two followed
    // orders shows.
    app.cart.setPaymentType('100');
    return app;
  }

  it.each([false, true])(
    'is told once it is paid, beside the next cart; app closed: %s',
    async (isClosed) => {
      const cafe = new Cafe();
      const device = new MemoryPreferences();
      let app = await payIntoSilence(cafe, device);
      expect(await app.placement.placeOrder(true)).toBe(true);
      expect(app.seen).toEqual(['Заказ 1 на 300 ₽ ждёт оплаты', 'ShopOrderResultModal']);

      if (isClosed) {
        // The emptied cart must be on the device before the second app starts from it, or the old
        // dishes could come back. That app knows the given-up order only from there.
        await vi.waitFor(() => expect(JSON.parse(device.stored['_cart']!)).toMatchObject({ count: 0 }));
        app = await startApp(cafe, device);
      }
      app.seen.length = 0;
      fill(app, '100');
      app.cart.promocode.set('SUMMER');
      const left = vi.spyOn(TestBed.inject(NavService), 'main');
      cafe.payments['p1'] = 2;
      cafe.cuts = [];
      await vi.waitFor(() => expect(app.seen).toEqual(['Прошлый заказ 1 на 300 ₽ оплачен']));
      // Waited for separately, since the order is forgotten only after its message has been
      // closed.
      await vi.waitFor(() => expect(device.stored).not.toHaveProperty('_givenUpOrders'));
      expect([app.cart.count(), app.cart.promocode(), left.mock.calls.length]).toEqual([1, 'SUMMER', 0]);
    },
  );

  it('was paid while its buyer was asked: no second one goes', async () => {
    const cafe = new Cafe();
    const app = await payIntoSilence(cafe);
    // The payment goes through while the question is open, and the buyer still answers 'new'. That
    // answer alone must not send anything: the first order counts as done, so the café keeps one
    // order and the cart is emptied.
    vi.spyOn(TestBed.inject(AlertService), 'askUser').mockImplementation(async () => {
      cafe.payments['p1'] = 2;
      cafe.cuts = [];
      return 'new';
    });
    expect(await app.placement.placeOrder(true)).toBe(true);
    expect([cafe.orders.length, app.cart.count()]).toEqual([1, 0]);
  });

  it('is followed along with others, and as little as they the business of the next buyer', async () => {
    const cafe = new Cafe();
    const device = new MemoryPreferences();
    const app = await payIntoSilence(cafe, device);
    // The second is paid into silence, too.
    app.cart.setPaymentType('200');
    void app.placement.placeOrder(true);
    await vi.waitFor(() => expect(app.seen.at(-1)).toContain('мы пока не знаем, прошла ли оплата'));
    // Here no answer gives the order up: `GivenUpOrdersService` sees the cart's count fall to zero
    // and does it. The first one was given up by the answer 'new', which makes two on the device.
    await app.cart.clear(true);
    await vi.waitFor(() => expect(device.stored).not.toHaveProperty('_unfinishedOrder'));
    expect(JSON.parse(device.stored['_givenUpOrders']!)).toHaveLength(2);

    app.seen.length = 0;
    cafe.payments['p2'] = 2;
    cafe.cuts = [];
    await vi.waitFor(() => expect(app.seen).toEqual(['Прошлый заказ 2 на 300 ₽ оплачен']));
    await TestBed.inject(Session).signOut();
    cafe.payments['p1'] = 2;
    // No message may come, so there is nothing to wait for but time: long enough for a follower
    // that outlived the sign-out to report the first payment.
    await new Promise((resolve) => setTimeout(resolve, 100_000));
    expect(app.seen).toHaveLength(1);
    expect(device.stored).not.toHaveProperty('_givenUpOrders');
  });

  it('turns up at the café although its buyer believed it lost', async () => {
    const cafe = new Cafe();
    const app = await startApp(cafe, undefined, { answers: ['no'] });
    fill(app, '100');
    // The first order reaches the café and only its answer is lost. With the history out of reach
    // too, the app has to ask, and 'no' sends a second one.
    cafe.cuts = ['order answered', ...Array<Cut>(1e6).fill('history asked')];
    await app.placement.placeOrder(true);
    expect(await app.placement.placeOrder(true)).toBe(true);
    expect([cafe.orders.length, app.cart.count()]).toEqual([2, 0]);
    app.seen.length = 0;
    cafe.cuts = [];
    await vi.waitFor(() => expect(app.seen).toEqual(['Прошлый заказ на 300 ₽ всё-таки дошёл до кафе']));
  });

  it('turns up late although no history told what was there before', async () => {
    const cafe = new Cafe();
    const app = await startApp(cafe, undefined, { answers: ['no'] });
    fill(app, '100');
    // The first cut hits the look at the history before sending, so there is no earlier list to
    // compare with when order 9 appears.
    cafe.cuts = ['history asked', 'order sent'];
    setTimeout(() => cafe.orders.push({ id: 9 }), 60_000);
    await app.placement.placeOrder(true);
    expect(await app.placement.placeOrder(true)).toBe(true);
    await vi.waitFor(() => expect(app.seen.at(-1)).toBe('Прошлый заказ на 300 ₽ всё-таки дошёл до кафе'));
  });

  it('is told once when it was sent twice, and one of both turns up on the bill', async () => {
    const cafe = new Cafe();
    const device = new MemoryPreferences();
    const app = await startApp(cafe, device, { table: sitDown });
    fill(app, '100');
    setTimeout(() => cafe.bill.push({ ...BREAKFAST, count: 1, amount: 300 }), 60_000);
    // Two sendings get lost and the third goes through, which empties the cart.
    for (const cuts of [['order sent'], ['order sent'], []] as Cut[][]) {
      cafe.cuts = cuts;
      await app.placement.placeOrder(true);
    }
    expect(app.cart.count()).toBe(0);
    app.seen.length = 0;
    // Once nothing is followed any more, a second message for the same dish would already be in
    // the list.
    await vi.waitFor(() => expect(device.stored).not.toHaveProperty('_givenUpOrders'));
    expect(app.seen).toEqual(['Прошлый заказ на 300 ₽ всё-таки дошёл до кафе']);
  });

  it('is not taken for the next one, of which only its buyer knows that it has arrived', async () => {
    const cafe = new Cafe();
    const device = new MemoryPreferences();
    const app = await startApp(cafe, device, { answers: ['no', 'yes'] });
    fill(app, '100');
    cafe.cuts = ['order sent', ...Array<Cut>(1e6).fill('history asked')];
    await app.placement.placeOrder(true);
    // This time the order arrives and its answer is lost, so the café has one order while the app
    // has two in doubt.
    vi.spyOn(cafe.api, 'shopPlaceOrder').mockImplementation(async () => {
      cafe.orders.push({ id: 1 });
      throw LOST;
    });
    // The first of these calls gets 'no' and sends again; the second gets 'yes' and sends nothing,
    // which leaves one order and an empty cart.
    await app.placement.placeOrder(true);
    await app.placement.placeOrder(true);
    expect([cafe.orders.length, app.cart.count()]).toEqual([1, 0]);
    app.seen.length = 0;
    cafe.cuts = [];
    await vi.waitFor(() => expect(device.stored).not.toHaveProperty('_givenUpOrders'));
    // The history now shows order 1, but that is the one the buyer confirmed. The given-up order
    // must end without claiming it.
    expect(app.seen).toEqual([]);
  });

  it.each([
    ['and paid in cash', '', undefined, 'позвоните в кафе'],
    ['at a table', 'table-7', sitDown, 'скажите официанту'],
  ] as const)('turns up late, %s: he hears of both', async (_, place, table, advice) => {
    const cafe = new Cafe();
    const app = await startApp(cafe, undefined, { table });
    fill(app, '100');
    const told = vi.spyOn(TestBed.inject(AlertService), 'alert');
    cafe.cuts = ['order sent'];
    setTimeout(() => {
      if (place) {
        cafe.bill.push({ ...BREAKFAST, count: 1, amount: 300 });
      } else {
        cafe.orders.push({ id: 9 });
      }
    }, 30_000);
    await app.placement.placeOrder(true);
    app.seen.length = 0;
    await app.placement.placeOrder(true);
    // The next order's own result comes first, with no question before it; the news of the late
    // one follows as the second entry.
    expect([app.seen, app.cart.count()]).toEqual([[place ? 'accepted' : 'ShopOrderResultModal'], 0]);
    await vi.waitFor(() => expect(app.seen[1]).toBe('Прошлый заказ на 300 ₽ всё-таки дошёл до кафе'));
    // What turned up has no status name, so the message consists of the advice alone, chosen by
    // whether the given-up order had a table.
    expect(told.mock.lastCall![1]).toBe(`Если он не нужен, ${advice}.`);
  });
});
