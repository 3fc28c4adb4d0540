import { type Locator, type Page, expect } from '@playwright/test';

/** The sheets of the sign-in, one after another. */
export class SignIn {
  readonly phone: Locator;
  readonly code: Locator;
  readonly form: Locator;
  readonly child: Locator;

  constructor(private readonly page: Page) {
    this.phone = page.getByRole('textbox', { name: 'Номер телефона' });
    this.code = page.getByRole('textbox', { name: 'Код подтверждения' });
    this.form = page.locator('app-registration-page');
    this.child = page.locator('app-add-children-modal');
  }

  /** Types without touching the field first: the keyboard has to be open by itself. */
  async typePhone(phone: string): Promise<void> {
    await expect(this.phone).toBeFocused();
    await this.page.keyboard.type(phone);
    await this.page.locator('#confirm-auth-button').getByRole('button', { name: 'Далее' }).click();
  }

  async typeCode(code: string): Promise<void> {
    await expect(this.code).toBeFocused();
    await this.page.keyboard.type(code);
    await this.page.getByRole('button', { name: 'Войти', exact: true }).last().click();
  }

  /** Reads a notice and puts it away. */
  async agreeTo(notice: string): Promise<void> {
    await expect(this.page.locator('ion-alert')).toContainText(notice);
    await this.page.getByRole('button', { name: 'OK' }).click();
    await expect(this.page.locator('ion-alert')).toHaveCount(0);
  }

  async expectClosed(): Promise<void> {
    await expect(this.page.locator('ion-modal')).toHaveCount(0);
  }
}
