import { copyFile, mkdir } from 'node:fs/promises';

interface Typeface {
  /** Name and thickness of the cuts beside the regular one. */
  readonly weights: Readonly<Record<string, number>>;
  readonly width: number;
  /** Files of the package, "normal" or "italic" and the subset left open. */
  readonly file: (subset: string, slant: string) => string;
}

const roboto = (subset: string, slant: string) =>
  `@fontsource-variable/roboto/files/roboto-${subset}-standard-${slant}.woff2`;
const openSans = (subset: string, slant: string) =>
  `@fontsource-variable/open-sans/files/open-sans-${subset}-standard-${slant}.woff2`;
const HEAVY = { Medium: 500, 'Semi-bold': 600, Bold: 700, 'Extra-bold': 800 };

/** The families that widgets may name: each cut is a family of its own. One of them has always been misspelt. */
const TYPEFACES: Readonly<Record<string, Typeface>> = {
  Roboto: {
    weights: { Thin: 100, Light: 300, Medium: 500, Bold: 700, Black: 900 },
    width: 100,
    file: roboto,
  },
  'Open Sans': { weights: { Light: 300, ...HEAVY }, width: 100, file: openSans },
  'Open Sans Condensed': { weights: { Light: 300, ...HEAVY }, width: 75, file: openSans },
  'Open Sans Semi-condensed': { weights: { Light: 300 }, width: 87.5, file: openSans },
  'Open Sans Semi-cndensed': { weights: HEAVY, width: 87.5, file: openSans },
};

const SUBSETS = {
  cyrillic: 'U+0400-045F,U+0490-0491,U+2116',
  latin: 'U+0000-00FF,U+2000-206F,U+20AC,U+2122',
};

/** Puts the font files into the folder and gives the rules that name them, for a sheet in a folder beside it. */
export async function buildFonts(folder: string): Promise<string> {
  const files = new Set<string>();
  const rules: string[] = [];
  const add = (family: string, weight: string, width: number, file: (subset: string) => string) => {
    for (const [subset, range] of Object.entries(SUBSETS)) {
      const path = file(subset);
      files.add(path);
      rules.push(
        `@font-face{font-family:"${family}";font-weight:${weight};font-stretch:${width}%;font-display:swap;` +
          `src:url(../assets/fonts/${nameOf(path)});unicode-range:${range}}`,
      );
    }
  };
  for (const [name, { weights, width, file }] of Object.entries(TYPEFACES)) {
    for (const [slant, ending] of [
      ['normal', ''],
      ['italic', ' italic'],
    ] as const) {
      // The regular cut takes any thickness that the element asks for.
      add(name + ending, '100 900', width, (subset) => file(subset, slant));
      for (const [cut, weight] of Object.entries(weights)) {
        add(`${name} ${cut}${ending}`, String(weight), width, (subset) => file(subset, slant));
      }
    }
  }
  add('Lobster', '400', 100, (subset) => `@fontsource/lobster/files/lobster-${subset}-400-normal.woff2`);

  await mkdir(folder, { recursive: true });
  await Promise.all([...files].map((path) => copyFile(`node_modules/${path}`, `${folder}/${nameOf(path)}`)));
  return rules.join('\n');
}

function nameOf(path: string): string {
  return path.slice(path.lastIndexOf('/') + 1);
}
