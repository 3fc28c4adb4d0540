import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { recorder } from '../../../testing/recorder';
import { ApiService } from '../../backend/api.service';
import type { SalePoint } from '../../backend/types/place';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { OrgService } from '../../core/org/org.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { SettingsService } from '../../core/storage/settings.service';
import { StorageService } from '../../core/storage/storage.service';
import { AppDevice } from '../../platform/app-device';
import { PreferencesDevice } from '../../platform/preferences-device';
import { provideRootStore } from '../../shell/root-states';
import { CartStore } from '../cart/cart.store';
import { OrderType } from '../shop-settings/order-type';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { MobileOrderService } from './mobile-order.service';
import { OrderStateService } from './order-state.service';
import { RegisteredDeskLogoutService } from './registered-desk-logout.service';
import { TABLE_DIALOGS } from './table-dialogs';

/**
 * prepareUrl takes table-7 out of the qr-url-desk parameter of this address.
 */
const ADDRESS = 'https://cafe.ru/menu?qr-url-desk=table-7';

/** The venue closes at 22:00 every day. */
const EVERY_DAY = (value: string) =>
  Object.fromEntries(['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'].map((day) => [day, value]));
/**
 * The hours arrive as JSON text, with hours and minutes in separate maps by weekday.
 */
const VENUE = {
  id: 'venue',
  order_time: JSON.stringify({
    time_start_hours: EVERY_DAY('10'),
    time_start_minutes: EVERY_DAY('00'),
    time_end_hours: EVERY_DAY('22'),
    time_end_minutes: EVERY_DAY('00'),
  }),
};
/**
 * Both table_id and table_title must be filled, or registerDesk returns before it seats anybody.
 */
const ANSWER = { table_id: '7', table_title: 'Стол 7', showcase_id: 's', physical_sale_point: VENUE };

/** `answers` replace those of the backend, by endpoint; an error is a refusal. */
function setUp({
  answers = {},
  edition = {},
  dishes = 0,
  device = new MemoryPreferences(),
}: {
  answers?: Record<string, unknown>;
  edition?: object;
  dishes?: number;
  device?: MemoryPreferences;
} = {}) {
  const log: string[] = [];
  // The answer is looked up at each call, not at set-up, so a test can change its `answers` object
  // between two calls. The request's values make the entry: a code_qr of table-7 gives
  // registerDesk(table-7).
  const endpoint = (name: string, usual: object) => async (request: object) => {
    log.push(`${name}(${Object.values(request).join()})`);
    const answer = answers[name] ?? usual;
    // The rejection carries error_description because registerDesk hands that field to the dialog.
    return answer instanceof Error ? Promise.reject({ error_description: answer.message }) : answer;
  };
  // The usual statusDesk answer has no is_closed, which counts as an open table.
  const api = {
    registerDesk: endpoint('registerDesk', ANSWER),
    closeDesk: endpoint('closeDesk', {}),
    statusDesk: endpoint('statusDesk', {}),
  };
  const returned = new Subject<void>();
  // shop has to return a promise, since registerDesk chains a catch to it.
  const nav = recorder<NavService>('nav', log, { shop: async () => !!log.push('shop') });
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: PreferencesDevice, useValue: device },
      { provide: AppDevice, useValue: { returned } },
      { provide: ApiService, useValue: api },
      { provide: NavService, useValue: nav },
      { provide: ModalCtrlService, useValue: recorder('modals', log) },
      { provide: AlertService, useValue: recorder('alerts', log) },
      { provide: OrgService, useValue: { edition } },
      { provide: TABLE_DIALOGS, useValue: recorder('dialogs', log) },
      {
        provide: CartStore,
        useValue: {
          // With a count of 0 the cart passes for one without dishes of its own.
          products: () => ({ cake: { product: {}, features: { '': { count: dishes } } } }),
          correctOrderTypes: () => [new OrderType(OrderType.TYPE_TAKE_AWAY, 'Самовывоз')],
          clear: async () => void log.push('empty cart'),
          // orderAway calls catch on the result without awaiting it, so this and tellPlace must
          // return promises.
          forgetPlace: async () => void log.push('forget place'),
          expectCalculation: () => void log.push('no orders for now'),
          setOrderType: ({ value }: OrderType) => void log.push(String(value)),
          orderSalePoint: { set: ({ id }: SalePoint) => void log.push(String(id)) },
          tellPlace: async () => undefined,
        },
      },
    ],
  });
  const [tables, table] = [TestBed.inject(MobileOrderService), TestBed.inject(OrderStateService)];
  /** The phone has slept: no timer of the app has run. */
  const comeBack = async (hours: number) => {
    // Setting the clock fires no interval. The return of the app is then the only thing that makes
    // the watch look, and advancing by 0 lets its promises run.
    vi.setSystemTime(Date.now() + hours * 3_600_000);
    returned.next();
    await vi.advanceTimersByTimeAsync(0);
  };
  return { log, tables, table, comeBack };
}

// The watch's interval runs on the faked setInterval. setTimeout stays real, so advancing the
// clock doesn't drive it.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] }));
afterEach(() => {
  // The interval was made on the fake clock, so it has to be cleared before the real timers are
  // back.
  TestBed.inject(RegisteredDeskLogoutService).stopWatchAndUnsubscribe();
  vi.useRealTimers();
});

// Only a scanned address that has the parameter is cut down to its code. An address without it and
// a plain text go out as they are, and so does whatever comes from a link, even a whole address.
it.each([
  [ADDRESS, false, 'table-7'],
  ['https://cafe.ru/menu', false, 'https://cafe.ru/menu'],
  ['TABLE 7', false, 'TABLE 7'],
  [ADDRESS, true, ADDRESS],
])('sends the code of %s (from a link: %s) as %s', (text, fromLink, code) => {
  expect(setUp().tables.prepareUrl(text, fromLink)).toBe(code);
});

it('seats a guest; the same table again keeps his cart and order, another one begins anew', async () => {
  const { log, tables, table } = setUp();
  // No statusDesk comes first here: without a stored code there is no table to ask about.
  await tables.registerDesk(ADDRESS);
  expect(log.splice(0)).toEqual([
    'registerDesk(table-7)',
    'empty cart',
    'shop',
    'modals.closeModal(undefined, "RegistrationDeskModalComponent")',
  ]);
  expect(table.getOrderState()).toMatchObject({ deskNumber: '7', deskQrUrl: 'table-7', orderId: '' });

  // The stored code now makes isClosed ask the venue. The answer names table 7 again, so sitDown
  // touches neither the order nor the cart.
  table.setOrderId('order');
  await tables.registerDesk('table-7', true);
  expect([log.splice(0), table.getOrderId()]).toEqual([
    ['statusDesk(table-7)', 'registerDesk(table-7)', 'shop'],
    'order',
  ]);

  // With 8 stored, the answer's 7 counts as another table, so the order id goes and the cart is
  // emptied.
  table.setDeskNumber('8');
  await tables.registerDesk('table-7', true);
  expect([log.includes('empty cart'), table.getOrderId()]).toEqual([true, '']);
});

it('begins anew at a table that was closed while the app was away', async () => {
  const { tables, table } = setUp({ answers: { statusDesk: { is_closed: true } } });
  await tables.registerDesk('table-7', true);
  // The second registration finds the table closed and calls loseTable before sitDown. Otherwise
  // the stored 7 would match the answer and the paid order would stay.
  table.setOrderId('paid order');
  await tables.registerDesk('table-7', true);
  expect(table.getOrderState()).toMatchObject({ deskNumber: '7', orderId: '' });
});

it('leaves nobody half at a table', async () => {
  const { log, tables, table } = setUp();
  // The cart fails after sitDown has already stored the desk number, so registerDesk must take the
  // table away again.
  TestBed.inject(CartStore).clear = () => Promise.reject({ error_description: 'Нет связи' });
  await tables.registerDesk(ADDRESS);
  expect(table.getIsMobileOrderActive()).toBe(false);
  expect(log.at(-1)).toBe('dialogs.unavailable("Нет связи")');
});

it('tells why a table is refused, and keeps the old one', async () => {
  const { log, tables, table } = setUp({ answers: { registerDesk: new Error('Стол не найден') } });
  // The refusal comes before there is an answer, so forgetTable isn't called and table 3 stays.
  table.setDeskNumber('3');
  await tables.registerDesk('table-99');
  expect(log).toEqual(['registerDesk(table-99)', 'dialogs.unavailable("Стол не найден")']);
  expect(table.getOrderState().deskNumber).toBe('3');
});

// Closing at 22:00 leaves 106 minutes at 20:14, which is above 105, so nothing is said. From 20:15
// (105) to 20:59 (61) the guest hears of 21:00, an hour before closing. At 21:00 exactly 60 are
// left, and that is already too late.
it.each([
  ['20:14', ['shop']],
  ['20:15', ['dialogs.lastOrders("21:00")', 'shop']],
  ['20:59', ['dialogs.lastOrders("21:00")', 'shop']],
  ['21:00', ['closeDesk(table-7)', 'nav.main()', 'dialogs.tooLate()']],
])('where orders end an hour before closing, a guest who comes at %s gets %j', async (now, steps) => {
  // A date and time without an offset is read as local time.
  vi.setSystemTime(new Date(`2027-03-01T${now}`));
  const { log, tables, table } = setUp({ edition: { hasLastTableOrders: true } });
  await tables.registerDesk('table-7', true);
  // The first two entries are registerDesk and the emptied cart, the same in each row.
  expect(log.slice(2)).toEqual(steps);
  expect(table.getIsMobileOrderActive()).toBe(steps.includes('shop'));
});

it('sends a guest who pays too late away with an empty cart, even when the table can’t be closed', async () => {
  vi.setSystemTime(new Date('2027-03-01T21:30'));
  const { log, tables, table } = setUp({
    edition: { hasLastTableOrders: true },
    answers: { closeDesk: new Error('Нет') },
  });
  // Away from a table the closing hour doesn't matter.
  expect(await tables.isAllowToPay()).toBe(true);
  table.setDeskNumber('7');
  // Without a venue the remaining minutes are NaN, and NaN <= 60 is false, so unknown hours don't
  // stop a payment.
  expect(await tables.isAllowToPay()).toBe(true);
  table.setPhysicalSalePoint(VENUE);
  // At 21:30 only 30 minutes are left. The refused closeDesk ends logoutFromTableAndClearStateData
  // before its own way to the main page, so nav.main appears once, from isAllowToPay. closeDesk
  // shows no code because only the desk number was set.
  expect(await tables.isAllowToPay()).toBe(false);
  expect(log).toEqual([
    'dialogs.tooLate()',
    'closeDesk()',
    'alerts.error("Ошибка. Пожалуйста, обратитесь к сотруднику заведения")',
    'empty cart',
    'nav.main()',
  ]);
});

const CLOSED = { is_closed: true };
/**
 * The steps of leave() in their order.
 */
const LEFT = [
  'dialogs.withdraw()',
  'empty cart',
  'modals.closeModal(undefined, "PrepaymentListModalComponent")',
  'nav.main()',
];
/**
 * Here the cart is kept. The place is forgotten because orderAway finds no sale point to take the
 * dishes away from. The last two steps follow only if the end of the visit is news to the guest.
 */
const LEFT_WITH_DISHES = [
  'no orders for now',
  'dialogs.withdraw()',
  'forget place',
  'modals.closeModal(undefined, "PrepaymentListModalComponent")',
  'nav.main()',
  'nav.shopCart()',
  'dialogs.closed(true)',
];

// A guest with an order and no further dishes isn't told, as he has finished. Only is_closed being
// exactly true ends a visit; false, a missing field and a failed request all leave him seated.
it.each([
  [CLOSED, 'without dishes', 0, '', [...LEFT, 'dialogs.closed(false)']],
  [CLOSED, 'who has eaten', 0, 'order', LEFT],
  [CLOSED, 'with dishes in his cart', 2, '', LEFT_WITH_DISHES],
  [CLOSED, 'who wants more', 2, 'order', LEFT_WITH_DISHES],
  [{ is_closed: false }, 'with dishes in his cart', 2, '', []],
  [{}, 'with dishes in his cart', 2, '', []],
  [new Error('offline'), 'with dishes in his cart', 2, '', []],
])('after the answer %j about the table of a guest %s', async (statusDesk, _, dishes, orderId, steps) => {
  const { log, tables, table } = setUp({ answers: { statusDesk }, dishes });
  await tables.registerDesk('table-7', true);
  // This must follow registerDesk, since sitting down at a new table clears the order id.
  table.setOrderId(orderId);
  log.splice(0);
  // One tick of the watch.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(table.getIsMobileOrderActive()).toBe(!steps.length);
  expect(log).toEqual(['statusDesk(table-7)', ...steps]);
});

describe('a guest who has gone without a word', () => {
  // The last two steps are cut off because a guest gone this long is told nothing until he orders.
  it.each([
    ['who has only read the menu', 0, '', LEFT],
    ['who has eaten', 0, 'order', LEFT],
    ['with dishes in his cart', 2, 'order', LEFT_WITH_DISHES.slice(0, -2)],
  ])('is away from his table after 12 hours, and no refusal keeps him: one %s', async (...guest) => {
    const [, dishes, orderId, steps] = guest;
    // The refused closeDesk is sent without being waited for, so it can't hold up the rest.
    const { log, tables, table, comeBack } = setUp({ answers: { closeDesk: new Error('Нет') }, dishes });
    await tables.registerDesk('table-7', true);
    table.setOrderId(orderId);
    log.splice(0);
    await comeBack(11.9);
    expect(log.splice(0)).toEqual(['statusDesk(table-7)']);
    // 11.9 and 0.1 make exactly 12 hours, which is already enough. The earlier return didn't start
    // the count anew. The venue isn't asked this time but told, by closeDesk.
    await comeBack(0.1);
    expect([table.getIsMobileOrderActive(), log]).toEqual([false, ['closeDesk(table-7)', ...steps]]);
  });

  it.each([
    ['may take his dishes away from a table just closed', 1, ['takeaway', 'venue']],
    ['isn’t sent back for the dishes that he has left in his cart', 12, ['forget place']],
  ])('%s', async (_, hours, place) => {
    // The first registration has no code to ask about, so the closed answer counts only once the
    // app comes back.
    const { log, tables, comeBack } = setUp({ answers: { statusDesk: CLOSED }, dishes: 2 });
    const point = { ...VENUE, order_types_payment: { takeaway: { '100': 'Наличными' } } };
    // orderAway needs a sale point with the venue's id that serves take-away. After 12 hours it
    // gets no venue id, so even this one isn't chosen.
    Object.assign(TestBed.inject(ShopSettingsStore), { orderSalePoints: () => [point] });
    await tables.registerDesk('table-7', true);
    log.splice(0);
    await comeBack(hours);
    expect(log.filter((step) => ['takeaway', 'venue', 'forget place'].includes(step))).toEqual(place);
  });

  it('hears why his order doesn’t go', async () => {
    const { log, tables } = setUp({ dishes: 2 });
    await tables.registerDesk('table-7', true);
    vi.setSystemTime(Date.now() + 12 * 3_600_000);
    // endVisit counts as ordering unless told otherwise, so the guest hears of it even after 12
    // hours.
    await TestBed.inject(RegisteredDeskLogoutService).endVisit();
    expect(log.slice(-2)).toEqual(LEFT_WITH_DISHES.slice(-2));
  });

  it.each([
    ['an earlier version has seated him', 0],
    ['his clock was set back', 24],
  ])('has 12 hours from now on where %s', async (_, sign) => {
    const { tables, table, comeBack } = setUp();
    await tables.registerDesk('table-7', true);
    // A sign of 0 stays 0, as if none had been kept; 24 puts it a day ahead of the clock.
    table.setLastSign(sign && Date.now() + sign * 3_600_000);
    const isThere = [];
    // The return after 0 hours replaces the unusable sign with the present time. After 11 hours he
    // is still there, and one more makes 12.
    for (const hours of [0, 11, 1]) {
      await comeBack(hours);
      isThere.push(table.getIsMobileOrderActive());
    }
    expect(isThere).toEqual([true, true, false]);
  });

  it.each(['before', 'after'])(
    'sits down again by the link that wakes the app %s he is missed',
    async (when) => {
      const { log, tables, table, comeBack } = setUp({ dishes: 2 });
      await tables.registerDesk('table-7', true);
      table.setOrderId('paid order');
      log.splice(0);
      vi.setSystemTime(Date.now() + 72 * 3_600_000);
      const steps = [() => tables.registerDesk('table-7', true), () => comeBack(0)];
      // Both steps start before either goes on. registerDesk sets isSittingDown at once, and
      // leaveClosedTable looks at it only after waiting for isClosed, so in neither order does the
      // watch end the visit.
      await Promise.all((when === 'before' ? steps : steps.reverse()).map((step) => step()));
      expect(table.getOrderState()).toMatchObject({ deskNumber: '7', orderId: '' });
      expect(log.slice(-3)).toEqual(['registerDesk(table-7)', 'forget place', 'shop']);
      // loseTable has remembered table 7 as closed, so sitting down there again forgets the place
      // and keeps the dishes.
      expect(log).not.toContain('empty cart');
    },
  );
});

it.each(['scans it again', 'opens its link anew, and the app with it'])(
  'keeps the dishes of a guest whose table was closed by mistake and who %s',
  async (way) => {
    // Both runs of the app share this device, so the closed table outlives the first.
    const device = new MemoryPreferences();
    let { log, tables } = setUp({ answers: { statusDesk: CLOSED }, dishes: 2, device });
    await tables.registerDesk('table-7', true);
    await vi.advanceTimersByTimeAsync(30_000);
    if (way.startsWith('opens')) {
      // The closed table must have reached the device before the first app is thrown away.
      await TestBed.inject(StorageService).whenWritten();
      TestBed.resetTestingModule();
      ({ log, tables } = setUp({ dishes: 2, device }));
      // sitDown reads closedDesk from the settings, so these must be loaded first.
      await TestBed.inject(SettingsService).ready();
    }
    log.splice(0);
    await tables.registerDesk('table-7', true);
    expect(log).toEqual(['registerDesk(table-7)', 'forget place', 'shop']);
  },
);

it('tells of a closed table also when its link can’t be opened again', async () => {
  const answers: Record<string, unknown> = {};
  const { log, tables } = setUp({ answers, dishes: 2 });
  await tables.registerDesk('table-7', true);
  // The venue says closed, but registration fails before loseTable. The guest keeps his table and
  // the watch goes on, so its next tick ends the visit and tells him.
  Object.assign(answers, { statusDesk: CLOSED, registerDesk: new Error('Нет связи') });
  await tables.registerDesk('table-7', true);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(log.at(-1)).toBe('dialogs.closed(true)');
});

it('takes the link of a table out of the address once its guest is seated', async () => {
  // The parameter stands between two others, and the hash has a query of its own; all of these
  // must survive.
  const link = '/?a=1&qr-url-desk=table-7&b=2#/main?c=3';
  const answers: Record<string, unknown> = { registerDesk: new Error('Нет связи') };
  const { tables } = setUp({ answers });
  history.replaceState({ kept: true }, '', link);
  const { length } = history;
  const address = () => location.pathname + location.search + location.hash;
  await tables.registerDesk('table-7', true);
  // The link is spent only after sitDown, so a refused guest can still open it again.
  expect(address()).toBe(link);

  delete answers['registerDesk'];
  await tables.registerDesk('table-7', true);
  // An unchanged length and state show that the entry was replaced, not added to.
  expect([address(), history.state, history.length]).toEqual(['/?a=1&b=2#/main?c=3', { kept: true }, length]);

  // The back button may lead to a page from before that.
  history.replaceState(null, '', link);
  await TestBed.inject(Router).navigateByUrl('/');
  expect(location.search).not.toContain('table-7');
  // The address outlives the test, so it is put back.
  history.replaceState(null, '', '/');
});
