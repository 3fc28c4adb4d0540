import { signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import type { AcquiringCard } from '../../backend/types/card';
import { CartStore } from '../../ordering/cart/cart.store';
import { AcquiringCardsStore } from '../../ordering/cards/acquiring-cards.store';
import { OrderCodeService } from '../../ordering/till-code/order-code.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import type { Id } from '../../backend/types/id';
import { OrderCodePage } from './order-code.page';
import type { OrderCodeParams } from './order-code-params';

const card = (id: string) => ({ id, is_recurrent: true }) as AcquiringCard;
const PAY: OrderCodeParams = { cardPaymentEnabled: true, cardPaymentSelected: true, codeTypePayment: '3' };

let fixture: ComponentFixture<OrderCodePage>;
let stored: string[];
/** Answers the request for a card's code, or for the common one. */
let answer: Record<string, (codes?: string[]) => void>;
let choice: () => unknown;

const list = signal<readonly AcquiringCard[]>([]);
const acquiringCardId = signal<Id | null>(null);
const getCodeHtml = vi.fn();
const openModal = vi.fn();

async function open(params: OrderCodeParams): Promise<void> {
  TestBed.configureTestingModule({
    providers: [
      { provide: CartStore, useValue: { acquiringCardId } },
      { provide: ModalCtrlService, useValue: { openModal } },
      { provide: OrderCodeService, useValue: { getCodeHtml, getStoredCodeHtml: async () => stored } },
      {
        provide: AcquiringCardsStore,
        // Every load hands out a new list, as the backend does.
        useValue: {
          list,
          load: async () => list.set([...list()]),
          cardListExists: () => list().length > 0,
        },
      },
    ],
  }).overrideComponent(OrderCodePage, { set: { template: '', imports: [] } });
  fixture = TestBed.createComponent(OrderCodePage);
  for (const [name, value] of Object.entries(params)) {
    fixture.componentRef.setInput(name, value);
  }
  await settle();
}

async function settle(): Promise<void> {
  await fixture.whenStable();
  await new Promise((resolve) => setTimeout(resolve));
}

const shown = () => fixture.componentInstance.codeTemplateHtml();

beforeEach(() => {
  stored = [];
  answer = {};
  choice = () => undefined;
  list.set([card('visa'), card('mir')]);
  acquiringCardId.set(null);
  getCodeHtml
    .mockReset()
    .mockImplementation(
      (_type: number, cardId = 'common') => new Promise((resolve) => (answer[cardId] = resolve)),
    );
  openModal.mockReset().mockImplementation(async () => choice());
});

it('shows the last code while the new one is on its way, and keeps it for a lost connection only', async () => {
  stored = ['111'];
  await open({ codeTypeCommon: 2 });
  expect(shown()).toEqual(['111']);
  expect(getCodeHtml).toHaveBeenCalledExactlyOnceWith(2, undefined);

  answer['common']!();
  await settle();
  expect(shown()).toEqual(['111']);

  await fixture.componentInstance.loadData();
  await settle();
  answer['common']!(['222']);
  await settle();
  expect(shown()).toEqual(['222']);

  stored = [];
  await fixture.componentInstance.loadData();
  await settle();
  answer['common']!([]);
  await settle();
  expect(shown()).toEqual([]);
  expect(openModal).not.toHaveBeenCalled();
});

it('never shows the code of the card that the buyer has just left', async () => {
  acquiringCardId.set('visa');
  await open(PAY);
  answer['visa']!(['visa code']);
  await settle();
  expect(shown()).toEqual(['visa code']);

  await fixture.componentInstance.loadData();
  const lateAnswer = answer['visa']!;
  choice = () => {
    acquiringCardId.set('mir');
    return true;
  };
  await fixture.componentInstance.changeAcquiringCard();
  expect(shown()).toEqual([]);
  lateAnswer(['late visa code']);
  await settle();
  expect(shown()).toEqual([]);

  answer['mir']!(['mir code']);
  await settle();
  expect(shown()).toEqual(['mir code']);
  expect(getCodeHtml).toHaveBeenLastCalledWith(3, 'mir');
});

it('follows the card list, but not while the buyer chooses', async () => {
  acquiringCardId.set('mir');
  await open(PAY);
  choice = async () => {
    list.set([card('new'), card('mir')]);
    await settle();
    return true;
  };
  await fixture.componentInstance.changeAcquiringCard();
  await settle();
  expect(fixture.componentInstance.selectedCardId()).toBe('mir');

  list.set([{ ...card('once'), is_recurrent: false }, card('new')]);
  await settle();
  expect(fixture.componentInstance.selectedCardId()).toBe('new');
});

it('pays with the card that the buyer has just saved', async () => {
  choice = () => list.set([card('visa'), card('mir'), card('new')]);
  await open(PAY);
  expect(getCodeHtml).toHaveBeenCalledExactlyOnceWith(3, 'new');
  expect(openModal).toHaveBeenCalledTimes(1);
});

it.each([
  ['another card', true],
  ['nothing', undefined],
  ['a refused opening', {}],
])('asks for a card once when the choice ends with %s', async (_, result) => {
  choice = () => result;
  await open(PAY);
  expect(openModal).toHaveBeenCalledTimes(1);
  expect(getCodeHtml).not.toHaveBeenCalled();
  expect(shown()).toEqual([]);
});
