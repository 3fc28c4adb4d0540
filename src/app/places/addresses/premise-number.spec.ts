/*
 * Covers a block's leading zero being dropped and a leading "к" staying in the house number.
 */
import { readPremiseNumber } from './premise-number';

it.each([
  ['12к3с1', '12', '3', '1'],
  ['12к03', '12', '3', ''],
  ['7с2', '7', '', '2'],
  ['к5', 'к5', '5', ''],
  ['7А', '7А', '', ''],
  [undefined, '', '', ''],
])('reads %s as house %s, block %s, structure %s', (premise, house, bld, str) => {
  expect(readPremiseNumber(premise)).toEqual({ house, bld, str });
});
