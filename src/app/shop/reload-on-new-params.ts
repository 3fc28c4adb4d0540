import { DestroyRef, effect, EnvironmentInjector, inject, untracked } from '@angular/core';
import type { LoadableModel } from '../core/loader/loadable-model';
import { CartStore } from '../ordering/cart/cart.store';

/** Keeps a catalog page up to date: another place or time of the order can mean another menu. */
export function reloadOnNewParams(model: () => LoadableModel): void {
  const { changedFlag } = inject(CartStore);
  let known = untracked(changedFlag);
  const watch = effect(
    () => {
      const flag = changedFlag();
      if (flag !== known) {
        known = flag;
        // The loader tells the buyer what went wrong.
        untracked(model)
          .reload()
          .catch(() => undefined);
      }
    },
    // An effect of the page itself would sleep beneath another page, and miss a flag that flips twice.
    { injector: inject(EnvironmentInjector) },
  );
  inject(DestroyRef).onDestroy(() => watch.destroy());
}
