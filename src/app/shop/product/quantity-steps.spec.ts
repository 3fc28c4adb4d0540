/*
 * Checks how a change of quantity is split into steps, with decimals that add up and nothing for
 * zero or less.
 */
import { quantitySteps } from './quantity-steps';

it.each([
  [2, 1, 0, [1, 1]],
  [2, 0.5, 1, [1, 0.5, 0.5]],
  [3, 1, 3, [3]],
  [0.3, 0.1, 0, [0.1, 0.1, 0.1]],
  [0, 1, 2, []],
  [-2, 1, 0, []],
])('%f in steps of %f, at least %f: %j', (difference, step, least, steps) => {
  expect(quantitySteps(difference, step, least)).toEqual(steps);
});
