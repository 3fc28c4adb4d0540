import { mixWithWhite } from './mix-with-white';

/** Below this contrast letters vanish in their ground. */
const LEAST_CONTRAST = 1.7;

/**
 * Letters for a ground that a brand has chosen by itself: nothing as long as one of the usual colours can be seen on
 * it, else the first that can.
 */
export function lettersOn(
  ground: string | undefined,
  usual: readonly string[],
  others: readonly string[] = [],
): string | undefined {
  const isSeen = (color: string) => !!ground && contrast(color, ground) >= LEAST_CONTRAST;
  return !ground || usual.some(isSeen) ? undefined : [...others, '#fff', '#000'].find(isSeen);
}

/** From 1, for the same colour, to 21 */
function contrast(one: string, other: string): number {
  const [light = 0, dark = 0] = [one, other].map(luminance).sort((a, b) => b - a);
  return (light + 0.05) / (dark + 0.05);
}

function luminance(color: string): number {
  const [red = 0, green = 0, blue = 0] = (mixWithWhite(color, 0).match(/[\da-f]{2}/gi) ?? []).map((pair) => {
    const share = parseInt(pair, 16) / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
