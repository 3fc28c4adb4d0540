import opentype, { type Font, type Path } from 'opentype.js';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { round } from './shapes.mts';

/** Words drawn as outlines, so that they look the same on every phone. */
export function words(
  text: string,
  x: number,
  y: number,
  size: number,
  fill: string,
  { weight = 700, align = 0 }: { weight?: keyof typeof FONTS; align?: 0 | 0.5 | 1 } = {},
): string {
  const font = FONTS[weight]();
  const left = x - font.getAdvanceWidth(text, size) * align;
  return `<path d="${outline(font.getPath(text, left, y, size))}" fill="${fill}"/>`;
}

/** A few lines, one below the other. */
export function lines(
  texts: string[],
  x: number,
  y: number,
  size: number,
  fill: string,
  leading = 1.18,
): string {
  return texts.map((text, index) => words(text, x, y + index * size * leading, size, fill)).join('');
}

// The library's own `toPathData` writes numbers close to zero as NaN.
function outline({ commands }: Path): string {
  return commands
    .map(
      ({ type, ...points }) =>
        type +
        Object.values(points as Record<string, number>)
          .map(round)
          .join(' '),
    )
    .join('');
}

const FONTS = { 500: loaded(500), 700: loaded(700), 800: loaded(800) };

function loaded(weight: number): () => Font {
  let font: Font | undefined;
  return () => {
    const file = `@openfonts/montserrat_all/files/montserrat-all-${weight}.woff`;
    font ??= opentype.parse(
      new Uint8Array(readFileSync(createRequire(import.meta.url).resolve(file))).buffer,
    );
    return font;
  };
}
