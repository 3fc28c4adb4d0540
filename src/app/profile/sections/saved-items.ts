import { inject, signal } from '@angular/core';
import { AlertService } from '../../core/alert/alert.service';

/** What the buyer has saved of a kind. A failed reload leaves the last list standing. */
export class SavedItems<T> {
  private readonly alerts = inject(AlertService);

  readonly list = signal<readonly T[]>([]);
  readonly state = signal<'loading' | 'loaded' | 'failed'>('loading');

  constructor(private readonly fetch: () => Promise<readonly T[]>) {
    void this.load();
  }

  async load(): Promise<void> {
    this.state.update((state) => (state === 'failed' ? 'loading' : state));
    try {
      this.list.set(await this.fetch());
      this.state.set('loaded');
    } catch (error) {
      this.state.update((state) => (state === 'loading' ? 'failed' : state));
      void this.alerts.error(error);
    }
  }
}
