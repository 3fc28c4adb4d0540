/*
 * Supplies the small toppings from which dishes and drinks are put together, as functions that
 * return SVG markup. Bigger ones are stacked from plain discs, ovals, boxes and strokes, painted
 * from the bottom up, with highlights or a centre last. Since each piece is built around 0, 0, a
 * caller can turn it and scale it in place with at(), and the defaults give its usual colours and
 * size.
 */
import { at, box, disc, oval, path, ring, stroke, wavy, wreath } from './shapes.mts';

/** Small things that lie on top of a dish. Each is drawn around 0, 0. */

export const leaf = (size = 1, light = '#8fbf6a', dark = '#4f8a3d') =>
  at(
    0,
    0,
    path('M-22 0C-10 -16 12 -14 24 0C12 14 -10 16 -22 0Z', light, dark) +
      stroke('M-18 0H18', 1.6, '#ffffff55'),
    0,
    size,
  );

/**
 * One leaf at full size with two smaller ones over its left end, turned by 50 and -55 degrees so
 * that the three fan out.
 */
export const mint = () => leaf(1) + at(-8, -12, leaf(0.8), 50) + at(-6, 13, leaf(0.75), -55);

/**
 * The dark centre comes last and covers the middle, where the beads leave a gap.
 */
export const raspberry = () =>
  disc(0, 0, 13, '#f2677a', '#b8203d') +
  wreath(7, 8.5, () => disc(0, 0, 3.8, '#f58a98', '#c92f4b')) +
  disc(0, 0, 3.6, '#8d1530');

export const blueberry = () =>
  disc(0, 0, 11, '#7d8fd0', '#34417f') + disc(1, 1, 3.6, '#2a356b') + disc(-4, -5, 2.4, '#ffffff66');

export const buckthorn = () => disc(0, 0, 8, '#ffc04d', '#ec7a12') + disc(-3, -3, 2, '#ffffff99');

export const cherry = () => disc(0, 0, 12, '#d8394e', '#7f1028') + disc(-4, -5, 3, '#ffffff77');

export const strawberry = () =>
  path('M0 -16C16 -18 20 0 10 12C4 20 -4 20 -10 12C-20 0 -16 -18 0 -16Z', '#f2606a', '#c4243c') +
  path('M0 -8C6 -8 8 2 4 9C2 12 -2 12 -4 9C-8 2 -6 -8 0 -8Z', '#f9b7b5');

export const tomato = (size = 1) =>
  at(
    0,
    0,
    disc(0, 0, 20, '#f0654a', '#c9331f') +
      disc(0, 0, 15, '#f58d70') +
      wreath(3, 8, () => oval(0, 0, 5.5, 4.5, '#fbd08a', '#ee9a55')),
    0,
    size,
  );

export const cucumber = () =>
  disc(0, 0, 18, '#5c9a4a', '#3f7a33') +
  disc(0, 0, 15.5, '#dcedbd', '#bcd993') +
  wreath(6, 7, () => oval(0, 0, 3.2, 1.5, '#f6f9e2'));

export const olive = () => disc(0, 0, 9, '#5d4a57', '#2b2029') + disc(0, 0, 3.4, '#a8919f');

/**
 * Half the size is taken off both ways to keep the cube centred: size 20 runs from -10 to 10. The
 * corner radius stays 4, so small cubes look rounder.
 */
export const cube = (light: string, dark: string, size = 20) =>
  box(-size / 2, -size / 2, size, size, 4, light, dark);

/**
 * Every measure is a share of r, so r alone resizes the slice. With r 34 the white pith reaches
 * 30.6, which leaves a rim of 3.4 for the peel. A segment has its point at -0.34 r and bulges to
 * 0.36 r on the other side.
 */
export const citrus = (peel = '#f6c026', flesh = '#fbe07a', r = 34) =>
  disc(0, 0, r, peel) +
  disc(0, 0, r * 0.9, '#fffbe8') +
  wreath(8, r * 0.47, () =>
    path(`M${-r * 0.34} 0L${r * 0.3} ${-r * 0.26}Q${r * 0.42} 0 ${r * 0.3} ${r * 0.26}Z`, flesh),
  );

export const seed = () => oval(0, 0, 7, 3.4, '#a9c07a', '#6f8c46');

export const nut = () =>
  path('M-11 0C-11 -9 -2 -10 0 -6C2 -10 11 -9 11 0C11 9 2 10 0 6C-2 10 -11 9 -11 0Z', '#c98f55', '#8f5a2b');

export const lettuce = (light = '#b5d67f', dark = '#6fa344') =>
  path(wavy(30, 7, 3.4), light, dark) + stroke('M-22 4Q0 -6 22 2', 2.4, '#ffffff66');

export const crouton = () => box(-9, -9, 18, 18, 4, '#f0c98a', '#c98b43');

/**
 * The argument changes just the lighter colour; shade and highlight stay as they are.
 */
export const marshmallow = (color = '#ffffff') =>
  box(-13, -11, 26, 22, 9, color, '#f1dfe0') + oval(-4, -4, 5, 3, '#ffffff');

export const flower = (petal = '#ffffff') =>
  wreath(5, 8, () => oval(0, 0, 8, 5.4, petal, '#f4efe6')) + disc(0, 0, 4.4, '#f3c54b');

/**
 * Both whites are partly clear, 80 % and about 35 %, so the drink shows through. The bent stroke
 * marks a lit corner at the upper left.
 */
export const ice = () =>
  box(-19, -19, 38, 38, 9, '#ffffffcc', '#ffffff59') + stroke('M-11 -4V-8Q-11 -11 -8 -11H-2', 3, '#ffffff');

export const cinnamonStick = () =>
  box(-34, -6, 68, 12, 6, '#b97a4a', '#7e4a26') + stroke('M-28 0H28', 1.6, '#5f361a88');

export const star = () =>
  wreath(8, 8, () => oval(0, 0, 9, 3.4, '#a2633a', '#6d3c1f')) + disc(0, 0, 3, '#5a2f16');

/** A heart poured into the foam, with the coffee showing through. */
export const latteHeart = () =>
  path('M0 40C-44 10 -44 -32 -18 -34C-6 -35 0 -24 0 -18C0 -24 6 -35 18 -34C44 -32 44 10 0 40Z', '#fff5e6') +
  stroke('M0 22C-24 4 -26 -18 -14 -20M0 22C24 4 26 -18 14 -20', 3.2, '#d9a06b');

/** A leaf of thin layers of foam. */
export const rosetta = () =>
  [0, 1, 2, 3, 4]
    .map((layer) => {
      // Layers are 17 apart and climb from y 34 to -34.
      const y = 34 - layer * 17;
      // The second layer is the widest and each step away from it takes off 6: 28, 34, 28, 22, 16.
      // That gives the leaf its outline, broad near the bottom and narrow at the top.
      const w = 34 - Math.abs(layer - 1) * 6;
      // The ends lie 14 above y and the middle 8 below it, so each layer sags like a fold. The
      // brown vein is added after all five and runs across them.
      return stroke(
        `M${-w} ${y - 14}Q${-w * 0.6} ${y + 10} 0 ${y + 8}Q${w * 0.6} ${y + 10} ${w} ${y - 14}`,
        8,
        '#fff5e6',
      );
    })
    .join('') + stroke('M0 46V-44', 3, '#d9a06b');

export const onion = () => ring(0, 0, 14, 2.6, '#b96a9a') + ring(0, 0, 9, 2, '#d9a3c4');
