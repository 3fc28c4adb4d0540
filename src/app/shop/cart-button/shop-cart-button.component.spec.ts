/*
 * Renders the cart button over stubbed services and checks which amount it shows, how that figure
 * moves to a new sum and whether a click leads to the cart. Every test gets its button from
 * `show`, which also returns the stubs to change or to question.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavService } from '../../core/nav/nav.service';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderService } from '../../ordering/cart/order.service';
import { MobileOrderService } from '../../ordering/table/mobile-order.service';
import { ShopCartButtonComponent } from './shop-cart-button.component';

// The click test waits for a real timer, which would never fire if the counting test left its fake
// clock behind.
afterEach(() => vi.useRealTimers());

/**
 * The defaults describe a guest whom nothing holds back, so a row names only what differs. The
 * sums are signals, so that a test can change them after the first rendering.
 */
function show(sum: number, calculated: object = {}, { isAddressEmpty = false, signsIn = true } = {}) {
  const cart = { sum: signal(sum), calcedCart: signal(calculated), isAddressEmpty: () => isAddressEmpty };
  const nav = { shopCart: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: CartStore, useValue: cart },
      { provide: NavigationStateService, useValue: { bottomMenu: () => [] } },
      { provide: MobileOrderService, useValue: { isAllowToPay: async () => true } },
      { provide: NavService, useValue: nav },
      { provide: OrderService, useValue: { login: async () => signsIn, setupOrderType: async () => false } },
    ],
  });
  const button = TestBed.createComponent(ShopCartButtonComponent);
  button.detectChanges();
  const host = button.nativeElement as HTMLElement;
  // Renders before it reads, as the text would otherwise be that of the last check.
  const amount = () => {
    button.detectChanges();
    return host.querySelector('b')?.textContent;
  };
  return { cart, nav, host, amount };
}

// The purchase amount goes first, a zero there gives way to the payment amount, and without either
// the plain sum of 500 shows. With a sum of 0 there is no figure at all, even if 450 was
// calculated.
it.each([
  [500, { purchaseAmount: 450, paymentAmount: 430 }, '450 ₽'],
  [500, { purchaseAmount: 0, paymentAmount: 430 }, '430 ₽'],
  [500, {}, '500 ₽'],
  [0, { purchaseAmount: 450 }, undefined],
])('of %i, calculated as %j, it shows %s', (sum, calculated, amount) => {
  expect(show(sum, calculated).amount()).toBe(amount);
});

it('counts to a new sum', () => {
  vi.useFakeTimers();
  const { cart, amount } = show(100);
  // Gives five figures: the one shown right after the change, still the old one, and one after
  // each of four ticks of 100 ms.
  const changeTo = (sum: number) => {
    cart.sum.set(sum);
    const seen = [amount()];
    for (let tick = 0; tick < 4; tick++) {
      vi.advanceTimersByTime(100);
      seen.push(amount());
    }
    return seen.map((text) => parseFloat(text ?? '0'));
  };
  // A gap of 3 is counted in ones, a gap of 100 in tens. The second count has only reached 143
  // when the third begins, which goes on from there and ends on 140.9 exactly instead of stepping
  // past it to 140.
  expect(changeTo(103)).toEqual([100, 101, 102, 103, 103]);
  expect(changeTo(203)).toEqual([103, 113, 123, 133, 143]);
  expect(changeTo(140.9)).toEqual([143, 142, 141, 140.9, 140.9]);
});

it.each([
  [{}, 1],
  [{ isAddressEmpty: true }, 0],
  [{ signsIn: false }, 0],
])('for a guest with %j it leads to the cart %i times', async (guest, times) => {
  const { host, nav } = show(100, {}, guest);
  host.querySelector('button')!.click();
  await new Promise((resolve) => setTimeout(resolve));
  expect(nav.shopCart).toHaveBeenCalledTimes(times);
});
