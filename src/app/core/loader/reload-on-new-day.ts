import { DestroyRef, effect, EnvironmentInjector, inject, untracked } from '@angular/core';
import { ClockService } from '../clock.service';
import type { LoadableModel } from './loadable-model';

/**
 * Keeps a page up to date that tells what is open or sold out today: it may be left open overnight. Without a
 * connection it is tried again every minute.
 */
export function reloadOnNewDay(model: () => LoadableModel): void {
  const clock = inject(ClockService);
  let day = untracked(clock.today);
  const watch = effect(
    () => {
      clock.now();
      const today = clock.today();
      if (today !== day) {
        untracked(model)
          .reload(true)
          .then(
            () => (day = today),
            () => undefined,
          );
      }
    },
    // An effect of the page itself would sleep beneath another page.
    { injector: inject(EnvironmentInjector) },
  );
  inject(DestroyRef).onDestroy(() => watch.destroy());
}
