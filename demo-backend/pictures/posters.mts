/*
 * Composes pop-up pictures of 656 by 380 from a shaded background, ready-made dishes and a few
 * small ornaments. A name picks a function from the table, and that function runs only when its
 * poster is asked for. Pieces are joined in painting order, so later ones lie on top.
 */
import { dish } from './dishes.mts';
import { at, box, disc, oval, path, ring, round, type Drawing } from './shapes.mts';

/** Pictures for the pop-ups: a table laid for the occasion, without words. */
const POSTERS: Record<string, () => string> = {
  'poster-welcome': () =>
    ground('#c9613a', '#8f3719') +
    ring(328, 190, 250, 2, '#ffffff22') +
    ring(328, 190, 320, 2, '#ffffff16') +
    at(60, 330, dish('croissant'), -14, 0.74) +
    at(600, 60, dish('cookie'), 8, 0.62) +
    at(328, 196, dish('cappuccino'), 0, 1.24) +
    coins(),
  'poster-cake': () =>
    ground('#f8ddd2', '#f0c2b4') +
    at(84, 250, dish('cheesecake'), -10, 0.92) +
    at(580, 236, dish('chocolate-cake'), 14, 0.92) +
    at(330, 170, dish('honey-cake'), 0, 1.16),
  'poster-evening': () =>
    ground('#4a2c1c', '#231209') +
    at(90, 70, dish('donut'), 0, 0.66) +
    at(560, 300, dish('cinnamon-roll'), 10, 0.86) +
    at(330, 176, dish('cocoa'), 0, 1.1) +
    sparks(),
  'poster-thanks': () =>
    ground('#f9ecc9', '#f2dca4') +
    at(110, 210, dish('muffin'), -8, 0.8) +
    at(560, 190, dish('donut'), 12, 0.8) +
    at(332, 200, dish('latte'), 0, 1.14),
};

/**
 * Only the table's own keys count, so a name such as "toString" gives undefined instead of an
 * inherited function.
 */
export function poster(name: string): Drawing | undefined {
  const draw = Object.hasOwn(POSTERS, name) ? POSTERS[name] : undefined;
  return draw && { width: 656, height: 380, content: draw() };
}

function ground(light: string, dark: string): string {
  return box(0, 0, 656, 380, 0, light, dark);
}

/** Bonuses, falling into the cup. */
function coins(): string {
  const places: [number, number, number][] = [
    [120, 84, 30],
    [204, 38, 20],
    [508, 300, 34],
    [574, 214, 22],
    [478, 52, 24],
  ];
  // Everything on a coin follows its radius: at 30 the inner ring is 22.2 and the heart is
  // doubled, since 30 / 15 = 2. The shadow comes first to stay underneath.
  return places
    .map(
      ([x, y, r]) =>
        oval(x + 3, y + 6, r, r, '#5b1f0a55') +
        disc(x, y, r, '#ffe3a1', '#e9ad45') +
        ring(x, y, round(r * 0.74), 2, '#c98a2b') +
        at(x, y, path('M0 5C-9-1-6-9 0-4 6-9 9-1 0 5Z', '#c98a2b'), 0, r / 15),
    )
    .join('');
}

function sparks(): string {
  // Multiplying and wrapping scatters the dots without chance, so the poster is the same each
  // time: number 5 lands at 159, 65 with radius 4.
  return Array.from({ length: 26 }, (_, i) =>
    disc(round((i * 163) % 656), round((i * 89) % 380), 2 + (i % 3), '#ffd98a88'),
  ).join('');
}
