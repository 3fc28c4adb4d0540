/*
 * Exercises `CartStore` against replaced services: what it takes up from device and backend, what
 * it drops when a brand or café closes, which ways and payments it offers, and how the order time
 * moves. `setUp` puts the shop's settings into the root `ShopSettingsStore` as signals and only
 * then creates the cart, so a case describes a shop by the settings it passes. What the backend is
 * told goes through one `set` spy, which a case may inspect, clear or make fail. The time cases
 * run on a replaced clock: a case goes to a café, moves the clock, and then asks whether the time
 * the buyer has seen still holds. Asking has an effect of its own, so many cases ask twice.
 */
import { signal, type WritableSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import type { SalePoint } from '../../backend/types/place';
import type { DeliveryPaymentGroup } from '../../backend/types/shop-settings';
import { WEEKDAYS, type WorkSchedule } from '../../backend/types/work-schedule';
import { clockTime } from '../../core/dates';
import { OrgService } from '../../core/org/org.service';
import { provideRootStore } from '../../shell/root-states';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { CartStore } from './cart.store';

/**
 * The settings give this id as a number while the backend's memory may give it as '7'; cases mix
 * both forms on purpose, as the store has to compare ids with `sameId`.
 */
const POINT = { id: 7, name: 'На Покровке' };
const DELIVERY = new OrderType(OrderType.TYPE_DELIVERY, 'Доставка');
const NAMES = { '100': { name: 'Наличными' }, '200': { name: 'Онлайн' }, '300': { name: 'Курьеру' } };

/**
 * Returns the spy together with the cart. `settings` override the default list with its one café,
 * and `edition` becomes the edition that `OrgService` reports.
 */
function setUp(settings: Record<string, unknown> = {}, edition = {}) {
  const set = vi.fn(async () => ({ success: true }));
  // `StatefullService` has nothing but `set` here, so a case can't go through `tellPlace`,
  // `tellOrder` or `tryPlace`, which call other methods of it. `ApiService` is empty until a case
  // assigns the call it needs.
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiService, useValue: {} },
      { provide: OrgService, useValue: { edition } },
      { provide: StatefullService, useValue: { set } },
    ],
  });
  // The store reads settings by calling them, as in `brands()`, so each plain value gets a signal
  // of its own. The later spread wins: a case that passes `orderSalePoints` replaces the default
  // list.
  const signals = Object.entries({ orderSalePoints: [POINT], ...settings }).map(([key, value]) => [
    key,
    signal(value),
  ]);
  // Has to come before the cart is injected: its fields take hold of settings while it is
  // constructed, such as `ownDeliveryType` in `place`, and would keep the signal from before the
  // assignment.
  Object.assign(TestBed.inject(ShopSettingsStore), Object.fromEntries(signals));
  return { set, cart: TestBed.inject(CartStore) };
}

// The device says delivery, the backend something else. A known type replaces it, so 'takeaway'
// gives the code 20; with null or an unknown word no code is found and the order type becomes null
// rather than staying on delivery.
it.each([
  ['takeaway', 20],
  [null, undefined],
  ['teleport', undefined],
])('takes up an order of the type %s', (type, code) => {
  const { cart } = setUp();
  const params = { ...cart.cartParams(), orderType: DELIVERY, promocode: 'CAKE', persons: 3 };
  // 'no' is not a boolean, so `loadCartParams` falls back to the nearest time. The cast lets such
  // an answer past the type check.
  const remote = { type, takeaway_physical_sale_point_id: '7', is_nearest_delivery_time: 'no' } as never;
  cart.loadCartParams(params, remote);
  expect(cart.orderType()?.code).toBe(code);
  expect([cart.orderSalePoint(), cart.isNearestTime(), cart.promocode()]).toEqual([POINT, true, 'CAKE']);
  expect(cart.cartParams().persons).toBe(3);
});

it('keeps a full cart’s way, place and time when another phone has merely been opened', () => {
  const { cart } = setUp();
  // With a count of 1 `loadCartParams` passes the backend's memory through `asForFullCart`; with
  // an empty cart it would take the nulls below as they are and lose the delivery.
  cart.setCartData({ products: {}, count: 1, sum: 250 });
  const date = new Date('2027-01-02T12:00');
  const params = { ...cart.cartParams(), orderType: DELIVERY, deliveryAddressId: 'home', date };
  const opened = { type: null, address_id: null, is_nearest_delivery_time: true };
  cart.loadCartParams(params, opened);
  // This covers the nearest time too: `cartParams` gives a null date while `isNearestTime` is
  // true, so the date can only match if the `true` from the other phone was not taken over.
  expect(cart.cartParams()).toMatchObject(params);
  // An address that was really chosen elsewhere wins even over a full cart; only the empty values
  // of a phone just opened are passed over.
  cart.loadCartParams(params, { ...opened, address_id: 'work' });
  expect(cart.deliveryAddressId()).toBe('work');
});

// The columns are the sum by the catalog, the calculation, the order type and the outcome.
// `purchaseAmount` decides and the sum stands in only where it is absent: 0 with 500 calculated is
// worth something, 500 with 0 calculated is not. `paymentAmount` has no say in either direction,
// and a booking is never worthless.
it.each([
  ['of 0 ₽ by the catalog, which may not know it', 0, { purchaseAmount: 500 }, DELIVERY, false],
  ['paid with bonuses', 500, { purchaseAmount: 500, paymentAmount: 0 }, DELIVERY, false],
  ['of 0 ₽ by the calculation', 500, { purchaseAmount: 0, paymentAmount: 150 }, DELIVERY, true],
  ['of 0 ₽, not calculated', 0, {}, DELIVERY, true],
  ['with a free booking', 0, { purchaseAmount: 0 }, new OrderType(OrderType.TYPE_BOOKING, ''), false],
])('a cart %s comes to nothing or not', (_, sum, calculated, type, expected) => {
  const { cart } = setUp();
  cart.setCartData({ products: {}, count: 1, sum });
  cart.calcedCart.set(calculated);
  cart.setOrderType(type);
  expect(cart.isWorthless()).toBe(expected);
});

// The café is set in each case, yet it is named only for takeaway and booking. A café left over
// from an earlier choice must not go out with a delivery or an order at a table.
it.each([
  [OrderType.TYPE_DELIVERY, null],
  [OrderType.TYPE_TAKE_AWAY, 7],
  [OrderType.TYPE_BOOKING, 7],
  [OrderType.TYPE_IN_INSTITUTION, null],
])('names the café to the backend for the type %s: %s', (code, id) => {
  const { cart } = setUp();
  cart.orderSalePoint.set(POINT);
  cart.setOrderType(new OrderType(code, ''));
  expect(cart.requestedPointId()).toBe(id);
});

it('forgets everything on the device also when the backend can’t be told', async () => {
  const { set, cart } = setUp();
  cart.setOrderType(DELIVERY);
  cart.setPaymentType('100');
  cart.comment.set('Без лука');
  // What a set costs, only the backend knows.
  cart.setCartData({ products: {}, count: 1, sum: 0 });
  await cart.setBrandId('kitchen');
  await cart.setBrandId(null);
  expect(cart.brandId()).toBe('kitchen');

  // With `keepParams` the place survives, hence the delivery, while the brand, the comment and the
  // sum belong to the one order and go.
  await cart.clear(true);
  expect([cart.orderType(), cart.brandId(), cart.sum(), cart.comment()]).toEqual([DELIVERY, null, 0, '']);
  // From here on each `set` rejects. `clear` empties the signals before it awaits the backend, so
  // the order type is gone although the call fails. The payment type stays, as it is one of the
  // habits that `clear` leaves alone.
  set.mockRejectedValue(new Error('offline'));
  await expect(cart.clear()).rejects.toThrow('offline');
  expect([cart.orderType(), cart.paymentType()]).toEqual([null, '100']);
});

// The columns are whether brands are enabled, the ids the shop lists, and the brand left
// afterwards. An empty list counts as not knowing rather than as closed, so 'old' stays; with 'a'
// and 'b' listed it is dropped, but only where brands are in use.
it.each([
  ['has closed', true, ['a', 'b'], null],
  ['has closed in a shop without brands', false, ['a', 'b'], 'old'],
  ['is missing with all others', true, [], 'old'],
  ['is still there', true, ['a', 'old'], 'old'],
])(
  'a brand that %s: with a full cart as well it is chosen anew only if it must be',
  async (_, isOn, ids, left) => {
    const { cart } = setUp({ is_brands_enabled: isOn, brands: ids.map((id) => ({ id })) });
    cart.setCartData({ products: {}, count: 1, sum: 250 });
    await cart.setBrandId('old');
    await cart.leaveClosedBrand();
    // The brand is dropped by force, past the guard for full carts, and the dish stays: the count
    // is still 1.
    expect([cart.brandId(), cart.count()]).toEqual([left, 1]);
  },
);

// The columns are the ids in the settings, the café's id at the start, whether an order is being
// placed, and the id left. The order's café is 7 throughout. It is left only if it is the one from
// the start, no order is under way and a list that isn't empty lacks it; in the third case the
// start had 8, so 7 was chosen since and stays.
it.each([
  ['has closed', [8], 7, false, undefined],
  ['has closed, for an order on its way', [8], 7, true, 7],
  ['was chosen since the start', [8], 8, false, 7],
  ['is missing with all others', [], 7, false, 7],
  ['is still there', ['7', 8], 7, false, 7],
])(
  'a café that %s (the settings have %j) is left to the guest: %5$s',
  async (_, ids, atStart, isSent, left) => {
    const { cart } = setUp({ orderSalePoints: ids.map((id) => ({ id })) });
    cart.orderSalePoint.set({ id: 7 });
    cart.loadingOrder.set(isSent);
    await cart.leaveClosedSalePoint(atStart);
    expect(cart.orderSalePoint()?.id).toBe(left);
  },
);

it('offers the payments that the shop accepts and has a name for', () => {
  const { cart } = setUp({ payment_types: { '300': 1, '100': 1 } });
  // The tree is read as a plain object, so it can't go through `setUp`, which would wrap it in a
  // signal. Defining the property also works over an accessor of the class, where a plain
  // assignment could throw.
  Object.defineProperty(TestBed.inject(ShopSettingsStore), 'order_and_payment_types_tree', {
    value: { '10': { payment_types_data: { '300': NAMES['300'] } } },
  });
  // Without an order type there is no branch of the tree to look in, so nothing is offered. With
  // delivery, '100' is accepted by the shop but has no name under '10' and drops out, which leaves
  // '300'.
  expect(cart.correctPaymentTypes()).toEqual({});
  cart.setOrderType(DELIVERY);
  expect(cart.correctPaymentTypes()).toEqual({ '300': 'Курьеру' });
});

// Delivery comes from the first and third group, takeaway from the second. That group also allows
// orders inside, yet no such way is listed until a desk number is set; from then on it is the only
// one. The ids of a group may come as a list or as a record.
it('offers what the groups of cafés allow', () => {
  const groups: DeliveryPaymentGroup[] = [
    { sale_point_ids: [1], delivery: true, condition: { delivery: { cash: true, card_offline: true } } },
    { sale_point_ids: { a: 2 }, takeaway: true, in_institution: true },
    { sale_point_ids: [3], delivery: true, condition: { delivery: { card_online: true } } },
  ];
  // Kept outside `setUp` so that the case can switch detection off halfway.
  const isDetecting = signal(true);
  const { cart } = setUp({ is_individual_delivery_payment: true, delivery_payment_groups: groups });
  Object.assign(TestBed.inject(ShopSettingsStore), { is_salepoint_autodetecting: isDetecting });
  Object.defineProperty(TestBed.inject(ShopSettingsStore), 'order_and_payment_types_tree', {
    value: { '10': { payment_types_data: NAMES } },
  });
  const codes = () => cart.correctOrderTypes().map(({ code }) => code);
  expect(codes()).toEqual([10, 20]);
  expect([cart.isDeliveryActualSalePoint('1'), cart.isDeliveryActualSalePoint(2)]).toEqual([true, false]);

  cart.setOrderType(DELIVERY);
  cart.deliveryAddressId.set('home');
  // While cafés are detected, an address without a café offers no payment: which group applies
  // isn't known yet. With café 1 the first group applies, and its cash and offline card give '100'
  // and '300'.
  expect(cart.correctPaymentTypes()).toEqual({});
  cart.deliverySalePointId.set('1');
  expect(cart.correctPaymentTypes()).toEqual({ '100': 'Наличными', '300': 'Курьеру' });

  // No café is bound to the address, but he has to pay all the same.
  isDetecting.set(false);
  const ways = () => Object.keys(cart.correctPaymentTypes());
  // All three are the union of the two delivery groups: '100' and '300' from the first, '200' from
  // the third.
  expect(ways()).toEqual(['100', '200', '300']);
  // A paying point holds for its own address only. At 'home' café 3 narrows the choice to '200';
  // once the address is 'work' the entry no longer applies and all three are back.
  cart.payingPoint.set({ addressId: 'home', pointId: 3 });
  expect(ways()).toEqual(['200']);
  cart.deliveryAddressId.set('work');
  expect(ways()).toHaveLength(3);

  TestBed.inject(OrderStateService).setDeskNumber('12');
  expect(codes()).toEqual([50]);
});

describe('the order time', () => {
  // Without a zone the string is read as local time, so the cases give the same clock times
  // wherever they run.
  const at = (clock: string) => new Date(`2026-12-25T${clock}`);
  const TAKE_AWAY = new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз');
  const everyDay = <T>(value: T) => Object.fromEntries(WEEKDAYS.map((day) => [day, value]));
  // The same hours on each weekday. `T` is a string for the main hours and a list of strings for
  // the additional ones, which may hold several spans a day.
  const hours = <T>(from: T, till: T, zero: T): WorkSchedule => ({
    in_work: everyDay('1'),
    time_start_hours: everyDay(from) as never,
    time_start_minutes: everyDay(zero) as never,
    time_end_hours: everyDay(till) as never,
    time_end_minutes: everyDay(zero) as never,
  });
  // Open from 08:00 to 13:00 and from 16:00 to 22:00. A time that falls into the break has to move
  // on to 16:00.
  const WITH_BREAK = {
    ...POINT,
    order_time: hours('08', '13', '00'),
    order_time_additional: hours(['16'], ['22'], ['00']),
  };

  // Only `Date` is replaced. Real timers keep running, so a case can wait for a `setTimeout` while
  // its clock stands still.
  beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: at('12:07') }));
  afterEach(() => vi.useRealTimers());

  // The way and the café are set first, so that the two calls after them work out the time for
  // both. A case that changes the café by hand has to call `setFullDeliveryTime` again as well.
  async function goTo(cart: CartStore, point: SalePoint | null, type = TAKE_AWAY) {
    cart.setOrderType(type);
    cart.orderSalePoint.set(point);
    cart.setFullDeliveryTime();
    await cart.updateOrderTime();
  }

  // The columns are when he saw the time, what he chose, when he sends, whether the time holds,
  // and the new time. The results fit an hour's lead rounded up to a quarter: 12:07 gives 13:15
  // and 12:40 gives 13:45, half an hour later, which still passes; 12:50 gives 14:00, which is too
  // far. Seconds must not count, or the second case would exceed the half hour. At 20:31 today has
  // nothing left and the time jumps to 10:30 tomorrow.
  it.each([
    ['the nearest time moves on', '12:07', null, '12:40', true, '13:45'],
    [
      'the nearest time moves on by half an hour and some seconds',
      '12:00:10',
      null,
      '12:30:50',
      true,
      '13:30',
    ],
    ['the nearest time has moved far', '12:07', null, '12:50', false, '14:00'],
    ['the kitchen has closed', '20:29', null, '20:31', false, '10:30'],
    ['a chosen time stays', '12:07', '18:00', '16:30', true, '18:00'],
    ['a chosen time has passed', '12:07', '14:00', '13:05', false, '14:15'],
  ])('is kept for whoever has seen it: %s', async (_, seenAt, chosen, sentAt, isKept, time) => {
    vi.setSystemTime(at(seenAt));
    const { cart } = setUp({ delivery_time_from: '10:00:00', delivery_time_till: '22:00:00' });
    await goTo(cart, null, DELIVERY);
    if (chosen) {
      await cart.checkAndChangeOrderTime({ date: at(chosen), isNearestTime: false, intervalPeriod: {} });
    }
    vi.setSystemTime(at(sentAt));
    // The page has moved along, but the buyer may not have looked.
    await cart.followClock();
    expect(clockTime(cart.date()!)).toBe(time);
    // A refusal doesn't move the time: it is the same before and after asking. It only marks the
    // time as told, which is why the next call agrees.
    expect([await cart.keepsOrderTime(), clockTime(cart.date()!)]).toEqual([isKept, time]);
    // Once told, he knows.
    expect(await cart.keepsOrderTime()).toBe(true);
  });

  describe.each([
    ['the shop', { hide_mobile_app_delivery_time: true }, {}],
    ['the edition', {}, { hasTypeByShowcase: true }],
  ])('where %s shows none', (_, settings, edition) => {
    // The columns are when he saw it, when he sends, whether the clock was followed in between,
    // the time he is told, and whether it holds. The last row doesn't follow the clock and still
    // gives 10:30, so `keepsOrderTime` has to work the time out anew itself. A time that comes
    // soon is never told, even after 83 minutes.
    it.each([
      ['soon, however long he waits', '12:07', '13:30', false, undefined, true],
      ['tomorrow, as he has read', '20:40', '20:50', false, '10:30', true],
      ['not before the café opens, as he has read', '09:10', '09:12', false, '10:30', true],
      ['tomorrow since a while, which he may not have read', '20:20', '20:40', true, '10:30', false],
      ['tomorrow all at once', '20:20', '20:40', false, '10:30', false],
    ])('is %s', async (__, seenAt, sentAt, isFollowed, told, isKept) => {
      vi.setSystemTime(at(seenAt));
      const hours = { delivery_time_from: '10:00:00', delivery_time_till: '22:00:00' };
      const { cart } = setUp({ ...hours, ...settings }, edition);
      cart.deliveryAddressId.set('home');
      await goTo(cart, null, DELIVERY);
      vi.setSystemTime(at(sentAt));
      if (isFollowed) {
        await cart.followClock();
      }
      expect(await cart.keepsOrderTime()).toBe(isKept);
      const date = cart.unexpectedTime();
      expect(date ? clockTime(date) : undefined).toBe(told);
      expect(await cart.keepsOrderTime()).toBe(true);
      // There he has it at once.
      cart.setOrderType(new OrderType(OrderType.TYPE_IN_INSTITUTION, 'В заведении'));
      expect(cart.unexpectedTime()).toBeNull();
    });

    it('isn’t told before it is known for another way of ordering', async () => {
      const { cart } = setUp(settings, edition);
      cart.deliveryAddressId.set('home');
      await goTo(cart, POINT, DELIVERY);
      // Only the type changes and `goTo` isn't run again, so the time at hand still belongs to the
      // delivery and must not be presented as that of the takeaway.
      cart.setOrderType(TAKE_AWAY);
      expect(cart.unexpectedTime()).toBeNull();
    });
  });

  // `areKept` holds the answers to two questions in a row. Looking makes a moved nearest time or
  // period count as seen, so both are true. An exact time he chose himself is different: its loss
  // has to be asked about once even though he has looked.
  it.each([
    ['the nearest time', 'time', null, [true, true]],
    ['an exact time that has passed', 'time', '18:00', [false, true]],
    ['a period', 'interval', '18:00', [true, true]],
  ])('is seen by whoever looks a day later: %s', async (_, delivery_type, chosen, areKept) => {
    // Gives periods from 14:00 to 18:00 and from 18:00 to 22:00. The hours need two digits, or the
    // date string would be invalid.
    const hour = (time: number) => at(`${time}:00`).getTime();
    const interval_periods = [1, 2].map((id) => ({
      id,
      start_period: hour(10 + 4 * id),
      end_period: hour(14 + 4 * id),
      is_active: true,
    }));
    const { cart } = setUp({ delivery_type, interval_periods });
    await goTo(cart, WITH_BREAK);
    if (chosen) {
      // Takes the last period, the one that starts at the chosen 18:00. Where the shop goes by
      // exact times the list may be empty, and the empty record stands in.
      const [intervalPeriod = {}] = cart.correctIntervalPeriods().slice(-1);
      await cart.checkAndChangeOrderTime({ date: at(chosen), isNearestTime: false, intervalPeriod });
    }
    const tomorrow = new Date('2026-12-26T12:07');
    vi.setSystemTime(tomorrow);
    await cart.lookAtOrderTime();
    expect(+cart.minDate()!).toBeGreaterThanOrEqual(+tomorrow);
    expect([await cart.keepsOrderTime(), await cart.keepsOrderTime()]).toEqual(areKept);
  });

  it('is asked about when its period has begun, also where the shop hides times: the checkout shows periods', async () => {
    const period = { id: 1, start_period: at('14:00').getTime(), end_period: at('16:00').getTime() };
    const interval_periods = [{ ...period, is_active: true, next_period: 1 }];
    const { cart } = setUp({
      delivery_type: 'interval',
      interval_periods,
      hide_mobile_app_delivery_time: true,
    });
    await goTo(cart, WITH_BREAK);
    // One minute past the start is enough: the period from 14:00 can't be had today any more and
    // the order goes to the 26th. That needs a question although the setting hides times.
    vi.setSystemTime(at('14:01'));
    expect([await cart.keepsOrderTime(), await cart.keepsOrderTime()]).toEqual([false, true]);
    expect(cart.date()?.getDate()).toBe(26);
  });

  it('is asked about also when it comes sooner, as the café has no break any more', async () => {
    vi.setSystemTime(at('12:50'));
    const { cart } = setUp();
    await goTo(cart, WITH_BREAK);
    expect(cart.date()).toEqual(at('16:00'));
    // The id stays the same and only the hours change. At 12:50 the morning was too short, so
    // 16:00 was the next time; without the break it is 13:30, and a time that comes earlier than
    // seen needs a question just as a later one does.
    cart.orderSalePoint.set({ ...POINT, order_time: hours('08', '22', '00') });
    cart.setFullDeliveryTime();
    await cart.followClock();
    expect([cart.date(), await cart.keepsOrderTime()]).toEqual([at('13:30'), false]);
  });

  it('is told to the backend again only when the clock has moved it', async () => {
    const { set, cart } = setUp();
    await goTo(cart, WITH_BREAK);
    // Drops the calls made by `goTo` but keeps the spy working. At 12:08 the time is still 12:45,
    // so nothing is sent; at 12:17 the half hour's lead passes that quarter and one call follows.
    set.mockClear();
    vi.setSystemTime(at('12:08'));
    await cart.followClock();
    expect(set).not.toHaveBeenCalled();
    vi.setSystemTime(at('12:17'));
    await cart.followClock();
    expect(set).toHaveBeenCalledOnce();
  });

  it('is now at a table, of which the backend need not hear every minute', async () => {
    const { set, cart } = setUp({ delivery_type: 'interval' });
    await goTo(cart, null, new OrderType(OrderType.TYPE_IN_INSTITUTION, 'В заведении'));
    expect(set).toHaveBeenLastCalledWith(expect.objectContaining({ delivery_interval: null }));
    set.mockClear();
    vi.setSystemTime(at('12:08'));
    await cart.followClock();
    // The date does follow the clock, minute by minute; only the backend is left in peace.
    expect([cart.date(), set.mock.calls]).toEqual([at('12:08'), []]);
  });

  it('knows the evening of a café with a break, also after a restart', async () => {
    const { cart } = setUp({ orderSalePoints: [WITH_BREAK] });
    const params = { ...cart.cartParams(), orderType: TAKE_AWAY };
    // The device remembers no café here, so `pointNow` takes it from the settings by its id, with
    // both spans of hours. 18:30 is possible only if the evening span came along.
    cart.loadCartParams(params, { type: 'takeaway', takeaway_physical_sale_point_id: 7 });
    vi.setSystemTime(at('18:00'));
    await goTo(cart, cart.orderSalePoint());
    expect(cart.date()).toEqual(at('18:30'));
  });

  it('keeps the hours of a café of which the settings tell only the name', () => {
    const { cart } = setUp();
    const params = { ...cart.cartParams(), orderType: TAKE_AWAY, orderSalePoint: WITH_BREAK };
    // The café is known from the device with its hours while the settings list the same id with a
    // name alone. Renewing it must not wipe what the settings don't tell.
    cart.loadCartParams(params, { type: 'takeaway', takeaway_physical_sale_point_id: 7 });
    expect(cart.orderSalePoint()).toEqual(WITH_BREAK);
  });

  it('doesn’t go from one café to another that has no hours', async () => {
    // The setting is passed although it is false, so that it exists as a signal which the case can
    // switch later.
    const { cart } = setUp({ hide_mobile_app_delivery_time: false });
    await goTo(cart, WITH_BREAK);
    expect([cart.isImportantParamsEmpty(), cart.requestedTime()]).toEqual([false, '2026-12-25 12:45']);
    await goTo(cart, { ...POINT, id: 8 });
    // The 12:45 of the first café must not stay behind: without hours there is no date, nothing to
    // request, and the order counts as incomplete.
    expect([cart.hasNoHours(), cart.isImportantParamsEmpty()]).toEqual([true, true]);
    expect([cart.date(), cart.requestedTime(), await cart.keepsOrderTime()]).toEqual([null, null, false]);
    // Where nobody is asked for a time, none is missing.
    (TestBed.inject(ShopSettingsStore).hide_mobile_app_delivery_time as WritableSignal<boolean>).set(true);
    expect([cart.isTimeImpossible(), cart.isImportantParamsEmpty()]).toEqual([false, false]);
  });

  it('comes back with the café where it can be had, and is asked about at another', async () => {
    const { cart } = setUp();
    const early = { ...POINT, id: 8, order_time: hours('08', '17', '00') };
    await goTo(cart, WITH_BREAK);
    await cart.checkAndChangeOrderTime({ date: at('20:00'), isNearestTime: false, intervalPeriod: {} });
    await goTo(cart, early);
    // The café closes at 17:00, so the chosen 20:00 gives way to the nearest time. The choice is
    // only set aside: he hasn't been asked yet, and going back restores it.
    expect(cart.date()).toEqual(at('12:45'));
    await goTo(cart, WITH_BREAK);
    expect([cart.date(), await cart.keepsOrderTime()]).toEqual([at('20:00'), true]);
    await goTo(cart, early);
    // The first answer tells him that 20:00 is lost, and that settles it: back at the café where
    // it would be possible, he gets 12:45.
    expect([await cart.keepsOrderTime(), await cart.keepsOrderTime()]).toEqual([false, true]);
    await goTo(cart, WITH_BREAK);
    expect(cart.date()).toEqual(at('12:45'));
  });

  it('is unknown where the backend can’t be asked for its periods, until it can', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { cart } = setUp({ delivery_type: 'interval' }, { hasDailyPeriods: true });
    const deliveryInterval = vi.fn(async () => Promise.reject<object>({ url: '/api' }));
    Object.assign(TestBed.inject(ApiService), { deliveryInterval });
    await goTo(cart, WITH_BREAK);
    expect([cart.isTimeImpossible(), await cart.keepsOrderTime()]).toEqual([true, false]);
    const intervals = { '2026-12-26': [{ id: 4, start: '10:00', end: '12:00' }] };
    deliveryInterval.mockImplementation(async () => ({ intervals }));
    // Following the clock asks the backend again after a failure, so the time recovers without the
    // buyer doing anything.
    await cart.followClock();
    expect([cart.isTimeImpossible(), cart.intervalPeriod().id]).toEqual([false, 4]);
  });

  it('is unknown after a while in which the backend hasn’t told its periods, until it does', async () => {
    // Replaces the timers too, not only `Date`, so that the 15 seconds pass at once. `goTo` isn't
    // awaited below, as it may not finish before the answer comes.
    vi.useFakeTimers({ now: at('12:07') });
    vi.spyOn(console, 'error').mockReturnValue();
    const { cart } = setUp({ delivery_type: 'interval' }, { hasDailyPeriods: true });
    let answer!: (periods: object) => void;
    const deliveryInterval = () => new Promise((resolve) => (answer = resolve));
    Object.assign(TestBed.inject(ApiService), { deliveryInterval });
    void goTo(cart, WITH_BREAK);
    await vi.advanceTimersByTimeAsync(15_000);
    expect(cart.isTimeUnknown()).toBe(true);
    // An answer that comes after the time was declared unknown still counts. Advancing by 0 lets
    // the waiting promises run before the check.
    answer({ intervals: { '2026-12-26': [{ id: 4, start: '10:00', end: '12:00' }] } });
    await vi.advanceTimersByTimeAsync(0);
    expect([cart.isTimeImpossible(), cart.intervalPeriod().id]).toEqual([false, 4]);
  });

  describe('where the backend has the periods', () => {
    const morningsOf = (...days: string[]) => ({
      intervals: Object.fromEntries(days.map((day) => [day, [{ id: 4, start: '10:00', end: '12:00' }]])),
    });

    // Leaves the cart on the 26th at 13:00, when that day's morning is over and the 27th is next,
    // with a look under way whose answer is held back. `tell` gives the answer and waits until the
    // look has taken it in.
    async function lookADayLater() {
      const { cart } = setUp({ delivery_type: 'interval' }, { hasDailyPeriods: true });
      const deliveryInterval = vi.fn(async () => morningsOf('2026-12-26', '2026-12-27'));
      Object.assign(TestBed.inject(ApiService), { deliveryInterval });
      await goTo(cart, WITH_BREAK);
      vi.setSystemTime(new Date('2026-12-26T13:00'));
      await cart.followClock();
      let answer!: (mornings: ReturnType<typeof morningsOf>) => void;
      deliveryInterval.mockReturnValue(new Promise((resolve) => (answer = resolve)));
      const look = cart.lookAtOrderTime();
      const tell = async (day: string) => {
        answer(morningsOf(day));
        await look;
      };
      return { cart, tell };
    }

    it('the clock waits for whoever looks', async () => {
      const { cart, tell } = await lookADayLater();
      // Returns while the answer is still held back, so it can't be waiting for it. The look stays
      // in charge, and the 28th it brings counts as seen.
      await cart.followClock();
      await tell('2026-12-28');
      expect([cart.date()?.getDate(), await cart.keepsOrderTime()]).toEqual([28, true]);
    });

    it.each([
      ['2026-12-27', true],
      ['2026-12-28', false],
    ])('whoever orders before it tells them has read one that was known: %s, %s', async (day, isKept) => {
      const { cart, tell } = await lookADayLater();
      expect([cart.date()?.getDate(), await cart.keepsOrderTime()]).toEqual([27, true]);
      await tell(day);
      // Judges the period again once the answer is there: the 27th still holds if the backend
      // lists it, and fails if only the 28th is left.
      expect(await cart.keepsPeriod()).toBe(isKept);
    });

    it('it is asked for new ones when those known have passed, and he for his order', async () => {
      const { cart, tell } = await lookADayLater();
      await tell('2026-12-27');
      const deliveryInterval = async () => morningsOf('2026-12-30');
      Object.assign(TestBed.inject(ApiService), { deliveryInterval });
      vi.setSystemTime(new Date('2026-12-28T09:00'));
      await cart.followClock();
      expect([cart.hasNoPeriods(), cart.date()?.getDate()]).toEqual([false, 30]);
      expect([await cart.keepsOrderTime(), await cart.keepsOrderTime()]).toEqual([false, true]);
    });

    it('one that ends at midnight is on offer on its day', async () => {
      const { cart } = setUp({ delivery_type: 'interval' }, { hasDailyPeriods: true });
      // The end is a smaller clock time than the start, so it has to mean the midnight after the
      // 25th. Read as the first minute of that day, the period would be long over at 12:07.
      const intervals = { '2026-12-25': [{ id: 9, start: '22:00', end: '00:00' }] };
      Object.assign(TestBed.inject(ApiService), { deliveryInterval: async () => ({ intervals }) });
      await goTo(cart, WITH_BREAK);
      expect([cart.date()?.getDate(), cart.intervalPeriod().id]).toEqual([25, 9]);
    });

    it('whoever orders before it has told any waits for them', async () => {
      const { cart } = setUp({ delivery_type: 'interval' }, { hasDailyPeriods: true });
      const deliveryInterval = () => new Promise((tell) => setTimeout(tell, 50, morningsOf('2026-12-26')));
      Object.assign(TestBed.inject(ApiService), { deliveryInterval });
      void goTo(cart, WITH_BREAK);
      // The array is evaluated in order, so the date is read after `keepsOrderTime` has waited the
      // 50 ms, which run on the real timer.
      expect([await cart.keepsOrderTime(), cart.date()?.getDate()]).toEqual([true, 26]);
    });
  });

  it('is a day where nobody chooses a time of day, however long he looks at it', async () => {
    const { cart } = setUp({ delivery_type: 'interval', interval_periods: [] }, { hasTypeByShowcase: true });
    await goTo(cart, WITH_BREAK);
    vi.setSystemTime(at('12:30'));
    expect(await cart.keepsOrderTime()).toBe(true);
  });

  // An inactive period is no period, so takeaway has no possible time, though the date stays on
  // the 25th. At a table the order is for now, and periods don't matter.
  it.each([
    [TAKE_AWAY, true],
    [new OrderType(OrderType.TYPE_IN_INSTITUTION, 'В заведении'), false],
  ])('is impossible where orders go in periods and none is active: $name', async (type, isImpossible) => {
    const interval_periods = [{ id: 1, start_period: 0, end_period: 1, is_active: false }];
    const { cart } = setUp({ delivery_type: 'interval', interval_periods });
    await goTo(cart, WITH_BREAK, type);
    expect(cart.isTimeImpossible()).toBe(isImpossible);
    expect(cart.date()?.getDate()).toBe(25);
  });
});
