import type { Locator, Page } from '@playwright/test';

/** Cafés on a list and on a map, on their own page or in a sheet. */
export class PlacesScreen {
  readonly cafes: Locator;
  readonly marks: Locator;
  readonly groups: Locator;
  readonly search: Locator;

  constructor(private readonly screen: Locator) {
    this.cafes = screen.locator('#addreses-page-list-item');
    this.marks = screen.locator('.map-logo, .map-pin');
    this.groups = screen.locator('.map-cluster');
    this.search = screen.getByRole('searchbox');
  }

  async showMap(): Promise<void> {
    await this.screen.getByRole('button', { name: 'На карте', exact: true }).tap();
  }

  async showList(): Promise<void> {
    await this.screen.getByRole('button', { name: 'Списком', exact: true }).tap();
  }
}

/** Moves the map under a resting finger. */
export async function dragMap(page: Page, x: number, y: number): Promise<void> {
  const box = await page.locator('ion-modal yandex-map').boundingBox();
  const [left, top] = [(box?.x ?? 0) + 120, (box?.y ?? 0) + 160];
  await page.mouse.move(left, top);
  await page.mouse.down();
  await page.mouse.move(left + x, top + y, { steps: 8 });
  await page.mouse.up();
}
