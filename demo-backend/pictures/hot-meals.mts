/*
 * Builds hot dishes as strings of SVG markup, with one function for each product id, so a picture
 * is made when its function is called and not when the module loads. Each dish joins its pieces
 * with + and hands them to a bowl, a plate or a board. SVG paints in document order, so the order
 * of the terms is the order of the layers, and moving a term can hide it. The helpers at the end
 * return single pieces drawn around 0, 0.
 */
import { citrus, cucumber, leaf, lettuce, olive, onion, tomato } from './garnish.mts';
import { at, box, disc, oval, path, scatter, shadow, stroke, wavy, wreath } from './shapes.mts';
import { board, bowl, plate } from './tableware.mts';

/** Hot breakfasts, soups and dinners by product id, around 0, 0. */
export const HOT_MEALS: Record<string, () => string> = {
  shakshuka: () =>
    bowl(
      ['#ee6a3e', '#b8301a'],
      scatter(9, 96, () => tomato(0.8), 1) +
        at(-40, -20, egg(), 10) +
        at(44, -30, egg(), 80, 0.92) +
        at(10, 48, egg(), 150) +
        scatter(14, 96, () => leaf(0.5), 2),
      '#4a4744',
    ),
  granola: () =>
    bowl(
      ['#ffffff', '#efe6da'],
      scatter(44, 66, (i) => oval(0, 0, 9, 6, i % 2 ? '#e0ac66' : '#c58440', '#8f5a2b'), 1) +
        scatter(7, 100, () => disc(0, 0, 13, '#f2677a', '#b8203d'), 0.4) +
        scatter(6, 104, () => disc(0, 0, 10, '#7d8fd0', '#34417f'), 2) +
        at(60, 56, leaf(1), -30),
      '#c9d6d3',
    ),
  'salmon-bagel': () =>
    board(
      shadow(0, 0, 92) +
        disc(0, 0, 94, '#eeb56c', '#ad6426') +
        path(wavy(86, 9, 6), '#b5d67f', '#6fa344') +
        path(wavy(72, 6, 5), '#ffffff', '#f0e8dd') +
        [0, 70, 140, 215, 290]
          .map((turn) => `<g transform="rotate(${turn}) translate(44 0)">${salmonSlice()}</g>`)
          .join('') +
        disc(0, 0, 20, '#fffaf2', '#eadfce') +
        scatter(12, 64, () => disc(0, 0, 4, '#6f8c46'), 3) +
        at(-26, 40, onion(), 0, 1.1) +
        at(36, -36, onion(), 0, 1.1),
    ),
  borsch: () =>
    bowl(
      ['#c92f45', '#740f25'],
      scatter(20, 100, (i) => box(-14, -3, 28, 6, 3, i % 2 ? '#e35a5f' : '#8f1730'), 1) +
        scatter(12, 96, () => disc(0, 0, 3, '#ffb35a99'), 3) +
        path(wavy(34, 5, 6), '#ffffff', '#f3e6e2') +
        at(-4, -6, leaf(0.9), 20) +
        at(12, 8, leaf(0.7), -40) +
        scatter(16, 100, () => leaf(0.3), 2),
      '#eee4d6',
    ),
  // The numbers 0, -4 and -18 stand twice, once for the shadow and once for the fillet, and have
  // to change together. The pale stripes are joined to the fillet before it is placed, so they
  // follow it by themselves.
  salmon: () =>
    plate(
      scatter(7, 96, () => lettuce(), 1) +
        at(0, -4, shadow(0, 0, 84, 50), -18) +
        at(
          0,
          -4,
          path('M-88 6C-84 -46 60 -60 88 -14C84 38 -52 54 -88 6Z', '#ffb287', '#e9734a') +
            stroke(
              'M-58 -24Q-44 0 -60 26M-26 -34Q-10 0 -28 38M8 -40Q24 -4 6 36M42 -38Q56 -8 40 28',
              5,
              '#ffe2cf',
            ),
          -18,
        ) +
        at(-56, 58, citrus('#f6c026', '#fbe07a', 28)) +
        at(64, 54, cucumber(), 0, 1.1) +
        at(34, 72, tomato(0.9)),
    ),
  dumplings: () =>
    bowl(
      ['#f8e7bd', '#dfbe7c'],
      scatter(11, 92, () => dumpling(), 0.7) +
        path(wavy(22, 5, 4), '#ffffff', '#f0e6da') +
        scatter(18, 96, () => leaf(0.32), 1) +
        scatter(12, 96, () => disc(0, 0, 2.4, '#3d2f22'), 4),
      '#9db4c0',
    ),
  // The radii shrink from the crust's 120 through 102 to 96, so a rim of each layer stays in
  // sight. The cuts come last to run over the toppings.
  pizza: () =>
    board(
      shadow(0, 0, 116) +
        disc(0, 0, 120, '#f0bd78', '#b9702e') +
        path(wavy(102, 11, 3), '#f07a4a', '#c93f1e') +
        path(wavy(96, 8, 5), '#ffe7a6', '#f3bf5c') +
        scatter(9, 78, () => disc(0, 0, 18, '#ffffff', '#f7ead2'), 0.8) +
        scatter(8, 82, () => tomato(0.95), 2) +
        scatter(7, 74, () => leaf(1.05), 3.3) +
        wreath(4, 60, () => stroke('M-58 0H58', 2.4, '#b9702e55')),
    ),
  nicoise: () =>
    bowl(
      ['#eaf1d2', '#c8dba0'],
      scatter(11, 92, () => lettuce(), 0.5) +
        scatter(5, 70, () => box(-24, -13, 48, 26, 8, '#e9a08c', '#b95f4b'), 1.1) +
        scatter(5, 84, () => tomato(0.95), 2.2) +
        scatter(6, 88, () => olive(), 3) +
        at(-36, 44, egg(), 20, 0.85) +
        at(44, -40, egg(), 80, 0.85),
      '#dfe5e2',
    ),
  // The neck starts at y -50, where the ball of radius 54 still reaches up to about -52.6 at x 12,
  // so no gap opens between them.
  burrata: () =>
    plate(
      scatter(9, 88, () => tomato(1.15), 0.6) +
        scatter(8, 84, () => leaf(1.2), 2) +
        shadow(0, 0, 50) +
        disc(0, 0, 54, '#ffffff', '#ece3d6') +
        path('M-12 -50C-20 -74 20 -74 12 -50C4 -44 -4 -44 -12 -50Z', '#ffffff', '#e5d9c9') +
        stroke('M-34 -10Q0 -34 34 -12', 5, '#d9c48a88') +
        scatter(12, 44, () => disc(0, 0, 2, '#5d6b2a'), 1),
    ),
};

/**
 * The yolk sits at 2, 1 and not in the exact middle. Its pale spot has to come last, or the yolk
 * would cover it.
 */
function egg(): string {
  return (
    path(wavy(38, 5, 4), '#ffffff', '#f3ece2') +
    disc(2, 1, 16, '#ffcf4d', '#f09a1d') +
    disc(-3, -5, 4, '#ffffff99')
  );
}

/**
 * The bagel moves this piece 44 out and then turns it about the centre, as SVG applies the
 * right-hand transform first. Its five turns leave gaps of 70, 70, 75, 75 and 70 degrees, a full
 * circle.
 */
function salmonSlice(): string {
  return (
    oval(0, 0, 30, 20, '#ffb287', '#ec7a50') + stroke('M-16 -10Q-4 0 -14 12M2 -14Q14 0 4 15', 3, '#ffe2cf')
  );
}

function dumpling(): string {
  return (
    shadow(0, 0, 28) +
    path('M-32 8C-32 -26 32 -26 32 8C26 20 -26 20 -32 8Z', '#fff8e8', '#e6cf9f') +
    stroke('M-26 10Q-20 4 -14 12Q-8 5 0 13Q8 5 14 12Q20 4 26 10', 3, '#cfae74')
  );
}
