/*
 * Checks how presents are loaded for a showcase, matched with the cart and used up by an order.
 * `setUp` replaces the backend and settings with fixed values, so the real `PresentService` works
 * on a known list together with the real cart store. Presents must be loaded before the cart is
 * compared with them.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { provideRootStore } from '../../shell/root-states';
import { defaultFeature, toProduct } from '../catalog/product';
import { StatefullService } from '../remote-state/statefull.service';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import { CartStore } from '../cart/cart.store';
import { PresentService } from './present.service';

/**
 * Lists arrive as text: images as JSON, sale points in braces. Channel 0 comes without images, and
 * both fields may be null.
 */
const entry = (id: string, realization_channel: number, points: string | null = null) => ({
  id,
  external_id: `till-${id}`,
  realization_channel,
  images_url: realization_channel ? '["a.png"]' : null,
  physical_sale_point_ids: points,
});

function setUp(isMonoShowCase: boolean, showCases: { id: number }[]) {
  // The two equal cakes are two separate presents, not a duplicate to be dropped.
  const list = [entry('tea', 2, '{1,2,3}'), entry('cake', 0), entry('pie', 1, '{7}'), entry('cake', 0)];
  const giftList = vi.fn(async () => ({ success: true, list }));
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiService, useValue: { giftList } },
      { provide: StatefullService, useValue: {} },
      { provide: AppSettingsStateService, useValue: { isMonoShowCase, isMultiShowCase: !isMonoShowCase } },
    ],
  });
  Object.assign(TestBed.inject(ShopSettingsStore), { showCases: signal(showCases) });
  return { giftList, presents: TestBed.inject(PresentService) };
}

it('loads the presents of the showcase, those for the cart first', async () => {
  const { giftList, presents } = setUp(true, [{ id: 5 }]);
  const loaded = await presents.loadAndPreparePresentList();
  expect(giftList).toHaveBeenCalledWith({ product_showcase_id: 5 });
  // Sorted by channel: 0 for the cakes, 1 for the pie, 2 for the tea. A null list becomes one
  // empty string, not an empty array.
  expect(
    loaded.map(({ id, images_url, physical_sale_point_ids }) => [id, images_url, physical_sale_point_ids]),
  ).toEqual([
    ['cake', [''], ['']],
    ['cake', [''], ['']],
    ['pie', ['a.png'], ['7']],
    ['tea', ['a.png'], ['1', '2', '3']],
  ]);

  const product = toProduct({ id: 'cake', external_id: 'till-cake', name: 'Торт', price: 300 });
  TestBed.inject(CartStore).setCartData({
    products: {
      cake: {
        product,
        features: { '': { feature: defaultFeature(product), count: 3, sum: 0 } },
        count: 3,
        sum: 0,
      },
    },
    count: 3,
    sum: 0,
  });
  // Three cakes are in the cart but only two are presents, so 2 count as presents there and 4 - 2
  // = 2 remain in the list.
  expect([presents.presentsInCart().length, presents.localPresentList().length]).toEqual([2, 2]);

  // They go with the order, also when no new list comes.
  const cart = TestBed.inject(CartStore);
  // Spent before the cart is emptied; otherwise the two cakes would return to the list.
  presents.spend(cart.products());
  cart.setCartData({ products: {}, count: 0, sum: 0 });
  expect(presents.localPresentList().map(({ id }) => id)).toEqual(['pie', 'tea']);
  expect(presents.presentsInCart()).toEqual([]);
});

it('asks for none while no showcase is known', async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  for (const isMono of [true, false]) {
    // Providers can't be configured again once something was injected, so the second mode needs a
    // fresh module.
    TestBed.resetTestingModule();
    const { giftList, presents } = setUp(isMono, []);
    expect(await presents.loadAndPreparePresentList()).toEqual([]);
    expect(giftList).not.toHaveBeenCalled();
  }
});
