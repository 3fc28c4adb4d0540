import { TestBed } from '@angular/core/testing';
import { startBackendClient } from '../../testing/backend-client';
import { PreviewContextService } from '../core/start/preview-context.service';
import { AuthService } from './auth.service';

async function start(stored: Record<string, string> = {}, previewToken?: string) {
  const client = startBackendClient(stored);
  TestBed.inject(PreviewContextService).envParams.t = previewToken;
  const auth = TestBed.inject(AuthService);
  await auth.ready();
  return { ...client, auth };
}

it('makes a session of its own at the first start and keeps it', async () => {
  const { auth, device } = await start();
  expect(auth.isLogged()).toBe(false);
  await vi.waitFor(() =>
    expect(device.stored).toEqual({ org_token: auth.getToken(), org_isClientBuyerLogin: 'false' }),
  );
  expect(auth.getToken()).toMatch(/^[\da-f-]{32,}$/);
});

it("leaves the device's own session alone while a preview runs", async () => {
  const stored = { org_token: 'own', org_isClientBuyerLogin: 'false' };
  const { auth, device } = await start({ ...stored, mobile_norr_t: 'shown' }, 'shown');
  expect([auth.isLogged(), auth.getToken()]).toEqual([true, 'shown']);
  await auth.logout();
  expect(auth.isLogged()).toBe(false);
  expect(device.stored).toEqual(stored);
});

it('forgets everything of the buyer when he signs out', async () => {
  const { auth, device } = await start({
    org_token: 'own',
    org_isClientBuyerLogin: 'true',
    org_cart: '{}',
    org_isFirstEnter: 'two',
    'org_app-start': '{}',
    'org_app-start_{}': '{}',
    'org_buyer-info': '{}',
    'org_buyer-info_{}': '{}',
    'org_referral-code-invite_{}': '{}',
    codeTemplateHtml: '[]',
    country: '{}',
  });
  await auth.logout();
  expect(auth.getToken()).toBe('own');
  expect(device.stored).toEqual({
    org_token: 'own',
    org_isClientBuyerLogin: 'false',
    org_isFirstEnter: 'two',
    'org_app-start': '{}',
    'org_app-start_{}': '{}',
    country: '{}',
  });
});

it.each([
  { case: 'signs in', signsIn: true, answer: true, result: true },
  { case: 'closes the sheet', signsIn: false, answer: undefined, result: undefined },
  { case: 'has the sheet open already', signsIn: false, answer: {}, result: undefined },
])('offers the sign-in: the buyer $case', async ({ signsIn, answer, result }) => {
  const { auth, nav } = await start();
  nav.openModal.mockImplementation(async () => {
    if (signsIn) {
      auth.login();
    }
    return answer;
  });
  expect(await auth.suggestLoginIfUnlogged(true)).toBe(result);
  expect(nav.main).toHaveBeenCalledTimes(1);
});

it('reloads once and shows only the first message', async () => {
  const { auth, nav, alerts } = await start({ org_token: 'own' });
  vi.useFakeTimers();
  void auth.logoutWithReload('Первое');
  void auth.logoutWithReload('Второе');
  await vi.advanceTimersByTimeAsync(1000);
  vi.useRealTimers();
  expect(alerts.notice.mock.calls).toEqual([['Ошибка', 'Первое']]);
  expect(nav.mainWithReload).toHaveBeenCalledTimes(1);
});
