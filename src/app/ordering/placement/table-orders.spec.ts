/*
 * Plays a guest at a café table against a simulated café, and checks that his dishes arrive once,
 * or not at all when the table is closed. A test starts the app, seats the guest, fills the cart
 * and calls `placeOrder`; then it compares the café's orders and bill, the cart, or what the guest
 * was told. Lost connections come from `cafe.cuts`, set before the order goes out, and a restart
 * is a second `startApp` with the same device storage. Dishes go out as a new order or onto the
 * table's bill, which begins with one entry.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BREAKFAST, type Cut, Cafe, startApp, fill, sitDown, passPauses } from '../../../testing/cafe';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { AlertService } from '../../core/alert/alert.service';
import { toProduct } from '../catalog/product';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { RegisteredDeskLogoutService } from '../table/registered-desk-logout.service';
import { TABLE_DIALOGS } from '../table/table-dialogs';

const HOUR = 3_600_000;

passPauses();

// A status that never comes must not hold up the order: only a clear `is_closed: true` stops it.
// The last column is how many are sent, and the cart keeps its dish exactly when that is 0.
it.each([
  ['first order', 'open', '', async () => ({ is_closed: false }), 1],
  ['first order', 'closed', '', async () => ({ is_closed: true }), 0],
  ['first order', 'silent', '', () => new Promise(() => undefined), 1],
  ['addition', 'closed', '7', async () => ({ is_closed: true }), 0],
])('sends the %s of a table that is %s', async (_kind, _table, orderId, statusDesk, orders) => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  Object.assign(cafe.api, { statusDesk });
  sitDown();
  TestBed.inject(OrderStateService).setOrderId(orderId);
  fill(app, '100');
  await app.placement.placeOrder(true);
  // The bill has one entry from the start, which is taken off: a first order gives 1 + 1 - 1 = 1,
  // an addition 0 + 2 - 1 = 1, and nothing sent 0 + 1 - 1 = 0.
  const sent = cafe.orders.length + cafe.bill.length - 1;
  expect([sent, app.cart.count()]).toEqual([orders, 1 - orders]);
});

it.each([
  ['time', '', 'shopPlaceOrder'],
  ['interval', '', 'shopPlaceOrder'],
  ['time', '7', 'shopEditOrder'],
] as const)('orders for now, however late and slow its guest is: %s, order "%s"', async (...of) => {
  const [delivery_type, orderId, send] = of;
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { table: sitDown });
  const hours = { delivery_time_from: signal('10:00:00'), delivery_time_till: signal('22:00:00') };
  const rules = { delivery_type: signal(delivery_type), hide_mobile_app_delivery_time: signal(true) };
  Object.assign(TestBed.inject(ShopSettingsStore), { ...hours, ...rules });
  TestBed.inject(OrderStateService).setOrderId(orderId);
  fill(app, '100');
  app.cart.setOrderType(new OrderType(OrderType.TYPE_IN_INSTITUTION, 'В заведении'));
  vi.setSystemTime(new Date('2026-12-25T22:05'));
  await app.cart.lookAtOrderTime();
  // The clock moves on while the guest is being asked. A time worked out before his answer would
  // still be 22:05, and the expectations below would fail.
  vi.spyOn(TestBed.inject(TABLE_DIALOGS), 'confirmOrder').mockImplementation(async () => {
    vi.setSystemTime(new Date('2026-12-25T23:10'));
    return true;
  });
  const told = vi.spyOn(TestBed.inject(StatefullService), 'ensure');
  const [calculated, sent] = [vi.spyOn(cafe.api, 'shopCalcCart'), vi.spyOn(cafe.api, send)];
  await app.placement.placeOrder(true);

  // A date string without a zone is read as local time, and `toISOString` turns it into UTC. At
  // UTC+3 the delivery date has to contain T20:10, while `order_time` stays at the local 23:10.
  const utc = new Date('2026-12-25T23:10').toISOString().slice(0, 16);
  const [delivery_date, order_time] = [expect.stringContaining(utc) as string, '2026-12-25 23:10'];
  const now = { is_nearest_delivery_time: true };
  // Only the last call counts, as the state and the sum may have been sent before with an earlier
  // time.
  expect(told.mock.lastCall![0]).toMatchObject({ ...now, delivery_date, delivery_interval: null });
  expect(calculated.mock.lastCall![0]).toMatchObject({ ...now, delivery_date, order_time });
  expect(sent.mock.lastCall![0]).toMatchObject({
    ...now,
    date: delivery_date,
    order_time: { order_time },
    interval_period: {},
  });
  expect(app.seen).toEqual(['accepted']);
});

it.each([false, true])(
  'knows the order of a table when its answer got lost; app closed: %s',
  async (isClosed) => {
    const cafe = new Cafe();
    const device = new MemoryPreferences();
    const app = await startApp(cafe, device);
    sitForHours();
    fill(app, '100');
    // The café gets the order, but its answer is lost. With the second cut the search in the
    // history fails too, so the order is still unfinished when the app starts again on the same
    // device.
    cafe.cuts = ['order answered', ...(isClosed ? (['history asked'] as const) : [])];
    await app.placement.placeOrder(true);
    if (isClosed) {
      await startApp(cafe, device);
      sitForHours();
    }
    // After a restart nobody taps anything: the order is found in the background, so its number
    // has to be waited for.
    await vi.waitFor(() => expect(TestBed.inject(OrderStateService).getOrderId()).toBe(1));
    await expectStillThere();
  },
);

// Here the dishes join an existing order. That has to renew the guest's last sign as well, though
// no new order number is stored.
it('keeps a guest at his table who still adds to his order', async () => {
  const app = await startApp(new Cafe());
  sitForHours();
  sitDown();
  fill(app, '100');
  await app.placement.placeOrder(true);
  await expectStillThere();
});

it('orders nothing for a table that is closed while its guest is asked', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  sitDown();
  fill(app, '100');
  // The guest says yes, but his table is gone by then. The table has to be looked at again after
  // the question, not just before it.
  vi.spyOn(TestBed.inject(TABLE_DIALOGS), 'confirmOrder').mockImplementation(async () => {
    await TestBed.inject(RegisteredDeskLogoutService).leave();
    return true;
  });
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect([cafe.orders.length, cafe.bill.length]).toEqual([0, 1]);
});

it('takes nothing away from a table that is closed while its guest is asked about the new sum', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  sitDown();
  fill(app, '100');
  app.shopCart.remoteCalcCart();
  // The first sum must be in before the price changes. Otherwise there would be no old sum for 460
  // to differ from, and the guest wouldn't be asked.
  await vi.waitFor(() => expect(app.cart.calcedCart().paymentAmount).toBe(300));
  cafe.price = 460;
  vi.spyOn(TestBed.inject(AlertService), 'confirm').mockImplementation(async () => {
    await TestBed.inject(RegisteredDeskLogoutService).endVisit();
    return true;
  });
  await app.placement.placeOrder(true);
  // Nothing was sent, so the bill keeps its one entry and the dish stays in the cart, even though
  // the guest agreed to the new sum.
  expect([cafe.orders.length, cafe.bill.length, app.cart.count()]).toEqual([0, 1, 1]);
});

it('ends the visit of a guest who can add nothing more, as the staff have closed his table', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  const statusDesk = vi.fn(async () => ({ is_closed: true }));
  // The first look finds the table open, so the order goes out; later looks find it closed. The
  // refusal then ends the visit, with the dish still in the cart and no message shown.
  Object.assign(cafe.api, { statusDesk: statusDesk.mockResolvedValueOnce({ is_closed: false }) });
  sitDown();
  fill(app, '100');
  cafe.cuts = ['order sent, refused'];
  await app.placement.placeOrder(true);
  expect([app.cart.count(), TestBed.inject(OrderStateService).getQrUrlDesk(), app.seen]).toEqual([1, '', []]);
});

it('asks nothing about a table that the guest has left', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  TestBed.inject(OrderStateService).setQrUrlDesk('table-7');
  fill(app, '100');
  // Without the history from before, and with the order lost on its way, nothing can tell what
  // became of it. At the same table this would leave a question open for the next order.
  cafe.cuts = ['history asked', 'order sent'];
  await app.placement.placeOrder(true);
  await TestBed.inject(RegisteredDeskLogoutService).leave();
  app.shopCart.add({ product: toProduct({ ...BREAKFAST, id: 'lunch' }) });
  await app.placement.placeOrder(true);
  // The first entry is what the failed try told him. After it only the result of the second order
  // may follow, with no question about the first.
  expect(app.seen.slice(1)).toEqual(['ShopOrderResultModal']);
});

it.each<[string, string, Cut[]]>([
  ['first order', '', ['order answered', 'history asked']],
  ['first order, which nothing can tell,', '', ['history asked', 'order answered']],
  ['addition', '7', ['order answered', 'bill asked']],
])('does not cook twice the %s of a table that was closed before its answer came', async (_, id, cuts) => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  Object.assign(cafe.api, { statusDesk: async () => ({ is_closed: false }) });
  sitDown();
  TestBed.inject(OrderStateService).setOrderId(id);
  fill(app, '100');
  cafe.cuts = cuts;
  // Until the staff come, he reads that nobody knows.
  const told = vi.spyOn(TestBed.inject(AlertService), 'alert');
  // Only the first alert ends the visit, so the table is gone before the first `placeOrder`
  // returns.
  told.mockImplementationOnce(() => TestBed.inject(RegisteredDeskLogoutService).endVisit() as never);
  await app.placement.placeOrder(true);
  expect([TestBed.inject(OrderStateService).getQrUrlDesk(), told.mock.calls.length]).toEqual(['', 1]);
  await app.placement.placeOrder(true);
  // The second tap must find what has already arrived. One order and the bill's first entry make
  // 2, and so do no orders and two entries; a dish cooked twice would make 3.
  expect([cafe.orders.length + cafe.bill.length, app.cart.count()]).toEqual([2, 0]);
});

it('leaves no eaten dish in the cart of a guest whose table is closed before he has put the news away', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  sitDown();
  fill(app, '100');
  const closed = vi.fn();
  const orderAccepted = () => TestBed.inject(RegisteredDeskLogoutService).endVisit();
  // The visit ends while the news is still open, so whatever follows it meets a table that is
  // already gone. That must neither keep the dish in the cart nor tell the guest that his table
  // was closed.
  Object.assign(TestBed.inject(TABLE_DIALOGS), { orderAccepted, closed });
  await app.placement.placeOrder(true);
  expect(app.cart.count()).toBe(0);
  expect(closed).not.toHaveBeenCalled();
});

describe('more dishes for a table', () => {
  it('are accepted where the backend has a remark to them', async () => {
    const cafe = new Cafe();
    const app = await startApp(cafe);
    sitDown();
    fill(app, '100');
    // `unlessRefused` would throw on such an answer, as it has an error and no `order_id`. For an
    // addition it still counts as accepted, and the remark is shown without its markup.
    const answer = { success: true, error: '<b>Суп</b> будет позже' };
    vi.spyOn(cafe.api, 'shopEditOrder').mockResolvedValue(answer);
    await app.placement.placeOrder(true);
    expect([app.seen, app.cart.count()]).toEqual([['accepted', 'Суп будет позже'], 0]);
  });

  // The order of the cuts matters. A bill that is cut first is the one read before sending, so
  // there is nothing to compare with later; one cut after the lost answer is the one searched for
  // the dishes.
  it.each<[Cut[], number, number, RegExp]>([
    [[], 2, 0, /^accepted$/],
    [['order answered'], 2, 0, /^accepted$/],
    [['order answered', 'bill asked'], 2, 1, /откройте «Счёт»/],
    [['bill asked', 'order answered'], 2, 1, /откройте «Счёт»/],
    [['bill asked, refused', 'order answered'], 2, 1, /откройте «Счёт»/],
    [['bill asked', 'order sent'], 1, 1, /откройте «Счёт»/],
    [['order sent'], 1, 1, /подключение/],
  ])('cut at %j: %i on its bill, %i left in the cart', async (cuts, billed, left, told) => {
    const cafe = new Cafe();
    const app = await startApp(cafe);
    sitDown();
    fill(app, '100');
    // A copy, so that the case table stays as it is whatever the café does with its list.
    cafe.cuts = [...cuts];
    await app.placement.placeOrder(true);
    expect([cafe.bill.length, app.cart.count()]).toEqual([billed, left]);
    expect(app.seen.at(-1)).toMatch(told);

    // The impatient guest taps again.
    if (left) {
      // Where the dishes had arrived, the bill stays at 2; where they hadn't, it grows from 1 to
      // 2. It must never reach 3.
      await app.placement.placeOrder(true);
      expect([cafe.bill.length, app.cart.count()]).toEqual([2, 0]);
    }
  });

  it('leave the cart after a restart, as soon as they are seen on the bill', async () => {
    const cafe = new Cafe();
    const device = new MemoryPreferences();
    let app = await startApp(cafe, device);
    sitDown();
    fill(app, '100');
    cafe.cuts = ['order answered', 'bill asked', 'bill asked'];
    const told = vi.spyOn(TestBed.inject(AlertService), 'alert');
    // An alert that is never put away holds `placeOrder` where it is, as if the app were closed
    // with the message open. That is why the call isn't awaited.
    told.mockReturnValue(new Promise(() => undefined));
    void app.placement.placeOrder(true);
    await vi.waitFor(() => expect(told).toHaveBeenCalled());

    app = await startApp(cafe, device, { table: sitDown });
    await vi.waitFor(() => expect(app.seen).toEqual(['accepted']));
    await vi.waitFor(() => expect(app.cart.count()).toBe(0));
    expect(cafe.bill).toHaveLength(2);
  });

  it('are not ordered again when the app ends before the guest has read that the kitchen has them', async () => {
    const cafe = new Cafe();
    const device = new MemoryPreferences();
    const app = await startApp(cafe, device);
    sitDown();
    fill(app, '100');
    const told = vi.spyOn(TestBed.inject(TABLE_DIALOGS), 'orderAccepted');
    // The dishes are accepted, but the news is never put away. The next start has to empty the
    // cart from what is stored on the device, without sending them again.
    told.mockReturnValue(new Promise(() => undefined));
    void app.placement.placeOrder(true);
    await vi.waitFor(() => expect(told).toHaveBeenCalled());

    const next = await startApp(cafe, device, { table: sitDown });
    await vi.waitFor(() => expect(next.cart.count()).toBe(0));
    expect(cafe.bill).toHaveLength(2);
  });
});

/** So long that only another sign keeps him at his table. */
function sitForHours(): void {
  const table = TestBed.inject(OrderStateService);
  table.setDeskNumber('7');
  table.setLastSign(Date.now() - 11 * HOUR);
}

async function expectStillThere(): Promise<void> {
  // 11 hours before and 2 more make the old sign 13 hours old. Only a sign renewed by the order,
  // now about 2 hours old, keeps the visit open.
  vi.setSystemTime(Date.now() + 2 * HOUR);
  expect(await TestBed.inject(RegisteredDeskLogoutService).isClosed()).toBe(false);
}
