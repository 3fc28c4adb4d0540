import { test as base } from '@playwright/test';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createDemoBackend } from '../../demo-backend/app.mts';

export { expect } from '@playwright/test';

interface Options {
  /** Whether marketing may show its pop-ups; they would cover what other stories are about. */
  hasOffers: boolean;
  /** Brand of the start page. */
  edition: string | undefined;
  /** A shop with settings of its own, as `DEMO_SHOP` names them. */
  shop: string | undefined;
}

/** A browser test against a demo backend of its own: what one story orders, no other sees. */
export const test = base.extend<Options>({
  hasOffers: [false, { option: true }],
  context: async ({ context, hasOffers }, use) => {
    if (!hasOffers) {
      const answer = { visitor_id: 'guest', session_key: 'visit', actions: [] };
      await context.route('**/tracker', (route) => route.fulfill({ json: answer }));
    }
    await use(context);
  },

  edition: [undefined, { option: true }],
  shop: [undefined, { option: true }],
  baseURL: async ({ edition, shop }, use) => {
    const dataFolder = await mkdtemp(join(tmpdir(), 'cafe-'));
    const backend = await createDemoBackend({ dataFolder, appFolder: 'dist/app', edition, shop });
    const address = await backend.listen({ port: 0, host: 'localhost' });
    await use(address.replace(/\[::1\]|127\.0\.0\.1/, 'localhost'));
    await backend.close();
    await rm(dataFolder, { recursive: true, force: true });
  },
});
