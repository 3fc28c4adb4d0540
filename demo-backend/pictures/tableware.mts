/*
 * Builds SVG markup for tableware out of the helpers in shapes.mts. Each function joins strings in
 * painting order, the shadow first and the caller's food, art or garnish near the end, because in
 * SVG a later shape covers an earlier one. Colour pairs are spread into a shape as its light and
 * dark shade.
 */
import { at, box, disc, path, ring, shadow, stroke } from './shapes.mts';

/** Cups, plates and glasses around 0, 0; what they hold is drawn on top. */

export function plate(food: string, r = 150): string {
  return (
    shadow(0, 0, r) +
    disc(0, 0, r, '#ffffff', '#ece4db') +
    ring(0, 0, r * 0.8, 2, '#e3d9ce') +
    disc(0, 0, r * 0.78, '#f7f2ec', '#fffdfa') +
    at(0, 0, food, 0, 1.14)
  );
}

export function bowl(filling: [light: string, dark: string], food: string, clay = '#f3ece4'): string {
  return (
    shadow(0, 0, 146) +
    disc(0, 0, 146, '#ffffff', clay) +
    ring(0, 0, 139, 2, '#00000012') +
    disc(0, 0, 126, '#d9cbbd') +
    disc(2, 4, 123, ...filling) +
    food
  );
}

/** Colour of a cup and its saucer, in the light and away from it. */
type Glaze = [light: string, dark: string];
const WHITE: Glaze = ['#ffffff', '#e8ded3'];

export function cup(drink: [light: string, dark: string], art: string, glaze = WHITE, size = 1.12): string {
  // The handle comes first so that the cup's disc hides its inner end. Size scales the mug and its
  // shadow together, while the saucer stays at 150: with 1.12 the cup's radius of 98 grows to
  // about 110.
  const mug =
    `<g transform="rotate(38)">${box(70, -15, 62, 30, 15, ...glaze)}</g>` +
    disc(0, 0, 98, ...glaze) +
    disc(0, 0, 87, '#3b1f0d2e') +
    disc(1, 3, 84, ...drink) +
    art;
  return (
    shadow(0, 0, 150) +
    disc(0, 0, 150, ...glaze) +
    ring(0, 0, 134, 2, '#00000010') +
    shadow(0, 0, 98 * size) +
    at(0, 0, mug, 0, size)
  );
}

export function glass(drink: [light: string, dark: string], content: string, straw = '#e8705a'): string {
  // Stripes start at 16, 46, 76, 106 and 136, so the last one ends at 150, short of the straw's
  // end at 162.
  const stripes = [0, 1, 2, 3, 4].map((i) => box(16 + i * 30, -7, 14, 14, 0, '#ffffff')).join('');
  return (
    shadow(0, 0, 136) +
    disc(0, 0, 136, '#dcb384', '#b98450') +
    ring(0, 0, 122, 1.6, '#8c5b2c44') +
    ring(0, 0, 108, 1.6, '#8c5b2c33') +
    shadow(0, 0, 104) +
    disc(0, 0, 108, '#ffffff', '#dde8ea') +
    disc(0, 0, 97, ...drink) +
    content +
    `<g transform="translate(10 8) rotate(-52)">${box(-6, -7, 168, 14, 7, straw)}${stripes}${disc(162, 0, 7, '#ffffff')}</g>` +
    stroke('M-88 -34A95 95 0 0 1 -34 -88', 7, '#ffffffaa')
  );
}

export function board(food: string): string {
  return (
    shadow(0, 6, 150, 116) +
    box(-154, -112, 308, 224, 34, '#e2b988', '#bd8650') +
    stroke('M-130 -62H60M-120 -10H128M-128 46H20M60 66H130', 2, '#8c5b2c2e') +
    food
  );
}

/** A slice of cake, its layers showing. Layers are listed from the top. */
export function slice(
  top: [light: string, dark: string],
  layers: [color: string, height: number][],
  garnish: string,
): string {
  let y = 18;
  // The callback moves y down as it goes, so layers have to be visited from the top: heights 30
  // and 12 start at 18 and 48. The 34 is the drop from the left corner of the top, at 18, to its
  // front corner, at 52.
  const side = layers
    .map(([color, height]) => {
      const layer = path(`M-100 ${y}L62 ${y + 34}V${y + 34 + height}L-100 ${y + height}Z`, color);
      y += height;
      return layer;
    })
    .join('');
  // Must come after the map, when y has passed the last layer: heights 30 and 12 leave y at 60, so
  // the shaded right side is 42 tall.
  const height = y - 18;
  return (
    path('M-100 58L62 92L112 20L104 66L70 112L-84 80Z', '#5b33181f') +
    side +
    path(`M62 52L98 -52V${-52 + height}L62 ${52 + height}Z`, '#00000014') +
    path('M-100 18Q-6 -44 98 -52L62 52Z', ...top) +
    garnish
  );
}
