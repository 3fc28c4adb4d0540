/*
 * Drives the sheet with the code for the till through mocked services and an emptied template,
 * watching the codes it shows and the requests it sends. A test first prepares the cards, the
 * stored codes and the buyer's choice, then calls `open`, then answers the requests by hand, which
 * lets it decide when each answer arrives. Between steps the page's promises need `settle`, or
 * `wait` where the clock is faked. Stored codes, cards and pending answers are shared by all
 * tests, so `beforeEach` sets them anew.
 */
import { signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import type { AcquiringCard } from '../../backend/types/card';
import { CartStore } from '../../ordering/cart/cart.store';
import { AcquiringCardsStore } from '../../ordering/cards/acquiring-cards.store';
import { MainPageUpdateService } from '../../core/main-page/main-page-update.service';
import { AppDevice } from '../../platform/app-device';
import { type DrawnCode, OrderCodeService } from '../../ordering/till-code/order-code.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import type { Id } from '../../backend/types/id';
import { OrderCodePage } from './order-code.page';
import type { OrderCodeParams } from './order-code-params';

/**
 * Only these two fields are filled, hence the cast. A card that isn't recurrent is passed over by
 * the page.
 */
const card = (id: string) => ({ id, is_recurrent: true }) as AcquiringCard;
/**
 * The type is given as text here, while the requests are expected to carry the number 3.
 */
const PAY: OrderCodeParams = { cardPaymentEnabled: true, cardPaymentSelected: true, codeTypePayment: '3' };

let fixture: ComponentFixture<OrderCodePage>;
let stored: string[];
/** Answers the request for a card's code, or for the common one. */
let answer: Record<string, (codes?: string[]) => void>;
/**
 * What the buyer does in the modal that opens; its result is what `openModal` resolves with.
 */
let choice: () => unknown;

const list = signal<readonly AcquiringCard[]>([]);
const acquiringCardId = signal<Id | null>(null);
const getCodeHtml = vi.fn();
const openModal = vi.fn();
const updateSoon = vi.fn();
const returned = new Subject<void>();
/** How long the codes are good, as the backend tells it. */
let life: number | undefined;

/**
 * The end is counted from the moment of the call: a life of 15 minutes drawn at 12:00 ends at
 * 12:15. Undefined codes stay undefined, which stands for a lost connection, and no life gives an
 * empty end.
 */
const drawn = (codes?: string[]): DrawnCode[] | undefined =>
  codes?.map((html) => ({
    html,
    expired_at: life === undefined ? '' : new Date(Date.now() + life).toISOString(),
  }));

/**
 * Signals, `stored` and `choice` have to be set before this call, as the page starts loading as
 * soon as it is opened.
 */
async function open(params: OrderCodeParams): Promise<void> {
  TestBed.configureTestingModule({
    providers: [
      { provide: CartStore, useValue: { acquiringCardId } },
      { provide: ModalCtrlService, useValue: { openModal } },
      { provide: MainPageUpdateService, useValue: { updateSoon } },
      { provide: AppDevice, useValue: { returned } },
      {
        provide: OrderCodeService,
        useValue: {
          // Stamps the codes once the test has answered, so their life runs from the answer and
          // not from the request.
          getCodeHtml: async (...request: unknown[]) => drawn(await getCodeHtml(...request)),
          getStoredCodeHtml: async () => drawn(stored),
        },
      },
      {
        provide: AcquiringCardsStore,
        // Every load hands out a new list, as the backend does.
        useValue: {
          list,
          load: async () => list.set([...list()]),
          cardListExists: () => list().length > 0,
        },
      },
    ],
  }).overrideComponent(OrderCodePage, { set: { template: '', imports: [] } });
  fixture = TestBed.createComponent(OrderCodePage);
  for (const [name, value] of Object.entries(params)) {
    fixture.componentRef.setInput(name, value);
  }
  await settle();
}

/**
 * The zero timeout lets promise callbacks left over after `whenStable` run. Under fake timers it
 * ends only when the clock is moved.
 */
async function settle(): Promise<void> {
  await fixture.whenStable();
  await new Promise((resolve) => setTimeout(resolve));
}

const shown = () => fixture.componentInstance.codeTemplateHtml();

beforeEach(() => {
  stored = [];
  life = undefined;
  answer = {};
  choice = () => undefined;
  list.set([card('visa'), card('mir')]);
  acquiringCardId.set(null);
  // A request hangs until the test calls the resolver stored under its card, or under 'common'
  // when the card is undefined. A new request for the same card replaces the resolver.
  getCodeHtml
    .mockReset()
    .mockImplementation(
      (_type: number, cardId = 'common') => new Promise((resolve) => (answer[cardId] = resolve)),
    );
  openModal.mockReset().mockImplementation(async () => choice());
});

it('shows the last code while the new one is on its way, and keeps it for a lost connection only', async () => {
  stored = ['111'];
  await open({ codeTypeCommon: 2 });
  expect(shown()).toEqual(['111']);
  expect(getCodeHtml).toHaveBeenCalledExactlyOnceWith(2, undefined, false);

  // No list at all means a lost connection, so the last code stays. The empty list further down is
  // a real answer and leaves nothing on show.
  answer['common']!();
  await settle();
  expect(shown()).toEqual(['111']);

  await fixture.componentInstance.loadData();
  await settle();
  answer['common']!(['222']);
  await settle();
  expect(shown()).toEqual(['222']);

  stored = [];
  await fixture.componentInstance.loadData();
  await settle();
  answer['common']!([]);
  await settle();
  expect(shown()).toEqual([]);
  expect(openModal).not.toHaveBeenCalled();
});

it('never shows the code of the card that the buyer has just left', async () => {
  acquiringCardId.set('visa');
  await open(PAY);
  answer['visa']!(['visa code']);
  await settle();
  expect(shown()).toEqual(['visa code']);

  await fixture.componentInstance.loadData();
  // Held back so that visa's answer can come in after the change to mir, when the page has to
  // ignore it.
  const lateAnswer = answer['visa']!;
  choice = () => {
    acquiringCardId.set('mir');
    return true;
  };
  await fixture.componentInstance.changeAcquiringCard();
  expect(shown()).toEqual([]);
  lateAnswer(['late visa code']);
  await settle();
  expect(shown()).toEqual([]);

  answer['mir']!(['mir code']);
  await settle();
  expect(shown()).toEqual(['mir code']);
  expect(getCodeHtml).toHaveBeenLastCalledWith(3, 'mir', false);
});

it('follows the card list, but not while the buyer chooses', async () => {
  acquiringCardId.set('mir');
  await open(PAY);
  // The list changes under the open modal. 'mir' has to stay selected although 'new' now stands
  // before it.
  choice = async () => {
    list.set([card('new'), card('mir')]);
    await settle();
    return true;
  };
  await fixture.componentInstance.changeAcquiringCard();
  await settle();
  expect(fixture.componentInstance.selectedCardId()).toBe('mir');

  // 'mir' is gone and 'once' isn't recurrent, which leaves 'new'.
  list.set([{ ...card('once'), is_recurrent: false }, card('new')]);
  await settle();
  expect(fixture.componentInstance.selectedCardId()).toBe('new');
});

it('pays with the card that the buyer has just saved', async () => {
  // No card is selected at the start, so the page opens the choice. `acquiringCardId` stays null
  // throughout: the page has to recognize the saved card by its being new in the list.
  choice = () => list.set([card('visa'), card('mir'), card('new')]);
  await open(PAY);
  expect(getCodeHtml).toHaveBeenCalledExactlyOnceWith(3, 'new', false);
  expect(openModal).toHaveBeenCalledTimes(1);
});

it.each([
  ['another card', true],
  ['nothing', undefined],
  ['a refused opening', {}],
])('asks for a card once when the choice ends with %s', async (_, result) => {
  // None of these results selects a card or changes the list, so the page must neither open the
  // choice again nor request a code.
  choice = () => result;
  await open(PAY);
  expect(openModal).toHaveBeenCalledTimes(1);
  expect(getCodeHtml).not.toHaveBeenCalled();
  expect(shown()).toEqual([]);
});

describe('while the sheet stays open', () => {
  const MINUTE = 60_000;
  const DAY = 24 * 60 * MINUTE;

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);

  /** The phone sleeps, and its timers with it. */
  async function sleep(ms: number): Promise<void> {
    // Moves the date without firing any timer, unlike `wait`; the page has to notice the lapse
    // when `returned` emits.
    vi.setSystemTime(Date.now() + ms);
    returned.next();
    await wait(10);
  }

  async function openFor(params: OrderCodeParams, codes: string[]): Promise<void> {
    // Not awaited at once: `open` ends in a timeout on the fake clock, which `wait` has to move
    // first.
    const opening = open(params);
    await wait(10);
    await opening;
    Object.values(answer)[0]!(codes);
    await wait(10);
  }

  it('a code that runs out makes way for a new one, or for none', async () => {
    life = 15 * MINUTE;
    await openFor({ codeTypeCommon: 2 }, ['1']);
    await wait(14 * MINUTE);
    expect(shown()).toEqual(['1']);
    expect(getCodeHtml).toHaveBeenCalledTimes(1);

    await wait(MINUTE);
    expect(shown()).toEqual([]);
    // The third argument is true for a renewal and false for the load on opening.
    expect(getCodeHtml.mock.calls.slice(1)).toEqual([[2, undefined, true]]);
    answer['common']!(['2']);
    await wait(10);
    expect(shown()).toEqual(['2']);

    await sleep(15 * MINUTE);
    expect(shown()).toEqual([]);
    // A failed renewal of a code that has run out isn't repeated by itself: a day later there are
    // still three requests, from the opening, the timer and the return.
    answer['common']!();
    await wait(DAY);
    expect(shown()).toEqual([]);
    expect(getCodeHtml).toHaveBeenCalledTimes(3);
  });

  it.each([[undefined], [[]]])('a good code outlives a renewal that brings %j', async (nothing) => {
    life = 15 * MINUTE;
    await openFor({ codeTypeCommon: 2 }, ['1']);
    // Coming back renews a code only when it has some age: at 30 seconds nothing is sent, at 90
    // seconds a request goes out although 13.5 minutes are left.
    await sleep(MINUTE / 2);
    expect(getCodeHtml).toHaveBeenCalledTimes(1);
    await sleep(MINUTE);
    expect(getCodeHtml).toHaveBeenCalledTimes(2);
    answer['common']!(nothing);
    await wait(10);
    expect(shown()).toEqual(['1']);

    // He has looked after the connection meanwhile.
    await sleep(10);
    // The earlier resolver is already spent, so '2' can arrive only through a new request. After a
    // failed renewal even an absence of 10 ms has to bring one.
    answer['common']!(['2']);
    await wait(10);
    expect(shown()).toEqual(['2']);
  });

  // The last column is the number of requests expected within an hour. Thirty days are
  // 2,592,000,000 ms, above the 2,147,483,647 that `setTimeout` can hold; a longer delay would
  // fire at once.
  it.each([
    ['that has run out already', -MINUTE, 1],
    ['that lasts a moment by the phone’s clock', 2000, 2],
    ['that lasts longer than a timer can run', 30 * DAY, 1],
    ['without an end', undefined, 1],
  ])('a code %s starts no run of requests', async (_, ms, requests) => {
    life = ms;
    await openFor({ codeTypeCommon: 2 }, ['1']);
    // From here on a request is answered immediately with a code of the same short or odd life, so
    // a loop of renewals would show in the count.
    getCodeHtml.mockResolvedValue(['2']);
    await wait(DAY / 24);
    expect(shown()).toHaveLength(1);
    expect(getCodeHtml).toHaveBeenCalledTimes(requests);
  });

  it('a card’s code is renewed for that card only, and none without a card', async () => {
    life = 15 * MINUTE;
    acquiringCardId.set('visa');
    await openFor(PAY, ['visa code']);
    await sleep(2 * MINUTE);
    expect(getCodeHtml).toHaveBeenLastCalledWith(3, 'visa', true);

    choice = () => {
      acquiringCardId.set('mir');
      return true;
    };
    await fixture.componentInstance.changeAcquiringCard();
    // Visa's renewal was still open when the card changed, so its answer must not appear under
    // mir.
    answer['visa']!(['late visa code']);
    await wait(10);
    expect(shown()).toEqual([]);

    choice = () => undefined;
    list.set([]);
    await wait(10);
    // Forgets the calls so far but keeps the implementation, so the count covers only the time
    // without cards.
    getCodeHtml.mockClear();
    await sleep(DAY);
    expect(getCodeHtml).not.toHaveBeenCalled();
  });

  it('closed, it asks for nothing but the new balance', async () => {
    life = MINUTE;
    await openFor({ codeTypeCommon: 2 }, ['1']);
    // Cleared so that only the call made on destroying counts. Afterwards neither the code's end
    // nor a return may send a request; the one counted comes from the opening.
    updateSoon.mockClear();
    fixture.destroy();
    expect(updateSoon).toHaveBeenCalledTimes(1);
    await wait(DAY);
    returned.next();
    expect(getCodeHtml).toHaveBeenCalledTimes(1);
  });
});
