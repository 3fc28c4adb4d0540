import { inject, Injectable } from '@angular/core';
import { isAnswerKey, isBuyersAnswer, isShownAtStart } from './storage-keys';
import { StorageService, type StoredValue } from './storage.service';

const MOST_ANSWERS = 40;
const LONGEST_MS = 24 * 60 * 60 * 1000;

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

  /** Forgets the keys that `matches` picks. */
  removeWhere(matches: (key: string) => boolean): Promise<void> {
    const { prefix } = this.storage;
    return this.storage.removeWhere((key) => key.startsWith(prefix) && matches(key.slice(prefix.length)));
  }

  /** Parts with answers that nobody will ask for again, and with the oldest when there are many. */
  async removeOldAnswers(): Promise<void> {
    const keys = (await this.storage.keys()).filter(isAnswerKey);
    const answers = await Promise.all(
      keys.map(async (key) => ({ key, since: storedAt((await this.storage.get(key)).value) })),
    );
    const newest = answers
      .sort(
        (one, other) =>
          Number(isShownAtStart(other.key)) - Number(isShownAtStart(one.key)) || other.since - one.since,
      )
      .slice(0, MOST_ANSWERS)
      .filter(({ key, since }) => since > Date.now() - LONGEST_MS || isShownAtStart(key));
    const kept = new Set(newest.map(({ key }) => key));
    await this.storage.removeWhere((key) => keys.includes(key) && !kept.has(key));
  }

  /** Forgets every answer that may belong to the buyer: all but those of "app-start". */
  removeBuyerAnswers(): Promise<void> {
    return this.removeWhere(isBuyersAnswer);
  }
}

/** The time that an answer's text begins with; reading all of it would take long. */
function storedAt(text: unknown): number {
  return Number(/^\{"cacheStart":(\d+)/.exec(String(text))?.[1] ?? 0);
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
