/** Weighs what a first start loads to show the main page, compressed as a phone receives it. */
import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

const LIMIT_KB = 300;
/** Loaded by the route of the main page; chunks are called after the file that they begin with. */
const MAIN_PAGE = /^main(\.page|-page-data\.loader)-\w+\.js$/;
const folder = process.env['APP_DIR'] ?? 'dist/app';

const sizes = new Map<string, number>();

/** Adds a file and, one after another, the scripts it imports at once; lazily loaded ones don't count. */
async function weigh(name: string): Promise<void> {
  if (sizes.has(name)) {
    return;
  }
  const content = await readFile(join(folder, name), 'utf8');
  sizes.set(name, gzipSync(content).length);
  const named = name.endsWith('.html')
    ? content.matchAll(/(?:src|href)="([\w-]+\.(?:js|css))"/g)
    : content.matchAll(/(?:from|import)\s*"\.\/([\w-]+\.js)"/g);
  for (const [, file] of named) {
    if (file && file !== 'env.js') {
      await weigh(file);
    }
  }
}

for (const name of ['index.html', ...(await readdir(folder)).filter((file) => MAIN_PAGE.test(file))]) {
  await weigh(name);
}
const total = [...sizes.values()].reduce((sum, size) => sum + size, 0) / 1000;
console.log(
  `The main page of a first start takes ${total.toFixed(0)} kB in ${sizes.size} files; ${LIMIT_KB} kB are allowed.`,
);
if (total > LIMIT_KB) {
  for (const [name, size] of [...sizes].sort(([, a], [, b]) => b - a).slice(0, 10)) {
    console.error(`${(size / 1000).toFixed(1).padStart(8)} kB  ${name}`);
  }
  process.exitCode = 1;
}
