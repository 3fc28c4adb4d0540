/*
 * Pins down how an order's delivery address and sale point are settled: what ends up in the cart,
 * what is sent to the backend, what the guest is told and what is remembered. setUp puts small
 * doubles made of signals, arrays and a map in place of the surroundings and returns them, so a
 * case can steer the inputs and read the results. Several cases hold back, refuse or reorder the
 * answers about the nearest point, because the outcome depends on their timing. Where the service
 * reacts to the cart by itself, a case needs TestBed.tick and a turn of the event loop before it
 * checks.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { Session } from '../../backend/session';
import { ZentorService } from '../../backend/tracker/zentor.service';
import type { DeliveryAddress, SalePoint } from '../../backend/types/place';
import { AlertService } from '../../core/alert/alert.service';
import { AppStateService } from '../../core/app-state/app-state.service';
import { SettingsService } from '../../core/storage/settings.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { provideRootStore } from '../../shell/root-states';
import { DeliveryAddressesStore } from '../addresses/delivery-addresses.store';
import { CartStore } from '../cart/cart.store';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { ChooseAddressService } from './choose-address.service';

const home = { id: 7, city: 'Москва', street: 'Ленина', house: '5' } as DeliveryAddress;
/**
 * Differs from home only in its id. The double of the address store knows just this one, under 8.
 */
const work = { ...home, id: 8 };
/**
 * order_time is JSON text here, and the last case expects it parsed. Takeaway is the one order
 * type listed, which is why a preorder can't keep this café.
 */
const cafe: SalePoint = { id: 1, order_types_payment: { takeaway: {} }, order_time: '{"in_work":{"mon":1}}' };

interface Options {
  nearest?: () => unknown;
  stored?: Record<string, string>;
  isDetecting?: boolean;
}

/**
 * Giving nearest also switches the shop's autodetecting on. A case that needs an answer without it
 * has to pass isDetecting: false.
 */
function setUp({ nearest, stored = {}, isDetecting = !!nearest }: Options = {}) {
  // The texts 'old' and 'old point' mark the earlier choice, so a check can tell a kept value from
  // a cleared one, which is null.
  const cart = {
    deliveryAddressId: signal<unknown>('old'),
    deliverySalePointId: signal<unknown>('old point'),
    deliverySalePointOrderTime: signal<unknown>(null),
    payingPoint: signal({}),
    orderSalePoint: signal<SalePoint | null>(null),
    leaveSalePoint: async () => cart.orderSalePoint.set(null),
    orderType: signal(new OrderType(OrderType.TYPE_TAKE_AWAY, '')),
    isDelivery: signal(false),
    cityName: signal<string | null>('Москва'),
    cityId: signal(null),
    brandId: signal<number | null>(null),
    loadingOrder: signal(false),
    // One id stands for a point that doesn't deliver; the others do.
    isDeliveryActualSalePoint: (id: unknown) => id !== 'no delivery',
  };
  const goal = vi.fn();
  const sent: object[] = [];
  const said: unknown[] = [];
  const settings = new Map(Object.entries(stored));
  // A signal, so that a deletion can also reach code that reacts to the address store.
  const deleted = signal<unknown[]>([]);
  // set records what would be sent and resolves to a number, the new length of the list. isUnsure
  // is a plain field for the service to write and a case to read.
  const statefull = { set: async (items: object) => sent.push(items), isUnsure: false, takeBack: vi.fn() };
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      provide(CartStore, cart),
      provide(DeliveryAddressesStore, {
        getTitle: () => 'known',
        remember: () => undefined,
        map: () => ({ 8: work }),
        isDeleted: (id: unknown) => deleted().includes(id),
      }),
      provide(ApiService, {
        // The async wrapper turns a plain value, a promise and a rejection alike into a promise;
        // without nearest it resolves to undefined.
        getNearestSalePoint: async () => nearest?.(),
        selfSalePointList: async () => ({ sale_point_list: [] }),
      }),
      provide(Session, { isLogged: () => true }),
      provide(StatefullService, statefull),
      provide(SettingsService, settings),
      provide(AppStateService, { getOrganizationId: () => 'org' }),
      provide(ZentorService, { getEvents: () => ({ goal }) }),
      provide(VariablesStateService, { getVariable: (key: string) => key }),
      provide(ShopSettingsStore, {
        is_salepoint_autodetecting: () => isDetecting,
        is_individual_delivery_payment: () => true,
        is_brands_enabled: () => false,
        data: () => ({}),
        orderSalePoints: () => [],
        cities: () => [],
      }),
      provide(AlertService, {
        // Alerts leave their text and errors the whole object in the same list, so an empty list
        // proves that the guest saw neither.
        alert: async (_: string, text: string) => said.push(text),
        error: async (error: unknown) => said.push(error),
      }),
    ],
  });
  const service = TestBed.inject(ChooseAddressService);
  service.init();
  return { cart, sent, said, goal, settings, deleted, statefull, service };
}

it('delivers to the chosen address from the point that the backend names', async () => {
  const { cart, sent, goal, service } = setUp({ nearest: () => ({ result: { id: 'near' } }) });
  await service.setDeliveryAddress(home);
  expect([cart.deliveryAddressId(), cart.deliverySalePointId()]).toEqual([7, 'near']);
  // Just the address is sent; the point found for it is set in the cart.
  expect(sent).toEqual([{ address_id: 7 }]);
  expect(goal).toHaveBeenCalledWith(
    'select_delivery_address',
    expect.objectContaining({ item_id: 7, address: 'Москва, Ленина 5', apartment: '' }),
  );
});

it('keeps the whole earlier choice when the nearest point may not deliver', async () => {
  const { cart, sent, said, service } = setUp({ nearest: () => ({ result: { id: 'no delivery' } }) });
  await service.setDeliveryAddress(home);
  expect([cart.deliveryAddressId(), cart.deliverySalePointId()]).toEqual(['old', 'old point']);
  expect(said).toEqual(['Данная торговая точка не поддерживает доставку']);
  expect(sent).toEqual([]);
  // Nor may the refused address be remembered, or a later call without an argument could bring it
  // back.
  expect(service.getStoragePoint('lastDeliveryAddresses')).toBeNull();
});

it.each<[string, () => unknown]>([
  ['refuses', () => Promise.reject({ error_description: 'Слишком далеко' })],
  ['names nobody', () => ({ result: null })],
])(
  'says that nobody delivers there when the backend %s, and keeps the earlier address',
  async (_, nearest) => {
    const { cart, sent, said, service } = setUp({ nearest });
    // A refusal resolves to false, unlike a lost connection, which rejects.
    expect(await service.setDeliveryAddress(home)).toBe(false);
    // The double of the variables returns the key itself, so this is the key of the message.
    expect(said).toEqual(['order.no-delivery.text']);
    expect([cart.deliveryAddressId(), cart.deliverySalePointId()]).toEqual(['old', 'old point']);
    expect(sent).toEqual([]);

    // Now the refused address is the one in the cart. There is no earlier one to keep, so address
    // and point are both cleared and the backend is sent null.
    cart.deliveryAddressId.set(7);
    await service.setDeliveryAddress(home);
    expect([cart.deliveryAddressId(), cart.deliverySalePointId()]).toEqual([null, null]);
    expect(sent).toEqual([{ address_id: null }]);
  },
);

it('changes nothing when the connection is lost', async () => {
  // A refusal can carry an error_description too; in these cases it is the url that sets a failed
  // request apart.
  const lost = { error_description: 'Проверьте связь', url: '/api/get-nearest-sale-point' };
  const { cart, sent, said, service } = setUp({ nearest: () => Promise.reject(lost) });
  // The very same error reaches the caller, and the guest is told nothing here.
  await expect(service.setDeliveryAddress(home)).rejects.toBe(lost);
  expect([cart.deliveryAddressId(), cart.deliverySalePointId()]).toEqual(['old', 'old point']);
  expect([sent, said]).toEqual([[], []]);
});

it('delivers to the address chosen last, whichever answer comes last', async () => {
  // Collects the resolvers in the order of the lookups: 0 belongs to home, 1 to work.
  const answers: ((answer: object) => void)[] = [];
  const { cart, service } = setUp({ nearest: () => new Promise((resolve) => answers.push(resolve)) });
  const choices = [service.setDeliveryAddress(home), service.setDeliveryAddress(work)];
  // Both lookups must have started in the same turn as the calls. Otherwise there would be no
  // resolver yet, and the await below would not end.
  answers[1]?.({ result: { id: 'near work' } });
  await choices[1];
  // The answer for home comes when work is already settled and must change nothing, neither the
  // address 8 nor its point.
  answers[0]?.({ result: { id: 'near home' } });
  await choices[0];
  expect([cart.deliveryAddressId(), cart.deliverySalePointId()]).toEqual([8, 'near work']);
});

it.each<[string, (service: ChooseAddressService) => unknown]>([
  ['address', (service) => service.setDeliveryAddress(home)],
  ['café', (service) => service.setSalePoint(cafe)],
])('tells at once that the guest has begun to choose another %s', (_, choose) => {
  const { service } = setUp({ nearest: () => new Promise(() => undefined) });
  // Taken before the choice, it is true until a newer one begins. It has to turn false in the same
  // turn: the choice isn't awaited, and the lookup for the address gets no answer at all.
  const { isLastChoice } = service;
  expect(isLastChoice()).toBe(true);
  void choose(service);
  expect(isLastChoice()).toBe(false);
});

it('doesn’t trouble a guest with an address who collects his order by now', async () => {
  let refuse: (reason: object) => void = () => undefined;
  const { said, service } = setUp({ nearest: () => new Promise((_, reject) => (refuse = reject)) });
  const delivery = service.setDeliveryAddress(home);
  // The café is chosen while the lookup for the address is still open. The refusal that follows is
  // out of date, so the delivery ends with false and without a message.
  await service.setSalePoint(cafe);
  refuse({ error_description: 'Слишком далеко' });
  expect([await delivery, said]).toEqual([false, []]);
});

it.each<[string, () => unknown, unknown]>([
  ['another café by now', async () => ({ result: { id: 'near' } }), 'near'],
  ['the same for all the backend says', () => Promise.reject({ error_description: 'Занято' }), 'old point'],
])('an address kept since the last run is served by %s', async (_, nearest, point) => {
  const asked = vi.fn(nearest);
  const { cart } = setUp({ nearest: asked });
  cart.isDelivery.set(true);
  // The first round lets the service react and the answer arrive; the second would reveal a
  // repeated lookup, also after a refusal, which leaves the old point in place.
  for (let round = 0; round < 2; round++) {
    TestBed.tick();
    await new Promise((resolve) => setTimeout(resolve));
  }
  expect([cart.deliveryAddressId(), cart.deliverySalePointId()]).toEqual(['old', point]);
  expect(asked).toHaveBeenCalledOnce();
});

it('has the backend told again when a newer choice was refused after an older one had arrived there', async () => {
  const refusal = { error_description: 'Слишком далеко' };
  const nearest = vi.fn(async (): Promise<unknown> => ({ result: { id: 'near home' } }));
  const { cart, statefull, service } = setUp({ nearest });
  let arrive: undefined | ((count: number) => void);
  // Holds the first choice in the middle of its sending until arrive is called.
  statefull.set = () => new Promise((resolve) => (arrive = resolve));
  const first = service.setDeliveryAddress(home);
  // The lookup comes before the sending, so wait until set was really called: only then is home on
  // its way to the backend.
  await vi.waitFor(() => expect(arrive).toBeDefined());
  // Home has its answer already, so this refusal meets only the choice of work.
  nearest.mockRejectedValue(refusal);
  const second = service.setDeliveryAddress(work);
  arrive!(1);
  expect(await Promise.all([first, second])).toEqual([false, false]);
  // The backend has taken 7 while the cart still holds 'old'. isUnsure records that the two may
  // differ, and takeBack gets the address to return to.
  expect([cart.deliveryAddressId(), statefull.isUnsure]).toEqual(['old', true]);
  expect(statefull.takeBack).toHaveBeenCalledWith({ address_id: 'old' });
});

it('knows no address that was deleted on another phone, also when delivery is chosen again', async () => {
  const { cart, sent, deleted, service } = setUp();
  await service.setDeliveryAddress(home);
  deleted.set([7]);
  expect(await service.setDeliveryAddress()).toBe(false);
  TestBed.tick();
  expect(cart.deliveryAddressId()).toBeNull();
  expect(sent.at(-1)).toEqual({ address_id: null });
  // Even when the address is no longer reported as deleted it doesn't come back: it was forgotten,
  // not just passed over.
  deleted.set([]);
  expect(await service.setDeliveryAddress()).toBe(false);
});

// An answer that names nobody drops the address as well. A failed request says nothing about the
// address, so it stays, still without a point.
it.each<[string, () => unknown, unknown[]]>([
  ['is found', async () => ({ result: { id: 'near' } }), ['old', 'near']],
  ['can’t be asked for', () => Promise.reject({ url: '/api' }), ['old', null]],
  ['doesn’t exist', async () => ({ result: null }), [null, null]],
])('the café for an address that was chosen on another phone %s', async (_, nearest, outcome) => {
  const { cart } = setUp({ nearest });
  // An address without a point is the state that makes the service look for one by itself.
  cart.deliverySalePointId.set(null);
  cart.isDelivery.set(true);
  TestBed.tick();
  // A timer runs after the pending promise callbacks, so the answer has been dealt with before the
  // check.
  await new Promise((resolve) => setTimeout(resolve));
  expect([cart.deliveryAddressId(), cart.deliverySalePointId()]).toEqual(outcome);
});

// The result goes to payingPoint instead of the cart's own point. An addressId without a pointId
// means that nobody serves the address; an empty object means that there is no result yet.
it.each<[string, () => unknown, object]>([
  [
    'the café that serves it',
    async () => ({ result: { id: 'near' } }),
    { addressId: 'old', pointId: 'near' },
  ],
  ['nobody who serves it', () => Promise.reject({ error_description: 'Далеко' }), { addressId: 'old' }],
  ['no connection, to be tried again', () => Promise.reject({ url: '/api' }), {}],
])('an address that decides only how to pay has %s, and stays', async (_, nearest, payingPoint) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { cart, said } = setUp({ nearest, isDetecting: false });
  cart.isDelivery.set(true);
  TestBed.tick();
  await new Promise((resolve) => setTimeout(resolve));
  expect(cart.payingPoint()).toEqual(payingPoint);
  expect([cart.deliveryAddressId(), cart.deliverySalePointId(), said]).toEqual(['old', 'old point', []]);
});

it('stays with the order’s own address and café, though others were chosen last on this phone', async () => {
  const { cart, service } = setUp();
  await service.setDeliveryAddress(home);
  // Home, 7, was chosen last on this phone, but the cart now holds 8. A call without an argument
  // must keep what the cart has.
  cart.deliveryAddressId.set(8);
  await service.setDeliveryAddress();
  expect(cart.deliveryAddressId()).toBe(8);

  await service.setSalePoint(cafe);
  // The same for the café: 1 was chosen last, and 2 in the order wins.
  cart.orderSalePoint.set({ ...cafe, id: 2 });
  await service.setSalePoint();
  expect(cart.orderSalePoint()?.id).toBe(2);
});

it('keeps the address when only the tracker fails', async () => {
  const { cart, said, goal, service } = setUp();
  // The tracker throws in the midst of a choice; the address must be set all the same and the
  // guest must see no error.
  goal.mockImplementation(() => {
    throw new Error('no tracker');
  });
  await service.setDeliveryAddress(home);
  expect(cart.deliveryAddressId()).toBe(7);
  expect(said).toEqual([]);
});

it('remembers an address for each city until it is deleted', async () => {
  const { cart, service } = setUp();
  await service.setDeliveryAddress(home);
  cart.cityName.set('Тверь');
  await service.setDeliveryAddress();
  // The choice is kept under the city's name, so the one made in the first city doesn't show in
  // the second.
  expect(service.getStoragePoint('lastDeliveryAddresses')).toBeNull();
  await service.setDeliveryAddress(work);
  cart.cityName.set('Москва');
  // An address in the cart would win over the remembered one, so it is emptied first.
  cart.deliveryAddressId.set(null);
  await service.setDeliveryAddress();
  expect(cart.deliveryAddressId()).toBe(7);

  // The id comes as text while the address holds the number 7, and they must still match. The
  // address remembered for the other city is left alone.
  service.forgetAddress('7');
  expect(service.getStoragePoint('lastDeliveryAddresses')).toBeNull();
  cart.cityName.set('Тверь');
  expect(service.getStoragePoint('lastDeliveryAddresses')).toEqual(work);
});

// A choice stored under "null" counts for the current city while it is the only entry, but not
// beside another city. An address may itself be JSON text within the JSON, and unreadable text
// gives null without hindering the next choice.
it.each([
  ['{"null":{"id":1}}', { id: 1 }],
  ['{"null":{"id":1},"Тверь":{"id":2}}', null],
  ['{"Москва":"{\\"id\\":3}"}', { id: 3 }],
  ['spoilt', null],
])('reads the choices %s as %j', async (lastDeliveryAddresses, address) => {
  const { service } = setUp({ stored: { lastDeliveryAddresses } });
  expect(service.getStoragePoint('lastDeliveryAddresses')).toEqual(address);
  await service.setDeliveryAddress(home);
  expect(service.getStoragePoint('lastDeliveryAddresses')).toEqual(home);
});

it('brings back a sale point only for an order that it serves', async () => {
  const { cart, sent, service } = setUp();
  const choice = service.setSalePoint(cafe);
  // Checked before the await: the café is in the cart at once, its order_time already an object,
  // while the sending is checked only afterwards.
  expect(cart.orderSalePoint()?.order_time).toEqual({ in_work: { mon: 1 } });
  await choice;
  expect(sent).toEqual([{ takeaway_physical_sale_point_id: 1 }]);

  await service.setSalePoint();
  expect(cart.orderSalePoint()?.id).toBe(1);
  // The café lists takeaway alone, so after the change to a preorder the call without an argument
  // clears it instead of keeping it.
  cart.orderType.set(new OrderType(OrderType.TYPE_PREORDER, ''));
  await service.setSalePoint();
  expect(cart.orderSalePoint()).toBeNull();
});
