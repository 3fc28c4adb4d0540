import { Injectable } from '@angular/core';
import { AppLauncher } from '@capacitor/app-launcher';
import { Browser } from '@capacitor/browser';
import { Capacitor } from '@capacitor/core';

/** They carry code that would run as the app itself, or read the phone's files. */
export const REFUSED_SCHEMES = ['javascript:', 'vbscript:', 'data:', 'file:', 'blob:'];

/** Whether an address that came with backend texts may be opened; those of other apps may. */
export function mayOpen(url: string): boolean {
  try {
    return !REFUSED_SCHEMES.includes(new URL(url, location.href).protocol);
  } catch {
    return false;
  }
}

/** Opens addresses outside the app's own screens. */
@Injectable({ providedIn: 'root' })
export class BrowserDevice {
  /** Over the app, in the phone's in-app browser; resolves once it is open. */
  async openInApp(url: string): Promise<void> {
    if (mayOpen(url)) {
      await Browser.open({ url });
    }
  }

  /** In the app that the address belongs to: the system browser, maps, the phone. */
  async openExternal(url: string): Promise<void> {
    if (!mayOpen(url)) {
      return;
    }
    if (Capacitor.isNativePlatform()) {
      await AppLauncher.openUrl({ url });
    } else {
      window.open(url, '_blank', 'noopener');
    }
  }
}
