import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { StatusBar } from '@capacitor/status-bar';

/** The strip with clock and battery above the app; a browser has none. */
@Injectable({ providedIn: 'root' })
export class StatusBarDevice {
  /** Takes the colour without its leading "#". */
  async setBackgroundColor(hex: string): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      await StatusBar.setBackgroundColor({ color: `#${hex}` });
    }
  }
}
