/*
 * Drives the reductions form through its rendered fields and buttons, and checks both what it
 * tells the buyer and what it leaves in the cart store. The calculation is a mock that puts a
 * given answer into the store at once, which wakes the component's effect as a real answer would.
 * `show` fills the stores before creating the component and returns helpers that wait for the view
 * to settle.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import type { CalculatedCart } from '../../backend/types/order';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import type { ShopSettings } from '../../backend/types/shop-settings';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { provideRootStore } from '../../shell/root-states';
import { CartReductionsComponent } from './cart-reductions.component';

/** The fields of a cart whose calculations answer as given. */
async function show(answer: Partial<CalculatedCart>) {
  // Each call stores a new object, so the signal notifies its readers even when the fields are the
  // same as before.
  const remoteCalcCart = vi.fn(() => TestBed.inject(CartStore).calcedCart.set({ success: true, ...answer }));
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiService, useValue: {} },
      { provide: StatefullService, useValue: {} },
      { provide: ShopCartService, useValue: { remoteCalcCart } },
    ],
  });
  // Without the second setting `editBonuses` would return at once and the write-off test would
  // have nothing to check.
  const settings = { allow_promocode: true, allow_change_write_off_bonus_amount: true };
  TestBed.inject(ShopSettingsStore).setData(settings as ShopSettings);
  const cart = TestBed.inject(CartStore);
  cart.calcedCart.set({ success: true, maxWriteOffBonus: 300 });
  const fixture = TestBed.createComponent(CartReductionsComponent);
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  // The fields are found by position, bonuses first and promo code second, so their order in the
  // template matters here.
  const type = async (name: 'Списать бонусы' | 'Промокод', value: string) => {
    const field = host.querySelectorAll('ion-input')[name === 'Промокод' ? 1 : 0]!;
    field.value = value;
    field.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    await fixture.whenStable();
  };
  const tap = async (text: string) => {
    [...host.querySelectorAll('button')].find((button) => button.textContent.includes(text))!.click();
    await fixture.whenStable();
  };
  return { cart, remoteCalcCart, type, tap, said: () => host.querySelector('p')?.textContent };
}

// A discount alone doesn't make a code valid: the same 50 counts as invalid once a refusal message
// comes with it. A warning without a refusal is told as unmet terms.
it.each<[Partial<CalculatedCart>, string | undefined]>([
  [{ discountKavrel: 50 }, 'Применен'],
  [{}, 'Промокод неверный или истек срок действия'],
  [
    { discountKavrel: 50, errorMessages: ['Вы уже использовали этот промокод'] },
    'Промокод неверный или истек срок действия',
  ],
  // The answer got lost.
  [{ success: undefined }, undefined],
  [{ warningMessages: ['От 1000 ₽'] }, 'Не выполнены условия акции для применения промокода'],
])('says of a promo code after the answer %j: %s', async (answer, text) => {
  const { cart, type, tap, said } = await show(answer);
  // The spaces are there to show that the code is trimmed before it reaches the store.
  await type('Промокод', ' КОФЕ ');
  await tap('применить');
  expect([cart.promocode(), said()]).toEqual(['КОФЕ', text]);
  // Editing an applied code withdraws it, so both the stored code and the hint have to be gone.
  await type('Промокод', 'КОФ');
  expect([cart.promocode(), said()]).toEqual(['', undefined]);
});

it('writes off no more bonuses than it may', async () => {
  const { cart, remoteCalcCart, type, tap, said } = await show({ maxWriteOffBonus: 300 });
  // The letter is dropped, so "5o0" becomes 50, which is within the 300 allowed.
  await type('Списать бонусы', '5o0');
  await tap('списать');
  expect(cart.writeOffBonus()).toBe(50);
  await type('Списать бонусы', '500');
  // Typing over an applied amount already asks for a calculation. Clearing the mock leaves only
  // the tap to be judged.
  remoteCalcCart.mockClear();
  await tap('списать');
  expect([said(), cart.writeOffBonus()]).toEqual(['Измените сумму', 0]);
  expect(remoteCalcCart).not.toHaveBeenCalled();
});
