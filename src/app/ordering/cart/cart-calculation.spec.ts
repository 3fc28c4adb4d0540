/*
 * Checks that the cart and the backend's calculation agree: what a request carries, which answer
 * counts, and how answered lines are matched to the chosen sizes, additions and sets. `setUp`
 * gives a test the service, the cart and `requests`, where a calculation waits until the test
 * settles it. A test adds products, calls `remoteCalcCart`, perhaps changes the cart meanwhile,
 * settles a request by its index and reads the result. `answer` and `fail` have to be awaited, or
 * the expectations run before the service has dealt with the outcome.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { ZentorService } from '../../backend/tracker/zentor.service';
import type { CalculatedCart, CalcCartRequest, FlatKit } from '../../backend/types/order';
import { AlertService } from '../../core/alert/alert.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { NavService } from '../../core/nav/nav.service';
import { AppDevice } from '../../platform/app-device';
import { provideRootStore } from '../../shell/root-states';
import { recorder } from '../../../testing/recorder';
import { toProduct } from '../catalog/product';
import { PresentService } from '../presents/present.service';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { CartStore } from './cart.store';
import { ShopCartService } from './shop-cart.service';

/**
 * A small coffee costs 100 and a large one 120. The small size is the default, so it is what a
 * product added without a `feature` counts as.
 */
const SIZES = {
  small: { feature_id: 'small', is_default: true },
  large: { feature_id: 'large', price_diff: 20 },
};
const COFFEE = { id: 'coffee', external_id: 'till-coffee', name: 'Кофе', price: 100, features: SIZES };
const SYRUPS = { groups: [{ id: 'syrup', modifiers: [{ id: 'nut' }, { id: 'mint' }] }] };
const SET = {
  id: 'set',
  name: 'Набор',
  price: 300,
  kit: { groups: [{ id: 'drink', items: [{ ...COFFEE, modifiers: SYRUPS }] }] },
};
const answerOf = (answer: Partial<CalculatedCart>) => ({ success: true, ...answer }) as CalculatedCart;

/** The service with a backend that answers when the test wants it to. */
function setUp(returned = new Subject<void>()) {
  // Holds the calculations in the order they were sent. Several may be open at once, and a test
  // can settle them in any order.
  const requests: {
    request: CalcCartRequest;
    answer: (answer: Partial<CalculatedCart>) => Promise<void>;
    fail: (error?: object) => Promise<void>;
  }[] = [];
  // A timer runs after the promise callbacks that are already queued, so when this resolves the
  // outcome has been handled and a request that follows from it is in `requests`.
  const settle = () => new Promise<void>((resolve) => setTimeout(resolve));
  const shopCalcCart = (request: CalcCartRequest) =>
    new Promise<CalculatedCart>((resolve, reject) =>
      requests.push({
        request,
        // Settles the request first and returns the wait, so one `await` covers both.
        answer: (answer) => (resolve(answerOf(answer)), settle()),
        fail: (error = new Error('offline')) => (reject(error), settle()),
      }),
    );
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiService, useValue: { shopCalcCart } },
      { provide: AuthService, useValue: { isLogged: () => true } },
      { provide: StatefullService, useValue: { set: async () => ({}), repeat: async () => undefined } },
      { provide: AppDevice, useValue: { returned } },
      { provide: AlertService, useValue: {} },
      { provide: NavService, useValue: {} },
      { provide: MetricaService, useValue: recorder('metrica', []) },
      {
        provide: ZentorService,
        useValue: recorder('zentor', [], { getEvents: () => recorder('events', []) }),
      },
    ],
  });
  return { requests, service: TestBed.inject(ShopCartService), cart: TestBed.inject(CartStore) };
}

const bought = (count: number, amount = 100 * count) => ({ items: [{ product: COFFEE, count, amount }] });

it('tells the backend again where the order goes when it may remember another place', async () => {
  const { requests, service, cart } = setUp();
  const state = TestBed.inject(StatefullService);
  const told = vi.spyOn(state, 'repeat');
  cart.deliveryAddressId.set('home');
  service.add({ product: toProduct(COFFEE) });
  state.isUnsure = true;
  service.remoteCalcCart();
  // The other tests find their request right after `remoteCalcCart`. Here the place is told to the
  // backend again as well, so the request is waited for.
  await vi.waitFor(() => expect(requests).toHaveLength(1));
  expect(told).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ address_id: 'home' }));
});

it.each([
  ['error', (text: string) => ({ ...bought(1), canOrder: false, errorMessages: [text] })],
  ['refusal', (text: string) => ({ success: false, error_description: text })],
])(
  'takes no %s for granted that may come from the place that another phone has chosen',
  async (kind, say) => {
    const { requests, service, cart } = setUp();
    const told = vi.spyOn(TestBed.inject(StatefullService), 'repeat');
    cart.setOrderType(new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз'));
    service.add({ product: toProduct(COFFEE) });
    // Looks up the last request on every call, because an objection may have led to a new one. An
    // error comes in an answer that succeeded, a refusal as a failed request.
    const stopBy = (text: string) => requests.at(-1)![kind === 'error' ? 'answer' : 'fail'](say(text));
    service.remoteCalcCart();
    await stopBy('Доставляем от 500 ₽');
    expect(told).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ type: 'takeaway' }));
    await requests.at(-1)!.answer({ ...bought(1), canOrder: true });
    // The first objection led to a second request, whose good answer counts. The buyer doesn't see
    // the objection to the other place.
    expect([cart.calcedCart().canOrder, requests.length]).toEqual([true, 2]);

    // What stands in the way of its own place is asked about once.
    for (const count of [4, 5]) {
      // In the first round the new objection is asked about again, which makes requests 3 and 4.
      // In the second round the same text is believed at once, so request 5 is the last, and the
      // second `stopBy` finds it settled and changes nothing.
      service.remoteCalcCart();
      await stopBy('Кофе закончился');
      await stopBy('Кофе закончился');
      expect([cart.loading(), requests.length]).toEqual([false, count]);
    }
  },
);

it('applies only the newest answer', async () => {
  const { requests, service, cart } = setUp();
  service.add({ product: toProduct(COFFEE) });
  service.remoteCalcCart();
  service.remoteCalcCart();
  // The older request fails while the newer one is open. Its failure mustn't end the loading
  // state.
  await requests[0]!.fail();
  expect(cart.loading()).toBe(true);
  await requests[1]!.answer({ ...bought(1, 90), paymentAmount: 90 });
  expect([cart.loading(), cart.calcedCart().paymentAmount]).toEqual([false, 90]);
  // The line takes the 90 of the answer in place of its own price of 100.
  expect(service.prepareItemsForCart()[0]?.amount).toBe(90);
});

it('tells why a calculation was refused, but not why a connection was lost', async () => {
  const { requests, service, cart } = setUp();
  service.add({ product: toProduct(COFFEE) });
  const refusal = { success: false, error_description: 'Кухня закрыта на учёт' };
  // The two failures differ in `url` alone. With it the error stands for a lost connection, so its
  // description must not appear as a refusal.
  for (const failure of [refusal, { ...refusal, url: '/shop-calc-cart' }]) {
    service.remoteCalcCart();
    await requests.at(-1)!.fail(failure);
    // A refusal is heard twice.
    await requests.at(-1)!.fail(failure);
    expect(cart.refusal()).toBe(failure === refusal ? refusal.error_description : '');
  }
});

it('stays empty when it is emptied during a calculation', async () => {
  const { requests, service, cart } = setUp();
  // Both ways to empty the cart have to give up the running calculation too. Its late answer still
  // holds a coffee, which would otherwise come back.
  for (const empty of [async () => service.clearProducts(), () => cart.clear()]) {
    service.add({ product: toProduct(COFFEE) });
    service.remoteCalcCart();
    await empty();
    expect(cart.loading()).toBe(false);
    await requests.at(-1)!.answer(bought(1));
    expect(cart.products()).toEqual({});
  }
});

it('keeps what was added during a calculation', async () => {
  const { requests, service, cart } = setUp();
  service.add({ product: toProduct(COFFEE) });
  service.remoteCalcCart();
  service.add({ product: toProduct(COFFEE) });
  await requests[0]!.answer(bought(1));
  // The answer for one coffee is out of date, as the cart holds two by now. It leads to a new
  // request with the current count and doesn't set the count back to 1.
  expect(requests[1]!.request.items).toMatchObject([{ id: 'coffee', count: 2 }]);
  await requests[1]!.answer(bought(2));
  expect(cart.count()).toBe(2);
});

it('keeps the variant, the additions and the kit that were chosen', async () => {
  const { requests, service, cart } = setUp();
  // Mint is offered but not taken, so its count is 0. Nothing is chosen for the cake, so its group
  // is null.
  const kit = {
    groups: { drink: { id: 'coffee', modifiers: { groups: { syrup: { nut: 2, mint: 0 } } } }, cake: null },
  };
  const feature = toProduct(COFFEE).features['large'];
  service.add({ product: toProduct(COFFEE), feature });
  service.add({ product: toProduct(SET), kit });
  service.remoteCalcCart();
  const { items } = requests[0]!.request;
  // The backend gets modifiers without their group: `syrup: { nut, mint }` becomes `nut` and
  // `mint` right under `groups`. The empty cake group is left out.
  const sentKit = { groups: { drink: { id: 'coffee', modifiers: { groups: { nut: 2, mint: 0 } } } } };
  expect(items).toMatchObject([{ feature_id: 'large' }, { id: 'set', kit: sentKit }]);

  // Answers with no feature for the coffee and with flat modifiers, so the service has to restore
  // the size and the syrup group itself. The sum expected below takes 120 for the coffee, its
  // price with the large size, and not the 130 answered, but takes the answered 340 for the set.
  await requests[0]!.answer({
    items: [
      {
        product: { ...COFFEE, modifiers: SYRUPS, modifiers_info: { groups: { nut: 1 } } },
        count: 1,
        amount: 130,
      },
      { product: { ...SET, kit_info: items[1]!.kit }, count: 1, amount: 340 },
    ],
  });
  expect(service.countFeature('coffee', 'large')).toBe(1);
  // Mint isn't in the answer and comes back as 0.
  expect(service.getModifiersForProductId('coffee')).toEqual({
    groups: { syrup: { nut: 1, mint: 0 } },
    sum: 0,
  });
  expect(service.getModifiersForForKitItemByProductId('set', 'drink')).toEqual(kit.groups.drink.modifiers);
  // Only the backend knows what the chosen kit costs.
  expect(cart.sum()).toBe(120 + 340);

  service.setKitGroupsForProductId('set', { drink: null });
  service.remoteCalcCart();
  // A set with nothing chosen still sends its `kit`, with empty groups.
  expect(requests[1]!.request.items[1]?.kit).toEqual({ groups: {} });
});

// The sizes cost 100 and 2 × 120 = 240 before the discount. A single line of 306 is shared out in
// that proportion: 306 × 100 / 340 = 90 and 306 × 240 / 340 = 216. Split lines are added up, 108 +
// 108 = 216, and a missing piece is taken from the large ones.
it.each([
  [
    'one after another',
    [
      [1, 90],
      [2, 216],
    ],
    [
      [1, 90],
      [2, 216],
    ],
  ],
  [
    'all as one',
    [[3, 306]],
    [
      [1, 90],
      [2, 216],
    ],
  ],
  [
    'in more pieces',
    [
      [1, 90],
      [1, 108],
      [1, 108],
    ],
    [
      [1, 90],
      [2, 216],
    ],
  ],
  [
    'one piece less',
    [
      [1, 90],
      [1, 108],
    ],
    [
      [1, 90],
      [1, 108],
    ],
  ],
])('keeps a small and two large coffees that are answered %s', async (_, answered, kept) => {
  const { requests, service } = setUp();
  const product = toProduct(COFFEE);
  service.add({ product });
  service.add({ product, feature: product.features['large'], count: 2 });
  service.remoteCalcCart();
  // The lines carry the same product and no feature, so count, sum and order are all there is to
  // tell the sizes by.
  await requests[0]!.answer({
    items: answered.map(([count, amount]) => ({ product: COFFEE, count: count!, amount: amount! })),
  });
  const items = service.prepareItemsForCart();
  expect(items.map(({ feature }) => feature.feature_id)).toEqual(['small', 'large']);
  expect(items.map(({ count, amount }) => [count, amount])).toEqual(kept);
});

/**
 * One answered line. `price` is that of the product in the line, `amount` the sum for the whole
 * line.
 */
type Answered = [count: number, amount?: number, feature_id?: string, price?: number];

// Counts are given as small, then large. A line of 360 for 3 is 120 each and so the large size.
// With a discount the relation still tells: 100 to 83 is about 120 to 100, so the dearer line is
// the large one. A name outweighs the sums, as in the row where the large ones cost 100 each and
// the small one 120.
it.each<[string, sent: [number, number], Answered[], kept: [number, number]]>([
  [
    'in another order',
    [1, 3],
    [
      [3, 360],
      [1, 100],
    ],
    [1, 3],
  ],
  [
    'in another order, as many of each',
    [2, 2],
    [
      [2, 240],
      [2, 200],
    ],
    [2, 2],
  ],
  ['in another order, without sums', [1, 3], [[3], [1]], [1, 3]],
  [
    'in another order, with a discount that makes one cost what the other did',
    [1, 3],
    [
      [3, 300],
      [1, 83],
    ],
    [1, 3],
  ],
  [
    'in another order, fewer than were wanted',
    [2, 3],
    [
      [2, 240],
      [2, 200],
    ],
    [2, 2],
  ],
  [
    'in another order, fewer than were wanted of both',
    [2, 3],
    [
      [2, 240],
      [1, 100],
    ],
    [1, 2],
  ],
  [
    'with their names',
    [2, 3],
    [
      [2, 200, 'large'],
      [1, 120, 'small'],
    ],
    [1, 2],
  ],
  [
    'in pieces with their names',
    [2, 2],
    [
      [1, 9, 'large'],
      [1, 9, 'small'],
      [1, 0, 'large'],
    ],
    [1, 2],
  ],
  [
    'with prices of their own',
    [2, 2],
    [
      [2, 0, '', 120],
      [2, 200, '', 100],
    ],
    [2, 2],
  ],
  ['without the small ones', [1, 2], [[2, 240]], [0, 2]],
  ['without the small ones, and fewer', [1, 2], [[1, 120]], [0, 1]],
  ['without the large ones', [2, 2], [[2, 200]], [2, 0]],
])('tells the sizes of a coffee apart that are answered %s', async (_, [small, large], answered, kept) => {
  const { requests, service } = setUp();
  const product = toProduct(COFFEE);
  service.add({ product, count: small });
  service.add({ product, feature: product.features['large'], count: large });
  service.remoteCalcCart();
  // Unless a row gives a price, it is the coffee's usual 100, which says nothing about the size.
  const items = answered.map(([count, amount, feature_id, price = 100]) => ({
    product: { ...COFFEE, price },
    count,
    amount,
    feature_id,
  }));
  await requests[0]!.answer({ items });
  // A size that the answer lacks counts 0, so this also shows that it has left the cart.
  expect(['small', 'large'].map((size) => service.countFeature('coffee', size))).toEqual(kept);
});

it('knows the discounted prices of the last calculation', async () => {
  const { requests, service } = setUp();
  const product = toProduct(COFFEE);
  service.add({ product });
  service.add({ product, feature: product.features['large'] });
  const answer = (...amounts: number[]) => {
    service.remoteCalcCart();
    const items = amounts.map((amount) => ({ product: COFFEE, count: 1, amount }));
    return requests.at(-1)!.answer({ items });
  };
  // 100 to 83 is about 120 to 100, so the first line is the large coffee, now at 100. The next
  // answer has one line of 100, which would be the small size by the list price but is the large
  // one by this last calculation.
  await answer(100, 83);
  // Only the large one is left, and costs what a small one did.
  await answer(100);
  expect([service.countFeature('coffee', 'small'), service.countFeature('coffee', 'large')]).toEqual([0, 1]);
});

it('sends promotional products only with a promo code, and no delivery alone', async () => {
  const { requests, service, cart } = setUp();
  service.add({ product: toProduct({ ...COFFEE, is_promotional: true }) });
  service.add({ product: toProduct(COFFEE) });
  const sent = () => {
    service.remoteCalcCart();
    return requests.at(-1)!.request.items.map(({ is_promotional }) => is_promotional);
  };
  // The promotional coffee stays in the cart but is held back from the request until there is a
  // promo code.
  expect(sent()).toEqual([false]);
  cart.promocode.set('CAKE');
  expect(sent()).toEqual([true, false]);

  service.clearProducts();
  service.add({ product: toProduct({ id: 'delivery', name: 'Доставка', price: 150, type: 3 }) });
  // `sent` reads the newest request, so the empty list means that a calculation without items was
  // sent, not that none was.
  expect(sent()).toEqual([]);
  expect(cart.sum()).toBe(0);
});

it('takes less of the variants in turn when none is named', () => {
  const { service } = setUp();
  const product = toProduct(COFFEE);
  const other = { feature_id: 'huge', is_default: false, price_diff: 50 };
  service.add({ product, feature: product.features['large'], count: 2 });
  service.add({ product, feature: other, count: 2 });
  // No size is named and the default one isn't in the cart. The two large ones go first, then one
  // of the two huge ones.
  service.remove({ product, count: 3 });
  expect([service.countFeature('coffee', 'large'), service.countFeature('coffee', 'huge')]).toEqual([0, 1]);
  // Asks for more than the one piece left. The count ends at nothing and the product leaves the
  // cart.
  service.remove({ product, count: 5 });
  expect(service.getCart()?.products).toEqual({});
});

// Three coffees cost 300. What is missing from the sum in whole units was free: 300 - 100 gives
// two presents, 300 - 200 gives one. A sum of 100.02 still means two, at 0.01 each. At 270 each
// unit costs 90, which is a discount and uses up no present.
it.each([
  ['each unit that isn’t charged', 100, 2],
  ['each unit, at a token price', 100.02, 2],
  ['one unit, as the other one has been used', 200, 1],
  ['none, as all is charged', 300, 0],
  ['none, as all is charged with a discount', 270, 0],
])('uses up a present for %s, and gives it back', async (_, amount, used) => {
  const { requests, service } = setUp();
  const presents = TestBed.inject(PresentService);
  const present = {
    ...COFFEE,
    realization_channel: 0,
    images_url: [],
    physical_sale_point_ids: [],
    expire_at: '',
  };
  presents.fullPresentList.set([present, { ...present }, { ...present, realization_channel: 2 }]);
  service.add({ product: toProduct(COFFEE), count: 3 });
  service.remoteCalcCart();
  await requests[0]!.answer(bought(3, amount));
  // Presents in the cart and presents left. Together they stay 3, so a present is neither lost nor
  // counted twice.
  const counts = () => [presents.presentsInCart().length, presents.localPresentList().length];
  expect(counts()).toEqual([used, 3 - used]);
  // Also when the list comes later.
  presents.filterCartProducts();
  expect(counts()).toEqual([used, 3 - used]);
  service.remove({ product: toProduct(COFFEE) });
  // Taking out one coffee gives one present back: from 2 used and 1 left to 1 and 2. With none
  // used there is nothing to give back.
  expect(counts()).toEqual(used ? [used - 1, 4 - used] : [0, 3]);
});

it('calculates old sums anew when the guest comes back, and keeps them where he has no connection', async () => {
  const returned = new Subject<void>();
  const { requests, service, cart } = setUp(returned);
  service.add({ product: toProduct(COFFEE) });
  service.remoteCalcCart();
  await requests[0]!.answer({ ...bought(1), paymentAmount: 100 });
  const comeBack = () => {
    returned.next();
    return new Promise((resolve) => setTimeout(resolve));
  };
  await comeBack();
  // The sums are fresh, so coming back sends no second request.
  expect(requests).toHaveLength(1);

  // Stops the clock two hours ahead, at which age the sums count as old.
  const now = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 7_200_000);
  await comeBack();
  // The `url` makes this a lost connection, after which the old sum of 100 stays and loading ends.
  await requests[1]!.fail({ url: '/shop-calc-cart' });
  expect([cart.loading(), cart.calcedCart().paymentAmount]).toEqual([false, 100]);
  // The failure didn't make the sums any newer, so the next return asks again.
  await comeBack();
  await requests[2]!.answer({ ...bought(1, 160), paymentAmount: 160 });
  expect(cart.calcedCart().paymentAmount).toBe(160);
  // Gives the real clock back to the tests that follow.
  now.mockRestore();
});

it('loses no dish to a line that can’t be read, and doesn’t blame the connection', async () => {
  const { requests, service, cart } = setUp();
  service.add({ product: toProduct(COFFEE) });
  service.add({ product: toProduct({ ...COFFEE, id: 'tea' }) });
  service.remoteCalcCart();
  // `size` says two lines but one has come, so the answer can't be trusted to be whole. It isn't
  // applied: both dishes stay, there are no calculated sums, and the buyer is told that the
  // calculation failed.
  await requests[0]!.answer({ ...bought(1), size: 2 });
  expect([cart.count(), cart.calcedCart(), cart.refusal()]).toEqual([
    2,
    {},
    'Не получилось посчитать заказ.',
  ]);
  // Left out on purpose.
  service.remoteCalcCart();
  // `size` now agrees with the one line, so the tea is missing because the backend left it out,
  // and it goes from the cart.
  await requests[1]!.answer({ ...bought(1), size: 1 });
  expect([cart.count(), cart.refusal()]).toEqual([1, '']);
});

it('knows what a set costs, though an answer doesn’t tell', async () => {
  const { requests, service, cart } = setUp();
  const kit = { groups: { drink: { id: 'coffee', modifiers: {} } } };
  service.add({ product: toProduct(SET), kit });
  const sums = [];
  // Without an amount the set first counts at its own price of 300. Once 340 has been answered, a
  // later answer without an amount keeps it and doesn't fall back to 300.
  for (const amount of [undefined, 340, undefined]) {
    service.remoteCalcCart();
    await requests.at(-1)!.answer({ items: [{ product: SET, count: 1, amount }] });
    sums.push(cart.sum());
  }
  expect(sums).toEqual([300, 340, 340]);
  // The answers don't describe the kit, yet the third request carries the same choice as the
  // first.
  expect(requests[2]!.request.items[0]?.kit).toEqual(requests[0]!.request.items[0]?.kit);
});

it('keeps the chosen modifiers of a dish whose answer doesn’t describe them', async () => {
  const { requests, service } = setUp();
  service.add({
    product: toProduct({ ...COFFEE, modifiers: SYRUPS }),
    modifiers: { groups: { syrup: { nut: 1, mint: 0 } } },
  });
  // The answer describes the modifiers, then gives an empty record, then nothing at all. The
  // rounds share one cart, so a choice lost in one would be missing in the next.
  for (const modifiers_info of [{ groups: { nut: 1 } }, {}, undefined]) {
    const product = { ...COFFEE, modifiers: null, modifiers_info };
    service.remoteCalcCart();
    await requests.at(-1)!.answer({ items: [{ product, count: 1, amount: 130 }] });
    expect(service.getModifiersForProductId('coffee')).toMatchObject({ groups: { syrup: { nut: 1 } } });
  }
});

it('keeps the parts of a set that an answer doesn’t name, and makes no set of a dish', async () => {
  const { requests, service, cart } = setUp();
  const drink = { id: 'coffee', modifiers: { groups: { syrup: { nut: 1 } } } };
  service.add({ product: toProduct(SET), kit: { groups: { drink } } });
  service.add({ product: toProduct(COFFEE) });
  const partial = { drink: { id: 'coffee', modifiers: {} } };
  // The answer names no part, then the drink without modifiers, then the drink with empty ones. In
  // all three cases the chosen nut syrup has to survive.
  for (const groups of [{}, { drink: { id: 'coffee' } }, partial] as FlatKit['groups'][]) {
    service.remoteCalcCart();
    await requests.at(-1)!.answer({
      items: [
        { product: { ...SET, kit_info: { groups } }, count: 1, amount: 300 },
        { product: { ...COFFEE, kit_info: { groups: {} } }, count: 1, amount: 100 },
      ],
    });
    expect(cart.products()['set']?.kit).toEqual({ groups: { drink } });
    // The coffee is answered with an empty `kit_info`, which must not give a plain dish a kit.
    expect(cart.products()['coffee']).not.toHaveProperty('kit');
  }
});
