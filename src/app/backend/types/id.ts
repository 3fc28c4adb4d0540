/** Backends send ids as numbers or as texts, and not always the same way for one thing. */
export type Id = string | number;

/** Whether two ids name the same thing; an id that is missing names nothing. */
export function sameId(one: Id | null | undefined, other: Id | null | undefined): boolean {
  return one != null && other != null && String(one) === String(other);
}
