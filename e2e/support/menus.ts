import type { Locator, Page } from '@playwright/test';

/** The page on screen, with its menus and the ways back from it. */
export class Menus {
  /** Pages beneath it stay in the document, hidden. */
  readonly current: Locator;

  constructor(private readonly page: Page) {
    this.current = page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)');
  }

  tab(title: string): Locator {
    return this.current.locator('app-bottom-menu').getByRole('button', { name: title, exact: true });
  }

  async chooseAside(title: string): Promise<void> {
    await this.current.locator('app-menu-button').click();
    await this.page.locator('ion-menu').getByRole('button', { name: title, exact: true }).click();
  }

  /** The phone's own back button. */
  async goBack(): Promise<void> {
    await this.page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  }
}
