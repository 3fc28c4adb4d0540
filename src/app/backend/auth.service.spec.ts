/*
 * Exercises the buyer's session against a device whose stored entries each test seeds and
 * afterwards compares as a whole, so an entry too many fails as surely as a missing one. The tests
 * cover the first start, previews, sign-in, sign-out and the reload. A restart of the app is
 * played by resetting the TestBed and starting again from what the previous device had stored.
 */
import { TestBed } from '@angular/core/testing';
import { startBackendClient } from '../../testing/backend-client';
import { PreviewContextService } from '../core/start/preview-context.service';
import { SettingsService } from '../core/storage/settings.service';
import { StorageService } from '../core/storage/storage.service';
import { AuthService } from './auth.service';
import { RestartService } from './restart.service';

/**
 * Initialises the preview context before `AuthService` is requested, and returns only once that is
 * ready. Tests get the client's doubles, such as `device` and `nav`, together with `auth`.
 */
async function start(stored: Record<string, string> = {}) {
  const client = startBackendClient(stored);
  await TestBed.inject(PreviewContextService).doInit();
  const auth = TestBed.inject(AuthService);
  await auth.ready();
  return { ...client, auth };
}

it('makes a session of its own at the first start and keeps it', async () => {
  const { auth, device } = await start();
  expect(auth.isLogged()).toBe(false);
  // Polls, because the writes to the device need not be finished when `ready()` resolves.
  await vi.waitFor(() =>
    expect(device.stored).toEqual({ org_token: auth.getToken(), org_isClientBuyerLogin: 'false' }),
  );
  // Fits a UUID with its hyphens as well as 32 bare hex digits.
  expect(auth.getToken()).toMatch(/^[\da-f-]{32,}$/);
});

it("shows a previewed buyer nothing of the device's own, nor the other way round", async () => {
  // Holds entries with the "org_" prefix and one without, since a preview must hide both kinds.
  const own = {
    org_token: 'own',
    org_isClientBuyerLogin: 'true',
    org_cart: 'own cart',
    'org_buyer-info': 'own name',
    codeTemplateHtml: 'own codes',
  };
  // Injects anew at each call; services fetched once outside would belong to a module that has
  // since been reset.
  const seen = async () => {
    const storage = TestBed.inject(StorageService);
    const cart = TestBed.inject(SettingsService).get('cart');
    return [cart, (await storage.get('org_buyer-info')).value, (await storage.get('codeTemplateHtml')).value];
  };

  const preview = await start({ ...own, mobile_norr_t: 'shown' });
  expect([preview.auth.isLogged(), preview.auth.getToken()]).toEqual([true, 'shown']);
  expect(await seen()).toEqual([undefined, undefined, undefined]);
  TestBed.inject(SettingsService).set('cart', 'shown cart');
  await TestBed.inject(StorageService).set('codeTemplateHtml', 'shown codes');

  // Drops all service instances, so the next start knows only what reached the device.
  TestBed.resetTestingModule();
  const again = await start(preview.device.stored);
  expect(await seen()).toEqual(['shown cart', undefined, 'shown codes']);
  await again.auth.logout();
  expect(again.auth.isLogged()).toBe(false);

  TestBed.resetTestingModule();
  const { auth, device } = await start(again.device.stored);
  // Signing out of the preview ends that session alone: the device's own buyer is still signed in,
  // and no entry of the preview is left.
  expect([auth.isLogged(), auth.getToken()]).toEqual([true, 'own']);
  expect(await seen()).toEqual(['own cart', 'own name', 'own codes']);
  expect(device.stored).toEqual(own);
});

it.each<[string, stored: Record<string, string>, kept?: Record<string, string>]>([
  ['when he signs out', { org_isClientBuyerLogin: 'true', org_cart: '{}', org_unansweredGifts: '["7900"]' }],
  [
    'that an earlier version has left behind',
    { org_isClientBuyerLogin: 'false' },
    { 'org_main-page_{}': '{}' },
  ],
])('forgets everything of the buyer %s', async (_, stored, kept) => {
  const { auth, device } = await start({
    ...stored,
    org_token: 'own',
    org_isFirstEnter: 'two',
    org_lastDeliveryAddresses: '{}',
    org_lastSalePoints: '{}',
    'org_app-start': '{}',
    'org_app-start_{}': '{}',
    'org_buyer-info': '{}',
    'org_buyer-info_{}': '{}',
    'org_main-page_{}': '{}',
    'org_referral-code-invite_{}': '{}',
    codeTemplateHtml: '[]',
    country: '{}',
  });
  // In the second case nobody is signed in, so no sign-out runs and the start itself has to clear
  // the leftovers. The main page's answer stays there, while a sign-out removes it.
  if (auth.isLogged()) {
    await auth.logout();
  }
  // The token outlives the buyer: the session goes on under it as a guest's.
  expect(auth.getToken()).toBe('own');
  await vi.waitFor(() =>
    expect(device.stored).toEqual({
      org_token: 'own',
      org_isClientBuyerLogin: 'false',
      org_isFirstEnter: 'two',
      'org_app-start': '{}',
      'org_app-start_{}': '{}',
      country: '{}',
      ...kept,
    }),
  );
});

it.each([
  { case: 'signs in', signsIn: true, answer: true, result: true },
  { case: 'closes the sheet', signsIn: false, answer: undefined, result: undefined },
  { case: 'has the sheet open already', signsIn: false, answer: {}, result: undefined },
])('offers the sign-in: the buyer $case', async ({ signsIn, answer, result }) => {
  const { auth, nav } = await start();
  // Signs in before the sheet's promise resolves, as a buyer would do with the sheet still open.
  nav.openModal.mockImplementation(async () => {
    if (signsIn) {
      auth.login('79000000001');
    }
    return answer;
  });
  expect(await auth.suggestLoginIfUnlogged(true)).toBe(result);
  expect(nav.main).toHaveBeenCalledTimes(1);
});

it('knows another buyer by his phone, also after a session that has ended', async () => {
  const { auth } = await start({ org_buyerPhone: '79000000001' });
  // The calls run in order and each remembers its phone: 01 matches the stored one, 02 differs and
  // gives true, and the second 02 matches the first.
  expect(['79000000001', '79000000002', '79000000002'].map((phone) => auth.login(phone))).toEqual([
    false,
    true,
    false,
  ]);
});

it('reloads once and shows only the first message', async () => {
  const { auth, nav, alerts } = await start({ org_token: 'own' });
  alerts.alert.mockResolvedValue(true);
  // Faked only after the start, which therefore runs on real time.
  vi.useFakeTimers();
  // Neither call is awaited, so the second arrives while the first is still under way.
  void auth.logoutWithReload('Первое');
  void auth.logoutWithReload('Второе');
  await vi.advanceTimersByTimeAsync(1000);
  vi.useRealTimers();
  expect(alerts.alert.mock.calls).toEqual([['Ошибка', 'Первое']]);
  expect(nav.mainWithReload).toHaveBeenCalledTimes(1);
});

it('stores nothing of the buyer after his sign-out, but lets an order that waits for him go on', async () => {
  const phone = { org_token: 'own', org_isClientBuyerLogin: 'true', org_buyerPhone: '79000000001' };
  const { device } = await start(phone);
  const [storage, settings] = [TestBed.inject(StorageService), TestBed.inject(SettingsService)];
  // Builds the stored form of an order; only the step differs between "sent" and "accepted".
  const order = (is: string) => JSON.stringify({ since: 1, step: { is } });
  settings.set('unfinishedOrder', order('sent'));
  await TestBed.inject(RestartService).restart(undefined, true);

  // Answers that were on their way
  settings.set('lastDeliveryAddresses', '{}');
  // The last addresses, sale points and order codes are missing from the expected store below,
  // whereas the waiting order still moves from "sent" to "accepted".
  settings.set('lastSalePoints', '{}');
  settings.set('unfinishedOrder', order('accepted'));
  await storage.set('codeTemplateHtml', [{ order_code: '1' }]);
  await storage.set('org_order-code-generate', '{}');
  await storage.set('country', 'RU');
  // What everybody sees
  await storage.set('org_main-menu_{}', '{}');
  expect(device.stored).toEqual({
    ...phone,
    org_isClientBuyerLogin: 'false',
    org_unfinishedOrder: order('accepted'),
    country: 'RU',
    'org_main-menu_{}': '{}',
  });
});
