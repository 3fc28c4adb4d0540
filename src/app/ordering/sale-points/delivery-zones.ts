import type { GeoPoint, SalePoint } from '../../backend/types/place';
import { readJson } from '../../core/read-json';

/** Latitude and longitude, as maps take them. */
export type LatLng = [latitude: number, longitude: number];

/** A point's delivery area as the rings that a map draws. */
export function prepareDeliveryZones(zone: SalePoint['delivery_zone']): LatLng[][] {
  return readRings(zone).map((ring) =>
    ring
      .filter(({ latitude, longitude }) => latitude && longitude)
      .map(({ latitude, longitude }): LatLng => [latitude, longitude]),
  );
}

function readRings(zone: SalePoint['delivery_zone']): GeoPoint[][] {
  if (typeof zone !== 'string') {
    return zone ?? [];
  }
  const ring = readJson<GeoPoint[]>(readJson(zone));
  return Array.isArray(ring) ? [ring] : [];
}
