/*
 * Holds a single position in the store, null until the first SetGeoposition arrives. Each such
 * action replaces the one before, so no history is kept.
 */
import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import { SetGeoposition } from './geoposition.actions';

export interface GeoPosition {
  latitude: number;
  longitude: number;
  /** Metres. */
  accuracy?: number;
}

export interface GeopositionModel {
  geoPosition: GeoPosition | null;
}

export const GEOPOSITION_STATE = new StateToken<GeopositionModel>('GeopositionState');

export const defaults: GeopositionModel = { geoPosition: null };

/** Where the device was last seen. */
@State({ name: GEOPOSITION_STATE, defaults })
@Injectable()
export class GeopositionState {
  @Action(SetGeoposition)
  setGeoPosition(ctx: StateContext<GeopositionModel>, { item }: SetGeoposition): void {
    // The position is replaced whole: one without accuracy doesn't inherit the accuracy of the
    // last.
    ctx.patchState({ geoPosition: item });
  }
}
