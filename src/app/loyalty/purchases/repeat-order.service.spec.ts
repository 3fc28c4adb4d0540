import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ApiService } from '../../backend/api.service';
import { toProduct } from '../../ordering/catalog/product';
import { BrandOfDishesService } from '../../ordering/cart/brand-of-dishes.service';
import { OrderService } from '../../ordering/cart/order.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { recorder } from '../../../testing/recorder';
import { RepeatOrderService } from './repeat-order.service';

const LATTE = {
  id: 'latte',
  name: 'Латте',
  price: 250,
  features: { big: { feature_id: 'big' } },
  modifiers: { groups: [{ id: 'syrup', modifiers: [{ id: 'nut' }] }] },
};
const SET = { id: 'set', name: 'Набор', kit: { groups: [{ id: 'drink', items: [{ id: 'latte' }] }] } };
const PRODUCT = toProduct(LATTE);
/**
 * The modifier `nut` comes without its group, as a flat count. The cart needs it under `syrup`,
 * the group that holds it in `LATTE`.
 */
const LINE = {
  product: LATTE,
  feature_id: 'big',
  count: 2,
  modifiers: { single: { milk: 1 }, groups: { nut: 2 } },
};
/**
 * Compared as text, so the keys have to stand in the order in which `copyOrder` builds the item.
 */
const ADDED = `cart.add(${JSON.stringify({
  product: PRODUCT,
  feature: PRODUCT.features['big'],
  count: 2,
  modifiers: { single: { milk: 1 }, groups: { syrup: { nut: 2 } } },
})})`;
/**
 * The full successful run. Its last two steps are those of `showCart`, which is why the "continue"
 * case expects just `slice(-2)`.
 */
const TO_CART = [
  'cart.clearProducts()',
  ADDED,
  'cart.remoteCalcCart()',
  'nav.shopCart()',
  'modals.closeModal(undefined, "PurchaseShowModal")',
];

it.each<[what: string, answer: object, steps: string[], choice?: string, brand?: string]>([
  ['everything is there', { cart: [LINE], skippedProducts: [] }, TO_CART],
  [
    'something is missing',
    { cart: [LINE], skippedProducts: [LATTE] },
    [...TO_CART, 'alert.error("Не все позиции есть в наличии.<br/>Не забудьте дополнить заказ")'],
  ],
  [
    'a line can’t be read',
    { cart: [LINE], size: 2 },
    [...TO_CART, 'alert.error("Не все позиции есть в наличии.<br/>Не забудьте дополнить заказ")'],
  ],
  [
    'a set has to be chosen anew',
    { cart: [LINE, { product: SET, count: 1 }] },
    [...TO_CART, 'alert.error("Наборы нужно собрать заново: выберите их в меню")'],
  ],
  [
    'it was nothing but a set',
    { cart: [{ product: SET, count: 1 }] },
    ['alert.error("Наборы нужно собрать заново: выберите их в меню")'],
  ],
  ['nothing is left', { cart: [] }, ['alert.error("Позиций нет в наличии")']],
  ['the answer is empty', {}, ['alert.error("Позиций нет в наличии")']],
  ['he gives up a full cart', { cart: [LINE] }, TO_CART, 'new'],
  ['he goes on with a full cart', { cart: [LINE] }, TO_CART.slice(-2), 'continue'],
  ['he has second thoughts', { cart: [LINE] }, [], ''],
  [
    'it is of one of several brands',
    { cart: [LINE] },
    [TO_CART[0]!, 'takes kitchen', ...TO_CART.slice(1)],
    'new',
    'kitchen',
  ],
  ['he turns back when he is asked for the brand', { cart: [LINE] }, [], 'new', 'none'],
  ['he leaves before the answer comes', { cart: [LINE] }, [], undefined, 'left'],
])('%s', async (_, answer, steps, choice, brand) => {
  const log: string[] = [];
  const router = { url: '/purchase/list' };
  // Changes the page before answering, so the first `isWaiting()` check after the request already
  // sees another `url`.
  const copyOrder = vi.fn(async () => {
    router.url = brand === 'left' ? '/main' : router.url;
    return answer;
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { copyOrder } },
      { provide: Router, useValue: router },
      { provide: AlertService, useValue: recorder<AlertService>('alert', log) },
      { provide: ModalCtrlService, useValue: recorder<ModalCtrlService>('modals', log) },
      { provide: NavService, useValue: recorder<NavService>('nav', log) },
      {
        provide: OrderService,
        useValue: {
          // The real method is used the same way: true lets the run go on without asking.
          checkEmptyCart: () => choice === undefined,
          suggestNewOrder: async () => choice,
          takeBrand: async ([id]: string[]) => void log.push(`takes ${id}`),
        },
      },
      {
        provide: BrandOfDishesService,
        useValue: { find: async () => (brand === 'none' ? undefined : (brand ?? null)) },
      },
      { provide: ShopCartService, useValue: recorder<ShopCartService>('cart', log) },
    ],
  });
  const repeat = TestBed.inject(RepeatOrderService);
  // Both calls start before either can finish, so a single request proves that the second one
  // doesn't begin a run of its own.
  await Promise.all([repeat.copyOrder('o1'), repeat.copyOrder('o1')]);
  expect(copyOrder).toHaveBeenCalledTimes(1);
  expect(log).toEqual(steps);
});
