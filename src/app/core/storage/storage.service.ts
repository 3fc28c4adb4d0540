import { inject, Injectable } from '@angular/core';
import { pageGlobals } from '../../platform/page-globals';
import { DeviceStore } from './device-store';
import { OtherTabs } from './other-tabs';
import {
  isBuyersAnswer,
  isBuyersSetting,
  isShownAtStart,
  SETTINGS_KEYS,
  START_PARAMETER_PREFIX,
  STORAGE_KEYS,
} from './storage-keys';

/** Stands before the names of drawers. */
const DRAWER = 'preview_';
/** Under this key a drawer tells when it was last opened. */
const OPENED = 'opened';

/** What a read gives: "true" and "false" come back as flags, any other text unchanged. */
export type StoredValue = string | boolean;

/**
 * The one gateway to the device's store. Changes reach it one after another in the order in which
 * they were asked for, and a read sees every change asked for before it.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly device = inject(DeviceStore);
  private readonly tabs = inject(OtherTabs);

  /**
   * Stands before most keys, so that the data of one organization stays apart from another's.
   * Fixed for the run, also when another organization is chosen meanwhile.
   */
  readonly prefix = `${pageGlobals.ORGANIZATION_ID ?? ''}_`;

  /** Stands before every key while the app shows another buyer's session. */
  private drawer = '';
  /** What may still be written, if not everything. */
  private writable?: readonly string[];
  private isBuyerGone = false;

  private readonly migrated = this.migrateKeys();
  private lastWrite: Promise<unknown> = this.migrated.catch(() => undefined);

  async get(key: string): Promise<{ value: StoredValue | undefined }> {
    await this.writesSoFar();
    const text = await this.device.get(this.place(key));
    this.tabs.hasRead(this.nameOf(key), this.place(key), text);
    return { value: decode(text) };
  }

  set(key: string, value: unknown): Promise<void> {
    const text = typeof value === 'string' ? value : JSON.stringify(value);
    if (this.writable && !this.writable.includes(key)) {
      return Promise.resolve();
    }
    const place = this.place(key);
    // The next start begins with what everybody sees, asked for after he has gone.
    const isTooLate = this.isBuyerGone && this.isBuyers(key) && !isShownAtStart(key);
    return this.write(async () => {
      const name = this.nameOf(key);
      const isRefused = isTooLate || (await this.isOthers(key, place, text));
      if (isRefused && !(await this.tabs.isNextStep(name, place, text))) {
        return;
      }
      await this.device.set(place, text);
      this.tabs.hasWritten(name, place, text);
    });
  }

  remove(key: string): Promise<void> {
    const place = this.place(key);
    return this.write(async () => {
      if (!(await this.isOthers(key, place))) {
        await this.drop(key, place);
      }
    });
  }

  /** Removes the keys that `matches` picks, as one step of the queue. */
  removeWhere(matches: (key: string) => boolean): Promise<void> {
    return this.write(async () => {
      const isOvertaken = await this.tabs.haveGoneOn();
      const keys = (await this.placed()).filter(
        (key) => matches(key) && !(isOvertaken && this.isShared(key)),
      );
      await Promise.all(keys.map((key) => this.drop(key, this.place(key))));
    });
  }

  /** Empties the store but for the session's token and the forms that may still have to be sent. */
  clear(): Promise<void> {
    return this.removeWhere((key) => key !== `${this.prefix}token` && !key.startsWith(STORAGE_KEYS.sentForm));
  }

  async keys(): Promise<string[]> {
    await this.writesSoFar();
    return this.placed();
  }

  /**
   * Keeps everything from here on apart, in a drawer of that buyer's own: the app shows his session
   * on a device that isn't his. Without a name the device's own data serves.
   */
  openDrawer(name?: string): void {
    this.drawer = name ? `${DRAWER}${name}_` : '';
  }

  /** Forgets the buyers whose sessions were shown before, or only those whom nobody has shown for so long. */
  emptyOtherDrawers(idleMs = 0): void {
    const { drawer } = this;
    void this.write(async () => {
      const inUse = drawer ? [drawer] : [];
      const keys = (await this.migrated).filter((key) => key.startsWith(DRAWER));
      for (const key of idleMs ? keys.filter((name) => name.endsWith(OPENED)) : []) {
        if (Date.now() - Number(await this.device.get(key)) < idleMs) {
          inUse.push(key.slice(0, -OPENED.length));
        }
      }
      const left = keys.filter((key) => !inUse.some((name) => key.startsWith(name)));
      await Promise.all(left.map((key) => this.device.remove(key)));
      if (drawer && idleMs) {
        await this.device.set(drawer + OPENED, String(Date.now()));
      }
    });
  }

  /** Writes nothing else in this run: what is still under way belongs to what has just been left behind. */
  writeOnly(keys: readonly string[]): void {
    this.writable = keys;
  }

  /** The buyer has signed out, and the app starts anew: an answer that is still on its way leaves nothing of his. */
  keepOutBuyer(): void {
    this.isBuyerGone = true;
  }

  /**
   * Whether the guest has gone on in another tab. Then this one no longer changes anything of his, neither here nor
   * at the backend, until it has started anew.
   */
  async isOvertaken(): Promise<boolean> {
    let isOvertaken = false;
    if (this.tabs.arePossible) {
      await this.write(async () => (isOvertaken = await this.tabs.haveGoneOn()));
    }
    return isOvertaken;
  }

  /**
   * Resolves when nothing is left to write; whoever reloads the page waits for it. False when the device has
   * not taken everything: then it holds for this run only.
   */
  async whenWritten(): Promise<boolean> {
    let last;
    do {
      last = this.lastWrite;
      await last;
    } while (last !== this.lastWrite);
    return this.device.isComplete;
  }

  /** Whether another tab knows better what stands there. */
  private async isOthers(key: string, place: string, text?: string): Promise<boolean> {
    return this.isShared(key) && (await this.tabs.haveGoneOn(place, text));
  }

  private isShared(key: string): boolean {
    return this.isBuyers(key) || this.tabs.isShared(this.nameOf(key));
  }

  private isBuyers(key: string): boolean {
    const name = this.nameOf(key);
    if (name === key) {
      // Of what is stored without a prefix, only the codes for the till are his.
      return key === STORAGE_KEYS.offlineCodes;
    }
    return isBuyersSetting(name) || isBuyersAnswer(name);
  }

  private nameOf(key: string): string {
    return key.startsWith(this.prefix) ? key.slice(this.prefix.length) : key;
  }

  private async drop(key: string, place: string): Promise<void> {
    await this.device.remove(place);
    this.tabs.hasWritten(this.nameOf(key), place, '');
  }

  /** Start parameters belong to the device. */
  private place(key: string): string {
    return key.startsWith(START_PARAMETER_PREFIX) ? key : this.drawer + key;
  }

  /** Every key that can be reached, as callers name it. */
  private async placed(): Promise<string[]> {
    const keys = await this.device.keys();
    return keys
      .filter((key) => key.startsWith(this.drawer) || key.startsWith(START_PARAMETER_PREFIX))
      .map((key) => (key.startsWith(this.drawer) ? key.slice(this.drawer.length) : key));
  }

  private write(change: () => Promise<unknown>): Promise<void> {
    const done = this.lastWrite
      .then(() => this.migrated)
      .then(change)
      .then(() => undefined);
    this.lastWrite = done.catch(() => undefined);
    return done;
  }

  private async writesSoFar(): Promise<void> {
    await this.lastWrite;
    await this.migrated;
  }

  /** Brings keys of older versions (a leading ".", or settings without prefix) to where they are now. */
  private async migrateKeys(): Promise<string[]> {
    const keys = await this.device.open();
    for (const key of keys.filter((name) => name.startsWith('.'))) {
      await this.move(key, key.slice(1));
    }
    for (const key of SETTINGS_KEYS.filter((name) => keys.includes(name))) {
      await this.move(key, this.prefix + key, unquote);
    }
    return keys;
  }

  private async move(from: string, to: string, convert = (text: string) => text): Promise<void> {
    if (await this.device.set(to, convert((await this.device.get(from)) ?? ''))) {
      await this.device.remove(from);
    }
  }
}

function decode(text: string | null): StoredValue | undefined {
  if (text === 'true' || text === 'false') {
    return text === 'true';
  }
  // Older versions also stored what they didn't have.
  return text === null || text === 'null' || text === 'undefined' ? undefined : text;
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
