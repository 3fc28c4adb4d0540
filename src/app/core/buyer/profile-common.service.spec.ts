import { TestBed } from '@angular/core/testing';
import { EMPTY } from 'rxjs';
import type { BuyerInfo } from '../../backend/types/buyer';
import { AppDevice } from '../../platform/app-device';
import { ContactsDevice } from '../../platform/contacts-device';
import { PlatformService } from '../../platform/platform.service';
import { ContactsService } from '../../loyalty/present-bonus/contacts.service';
import { ProfileCommonService } from './profile-common.service';
import { WeightConverterService } from '../../ordering/catalog/weight-converter.service';

it('shows the buyer with the children of whom everything is known', () => {
  const buyer = {
    phone: '79991234567',
    name: 'Анна',
    child1_name: 'Оля',
    child1_birth_date: '2015-01-02',
    child1_gender: 'female',
    child2_name: 'Лев',
    child2_birth_date: '2017-01-02',
    child3_name: 'Ян',
    child3_birth_date: '2019-01-02',
    child3_gender: 'male',
  } as BuyerInfo;
  const profile = new ProfileCommonService();
  const info = profile.setInputData(buyer);
  // The first digit of the phone is cut off, 79991234567 becoming 9991234567, and the absent
  // e-mail turns into an empty string.
  expect(info).toMatchObject({ phone: '9991234567', name: 'Анна', email: '' });
  // The second child has no gender and is left out; the third moves up without leaving a gap.
  expect(info.children.map((child) => child.name)).toEqual(['Оля', 'Ян']);
  // Checks identity and not equality: a later answer must be written into the same record, or
  // screens that hold it would keep old data.
  expect(profile.setInputData({ ...buyer, name: 'Яна' })).toBe(info);
});

it('reads the pictures of purchases', () => {
  // One proper list, one JSON null and one text that isn't JSON; the last two must both end as an
  // empty list and not throw.
  const items = ['["a.png"]', 'null', 'oops'].map((images_url) => ({
    ...{ name: '', quantity: 1, price: 1, amount: 1 },
    images_url,
  }));
  const [order] = new ProfileCommonService().prepareImagesAsArray([{ items_as_objects: items }]);
  expect(order?.items_as_objects.map((item) => item.images_url)).toEqual([['a.png'], [], []]);
});

it('lists each number of the contacts once', async () => {
  // Once reduced to digits, "8 999 1" and "8-999-1" are the same entry under the same name. The
  // blank number and the contact without phones must yield nothing.
  const contacts = [
    { name: { display: 'Оля' }, phones: [{ number: '8 999 1' }, { number: '+7 999 2' }] },
    { name: { display: 'Оля' }, phones: [{ number: '8-999-1' }, { number: ' ' }] },
    { phones: [{ number: '+7 999 2' }] },
    { name: { display: 'Без номера' } },
  ];
  TestBed.configureTestingModule({
    providers: [
      { provide: ContactsDevice, useValue: { getContacts: async () => contacts } },
      { provide: AppDevice, useValue: { returned: EMPTY } },
      { provide: PlatformService, useValue: { ready: async () => undefined } },
    ],
  });
  // The number 79992 stays twice because its names differ: the contact without a name goes by its
  // number as written.
  expect(await TestBed.inject(ContactsService).getContactList()).toEqual([
    { name: 'Оля', phone: '89991' },
    { name: 'Оля', phone: '79992' },
    { name: '+7 999 2', phone: '79992' },
  ]);
});

it('converts weights by the short names of their units', () => {
  const weights = new WeightConverterService();
  // Replaces console.error, which keeps the expected complaint out of the test output and lets it
  // be checked below.
  const complain = vi.spyOn(console, 'error').mockReturnValue();
  expect([weights.toKilogram('г', 250), weights.toTon('кг', 1500)]).toEqual([0.25, 1.5]);
  // An unknown unit gives NaN and a complaint on the console, not an exception.
  expect(weights.toKilogram('шт', 1)).toBeNaN();
  expect(complain).toHaveBeenCalledWith('Invalid unit shortname: шт');
});
