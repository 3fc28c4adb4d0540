import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Preferences } from './start-plugins';

/** The device's key-value store, all texts; in a browser its local storage. */
@Injectable({ providedIn: 'root' })
export class PreferencesDevice {
  /** Earlier versions of the app kept their values in this group. */
  private readonly opened = Preferences.configure({ group: 'NativeStorage' });

  async get(key: string): Promise<string | null> {
    await this.opened;
    return (await Preferences.get({ key })).value;
  }

  async set(key: string, value: string): Promise<void> {
    await this.opened;
    await Preferences.set({ key, value });
    // Some browsers take everything and keep nothing.
    if (!Capacitor.isNativePlatform() && (await this.get(key)) !== value) {
      throw new Error(`the browser has not kept ${key}`);
    }
  }

  async remove(key: string): Promise<void> {
    await this.opened;
    await Preferences.remove({ key });
  }

  async clear(): Promise<void> {
    await this.opened;
    await Preferences.clear();
  }

  async keys(): Promise<string[]> {
    await this.opened;
    return (await Preferences.keys()).keys;
  }
}
