/*
 * Checks the figures on a card, the choice of cards for the block and the grouping for the sheet.
 * The `card` helper builds promotions in the backend's form, and the expected values are written
 * so that the rules can be read from the table.
 */
import type { StampsBlock } from '../../backend/types/main-page';
import { groupBySalePoint, isFull, toBlockItems } from './stamps';

/** A card with the stamps collected at each sale point. */
function card(name: string, max_value?: number, counts: Record<string, number> = {}): StampsBlock {
  // `counter` is left out altogether without a `max_value`, which is how a card without a counter
  // is played.
  return {
    type: 'shtamps',
    shtamps_options: { promotion_title: name, promotion_description: `Rules of ${name}` },
    ...(max_value !== undefined && { counter: { max_value } }),
    counter_value: Object.entries(counts).map(([sale_point_name, value]) => ({ sale_point_name, value })),
  };
}

// A card has one place fewer than its `max_value`: 6 gives 5 places, and 2 stamps on them make 40
// percent. With a `max_value` of 1 no place remains, the value drops to 0, and such a card doesn't
// count as full.
it.each<[what: string, card: StampsBlock, value: number, places: number, percent: number, isDue: boolean]>([
  ['begun', card('Кофе', 6, { Центр: 2 }), 2, 5, 40, false],
  ['full', card('Кофе', 7, { Центр: 6 }), 6, 6, 100, true],
  ['of two sale points shows the first', card('Кофе', 5, { Центр: 1, Порт: 3 }), 1, 4, 25, false],
  ['untouched', card('Кофе', 6), 0, 5, 0, false],
  ['without places', card('Кофе', 1, { Центр: 1 }), 0, 0, 0, false],
  ['without a counter', card('Кофе', undefined, { Центр: 1 }), 0, 0, 0, false],
])('a card that is %s', (_, promotion, value, places, percent, isDue) => {
  const [item] = toBlockItems([promotion]);
  expect(item).toMatchObject({ value, maxValue: places, valuePercent: percent });
  expect(isFull(value, places)).toBe(isDue);
});

it('shows the last three cards', () => {
  const cards = ['1', '2', '3', '4', '5'].map((name) => card(name, 6));
  expect(toBlockItems(cards).map(({ name }) => name)).toEqual(['3', '4', '5']);
});

// Every sale point lists every card, with 0 where nothing was collected. At "Порт" card B has 3 of
// 3 and comes before A with 0 of 2, although A was given first.
it.each<[what: string, cards: StampsBlock[], groups: Record<string, string[]>]>([
  ['no stamps yet', [card('A', 3), card('B', 4)], { 0: ['A 0/2', 'B 0/3'] }],
  ['no cards', [], {}],
  [
    'two sale points: what was begun there comes first',
    [card('A', 3, { Центр: 1 }), card('B', 4, { Центр: 2, Порт: 3 })],
    { Центр: ['A 1/2', 'B 2/3'], Порт: ['B 3/3', 'A 0/2'] },
  ],
  [
    'one name for two cards: the later one counts',
    [card('A', 3, { Центр: 1 }), card('B', 2, { Центр: 1 }), card('A', 5, { Центр: 4 })],
    { Центр: ['A 4/4', 'B 1/1'] },
  ],
  ['a stamp without a sale point', [card('A', 3, { '': 1 })], { '': ['A 1/2'] }],
])('%s', (_, cards, groups) => {
  // Shortens each card to text such as "A 1/2": stamps collected, then places.
  const found = groupBySalePoint(cards).map(({ salePoint, data }) => [
    salePoint,
    data.map(({ name, value, openedShtamps }) => `${name} ${value}/${openedShtamps.length}`),
  ]);
  // Turning the groups into an object ignores their order; the order of cards within a group is
  // still compared.
  expect(Object.fromEntries(found)).toEqual(groups);
});
