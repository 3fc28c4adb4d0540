import { brandNamed } from '../data/brands.mts';
import { banner } from './banners.mts';
import { dishPicture } from './dishes.mts';
import { room } from './rooms.mts';
import { poster } from './posters.mts';
import type { Drawing } from './shapes.mts';
import { sign } from './signs.mts';

/** The picture at the end of an address such as "/pictures/quorvik/logo.svg". */
export function drawPicture(address: string): Drawing | undefined {
  const [, edition = 'tarnovel', name] = /pictures\/(?:(\w+)\/)?([\w-]+)\.svg(?:\?|$)/.exec(address) ?? [];
  if (!name) {
    return undefined;
  }
  return dishPicture(name) ?? banner(name) ?? poster(name) ?? room(name) ?? sign(name, brandNamed(edition));
}
