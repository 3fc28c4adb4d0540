/*
 * Pins down the edge cases of the text helpers: Russian plural forms, phone grouping and
 * splitting.
 */
import { num2str, phone2, splitWord } from './card-texts';

it.each([
  [[1, 21], 'балл'],
  [[2, 22], 'балла'],
  [[0, 5, 11, 12, 111, 1000], 'баллов'],
])('%j take "%s"', (counts, form) => {
  for (const count of counts) {
    expect(num2str(count, ['балл', 'балла', 'баллов'])).toBe(form);
  }
});

// Ten digits don't fill the pattern's eleven places and come back unchanged; a twelfth digit is
// dropped.
it.each([
  ['9000000001', '9000000001'],
  ['79000000001', '+7  900 000 00 01'],
  ['790000000012', '+7  900 000 00 01'],
])('writes the phone %s as "%s"', (phone, text) => expect(phone2(phone)).toBe(text));

it('keeps the blank before a group name as an empty word', () =>
  expect(splitWord(' Друг 7%')).toEqual(['', 'Друг', '7%']));
