import { chromium } from '@playwright/test';
import { mock } from 'node:test';
import { findChromium } from '../../scripts/ensure-chromium';
import { isAccepted } from './accepted';
import { Bench, type Trial } from './bench';
import { bundle, odditiesOf } from './oddities';
import { VISITS } from './visits';

// Looks at every screen with one odd field at a time in its answers. Names of endpoints or screens choose some.
const wanted = process.argv.slice(2);

// Noon in Moscow for app and backend: all cafés are open, and the next free time stays the same.
mock.timers.enable({ apis: ['Date'], now: new Date().setUTCHours(9, 0, 0, 0) });

const browser = await chromium.launch({ executablePath: findChromium() });
const workers = Number(process.env['WORKERS'] ?? 4);
const benches = await Promise.all(Array.from({ length: workers }, () => Bench.open(browser)));
const trials: Trial[] = [];
let findings = 0;

await inParallel([...VISITS], async (visit, bench) => {
  const answers = visit.answers.filter((name) =>
    [visit.screen, name.split('.')[0]!].some((choice) => !wanted.length || wanted.includes(choice)),
  );
  if (!answers.length) {
    return;
  }
  bench.answers.clear();
  const { lines, complaints } = await bench.see(visit);
  // Numbers of orders change by themselves.
  const again = await bench.see(visit);
  const usual = lines.filter((line) => again.lines.includes(line));
  complaints.forEach((complaint) => console.log(`! With healthy answers ${visit.screen} ${complaint}`));
  for (const name of answers) {
    const [endpoint = '', ...fields] = name.split('.');
    const answer = bench.answers.get(endpoint);
    if (!answer) {
      console.log(`! ${visit.screen} doesn't ask for ${endpoint}`);
      continue;
    }
    const oddities = odditiesOf(answer).filter(
      (oddity) => oddity.field.startsWith(fields.join('.')) && !isAccepted(endpoint, oddity),
    );
    trials.push(...bundle(oddities).map((some) => ({ visit, endpoint, oddities: some, usual })));
  }
});

console.log(`${trials.length} visits`);
await inParallel(trials, async (trial, bench) => {
  let complaints = await bench.try(trial);
  const { visit, endpoint, oddities } = trial;
  if (complaints.length && oddities.length > 1) {
    // One of them is to blame.
    const half = oddities.length / 2;
    trials.unshift(
      { ...trial, oddities: oddities.slice(0, half) },
      { ...trial, oddities: oddities.slice(half) },
    );
    return;
  }
  if (complaints.length) {
    // A busy machine may have been to blame.
    complaints = await bench.try(trial);
  }
  if (complaints.length) {
    findings++;
    const [{ field, kind }] = oddities as [Trial['oddities'][0]];
    console.log(`${endpoint}: ${field} ${kind}\n    ${visit.screen} ${complaints.join('\n    ')}`);
  }
});

console.log(`${findings} findings`);
await Promise.all(benches.map((bench) => bench.close()));
await browser.close();
process.exitCode = findings ? 1 : 0;

/** Tasks may add others. */
async function inParallel<T>(tasks: T[], run: (task: T, bench: Bench) => Promise<void>): Promise<void> {
  await Promise.all(
    benches.map(async (bench) => {
      for (let task = tasks.shift(); task; task = tasks.shift()) {
        await run(task, bench);
      }
    }),
  );
}
