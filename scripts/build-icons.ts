/**
 * Draws the icon classes of `src/icons/icons.ts` into one style sheet. Each glyph is a mask, so an icon has the
 * size and colour of the text around it.
 */
import { existsSync } from 'node:fs';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { ICONS } from '../src/icons/icons.ts';

const GLYPHS = 'node_modules/@tabler/icons/icons';

const GENERAL_ICONS = Object.keys(ICONS).filter((name) => name.startsWith('icon-'));
const EVERY_ICON = [
  ...['app-icon-', 'shtamps-icon-'].flatMap((family) => [`[class^='${family}']`, `[class*=' ${family}']`]),
  ...GENERAL_ICONS.map((name) => `.${name}`),
];

// `:where` lets any rule of a component win. A class without a glyph shows nothing instead of a square.
const ICON_RULE = `:where(${EVERY_ICON.join()}) {
  display: inline-block;
  flex: none;
  width: 1em;
  height: 1em;
  font-style: normal;
  background: currentcolor;
  -webkit-mask: var(--glyph, linear-gradient(#0000, #0000)) center / contain no-repeat;
  mask: var(--glyph, linear-gradient(#0000, #0000)) center / contain no-repeat;
}`;

async function drawGlyph(glyph: string): Promise<string> {
  const outline = `${GLYPHS}/outline/${glyph}.svg`;
  const isOutline = existsSync(outline);
  const source = await readFile(
    isOutline ? outline : `${GLYPHS}/filled/${glyph.replace(/-filled$/, '')}.svg`,
    'utf8',
  );
  const shapes = source
    .replace(/^[^]*?<svg[^>]*>|<\/svg>\s*$/g, '')
    .replace(/\s+/g, ' ')
    .replace(/ ?(\/?>) ?/g, '$1')
    .replaceAll('"', "'")
    .trim()
    // Without the invisible frame, and with all lines in one path, the sheet is a fifth smaller.
    .replace("<path stroke='none' d='M0 0h24v24H0z' fill='none'/>", '')
    .replace(/(?<=<path d='[^']*)'\/><path d='(?=[^']*'\/>)/g, '');
  const pen = isOutline
    ? " fill='none' stroke='%23000' stroke-width='1.75' stroke-linecap='round' stroke-linejoin='round'"
    : '';
  return `url("data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 24 24'${pen}>${shapes}</svg>")`;
}

const classesOf = new Map<string, string[]>();
for (const [className, glyph] of Object.entries(ICONS)) {
  classesOf.set(glyph, [...(classesOf.get(glyph) ?? []), `.${className}`]);
}
const glyphRules = await Promise.all(
  [...classesOf].map(async ([glyph, classes]) => `${classes.join()}{--glyph:${await drawGlyph(glyph)}}`),
);

await mkdir('public', { recursive: true });
await writeFile('public/icons.css', `${[ICON_RULE, ...glyphRules].join('\n')}\n`);
