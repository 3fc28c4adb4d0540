/*
 * Holds the app's organization, its start status and the splash screen flags, and changes them in
 * answer to dispatched actions. Most handlers patch a single field. The status handlers, apart
 * from the one back to NotReady, go through advance(), which ignores a request that comes too
 * late. Loading an earlier run's state restores what was chosen but not how far that run had got.
 */
import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import {
  LoadAppState,
  ResetAppState,
  SetAppName,
  SetLoadingErrorState,
  SetLoadingState,
  SetMainPageLoaded,
  SetNotReadyState,
  SetOrganizationId,
  SetOrganizations,
  SetReadyToDisplayState,
  SetReadyToLoadState,
  SetSplashScreenState,
} from './app.actions';
import { LoadingStatus } from './loading-status';
import type { Organization } from './organization';

export interface AppStateModel {
  name: string;
  /** Id of the organization that the app serves, empty until one is chosen. */
  organizationId: string;
  organizations: Organization[];
  loadingStatus: LoadingStatus;
  splashScreen: boolean;
  /** Whether the main page has been shown in this run. */
  hasMainPageLoaded: boolean;
}

/**
 * Ties the state class to the selectors: both use this token, so selections are typed by the
 * model.
 */
export const APP_STATE = new StateToken<AppStateModel>('AppState');

/**
 * Serves both as the first state and as what a reset goes back to.
 */
export const defaults: AppStateModel = {
  name: 'KVR App',
  organizationId: '',
  organizations: [],
  loadingStatus: LoadingStatus.NotReady,
  splashScreen: true,
  hasMainPageLoaded: false,
};

type Context = StateContext<AppStateModel>;

/** Which organization the app serves, and how far its start has got. */
@State({ name: APP_STATE, defaults })
@Injectable()
export class AppState {
  @Action(LoadAppState)
  load(ctx: Context, { state }: LoadAppState): void {
    // These three describe the current run. They are spread after the stored state so that they
    // win: a stored ReadyToDisplay, for example, must not make a fresh start look finished.
    const { loadingStatus, splashScreen, hasMainPageLoaded } = ctx.getState();
    ctx.patchState({
      ...state,
      loadingStatus,
      splashScreen,
      hasMainPageLoaded,
    });
  }

  @Action(SetAppName)
  setName(ctx: Context): void {
    ctx.patchState({ name: 'New App Name' });
  }

  @Action(SetOrganizationId)
  setOrganizationId(ctx: Context, { organizationId }: SetOrganizationId): void {
    ctx.patchState({ organizationId });
  }

  @Action(SetOrganizations)
  setOrganizations(ctx: Context, { organizations }: SetOrganizations): void {
    // Copies the list, since the action's array is read-only and belongs to the sender.
    ctx.patchState({ organizations: [...organizations] });
  }

  @Action(ResetAppState)
  reset(ctx: Context): void {
    // Replaces the whole state, so the splash screen flag becomes true again and the organizations
    // are gone; init() in AppStateService sets them anew right afterwards.
    ctx.setState(defaults);
  }

  @Action(SetNotReadyState)
  setNotReady(ctx: Context): void {
    // Bypasses advance(), so the status can go back to the beginning from anywhere.
    ctx.patchState({ loadingStatus: LoadingStatus.NotReady });
  }

  @Action(SetReadyToLoadState)
  setReadyToLoad(ctx: Context): void {
    // Works only from NotReady; repeating it once loading has begun doesn't restart anything.
    advance(ctx, LoadingStatus.ReadyToLoad, LoadingStatus.NotReady);
  }

  @Action(SetLoadingState)
  setLoading(ctx: Context): void {
    advance(ctx, LoadingStatus.Loading, LoadingStatus.ReadyToLoad);
  }

  @Action(SetReadyToDisplayState)
  setReadyToDisplay(ctx: Context): void {
    // Allowed up to Loading, so it may also come straight from ReadyToLoad.
    advance(ctx, LoadingStatus.ReadyToDisplay, LoadingStatus.Loading);
  }

  @Action(SetLoadingErrorState)
  setLoadingError(ctx: Context): void {
    // A failure reported after the app is ready to display leaves that status alone.
    advance(ctx, LoadingStatus.LoadingError, LoadingStatus.Loading);
  }

  @Action(SetSplashScreenState)
  setSplashScreen(ctx: Context, { show }: SetSplashScreenState): void {
    ctx.patchState({ splashScreen: show });
  }

  @Action(SetMainPageLoaded)
  setMainPageLoaded(ctx: Context): void {
    // Within this class only a reset makes it false again.
    ctx.patchState({ hasMainPageLoaded: true });
  }
}

/** The start only goes forward: a status past `latest` stays. */
function advance(ctx: Context, loadingStatus: LoadingStatus, latest: LoadingStatus): void {
  // Relies on the numeric order of LoadingStatus. With `latest` at ReadyToLoad, a request for
  // Loading passes from NotReady or ReadyToLoad, but is dropped without an error from
  // ReadyToDisplay.
  if (ctx.getState().loadingStatus <= latest) {
    ctx.patchState({ loadingStatus });
  }
}
