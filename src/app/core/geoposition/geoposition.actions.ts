/*
 * Carries the next position to the store, or null for none.
 */
import type { GeoPosition } from './geoposition.state';

export class SetGeoposition {
  static readonly type = '[Geoposition] Set geoposition';
  constructor(readonly item: GeoPosition | null) {}
}
