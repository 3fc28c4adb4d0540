import compress from '@fastify/compress';
import { fastify, type FastifyInstance } from 'fastify';
import { resolve } from 'node:path';
import { serveApi } from './api.mts';
import { serveMap } from './city/serve-map.mts';
import { shopNamed } from './data/shops.mts';
import { serveBrandAssets } from './pictures/brand-assets.mts';
import { servePictures } from './pictures/serve.mts';
import { serveBank } from './services/bank.mts';
import { servePages } from './services/pages.mts';
import { serveSocialPages } from './services/social-pages.mts';
import { serveStaff } from './services/staff.mts';
import { serveTracker } from './services/tracker.mts';
import { serveWidgets } from './services/widgets.mts';
import { serveApp } from './start-page.mts';
import { serveBrands } from './services/brands.mts';
import { Store } from './state/store.mts';

export interface DemoOptions {
  /** Folder that keeps what buyers change. */
  readonly dataFolder: string;
  /** The built app; without it only the services answer. */
  readonly appFolder?: string;
  /** Brand whose start page is served: a name of `EDITIONS`, or "none". */
  readonly edition?: string;
  /** A shop with settings of its own, see `data/shops.mts`. */
  readonly shop?: string;
  /** What buyers have changed, for a caller that wants to undo it. */
  readonly store?: Store;
}

/** The whole platform in one process: app, API, pictures, tracker, widgets and the bank. */
export async function createDemoBackend(options: DemoOptions): Promise<FastifyInstance> {
  const app = fastify({
    forceCloseConnections: true,
    routerOptions: { maxParamLength: 500 },
  });
  const { edition = 'tarnovel', store = new Store(resolve(options.dataFolder)) } = options;
  allowOtherOrigins(app);
  await app.register(compress, { encodings: ['gzip'] });
  await serveApi(app, store, options.shop ? shopNamed(options.shop) : undefined);
  serveBank(app, store);
  servePages(app);
  serveSocialPages(app);
  serveStaff(app, store, edition);
  servePictures(app);
  serveBrandAssets(app);
  serveBrands(app);
  serveTracker(app, store);
  serveWidgets(app, store, edition);
  serveMap(app);
  if (options.appFolder) {
    const folder = resolve(options.appFolder);
    await serveApp(app, { folder, edition });
  }
  return app;
}

/** A phone's web view has an origin of its own. */
function allowOtherOrigins(app: FastifyInstance): void {
  const allowed = 'Content-Type, Authorization, OrganizationId, AppVersion, OsPlatform, OsVersion';
  app.addHook('onRequest', async (_request, reply) => {
    reply.header('Access-Control-Allow-Origin', '*');
  });
  app.options('/*', async (_request, reply) =>
    reply.header('Access-Control-Allow-Headers', allowed).code(204).send(),
  );
}
