import { toHex } from './mix';

/** What the app writes in its usual colours should be easy to read. */
const READABLE = 3;
const READABLE_IF_SMALL = 4.5;
/** A brand may like its own letters fainter, but below this contrast they vanish in their ground. */
const LEAST_CONTRAST = 1.7;

/**
 * Letters for a ground that a brand has chosen by itself: nothing as long as one of the usual colours is easy to read
 * on it, else the brand's own for its buttons, unless they vanish.
 */
export function lettersOn(
  ground: string | undefined,
  own: string,
  usual: readonly string[] = [],
): string | undefined {
  if (!ground || usual.some((color) => contrast(color, ground) >= READABLE)) {
    return undefined;
  }
  return [own, '#fff', '#000'].find((color) => contrast(color, ground) >= LEAST_CONTRAST);
}

/**
 * White or black for a ground on which the app's usual letters would be hard to read; nothing where they aren't. Letters
 * that a brand has named itself stay, unless they vanish.
 */
export function plainLettersOn(
  ground: string | undefined,
  usual: string,
  named?: string,
): string | undefined {
  const least = named ? LEAST_CONTRAST : READABLE_IF_SMALL;
  if (!ground || contrast(named || usual, ground) >= least) {
    return undefined;
  }
  return contrast('#fff', ground) >= READABLE_IF_SMALL ? '#fff' : '#000';
}

/** From 1, for the same colour, to 21 */
function contrast(one: string, other: string): number {
  const [light = 0, dark = 0] = [one, other].map(luminance).sort((a, b) => b - a);
  return (light + 0.05) / (dark + 0.05);
}

function luminance(color: string): number {
  const [red = 0, green = 0, blue = 0] = (toHex(color).match(/[\da-f]{2}/gi) ?? []).map((pair) => {
    const share = parseInt(pair, 16) / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
