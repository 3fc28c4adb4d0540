import type { GeoPoint, SalePoint } from '../../backend/types/place';

const EARTH_RADIUS_M = 6372795;

/** Metres between two points along the surface of the globe. */
export function getDistanceInMeter(from: GeoPoint, to: GeoPoint): number {
  const lat1 = toRadians(from.latitude);
  const lat2 = toRadians(to.latitude);
  const turn = toRadians(to.longitude - from.longitude);
  const y = Math.hypot(
    Math.cos(lat2) * Math.sin(turn),
    Math.cos(lat1) * Math.sin(lat2) - Math.sin(lat1) * Math.cos(lat2) * Math.cos(turn),
  );
  const x = Math.sin(lat1) * Math.sin(lat2) + Math.cos(lat1) * Math.cos(lat2) * Math.cos(turn);
  return Math.atan2(y, x) * EARTH_RADIUS_M;
}

/** "120 м", "1.2 км", "12 км"; nothing for a distance that is missing or 0. */
export function distanceText(metres: number | null | undefined): string {
  if (!metres) {
    return '';
  }
  if (metres < 300) {
    return `${Math.round(metres)} м`;
  }
  return `${metres < 5000 ? Math.round(metres / 100) / 10 : Math.round(metres / 1000)} км`;
}

/** The points with their distance, nearest first; points without a place keep their order at the end. */
export function orderByDistance<T extends SalePoint>(
  points: readonly T[],
  position: GeoPoint | null | undefined,
): (T & { distance?: number })[] {
  if (!position) {
    return [...points];
  }
  const distance = (point: T) => (hasPlace(point) ? getDistanceInMeter(position, point) : undefined);
  return points
    .map((point) => ({ ...point, distance: distance(point) }))
    .sort((one, other) => (one.distance || Infinity) - (other.distance || Infinity) || 0);
}

/** Whether the point can be shown on a map. */
export function hasPlace<T extends { latitude?: number; longitude?: number }>(
  point: T,
): point is T & GeoPoint {
  return !!point.latitude && !!point.longitude;
}

function toRadians(degrees: number): number {
  return (degrees * Math.PI) / 180;
}
