/*
 * Checks when the combo sheet is ready to buy, what total it shows, what it takes up from the cart
 * and what it sends back. `open` builds the sheet around a fake cart and fake navigation and
 * returns helpers that read or tap the page. The answers passed to it play the part of the item
 * sheets, one for each sheet opened.
 */
import { TestBed } from '@angular/core/testing';
import type { ProductEntry } from '../../backend/types/catalog';
import { NavService } from '../../core/nav/nav.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import type { KitChoice, KitValue } from '../../ordering/catalog/choices';
import { toProduct } from '../../ordering/catalog/product';
import { ShopProductViewComboModal } from './shop-product-view-combo.modal';

/**
 * The items' own price of 999 must not show up in any total, as the combo's 500 pays for them.
 */
const item = (id: string): ProductEntry => ({
  id,
  name: id,
  price: 999,
  modifiers: { groups: [{ id: 'milk', modifiers: [{ id: 'oat', price: 49.9 }] }] },
});
const COMBO = toProduct({
  id: 'combo',
  name: 'Комбо',
  price: 500,
  kit: {
    groups: [
      { id: 'food', name: 'Еда', items: [item('Сырники')] },
      { id: 'drink', name: 'Напиток', items: [item('Латте'), item('Раф')] },
    ],
  },
});
const FOOD: KitChoice = { id: 'Сырники', modifiers: {} };
/**
 * Two portions of oat at 49.9 add 99.8, which makes the total 599.8.
 */
const LATTE: KitChoice = { id: 'Латте', modifiers: { groups: { milk: { oat: 2 } } } };

async function open(answers: (KitChoice | undefined)[], inCart?: { count: number; kit?: KitValue }) {
  const cart = {
    getCart: () => ({ products: inCart ? { combo: inCart } : {} }),
    remove: vi.fn(),
    add: vi.fn(),
    remoteCalcCart: vi.fn(),
  };
  // Takes the answers in order; once they run out it gives undefined, like a sheet left without a
  // choice.
  const openModal = vi.fn(async () => answers.shift());
  TestBed.configureTestingModule({
    providers: [
      { provide: ModalCtrlService, useValue: {} },
      { provide: NavService, useValue: { openModal } },
      { provide: ShopCartService, useValue: cart },
    ],
  });
  const sheet = TestBed.createComponent(ShopProductViewComboModal);
  sheet.componentInstance.modal = { dismiss: async () => true } as unknown as HTMLIonModalElement;
  // The required product has to be set before the first rendering, since `ngOnInit` reads it.
  sheet.componentRef.setInput('product', COMBO);
  await sheet.whenStable();
  const host = sheet.nativeElement as HTMLElement;
  const button = () => host.querySelector<HTMLIonButtonElement>('app-footer-button ion-button')!;
  return {
    cart,
    host,
    total: () => /за (.+) ₽/.exec(button().textContent ?? '')?.[1],
    isReady: () => !button().disabled,
    buy: () => button().click(),
    // `row` counts the groups in page order: 0 is the food, 1 the drink.
    choose: async (row: number) => {
      host.querySelectorAll<HTMLElement>('.empty, .choose')[row]!.click();
      await sheet.whenStable();
    },
  };
}

it('is ready once every group has its item, at the full price of the extras', async () => {
  // The undefined in the middle is a drink sheet left without choosing, so the second `choose`
  // changes neither the total nor the readiness.
  const { cart, choose, total, isReady, buy } = await open([FOOD, undefined, LATTE]);
  expect([total(), isReady()]).toEqual(['500', false]);
  await choose(0);
  await choose(1);
  expect([total(), isReady()]).toEqual(['500', false]);
  await choose(1);
  expect([total(), isReady()]).toEqual(['599.8', true]);
  buy();
  expect(cart.add).toHaveBeenCalledWith({ product: COMBO, kit: { groups: { food: FOOD, drink: LATTE } } });
  expect(cart.remove).not.toHaveBeenCalled();
});

it('takes up what the cart has, and one new combo takes its place', async () => {
  const kit: KitValue = { groups: { food: FOOD, drink: { id: 'Раф', modifiers: {} } } };
  const { cart, isReady, buy, host } = await open([], { count: 3, kit });
  expect(host.textContent).toContain('Раф');
  expect(isReady()).toBe(true);
  buy();
  // No waiting is needed after `buy`, as `addToCart` calls the cart before its first `await`. A
  // count of 3 gives three removals and one addition; their order isn't checked here.
  expect([cart.remove, cart.add].map((step) => step.mock.calls.length)).toEqual([3, 1]);
});

it('leaves a group open whose item is no longer on offer', async () => {
  // The drink group offers no such item, so only the food keeps its card and the combo isn't
  // ready.
  const kit: KitValue = { groups: { food: FOOD, drink: { id: 'Мокко', modifiers: {} } } };
  const { isReady, host } = await open([], { count: 1, kit });
  expect(isReady()).toBe(false);
  expect(host.querySelectorAll('app-shop-product-kit-item')).toHaveLength(1);
});
