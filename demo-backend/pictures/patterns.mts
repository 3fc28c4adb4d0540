/*
 * Builds repeated backgrounds as SVG text: a pattern definition that holds one tile, followed by a
 * rectangle filled with it. The tile's drawing comes either from the table of tiles, coloured on
 * request, or from a brand emblem placed twice; both routes end in the same helper, which adds the
 * size, turn, scale and opacity. The result is a fragment, so it has to be put inside an svg
 * element. Pattern ids hold the name of the ground but not its colour or scale, so different uses
 * of one ground in a single document would share an id.
 */
import { mark, type MarkName } from './marks.mts';
import { at, box, disc, path, stroke } from './shapes.mts';

/** One tile of a repeated ground, in one colour. */
interface Tile {
  width: number;
  height: number;
  draw: (color: string) => string;
  turn?: number;
}

/**
 * Whatever crosses a tile's edge is cut off there, so shapes have to meet their own continuation
 * on the opposite side. The waves run from -20 to 100 in a tile 80 wide: the curve repeats every
 * 80, and its round ends stay out of sight.
 */
const TILES = {
  dots: { width: 40, height: 40, draw: (c) => disc(10, 10, 5, c) + disc(30, 30, 5, c) },
  waves: { width: 80, height: 30, draw: (c) => stroke('M-20 15Q0 -3 20 15T60 15T100 15', 4, c) },
  fans: {
    width: 80,
    height: 80,
    // Each fan is three upper half circles around one centre. The fans at 0 and 80 are halved by
    // the sides and complete each other in the next tile. The widest line reaches 37 + 1.5 = 38.5,
    // just under half the tile, so neighbours don't touch.
    draw: (c) =>
      [
        [40, 40],
        [0, 80],
        [80, 80],
      ]
        .map(([x = 0, y = 0]) =>
          [37, 25, 13].map((r) => stroke(`M${x - r} ${y}A${r} ${r} 0 0 1 ${x + r} ${y}`, 3, c)).join(''),
        )
        .join(''),
  },
  stripes: { width: 44, height: 44, turn: 45, draw: (c) => box(0, 0, 20, 44, 0, c) },
  checks: { width: 60, height: 60, draw: (c) => box(0, 0, 30, 30, 0, c) + box(30, 30, 30, 30, 0, c) },
  gingham: {
    width: 60,
    height: 60,
    // Where the two half-transparent bands cross, the colour covers 1 - 0.5 × 0.5 = 75%, which
    // gives the woven look from one colour.
    draw: (c) =>
      box(0, 0, 30, 60, 0, c, undefined, 'opacity=".5"') + box(0, 0, 60, 30, 0, c, undefined, 'opacity=".5"'),
  },
  zigzag: { width: 60, height: 36, draw: (c) => stroke('M-15 28L15 6L45 28L75 6', 5, c) },
  diamonds: {
    width: 60,
    height: 84,
    // The four corner dots show a quarter each, and four neighbouring tiles make one whole dot.
    draw: (c) =>
      path('M30 10L52 42L30 74L8 42Z', 'none', undefined, `stroke="${c}" stroke-width="4"`) +
      disc(30, 42, 5, c) +
      disc(0, 0, 5, c) +
      disc(60, 0, 5, c) +
      disc(0, 84, 5, c) +
      disc(60, 84, 5, c),
  },
  crosses: { width: 56, height: 56, draw: (c) => stroke('M14 6V22M6 14H22M42 34V50M34 42H50', 4.5, c) },
  bricks: { width: 96, height: 56, draw: (c) => stroke('M0 2H96M0 30H96M24 2V30M72 30V58', 4, c) },
  leaves: {
    width: 90,
    height: 90,
    draw: (c) => {
      // Drawn around 0, 0 so that the turn below pivots on the leaf's middle and not on the tile's
      // corner.
      const leaf = path('M-20 0C-8 -14 10 -14 22 0C10 14 -8 14 -20 0Z', c);
      return at(24, 24, leaf, -35) + at(68, 66, leaf, 55);
    },
  },
  stars: {
    width: 90,
    height: 90,
    draw: (c) => {
      const star = path('M0 -12L3 -3L12 0L3 3L0 12L-3 3L-12 0L-3 -3Z', c);
      return at(22, 26, star) + at(66, 64, star, 0, 0.7) + disc(60, 18, 2.4, c) + disc(26, 70, 2, c);
    },
  },
  knots: {
    width: 80,
    height: 80,
    // The short corner lines are quarters of a small diamond that closes only where four tiles
    // meet.
    draw: (c) =>
      path('M40 4L76 40L40 76L4 40Z', 'none', undefined, `stroke="${c}" stroke-width="4"`) +
      path('M40 22L58 40L40 58L22 40Z', c) +
      path(
        'M0 -12L12 0L0 12M80 -12L68 0L80 12M0 68L12 80M80 68L68 80',
        'none',
        undefined,
        `stroke="${c}" stroke-width="4"`,
      ),
  },
  terrazzo: {
    width: 130,
    height: 130,
    // No chip touches the edge, so this tile needs no matching sides.
    draw: (c) =>
      path('M10 18L32 10L38 28L20 36Z', c) +
      path('M72 8L88 20L76 30Z', c) +
      path('M104 52L124 56L118 74L102 70Z', c) +
      path('M48 58L70 54L74 70L58 80Z', c) +
      path('M14 84L26 78L34 92L20 98Z', c) +
      path('M82 100L100 96L98 114L86 118Z', c) +
      path('M44 110L56 106L54 120Z', c),
  },
} satisfies Record<string, Tile>;

export type PatternName = keyof typeof TILES;

/** Covers an area with a repeated ground. */
export function pattern(
  name: PatternName,
  width: number,
  height: number,
  color: string,
  opacity: number,
  scale = 1,
): string {
  const tile: Tile = TILES[name];
  return cover(`pattern-${name}`, tile, tile.draw(color), width, height, opacity, scale);
}

/** A ground of a brand's own emblems. */
export function markPattern(
  name: MarkName,
  width: number,
  height: number,
  color: string,
  ground: string,
  opacity: number,
  scale = 1,
): string {
  const drawing =
    at(40, 40, mark(name, color, ground), -14, 0.5) + at(110, 110, mark(name, color, ground), 14, 0.5);
  return cover('pattern-mark', { width: 150, height: 150 }, drawing, width, height, opacity, scale);
}

function cover(
  id: string,
  { width, height, turn = 0 }: Omit<Tile, 'draw'>,
  drawing: string,
  w: number,
  h: number,
  opacity: number,
  scale: number,
): string {
  // Tile sizes are in units of the drawing, not shares of the rectangle, and scale shrinks the
  // repeat too: dots at 0.4 recur every 16 units. The opacity lies on the whole rectangle and
  // multiplies any opacity inside the tile.
  return (
    `<pattern id="${id}" width="${width}" height="${height}" patternUnits="userSpaceOnUse" patternTransform="rotate(${turn}) scale(${scale})">${drawing}</pattern>` +
    `<rect width="${w}" height="${h}" fill="url(#${id})" opacity="${opacity}"/>`
  );
}
