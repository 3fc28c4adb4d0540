import { Injectable } from '@angular/core';
import { SplashScreen } from '@capacitor/splash-screen';

/**
 * The picture over the app while it starts: the phone's own, and beneath it, or alone in a
 * browser, that of the start page.
 */
@Injectable({ providedIn: 'root' })
export class SplashScreenDevice {
  /** Stays until `hide`. */
  async show(): Promise<void> {
    document.documentElement.classList.add('starting');
    await SplashScreen.show({ autoHide: false });
  }

  async hide(): Promise<void> {
    document.documentElement.classList.remove('starting');
    await SplashScreen.hide();
  }
}
