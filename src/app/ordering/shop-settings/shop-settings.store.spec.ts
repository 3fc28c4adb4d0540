/*
 * Checks the settings store through its public methods: each test fills it with a partial record,
 * then reads the derived signals or calls a lookup. `shopWith` builds the store on in-memory
 * preferences and must run before a test injects other services, since the testing module is
 * configured there.
 */
import { TestBed } from '@angular/core/testing';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { PreferencesDevice } from '../../platform/preferences-device';
import { OrderStateService } from '../table/order-state.service';
import { provideRootStore } from '../../shell/root-states';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { defaults } from './shop-settings';
import { type ShopSettings } from '../../backend/types/shop-settings';
import { ShopSettingsStore } from './shop-settings.store';

function shopWith(settings: Partial<ShopSettings>): ShopSettingsStore {
  TestBed.configureTestingModule({
    providers: [provideRootStore(), { provide: PreferencesDevice, useValue: new MemoryPreferences() }],
  });
  const shop = TestBed.inject(ShopSettingsStore);
  // Titles are copied into the order types when `setData` builds them, so the variables go in
  // first.
  TestBed.inject(VariablesStateService).setVariables({
    'order.type.delivery': 'Доставка',
    'order.type.preorder': 'Предзаказ',
  });
  // `cities` is a list of ids and names here, while `setData` expects a record of names by id, so
  // the defaults can't be passed on whole.
  const { data, orderTypes, cities, interval_periods, ...plain } = defaults;
  shop.setData({ ...plain, ...settings });
  return shop;
}

const offered = (shop: ShopSettingsStore) =>
  shop.orderTypes().map(({ code, name, value }) => [code, name, value]);

describe('order types', () => {
  it('are the enabled ones, or the menu when nothing can be ordered', () => {
    const shop = shopWith({ is_preorder_enabled: true, is_delivery_enabled: true });
    expect(offered(shop)).toEqual([
      [10, 'Доставка', 'delivery'],
      [30, 'Предзаказ', 'preorder'],
    ]);
    // An empty record replaces the former one rather than merging with it, so both flags are gone
    // and only the menu is left, under delivery's code 10.
    shop.setData({} as ShopSettings);
    expect(offered(shop)).toEqual([[10, 'Меню', 'delivery']]);
  });

  it('are only the venue at a table, if that takes orders', () => {
    const settings = { is_delivery_enabled: true, is_in_institution_enabled: true };
    const shop = shopWith(settings);
    const table = TestBed.inject(OrderStateService);
    table.setDeskNumber(7);
    shop.updateOrderTypes();
    expect(offered(shop)).toEqual([[50, 'В заведении', 'in_institution']]);
    // A new record taken at the table keeps the venue type, because `setData` rebuilds the list
    // for where the buyer is.
    shop.setData(shop.data() as ShopSettings);
    expect(offered(shop)).toEqual([[50, 'В заведении', 'in_institution']]);

    table.clearRegisteredDesk();
    shop.updateOrderTypes();
    expect(offered(shop)).toEqual([[10, 'Доставка', 'delivery']]);
  });
});

it('finds showcases by brand and city, whether ids are numbers or texts', () => {
  const shop = shopWith({
    brands: [{ id: 1 }, { id: 2 }],
    showcases: [
      { id: 'a', client_organization_brand_id: 1, city_ids: [5] },
      { id: 'b', client_organization_brand_id: 1 },
      { id: 'c', client_organization_brand_id: 2 },
    ],
    cities: { 5: 'Казань' },
  });
  // The number key 5 comes back as the text '5', as object keys are strings.
  expect(shop.cities()).toEqual([{ id: '5', name: 'Казань' }]);
  // Both a and b belong to brand 1; the last one wins.
  expect(shop.getShowCaseIdByBrandId('1')).toBe('b');
  expect(shop.getBrandIdByShowCaseId('c')).toBe(2);
  expect(shop.getBrandIdByShowCaseId(null)).toBeNull();
  // Showcase b names no cities, so brand 1 is found in city 5 through a alone.
  expect(shop.getBrandListByCity('5')).toEqual([{ id: 1 }]);
  expect(shop.getBrandListByCity('6')).toEqual([]);
  expect(shop.getBrandListByCity()).toHaveLength(2);
});

it('binds a showcase to one order type', () => {
  const shop = shopWith({
    delivery_payment_groups: [
      {},
      { delivery_override: { delivery: { showcases: [1], type: 'time' } } },
      { delivery_override: { takeaway: { showcases: [1, 2], type: 'interval' } } },
    ],
  });
  // Showcase 1 is listed under delivery and, in a later group, under takeaway; the first listing
  // counts, and delivery is refused.
  expect(() => shop.getDeliveryOverrideTypeItems(1)).toThrow('Данный вид доставки недоступен');
  expect(() => shop.getDeliveryOverrideTypeItems(3)).toThrow('не подключена');
  expect(shop.getDeliveryOverrideTypeItems(2)).toEqual([20, 'Заказ в кафе']);
  // The type taken from showcase 2's binding outlasts a new record with its own `delivery_type`.
  shop.setData({ delivery_type: 'time' } as ShopSettings);
  expect(shop.delivery_type()).toBe('interval');
});

it('turns working hours into delivery windows', () => {
  const shop = shopWith({});
  shop.setFullDeliveryTime(
    {
      in_work: { mon: 1, tue: 1, wed: 1, thu: 1 },
      time_start_hours: { mon: ['10', '15'], tue: '--', thu: ['12', '00'], sun: '09' },
      time_start_minutes: { mon: ['00', '30'], tue: '--', thu: ['00', '00'] },
      time_end_hours: { mon: ['14', '22'], tue: '--', thu: ['23', '02'] },
      time_end_minutes: { mon: ['00', '15'], tue: '--', thu: ['59', '00'] },
    },
    ['sun', 'mon', 'tue', 'wed', 'thu'],
  );
  const allDay = {
    delivery_time_from: '00:00:00',
    delivery_time_till: '23:59:59',
    delivery_time_parts: false,
  };
  // Midnight is no break.
  const intoTheNight = { delivery_time_from: '12:00:00', delivery_time_till: '02:00:59' };
  // Sunday has an hour but no key in `in_work`, hence null; Tuesday's '--' and Wednesday's missing
  // hours both mean the whole day.
  expect(shop.fullDeliveryTime()).toEqual({
    sun: null,
    mon: {
      delivery_time_from: '10:00:00',
      delivery_time_till: '22:15:59',
      delivery_time_parts: [
        { delivery_time_from: '10:00:00', delivery_time_till: '14:00:59' },
        { delivery_time_from: '15:30:00', delivery_time_till: '22:15:59' },
      ],
    },
    tue: allDay,
    wed: allDay,
    thu: { ...intoTheNight, delivery_time_parts: [intoTheNight] },
  });
  shop.setFullDeliveryTime(null, []);
  expect(shop.hasDeliveryTime()).toBe(false);
});

it('knows on which weekdays there are delivery intervals', () => {
  shopWith({
    interval_settings: {
      interval_days: { monday: { available: true }, friday: {}, sunday: { available: true } },
    },
  });
  // Friday has no `available` flag and drops out; Monday is 1 and Sunday 0, in the order of the
  // record.
  expect(ShopSettingsStore.interval_settings.interval_days).toEqual([1, 0]);
});
