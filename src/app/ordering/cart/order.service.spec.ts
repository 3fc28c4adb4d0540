/*
 * Exercises the questions a buyer meets before a product may go into his cart: whose food it is,
 * how he gets it, and where. The cart store, the shop settings store and the order services are
 * real, while the backend, login, dialogs and navigation are replaced by small fakes. `setUp`
 * scripts the buyer's answers and returns a `steps` log into which the fakes write sheets, pages
 * and questions in the order they come up. A test typically overwrites settings signals, puts the
 * cart into a starting state, calls one service method, and then compares both the log and what is
 * left in the cart.
 */
import { ApplicationRef, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AuthService } from '../../backend/auth.service';
import { AlertService } from '../../core/alert/alert.service';
import { clockTime } from '../../core/dates';
import { NavService } from '../../core/nav/nav.service';
import { provideRootStore } from '../../shell/root-states';
import { ApiService } from '../../backend/api.service';
import { toProduct } from '../catalog/product';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { BrandOfDishesService } from './brand-of-dishes.service';
import { CartStore } from './cart.store';
import { DeliveryOverrideService } from './delivery-override.service';
import { OrderService } from './order.service';

/**
 * Shared instances: tests that compare `cart.orderType()` with `toBe` need the very object that
 * was offered or set, not an equal copy.
 */
const DELIVERY = new OrderType(OrderType.TYPE_DELIVERY, 'Доставка');
const TAKE_AWAY = new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз');
const POINT = { id: 'p', name: 'На Покровке' };
/**
 * Builds only the part of a product that the availability checks read. Called without points it
 * gives an empty list, which counts as sold everywhere.
 */
const soldAt = (...points: { id: string; amount?: number }[]) => ({
  product: { allowed_physical_sale_points: points },
});

/** `chooses` tells what the buyer does in each sheet (false: he turns back), `agrees` how he answers each question. */
function setUp(
  orderTypes: OrderType[],
  chooses: Record<string, (cart: CartStore) => unknown> = {},
  agrees = [true],
  answer?: 'new' | 'continue' | '',
) {
  // One log for pages, sheets and questions alike, so that a test can check their order relative
  // to each other.
  const steps: string[] = [];
  const isLogged = signal(false);
  // Logs only the last sentence of a question. "По указанному адресу заказ товара не доступен.
  // Изменить адрес?" is split at ". " and leaves "Изменить адрес?".
  const asked = (options: { message: string }) => {
    steps.push(options.message.split('. ').at(-1)!);
    // Answers are used up from the front of the caller's array, so it changes during the test.
    // Once it is empty, further questions are answered no.
    return agrees.shift() ?? false;
  };
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiService, useValue: {} },
      { provide: AuthService, useValue: { isLogged } },
      {
        provide: AlertService,
        useValue: {
          confirm: async (options: { message: string }) => asked(options),
          askUser: async () => answer,
        },
      },
      { provide: StatefullService, useValue: { set: async () => ({}), takeBack: vi.fn() } },
      {
        provide: NavService,
        useValue: {
          brandsList: async () => steps.push('BrandsListPage'),
          shopCategoryList: async () => steps.push('ShopCategoryListPage'),
          // Whichever sheet opens signs the buyer in, not just `LoginPage`. As `isLogged` stays
          // true, a second run in the same test logs no further login.
          openModal: async (name: string) => {
            steps.push(name);
            isLogged.set(true);
            // Only a strict false from the script turns the buyer back, giving undefined. A sheet
            // without a script, or whose script returns nothing, resolves to true although it may
            // have changed nothing in the cart; `setupOrderType` goes on only with exactly true.
            return chooses[name]?.(TestBed.inject(CartStore)) === false ? undefined : true;
          },
        },
      },
    ],
  });
  const shopSettings = TestBed.inject(ShopSettingsStore);
  // Autodetecting has to be on here, since `isExcludedInDelivery` and `isExcludedInTakeAway` both
  // report false without it and no availability question would ever come up.
  Object.assign(shopSettings, { orderTypes: signal(orderTypes), is_salepoint_autodetecting: signal(true) });
  return { steps, orders: TestBed.inject(OrderService), cart: TestBed.inject(CartStore) };
}

/**
 * Sets the address together with the sale point that serves it, because availability is checked
 * against the point and not the address. The order type is left alone, so callers set it
 * themselves.
 */
const toHome = (cart: CartStore) => {
  cart.deliveryAddressId.set('home');
  cart.deliverySalePointId.set('near');
};

// The columns are the test name, the brand ids, whether choosing brands is enabled, the expected
// steps and the brand expected in the cart.
it.each<[string, string[], boolean, string[], string | null]>([
  ['without brands', [], true, [], null],
  ['of one brand', ['a'], true, [], 'a'],
  ['of one brand that it doesn’t speak of', ['a'], false, [], 'a'],
  ['of several brands', ['a', 'b'], true, ['BrandsListPage'], null],
  ['of several brands that it doesn’t speak of', ['a', 'b'], false, [], null],
])('a shop %s asks whose food it will be only if that is open', async (_, ids, isOffered, asked, chosen) => {
  const { steps, orders, cart } = setUp([DELIVERY]);
  const brands = signal(ids.map((id) => ({ id })));
  Object.assign(TestBed.inject(ShopSettingsStore), { brands, is_brands_enabled: signal(isOffered) });
  // The outcome is false exactly where the brands page opens: the buyer must choose there first.
  // Several brands with the choice disabled pass with no brand set.
  expect(await orders.knowsBrand()).toBe(!asked.length);
  expect(steps).toEqual(asked);
  expect(cart.brandId()).toBe(chosen);
});

it.each([
  ['b', 'b'],
  [undefined, null],
])('whoever has a dish already stays with it while he says whose it is: %s', async (maker, brandId) => {
  const { steps, orders, cart } = setUp([DELIVERY]);
  Object.assign(TestBed.inject(ShopSettingsStore), {
    brands: signal([{ id: 'a' }, { id: 'b' }]),
    is_brands_enabled: signal(true),
  });
  // Fixes the dish's brand. With undefined the brand stays unknown and the result is false, yet
  // the buyer is not sent to the brands page.
  vi.spyOn(TestBed.inject(BrandOfDishesService), 'find').mockResolvedValue(maker);
  expect(await orders.knowsBrand(toProduct({ id: 'bun', name: '', price: 0 }))).toBe(!!maker);
  expect([cart.brandId(), steps]).toEqual([brandId, []]);
});

it('at a table the menu there decides whose food it is', async () => {
  const { steps, orders, cart } = setUp([DELIVERY]);
  Object.assign(TestBed.inject(ShopSettingsStore), {
    brands: signal([{ id: 'a' }, { id: 'b' }]),
    showCases: signal([{ id: 'menu b', client_organization_brand_id: 'b' }]),
    is_brands_enabled: signal(true),
  });
  const table = TestBed.inject(OrderStateService);
  table.setDeskNumber('12');
  table.setShowCaseId('menu b');
  expect(await orders.knowsBrand()).toBe(true);
  expect([cart.brandId(), steps]).toEqual(['b', []]);
});

// The answer column does two jobs: undefined leaves the cart empty, so there is nothing to ask,
// while '' is a question closed without a decision. The last two columns are the brand and the
// number of dishes left afterwards.
it.each<[string, 'new' | 'continue' | '' | undefined, boolean, string | null, number]>([
  ['an empty cart', undefined, true, 'b', 0],
  ['a cart that the buyer gives up', 'new', true, 'b', 0],
  ['a cart that he goes on with', 'continue', false, 'a', 2],
  ['second thoughts', '', false, 'a', 2],
])('a banner of another brand meets %s', async (_, answer, goesOn, brand, count) => {
  const { steps, orders, cart } = setUp([DELIVERY], {}, [], answer);
  Object.assign(TestBed.inject(ShopSettingsStore), {
    brands: signal([{ id: 'a' }, { id: 'b' }]),
    showCases: signal([{ id: 'menu b', client_organization_brand_id: 'b' }]),
    is_brands_enabled: signal(true),
  });
  await cart.setBrandId('a');
  // The count alone makes the cart a full one here; no products are needed for the question to
  // arise.
  if (answer !== undefined) {
    cart.setCartData({ products: {}, count: 2, sum: 300 });
  }
  cart.showCaseIdFromBtn = 'menu b';
  expect(await orders.knowsBrand()).toBe(goesOn);
  expect([cart.brandId(), cart.count()]).toEqual([brand, count]);
  expect(steps).toEqual(answer === 'continue' ? ['ShopCategoryListPage'] : []);
  // Once he has decided for his cart, the banner doesn't come back.
  expect(cart.showCaseIdFromBtn).toBe(answer === '' ? 'menu b' : '');
});

// With brands a and b the address is dropped when b is taken; with b alone there is no other brand
// it could belong to, so 'home' survives.
it.each([
  ['takes no order to the café of another brand', ['a', 'b'], null],
  ['leaves the order its address where there is no other brand', ['b'], 'home'],
])('a banner of a brand %s', async (_, brandIds, addressId) => {
  const { orders, cart } = setUp([DELIVERY]);
  const showCases = brandIds.map((id) => ({ id: `menu ${id}`, client_organization_brand_id: id }));
  Object.assign(TestBed.inject(ShopSettingsStore), { showCases: signal(showCases) });
  cart.setOrderType(DELIVERY);
  toHome(cart);
  expect(await orders.takeBrand(['b'])).toBe(true);
  expect([cart.brandId(), cart.deliveryAddressId()]).toEqual(['b', addressId]);
});

it('books no table without a café', async () => {
  const { steps, orders, cart } = setUp([new OrderType(OrderType.TYPE_BOOKING, 'Бронирование')]);
  await orders.prepareCartData(soldAt());
  // The single type is taken unasked, and the sheet then closes without a café being set. Only the
  // cart's state decides, so the order stays invalid until a point is put in below.
  expect(steps).toContain('OrderSalePointListModal');
  expect(orders.isInvalidOrderParams()).toBe(true);
  cart.orderSalePoint.set(POINT);
  expect(orders.isInvalidOrderParams()).toBe(false);
});

it('asks for all that is missing, and for nothing twice', async () => {
  const { steps, orders, cart } = setUp([DELIVERY, TAKE_AWAY], {
    OrderParamsModal: (cart) => cart.setOrderType(DELIVERY),
    DeliveryAddressListModal: toHome,
  });
  await orders.prepareCartData(soldAt());
  expect(steps).toEqual(['LoginPage', 'OrderParamsModal', 'DeliveryAddressListModal']);
  expect([orders.isInvalidOrderParams(), cart.addressPointId()]).toEqual([false, 'near']);
  // By now type and address are both valid, and the product is sold at 'near', so each step
  // returns early and the log keeps its three entries.
  await orders.prepareCartData(soldAt({ id: 'near' }));
  expect(steps).toHaveLength(3);
});

it('asks a buyer who turns back nothing more, and offers every order type again the next time', async () => {
  const { steps, orders } = setUp([DELIVERY, TAKE_AWAY], {
    // The type is set although the buyer turns back, which leaves a type without an address. The
    // order is therefore still invalid, and the second run opens the sheet again instead of
    // accepting the type.
    OrderParamsModal: (cart) => {
      cart.setOrderType(DELIVERY);
      return false;
    },
  });
  await orders.prepareCartData(soldAt());
  await orders.prepareCartData(soldAt());
  expect(steps).toEqual(['LoginPage', 'OrderParamsModal', 'OrderParamsModal']);
});

it('asks for nothing that is settled since the last run', async () => {
  const { steps, orders, cart } = setUp([DELIVERY, TAKE_AWAY]);
  cart.setOrderType(DELIVERY);
  toHome(cart);
  await orders.prepareCartData(soldAt({ id: 'near' }));
  expect(steps).toEqual(['LoginPage']);
});

it('takes a single order type unasked, in place of one that is no longer offered', async () => {
  const { steps, orders, cart } = setUp([TAKE_AWAY], {
    OrderSalePointListModal: (cart) => cart.orderSalePoint.set(POINT),
  });
  // Delivery isn't among the offered types, so `setupOrderType` first clears it and then takes the
  // only one left without opening `OrderParamsModal`.
  cart.setOrderType(DELIVERY);
  await orders.prepareCartData(soldAt());
  expect(steps).toEqual(['LoginPage', 'OrderSalePointListModal']);
  expect(cart.orderType()).toBe(TAKE_AWAY);
});

it('lets the showcase settle the type also for a buyer who came to the menu past the main page', async () => {
  const { steps, orders, cart } = setUp([DELIVERY, TAKE_AWAY], {
    OrderSalePointListModal: (cart) => cart.orderSalePoint.set(POINT),
  });
  const override = TestBed.inject(DeliveryOverrideService);
  // With this on, `setupOrderType` hands the choice to `findDeliveryType` and doesn't open
  // `OrderParamsModal` itself, hence its absence from the steps.
  vi.spyOn(override, 'isNeedOverride', 'get').mockReturnValue(true);
  vi.spyOn(override, 'findDeliveryType').mockImplementation(async () => {
    cart.setOrderType(TAKE_AWAY);
    return true;
  });
  await orders.prepareCartData(soldAt());
  expect(steps).toEqual(['LoginPage', 'OrderSalePointListModal']);
  expect(orders.isInvalidOrderParams()).toBe(false);
});

it.each([
  ['breakfasts are sold at once', '', 'Заказ в кафе', 'time'],
  ['cakes are still made to order', 'cakes', 'Предзаказ', 'interval'],
])('after a pre-order, all of the menu begins anew at the same café: %s', async (_, showcase, name, kind) => {
  const preorder = new OrderType(OrderType.TYPE_PREORDER, 'Предзаказ');
  const { orders, cart } = setUp([TAKE_AWAY, preorder]);
  Object.assign(TestBed.inject(AuthService), { suggestLoginIfUnlogged: async () => true });
  vi.spyOn(TestBed.inject(DeliveryOverrideService), 'isNeedOverride', 'get').mockReturnValue(true);
  const shopSettings = TestBed.inject(ShopSettingsStore);
  // The showcase decides the way of ordering: 'menu' leads to takeaway with a time, 'cakes' to a
  // pre-order with an interval.
  const delivery_override = {
    takeaway: { showcases: ['menu'], type: 'time' },
    preorder: { showcases: ['cakes'], type: 'interval' },
  };
  Object.assign(shopSettings, {
    showCases: signal([{ id: 'menu' }]),
    delivery_payment_groups: signal([{ delivery_override }]),
  });
  const openModal = vi.spyOn(TestBed.inject(NavService), 'openModal');
  cart.orderSalePoint.set(POINT);
  cart.setOrderType(preorder);
  shopSettings.setDeliveryType('interval');
  cart.date.set(new Date());
  cart.setCartData({ products: {}, count: 1, sum: 300 });
  // One dish is still in the cart, so the pre-order has to stay. Only the second call, with the
  // count at 0, ends it.
  orders.leavePreorder();
  expect(cart.orderType()).toBe(preorder);

  cart.setCartData({ products: {}, count: 0, sum: 0 });
  orders.leavePreorder();
  expect([cart.orderType(), cart.date(), cart.orderSalePoint()]).toEqual([null, null, POINT]);
  // An empty id makes `soldFrom` fall back to the first showcase, 'menu', and so to 'time';
  // 'cakes' is used as it stands and gives 'interval'.
  cart.showCaseIdFromBtn = showcase;
  await orders.setupOrderType();
  const orderType = expect.objectContaining({ name });
  expect(openModal).toHaveBeenCalledWith('OrderParamsModal', { isSmall: true, orderType });
  expect(shopSettings.delivery_type()).toBe(kind);

  // Back at the cakes, his breakfast in the cart: they don't join it unasked.
  cart.setOrderType(TAKE_AWAY);
  // Forgets the sheet opened by `setupOrderType`, so that the count below covers `suitsBanner`
  // alone.
  openModal.mockClear();
  await orders.suitsBanner();
  // No banner means no question, so 0 calls. For 'cakes' the takeaway order meets a pre-order
  // showcase, which opens the sheet once.
  expect(openModal).toHaveBeenCalledTimes(Number(!!showcase));
});

it('begins the new order that the buyer has agreed to, also when the backend can’t be told', async () => {
  const { steps, cart } = setUp([DELIVERY], {}, [], 'new');
  Object.assign(TestBed.inject(AuthService), { suggestLoginIfUnlogged: async () => true });
  TestBed.inject(ShopSettingsStore).getDeliveryOverrideTypeItems = () => [TAKE_AWAY.code, 'Заказ в кафе'];
  const override = TestBed.inject(DeliveryOverrideService);
  vi.spyOn(override, 'isNeedOverride', 'get').mockReturnValue(true);
  // The rejected clearing must neither escape from `findDeliveryType` nor stop the new order: the
  // result is still true and the old date is gone.
  cart.clear = () => Promise.reject(new Error('offline'));
  const full = { isCartEmpty: () => false };
  cart.date.set(new Date());
  expect(await override.findDeliveryType('cafe', 'shop', DELIVERY.code, full, cart)).toBe(true);
  expect(steps).toEqual(['OrderParamsModal']);
  // The old one’s day is none for it.
  expect(cart.date()).toBeNull();
});

it('offers to collect what can’t be delivered, and another address after that', async () => {
  const { steps, orders, cart } = setUp(
    [DELIVERY, TAKE_AWAY],
    {
      OrderParamsModal: (cart) => cart.setOrderType(DELIVERY),
      DeliveryAddressListModal: toHome,
      OrderSalePointListModal: (cart) => cart.orderSalePoint.set(POINT),
    },
    [true, false],
  );
  // 'near' has an amount of 0 and so can't deliver. The buyer agrees to collect, picks point 'p',
  // which isn't listed either, and is then asked about another address, which he declines.
  await orders.prepareCartData(soldAt({ id: 'far' }, { id: 'near', amount: 0 }));
  // The first three steps are login, order type and address; the questions of interest begin after
  // them.
  expect(steps.slice(3)).toEqual([
    'Забрать заказ самостоятельно?',
    'OrderSalePointListModal',
    'Изменить адрес?',
  ]);
  expect(cart.orderType()).toBe(TAKE_AWAY);
});

it.each([
  ['to collect it', [true, false], 'OrderSalePointListModal'],
  ['for another address', [false, true], 'OrderParamsModal'],
])('leaves the order as it was when the buyer agrees %s and then turns back', async (_, agrees, sheet) => {
  // Both paths change the order inside `cart.tryPlace` before the sheet opens. Turning back must
  // restore type, address and sale point together, and pass the former state to `takeBack` as
  // well.
  const { steps, orders, cart } = setUp([DELIVERY, TAKE_AWAY], { [sheet]: () => false }, agrees);
  cart.setOrderType(DELIVERY);
  toHome(cart);
  await orders.prepareCartData(soldAt({ id: 'far' }));
  expect(steps.at(-1)).toBe(sheet);
  expect([cart.orderType(), cart.deliveryAddressId(), cart.addressPointId()]).toEqual([
    DELIVERY,
    'home',
    'near',
  ]);
  expect(TestBed.inject(StatefullService).takeBack).toHaveBeenCalledWith(
    expect.objectContaining({ type: 'delivery', address_id: 'home' }),
  );
});

it.each([
  [[], false],
  [[{ id: 'near' }], false],
  [[{ id: 'near', amount: 2.5 }], false],
  [[{ id: 'near', amount: 0.5 }], true],
  [[{ id: 'far' }], true],
])('a product sold at %j is missing at the near café: %s', (points, isExcluded) => {
  const { orders, cart } = setUp([DELIVERY]);
  cart.setOrderType(DELIVERY);
  toHome(cart);
  expect(orders.isExcludedInDelivery(soldAt(...points))).toBe(isExcluded);
});

it('finds the first time of an order, and moves it with the hours of the café, except under the hands of a guest who orders', async () => {
  // Only `Date` is faked, so promises and the framework's scheduling still run on real timers. The
  // time has no zone and is read as local, which keeps the expected clock times the same
  // everywhere.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-25T12:00') });
  const { orders, cart } = setUp([DELIVERY]);
  const opening = signal('10:00:00');
  Object.assign(TestBed.inject(ShopSettingsStore), {
    is_salepoint_autodetecting: signal(false),
    delivery_time_from: opening,
    delivery_time_till: signal('22:00:00'),
  });
  const timeNow = async () => {
    // The effects registered by `init` run asynchronously, so the date may be read only once the
    // application has settled.
    await TestBed.inject(ApplicationRef).whenStable();
    return cart.date() && clockTime(cart.date()!);
  };
  orders.init();
  expect(await timeNow()).toBeNull();
  cart.setOrderType(DELIVERY);
  expect([await timeNow(), await cart.keepsOrderTime()]).toEqual(['13:00', true]);

  // While an order is being placed, new opening hours must not move the time the buyer has seen:
  // it stays 13:00 although the café now opens at 15:00.
  cart.loadingOrder.set(true);
  opening.set('15:00:00');
  expect(await timeNow()).toBe('13:00');
  // `init` reads this flag untracked, so clearing it moves nothing by itself; the next change of
  // the hours does, and opening at 16:00 gives 16:30.
  cart.loadingOrder.set(false);
  opening.set('16:00:00');
  expect([await timeNow(), await cart.keepsOrderTime()]).toEqual(['16:30', false]);
  vi.useRealTimers();
});
