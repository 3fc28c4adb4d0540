/*
 * Draws small interface pictures, each with its own size, and finds them by name. An entry is a
 * function of the brand: some take colours from its palette, while flags, recipes and social signs
 * keep fixed ones. Entries that share a layout go through a helper such as the tile, badge or
 * recipe card, which lays a background first and puts content and lettering over it. Nothing is
 * drawn until a sign is asked for.
 */
import type { Brand, Palette } from '../data/brands.mts';
import { fade, panel } from './cards/kit.mts';
import { codeSign } from './code-sign.mts';
import { dish } from './dishes.mts';
import { lines, words } from './lettering.mts';
import { logoPicture } from './logo.mts';
import { pattern } from './patterns.mts';
import { at, box, disc, oval, path, ring, stroke, type Drawing } from './shapes.mts';

const drawing = (width: number, height: number, content: string): Drawing => ({ width, height, content });

/** Logos, flags, badges and other small signs by name. */
const SIGNS: Record<string, (brand: Brand) => Drawing> = {
  logo: (brand) =>
    logoPicture(brand, {
      ink: brand.palette.text,
      ground: brand.palette.surface,
      emblem: brand.palette.accent,
    }),
  // For dark and coloured ground.
  'logo-light': (brand) => logoPicture(brand, { ink: '#ffffff', ground: brand.palette.accent }),
  // The ground of the main page, stronger at the top, where the card lies.
  page: ({ palette, pageArt }) =>
    panel(
      390,
      844,
      { from: palette.page, radius: 0 },
      pageArt ? pattern(pageArt, 390, 844, palette.accent, 0.13, 0.4) : '',
      fade(390, 844, palette.page, 1),
    ),
  'flag-ru': () => flag(['#ffffff', '#2f57a7', '#d23b35']),
  'flag-kz': () =>
    drawing(
      60,
      40,
      box(0, 0, 60, 40, 0, '#22a7bf') +
        disc(31, 18, 8, '#f6d33c') +
        stroke('M18 27Q31 37 44 27', 3, '#f6d33c') +
        box(3, 3, 3, 34, 0, '#f6d33c'),
    ),
  'flag-by': () =>
    drawing(
      60,
      40,
      box(0, 0, 60, 27, 0, '#cf3a3a') +
        box(0, 27, 60, 13, 0, '#3a9a52') +
        box(0, 0, 8, 40, 0, '#ffffff') +
        [5, 15, 25, 35].map((y) => path(`M4 ${y - 5}L7 ${y}L4 ${y + 5}L1 ${y}Z`, '#cf3a3a')).join(''),
    ),
  'badge-hit': ({ palette }) => badge('Хит', palette.accent, 74),
  'badge-new': () => badge('Новинка', '#3f7a5c', 128),
  'map-pin': ({ palette }) => drawing(80, 100, pin(palette.accent)),
  'code-button': ({ palette }) =>
    drawing(120, 120, disc(60, 60, 60, palette.accent) + at(60, 60, codeSign('#ffffff'))),
  'quick-menu': ({ palette }) => tile(palette, 'Меню', at(120, 86, dish('greek'), 0, 0.44)),
  'quick-table': ({ palette }) => tile(palette, 'Столик', at(120, 88, tableForTwo(palette))),
  'quick-places': ({ palette }) => tile(palette, 'Кафе рядом', at(120, 88, streets(palette))),
  'brand-kitchen': ({ palette }) => tile(palette, 'Кухня', at(120, 86, dish('pasta'), 0, 0.44)),
  'brand-bakery': ({ palette }) => tile(palette, 'Пекарня', at(120, 86, dish('bread'), 0, 0.44)),
  'recipe-cocoa': () =>
    recipe('cocoa', 'Какао с зефиром', ['300 мл молока', '2 ложки какао', '1 ложка сахара', 'Горсть зефира']),
  'recipe-pancakes': () =>
    recipe('pancakes', 'Панкейки', ['2 яйца', '200 мл кефира', '150 г муки', 'Ягоды и сироп']),
  'recipe-bread': () =>
    recipe('bread', 'Хлеб на закваске', ['500 г муки', '350 мл воды', '100 г закваски', '18 часов терпения']),
  'status-chain': statusChain,
  'social-vk': () => social('#3f73c8', 'VK'),
  'social-telegram': () =>
    drawing(
      96,
      96,
      disc(48, 48, 48, '#38a3dc') + path('M22 48L72 26L64 72L48 60L40 68L38 54L60 36L34 52Z', '#ffffff'),
    ),
  'social-ok': () =>
    drawing(
      96,
      96,
      disc(48, 48, 48, '#ee8a1f') +
        ring(48, 34, 11, 7, '#ffffff') +
        stroke('M32 54Q48 64 64 54M48 60V62L36 74M48 62L60 74', 7, '#ffffff'),
    ),
};

/**
 * Gives undefined for an unknown name. Checking for own keys keeps inherited ones such as
 * "constructor" from being called as a sign.
 */
export function sign(name: string, brand: Brand): Drawing | undefined {
  return Object.hasOwn(SIGNS, name) ? SIGNS[name]?.(brand) : undefined;
}

function flag(stripes: string[]): Drawing {
  // Each stripe is 13.5 high but they start 13.33 apart, so the slight overlap leaves no hairline
  // between colours. The step is a third of the height, so the list has to hold three colours.
  return drawing(60, 40, stripes.map((color, i) => box(0, (i * 40) / 3, 60, 13.5, 0, color)).join(''));
}

function badge(text: string, color: string, width: number): Drawing {
  // A corner radius of half the height makes the ends round. The width is handed in and not
  // measured, so a longer text needs a larger number from the caller.
  return drawing(
    width,
    40,
    box(0, 0, width, 40, 20, color) + words(text, width / 2, 27.5, 20, '#ffffff', { align: 0.5 }),
  );
}

/**
 * The tip is at 40, 92, not at the origin, so whoever places the pin has to allow for that. On the
 * small street map, moved by -34, -62 and scaled to 0.9, it points at about 2, 21.
 */
function pin(color: string): string {
  return (
    oval(40, 94, 14, 5, '#00000022') +
    path('M40 92C20 66 8 54 8 36A32 32 0 0 1 72 36C72 54 60 66 40 92Z', color) +
    disc(40, 36, 21, '#ffffff') +
    path('M29 32H47V37C47 44 43 47 38 47C33 47 29 44 29 37Z', color) +
    stroke('M47 34C53 33 53 41 46 41', 3, color)
  );
}

function tile({ surface, text }: Palette, label: string, content: string): Drawing {
  // The card is inset by 6 on each side. Content goes in as it comes, so callers centre it
  // themselves around x 120 and keep it above the label at 200.
  return drawing(
    240,
    232,
    box(6, 6, 228, 220, 32, surface) + content + words(label, 120, 200, 26, text, { align: 0.5 }),
  );
}

function tableForTwo({ accent, accentDeep }: Palette): string {
  // One chair above the table, drawn around the table's middle so that quarter turns give the
  // other three. It reaches from 62 to 40 away from the centre, and the tabletop with radius 48,
  // painted afterwards, covers the inner edge.
  const chair = box(-16, -62, 32, 22, 9, accent, accentDeep);
  return (
    [0, 90, 180, 270].map((turn) => at(0, 0, chair, turn)).join('') +
    disc(0, 0, 48, '#e2b988', '#bd8650') +
    at(-16, -12, dish('cappuccino'), 0, 0.12) +
    at(16, 14, dish('croissant'), 0, 0.13)
  );
}

function streets({ accent }: Palette): string {
  // The map is centred on 0, 0, as its tile expects. The roads come before the blocks and the pin
  // last, so that nothing crosses the pin.
  return (
    box(-66, -58, 132, 116, 22, '#e6ecdd') +
    stroke('M-66 14L66 -20M-20 -58L4 58', 13, '#ffffff') +
    box(-54, -46, 26, 34, 6, '#cfdcc4') +
    box(20, 14, 34, 32, 6, '#cfdcc4') +
    oval(-36, 42, 18, 9, '#a9cbd8') +
    at(-34, -62, pin(accent), 0, 0.9)
  );
}

function recipe(id: string, title: string, parts: string[]): Drawing {
  // The first two ingredients form the left column and all the others the right one, so four give
  // even columns; a fifth would make only the right one longer.
  return drawing(
    700,
    700,
    box(0, 0, 700, 700, 36, '#fff7ec') +
      at(500, 196, dish(id), 0, 1.36) +
      words(title, 50, 500, 48, '#3a2a20') +
      lines(parts.slice(0, 2), 52, 560, 27, '#7c6a5d', 1.5) +
      lines(parts.slice(2), 370, 560, 27, '#7c6a5d', 1.5),
  );
}

function statusChain(): Drawing {
  // Steps are 240 apart, with centres at 110, 350 and 590. The last disc is the darkest, so its
  // text turns white to stay readable.
  const steps = ['5%', '7%', '10%'].map(
    (share, i) =>
      disc(110 + i * 240, 90, 62, ['#dff0e7', '#7fb89f', '#17694e'][i] ?? '') +
      words(share, 110 + i * 240, 102, 36, i === 2 ? '#ffffff' : '#1d2b26', { align: 0.5 }),
  );
  // The line joins the first and last centres and is painted first, so the discs hide it except in
  // the gaps between them.
  return drawing(700, 180, stroke('M110 90H590', 8, '#bcd8ca') + steps.join(''));
}

function social(color: string, text: string): Drawing {
  // For signs that are just letters on a disc. The text's y is 62, below the centre at 48, because
  // it marks the line that the letters stand on.
  return drawing(
    96,
    96,
    disc(48, 48, 48, color) + words(text, 48, 62, 38, '#ffffff', { font: 'montserrat-800', align: 0.5 }),
  );
}
