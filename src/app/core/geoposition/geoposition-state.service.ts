/*
 * Hands a position to the store as an action, which GeopositionState then writes into its state;
 * null clears what was remembered.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { SetGeoposition } from './geoposition.actions';
import type { GeoPosition } from './geoposition.state';

/** Remembers where the device was last seen. */
@Injectable({ providedIn: 'root' })
export class GeopositionStateService {
  private readonly store = inject(Store);

  setGeoPosition(position: GeoPosition | null): void {
    this.store.dispatch(new SetGeoposition(position));
  }
}
