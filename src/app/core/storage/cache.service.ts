import { inject, Injectable } from '@angular/core';
import { SETTINGS_KEYS } from './storage-keys';
import { StorageService, type StoredValue } from './storage.service';

/** Keeps backend answers on the device, behind the organization's prefix. */
@Injectable({ providedIn: 'root' })
export class CacheService {
  private readonly storage = inject(StorageService);

  async get(key: string): Promise<StoredValue | undefined> {
    return (await this.storage.get(this.storage.prefix + key)).value;
  }

  /** Stores the value as it is at this moment; later changes of the record don't reach the store. */
  set(key: string, value: unknown): Promise<void> {
    return this.storage.set(this.storage.prefix + key, encode(key, value));
  }

  remove(key: string): Promise<void> {
    return this.storage.remove(this.storage.prefix + key);
  }

  /** Forgets everything whose key begins like this, but for one. */
  removeOthers(keptKey: string, beginning: string): Promise<void> {
    const { prefix } = this.storage;
    return this.storage.removeWhere((key) => key.startsWith(prefix + beginning) && key !== prefix + keptKey);
  }

  /** Forgets every answer that may belong to the buyer: all but those of "app-start". */
  removeBuyerAnswers(): Promise<void> {
    const { prefix } = this.storage;
    const settings = new Set<string>(SETTINGS_KEYS.map((key) => prefix + key));
    return this.storage.removeWhere(
      (key) => key.startsWith(prefix) && !key.startsWith(`${prefix}app-start`) && !settings.has(key),
    );
  }
}

function encode(key: string, value: unknown): string {
  if (typeof value === 'string' || typeof value === 'number') {
    return String(value);
  }
  if (typeof value !== 'object' || value === null) {
    return '';
  }
  try {
    return JSON.stringify(value);
  } catch (error) {
    console.warn(`[CacheService] SET error for key ${key} and value ${String(value)}`, error);
    return '';
  }
}
