import type { OrderCode } from '../../backend/types/loyalty';
import { parseBackendDate } from '../dates';

/** Whether the till still takes a code; one without a readable date counts as expired. */
export function isCodeValid({ expired_at }: OrderCode): boolean {
  const expiry = parseBackendDate(expired_at);
  return !!expiry && expiry.getTime() > Date.now();
}
