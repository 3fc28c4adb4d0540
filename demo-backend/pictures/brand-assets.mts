import type { FastifyInstance } from 'fastify';
import { readFile } from 'node:fs/promises';
import { cardPicture } from './cards/album.mts';
import { fontFor } from './brand-fonts.mts';
import { HEADERS, write } from './serve.mts';

/**
 * The store of the brands' own pictures and fonts. The app asks for the files by the names that they
 * have in the real store; ours are drawings and free fonts of like character, whatever the ending says.
 */
export function serveBrandAssets(app: FastifyInstance): void {
  app.get<{ Params: { '*': string } }>('/kvr-upload/*', async ({ params: { '*': path } }, reply) => {
    const font = fontFor(path);
    if (font) {
      const file = await readFile(new URL(`../fonts/${font}.woff`, import.meta.url));
      return reply.type('font/woff').header('cache-control', HEADERS['cache-control']).send(file);
    }
    const drawing = cardPicture(path);
    return drawing ? reply.headers(HEADERS).send(write(drawing)) : reply.callNotFound();
  });
}
