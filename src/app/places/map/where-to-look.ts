import type { GeoPoint, SalePoint } from '../../backend/types/place';
import { getDistanceInMeter, hasPlace } from '../../ordering/sale-points/distance';
import { centreOf } from '../../ordering/sale-points/sale-points';

/** Farther from every café than this, the buyer would look at an empty map around him. */
const FAR_M = 30_000;

/** Where a map with these cafés begins: around the buyer, unless they are all far away from him. */
export function whereToLook(
  points: readonly SalePoint[],
  position: GeoPoint | null | undefined,
): GeoPoint | undefined {
  const places = points.filter(hasPlace);
  const hasCafe = (centre: GeoPoint) => places.some((place) => getDistanceInMeter(centre, place) < FAR_M);
  if (position && (!places.length || hasCafe(position))) {
    return position;
  }
  const middle = centreOf(points);
  // Between two cities there is nothing to see.
  return middle && (!places.length || hasCafe(middle)) ? middle : places[0];
}
