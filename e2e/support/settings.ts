import type { Page } from '@playwright/test';

/** Lets the backend set the app up in another way; `moment` holds its answer back. */
export async function changeSettings(page: Page, changes: object, moment?: Promise<void>): Promise<void> {
  await page.route('**/api/app-start', async (route) => {
    await moment;
    const answer = (await (await route.fetch()).json()) as { app_settings: object };
    const app_settings = { ...answer.app_settings, ...changes };
    await route.fulfill({ json: { ...answer, app_settings } });
  });
}
