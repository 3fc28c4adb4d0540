/*
 * Drives calculations of the cart's sums against a backend whose requests the tests answer or fail
 * by hand, in an order of their choosing. `startCart` hands out the cart, the service that fills
 * it, and `requests`, which grows as requests go out: an index picks one by its turn, and
 * `requests.at(-1)` is the newest. A calculation may be asked for once more without another call
 * of `remoteCalcCart`, so many tests check the length of `requests` together with the sums.
 * Whether that happens depends on what StatefullService knows of the place, so `isUnsure`,
 * `underWay` and `untoldPlace` are set directly to play each situation.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { StorageService } from '../../core/storage/storage.service';
import { toProduct } from '../catalog/product';
import { PresentService } from '../presents/present.service';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { CartSumsService } from './cart-sums.service';
import { COFFEE, startCart, bought } from '../../../testing/calculated-cart';

it('tells the backend again where the order goes when it may remember another place', async () => {
  const { requests, service, cart } = startCart();
  const state = TestBed.inject(StatefullService);
  const told = vi.spyOn(state, 'repeat');
  cart.deliveryAddressId.set('home');
  service.add({ product: toProduct(COFFEE) });
  state.isUnsure = true;
  service.remoteCalcCart();
  await vi.waitFor(() => expect(requests).toHaveLength(1));
  expect(told).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ address_id: 'home' }));
});

it.each([
  ['doesn’t tell it twice', false],
  ['tells it again if that got lost', true],
])('waits until the backend has heard of a choice, and %s', async (_, isLost) => {
  const { requests, service } = startCart();
  const state = TestBed.inject(StatefullService);
  const told = vi.spyOn(state, 'repeat').mockResolvedValue();
  let arrive = () => undefined as void;
  // The executor runs at once, so `arrive` is already the promise's `resolve` when the test calls
  // it; its first value only satisfies the type checker.
  state.underWay = new Promise<void>((resolve) => (arrive = resolve));
  service.add({ product: toProduct(COFFEE) });
  service.remoteCalcCart();
  // A timer fires after all pending promise callbacks, so having no request by then shows that the
  // calculation really waits for `underWay` and isn't just slow to start.
  await new Promise((resolve) => setTimeout(resolve));
  expect(requests).toHaveLength(0);
  // Has to be set before `arrive`, because the calculation goes on as soon as the promise is
  // resolved and then decides whether to call `repeat`.
  state.isUnsure = isLost;
  arrive();
  await vi.waitFor(() => expect(requests).toHaveLength(1));
  expect(told).toHaveBeenCalledTimes(isLost ? 1 : 0);
});

describe('sums that the backend has worked out before it knew where the order goes', () => {
  const REFUSED = { ...bought(1), canOrder: false, errorMessages: ['Доставляем от 900 ₽'] };
  const GOOD = { ...bought(1), canOrder: true, paymentAmount: 250 };

  function setUp() {
    const app = startCart();
    const state = TestBed.inject(StatefullService);
    /** Begins to tell it a place; the returned function ends that. */
    const tell = () => {
      let end = () => undefined as void;
      state.untoldPlace = new Promise<void>((resolve) => (end = resolve));
      // The place is cleared and `isUnsure` set before the promise resolves, so whatever waits for
      // it finds the new state. The timer then gives the repeated calculation time to send its
      // request before the test goes on.
      return (isHeard = true) => {
        state.untoldPlace = undefined;
        state.isUnsure = !isHeard;
        end();
        return new Promise((resolve) => setTimeout(resolve));
      };
    };
    app.service.add({ product: toProduct(COFFEE) });
    return { ...app, state, tell };
  }

  // The last column is `[loading, paymentAmount]` while the place is still untold. A refusal is
  // held back, so the cart keeps loading without an amount; an answer that allows the order shows
  // its 250 at once; without an answer there is nothing to show yet.
  it.each([
    ['aren’t final if they refuse the order', REFUSED, [true, undefined]],
    ['serve until then if they allow it', GOOD, [false, 250]],
    ['don’t count if they come later', undefined, [true, undefined]],
  ])('are asked for once more when it does, and %s', async (_, early, until) => {
    const { requests, service, cart, tell } = setUp();
    const shown = () => [cart.loading(), cart.calcedCart().paymentAmount];
    const end = tell();
    service.remoteCalcCart();
    await (early && requests[0]!.answer(early));
    expect(shown()).toEqual(until);
    await end();
    expect([cart.loading(), requests.length]).toEqual([true, 2]);
    // In the third case this is the first answer to a request that has been overtaken, and it must
    // change nothing. Only the second request counts, so 100 is shown and no third one follows.
    await requests[0]!.answer(REFUSED);
    await requests[1]!.answer({ ...GOOD, paymentAmount: 100 });
    expect([...shown(), requests.length]).toEqual([false, 100, 2]);
  });

  // `askAgain` starts nothing while `loadingOrder` is set or the cart's count is zero. Setting the
  // cart to null directly goes round `clearProducts` and its `dropCalculations`, so here it's the
  // count that has to prevent the second request.
  it.each<[string, (app: ReturnType<typeof setUp>) => unknown]>([
    ['during an order', ({ cart }) => cart.loadingOrder.set(true)],
    ['for an empty cart', ({ cart }) => cart.cart.set(null)],
  ])('aren’t asked for again %s', async (_, change) => {
    const app = setUp();
    const end = app.tell();
    app.service.remoteCalcCart();
    await app.requests[0]!.answer(GOOD);
    change(app);
    await end();
    expect(app.requests).toHaveLength(1);
  });

  // The first refusal came before the place was known and costs a second request. The second one
  // came after it, so the same refusal of the next calculation is final at once: three requests,
  // not four.
  it('leave the next refusal to be taken for granted, however often he changes his dishes', async () => {
    const { requests, service, cart, tell } = setUp();
    const end = tell();
    service.remoteCalcCart();
    await requests[0]!.answer(REFUSED);
    await end();
    const refused = { ...REFUSED, errorMessages: ['Доставляем от 500 ₽'] };
    await requests[1]!.answer(refused);
    service.remoteCalcCart();
    await requests[2]!.answer(refused);
    expect([cart.loading(), requests.length]).toEqual([false, 3]);
  });

  // `outdate` makes `refresh` calculate although nothing in the cart has changed. That sends the
  // second request, and the end of telling the place the third. `askAgain` passes `keepsOld` on,
  // so losing the third still leaves the 250 of the first on show instead of clearing the sums.
  it('leave the old ones on show if the guest loses his connection on coming back', async () => {
    const { requests, cart, tell } = setUp();
    const sums = TestBed.inject(CartSumsService);
    sums.remoteCalcCart();
    await requests[0]!.answer(GOOD);
    sums.outdate();
    const end = tell();
    sums.refresh().catch(() => undefined);
    await end();
    await requests[2]!.fail({ url: '/shop-calc-cart' });
    expect([cart.loading(), cart.calcedCart().paymentAmount]).toEqual([false, 250]);
  });

  // A refusal can make the service repeat the cart's place to the backend. While another place is
  // on its way it must only wait for that one and then ask again, hence two requests and no
  // `repeat`.
  it('bring the old place back to nobody’s mind while a new one is being told', async () => {
    const { requests, service, state, tell } = setUp();
    const told = vi.spyOn(state, 'repeat');
    service.remoteCalcCart();
    const end = tell();
    await requests[0]!.answer(REFUSED);
    await end();
    expect(requests).toHaveLength(2);
    expect(told).not.toHaveBeenCalled();
  });

  it('are final after a second try where the backend can’t be told', async () => {
    const { requests, service, cart, state, tell } = setUp();
    let end = tell();
    // Each repetition begins another telling and replaces `end`, so the loop below always ends the
    // latest one, and ends it unheard.
    vi.spyOn(state, 'repeat').mockImplementation(async () => void (end = tell()));
    service.remoteCalcCart();
    // Three rounds are one more than the two requests allowed, so a calculation that kept asking
    // for as long as the backend stays unsure would show up as a third request.
    for (let round = 0; round < 3; round++) {
      await requests.at(-1)!.answer(REFUSED);
      await end(false);
    }
    expect([cart.loading(), cart.calcedCart().canOrder, requests.length]).toEqual([false, false, 2]);
  });
});

it.each([
  ['error', (text: string) => ({ ...bought(1), canOrder: false, errorMessages: [text] })],
  ['refusal', (text: string) => ({ success: false, error_description: text })],
])(
  'takes no %s for granted that may come from the place that another phone has chosen',
  async (kind, say) => {
    const { requests, service, cart } = startCart();
    const told = vi.spyOn(TestBed.inject(StatefullService), 'repeat');
    cart.setOrderType(new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз'));
    service.add({ product: toProduct(COFFEE) });
    const stopBy = (text: string) => requests.at(-1)![kind === 'error' ? 'answer' : 'fail'](say(text));
    service.remoteCalcCart();
    await stopBy('Доставляем от 500 ₽');
    expect(told).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ type: 'takeaway' }));
    await requests.at(-1)!.answer({ ...bought(1), canOrder: true });
    expect([cart.calcedCart().canOrder, requests.length]).toEqual([true, 2]);

    // What stands in the way of its own place is asked about once.
    for (const count of [4, 5]) {
      service.remoteCalcCart();
      await stopBy('Кофе закончился');
      await stopBy('Кофе закончился');
      expect([cart.loading(), requests.length]).toEqual([false, count]);
    }
  },
);

// The older calculation fails while the newer one is still open. It must return before it touches
// `loading`, or the cart would look finished without sums.
it('applies only the newest answer', async () => {
  const { requests, service, cart } = startCart();
  service.add({ product: toProduct(COFFEE) });
  service.remoteCalcCart();
  service.remoteCalcCart();
  await requests[0]!.fail();
  expect(cart.loading()).toBe(true);
  await requests[1]!.answer({ ...bought(1, 90), paymentAmount: 90 });
  expect([cart.loading(), cart.calcedCart().paymentAmount]).toEqual([false, 90]);
  expect(service.prepareItemsForCart()[0]?.amount).toBe(90);
});

it('tells why a calculation was refused, but not why a connection was lost', async () => {
  const { requests, service, cart } = startCart();
  service.add({ product: toProduct(COFFEE) });
  const refusal = { success: false, error_description: 'Кухня закрыта на учёт' };
  // The two failures differ only in `url`, which marks a lost connection. The text is the same, so
  // the second round also shows that the refusal left by the first is cleared.
  for (const failure of [refusal, { ...refusal, url: '/shop-calc-cart' }]) {
    service.remoteCalcCart();
    await requests.at(-1)!.fail(failure);
    // A refusal is heard twice.
    await requests.at(-1)!.fail(failure);
    expect(cart.refusal()).toBe(failure === refusal ? refusal.error_description : '');
  }
});

// Both ways of emptying must end the loading themselves, since the late answer is ignored. If it
// were applied, it would put the coffee back.
it('stays empty when it is emptied during a calculation', async () => {
  const { requests, service, cart } = startCart();
  for (const empty of [async () => service.clearProducts(), () => cart.clear()]) {
    service.add({ product: toProduct(COFFEE) });
    service.remoteCalcCart();
    await empty();
    expect(cart.loading()).toBe(false);
    await requests.at(-1)!.answer(bought(1));
    expect(cart.products()).toEqual({});
  }
});

// The first answer knows of one coffee while the cart holds two. Applying it would take one away,
// so the calculation starts over with the present lines and only the second answer is applied.
it('keeps what was added during a calculation', async () => {
  const { requests, service, cart } = startCart();
  service.add({ product: toProduct(COFFEE) });
  service.remoteCalcCart();
  service.add({ product: toProduct(COFFEE) });
  await requests[0]!.answer(bought(1));
  expect(requests[1]!.request.items).toMatchObject([{ id: 'coffee', count: 2 }]);
  await requests[1]!.answer(bought(2));
  expect(cart.count()).toBe(2);
});

it('sends promotional products only with a promo code, and no delivery alone', async () => {
  const { requests, service, cart } = startCart();
  service.add({ product: toProduct({ ...COFFEE, is_promotional: true }) });
  service.add({ product: toProduct(COFFEE) });
  const sent = () => {
    service.remoteCalcCart();
    return requests.at(-1)!.request.items.map(({ is_promotional }) => is_promotional);
  };
  expect(sent()).toEqual([false]);
  cart.promocode.set('CAKE');
  expect(sent()).toEqual([true, false]);

  // The cart now holds nothing but a delivery, which `calculate` clears before it builds the
  // request. That's why no items are sent and the sum is 0, not 150.
  service.clearProducts();
  service.add({ product: toProduct({ id: 'delivery', name: 'Доставка', price: 150, type: 3 }) });
  expect(sent()).toEqual([]);
  expect(cart.sum()).toBe(0);
});

// `used` lists the presents taken after the answer, after one unit is removed and after the cart
// is cleared. With 1.5 units one present is taken; removing a unit leaves 0.5, which takes none.
it.each([
  ['each whole unit, though all are charged', 3, 300, [2, 2, 0]],
  ['each whole unit, whatever they are charged', 1, 0, [1, 0, 0]],
  ['no half of one', 1.5, 150, [1, 0, 0]],
])('uses up a present for %s, and gives it back', async (_, count, amount, used) => {
  const { requests, service } = startCart();
  const presents = TestBed.inject(PresentService);
  const present = {
    ...COFFEE,
    realization_channel: 0,
    images_url: [],
    physical_sale_point_ids: [],
    expire_at: '',
  };
  // Only two of the three suit this order, as the last differs in its channel. So three units take
  // two presents, and two units still take two.
  presents.fullPresentList.set([present, { ...present }, { ...present, realization_channel: 2 }]);
  service.add({ product: toProduct(COFFEE), count });
  service.remoteCalcCart();
  await requests[0]!.answer(bought(count, amount));
  const counts = () => [presents.presentsInCart().length, presents.localPresentList().length];
  const steps = [counts()];
  service.remove({ product: toProduct(COFFEE) });
  steps.push(counts());
  service.clearProducts();
  steps.push(counts());
  expect(steps).toEqual(used.map((taken) => [taken, 3 - taken]));
});

it('calculates old sums anew when the guest comes back, and keeps them where he has no connection', async () => {
  const returned = new Subject<void>();
  const { requests, service, cart } = startCart(returned);
  service.add({ product: toProduct(COFFEE) });
  service.remoteCalcCart();
  await requests[0]!.answer({ ...bought(1), paymentAmount: 100 });
  const comeBack = () => {
    returned.next();
    return new Promise((resolve) => setTimeout(resolve));
  };
  await comeBack();
  expect(requests).toHaveLength(1);

  // Two hours are far beyond the minute for which sums hold. The time stays fixed from here on, so
  // each later return finds the first sums outdated until a new answer is applied.
  const now = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 7_200_000);
  // He has gone on in another tab: this one may only wait for the end of its payment.
  vi.spyOn(TestBed.inject(StorageService), 'isOvertaken').mockResolvedValueOnce(true);
  await comeBack();
  expect(requests).toHaveLength(1);
  await comeBack();
  await requests[1]!.fail({ url: '/shop-calc-cart' });
  expect([cart.loading(), cart.calcedCart().paymentAmount]).toEqual([false, 100]);
  await comeBack();
  await requests[2]!.answer({ ...bought(1, 160), paymentAmount: 160 });
  expect(cart.calcedCart().paymentAmount).toBe(160);
  now.mockRestore();
});

it('goes by the sums on show when those asked for anew get lost or don’t come, as long as nothing has changed', async () => {
  // Timers run ahead by themselves, so waiting out the patience takes no real time. Only
  // `setTimeout` is faked: `Date` keeps its pace, and the sums on show don't grow too old
  // meanwhile.
  vi.useFakeTimers({ toFake: ['setTimeout'] }).setTimerTickMode('nextTimerAsync');
  const { requests, service, cart } = startCart();
  service.add({ product: toProduct(COFFEE) });
  service.remoteCalcCart();
  await requests[0]!.answer({ ...bought(1), paymentAmount: 100 });
  const lose = () => requests.at(-1)!.fail({ url: '/shop-calc-cart' });
  const isOver = () => vi.waitFor(() => expect(cart.loading()).toBe(false));
  for (const end of [lose, isOver]) {
    service.remoteCalcCart();
    expect(cart.loading()).toBe(true);
    await end();
    expect([cart.loading(), cart.calcedCart().paymentAmount]).toEqual([false, 100]);
  }
  // Adding a coffee replaces the lines that the old sums were worked out for, so they no longer
  // hold, and a lost or missing answer leaves none.
  for (const end of [lose, isOver]) {
    service.add({ product: toProduct(COFFEE) });
    service.remoteCalcCart();
    await end();
    expect([cart.loading(), cart.calcedCart()]).toEqual([false, {}]);
  }
  vi.useRealTimers();
});

it('loses no dish to a line that can’t be read, and doesn’t blame the connection', async () => {
  const { requests, service, cart } = startCart();
  service.add({ product: toProduct(COFFEE) });
  service.add({ product: toProduct({ ...COFFEE, id: 'tea' }) });
  service.remoteCalcCart();
  // One line can be read although `size` says two, and the tea is the dish that's short. The
  // answer is therefore turned into a refusal, and the cart keeps both dishes.
  await requests[0]!.answer({ ...bought(1), size: 2 });
  expect([cart.count(), cart.calcedCart(), cart.refusal()]).toEqual([
    2,
    {},
    'Не получилось посчитать заказ.',
  ]);
  // Left out on purpose.
  service.remoteCalcCart();
  // Now `size` matches the lines that were read, so the missing tea is the backend's decision and
  // leaves the cart.
  await requests[1]!.answer({ ...bought(1), size: 1 });
  expect([cart.count(), cart.refusal()]).toEqual([1, '']);
});
