import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { filter, map, type Observable } from 'rxjs';

import { pluginEvents } from './plugin-events';
import { App } from './start-plugins';

/** The app as the phone sees it: in front or in the background, opened by a link, closed. */
@Injectable({ providedIn: 'root' })
export class AppDevice {
  readonly stateChange: Observable<{ isActive: boolean }> = pluginEvents((next) =>
    App.addListener('appStateChange', next),
  );

  /** The guest has come back to the app, after a moment or after days; the start is no return. */
  readonly returned: Observable<void> = this.stateChange.pipe(
    filter(({ isActive }) => isActive),
    map(() => undefined),
  );

  /** Links that lead into the app; the one that started it comes to the first subscriber. */
  readonly urlOpen: Observable<{ url: string }> = pluginEvents((next) => App.addListener('appUrlOpen', next));

  /** Closes the app. A page cannot close its own browser tab, so there nothing happens. */
  async exit(): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      await App.exitApp();
    }
  }
}
