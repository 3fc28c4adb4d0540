/*
 * Tests the status service on its own: the ladder of groups, the condition for a group, the
 * writing of amounts and what is missing to a neighbouring status. Small builders make the
 * backend's records, so that each table row holds only what matters to it. The clock is fixed
 * because the service counts dates from today.
 */
import { TestBed } from '@angular/core/testing';
import type { GroupTransition, TransitionLeftover } from '../../backend/types/loyalty';
import { ProfileStatusService } from './profile-status.service';

beforeEach(() => {
  // On the last day of January, one more day has to roll over into February, giving 01.02.2026.
  // Noon keeps the date clear of midnight.
  vi.useFakeTimers({ now: new Date(2026, 0, 31, 12) });
  TestBed.configureTestingModule({
    providers: [ProfileStatusService],
  });
});
afterEach(() => vi.useRealTimers());

const status = () => TestBed.inject(ProfileStatusService);

/**
 * The first word becomes the discount and the rest the short name, so "Легенда" ends up as a
 * discount with an empty short name.
 */
const NAMES = ['5% Гость', '7% Друг', '10% Свой человек', 'Легенда'];

/**
 * Steps count from 1 while the names count from 0: `transition(1)` leads from "5% Гость" to "7%
 * Друг".
 */
function transition(from: number, conditions: Record<string, string | number> = {}): GroupTransition {
  return {
    order_from: from,
    order_to: from + 1,
    buyer_group_from_name: NAMES[from - 1]!,
    buyer_group_to_name: NAMES[from]!,
    transition_condition_list: Object.fromEntries(
      Object.entries(conditions).map(([name, value_from]) => [name, [{ value_from }]]),
    ),
  };
}

/** One line a group; "<" stands before the groups below the buyer's, "*" before his. */
function ladder(transitions: GroupTransition[] | undefined, current: string): string[] {
  // Each test gets a fresh service, which matters because `createGroups` adds to the list without
  // emptying it.
  const service = status();
  service.statusData = { client_group_transitions_list: transitions };
  service.currentGroup = current;
  service.createGroups();
  return service.groupsList.map(({ discount, short_group_name, ...group }) => {
    const mark = (group.is_current_group ? '*' : '') + (group.before_current_group ? '<' : '');
    return `${mark}${discount}|${short_group_name}`;
  });
}

// In the second row the step from 2 comes before the step from 1 and is passed over; the step from
// 3 then doesn't follow on either, which leaves two groups.
it.each<[what: string, transitions: GroupTransition[] | undefined, current: string, groups: string[]]>([
  [
    'goes from the lowest group up',
    [transition(1), transition(2), transition(3)],
    '7% Друг',
    ['<5%|Гость', '*7%|Друг', '10%|Свой человек', 'Легенда|'],
  ],
  [
    'passes over transitions out of turn',
    [transition(2), transition(1), transition(3)],
    '5% Гость',
    ['*5%|Гость', '7%|Друг'],
  ],
  ['is all behind an unknown group', [transition(1)], 'VIP', ['<5%|Гость', '<7%|Друг']],
  ['is empty without a first step', [transition(2)], '7% Друг', []],
  ['is empty without a record', undefined, '7% Друг', []],
])('the ladder %s', (_, transitions, current, groups) => {
  expect(ladder(transitions, current)).toEqual(groups);
});

// Kopecks are cut off, not rounded: 999.99 gives 999. An empty threshold counts as absent, so the
// search goes on to the number of purchases, and an unlisted condition gives " нет ".
it.each<[conditions: Record<string, string | number>, text: string]>([
  [{ 'Сумма оплат за все время': '999.99' }, '999 руб.'],
  [{ 'Сумма оплат за все время': 123456 }, '123 456 руб.'],
  [{ 'Кол-во покупок за все время': '12', 'Сумма оплат за все время': '' }, '12 покупок(и)'],
  [{ 'День рождения': '1' }, ' нет '],
])('%j takes "%s"', (conditions, text) => {
  expect(status().getMinConditionGroup(transition(1, conditions))).toBe(text);
});

// Four digits stay together, and at most two spaces are put in, so ten digits begin with a group
// of four.
it.each([
  ['1000', '1000'],
  ['12345.9', '12 345'],
  ['123456', '123 456'],
  ['1234567', '1 234 567'],
  ['1234567890', '1234 567 890'],
])('writes %s as %s', (amount, text) => {
  expect(status().createCorrectFormatMoney(amount)).toBe(text);
});

type Leftovers = Record<number, string | number>;

/**
 * Without leftovers `data` stays undefined, which the service treats differently from an empty
 * object.
 */
function missing(days: number, leftovers?: Leftovers): TransitionLeftover {
  const data =
    leftovers &&
    Object.fromEntries(
      Object.entries(leftovers).map(([type, leftover]) => [type, { leftovers: [{ leftover }] }]),
    );
  return { leftover_data: { leftover: { days_till_transition_ability: days, data } } };
}

// Missing amounts are rounded up, 1234.01 to 1235. Of types 6 and 2 the lower number wins, and
// type 2 counts receipts, so the word for saving up is left out.
it.each<[leftovers: Leftovers | undefined, days: number, text: string, date: string | null, word: boolean]>([
  [{ 1: 12345.5 }, 1, '12 346 руб.', '01.02.2026', true],
  [{ 1: '1234.01' }, 0, '1235 руб.', null, true],
  [{ 6: 5, 2: 3 }, 0, '3 чеков(а)', null, false],
  [undefined, 0, '0 руб.', null, true],
  [{ 1: 0 }, 0, ' - ', null, false],
  [{}, 0, ' - ', null, false],
])('%j within %i days reads "%s"', (leftovers, days, text, date, word) => {
  const service = status();
  // Placed at the end that must not be read: the way up takes the first transition, the way down
  // the last. Reading the wrong one would give "1 руб." and a date.
  const other = missing(5, { 1: 1 });
  service.getNeighbourGroupLeftover([missing(days, leftovers), other], true);
  service.getNeighbourGroupLeftover([other, missing(days, leftovers)], false);
  expect(service).toMatchObject({
    nextGroupLeftover: text,
    daysTillTransitionUp: date,
    showWordAccumulateUp: word,
    prevGroupLeftover: text,
    daysTillTransitionDown: date,
    showWordAccumulateDown: word,
  });
});
