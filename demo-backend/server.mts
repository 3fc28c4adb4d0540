import { createDemoBackend } from './app.mts';

const { PORT = '8100', HOST = 'localhost', ...env } = process.env;

const server = await createDemoBackend({
  dataFolder: env['DEMO_DATA'] ?? '.demo-data',
  appFolder: env['APP_DIR'] ?? 'dist/app',
  edition: env['EDITION'],
  shop: env['DEMO_SHOP'],
});

// Tests and `npm run dev` wait for this line and read the address from it.
const address = await server.listen({ port: Number(PORT), host: HOST });
console.log(`The café is open: ${address.replace(/\[?::1\]?|127\.0\.0\.1/, 'localhost')}`);
