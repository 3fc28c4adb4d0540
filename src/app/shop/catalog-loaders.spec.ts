/*
 * Checks what the two catalog loaders ask of the backend and how they shape its answers. setUp
 * puts stubs in place of the services around them, and a test then resolves a loader and reads the
 * signals of the model it gets. ApiService holds just the methods that a test passes, so a call to
 * another one fails.
 */
import { TestBed } from '@angular/core/testing';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { provideRootStore } from '../shell/root-states';
import { ApiService } from '../backend/api.service';
import { CartStore } from '../ordering/cart/cart.store';
import { OrderService } from '../ordering/cart/order.service';
import { ShopCartService } from '../ordering/cart/shop-cart.service';
import { AlertService } from '../core/alert/alert.service';
import { OrderStateService } from '../ordering/table/order-state.service';
import { OrgService } from '../core/org/org.service';
import { BootstrapService } from '../core/start/bootstrap.service';
import { ShopSettingsStore } from '../ordering/shop-settings/shop-settings.store';
import { StatefullService } from '../ordering/remote-state/statefull.service';
import { ShopCategoryListLoader } from './category-list/shop-category-list.loader';
import { ShopProductListLoader } from './product-list/shop-product-list.loader';

/**
 * The defaults mean no showcase from cart or table, and inactive products kept. It must run before
 * the first TestBed.inject, after which the providers are fixed.
 */
function setUp(
  api: Partial<Record<keyof ApiService, unknown>>,
  showcases = { cart: '', table: '' },
  hidesInactive = false,
) {
  // Handed back so that a test can see which showcase was reported through StatefullService.
  const remote = vi.fn(async () => ({}));
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: BootstrapService, useValue: { ready: async () => undefined } },
      { provide: ApiService, useValue: api },
      { provide: StatefullService, useValue: { set: remote } },
      { provide: CartStore, useValue: { showCaseId: () => showcases.cart, cityId: () => null } },
      { provide: OrderStateService, useValue: { getShowCaseId: () => showcases.table } },
      { provide: OrderService, useValue: { getOrderParams: () => ({ order_time: null }) } },
      { provide: ShopCartService, useValue: { saveModifiersDataInfo: vi.fn() } },
      { provide: ShopSettingsStore, useValue: { hide_inactive_products: () => hidesInactive } },
      { provide: OrgService, useValue: { edition: {} } },
      { provide: AlertService, useValue: { error: vi.fn() } },
    ],
  });
  return remote;
}

/**
 * pictureFrom looks for the first entry of both lists, so an answer that lacks one of them would
 * throw.
 */
const EMPTY = { category_list: [], product_list: [] };
const route = { params: { categoryId: '7' } } as unknown as ActivatedRouteSnapshot;

// The cart's showcase goes before the table's: with '1' and '2' the request carries '1'.
it.each([
  ['the brand', { cart: '1', table: '2' }, '1'],
  ['the table', { cart: '', table: '2' }, '2'],
  ['neither', { cart: '', table: '' }, null],
])('shows the products of %s, and the backend knows it', async (_, showcases, id) => {
  const shopProductListPage = vi.fn(async () => ({ category: { id: '7', name: 'Чай' }, ...EMPTY }));
  const remote = setUp({ shopProductListPage }, showcases);
  await TestBed.inject(ShopProductListLoader).resolve(route);
  expect(remote).toHaveBeenCalledWith({ showcase_id: id });
  // With a null id the spread adds nothing, so the request has no product_showcase_id, while the
  // call above still reports null.
  expect(shopProductListPage).toHaveBeenCalledWith(
    { order_time: null, category_id: '7', ...(id && { product_showcase_id: id }) },
    true,
  );
});

// Inactive products move behind the others, and both parts keep their order: A, B, C, D become B,
// D, A, C. 'oat' has no name in its group and gets one from modifiers_info by its id; 'rye' keeps
// its own.
it('lists what can be ordered first, with names of modifiers', async () => {
  const entry = (name: string, active: boolean, more = {}) => ({ id: name, name, active, ...more });
  const product_list = [
    entry('A', false),
    entry('B', true, {
      modifiers: { groups: [{ modifiers: [{ id: 'oat' }, { id: 'rye', name: 'Рожь' }] }] },
      modifiers_info: { oat: { name: 'Овёс' } },
    }),
    entry('C', false),
    entry('D', true),
  ];
  setUp({ shopProductListPage: async () => ({ ...EMPTY, category: { id: '7' }, product_list }) });
  const rows = (await TestBed.inject(ShopProductListLoader).resolve(route)).productList();
  expect(rows.map(({ name }) => name)).toEqual(['B', 'D', 'A', 'C']);
  const [group] = rows[0]!.product.modifiers.groups!;
  expect(group!.modifiers.map(({ name }) => name)).toEqual(['Овёс', 'Рожь']);
});

// B has no active field and still counts as orderable; an explicit false is what removes A.
it('leaves out what can’t be ordered, where the shop wants that', async () => {
  const product_list = [
    { id: 'a', name: 'A', active: false },
    { id: 'b', name: 'B' },
  ];
  const answer = { category: { id: '7' }, category_list: [], product_list };
  setUp({ shopProductListPage: async () => answer }, undefined, true);
  const rows = (await TestBed.inject(ShopProductListLoader).resolve(route)).productList();
  expect(rows.map(({ name }) => name)).toEqual(['B']);
});

// After a failed request the picture is undefined and not '', because one rejection makes
// withPictures give back the list as it came.
it.each([
  ['its first product', { product_list: [{ full_image_url: 'p.png' }] }, 'p.png'],
  ['its first category', { category_list: [{ raw_image_url: 'c.png' }] }, 'c.png'],
  ['nothing', {}, ''],
  ['a failed request', undefined, undefined],
])('a category without a picture takes one from %s', async (_, content, picture) => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  setUp({
    shopRootCategoryListPage: async () => ({
      category_list: [{ id: '1', raw_image_url: 'own.png' }, { id: '2' }],
    }),
    shopProductListPage: async () =>
      content ? { ...EMPTY, ...content } : Promise.reject(new Error('offline')),
    mainPage: async () => ({ card: { balance_total: 50 } }),
  });
  const model = await TestBed.inject(ShopCategoryListLoader).resolve();
  expect(model.categoryList().map((category) => category.raw_image_url)).toEqual(['own.png', picture]);
  // onFill doesn't wait for the balance, so resolve may be done before it is there.
  await vi.waitFor(() => expect(model.balance()).toBe(50));
  log.mockRestore();
});
