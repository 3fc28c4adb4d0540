import type { FastifyInstance } from 'fastify';
import { readFile } from 'node:fs/promises';

const TYPES: Record<string, string> = {
  svg: 'image/svg+xml; charset=utf-8',
  woff2: 'font/woff2',
};

/**
 * The store of the brands' own pictures and fonts. The app asks for the files by the names that they
 * have in the real store; ours are drawings and small fonts, whatever the ending says.
 */
export function serveBrandAssets(app: FastifyInstance): void {
  app.get<{ Params: { '*': string } }>('/kvr-upload/brands/*', async ({ params }, reply) => {
    const [, name, ending = ''] = /^([\w/-]+)\.(\w+)$/.exec(params['*']) ?? [];
    const type = /^(ttf|otf|woff)$/.test(ending) ? 'woff2' : 'svg';
    const file = new URL(`../brand-assets/${name}.${type}`, import.meta.url);
    const content = name && (await readFile(file).catch(() => undefined));
    return content
      ? reply
          .type(TYPES[type] ?? '')
          .header('cache-control', 'public, max-age=3600')
          .send(content)
      : reply.callNotFound();
  });
}
