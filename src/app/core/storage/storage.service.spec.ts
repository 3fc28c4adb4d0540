import { TestBed } from '@angular/core/testing';
import { PreferencesDevice } from '../../platform/preferences-device';
import { pageGlobals } from '../../platform/page-globals';
import { CacheService } from './cache.service';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { SettingsService } from './settings.service';
import { SETTINGS_KEYS, STORAGE_KEYS } from './storage-keys';
import { StorageService } from './storage.service';

function startWith(stored: Record<string, string>): {
  storage: StorageService;
  device: MemoryPreferences;
} {
  pageGlobals.ORGANIZATION_ID = 'org';
  const device = new MemoryPreferences(stored);
  TestBed.configureTestingModule({ providers: [{ provide: PreferencesDevice, useValue: device }] });
  return { storage: TestBed.inject(StorageService), device };
}

it('brings the keys of older versions to where they are now', async () => {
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
  device.delays = [30, 0, 10];
  void storage.set('a', 1);
  void storage.set('a', { b: 2 });
  void storage.remove('gone');
  void storage.set('a', false);
  expect(await storage.get('a')).toEqual({ value: false });

  void storage.set('late', 'x');
  await storage.whenWritten();
  expect(device.stored).toEqual({ a: 'false', late: 'x' });
});

it('goes on after a write that failed', async () => {
  const { storage, device } = startWith({});
  await storage.keys();
  device.fails = true;
  const full = storage.set('a', 'x');
  await expect(full).rejects.toThrow('full');
  device.fails = false;
  await storage.set('b', 'y');
  expect(device.stored).toEqual({ b: 'y' });
});

it('keeps the token of the organization it started with when it is emptied', async () => {
  const { storage, device } = startWith({ org_token: 'abc', org_cart: '{}', AppState: '{}' });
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
  settings.set('isClientBuyerLogin', 'true');
  settings.remove('token');
  await TestBed.inject(StorageService).whenWritten();
  expect(device.stored).toEqual({ org_isClientBuyerLogin: 'true' });
});

it('has no key twice', () => {
  const keys: string[] = [...SETTINGS_KEYS, ...Object.values(STORAGE_KEYS)];
  expect(new Set(keys).size).toBe(keys.length);
});
