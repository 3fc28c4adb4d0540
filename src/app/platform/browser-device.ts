import { Injectable } from '@angular/core';
import { AppLauncher } from '@capacitor/app-launcher';
import { Browser } from '@capacitor/browser';
import { Capacitor } from '@capacitor/core';

/** Opens addresses outside the app's own screens. */
@Injectable({ providedIn: 'root' })
export class BrowserDevice {
  /** Over the app, in the phone's in-app browser; resolves once it is open. */
  async openInApp(url: string): Promise<void> {
    await Browser.open({ url });
  }

  /** In the app that the address belongs to: the system browser, maps, the phone. */
  async openExternal(url: string): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      await AppLauncher.openUrl({ url });
    } else {
      window.open(url, '_blank', 'noopener');
    }
  }
}
