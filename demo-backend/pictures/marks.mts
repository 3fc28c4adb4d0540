/*
 * Turns the name of an emblem and two colours into SVG markup. Callers go through one lookup
 * function, which picks a drawing from a table and passes both colours on. Parts in the ground
 * colour are painted over the ink and not cut out of it, so that colour has to match what lies
 * behind the emblem; a transparent one would leave the ink solid. Ink parts overlap freely, so a
 * translucent ink would show the overlaps. The table's keys also give the type of the allowed
 * names and the list of them.
 */
import { at, box, disc, oval, path, ring, stroke, wreath } from './shapes.mts';

/** The brands' emblems in two flat colours, each drawn around 0, 0 and about 100 across. */
type Mark = (ink: string, ground: string) => string;

/**
 * Calls the drawing with 1 and then with -1, so a factor of side puts the two copies left and
 * right of the middle.
 */
const both = (draw: (side: 1 | -1) => string) => draw(1) + draw(-1);
/**
 * Keeps the drawing and adds a copy with every x negated. The axis is x 0, so a line from 3, -22
 * to 6, 28 comes back from -3, -22 to -6, 28. Only one half needs to be written.
 */
const mirrored = (drawing: string) => drawing + `<g transform="scale(-1 1)">${drawing}</g>`;

/**
 * Checked with satisfies and not annotated as a Record, so the compiler tests each drawing and
 * still knows the exact keys. An annotation would widen MarkName to any string. Drawings that need
 * no second colour simply leave the parameter out.
 */
const MARKS = {
  // The shell's ends lie 84 apart, twice the radius of 42, which makes it an exact half circle
  // with its top at y -22. The upper seam runs on to -24, so it cuts right through the edge. The
  // legs begin at 18, two above the shell's base at 20, to leave no gap.
  turtle: (ink, ground) =>
    disc(45, 4, 11, ink) +
    disc(48, 1, 2.4, ground) +
    box(-30, 18, 15, 16, 6, ink) +
    box(12, 18, 15, 16, 6, ink) +
    path('M-46 20A42 42 0 0 1 38 20Z', ink) +
    path('M-4 -18L10 -9V5L-4 13L-18 5V-9Z', 'none', undefined, `stroke="${ground}" stroke-width="4.5"`) +
    stroke('M-4 -18V-24M10 -9L22 -16M10 5L18 20M-18 -9L-30 -14M-18 5L-28 20', 4.5, ground),
  dumpling: (ink, ground) =>
    path(
      'M0 -46C9 -46 10 -36 6 -29C32 -20 46 4 46 20C46 38 26 44 0 44C-26 44 -46 38 -46 20C-46 4 -32 -20 -6 -29C-10 -36 -9 -46 0 -46Z',
      ink,
    ) + mirrored(stroke('M3 -22Q9 6 6 28M11 -19Q26 2 25 24', 4.5, ground)),
  olives: (ink, ground) =>
    stroke('M-40 36Q0 20 36 -38', 5, ink) +
    at(-6, -14, path('M0 0C4 -20 -10 -32 -24 -34C-26 -18 -18 -4 0 0Z', ink)) +
    at(16, -24, path('M0 0C0 -16 -10 -24 -20 -26C-20 -12 -14 -2 0 0Z', ink)) +
    at(14, 8, path('M0 0C18 6 32 -4 38 -16C22 -22 6 -16 0 0Z', ink)) +
    oval(-18, 42, 11, 14, ink) +
    oval(12, 32, 10, 13, ink) +
    disc(-21, 38, 3, ground) +
    disc(9, 28, 3, ground),
  elm: (ink, ground) =>
    disc(0, -20, 26, ink) +
    disc(-24, -2, 21, ink) +
    disc(24, -2, 21, ink) +
    path('M-6 0H6L12 46H-12Z', ink) +
    stroke('M0 40V-18M0 12L-18 -4M0 2L16 -12', 4.5, ground),
  // The star comes after the ring and the notches, all in the ground colour on one ink disc; the
  // disc has to stay first or it would cover them.
  chip: (ink, ground) =>
    disc(0, 0, 47, ink) +
    wreath(8, 39, () => box(-7, -6, 14, 12, 2, ground)) +
    ring(0, 0, 28, 3.5, ground) +
    path('M0 -20L6 -6L20 -6L9 4L13 18L0 9L-13 18L-9 4L-20 -6L-6 -6Z', ground),
  // Each y gives one grain: for 0 it starts at 3, 12 and its tip is at 28, -14. Three heights,
  // mirrored, make six grains beside the stem.
  wheat: (ink) =>
    stroke('M0 48V-14', 5, ink) +
    path('M0 -48C10 -36 10 -26 0 -16C-10 -26 -10 -36 0 -48Z', ink) +
    mirrored(
      [-18, 0, 18]
        .map((y) =>
          path(
            `M3 ${y + 12}C4 ${y - 4} 14 ${y - 12} 28 ${y - 14}C28 ${y + 2} 18 ${y + 12} 3 ${y + 12}Z`,
            ink,
          ),
        )
        .join(''),
    ),
  pizza: (ink, ground) =>
    path('M-40 -30Q0 -52 40 -30L4 46Q0 52 -4 46Z', ink) +
    stroke('M-33 -18Q0 -36 33 -18', 5, ground) +
    disc(-10, -6, 7, ground) +
    disc(13, -4, 6, ground) +
    disc(1, 17, 6, ground),
  // The tail's point at x -26 lies 8 inside the body, which begins at -34, so the two join without
  // a gap.
  fish: (ink, ground) =>
    path('M-34 0C-16 -30 20 -28 40 0C20 28 -16 30 -34 0Z', ink) +
    path('M-26 0L-50 -22Q-44 0 -50 22Z', ink) +
    disc(22, -5, 4.5, ground) +
    stroke('M8 -16Q16 0 8 16M-6 -12Q0 0 -6 12', 4.5, ground),
  cup: (ink, ground) =>
    path('M-30 -26H30L22 44Q21 48 16 48H-16Q-21 48 -22 44Z', ink) +
    box(-36, -40, 72, 14, 6, ink) +
    box(-22, -50, 44, 12, 5, ink) +
    path('M-26 -6H26L24 20H-24Z', ground) +
    at(0, 7, oval(0, 0, 8, 11, ink) + stroke('M0 -10Q-5 0 0 10', 3, ground), 20),
  pretzel: (ink) =>
    stroke(
      'M-12 40C34 20 44 -6 36 -22C28 -38 6 -36 0 -14C-6 -36 -28 -38 -36 -22C-44 -6 -34 20 12 40',
      12,
      ink,
    ),
  cezve: (ink, ground) =>
    path('M-30 -22H18L12 -6Q28 10 24 30Q22 42 12 42H-24Q-34 42 -36 30Q-40 10 -24 -6Z', ink) +
    stroke('M14 -10L48 -28', 9, ink) +
    stroke('M-28 14Q-6 22 16 14', 4.5, ground) +
    stroke('M-14 -30C-20 -38 -8 -42 -14 -50M2 -30C-4 -38 8 -42 2 -50', 4.5, ink),
  shell: (ink, ground) =>
    path('M-12 34C-52 14 -54 -24 -34 -34C-22 -48 22 -48 34 -34C54 -24 52 14 12 34Z', ink) +
    box(-18, 32, 36, 13, 6, ink) +
    stroke('M0 28V-36M-5 28L-20 -32M5 28L20 -32M-10 28L-38 -18M10 28L38 -18', 4.5, ground),
  flame: (ink, ground) =>
    path(
      'M2 -50C8 -28 36 -18 36 14C36 36 20 48 0 48C-20 48 -36 36 -36 14C-36 -2 -26 -12 -22 -24C-14 -20 -12 -14 -10 -8C-2 -18 -2 -34 2 -50Z',
      ink,
    ) + path('M2 4C6 14 16 18 16 30C16 40 8 44 0 44C-9 44 -16 40 -16 30C-16 20 -2 16 2 4Z', ground),
  // Both trees carry an outline in the ground colour. Half of its width falls outside the shape,
  // so the first tree cuts 2.5 into the disc behind it and the second cuts 2 into the first. This
  // works only while the drawing goes from back to front.
  pines: (ink, ground) =>
    disc(18, -22, 16, ink) +
    path(
      'M-14 -46L8 -14H0L16 8H6L24 34H-52L-34 8H-44L-28 -14H-36Z',
      ink,
      undefined,
      `stroke="${ground}" stroke-width="5"`,
    ) +
    path('M26 -6L38 12H34L46 34H6L18 12H14Z', ink, undefined, `stroke="${ground}" stroke-width="4"`) +
    box(-50, 38, 98, 6, 3, ink),
  // The lower cells stand 45 apart and are 42 wide, which leaves a gap of 3 between them; the
  // upper cell is about 45 from both. The drop begins at y 37, the lowest corner of the right cell
  // (13 + 24), and has to move with it. The defaults for x and y would matter only for a row with
  // a number missing.
  honey: (ink, ground) =>
    [
      [0, -26],
      [-22.5, 13],
      [22.5, 13],
    ]
      .map(([x = 0, y = 0]) => at(x, y, path('M0 -24L21 -12V12L0 24L-21 12V-12Z', ink)))
      .join('') +
    path('M22.5 37Q30 46 22.5 51Q15 46 22.5 37Z', ink) +
    path('M0 -40L12 -33V-19L0 -12L-12 -19V-33Z', ground),
  donut: (ink, ground) =>
    disc(0, 0, 46, ink) +
    disc(0, 0, 15, ground) +
    wreath(9, 30, (i) => at(0, 0, box(-6, -2.2, 12, 4.4, 2, ground), i * 53)),
  cloche: (ink, ground) =>
    path('M-42 18A42 42 0 0 1 42 18Z', ink) +
    disc(0, -32, 7, ink) +
    box(-50, 24, 100, 10, 5, ink) +
    stroke('M-27 8A29 29 0 0 1 -8 -12', 5, ground),
  // The small half circle under the shade has sweep flag 0, which makes it hang below y 10. With 1
  // it would bulge upwards and vanish in the shade, as both are ink.
  lamp: (ink, ground) =>
    stroke('M0 -50V-24', 5, ink) +
    path('M-10 -28H10Q34 -16 38 10H-38Q-34 -16 -10 -28Z', ink) +
    path('M-12 10A12 12 0 0 0 12 10Z', ink) +
    stroke('M0 32V44M-22 28L-30 39M22 28L30 39', 5, ink) +
    stroke('M-20 -1Q-16 -11 -8 -16', 4, ground),
  island: (ink, ground) =>
    stroke('M6 30Q-6 4 4 -20', 8, ink) +
    at(
      4,
      -22,
      wreath(5, 0, () => path('M0 0Q16 -16 36 -6Q18 -4 0 4Z', ink), -160),
    ) +
    path('M-40 34Q4 12 44 34Z', ink) +
    stroke('M-46 44Q-34 36 -22 44T2 44T26 44T48 44', 5, ink) +
    disc(-28, -8, 9, ink) +
    disc(-28, -8, 3, ground),
  avocado: (ink, ground) =>
    at(
      0,
      0,
      path('M0 -48C16 -48 18 -24 26 -8C40 18 30 46 0 46C-30 46 -40 18 -26 -8C-18 -24 -16 -48 0 -48Z', ink) +
        path(
          'M0 -36C10 -36 10 -18 18 -2C28 18 20 36 0 36C-20 36 -28 18 -18 -2C-10 -18 -10 -36 0 -36Z',
          ground,
        ) +
        disc(0, 14, 14, ink),
      24,
    ),
  wine: (ink, ground) =>
    path('M-26 -48H26C32 -12 22 6 4 9V36H20Q24 46 16 46H-16Q-24 46 -20 36H-4V9C-22 6 -32 -12 -26 -48Z', ink) +
    path('M-21 -24H21C20 -6 12 1 0 1C-12 1 -20 -6 -21 -24Z', ground),
  croissant: (ink, ground) =>
    path(
      'M-48 26C-50 -10 -24 -36 0 -36C24 -36 50 -10 48 26C40 34 28 26 24 12C18 -2 -18 -2 -24 12C-28 26 -40 34 -48 26Z',
      ink,
    ) + stroke('M-9 -32L-12 0M9 -32L12 0M-30 -22L-22 8M30 -22L22 8', 4.5, ground),
  teapot: (ink, ground) =>
    path('M-26 -14H26C38 4 36 38 18 42H-18C-36 38 -38 4 -26 -14Z', ink) +
    path('M-20 -19C-14 -32 14 -32 20 -19Z', ink) +
    disc(0, -34, 6, ink) +
    path('M28 20C42 18 36 -4 50 -10L46 -16C30 -14 32 4 24 6Z', ink) +
    stroke('M-28 0C-52 -8 -52 30 -28 24', 7, ink) +
    stroke('M-18 12Q-17 26 -8 32', 4.5, ground),
  // Three layers take turns: ink for the arch, ground for its mouth, ink again for the fire. Both
  // arcs are exact half circles, 92 wide at radius 46 and 52 wide at radius 26.
  oven: (ink, ground) =>
    path('M-46 44V4A46 46 0 0 1 46 4V44Z', ink) +
    path('M-26 44V12A26 26 0 0 1 26 12V44Z', ground) +
    path('M1 2C4 14 17 20 17 33C17 40 10 44 0 44C-10 44 -17 40 -17 33C-17 22 -3 16 1 2Z', ink),
  // The band is an open line that passes in front of the disc; its missing upper part reads as
  // hidden behind. Disc and band are both ink, so the ground line has to come after them to part
  // them.
  planet: (ink, ground) =>
    disc(0, 0, 30, ink) +
    `<g transform="rotate(-22)">${stroke('M-29 -6C-62 8 -42 20 0 13C42 6 62 -12 29 -13', 7, ink, `style="paint-order:stroke"`)}</g>` +
    stroke('M-27 12Q4 16 29 -7', 5, ground) +
    disc(-8, -12, 5, ground),
  sail: (ink, ground) =>
    path('M-4 -48V22H-42Q-10 -6 -4 -48Z', ink) +
    path('M4 -36Q30 -16 34 22H4Z', ink) +
    path('M-46 28H46Q38 46 22 46H-24Q-40 46 -46 28Z', ink) +
    stroke('M-26 37H24', 4, ground),
  citrus: (ink, ground) =>
    disc(0, 0, 46, ink) +
    disc(0, 0, 38, ground) +
    wreath(8, 18, () => path('M-14 0L14 -10Q19 0 14 10Z', ink)),
  // The two light caps start at -12, -38 and 18, -16, the summits of the ridge above. Move a
  // summit and its cap has to follow.
  peaks: (ink, ground) =>
    path('M-50 38L-12 -38L8 0L18 -16L50 38Z', ink) +
    path('M-12 -38L-24 -14L-14 -8L-8 -16L1 -12Z', ground) +
    path('M18 -16L10 -3L19 0L26 -3Z', ground),
  bell: (ink, ground) =>
    path('M0 -42C24 -42 28 -20 29 2Q30 18 42 28H-42Q-30 18 -29 2C-28 -20 -24 -42 0 -42Z', ink) +
    disc(0, 37, 9, ink) +
    ring(0, -45, 5, 4, ink) +
    stroke('M-16 -14Q-14 -27 -4 -31', 4.5, ground),
  berries: (ink, ground) =>
    disc(-18, 14, 22, ink) +
    disc(22, 20, 19, ink) +
    path('M0 -14C2 -38 24 -46 44 -44C42 -24 26 -8 0 -14Z', ink) +
    stroke('M-14 -6Q-6 -20 8 -24M18 2Q12 -12 8 -24', 4.5, ink) +
    disc(-25, 7, 5, ground) +
    disc(16, 14, 4.5, ground),
  barrel: (ink, ground) =>
    path('M-26 -46H26Q42 0 26 46H-26Q-42 0 -26 -46Z', ink) +
    stroke('M-30 -26H30M-30 26H30', 5, ground) +
    disc(0, 0, 9, ground),
  kestrel: (ink) =>
    disc(0, -14, 8, ink) +
    path(
      'M-52 -8C-34 -34 -12 -30 0 -8C12 -30 34 -34 52 -8C36 -14 24 -6 15 6L12 38L0 24L-12 38L-15 6C-24 -6 -36 -14 -52 -8Z',
      ink,
    ),
  noodles: (ink, ground) =>
    path('M-46 0H46C46 26 30 38 22 40V46H-22V40C-30 38 -46 26 -46 0Z', ink) +
    stroke('M-14 -6L14 -50M2 -6L34 -44', 5, ink) +
    stroke('M-34 -8C-34 -24 -14 -24 -14 -8M-4 -8C-4 -20 14 -20 14 -8', 5, ink) +
    stroke('M-30 14Q-24 26 -14 30', 4.5, ground),
  house: (ink, ground) =>
    path('M0 -46L48 -4H36V44H-36V-4H-48Z', ink) +
    path('M0 32C-26 14 -24 -8 -11 -8C-4 -8 0 -2 0 2C0 -2 4 -8 11 -8C24 -8 26 14 0 32Z', ground),
  // The fruit is ink on a ground label on an ink jar, so these layers can't be reordered.
  jam: (ink, ground) =>
    box(-26, -48, 52, 16, 5, ink) +
    path('M-28 -27H28Q36 -22 36 -12V36Q36 46 26 46H-26Q-36 46 -36 36V-12Q-36 -22 -28 -27Z', ink) +
    box(-24, -6, 48, 34, 6, ground) +
    disc(-6, 13, 8, ink) +
    disc(9, 15, 6, ink) +
    stroke('M-4 5Q2 -2 8 8', 3, ink),
  acorn: (ink, ground) =>
    path('M-38 -8C-38 -34 38 -34 38 -8Q38 -2 32 -2H-32Q-38 -2 -38 -8Z', ink) +
    path('M-30 4H30C30 28 14 38 0 50C-14 38 -30 28 -30 4Z', ink) +
    stroke('M0 -28Q2 -42 12 -46', 6, ink) +
    stroke('M-18 14Q-15 26 -7 33', 4.5, ground),
  // The outer discs and the box share one flat base at y 32: 8 + 24, 14 + 18 and 8 + 24. Changing
  // one radius alone would break that line.
  cloud: (ink) =>
    disc(-20, 8, 24, ink) + disc(10, -8, 30, ink) + disc(30, 14, 18, ink) + box(-40, 8, 84, 24, 12, ink),
  bridge: (ink) =>
    stroke('M-50 14H50', 7, ink) +
    stroke('M-26 -30V42M26 -30V42', 7, ink) +
    stroke('M-50 6Q-34 -4 -26 -28Q0 22 26 -28Q34 -4 50 6', 4.5, ink) +
    stroke('M-13 -4V12M0 0V12M13 -4V12M-40 1V12M40 1V12', 3.5, ink),
  // A large arc of radius 46 goes round the left and a flatter one comes back inside it. The tips
  // lie about 76.9 apart, slightly more than twice 38, so SVG stretches the inner radius to about
  // 38.5 and the inner edge becomes a half circle.
  moon: (ink) =>
    path('M8 -46A46 46 0 1 0 44 22A38 38 0 0 1 8 -46Z', ink) +
    path('M28 -30L33 -17L46 -14L35 -6L37 8L28 0L17 6L21 -7L12 -16L25 -17Z', ink),
  // The long vein starts at -46, 46, outside the leaf's tip at -40, 40, so it splits the tip and
  // doesn't stop short of it.
  leaf: (ink, ground) =>
    path('M-40 40C-44 -16 -8 -46 44 -44C46 8 16 44 -40 40Z', ink) +
    stroke('M-46 46L20 -20M-14 14V-12M0 0H24', 5, ground),
  heart: (ink, ground) =>
    path('M0 44C-62 4 -48 -38 -22 -38C-8 -38 0 -28 0 -20C0 -28 8 -38 22 -38C48 -38 62 4 0 44Z', ink) +
    stroke('M-30 -12Q-28 -24 -18 -25', 5, ground),
  spoon: (ink) =>
    both((side) => at(side * 16, 0, oval(0, -28, 12, 18, ink) + box(-4, -14, 8, 62, 4, ink), side * 28)),
} satisfies Record<string, Mark>;

/**
 * Follows the table by itself: a new drawing adds its name here, and a removed one turns its
 * remaining uses into type errors.
 */
export type MarkName = keyof typeof MARKS;

/**
 * The type is the only guard. A name that gets past the compiler, say from a cast, finds no
 * function and the call throws.
 */
export function mark(name: MarkName, ink: string, ground: string): string {
  return MARKS[name](ink, ground);
}
/**
 * Object.keys is typed as plain strings, hence the cast. The names come in the order in which the
 * table lists them, and this line has to stay below the table, which it reads as the module loads.
 */
export const MARK_NAMES = Object.keys(MARKS) as MarkName[];
