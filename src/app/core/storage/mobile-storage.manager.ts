import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { LoadAppState } from '../app-state/app.actions';
import type { AppStateModel } from '../app-state/app.state';
import { LoadOrderState, ResetOrderState } from '../order-state/order.actions';
import type { OrderStateModel } from '../order-state/order.state';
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

  /** Puts the persisted states back into the store; they are written again only from here on. */
  async load(): Promise<void> {
    const stored = await this.engine.init();
    this.store.dispatch([
      new LoadAppState(parse<AppStateModel>(stored.get(STORAGE_KEYS.appState))),
      new LoadOrderState(parse<OrderStateModel>(stored.get(STORAGE_KEYS.orderState))),
    ]);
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
    this.store.dispatch(new ResetOrderState());
  }
}

function parse<T>(text = '{}'): Partial<T> {
  try {
    return JSON.parse(text) as Partial<T>;
  } catch (error) {
    console.warn('[MobileStorageManager] stored state is unreadable', error);
    return {};
  }
}
