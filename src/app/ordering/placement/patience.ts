/*
 * Timers as promises: one limits the wait for an answer, the other simply waits.
 */
import { NO_CONNECTION } from '../../backend/api-helper.service';

/** Silence counts as a lost connection. */
export function within<T>(ms: number, answer: Promise<T>): Promise<T> {
  const silence = new Promise<never>((_, reject) =>
    setTimeout(reject, ms, { error_description: NO_CONNECTION }),
  );
  // The loser isn't cancelled: a late answer is merely ignored.
  return Promise.race([answer, silence]);
}

export function pause(ms: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms));
}
