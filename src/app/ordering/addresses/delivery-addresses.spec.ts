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
  const answers: unknown[] = [];
  const shippingAddressList = vi.fn(async () => {
    const answer = answers.shift();
    if (answer instanceof Error) {
      throw answer;
    }
    return answer;
  });
  TestBed.configureTestingModule({ providers: [{ provide: ApiService, useValue: { shippingAddressList } }] });
  const store = TestBed.inject(DeliveryAddressesStore);
  const finished = () => vi.waitFor(() => expect(store.loading).toBe(false));

  answers.push(new Error('offline'), { list: [home] }, new Error('offline'), { list: [] });
  store.load();
  store.load(true);
  await finished();
  expect(store.loaded).toBe(false);
  store.load();
  await finished();
  store.load();
  expect(shippingAddressList).toHaveBeenCalledTimes(2);
  expect(store.getTitle('7')).toBe('Москва, Ленина 5');

  store.load(true);
  await finished();
  expect(store.getTitle(7)).toBe('Москва, Ленина 5');
  store.load(true);
  await finished();
  expect(store.getTitle(7)).toBe('');
});
