import { inject, Injectable } from '@angular/core';
import { SettingsService } from '../storage/settings.service';
import type { StoredValue } from '../storage/storage.service';

/** Knows whether this is the app's first start on the device; needs the settings to be ready. */
@Injectable({ providedIn: 'root' })
export class FirstEnterService {
  private readonly settings = inject(SettingsService);

  getRawIsFirstEnter(): StoredValue | undefined {
    return this.settings.get('isFirstEnter');
  }

  get isFirstEnter(): boolean {
    return [undefined, 'one', 'one_sync'].includes(this.getRawIsFirstEnter() as string | undefined);
  }

  /** Notes a further start; a flag says outright whether it is the first. */
  setIsFirstEnter(isFirst?: boolean): void {
    this.settings.set('isFirstEnter', isFirst === undefined ? this.next() : isFirst ? 'one' : 'two');
  }

  setIsFirstEnterAfterSync(): void {
    this.settings.set('isFirstEnter', this.isFirstEnter ? 'one_sync' : 'two_sync');
  }

  private next(): string {
    const stored = this.getRawIsFirstEnter();
    if (stored === undefined) {
      return 'one';
    }
    return ['one', 'one_sync', 'two', 'two_sync'].includes(String(stored)) ? 'two' : '';
  }
}
