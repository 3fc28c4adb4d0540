const YES: readonly unknown[] = [true, 1, '1', 'true'];
const NO: readonly unknown[] = [false, 0, '0', 'false', ''];

/** The backend writes yes and no in several ways, "no" also as an empty list. Nothing when it is neither. */
export function readFlag(value: unknown): boolean | undefined {
  if (YES.includes(value)) {
    return true;
  }
  return NO.includes(value) || (Array.isArray(value) && !value.length) ? false : undefined;
}
