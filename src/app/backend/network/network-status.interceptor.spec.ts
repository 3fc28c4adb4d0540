/*
 * Checks which network statuses follow one another when backend answers come quick, late or
 * broken, and when the device loses its connection. `start` collects the statuses and returns
 * `send`, which lets seconds pass on the fake clock before it answers the request. The expected
 * lists begin with `Ok`, the store's default, which a subscriber gets at once.
 */
import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { API, startBackendClient } from '../../../testing/backend-client';
import { NetworkStateService } from './network-state.service';
import { NetworkStatus } from '../../platform/network-status';

/**
 * Renamed, so that the global `Error` isn't shadowed.
 */
const { Ok, Slow, Error: Lost } = NetworkStatus;

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/** Statuses after the first one, as they follow each other. */
function start() {
  const { http, network } = startBackendClient();
  const seen: NetworkStatus[] = [];
  TestBed.inject(NetworkStateService)
    .networkStatus()
    .subscribe((status) => seen.push(status));
  const send = async (url: string, seconds: number, status = 200) => {
    TestBed.inject(HttpClient)
      .post(url, {})
      .subscribe({ error: () => undefined });
    // The clock moves before the answer is given, so that the three-second timer gets its chance
    // to fire.
    await vi.advanceTimersByTimeAsync(seconds * 1000);
    http.expectOne(url).flush({}, { status, statusText: 'answer' });
    // Updates go through a promise queue and need a moment before `seen` is complete.
    await vi.advanceTimersByTimeAsync(10);
  };
  return { network, seen, send };
}

// A 503 after 5 s leaves `Lost` standing, because a late request doesn't reset the slow flag at
// its end; after 1 s that reset brings `Ok` back.
it.each([
  ['an answer after 2 s', 2, 200, [Ok]],
  ['an answer after 4 s', 4, 200, [Ok, Slow]],
  ['a broken server after 1 s', 1, 503, [Ok, Lost, Ok]],
  ['a broken server after 5 s', 5, 503, [Ok, Slow, Lost]],
  ['a refusal', 1, 404, [Ok]],
])('%s', async (_case, seconds, status, expected) => {
  const { seen, send } = start();
  await send(`${API}main-page`, seconds, status);
  expect(seen).toEqual(expected);
});

it('stays slow until a quick answer, and follows the device', async () => {
  const { seen, send, network } = start();
  await send(`${API}main-page`, 4);
  await send(`${API}main-page`, 1);
  network.connected = false;
  network.changes.next();
  await vi.advanceTimersByTimeAsync(10);
  expect(seen).toEqual([Ok, Slow, Ok, Lost]);
});

it('leaves other servers out of it', async () => {
  const { seen, send } = start();
  await send('http://tracker/', 5, 503);
  expect(seen).toEqual([Ok]);
});
