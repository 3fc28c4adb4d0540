/*
 * Draws the pictures of five more loyalty brands: wide cards on gradient panels, a button, and
 * small icons without a ground. They are kept in a table of functions, so nothing is drawn until
 * an entry is called, and each call puts its markup together anew. Cards write out their panel and
 * scenery in full, even where two of a brand share the same colours, so a change of ground has to
 * be made in both. The 40 by 40 icons and the arrow go through two small helpers at the end, which
 * fix their size.
 */
import { IDENTITIES } from '../../data/brand-table.mts';
import { codeSign } from '../code-sign.mts';
import { dish } from '../dishes.mts';
import { words } from '../lettering.mts';
import { logo, stackedLogo } from '../logo.mts';
import { mark } from '../marks.mts';
import { pattern } from '../patterns.mts';
import { at, box, disc, path, ring } from '../shapes.mts';
import type { CardPictures } from './album.mts';
import { bare, button, faint, fade, glow, hills, panel } from './kit.mts';

/**
 * Parnix alone lends its deep and accent colours to the drawing here. The other four are handed
 * whole to logo() with ink, ground and emblem spelled out, so those three have to be kept in tune
 * with the panel by hand.
 */
const { zelvo, parnix, virelli, olmedra, quentova } = IDENTITIES;
const WHITE = '#ffffff';

/**
 * A key has to be matched letter for letter, so its spelling stays even where it differs from the
 * identity, as quentovy does from quentova. Order matters inside an entry. In the second virelli
 * picture the fade lies between pasta and logo, darkening the dish but not the logo. In parnix's
 * header the deep strip from 706 to 760 comes last and covers whatever hangs below the dumplings,
 * which stand 240 apart at y 640 and 654 in turn. In zelvo's code button the sign sits at y 79,
 * the middle of a face that starts at 4 and is 150 high.
 */
export const FIRST_CARDS: CardPictures = {
  'zelvo/img/auth3': () =>
    panel(
      1146,
      510,
      { from: '#e23a35', to: '#b3141c', radius: 56 },
      pattern('fans', 1146, 510, WHITE, 0.08, 1.4),
      disc(900, 300, 250, '#ffffff', undefined, 'opacity=".1"'),
      at(890, 280, mark('turtle', WHITE, '#cc232a'), -8, 3.6),
      hills(1146, 510, 440, 14, '#8e1118'),
      logo(zelvo, 64, 116, 96, { ink: WHITE, ground: '#cc232a' }),
      words('Кофе с бонусами', 66, 244, 50, WHITE, { font: 'nunito-800' }),
      words('5 % с первой чашки', 66, 300, 38, '#ffd9d2', { font: 'nunito-500' }),
      button('Войти', 64, 386, WHITE, '#cc232a', { font: 'nunito-800' }),
    ),
  'zelvo/img/main-card-redesign': () =>
    panel(
      1242,
      562,
      { from: '#e23a35', to: '#b3141c', radius: 60 },
      pattern('fans', 1242, 562, WHITE, 0.07, 1.4),
      at(1050, 130, faint(0.95, mark('turtle', WHITE, '#c6202a')), -8, 1.5),
      hills(1242, 562, 420, 20, '#8e1118'),
    ),
  'zelvo/img/get-code': () =>
    bare(
      750,
      168,
      box(8, 12, 734, 150, 75, '#5a0a0f', undefined, 'opacity=".18"'),
      box(4, 4, 742, 150, 75, WHITE),
      at(112, 79, codeSign('#cc232a'), 0, 1.4),
      words('Показать код', 186, 97, 56, '#cc232a', { font: 'nunito-800' }),
    ),

  'parnix/logo-header': () =>
    panel(
      1242,
      760,
      { from: '#ffffff', to: '#eef7f4', radius: 64, turn: 90 },
      stackedLogo(parnix, 621, 150, 190, { ink: parnix.deep, ground: WHITE, emblem: parnix.accent }),
      hills(1242, 760, 548, 18, '#cfe8e3'),
      hills(1242, 760, 592, 16, parnix.accent, 1.6),
      [150, 390, 630, 870, 1110]
        .map((x, i) => at(x, 640 + (i % 2) * 14, mark('dumpling', '#fdf6ea', '#d9c7a8'), 0, 1.55))
        .join(''),
      `<path d="M0 706H1242V760H0Z" fill="${parnix.deep}"/>`,
    ),

  'manual/virelli_balance_block_image_1': () =>
    panel(
      800,
      480,
      { from: '#55742f', to: '#2c4020', radius: 32 },
      pattern('leaves', 800, 480, '#dfe8b8', 0.12, 1.1),
      at(640, 210, dish('pasta'), -10, 1.5),
      logo(virelli, 44, 84, 76, { ink: '#fbf6e3', ground: '#4a682c', emblem: '#dfe39a' }),
      words('Паста — за бонусы', 46, 196, 34, '#fbf6e3', { font: 'playfair-display-700' }),
      words('10 % от каждого ужина', 46, 238, 24, '#d5dfb2', { font: 'montserrat-500' }),
      button('Получить карту', 44, 384, '#f4ecc6', '#2c4020', { height: 76 }),
    ),
  'manual/virelli_balance_block_image_2': () =>
    panel(
      800,
      480,
      { from: '#55742f', to: '#2c4020', radius: 32 },
      pattern('leaves', 800, 480, '#dfe8b8', 0.12, 1.1),
      at(650, 60, dish('pasta'), -10, 1.25),
      fade(800, 480, '#1b2a12', 0.7),
      logo(virelli, 40, 76, 70, { ink: '#fbf6e3', ground: '#4a682c', emblem: '#dfe39a' }),
    ),

  'olmedra/img/auth-olmedra': () =>
    panel(
      1146,
      315,
      { from: '#2b3a31', to: '#131a16', radius: 44 },
      glow(900, 330, 420, '#c98a3f', 0.55),
      at(890, 196, mark('elm', '#0d120f', '#31281a'), 0, 2.7),
      at(1060, 240, mark('elm', '#0d120f', '#31281a'), 0, 1.5),
      logo(olmedra, 52, 92, 78, { ink: '#f3e6cf', ground: '#27342c', emblem: '#d9a45c' }),
      words('Бонусы за каждый стейк', 54, 176, 30, '#c9bda4', { font: 'montserrat-500' }),
      button('Войти', 52, 246, '#d9a45c', '#1a1408', { height: 74, radius: 20 }),
    ),
  'olmedra/img/main-olmedra-tranparent': () =>
    panel(
      1146,
      315,
      { from: '#2b3a31', to: '#131a16', radius: 44 },
      glow(1000, -20, 420, '#c98a3f', 0.4),
      at(660, 130, faint(0.35, mark('elm', '#0d120f', '#1d2620')), 0, 2.6),
      logo(olmedra, 40, 78, 68, { ink: '#f3e6cf', ground: '#27342c', emblem: '#d9a45c' }),
    ),
  'olmedra/img/qr-card': () =>
    bare(100, 100, box(0, 0, 100, 100, 22, '#d9a45c'), at(50, 50, codeSign('#1a1408'), 0, 1.1)),
  'olmedra/img/olmedra-arrow': () => arrow('#d9a45c'),

  'quentovy/img/quentovy_login': () =>
    panel(
      1146,
      465,
      { from: '#3b1d7d', to: '#150a2e', radius: 52 },
      pattern('stars', 1146, 465, '#c9b2ff', 0.22, 1.2),
      glow(900, 200, 420, '#b15cff', 0.6),
      at(930, 330, mark('chip', '#ff5a7a', '#fff1d6'), 12, 2.5),
      at(800, 160, mark('chip', '#f6b93b', '#3b1d7d'), -16, 1.7),
      at(1050, 110, mark('chip', '#37c7c0', '#1c0f3d'), 30, 1.3),
      logo(quentova, 60, 106, 84, { ink: WHITE, ground: '#2d1660', emblem: '#f6b93b' }),
      words('Играйте на фишки', 62, 216, 42, WHITE, { font: 'russo-one-400' }),
      words('100 в подарок новичкам', 62, 264, 30, '#cdbcf5', { font: 'montserrat-500' }),
      button('Войти', 60, 358, '#f6b93b', '#241347', { font: 'russo-one-400', radius: 22 }),
    ),
  'quentovy/img/quentovy_auth': () =>
    panel(
      1146,
      465,
      { from: '#3b1d7d', to: '#150a2e', radius: 52 },
      pattern('stars', 1146, 465, '#c9b2ff', 0.16, 1.2),
      glow(573, 330, 360, '#b15cff', 0.5),
      at(573, 262, mark('chip', '#f6b93b', '#3b1d7d'), -12, 1.9),
      at(470, 380, mark('chip', '#ff5a7a', '#fff1d6'), 14, 1.2),
      logo(quentova, 48, 398, 62, { ink: WHITE, ground: '#2d1660', emblem: '#f6b93b' }),
    ),
  'quentovy/img/bonus': () =>
    icon(
      disc(20, 20, 17, '#f6b93b') +
        path('M20 9L23 17L31 17L25 22L27 31L20 26L13 31L15 22L9 17L17 17Z', '#2d1660'),
    ),
  'quentovy/img/bonus_action': () => icon(at(20, 20, mark('chip', '#ff5a7a', '#fff1d6'), 0, 0.38)),
  'quentovy/img/raiting': () => icon(path('M4 12L13 20L20 6L27 20L36 12L32 33H8Z', '#f6b93b')),
  'quentovy/img/profile': () =>
    icon(disc(20, 13, 8, '#cdbcf5') + path('M5 36C5 24 13 23 20 23C27 23 35 24 35 36Z', '#cdbcf5')),
};

/**
 * Content must be drawn for a square from 0 to 40 with its middle at 20, 20, since nothing is
 * moved or scaled here. The bonus coin, radius 17 around the middle, spans 3 to 37. A sign drawn
 * around 0, 0, such as the chip, has to go through at() first.
 */
function icon(content: string) {
  return bare(40, 40, content);
}

/**
 * Shaft and head are one path, so they share colour and width and meet at 21, 16. Round caps and
 * joins keep the tip soft at this size. The colour goes into the markup as it stands and has to be
 * one that SVG understands.
 */
function arrow(color: string) {
  return bare(
    32,
    32,
    ring(16, 16, 14, 2.4, color) +
      `<path d="M10 16H21M16 11L21 16L16 21" fill="none" stroke="${color}" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round"/>`,
  );
}
