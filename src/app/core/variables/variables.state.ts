/*
 * Keeps the text variables as one flat record in the NGXS store, empty at the start.
 */
import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import type { TextVariables } from '../../backend/types/app-start';
import { SetVariables } from './variables.actions';

export const VARIABLES_STATE = new StateToken<TextVariables>('VariablesState');

export const defaults: TextVariables = {};

@State({ name: VARIABLES_STATE, defaults })
@Injectable()
export class VariablesState {
  @Action(SetVariables)
  setVariables(ctx: StateContext<TextVariables>, { variables }: SetVariables): void {
    // Merges: keys in the action overwrite the stored ones, and keys left out keep their old text.
    ctx.patchState(variables);
  }
}
