/*
 * Checks how ChooseAddressService picks, keeps and drops the café where an order is collected. A
 * test calls setUp for a real cart, session and settings around a faked backend, changes the cart
 * or the shop's settings, calls the service, and reads the cart's café through settle. That café
 * may be passed in directly, come from the stored lastSalePoints, or be given by id from another
 * phone. What the backend is told gathers in sent, and selfSalePointList stands for the lists of
 * cafés by city.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { ApiService } from '../../backend/api.service';
import { Session } from '../../backend/session';
import { ZentorService } from '../../backend/tracker/zentor.service';
import type { SalePoint } from '../../backend/types/place';
import type { ShopSettings } from '../../backend/types/shop-settings';
import { AlertService } from '../../core/alert/alert.service';
import { AppStateService } from '../../core/app-state/app-state.service';
import { OrgService } from '../../core/org/org.service';
import { SettingsService } from '../../core/storage/settings.service';
import { PreferencesDevice } from '../../platform/preferences-device';
import { provideRootStore } from '../../shell/root-states';
import { DeliveryAddressesStore } from '../addresses/delivery-addresses.store';
import { CartStore } from '../cart/cart.store';
import { StatefullService } from '../remote-state/statefull.service';
import { OrderType } from '../shop-settings/order-type';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { ChooseAddressService } from './choose-address.service';

/**
 * Put in the place of a city's list, this isn't an array, so the faked selfSalePointList rejects
 * with it.
 */
const REFUSED = { success: false, error_description: 'Нет' };
const opens = (day: string) => ({ in_work: { [day]: 1 } });
/**
 * It serves takeaway and nothing else, so it doesn't suit a pre-order; the day tells two versions
 * of one café apart.
 */
const cafe = (id: string, day = 'mon'): SalePoint => ({
  id,
  order_time: opens(day),
  order_types_payment: { takeaway: 1 },
});

/** As it is remembered by whoever chose it in Petersburg. */
const remembered = (id: string) => ({ 'null@spb': { ...cafe(id), listedFor: { city_id: 'spb' } } });

/** A guest in Petersburg who collects his order, and the cafés that each city has; nobody else is asked. */
async function setUp(stored: Record<string, SalePoint> = {}, cafes: Record<string, unknown> = {}) {
  const sent: object[] = [];
  // The cafés given by a test are spread last, so { spb: REFUSED } replaces the list of Petersburg
  // and leaves that of Moscow.
  const lists: Record<string, unknown> = {
    spb: [cafe('nevsky'), cafe('marata')],
    msk: [cafe('arbat')],
    ...cafes,
  };
  // A city that has no list is rejected too, since undefined isn't an array.
  const selfSalePointList = vi.fn(async ({ city_id = '' }: { city_id?: string }) => {
    const sale_point_list = lists[city_id];
    return Array.isArray(sale_point_list) ? { sale_point_list } : Promise.reject(sale_point_list);
  });
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      provide(PreferencesDevice, new MemoryPreferences()),
      provide(ApiService, { selfSalePointList }),
      provide(OrgService, { edition: {} }),
      provide(StatefullService, { set: async (items: object) => sent.push(items) }),
      provide(AppStateService, {}),
      provide(ZentorService, {}),
      provide(AlertService, {}),
      provide(DeliveryAddressesStore, { remember: () => undefined, isDeleted: () => false }),
    ],
  });
  const settings = TestBed.inject(SettingsService);
  await settings.ready();
  const session = TestBed.inject(Session);
  await session.ready();
  session.signIn('79000000001');
  // Written as JSON before the test asks for ChooseAddressService, as if an earlier run had left
  // it.
  settings.set('lastSalePoints', JSON.stringify(stored));
  const tell = (...sale_points: SalePoint[]) =>
    TestBed.inject(ShopSettingsStore).setData({
      sale_points,
      cities: { spb: 'Санкт-Петербург', msk: 'Москва' },
    } as unknown as ShopSettings);
  // Without arguments the settings know no cafés at all, which doesn't count against a remembered
  // one.
  tell();
  const cart = TestBed.inject(CartStore);
  // City and order type are set before init, so the service starts with them and doesn't meet them
  // as a change, which could cost the order its café.
  cart.cityId.set('spb');
  cart.setOrderType(new OrderType(OrderType.TYPE_TAKE_AWAY, ''));
  const service = TestBed.inject(ChooseAddressService);
  service.init();
  // A round runs the pending effects, then lets a timer pass so that promises already resolved are
  // followed up. What these write to signals needs the effects of the next round, hence three of
  // them.
  const settle = async () => {
    for (let round = 0; round < 3; round++) {
      TestBed.tick();
      await new Promise((resolve) => setTimeout(resolve));
    }
    return cart.orderSalePoint();
  };
  return { cart, lists, sent, selfSalePointList, service, settle, tell };
}

// Without a chosen café the service falls back on the one stored for null@spb. Both start with the
// hours of Monday, and the settings told later bring those of Tuesday.
it.each([
  ['chosen from a list', cafe('nevsky')],
  ['remembered', undefined],
])('a café that is %s has the hours of the newest settings', async (_, chosen) => {
  const { service, selfSalePointList, settle, tell } = await setUp(remembered('nevsky'));
  await service.setSalePoint(chosen);
  expect((await settle())?.order_time).toEqual(opens('mon'));
  tell(cafe('nevsky', 'tue'));
  expect((await settle())?.order_time).toEqual(opens('tue'));
  // What they leave out stays.
  tell({ id: 'nevsky', name: 'На Невском' });
  expect(await settle()).toMatchObject({ name: 'На Невском', order_time: opens('tue') });
  // A café just chosen, or stored as listed for this very city, needs no look at the city's list.
  expect(selfSalePointList).not.toHaveBeenCalled();
});

it('the last café of each city comes back with it', async () => {
  const { cart, service, settle } = await setUp();
  const chosen: unknown[] = [];
  // A pair without a café asks for the remembered one. The first visit to msk finds none, hence
  // undefined; after arbat is chosen there, going back to spb gives marata and the second return
  // to msk gives arbat.
  for (const [city, point] of [['spb', 'marata'], ['msk'], ['msk', 'arbat'], ['spb'], ['msk']] as const) {
    // Emptied first, so that the café of the city before can't simply stay in the cart.
    cart.orderSalePoint.set(null);
    cart.cityId.set(city);
    await service.setSalePoint(point && cafe(point));
    chosen.push((await settle())?.id);
  }
  expect(chosen).toEqual(['marata', undefined, 'arbat', 'marata', 'arbat']);
});

// The café is stored under null, for no brand. With one brand cooking it can only belong to that
// one; with two it is unclear whose it was, so nothing comes back.
it.each([
  [['kitchen'], 'nevsky'],
  [['kitchen', 'bakery'], undefined],
])('where %j cook, the café of an order without a brand comes back for the kitchen: %s', async (ids, id) => {
  const { cart, service, settle } = await setUp(remembered('nevsky'));
  const showCases = ids.map((brand) => ({ id: `menu ${brand}`, client_organization_brand_id: brand }));
  Object.assign(TestBed.inject(ShopSettingsStore), { showCases: signal(showCases) });
  cart.brandId.set('kitchen');
  await service.setSalePoint();
  expect((await settle())?.id).toBe(id);
});

// The key null names no city, so the café counts only once the city's list shows it. Arbat isn't
// in the list given for spb, and a list that is refused proves nothing, so both end as undefined.
it.each<[string, string, unknown, string | undefined]>([
  ['nevsky', 'of this city', [cafe('nevsky')], 'nevsky'],
  ['arbat', 'of another city', [cafe('nevsky')], undefined],
  ['nevsky', 'of a city that nobody tells', REFUSED, undefined],
])(
  'of what older versions and other phones remember, %s is taken only if it is of the city: %s',
  async (id, _, spb, taken) => {
    const { cart, service, settle } = await setUp({ null: cafe(id) }, { spb });
    await service.setSalePoint();
    expect((await settle())?.id).toBe(taken);

    cart.orderSalePoint.set(null);
    // The lookup may fail where the list is refused; what matters is the café in the cart
    // afterwards, so a rejection is let pass.
    await service.takeUpSalePoint(id).catch(() => undefined);
    expect((await settle())?.id).toBe(taken);
  },
);

// An empty list says nothing about the café and leaves it; a list with other cafés only rules it
// out.
it.each([
  [[], 'nevsky'],
  [[cafe('nevsky'), cafe('marata')], 'nevsky'],
  [[cafe('marata')], undefined],
])('where the shop has %j, the café remembered is %s', async (told, id) => {
  const { service, settle, tell } = await setUp(remembered('nevsky'));
  tell(...told);
  await service.setSalePoint();
  expect((await settle())?.id).toBe(id);
});

it('who orders in another way keeps his café if it serves that way, or has his last one that does', async () => {
  const { cart, sent, service, settle } = await setUp(remembered('nevsky'));
  // Marata serves takeaway and so stays, though nevsky is the one stored. It also becomes the last
  // one, which the next step relies on.
  cart.orderSalePoint.set(cafe('marata'));
  await service.setSalePoint();
  expect((await settle())?.id).toBe('marata');

  // This one doesn't say that it serves takeaway, so the last café that does takes its place.
  cart.orderSalePoint.set({ id: 'room' });
  await service.setSalePoint();
  expect((await settle())?.id).toBe('marata');

  // No café known here serves a pre-order, so the cart is emptied and the backend is told null.
  cart.setOrderType(new OrderType(OrderType.TYPE_PREORDER, ''));
  await service.setSalePoint();
  expect(await settle()).toBeNull();
  expect(sent.at(-1)).toEqual({ takeaway_physical_sale_point_id: null });
});

it('a choice made while another phone’s is looked up counts', async () => {
  const { cart, service, settle } = await setUp();
  // Not awaited yet: the lookup of nevsky is still under way when marata is chosen. It is awaited
  // afterwards, so that its late answer has had the chance to overwrite the choice.
  const lookedUp = service.takeUpSalePoint('nevsky');
  await service.setSalePoint(cafe('marata'));
  await lookedUp;
  expect((await settle())?.id).toBe('marata');
  expect(cart.cartParams().orderSalePoint?.id).toBe('marata');
});

it('an order leaves its café with the city, but not on its way', async () => {
  const { cart, sent, service, settle } = await setUp();
  await service.setSalePoint(cafe('nevsky'));
  // While the order is loading, a new city leaves the café alone; as soon as that ends, the café
  // of the wrong city goes.
  cart.loadingOrder.set(true);
  cart.cityId.set('msk');
  expect((await settle())?.id).toBe('nevsky');
  cart.loadingOrder.set(false);
  expect(await settle()).toBeNull();
  expect(sent.at(-1)).toEqual({ takeaway_physical_sale_point_id: null });
});

it('the café of a table stays during the visit, and isn’t remembered', async () => {
  const { cart, service, settle } = await setUp(remembered('marata'));
  const table = TestBed.inject(OrderStateService);
  // With a desk registered, neither a call without a café nor a choice from another phone may move
  // the guest from room.
  table.setDeskNumber('7');
  table.setPhysicalSalePoint({ id: 'room' });
  await service.setSalePoint({ id: 'room' });
  await service.setSalePoint();
  // He has chosen that one on another phone.
  await service.takeUpSalePoint('nevsky');
  expect((await settle())?.id).toBe('room');

  table.clearRegisteredDesk();
  // Emptied, so that the next café can only come from memory: marata shows that room never
  // replaced it there.
  cart.orderSalePoint.set(null);
  await service.setSalePoint();
  expect((await settle())?.id).toBe('marata');
});
