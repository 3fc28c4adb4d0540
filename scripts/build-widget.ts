/** Builds the pop-up engine, a script and a style sheet of its own that the app loads when it is up. */
import { build } from 'esbuild';
import { appendFile } from 'node:fs/promises';
import { WIDGET_ICONS } from '../src/widget/icons.ts';
import { drawGlyph } from './draw-glyph.ts';
import { buildFonts } from './widget-fonts.ts';

const FOLDER = 'public/widget';
const PREFIX = 'd2lkz2v0';

await build({
  entryPoints: { widget: 'src/widget/main.ts', 'styles/widget': 'src/widget/styles/widget.css' },
  outdir: FOLDER,
  bundle: true,
  minify: true,
  format: 'iife',
  target: ['chrome100', 'safari15.4'],
  tsconfigRaw: { compilerOptions: { target: 'ES2022' } },
  logLevel: 'warning',
});

const icons = await Promise.all(
  Object.entries(WIDGET_ICONS).map(
    async ([name, glyph]) => `.${PREFIX}-${name}{--glyph:${await drawGlyph(glyph)}}`,
  ),
);
const fonts = await buildFonts(`${FOLDER}/assets/fonts`);
await appendFile(`${FOLDER}/styles/widget.css`, [...icons, fonts].join('\n'));
