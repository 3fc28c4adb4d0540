import type { ProfileInfo } from '../../core/buyer/profile-common.service';
import { getSaveInfoPayload } from './buyer-update';

it('sends a day without its time, and empties the fields of children that are gone', () => {
  const info = {
    birthDate: '1992-05-14T23:30:00',
    children: [{ name: 'Лев', birthDate: '2018-09-03', gender: 'male' }],
  } as unknown as ProfileInfo;
  expect(getSaveInfoPayload(info)).toMatchObject({
    birth_date: '1992-05-14',
    child1_name: 'Лев',
    child1_birth_date: '2018-09-03',
    child1_gender: 'male',
    child2_name: null,
    child4_gender: null,
  });
  expect(getSaveInfoPayload({ ...info, birthDate: '' }).birth_date).toBe('');
});
