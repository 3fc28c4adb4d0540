/*
 * Answers `get` at once from a map that `doInit` fills with the stored `SETTINGS_KEYS`. `set` and
 * `remove` change the map first and don't wait for the device; whoever needs the write done awaits
 * `StorageService.whenWritten`.
 */
import { inject, Injectable } from '@angular/core';
import { InitializableService } from '../../platform/initializable.service';
import { SETTINGS_KEYS } from './storage-keys';
import { StorageService, type StoredValue } from './storage.service';

/** The settings asked for most, kept in memory and written through; wait for `ready` before the first `get`. */
@Injectable({ providedIn: 'root' })
export class SettingsService extends InitializableService {
  private readonly storage = inject(StorageService);
  private readonly values = new Map<string, StoredValue | undefined>();

  constructor() {
    super();
  }

  override async doInit(): Promise<void> {
    await Promise.all(
      SETTINGS_KEYS.map(async (key) => {
        this.values.set(key, (await this.storage.get(this.storage.prefix + key)).value);
      }),
    );
    this.initResolve();
  }

  get(key: string): StoredValue | undefined {
    return this.values.get(key);
  }

  /**
   * A key outside `SETTINGS_KEYS` would be stored but not come back in the next run, as `doInit`
   * reads only the listed ones.
   */
  set(key: string, value: StoredValue): void {
    this.values.set(key, value);
    void this.storage.set(this.storage.prefix + key, value);
  }

  remove(key: string): void {
    this.values.delete(key);
    void this.storage.remove(this.storage.prefix + key);
  }
}
