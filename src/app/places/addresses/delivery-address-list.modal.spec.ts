/*
 * Checks which address is marked while choices are pending, and when the sheet closes. The stub of
 * setDeliveryAddress leaves each call open and stores its resolver in answers, so the test decides
 * when and how each tap is answered. The mark is read from aria-checked, as a screen reader would
 * get it.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { AlertService } from '../../core/alert/alert.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { DeliveryAddressService } from '../../ordering/addresses/delivery-address.service';
import { NewAddressService } from '../../ordering/addresses/new-address.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { ChooseAddressService } from '../../ordering/destination/choose-address.service';
import { DeliveryAddressListModal } from './delivery-address-list.modal';

it('lets a second tap correct the first, and closes only when the order goes there', async () => {
  const answers: ((isChosen: boolean) => void)[] = [];
  const chosen: unknown[] = [];
  const list = ['home', 'work', 'dacha'].map((id) => ({ id }));
  const provide = (token: unknown, useValue: object) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(ApiService, { shippingAddressList: async () => ({ list }) }),
      provide(AlertService, {}),
      provide(ModalCtrlService, {}),
      provide(ZentorService, { getEvents: () => ({ goal: () => undefined }) }),
      provide(DeliveryAddressService, { prettyPrint: ({ id }: { id: string }) => id }),
      provide(NewAddressService, {}),
      provide(ShopCartService, {}),
      provide(CartStore, { deliveryAddressId: signal('home') }),
      provide(ChooseAddressService, {
        // Differs from the cart's home on purpose: the first expectation shows that the cart's
        // address goes before the stored one.
        getStoragePoint: () => ({ id: 'work' }),
        setDeliveryAddress: ({ id }: { id: string }) => {
          chosen.push(id);
          return new Promise((resolve) => answers.push(resolve));
        },
      }),
    ],
  });
  const fixture = TestBed.createComponent(DeliveryAddressListModal);
  fixture.componentRef.setInput('selectMode', true);
  const dismiss = vi.fn();
  fixture.componentInstance.modal = { dismiss } as unknown as HTMLIonModalElement;
  await fixture.whenStable();
  const rows = [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('[role=radio]')];
  const marked = () => rows.find((row) => row.ariaChecked === 'true')?.textContent.trim();
  const answer = async (place: number, isChosen: boolean) => {
    answers[place]!(isChosen);
    // The timer lets the promise steps inside chooseAddress finish before the view is awaited.
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  expect(marked()).toBe('home');

  rows[1]!.click();
  rows[2]!.click();
  // The refusal of the first tap comes after the second tap, so it must not take the mark off
  // dacha.
  await answer(0, false);
  expect([chosen, marked()]).toEqual([['work', 'dacha'], 'dacha']);

  // Now the newest tap is refused: the mark falls back to the cart's home, and the sheet stays
  // open.
  await answer(1, false);
  expect([marked(), dismiss.mock.calls]).toEqual(['home', []]);

  rows[1]!.click();
  // Each tap has added a resolver, so the third tap is number 2.
  await answer(2, true);
  expect(dismiss).toHaveBeenCalledWith(true);
});
