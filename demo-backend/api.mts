/*
 * Registers a Fastify route under /api/ for each entry of the merged endpoint map. The request's
 * headers pick the brand, the organization's state and the session; the endpoint works on these,
 * its fields are joined with the success flag, the store is saved and paths in the JSON text are
 * completed. The parser for empty bodies and the upload routes are set up before the loop.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { record, Refusal, type Call, type Endpoints } from './call.mts';
import { brandOf } from './data/brands.mts';
import type { Shop } from './data/shops.mts';
import { catalog } from './routes/catalog.mts';
import { content } from './routes/content.mts';
import { feedback, serveUploads } from './routes/feedback.mts';
import { cards } from './routes/cards.mts';
import { loyalty } from './routes/loyalty.mts';
import { mainPage } from './routes/main-page.mts';
import { messages } from './routes/messages.mts';
import { orders } from './routes/orders.mts';
import { places } from './routes/places.mts';
import { profile } from './routes/profile.mts';
import { purchases } from './routes/purchases.mts';
import { signIn } from './routes/sign-in.mts';
import { social } from './routes/social.mts';
import { startUp } from './routes/start-up.mts';
import { table } from './routes/table.mts';
import { sessionOf, type Store } from './state/store.mts';

/**
 * A later spread replaces an earlier key, so a path defined in two groups would be answered by the
 * lower one.
 */
const ENDPOINTS: Endpoints = {
  ...startUp,
  ...mainPage,
  ...signIn,
  ...profile,
  ...loyalty,
  ...purchases,
  ...messages,
  ...content,
  ...places,
  ...catalog,
  ...orders,
  ...cards,
  ...table,
  ...social,
  ...feedback,
};

const GETS = new Set(['get-state', 'send-feedback-to-store']);

/** The platform's API: a refusal is an answer like any other, told apart by `success`. */
export async function serveApi(app: FastifyInstance, store: Store, shop?: Shop): Promise<void> {
  acceptEmptyBodies(app);
  await serveUploads(app, store);

  for (const [path, endpoint] of Object.entries(ENDPOINTS)) {
    app.route({
      url: `/api/${path}`,
      method: GETS.has(path) ? 'GET' : 'POST',
      handler: async (request, reply) => {
        reply.type('application/json; charset=utf-8').header('Cache-Control', 'no-store');
        try {
          const call = callOf(request, store, shop);
          // An endpoint may return nothing; spreading undefined adds no fields, and the answer is
          // then just the success flag.
          const answer = JSON.stringify({ success: true, ...endpoint(call) });
          // A refusal or an error jumps past this line, so only a completed endpoint leads to a
          // save.
          store.save();
          return withFullAddresses(answer, call);
        } catch (error) {
          if (!(error instanceof Refusal)) {
            throw error;
          }
          // Goes out with status 200 like a success, while other errors are rethrown above and
          // left to Fastify.
          return { success: false, error_description: error.message };
        }
      },
    });
  }
}

function callOf(request: FastifyRequest, store: Store, shop?: Shop): Call {
  const organizationId = String(request.headers['organizationid'] ?? '');
  const brand = brandOf(organizationId);
  if (!brand) {
    // callOf runs inside the handler's try, so an unknown organization gets an ordinary refusal.
    throw new Refusal('Организация не найдена');
  }
  const state = store.organization(organizationId);
  const session = sessionOf(state, String(request.headers.authorization ?? ''));
  return { body: record(request.body), session, state, brand, shop, origin: originOf(request) };
}

/** Address under which the app reached this server. */
function originOf(request: FastifyRequest): string {
  return `${request.protocol}://${request.host}`;
}

/** Our own addresses stand as paths throughout the data; the app needs them in full. */
function withFullAddresses(json: string, { origin, brand }: Call): string {
  // Only a path right after a quote or an opening bracket is changed. For edition nuvelo,
  // "/pictures/a.svg" becomes the origin followed by /pictures/nuvelo/a.svg.
  return json
    .replace(/(["'(])\/pictures\//g, `$1${origin}/pictures/${brand.edition}/`)
    .replace(/(["'(])(\/(?:uploads|pages|bank)\/)/g, `$1${origin}$2`);
}

/** Many calls come as JSON without a body. */
function acceptEmptyBodies(app: FastifyInstance): void {
  // Fastify's own JSON parser rejects an empty body, so the one below takes its place.
  app.removeContentTypeParser('application/json');
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) => {
    if (!body) {
      // callOf passes this undefined through record, so endpoints see an empty object.
      return done(null, undefined);
    }
    try {
      done(null, JSON.parse(body as string));
    } catch {
      // The status code makes Fastify answer 400 instead of 500; the handler is not reached.
      done(Object.assign(new Error('The body is not JSON'), { statusCode: 400 }));
    }
  });
}
