import { brandNamed } from '../data/brands.mts';
import { banner } from './banners.mts';
import { dishPicture } from './dishes.mts';
import { room } from './rooms.mts';
import { poster } from './posters.mts';
import type { Drawing } from './shapes.mts';
import { sign } from './signs.mts';

const ADDRESS = /pictures\/(?:(\w+)\/)?([\w-]+)\.svg(?:\?|$)/;

/** The picture at the end of an address such as "/pictures/quorvik/logo.svg". */
export function drawPicture(address: string): Drawing | undefined {
  const [, edition = 'tarnovel', name] = ADDRESS.exec(address) ?? [];
  if (!name) {
    return undefined;
  }
  return dishPicture(name) ?? banner(name) ?? poster(name) ?? room(name) ?? sign(name, brandNamed(edition));
}

/** Whether the picture stands for a photograph. */
export function isDish(address: string): boolean {
  return !!dishPicture(ADDRESS.exec(address)?.[2] ?? '');
}
