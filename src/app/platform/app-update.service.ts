import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

interface AppUpdatePlugin {
  getAppUpdateInfo(): Promise<{
    /** 2: the store has a newer version. */
    updateAvailability: number;
    immediateUpdateAllowed?: boolean;
  }>;
  performImmediateUpdate(): Promise<unknown>;
}

const UPDATE_AVAILABLE = 2;
const AppUpdate = registerPlugin<AppUpdatePlugin>('AppUpdate');

/** Lets the store replace the app without leaving it. */
@Injectable({ providedIn: 'root' })
export class AppUpdateService {
  /** Starts the update when the store offers one that may run at once. */
  async inAppUpdate(): Promise<void> {
    if (!Capacitor.isPluginAvailable('AppUpdate')) {
      return;
    }
    try {
      const info = await AppUpdate.getAppUpdateInfo();
      if (info.updateAvailability === UPDATE_AVAILABLE && info.immediateUpdateAllowed) {
        await AppUpdate.performImmediateUpdate();
      }
    } catch (error) {
      console.warn('[AppUpdateService] no update:', error);
    }
  }
}
