/*
 * The larger side sets the scale, 100 / 300 for the first row, and a size that fits isn't
 * enlarged.
 */
import { fitSize } from './fit-size';

it.each([
  [300, 150, 100, 100, 50],
  [80, 60, 100, 80, 60],
  [120, 120, 100, 100, 100],
  [150, 300, 200, 100, 200],
])('fits %i × %i into %i', (width, height, largest, toWidth, toHeight) => {
  expect(fitSize({ width, height }, largest)).toEqual({ width: toWidth, height: toHeight });
});
