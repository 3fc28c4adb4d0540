/*
 * Runs `AddToCartService.buy` against a mocked cart and order, and sums up what came of it in one
 * word: the card was opened, the product went into the cart, or neither. Each case changes the tea
 * or one answer of the order.
 */
import { TestBed } from '@angular/core/testing';
import type { ProductEntry } from '../../backend/types/catalog';
import { OrderService } from '../cart/order.service';
import { ShopCartService } from '../cart/shop-cart.service';
import { AddToCartService } from './add-to-cart.service';
import { toProductRow } from './product-row';

/**
 * Says nothing of being on sale, and still gets into the cart in the first case: only an explicit
 * false keeps a product out.
 */
const TEA: ProductEntry = { id: 'tea', name: 'Чай', price: 200 };

async function buy(more: Partial<ProductEntry>, order: Partial<Record<keyof OrderService, boolean>> = {}) {
  // Without a flag the answer is false, so nothing stands in the way.
  const answer = (name: keyof OrderService) => () => order[name] ?? false;
  const cart = { handleAddItem: vi.fn(), remoteCalcCart: vi.fn(), saveModifiersDataInfo: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: ShopCartService, useValue: cart },
      {
        provide: OrderService,
        useValue: {
          // Both must be true: otherwise `checkProduct` would stop here, and the cases of
          // exclusion would end in 'nothing' without reaching their flag.
          knowsBrand: async () => true,
          suitsBanner: async () => true,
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
  // 'cart' also tells that no card was opened.
  return openCard.mock.calls.length ? 'card' : cart.handleAddItem.mock.calls.length ? 'cart' : 'nothing';
}

// An empty list of modifiers is enough to open the card.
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
