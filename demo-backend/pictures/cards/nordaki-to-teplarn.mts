/*
 * Builds SVG pictures for ten loyalty brands, held in one table whose values are functions, so
 * loading the module draws nothing and a picture is put together when its entry is called. A
 * typical entry chooses a ground, a panel with a gradient or bare parts, and passes logo,
 * lettering and button as markup strings that are painted in the order given. Scenery shared by
 * two pictures of a brand sits in helpers further down, which lay their own backdrop first and the
 * caller's layers on top. Gradients and clips take ids from the counter in kit.mts while the
 * helpers run, so pictures drawn one after another do not share an id until that counter wraps.
 */
import { IDENTITIES } from '../../data/brand-table.mts';
import { codeSign } from '../code-sign.mts';
import { dish } from '../dishes.mts';
import { words } from '../lettering.mts';
import { logo, logoPicture } from '../logo.mts';
import { mark } from '../marks.mts';
import { pattern } from '../patterns.mts';
import { at, box, disc, oval, path, stroke } from '../shapes.mts';
import type { CardPictures } from './album.mts';
import { bare, button, faint, fade, glow, hills, panel } from './kit.mts';

/**
 * Ambrelt, gavreloGroup and kelvora lend their accent or deep colour to the pictures below. Panel
 * grounds and the other brands' tints are written out as literals, so a colour changed in the
 * table does not retint those.
 */
const { nordaki, ambrelt, pexora, gavreloGroup, lumisk, ostravel, kelvora, brovink, sorvane, teplarn } =
  IDENTITIES;
const WHITE = '#ffffff';

/**
 * Layers are painted first to last, so moving one changes what covers what. Positions that belong
 * together are plain numbers and must be moved together. In sorvane's balance card the dark box
 * starts at 930 and is 274 wide, which puts its middle at 930 + 137 = 1067, where the word above
 * it is centred. In ostravel/balance_dep the ground is fully transparent: a strip 200 high, a gap
 * of 20 and a strip of 140 fill the 360, and the nested svg cuts the waves off at 200 so that none
 * show in the gap.
 */
export const THIRD_CARDS: CardPictures = {
  'images/nordaki_auth': () =>
    forest(
      logo(nordaki, 70, 106, 96, { ink: WHITE, ground: '#164352' }),
      words('Вкус северного леса', 72, 214, 50, WHITE, { font: 'montserrat-500' }),
      words('Бонусы греют', 72, 268, 36, '#bfe3df', { font: 'montserrat-500' }),
      button('Войти', 70, 346, '#d9f3ec', '#10303d', { height: 92 }),
    ),
  'images/nordaki_card': () => forest(logo(nordaki, 70, 112, 96, { ink: WHITE, ground: '#164352' })),

  'ambrelt/header-logo-out': () =>
    panel(
      1146,
      600,
      { from: '#ffe3a0', to: '#f6b23a', radius: 56, turn: 70 },
      honeycomb(),
      at(890, 330, dish('honey-cake'), -6, 1.6),
      path(
        'M0 0H1146V26C1090 26 1090 96 1056 96S1010 40 960 40S900 150 852 150S806 34 740 34S650 70 610 70S560 26 480 26H0Z',
        '#e08a10',
      ),
      logo(ambrelt, 60, 146, 100, { ink: '#7a4600', ground: '#ffe3a0', emblem: ambrelt.accent }),
      words('Медовик в подарок', 62, 278, 52, '#7a4600', { font: 'comfortaa-700' }),
      words('за десять звёзд', 62, 336, 40, '#9a6210', { font: 'comfortaa-700' }),
      button('Войти', 60, 452, ambrelt.accent, WHITE, { height: 100, font: 'comfortaa-700' }),
    ),
  'ambrelt/icons/header-star': () =>
    bare(
      70,
      64,
      path(
        'M35 4L44 23L65 26L50 41L54 61L35 51L16 61L20 41L5 26L26 23Z',
        '#f6b23a',
        undefined,
        'stroke="#e08a10" stroke-width="3" stroke-linejoin="round"',
      ),
    ),

  'images/pexora_auth': () =>
    sprinkles(
      at(860, 250, dish('donut'), 10, 1.75),
      logo(pexora, 60, 108, 104, { ink: WHITE, ground: '#b62e86' }),
      words('Шестой пончик', 62, 246, 56, WHITE, { font: 'montserrat-800' }),
      words('за бонусы', 62, 312, 56, WHITE, { font: 'montserrat-800' }),
      button('Войти', 60, 436, '#ffe14d', '#5b1a63', { height: 104 }),
    ),
  'images/pexora_card': () =>
    sprinkles(
      at(150, 500, dish('donut'), 10, 1.15),
      logo(pexora, 56, 100, 96, { ink: WHITE, ground: '#b62e86' }),
    ),
  'images/pexora_button_1': () =>
    pexoraButton(
      'Профиль',
      disc(0, -13, 15, WHITE) + path('M-28 30C-28 6 -14 6 0 6C14 6 28 6 28 30Z', WHITE),
    ),
  'images/pexora_button_2': () => pexoraButton('Код', codeSign(WHITE)),

  'Gavrelo/logo@3x': () =>
    logoPicture(gavreloGroup, { ink: gavreloGroup.deep, ground: WHITE, emblem: gavreloGroup.accent }, 114),

  'lumisk/lumisk_auth': () =>
    evening(
      1,
      logo(lumisk, 64, 112, 108, { ink: '#ffe9c4', ground: '#2b1d38', emblem: '#ffbf66' }),
      words('Ужин при свете ламп', 66, 228, 46, '#ffe9c4', { font: 'montserrat-500' }),
      button('Получить карту', 64, 366, '#ffbf66', '#2b1d38', { height: 100 }),
    ),
  'lumisk/lumisk_card': () =>
    evening(
      0.5,
      logo(lumisk, 64, 116, 112, { ink: '#ffe9c4', ground: '#2b1d38', emblem: '#ffbf66' }),
      words('Карта гостя', 66, 420, 40, '#d9b98a', { font: 'montserrat-500' }),
    ),

  'ostravel/ostravel_auth': () =>
    panel(
      1146,
      198,
      { from: '#12a5cf', to: '#0b6f95', radius: 44, turn: 0 },
      pattern('waves', 1146, 198, WHITE, 0.14, 1.3),
      disc(940, 200, 110, '#ffd166'),
      at(1040, 96, mark('island', WHITE, '#0b7fa8'), 0, 1.7),
      logo(ostravel, 48, 99, 92, { ink: WHITE, ground: '#0f93ba' }),
      button('Войти', 640, 99, '#ffd166', '#075673', { font: 'jost-700', height: 88 }),
    ),
  'ostravel/balance_dep': () =>
    panel(
      1146,
      360,
      { from: '#00000000', radius: 0 },
      box(0, 0, 1146, 200, 44, '#0e8fb6'),
      `<svg width="1146" height="200">${pattern('waves', 1146, 200, WHITE, 0.13, 1.3)}</svg>`,
      at(94, 100, mark('island', WHITE, '#0e8fb6'), 0, 1.24),
      words('Бонусы', 182, 96, 44, WHITE, { font: 'jost-700' }),
      words('копятся с завтраков', 184, 142, 28, '#c8ecf7', { font: 'jost-500' }),
      box(0, 220, 1146, 140, 40, '#ffd166'),
      words('Депозит', 48, 300, 42, '#075673', { font: 'jost-700' }),
      words('пополнить →', 238, 299, 30, '#7a5a10', { font: 'jost-500' }),
    ),

  'kelvora/auth': () =>
    greens(
      at(640, 160, dish('avocado-toast'), 8, 1.15),
      logo(kelvora, 34, 72, 68, { ink: kelvora.deep, ground: '#e8f3d6', emblem: kelvora.accent }),
      words('Полезные бонусы', 36, 148, 34, kelvora.deep, { font: 'nunito-800' }),
      words('за каждый боул', 36, 188, 26, '#5c7a3f', { font: 'nunito-500' }),
      button('Войти', 34, 252, kelvora.accent, WHITE, { font: 'nunito-800', height: 70 }),
    ),
  'kelvora/card': () =>
    greens(
      at(120, 240, mark('avocado', '#a9cf7c', '#f3f8e6'), -10, 2),
      logo(kelvora, 34, 62, 60, { ink: kelvora.deep, ground: '#e8f3d6', emblem: kelvora.accent }),
    ),

  'brovink/images/auth-brovink2': () =>
    panel(
      1146,
      354,
      { from: '#7d1a35', to: '#34091a', radius: 46 },
      glow(960, 60, 360, '#d9485f', 0.5),
      glasses(),
      logo(brovink, 54, 94, 88, { ink: '#fbe9dc', ground: '#6f1730', emblem: '#e8a17a' }),
      words('Бокал с бонусами', 56, 196, 46, '#fbe9dc', { font: 'oswald-600' }),
      button('Войти', 54, 274, '#e8a17a', '#34091a', { font: 'oswald-600', height: 80 }),
    ),
  'brovink/images/main-brovink': () =>
    panel(
      1146,
      354,
      { from: '#7d1a35', to: '#34091a', radius: 46 },
      glow(1000, 30, 360, '#d9485f', 0.45),
      at(620, 110, faint(0.25, mark('wine', '#e8a17a', '#5a1228')), 10, 1.9),
      logo(brovink, 40, 86, 76, { ink: '#fbe9dc', ground: '#6f1730', emblem: '#e8a17a' }),
    ),
  // Drops of wine on the cloth.
  'brovink/images/stain': () =>
    bare(
      1146,
      354,
      faint(0.4, disc(590, 339, 9, '#a83a52') + disc(632, 343, 6, '#a83a52') + disc(760, 341, 7, '#a83a52')),
    ),
  'brovink/icons/arrow-in-card': () =>
    bare(32, 32, disc(16, 16, 15, '#e8a17a') + stroke('M10 16H22M17 11L22 16L17 21', 2.6, '#4a1022')),
  'brovink/icons/qr-in-card': () =>
    bare(100, 140, box(0, 0, 100, 140, 22, '#e8a17a') + at(50, 70, codeSign('#34091a'), 0, 1.2)),

  'sorvane/card_auth': () =>
    morning(
      at(1050, 180, dish('croissant'), -10, 1.2),
      logo(sorvane, 52, 104, 92, { ink: WHITE, ground: '#3a55a4', emblem: '#ffd79a' }),
      words('Шестой круассан в подарок', 54, 196, 36, '#dfe6ff', { font: 'montserrat-500' }),
      button('Войти', 52, 266, '#ffd79a', '#22346e', { height: 78 }),
    ),
  'sorvane/card_balance': () =>
    morning(
      at(720, 150, dish('croissant'), -10, 1.05),
      logo(sorvane, 52, 130, 112, { ink: WHITE, ground: '#3a55a4', emblem: '#ffd79a' }),
      words('Показать код на кассе', 56, 250, 34, '#dfe6ff', { font: 'montserrat-500' }),
      words('Баланс', 1067, 190, 30, '#dfe6ff', { font: 'montserrat-500', align: 0.5 }),
      box(930, 212, 274, 84, 42, '#22346e'),
    ),

  'teplarn/auth': () =>
    kitchen(
      at(900, 300, dish('tea-buckthorn'), 10, 1.6),
      at(1130, 470, dish('bread'), -20, 0.8),
      logo(teplarn, 70, 120, 110, { ink: '#fff0dc', ground: '#a3451f', emblem: '#ffc887' }),
      words('Заходите на чай', 72, 260, 60, '#fff0dc', { font: 'pt-sans-700' }),
      words('Пирог за бонусы — по пятницам', 72, 320, 36, '#ffd9b0', { font: 'pt-sans-400' }),
      button('Войти', 70, 440, '#ffc887', '#6a2c16', { height: 106, font: 'pt-sans-700' }),
    ),
  'teplarn/card3': () =>
    kitchen(
      at(621, 196, faint(0.5, mark('teapot', '#ffc887', '#a3451f')), 0, 2.2),
      box(80, 396, 524, 130, 36, '#fff0dc', undefined, 'opacity=".94"'),
      box(642, 396, 524, 130, 36, '#fff0dc', undefined, 'opacity=".94"'),
      at(146, 461, codeSign('#a3451f'), 0, 1.2),
      at(708, 458, disc(0, -16, 17, '#a3451f') + path('M-32 34C-32 8 -16 6 0 6C16 6 32 8 32 34Z', '#a3451f')),
    ),
};

/**
 * Four firs stand at the right, clear of the lettering at the left. Odd ones are set 22 lower and
 * the scale runs 1.1, 1.3, 1.5, 1.1, so neighbours differ although they share one path. The hills
 * come after the trees and cover whatever reaches below their edge. The dark hill starts lower and
 * has a shift of 2, so the pale one shows above it as an uneven strip, about 3 high at x 310.5 and
 * about 51 at x 931.5.
 */
function forest(...layers: string[]) {
  return panel(
    1242,
    642,
    { from: '#0d2b3a', to: '#1c5662', radius: 60, turn: 90 },
    glow(900, 140, 460, '#57e0b0', 0.4),
    glow(420, 60, 380, '#4aa6d9', 0.35),
    pattern('stars', 1242, 642, WHITE, 0.12, 1.5),
    [720, 860, 1010, 1150]
      .map((x, i) =>
        at(
          x,
          340 + (i % 2) * 22,
          path(
            'M0 -120L46 -34H24L64 50H32L78 140H-78L-32 50H-64L-24 -34H-46Z',
            ['#1a5560', '#14444f'][i % 2] ?? '',
          ),
          0,
          1.1 + (i % 3) * 0.2,
        ),
      )
      .join(''),
    hills(1242, 642, 418, 16, '#eef8f7'),
    hills(1242, 642, 446, 14, '#0f3543', 2),
    ...layers,
  );
}

/**
 * The rows run on past the right edge of the 1146 wide card that uses them, where the panel's clip
 * cuts them off, so the comb seems to continue beyond the card.
 */
function honeycomb(): string {
  // Without a fill the cell is an outline through which the ground shows. It is 108 wide and 124
  // high, and being free of ids the same string can be repeated for the whole comb.
  const cell = path(
    'M0 -62L54 -31V31L0 62L-54 31V-31Z',
    'none',
    undefined,
    'stroke="#ffffff" stroke-width="7" opacity=".35"',
  );
  // The divisor and the modulo below both stand for ten cells a row, so 40 cells make four rows;
  // change them together.
  return Array.from({ length: 40 }, (_, i) => {
    const row = Math.floor(i / 10);
    // Odd rows move right by 58, half of the 116 between columns, so that their points fit between
    // the cells above. Rows are 100 apart, less than a cell's height of 124, which makes them
    // interlock. Cell 13 is in row 1, column 3: x = 540 + 348 + 58 = 946, y = 300.
    return at(540 + (i % 10) * 116 + (row % 2) * 58, 200 + row * 100, cell);
  }).join('');
}

/**
 * The sprinkles look random but come from fixed multipliers, so the picture has the same pattern
 * on each call. Sprinkle 6 lands at x = 1182 % 1125 = 57 and y = 826 % 573 = 253, turned by 402 %
 * 180 = 42 degrees. As 197 shares no factor with 1125, no two of the 46 have the same x. Turns
 * stop below 180 because a plain bar looks the same after half a turn, and the bar is drawn around
 * 0, 0 so that it turns about its own middle.
 */
function sprinkles(...layers: string[]) {
  // The index below is taken modulo 4, the length of this list. A fifth colour would not show up
  // until that divisor grows, and with one fewer every fourth sprinkle would get an empty colour.
  const colors = ['#ffe14d', '#7ce0d6', WHITE, '#ff9ec7'];
  return panel(
    1125,
    573,
    { from: '#e0479a', to: '#6a1f86', radius: 60 },
    Array.from({ length: 46 }, (_, i) =>
      at(
        (i * 197) % 1125,
        (i * 131 + 40) % 573,
        box(-16, -5, 32, 10, 5, colors[i % 4] ?? '', undefined, 'opacity=".32"'),
        (i * 67) % 180,
      ),
    ).join(''),
    ...layers,
  );
}

/**
 * The face is a box 150 high with radius 75, hence fully round ends, and its faint shadow is the
 * same box 8 lower. The sign must be drawn around 0, 0: it is placed at y 91, the middle of the
 * face (16 + 75), and enlarged by 1.25. A code sign 52 across then spans 79.5 to 144.5, short of
 * the text, which starts at 184 whatever its length.
 */
function pexoraButton(text: string, sign: string) {
  return bare(
    561,
    219,
    box(12, 24, 537, 150, 75, '#5b1a63', undefined, 'opacity=".2"'),
    box(12, 16, 537, 150, 75, '#c7357f'),
    at(112, 91, sign, 0, 1.25),
    words(text, 184, 109, 54, WHITE, { font: 'montserrat-700' }),
  );
}

/** Lamps over a table, hung so low. */
function evening(drop: number, ...layers: string[]) {
  // The cord's length is worked out in the default of the last parameter from the lamp's own end
  // and the shared drop; the calls below leave it out. With end 270 the cord is 270 long at drop 1
  // and 135 at 0.5, and glow and shade move up with it. The shade is drawn after cord and glow,
  // and its top lies 4 × size above the cord's end, so the end is hidden behind it.
  const lamp = (x: number, end: number, size: number, length = end * drop) =>
    stroke(`M${x} -10V${length}`, 4, '#0f0a16') +
    glow(x, length + 60 * size, 230 * size, '#ffbf66', 0.55) +
    at(
      x,
      length + 30 * size,
      path('M-14 -34H14Q52 -18 60 26H-60Q-52 -18 -14 -34Z', '#e8953a') + oval(0, 26, 60, 9, '#ffe6b8'),
      0,
      size,
    );
  // The three lamps hang in the right half, leaving the left to logo and text. Hills with a swing
  // of just 4 around 470 make an almost level edge, the table, and come after the lamps so that
  // their light does not fall over it.
  return panel(
    1242,
    504,
    { from: '#4b2f5c', to: '#1c1226', radius: 56 },
    pattern('bricks', 1242, 504, '#ffd9a0', 0.05, 1.4),
    lamp(730, 130, 0.8),
    lamp(890, 270, 1.2),
    lamp(1090, 250, 1),
    hills(1242, 504, 470, 4, '#120b19'),
    ...layers,
  );
}

/**
 * Both kelvora pictures are placed by coordinates for this 776 by 316 ground, smaller than the
 * other panels here; a new size would mean moving their layers too.
 */
function greens(...layers: string[]) {
  return panel(
    776,
    316,
    { from: '#f3f9e6', to: '#cfe5ae', radius: 36 },
    pattern('leaves', 776, 316, '#7aa845', 0.16),
    ...layers,
  );
}

/**
 * Later glasses are painted over earlier ones, so the large one in the middle lies over the first
 * where they meet, and the third lies over both.
 */
function glasses(): string {
  // Each row holds x, y, size and turn, while at() takes the turn before the size; the call below
  // swaps them. The defaults there never apply, as every row has four values.
  return [
    [760, 190, 1.7, -6],
    [900, 170, 2.3, 6],
    [1050, 200, 1.8, 14],
  ]
    .map(([x = 0, y = 0, size = 1, turn = 0]) => at(x, y, mark('wine', '#f4cdb4', '#a3223f'), turn, size))
    .join('');
}

/**
 * Both discs are centred on the top right corner, so a quarter of each falls on the card. Where
 * the smaller lies on the larger their opacities add up to 1 − 0.75 × 0.7 = 0.475, which makes the
 * light stronger towards the corner in two steps.
 */
function morning(...layers: string[]) {
  return panel(
    1242,
    330,
    { from: '#4a6ac4', to: '#2b438c', radius: 50 },
    disc(1242, 0, 260, '#ffd79a', undefined, 'opacity=".25"'),
    disc(1242, 0, 170, '#ffd79a', undefined, 'opacity=".3"'),
    pattern('diamonds', 1242, 330, WHITE, 0.07, 0.9),
    ...layers,
  );
}

/**
 * The fade comes after pattern and glow but before the caller's layers: the ground darkens
 * downwards to 0.35 at most, while dishes, text and buttons keep their full colours.
 */
function kitchen(...layers: string[]) {
  return panel(
    1242,
    600,
    { from: '#cf6a35', to: '#8a351a', radius: 56 },
    pattern('knots', 1242, 600, '#ffe0b8', 0.08, 1.3),
    glow(700, 120, 560, '#ffb56b', 0.35),
    fade(1242, 600, '#4f1b0b', 0.35),
    ...layers,
  );
}
