/**
 * Picks by a random index; an empty list gives undefined.
 */
export function pickOne<T>(options: readonly T[]): T | undefined {
  return options[Math.floor(Math.random() * options.length)];
}
