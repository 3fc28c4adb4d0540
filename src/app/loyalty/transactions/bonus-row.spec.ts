/*
 * Checks that income gets a plus, a write-off keeps its minus, and both days stay as written,
 * whatever their offsets.
 */
import { prepareBonusList } from './bonus-row';

it.each([
  ['120', { amount: '+ 120', writeOffBonus: false }],
  ['-50', { amount: '-50', writeOffBonus: true }],
])('a transaction of %s', (transactions_sum, row) => {
  const [shown] = prepareBonusList([
    { transactions_sum, datetime_local: '2024-03-05 23:30:00+09', expire_at: '2024-09-01 00:00:00+03' },
  ]);
  expect(shown).toEqual({ ...row, date: '05.03.2024', burnsAt: '01.09.2024' });
});
