/*
 * Draws each drink as seen from above, by filling a cup or a glass with a pair of colours and a
 * string of garnishes. The garnishes are joined in painting order, so what comes later in an entry
 * lies on top. Entries are functions keyed by product id and run when a drink is asked for, which
 * is why they can call the lavender helper declared after the table. Everything is placed around
 * 0, 0, and whoever uses a drink moves and scales it.
 */
import {
  blueberry,
  buckthorn,
  cherry,
  cinnamonStick,
  citrus,
  flower,
  ice,
  latteHeart,
  leaf,
  marshmallow,
  mint,
  raspberry,
  rosetta,
  star,
  strawberry,
} from './garnish.mts';
import { at, box, disc, oval, path, scatter, stroke, wavy } from './shapes.mts';
import { cup, glass } from './tableware.mts';

/**
 * Shared by cappuccino and flat white; a change here recolours both.
 */
const COFFEE: [string, string] = ['#c98a54', '#8a4f26'];
const MILKY: [string, string] = ['#dcae80', '#b67b48'];

/**
 * The last two digits are the opacity, cc being 204 of 255 or 80 %, so the cocoa shows through the
 * bubbles.
 */
const foam = (x: number, y: number) => oval(x, y, 4, 3, '#fff5e6cc');

/** Drinks by product id, around 0, 0. */
export const DRINKS: Record<string, () => string> = {
  // Cappuccino, latte and flat white are told apart by foam and colours alone: a heart here,
  // layered leaves in the other two, turned by -20 and slightly smaller in the flat white.
  cappuccino: () => cup(COFFEE, latteHeart()),
  latte: () => cup(MILKY, rosetta(), ['#fdf0e2', '#ead2b8']),
  'flat-white': () => cup(COFFEE, at(0, 0, rosetta(), -20, 0.9), ['#8fae9d', '#5c7d6b']),
  // The undefined holds the third place, so that cup() falls back on its own default there while
  // the fourth argument can still be given.
  espresso: () =>
    cup(
      ['#b5712f', '#5a2c10'],
      stroke('M-48 -20Q-10 -50 40 -24M-40 30Q0 52 46 20', 7, '#d89a55') +
        scatter(14, 66, () => oval(0, 0, 7, 3, '#e0a86a99')),
      undefined,
      0.8,
    ),
  // The specks come first, so the two sprigs, leaning opposite ways, stay whole on top of them.
  raf: () =>
    cup(
      ['#f3dfc6', '#d9b48c'],
      scatter(16, 66, () => oval(0, 0, 5, 2.4, '#9a83c4')) +
        at(-14, 12, lavender(), -28) +
        at(18, 16, lavender(), 14),
      ['#f1ebf8', '#d5c8e6'],
    ),
  // The dark flecks come last so that they can fall on the marshmallows as well as on the cocoa.
  // The marshmallows share one shape and differ by turn, one of them also by its pink colour.
  cocoa: () =>
    cup(
      ['#9a6038', '#5b3018'],
      foam(-40, 40) +
        at(-26, -24, marshmallow(), -20, 1.35) +
        at(26, -14, marshmallow('#ffe9ec'), 30, 1.35) +
        at(-6, 28, marshmallow(), 65, 1.35) +
        scatter(12, 70, () => oval(0, 0, 3, 2, '#3f1f0e')),
      ['#dd7a58', '#b54a2c'],
    ),
  'tea-buckthorn': () =>
    cup(
      ['#ffc766', '#e8892b'],
      scatter(9, 58, () => buckthorn(), 1) +
        at(30, -30, citrus('#f08a24', '#ffbf66', 26)) +
        at(-24, 22, leaf(1.2, '#7f9f74', '#47694a'), 40),
    ),
  'tea-green': () =>
    cup(
      ['#e5e8a4', '#b7c265'],
      at(-18, -12, flower()) +
        at(24, 18, flower(), 20, 0.85) +
        at(20, -34, leaf(0.8), -40) +
        at(-30, 34, leaf(0.8), 30),
      ['#dbe8d6', '#aec6a8'],
    ),
  // Ice is laid down first, then the slice and the mint, which would otherwise be veiled by the
  // cubes' half-clear white. The same order holds for the other drinks that have ice and fruit.
  lemonade: () =>
    glass(
      ['#fdf3b5', '#f3d864'],
      at(-42, 26, ice(), 20) +
        at(30, 48, ice(), -14) +
        at(34, -22, ice(), 40) +
        at(-18, -30, citrus('#f6c026', '#fbe07a', 40)) +
        at(-6, 30, mint(), 30, 1.1),
      '#5f9a5a',
    ),
  'berry-lemonade': () =>
    glass(
      ['#f7a3ae', '#d2455f'],
      at(-44, 20, ice(), 12) +
        at(28, 44, ice(), 50) +
        at(36, -26, ice(), -20) +
        at(-24, -36, raspberry(), 0, 1.4) +
        at(6, 2, blueberry(), 0, 1.4) +
        at(-14, 46, raspberry(), 60, 1.2) +
        at(8, -44, mint(), -40, 0.9),
      '#ffffff',
    ),
  'iced-latte': () =>
    glass(
      ['#ecd0ae', '#b98253'],
      stroke('M-70 -10Q-30 -50 10 -20T70 -30M-60 40Q-20 10 20 40T66 30', 14, '#fff3e266') +
        at(-34, -26, ice(), 14, 1.1) +
        at(30, 36, ice(), -24, 1.1) +
        at(-30, 40, ice(), 44, 1.05) +
        at(36, -28, ice(), 60),
      '#5b3a24',
    ),
  'orange-juice': () =>
    glass(
      ['#ffc35a', '#f08c1e'],
      at(-26, 16, citrus('#f08a24', '#ffb85c', 46), 12) +
        at(30, -30, leaf(1.1), -30) +
        disc(34, 40, 5, '#ffe2a8') +
        disc(44, 26, 3, '#ffe2a8'),
      '#ffffff',
    ),
  // Swirl and flecks carry an opacity in their colour, 99 for 60 % and 77 for about 47 %, so they
  // tint the dark coffee instead of standing out from it.
  americano: () =>
    cup(
      ['#8a4a20', '#3a1a0a'],
      stroke('M-58 -14Q-20 -52 34 -40M-44 40Q4 60 50 24', 6, '#c98a4a99') +
        scatter(10, 62, () => oval(0, 0, 6, 3, '#d9a05e77')),
      ['#f7efe4', '#dccdbb'],
    ),
  // The wavy patch of cream has to come first: the chocolate lines and the crumbs are meant to lie
  // on it and would vanish beneath it.
  mocha: () =>
    cup(
      ['#a9683a', '#5d3116'],
      path(wavy(50, 7, 6), '#fffaf2', '#ecdcc8') +
        stroke('M-36 -18Q-10 8 16 -22T40 10M-30 22Q-4 40 26 20', 6, '#5b2d16') +
        scatter(10, 40, () => box(-5, -2, 10, 4, 2, '#4a2412')),
      ['#e7b89c', '#b97a58'],
    ),
  'matcha-latte': () =>
    cup(
      ['#c4d98b', '#86a84a'],
      at(0, 2, latteHeart(), 0, 0.95) + scatter(14, 68, () => disc(0, 0, 1.8, '#5f8030')),
      ['#fbfaf3', '#dfe2cf'],
    ),
  'cold-brew': () =>
    glass(
      ['#8a4d25', '#31150a'],
      at(-34, 22, ice(), 16, 1.15) +
        at(26, 44, ice(), -22, 1.1) +
        at(34, -26, ice(), 38, 1.1) +
        at(-20, -34, citrus('#f08a24', '#ffb85c', 30), 12),
      '#d7a06a',
    ),
  // The pale swirl, at 88 or about 53 % opacity, lies under the fruit and so reads as part of the
  // drink.
  smoothie: () =>
    glass(
      ['#f4b3c4', '#cf6c94'],
      stroke('M-60 -20Q-20 -60 30 -40M-56 40Q0 70 56 34', 12, '#ffe2ea88') +
        at(-26, -20, strawberry(), -20, 1.7) +
        at(14, -34, strawberry(), 30, 1.5) +
        at(-30, 34, blueberry(), 0, 1.5) +
        at(0, 24, blueberry(), 0, 1.3) +
        at(32, 34, mint(), 30, 1.1),
      '#7fa563',
    ),
  'iced-tea': () =>
    glass(
      ['#f6b25b', '#c86722'],
      at(-42, 20, ice(), 18) +
        at(28, 44, ice(), -18) +
        at(34, -26, ice(), 44) +
        at(-20, -34, disc(0, 0, 34, '#ffb27a', '#ee7a4b') + disc(0, 0, 9, '#a9452c')) +
        at(-4, 28, mint(), 20),
      '#ffffff',
    ),
  'tea-ginger': () =>
    cup(
      ['#fbe08a', '#dfa93c'],
      at(-26, -22, citrus('#f6c026', '#fbe07a', 30), 10) +
        at(28, -12, oval(0, 0, 22, 15, '#fff3c9', '#e3bf74'), 24) +
        at(14, 28, oval(0, 0, 20, 13, '#fff3c9', '#e3bf74'), -30) +
        at(-30, 30, mint(), 30, 0.9),
      ['#f3e3c3', '#d6b984'],
    ),
  'tea-black': () =>
    cup(
      ['#c9702c', '#6e2c0e'],
      at(-14, 10, leaf(1), -50) +
        at(10, -18, leaf(0.9), 30) +
        at(26, 22, leaf(0.8), 80) +
        stroke('M-60 -16Q-30 -54 14 -56', 6, '#f3b06b77'),
    ),
  'mulled-juice': () =>
    glass(
      ['#b3304a', '#5c0f22'],
      at(-26, -24, citrus('#f08a24', '#ffb85c', 36), 10) +
        at(28, 26, star(), 20, 1.7) +
        at(-20, 40, cinnamonStick(), -24, 1.1) +
        at(36, -30, cherry(), 0, 1.2) +
        at(10, 58, cherry(), 0, 1.1),
      '#e8c08f',
    ),
};

/**
 * Five buds climb the stem in steps of 9, the even ones 5 to the left and the odd ones 5 to the
 * right. The last sits at y -36 and covers the stem's tip at -34; the lower end, down to 30, stays
 * bare. The buds are painted after the stem for that reason.
 */
function lavender(): string {
  const buds = [0, 1, 2, 3, 4].map((i) => oval(i % 2 ? 5 : -5, -i * 9, 6, 4.4, '#a58fd0', '#7560a8'));
  return stroke('M0 30V-34', 2.4, '#7b9a6a') + buds.join('');
}
