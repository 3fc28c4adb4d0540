/*
 * Builds bread, buns and cakes as SVG markup, one function for each product id, run only when a
 * picture is asked for. Whole bakes are layered by hand, while pieces of cake go through a shared
 * slice helper that takes the top's colours, a list of layers and the toppings. Strings joined
 * later are painted later, so toppings stand at the end. The helpers below draw pieces that
 * several entries share or that one entry repeats.
 */
import { blueberry, cherry, mint, nut, raspberry } from './garnish.mts';
import { at, box, disc, oval, path, scatter, shadow, stroke, wavy, wreath } from './shapes.mts';
import { board, plate, slice } from './tableware.mts';

/** Bread, buns and cakes by product id, around 0, 0. */
export const PASTRIES: Record<string, () => string> = {
  // The call reaches the function further down and not this entry: a property name is no variable
  // inside its own object. The cookie and eclair entries rely on the same rule.
  croissant: () => plate(croissant()),
  'cinnamon-roll': () =>
    plate(
      shadow(0, 0, 86) +
        disc(0, 0, 88, '#f0bd7c', '#b96c2c') +
        stroke(spiral(80), 11, '#8a4718') +
        stroke(spiral(80), 4, '#5f2d0d66') +
        stroke(
          'M-66 -30Q-40 4 -12 -34T44 -40M-60 34Q-28 4 6 40T66 18M-70 4Q-30 -20 4 4T72 -12',
          11,
          '#fffaf2',
        ),
    ),
  // The crumbs come after the berries and may therefore lie on them. The paper has to be drawn
  // before the dough, which hides all but its edge.
  muffin: () =>
    plate(
      shadow(0, 0, 92) +
        path(wavy(94, 22, 5), '#f7ead9', '#d9bf9f') +
        path(wavy(80, 9, 4), '#eebd74', '#b46a28') +
        [
          [-30, -30],
          [26, -38],
          [4, 6],
          [-42, 22],
          [44, 14],
          [-4, 48],
          [34, 48],
        ]
          .map(([x = 0, y = 0]) => at(x, y, blueberry(), 0, 1.25))
          .join('') +
        scatter(26, 70, () => box(-3, -3, 6, 6, 2, '#fbe3b4')),
    ),
  // The four cuts follow a slope, y = 34 - x * 0.14: the one at x -54 sits at about 41.6 and the
  // one at 40 at 28.4.
  bread: () =>
    board(
      shadow(0, 0, 118, 80) +
        oval(0, 0, 120, 82, '#dd9d58', '#8f4c1c') +
        scatter(50, 70, () => disc(0, 0, 2.6, '#fff6e699')) +
        stroke('M-82 18Q0 -46 84 -16', 18, '#f4d6a6') +
        stroke('M-82 18Q0 -46 84 -16', 5, '#fff3dc') +
        [-54, -24, 8, 40]
          .map((x) => at(x, 34 - x * 0.14, stroke('M-10 10Q4 0 14 -10', 7, '#f0cb95')))
          .join(''),
    ),
  cookie: () => plate(at(-44, -34, cookie(), 10) + at(46, -16, cookie(), 70) + at(-8, 50, cookie(), 150)),
  'honey-cake': () =>
    plate(
      slice(
        ['#f3cf94', '#d49a4f'],
        Array.from({ length: 10 }, (_, i) => [i % 2 ? '#fff4df' : '#c98b45', i % 2 ? 5 : 7]),
        scatter(22, 40, () => box(-3, -3, 6, 6, 2, '#b9772f'), 2) + at(34, -20, nut()) + at(14, 6, nut(), 50),
      ),
    ),
  // The numbers beside the layer colours add up to 60, as they do in the honey cake (5 * 7 + 5 *
  // 5) and the chocolate cake (3 * 16 + 2 * 6). Keep the sum when changing a layer if the three
  // are to match.
  cheesecake: () =>
    plate(
      slice(
        ['#fffaf0', '#f3e0bd'],
        [
          ['#fdf0d4', 44],
          ['#c68d4e', 16],
        ],
        path('M-60 6Q-4 -34 78 -40L58 22Q20 34 -14 12Q-36 18 -60 6Z', '#cf3650', '#9a1531') +
          at(6, -6, cherry()) +
          at(36, -20, cherry()) +
          at(42, 8, cherry(), 0, 0.9),
      ),
    ),
  'chocolate-cake': () =>
    plate(
      slice(
        ['#7b4a32', '#3f2015'],
        [
          ['#5a301f', 16],
          ['#e8cdb2', 6],
          ['#5a301f', 16],
          ['#e8cdb2', 6],
          ['#4a2517', 16],
        ],
        at(20, -8, raspberry(), 0, 1.2) + at(48, -22, raspberry(), 40, 1.2) + at(44, 10, mint(), 20, 0.7),
      ),
    ),
  // The sprinkles shift by -9, 0 or 9 and take one of four colours, so shift and colour pair up
  // anew for 12 sprinkles before repeating. The hole is painted and not cut out: its two discs
  // come last and cover whatever lies in the middle.
  donut: () =>
    plate(
      shadow(0, 0, 88) +
        disc(0, 0, 90, '#efbd7d', '#b8722f') +
        path(wavy(80, 9, 4.5), '#ffb3c1', '#ec7d95') +
        stroke('M-58 -30A66 66 0 0 1 -14 -64', 8, '#ffffff88') +
        wreath(22, 56, (i) =>
          at(0, (i % 3) * 9 - 9, box(-6, -2.4, 12, 4.8, 2.4, SPRINKLES[i % 4] ?? '#fff'), i * 67),
        ) +
        disc(0, 0, 29, '#e0a35f') +
        disc(0, 0, 25, '#f4eee7', '#e6dacd'),
    ),
  'almond-croissant': () =>
    plate(
      croissant() +
        scatter(26, 74, () => oval(0, 0, 10, 5, '#fff1d6', '#dfb987'), 1) +
        scatter(40, 84, () => disc(0, 0, 1.8, '#ffffffdd'), 3),
    ),
  'cherry-pie': () =>
    plate(
      slice(
        ['#f3c07a', '#c9802f'],
        [
          ['#e9b06a', 8],
          ['#b21f3c', 24],
          ['#d99a52', 12],
        ],
        stroke('M-70 8L60 -44M-34 22L76 -26M-20 -24L52 40M22 -40L72 20', 9, '#fbd899') +
          at(10, 4, cherry(), 0, 0.9) +
          at(46, -14, cherry(), 0, 0.9) +
          at(30, 24, cherry(), 0, 0.8),
      ),
    ),
  'cheese-bun': () =>
    board(
      [
        [-58, -18],
        [50, -30],
        [2, 46],
      ]
        .map(([x = 0, y = 0], index) =>
          at(
            x,
            y,
            shadow(0, 0, 52) +
              disc(0, 0, 54, '#f3bd73', '#b8692a') +
              path(wavy(36, 6, 5), '#ffe08a', '#eeb23f') +
              scatter(12, 40, () => oval(0, 0, 3.6, 2, '#fff6e3')),
            index * 50,
          ),
        )
        .join(''),
    ),
  eclair: () =>
    plate(at(-6, -34, eclair('#6b3a22', '#3c1d0e'), -14) + at(6, 38, eclair('#f7a9b8', '#d96c86'), -14)),
  tiramisu: () =>
    plate(
      slice(
        ['#8a5636', '#4e2a17'],
        [
          ['#fff4df', 16],
          ['#b9804e', 12],
          ['#fff4df', 14],
          ['#8f5a33', 12],
        ],
        at(
          22,
          2,
          scatter(26, 30, () => disc(0, 0, 2, '#3c1d0e88'), 2),
        ) +
          at(38, -16, path(wavy(15, 5, 3), '#fffaf2', '#efdfc9')) +
          at(40, -18, disc(0, 0, 5, '#5a3018', '#2b1408')),
      ),
    ),
  // The raspberry is added after the join, so it is drawn once and above all five biscuits.
  macarons: () =>
    plate(
      [
        ['#f7a9b8', '#dd6c86'],
        ['#b9d58a', '#86a84a'],
        ['#f6d27a', '#dda53a'],
        ['#c3b0e6', '#8c74bf'],
        ['#c98f62', '#8a5632'],
      ]
        .map(([light = '', dark = ''], index) => {
          // 1.2566 is a fifth of a full circle in radians, so it fits exactly five colours. A
          // sixth would land on the first unless the step changes too.
          const angle = index * 1.2566;
          // The coloured top is moved up by 2 against the cream of the same radius, which leaves a
          // thin pale edge at the bottom.
          const biscuit =
            shadow(0, 0, 34) +
            disc(0, 0, 36, dark) +
            disc(0, 0, 33, '#fff6ea') +
            disc(0, -2, 33, light, dark) +
            stroke('M-16 -14A22 22 0 0 1 2 -22', 4, '#ffffff88');
          // Index 1 lands at about 17.9, 55.2. Neighbours are about 68 apart and 72 wide, so each
          // covers a little of the one before.
          return at(58 * Math.cos(angle), 58 * Math.sin(angle), biscuit);
        })
        .join('') + at(0, 0, raspberry(), 0, 1.1),
    ),
};

/**
 * Declared below the table that uses it, which works because the donut reads it only when called,
 * after the module has loaded. The donut picks with i % 4, so a change in the number of colours
 * has to be made there too.
 */
const SPRINKLES = ['#ffffff', '#ffd65c', '#7cc5c0', '#8f6fc0'];

/** Layers of dough along a bow, the thick middle on top of the thin ends. */
export function croissant(): string {
  // Half heights by distance from the middle, so the list needs one entry for each step from 0 to
  // 4.
  const thickness = [52, 47, 38, 27, 15];
  // Gives -4, 4, -3, 3 and so on down to a single 0: nine layers from the tips inwards. Zero is a
  // case of its own, or the middle would be drawn twice.
  const parts = [4, 3, 2, 1, 0]
    .flatMap((step) => (step ? [-step, step] : [0]))
    .map((step) => {
      const ry = thickness[Math.abs(step)] ?? 0;
      const layer =
        oval(0, 0, 33, ry, '#f9cf8b', '#bd6c24') +
        stroke(`M-17 ${-ry * 0.62}Q-26 0 -17 ${ry * 0.62}`, 5, '#fdebc4aa') +
        stroke(`M24 ${-ry * 0.5}Q31 0 24 ${ry * 0.5}`, 4, '#9a4f1455');
      // All layers turn about 0, 84. Step 2 turns by 44 degrees and moves its layer to about 58,
      // 24; step 4 turns by 88 and ends almost level with the pivot.
      return `<g transform="rotate(${step * 22} 0 84)">${layer}</g>`;
    });
  // The bow hangs down from 0, 0 towards its tips, so it is lifted by 18 to sit nearer the plate's
  // middle.
  return at(0, -18, shadow(0, 22, 100, 62) + parts.join(''), -14, 1.05);
}

function cookie(): string {
  return (
    shadow(0, 0, 50) +
    path(wavy(52, 7, 1.6), '#eab877', '#bb7833') +
    scatter(11, 42, (i) => box(-6, -5, 12, 10, 3, '#6b3d22', i % 2 ? '#3c1d0e' : '#4f2913'), 1) +
    scatter(9, 36, () => disc(0, 0, 1.6, '#ffffffcc'), 4)
  );
}

/**
 * Both strokes of the cinnamon roll use this path with the same radius, so the thin dark line
 * stays inside the wide one.
 */
function spiral(radius: number): string {
  const points = Array.from({ length: 90 }, (_, i) => {
    // The last of the 90 points is at 18.69 radians, just under three turns.
    const angle = i * 0.21;
    // Grows from 6 and stops short of the given radius: for 80 the last point is at about 77.2,
    // which leaves room for the stroke's own width.
    const r = 6 + (radius - 8) * (i / 90);
    return `${(r * Math.cos(angle)).toFixed(1)} ${(r * Math.sin(angle)).toFixed(1)}`;
  });
  return `M${points.join('L')}`;
}

/**
 * Both corner radii, 31 and 23, are half their box's height and round the ends fully. The dots are
 * spread along the icing by i * 16 - 64, which runs from -64 to 64 for i from 0 to 8; another
 * count needs another offset to stay centred.
 */
function eclair(light: string, dark: string): string {
  return (
    shadow(0, 0, 94, 32) +
    box(-94, -31, 188, 62, 31, '#efbd7d', '#b8722f') +
    box(-82, -23, 164, 46, 23, light, dark) +
    stroke('M-62 -10H20', 5, '#ffffff55') +
    scatter(9, 20, (i) => at(i * 16 - 64, 0, disc(0, 0, 2.6, '#fff3dc')), 1)
  );
}
