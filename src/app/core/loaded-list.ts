import { DestroyRef, inject, signal } from '@angular/core';
import { AlertService } from './alert/alert.service';

/** A list from the backend, asked for at once. A failed reload leaves the last one standing. */
export class LoadedList<T> {
  protected readonly alerts = inject(AlertService);
  private readonly destroyRef = inject(DestroyRef);

  readonly list = signal<readonly T[]>([]);
  readonly state = signal<'loading' | 'loaded' | 'failed'>('loading');

  constructor(protected readonly fetch: () => Promise<readonly T[]>) {
    void this.load();
  }

  async load(): Promise<void> {
    this.state.update((state) => (state === 'failed' ? 'loading' : state));
    try {
      this.list.set(await this.fetch());
      this.state.set('loaded');
    } catch (error) {
      this.state.update((state) => (state === 'loading' ? 'failed' : state));
      // Who has gone elsewhere meanwhile doesn't miss the list.
      if (!this.destroyRef.destroyed) {
        void this.alerts.error(error);
      }
    }
  }
}
