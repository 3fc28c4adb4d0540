import type { Browser, Page } from '@playwright/test';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createDemoBackend } from '../../demo-backend/app.mts';
import { Store } from '../../demo-backend/state/store.mts';
import { startSignedIn } from '../support/session';
import { isHarmless, makeOdd, type Oddity } from './oddities';
import { FILLING_THE_CART, type Visit } from './visits';

const PHONE = {
  viewport: { width: 390, height: 844 },
  isMobile: true,
  hasTouch: true,
  locale: 'ru-RU',
  timezoneId: 'Europe/Moscow',
  geolocation: { latitude: 59.9255, longitude: 30.3405, accuracy: 30 },
  permissions: ['geolocation'],
};
/** What is stored of the guest's choice; all else is an answer. */
const CHOSEN = /_(cart|lastSalePoints|cityId)$/;
const PATIENCE_MS = 8000;
const TAP_PATIENCE_MS = 5000;
/** The first visits find nothing in the browser's cache. */
const SLOW_START_MS = 40_000;
/** A new page takes as long as a visit, but an old one fills the memory. */
const VISITS_PER_PAGE = 50;
/** How long nothing changes on a screen that is complete, and on one that waits for more. */
const QUIET_MS = 200;
const LONG_QUIET_MS = 1200;
const EMPTY_PICTURE = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"/>';
/** Sheets and pages come at once. */
const WITHOUT_MOTION = 'ionic:animated=false';

/** Answers of one endpoint that a visit meets with fields made odd. */
export interface Trial {
  readonly visit: Visit;
  readonly endpoint: string;
  readonly oddities: readonly Oddity[];
  /** What the screen says with healthy answers. */
  readonly usual: readonly string[];
}

/** A phone, and a backend of its own that can be made to answer oddly. */
export class Bench {
  /** The last answer of each endpoint, as it should be. */
  readonly answers = new Map<string, object>();
  private trial?: Trial;
  private readonly requests = new Set<object>();
  private lastAnswer = 0;
  private chosen: Record<string, string> = {};
  /** What one visit has ordered, the next one doesn't see. */
  private undo = () => {};

  private page!: Page;
  private visits = 0;
  private signedIn = '';
  close!: () => Promise<void>;

  static async open(browser: Browser): Promise<Bench> {
    const dataFolder = await mkdtemp(join(tmpdir(), 'odd-answers-'));
    const store = new Store(dataFolder);
    const backend = await createDemoBackend({ dataFolder, appFolder: 'dist/app', store });
    const bench = new Bench();
    backend.addHook('onRequest', async (request, reply) => {
      // Answers are changed as text.
      delete request.headers['accept-encoding'];
      if (request.url.startsWith('/api/')) {
        bench.requests.add(request);
      } else if (request.url.startsWith('/tracker')) {
        // Marketing would cover what is to be seen.
        await reply.send({ visitor_id: 'guest', session_key: 'visit', actions: [] });
      } else if (request.url.startsWith('/pictures')) {
        // Drawing them would take most of the time.
        await reply.type('image/svg+xml').send(EMPTY_PICTURE);
      }
    });
    backend.addHook('onSend', async ({ url }, _, payload) => {
      const [, endpoint] = /^\/api\/([^?]+)/.exec(url) ?? [];
      return endpoint && typeof payload === 'string' ? bench.answer(endpoint, payload) : payload;
    });
    backend.addHook('onResponse', async (request) => void bench.requests.delete(request));
    const address = await backend.listen({ port: 0, host: 'localhost' });
    const baseURL = address.replace(/\[::1\]|127\.0\.0\.1/, 'localhost');
    const context = await browser.newContext({ ...PHONE, baseURL });
    await context.clock.setFixedTime(Date.now());
    // The compiler names functions by a helper that a page doesn't have.
    await context.addInitScript('globalThis.__name = (named) => named');
    bench.page = await context.newPage();
    bench.signedIn = await startSignedIn(context.request);
    bench.close = async () => {
      await context.close();
      await backend.close();
      await rm(dataFolder, { recursive: true, force: true });
    };
    await bench.fillCart();
    bench.undo = store.bookmark();
    return bench;
  }

  /** What the screen says with healthy answers. */
  async see(visit: Visit): Promise<{ lines: readonly string[]; complaints: readonly string[] }> {
    const complaints: string[] = [];
    const lines = await this.go(visit, complaints);
    return { lines, complaints };
  }

  /** What a guest would complain of. */
  async try(trial: Trial): Promise<readonly string[]> {
    const complaints: string[] = [];
    this.trial = trial;
    await this.go(trial.visit, complaints, trial);
    return [...new Set(complaints)];
  }

  private async go(visit: Visit, complaints: string[], trial?: Trial): Promise<readonly string[]> {
    if (++this.visits % VISITS_PER_PAGE === 0) {
      const context = this.page.context();
      await this.page.close();
      this.page = await context.newPage();
    }
    const { page } = this;
    await this.resetPhone(visit.isGuest);
    page.on('pageerror', ({ message }) => complaints.push(`throws: ${firstLine(message)}`));
    page.on('console', (message) => {
      // A picture that isn't there is no fault of the app's.
      if (message.type() === 'error' && !message.text().startsWith('Failed to load resource')) {
        complaints.push(`throws: ${firstLine(message.text())}`);
      }
    });
    try {
      await page.goto(
        `${visit.isGuest ? '/?' : `${this.signedIn}&`}${WITHOUT_MOTION}#/${visit.address ?? 'main'}`,
      );
      const timeout = trial ? TAP_PATIENCE_MS : SLOW_START_MS;
      for (const tap of visit.taps ?? []) {
        const [target, typed] = typeof tap === 'string' ? [tap] : tap;
        const element = page.locator(target).locator('visible=true').first();
        await (typed ? element.fill(typed, { timeout }) : element.click({ timeout }));
      }
      const lines = await this.look(page, complaints, trial);
      if (visit.restarts && trial) {
        this.trial = undefined;
        await page.reload();
        const later: string[] = [];
        await this.look(page, later, { ...trial, oddities: [] });
        complaints.push(...later.map((complaint) => `the next start ${complaint}`));
      }
      return lines;
    } catch (error) {
      complaints.push(`has nothing to tap: ${/locator\('(.*?)'\)/.exec(String(error))?.[1] ?? error}`);
      return [];
    } finally {
      this.trial = undefined;
      page.removeAllListeners('pageerror');
      page.removeAllListeners('console');
    }
  }

  private answer(endpoint: string, payload: string): string {
    this.lastAnswer = performance.now();
    const answer = JSON.parse(payload) as object;
    if (this.trial?.endpoint !== endpoint) {
      this.answers.set(endpoint, answer);
      return payload;
    }
    this.trial.oddities.forEach((oddity) => makeOdd(answer, oddity));
    return JSON.stringify(answer);
  }

  /** Waits until nothing changes any more, and says what a guest would find strange. */
  private async look(page: Page, complaints: string[], trial?: Trial): Promise<readonly string[]> {
    const start = performance.now();
    let sight = await see(page);
    let lastChange = start;
    let lost = lostLines(sight.lines, trial);
    for (;;) {
      const quiet = performance.now() - Math.max(lastChange, this.lastAnswer);
      const isLoading = sight.isBusy || sight.isBlank || this.requests.size > 0;
      if (!isLoading && quiet > (trial && !lost.length ? QUIET_MS : LONG_QUIET_MS)) {
        break;
      }
      if (performance.now() - start > (trial ? PATIENCE_MS : SLOW_START_MS)) {
        if (!sight.isBlank) {
          complaints.push('hangs');
        }
        break;
      }
      await page.waitForTimeout(50);
      const next = await see(page);
      if (next.lines.join() !== sight.lines.join()) {
        lastChange = performance.now();
        lost = lostLines(next.lines, trial);
      }
      sight = next;
    }
    if (sight.isBlank) {
      complaints.push('is blank');
    }
    if (sight.alert !== undefined) {
      complaints.push(`has a dialog: ${sight.alert}`);
    }
    const odd = sight.lines.filter((line) => /\b(undefined|null|NaN)\b|\[object /.test(line));
    complaints.push(...odd.map((line) => `shows: ${line.slice(0, 80)}`));
    if (lost.length) {
      complaints.push(`lacks: ${lost.slice(0, 4).join(' | ')}`);
    }
    return sight.lines;
  }

  /** What the screens behind the cart need. */
  private async fillCart(): Promise<void> {
    const { complaints } = await this.see(FILLING_THE_CART);
    if (complaints.length) {
      throw new Error(`The cart stays empty: ${complaints}`);
    }
    await this.page.goto('/env.js');
    const stored = Object.entries(await this.page.evaluate(() => ({ ...localStorage })));
    this.chosen = Object.fromEntries(stored.filter(([key]) => CHOSEN.test(key)));
  }

  /** Leaves what the guest has chosen, and no answer. */
  private async resetPhone(isGuest = false): Promise<void> {
    await this.page.goto('/env.js');
    await this.page.evaluate(
      (kept) => {
        localStorage.clear();
        sessionStorage.clear();
        Object.assign(localStorage, kept);
      },
      isGuest ? {} : this.chosen,
    );
    this.requests.clear();
    this.undo();
  }
}

/** Lines that should be there: a null among others costs nothing, an odd field its own record or list. */
function lostLines(lines: readonly string[], trial?: Trial): readonly string[] {
  const { usual = [], oddities = [] } = trial ?? {};
  if (oddities.some(({ hidesOthers }) => hidesOthers)) {
    return [];
  }
  const lost = usual.filter((line) => !lines.includes(line));
  const isMuch = oddities.some((oddity) => !isHarmless(oddity)) ? usual.length / 2 : 0;
  return lost.length > isMuch ? lost : [];
}

function firstLine(text: string): string {
  return text
    .replace(/^Application error occured: +/, '')
    .split('\n')[0]!
    .slice(0, 160);
}

/** What is on the screen now. */
function see(page: Page) {
  return page.evaluate(() => {
    const shown = (selector: string) =>
      [...document.querySelectorAll<HTMLElement>(selector)].filter((element) => element.checkVisibility());
    const top = shown('ion-modal:not(.overlay-hidden), .ion-page:not(.ion-page-hidden)').at(-1);
    const content = top?.querySelector<HTMLElement>('ion-content') ?? top;
    const fields = shown('input, textarea').map((field) => (field as HTMLInputElement).value);
    const lines = [...document.body.innerText.split('\n'), ...fields].map((line) => line.trim());
    return {
      lines: lines.filter(Boolean),
      isBusy: document.documentElement.classList.contains('starting') || shown('ion-spinner').length > 0,
      isBlank: !content?.innerText.trim() && !content?.querySelector('img, canvas, svg, input'),
      alert: shown('ion-alert')[0]?.innerText.replace(/\s+/g, ' '),
    };
  });
}
