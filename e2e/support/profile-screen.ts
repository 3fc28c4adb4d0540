/*
 * Gives tests the buyer's name, addresses, cards and controls on the profile that isn't marked
 * hidden. Locators are looked up anew at each use, so they stay good when the view switches
 * between tiles and tabs.
 */
import type { Locator, Page } from '@playwright/test';

/** The buyer's profile: tiles, or one of its tabs. */
export class ProfileScreen {
  readonly screen: Locator;
  readonly name: Locator;
  readonly addresses: Locator;
  readonly cards: Locator;

  constructor(private readonly page: Page) {
    this.screen = page.locator('kvr-profile-view:not(.ion-page-hidden)');
    this.name = this.screen.locator('app-user-info h1');
    this.addresses = this.screen.locator('app-addresses-list li');
    this.cards = this.screen.locator('app-card-list li');
  }

  button(name: string | RegExp): Locator {
    return this.screen.getByRole('button', { name });
  }

  field(name: string): Locator {
    return this.screen.getByRole('textbox', { name });
  }

  async toggleTabs(): Promise<void> {
    await this.screen.locator('[data-action="edit-profile"]').tap();
  }

  async openTab(name: string): Promise<void> {
    await this.screen.getByRole('tab', { name }).tap();
  }

  /** Where the button was, something else may lie by the second tap. */
  async doubleTap(button: Locator): Promise<void> {
    // The trial waits until the button is visible, still and uncovered but doesn't tap, so the box
    // is measured where the button comes to rest.
    await button.tap({ trial: true });
    const { x, y, width, height } = (await button.boundingBox())!;
    await this.page.touchscreen.tap(x + width / 2, y + height / 2);
    await this.page.waitForTimeout(150);
    await this.page.touchscreen.tap(x + width / 2, y + height / 2);
  }

  /**
   * The question is sought on the whole page, not within the profile, and the exact name keeps
   * longer labels that contain the same letters from matching.
   */
  async signOut(): Promise<void> {
    await this.button('Выйти').tap();
    await this.page.getByRole('button', { name: 'Да', exact: true }).tap();
  }
}
