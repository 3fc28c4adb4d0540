/*
 * Runs whole orders through the real cart, placement and finish services against a café kept in
 * memory, and checks what is cooked, charged and left in the cart when the connection breaks. A
 * test fills the cart, queues the breaks in cafe.cuts and taps by calling placeOrder. startApp
 * builds the services anew, so two calls that share a MemoryPreferences play a restart of the app.
 * What the buyer gets to see, such as modals, messages and questions, lands in `seen` in the order
 * it appears.
 */
import { TestBed } from '@angular/core/testing';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { recorder } from '../../../testing/recorder';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { ZentorService } from '../../backend/tracker/zentor.service';
import type { CalcCartRequest, PlaceOrderRequest } from '../../backend/types/order';
import { AlertService } from '../../core/alert/alert.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { PreferencesDevice } from '../../platform/preferences-device';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { provideRootStore } from '../../shell/root-states';
import { toProduct } from '../catalog/product';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderStateService } from '../table/order-state.service';
import { TABLE_DIALOGS } from '../table/table-dialogs';
import { CartKeeperService } from './cart-keeper.service';
import { CartStore } from './cart.store';
import { OrderFinishService } from './order-finish.service';
import { OrderPlacementService } from './order-placement.service';
import { ShopCartService } from './shop-cart.service';

/**
 * The same name stands on the table's bill from the start, so added breakfasts can be told from
 * the first one only by their number.
 */
const BREAKFAST = { id: 'breakfast', name: 'Завтрак', price: 300 };

/** Where the connection breaks: on the way to the café, or with the answer on the way back. */
type Cut = 'order sent' | 'order answered' | 'status asked' | 'bank page' | 'history asked' | 'bill asked';
/**
 * Has to keep a form that isConnectionLost recognises, or the tests would run through the handling
 * of a plain refusal.
 */
const LOST = { error_description: 'Проверьте подключение', url: 'https://cafe/' };

/** A café with its bank. Whatever is charged or cooked twice shows in its books. */
class Cafe {
  readonly orders: { id: number; payment_id?: string }[] = [];
  /**
   * Status by payment id: 1 when the order is made, 2 once the buyer has paid, 4 when his card was
   * refused.
   */
  readonly payments: Record<string, number> = {};
  charges = 0;
  cuts: Cut[] = [];
  /** What the buyer does on the bank's page. */
  onBankPage: 'pays' | 'waits' | 'is refused' = 'pays';

  private cut(place: Cut): void {
    // Only the head of the queue counts, and it is used up when it fires. With 'order answered'
    // before 'history asked', the history breaks only after the answer has been lost.
    if (this.cuts[0] === place) {
      this.cuts.shift();
      throw LOST;
    }
  }

  readonly api = {
    shopCalcCart: async ({ items }: CalcCartRequest) => ({
      success: true,
      items: items.map(({ id, count }) => ({ product: { ...BREAKFAST, id }, count, amount: 300 })),
    }),
    orderList: async () => {
      this.cut('history asked');
      // Newest first; the copy keeps reverse() from turning the café's own list around.
      return { list: [...this.orders].reverse(), limit: 20 };
    },
    shopPlaceOrder: async ({ payment_type, card_id }: PlaceOrderRequest) => {
      // A break here leaves the books untouched, while the one before the return comes after the
      // order is written down. The app sees the same error both times.
      this.cut('order sent');
      const id = this.orders.length + 1;
      // Only this payment without a saved card goes on to the bank page; with a card the charge is
      // made at once.
      const continue_payment = payment_type === '200' && !card_id;
      const payment = continue_payment && { payment_id: `p${id}`, payment_url: 'https://bank/' };
      this.orders.push({ id, ...payment });
      if (payment) {
        this.payments[payment.payment_id] = 1;
      } else if (card_id) {
        this.charges++;
      }
      this.cut('order answered');
      return { success: true, order_id: id, order_code: String(id), continue_payment, ...payment };
    },
    shopEditOrder: async ({ items }: PlaceOrderRequest) => {
      this.cut('order sent');
      this.bill.push(...items.map(({ count }) => ({ ...BREAKFAST, count, amount: 300 })));
      this.cut('order answered');
      return { success: true };
    },
    prepaymentBill: async () => {
      this.cut('bill asked');
      // A copy, because the placement service keeps an earlier bill for comparison, and a shared
      // array would grow along with the new one.
      return { success: true, items: [...this.bill] };
    },
    acquiringStatus: async ({ payment_id }: { payment_id: string }) => {
      this.cut('status asked');
      return { success: true, status: this.payments[payment_id] };
    },
  };

  /** What stands on the bill of the buyer's table. */
  readonly bill: { name: string; count: number; amount: number }[] = [
    { ...BREAKFAST, count: 1, amount: 300 },
  ];

  readonly showBankPage = ({ paymentId }: { paymentId: string }): void => {
    this.cut('bank page');
    // Only a payment at status 1 can change, so opening the page again after paying charges
    // nothing. With 'waits' it stays at 1.
    if (this.payments[paymentId] === 1 && this.onBankPage !== 'waits') {
      this.payments[paymentId] = this.onBankPage === 'pays' ? 2 : 4;
      this.charges += this.onBankPage === 'pays' ? 1 : 0;
    }
  };
}

/** The app on a phone; a new one with the same `device` is the next start. */
async function startApp(cafe: Cafe, device: MemoryPreferences, answers: string[] = []) {
  // Drops the services of the app before, so that only what is on the device lives on.
  TestBed.resetTestingModule();
  const seen: string[] = [];
  const openModal = async (name: string, inputs: { paymentId: string }) => {
    seen.push(name);
    if (name === 'ShopPaymentModal') {
      cafe.showBankPage(inputs);
    }
  };
  // Takes plain texts as well as error objects, so that `seen` holds readable strings for both.
  const tell = async (text: unknown) => {
    seen.push(typeof text === 'string' ? text : (text as typeof LOST).error_description);
    return true;
  };
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: PreferencesDevice, useValue: device },
      { provide: SplashScreenDevice, useValue: { uncovered: Promise.resolve() } },
      { provide: ApiService, useValue: cafe.api },
      { provide: AuthService, useValue: { isLogged: () => true } },
      { provide: StatefullService, useValue: { set: async () => ({}), get: async () => ({}) } },
      {
        provide: AlertService,
        useValue: {
          error: tell,
          alert: (_header: string, text: string) => tell(text),
          askUser: async () => (seen.push('asked'), answers.shift()),
        },
      },
      { provide: ModalCtrlService, useValue: { getIsOpenStatus: () => false } },
      { provide: NavService, useValue: { openModal, main: async () => true, shop: async () => true } },
      {
        provide: TABLE_DIALOGS,
        useValue: { confirmOrder: async () => true, orderAccepted: async () => seen.push('accepted') },
      },
      { provide: MetricaService, useValue: { ...recorder('metrica', []), map: {} } },
      {
        provide: ZentorService,
        useValue: recorder('zentor', [], { getEvents: () => recorder('events', []) }),
      },
    ],
  });
  const shopCart = TestBed.inject(ShopCartService);
  const cart = TestBed.inject(CartStore);
  // Awaited so that a cart kept on the device is back before the test looks at it; the last test
  // counts on finding its one dish.
  await TestBed.inject(CartKeeperService).init();
  return { cart, shopCart, seen, placement: TestBed.inject(OrderPlacementService) };
}

function fill(
  { cart, shopCart }: Awaited<ReturnType<typeof startApp>>,
  payment: '100' | '200',
  cardId = '',
): void {
  shopCart.add({ product: toProduct(BREAKFAST) });
  cart.setPaymentType(payment);
  cart.setAcquiringCardId(cardId || null);
}

/**
 * A break at a place that a payment doesn't reach stays in the queue unused: an order in cash
 * opens no bank page, so that case runs as if nothing were cut.
 */
const CUTS: Cut[][] = [
  [],
  ['order sent'],
  ['order answered'],
  ['order answered', 'history asked'],
  ['bank page'],
  ['status asked'],
  Array<Cut>(9).fill('status asked'),
];

beforeEach(() => {
  // Pauses pass at once.
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] }).setTimerTickMode('nextTimerAsync');
  // The failures are provoked, so their logging is kept out of the test output.
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
});

afterEach(() => void vi.useRealTimers());

describe.each([
  ['in cash', '100', ''],
  ['by a saved card', '200', 'visa'],
  ['on the bank page', '200', ''],
] as const)('an order paid %s', (_, payment, cardId) => {
  // Pairs the seven lists of breaks with the app left open and closed, which makes 14 cases for a
  // way of paying and 42 for the three.
  it.each(CUTS.flatMap((cuts) => [[cuts, false] as const, [cuts, true] as const]))(
    'is cooked and charged once when the connection breaks at %j; app closed: %s',
    async (cuts, isClosed) => {
      const cafe = new Cafe();
      const device = new MemoryPreferences();
      let app = await startApp(cafe, device, ['pay']);
      fill(app, payment, cardId);
      // Copied, as cut() shifts entries off the array and would empty the shared CUTS for the
      // cases that follow.
      cafe.cuts = [...cuts];
      // He taps until his cart is empty, as anybody would.
      for (let taps = 0; app.cart.count() && taps < 5; taps++) {
        // A double tap: the first call sets loadingOrder before it awaits anything, so the second
        // has to come back with false.
        await Promise.all([app.placement.placeOrder(true), app.placement.placeOrder(true)]);
        if (isClosed && app.cart.count()) {
          app = await startApp(cafe, device, ['pay']);
          // A queued break may strike here too; the error is dropped, and the next tap has to cope
          // with what is left.
          await TestBed.inject(OrderFinishService)
            .afterRestart()
            .catch(() => undefined);
          // The payment is chosen again in the new app, so that the next tap pays the same way.
          app.cart.setPaymentType(payment);
          app.cart.setAcquiringCardId(cardId || null);
        }
      }
      expect(app.cart.count()).toBe(0);
      expect(app.seen.at(-1)).toBe('ShopOrderResultModal');
      expect(cafe.charges).toBe(payment === '200' ? 1 : 0);
      // One whose bank page nobody has seen can't be paid, and isn't cooked.
      const cooked = cafe.orders.filter(({ payment_id }) => !payment_id || cafe.payments[payment_id] === 2);
      // Orders without a bank payment count at once, others only at status 2, so one left unpaid
      // may stand in the books beside the one that is cooked.
      expect(cooked).toHaveLength(1);
    },
  );
});

it('goes on with a payment that the bank has not confirmed, unless the buyer wants a new order', async () => {
  const cafe = new Cafe();
  // The first question is closed without an answer, the second is answered with 'pay'.
  const app = await startApp(cafe, new MemoryPreferences(), [undefined!, 'pay']);
  fill(app, '200');
  cafe.onBankPage = 'waits';
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.seen).toEqual(['ShopPaymentModal', 'asked']);

  cafe.onBankPage = 'pays';
  expect(await app.placement.placeOrder(true)).toBe(true);
  // The second tap has gone on with the first order's payment; a new order would make this 2 and
  // 1.
  expect([cafe.orders.length, cafe.charges]).toEqual([1, 1]);
});

it('orders anew after a refused card', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe, new MemoryPreferences());
  fill(app, '200');
  cafe.onBankPage = 'is refused';
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.seen.at(-1)).toContain('Попробуйте еще раз');
  expect(app.cart.count()).toBe(1);

  cafe.onBankPage = 'pays';
  expect(await app.placement.placeOrder(true)).toBe(true);
  // The refused order stays in the books uncharged, and only the second one is paid.
  expect([cafe.orders.length, cafe.charges]).toEqual([2, 1]);
});

it('leads to the main page at once, however slow the backend is to forget the order', async () => {
  const app = await startApp(new Cafe(), new MemoryPreferences());
  fill(app, '200');
  const main = vi.spyOn(TestBed.inject(NavService), 'main');
  // A promise that stays pending: if the way to the main page waited for it, waitFor below would
  // run out of time.
  vi.spyOn(TestBed.inject(StatefullService), 'set').mockReturnValue(new Promise(() => undefined));
  void app.placement.placeOrder(true);
  await vi.waitFor(() => expect(main).toHaveBeenCalled());
  expect(app.cart.count()).toBe(0);
});

it('leaves a new order in the cart when the buyer hears of the last one only then', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe, new MemoryPreferences());
  fill(app, '200');
  // Enough breaks to keep the status unknown for the whole first tap, although the buyer has paid
  // on the bank's page.
  cafe.cuts = Array<Cut>(99).fill('status asked');
  expect(await app.placement.placeOrder(true)).toBe(false);
  cafe.cuts = [];

  await app.cart.clear(true);
  app.shopCart.add({ product: toProduct({ ...BREAKFAST, id: 'lunch' }) });
  expect(await app.placement.placeOrder(true)).toBe(true);
  expect(app.seen.at(-1)).toBe('ShopOrderResultModal');
  // The second tap learns that the breakfast is paid and shows its result. Lunch is not sent, so
  // there is still one order and lunch stays in the cart.
  expect([cafe.orders.length, Object.keys(app.cart.products())]).toEqual([1, ['lunch']]);
});

it.each([false, true])(
  'knows the order of a table when its answer got lost; app closed: %s',
  async (isClosed) => {
    const cafe = new Cafe();
    const device = new MemoryPreferences();
    const app = await startApp(cafe, device);
    TestBed.inject(OrderStateService).setDeskNumber('7');
    fill(app, '100');
    // With the app closed the history has to break too, or the first app could learn the order's
    // number before it ends.
    cafe.cuts = ['order answered', ...(isClosed ? (['history asked'] as const) : [])];
    await app.placement.placeOrder(true);
    if (isClosed) {
      await startApp(cafe, device);
      // The table has to be set again, as the new app has a new OrderStateService.
      TestBed.inject(OrderStateService).setDeskNumber('7');
      await TestBed.inject(OrderFinishService).afterRestart();
    }
    expect(TestBed.inject(OrderStateService).getOrderId()).toBe(1);
  },
);

// The columns are the breaks, the lines on the bill, the dishes left in the cart and the last
// message. The bill starts with one line, so 2 means that the dish has arrived and 1 that it
// hasn't.
it.each<[Cut[], number, number, RegExp]>([
  [[], 2, 0, /^accepted$/],
  [['order answered'], 2, 0, /^accepted$/],
  [['order answered', 'bill asked'], 2, 1, /откройте «Счёт»/],
  [['order sent'], 1, 1, /откройте «Счёт»/],
])(
  'more dishes for a table, cut at %j: %i on its bill, %i left in the cart',
  async (cuts, billed, left, told) => {
    const cafe = new Cafe();
    const app = await startApp(cafe, new MemoryPreferences());
    const table = TestBed.inject(OrderStateService);
    table.setOrderId('7');
    // Together with the order id this sends the dishes through shopEditOrder instead of making a
    // new order.
    table.setIsAddOrderAllow(true);
    fill(app, '100');
    cafe.cuts = [...cuts];
    await app.placement.placeOrder(true);
    expect([cafe.bill.length, app.cart.count()]).toEqual([billed, left]);
    expect(app.seen.at(-1)).toMatch(told);

    // The impatient guest taps again.
    if (left) {
      // Where the answer was lost, the bill now shows the dish and nothing is sent; where the
      // request was lost, it goes out again. Both end with two lines and an empty cart.
      await app.placement.placeOrder(true);
      expect([cafe.bill.length, app.cart.count(), app.seen.at(-1)]).toEqual([2, 0, 'accepted']);
    }
  },
);

it('orders nothing again when the app ends before the guest has read that the kitchen has it', async () => {
  const cafe = new Cafe();
  const device = new MemoryPreferences();
  const sitDown = () => {
    const table = TestBed.inject(OrderStateService);
    table.setDeskNumber('7');
    table.setOrderId('7');
    table.setIsAddOrderAllow(true);
  };
  const app = await startApp(cafe, device);
  sitDown();
  fill(app, '100');
  const told = vi.spyOn(TestBed.inject(TABLE_DIALOGS), 'orderAccepted');
  // The guest leaves the dialog open, so the run stops just where the app is to end.
  told.mockReturnValue(new Promise(() => undefined));
  void app.placement.placeOrder(true);
  await vi.waitFor(() => expect(told).toHaveBeenCalled());

  const next = await startApp(cafe, device);
  // The dish is back in the kept cart at first; it goes without a tap once the guest sits at his
  // table again.
  expect(next.cart.count()).toBe(1);
  sitDown();
  await vi.waitFor(() => expect(next.cart.count()).toBe(0));
  // One line from the start and one added: the restart has sent nothing more.
  expect(cafe.bill).toHaveLength(2);
});
