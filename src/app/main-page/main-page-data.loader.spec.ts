/*
 * Tests how the loader fills its one model from the kept page and from the backend, and when it
 * asks again. The backend, the session, the cache and the style settings are replaced, while the
 * model and the preparation of blocks are the real ones. Each test gets its own loader from
 * `setUp` and steers it through the `mainPage` mock and the session's number.
 */
import { TestBed } from '@angular/core/testing';
import { provideRootStore } from '../shell/root-states';
import { ApiService } from '../backend/api.service';
import { Session } from '../backend/session';
import type { MainPageAnswer, MainPageBlock, SliderBlock } from '../backend/types/main-page';
import { CardBlocks } from '../brand-cards/card-blocks';
import { ImageService } from '../core/image.service';
import { BootstrapService } from '../core/start/bootstrap.service';
import { StyleStateService } from '../core/style/style-state.service';
import { VariablesStateService } from '../core/variables/variables-state.service';
import { AppLoadingService } from './app-loading.service';
import { MainPageDataLoader } from './main-page-data.loader';

/**
 * The least that a successful answer holds; a test names just the fields that it looks at.
 */
const answer = (fields: Partial<MainPageAnswer> = {}): MainPageAnswer => ({
  success: true,
  country_code: 'RU',
  countries: [],
  blocks: [],
  ...fields,
});

const text = (words: string): MainPageBlock => ({ type: 'text', text_content: { text: words } });

/**
 * `kept` is the page of the last run. `margins` is what every variable reads as, and the empty
 * default switches the common margins off.
 */
function setUp({ kept, margins = '' }: { kept?: MainPageAnswer; margins?: string } = {}) {
  const mainPage = vi.fn<(query: object, force: boolean) => Promise<MainPageAnswer>>();
  const session = { isLogged: () => true, number: 1 };
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      provide(BootstrapService, { ready: () => Promise.resolve() }),
      provide(ApiService, { mainPage }),
      provide(Session, session),
      provide(ImageService, { resizeContain: () => null }),
      provide(CardBlocks, { load: () => Promise.resolve() }),
      provide(VariablesStateService, { getVariable: () => margins }),
      provide(StyleStateService, {
        getBlockBalanceHorizontalMargin: () => 0,
        getNotBalanceBlockHorizontalMargin: () => 16,
        // Left unset on purpose of the margins test: the vertical margin then has to stay the
        // block's own.
        getNotBalanceBlockVerticalMargin: () => undefined,
      }),
      provide(AppLoadingService, {
        getMainPageReqData: () => Promise.resolve({ city_id: 'spb' }),
        // Without a kept page this gives undefined, which sends the loader to the backend.
        getMainPageCache: () => Promise.resolve(kept && { response: kept }),
      }),
    ],
  });
  return { mainPage, session, loader: TestBed.inject(MainPageDataLoader) };
}

describe('MainPageDataLoader', () => {
  // One test fakes the clock; the others wait in real time.
  afterEach(() => vi.useRealTimers());

  it('shows what the last run kept, then quietly the fresh page', async () => {
    const { mainPage, loader } = setUp({ kept: answer({ name: 'Анна', blocks: [text('a')] }) });
    mainPage.mockResolvedValue(answer({ name: 'Анна П.', blocks: [text('a'), text('b')] }));
    await loader.ready();
    // Faked before `resolve()`, because the loader sets its refresh timer while it opens the page.
    vi.useFakeTimers();

    const model = await loader.resolve();
    expect(model.name()).toBe('Анна');
    expect(mainPage).not.toHaveBeenCalled();
    const [shown] = model.blocks();

    // As long as the loader's own delay. The async form also lets promises settle between timers.
    await vi.advanceTimersByTimeAsync(500);
    // A kept page leaves no record of a request, so `follow()` sees a difference and asks.
    expect(mainPage).toHaveBeenCalledExactlyOnceWith({ city_id: 'spb' }, true);
    expect(model.name()).toBe('Анна П.');
    expect(model.blocks()).toHaveLength(2);
    // The same object: the page doesn't draw this block again.
    expect(model.blocks()[0]).toBe(shown);
  });

  it('is sent for before the app is ready to show it, once', async () => {
    const { mainPage, loader } = setUp();
    mainPage.mockResolvedValue(answer({ name: 'Анна' }));
    // The order matters: `prepare()` does nothing unless an opening is already under way.
    const opening = loader.resolve();
    loader.prepare();

    expect((await opening).name()).toBe('Анна');
    // The load takes over the request that `prepare()` sent instead of sending its own.
    expect(mainPage).toHaveBeenCalledOnce();
  });

  it('asks the backend when nothing was kept, and a refresh that fails leaves what was there', async () => {
    const { mainPage, loader } = setUp();
    mainPage.mockResolvedValueOnce(answer({ name: 'Анна' }));
    const model = await loader.resolve();
    // The answer has no card, and the model gets an empty object for it.
    expect(model.card()).toEqual({});

    mainPage.mockRejectedValueOnce({ error_description: 'нет сети' });
    // `reload()` passes the failure on to its caller; only the loader's quiet refreshes swallow
    // it.
    await expect(model.reload()).rejects.toBeTruthy();
    expect(model.name()).toBe('Анна');
    // Comes from the session, not from the answer.
    expect(model.isLoggedIn()).toBe(true);
  });

  it('keeps the page closed for its very first load only', async () => {
    const { mainPage, loader } = setUp();
    mainPage.mockResolvedValueOnce(answer({ name: 'Анна' }));
    const model = await loader.resolve();

    // The page is filled by now, so `resolve()` returns the model at once and the failed refresh
    // behind it goes unnoticed.
    mainPage.mockRejectedValueOnce({ error_description: 'нет сети' });
    expect(await loader.resolve()).toBe(model);
    expect(model.name()).toBe('Анна');

    // This answer is held back by hand, to show that `resolve()` returns while the request is
    // still open.
    let arrive!: (page: MainPageAnswer) => void;
    mainPage.mockReturnValueOnce(new Promise((resolve) => (arrive = resolve)));
    expect(await loader.resolve()).toBe(model);
    arrive(answer({ name: 'Анна П.' }));
    await vi.waitFor(() => expect(model.name()).toBe('Анна П.'));
  });

  it('follows a change of the buyer, and asks once for each', async () => {
    const { mainPage, loader, session } = setUp();
    mainPage.mockResolvedValue(answer());
    await loader.resolve();
    // City and session are those of the last request, so nothing is sent.
    await loader.follow();
    expect(mainPage).toHaveBeenCalledTimes(1);
    // The session's number is part of what the loader compares.
    session.number++;
    // The first call to get there notes the new buyer before it refreshes, so the second finds
    // nothing changed.
    await Promise.all([loader.follow(), loader.follow()]);
    // `follow()` doesn't wait for the refresh that it starts, hence the wait here.
    await vi.waitFor(() => expect(mainPage).toHaveBeenCalledTimes(2));
  });

  it('offers till products after the slides of their slider', async () => {
    const { mainPage, loader } = setUp({ margins: 'false' });
    // The till product has to become a second slide: its id "7" turns into the action's parameter
    // and its picture into the slide's file. The horizontal margin of 4 gives way to the common
    // 16.
    const slider: SliderBlock = {
      type: 'slider',
      id: 'drinks',
      style: { marginHorizontal: 4, marginVertical: 8 },
      element_code: 'drinks',
      slider_options: {},
      slider_content: [{ file: 'tea.svg' }],
      cashbox_products: [
        { id: '7', name: 'Раф', price: 290, images_url: ['raf.svg'], product_showcase_id: 'main' },
      ],
    };
    mainPage.mockResolvedValue(answer({ blocks: [slider] }));

    const [block] = (await loader.resolve()).blocks();
    expect(block).toMatchObject({
      title: 'Добавьте к заказу',
      is_from_main_recommendation: true,
      // Any value of the variable counts, "false" as well; a margin that isn't set leaves the block's.
      style: { marginHorizontal: 16, marginVertical: 8 },
      slider_content: [
        { file: 'tea.svg' },
        {
          file: 'raf.svg',
          action_code: 'shop_product',
          action_params: '7',
          price: 290,
          showcase_id: 'main',
          parent_slider_id: 'drinks',
        },
      ],
    });
    // Checked on its own, since `toMatchObject` lets extra fields pass.
    expect(block).not.toHaveProperty('element_code');
  });
});
