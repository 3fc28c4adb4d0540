import * as v from 'valibot';
import { toDate } from '../../core/dates';
import { readFlag } from '../../core/read-flag';
import { readJson } from '../../core/read-json';

/** Reads a value of the backend as a `T`, or finds that it can't be one. */
export type Shape<T> = v.GenericSchema<unknown, T>;

const textOrNumber = v.union([v.string(), v.number()]);

export const text: Shape<string> = v.pipe(textOrNumber, v.transform(String));

/** Markup or a sentence for the buyer, which an empty one is not. */
export const message: Shape<string> = v.pipe(
  v.string(),
  v.check((value) => !!value.trim()),
);

export const amount: Shape<number> = v.pipe(
  textOrNumber,
  v.transform((value) => (value === '' ? NaN : Number(value))),
  v.finite(),
);

export const id: Shape<string | number> = v.union([v.pipe(v.string(), v.nonEmpty()), v.number()]);

/** Yes or no, however it is written. */
export const flag: Shape<boolean> = v.pipe(v.unknown(), v.transform(readFlag), v.boolean());

/** Anything that tells a date and time; it stays as it came. */
export const moment: Shape<string | number> = v.pipe(
  textOrNumber,
  v.check((value) => !isNaN(toDate(value).getTime())),
);

/** A date as the backend writes it. */
export const date: Shape<string> = v.pipe(
  v.string(),
  v.check((value) => !isNaN(toDate(value).getTime())),
);

/** A time of day, such as "09:30". */
export const clock: Shape<string> = v.pipe(v.string(), v.regex(/^\d\d?(:|$)/));

/** A record whose given fields are read; the others pass as they came. */
export function record<T extends object>(fields: { [K in keyof T]?: Shape<T[K]> }): Shape<T> {
  const names = Object.keys(fields);
  return v.pipe(
    v.looseObject(fields as v.ObjectEntries),
    v.transform((value) => {
      // A setting that counts as missing must not be laid over a default.
      for (const name of names) {
        if (value[name] === undefined) {
          delete value[name];
        }
      }
      return value as T;
    }),
  );
}

/** Fields that are all read the same way. */
export function each<K extends string, T>(shape: Shape<T>, ...names: K[]): Record<K, Shape<T>> {
  return Object.fromEntries(names.map((name) => [name, shape])) as Record<K, Shape<T>>;
}

/** A value that may come as its JSON text. */
export function fromJson<T>(shape: Shape<T>): Shape<T> {
  return v.pipe(
    v.unknown(),
    v.transform((value) => (typeof value === 'string' ? readJson(value) : value)),
    shape,
  );
}

const entries = fromJson(v.custom<object>((value) => typeof value === 'object' && value !== null));

/** The first of the shapes that fits. */
export function either<A, B>(one: Shape<A>, other: Shape<B>): Shape<A | B> {
  return v.union([one, other]);
}

/** A record whose shape follows from one of its fields. */
export function variant<T extends object>(shapeOf: (given: T) => Shape<T> | undefined): Shape<T> {
  const any = record<T>({});
  return v.lazy((given) => (given ? shapeOf(given as T) : undefined) ?? any);
}

/** In place of a value that is missing or can't be used, another. */
export function or<T extends string | number | boolean | null>(shape: Shape<T>, value: T): Shape<T> {
  return v.fallback(shape, value);
}

/** A record that is missing or can't be used counts as one without fields. */
export function orEmpty<T extends object>(shape: Shape<T>): Shape<T> {
  return v.fallback(shape, () => v.parse(shape, {}));
}

/** A value that can't be used counts as missing. */
export function maybe<T>(shape: Shape<T>): Shape<T | undefined> {
  const nothing = v.pipe(
    v.null(),
    v.transform(() => undefined),
  );
  return v.optional(v.union([nothing, v.fallback(shape as Shape<T | undefined>, undefined)]));
}

/** A value that may have been taken back: null, or what can't be used, has the default stand in again. */
export function setting<T>(shape: Shape<T>): Shape<T | null | undefined> {
  return v.optional(v.fallback(v.nullable(shape as Shape<T | null>), null));
}

/** In a record that comes whole, null is as good as missing. */
export function withoutNulls<T extends object>(shape: Shape<T>): Shape<T> {
  return v.pipe(
    record<object>({}),
    v.transform((given): unknown =>
      Object.fromEntries(Object.entries(given).filter(([, value]) => value !== null)),
    ),
    shape,
  );
}

/** The entries that can be used. A list may come as a record or as a JSON text; from here on it is a list. */
export function list<T>(entry: Shape<T>): Shape<T[]> {
  const usableOnes = v.pipe(
    entries,
    v.transform((given) => usable(given, entry).map(([, value]) => value)),
  );
  return v.fallback(usableOnes, () => []);
}

/** A list in which nothing can be used counts as missing. */
export function filled<T>(entry: Shape<T>): Shape<T[] | undefined> {
  return maybe(
    v.pipe(
      list(entry),
      v.transform((entries) => (entries.length ? entries : undefined)),
    ),
  );
}

/** Sentences for the buyer. A single one may come without its list. */
export const messages: Shape<string[]> = v.fallback(
  v.pipe(
    v.unknown(),
    v.transform((given) =>
      typeof given === 'string' && typeof readJson(given) !== 'object' ? [given] : given,
    ),
    list(text),
    v.filterItems((sentence) => !!sentence.trim()),
  ),
  () => [],
);

/** The same for a record of alike entries by key. */
export function byKey<T>(entry: Shape<T>): Shape<Record<string, T>> {
  const usableOnes = v.pipe(
    entries,
    v.transform((given) => Object.fromEntries(usable(given, entry))),
  );
  return v.fallback(usableOnes, () => ({}));
}

/** An answer that also tells how many entries its list had, before those are left out that can't be used. */
export function counted<T extends { size: number }>(list_: keyof T & string, answer: Shape<T>): Shape<T> {
  return v.pipe(
    record<Record<string, unknown[]>>({ [list_]: list(v.unknown()) }),
    v.transform((given): unknown => ({ size: given[list_]!.length, ...given })),
    answer,
  );
}

function usable<T>(entries: object, shape: Shape<T>): [string, T][] {
  return Object.entries(entries).flatMap(([key, entry]) => {
    const { success, output, issues } = v.safeParse(shape, entry);
    if (!success && entry !== null) {
      console.warn('[Backend] left out an entry', entry, v.flatten(issues));
    }
    return success ? [[key, output]] : [];
  });
}
