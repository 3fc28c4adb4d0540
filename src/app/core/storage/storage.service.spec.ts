/*
 * Checks the way from `StorageService`, `CacheService` and `SettingsService` down to a device in
 * memory. `startWith` lays out what is stored, and its `refusals` replace methods of the device to
 * make it fail. Setting `device.room` makes the device too small, which brings out what gives way
 * to what: answers to the guest's own data, and other answers to those of the next start.
 * `whenWritten` waits for the writes and tells whether the device has taken everything.
 */
import { TestBed } from '@angular/core/testing';
import { PreferencesDevice } from '../../platform/preferences-device';
import { pageGlobals } from '../../platform/page-globals';
import { CacheService } from './cache.service';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { SettingsService } from './settings.service';
import { SETTINGS_KEYS, STORAGE_KEYS } from './storage-keys';
import { StorageService } from './storage.service';
import { writtenDown } from './written-down';

function startWith(
  stored: Record<string, string>,
  refusals?: Partial<MemoryPreferences>,
): {
  storage: StorageService;
  device: MemoryPreferences;
} {
  // Has to come before the injection: the service keeps the prefix that it starts with.
  pageGlobals.ORGANIZATION_ID = 'org';
  const device = Object.assign(new MemoryPreferences(stored), refusals);
  TestBed.configureTestingModule({ providers: [{ provide: PreferencesDevice, useValue: device }] });
  return { storage: TestBed.inject(StorageService), device };
}

it('brings the keys of older versions to where they are now', async () => {
  // Bare keys of settings get the prefix, and `.country` loses its dot. Texts that were stored as
  // JSON strings are unwrapped; `"broken` can't be parsed, so it just loses its first and last
  // character and becomes `broke`.
  const { storage, device } = startWith({
    '.country': '{"code":"RU"}',
    token: '"abc"',
    cart: JSON.stringify('{"name":"Чай \\"Улун\\""}'),
    lastSalePoints: '"broken',
    org_isFirstEnter: 'two',
  });
  await storage.keys();
  expect(device.stored).toEqual({
    country: '{"code":"RU"}',
    org_token: 'abc',
    org_cart: '{"name":"Чай \\"Улун\\""}',
    org_lastSalePoints: 'broke',
    org_isFirstEnter: 'two',
  });
});

it('changes the store in the order asked for, and reads see it', async () => {
  const { storage, device } = startWith({});
  // With uneven delays a slow early write could land after a quick later one, if the changes
  // didn't wait for each other.
  device.delays = [30, 0, 10];
  void storage.set('a', 1);
  void storage.set('a', { b: 2 });
  void storage.remove('gone');
  void storage.set('a', false);
  // The text `false` comes back as a boolean.
  expect(await storage.get('a')).toEqual({ value: false });

  void storage.set('late', 'x');
  await storage.whenWritten();
  expect(device.stored).toEqual({ a: 'false', late: 'x' });
});

it('lets stored answers make room for what the buyer needs', async () => {
  const { storage, device } = startWith({
    org_cart: 'dishes',
    'org_product-list_{"order_time":"1"}': 'x'.repeat(90),
    'another_sale-point-list_{}': 'x',
  });
  device.room = 100;
  // The order doesn't fit beside 90 characters of answer. Both answers are spare and go, even that
  // of another organization; the cart is no answer and stays.
  await storage.set('org_unfinishedOrder', 'paid');
  expect(await storage.whenWritten()).toBe(true);
  expect(device.stored).toEqual({ org_cart: 'dishes', org_unfinishedOrder: 'paid' });
});

it('makes room for an answer only with what the next start can do without', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const start = { 'org_main-page_{}': 'x'.repeat(20), 'org_main-menu_{}': 'x'.repeat(20) };
  const { storage, device } = startWith({ ...start, 'org_purchase-info_{}': 'x'.repeat(50) });
  device.room = 100;
  // The texts take 20 + 20 + 50 of 100, so 55 more don't fit. Without `purchase-info` it is 20 +
  // 20 + 55 = 95.
  await storage.set('org_product-list_{}', 'x'.repeat(55));
  expect(device.stored).toEqual({ ...start, 'org_product-list_{}': 'x'.repeat(55) });
  // Even with `product-list` gone, 40 + 90 is too much. An answer may not push out those of the
  // next start, so it is given up itself.
  await storage.set('org_news_{}', 'x'.repeat(90));
  expect(device.stored).toEqual(start);
  // The cart is no answer, so in the second round the start's answers go as well.
  await storage.set('org_cart', 'x'.repeat(90));
  expect(device.stored).toEqual({ org_cart: 'x'.repeat(90) });
});

it('remembers for this run what a full device refuses, and stores it as soon as it can', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const { storage, device } = startWith({ cityId: '5', '.country': 'RU' });
  device.room = 0;
  // The refused city is held in memory, as is `country` under its new key. The refused answer is
  // not: the backend can give it again.
  await storage.set('cityId', '6');
  await storage.set('main-page_{}', 'an answer');
  expect(await storage.whenWritten()).toBe(false);
  expect((await storage.get('cityId')).value).toBe('6');
  expect((await storage.get('main-page_{}')).value).toBeUndefined();
  expect((await storage.get('country')).value).toBe('RU');

  device.room = 100;
  // Each `set` hands over all that is held, so this unrelated key takes the city and the country
  // along.
  await storage.set('b', 'y');
  expect(await storage.whenWritten()).toBe(true);
  expect(device.stored).toMatchObject({ cityId: '6', country: 'RU', b: 'y' });
});

it('starts where nothing can be stored at all, and an order still goes out', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const told = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const refuse = () => Promise.reject(new DOMException('denied', 'SecurityError'));
  const { storage } = startWith({}, { get: refuse, set: refuse, remove: refuse, keys: refuse });
  await TestBed.inject(SettingsService).ready();
  const record = TestBed.runInInjectionContext(() => writtenDown('unfinishedOrder'));
  // Must resolve though nothing is stored, or the order couldn't go out; the failure is told once
  // through `console.error`.
  await record.write({ since: 1 });
  expect(record.read()).toEqual({ since: 1 });
  expect(told).toHaveBeenCalledOnce();
  // Striking the order takes it out of what is held, so nothing waits for the device any more.
  record.strike();
  expect(await storage.whenWritten()).toBe(true);
});

it('parts with answers that are old or too many, but not with what the next start shows', async () => {
  const now = Date.now();
  const answer = (hours: number) => `{"cacheStart":${now - hours * 3_600_000},"response":{}}`;
  // The ages run from 1 hour to 1.49 hours, the newest first, so the order of the keys is also the
  // order in which they are kept.
  const many = Object.fromEntries(
    Array.from({ length: 50 }, (_, i) => [`org_purchase-info_{"id":${i}}`, answer(1 + i / 100)]),
  );
  const { device } = startWith({
    'org_sale-point-list_{}': answer(25),
    'org_main-page_{}': answer(20),
    'org_buyer-info': '{}',
    ...many,
  });
  await TestBed.inject(CacheService).removeOldAnswers();
  const left = Object.keys(device.stored);
  // Of the 40 places `main-page` takes the first in spite of its 20 hours, which leaves 39 for the
  // newest others. `org_buyer-info` lacks the `_{` of an answer key and isn't counted.
  expect(left).toEqual(['org_main-page_{}', 'org_buyer-info', ...Object.keys(many).slice(0, 39)]);

  // At 30 hours all are past the limit of 24, which spares only what the next start shows.
  Object.assign(device.stored, Object.fromEntries(left.map((key) => [key, answer(30)])));
  await TestBed.inject(CacheService).removeOldAnswers();
  expect(Object.keys(device.stored)).toEqual(['org_main-page_{}', 'org_buyer-info']);
});

it('keeps the token of the organization it started with when it is emptied', async () => {
  const { storage, device } = startWith({ org_token: 'abc', org_cart: '{}', AppState: '{}' });
  // The prefix stays `org_`, so `org_token` is still known as the token to keep.
  pageGlobals.ORGANIZATION_ID = 'another';
  await storage.clear();
  expect(device.stored).toEqual({ org_token: 'abc' });
});

it('forgets the answers of a buyer but not the settings and the start', async () => {
  const { device } = startWith({
    org_token: 'abc',
    org_isFirstEnter: 'two',
    'org_app-start': '{}',
    'org_app-start_{"token":"abc"}': '{}',
    'org_buyer-info': '{}',
    'org_buyer-info_{}': '{}',
    country: '{}',
  });
  // What goes is picked by exclusion: a prefixed key that is neither a setting nor begins with
  // `app-start`. `country` has no prefix and isn't looked at.
  await TestBed.inject(CacheService).removeBuyerAnswers();
  expect(Object.keys(device.stored)).toEqual([
    'org_token',
    'org_isFirstEnter',
    'org_app-start',
    'org_app-start_{"token":"abc"}',
    'country',
  ]);
});

it('stores an answer as it was when it was handed over', async () => {
  const { device } = startWith({});
  const answer = { blocks: [1] };
  const written = TestBed.inject(CacheService).set('main-page_{}', answer);
  // Changes the record before the write is awaited. `set` turns it into text during the call, so
  // the 2 comes too late.
  answer.blocks.push(2);
  await written;
  expect(device.stored['org_main-page_{}']).toBe('{"blocks":[1]}');
});

it('reads the settings once and writes every change through', async () => {
  const { device } = startWith({ org_isClientBuyerLogin: 'false', org_token: 'abc' });
  const settings = TestBed.inject(SettingsService);
  await settings.ready();
  expect([settings.get('isClientBuyerLogin'), settings.get('token'), settings.get('cart')]).toEqual([
    false,
    'abc',
    undefined,
  ]);
  // Neither call returns a promise, so `whenWritten` has to come before the look at the device.
  settings.set('isClientBuyerLogin', 'true');
  settings.remove('token');
  await TestBed.inject(StorageService).whenWritten();
  expect(device.stored).toEqual({ org_isClientBuyerLogin: 'true' });
});

it('has no key twice', () => {
  const keys: string[] = [...SETTINGS_KEYS, ...Object.values(STORAGE_KEYS)];
  expect(new Set(keys).size).toBe(keys.length);
});
