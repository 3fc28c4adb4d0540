/*
 * Feeds prepareStatus with hand-built loyalty data: one table covers the names on the ladder and
 * the percentage, the other the text for what the buyer still lacks. The builders fill in just the
 * fields that the code under test reads.
 */
import type { GroupTransition, GroupTransitions } from '../../backend/types/loyalty';
import { prepareStatus } from './status-progress';

const NAMES = ['', 'Гость', 'Друг', 'Свой', 'Родной'];
const step = (from: number) =>
  ({
    order_from: from,
    order_to: from + 1,
    buyer_group_from_name: NAMES[from],
    buyer_group_to_name: NAMES[from + 1],
  }) as GroupTransition;
const missing = (...leftovers: [condition: number, leftover: string | number][]): GroupTransitions => ({
  transition_up: [
    {
      leftover_data: {
        leftover: {
          data: Object.fromEntries(
            leftovers.map(([condition, leftover]) => [condition, { leftovers: [{ leftover }] }]),
          ),
        },
      },
    },
  ],
});

// The percentage is place over length: 'Друг' is second of four names, so 2 * 100 / 4 = 50. A name
// not on the ladder has index -1 and ends at 0.
it.each([
  [[1, 2, 3], 'Друг', ['Гость', 'Друг', 'Свой', 'Родной'], 50],
  [[2, 1, 3], 'Друг', ['Гость', 'Друг'], 100],
  [[1, 2], 'Чужой', ['Гость', 'Друг', 'Свой'], 0],
  [[], 'Друг', [], 0],
])('steps %j up to "%s"', (steps, currentGroup, groups, done) => {
  const transitions = { client_group_transitions_list: steps.map(step) };
  expect(prepareStatus(currentGroup, transitions)).toMatchObject({ groups, done });
});

// '1500.2' is rounded up to 1501, the larger key 12 wins over 1, and a leftover of 0 reads like
// none at all.
it.each([
  [missing([1, '1500.2']), '1501 руб.'],
  [missing([1, 900], [12, 2]), '2 покупок(и)'],
  [missing([1, 0]), ' - '],
  [{}, ' - '],
])('%j is what is missing: "%s"', (transitions, nextGroupLeftover) => {
  expect(prepareStatus('', transitions)).toMatchObject({ nextGroupLeftover });
});
