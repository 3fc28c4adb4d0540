import { readFileSync } from 'node:fs';
import type { Drawing } from '../shapes.mts';
import { SECOND_CARDS } from './harfeld-to-custeva.mts';
import { LAST_CARDS } from './kavrel-to-selvik.mts';
import { THIRD_CARDS } from './nordaki-to-teplarn.mts';
import { FIRST_CARDS } from './zelvo-to-quento.mts';

/** Pictures by their path in the store, without the ending. */
export type CardPictures = Readonly<Record<string, () => Drawing>>;

const PICTURES: CardPictures = { ...FIRST_CARDS, ...SECOND_CARDS, ...THIRD_CARDS, ...LAST_CARDS };

/** A picture of the brands' store, from an address or path that ends in its name there. */
export function cardPicture(path: string): Drawing | undefined {
  const name = path.replace(/^\/*(?:kvr-upload\/)?(?:brands\/)?/, '').replace(/\.\w+$/, '');
  return Object.hasOwn(PICTURES, name) ? PICTURES[name]?.() : handDrawn(name);
}

/** Some were drawn by hand, each in a file of its own. */
function handDrawn(name: string): Drawing | undefined {
  if (!/^[\w/-]+$/.test(name)) {
    return undefined;
  }
  try {
    const file = readFileSync(new URL(`../../brand-assets/${name}.svg`, import.meta.url), 'utf8');
    const [, width, height, content] = /viewBox="0 0 (\d+) (\d+)">?([^]*)<\/svg>/.exec(file) ?? [];
    return { width: Number(width), height: Number(height), content: content ?? '' };
  } catch {
    return undefined;
  }
}
