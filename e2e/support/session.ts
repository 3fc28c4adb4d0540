import type { APIRequestContext } from '@playwright/test';

/** A buyer with a full history. */
const REGULAR = '79000000001';

/**
 * Signs a buyer in at the backend, city included, or registers a new one; returns the start address of an app that
 * goes on with that session.
 */
export async function startSignedIn(
  api: APIRequestContext,
  phone = REGULAR,
  city_id = 'spb',
): Promise<string> {
  const token = crypto.randomUUID();
  const globals = await (await api.get('/env.js')).text();
  const OrganizationId = /"ORGANIZATION_ID":"([^"]+)"/.exec(globals)?.[1] ?? '';
  const post = (path: string, data: object) =>
    api.post(`/api/${path}`, { data, headers: { Authorization: token, OrganizationId } });
  await post('send-register-confirmation-code', { phone });
  const login = await post('auth-login', { phone, code: '111' });
  if (!((await login.json()) as { success: boolean }).success) {
    await post('auth-register', { phone, code: '111', name: 'Тимур' });
  }
  await post('set-state', { items: { city_id } });
  return `/?t=${token}`;
}
