/**
 * Draws the icon classes of `src/icons/icons.ts` into one style sheet. Each glyph is a mask, so an icon has the
 * size and colour of the text around it.
 */
import { mkdir, writeFile } from 'node:fs/promises';
import { ICONS } from '../src/icons/icons.ts';
import { drawGlyph } from './draw-glyph.ts';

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

const classesOf = new Map<string, string[]>();
for (const [className, glyph] of Object.entries(ICONS)) {
  classesOf.set(glyph, [...(classesOf.get(glyph) ?? []), `.${className}`]);
}
const glyphRules = await Promise.all(
  [...classesOf].map(async ([glyph, classes]) => `${classes.join()}{--glyph:${await drawGlyph(glyph)}}`),
);

await mkdir('public', { recursive: true });
await writeFile('public/icons.css', `${[ICON_RULE, ...glyphRules].join('\n')}\n`);
