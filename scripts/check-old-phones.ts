/**
 * Fails when a built file needs what the oldest web views of `.browserslistrc` lack. The build rewrites newer
 * syntax for them, but neither methods nor styles.
 */
import { readdir, readFile } from 'node:fs/promises';

const FOLDER = 'dist/app';

const SYNTAX = /(?<![-.\w$])static\s*\{|\(\?<[=!]/g;

/** A file may use these once it has asked for their `typeof`. */
const METHODS = new RegExp(
  [
    String.raw`\.(toSorted|toReversed|toSpliced|withResolvers|fromAsync|isWellFormed|toWellFormed)\(`,
    String.raw`\.(requestSubmit|showPicker|showPopover|hidePopover|checkVisibility|startViewTransition)\(`,
    String.raw`\b(?:Object|Map)\.(groupBy)\b`,
    String.raw`\bURL\.(canParse|parse)\b`,
    String.raw`\bAbortSignal\.(any|timeout)\b`,
    String.raw`\bPromise\.(try)\b`,
    String.raw`\bRegExp\.(escape)\b`,
    String.raw`(?<!typeof )\b(requestIdleCallback)\b`,
  ].join('|'),
  'g',
);

/** Without these a colour, a size or a place is lost; what only adds polish may be missing. */
const STYLES = new RegExp(
  [
    String.raw`[;{]\s*[-\w]+:[^;{}]*(?:\b(?:color-mix|oklch|oklab|light-dark)\(|\d(?:[dsl]v[hw]|cq[wih])\b)`,
    String.raw`[;{]\s*(?:translate|rotate):\s*-?\d[^,;{}]*(?:px|%|deg)`,
    String.raw`@container\b|@media[^{]*[<>]`,
  ].join('|'),
  'g',
);

/** Another value stands beside what is in an `@supports`. */
function withoutSupports(text: string): string {
  return text.replace(/@supports[^{}]*\{(?:[^{}]*\{[^{}]*\})*[^{}]*\}/g, '');
}

function* needs(name: string, text: string): Generator<string> {
  const found = (match: RegExpExecArray, all: string) =>
    `${name}: ${all.slice(Math.max(0, match.index - 40), match.index + 60).replace(/\s+/g, ' ')}`;
  if (!name.endsWith('.css')) {
    for (const match of text.matchAll(SYNTAX)) {
      yield found(match, text);
    }
    // The PDF reader brings what it needs with it.
    if (text.includes('__core-js_shared__')) {
      return;
    }
    for (const match of text.matchAll(METHODS)) {
      const method = match.slice(1).find(Boolean);
      if (!new RegExp(String.raw`typeof [\w$.]*\b${method}\b`).test(text)) {
        yield found(match, text);
      }
    }
  }
  const styles = withoutSupports(text);
  for (const match of styles.matchAll(STYLES)) {
    yield found(match, styles);
  }
}

const names = (await readdir(FOLDER, { recursive: true })).filter((name) => /\.(js|css|html)$/.test(name));
const files = await Promise.all(
  names.map(async (name) => [name, await readFile(`${FOLDER}/${name}`, 'utf8')]),
);
const lacking = files.flatMap(([name, text]) => [...needs(name!, text!)]);
if (lacking.length) {
  console.error(`The oldest phones lack this:\n  ${lacking.join('\n  ')}`);
  process.exitCode = 1;
}
