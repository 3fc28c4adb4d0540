/*
 * Registers three GET routes on a Fastify app. Map tiles are checked against the size of the grid
 * and sent as SVG that may be cached for a day, while the two address routes turn their query text
 * into arguments for the address functions and reply with JSON.
 */
import type { FastifyInstance } from 'fastify';
import { addressAt, findAddress, suggestAddresses } from './addresses.mts';
import type { GeoPoint } from './geo.mts';
import { drawTile } from './tile.mts';

/** The map service: drawn squares of the map, and the addresses of its streets. */
export function serveMap(app: FastifyInstance): void {
  app.get<{ Params: Record<'zoom' | 'column' | 'row', string> }>(
    '/map/:zoom/:column/:row',
    async ({ params }, reply) => {
      // Takes one to seven digits, enough for 2 ** 20 = 1048576, and parseInt stops at the dot, so
      // "12.svg" gives 12. Anything else becomes NaN, which fails the comparisons below and ends
      // as not found.
      const [zoom, column, row] = [params.zoom, params.column, params.row].map((part) =>
        /^\d{1,7}(\.svg)?$/.test(part) ? parseInt(part) : NaN,
      ) as [number, number, number];
      const isThere = zoom <= 20 && column < 2 ** zoom && row < 2 ** zoom;
      if (!isThere) {
        return reply.callNotFound();
      }
      return reply
        .type('image/svg+xml; charset=utf-8')
        .header('cache-control', 'public, max-age=86400')
        .send(drawTile(zoom, column, row));
    },
  );

  app.get<{ Querystring: { text?: string; near?: string; latitude?: string; longitude?: string } }>(
    '/map/geocode',
    async ({ query }) => {
      const { text, near, latitude, longitude } = query;
      const found =
        text === undefined
          ? addressAt({ latitude: Number(latitude), longitude: Number(longitude) })
          : findAddress(text, near ? placeOf(near) : undefined);
      return { found: found ?? null };
    },
  );

  app.get<{ Querystring: { text?: string; near?: string } }>('/map/suggest', async ({ query }) => {
    return {
      list: suggestAddresses(query.text ?? '', placeOf(query.near ?? '')).map((value) => ({ value })),
    };
  });
}

function placeOf(pair: string): GeoPoint {
  // An empty string gives 0 and 0: Number('') is 0, and the second part takes its default.
  const [latitude = 0, longitude = 0] = pair.split(',').map(Number);
  return { latitude, longitude };
}
