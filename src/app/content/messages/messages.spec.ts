import type { PushMessage } from '../../backend/types/content';
import { getLastMonthMessages, prepareMessages } from './messages';

const message = (id: number, created_at: string): PushMessage => ({
  id,
  created_at,
  read: true,
  message: '',
  images: [],
});
const ids = (messages: PushMessage[]) => messages.map(({ id }) => id);

it('puts the messages of a day side by side and tells their time as the sender’s clock did', () => {
  const messages = prepareMessages([
    message(1, '2024-03-05 14:22:10+03:00'),
    message(2, '2024-03-04 09:00:00+03:00'),
    message(3, '2024-03-05 12:00:00+03:00'),
  ]);
  expect(ids(messages)).toEqual([1, 3, 2]);
  expect(messages[0]?.created_at).toBe('2024-03-05 14:22:10');
});

it('knows the last month by the calendar', () => {
  const messages = ['2024-03-15 12:01:00', '2024-03-15 11:59:00', 'вчера'].map((at, id) => message(id, at));
  expect(ids(getLastMonthMessages(messages, new Date(2024, 3, 15, 12)))).toEqual([0]);
});
