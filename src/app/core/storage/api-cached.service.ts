import { inject, Injectable } from '@angular/core';
import { InitializableService } from '../../platform/initializable.service';
import { CacheService } from './cache.service';

/** Reads the answers that are kept for a start without connection. */
@Injectable({ providedIn: 'root' })
export class ApiCachedService extends InitializableService {
  private readonly cache = inject(CacheService);

  constructor() {
    super([]);
  }

  async isClientBuyerLogin(): Promise<boolean> {
    return Boolean(await this.cache.get('isClientBuyerLogin'));
  }

  appStart<T>(): Promise<T | undefined> {
    return this.read('app-start');
  }

  buyerInfo<T>(): Promise<T | undefined> {
    return this.read('buyer-info');
  }

  generateCode<T>(): Promise<T | undefined> {
    return this.read('order-code-generate');
  }

  private async read<T>(key: string): Promise<T | undefined> {
    const text = await this.cache.get(key);
    return typeof text === 'string' ? this.parseCache<T>(text) : undefined;
  }

  /** The record behind a stored text, or nothing when the text is no JSON. */
  parseCache<T>(text: string): T | undefined {
    try {
      return JSON.parse(text) as T;
    } catch {
      return undefined;
    }
  }
}
