import { inject, Injectable } from '@angular/core';
import { PreferencesDevice } from '../../platform/preferences-device';
import { pageGlobals } from '../start/page-globals';
import { SETTINGS_KEYS } from './storage-keys';

/** What a read gives: "true" and "false" come back as flags, any other text unchanged. */
export type StoredValue = string | boolean;

/**
 * The one gateway to the device's store. Changes reach it one after another in the order in which
 * they were asked for, and a read sees every change asked for before it.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly device = inject(PreferencesDevice);

  /**
   * Stands before most keys, so that the data of one organization stays apart from another's.
   * Fixed for the run, also when another organization is chosen meanwhile.
   */
  readonly prefix = `${pageGlobals.ORGANIZATION_ID ?? ''}_`;

  private readonly migrated = this.migrateKeys();
  private lastWrite: Promise<unknown> = this.migrated.catch(() => undefined);

  async get(key: string): Promise<{ value: StoredValue | undefined }> {
    await this.writesSoFar();
    const text = await this.device.get(key);
    return {
      value: text === 'true' ? true : text === 'false' ? false : (text ?? undefined),
    };
  }

  set(key: string, value: unknown): Promise<void> {
    const text = typeof value === 'string' ? value : JSON.stringify(value);
    return this.write(() => this.device.set(key, text));
  }

  remove(key: string): Promise<void> {
    return this.write(() => this.device.remove(key));
  }

  /** Removes the keys that `matches` picks, as one step of the queue. */
  removeWhere(matches: (key: string) => boolean): Promise<void> {
    return this.write(async () => {
      const keys = await this.device.keys();
      await Promise.all(keys.filter(matches).map((key) => this.device.remove(key)));
    });
  }

  /** Empties the store but for the session's token. */
  clear(): Promise<void> {
    return this.removeWhere((key) => key !== `${this.prefix}token`);
  }

  async keys(): Promise<string[]> {
    await this.writesSoFar();
    return this.device.keys();
  }

  /** Resolves when nothing is left to write; whoever reloads the page waits for it. */
  async whenWritten(): Promise<void> {
    let last;
    do {
      last = this.lastWrite;
      await last;
    } while (last !== this.lastWrite);
  }

  private write(change: () => Promise<void>): Promise<void> {
    const done = this.lastWrite.then(() => this.migrated).then(change);
    this.lastWrite = done.catch(() => undefined);
    return done;
  }

  private async writesSoFar(): Promise<void> {
    await this.lastWrite;
    await this.migrated;
  }

  /** Brings keys of older versions (a leading ".", or settings without prefix) to where they are now. */
  private async migrateKeys(): Promise<void> {
    const keys = await this.device.keys();
    for (const key of keys.filter((name) => name.startsWith('.'))) {
      await this.move(key, key.slice(1));
    }
    for (const key of SETTINGS_KEYS.filter((name) => keys.includes(name))) {
      await this.move(key, this.prefix + key, unquote);
    }
  }

  private async move(from: string, to: string, convert = (text: string) => text): Promise<void> {
    await this.device.set(to, convert((await this.device.get(from)) ?? ''));
    await this.device.remove(from);
  }
}

/** Older versions stored texts as JSON, quotes and escapes included. */
function unquote(text: string): string {
  if (!text.startsWith('"')) {
    return text;
  }
  try {
    return String(JSON.parse(text));
  } catch {
    return text.slice(1, -1);
  }
}
