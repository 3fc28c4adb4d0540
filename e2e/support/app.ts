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
export const test = base.extend<object, { edition: string | undefined; server: Server }>({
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
