import { afterNextRender, DestroyRef, inject } from '@angular/core';

/** The sheet has come to rest by then; a keyboard that opens earlier makes it jump. */
const FOCUS_DELAY_MS = 1000;

/** Opens the keyboard for the first field of a sheet or page. `focus` may change its mind. */
export function focusSoon(focus: () => unknown, delayMs = FOCUS_DELAY_MS): void {
  const destroyRef = inject(DestroyRef);
  afterNextRender(() => {
    const timer = setTimeout(focus, delayMs);
    destroyRef.onDestroy(() => clearTimeout(timer));
  });
}
