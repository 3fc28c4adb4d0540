import type { CityDesign } from './cities.mts';
import type { Spot } from './shapes.mts';

export interface GeoPoint {
  readonly latitude: number;
  readonly longitude: number;
}

type Middle = Pick<CityDesign, 'latitude' | 'longitude'>;

/** Place on a map of the whole world, from 0 to 1 both ways, as web maps are cut. */
export function toWorld({ latitude, longitude }: GeoPoint): Spot {
  const sine = Math.sin((latitude * Math.PI) / 180);
  return [longitude / 360 + 0.5, 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)];
}

/** Metres around the whole map at a city's latitude. */
export function worldMetres({ latitude }: Middle): number {
  return 40_075_017 * Math.cos((latitude * Math.PI) / 180);
}

export function toGeo(city: Middle, [x, y]: Spot): GeoPoint {
  const [left, top] = toWorld(city);
  const metres = worldMetres(city);
  const north = Math.PI * (1 - 2 * (top - y / metres));
  return {
    latitude: round((Math.atan(Math.sinh(north)) * 180) / Math.PI),
    longitude: round((left + x / metres - 0.5) * 360),
  };
}

export function toSpot(city: Middle, point: GeoPoint): Spot {
  const [left, top] = toWorld(city);
  const [x, y] = toWorld(point);
  const metres = worldMetres(city);
  return [(x - left) * metres, (top - y) * metres];
}

/** About ten centimetres. */
function round(degrees: number): number {
  return Math.round(degrees * 1e6) / 1e6;
}
