import { test as base } from '@playwright/test';
import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

export { expect } from '@playwright/test';

interface Server {
  readonly url: string;
}

/** A browser test against a demo backend of its worker's own: what one worker orders, no other sees. */
export const test = base.extend<{ hasOffers: boolean }, { edition: string | undefined; server: Server }>({
  /** Whether marketing may show its pop-ups; they would cover what other stories are about. */
  hasOffers: [false, { option: true }],
  context: async ({ context, hasOffers }, use) => {
    if (!hasOffers) {
      const answer = { visitor_id: 'guest', session_key: 'visit', actions: [] };
      await context.route('**/tracker', (route) => route.fulfill({ json: answer }));
    }
    await use(context);
  },

  /** Brand of the start page; stories with one of their own get a server of their own, too. */
  edition: [undefined, { scope: 'worker', option: true }],

  server: [
    async ({ edition }, use) => {
      const data = await mkdtemp(join(tmpdir(), 'cafe-'));
      const child = spawn(process.execPath, ['--import', 'tsx', 'demo-backend/server.mts'], {
        env: { ...process.env, PORT: '0', DEMO_DATA: data, ...(edition && { EDITION: edition }) },
        stdio: ['ignore', 'pipe', 'inherit'],
      });
      await use({ url: await addressOf(child) });
      const ended = new Promise((resolve) => child.once('exit', resolve));
      child.kill();
      await ended;
      await rm(data, { recursive: true, force: true });
    },
    { scope: 'worker' },
  ],
  baseURL: ({ server }, use) => use(server.url),
});

/** The address that the server prints once it listens. */
function addressOf(server: ChildProcess): Promise<string> {
  return new Promise((resolve, reject) => {
    server.once('exit', (code) => reject(new Error(`The demo backend ended with code ${code}`)));
    server.stdout?.on('data', (chunk: Buffer) => {
      const address = /http:\/\/localhost:\d+/.exec(String(chunk))?.[0];
      if (address) {
        resolve(address);
      }
    });
  });
}
