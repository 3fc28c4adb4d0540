import { Injectable, signal } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { SplashScreen } from '@capacitor/splash-screen';

const LONGEST_FRAME_MS = 500;

/**
 * The picture over the app while it starts: the phone's own, and beneath it, or alone in a
 * browser, that of the start page.
 */
@Injectable({ providedIn: 'root' })
export class SplashScreenDevice {
  private uncover!: () => void;
  /** Whether the first screen has come into sight. */
  readonly isUncovered = signal(false);
  /** Resolves when it does. */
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
    await painted();
    if (Capacitor.isNativePlatform()) {
      await SplashScreen.hide();
    }
    this.isUncovered.set(true);
    this.uncover();
  }

  /** Puts a fresh picture in place of the phone's own, which would go by itself too early. */
  async renew(): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      await SplashScreen.hide();
    }
    await this.show();
  }
}

/** Resolves when the screen shows what the page is now. A page in the background isn't painted at all. */
function painted(): Promise<void> {
  return new Promise((resolve) => {
    requestAnimationFrame(() => setTimeout(resolve));
    setTimeout(resolve, LONGEST_FRAME_MS);
  });
}
