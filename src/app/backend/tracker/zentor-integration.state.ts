/*
 * Keeps one nullable key in the NGXS store: the action replaces it, the selector reads it back.
 */
import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';

import { SetKey } from './zentor-integration.actions';

export interface ZentorIntegrationStateModel {
  /** Key of the organization's project in the tracker; without one nothing is tracked. */
  zentor_project_key: string | null;
}

export const defaults: ZentorIntegrationStateModel = { zentor_project_key: null };

@State<ZentorIntegrationStateModel>({ name: 'ZentorIntegrationState', defaults })
@Injectable()
export class ZentorIntegrationState {
  @Selector()
  static zentorIntegrationKey(state: ZentorIntegrationStateModel): string | null {
    return state.zentor_project_key;
  }

  @Action(SetKey)
  setKey(ctx: StateContext<ZentorIntegrationStateModel>, { zentor_project_key }: SetKey): void {
    // Replaces the whole state, so a field added to the model has to be set here too.
    ctx.setState({ zentor_project_key });
  }
}
