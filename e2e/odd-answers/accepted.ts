import type { Oddity } from './oddities';

/** What a guest may lose by an odd answer, and why nothing better can be done. */
interface Accepted {
  readonly endpoint: string;
  readonly field: string;
  /** Without kinds, however the field is odd. */
  readonly kinds?: readonly Oddity['kind'][];
  readonly why: string;
}

const ACCEPTED: readonly Accepted[] = [];

export function isAccepted(endpoint: string, { field, kind }: Oddity): boolean {
  return ACCEPTED.some(
    (one) => one.endpoint === endpoint && one.field === field && (one.kinds?.includes(kind) ?? true),
  );
}
