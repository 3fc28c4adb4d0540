import type { BuyerInfo, BuyerUpdatePayload } from '../../backend/types/buyer';
import type { ProfileInfo } from '../../core/buyer/profile-common.service';
import { getSaveInfoPayload, withNews } from './buyer-update';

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

it('keeps what has changed elsewhere while the form was open', () => {
  const opened = { name: 'Анна', surname: 'Смирнова', email: '', child1_name: 'Лев', child2_name: null };
  const fresh = { ...opened, name: 'Аня', surname: 'Петрова', child1_name: 'Лёва', child2_name: 'Ева' };
  const save = (changes: object) => {
    const payload = { ...opened, ...changes } as BuyerUpdatePayload;
    return withNews(payload, opened as BuyerUpdatePayload, opened as BuyerInfo, fresh as BuyerInfo);
  };
  expect(save({ name: 'Анюта', email: 'a@b.ru' })).toEqual({ ...fresh, name: 'Анюта', email: 'a@b.ru' });
  // The name that his last try has changed, though its answer was lost.
  const sent = { name: 'Аня' } as BuyerUpdatePayload;
  const again = [opened, opened, opened, fresh, sent] as unknown as Parameters<typeof withNews>;
  expect(withNews(...again)).toMatchObject({ name: 'Анна', surname: 'Петрова' });
  expect(save({ child1_name: null })).toMatchObject({ child1_name: null, child2_name: null });
});
