import { inject } from '@angular/core';
import { readJson } from '../read-json';
import { SettingsService } from './settings.service';
import type { SETTINGS_KEYS } from './storage-keys';
import { StorageService } from './storage.service';

/** One record on the device of something that moves money, food or a table. */
export interface WrittenDown<T> {
  read(): T | undefined;
  /** To be awaited before the thing is sent, and before the next step of it begins. What is empty is struck off. */
  write(record: T): Promise<void>;
  /** Its fate is known. */
  strike(): void;
}

/** For a field of a service: it outlives a lost answer and a restart, until it is struck off. */
export function writtenDown<T extends object>(key: (typeof SETTINGS_KEYS)[number]): WrittenDown<T> {
  const settings = inject(SettingsService);
  const storage = inject(StorageService);
  return {
    read: () => readJson<T>(settings.get(key)),
    async write(record) {
      if (!Object.keys(record).length) {
        settings.remove(key);
        return;
      }
      settings.set(key, JSON.stringify(record));
      if (!(await storage.whenWritten())) {
        // A full phone must not keep its owner from eating.
        console.error(`[writtenDown] ${key} is remembered until the app is closed`);
      }
    },
    strike: () => settings.remove(key),
  };
}
