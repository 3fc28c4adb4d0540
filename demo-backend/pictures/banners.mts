/*
 * Paints wide offers of 716 by 380 and news pictures of 520 by 340 as SVG content with its size. A
 * name passed to banner is looked up in two tables, and its entry goes to offer or story, which
 * join backdrop, food or scene, and words so that later pieces cover earlier ones. The tables hold
 * functions, so a dish is drawn only when its picture is asked for. A name in neither table gives
 * undefined.
 */
import { croissant } from './pastries.mts';
import { dish } from './dishes.mts';
import { lines, words } from './lettering.mts';
import { facade } from './rooms.mts';
import { at, box, disc, oval, round, type Drawing } from './shapes.mts';

interface Banner {
  cloth: string;
  ink: string;
  title: string[];
  note: string;
  food: () => string;
}

const BANNERS: Record<string, Banner> = {
  'banner-breakfast': {
    cloth: '#f9dfa9',
    ink: '#4a2c17',
    title: ['Завтраки', 'весь день'],
    note: 'Сырники, каши, панкейки',
    food: () => at(700, 30, dish('cappuccino'), 0, 0.72) + at(560, 226, dish('pancakes'), 0, 1.18),
  },
  'banner-croissant': {
    cloth: '#b54a26',
    ink: '#ffffff',
    title: ['Круассан', 'за 90 ₽'],
    note: 'к любому кофе до 12:00',
    food: () =>
      disc(566, 200, 176, '#c9613a') +
      at(670, 338, dish('flat-white'), 0, 0.66) +
      at(552, 180, croissant(), 8, 1.36),
  },
  'banner-winter': {
    cloth: '#2e5560',
    ink: '#ffffff',
    title: ['Зимнее', 'меню'],
    note: 'Греет с первой ложки',
    food: () =>
      snow(716, 380) +
      at(690, 40, dish('tea-buckthorn'), 0, 0.7) +
      at(548, 224, dish('pumpkin-soup'), 0, 1.08),
  },
  'banner-cakes': {
    cloth: '#5b3a63',
    ink: '#ffffff',
    title: ['Торты', 'на заказ'],
    note: 'Испечём за два дня',
    food: () => at(560, 200, dish('honey-cake'), 0, 1.3),
  },
  'banner-friend': {
    cloth: '#f3c8b8',
    ink: '#4a2c17',
    title: ['200 бонусов', 'за друга'],
    note: 'И ему столько же',
    food: () => at(640, 116, dish('cocoa'), 20, 0.84) + at(530, 300, dish('latte'), -40, 0.84),
  },
};

interface Story {
  title: string[];
  scene: () => string;
}

const STORIES: Record<string, Story> = {
  'news-bread': {
    title: ['Как мы печём хлеб'],
    scene: () =>
      box(0, 0, 520, 340, 0, '#e9d2b4') +
      at(430, 60, dish('croissant'), 0, 0.62) +
      at(210, 120, dish('bread'), -8, 1.12),
  },
  'news-barista': {
    title: ['Мастер-класс бариста'],
    scene: () =>
      box(0, 0, 520, 340, 0, '#cfdccf') +
      at(70, 60, dish('espresso'), 0, 0.62) +
      at(290, 140, dish('latte'), 24, 1.02) +
      at(490, 60, dish('flat-white'), 0, 0.6),
  },
  'news-opening': {
    title: ['Открылись у', 'Новой Голландии'],
    scene: () => at(-10, 0, facade('#b54a26'), 0, 0.68),
  },
};

export function banner(name: string): Drawing | undefined {
  // Own keys only: a name such as 'constructor' would otherwise find what plain objects inherit.
  // Offers are searched first, so an offer wins over a news picture of the same name.
  if (Object.hasOwn(BANNERS, name)) {
    return offer(BANNERS[name]);
  }
  if (Object.hasOwn(STORIES, name)) {
    return story(STORIES[name]);
  }
  return undefined;
}

/**
 * The hasOwn check does not narrow the type of the lookup after it, so offer and story both accept
 * undefined and pass it on.
 */
function offer(look: Banner | undefined): Drawing | undefined {
  if (!look) {
    return undefined;
  }
  const { cloth, ink, title, note, food } = look;
  const content =
    box(0, 0, 716, 380, 0, cloth) +
    food() +
    lines(title, 40, 160, 52, ink, 1.12) +
    words(note, 42, 262, 23, ink, { font: 'montserrat-500' });
  return { width: 716, height: 380, content };
}

function story(look: Story | undefined): Drawing | undefined {
  if (!look) {
    return undefined;
  }
  const { title, scene } = look;
  // Clear down to 35% of the height, y 119 of 340, then darker towards the foot, where the title
  // stands.
  const veil =
    '<linearGradient id="veil" x2="0" y2="1"><stop offset=".35" stop-color="#2b1a10" stop-opacity="0"/><stop offset="1" stop-color="#2b1a10" stop-opacity=".82"/></linearGradient>';
  // The veil follows the scene to darken it and precedes the title, which stays pure white. A
  // title of one line starts at y 310; one of two starts at 310 - 36 = 274, which leaves room
  // below for the second.
  const content =
    scene() +
    veil +
    box(0, 0, 520, 340, 0, 'url(#veil)') +
    lines(title, 26, 310 - (title.length - 1) * 36, 31, '#ffffff');
  return { width: 520, height: 340, content };
}

function snow(width: number, height: number): string {
  // Fixed steps wrapped by a remainder, not random numbers, so the snow falls alike on each call.
  // Flake 5 lands at 785 % 716 = 69 across and 485 % 380 = 105 down, with a radius of 2 + 2 = 4.
  return Array.from({ length: 46 }, (_, i) =>
    oval(round((i * 157) % width), round((i * 97) % height), 2 + (i % 3), 2 + (i % 3), '#ffffff66'),
  ).join('');
}
