import type { Given } from '../backend/types/given';

/** What an answer changes: a field that was taken back has its default again. */
export function givenSettings<T extends object>(given: Given<T>, defaults: T): Partial<T> {
  const fields = Object.entries(given).map(([name, value]) => [name, value ?? defaults[name as keyof T]]);
  return Object.fromEntries(fields) as Partial<T>;
}
