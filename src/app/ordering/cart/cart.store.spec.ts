import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import type { DeliveryPaymentGroup } from '../../backend/types/shop-settings';
import { clockTime } from '../../core/dates';
import { provideRootStore } from '../../shell/root-states';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { CartStore } from './cart.store';

const POINT = { id: 7, name: 'На Покровке' };
const DELIVERY = new OrderType(OrderType.TYPE_DELIVERY, 'Доставка');
const NAMES = { '100': { name: 'Наличными' }, '200': { name: 'Онлайн' }, '300': { name: 'Курьеру' } };

function setUp(settings: Record<string, unknown> = {}) {
  const set = vi.fn(async () => ({ success: true }));
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiService, useValue: {} },
      { provide: StatefullService, useValue: { set } },
    ],
  });
  const signals = Object.entries({ orderSalePoints: [POINT], ...settings }).map(([key, value]) => [
    key,
    signal(value),
  ]);
  Object.assign(TestBed.inject(ShopSettingsStore), Object.fromEntries(signals));
  return { set, cart: TestBed.inject(CartStore) };
}

it.each([
  ['takeaway', 20],
  [null, undefined],
  ['teleport', undefined],
])('takes up an order of the type %s', (type, code) => {
  const { cart } = setUp();
  const params = { ...cart.cartParams(), orderType: DELIVERY, promocode: 'CAKE', persons: 3 };
  const remote = { type, takeaway_physical_sale_point_id: '7', is_nearest_delivery_time: 'no' } as never;
  cart.loadCartParams(params, remote);
  expect(cart.orderType()?.code).toBe(code);
  expect([cart.orderSalePoint(), cart.isNearestTime(), cart.promocode()]).toEqual([POINT, true, 'CAKE']);
  expect(cart.cartParams().persons).toBe(3);
});

it('keeps a full cart’s way, place and time when another phone has merely been opened', () => {
  const { cart } = setUp();
  cart.setCartData({ products: {}, count: 1, sum: 250 });
  const date = new Date('2027-01-02T12:00');
  const params = { ...cart.cartParams(), orderType: DELIVERY, deliveryAddressId: 'home', date };
  const opened = { type: null, address_id: null, is_nearest_delivery_time: true };
  cart.loadCartParams(params, opened);
  expect(cart.cartParams()).toMatchObject(params);
  cart.loadCartParams(params, { ...opened, address_id: 'work' });
  expect(cart.deliveryAddressId()).toBe('work');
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

  await cart.clear(true);
  expect([cart.orderType(), cart.brandId(), cart.sum(), cart.comment()]).toEqual([DELIVERY, null, 0, '']);
  set.mockRejectedValue(new Error('offline'));
  await expect(cart.clear()).rejects.toThrow('offline');
  expect([cart.orderType(), cart.paymentType()]).toEqual([null, '100']);
});

it('offers the payments that the shop accepts and has a name for', () => {
  const { cart } = setUp({ payment_types: { '300': 1, '100': 1 } });
  Object.defineProperty(TestBed.inject(ShopSettingsStore), 'order_and_payment_types_tree', {
    value: { '10': { payment_types_data: { '300': NAMES['300'] } } },
  });
  expect(cart.correctPaymentTypes()).toEqual({});
  cart.setOrderType(DELIVERY);
  expect(cart.correctPaymentTypes()).toEqual({ '300': 'Курьеру' });
});

it('offers what the groups of cafés allow', () => {
  const groups: DeliveryPaymentGroup[] = [
    { sale_point_ids: [1], delivery: true, condition: { delivery: { cash: true, card_offline: true } } },
    { sale_point_ids: { a: 2 }, takeaway: true, in_institution: true },
  ];
  const { cart } = setUp({ is_individual_delivery_payment: true, delivery_payment_groups: groups });
  Object.defineProperty(TestBed.inject(ShopSettingsStore), 'order_and_payment_types_tree', {
    value: { '10': { payment_types_data: NAMES } },
  });
  const codes = () => cart.correctOrderTypes().map(({ code }) => code);
  expect(codes()).toEqual([10, 20]);
  expect([cart.isDeliveryActualSalePoint('1'), cart.isDeliveryActualSalePoint(2)]).toEqual([true, false]);

  cart.setOrderType(DELIVERY);
  cart.deliveryAddressId.set('home');
  expect(cart.correctPaymentTypes()).toEqual({});
  cart.deliverySalePointId.set('1');
  expect(cart.correctPaymentTypes()).toEqual({ '100': 'Наличными', '300': 'Курьеру' });

  TestBed.inject(OrderStateService).setDeskNumber('12');
  expect(codes()).toEqual([50]);
});

it.each([
  ['the nearest time moves on', '12:07', null, '12:40', true, '13:45'],
  ['the kitchen has closed', '20:29', null, '20:31', false, '10:30'],
  ['a chosen time stays', '12:07', '18:00', '16:30', true, '18:00'],
  ['a chosen time has passed', '12:07', '14:00', '13:05', false, '14:15'],
])('before an order goes, %s', async (_, seenAt, chosen, sentAt, isKept, time) => {
  const at = (clock: string) => new Date(`2026-12-25T${clock}`);
  vi.useFakeTimers({ toFake: ['Date'], now: at(seenAt) });
  const { cart } = setUp({ delivery_time_from: '10:00:00', delivery_time_till: '22:00:00' });
  cart.setOrderType(DELIVERY);
  cart.setFullDeliveryTime();
  await cart.updateOrderTime();
  if (chosen) {
    await cart.checkAndChangeOrderTime({ date: at(chosen), isNearestTime: false, intervalPeriod: {} });
  }
  vi.setSystemTime(at(sentAt));
  expect([await cart.keepsOrderTime(), clockTime(cart.date()!)]).toEqual([isKept, time]);
  vi.useRealTimers();
});
