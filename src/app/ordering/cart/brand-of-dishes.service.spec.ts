/*
 * Checks which brands `find` takes for the possible makers of some dishes, and when it has to ask
 * the buyer. A row gives the dishes, the brand expected and the brands offered, left out where no
 * question is due. It may also name a menu that is lost or silent, or the showcase of a table.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { passPauses } from '../../../testing/cafe';
import { ApiService } from '../../backend/api.service';
import type { CatalogQuery } from '../../backend/types/catalog';
import { AlertService } from '../../core/alert/alert.service';
import { provideRootStore } from '../../shell/root-states';
import { toProduct } from '../catalog/product';
import { StatefullService } from '../remote-state/statefull.service';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { OrderStateService } from '../table/order-state.service';
import { BrandOfDishesService } from './brand-of-dishes.service';

passPauses();

const MENUS: Record<string, string[]> = {
  kitchen: ['porridge', 'bun', 'tea'],
  bakery: ['bun', 'tea', 'cake'],
  bar: ['tea', 'wine'],
};

// Bun is on two menus, so both brands are offered. Porridge and wine share no menu, which brings
// back all three. A dish on no menu is ignored: beside porridge it leaves the kitchen, alone it
// leaves every brand.
it.each<
  [
    dishes: string[],
    brand: string,
    asked?: string[],
    circumstances?: { lost?: string; silent?: string; table?: string },
  ]
>([
  [['porridge', 'bun'], 'kitchen'],
  [['porridge', 'gone'], 'kitchen'],
  [['bun'], 'bakery', ['kitchen', 'bakery']],
  [['gone'], 'bar', ['kitchen', 'bakery', 'bar']],
  [['porridge', 'wine'], 'bar', ['kitchen', 'bakery', 'bar']],
  [['cake'], 'bakery', ['kitchen', 'bakery'], { lost: 'kitchen' }],
  [['cake'], 'bakery', ['kitchen', 'bakery'], { silent: 'kitchen' }],
  [['bun'], 'bakery', undefined, { table: 'bakery' }],
])('%j is of the brand %s; asked: %j %j', async (dishes, brand, asked, { lost, silent, table } = {}) => {
  // Picks the brand that the row expects, so where a question is asked it is `offered` that shows
  // whether the makers were found rightly.
  const askUser = vi.fn(async (_: { buttons: { text: string }[] }) => brand);
  const productList = async ({ product_showcase_id: id }: CatalogQuery) => {
    if (id === silent) {
      // Never settles, so the time limit in `menuOf` has to end the wait. The menu then counts as
      // unknown, and an unknown menu may have any dish, so the kitchen is offered for the cake.
      await new Promise(() => undefined);
    }
    if (id === lost) {
      throw new Error('offline');
    }
    return {
      all: { products: Object.fromEntries(MENUS[id!]!.map((dish) => [dish, { id: dish, name: '' }])) },
    };
  };
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiService, useValue: { productList } },
      { provide: AlertService, useValue: { askUser } },
      { provide: StatefullService, useValue: {} },
    ],
  });
  // Brands and showcases share these ids, which lets `productList` find a brand's menu by the
  // showcase asked for.
  const ids = Object.keys(MENUS);
  Object.assign(TestBed.inject(ShopSettingsStore), {
    is_brands_enabled: signal(true),
    brands: signal(ids.map((id) => ({ id, name: id }))),
    showCases: signal(ids.map((id) => ({ id, client_organization_brand_id: id }))),
  });
  // With the bakery's showcase the bun has two possible makers, and the table decides between them
  // without a question.
  TestBed.inject(OrderStateService).setShowCaseId(table ?? '');
  const products = dishes.map((id) => toProduct({ id, name: id, price: 1 }));
  expect(await TestBed.inject(BrandOfDishesService).find(products, () => true)).toBe(brand);
  // Cuts off the last button, which cancels. Without a question there is no call, and `offered` is
  // undefined like the missing `asked`.
  const offered = askUser.mock.calls[0]?.[0].buttons.slice(0, -1).map(({ text }) => text);
  expect(offered).toEqual(asked);
});
