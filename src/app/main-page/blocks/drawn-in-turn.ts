import { computed, DestroyRef, inject, type Signal, signal } from '@angular/core';
import { SplashScreenDevice } from '../../platform/splash-screen-device';

/**
 * How many entries of a long page are drawn: the `first` ones until they are in sight, then one more
 * at a time, so that the finger never waits for all of them.
 */
export function drawnInTurn(first: () => number, all: () => number): Signal<number> {
  const { uncovered } = inject(SplashScreenDevice);
  const destroyRef = inject(DestroyRef);
  const more = signal(0);
  const drawn = computed(() => first() + more());

  async function drawMore(): Promise<void> {
    await uncovered;
    while (!destroyRef.destroyed && drawn() < all()) {
      more.update((count) => count + 1);
      await new Promise((resolve) => setTimeout(resolve));
    }
    // What a refresh brings later is drawn at once.
    more.set(Infinity);
  }

  void drawMore();
  return drawn;
}
