import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import type { Product } from '../catalog/product';
import { SetModifiers } from './modifiers.actions';

/** Names and prices of a product's modifiers, as the catalog gives them. */
export type ModifiersInfo = Product['modifiers_info'];

export interface ModifiersModel {
  /** By product id. */
  modifiers: Record<string, ModifiersInfo>;
}

export const MODIFIERS_STATE = new StateToken<ModifiersModel>('ModifiersState');

export const defaults: ModifiersModel = { modifiers: {} };

/** Remembers what the modifiers of the products seen in this run are called. */
@State({ name: MODIFIERS_STATE, defaults })
@Injectable()
export class ModifiersState {
  @Action(SetModifiers)
  setModifiers(ctx: StateContext<ModifiersModel>, { productId, modifier }: SetModifiers): void {
    ctx.patchState({
      modifiers: { ...ctx.getState().modifiers, [productId]: modifier },
    });
  }
}
