import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { PERSISTED_STATES } from './persisted-states';
import { StateStorageEngine } from './state-storage.engine';
import { SettingsService } from './settings.service';
import { SETTINGS_KEYS, STORAGE_KEYS } from './storage-keys';
import { StorageService } from './storage.service';

/** Brings back what an earlier run has stored, and forgets it when the organization changes. */
@Injectable({ providedIn: 'root' })
export class MobileStorageManager {
  private readonly store = inject(Store);
  private readonly engine = inject(StateStorageEngine);
  private readonly storage = inject(StorageService);
  private readonly settings = inject(SettingsService);
  private readonly states = inject(PERSISTED_STATES);

  /** Puts the persisted states back into the store; they are written again only from here on. */
  async load(): Promise<void> {
    const stored = await this.engine.init();
    this.store.dispatch(this.states.map(({ name, load }) => load(parse(stored.get(name)))));
    this.engine.startWriting();
  }

  /** Forgets what belongs to one organization, but for the session's token. */
  async clear(): Promise<void> {
    // Those in memory would come back with their next change.
    SETTINGS_KEYS.filter((key) => key !== 'token').forEach((key) => this.settings.remove(key));
    const { prefix } = this.storage;
    const unprefixed: string[] = [STORAGE_KEYS.cityId, STORAGE_KEYS.offlineCodes];
    await this.storage.removeWhere(
      (key) => unprefixed.includes(key) || (key.startsWith(prefix) && key !== `${prefix}token`),
    );
    this.store.dispatch(this.states.flatMap(({ forget }) => forget?.() ?? []));
  }

  /** As `clear`, just before the app starts anew for another organization: late answers of this one are dropped. */
  async leave(): Promise<void> {
    const cleared = this.clear();
    this.storage.writeOnly(this.states.map(({ name }) => name));
    await cleared;
  }
}

/** A field that holds nothing keeps its default. */
function parse(text = '{}'): object {
  try {
    const fields = Object.entries(JSON.parse(text) as object);
    return Object.fromEntries(fields.filter(([, value]) => value !== null));
  } catch (error) {
    console.warn('[MobileStorageManager] stored state is unreadable', error);
    return {};
  }
}
