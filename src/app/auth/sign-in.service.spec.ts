/*
 * Runs the real sign-in service and its follow-up steps against mocked neighbours and checks
 * order, outcome and stored record. A shared log shows which steps were reached, while a map plays
 * the device store and keeps text, as the service expects to parse it. Each test builds its own
 * set, signs in or asks for a code, then looks at the result, the log or the map. Tests of waiting
 * and age replace the clock first.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../backend/api.service';
import { AuthService } from '../backend/auth.service';
import { CartKeeperService } from '../ordering/cart/cart-keeper.service';
import { CartStore } from '../ordering/cart/cart.store';
import { OfflineStageService } from '../ordering/till-code/offline-stage.service';
import { OrderCodeService } from '../ordering/till-code/order-code.service';
import { OrderStateService } from '../ordering/table/order-state.service';
import { StorageService } from '../core/storage/storage.service';
import { MainMenuService } from '../navigation/main-menu.service';
import { SignInService } from './sign-in.service';

/** The service with everything around it noting in `done` that it was called. */
function setUp(failing?: string, lastPhone?: string) {
  const done: string[] = [];
  // Notes the step before it may throw, so a failing step still shows up in the order that a test
  // expects.
  const step = (name: string) => async () => {
    done.push(name);
    if (name === failing) {
      throw new Error(`${name} failed`);
    }
  };
  const stored = new Map<string, unknown>();
  // The provider below spreads this object but keeps the same mock functions, so a rejection
  // queued on `api.authLogin` reaches the service.
  const api = { authLogin: vi.fn(step('auth-login')), authRegister: vi.fn(step('auth-register')) };
  const setOrderId = vi.fn();
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(ApiService, { ...api, sendRegisterConfirmationCode: step('code') }),
      provide(StorageService, {
        get: async (key: string) => ({ value: stored.get(key) }),
        set: async (key: string, value: unknown) => stored.set(key, JSON.stringify(value)),
        remove: async (key: string) => stored.delete(key),
      }),
      provide(OrderStateService, { setOrderId }),
      provide(OfflineStageService, { cacheOfflineData: step('offline data') }),
      provide(AuthService, {
        login: (phone: string) => {
          done.push('signed in');
          return phone !== lastPhone;
        },
        passLoginToZentor: step('tracker'),
      }),
      provide(CartStore, { cityId: () => 'spb' }),
      provide(CartKeeperService, { settleEarlierOrder: () => done.push('last order') }),
      provide(MainMenuService, { callApiMainMenu: step('menus') }),
      provide(OrderCodeService, { getNewOfflineOrderCode: step('till code') }),
    ],
  });
  return { done, stored, api, setOrderId, signIn: TestBed.inject(SignInService) };
}

afterEach(() => vi.useRealTimers());

it.each(['offline data', 'tracker', 'menus', 'till code', 'nothing'])(
  'signs in, whatever becomes of the preparations: %s fails',
  async (failing) => {
    // Each failed preparation is logged by the follow-up instead of being thrown, which would
    // clutter the test output.
    vi.spyOn(console, 'error').mockReturnValue();
    const { done, stored, signIn } = setUp(failing);
    await signIn.requestCode('79001234567');
    expect(await signIn.login('79001234567', '111')).toBe(true);
    // The slice drops the `code` entry of `requestCode`. The till code is not awaited by the
    // follow-up, yet it is in the list because its step notes itself synchronously when called.
    expect(done.slice(1)).toEqual([
      'auth-login',
      'offline data',
      'signed in',
      'last order',
      'tracker',
      'menus',
      'till code',
    ]);
    expect(stored.size).toBe(0);
  },
);

it.each([
  ['79001234567', []],
  ['79007654321', [['']]],
])('after a session that ended at a table, the order there stays its buyer’s: %s', async (phone, changes) => {
  // The mocked login returns false only for this phone, which is how the follow-up learns that the
  // buyer is the same. So the first row leaves the order id alone and the second clears it once
  // with an empty text.
  const { setOrderId, signIn } = setUp(undefined, '79001234567');
  await signIn.login(phone, '111');
  expect(setOrderId.mock.calls).toEqual(changes);
});

it('lets nobody wait long for preparations that never end', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
  const { done, signIn } = setUp();
  const never = () => new Promise<never>(() => undefined);
  // Replacing the methods after `setUp` still works, since the follow-up looks them up when it
  // calls them.
  TestBed.inject(OfflineStageService).cacheOfflineData = never;
  TestBed.inject(MainMenuService).callApiMainMenu = never;
  const login = signIn.login('79001234567', '111');
  // Two steps hang here, yet 5 seconds are enough, because one timer is shared by the whole run.
  // With a timer for each step this would take 10 seconds.
  await vi.advanceTimersByTimeAsync(5000);
  expect(await login).toBe(true);
  expect(done).toContain('signed in');
});

it('tells an unknown buyer from a refusal', async () => {
  const { done, api, signIn } = setUp();
  api.authLogin.mockRejectedValueOnce({ error_description: 'Покупатель не найден' });
  expect(await signIn.login('79001234567', '111')).toBe(false);
  const refusal = { error_description: 'Неверный код' };
  api.authLogin.mockRejectedValueOnce(refusal);
  await expect(signIn.login('79001234567', '222')).rejects.toBe(refusal);
  // The queued rejections replace the logging mock for one call each, so an empty log means that
  // no follow-up step ran after either answer.
  expect(done).toEqual([]);
});

it.each([
  ['lost', { error_description: 'Нет связи', url: '/auth-login' }, true],
  ['a refusal', { success: false, error_description: 'Неверный код' }, false],
])('the answer is %s: whether the code may be used up', async (_case, failure, isInDoubt) => {
  const { api, signIn } = setUp();
  for (const send of [api.authLogin, api.authRegister]) {
    send.mockRejectedValueOnce(failure);
  }
  await expect(signIn.login('79001234567', '111')).rejects.toBe(failure);
  expect(signIn.isCodeInDoubt()).toBe(isInDoubt);
  // A new code clears the doubt left by the login, so the check after `register` can't pass on an
  // old value.
  await signIn.requestCode('79001234567');
  expect(signIn.isCodeInDoubt()).toBe(false);
  await expect(signIn.register({ phone: '79001234567', code: '111' }, true)).rejects.toBe(failure);
  expect(signIn.isCodeInDoubt()).toBe(isInDoubt);
});

it.each([
  { seconds: 0, isFresh: true },
  { seconds: 59.5, isFresh: true },
  { seconds: 60, isFresh: true },
  { seconds: 60.1, isFresh: false },
  // The phone's clock was set back.
  { seconds: -3600, isFresh: false },
])('a code request that is $seconds s old counts as fresh: $isFresh', async ({ seconds, isFresh }) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const { signIn } = setUp();
  const authTimeMs = await signIn.requestCode('79001234567');
  // Ages are rounded up to whole seconds: 59.5 becomes 60 and is fresh, 60.1 becomes 61 and is
  // not. A negative age counts as unreadable.
  vi.setSystemTime(Number(authTimeMs) + seconds * 1000);
  expect(await signIn.freshRequest()).toEqual(isFresh ? { phone: '79001234567', authTimeMs } : undefined);
});

// The first two records fail to parse and `null` has no phone. The last one parses, but without a
// time its age is NaN, which is never within the wait.
it.each([undefined, '{', 'null', '{"phone":"79001234567"}'])(
  'a record of %s is none at all',
  async (record) => {
    const { stored, signIn } = setUp();
    stored.set('authRestriction', record);
    expect(await signIn.freshRequest()).toBeUndefined();
  },
);
