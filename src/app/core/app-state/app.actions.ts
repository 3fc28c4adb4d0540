/*
 * Lists the changes that can be asked of the app state. An action carries data only where its
 * handler can't know the new value by itself; the others are bare signals. The store finds the
 * handler by the static `type` text, so each text has to stay unique.
 */
import type { AppStateModel } from './app.state';
import type { Organization } from './organization';

/** An earlier run's state has been read from the device. */
export class LoadAppState {
  static readonly type = '[App] Load state';
  constructor(readonly state: Partial<AppStateModel>) {}
}

/**
 * Carries no name: the handler writes a fixed one.
 */
export class SetAppName {
  static readonly type = '[App] Set name';
}

export class SetOrganizationId {
  static readonly type = '[App] Set organization ID';
  constructor(readonly organizationId: string) {}
}

export class SetOrganizations {
  static readonly type = '[App] Set organizations';
  constructor(readonly organizations: readonly Organization[]) {}
}

/**
 * Also empties the list of organizations, so whoever dispatches it has to set the list again.
 */
export class ResetAppState {
  static readonly type = '[App] Reset state';
}

/**
 * Unlike the other status actions, it applies from any status.
 */
export class SetNotReadyState {
  static readonly type = '[App] Set Not Ready state';
}

export class SetReadyToLoadState {
  static readonly type = '[App] Set Ready To Load state';
}

export class SetLoadingState {
  static readonly type = '[App] Set Loading state';
}

export class SetReadyToDisplayState {
  static readonly type = '[App] Set Ready To Display state';
}

export class SetLoadingErrorState {
  static readonly type = '[App] Set Loading Error state 😢';
}

export class SetSplashScreenState {
  static readonly type = '[App] Set splash screen display status';
  constructor(readonly show: boolean) {}
}

export class SetMainPageLoaded {
  static readonly type = '[App] Set main page as loaded';
}
