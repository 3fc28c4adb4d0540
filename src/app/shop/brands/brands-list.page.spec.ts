import { TestBed } from '@angular/core/testing';
import { EMPTY } from 'rxjs';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { CartKeeperService } from '../../ordering/cart/cart-keeper.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { provideRootStore } from '../../shell/root-states';
import { recorder } from '../../../testing/recorder';
import { BrandsListPage } from './brands-list.page';

interface Cart {
  brandId?: string;
  count?: number;
  orderType?: object;
  pointId?: string;
}

const CLEARED = ['shopCart.clear(false)', 'cart.setBrandId("b")', 'nav.shopCategoryList()'];

it.each<[string, Cart, string, string[]]>([
  ['the first choice', {}, '', CLEARED],
  ['another brand, nothing in the cart', { brandId: 'a', pointId: '1' }, '', CLEARED],
  ['the same brand without a sale point', { brandId: 'b', orderType: {} }, '', CLEARED],
  [
    'the same brand with a full cart',
    { brandId: 'b', orderType: {}, count: 2 },
    '',
    ['nav.shopCategoryList()'],
  ],
  ['a new order with another brand', { brandId: 'a', count: 2 }, 'new', CLEARED],
  ['the old order goes on', { brandId: 'a', count: 2 }, 'continue', ['nav.shopCategoryList()']],
  ['second thoughts', { brandId: 'a', count: 2 }, '', []],
])('%s', async (_, { brandId, count = 0, orderType, pointId }, answer, steps) => {
  const log: string[] = [];
  const cart: object = {
    brands: () => [{ id: 'a' }, { id: 'b' }, { id: 'c' }],
    brandId: () => brandId,
    orderType: () => orderType,
    deliverySalePointId: () => pointId,
  };
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: CartKeeperService, useValue: { restored: async () => undefined } },
      { provide: CartStore, useValue: recorder<CartStore>('cart', log, cart) },
      { provide: ModalCtrlService, useValue: { closeModal: async () => undefined } },
      { provide: NavService, useValue: recorder<NavService>('nav', log) },
      { provide: NavigationStateService, useValue: { showBottomMenu$: EMPTY } },
      {
        provide: OrderService,
        useValue: {
          checkEmptyCart: () => !count,
          isCartEmpty: () => false,
          suggestNewOrder: async () => answer,
        },
      },
      { provide: ShopCartService, useValue: recorder<ShopCartService>('shopCart', log) },
    ],
  });
  const page = TestBed.createComponent(BrandsListPage);
  await page.whenStable();
  const brands = (page.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('.brand');
  expect(brands).toHaveLength(3);
  brands[1]!.click();
  await new Promise((resolve) => setTimeout(resolve));
  expect(log).toEqual(steps);
});
