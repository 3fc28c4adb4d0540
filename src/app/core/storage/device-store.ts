import { inject, Injectable } from '@angular/core';
import { PreferencesDevice } from '../../platform/preferences-device';
import { isAnswerKey, isShownAtStart } from './storage-keys';

/** The device's store, whatever state it is in: what it can't take holds for this run. */
@Injectable({ providedIn: 'root' })
export class DeviceStore {
  private readonly device = inject(PreferencesDevice);
  private readonly held = new Map<string, string>();
  /** A browser that stores nothing for this page refuses even to look. */
  private isClosed = false;

  /** Whether the device has taken everything that it was given. */
  get isComplete(): boolean {
    return !this.held.size;
  }

  /** Comes before everything else, and gives the keys. */
  async open(): Promise<string[]> {
    try {
      return await this.device.keys();
    } catch (error) {
      console.warn('[DeviceStore] nothing can be stored', error);
      this.isClosed = true;
      return [];
    }
  }

  async keys(): Promise<string[]> {
    const kept = this.isClosed ? [] : await this.device.keys();
    return [...new Set([...kept, ...this.held.keys()])];
  }

  async get(key: string): Promise<string | null> {
    return this.held.get(key) ?? (this.isClosed ? null : await this.device.get(key));
  }

  /**
   * Stored answers make room for whatever doesn't fit in, but for another answer only those that the next start
   * can do without. Tells whether the device has taken it.
   */
  async set(key: string, text: string): Promise<boolean> {
    this.held.set(key, text);
    await this.handOver();
    const isSpare = (other: string) => isAnswerKey(other) && !isShownAtStart(other);
    for (const mayGo of isAnswerKey(key) ? [isSpare] : [isSpare, isAnswerKey]) {
      if (this.held.has(key) && (await this.makeRoom(mayGo))) {
        await this.handOver();
      }
    }
    const isTaken = !this.held.has(key);
    if (!isTaken) {
      console.warn(`[DeviceStore] the device doesn't take ${key}`);
    }
    if (isAnswerKey(key)) {
      this.held.delete(key);
    }
    return isTaken;
  }

  async remove(key: string): Promise<void> {
    this.held.delete(key);
    if (!this.isClosed) {
      await this.device.remove(key);
    }
  }

  /** Gives the device everything that it has not taken yet, also what found no room before. */
  private async handOver(): Promise<void> {
    for (const [key, text] of this.isClosed ? [] : this.held) {
      try {
        await this.device.set(key, text);
        this.held.delete(key);
      } catch {
        // Whatever the reason, there may be room for it later.
      }
    }
  }

  private async makeRoom(mayGo: (key: string) => boolean): Promise<boolean> {
    const answers = this.isClosed ? [] : (await this.device.keys()).filter(mayGo);
    await Promise.all(answers.map((key) => this.device.remove(key)));
    return !!answers.length;
  }
}
