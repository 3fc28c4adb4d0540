/*
 * Clicks the second of three brands and checks that its id goes to `takeBrand` and that the page
 * moves on only if that is granted. The cart and navigation stubs write to one log, so an
 * unexpected call such as `cart.clear()` would fail the comparison as well.
 */
import { TestBed } from '@angular/core/testing';
import { EMPTY } from 'rxjs';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { PreviewContextService } from '../../core/start/preview-context.service';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { provideRootStore } from '../../shell/root-states';
import { recorder } from '../../../testing/recorder';
import { BrandsListPage } from './brands-list.page';

// The third column is what `takeBrand` will answer, and it decides the last one: true leads to the
// categories, false leaves the log empty. Brand and count only feed the stubs.
it.each<[string, { brandId?: string; count?: number }, boolean, string[]]>([
  ['the first choice', {}, true, ['nav.shopCategoryList()']],
  ['a brand with a full cart', { brandId: 'b', count: 2 }, true, ['nav.shopCategoryList()']],
  ['the brand of an empty cart', { brandId: 'b' }, true, ['nav.shopCategoryList()']],
  ['another brand, but the buyer keeps his cart', { brandId: 'a', count: 2 }, false, []],
])('%s', async (_, { brandId, count = 0 }, takesBrand, steps) => {
  const log: string[] = [];
  const taken: unknown[] = [];
  const cart: object = {
    brands: () => [{ id: 'a' }, { id: 'b' }, { id: 'c' }],
    brandId: () => brandId,
    clear: async () => void log.push('cart.clear()'),
  };
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: CartStore, useValue: recorder<CartStore>('cart', log, cart) },
      { provide: ModalCtrlService, useValue: { closeModal: async () => undefined } },
      { provide: NavService, useValue: recorder<NavService>('nav', log) },
      { provide: NavigationStateService, useValue: { showBottomMenu$: EMPTY } },
      {
        provide: OrderService,
        useValue: {
          checkEmptyCart: () => !count,
          takeBrand: async (ids: string[]) => {
            // Ids are collected one by one, so the expected `['b']` also proves that a single id
            // was handed over, and only once.
            taken.push(...ids);
            return takesBrand;
          },
        },
      },
    ],
  });
  const page = TestBed.createComponent(BrandsListPage);
  await page.whenStable();
  // It would start after the last test has ended.
  await TestBed.inject(PreviewContextService).ready();
  const brands = (page.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('.brand');
  expect(brands).toHaveLength(3);
  brands[1]!.click();
  // The click handler waits for `takeBrand` before it navigates, and nothing returns its promise
  // to the test. A timer fires after those pending promises have run, so the log is complete by
  // then.
  await new Promise((resolve) => setTimeout(resolve));
  expect([taken, log]).toEqual([['b'], steps]);
});
