import { expect, type Locator, type Page } from '@playwright/test';

/** The pop-up on top of the app. */
export class Widget {
  private readonly root: Locator;

  constructor(private readonly page: Page) {
    this.root = page.locator('zentor-widget');
  }

  button(name: string): Locator {
    return this.root.getByRole('button', { name, exact: true });
  }

  field(name: string): Locator {
    return this.root.getByRole('textbox', { name });
  }

  text(text: string): Locator {
    return this.root.getByText(text);
  }

  /** Asks the engine itself, as the app does for the tracker. */
  async show(hash: string): Promise<void> {
    interface Engine {
      ecom?: { widget?: { show(hash: string): void } };
    }
    await this.page.waitForFunction(() => (window as Engine).ecom?.widget);
    await this.page.evaluate((wanted) => (window as Engine).ecom?.widget?.show(wanted), hash);
  }

  /** Nothing of a pop-up outlives it. */
  async expectGone(): Promise<void> {
    await expect(this.root.locator('> :not(link)')).toHaveCount(0);
    await expect(this.page.locator('body')).not.toHaveClass(/widget-no-scroll/);
  }
}
