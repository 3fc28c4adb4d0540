/** What the build leaves to do for a quick start. */
import { readdir, readFile, writeFile } from 'node:fs/promises';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

const FOLDER = 'dist/app';

/**
 * Most functions of the main script run as soon as it is loaded. A browser that knows of this compiles them beside
 * the page while the file still arrives, not one by one while the buyer waits; others read a comment.
 */
const HINT = '//# allFunctionsCalledOnLoad\n';

async function finish(name: string): Promise<void> {
  const path = `${FOLDER}/${name}`;
  let text = await readFile(path, 'utf8');
  if (/^main-[\w-]{8}\.js$/.test(name)) {
    text = HINT + text;
    await writeFile(path, text);
  }
  // Else the server would pack them anew for every buyer.
  await writeFile(`${path}.gz`, await promisify(gzip)(text));
}

const names = await readdir(FOLDER);
await Promise.all(names.filter((name) => /\.(js|css)$/.test(name)).map(finish));
