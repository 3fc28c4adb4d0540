/*
 * Holds one part of the table that album.mts merges and searches: a key is a picture's path in the
 * store, and its value a function that draws it when called. An entry sets its size through panel,
 * which has a coloured ground, or bare, which has none, and lists its layers from back to front.
 * Brands with several cards on one scene share a function below the table, which paints the scene
 * and then lays the caller's logo, words and button over it. No state is kept between calls.
 */
import { IDENTITIES } from '../../data/brand-table.mts';
import { dish } from '../dishes.mts';
import { words } from '../lettering.mts';
import { logo, stackedLogo } from '../logo.mts';
import { mark } from '../marks.mts';
import { pattern } from '../patterns.mts';
import { at, box, disc, path, ring, stroke } from '../shapes.mts';
import type { CardPictures } from './album.mts';
import { oysters, pizza, steak } from './food.mts';
import { bare, button, faint, fade, glow, hills, panel } from './kit.mts';

/**
 * The scene functions below read tillavo, custeva and dromsel from here and not as arguments, so
 * each of those scenes belongs to one brand.
 */
const { harfeld, dromsel, skarvia, tillavo, brenik, yostra, felmaro, custeva } = IDENTITIES;
const WHITE = '#ffffff';

/**
 * The keys must match what cardPicture leaves of a path, letter case included:
 * 'brands/harfeld_auth.png' loses its folder and ending and becomes 'harfeld_auth'. A key with a
 * leading 'brands/' or an ending would never be found. A space, as in 'tillavo/tlv 1', works only
 * because the table is searched by exact key; the files drawn by hand are limited to word
 * characters, slashes and hyphens.
 */
export const SECOND_CARDS: CardPictures = {
  harfeld_auth: () =>
    panel(
      800,
      480,
      { from: '#fdf6e2', to: '#ecd6a8', radius: 0, turn: 80 },
      wheatField(800, 480),
      stackedLogo(harfeld, 400, 104, 150, { ink: harfeld.deep, ground: '#fdf6e2', emblem: harfeld.accent }),
    ),
  // The same ground and field as harfeld_auth, but with a smaller logo that starts at the left
  // edge instead of standing in the middle, x 400 of 800.
  harfeld_main: () =>
    panel(
      800,
      480,
      { from: '#fdf6e2', to: '#ecd6a8', radius: 0, turn: 80 },
      wheatField(800, 480),
      logo(harfeld, 44, 100, 66, { ink: harfeld.deep, ground: '#fdf6e2', emblem: harfeld.accent }),
    ),

  'dromsel/img/logo-header': () => dromselLogo(),
  // Seen from above, cut by the right edge of the scene.
  'dromsel/img/pizza_with_line': () =>
    bare(900, 700, at(610, 330, pizza(), 12, 1.9), faint(0.5, ring(610, 330, 320, 3, '#ffd9a0'))),

  'skarvia/card': () =>
    panel(
      800,
      460,
      { from: '#1c6b9c', to: '#0a2a44', radius: 0, turn: 70 },
      glow(640, 40, 360, '#9fe0f5', 0.45),
      pattern('waves', 800, 460, '#bfe9f7', 0.12, 1.6),
      at(620, 150, mark('fish', '#e8f7fc', '#1a638f'), -14, 2.1),
      at(470, 90, faint(0.5, mark('fish', '#e8f7fc', '#1a638f')), -14, 0.8),
      hills(800, 460, 300, 14, '#0d3a5c'),
      hills(800, 460, 344, 14, '#0a2a44', 2),
      logo(skarvia, 108, 110, 70, { ink: WHITE, ground: '#155780' }),
    ),

  'tillavo/header-summer-logout': () =>
    summer(
      0,
      logo(tillavo, 60, 96, 92, { ink: '#22504c', ground: '#ffe9c9', emblem: tillavo.accent }),
      words('Лето в стакане', 62, 250, 62, '#22504c', { font: 'nunito-800' }),
      words('Тиллы за каждый кофе', 64, 312, 36, '#22504c', { font: 'nunito-500' }),
      button('Войти', 62, 420, tillavo.accent, WHITE, { font: 'nunito-800', height: 100 }),
    ),
  'tillavo/header-summer': () =>
    summer(90, logo(tillavo, 60, 84, 84, { ink: '#22504c', ground: '#ffe9c9', emblem: tillavo.accent })),
  'tillavo/gift-tillav': () =>
    bare(
      40,
      40,
      box(5, 17, 30, 20, 3, WHITE) +
        box(3, 10, 34, 9, 3, WHITE) +
        stroke('M20 10V37', 4, tillavo.accent) +
        stroke('M20 9C14 0 6 4 10 9M20 9C26 0 34 4 30 9', 3.4, WHITE),
    ),
  'tillavo/arrow-right': () => bare(24, 24, stroke('M4 12H19M13 6L19 12L13 18', 2.4, WHITE)),
  'tillavo/tlv 1': () => bare(36, 40, at(18, 20, mark('cup', WHITE, tillavo.accent), 0, 0.38)),

  'brenik/img/authnew1': () =>
    panel(
      1240,
      292,
      { from: '#ffd24d', to: '#f3a712', radius: 52, turn: 10 },
      pattern('gingham', 1240, 292, WHITE, 0.28),
      at(1050, 160, faint(1, mark('pretzel', '#7a3f0c', '#f3a712')), 14, 2.7),
      logo(brenik, 52, 104, 92, { ink: brenik.deep, ground: '#ffd24d', emblem: '#a3520c' }),
      words('Звёзды за каждый крендель', 56, 220, 38, brenik.deep, { font: 'montserrat-500' }),
      button('Войти', 760, 146, brenik.deep, WHITE, { align: 0.5 }),
    ),
  'brenik/img/maincardnew': () =>
    panel(
      1240,
      292,
      { from: '#ffd24d', to: '#f3a712', radius: 52, turn: 10 },
      pattern('gingham', 1240, 292, WHITE, 0.28),
      at(610, 160, faint(0.45, mark('pretzel', '#c47a12', '#f3a712')), 14, 2.6),
      logo(brenik, 56, 146, 116, { ink: brenik.deep, ground: '#ffd24d', emblem: '#a3520c' }),
    ),
  'brenik/img/big-star': () => star('#e2562f'),
  'brenik/img/small-star': () => star('#8a5200'),

  'yostra/img/auth-yosk': () =>
    sand(
      logo(yostra, 62, 100, 96, { ink: '#f8e7cf', ground: '#4a2a1a', emblem: '#e8a85e' }),
      words('Кофе на песке', 64, 218, 54, '#f8e7cf', { font: 'philosopher-700' }),
      words('и бонусы к нему', 64, 274, 38, '#d7b795', { font: 'philosopher-700' }),
      button('Войти', 62, 366, '#e8a85e', '#3a2015', { font: 'philosopher-700' }),
    ),
  'yostra/img/main-yosk4': () =>
    sand(
      box(640, 46, 552, 92, 46, '#f8e7cf'),
      logo(yostra, 62, 92, 84, { ink: '#f8e7cf', ground: '#4a2a1a', emblem: '#e8a85e' }),
    ),

  'felmaro/auth': () =>
    panel(
      828,
      304,
      { from: '#12a3b4', to: '#07505c', radius: 38 },
      pattern('fans', 828, 304, WHITE, 0.1, 1.1),
      at(690, 170, oysters(), 10, 1),
      logo(felmaro, 44, 78, 72, { ink: WHITE, ground: '#0d8b9a', emblem: '#ffd9c2' }),
      words('Устрицы за бонусы', 46, 156, 32, WHITE, { font: 'montserrat-500' }),
      button('Войти', 44, 230, '#ffd9c2', '#07505c', { height: 70 }),
    ),
  'felmaro/card': () =>
    panel(
      828,
      304,
      { from: '#12a3b4', to: '#07505c', radius: 38 },
      pattern('fans', 828, 304, WHITE, 0.1, 1.1),
      at(170, 258, oysters(), 10, 0.92),
      logo(felmaro, 44, 64, 62, { ink: WHITE, ground: '#0d8b9a', emblem: '#ffd9c2' }),
    ),

  'images/custeva_auth': () =>
    grill(
      words('300 Р за первый визит', 621, 916, 56, WHITE, { font: 'montserrat-800', align: 0.5 }),
      words('Копите скидку с каждого ужина', 621, 980, 38, '#c9b9ad', { font: 'montserrat-500', align: 0.5 }),
    ),
  'images/custeva_auth_2': () =>
    panel(
      1239,
      150,
      { from: '#f08a2c', to: '#d9541a', radius: 0, turn: 0 },
      words('Войти и получить карту', 619, 92, 50, WHITE, { font: 'montserrat-700', align: 0.5 }),
    ),
  'images/custeva_card': () => grill(),
};

/**
 * Only the hill follows the width. The four ears stand at fixed places that suit a card 800 wide
 * and leave its middle to the logo, so another width needs other numbers.
 */
function wheatField(width: number, height: number): string {
  // Odd ears stand 26 lower, and the turn runs over -9, -3, 3 and 9 degrees, so the pairs lean
  // apart. At a height of 480 the ears are at y 390, 416, 390 and 416. The hill is joined last, at
  // 446, to cover what reaches below its edge.
  return (
    [40, 130, 670, 760]
      .map((x, i) =>
        at(
          x,
          height - 90 + (i % 2) * 26,
          faint(0.35, mark('wheat', '#c08a3e', '#fdf6e2')),
          (i - 1.5) * 6,
          2.3,
        ),
      )
      .join('') + hills(width, height, height - 34, 8, '#d9b878')
  );
}

function dromselLogo() {
  return bare(
    340,
    120,
    logo(dromsel, 6, 60, 104, { ink: dromsel.deep, ground: '#fff3ea', emblem: dromsel.accent }),
  );
}

/** By the sea; `low` lowers the water to make room for words. */
function summer(low: number, ...layers: string[]) {
  // The nearer the water, the less `low` moves it: with 0 the three edges are at 430, 500 and 590,
  // with 90 at 520, 567.5 and 608. The glass and the cup keep their places whatever `low` is. They
  // are painted before the last, dark wave, which therefore passes in front of them, and the
  // caller's layers cover it all.
  return panel(
    1146,
    648,
    { from: '#fff0d2', to: '#ffc98f', radius: 0, turn: 90 },
    glow(880, 230, 420, '#ffffff', 0.9),
    disc(900, 210, 150, '#ff9d5c'),
    hills(1146, 648, 430 + low, 22, '#7fcfc4'),
    hills(1146, 648, 500 + low * 0.75, 20, '#3fa79c', 1.4),
    at(800, 470, dish('iced-latte'), -14, 0.9),
    at(985, 330, mark('cup', tillavo.accent, '#fff4e2'), 8, 3.1),
    hills(1146, 648, 590 + low * 0.2, 12, '#22504c', 2.6),
    ...layers,
  );
}

function star(color: string) {
  // The outline has the colour of the fill, and its round joins soften the points. It adds 1.5 on
  // each side, so the star spans 1.5 to 42.5 and still fits the 44. The undefined skips the second
  // colour, so that the attributes land in the right argument. The big and the small star differ
  // in colour alone.
  return bare(
    44,
    44,
    path(
      'M22 3L27.5 15.5L41 17L31 26L34 39.5L22 32.5L10 39.5L13 26L3 17L16.5 15.5Z',
      color,
      undefined,
      `stroke="${color}" stroke-width="3" stroke-linejoin="round"`,
    ),
  );
}

function sand(...layers: string[]) {
  // The glow comes before the two dunes, so they cut it off from below; the pots come after them
  // and stand in front. Both pots are in the right half, since the callers put their logo and
  // words on the left, from x 62.
  return panel(
    1242,
    563,
    { from: '#5b3421', to: '#2c170e', radius: 56 },
    pattern('knots', 1242, 563, '#e8a85e', 0.1, 1.2),
    glow(1000, 520, 420, '#e8a85e', 0.5),
    hills(1242, 563, 452, 14, '#c88f52'),
    hills(1242, 563, 496, 12, '#a8713b', 2),
    at(1060, 424, mark('cezve', '#f0b25f', '#5b3421'), 0, 2),
    at(880, 462, mark('cezve', '#d98f45', '#5b3421'), 0, 1.3),
    ...layers,
  );
}

function grill(...layers: string[]) {
  // The twelve bars start at 60 and step by 98, so the last spans 1138 to 1154 of the 1242. Flames
  // and steak are painted over them. The fade has to come after the steak and before the logo: it
  // darkens the scene under the words without dimming them. The callers' lines, at 916 and 980, go
  // below the logo at 728; custeva_card passes none and gets the bare scene.
  return panel(
    1242,
    1110,
    { from: '#2e2420', to: '#120d0b', radius: 0, turn: 90 },
    glow(621, 330, 620, '#f0641c', 0.75),
    Array.from({ length: 12 }, (_, i) =>
      box(60 + i * 98, 0, 16, 560, 8, '#0b0807', undefined, 'opacity=".55"'),
    ).join(''),
    at(200, 140, faint(0.8, mark('flame', '#f08a2c', '#ffd27a')), -10, 1.5),
    at(1060, 170, faint(0.8, mark('flame', '#f08a2c', '#ffd27a')), 12, 1.8),
    at(621, 290, steak(), -8, 1.35),
    fade(1242, 1110, '#120d0b', 0.9),
    stackedLogo(custeva, 621, 728, 190, { ink: WHITE, ground: '#1d1512', emblem: '#f08a2c' }),
    ...layers,
  );
}
