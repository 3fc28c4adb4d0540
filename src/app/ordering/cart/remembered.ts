import type { WritableSignal } from '@angular/core';

type Fields<T> = { [Key in keyof T]: WritableSignal<T[Key]> };

/** Fields that are kept on the device and forgotten together. */
export interface Remembered<T> {
  all(): T;
  /** A field that isn't stored becomes what it was at first. */
  restore(stored: Partial<T>): void;
  forget(): void;
}

/** To be called while the fields still have the values that they begin with. */
export function remembered<T extends object>(fields: Fields<T>): Remembered<T> {
  const keys = Object.keys(fields) as (keyof T)[];
  const all = () => Object.fromEntries(keys.map((key) => [key, fields[key]()])) as T;
  const first = all();
  const restore = (stored: Partial<T>) => keys.forEach((key) => fields[key].set(stored[key] ?? first[key]));
  return { all, restore, forget: () => restore({}) };
}
