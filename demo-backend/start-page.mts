import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { readFile } from 'node:fs/promises';
import { organizationOf } from './data/brands.mts';

/** The built app, and the script that tells it which build, organization and backend it belongs to. */
export async function serveApp(
  app: FastifyInstance,
  { folder, edition }: { folder: string; edition: string },
): Promise<void> {
  const { version } = JSON.parse(await readFile('package.json', 'utf8')) as {
    version: string;
  };
  const id = organizationOf(edition);
  const globals = {
    ENV: 'demo',
    APP_VERSION: version,
    LIVERELOAD: true,
    TABLE_CODE: 'https://example.com/?qr-url-desk=table-1',
    ORGANIZATION_ID: id,
    ORGANIZATIONS: JSON.stringify([{ id, name: 'Россия', countryCode: 'RU' }]),
  };
  const script = `Object.assign(window, ${JSON.stringify(globals)}, { API_URL: location.origin + '/api/' });\n`;

  app.get('/env.js', async (_request, reply) =>
    reply.type('text/javascript; charset=utf-8').header('cache-control', 'no-cache').send(script),
  );

  // A font or a file with a hashed name never changes its content; everything else is asked for again.
  await app.register(fastifyStatic, {
    root: folder,
    cacheControl: false,
    preCompressed: true,
    setHeaders: (reply, path) => {
      const isLasting = /-[\w-]{8}\.(js|css)(\.gz)?$|\.woff2$/.test(path);
      reply.setHeader('cache-control', isLasting ? 'public, max-age=31536000, immutable' : 'no-cache');
    },
  });
}
