import { signal, type Signal } from '@angular/core';

/** Lets `run` go one at a time: a call during a run does nothing. `running` tells a button to wait. */
export function oneRun<A extends unknown[], R>(
  run: (...args: A) => Promise<R>,
): ((...args: A) => Promise<R | undefined>) & { readonly running: Signal<boolean> } {
  const running = signal(false);
  const start = async (...args: A) => {
    if (running()) {
      return undefined;
    }
    running.set(true);
    try {
      return await run(...args);
    } finally {
      running.set(false);
    }
  };
  return Object.assign(start, { running: running.asReadonly() });
}
