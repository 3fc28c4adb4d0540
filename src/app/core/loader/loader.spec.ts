/*
 * Runs a small `FetchLoader` on scripted answers: held back by the bootstrap, filled, reloaded,
 * overtaken by a newer reload, failing, and failing after the navigation has ended. `answers` is
 * the queue that `fetch` takes from, `asked` the record of its calls. The tests share both, and
 * `startLoader` clears only `asked`, so a test has to use up the answers it pushes. The last two
 * cases do without a loader: one reloads a model that was never filled, the other merges stamp
 * cards.
 */
import { signal } from '@angular/core';
import { type ActivatedRouteSnapshot, Router } from '@angular/router';
import { TestBed } from '@angular/core/testing';
import type { MainPageBlock, StampsBlock } from '../../backend/types/main-page';
import { AlertService } from '../alert/alert.service';
import { BootstrapService } from '../start/bootstrap.service';
import { FetchLoader } from './data-loader';
import { LoadableModel } from './loadable-model';
import type { LoaderRequest } from './loader-request';
import { mergeShtampsBlocks } from '../main-page/merge-shtamps-blocks';

class News extends LoadableModel {
  readonly title = signal('');
}

const answers: (string | Error | Promise<string>)[] = [];
const asked: unknown[] = [];

class NewsLoader extends FetchLoader<News, number, string> {
  resolve(route: ActivatedRouteSnapshot) {
    return this.load(Number(route.params['id']));
  }

  createTarget() {
    return new News();
  }

  async fetch({ params, isReloading }: LoaderRequest<News, number, string>) {
    asked.push([params, isReloading]);
    const answer = await answers.shift();
    // Awaiting a queued `Error` merely returns it, so it is thrown here; a queued promise that
    // rejects has thrown at the `await` already. An empty queue gives undefined and fails too.
    if (typeof answer !== 'string') {
      throw answer;
    }
    return answer;
  }

  onFill(model: News, title: string) {
    model.title.set(title);
  }
}

function startLoader() {
  asked.length = 0;
  const alert = { error: vi.fn() };
  const currentNavigation = signal<{ id: number } | null>({ id: 1 });
  const providers = [
    { provide: AlertService, useValue: alert },
    { provide: Router, useValue: { currentNavigation } },
  ];
  TestBed.configureTestingModule({ providers });
  const bootstrap = TestBed.inject(BootstrapService);
  return {
    alert,
    bootstrap,
    currentNavigation,
    loader: TestBed.runInInjectionContext(() => new NewsLoader()),
  };
}

it('fills a page once the app has started, and refills it with the same parameters', async () => {
  const { bootstrap, loader } = startLoader();
  answers.push('Новый завтрак', 'Новый обед');
  const loading = loader.load(7);
  // Lets a whole timer turn pass, time enough for `load` to reach `fetch` if the unsettled
  // bootstrap didn't hold it.
  await new Promise((resolve) => setTimeout(resolve));
  expect(asked).toEqual([]);

  bootstrap.settle();
  const news = await loading;
  const titles: string[] = [];
  // The model is filled by now, so the callback runs at once with the first title, and once more
  // after the reload.
  news.onLoad((model) => titles.push(model.title()));
  expect(await news.reload()).toBe(news);
  expect(titles).toEqual(['Новый завтрак', 'Новый обед']);
  expect(asked).toEqual([
    [7, false],
    [7, true],
  ]);
});

it('keeps the newest answer when an older one comes late', async () => {
  const { bootstrap, loader } = startLoader();
  bootstrap.settle();
  answers.push('Завтрак');
  const news = await loader.load(7);
  let arrive!: (title: string) => void;
  // `fetch` takes its answer before it first waits, so the order of the `reload` calls decides:
  // the slow one gets the open promise, the next one the ready title.
  answers.push(new Promise((resolve) => (arrive = resolve)), 'Ужин');
  const slow = news.reload();
  await news.reload();
  arrive('Обед');
  // An overtaken load skips the fill but still fulfils its promise; otherwise this would wait
  // forever.
  await slow;
  expect(news.title()).toBe('Ужин');
});

it('shows a failure and keeps the page closed', async () => {
  const { alert, bootstrap, loader } = startLoader();
  const failure = new Error('no such news');
  answers.push(failure);
  bootstrap.settle();
  await expect(loader.load(7)).rejects.toBe(failure);
  expect(alert.error).toHaveBeenCalledWith(failure);
});

it("doesn't bother whoever has gone elsewhere meanwhile", async () => {
  const { alert, bootstrap, currentNavigation, loader } = startLoader();
  let fail!: (reason: Error) => void;
  answers.push(new Promise((_, reject) => (fail = reject)));
  bootstrap.settle();
  const loading = loader.load(7);
  // `onLoad` notes the navigation's id just before it calls `fetch`. Only once the call is
  // recorded may the navigation end: cleared sooner, the id would be undefined both times, count
  // as unchanged, and the failure would be shown.
  await vi.waitFor(() => expect(asked).toHaveLength(1));
  currentNavigation.set(null);
  fail(new Error('offline'));
  await expect(loading).rejects.toThrow('offline');
  expect(alert.error).not.toHaveBeenCalled();
});

it('has nothing to reload before the first fill', async () => {
  expect(await new News().reload()).toBeNull();
});

it('merges the stamp cards of the main page and restarts completed ones', () => {
  const card = (id: string, values: number[], max?: number): StampsBlock => ({
    id,
    type: 'shtamps',
    shtamps_options: {},
    counter: max === undefined ? undefined : { max_value: max },
    counter_value: values.map((value) => ({ sale_point_name: '', value })),
  });
  const text = { type: 'text' } as MainPageBlock;
  const slider = { type: 'slider' } as MainPageBlock;

  const { blocks } = mergeShtampsBlocks({
    blocks: [text, card('A', [6, 5], 6), slider, card('B', [0, 3])],
  });
  // In card A the value 6 equals the maximum of 6 and becomes 0, while 5 stays. Card B has no
  // maximum, which counts as 0, so its 0 and 3 stay as they are. The common block takes A's place
  // at index 1, and B's own place after the slider is gone.
  const data = [card('A', [0, 5], 6), card('B', [0, 3])];
  expect(blocks).toEqual([text, { ...data[0], isCommon: true, data }, slider]);
  expect(mergeShtampsBlocks({ blocks: [text, slider] }).blocks).toEqual([text, slider]);
});
