import { expect, type Locator, type Page } from '@playwright/test';
import { Menus } from './menus';

/** The phone of a buyer who pays on the bank's page. */
export const WITHOUT_SAVED_CARDS = '79000000002';

/** The way of an order from the menu to the bank. */
export class Ordering {
  readonly current: Locator;
  readonly bank;
  readonly sheet: Locator;

  constructor(private readonly page: Page) {
    this.current = new Menus(page).current;
    this.bank = page.frameLocator('iframe[title="Страница банка"]');
    this.sheet = page.locator('ion-modal:not(.overlay-hidden)').last();
  }

  async openMenu(category: string): Promise<void> {
    await new Menus(this.page).tab('Меню').tap();
    await this.arriveAt('Меню');
    await this.current.getByText(category, { exact: true }).tap();
    await this.arriveAt(category);
  }

  /** While one page slides over another, both are there. */
  async arriveAt(title: string): Promise<void> {
    await expect(this.current.locator('ion-title').getByText(title, { exact: true })).toBeVisible();
    await expect(this.current).toHaveCount(1);
  }

  async goOn(): Promise<void> {
    await this.current.getByRole('button', { name: 'Оформить заказ' }).tap();
  }

  /** Answers the question of the first dish. */
  async haveItDelivered(): Promise<void> {
    await this.sheet.getByText('Доставка', { exact: true }).tap();
    await this.sheet.getByText('Выбрать адрес доставки').tap();
    await this.sheet.getByText('Ломоносова').tap();
    await this.sheet.getByRole('button', { name: 'Продолжить' }).tap();
  }

  /** Answers the question of the first dish. */
  async fetchIt(): Promise<void> {
    await this.sheet.getByText('Самовывоз', { exact: true }).tap();
    await this.sheet.getByText('Выбрать адрес самовывоза').tap();
    await this.sheet.getByText('На Рубинштейна').first().tap();
    await this.sheet.getByRole('button', { name: 'Продолжить' }).tap();
  }

  /** Answers the question of the first dish, and goes to the checkout. */
  async collect(): Promise<void> {
    await this.fetchIt();
    await this.checkOut();
  }

  async checkOut(): Promise<void> {
    await this.goOn();
    await this.arriveAt('Корзина');
    await this.goOn();
    await this.arriveAt('Оформление заказа');
  }

  /**
   * Taps, and once more in the same place half a second after the event has told of something new there. The page
   * counts the time itself: on a busy machine a tap from outside comes whenever it likes.
   */
  async tapTwice(button: Locator, event: string): Promise<void> {
    await button.tap({ trial: true });
    const { x, y, width, height } = (await button.boundingBox())!;
    const secondTap = this.page.evaluate(
      ([x, y, event]) =>
        new Promise<void>((resolve) => {
          const tap = () => {
            (document.elementFromPoint(x, y) as HTMLElement).click();
            resolve();
          };
          document.addEventListener(event, () => setTimeout(tap, 500), { capture: true, once: true });
        }),
      [x + width / 2, y + height / 2, event] as const,
    );
    await button.tap();
    await secondTap;
  }

  async pay(card: string): Promise<void> {
    await this.bank.getByRole('button', { name: card, exact: true }).tap();
    await this.bank.getByRole('button', { name: 'Оплатить', exact: true }).tap();
  }
}
