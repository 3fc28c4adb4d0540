/*
 * Checks the measuring of distances, their wording and the order of points by nearness.
 */
import { distanceText, getDistanceInMeter, orderByDistance } from './distance';

const at = (latitude: number, longitude: number) => ({ latitude, longitude });

// The rows sit at the limits: below 300 m whole metres, below 5 km tenths (1050 gives 10.5, then
// 11, then 1.1), from there whole kilometres.
it.each([
  [undefined, ''],
  [0, ''],
  [299.4, '299 м'],
  [299.6, '300 м'],
  [349, '0.3 км'],
  [1049, '1 км'],
  [1050, '1.1 км'],
  [4949, '4.9 км'],
  [4950, '5 км'],
  [5499, '5 км'],
  [5500, '6 км'],
])('%s metres read "%s"', (metres, text) => {
  expect(distanceText(metres)).toBe(text);
});

// A hundredth of a degree along the equator is about 1112 m; the second pair lies almost opposite
// each other.
it('measures along the globe, also to its other side', () => {
  expect(getDistanceInMeter(at(0, 0), at(0, 0.01))).toBeCloseTo(1112.3, 1);
  expect(getDistanceInMeter(at(10, 0), at(-10, 179)) / 1000).toBeCloseTo(19911, 0);
});

// "unknown" has a latitude only, which is no place. Without a position the given order stays.
it('puts the nearest first and points without a place last, in their order', () => {
  const points = [
    { id: 'far', ...at(59.94, 30.3) },
    { id: 'nowhere' },
    { id: 'near', ...at(59.931, 30.3) },
    { id: 'unknown', latitude: 59.93 },
  ];
  const ids = (position: Parameters<typeof orderByDistance>[1]) =>
    orderByDistance(points, position).map(({ id }) => id);
  expect(ids(at(59.93, 30.3))).toEqual(['near', 'far', 'nowhere', 'unknown']);
  expect(ids(null)).toEqual(['far', 'nowhere', 'near', 'unknown']);
});
