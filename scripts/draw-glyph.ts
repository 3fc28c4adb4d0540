import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';

const GLYPHS = 'node_modules/@tabler/icons/icons';

/** A glyph of the icon set as the value of a style sheet's mask; a name ending in "-filled" takes the filled one. */
export async function drawGlyph(glyph: string): Promise<string> {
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
