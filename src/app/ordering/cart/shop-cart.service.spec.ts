/*
 * Runs the cart services together against a real store, with the backend, the alerts and the
 * tracking replaced by stubs. `setUp` plays one start of the app: it fills the device, fixes what
 * the backend remembers, waits for the start to finish and hands out the service that changes the
 * cart and the store that shows the result. Most checks follow that path from a change to the
 * counts and sums, while others start again from the text that was left on the device. State lives
 * in the TestBed, so a second start within one test needs a reset first.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngxs/store';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { Session } from '../../backend/session';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { AlertService } from '../../core/alert/alert.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { ROOT_STATES } from '../../shell/root-states';
import { StatefullService } from '../remote-state/statefull.service';
import { PreviewContextService } from '../../core/start/preview-context.service';
import { pageGlobals } from '../../platform/page-globals';
import { PreferencesDevice } from '../../platform/preferences-device';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { toProduct } from '../catalog/product';
import type { CartAddItem } from './cart';
import { CartKeeperService } from './cart-keeper.service';
import { CartReportService } from './cart-report.service';
import { CartStore } from './cart.store';
import { ShopCartService } from './shop-cart.service';

const COFFEE = toProduct({ id: 'coffee', name: 'Кофе', price: 100 });
/**
 * Sold in steps of 0.5, so 1.5 units count as 1.5 / 0.5 = 3 pieces. They cost 1.5 × 33.333 =
 * 49.9995, which the cart is expected to round to 50.
 */
const CHEESE = toProduct({ id: 'cheese', name: 'Сыр', price: 33.333, quantity_increment: 0.5 });
/**
 * The first add brings the least amount of 3 and the second a single one more: 4 pieces, 4 × 50 =
 * 200.
 */
const ROLLS = toProduct({ id: 'rolls', name: 'Роллы', price: 50, quantity_min: 3 });
const CATALOG = { success: true, hot: { products: { coffee: { id: 'coffee', name: 'Кофе', price: 100 } } } };
const LARGE = { feature_id: 'large', is_default: false, price_diff: 20 };

/**
 * `stored` is the text of the cart on the device, and `remote` is what the backend remembers of
 * the order. An `Error` there makes the request fail.
 */
async function setUp(stored = '', remote: object | Error = {}) {
  pageGlobals.ORGANIZATION_ID = 'cafe';
  const device = new MemoryPreferences({
    cafe_token: 'token',
    cafe_isClientBuyerLogin: 'true',
    ...(stored && { cafe_cart: stored }),
  });
  const tracker = { cartState: vi.fn(), goal: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideStore(ROOT_STATES),
      { provide: PreferencesDevice, useValue: device },
      { provide: ApiService, useValue: { productList: async () => CATALOG } },
      { provide: AuthService, useValue: { isLogged: () => false } },
      { provide: AlertService, useValue: {} },
      { provide: MetricaService, useValue: { addCartItem: vi.fn(), removeCartItem: vi.fn() } },
      { provide: ZentorService, useValue: { dispatchEvent: vi.fn(), getEvents: () => tracker } },
      {
        provide: StatefullService,
        useValue: {
          set: vi.fn(async () => ({})),
          // The rejection is made only when it is asked for, so it doesn't lie unhandled before.
          // `Promise.resolve` hands on a promise as it is, so a pending `remote` stays pending.
          get: () => (remote instanceof Error ? Promise.reject(remote) : Promise.resolve(remote)),
        },
      },
    ],
  });
  await TestBed.inject(CartKeeperService).init();
  // It would start after the last test has ended.
  await TestBed.inject(PreviewContextService).ready();
  return { device, tracker, service: TestBed.inject(ShopCartService), cart: TestBed.inject(CartStore) };
}

it.each<[string, CartAddItem[], number, number]>([
  ['a product twice', [{ product: COFFEE }, { product: COFFEE }], 2, 200],
  ['another size beside it', [{ product: COFFEE }, { product: COFFEE, feature: LARGE }], 2, 220],
  ['halves count as pieces', [{ product: CHEESE, count: 1.5 }], 3, 50],
  ['the least amount, once', [{ product: ROLLS }, { product: ROLLS }], 4, 200],
  [
    'modifiers for every unit',
    [{ product: COFFEE, count: 2, modifiers: { single: { syrup: 1 }, groups: { milk: { oat: 2 } } } }],
    2,
    2 * (100 + 30 + 2 * 10),
  ],
])('adds up the cart: %s', async (_, items, count, sum) => {
  const { service, cart } = await setUp();
  // One price is a number and the other a text, and both have to count: (100 + 30 + 2 × 10) × 2 =
  // 300 in the last case.
  service.saveModifiersDataInfo({ syrup: { price: 30 }, oat: { price: '10' } });
  items.forEach((item) => service.add(item));
  expect([cart.count(), cart.sum()]).toEqual([count, sum]);
});

it('knows the price of modifiers also before any catalog has come', async () => {
  const { service, cart } = await setUp();
  const modifiers = { single: [{ id: 'syrup', name: 'Сироп', price: 30 }] };
  // No prices were handed to `saveModifiersDataInfo`, so the 30 can only come from the product's
  // own list of modifiers.
  service.add({ product: { ...COFFEE, modifiers }, modifiers: { single: { syrup: 1 } } });
  expect(cart.sum()).toBe(100 + 30);
});

it('takes less of the variants in turn when none is named', async () => {
  const { service, cart } = await setUp();
  service.add({ product: COFFEE, feature: LARGE, count: 2 });
  service.add({ product: COFFEE, feature: { ...LARGE, feature_id: 'huge' }, count: 2 });
  // Without a feature the 3 are taken across the variants in the order they were added: both large
  // ones go, then one of the two huge ones.
  service.remove({ product: COFFEE, count: 3 });
  expect([service.countFeature('coffee', 'large'), service.countFeature('coffee', 'huge')]).toEqual([0, 1]);
  // Asking for more than the one that is left takes the whole line out; no count of zero or below
  // stays behind.
  service.remove({ product: COFFEE, count: 5 });
  expect(cart.products()).toEqual({});
});

it('puts a recommended product in once, however often it is tapped on a slow connection', async () => {
  const { service, cart } = await setUp();
  const tap = () => service.putInCart({ productId: 'coffee', sliderId: '' });
  // All three taps start before the catalog has answered. The first puts the id among the sought
  // products before it waits, so the other two find nothing and add nothing.
  await Promise.all([tap(), tap(), tap()]);
  expect(cart.count()).toBe(1);
  // The search has ended and released the id, so a later tap counts again.
  await tap();
  expect(cart.count()).toBe(2);
});

it('keeps the cart for the next start', async () => {
  const first = await setUp();
  first.service.add({ product: COFFEE });
  first.cart.setPaymentType('100', true);
  first.cart.setAcquiringCardId(null);
  // The cart reaches the device some time after the change, so the test waits for the payment type
  // to turn up in the text.
  await vi.waitFor(() => expect(first.device.stored['cafe_cart']).toContain('"100"'));

  // Drops all services of the first start, so that only the stored text can carry the cart over.
  TestBed.resetTestingModule();
  const { cart, service } = await setUp(first.device.stored['cafe_cart'], { city_id: '3' });
  expect([cart.count(), cart.sum(), cart.cityId()]).toEqual([1, 100, '3']);
  // Nobody may choose another way to pay for the buyer now.
  expect([cart.paymentType(), cart.paymentTypeChanged(), cart.acquiringCardChanged()]).toEqual([
    '100',
    true,
    true,
  ]);

  service.clearProducts();
  expect([cart.count(), cart.sum(), cart.cityId()]).toEqual([0, 0, '3']);
});

it('keeps the brand and the city of its goods, whatever the first page or another phone does', async () => {
  const params = { orderType: { code: 20, name: 'Заказ в кафе' }, brandId: 'grill', cityId: 'spb' };
  const products = { coffee: { product: COFFEE, features: { '': { count: 1 } } } };
  const stored = JSON.stringify({ products, count: 1, sum: 100, params });
  // Not awaited on purpose: `setUp` runs at once up to its first `await`, so the TestBed is
  // configured and the next lines can act while the start is still under way.
  const started = setUp(stored, { type: 'takeaway', brand_id: 'sushi', city_id: 'msk' });
  await TestBed.inject(Session).ready();
  await TestBed.inject(CartStore).setBrandId(null);
  const { cart } = await started;
  expect([cart.brandId(), cart.cityId(), cart.orderType()?.name]).toEqual(['grill', 'spb', 'Заказ в кафе']);
  // Orders go as the backend remembers them.
  expect(TestBed.inject(StatefullService).isUnsure).toBe(true);
});

it('has nothing to tell the backend of an order that only another phone knows', async () => {
  const { cart } = await setUp('', { type: 'delivery', address_id: 'home' });
  // The stub begins without `isUnsure`, so `false` means that the start has set it, not that it
  // was left alone.
  expect([cart.orderType(), TestBed.inject(StatefullService).isUnsure]).toEqual([null, false]);
});

it('does not let a buyer wait for a backend that is slow to tell where his order goes', async () => {
  // Has to come before `setUp`, so that timeouts set during the start are fake ones. They fire by
  // themselves one after another, and the wait for an answer that never comes costs no real time.
  vi.useFakeTimers({ toFake: ['setTimeout'] }).setTimerTickMode('nextTimerAsync');
  const params = { orderType: { code: 10 }, deliveryAddressId: 'home' };
  const stored = JSON.stringify({ products: {}, count: 0, sum: 0, params });
  const { cart } = await setUp(stored, new Promise(() => undefined));
  vi.useRealTimers();
  expect([cart.orderType()?.isDelivery, cart.deliveryAddressId()]).toEqual([true, 'home']);
});

it('tells the tracker of the cart when it is back, changed and cleared, once each', async () => {
  const stored = JSON.stringify({
    products: { coffee: { product: COFFEE, features: { '': { feature: { price_diff: 0 }, count: 1 } } } },
    count: 1,
    sum: 100,
  });
  const { service, cart, tracker } = await setUp(stored);
  TestBed.inject(CartReportService).start();
  // Lets pending effects run. Without a tick after each step, several changes could reach the
  // tracker as one.
  TestBed.tick();
  service.add({ product: CHEESE, count: 3 });
  TestBed.tick();
  await cart.clear();
  TestBed.tick();
  // 100 from the stored coffee, then 3 × 33.333 = 99.999 more, rounded to 200, then 0 for the
  // empty cart. A repeated report would make the list longer.
  expect(tracker.cartState.mock.calls.map(([{ sum }]) => sum)).toEqual([100, 200, 0]);
});

it('empties the cart on the device as well, and leaves nothing of a buyer who has signed out', async () => {
  const { device, service, cart } = await setUp();
  const stored = () => device.stored['cafe_cart'] ?? '';
  const session = TestBed.inject(Session);
  session.signIn('79000000001');
  service.add({ product: COFFEE });
  await vi.waitFor(() => expect(stored()).toContain('coffee'));
  await cart.clear();
  await vi.waitFor(() => expect(stored()).toContain('"products":{}'));

  await session.signOut();
  service.add({ product: COFFEE });
  // That nothing is written can't be waited for as a condition, so this gives a late write 50 ms
  // to show up.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(stored()).toBe('');
});

// `[1]` is valid JSON but has no `products`, so it has to count as no cart at all.
it.each([
  ['unreadable text', '{"products":', {}],
  ['something else', '[1]', {}],
  ['no answer from the backend', '', new Error('offline')],
])('starts with an empty cart after %s', async (_, stored, remote) => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const { cart } = await setUp(stored, remote);
  expect(cart.cart()).toMatchObject({ products: {}, count: 0, sum: 0 });
  log.mockRestore();
});
