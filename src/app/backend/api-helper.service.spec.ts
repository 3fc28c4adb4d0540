/*
 * Drives the backend client through a mocked connection, device store, network state, dialogs and
 * navigation, and checks what callers, the buyer and the store get to see. A test usually starts
 * the app with some stored entries, lets a request out, answers it by hand and moves the fake
 * clock so that pending work can finish. The cases go from plain answers through tabs shared by
 * two buyers and forced restarts to the rules for keeping and reusing answers. Several tests start
 * the app again on the store that an earlier start left behind.
 */
import { TestBed } from '@angular/core/testing';
import { API, startBackendClient } from '../../testing/backend-client';
import { AppSettingsStateService } from '../core/app-settings/app-settings-state.service';
import { pageGlobals } from '../platform/page-globals';
import { ApiHelperService } from './api-helper.service';
import { ApiService } from './api.service';
import { AuthService } from './auth.service';
import { Session } from './session';
import type { AppStartRequest } from './types/app-start';
import type { ApiResponse } from './types/api-response';

const NO_CONNECTION = 'Проверьте стабильность подключения к интернету';
const SIGNED_IN = { org_token: 'session', org_isClientBuyerLogin: 'true' };

// The clock stands still unless a test advances it, so anything that waits for a timer needs an
// explicit step forward.
beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  // Session storage and the page globals outlive the testing module. They are reset only between
  // tests, so repeated starts inside one test share them.
  sessionStorage.clear();
  delete pageGlobals.WEB_MO;
});

async function start(stored?: Record<string, string>) {
  const client = startBackendClient(stored);
  const helper = TestBed.inject(ApiHelperService);
  // Not awaited, because it may depend on timers that move only with the next line.
  void helper.ready();
  await vi.advanceTimersByTimeAsync(50);
  /** Sends a request and answers it; `settled` tells how the caller fares. */
  const exchange = async (answer: object | null, init?: { status: number; statusText: string }) => {
    // One mock takes both outcomes, so it shows what reached the caller but not whether the
    // promise resolved or rejected. No call at all means that the caller is still waiting.
    const settled = vi.fn();
    void helper.post('some-path', {}).then(settled, settled);
    // No time passes between the post and this line, so a helper that is ready has to send at
    // once. `expectOne` throws if there is no such request or more than one.
    client.http.expectOne(`${API}some-path`).flush(answer, init);
    await vi.advanceTimersByTimeAsync(10);
    return settled;
  };
  return { ...client, helper, exchange };
}

describe('answers of the backend', () => {
  const refused = { success: false, error_description: 'Код неверен' };

  // Without an error status the body reaches the caller unchanged, even when `success` is the text
  // `true`, which counts as a refusal. Under a 400 the backend's own words are replaced by the
  // text of a lost connection, and a 401 without a signed-in buyer is treated the same way instead
  // of causing a restart.
  it.each([
    ['success', { success: true, x: 1 }, undefined, { success: true, x: 1 }],
    ['a refusal', refused, undefined, refused],
    ['a refusal without words', { success: 'true' }, undefined, { success: 'true' }],
    ['a refusal under an error status', refused, 400, lost()],
    ['a 401 while signed out', {}, 401, lost()],
  ])('%s', async (_case, answer, status, expected) => {
    const { exchange } = await start();
    const settled = await exchange(answer, status ? { status, statusText: 'no' } : undefined);
    expect(settled).toHaveBeenCalledExactlyOnceWith(expected);
  });

  it('none at all counts as a lost connection after a minute; the buyer learns early that it is slow', async () => {
    const { helper, toast } = await start();
    const [settled, told] = [vi.fn(), vi.fn()];
    toast.apiErrMessage$.subscribe(told);
    // Only `catch` is attached, so this also proves that the promise rejects. The request is
    // deliberately left unanswered.
    void helper.post('some-path').catch(settled);
    await vi.advanceTimersByTimeAsync(3100);
    expect(told).toHaveBeenCalledExactlyOnceWith('slow');
    // 3,100 and 57,000 ms make 60.1 seconds, just past the minute.
    await vi.advanceTimersByTimeAsync(57_000);
    expect(settled).toHaveBeenCalledExactlyOnceWith(lost());
  });

  // A function declaration is hoisted, so the table above can call it while the tests are still
  // being collected.
  function lost() {
    return { error_description: NO_CONNECTION, url: `${API}some-path` };
  }
});

// The first two paths are held back and the page reloads, with the caller left waiting.
// `set-state` is not sent either, but its caller gets an answer and nothing reloads. `buyer-info`
// does go out; it has no answer here only because the test never flushes it.
it.each([
  { path: 'buyer-update', sent: 0, reloads: 1, answers: 0 },
  { path: 'shop-calc-cart', sent: 0, reloads: 1, answers: 0 },
  { path: 'set-state', sent: 0, reloads: 0, answers: 1 },
  { path: 'buyer-info', sent: 1, reloads: 0, answers: 0 },
])('a tab in which another buyer has signed in since: $path', async ({ path, ...expected }) => {
  const { device, helper, http, nav } = await start({ ...SIGNED_IN, org_buyerPhone: '79000000001' });
  // Changes the store behind the running app's back, as another tab would, while this tab still
  // holds the first buyer.
  device.stored['org_buyerPhone'] = '79000000002';
  const answered = vi.fn();
  void helper.post(path, {}).then(answered);
  await vi.advanceTimersByTimeAsync(50);
  expect({
    sent: http.match(API + path).length,
    reloads: nav.reload.mock.calls.length,
    answers: answered.mock.calls.length,
  }).toEqual(expected);
});

describe('a restart', () => {
  const over = { success: false, error_description: 'Ошибка авторизации' };

  // Two requests are refused together, yet there is one alert and one restart. Nothing has
  // happened after 4.9 seconds, and 5.6 seconds are enough. The clean-up also takes `AppState`,
  // which has no organization prefix, and turns the login flag to false.
  it('happens once after five seconds, whatever became of the alert, and keeps only the token', async () => {
    const { exchange, alerts, nav, device } = await start({
      ...SIGNED_IN,
      'org_main-page_{}': 'x',
      AppState: '{}',
    });
    // Each call posts and flushes before its first await, so the second starts with no open
    // request and `expectOne` finds exactly one both times.
    const settled = await Promise.all([exchange(over), exchange(over)]);

    await vi.advanceTimersByTimeAsync(4900);
    expect(nav.mainWithReload).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(700);
    expect(alerts.alert).toHaveBeenCalledTimes(1);
    expect(nav.mainWithReload).toHaveBeenCalledTimes(1);
    expect(device.stored).toEqual({ org_token: 'session', org_isClientBuyerLogin: 'false' });
    // Callers are left pending, so no page shows an error of its own while the restart is under
    // way.
    settled.forEach((caller) => expect(caller).not.toHaveBeenCalled());
  });

  it.each([
    ['waits for its buyer', '79000000001', 'order'],
    ['is none of the next buyer’s business', '79000000002', undefined],
  ])('leaves an order that may still be paid: it %s', async (_case, phone, left) => {
    const { exchange, device } = await start({
      ...SIGNED_IN,
      org_buyerPhone: '79000000001',
      org_unfinishedOrder: 'order',
      org_cart: 'cart',
    });
    await exchange(over);
    await vi.advanceTimersByTimeAsync(6000);
    expect(device.stored).toMatchObject({ org_unfinishedOrder: 'order' });
    expect(device.stored).not.toHaveProperty('org_cart');

    // The second start needs fresh services, as after a real reload; only the store is carried
    // over.
    TestBed.resetTestingModule();
    const next = await start(device.stored);
    // The leftover order is decided at sign-in, not during the clean-up: the same phone keeps it,
    // another phone removes it.
    TestBed.inject(Session).signIn(phone);
    await vi.advanceTimersByTimeAsync(100);
    expect(next.device.stored['org_unfinishedOrder']).toBe(left);
  });

  it('says nothing in a tab that another one has signed out, and leaves the next buyer alone', async () => {
    const { exchange, alerts, nav, device } = await start({ ...SIGNED_IN, org_buyerPhone: '79000000001' });
    const next = { ...SIGNED_IN, org_buyerPhone: '79000000002', org_cart: 'cart', AppState: '{}' };
    // Overwrites the entries in place, so the refusal that follows belongs to a session which the
    // store no longer describes.
    Object.assign(device.stored, next);
    await exchange(over);
    await vi.advanceTimersByTimeAsync(6000);
    // No dialog and one plain reload; the next check proves that the other buyer's entries, cart
    // included, were not cleaned up.
    expect([alerts.alert.mock.calls.length, nav.reload.mock.calls.length]).toEqual([0, 1]);
    expect(device.stored).toEqual(next);
  });

  it('follows "OK" at once, and not a second time', async () => {
    const { exchange, alerts, nav } = await start(SIGNED_IN);
    alerts.alert.mockResolvedValue(true);
    await exchange(over);
    await vi.advanceTimersByTimeAsync(600);
    expect(nav.mainWithReload).toHaveBeenCalledTimes(1);
    // Runs well past the five seconds, so a timer left over from the alert would show up as a
    // second restart.
    await vi.advanceTimersByTimeAsync(10_000);
    expect(nav.mainWithReload).toHaveBeenCalledTimes(1);
  });

  it('comes without its dialog too, and does not wait for a store that fails', async () => {
    const { exchange, alerts, nav, device } = await start(SIGNED_IN);
    alerts.alert.mockRejectedValue(new Error('no dialog'));
    alerts.removeAllAlerts.mockRejectedValue(new Error('no dialog'));
    // Only the first listing of the keys fails, which is enough to break a clean-up that the
    // restart would wait for.
    vi.spyOn(device, 'keys').mockRejectedValueOnce(new Error('locked'));
    await exchange(over);
    await vi.advanceTimersByTimeAsync(6000);
    expect(nav.mainWithReload).toHaveBeenCalledTimes(1);
  });

  // Unlike the refusal by text, a 401 restarts without emptying the store: `AppState` is still
  // there afterwards.
  it('after a 401 keeps the store', async () => {
    const { exchange, device, nav } = await start({ ...SIGNED_IN, AppState: '{}' });
    const settled = await exchange({}, { status: 401, statusText: 'no' });
    await vi.advanceTimersByTimeAsync(6000);
    expect(nav.mainWithReload).toHaveBeenCalledTimes(1);
    expect(device.stored).toHaveProperty('AppState');
    expect(settled).not.toHaveBeenCalled();
  });

  // Three starts follow each other on one store. The first tells the buyer and restarts with the
  // same token, the second restarts silently and no longer has that token, and the third gives the
  // refusal to the caller instead of restarting. Without that last stage a token refused each time
  // would reload the app endlessly.
  it.each([
    ['texts', over, undefined],
    ['a status 401', {}, { status: 401, statusText: 'no' }],
  ])('does not go on for ever when %s refuse the token each time', async (_case, answer, init) => {
    const stored: Record<string, string> = { ...SIGNED_IN };
    const runs = [];
    for (let run = 0; run < 3; run++) {
      TestBed.resetTestingModule();
      const { exchange, alerts, nav, device } = await start(stored);
      const settled = await exchange(answer, init);
      await vi.advanceTimersByTimeAsync(6000);
      // Hands what this run left in the store to the next one.
      Object.assign(stored, device.stored);
      runs.push({
        told: alerts.alert.mock.calls.length,
        restarts: nav.mainWithReload.mock.calls.length,
        isSameToken: stored['org_token'] === 'session',
        isAnswered: settled.mock.calls.length > 0,
      });
    }
    expect(runs).toEqual([
      { told: 1, restarts: 1, isSameToken: true, isAnswered: false },
      { told: 0, restarts: 1, isSameToken: false, isAnswered: false },
      { told: 0, restarts: 0, isSameToken: false, isAnswered: true },
    ]);
  });

  it('of an app whose organization is gone follows its message', async () => {
    const { exchange, alerts, nav } = await start(SIGNED_IN);
    alerts.alert.mockResolvedValue(true);
    await exchange({ success: false, error_description: 'Организация не найдена' });
    await vi.advanceTimersByTimeAsync(600);
    // The buyer reads a text of the app's own here, not the words that the backend sent.
    expect(alerts.alert).toHaveBeenCalledWith('Ошибка', expect.stringContaining('больше не работает'));
    expect(nav.mainWithReload).toHaveBeenCalledTimes(1);
  });
});

describe('stored answers', () => {
  // Writes an entry as the store holds it, back-dated by the given seconds. `from` tells a test
  // which side answered.
  const entry = (ageSeconds: number) =>
    JSON.stringify({
      cacheStart: Date.now() - ageSeconds * 1000,
      response: { success: true, from: 'store' },
    });

  // With a lifetime of 10 an entry aged 5 seconds is used and one aged 11 is not. Being offline
  // outweighs `force`, and an unknown lifetime counts as expired. `app-start` is served at any
  // age, here a million seconds, and text that can't be parsed falls back to the backend.
  it.each([
    { is: 'fresh', age: 5, online: true, force: false, ttl: 10, from: 'store' },
    { is: 'too old', age: 11, online: true, force: false, ttl: 10, from: 'backend' },
    { is: 'not wanted', age: 5, online: true, force: true, ttl: 10, from: 'backend' },
    { is: 'all there is offline', age: 5, online: false, force: true, ttl: 10, from: 'store' },
    { is: 'of unknown lifetime', age: 1, online: true, force: false, ttl: 0, from: 'backend' },
    {
      is: 'an old "app-start"',
      path: 'app-start',
      age: 1e6,
      online: true,
      force: false,
      ttl: 10,
      from: 'store',
    },
    { is: 'unreadable', stored: '{', age: 0, online: true, force: false, ttl: 10, from: 'backend' },
  ])('$is: answered by $from', async ({ path = 'menu', stored, age, online, force, ttl, from }) => {
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    // Builds the client directly instead of through `start`, because the network state and the
    // lifetime have to be set before the app settles. The key is made of organization, path and
    // the request as JSON.
    const client = startBackendClient({ [`org_${path}_{}`]: stored ?? entry(age) });
    client.network.connected = online;
    const helper = TestBed.inject(ApiHelperService);
    if (ttl) {
      TestBed.inject(AppSettingsStateService).setData({ cache_ttl: ttl });
    }
    await vi.advanceTimersByTimeAsync(50);

    const answer = helper.postCached<ApiResponse & { from: string }>({ url: path, requestData: {}, force });
    await vi.advanceTimersByTimeAsync(10);
    // `match` accepts that nothing was sent, which is right for the rows answered from the store;
    // `expectOne` would throw there.
    client.http.match(`${API}${path}`).forEach((sent) => sent.flush({ success: true, from: 'backend' }));
    expect((await answer).from).toBe(from);
  });

  it.each([
    { expired_at: '2999-01-01 00:00:00', from: 'store' },
    { expired_at: '2020-01-01 00:00:00', from: 'backend' },
  ])(
    'give a till code valid until $expired_at from the $from, even offline',
    async ({ expired_at, from }) => {
      // The entry was stored just now and the lifetime is 10, so only `expired_at` can rule it
      // out. The code of 2020 is therefore requested anew even though the network reports no
      // connection.
      const response = { success: true, from: 'store', list: [{ type: 3, order_code: '1', expired_at }] };
      const request = { card_payment: false };
      const client = startBackendClient({
        [`org_order-code-generate_${JSON.stringify(request)}`]: JSON.stringify({
          cacheStart: Date.now(),
          response,
        }),
      });
      client.network.connected = false;
      const api = TestBed.inject(ApiService);
      TestBed.inject(AppSettingsStateService).setData({ cache_ttl: 10 });
      await vi.advanceTimersByTimeAsync(50);

      const answer = api.generateCode(request, true);
      await vi.advanceTimersByTimeAsync(10);
      client.http
        .match(`${API}order-code-generate`)
        .forEach((sent) => sent.flush({ success: true, from: 'backend' }));
      expect(await answer).toMatchObject({ from });
    },
  );

  it.each([
    ['a refusal drops', { success: false }, undefined, 0],
    ['a lost connection keeps', {}, { status: 502, statusText: 'no' }, 2],
  ])('%s the stored till code', async (_case, answer, status, kept) => {
    const { http, device } = await start(SIGNED_IN);
    const api = TestBed.inject(ApiService);
    // The first round fills the store, which takes two keys, and the second brings the answer
    // under test. A refusal removes both keys, while a 502 leaves both.
    for (const [body, init] of [[{ success: true, order_code: '1' }], [answer, status]] as const) {
      // The 502 rejects this call, and without the `catch` it would surface as an unhandled
      // rejection.
      void api.generateCode({ card_payment: false }, true).catch(() => undefined);
      await vi.advanceTimersByTimeAsync(10);
      http.expectOne(`${API}order-code-generate`).flush(body, init);
      await vi.advanceTimersByTimeAsync(10);
    }
    expect(Object.keys(device.stored).filter((key) => key.includes('order-code'))).toHaveLength(kept);
  });

  it('of "app-start" make room for the newest, and for nothing else', async () => {
    const { http, device } = await start({
      ...SIGNED_IN,
      'org_app-start_{"app_version":"3.0.0"}': entry(5),
      'org_app-start_style': 'style',
      'other_app-start_{}': 'another organization',
    });
    const request = { app_version: '3.1.0' } as AppStartRequest;
    void TestBed.inject(ApiService).appStart(request, true);
    await vi.advanceTimersByTimeAsync(10);
    http.expectOne(`${API}app-start`).flush({ success: true });
    await vi.advanceTimersByTimeAsync(10);
    // The answer for version 3.0.0 is gone. `org_app-start_style` has no request in its key and
    // the `other_` entry belongs to another organization, so both stay. The new answer is kept
    // twice, under its request and under the bare path.
    expect(Object.keys(device.stored).filter((key) => key.includes('app-start'))).toEqual([
      'org_app-start_style',
      'other_app-start_{}',
      'org_app-start_{"app_version":"3.1.0"}',
      'org_app-start',
    ]);
  });

  it('of the public web build are kept without the session, which a link may have brought', async () => {
    pageGlobals.WEB_MO = true;
    const { http, device } = await start({ org_token: 'shown' });
    void TestBed.inject(ApiService).appStart({ token: 'shown' } as AppStartRequest, true);
    await vi.advanceTimersByTimeAsync(10);
    http.expectOne(`${API}app-start`).flush({ success: true });
    await vi.advanceTimersByTimeAsync(10);
    // The request carried the token `shown`, but the key holds an empty one, so the session can't
    // be read from the names of stored entries.
    expect(Object.keys(device.stored)).toContain('org_app-start_{"token":""}');
  });

  it('of "app-start" serve offline after a turn of the phone and an update of its system', async () => {
    // Only the entry under the bare path exists, so the system version and width in the request
    // can't make the lookup miss. It has no `cacheStart` around it, unlike the entries kept by
    // request.
    const { http } = await start({
      ...SIGNED_IN,
      'org_app-start': '{"success":true,"app_variables":{"a":"A"}}',
    });
    const request = { os_version: '18', width: 844 } as AppStartRequest;
    // The clock isn't advanced here, so the stored answer has to arrive without waiting for a
    // timer.
    const settings = await TestBed.inject(ApiService).appStart(request, false);
    expect(settings.app_variables).toEqual({ a: 'A' });
    http.expectNone(`${API}app-start`);
  });

  it('hold menus for one order time only', async () => {
    const { http, device } = await start({ ...SIGNED_IN, 'org_main-page_{}': '{}' });
    // A menu for a new order time pushes out those of the earlier one: the entry without a time
    // goes at 10:00, and that of 10:00 goes at 11:00. The last two differ only in category and
    // stay side by side.
    for (const [order_time, category_id] of [
      [null, '1'],
      ['2026-01-02T10:00:00', '1'],
      ['2026-01-02T11:00:00', '1'],
      ['2026-01-02T11:00:00', '2'],
    ] as const) {
      const answer = TestBed.inject(ApiService).shopProductListPage({ order_time, category_id }, true);
      await vi.advanceTimersByTimeAsync(10);
      http
        .expectOne(`${API}shop-product-list-page`)
        .flush({ success: true, category: { id: category_id }, category_list: [], product_list: [] });
      await answer;
      await vi.advanceTimersByTimeAsync(10);
    }
    // Keeps only keys that end in a request, which leaves out the session entries.
    const answers = Object.keys(device.stored).filter((key) => key.includes('_{'));
    expect(answers.map((key) => key.replace('org_', ''))).toEqual([
      'main-page_{}',
      'shop-product-list-page_{"order_time":"2026-01-02T11:00:00","category_id":"1"}',
      'shop-product-list-page_{"order_time":"2026-01-02T11:00:00","category_id":"2"}',
    ]);
  });

  it('hold an answer as it came, and never one for a buyer who has signed out meanwhile', async () => {
    const { http, device } = await start(SIGNED_IN);
    const api = TestBed.inject(ApiService);
    const page = { success: true, blocks: [{ type: 'widget', widget_hash: 'a' }] };

    const first = api.mainPage({});
    await vi.advanceTimersByTimeAsync(10);
    http.expectOne(`${API}main-page`).flush(page);
    // The caller alters its answer as soon as it arrives; the stored blocks must still be those
    // that the backend sent.
    (await first).blocks.push({ type: 'widget', widget_hash: 'added later' });
    await vi.advanceTimersByTimeAsync(10);
    expect(JSON.parse(device.stored['org_main-page_{}'] ?? '').response.blocks).toEqual(page.blocks);

    const late = api.buyerInfo(true);
    await vi.advanceTimersByTimeAsync(10);
    // Logout may wait for timers, and awaiting it alone would then hang on the stopped clock, so
    // time moves alongside it.
    await Promise.all([TestBed.inject(AuthService).logout(), vi.advanceTimersByTimeAsync(10)]);
    http.expectOne(`${API}buyer-info`).flush({ success: true, phone: '79000000001' });
    await late;
    await vi.advanceTimersByTimeAsync(10);
    // The late answer reached its caller but left no entry, and the main page stored before the
    // logout is gone too. The pattern is case-sensitive, so the login flag with its capital B
    // doesn't count.
    expect(Object.keys(device.stored).filter((key) => /buyer|main/.test(key))).toEqual([]);
  });
});

it('sends the session, the build and the device with every request, and a body only when there is one', async () => {
  const { http } = await start({ org_token: 'session' });
  void TestBed.inject(ApiService).unreadMessages();
  const { request } = http.expectOne(`${API}unread-messages`);
  // This call passes no data, and the body is then null rather than an empty object.
  expect(request.body).toBeNull();
  expect(request.headers.get('Authorization')).toBe('session');
  expect(request.headers.get('OrganizationId')).toBe('org');
  expect(request.headers.get('AppVersion')).toBe('3.1.0');
  expect(request.headers.get('OsPlatform')).toBe('android');
  expect(request.headers.get('OsVersion')).toBe('14');
});
