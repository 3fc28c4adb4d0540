/*
 * Describes how each brand of the demo looks and which special behaviour of the app it shows. The
 * table at the end is keyed by edition, with one more entry, `none`, and its type ties every entry
 * to the shape declared first. Nothing is computed here: the entries are plain constants, and what
 * an entry leaves out stays undefined for its reader to handle. The imports bring in types only
 * and vanish at run time, so loading the table loads neither the editions nor the pictures.
 */
import type { EditionName } from '../../src/editions/editions.ts';
import type { PatternName } from '../pictures/patterns.mts';
import type { MarkName } from '../pictures/marks.mts';

/** What a venue of the demo looks like; the rest of its colours follows from these. */
export interface Identity {
  /**
   * Not unique, so it can't serve as a key: three editions are called Brovink and two Sorvane. It
   * can also differ from the key by more than its case, as `quentova` is named Quento. Code that
   * needs one certain brand has to go by the key of the table.
   */
  readonly name: string;
  /**
   * One short line in Russian without a full stop. Editions of one brand for different countries
   * differ here: Brovink speaks of Almaty in `brovinkKz` and of Minsk in `brovinkBy`, while their
   * colours and logos are the same.
   */
  readonly slogan: string;
  /**
   * This and the two colours below are written as `#` and six hex digits throughout the table. The
   * type is a plain string, so the compiler won't catch a short form, a colour name or a typing
   * error; keep to the same form in new entries. The colour has to stand out from `page`: the two
   * entries with `isDark` have light accents, such as `#7fb4ff` on `#1d2b4d`, while Molvik puts
   * `#111111` on a pale ground.
   */
  readonly accent: string;
  /** Ground of the pages. */
  readonly page: string;
  /** Ground of the dark parts of the brand's artwork. */
  readonly deep: string;
  /**
   * The sign and the lettering of the brand. The two required parts are checked differently: a
   * wrong `mark` fails to compile, but `font` is a plain string, so a misspelt file name passes
   * the type check. Fonts are named by family and weight, as in `jost-700`, and several brands may
   * share one.
   */
  readonly logo: {
    /**
     * Limited to the names that the marks module knows, so a new sign has to be added there before
     * an entry can use it. Marks may repeat: Tillavo has the same cup as the plain logo, with a
     * font and text of its own.
     */
    readonly mark: MarkName;
    /** A file of `demo-backend/fonts`. */
    readonly font: string;
    /**
     * Lettering that departs from `name`. Mostly it changes only the case, as `zelvo` for Zelvo or
     * `SKARVIA` for Skarvia, but GavreloGroup shortens its name to `Gavrelo`. It is a separate
     * copy, so renaming a brand means changing both. Entries such as Virelli and Pexora leave it
     * out.
     */
    readonly text?: string;
    /**
     * Space between the letters, from 0.03 for Kavrel to 0.2 for Nordaki. In this table it appears
     * only beside a `text` in capitals; lettering in small letters goes without it.
     */
    readonly spacing?: number;
  };
  /** Whether pages are dark, with light text. */
  readonly isDark?: boolean;
  /** A pattern behind the main page. */
  readonly pageArt?: PatternName;
  /** Room beside the loyalty card. */
  readonly cardMargin?: number;
  /** What it has set up for itself in the style of its app. */
  readonly ownStyle?: Readonly<Record<string, string>>;
  /** CSS for the sheet about its statuses. */
  readonly statusCss?: string;
  /** Its names for the three statuses, where its card knows them. */
  readonly groups?: readonly [string, string, string];
  /** Whether the app asks the style query instead of taking the style of the start-up answer. */
  readonly hasStyleQuery?: boolean;
  /** Whether the whole menu is one long page instead of a page for each category. */
  readonly hasLongMenu?: boolean;
  /** Whether a new guest has to choose his city first. */
  readonly asksForCity?: boolean;
}

/**
 * The logo that `none` and `tarnovel` have in common. Both entries point to this one object, so a
 * change here shows in both. `as const` is needed: without it `mark` would widen to `string`,
 * which doesn't fit `MarkName`, and the entries would no longer compile. It also makes the fields
 * readonly for the compiler, though nothing freezes the object at run time.
 */
const plain = { mark: 'cup', font: 'montserrat-700' } as const;

/**
 * The key type asks for every edition: a new one in `EditionName` fails to compile until it has an
 * entry here, and a key that is no edition is refused. Editions of one brand repeat their values
 * instead of sharing them, so a new colour for Brovink has to be set in three entries and one for
 * Sorvane in two. `isDark` belongs together with a dark `page`, as in `nuvelo` and `selvik`. The
 * names in `groups` go by position, one for each status, and may repeat: Quento's first two are
 * equal, so a name alone doesn't tell the status.
 */
export const IDENTITIES: Readonly<Record<EditionName | 'none', Identity>> = {
  none: {
    name: 'Кофейня',
    slogan: 'Кофе и завтраки рядом',
    accent: '#2b5c8f',
    page: '#f4f6f9',
    deep: '#1d4369',
    logo: plain,
  },
  tarnovel: {
    name: 'Tarnovel',
    slogan: 'Кофе, завтраки и своя пекарня',
    accent: '#b54a26',
    page: '#fbf5ee',
    deep: '#8f3719',
    logo: plain,
  },
  quorvik: {
    name: 'Quorvik',
    slogan: 'Городское бистро у парка',
    accent: '#17694e',
    page: '#f2f5f2',
    deep: '#0f4b37',
    logo: { mark: 'leaf', font: 'montserrat-700' },
    hasStyleQuery: true,
    asksForCity: true,
    hasLongMenu: true,
  },

  zelvo: {
    name: 'Zelvo',
    slogan: 'Кафе, где не торопят',
    accent: '#cc232a',
    page: '#fff6f2',
    deep: '#8e1118',
    logo: { mark: 'turtle', font: 'fredoka-600', text: 'zelvo' },
    cardMargin: 10,
    groups: [' Знакомый 5%', ' Друг 7%', ' Лучший друг 10%'],
  },
  parnix: {
    name: 'Parnix',
    slogan: 'Хинкали, манты и другой пар',
    accent: '#0e7c7b',
    page: '#f3f7f5',
    deep: '#0a4f52',
    logo: { mark: 'dumpling', font: 'righteous-400', text: 'PARNIX', spacing: 0.06 },
    cardMargin: 12,
  },
  virelli: {
    name: 'Virelli',
    slogan: 'Паста и вино на каждый день',
    accent: '#4d6a2d',
    page: '#faf7ec',
    deep: '#2c4020',
    logo: { mark: 'olives', font: 'playfair-display-700' },
    cardMargin: 16,
  },
  olmedra: {
    name: 'Olmedra',
    slogan: 'Мясо под старым вязом',
    accent: '#8a5a2b',
    page: '#f7f3ec',
    deep: '#1f2a24',
    logo: { mark: 'elm', font: 'cinzel-600', text: 'OLMEDRA', spacing: 0.08 },
    cardMargin: 16,
  },
  quentova: {
    name: 'Quento',
    slogan: 'Боулинг, бильярд и бургеры',
    accent: '#6a3fc4',
    page: '#f6f3fc',
    deep: '#241347',
    logo: { mark: 'chip', font: 'russo-one-400', text: 'QUENTO' },
    cardMargin: 14,
    groups: [' Серебряная карта', ' Серебряная карта', ' Золотая карта'],
  },
  harfeld: {
    name: 'Harfeld',
    slogan: 'Хлеб с подового камня',
    accent: '#a0672a',
    page: '#fbf6ea',
    deep: '#5a3a1c',
    logo: { mark: 'wheat', font: 'roboto-slab-400', text: 'HARFELD', spacing: 0.14 },
    cardMargin: 16,
  },
  dromsel: {
    pageArt: 'checks',
    name: 'Dromsel',
    slogan: 'Пицца из дровяной печи',
    accent: '#d3261f',
    page: '#fdeee3',
    deep: '#8c1410',
    logo: { mark: 'pizza', font: 'lobster-400' },
    groups: ['Карта 3%', '5%', '10%'],
  },
  skarvia: {
    name: 'Skarvia',
    slogan: 'Рыба северных морей',
    accent: '#14517a',
    page: '#f1f6f9',
    deep: '#0b2f4b',
    logo: { mark: 'fish', font: 'bebas-neue-400', text: 'SKARVIA', spacing: 0.1 },
    cardMargin: 16,
  },
  tillavo: {
    name: 'Tillavo',
    slogan: 'Кофе с собой и без',
    accent: '#e2562f',
    page: '#fff8ef',
    deep: '#22504c',
    logo: { mark: 'cup', font: 'nunito-800', text: 'tillavo' },
  },
  brenik: {
    name: 'Brenik',
    slogan: 'Крендели и пиво',
    accent: '#c98a00',
    page: '#fffaf0',
    deep: '#5c3d00',
    logo: { mark: 'pretzel', font: 'shrikhand-400' },
    cardMargin: 14,
  },
  yostra: {
    name: 'Yostra',
    slogan: 'Кофе на песке и сладости',
    accent: '#7a4a2c',
    page: '#faf4ee',
    deep: '#3a2015',
    logo: { mark: 'cezve', font: 'philosopher-700' },
    cardMargin: 14,
  },
  felmaro: {
    name: 'Felmaro',
    slogan: 'Устрицы и всё морское',
    accent: '#0f8e9e',
    page: '#eef8f9',
    deep: '#07505c',
    logo: { mark: 'shell', font: 'abril-fatface-400' },
    cardMargin: 16,
  },
  custeva: {
    name: 'Custeva',
    slogan: 'Гриль на живом огне',
    accent: '#e4701e',
    page: '#f8f3ee',
    deep: '#211a17',
    logo: { mark: 'flame', font: 'staatliches-400', text: 'CUSTEVA', spacing: 0.04 },
  },
  nordaki: {
    name: 'Nordaki',
    slogan: 'Кухня снега и леса',
    accent: '#2f7c86',
    page: '#f1f6f7',
    deep: '#10303d',
    logo: { mark: 'pines', font: 'montserrat-300', text: 'NORDAKI', spacing: 0.2 },
    cardMargin: 16,
  },
  ambrelt: {
    name: 'Ambrelt',
    slogan: 'Медовики и чай',
    accent: '#0f8f86',
    page: '#fdfaf3',
    deep: '#b86d00',
    logo: { mark: 'honey', font: 'comfortaa-700', text: 'ambrelt' },
    groups: ['НОВЫЙ Гость', 'ДОБРЫЙ Друг', 'СВОЙ Человек'],
  },
  pexora: {
    name: 'Pexora',
    slogan: 'Пончики всех цветов',
    accent: '#c7357f',
    page: '#fff3f8',
    deep: '#5b1a63',
    logo: { mark: 'donut', font: 'pacifico-400' },
    cardMargin: 12,
  },
  gavreloGroup: {
    name: 'GavreloGroup',
    slogan: 'Восемь ресторанов, одна карта',
    accent: '#c69200',
    page: '#ffffff',
    deep: '#2a2a2a',
    logo: { mark: 'cloche', font: 'cormorant-600', text: 'Gavrelo' },
    cardMargin: 16,
  },
  lumisk: {
    name: 'Lumisk',
    slogan: 'Вечера при мягком свете',
    accent: '#a55f14',
    page: '#fbf6ef',
    deep: '#2b1d38',
    logo: { mark: 'lamp', font: 'poiret-one-400', text: 'LUMISK', spacing: 0.12 },
    cardMargin: 14,
  },
  ostravel: {
    name: 'Ostravel',
    slogan: 'Завтраки как в отпуске',
    accent: '#0b7fa8',
    page: '#fffaf0',
    deep: '#075673',
    logo: { mark: 'island', font: 'jost-700', text: 'OSTRAVEL', spacing: 0.04 },
  },
  kelvora: {
    name: 'Kelvora',
    slogan: 'Полезно и вкусно',
    accent: '#4f8a1c',
    page: '#f6faef',
    deep: '#2f5a12',
    logo: { mark: 'avocado', font: 'nunito-800', text: 'kelvora' },
    cardMargin: 14,
  },
  brovink: {
    name: 'Brovink',
    slogan: 'Винный бар и гастрономия',
    accent: '#8a1f3c',
    page: '#fbf4f2',
    deep: '#3c0d1c',
    logo: { mark: 'wine', font: 'oswald-600', text: 'BROVINK', spacing: 0.05 },
  },
  brovinkKz: {
    name: 'Brovink',
    slogan: 'Винный бар в Алматы',
    accent: '#8a1f3c',
    page: '#fbf4f2',
    deep: '#3c0d1c',
    logo: { mark: 'wine', font: 'oswald-600', text: 'BROVINK', spacing: 0.05 },
  },
  brovinkBy: {
    name: 'Brovink',
    slogan: 'Винный бар в Минске',
    accent: '#8a1f3c',
    page: '#fbf4f2',
    deep: '#3c0d1c',
    logo: { mark: 'wine', font: 'oswald-600', text: 'BROVINK', spacing: 0.05 },
  },
  sorvane: {
    name: 'Sorvane',
    slogan: 'Круассаны с утра',
    accent: '#3a55a4',
    page: '#f5f6fc',
    deep: '#22346e',
    logo: { mark: 'croissant', font: 'yeseva-one-400' },
    cardMargin: 14,
  },
  sorvaneUz: {
    name: 'Sorvane',
    slogan: 'Круассаны в Ташкенте',
    accent: '#3a55a4',
    page: '#f5f6fc',
    deep: '#22346e',
    logo: { mark: 'croissant', font: 'yeseva-one-400' },
    cardMargin: 14,
  },
  teplarn: {
    name: 'Teplarn',
    slogan: 'Чай, пироги и тепло',
    accent: '#c05a2a',
    page: '#fdf5ec',
    deep: '#6a2c16',
    logo: { mark: 'teapot', font: 'marck-script-400' },
    groups: ['Гость 5%', 'Дисконт 10%', 'Дисконт 15%'],
  },
  kavrel: {
    pageArt: 'bricks',
    name: 'Kavrel',
    slogan: 'Пиццерия у дома',
    accent: '#c22a2a',
    page: '#f6dccb',
    deep: '#7a1616',
    logo: { mark: 'oven', font: 'alfa-slab-one-400', text: 'KAVREL', spacing: 0.03 },
    groups: ['Стандартная группа 10%', '7%', 'Дисконт 20%'],
  },
  misvalt: {
    name: 'Misvalt',
    slogan: 'Пицца под звёздами',
    accent: '#c8342d',
    page: '#f7efe9',
    deep: '#1c0b12',
    logo: { mark: 'planet', font: 'righteous-400', text: 'MISVALT' },
    groups: ['Стандартная группа 10%', '7%', 'Дисконт 20%'],
  },
  wistral: {
    name: 'Wistral',
    slogan: 'Рестораны у воды',
    accent: '#1d68b3',
    page: '#eff6fc',
    deep: '#123f74',
    logo: { mark: 'sail', font: 'montserrat-700', text: 'wistral' },
    groups: ['Карта 7%', 'Карта 10%', 'Карта 15%'],
  },
  penvira: {
    pageArt: 'dots',
    name: 'Penvira',
    slogan: 'Свежевыжатое и лёгкое',
    accent: '#d9820b',
    page: '#fdf0cf',
    deep: '#7a4500',
    logo: { mark: 'citrus', font: 'manrope-800', text: 'penvira' },
    groups: ['Стандартная группа', 'Друзья', 'Свои'],
  },
  dasmero: {
    name: 'Dasmero',
    slogan: 'Обеды без очереди',
    accent: '#3b6f5c',
    page: '#f3f7f4',
    deep: '#23473a',
    logo: { mark: 'spoon', font: 'jost-700' },
  },
  grelmont: {
    name: 'Grelmont',
    slogan: 'Стейки и виски',
    accent: '#a3402a',
    page: '#f6f2ee',
    deep: '#2b2f36',
    logo: { mark: 'peaks', font: 'cinzel-600', text: 'GRELMONT', spacing: 0.04 },
    cardMargin: 14,
  },
  vonnik: {
    pageArt: 'knots',
    name: 'Vonnik',
    slogan: 'Русская кухня по праздникам и без',
    accent: '#8c2f39',
    page: '#f6efe6',
    deep: '#42121d',
    logo: { mark: 'bell', font: 'yeseva-one-400' },
    groups: ['Гость 5%', 'Золотой 7%', 'Барин 10%'],
  },
  talvesa: {
    name: 'Talvesa',
    slogan: 'Ягоды, блины и мороз',
    accent: '#b0244b',
    page: '#f4f5fa',
    deep: '#5f1430',
    logo: { mark: 'berries', font: 'caveat-700' },
    cardMargin: 16,
    groups: ['5% Серебряный', '7% Золотой', '10% Ягодный'],
  },
  rumbold: {
    pageArt: 'diamonds',
    name: 'Rumbold',
    slogan: 'Паб с характером',
    accent: '#b8741a',
    page: '#f6f0e6',
    deep: '#3a2613',
    logo: { mark: 'barrel', font: 'alfa-slab-one-400', text: 'RUMBOLD' },
  },
  kestrava: {
    name: 'Kestrava',
    slogan: 'Завтрак на лету',
    accent: '#e05a2b',
    page: '#ffffff',
    deep: '#2e3b52',
    logo: { mark: 'kestrel', font: 'montserrat-800', text: 'kestrava' },
    groups: ['5%', '7%', '10%'],
  },
  molvik: {
    pageArt: 'waves',
    name: 'Molvik',
    slogan: 'Лапша и бульоны',
    accent: '#111111',
    page: '#f4f4f2',
    deep: '#111111',
    logo: { mark: 'noodles', font: 'dela-gothic-one-400', text: 'MOLVIK' },
  },
  brastel: {
    name: 'Brastel',
    slogan: 'Место, куда хочется возвращаться',
    accent: '#a63d57',
    page: '#ffffff',
    deep: '#5d1e2f',
    logo: { mark: 'house', font: 'grand-hotel-400' },
    cardMargin: 16,
  },
  ivenra: {
    name: 'Ivenra',
    slogan: 'Доставка по дачным посёлкам',
    accent: '#5b7a2a',
    page: '#f7f8ef',
    deep: '#3a4f18',
    logo: { mark: 'heart', font: 'nunito-800' },
    cardMargin: 16,
    ownStyle: {
      nextButtonColor: '#b4531c',
      catalogButtonPriceBackgroundColor: '#5b7a2a',
      menuBlockBackgroundColor: '#fffbe8',
      customCss:
        '.balance-container-new-detailed { background: linear-gradient(160deg, #6d9033, #3a4f18); }' +
        '.balance-button-block-new { color: #3a4f18; background: #f4cf63; }',
    },
    statusCss:
      '.neighbour-groups--next { background: #f4cf63; } .status-map-item__number-current { color: #b4531c; }',
  },
  jorvel: {
    pageArt: 'gingham',
    name: 'Jorvel',
    slogan: 'Варенье, сырники, веранда',
    accent: '#9c3b2e',
    page: '#f7ebe4',
    deep: '#5e1f17',
    logo: { mark: 'jam', font: 'pacifico-400' },
  },
  faldren: {
    name: 'Faldren',
    slogan: 'Осень круглый год',
    accent: '#a65b1e',
    page: '#f8f1e7',
    deep: '#4c2a10',
    logo: { mark: 'acorn', font: 'philosopher-700', text: 'FALDREN', spacing: 0.08 },
  },
  nuvelo: {
    pageArt: 'stars',
    name: 'Nuvelo',
    slogan: 'Кофейня на крыше',
    accent: '#7fb4ff',
    page: '#1d2b4d',
    deep: '#16213c',
    logo: { mark: 'cloud', font: 'comfortaa-700', text: 'nuvelo' },
    isDark: true,
  },
  prastov: {
    name: 'Prastov',
    slogan: 'У старого моста',
    accent: '#3d6f78',
    page: '#f0f5f5',
    deep: '#1f4049',
    logo: { mark: 'bridge', font: 'jost-700', text: 'PRASTOV', spacing: 0.08 },
    cardMargin: 14,
  },
  selvik: {
    pageArt: 'stars',
    name: 'Selvik',
    slogan: 'Лаунж-бар на орбите',
    accent: '#d3a95c',
    page: '#14131b',
    deep: '#2a2733',
    logo: { mark: 'moon', font: 'unbounded-700', text: 'SELVIK' },
    isDark: true,
    groups: ['Энсин 3%', 'Лейтенант 5%', 'Коммандер 7%'],
  },
};
