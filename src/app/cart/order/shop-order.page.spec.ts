/*
 * Runs the order page on a real cart, with the server, the sheets and the sending of orders
 * stubbed. The first test covers how a cart without an order type gets one when the page opens.
 * The second covers a tap that arrives while the button on screen is out of date. Both prepare the
 * stores before the page is created, because its constructor starts the setup at once.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { PreviewContextService } from '../../core/start/preview-context.service';
import { toProduct } from '../../ordering/catalog/product';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { DeliveryOverrideService } from '../../ordering/cart/delivery-override.service';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import { OrderType } from '../../ordering/shop-settings/order-type';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { provideRootStore } from '../../shell/root-states';
import { ShopOrderPage } from './shop-order.page';

function setUp() {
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
  return { placeOrder, cart: TestBed.inject(CartStore) };
}

it.each([
  ['the first way on offer', false, 'Доставка'],
  ['the way of its dishes where showcases settle that', true, 'Заказ в кафе'],
])('an earlier order, repeated before anything else, goes %s', async (_, isSettled, name) => {
  const { cart } = setUp();
  const shopSettings = TestBed.inject(ShopSettingsStore);
  // The getter has to be replaced before the page exists: the parameter rows read it once, when
  // they are created.
  vi.spyOn(TestBed.inject(DeliveryOverrideService), 'isNeedOverride', 'get').mockReturnValue(isSettled);
  shopSettings.getDeliveryOverrideTypeItems = () => [OrderType.TYPE_TAKE_AWAY, 'Заказ в кафе'];
  Object.assign(shopSettings, { orderTypes: signal([new OrderType(OrderType.TYPE_DELIVERY, 'Доставка')]) });
  await TestBed.createComponent(ShopOrderPage).whenStable();
  // The page doesn't await its setup, so the type may still be on its way when the page is stable.
  await vi.waitFor(() => expect(cart.orderType()?.name).toBe(name));
});

it('a table’s dishes aren’t ordered by a tap that comes before the button shows that it is off', async () => {
  const { placeOrder, cart } = setUp();
  const table = TestBed.inject(OrderStateService);
  table.setDeskNumber('5');
  table.setIsAddOrderAllow(true);
  cart.brandId.set('kitchen');
  cart.setCartData({
    products: { tea: { count: 1, product: toProduct({ id: 'tea', name: 'Чай', price: 90 }) } },
  } as never);
  // Together with the address below, this fulfils what isDisabled asks for, so that the
  // calculation alone makes the difference between the two taps.
  cart.calcedCart.set({ canOrder: true });
  vi.spyOn(cart, 'isAddressEmpty').mockReturnValue(false);
  const fixture = TestBed.createComponent(ShopOrderPage);
  await fixture.whenStable();
  await TestBed.inject(PreviewContextService).ready();
  const button = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(
    'app-order-button ion-button',
  )!;

  // No change detection runs between this line and the click, so the button on screen is still
  // enabled. Only the check inside placeOrder can stop the tap.
  cart.expectCalculation();
  button.click();
  await fixture.whenStable();
  expect(placeOrder).not.toHaveBeenCalled();

  // The same tap goes through once the calculation is over, which shows that nothing else had held
  // back the first one.
  cart.loading.set(false);
  await fixture.whenStable();
  button.click();
  await vi.waitFor(() => expect(placeOrder).toHaveBeenCalledOnce());
});
