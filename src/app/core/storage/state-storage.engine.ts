import { inject, Injectable } from '@angular/core';
import type { StorageEngine } from '@ngxs/storage-plugin';
import { STORAGE_KEYS } from './storage-keys';
import { StorageService } from './storage.service';

/** Writes the persisted states to the device after every action. */
@Injectable({ providedIn: 'root' })
export class StateStorageEngine implements StorageEngine {
  private readonly storage = inject(StorageService);
  private readonly statesToInit = [STORAGE_KEYS.appState, STORAGE_KEYS.orderState];
  private writing = false;

  /** The device answers too late for the store's own start; `MobileStorageManager` brings the states back. */
  getItem(): null {
    return null;
  }

  setItem(state: string, text: string): void {
    if (this.writing) {
      void this.storage.set(state, text);
    }
  }

  /** From here on states are written; earlier the defaults would replace what an earlier run has stored. */
  startWriting(): void {
    this.writing = true;
  }

  /** The stored text of every persisted state that has one. */
  async init(): Promise<Map<string, string>> {
    const stored = new Map<string, string>();
    for (const state of this.statesToInit) {
      const { value } = await this.storage.get(state);
      if (typeof value === 'string') {
        stored.set(state, value);
      }
    }
    return stored;
  }
}
