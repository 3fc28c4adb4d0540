import fastifyStatic from '@fastify/static';
import Fastify, { type FastifyPluginAsync } from 'fastify';
import { resolve } from 'node:path';
import { environmentScript } from './routes/environment.mts';

/** Everything the server answers besides the built app: one file a subject in `routes`. */
const routes: FastifyPluginAsync[] = [environmentScript];

const port = Number(process.env['PORT'] ?? 8100);
const builtApp = resolve(process.env['APP_DIR'] ?? 'dist/app');

const server = Fastify({ forceCloseConnections: true });

// A hashed name never changes its content; everything else is asked for again.
await server.register(fastifyStatic, {
  root: builtApp,
  cacheControl: false,
  setHeaders: (reply, path) => {
    const isHashed = /-[A-Z0-9]{8}\.\w+$/.test(path);
    reply.setHeader('cache-control', isHashed ? 'public, max-age=31536000, immutable' : 'no-cache');
  },
});
for (const route of routes) {
  await server.register(route);
}

// Tests and `npm run dev` wait for this line and read the address from it.
const address = await server.listen({ port, host: process.env['HOST'] ?? 'localhost' });
console.log(`The café is open: ${address.replace(/\[?::1\]?|127\.0\.0\.1/, 'localhost')}`);
