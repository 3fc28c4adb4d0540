import type { FastifyInstance } from 'fastify';
import { randomUUID } from 'node:crypto';
import { WIDGETS } from '../data/widgets.mts';

/** The widget service: settings by hash, and a number for every show. */
export function serveWidgets(app: FastifyInstance): void {
  app.get<{ Params: { hash: string } }>('/widgets/:hash', async ({ params }, reply) => {
    const settings = Object.hasOwn(WIDGETS, params.hash) && WIDGETS[params.hash];
    return settings ? { settings } : reply.code(404).send({ error: 'No such widget' });
  });

  app.post('/widgets/register', async () => ({ widgetShowId: randomUUID() }));
}
