/*
 * Plays a café and its bank in memory and starts the app's ordering services against them, so that
 * tests can break the connection at a chosen moment. `startApp` puts `Cafe.api` in the place of
 * `ApiService` and leads the payment modal to `showBankPage`; `fill` then loads the cart, and the
 * returned `placement` is there to place the order. The books of a `Cafe` outlive a start, and so
 * does a device that is passed in again: a restart is a second `startApp` with the same two.
 */
import { TestBed } from '@angular/core/testing';
import { MemoryPreferences } from './memory-preferences';
import { recorder } from './recorder';
import { ApiService } from '../app/backend/api.service';
import { AuthService } from '../app/backend/auth.service';
import { Session } from '../app/backend/session';
import { ZentorService } from '../app/backend/tracker/zentor.service';
import type { CalcCartRequest, PlaceOrderRequest } from '../app/backend/types/order';
import { AlertService } from '../app/core/alert/alert.service';
import { MetricaService } from '../app/core/analytics/metrica.service';
import { NavService } from '../app/core/nav/nav.service';
import { ModalCtrlService } from '../app/core/sheets/modal-ctrl.service';
import { NetworkDevice } from '../app/platform/network-device';
import { PreferencesDevice } from '../app/platform/preferences-device';
import { SplashScreenDevice } from '../app/platform/splash-screen-device';
import { provideRootStore } from '../app/shell/root-states';
import { toProduct } from '../app/ordering/catalog/product';
import { StatefullService } from '../app/ordering/remote-state/statefull.service';
import { OrderStateService } from '../app/ordering/table/order-state.service';
import { TABLE_DIALOGS } from '../app/ordering/table/table-dialogs';
import { CartKeeperService } from '../app/ordering/cart/cart-keeper.service';
import { CartStore } from '../app/ordering/cart/cart.store';
import { OrderPlacementService } from '../app/ordering/placement/order-placement.service';
import { ShopCartService } from '../app/ordering/cart/shop-cart.service';

export const BREAKFAST = { id: 'breakfast', name: 'Завтрак', price: 300 };

/** Where the connection breaks: on the way to the café, or with the answer on the way back. */
type Place = 'order sent' | 'order answered' | 'status asked' | 'bank page' | 'history asked' | 'bill asked';
/** The backend may also refuse to tell. */
export type Cut = Place | `${Place}, refused` | 'history late';
/**
 * Thrown as a plain object, not an `Error`; the fake alerts note its `error_description` in `seen`
 * when the app reports it.
 */
export const LOST = { error_description: 'Проверьте подключение', url: 'https://cafe/' };
export const REFUSED = { success: false, error_description: 'Не сейчас' };

/** A café with its bank. Whatever is charged or cooked twice shows in its books. */
export class Cafe {
  readonly orders: { id: number; payment_id?: string; payment_amount?: number }[] = [];
  /**
   * State of each payment by its id: 1 while it is open, 2 once paid, 4 once refused.
   */
  readonly payments: Record<string, number> = {};
  charges = 0;
  price = 300;
  /**
   * Failures still to come, used up from the front; one whose place isn't reached holds back those
   * behind it. With `['order answered', 'status asked']` the order is booked but its answer is
   * lost, then the next status query fails, and after that everything goes through.
   */
  cuts: Cut[] = [];
  /** What the buyer does on the bank's page. */
  onBankPage: 'pays' | 'waits' | 'is refused' | 'is refused, untold' = 'pays';

  private cut(place: Place): void {
    const [next] = this.cuts;
    // `'order sent, refused'` begins with `'order sent'` but isn't equal to it, so `REFUSED` is
    // thrown; the bare place throws `LOST`. `'history late'` begins with no place and waits for
    // `orderList`.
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
      // A late history lacks the newest order: with orders 1, 2 and 3 it lists 2, 1 instead of 3,
      // 2, 1. `shift` uses the cut up, so the next query is complete again.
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
      // Type `'200'` without a saved card goes by the bank's page and gets an open payment. A card
      // id is charged at once, below. Otherwise `payment` is false, and spreading it adds no
      // fields.
      const continue_payment = payment_type === '200' && !card_id;
      const payment = continue_payment && { payment_id: `p${id}`, payment_url: 'https://bank/' };
      // Booked between the two cuts. `'order sent'` leaves no trace in the books, while `'order
      // answered'` leaves an order that the app got no answer about; sending it again would book a
      // second one.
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
      // Also between the cuts: after `'order answered'` the items are on the bill although the app
      // saw a failure, and a repeat would add them twice.
      this.bill.push(...items.map(({ count }) => ({ ...BREAKFAST, count, amount: 300 })));
      this.cut('order answered');
      return { success: true };
    },
    prepaymentBill: async () => {
      this.cut('bill asked');
      // A copy, so items added later don't slip into an answer already given.
      return { success: true, items: [...this.bill] };
    },
    statusDesk: async () => ({ success: true, is_closed: false }),
    acquiringStatus: async ({ payment_id }: { payment_id: string }) => {
      this.cut('status asked');
      return { success: true, status: this.payments[payment_id] };
    },
  };

  /** One whose bank page nobody has seen can't be paid, and isn't cooked. */
  get cooked(): { id: number }[] {
    // Orders without a bank payment count at once, the others only when their payment has reached
    // 2.
    return this.orders.filter(({ payment_id }) => !payment_id || this.payments[payment_id] === 2);
  }

  /** Whether the buyer finds his order when he looks. */
  get knows(): boolean {
    // The bill starts with one breakfast, so only a further line shows that an added order has
    // arrived.
    return this.cooked.length > 0 || this.bill.length > 1;
  }

  /** What stands on the bill of the buyer's table. */
  readonly bill: { name: string; count: number; amount: number }[] = [
    { ...BREAKFAST, count: 1, amount: 300 },
  ];

  /** What the sheet is closed with. Some backends never hear of a refusal. */
  readonly showBankPage = ({ paymentId }: { paymentId: string }): false | undefined => {
    this.cut('bank page');
    // Only an open payment can be settled, so showing the page again after paying charges nothing
    // more. `'waits'` and `'is refused, untold'` leave the payment at 1.
    if (this.payments[paymentId] === 1 && ['pays', 'is refused'].includes(this.onBankPage)) {
      this.payments[paymentId] = this.onBankPage === 'pays' ? 2 : 4;
      this.charges += this.onBankPage === 'pays' ? 1 : 0;
    }
    // Both refusals close the sheet with false. Paying and waiting both give undefined, so the
    // result alone doesn't tell them apart; the status query does.
    return this.onBankPage.startsWith('is refused') ? false : undefined;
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
export async function startApp(
  cafe: Cafe,
  device = new MemoryPreferences(),
  { answers = [], isOnline = true, table }: Circumstances = {},
) {
  // Drops the services of the previous start. What carries over is only what the caller passes in
  // again, such as `device` and `cafe`.
  TestBed.resetTestingModule();
  // What the buyer sees, in order: messages, questions, names of opened modals and `'accepted'`.
  // Non-breaking spaces become plain ones, so tests can compare with ordinary text.
  const seen: string[] = [];
  const read = (text: string) => seen.push(text.replaceAll('\u00a0', ' '));
  const tracked: string[] = [];
  const openModal = async (name: string, inputs: { paymentId: string }) => {
    seen.push(name);
    return name === 'ShopPaymentModal' ? cafe.showBankPage(inputs) : undefined;
  };
  const main = async () => true;
  const told = async () => undefined;
  const state = { set: async () => ({}), get: async () => ({}), repeat: told, ensure: told };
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
            // Anything but `'no'` confirms, so it also says yes once `answers` has run out.
            return answers.shift() !== 'no';
          },
          askUser: async ({ header }: { header: string }) => {
            read(header);
            // Prepared answers go first, and an undefined among them counts as one. After them a
            // question about payment gets `'pay'`, and any other the truth from the café's books:
            // `'yes'` if the order is found there, else `'no'`.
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
  // Runs after the module is configured, because `sitDown` injects from it, and before
  // `CartKeeperService.init`, so the table is already set when the cart is restored.
  table?.();
  const session = TestBed.inject(Session);
  await session.ready();
  session.signIn('79000000001');
  await TestBed.inject(CartKeeperService).init();
  return { cart, shopCart, seen, tracked, placement: TestBed.inject(OrderPlacementService) };
}

export function fill(
  { cart, shopCart }: Awaited<ReturnType<typeof startApp>>,
  payment: '100' | '200',
  cardId = '',
): void {
  shopCart.add({ product: toProduct(BREAKFAST) });
  cart.setPaymentType(payment);
  // The default empty card id becomes null, which means no saved card; with type `'200'` the café
  // then opens a bank payment.
  cart.setAcquiringCardId(cardId || null);
}

/** At a table that has an open order. */
export function sitDown(): void {
  // Needs a configured `TestBed`, so hand it to `startApp` as `table` instead of calling it
  // beforehand.
  const table = TestBed.inject(OrderStateService);
  table.setQrUrlDesk('table-7');
  table.setDeskNumber('7');
  table.setOrderId('7');
  table.setIsAddOrderAllow(true);
}

/** Pauses pass at once, and what the app warns of stays out of the report. To be called once in a test's file. */
export function passPauses(): void {
  beforeEach(() => {
    // In this mode the fake clock jumps to the next timer by itself, so tests needn't advance it.
    // Only `setTimeout` and `Date` are faked.
    vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] }).setTimerTickMode('nextTimerAsync');
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
  });
  afterEach(() => void vi.useRealTimers());
}
