/*
 * Checks how an address becomes one line of text and how the store of addresses behaves while its
 * requests overlap, fail and are forced. The table feeds `print`, which lays a few fields over
 * `home`. The store's test keeps its requests open in `answers` and settles them by index, so it
 * decides which answer comes first.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import type { DeliveryAddress } from '../../backend/types/place';
import { OrgService } from '../../core/org/org.service';
import { DeliveryAddressService } from './delivery-address.service';
import { DeliveryAddressesStore } from './delivery-addresses.store';

const home = { id: 7, city: 'Москва', street: 'Ленина', house: '5' } as DeliveryAddress;

function print(address: Partial<DeliveryAddress>, isIvenra = false): string {
  TestBed.configureTestingModule({ providers: [{ provide: OrgService, useValue: { isIvenra } }] });
  return TestBed.inject(DeliveryAddressService).prettyPrint({ ...home, ...address });
}

it.each([
  [{}, 'Москва, Ленина 5'],
  [{ bld: '2', str: '1', apartment: '15' }, 'Москва, Ленина 5к2с1, кв. 15'],
  [{ building: '3', bld: '2', str: '1' }, 'Москва, Ленина 5 корп/стр 3к2с1'],
  [{ house: '' }, 'Москва, Ленина '],
])('writes %j as "%s"', (address, line) => {
  expect(print(address)).toBe(line);
});

it('names no house where addresses are auditoriums', () => {
  expect(print({}, true)).toBe('Москва, Ленина ');
});

it('fetches once, again when forced, and keeps its addresses after a failure', async () => {
  const answers: { resolve: (answer: object) => void; reject: (error: unknown) => void }[] = [];
  const shippingAddressList = () => new Promise((resolve, reject) => answers.push({ resolve, reject }));
  TestBed.configureTestingModule({ providers: [{ provide: ApiService, useValue: { shippingAddressList } }] });
  const store = TestBed.inject(DeliveryAddressesStore);
  const finished = () => vi.waitFor(() => expect(store.loading).toBe(false));
  const isHomeDeleted = () => store.isDeleted(home.id);

  store.load();
  // `loading` is set before the first request is awaited, so this second call sends nothing and
  // `answers` holds one entry.
  store.load();
  answers[0]!.reject('offline');
  await finished();
  // The map is empty here, but `loaded` is false after a failure, so a missing address doesn't
  // count as deleted.
  expect([answers.length, isHomeDeleted()]).toEqual([1, false]);
  // The one chosen last has its name all the same.
  store.remember([home]);
  expect(store.getTitle(7)).toBe('Москва, Ленина 5');

  // The address is saved while an older list is on its way.
  store.load();
  store.load(true);
  // The forced request is answered first. The older, empty list comes after it and is dropped, or
  // `home` would vanish. The next `load()` finds `loaded` true, which leaves three requests.
  answers[2]!.resolve({ list: [home] });
  answers[1]!.resolve({ list: [] });
  await finished();
  store.load();
  expect([answers.length, store.getTitle('7'), isHomeDeleted()]).toEqual([3, 'Москва, Ленина 5', false]);

  store.load(true);
  answers[3]!.reject('offline');
  await finished();
  // A failed fetch resets `loaded` but not the map, so the title stays.
  expect([store.getTitle(7), isHomeDeleted()]).toEqual(['Москва, Ленина 5', false]);

  // Needs no force, as the failure has left `loaded` false.
  store.load();
  answers[4]!.resolve({ list: [] });
  await finished();
  expect([store.getTitle(7), isHomeDeleted()]).toEqual(['', true]);
});
