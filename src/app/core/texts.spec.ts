/*
 * Pins both cutters at their limits: at seven characters, four letters and three dots remain.
 */
import { cutNumber, cutText } from './texts';

it('cuts texts and numbers to their length', () => {
  expect(cutText('Латте', 5)).toBe('Латте');
  expect(cutText('Капучино', 7)).toBe('Капу...');
  expect(cutText(undefined, 5)).toBe('');
  expect([cutNumber('007', 5), cutNumber('123456', 5), cutNumber('', 5)]).toEqual([7, '12345', '']);
});
