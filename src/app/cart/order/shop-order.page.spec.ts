import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { PreviewContextService } from '../../core/start/preview-context.service';
import { toProduct } from '../../ordering/catalog/product';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { provideRootStore } from '../../shell/root-states';
import { ShopOrderPage } from './shop-order.page';

it('a table’s dishes aren’t ordered by a tap that comes before the button shows that it is off', async () => {
  const placeOrder = vi.fn(async () => true);
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiService, useValue: { buyerInfo: async () => ({}) } },
      { provide: ModalCtrlService, useValue: {} },
      { provide: ShopCartService, useValue: { placeOrder, remoteCalcCart: vi.fn() } },
      { provide: StatefullService, useValue: { set: async () => ({}) } },
    ],
  });
  const table = TestBed.inject(OrderStateService);
  table.setDeskNumber('5');
  table.setIsAddOrderAllow(true);
  const cart = TestBed.inject(CartStore);
  cart.brandId.set('kitchen');
  cart.setCartData({
    products: { tea: { count: 1, product: toProduct({ id: 'tea', name: 'Чай', price: 90 }) } },
  } as never);
  cart.calcedCart.set({ canOrder: true });
  vi.spyOn(cart, 'isAddressEmpty').mockReturnValue(false);
  const fixture = TestBed.createComponent(ShopOrderPage);
  await fixture.whenStable();
  await TestBed.inject(PreviewContextService).ready();
  const button = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(
    'app-order-button ion-button',
  )!;

  cart.expectCalculation();
  button.click();
  await fixture.whenStable();
  expect(placeOrder).not.toHaveBeenCalled();

  cart.loading.set(false);
  await fixture.whenStable();
  button.click();
  await vi.waitFor(() => expect(placeOrder).toHaveBeenCalledOnce());
});
