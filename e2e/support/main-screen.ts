/*
 * Finds parts of the home screen and draws a finger over it. The locators start from the app-main
 * that isn't marked hidden, so a copy lying under another page doesn't match. Gestures are sent as
 * raw touch events over a devtools session, which only Chromium browsers offer.
 */
import type { Locator, Page } from '@playwright/test';

/** The home screen. */
export class MainScreen {
  private readonly screen: Locator;
  readonly card: Locator;
  readonly banners: Locator;

  constructor(private readonly page: Page) {
    this.screen = page.locator('app-main:not(.ion-page-hidden)');
    this.card = this.screen.locator('main-page-block-card');
    this.banners = this.screen.locator('main-page-block-image-slider').first();
  }

  button(name: string): Locator {
    return this.screen.getByRole('button', { name, exact: true });
  }

  /** Draws a finger over the screen and lets go. */
  async drag(from: [x: number, y: number], to: [x: number, y: number]): Promise<void> {
    // While the app fades in, its cover takes the touches.
    await this.page.getByRole('status', { name: 'Загрузка' }).waitFor({ state: 'hidden' });
    const touch = await this.page.context().newCDPSession(this.page);
    const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: [number, number][]) =>
      touch.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: points.map(([x, y]) => ({ x, y })),
      });
    // The moves are even: the 220 pixels of pullToRefresh make about 18 a step, from y = 218.3 to
    // exactly 420, where `part` is 1.
    const steps = 12;
    await send('touchStart', from);
    for (let step = 1; step <= steps; step++) {
      const part = step / steps;
      await send('touchMove', [from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part]);
    }
    // No points are passed, so `touchPoints` is empty: the protocol wants it so once the last
    // finger is lifted.
    await send('touchEnd');
    await touch.detach();
  }

  pullToRefresh(): Promise<void> {
    return this.drag([195, 200], [195, 420]);
  }
}
