/*
 * Drives services by hand under fake timers, to check when doInit runs and what is logged about
 * those that are late or failed. Here doInit only counts, so a service stays unsettled until the
 * test calls finish or fail.
 */
import { InitializableService, type Readiness } from './initializable.service';

class SlowService extends InitializableService {
  starts = 0;

  override doInit(): void {
    this.starts++;
  }

  finish(): void {
    this.initResolve();
  }

  fail(): void {
    this.initReject(new Error('no network'));
  }
}

class FollowingService extends SlowService {
  constructor(waitFor: Readiness[]) {
    super(waitFor);
  }
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('starts by itself, and those behind it once it is ready', async () => {
  const first = new SlowService();
  const second = new FollowingService([first]);
  const free = new FollowingService([]);
  // Neither starts inside its constructor: first waits for a timeout of zero, free for the promise
  // of an empty list.
  expect([first.starts, free.starts]).toEqual([0, 0]);

  await vi.advanceTimersByTimeAsync(0);
  expect([first.starts, second.starts, free.starts]).toEqual([1, 0, 1]);
  first.finish();
  await vi.advanceTimersByTimeAsync(0);
  expect(second.starts).toBe(1);
});

it('says which service is not ready after ten seconds', async () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => undefined);
  const [quick, slow, failed] = [new SlowService(), new SlowService(), new SlowService()];
  const behind = new FollowingService([failed]);
  failed.fail();
  await expect(failed.ready()).rejects.toThrow('no network');
  quick.finish();
  await vi.advanceTimersByTimeAsync(10_000);
  // The report at ten seconds has been made by now, so finishing no longer keeps slow out of the
  // log.
  slow.finish();

  expect(behind.starts).toBe(0);
  expect(log.mock.calls.map(([text]) => text)).toEqual([
    'SlowService init wait',
    'SlowService init rejected',
    'FollowingService init wait',
  ]);
});
