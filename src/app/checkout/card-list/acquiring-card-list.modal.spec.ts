/*
 * Exercises the card sheet through its rendered buttons and checks what it leaves in the cart
 * store and which answer it closes with. The open helper builds the sheet over stubbed services
 * but a real CartStore, so choices made in the sheet can be read back from the store. The stubbed
 * API and the stubbed navigation share one piece of state: once a modal has been opened, the next
 * card load also returns the new card. Each call of open needs a fresh testing module.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { AlertService } from '../../core/alert/alert.service';
import { AcquiringCardsStore } from '../../ordering/cards/acquiring-cards.store';
import { NavService } from '../../core/nav/nav.service';
import { provideRootStore } from '../../shell/root-states';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { StatefullService } from '../../ordering/remote-state/statefull.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { AcquiringCardListModal } from './acquiring-card-list.modal';

/**
 * The number is stored without spaces, while the test taps it in groups of four, so the grouping
 * done for display is covered too.
 */
const VISA = { id: 7, card_type: 'VISA', card_number: '4276********1083', is_recurrent: true };
const NEW = { id: 8, card_type: 'mir', card_number: '2200********4417', is_recurrent: true };

async function open({ isSber = false, fromOrderPage = false, bound = undefined as unknown } = {}) {
  const openModal = vi.fn(async () => bound);
  // The answer depends on the calls of openModal: the load on opening gives card 7 alone, and a
  // reload after the entry sheet gives 7 and 8. The sheet finds the new card by that difference.
  const loadAcquiringCard = async () => ({ data: openModal.mock.calls.length ? [VISA, NEW] : [VISA] });
  const dismiss = vi.fn(async () => true);
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: AcquiringCardsStore, useValue: { list: signal([]) } },
      { provide: AlertService, useValue: { error: async () => true } },
      { provide: ApiService, useValue: { loadAcquiringCard } },
      { provide: ModalCtrlService, useValue: {} },
      { provide: StatefullService, useValue: {} },
      { provide: NavService, useValue: { openModal } },
      {
        provide: ShopSettingsStore,
        useValue: { acquiring_id: () => 'bank', isAcquiringSber: () => isSber, ownDeliveryType: signal('') },
      },
    ],
  });
  const fixture = TestBed.createComponent(AcquiringCardListModal);
  fixture.componentInstance.modal = { dismiss } as unknown as HTMLIonModalElement;
  // Without select mode chooseCard ignores its card, so neither a tap nor a newly saved card would
  // reach the cart.
  fixture.componentRef.setInput('selectMode', true);
  fixture.componentRef.setInput('fromOrderPage', fromOrderPage);
  await fixture.whenStable();
  const tap = async (text: string) => {
    // Takes the first button containing the text. When none matches nothing is clicked, and the
    // failure shows only in the expectations that follow.
    const buttons = [...fixture.nativeElement.querySelectorAll('button, ion-button')] as HTMLElement[];
    buttons.find((button) => button.textContent?.includes(text))?.click();
    await fixture.whenStable();
  };
  return { fixture, tap, openModal, dismiss, cart: TestBed.inject(CartStore) };
}

it('hands back the saved card that the buyer taps', async () => {
  const { tap, dismiss, cart, fixture } = await open();
  expect(cart.getIsNewCardInfo()).toEqual({ isActive: true, isBind: true });
  await tap('4276 **** **** 1083');
  expect(cart.acquiringCardId()).toBe(7);
  expect(fixture.nativeElement.querySelectorAll('[role=radio][aria-checked=true]')).toHaveLength(1);
  await tap('Применить');
  expect(dismiss).toHaveBeenCalledExactlyOnceWith(true);
});

it('enters a card to be saved first, unless the bank does that with the payment', async () => {
  const sber = await open({ isSber: true });
  await sber.tap('Применить');
  expect(sber.openModal).not.toHaveBeenCalled();
  expect(sber.dismiss).toHaveBeenCalledWith(true);

  // TestBed refuses new providers once it has created something, so it is reset before the next
  // open.
  TestBed.resetTestingModule();
  const other = await open({ bound: true });
  await other.tap('Применить');
  expect(other.openModal).toHaveBeenCalledTimes(1);
  expect(other.dismiss).not.toHaveBeenCalled();
  // The ids known before were {7} and the reload gives {7, 8}, so 8 is the one card added and gets
  // chosen while the sheet stays open.
  expect(other.cart.acquiringCardId()).toBe(NEW.id);

  await other.tap('Оплатить другой картой');
  // With saving switched off there is nothing to enter first, so the second tap closes the sheet
  // and openModal stays at one call.
  other.cart.changeBindValueForNewCard();
  await other.tap('Применить');
  expect(other.openModal).toHaveBeenCalledTimes(1);
  expect(other.dismiss).toHaveBeenCalledWith(true);

  TestBed.resetTestingModule();
  // Here the entry sheet answers undefined, so no card was added, yet the sheet still closes,
  // without an answer.
  const fromCode = await open({ fromOrderPage: true });
  await fromCode.tap('Применить');
  expect(fromCode.dismiss).toHaveBeenCalledExactlyOnceWith(undefined);
});
