/**
 * Tells the browser that most functions of the app's main script run as soon as it is loaded: it then compiles them
 * beside the page while the file still arrives, not one by one while the buyer waits. Browsers that don't know the
 * hint read a comment.
 */
import { readdir, readFile, writeFile } from 'node:fs/promises';

const HINT = '//# allFunctionsCalledOnLoad\n';
const FOLDER = 'dist/app';

for (const name of await readdir(FOLDER)) {
  if (/^main-[\w-]{8}\.js$/.test(name)) {
    const script = await readFile(`${FOLDER}/${name}`, 'utf8');
    await writeFile(`${FOLDER}/${name}`, HINT + script);
  }
}
