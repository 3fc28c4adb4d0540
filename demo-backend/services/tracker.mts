import type { FastifyInstance } from 'fastify';
import { randomUUID } from 'node:crypto';
import { list, record, text } from '../call.mts';

/** The marketing tracker: it names visitors and sessions, and has nothing to ask of the app. */
export function serveTracker(app: FastifyInstance): void {
  app.post('/tracker', async ({ body }) => {
    const event = record(list(body)[0]);
    return {
      visitor_id: text(event.ecom_visitor_id) || randomUUID(),
      session_key: text(event.ecom_session_key) || randomUUID(),
      actions: [],
    };
  });
}
