import type { FastifyInstance } from 'fastify';
import { randomUUID } from 'node:crypto';
import { list, record, text } from '../call.mts';
import { EDITIONS } from '../../src/editions/editions.ts';
import { organizationOf } from '../data/brands.mts';
import { WIDGETS } from '../data/widgets/index.mts';
import type { Store } from '../state/store.mts';
import type { Values } from '../state/types.mts';

/**
 * The marketing tracker: it names visitors and sessions, and greets a device that it meets for the first time
 * with the welcome offer. A start address with "?widget=cake-order" shows that widget instead.
 */
export function serveTracker(app: FastifyInstance, store: Store): void {
  app.post('/tracker', async ({ body }) => {
    const event = record(list(body)[0]);
    const device = text(event.ecom_external_id);
    const visitors = visitorsOf(store, text(event.ecom_site_key));
    const isNew = !visitors[device];
    const visitor = (visitors[device] ??= randomUUID());
    store.save();
    const hash = askedWidget(event) ?? (isNew ? 'welcome-offer' : undefined);
    return {
      visitor_id: visitor,
      session_key: text(event.ecom_session_key) || randomUUID(),
      actions: hash ? [{ action: 'widget', params: { hash, showId: randomUUID() } }] : [],
    };
  });
}

function visitorsOf(store: Store, siteKey: string): Record<string, string> {
  const edition = siteKey.replace('demo-', '');
  const isKnown = edition === 'none' || Object.hasOwn(EDITIONS, edition);
  return isKnown ? (store.organization(organizationOf(edition)).visitors ??= {}) : {};
}

/** Only the first request of a session carries no key yet, whatever it tells of. */
function askedWidget(event: Values): string | undefined {
  if (event.ecom_session_key) {
    return undefined;
  }
  const address = text(event.ecom_visit_url);
  const hash = URL.canParse(address) ? new URL(address).searchParams.get('widget') : null;
  return hash && Object.hasOwn(WIDGETS, hash) ? hash : undefined;
}
