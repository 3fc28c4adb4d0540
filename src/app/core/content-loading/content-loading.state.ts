/*
 * Keeps one loading flag in the NGXS store, which one action sets and the other clears. It is a
 * flag and not a counter: when two loads overlap, the first SetContentIsLoaded clears it for both.
 */
import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import { SetContentIsLoaded, SetContentIsLoading } from './content-loading.actions';

export interface ContentLoadingModel {
  isLoading: boolean;
}

export const CONTENT_LOADING_STATE = new StateToken<ContentLoadingModel>('ContentLoadingState');

export const defaults: ContentLoadingModel = { isLoading: false };

/** Whether a page's content is on its way. */
@State({ name: CONTENT_LOADING_STATE, defaults })
@Injectable()
export class ContentLoadingState {
  @Action(SetContentIsLoading)
  setIsLoading(ctx: StateContext<ContentLoadingModel>): void {
    ctx.patchState({ isLoading: true });
  }

  @Action(SetContentIsLoaded)
  setIsLoaded(ctx: StateContext<ContentLoadingModel>): void {
    ctx.patchState({ isLoading: false });
  }
}
