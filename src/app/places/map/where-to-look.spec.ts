/*
 * Checks which place `whereToLook` picks for a buyer who is near the cafés, far from them or not
 * found.
 */
import { whereToLook } from './where-to-look';

const here = { latitude: 59.93, longitude: 30.3 };
const faraway = { latitude: 43.58, longitude: 39.72 };
const cafe = { id: 1, latitude: 59.95, longitude: 30.31, address_coord: '(30.31,59.95)' };
const inSochi = { id: 3, ...faraway, address_coord: '(39.72,43.58)' };
/**
 * The same spot as `cafe` without its id: a computed middle is bare coordinates, while the
 * fallback between two cities returns the café object itself.
 */
const place = { latitude: 59.95, longitude: 30.31 };

it.each([
  ['around the buyer', [cafe], here, here],
  ['at the cafés when he is far away', [cafe], faraway, place],
  ['at the cafés when nobody knows where he is', [cafe], null, place],
  ['at one city when there are cafés in two', [cafe, inSochi], null, cafe],
  ['around the buyer when there is no café', [{ id: 2 }], faraway, faraway],
  ['nowhere in particular', [], null, undefined],
])('looks %s', (_, points, position, result) => {
  expect(whereToLook(points, position)).toEqual(result);
});
