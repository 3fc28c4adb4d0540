import { inject, Injectable } from '@angular/core';
import { createSelector, Store } from '@ngxs/store';
import { SetMainPageLoaded, SetSplashScreenState } from './app.actions';
import { APP_STATE } from './app.state';

/** Whether the splash screen covers the app, and whether the main page has been seen behind it. */
@Injectable({ providedIn: 'root' })
export class AppLoadingStateService {
  private readonly store = inject(Store);

  readonly splashScreenState = this.store.select(createSelector([APP_STATE], (state) => state.splashScreen));
  readonly hasMainPageLoaded = this.store.select(
    createSelector([APP_STATE], (state) => state.hasMainPageLoaded),
  );

  setSplashScreenState(show: boolean): void {
    this.store.dispatch(new SetSplashScreenState(show));
  }

  setMainPageLoadedState(): void {
    this.store.dispatch(new SetMainPageLoaded());
  }
}
