import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import { SetVariables } from './variables.actions';

/** Texts of the organization by their dotted key, such as "sign-up.header.title". */
export type TextVariables = Record<string, string>;

export const VARIABLES_STATE = new StateToken<TextVariables>('VariablesState');

export const defaults: TextVariables = {};

@State({ name: VARIABLES_STATE, defaults })
@Injectable()
export class VariablesState {
  @Action(SetVariables)
  setVariables(ctx: StateContext<TextVariables>, { variables }: SetVariables): void {
    ctx.patchState(variables);
  }
}
