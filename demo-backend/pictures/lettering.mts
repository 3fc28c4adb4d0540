import opentype, { type Font, type Path } from 'opentype.js';
import { readFileSync } from 'node:fs';

interface Lettering {
  /** A file of `demo-backend/fonts`: "lobster-400". */
  font?: string;
  /** 0 begins at `x`, 0.5 stands around it, 1 ends there. */
  align?: 0 | 0.5 | 1;
  /** Room between letters, in parts of the size. */
  spacing?: number;
}

/** Words drawn as outlines, so that they look the same on every phone. */
export function words(
  text: string,
  x: number,
  y: number,
  size: number,
  fill: string,
  { font = 'montserrat-700', align = 0, spacing = 0 }: Lettering = {},
): string {
  const left = x - widthOf(text, size, { font, spacing }) * align;
  const path = fontNamed(font).getPath(text, left, y, size, { letterSpacing: spacing });
  return `<path d="${outline(path)}" fill="${fill}"/>`;
}

export function widthOf(
  text: string,
  size: number,
  { font = 'montserrat-700', spacing = 0 }: Lettering = {},
): number {
  return fontNamed(font).getAdvanceWidth(text, size, { letterSpacing: spacing }) - spacing * size;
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

export interface Letter {
  readonly outline: string;
  /** How far the next letter stands from this one. */
  readonly advance: number;
}

/** The letters of a word one by one, for words that don't stand on a straight line. */
export function letters(text: string, size: number, font: string): Letter[] {
  return [...text].map((letter) => ({
    outline: outline(fontNamed(font).getPath(letter, 0, 0, size)),
    advance: widthOf(letter, size, { font }),
  }));
}

/** Each point as the way from the last one, in tenths: a third of what the library's own text takes. */
function outline({ commands }: Path): string {
  let [fromX, fromY] = [0, 0];
  let [startX, startY] = [0, 0];
  let last = '';
  let text = '';
  for (const command of commands) {
    if (command.type === 'Z') {
      [fromX, fromY] = [startX, startY];
      text += 'z';
      last = '';
      continue;
    }
    const { type, x, y, ...handles } = command;
    const steps = [...Object.values(handles), x, y].map(
      (value, index) => tenths(value) - (index % 2 ? fromY : fromX),
    );
    text += (type === last ? ' ' : type.toLowerCase()) + steps.map((step) => step / 10).join(' ');
    [fromX, fromY] = [tenths(x), tenths(y)];
    if (type === 'M') {
      [startX, startY] = [fromX, fromY];
    }
    last = type;
  }
  return text.replace(/ -/g, '-').replace(/(^|[^\d])0\./g, '$1.');
}

const tenths = (value: number) => Math.round(value * 10);

const fonts = new Map<string, Font>();

function fontNamed(name: string): Font {
  let font = fonts.get(name);
  if (!font) {
    const file = readFileSync(new URL(`../fonts/${name}.woff`, import.meta.url));
    font = opentype.parse(new Uint8Array(file).buffer);
    fonts.set(name, font);
  }
  return font;
}
