/** Finds the browser for the stories in `e2e`, and installs one where there is none. */
import { chromium } from '@playwright/test';
import { execFileSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { pathToFileURL } from 'node:url';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The browser named by `CHROMIUM_PATH`, else the first one on the PATH; without both, Playwright uses its own. */
export function findChromium(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  const candidates = folders.flatMap((folder) => NAMES.map((name) => join(folder, name)));
  return process.env['CHROMIUM_PATH'] || candidates.find(isExecutable);
}

function isExecutable(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

const complaints: string[] = [];

/** Runs in silence; its complaints are shown only when nothing has helped. */
function run(command: string, ...args: string[]): boolean {
  try {
    execFileSync(command, args, { stdio: ['ignore', 'ignore', 'pipe'], timeout: 300_000 });
    return true;
  } catch (error) {
    complaints.push(String((error as { stderr?: Buffer }).stderr ?? error));
    return false;
  }
}

function installChromium(): boolean {
  console.log('Installing Chromium for the browser tests');
  return (
    run('npx', 'playwright', 'install', 'chromium') ||
    (process.getuid?.() === 0 &&
      run('apt-get', 'update') &&
      run('apt-get', 'install', '-y', '--no-install-recommends', 'chromium'))
  );
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  const isThere = findChromium() !== undefined || existsSync(chromium.executablePath());
  if (!isThere && !installChromium()) {
    console.error(complaints.join('\n'));
    console.error('The browser tests need Chromium: install it, or name one in CHROMIUM_PATH.');
    process.exitCode = 1;
  }
}
