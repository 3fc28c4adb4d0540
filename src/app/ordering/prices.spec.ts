/*
 * Pins down how a price line is written for weights, pieces, services and a missing unit type.
 */
import { priceLine } from './prices';

// The second row names no unit type and reads like a weight, with two digits after the point.
it.each([
  [{ unit_type: 'weight', quantity: 0.5, price: 150, amount: 75 }, '0.50 x 150 ₽'],
  [{ quantity: 2, price: 150, amount: 300 }, '2.00 x 150 ₽'],
  [{ unit_type: 'piece', quantity: '1', price: 150, amount: 150 }, '150 ₽'],
  [{ unit_type: 'piece', quantity: '2', price: 150, amount: 300 }, '2 x 150 ₽'],
  [{ unit_type: 'service', quantity: 2, price: 150, amount: 300 }, '300.00 ₽'],
])('writes the price line of %o', (item, line) => {
  expect(priceLine(item)).toBe(line);
});
