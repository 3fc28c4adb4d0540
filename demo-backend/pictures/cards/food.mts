/*
 * Builds four dishes as strings of SVG shapes, each from the bottom up: a shadow, a plate or bowl
 * of radius 150, then the food and what lies on it. The order of joining is the only depth, so
 * moving a term changes what covers what. The functions take nothing and keep no state; the cards
 * place, turn and scale the result with at.
 */
import { leaf, olive } from '../garnish.mts';
import { at, disc, oval, path, ring, scatter, shadow, stroke, wreath } from '../shapes.mts';

/** Dishes that only the brands' cards show, around 0, 0 and about 300 across. */

export const pizza = () =>
  shadow(0, 0, 150) +
  disc(0, 0, 150, '#eab765', '#b97330') +
  disc(0, 0, 130, '#d8452a', '#b3301c') +
  disc(0, 0, 122, '#fbd980', '#f0b544') +
  scatter(11, 112, () => disc(0, 0, 19, '#d9402d', '#a3261a') + disc(-5, -5, 4, '#f08a6c')) +
  scatter(7, 96, () => olive(), 1) +
  scatter(5, 104, () => leaf(1.1, '#6fae4c', '#2f7030'), 2.2) +
  wreath(4, 0, () => stroke('M0 0H148', 2.4, '#a9651f66'));

/**
 * The meat's outline is drawn twice, filled and then as a pale rim with no fill, so a change of
 * shape must be made in both. The grill marks come later and cross the rim.
 */
export const steak = () =>
  shadow(0, 0, 150) +
  disc(0, 0, 150, '#3b3f45', '#1d2024') +
  ring(0, 0, 134, 3, '#5b6068') +
  path(
    'M-92 10C-96 -52 -36 -84 22 -76C78 -70 104 -28 92 18C82 56 34 44 4 62C-34 84 -88 64 -92 10Z',
    '#8b4a30',
    '#4a2114',
  ) +
  path(
    'M-92 10C-96 -52 -36 -84 22 -76C78 -70 104 -28 92 18C82 56 34 44 4 62C-34 84 -88 64 -92 10Z',
    'none',
    undefined,
    'stroke="#e3b38b" stroke-width="7" opacity=".75"',
  ) +
  stroke('M-66 30L20 -66M-38 58L62 -56M2 50L84 -26', 8, '#2a110a99') +
  at(70, 92, leaf(1.5, '#7fae55', '#3c7030'), -30) +
  at(-84, 92, disc(0, 0, 22, '#e2512f', '#a92a18') + disc(-7, -7, 5, '#ffffff88'));

/**
 * A shell reaches at most 54 outwards from its own middle, so at 84 from the centre it ends by
 * 138, inside the plate's 150.
 */
export const oysters = () =>
  shadow(0, 0, 150) +
  disc(0, 0, 150, '#f6fafb', '#cfdfe3') +
  disc(0, 0, 132, '#e4f1f4') +
  wreath(
    6,
    84,
    () =>
      path('M-48 0C-40 -30 10 -34 40 -18C54 -8 54 10 40 18C10 34 -40 30 -48 0Z', '#8c8f94', '#5d6268') +
      path('M-38 0C-30 -20 8 -24 32 -12C42 -4 42 6 32 12C8 24 -30 20 -38 0Z', '#f3efe6', '#cfd3d0') +
      oval(6, 0, 17, 9, '#d9c9b2', '#a99c8a'),
  ) +
  disc(0, 0, 34, '#f6c026') +
  disc(0, 0, 30, '#fff6d6') +
  wreath(8, 16, () => path('M-11 0L10 -8Q14 0 10 8Z', '#fbdc6a'));

/**
 * Six noodles, 18 apart. T mirrors the first curve's control point, so the left half bows up and
 * the right half down. The chopsticks come last and reach about 208 from the centre, well past the
 * bowl, so this dish needs more room than its radius suggests.
 */
export const ramen = () =>
  shadow(0, 0, 150) +
  disc(0, 0, 150, '#2b2b2b', '#0c0c0c') +
  disc(0, 0, 130, '#c9823a', '#9a5518') +
  [-70, -52, -34, -16, 2, 20]
    .map((y) => stroke(`M-104 ${y + 30}Q-50 ${y - 6} 0 ${y + 28}T96 ${y + 22}`, 9, '#f7dfa1'))
    .join('') +
  at(-44, -62, oval(0, 0, 42, 32, '#ffffff', '#e7e2d8') + disc(4, 0, 18, '#f9a72b', '#e07a10')) +
  at(54, -58, oval(0, 0, 46, 34, '#d58a6a', '#9d5136') + ring(0, 0, 18, 6, '#f3c9b1')) +
  at(78, 22, path('M-14 -46H20V46H-14Z', '#22382c', '#0f1d16'), 18) +
  scatter(9, 60, () => ring(0, 0, 8, 4, '#8cc152'), 3) +
  stroke('M-160 -118L120 170M-132 -138L148 150', 10, '#a83226');
