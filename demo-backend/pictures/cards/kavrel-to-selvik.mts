/*
 * Holds the part of the card table that album.mts spreads last, so a key here wins over the same
 * key in the other parts. Its entries are functions, run only when their picture is asked for, and
 * range from icons of 12 by 22 to headers of 1242 by 1050. Small pictures are mostly strokes and
 * marks on a bare ground, while headers are panels whose layers go from back to front. The
 * functions after the table paint scenes or pieces that entries share or that would crowd them;
 * folk, snowfall and river take the caller's layers and put them on top.
 */
import { IDENTITIES } from '../../data/brand-table.mts';
import { codeSign } from '../code-sign.mts';
import { dish } from '../dishes.mts';
import { raspberry } from '../garnish.mts';
import { words } from '../lettering.mts';
import { logo, logoPicture, stackedLogo } from '../logo.mts';
import { mark } from '../marks.mts';
import { pattern } from '../patterns.mts';
import { at, box, disc, oval, path, ring, scatter, stroke } from '../shapes.mts';
import type { CardPictures } from './album.mts';
import { ramen, steak } from './food.mts';
import { bare, button, faint, glow, hills, panel } from './kit.mts';

/**
 * The name here and the folder in a key need not agree: 'dromsel/img/logo' is drawn with misvalt,
 * the 'haldren' pictures with faldren and the 'ostrel' ones with prastov. Follow the identity used
 * inside an entry, not its key, when a brand's colours change.
 */
const {
  kavrel,
  misvalt,
  wistral,
  penvira,
  grelmont,
  vonnik,
  talvesa,
  rumbold,
  kestrava,
  molvik,
  brastel,
  jorvel,
  faldren,
  nuvelo,
  prastov,
  selvik,
} = IDENTITIES;
const WHITE = '#ffffff';

/**
 * Keys keep the store's own spelling, such as the capital in 'Grelmont', since the search is
 * exact. Where a scene has depth, the order of layers makes it: in
 * 'wistralgroup/img/header-bg-new' the sails come after the first line of waves and before the
 * next two, so the water passes in front of the hulls. Patterns by index give variety without
 * chance: star 5 of 'kavrel/twinkling_custom2' has a radius of 1 + 0.8 = 1.8, an opacity of 0.35 +
 * 0.5 = 0.85 and the warm colour, which goes to multiples of five.
 */
export const LAST_CARDS: CardPictures = {
  'kavrel/logo-kavrel': () =>
    logoPicture(kavrel, { ink: kavrel.deep, ground: '#fff6ef', emblem: kavrel.accent }, 120),
  'kavrel/arrow-right': () => longArrow(kavrel.accent),
  // The night sky over the pizza: a glow, and stars that drift.
  'kavrel/Red': () =>
    bare(800, 800, glow(400, 400, 400, '#c8342d', 0.55), glow(560, 260, 240, '#ff8a3c', 0.35)),
  'kavrel/twinkling_custom2': () =>
    bare(
      600,
      600,
      at(
        300,
        300,
        scatter(60, 400, (i) =>
          disc(
            0,
            0,
            1 + (i % 4) * 0.8,
            i % 5 ? WHITE : '#ffd9a0',
            undefined,
            `opacity="${0.35 + (i % 3) * 0.25}"`,
          ),
        ),
      ),
    ),
  // Stands on a light card.
  'dromsel/img/logo': () =>
    logoPicture(misvalt, { ink: '#3a0f16', ground: '#fff6ef', emblem: misvalt.accent }, 110),

  'wistralgroup/img/header-bg-new': () =>
    panel(
      1242,
      1050,
      { from: '#8fd0ff', to: '#1d68b3', radius: 0, turn: 90 },
      glow(980, 180, 320, '#fff6d8', 0.95),
      disc(980, 180, 96, '#fff1c2'),
      cloudAt(470, 250, 1.7, 0.7),
      cloudAt(680, 90, 1.1, 0.55),
      hills(1242, 1050, 560, 26, '#3f8fd0'),
      at(900, 500, mark('sail', WHITE, '#2f7fc4'), 3, 3),
      at(520, 545, mark('sail', '#e6f4ff', '#2f7fc4'), -4, 1.3),
      hills(1242, 1050, 640, 22, '#2b78bd', 1),
      hills(1242, 1050, 770, 20, '#1f5f9f', 2),
      pattern('waves', 1242, 1050, WHITE, 0.07, 1.8),
    ),
  'wistralgroup/img/logo-left-menu-blue': () =>
    bare(
      200,
      150,
      stackedLogo(wistral, 100, 74, 132, { ink: wistral.deep, ground: '#b9e0ff', emblem: wistral.deep }),
    ),

  'penvira/img/new-logo': () =>
    logoPicture(penvira, { ink: penvira.deep, ground: '#fff3d6', emblem: penvira.accent }),

  'Grelmont/img/gm_auth': () =>
    panel(
      1242,
      597,
      { from: '#4a515c', to: '#1c1f25', radius: 0, turn: 80 },
      glow(860, 120, 420, '#e08a5a', 0.5),
      at(900, 300, mark('peaks', '#2a2e36', '#8d95a3'), 0, 6.4),
      at(620, 440, mark('peaks', '#343943', '#747c8a'), 0, 3.4),
      at(1010, 400, steak(), -10, 1.1),
      logo(grelmont, 64, 116, 100, { ink: '#f3ece4', ground: '#3d434d', emblem: '#e0855e' }),
      words('Первый стейк', 66, 262, 58, '#f3ece4', { font: 'montserrat-700' }),
      words('со скидкой 20 %', 66, 330, 46, '#d5c6b8', { font: 'montserrat-500' }),
      button('Войти', 64, 462, '#e0855e', '#1c1f25', { height: 104 }),
    ),

  'vonnik/img/header-logout-new': () =>
    folk(
      1,
      logo(vonnik, 70, 130, 108, { ink: '#fff1dd', ground: '#8c2f39', emblem: '#ffcf6b' }),
      words('Хлеб-соль', 72, 290, 74, '#fff1dd', { font: 'yeseva-one-400' }),
      words('и бонусы с порога', 72, 360, 46, '#f0c9a8', { font: 'yeseva-one-400' }),
      button('Войти', 70, 510, '#ffcf6b', '#42121d', { height: 112, font: 'yeseva-one-400' }),
    ),
  'vonnik/img/header-new-with-blocks': () =>
    folk(
      0.75,
      logo(vonnik, 80, 150, 108, { ink: '#fff1dd', ground: '#8c2f39', emblem: '#ffcf6b' }),
      box(64, 320, 480, 200, 36, '#2c0a12', undefined, 'opacity=".62"'),
      box(602, 320, 480, 200, 36, '#2c0a12', undefined, 'opacity=".62"'),
      words('Покажите карту на кассе', 573, 620, 34, '#f0c9a8', { font: 'montserrat-500', align: 0.5 }),
    ),
  'vonnik/icons/arrow-in-circle': () =>
    bare(40, 32, ring(20, 16, 14, 2.4, '#ffcf6b') + stroke('M14 16H25M20 11L25 16L20 21', 2.4, '#ffcf6b')),
  'vonnik/img/gift-yellow': () =>
    bare(
      40,
      40,
      box(6, 18, 28, 18, 3, '#ffcf6b') +
        box(4, 11, 32, 9, 3, '#ffdf9a') +
        stroke('M20 11V36', 4, '#8c2f39') +
        stroke('M20 10C14 1 6 5 11 10M20 10C26 1 34 5 29 10', 3, '#ffcf6b'),
    ),

  'talvesa/images/auth-card-without-shadow': () =>
    snowfall(
      602,
      at(880, 330, dish('pancakes'), 10, 1.5),
      logo(talvesa, 60, 118, 108, { ink: talvesa.deep, ground: '#f7dbe5', emblem: talvesa.accent }),
      words('Блин в подарок', 62, 262, 62, talvesa.deep, { font: 'nunito-800' }),
      words('в первый же визит', 62, 326, 42, '#8a4a63', { font: 'nunito-500' }),
      button('Войти', 60, 456, talvesa.accent, WHITE, { height: 104, font: 'nunito-800' }),
    ),
  'talvesa/images/new-header-bg': () =>
    snowfall(370, at(930, 200, dish('pancakes'), 10, 1.15), at(1068, 62, raspberry(), 20, 1.7)),
  'talvesa/images/ellipsis': () =>
    bare(60, 12, [8, 22, 36, 50].map((x) => disc(x, 6, 4.4, '#8a4a63')).join('')),
  'talvesa/icons/icon-header-user': () =>
    bare(
      30,
      30,
      disc(15, 9, 7, talvesa.accent) + path('M2 29C2 18 8 17 15 17C22 17 28 18 28 29Z', talvesa.accent),
    ),
  'talvesa/icons/icon-header-balance': () =>
    bare(30, 30, at(15, 15, mark('berries', talvesa.accent, WHITE), 0, 0.3)),
  'talvesa/icons/icon-header-present': () =>
    bare(
      30,
      30,
      box(3, 13, 24, 15, 2, talvesa.accent) +
        box(1, 7, 28, 7, 2, talvesa.accent) +
        stroke('M15 7V28M15 6C11 0 5 3 8 6M15 6C19 0 25 3 22 6', 2.6, '#f0a6bd'),
    ),

  'rumbold/images/logo': () =>
    bare(
      1035,
      280,
      at(
        0,
        0,
        logo(rumbold, 150, 120, 176, { ink: rumbold.deep, ground: '#f6f0e6', emblem: rumbold.accent }),
      ),
    ),
  'rumbold/icons/arrow-right': () => bare(12, 22, stroke('M2 2L10 11L2 20', 2.6, '#9a8d7c')),

  'kestrava/images/login': () =>
    panel(
      1146,
      229,
      { from: '#33425e', to: '#22304a', radius: 60, turn: 0 },
      at(1010, 120, faint(0.18, mark('kestrel', WHITE, '#33425e')), -8, 3.4),
      logo(kestrava, 52, 114, 100, { ink: WHITE, ground: '#33425e', emblem: '#ff8a52' }),
      button('Войти', 1090, 114, '#ff8a52', '#22304a', { align: 1, height: 112 }),
    ),
  'kestrava/images/my-kestrava-logged-in-new': () =>
    logoPicture(kestrava, { ink: kestrava.deep, ground: WHITE, emblem: kestrava.accent }, 90),
  'kestrava/icons/money-icon': () =>
    bare(
      22,
      22,
      disc(11, 11, 10, kestrava.accent) + at(11, 11, mark('kestrel', WHITE, kestrava.accent), 0, 0.13),
    ),
  'kestrava/images/QR': () =>
    bare(80, 80, box(0, 0, 80, 80, 20, kestrava.deep) + at(40, 40, codeSign(WHITE), 0, 0.95)),

  'molvik/images/auth': () =>
    panel(
      1146,
      420,
      { from: '#ffffff', to: '#e9e7e1', radius: 52 },
      pattern('waves', 1146, 420, '#111111', 0.05, 1.6),
      at(890, 220, ramen(), 0, 1.25),
      logo(molvik, 56, 106, 96, { ink: '#111111', ground: WHITE }),
      words('Рамен за бонусы', 58, 218, 42, '#111111', { font: 'manrope-800' }),
      button('Войти', 56, 316, '#111111', WHITE, { height: 92, font: 'manrope-800', radius: 24 }),
    ),
  'molvik/images/logo': () =>
    bare(300, 176, stackedLogo(molvik, 150, 82, 160, { ink: '#111111', ground: '#f4f4f2' })),
  'molvik/icons/arrow': () => bare(32, 20, stroke('M2 10H29M21 3L29 10L21 17', 2.4, '#888888')),

  'brastel/registration': () =>
    panel(
      1146,
      420,
      { from: '#fbeef1', to: '#efcdd6', radius: 56 },
      at(880, 250, faint(0.9, mark('house', brastel.accent, '#fbeef1')), 0, 3.4),
      at(1070, 330, faint(0.45, mark('house', brastel.accent, '#fbeef1')), 0, 1.6),
      logo(brastel, 54, 108, 104, { ink: brastel.deep, ground: '#fbeef1', emblem: brastel.accent }),
      words('Будьте как дома', 56, 226, 42, brastel.deep, { font: 'montserrat-700' }),
      button('Стать гостем', 54, 326, brastel.accent, WHITE, { height: 92 }),
    ),
  'brastel/header-logo': () =>
    logoPicture(brastel, { ink: brastel.deep, ground: WHITE, emblem: brastel.accent }),
  'brastel/mini-logo': () => bare(32, 32, at(16, 16, mark('heart', brastel.accent, WHITE), 0, 0.28)),
  'brastel/QR_2': () => bare(80, 80, at(40, 40, codeSign(brastel.deep), 0, 1.35)),

  'jorvel/auth-header': () =>
    panel(
      1146,
      204,
      { from: '#b5483a', to: '#7a2a20', radius: 44, turn: 0 },
      pattern('checks', 1146, 204, WHITE, 0.05),
      [0, 1, 2]
        .map((i) =>
          at(
            930 + i * 84,
            116,
            mark('jam', ['#ffd7a8', '#ffe9cf', '#f7b27d'][i] ?? '', '#a34032'),
            (i - 1) * 6,
            1,
          ),
        )
        .join(''),
      logo(jorvel, 44, 102, 100, { ink: '#fff0de', ground: '#a34032', emblem: '#ffd7a8' }),
      button('Войти', 560, 102, '#fff0de', '#7a2a20', { height: 86 }),
    ),
  'common-icons/arrow-long-right': () => longArrow('#a09a94'),
  'common-icons/QR': () => bare(96, 96, at(48, 48, codeSign('#4c2a10'), 0, 1.6)),

  'haldren/img/header-bg': () =>
    panel(
      1242,
      915,
      { from: '#f3c98b', to: '#a8551c', radius: 0, turn: 90 },
      glow(621, 300, 620, '#fff0c8', 0.8),
      autumn(),
      hills(1242, 915, 620, 30, '#8a4316'),
      hills(1242, 915, 730, 26, '#5f2d10', 1.5),
    ),
  'haldren/img/header-logo': () =>
    bare(
      400,
      230,
      stackedLogo(faldren, 200, 106, 190, { ink: '#4c2a10', ground: '#f3c98b', emblem: '#8a4316' }),
    ),
  'haldren/img/auth-header': () =>
    panel(
      1100,
      250,
      { from: '#fffaf1', to: '#f6e4c9', radius: 40 },
      logo(faldren, 44, 88, 88, { ink: '#4c2a10', ground: '#fffaf1', emblem: faldren.accent }),
      words('Тыквенный латте за бонусы', 48, 188, 36, '#7a5230', { font: 'montserrat-500' }),
      button('Войти', 1056, 125, faldren.accent, WHITE, { align: 1, height: 104 }),
    ),

  'nuvelo/img/header-logo': () =>
    logoPicture(nuvelo, { ink: WHITE, ground: nuvelo.page, emblem: nuvelo.accent }, 110),
  'nuvelo/icons/arrow-in-circle': () =>
    bare(60, 60, disc(30, 30, 29, nuvelo.accent) + stroke('M19 30H41M32 21L41 30L32 39', 4.4, '#16213c')),

  'ostrel/img/header-bg-auth': () =>
    river(
      510,
      logo(prastov, 60, 108, 100, { ink: WHITE, ground: '#44767f', emblem: '#ffd9a0' }),
      words('Ужин с видом на мост', 62, 218, 44, WHITE, { font: 'jost-500' }),
      button('Войти', 60, 330, '#ffd9a0', '#1f4049', { font: 'jost-700' }),
    ),
  'ostrel/img/header-bg': () => river(435),
  'ostrel/img/logo': () =>
    bare(360, 186, stackedLogo(prastov, 180, 92, 170, { ink: WHITE, ground: '#2b5963', emblem: '#ffd9a0' })),

  'selvik-lounge-bar/img/logo': () =>
    bare(
      300,
      170,
      stackedLogo(selvik, 150, 80, 156, { ink: '#f4ead6', ground: selvik.page, emblem: selvik.accent }),
    ),
  'selvik-lounge-bar/icons/status-icon': () =>
    bare(
      32,
      32,
      path('M3 12L16 4L29 12L16 20Z', selvik.accent) +
        stroke('M3 18L16 26L29 18M3 24L16 31L29 24', 2.4, selvik.accent),
    ),
  'selvik-lounge-bar/icons/bonus-icon': () =>
    bare(44, 44, at(22, 22, mark('moon', selvik.accent, selvik.page), 0, 0.42)),
};

function longArrow(color: string) {
  // The tip is at 33 of 36, which leaves room for half the stroke, 1.1, so the point is not cut
  // off. A brand's arrow and the common one differ only in colour.
  return bare(36, 16, stroke('M2 8H33M26 2L33 8L26 14', 2.2, color));
}

function cloudAt(x: number, y: number, size: number, opacity: number): string {
  // The mark takes two colours, and both are white here, so the cloud is a plain shape and its
  // opacity alone sets how far off it seems. Note the order of the arguments: the size comes
  // before the opacity.
  return at(x, y, faint(opacity, mark('cloud', WHITE, WHITE)), 0, size);
}

/** Painted wood with flowers, and a bell above it. */
function folk(size: number, ...layers: string[]) {
  // Eight petals at steps of 45 degrees close the circle, with the two colours taking turns. A
  // petal grows from 0, 0 to a tip 66 away, and the disc, joined last, hides where the roots meet.
  // The outer at scales the finished flower, so its reach is 66 times the scale.
  const flower = (x: number, y: number, scale: number) =>
    at(
      x,
      y,
      Array.from({ length: 8 }, (_, i) =>
        at(
          0,
          0,
          path('M0 0C-18 -26 -14 -56 0 -66C14 -56 18 -26 0 0Z', i % 2 ? '#ffcf6b' : '#e8563f'),
          i * 45,
        ),
      ).join('') + disc(0, 0, 17, '#fff1dd'),
      0,
      scale,
    );
  // A size below 1 shrinks the flowers and clears the lower part for the caller's boxes. At 0.75
  // the second flower moves up from y 300 to 300 - 120 * 0.25 = 270 and reaches 49.5 down, to
  // 319.5, just above the boxes that start at 320. The bell, at 920, 450, would lie under one of
  // those boxes, so it hangs only when size is exactly 1; otherwise an empty string takes its
  // place and draws nothing.
  return panel(
    1146,
    687,
    { from: '#a13a45', to: '#4b131f', radius: 60 },
    pattern('knots', 1146, 687, '#ffcf6b', 0.1, 1.2),
    flower(960, 140, 1.5 * size),
    flower(1090, 300 - 120 * (1 - size), size),
    flower(800, 70, 0.7 * size),
    size === 1 ? at(920, 450, mark('bell', '#ffcf6b', '#a8741c'), -8, 2.8) : '',
    ...layers,
  );
}

function snowfall(height: number, ...layers: string[]) {
  // The pale disc behind the food grows with the height: at 602 its centre is at y 331.1 and its
  // radius 313.04, at 370 they are 203.5 and 192.4. It runs past the lower edge at either height.
  // Its x stays at 920, so callers place the pancakes near there, and by their own y, which has to
  // be set anew if the height changes.
  return panel(
    1146,
    height,
    { from: '#fdf3f7', to: '#f0c6d5', radius: 0 },
    pattern('stars', 1146, height, '#b0244b', 0.1, 1.1),
    disc(920, height * 0.55, height * 0.52, WHITE, undefined, 'opacity=".55"'),
    ...layers,
  );
}

/**
 * Made for a panel 1242 wide: that number is written into the wrap below, so a change of the
 * header's width must be made here too. The caller paints its hills after this, over whatever
 * hangs low enough.
 */
function autumn(): string {
  const leaves = ['#d9541a', '#c23b12', '#e88a1c', '#8a4316'];
  // The fractional parts spread the leaves without rows and alike on each call. Across, 0 to 760
  // is shifted by 860 and wrapped at 1242, so centres fall from 860 to the right edge or from 0 to
  // 378, never between. Leaf 1 gets 0.618 * 760 + 860 = 1329.68, wrapped to 87.68, and y 30 +
  // 207.1 = 237.1. At the largest scale, 1.3, a stalk reaches 52 from the centre, so leaves can
  // poke a little into the gap.
  return (
    Array.from({ length: 26 }, (_, i) =>
      at(
        // The middle is for the logo.
        (((i * 0.618) % 1) * 760 + 860) % 1242,
        30 + ((i * 0.4142) % 1) * 500,
        path('M-30 0C-14 -20 14 -20 32 0C14 20 -14 20 -30 0Z', leaves[i % 4] ?? '') +
          stroke('M-40 0H22', 2.4, '#ffffff55'),
        (i * 53) % 180,
        0.7 + (i % 3) * 0.3,
      ),
    ).join('') +
    at(170, 560, mark('acorn', '#7a3d12', '#d99a5a'), -14, 1.5) +
    at(1080, 570, mark('acorn', '#7a3d12', '#d99a5a'), 14, 1.8)
  );
}

function river(height: number, ...layers: string[]) {
  // The sky is measured from the top and the river from the bottom, so a lower panel loses the
  // space between them. At 510 the bridge is at y 300 and the water starts at 370; at 435 they are
  // at 225 and 295, while the sun stays at 110. The bridge comes before the water, which covers
  // its feet. The two faint ovals are the sun's glints, at x 940 and 930 beneath it, so move them
  // along with the sun.
  return panel(
    1242,
    height,
    { from: '#5d97a1', to: '#1f4049', radius: 56, turn: 80 },
    glow(940, 90, 320, '#ffd9a0', 0.75),
    disc(940, 110, 58, '#ffe9c6'),
    at(900, height - 210, mark('bridge', '#17343c', '#17343c'), 0, 5.4),
    hills(1242, height, height - 140, 8, '#2d616c'),
    hills(1242, height, height - 90, 8, '#1c434c', 2),
    faint(0.5, oval(940, height - 60, 120, 5, '#ffe9c6') + oval(930, height - 36, 70, 4, '#ffe9c6')),
    ...layers,
  );
}
