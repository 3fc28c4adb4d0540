import type { FastifyPluginAsync } from 'fastify';
import { readFile } from 'node:fs/promises';

const { version } = JSON.parse(await readFile('package.json', 'utf8')) as { version: string };

/** Made-up id, until the editions bring theirs. */
const ORGANIZATION_ID = '3f0c6b0e-6a3e-4c55-9a0e-5d1f7f0b8a11';

/** The script that tells the start page which build, organization and backend it belongs to. */
export const environmentScript: FastifyPluginAsync = async (server) => {
  server.get('/env.js', (_request, reply) => {
    const organizations = [{ id: ORGANIZATION_ID, name: 'Россия', countryCode: 'RU' }];
    const globals = {
      ENV: 'demo',
      APP_VERSION: version,
      LIVERELOAD: true,
      ORGANIZATION_ID,
      ORGANIZATIONS: JSON.stringify(organizations),
    };
    return reply
      .type('text/javascript; charset=utf-8')
      .header('cache-control', 'no-cache')
      .send(`Object.assign(window, ${JSON.stringify(globals)}, { API_URL: location.origin + '/api/' });\n`);
  });
};
