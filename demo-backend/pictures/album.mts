import { banner } from './banners.mts';
import { dishPicture } from './dishes.mts';
import { room } from './rooms.mts';
import type { Drawing } from './shapes.mts';
import { sign } from './signs.mts';

const drawn = new Map<string, Drawing | undefined>();

/** Any picture of the venue by its name; each is drawn once. */
export function drawPicture(name: string): Drawing | undefined {
  if (!drawn.has(name)) {
    const drawing = dishPicture(name) ?? banner(name) ?? room(name) ?? sign(name);
    if (!drawing) return undefined;
    drawn.set(name, drawing);
  }
  return drawn.get(name);
}
