import { Injectable } from '@angular/core';
import { SplashScreen } from '@capacitor/splash-screen';

/** The picture over the app while it starts; a browser has none. */
@Injectable({ providedIn: 'root' })
export class SplashScreenDevice {
  /** Stays until `hide`. */
  show(): Promise<void> {
    return SplashScreen.show({ autoHide: false });
  }

  hide(): Promise<void> {
    return SplashScreen.hide();
  }
}
