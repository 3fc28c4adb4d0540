import { NO_CONNECTION } from '../backend/api-helper.service';
import type { ApiFailure } from '../backend/types/api-response';

/** So long an order waits for an answer that it could do without. */
export const ORDER_PATIENCE_MS = 3000;

/** Nobody waits longer for what only the backend can tell: sums, and periods. */
export const LONGEST_WAIT_MS = 15_000;

/** Silence counts as a lost connection. */
export function within<T>(ms: number, answer: Promise<T>): Promise<T> {
  const failure: ApiFailure = { error_description: NO_CONNECTION, url: 'no answer yet' };
  const silence = new Promise<never>((_, reject) => setTimeout(reject, ms, failure));
  return Promise.race([answer, silence]);
}

export function pause(ms: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms));
}
