import { afterNextRender, DestroyRef, inject } from '@angular/core';

/** The sheet has come to rest by then; a keyboard that opens earlier makes it jump. */
const FOCUS_DELAY_MS = 1000;

/** Opens the keyboard for a sheet's first field. `focus` may change its mind. */
export function focusSoon(focus: () => unknown): void {
  const destroyRef = inject(DestroyRef);
  afterNextRender(() => {
    const timer = setTimeout(focus, FOCUS_DELAY_MS);
    destroyRef.onDestroy(() => clearTimeout(timer));
  });
}
