import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { SplashScreen } from '@capacitor/splash-screen';

/**
 * The picture over the app while it starts: the phone's own, and beneath it, or alone in a
 * browser, that of the start page.
 */
@Injectable({ providedIn: 'root' })
export class SplashScreenDevice {
  private uncover!: () => void;
  /** Resolves when the first screen is in sight. */
  readonly uncovered = new Promise<void>((resolve) => (this.uncover = resolve));

  /** Stays until `hide`. */
  async show(): Promise<void> {
    document.documentElement.classList.add('starting');
    if (Capacitor.isNativePlatform()) {
      await SplashScreen.show({ autoHide: false });
    }
  }

  async hide(): Promise<void> {
    document.documentElement.classList.remove('starting');
    this.uncover();
    if (Capacitor.isNativePlatform()) {
      await SplashScreen.hide();
    }
  }

  /** Puts a fresh picture in place of the phone's own, which would go by itself too early. */
  async renew(): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      await SplashScreen.hide();
    }
    await this.show();
  }
}
