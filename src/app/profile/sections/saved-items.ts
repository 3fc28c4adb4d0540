import { signal } from '@angular/core';
import { sameId, type Id } from '../../backend/types/id';
import { SECOND_TAP_MS } from '../../core/controls/once-seen.directive';
import { LoadedList } from '../../core/loaded-list';
import { oneRun } from '../../core/one-run';

/** What the buyer has saved with the backend, and can delete there one by one. */
export class SavedItems<T extends { id: Id }> extends LoadedList<T> {
  /** The item that is about to go. */
  readonly deletedId = signal<Id | undefined>(undefined);
  private deletedAt = -SECOND_TAP_MS;

  /**
   * Whether the item is gone; `tellBackend` also renews the list. The next item moves up under the finger, and a
   * second tap isn't meant for it.
   */
  readonly delete = oneRun(async (id: Id, tellBackend: () => Promise<unknown>): Promise<boolean> => {
    if (performance.now() - this.deletedAt < SECOND_TAP_MS) {
      return false;
    }
    this.deletedId.set(id);
    try {
      await tellBackend();
      return true;
    } catch (error) {
      void this.alerts.error(error);
      return await this.isGone(id);
    } finally {
      this.deletedId.set(undefined);
      this.deletedAt = performance.now();
    }
  });

  /** A request whose answer got lost may have deleted the item all the same. */
  private async isGone(id: Id): Promise<boolean> {
    try {
      this.list.set(await this.fetch());
    } catch {
      return false;
    }
    return !this.list().some((item) => sameId(item.id, id));
  }
}
