import { signal } from '@angular/core';
import { sameId, type Id } from '../../backend/types/id';
import { LoadedList } from '../../core/loaded-list';
import { oneRun } from '../../core/one-run';

/** What the buyer has saved with the backend, and can delete there one by one. */
export class SavedItems<T extends { id: Id }> extends LoadedList<T> {
  /** The item that is about to go. */
  readonly deletedId = signal<Id | undefined>(undefined);

  /** Whether the item is gone; `tellBackend` also renews the list. */
  readonly delete = oneRun(async (id: Id, tellBackend: () => Promise<unknown>): Promise<boolean> => {
    this.deletedId.set(id);
    try {
      await tellBackend();
      return true;
    } catch (error) {
      void this.alerts.error(error);
      return await this.isGone(id);
    } finally {
      this.deletedId.set(undefined);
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
