/*
 * Renders the two product tiles with stubbed services and checks which texts they show and what a
 * tap opens. The helper fixes the count and sum in the cart, creates the tile, sets its inputs and
 * waits for it to settle; a test then reads texts by selector, or taps and looks at the recorded
 * calls. Each case draws one tile, since TestBed takes no new configuration once it has created
 * something.
 */
import { signal, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ProductEntry } from '../../backend/types/catalog';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavService } from '../../core/nav/nav.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { AddToCartService } from '../../ordering/catalog/add-to-cart.service';
import { toProductRow } from '../../ordering/catalog/product-row';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import type { ViewType } from '../view-type';
import type { ProductTile } from './product-tile.directive';
import { ShopProductComponent } from './shop-product.component';
import { SliderProductComponent } from './slider-product.component';

const COFFEE: ProductEntry = { id: 'coffee', name: 'Кофе', price: 230, unit: 'шт' };
/**
 * Sold by weight in steps of 100 г, at least 3 of them: 150 × 3 gives the expected 450 ₽, and 3 ×
 * 100 г the expected 0.3 кг.
 */
const COOKIES: ProductEntry = {
  id: 'cookies',
  name: 'Печенье',
  price: 150,
  unit: 'кг',
  price_unit: 'г',
  price_factor: 100,
  quantity_min: 3,
  quantity_increment: 1,
};

async function draw(
  entry: ProductEntry,
  count: number,
  viewType: ViewType,
  { hidesCart = false, component = ShopProductComponent as Type<ProductTile> } = {},
) {
  // The check answers true, so a tap on a product goes on to its sheet.
  const flow = { checkProduct: vi.fn(async () => true), buy: vi.fn(), addOne: vi.fn(), removeOne: vi.fn() };
  const nav = { openModal: vi.fn() };
  // Two coffees at 230 make 460, which the row layout is expected to show as 460.0.
  const sum = Number(entry.price) * count;
  TestBed.configureTestingModule({
    providers: [
      { provide: AddToCartService, useValue: flow },
      { provide: AppSettingsStateService, useValue: {} },
      { provide: NavService, useValue: nav },
      {
        provide: ShopCartService,
        useValue: {
          countProduct: () => count,
          // The sum lies under the product's id, where the tile looks it up. The entry is there at
          // a count of 0 too, with a sum of 0.
          getCart: () => ({ products: { [String(entry.id)]: { sum } } }),
        },
      },
      { provide: ShopSettingsStore, useValue: { hide_mobile_app_cart: signal(hidesCart) } },
    ],
  });
  const tile = TestBed.createComponent(component);
  tile.componentRef.setInput('productRow', toProductRow(entry));
  tile.componentRef.setInput('viewType', viewType);
  // Both inputs are set before this wait, so the texts read afterwards come from a template drawn
  // with them.
  await tile.whenStable();
  const host = tile.nativeElement as HTMLElement;
  // White space is folded so that the line breaks of the template don't matter. An absent element
  // gives undefined, which the cases use for parts that must not be drawn.
  const text = (selector: string) => host.querySelector(selector)?.textContent?.replace(/\s+/g, ' ').trim();
  // A missing element makes this throw, so a tap on nothing can't go unnoticed.
  const tap = (selector: string) => host.querySelector<HTMLElement>(selector)!.click();
  return { host, text, tap, flow, nav };
}

// For two coffees the old sum is 300 × 2 = 600.0, set before 460.0. A name of 28 letters loses one
// and gains dots in a column, and stays whole in a row.
it.each<[string, ProductEntry, number, ViewType, Record<string, string | undefined>]>([
  [
    'a price to tap',
    { ...COFFEE, old_price: 300 },
    0,
    'column',
    { '.buy': '300₽230 ₽', '.counter': undefined },
  ],
  [
    'what is in the cart',
    { ...COFFEE, old_price: 300 },
    2,
    'row',
    { '.sum': '600.0₽460.0 ₽', '.value': '2' },
  ],
  ['the least weight', COOKIES, 0, 'column', { '.buy': '450 ₽/0.3 кг', '.unit-price': '150 ₽/0.1 кг' }],
  ['the weight in the cart', COOKIES, 3, 'row', { '.value': '0.3 кг', '.quantity': '0.3 кг' }],
  ['a name that fits', { ...COFFEE, name: 'К'.repeat(28) }, 0, 'column', { '.name': `${'К'.repeat(27)}...` }],
  ['a whole name', { ...COFFEE, name: 'К'.repeat(28) }, 0, 'row', { '.name': 'К'.repeat(28) }],
  [
    'that it is off',
    { ...COFFEE, active: false, error_message: 'До лета' },
    0,
    'row',
    { '.unavailable': 'До лета' },
  ],
  ['nothing without a layout', COFFEE, 0, undefined, { '.name': undefined, '.buy': undefined }],
])('shows %s', async (_, entry, count, viewType, texts) => {
  const { text } = await draw(entry, count, viewType);
  // Only the parts that a case names are compared, so a case need not list everything the tile
  // draws.
  expect(Object.fromEntries(Object.keys(texts).map((part) => [part, text(part)]))).toEqual(texts);
});

it('compares the price of the least weight with what it cost before, in the slider', async () => {
  // The old price is multiplied like the new one: 200 × 3 = 600 against 150 × 3 = 450.
  const cheaper = { ...COOKIES, old_price: 200 };
  const { text } = await draw(cheaper, 0, 'column', { component: SliderProductComponent });
  expect(text('.buy')).toBe('600₽450 ₽/0.3 кг');
});

it.each([
  ['its card', {}, 'ShopProductViewModal'],
  ['the combo view of a kit', { kit: { groups: [{ id: 1, items: [COFFEE] }] } }, 'ShopProductViewComboModal'],
])('opens %s', async (_, more, sheet) => {
  const { tap, nav } = await draw({ ...COFFEE, ...more }, 0, 'column');
  tap('.body');
  // The sheet opens only after the asynchronous check has resolved, hence the wait.
  await vi.waitFor(() => expect(nav.openModal).toHaveBeenCalledWith(sheet, expect.anything()));
});

it('only shows its card in a shop without a cart', async () => {
  const { tap, nav, flow } = await draw(COFFEE, 0, 'row', { hidesCart: true });
  tap('.buy');
  tap('.body');
  await vi.waitFor(() => expect(nav.openModal).toHaveBeenCalledTimes(1));
  // openProductModal skips checkProduct when the cart is hidden, so neither step of buying may
  // have been called.
  expect([flow.buy, flow.checkProduct].map((step) => step.mock.calls.length)).toEqual([0, 0]);
});
