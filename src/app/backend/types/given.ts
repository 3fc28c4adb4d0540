/** What an answer sets of the settings. Null takes a field back to its default; one that is left out stays. */
export type Given<T> = { [Name in keyof T]?: T[Name] | null };
