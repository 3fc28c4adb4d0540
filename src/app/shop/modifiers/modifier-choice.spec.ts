/*
 * Fixes how the limits of modifiers are made ready and which amounts a choice begins with.
 * `modifier` and `group` build menu entries that name only the limits a case is about. `choose`
 * sends one group through `prepareModifiers` and then `initialChoice`, and returns its amounts by
 * modifier id.
 */
import type { ModifiersValue } from '../../ordering/catalog/choices';
import type { Modifier, ModifierGroup } from '../../ordering/catalog/product';
import { checkedMember, groupLimit, initialChoice, prepareModifiers } from './modifier-choice';

const modifier = (limits: Partial<Modifier> = {}, id = 'a'): Modifier => ({
  id,
  name: id,
  price: 0,
  ...limits,
});
const group = (limits: Partial<ModifierGroup>, ...modifiers: Modifier[]): ModifierGroup => ({
  id: 'milk',
  name: 'Молоко',
  childRestrictions: true,
  modifiers,
  ...limits,
});
/**
 * Reads the group by the id that `group` gives it, so a case with another id would get undefined.
 */
const choose = (of: ModifierGroup, stored?: ModifiersValue) =>
  initialChoice(prepareModifiers({ groups: [of] }), stored).groups['milk'];

// The columns are the limits given, then the expected type, minimum, maximum and default. A
// minimum of 2 without a maximum raises the maximum to 2, and a default outside the range moves to
// its nearer end: -1 becomes 1, and 9 becomes 5.
it.each<[Partial<Modifier>, string, number, number, number]>([
  [{ minAmount: 1, maxAmount: 1 }, 'checkbox', 1, 1, 1],
  [{}, 'checkbox', 0, 0, 0],
  [{ maxAmount: 3 }, 'incrementer', 0, 3, 0],
  [{ minAmount: 2 }, 'incrementer', 2, 2, 2],
  [{ minAmount: 1, maxAmount: 5, defaultAmount: -1 }, 'incrementer', 1, 5, 1],
  [{ minAmount: 1, maxAmount: 5, defaultAmount: 9 }, 'incrementer', 1, 5, 5],
])('%j makes a %s from %i to %i that starts at %i', (limits, type, minAmount, maxAmount, defaultAmount) => {
  const { single } = prepareModifiers({ single: [modifier(limits)] });
  expect(single).toMatchObject([{ type, minAmount, maxAmount, defaultAmount }]);
});

it('lets members without limits of their own be taken up to 99 times', () => {
  // Without `childRestrictions` the member's own maximum of 1 is ignored, and the group's 4 isn't
  // copied to it either.
  const free = group({ childRestrictions: false, maxAmount: 4 }, modifier({ maxAmount: 1 }));
  expect(prepareModifiers({ groups: [free] }).groups[0]).toMatchObject({
    type: 'default',
    modifiers: [{ type: 'incrementer', minAmount: 0, maxAmount: 99 }],
  });
});

const one = { minAmount: 1, maxAmount: 1 };
const [a, b] = [modifier({ maxAmount: 1 }, 'a'), modifier({ maxAmount: 1 }, 'b')];

// A stored amount is cut to the modifier's maximum, so 2 of b becomes 1. The calculated kit has
// modifier ids directly under `groups`, which the type forbids, hence the cast. A stored 0 wins
// over a default of 1, or a removed ingredient would come back.
it.each<[string, ModifierGroup, ModifiersValue | undefined, object]>([
  ['the first of a must', group(one, a, b), undefined, { a: 1, b: 0 }],
  ['none where none is needed', group({ minAmount: 0, maxAmount: 1 }, a, b), undefined, { a: 0, b: 0 }],
  ['one of several kept', group(one, a, b), { groups: { milk: { a: 0, b: 2 } } }, { a: 0, b: 1 }],
  ['what a calculated kit keeps', group(one, a, b), { groups: { b: 1 } as never }, { a: 0, b: 1 }],
  [
    'a removed ingredient as removed',
    group({ maxAmount: 2 }, modifier({ maxAmount: 1, defaultAmount: 1 })),
    { groups: { milk: { a: 0 } } },
    { a: 0 },
  ],
])('begins with %s', (_, of, stored, amounts) => {
  expect(choose(of, stored)).toEqual(amounts);
});

it('knows when a group has as few or as many as it may', () => {
  const [prepared] = prepareModifiers({ groups: [group({ minAmount: 1, maxAmount: 2 }, a, b)] }).groups;
  // One taken equals the minimum of 1; the two taken below equal the maximum of 2.
  expect(groupLimit(prepared!, { a: 1, b: 0 })).toEqual({ min: true, max: false });
  expect(groupLimit(prepared!, { a: 1, b: 1 })).toEqual({ min: false, max: true });
  expect(checkedMember(prepared!, { a: 0, b: 1 })).toBe('b');
});
