import { inject, Injectable } from '@angular/core';
import type { StorageEngine } from '@ngxs/storage-plugin';
import { PERSISTED_STATES } from './persisted-states';
import { StorageService } from './storage.service';

/** Writes the persisted states to the device after every action. */
@Injectable({ providedIn: 'root' })
export class StateStorageEngine implements StorageEngine {
  private readonly storage = inject(StorageService);
  private readonly states = inject(PERSISTED_STATES);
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
    for (const { name } of this.states) {
      const { value } = await this.storage.get(name);
      if (typeof value === 'string') {
        stored.set(name, value);
      }
    }
    return stored;
  }
}
