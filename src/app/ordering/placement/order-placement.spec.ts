import { TestBed } from '@angular/core/testing';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { recorder } from '../../../testing/recorder';
import { ApiService } from '../../backend/api.service';
import { AuthService } from '../../backend/auth.service';
import { Session } from '../../backend/session';
import { ZentorService } from '../../backend/tracker/zentor.service';
import type { CalcCartRequest, PlacedOrderAnswer, PlaceOrderRequest } from '../../backend/types/order';
import { WEEKDAYS, type WorkSchedule } from '../../backend/types/work-schedule';
import { AlertService } from '../../core/alert/alert.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { StorageService } from '../../core/storage/storage.service';
import { NetworkDevice } from '../../platform/network-device';
import { PreferencesDevice } from '../../platform/preferences-device';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { provideRootStore } from '../../shell/root-states';
import { toProduct } from '../catalog/product';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { OrderStateService } from '../table/order-state.service';
import { RegisteredDeskLogoutService } from '../table/registered-desk-logout.service';
import { TABLE_DIALOGS } from '../table/table-dialogs';
import { CartKeeperService } from '../cart/cart-keeper.service';
import { CartStore } from '../cart/cart.store';
import { OrderPlacementService } from './order-placement.service';
import { ShopCartService } from '../cart/shop-cart.service';
import { OrderStandingService } from './order-standing.service';

const BREAKFAST = { id: 'breakfast', name: 'Завтрак', price: 300 };

const everyDay = (value: string) => Object.fromEntries(WEEKDAYS.map((day) => [day, value]));
const OPEN_TILL_HALF_PAST_NINE: WorkSchedule = {
  in_work: everyDay('1'),
  time_start_hours: everyDay('10'),
  time_start_minutes: everyDay('00'),
  time_end_hours: everyDay('21'),
  time_end_minutes: everyDay('30'),
};

/** Where the connection breaks: on the way to the café, or with the answer on the way back. */
type Place = 'order sent' | 'order answered' | 'status asked' | 'bank page' | 'history asked' | 'bill asked';
/** The backend may also refuse to tell. */
type Cut = Place | `${Place}, refused` | 'history late';
const LOST = { error_description: 'Проверьте подключение', url: 'https://cafe/' };
const REFUSED = { success: false, error_description: 'Не сейчас' };

/** A café with its bank. Whatever is charged or cooked twice shows in its books. */
class Cafe {
  readonly orders: { id: number; payment_id?: string; payment_amount?: number }[] = [];
  readonly payments: Record<string, number> = {};
  charges = 0;
  price = 300;
  cuts: Cut[] = [];
  /** What the buyer does on the bank's page. */
  onBankPage: 'pays' | 'waits' | 'is refused' = 'pays';

  private cut(place: Place): void {
    const [next] = this.cuts;
    if (next?.startsWith(place)) {
      this.cuts.shift();
      throw next === place ? LOST : REFUSED;
    }
  }

  readonly api = {
    shopCalcCart: async ({ items }: CalcCartRequest) => ({
      success: true,
      items: items.map(({ id, count }) => ({ product: { ...BREAKFAST, id }, count, amount: this.price })),
      paymentAmount: this.price,
    }),
    orderList: async () => {
      this.cut('history asked');
      const isLate = this.cuts[0] === 'history late' && this.cuts.shift();
      const list = this.orders.slice(0, isLate ? -1 : undefined).reverse();
      return {
        list: list.map((order) => ({
          payment_amount: this.price,
          ...order,
          date: `2026-12-25 12:00:${String(order.id).padStart(2, '0')}`,
          status_name: 'Ждёт оплаты',
          items_as_objects: [],
        })),
        limit: 20,
        size: list.length,
      };
    },
    shopPlaceOrder: async ({ payment_type, card_id }: PlaceOrderRequest) => {
      this.cut('order sent');
      const id = this.orders.length + 1;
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
      return { success: true, items: [...this.bill] };
    },
    acquiringStatus: async ({ payment_id }: { payment_id: string }) => {
      this.cut('status asked');
      return { success: true, status: this.payments[payment_id] };
    },
  };

  /** One whose bank page nobody has seen can't be paid, and isn't cooked. */
  get cooked(): { id: number }[] {
    return this.orders.filter(({ payment_id }) => !payment_id || this.payments[payment_id] === 2);
  }

  /** Whether the buyer finds his order when he looks. */
  get knows(): boolean {
    return this.cooked.length > 0 || this.bill.length > 1;
  }

  /** What stands on the bill of the buyer's table. */
  readonly bill: { name: string; count: number; amount: number }[] = [
    { ...BREAKFAST, count: 1, amount: 300 },
  ];

  readonly showBankPage = ({ paymentId }: { paymentId: string }): void => {
    this.cut('bank page');
    if (this.payments[paymentId] === 1 && this.onBankPage !== 'waits') {
      this.payments[paymentId] = this.onBankPage === 'pays' ? 2 : 4;
      this.charges += this.onBankPage === 'pays' ? 1 : 0;
    }
  };
}

interface Circumstances {
  /** What the buyer says when he is asked; then he tells what is true. */
  answers?: (string | undefined)[];
  isOnline?: boolean;
  /** Seats him before the app looks at his last order. */
  table?: () => void;
}

/** The app on a phone; a new one with the same `device` is the next start. */
async function startApp(
  cafe: Cafe,
  device = new MemoryPreferences(),
  { answers = [], isOnline = true, table }: Circumstances = {},
) {
  TestBed.resetTestingModule();
  const seen: string[] = [];
  const read = (text: string) => seen.push(text.replaceAll('\u00a0', ' '));
  const tracked: string[] = [];
  const openModal = async (name: string, inputs: { paymentId: string }) => {
    seen.push(name);
    if (name === 'ShopPaymentModal') {
      cafe.showBankPage(inputs);
    }
  };
  const main = async () => true;
  const state = { set: async () => ({}), get: async () => ({}), repeat: async () => undefined };
  const tell = async (text: unknown) => {
    read(typeof text === 'string' ? text : (text as typeof LOST).error_description);
    return true;
  };
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: PreferencesDevice, useValue: device },
      { provide: NetworkDevice, useValue: { isConnected: async () => isOnline } },
      { provide: SplashScreenDevice, useValue: { uncovered: Promise.resolve() } },
      { provide: ApiService, useValue: cafe.api },
      { provide: AuthService, useValue: { isLogged: () => true } },
      { provide: StatefullService, useValue: state },
      {
        provide: AlertService,
        useValue: {
          error: tell,
          alert: (header: string, text: string) => tell(header || text),
          confirm: async ({ header }: { header: string }) => {
            read(header);
            return answers.shift() !== 'no';
          },
          askUser: async ({ header }: { header: string }) => {
            read(header);
            return answers.length
              ? answers.shift()
              : /оплаты/.test(header)
                ? 'pay'
                : cafe.knows
                  ? 'yes'
                  : 'no';
          },
        },
      },
      {
        provide: ModalCtrlService,
        useValue: {
          getIsOpenStatus: () => false,
          getOpenModals: () => [],
          closeModal: async () => undefined,
        },
      },
      { provide: NavService, useValue: { openModal, main, shop: main, shopCart: main, purchaseList: main } },
      {
        provide: TABLE_DIALOGS,
        useValue: {
          confirmOrder: async () => true,
          orderAccepted: async () => seen.push('accepted'),
          withdraw: async () => undefined,
          closed: async () => undefined,
        },
      },
      { provide: MetricaService, useValue: { ...recorder('metrica', []), map: {} } },
      {
        provide: ZentorService,
        useValue: recorder('zentor', [], { getEvents: () => recorder('events', tracked) }),
      },
    ],
  });
  const shopCart = TestBed.inject(ShopCartService);
  const cart = TestBed.inject(CartStore);
  table?.();
  const session = TestBed.inject(Session);
  await session.ready();
  session.signIn('79000000001');
  await TestBed.inject(CartKeeperService).init();
  return { cart, shopCart, seen, tracked, placement: TestBed.inject(OrderPlacementService) };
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

/** At a table that has an open order. */
function sitDown(): void {
  const table = TestBed.inject(OrderStateService);
  table.setQrUrlDesk('table-7');
  table.setDeskNumber('7');
  table.setOrderId('7');
  table.setIsAddOrderAllow(true);
}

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

beforeEach(() => {
  // Pauses pass at once.
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] }).setTimerTickMode('nextTimerAsync');
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
});

afterEach(() => void vi.useRealTimers());

describe.each([
  ['in cash', '100', ''],
  ['by a saved card', '200', 'visa'],
  ['on the bank page', '200', ''],
] as const)('an order paid %s', (_, payment, cardId) => {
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
        await Promise.all([app.placement.placeOrder(true), app.placement.placeOrder(true)]);
        if (isClosed && app.cart.count()) {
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

it('learns of the order of another tab, stored at the same moment, before it sends its own', async () => {
  const device = new MemoryPreferences();
  const app = await startApp(new Cafe(), device);
  fill(app, '100');
  const set = device.set.bind(device);
  vi.spyOn(device, 'set').mockImplementation(async (key, text) => {
    await set(key, text);
    if (key.endsWith('unfinishedOrder')) {
      setTimeout(() => (device.stored[key] = JSON.stringify({ since: 1, step: { is: 'unpayable' } })), 50);
    }
  });
  const storage = TestBed.inject(StorageService);
  const isOvertaken: boolean[] = [];
  vi.spyOn(TestBed.inject(ApiService), 'shopPlaceOrder').mockImplementation(async () => {
    isOvertaken.push(await storage.isOvertaken());
    throw REFUSED;
  });
  await app.placement.placeOrder(true);
  expect(isOvertaken).toEqual([true]);
});

it('goes on with a payment that the bank has not confirmed, unless the buyer wants a new order', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { answers: [undefined!, 'pay'] });
  fill(app, '200');
  cafe.onBankPage = 'waits';
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.seen).toEqual(['ShopPaymentModal', 'Заказ 1 на 300 ₽ ждёт оплаты']);

  cafe.onBankPage = 'pays';
  expect(await app.placement.placeOrder(true)).toBe(true);
  expect([cafe.orders.length, cafe.charges]).toEqual([1, 1]);
});

it('orders anew after a refused card', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '200');
  cafe.onBankPage = 'is refused';
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.seen.at(-1)).toContain('Попробуйте еще раз');
  expect(app.cart.count()).toBe(1);

  cafe.onBankPage = 'pays';
  expect(await app.placement.placeOrder(true)).toBe(true);
  expect([cafe.orders.length, cafe.charges]).toEqual([2, 1]);
});

it('does not ask about a lost order while it may still be on its way', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  cafe.cuts = ['history asked', 'order sent'];
  await app.placement.placeOrder(true);
  setTimeout(() => cafe.orders.push({ id: 1 }), 9000);
  expect(await app.placement.placeOrder(true)).toBe(true);
  expect([cafe.orders.length, app.cart.count()]).toEqual([1, 0]);
});

it.each([
  ['keeps its promo code when the connection is lost', LOST, 'SUMMER'],
  ['loses a promo code that may be why it is refused', REFUSED, ''],
])('an order that has failed %s', async (_, failure, promocode) => {
  const app = await startApp(new Cafe());
  fill(app, '100');
  app.cart.promocode.set('SUMMER');
  vi.spyOn(TestBed.inject(ApiService), 'shopPlaceOrder').mockRejectedValue(failure);
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.cart.promocode()).toBe(promocode);
});

it.each([
  ['a new order', undefined, 'repeat', 'shopPlaceOrder'],
  ['an addition at a table', sitDown, 'set', 'shopEditOrder'],
] as const)('tells how and where %s goes, asks what it costs, and only then sends it', async (...of) => {
  const [, table, tell, send] = of;
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { table });
  fill(app, '100');
  app.cart.setOrderType(new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз'));
  // What he sees is a moment old, but he may have another phone.
  app.shopCart.remoteCalcCart();
  await vi.waitFor(() => expect(app.cart.calcedCart().paymentAmount).toBe(300));

  const told = vi.spyOn(TestBed.inject(StatefullService), tell).mockRejectedValueOnce(LOST);
  const calculated = vi.spyOn(cafe.api, 'shopCalcCart');
  const sent = vi.spyOn(cafe.api, send);
  await app.placement.placeOrder(true);
  expect([app.seen.at(-1), calculated.mock.calls, sent.mock.calls]).toEqual([LOST.error_description, [], []]);
  await Promise.all([1, 2, 3].map(() => app.placement.placeOrder(true)));
  expect(told.mock.calls[1]![0]).toMatchObject({ type: 'takeaway' });
  expect(sent).toHaveBeenCalledOnce();
  const [, second] = told.mock.invocationCallOrder;
  expect(calculated.mock.invocationCallOrder[0]).toBeGreaterThan(second!);
  expect(sent.mock.invocationCallOrder[0]).toBeGreaterThan(calculated.mock.invocationCallOrder[0]!);
});

it('tells at once that an order without a bank page is not paid', async () => {
  const app = await startApp(new Cafe());
  fill(app, '200');
  const placed = { success: true, order_id: 1, continue_payment: true };
  vi.spyOn(TestBed.inject(ApiService), 'shopPlaceOrder').mockResolvedValue(placed);
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.seen.at(-1)).toContain('Попробуйте еще раз');
  expect(app.cart.count()).toBe(1);
});

it('leads to the main page at once, however slow the backend is to forget the order', async () => {
  const app = await startApp(new Cafe());
  fill(app, '200');
  const main = vi.spyOn(TestBed.inject(NavService), 'main');
  vi.spyOn(TestBed.inject(StatefullService), 'set').mockReturnValue(new Promise(() => undefined));
  void app.placement.placeOrder(true);
  await vi.waitFor(() => expect(main).toHaveBeenCalled());
  expect(app.cart.count()).toBe(0);
});

it('tells a payment that nobody knows of as unknown, and asks until it is known', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '200');
  cafe.cuts = Array<Cut>(1e6).fill('status asked');
  void app.placement.placeOrder(true);
  await vi.waitFor(() => expect(app.seen.at(-1)).toContain('мы пока не знаем, прошла ли оплата'));

  // Only what was ordered leaves the cart.
  app.shopCart.add({ product: toProduct(BREAKFAST) });
  app.shopCart.add({ product: toProduct({ ...BREAKFAST, id: 'lunch' }) });
  cafe.cuts = [];
  await vi.waitFor(() => expect(app.cart.count()).toBe(2));
  expect(app.seen).toEqual(['ShopPaymentModal', expect.anything(), 'ShopOrderResultModal']);
  expect(Object.keys(app.cart.products())).toEqual(['breakfast', 'lunch']);
  expect([cafe.orders.length, cafe.charges]).toEqual([1, 1]);
});

it.each(['status asked', 'status asked, refused'] as const)(
  'lets the buyer order anew, and pay otherwise, while nobody knows of an abandoned payment: %s',
  async (cut) => {
    const cafe = new Cafe();
    const device = new MemoryPreferences();
    let app = await startApp(cafe, device, { answers: [undefined] });
    fill(app, '200');
    cafe.onBankPage = 'waits';
    await app.placement.placeOrder(true);

    cafe.cuts = Array<Cut>(1e6).fill(cut);
    app = await startApp(cafe, device, { answers: ['new'] });
    app.cart.setPaymentType('100');
    expect(await app.placement.placeOrder(true)).toBe(true);
    expect(app.seen).toEqual(['Заказ 1 на 300 ₽ ждёт оплаты', 'ShopOrderResultModal']);
    expect([cafe.orders.length, cafe.charges, app.cart.count()]).toEqual([2, 0, 0]);
  },
);

it('hears of a payment that the bank confirms late, without another tap', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { answers: [undefined] });
  fill(app, '200');
  cafe.onBankPage = 'waits';
  await app.placement.placeOrder(true);
  cafe.payments['p1'] = 2;
  await vi.waitFor(() => expect(app.cart.count()).toBe(0));
  expect(app.seen.at(-1)).toBe('ShopOrderResultModal');
});

it('tells after a restart, too, that the bank has refused the payment', async () => {
  const cafe = new Cafe();
  const device = new MemoryPreferences();
  let app = await startApp(cafe, device, { answers: [undefined] });
  fill(app, '200');
  cafe.onBankPage = 'waits';
  await app.placement.placeOrder(true);
  await vi.waitFor(() => expect(JSON.parse(device.stored['_cart']!)).toMatchObject({ count: 1 }));
  cafe.payments['p1'] = 4;
  app = await startApp(cafe, device);
  await vi.waitFor(() => expect(app.seen).toEqual([expect.stringContaining('Попробуйте еще раз')]));
  expect([app.cart.count(), device.stored['_unfinishedOrder']]).toEqual([1, undefined]);
});

it('asks nothing about a table that the guest has left', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  TestBed.inject(OrderStateService).setQrUrlDesk('table-7');
  fill(app, '100');
  cafe.cuts = ['history asked', 'order sent'];
  await app.placement.placeOrder(true);
  await TestBed.inject(RegisteredDeskLogoutService).leave();
  app.shopCart.add({ product: toProduct({ ...BREAKFAST, id: 'lunch' }) });
  await app.placement.placeOrder(true);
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
  told.mockImplementationOnce(() => TestBed.inject(RegisteredDeskLogoutService).endVisit() as never);
  await app.placement.placeOrder(true);
  expect([TestBed.inject(OrderStateService).getQrUrlDesk(), told.mock.calls.length]).toEqual(['', 1]);
  await app.placement.placeOrder(true);
  expect([cafe.orders.length + cafe.bill.length, app.cart.count()]).toEqual([2, 0]);
});

it('sends nothing from a phone that is offline, and does not wonder about it', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { isOnline: false });
  fill(app, '100');
  cafe.cuts = ['history asked'];
  await app.placement.placeOrder(true);
  expect([cafe.orders.length, app.seen]).toEqual([0, [LOST.error_description]]);
});

it.each<[string, (app: Awaited<ReturnType<typeof startApp>>) => void]>([
  ['adds a dish', ({ shopCart }) => shopCart.add({ product: toProduct({ ...BREAKFAST, id: 'lunch' }) })],
  ['wants it elsewhere', ({ cart }) => cart.deliveryAddressId.set('work')],
  ['pays otherwise', ({ cart }) => cart.setPaymentType('200')],
])('sends only what the buyer has agreed to: he %s while it waits', async (_, change) => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  vi.spyOn(cafe.api, 'orderList').mockImplementationOnce(async () => {
    change(app);
    return { list: [], limit: 20, size: 0 };
  });
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect([cafe.orders.length, app.seen]).toEqual([0, [expect.stringContaining('ещё не отправлен')]]);

  expect(await app.placement.placeOrder(true)).toBe(true);
  expect(cafe.orders).toHaveLength(1);
});

it('looks for a lost order once at a time, whoever asks', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  cafe.cuts = ['order answered', 'history asked'];
  const told = vi.spyOn(TestBed.inject(AlertService), 'alert').mockReturnValue(new Promise(() => undefined));
  void app.placement.placeOrder(true);
  await vi.waitFor(() => expect(told).toHaveBeenCalled());

  const history = vi.spyOn(cafe.api, 'orderList');
  const service = TestBed.inject(OrderStandingService);
  const standings = await Promise.all([service.ofLast(), service.ofLast()]);
  expect(standings.map(({ is }) => is)).toEqual(['done', 'done']);
  expect(history).toHaveBeenCalledTimes(1);
});

it('waits for the history no longer than a few seconds', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  vi.spyOn(cafe.api, 'orderList').mockReturnValue(new Promise(() => undefined));
  expect(await app.placement.placeOrder(true)).toBe(true);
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

it.each(['orderList', 'shopPlaceOrder'] as const)(
  'leaves nothing of an order to the next buyer when its own signs out during %s',
  async (request) => {
    const cafe = new Cafe();
    const device = new MemoryPreferences();
    const app = await startApp(cafe, device);
    fill(app, '100');
    const answer = cafe.api[request] as (...sent: unknown[]) => Promise<never>;
    vi.spyOn(cafe.api, request).mockImplementation(async (...sent: unknown[]) => {
      await TestBed.inject(Session).signOut();
      return answer(...sent);
    });
    await app.placement.placeOrder(true);
    expect(device.stored).not.toHaveProperty('_unfinishedOrder');
    expect(cafe.orders).toHaveLength(request === 'orderList' ? 0 : 1);
  },
);

it('orders nothing for a table that is closed while its guest is asked', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  sitDown();
  fill(app, '100');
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
  await vi.waitFor(() => expect(app.cart.calcedCart().paymentAmount).toBe(300));
  cafe.price = 460;
  vi.spyOn(TestBed.inject(AlertService), 'confirm').mockImplementation(async () => {
    await TestBed.inject(RegisteredDeskLogoutService).endVisit();
    return true;
  });
  await app.placement.placeOrder(true);
  expect([cafe.orders.length, cafe.bill.length, app.cart.count()]).toEqual([0, 1, 1]);
});

it('asks about nothing but the sum when a delivery has come to it', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  app.shopCart.remoteCalcCart();
  await vi.waitFor(() => expect(app.cart.calcedCart().paymentAmount).toBe(300));
  const product = { ...BREAKFAST, id: 'delivery', type: 3 };
  const { shopCalcCart } = cafe.api;
  vi.spyOn(cafe.api, 'shopCalcCart').mockImplementation(async ({ items, ...request }) => {
    const answer = await shopCalcCart({ ...request, items: items.filter(({ id }) => id !== product.id) });
    return { ...answer, items: [...answer.items, { product, count: 1, amount: 150 }], paymentAmount: 450 };
  });
  expect(await app.placement.placeOrder(true)).toBe(true);
  expect(app.seen).toEqual(['Теперь к оплате 450 ₽', 'ShopOrderResultModal']);
});

it('sends an order although each calculation brings its lines in another order', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  app.shopCart.add({ product: toProduct({ ...BREAKFAST, id: 'lunch' }) });
  const { shopCalcCart } = cafe.api;
  vi.spyOn(cafe.api, 'shopCalcCart').mockImplementation(async (request) => {
    const answer = await shopCalcCart(request);
    return { ...answer, items: answer.items.reverse() };
  });
  expect(await app.placement.placeOrder(true)).toBe(true);
});

it.each([
  ['open', async () => ({ is_closed: false }), 1],
  ['closed', async () => ({ is_closed: true }), 0],
  ['silent', () => new Promise(() => undefined), 1],
])('sends the first order of a table that is %s', async (_, statusDesk, orders) => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  Object.assign(cafe.api, { statusDesk });
  sitDown();
  TestBed.inject(OrderStateService).setOrderId('');
  fill(app, '100');
  await app.placement.placeOrder(true);
  expect([cafe.orders.length, app.cart.count()]).toEqual([orders, 1 - orders]);
});

it('ends the visit of a guest who can add nothing more, as the staff have closed his table', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  Object.assign(cafe.api, { statusDesk: async () => ({ is_closed: true }) });
  sitDown();
  fill(app, '100');
  cafe.cuts = ['order sent, refused'];
  await app.placement.placeOrder(true);
  expect([app.cart.count(), TestBed.inject(OrderStateService).getQrUrlDesk(), app.seen]).toEqual([1, '', []]);
});

it.each([false, true])(
  'knows the order of a table when its answer got lost; app closed: %s',
  async (isClosed) => {
    const cafe = new Cafe();
    const device = new MemoryPreferences();
    const app = await startApp(cafe, device);
    TestBed.inject(OrderStateService).setDeskNumber('7');
    fill(app, '100');
    cafe.cuts = ['order answered', ...(isClosed ? (['history asked'] as const) : [])];
    await app.placement.placeOrder(true);
    if (isClosed) {
      await startApp(cafe, device);
      TestBed.inject(OrderStateService).setDeskNumber('7');
    }
    await vi.waitFor(() => expect(TestBed.inject(OrderStateService).getOrderId()).toBe(1));
  },
);

it('leaves no eaten dish in the cart of a guest whose table is closed before he has put the news away', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  sitDown();
  fill(app, '100');
  const closed = vi.fn();
  const orderAccepted = () => TestBed.inject(RegisteredDeskLogoutService).endVisit();
  Object.assign(TestBed.inject(TABLE_DIALOGS), { orderAccepted, closed });
  await app.placement.placeOrder(true);
  expect(app.cart.count()).toBe(0);
  expect(closed).not.toHaveBeenCalled();
});

describe('more dishes for a table', () => {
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
    cafe.cuts = [...cuts];
    await app.placement.placeOrder(true);
    expect([cafe.bill.length, app.cart.count()]).toEqual([billed, left]);
    expect(app.seen.at(-1)).toMatch(told);

    // The impatient guest taps again.
    if (left) {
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
    told.mockReturnValue(new Promise(() => undefined));
    void app.placement.placeOrder(true);
    await vi.waitFor(() => expect(told).toHaveBeenCalled());

    const next = await startApp(cafe, device, { table: sitDown });
    await vi.waitFor(() => expect(next.cart.count()).toBe(0));
    expect(cafe.bill).toHaveLength(2);
  });
});

it('does not tell as paid what a saved card may not have paid for', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe, undefined, { answers: ['history'] });
  fill(app, '200', 'visa');
  const asked = vi.spyOn(TestBed.inject(AlertService), 'askUser');
  const history = vi.spyOn(TestBed.inject(NavService), 'purchaseList');
  cafe.cuts = ['order answered'];
  expect(await app.placement.placeOrder(true)).toBe(false);
  expect(app.seen).toEqual(['Заказ на 300 ₽']);
  expect(asked.mock.calls[0]![0].message).toContain('«Ждёт оплаты»');
  expect([history.mock.calls.length, app.cart.count()]).toEqual([1, 0]);
});

it('tells as placed what is found, and paid at the till although a card is remembered', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100', 'visa');
  cafe.cuts = ['order answered'];
  expect(await app.placement.placeOrder(true)).toBe(true);
  expect(app.seen).toEqual(['ShopOrderResultModal']);
});

it('hears without another tap of an order that has arrived late', async () => {
  const cafe = new Cafe();
  const app = await startApp(cafe);
  fill(app, '100');
  cafe.cuts = ['order sent'];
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
    cafe.orders.push({ id: 7, payment_amount: 150 });
    return shopPlaceOrder(request);
  });
  await app.placement.placeOrder(true);
  await app.placement.placeOrder(true);
  expect(app.seen).toEqual([
    expect.stringContaining('кафе могло получить заказ'),
    'Дошёл ли до кафе ваш заказ на 300 ₽?',
  ]);
  expect([cafe.orders.length, app.cart.count()]).toEqual([1, 1]);
});

it.each([
  ['a refusal: nothing was ordered', {}, 'Кухня\nзакрыта', 1],
  ['a remark to what was ordered', { order_id: 1 }, 'ShopOrderResultModal', 0],
])('takes a success with a text for %s', async (_, placed, told, left) => {
  const app = await startApp(new Cafe());
  fill(app, '100');
  const answer = { success: true, error: '<p>Кухня<br>закрыта</p>', ...placed } as PlacedOrderAnswer;
  vi.spyOn(TestBed.inject(ApiService), 'shopPlaceOrder').mockResolvedValue(answer);
  expect(await app.placement.placeOrder(true)).toBe(!left);
  expect([app.seen, app.cart.count()]).toEqual([[told], left]);
});

describe('an order given up for a new one', () => {
  /** Pays on the bank's page, hears nothing, and is asked again. */
  async function payIntoSilence(cafe: Cafe, device?: MemoryPreferences) {
    const app = await startApp(cafe, device, { answers: ['new'] });
    fill(app, '200');
    cafe.onBankPage = 'waits';
    cafe.cuts = Array<Cut>(1e6).fill('status asked');
    void app.placement.placeOrder(true);
    await vi.waitFor(() => expect(app.seen.at(-1)).toContain('мы пока не знаем, прошла ли оплата'));
    app.seen.length = 0;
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
      await vi.waitFor(() => expect(device.stored).not.toHaveProperty('_givenUpOrders'));
      expect([app.cart.count(), app.cart.promocode(), left.mock.calls.length]).toEqual([1, 'SUMMER', 0]);
    },
  );

  it('was paid while its buyer was asked: no second one goes', async () => {
    const cafe = new Cafe();
    const app = await payIntoSilence(cafe);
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
    await app.cart.clear(true);
    await vi.waitFor(() => expect(device.stored).not.toHaveProperty('_unfinishedOrder'));
    expect(JSON.parse(device.stored['_givenUpOrders']!)).toHaveLength(2);

    app.seen.length = 0;
    cafe.payments['p2'] = 2;
    cafe.cuts = [];
    await vi.waitFor(() => expect(app.seen).toEqual(['Прошлый заказ 2 на 300 ₽ оплачен']));
    await TestBed.inject(Session).signOut();
    cafe.payments['p1'] = 2;
    await new Promise((resolve) => setTimeout(resolve, 100_000));
    expect(app.seen).toHaveLength(1);
    expect(device.stored).not.toHaveProperty('_givenUpOrders');
  });

  it('turns up at the café although its buyer believed it lost', async () => {
    const cafe = new Cafe();
    const app = await startApp(cafe, undefined, { answers: ['no'] });
    fill(app, '100');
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
    for (const cuts of [['order sent'], ['order sent'], []] as Cut[][]) {
      cafe.cuts = cuts;
      await app.placement.placeOrder(true);
    }
    expect(app.cart.count()).toBe(0);
    app.seen.length = 0;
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
    vi.spyOn(cafe.api, 'shopPlaceOrder').mockImplementation(async () => {
      cafe.orders.push({ id: 1 });
      throw LOST;
    });
    await app.placement.placeOrder(true);
    await app.placement.placeOrder(true);
    expect([cafe.orders.length, app.cart.count()]).toEqual([1, 0]);
    app.seen.length = 0;
    cafe.cuts = [];
    await vi.waitFor(() => expect(device.stored).not.toHaveProperty('_givenUpOrders'));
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
    expect([app.seen, app.cart.count()]).toEqual([[place ? 'accepted' : 'ShopOrderResultModal'], 0]);
    await vi.waitFor(() => expect(app.seen[1]).toBe('Прошлый заказ на 300 ₽ всё-таки дошёл до кафе'));
    expect(told.mock.lastCall![1]).toBe(`Если он не нужен, ${advice}.`);
  });
});

it.each<[string, string, number, number]>([
  ['no', 'keeps his order', 0, 1],
  ['yes', 'has it for the new sum', 1, 0],
])(
  'asks before it charges another sum than the button told; who says %s %s',
  async (answer, _, sent, left) => {
    const cafe = new Cafe();
    const app = await startApp(cafe, undefined, { answers: [answer] });
    fill(app, '200', 'visa');
    app.shopCart.remoteCalcCart();
    await vi.waitFor(() => expect(app.cart.calcedCart().paymentAmount).toBe(300));
    vi.setSystemTime(Date.now() + 7_200_000);
    cafe.price = 460;
    expect(await app.placement.placeOrder(true)).toBe(answer === 'yes');
    expect(app.seen[0]).toBe('Теперь к оплате 460 ₽');
    expect([cafe.charges, app.cart.count()]).toEqual([sent, left]);
  },
);

it.each([
  ['yes', 1],
  ['no', 0],
])(
  'asks before an order is made for a much later time than its guest saw; he says %s',
  async (answer, sent) => {
    vi.setSystemTime(new Date('2026-12-25T20:29'));
    const cafe = new Cafe();
    const app = await startApp(cafe, undefined, { answers: [answer] });
    fill(app, '100');
    app.cart.setOrderType(new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз'));
    app.cart.orderSalePoint.set({ id: 7, order_time: OPEN_TILL_HALF_PAST_NINE });
    app.cart.setFullDeliveryTime();
    await app.cart.updateOrderTime();
    vi.setSystemTime(new Date('2026-12-25T20:40'));
    await app.placement.placeOrder(true);
    expect([app.seen[0], cafe.orders.length]).toEqual(['Теперь на 26.12.2026 в 10:00', sent]);
  },
);
