import { TestBed } from '@angular/core/testing';
import type { ProductEntry } from '../../backend/types/catalog';
import { CartKeeperService } from '../cart/cart-keeper.service';
import { OrderService } from '../cart/order.service';
import { ShopCartService } from '../cart/shop-cart.service';
import { AddToCartService } from './add-to-cart.service';
import { toProductRow } from './product-row';

const TEA: ProductEntry = { id: 'tea', name: 'Чай', price: 200 };

let restored: Promise<void>;
beforeEach(() => (restored = Promise.resolve()));

async function buy(more: Partial<ProductEntry>, order: Partial<Record<keyof OrderService, boolean>> = {}) {
  const answer = (name: keyof OrderService) => () => order[name] ?? false;
  const cart = { handleAddItem: vi.fn(), remoteCalcCart: vi.fn(), saveModifiersDataInfo: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: ShopCartService, useValue: cart },
      { provide: CartKeeperService, useValue: { restored: () => restored } },
      {
        provide: OrderService,
        useValue: {
          knowsBrand: async () => true,
          prepareCartData: async () => undefined,
          isExcludedInDelivery: answer('isExcludedInDelivery'),
          isExcludedInTakeAway: answer('isExcludedInTakeAway'),
          isInvalidOrderParams: answer('isInvalidOrderParams'),
        },
      },
    ],
  });
  const openCard = vi.fn();
  await TestBed.inject(AddToCartService).buy(toProductRow({ ...TEA, ...more }), openCard);
  return openCard.mock.calls.length ? 'card' : cart.handleAddItem.mock.calls.length ? 'cart' : 'nothing';
}

it.each<[string, Partial<ProductEntry>, Partial<Record<keyof OrderService, boolean>>, string]>([
  ['goes into the cart at once', {}, {}, 'cart'],
  ['with modifiers asks first', { modifiers: { single: [] } }, {}, 'card'],
  ['made of others asks first', { kit: { groups: [{ id: 1 }] } }, {}, 'card'],
  ['sold out today stays out', { available_today: false }, {}, 'nothing'],
  ['switched off stays out', { active: false }, {}, 'nothing'],
  ['waits for an address', {}, { isInvalidOrderParams: true }, 'nothing'],
  ['not delivered there stays out', {}, { isExcludedInDelivery: true }, 'nothing'],
  ['not sold there stays out', {}, { isExcludedInTakeAway: true }, 'nothing'],
])('a product %s', async (_, product, order, outcome) => {
  expect(await buy(product, order)).toBe(outcome);
});

it('adds one dish, however often a guest taps before the last cart is back', async () => {
  let restore!: () => void;
  restored = new Promise((resolve) => (restore = resolve));
  const first = buy({});
  const flow = TestBed.inject(AddToCartService);
  await flow.buy(toProductRow(TEA), vi.fn());
  restore();
  expect(await first).toBe('cart');
  expect(TestBed.inject(ShopCartService).handleAddItem).toHaveBeenCalledTimes(1);
});
