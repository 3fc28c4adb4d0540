import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Keyboard } from '@capacitor/keyboard';
import { NEVER, type Observable } from 'rxjs';

import { pluginEvents } from './plugin-events';

/** The on-screen keyboard coming and going; a browser tells nothing of it. */
@Injectable({ providedIn: 'root' })
export class KeyboardDevice {
  private readonly isNative = Capacitor.isNativePlatform();

  readonly willShow: Observable<{ keyboardHeight: number }> = this.isNative
    ? pluginEvents((next) => Keyboard.addListener('keyboardWillShow', next))
    : NEVER;

  readonly willHide: Observable<void> = this.isNative
    ? pluginEvents((next) => Keyboard.addListener('keyboardWillHide', next))
    : NEVER;

  readonly didHide: Observable<void> = this.isNative
    ? pluginEvents((next) => Keyboard.addListener('keyboardDidHide', next))
    : NEVER;

  /** Takes the keyboard away, for a search that is over. */
  async hide(): Promise<void> {
    if (this.isNative) {
      await Keyboard.hide();
    }
  }
}
