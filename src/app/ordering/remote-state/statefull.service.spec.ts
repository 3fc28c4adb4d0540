/*
 * Checks how choices about an order reach the backend one by one, when its memory is doubted, and
 * what outlives a restart. Each test passes stubs for `post` and `get` to startApp, and often
 * settles their promises by hand to fix the order of events. Calling startApp again with the same
 * MemoryPreferences plays a restart: the service is new, the stored values stay. Before that the
 * old app's storage has to be written, and after it the new app's settings have to be ready, or
 * the unconfirmed choices would be missed.
 */
import { TestBed } from '@angular/core/testing';
import { ApiHelperService } from '../../backend/api-helper.service';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { SettingsService } from '../../core/storage/settings.service';
import { StorageService } from '../../core/storage/storage.service';
import { PreferencesDevice } from '../../platform/preferences-device';
import { provideRootStore } from '../../shell/root-states';
import { PlatformService } from '../../platform/platform.service';
import { StatefullService } from './statefull.service';

/**
 * Resetting the test bed gives a fresh service with nothing in `told`, so only what lies on the
 * device links two runs. `ready` comes after the spread, so a stub can't replace it.
 */
function startApp(device: MemoryPreferences, helper: object): StatefullService {
  TestBed.resetTestingModule();
  const ready = async () => undefined;
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: PreferencesDevice, useValue: device },
      { provide: ApiHelperService, useValue: { ...helper, ready } },
      { provide: PlatformService, useValue: { ready } },
    ],
  });
  return TestBed.inject(StatefullService);
}

// The stubbed post never answers by itself, so the second change has to stay queued until the
// first one fails. A failure must release the queue as well, or one lost request would block all
// later choices.
it('sends one change after another, also after a lost one', async () => {
  const sent: { items: object; fail: (error: Error) => void }[] = [];
  const post = (_: string, { items }: { items: object }) =>
    new Promise((_, fail) => sent.push({ items, fail }));
  const state = startApp(new MemoryPreferences(), { post });
  const first = state.repeat({ type: 'takeaway' });
  void state.set({ type: 'delivery' });
  await vi.waitFor(() => expect(sent).toHaveLength(1));
  sent[0]!.fail(new Error('offline'));
  // Whoever has chosen goes on.
  await first;
  expect(state.isUnsure).toBe(true);
  await vi.waitFor(() =>
    expect(sent.map(({ items }) => items)).toEqual([{ type: 'takeaway' }, { type: 'delivery' }]),
  );
});

// A write that fails raises the doubt only if nothing has been told anew since it was queued;
// `tellings` is compared for that.
it('doubts the backend’s memory after a loss, not for being slow, until all is told anew', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const sent: { answer: (answer: object) => void; lose: () => void }[] = [];
  const post = () => new Promise((answer, lose) => sent.push({ answer, lose }));
  const state = startApp(new MemoryPreferences(), { post });
  const settle = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
  void state.set({ type: 'delivery' });
  // The patience ends at 3000 ms: one millisecond earlier the write still counts as under way.
  // Being late isn't being lost, so no doubt arises.
  await settle(2999);
  expect(state.underWay).toBeDefined();
  await settle(1);
  // Whoever asks now waits for nothing, and neither does the next one.
  expect([state.underWay, state.isUnsure]).toEqual([undefined, false]);

  void state.set({ address_id: 'home' });
  sent[0]!.lose();
  await settle();
  expect(state.isUnsure).toBe(true);
  void state.repeat({ type: 'delivery', address_id: 'home' });
  expect(state.isUnsure).toBe(false);
  // This write was queued before `repeat` raised the count from 0 to 1, so its loss no longer
  // matters. The third one was queued at 1, and its loss brings the doubt back.
  sent[1]!.lose();
  await settle();
  expect(state.isUnsure).toBe(false);
  sent[2]!.lose();
  await settle();
  expect([state.underWay, state.isUnsure]).toEqual([undefined, true]);
  vi.useRealTimers();
});

// The address counts by its key, so clearing it with null is awaited too, while an interval counts
// only when it has a value. That is why the clock, which sends a null interval, isn't awaited.
it.each([
  ['an address', { address_id: 'home' }, true],
  ['a period', { delivery_date: null, delivery_interval: { actual_day: 1 } }, true],
  ['no address any more', { address_id: null }, true],
  ['the clock', { delivery_date: '2024-03-07T06:05:00', delivery_interval: null }, false],
  ['the menu', { showcase_id: 'grill' }, false],
])('knows until it is told of %s whether sums wait for that', async (_, items, isAwaited) => {
  const state = startApp(new MemoryPreferences(), { post: async () => ({}) });
  const told = state.set(items);
  // Looked at before anything is awaited, because `set` notes both promises synchronously and they
  // go away once the write is settled.
  expect([!!state.underWay, !!state.untoldPlace]).toEqual([isAwaited, isAwaited]);
  await told;
  await vi.waitFor(() => expect([state.underWay, state.untoldPlace]).toEqual([undefined, undefined]));
});

it('counts what was chosen since over an older answer, also when it got lost before a restart', async () => {
  const device = new MemoryPreferences();
  let answer: (remembered: object) => void = () => undefined;
  const get = () => new Promise((resolve) => (answer = resolve));
  const old = { type: 'takeaway', address_id: 'work', brand_id: 'grill' };

  const first = startApp(device, { get, post: async () => ({}) });
  const asked = first.get();
  await first.set({ type: 'delivery' });
  // `get` reads `told` only after the answer has come, so the type chosen meanwhile replaces
  // "takeaway".
  answer(old);
  expect([await asked, first.isUnsure]).toEqual([{ ...old, type: 'delivery' }, false]);

  const offline = startApp(device, { post: () => Promise.reject(new Error('offline')) });
  await offline.set({ address_id: 'home' });
  await TestBed.inject(StorageService).whenWritten();

  const next = startApp(device, { get });
  await TestBed.inject(SettingsService).ready();
  const askedAgain = next.get();
  // The type was confirmed in the first run and struck from the device, so the old answer's
  // "takeaway" holds again. The address never got through, so it wins, and the backend is doubted.
  answer(old);
  expect([await askedAgain, next.isUnsure]).toEqual([{ ...old, address_id: 'home' }, true]);
});

// The nulls are confirmed and struck first; then `takeBack` writes the former values down as
// untold without sending them.
it('remembers what holds after a choice that came to nothing, also when the app is closed right then', async () => {
  const device = new MemoryPreferences();
  const state = startApp(device, { post: async () => ({}) });
  await state.set({ type: null, address_id: null });
  state.takeBack({ type: 'delivery', address_id: 'home' });
  await TestBed.inject(StorageService).whenWritten();

  const backend = { post: async () => ({}), get: async () => ({ type: null, address_id: null }) };
  const next = startApp(device, backend);
  // A successful write strikes only keys that this run has told. Here that is the brand, so type
  // and address stay untold and still count over the backend's nulls, which `get` drops as not
  // set.
  await TestBed.inject(SettingsService).ready();
  // The first page tells its own before anybody asks.
  await next.set({ brand_id: null });
  expect([await next.get(), next.isUnsure]).toEqual([
    { type: 'delivery', address_id: 'home', brand_id: null },
    true,
  ]);
});

// A null goes out only if this device has noted a null for that key itself, in this run or among
// what is still untold.
it('repeats that something is cleared only where this device has cleared it, also after a restart', async () => {
  const device = new MemoryPreferences();
  const seen = { type: 'takeaway', address_id: null, takeaway_physical_sale_point_id: null } as const;
  const post = vi.fn(async () => ({}));
  const first = startApp(device, { post });
  await first.repeat(seen);
  expect(post).toHaveBeenLastCalledWith('set-state', { items: { type: 'takeaway' } });

  post.mockRejectedValue(new Error('offline'));
  await first.set({ address_id: null });
  await TestBed.inject(StorageService).whenWritten();
  const next = startApp(device, { post });
  await TestBed.inject(SettingsService).ready();
  post.mockResolvedValue({});
  // The first round finds the cleared address among the untold values. Its success strikes it
  // there, so the second round must find it in `told`.
  for (let times = 0; times < 2; times++) {
    await next.repeat(seen);
    expect(post).toHaveBeenLastCalledWith('set-state', { items: { type: 'takeaway', address_id: null } });
  }

  await next.set({ takeaway_physical_sale_point_id: 'near' });
  // The collection point was told as "near" in this run, so its null is noted as a clearing. The
  // brand was never told here, so its null is left out, of the next `repeat` too.
  next.takeBack({ ...seen, brand_id: null });
  await next.repeat({ ...seen, brand_id: null });
  expect(post).toHaveBeenLastCalledWith('set-state', { items: seen });
});

describe('an order that is about to go', () => {
  const [LOST, REFUSED] = [{ url: 'https://cafe/' }, { success: false, error_description: 'Не сейчас' }];
  const HERE = { type: 'takeaway', brand_id: 'grill' } as const;
  const silent = new Promise<never>(() => undefined);
  // An answer that comes after the given time: 4000 ms is past the first patience of 3000, but
  // well within the 7000 that follow.
  const late = (answer: () => unknown, ms: number) => () =>
    new Promise((resolve) => setTimeout(resolve, ms)).then(answer);

  // The faked clock moves on to the next timer by itself, so the waits of several seconds needn't
  // be sat through.
  beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout'] }).setTimerTickMode('nextTimerAsync'));
  afterEach(() => void vi.useRealTimers());

  // After a lost or late answer, either the write itself or a matching memory lets the order go.
  // Only the essential part, HERE, is compared, so an additional address does no harm, but another
  // brand does. A refusal ends it at once, whatever the backend remembers.
  it.each<[string, () => unknown, () => unknown, boolean]>([
    ['is told where it goes', () => ({}), () => silent, true],
    ['is told so slowly', late(() => ({}), 4000), () => silent, true],
    ['gets no answer, but is known', () => silent, () => HERE, true],
    ['loses the answer, but is known', () => Promise.reject(LOST), () => ({ ...HERE, address_id: 5 }), true],
    ['gets no answer, and another is known', () => silent, () => ({ ...HERE, brand_id: 'sushi' }), false],
    ['gets no answer, and nothing is known', () => silent, () => ({}), false],
    ['gets no answer to anything', () => silent, () => silent, false],
    ['is refused, though known', () => Promise.reject(REFUSED), () => HERE, false],
  ])('%s', async (_, post, get, goes) => {
    const state = startApp(new MemoryPreferences(), { post: async () => post(), get: async () => get() });
    const begun = performance.now();
    const outcome = state.ensure({ ...HERE, is_nearest_delivery_time: true }, HERE);
    expect(await outcome.then(() => true).catch(() => false)).toBe(goes);
    expect(performance.now() - begun).toBeLessThan(15_000);
  });
});

// An empty text, list and record are all dropped, so no key remains that could pass for a choice.
it('takes what is empty for not set', async () => {
  const get = async () => ({ city_id: '', type: [], address_id: {}, brand_id: 'grill' });
  expect(await startApp(new MemoryPreferences(), { get }).get()).toEqual({ brand_id: 'grill' });
});
