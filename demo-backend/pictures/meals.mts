/*
 * Builds breakfasts, soups, salads and hot dishes as SVG markup, each by a function that runs only
 * when its picture is wanted. A dish stacks its parts by joining strings, where a later part
 * covers an earlier one, and passes the stack to a bowl, a plate or a board. Shared garnishes are
 * imported, while pieces that belong to one dish here are drawn by the helpers at the end. Parts
 * keep their middle near 0, 0, so the same piece can be placed several times.
 */
import {
  blueberry,
  crouton,
  cube,
  cucumber,
  leaf,
  lettuce,
  mint,
  nut,
  olive,
  onion,
  raspberry,
  seed,
  strawberry,
  tomato,
} from './garnish.mts';
import { at, box, disc, oval, path, scatter, shadow, stroke, wavy } from './shapes.mts';
import { board, bowl, plate } from './tableware.mts';

/** Breakfasts, soups, salads and hot dishes by product id, around 0, 0. */
export const MEALS: Record<string, () => string> = {
  // The first two patties have a radius of 48 and their middles are about 86 apart, so they
  // overlap and the later one lies on top. The cream follows all three because it covers the spot
  // where they meet, and the berries on it follow the cream.
  syrniki: () =>
    plate(
      at(-42, -30, patty()) +
        at(44, -26, patty(), 80) +
        at(0, 42, patty(), 160) +
        path(wavy(30, 5, 4), '#ffffff', '#f0e6da') +
        at(-4, -4, raspberry(), 0, 1.15) +
        at(14, 12, raspberry(), 40) +
        at(10, -16, mint(), -30, 0.7) +
        at(-66, 34, raspberry()) +
        at(72, 26, raspberry(), 30),
    ),
  // The stack is painted from the bottom up: 14 is the lowest pancake, furthest right and down,
  // and 0 the top one. Reversing the list would bury the top pancake. The syrup's colours end in
  // 99, an opacity of 60 percent, so the pancake shows through; the butter has to come after it to
  // stay clear.
  pancakes: () =>
    plate(
      [14, 7, 0]
        .map(
          (d) =>
            shadow(d, d, 82) + disc(d, d, 84, '#f0c07a', '#c07a34') + disc(d, d, 77, '#f7cf8e', '#dd9a4d'),
        )
        .join('') +
        path(
          'M-56 -8C-60 -50 -10 -62 20 -52C58 -44 66 -4 50 20C58 50 26 60 8 44C-20 60 -52 40 -56 -8Z',
          '#c9741f99',
          '#a9560f99',
        ) +
        box(-20, -26, 40, 38, 7, '#fff3b0', '#f5d868') +
        at(-40, 20, blueberry(), 0, 1.15) +
        at(-18, 38, raspberry()) +
        at(42, -14, strawberry(), 30, 1.1) +
        at(34, 24, blueberry()) +
        at(-38, -34, strawberry(), -40, 1),
    ),
  omelette: () =>
    plate(
      shadow(-8, 6, 90, 58) +
        path('M-96 12C-92 -60 72 -66 86 8C60 46 -66 52 -96 12Z', '#ffe288', '#f0b13c') +
        stroke('M-84 16Q-4 46 76 12', 5, '#d98f2688') +
        scatter(18, 44, () => leaf(0.26)) +
        at(-38, 66, tomato(), 0, 0.95) +
        at(4, 74, tomato(), 40, 0.9) +
        at(54, 58, leaf(1.3), -30) +
        at(72, 42, leaf(1.1), 20),
    ),
  porridge: () =>
    bowl(
      ['#fbeed8', '#e6cda6'],
      scatter(60, 108, () => oval(0, 0, 8, 5, '#fff8ea88')) +
        at(-44, -26, strawberry(), -20, 1.35) +
        at(-10, -48, strawberry(), 30, 1.2) +
        at(-62, 18, strawberry(), 70, 1.15) +
        at(30, -34, blueberry(), 0, 1.2) +
        at(52, -10, blueberry(), 0, 1.2) +
        at(24, -6, blueberry(), 0, 1.1) +
        at(10, 44, nut(), 20, 1.3) +
        at(42, 34, nut(), 80, 1.3) +
        at(-18, 26, nut(), 140, 1.2) +
        at(60, 58, mint(), 40),
      '#a9bdb0',
    ),
  'avocado-toast': () =>
    board(
      shadow(0, 0, 112, 86) +
        path(
          'M-100 -40C-112 -84 -46 -92 0 -84C50 -92 112 -82 100 -38C94 -18 104 40 92 66C60 84 -62 84 -92 66C-104 40 -94 -18 -100 -40Z',
          '#c98648',
          '#8e4f20',
        ) +
        path(
          'M-86 -38C-94 -72 -40 -76 0 -70C44 -76 94 -70 86 -36C82 -14 90 36 80 56C50 70 -52 70 -80 56C-90 36 -82 -14 -86 -38Z',
          '#cfe08c',
          '#90b04e',
        ) +
        path(wavy(46, 5, 5), '#ffffff', '#f3ece2') +
        disc(4, 2, 21, '#ffcf4d', '#f09a1d') +
        disc(-3, -5, 5, '#ffffff99') +
        scatter(26, 70, () => oval(0, 0, 2.6, 1.6, '#4d5b2a')) +
        at(58, -44, leaf(0.8), 30) +
        at(-60, 42, leaf(0.8), -20),
    ),
  'pumpkin-soup': () =>
    bowl(
      ['#ffb950', '#ea7d1c'],
      stroke('M-62 -10C-50 -70 50 -70 58 -6C60 50 -30 56 -34 8C-34 -26 18 -28 20 2', 11, '#fff6e6') +
        [
          [-70, 40],
          [-54, 56],
          [-34, 66],
          [-78, 20],
          [-52, 34],
        ]
          .map(([x = 0, y = 0], i) => at(x, y, seed(), i * 50, 1.25))
          .join('') +
        at(56, 56, leaf(1.2), -40) +
        at(76, 34, leaf(0.9), 0),
      '#e9dfd4',
    ),
  'tomato-soup': () =>
    bowl(
      ['#f0694a', '#c2321d'],
      stroke('M-70 -30Q-20 -70 30 -50', 7, '#ffd9b8aa') +
        at(-26, -14, crouton(), 20, 1.5) +
        at(14, -30, crouton(), 55, 1.4) +
        at(-4, 18, crouton(), -15, 1.5) +
        at(38, 4, crouton(), 33, 1.3) +
        at(-50, 40, leaf(1.4), -30) +
        at(-24, 56, leaf(1.2), 20) +
        scatter(22, 100, () => disc(0, 0, 2, '#ffe9cc99')),
      '#dfe5e2',
    ),
  // The filled disc closes the gaps between the strands, which are bare outlines. Mushrooms,
  // leaves and shavings come after the strands, or the noodles would run across them.
  pasta: () =>
    plate(
      shadow(0, 0, 88) +
        disc(0, 0, 86, '#f3cd7e', '#cf9541') +
        Array.from({ length: 15 }, (_, i) => {
          // Every third strand, from i 0 on, gets the darker tone: 5 of the 15. The string goes to
          // the oval as ready attributes, beside a fill of none.
          const noodle = `stroke="${i % 3 ? '#f9dc97' : '#eec06a'}" stroke-width="8"`;
          // The radii step with different periods, 66, 55, 44, 33 across and 50, 42, 34, 26, 18
          // down, so a pair of sizes would repeat only after 20 strands and all 15 differ. Strand
          // 7, for example, is 33 by 34 and gets 7 * 47 = 329. More than 20 strands would begin to
          // repeat sizes.
          return at(
            0,
            0,
            oval(14, 0, 66 - (i % 4) * 11, 50 - (i % 5) * 8, 'none', undefined, noodle),
            i * 47,
          );
        }).join('') +
        at(-36, -26, mushroom(), -20, 1.15) +
        at(40, -12, mushroom(), 50, 1.15) +
        at(-8, 42, mushroom(), 160, 1.15) +
        at(6, -8, leaf(1.2), 30) +
        at(-6, 8, leaf(1.1), -60) +
        scatter(12, 74, () => box(-7, -2, 14, 4, 2, '#fffdf4')),
    ),
  // The cheese is a square reaching 76 to each side, less than the bun's 84, so only its corners
  // show: with their rounding they reach about 102 from the middle. The pale arc has a radius of
  // 62 and runs along the bun's curve.
  burger: () =>
    board(
      shadow(0, 0, 92) +
        path(wavy(96, 13, 6), '#a8cf6c', '#6a9c3f') +
        at(0, 0, box(-76, -76, 152, 152, 12, '#ffcf5a', '#f0a82c'), 22) +
        disc(0, 0, 84, '#f3bd73', '#b8692a') +
        stroke('M-56 -28A62 62 0 0 1 -14 -60', 8, '#ffffff55') +
        scatter(24, 66, () => oval(0, 0, 5, 2.8, '#fff3d6')),
    ),
  caesar: () =>
    bowl(
      ['#eaf1d2', '#c8dba0'],
      scatter(13, 92, (i) => lettuce(i % 2 ? '#c7e08f' : '#a9cf70', '#6ea043'), 0.5) +
        at(-40, -28, chicken(), 30) +
        at(24, -44, chicken(), -15) +
        at(34, 28, chicken(), 60) +
        at(-34, 42, chicken(), 110) +
        scatter(8, 84, () => crouton(), 2.2) +
        scatter(12, 80, () => box(-12, -3, 24, 6, 3, '#fff8dc'), 5),
      '#f0e9e0',
    ),
  // The cucumber is enlarged to 1.15 from outside, whereas the tomato takes its 1.05 as an
  // argument.
  greek: () =>
    bowl(
      ['#e7f0d0', '#c3d99c'],
      scatter(9, 92, () => lettuce(), 3) +
        scatter(8, 86, () => at(0, 0, cucumber(), 0, 1.15), 0.6) +
        scatter(6, 78, () => tomato(1.05), 2) +
        scatter(9, 80, () => cube('#ffffff', '#ece6dc', 24), 4.1) +
        scatter(8, 84, () => olive(), 5.2) +
        scatter(4, 60, () => onion(), 1.4),
      '#c8d8dd',
    ),
  // Each beet slice is a pair of discs joined inside one scatter callback, so the light core of 13
  // stays centred on its own slice of 22.
  beetroot: () =>
    plate(
      scatter(9, 84, () => leaf(1.35), 2) +
        scatter(11, 72, () => disc(0, 0, 22, '#b03a68', '#6e1740') + disc(0, 0, 13, '#c25a84')) +
        scatter(9, 72, () => cube('#ffffff', '#f1e8dc', 18), 3.3) +
        scatter(7, 74, () => nut(), 5),
    ),
};

/**
 * The darker disc of 39 inside the one of 48 leaves a rim 9 wide. The highlight is part of the
 * piece, so it goes wherever the patty is placed.
 */
function patty(): string {
  return (
    shadow(0, 0, 46) +
    disc(0, 0, 48, '#f6cc86', '#c98137') +
    disc(0, 0, 39, '#e2a052', '#c67c34') +
    stroke('M-24 -12A28 28 0 0 1 -4 -27', 5, '#ffe7b877')
  );
}

/**
 * Cap and stem are one outline, so no seam shows between them. The origin lies at the cap's lower
 * edge and not at the middle of the height.
 */
function mushroom(): string {
  return path(
    'M-24 0C-24 -24 24 -24 24 0C18 6 8 4 7 2V18C6 24 -6 24 -7 18V2C-8 4 -18 6 -24 0Z',
    '#f3e2cb',
    '#c5a27c',
  );
}

/**
 * The corner radius of 11 is half the height of 22, which makes the ends full half circles. Change
 * one and the other has to follow.
 */
function chicken(): string {
  return (
    box(-30, -11, 60, 22, 11, '#f6d6a2', '#d59b55') +
    stroke('M-16 -6L-12 6M-2 -6L2 6M12 -6L16 6', 3.4, '#a8662e99')
  );
}
