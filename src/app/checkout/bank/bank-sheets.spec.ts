/*
 * Runs both bank sheets with their real frame, payment polling and dismissal lock, while the
 * backend, the alerts and the modal element are stubs. Each case opens a sheet through one helper,
 * which hands back the stubs and a way to post window messages. Fake timers drive the 2.5 second
 * polling and the 8 second wait after payment, so the order and length of the time steps matter.
 */
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { recorder } from '../../../testing/recorder';
import { ApiService } from '../../backend/api.service';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { AlertService } from '../../core/alert/alert.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { SHEETS_TABLE } from '../../core/sheets/sheet';
import { AcquiringCardsStore } from '../../ordering/cards/acquiring-cards.store';
import { provideRootStore } from '../../shell/root-states';
import { AcquiringCardAddModal } from './acquiring-card-add.modal';
import { AcquiringCardPaymentService } from './acquiring-card-payment.service';
import { ShopPaymentModal } from './shop-payment.modal';

/**
 * Serves both as the backend's registration answer and as the source of the payment sheet's
 * inputs.
 */
const PAGE = { url: 'https://bank.test/', payment_id: 'p1' };

async function open<T extends { modal: HTMLIonModalElement }>(screen: Type<T>, inputs: object) {
  const dismiss = vi.fn(async () => true);
  const alert = vi.fn(async () => undefined);
  // Status 1 counts as unpaid, so polling goes on until a case changes the answer.
  const api = {
    acquiringStatus: vi.fn(async () => ({ status: 1 })),
    loadAcquiringCardRegistration: async () => PAGE,
  };
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: SHEETS_TABLE, useValue: {} },
      { provide: ApiService, useValue: api },
      { provide: AlertService, useValue: { alert } },
      { provide: AcquiringCardsStore, useValue: { load: async () => undefined } },
      { provide: ZentorService, useValue: { getEvents: () => recorder('events', []) } },
    ],
  });
  const modals = TestBed.inject(ModalCtrlService);
  // Starts with the lock closed, as a former payment could leave it, so that a case can see the
  // new frame open it.
  modals.setIsCanDismissValue(false);
  const fixture = TestBed.createComponent(screen);
  fixture.componentInstance.modal = { dismiss } as unknown as HTMLIonModalElement;
  // Inputs have to be set before the first rendering, since the card sheet reads its `acquiringId`
  // in `ngOnInit`.
  for (const [name, value] of Object.entries(inputs)) {
    fixture.componentRef.setInput(name, value);
  }
  // An iframe has a `contentWindow` only while it is attached to a document.
  document.body.append(fixture.nativeElement);
  await vi.advanceTimersByTimeAsync(100);
  fixture.detectChanges();
  const say = async (data: unknown, source: Window | null = window) => {
    // Defining `source` on the event itself allows a plain object to stand for a nested window,
    // which the event's constructor would not take.
    const event = Object.defineProperty(new MessageEvent('message', { data }), 'source', { value: source });
    window.dispatchEvent(event);
    await vi.advanceTimersByTimeAsync(0);
  };
  return { fixture, say, dismiss, alert, api, modals };
}

// Promises are left real, so the asynchronous timer steps can let pending answers settle in
// between.
beforeEach(
  () => void vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'setTimeout', 'clearTimeout'] }),
);
afterEach(() => void vi.useRealTimers());

const openPayment = () => open(ShopPaymentModal, { url: PAGE.url, paymentId: PAGE.payment_id });

// An empty list means that the sheet stays open. Success without a confirmed payment answers
// undefined, leaving the opener to ask the backend; only a literal false answers false. The number
// and the array do get through the frame, but have no `success` of their own.
it.each([
  ['{"success":true}', [[undefined]]],
  ['{"success":"no"}', [[undefined]]],
  ['{"success":false}', [[false]]],
  ['{"error_description":"Нет"}', []],
  ['null', []],
  ['7', []],
  ['[]', []],
  ['ready', []],
  [{ success: true }, []],
])('an unpaid sheet that hears %j closes with %j', async (message, answers) => {
  const { say, dismiss } = await openPayment();
  await say(message);
  expect(dismiss.mock.calls).toEqual(answers);
});

it('listens to the page of the bank and the pages within it, to no other window', async () => {
  const { fixture, say, dismiss } = await openPayment();
  // This window's parent is the app's own window, yet climbing up to that does not count: only the
  // bank's frame on the way up, or the app as the direct source, is accepted.
  const stranger = document.body.appendChild(document.createElement('iframe')).contentWindow;
  await say('{"success":true}', stranger);
  await say('{"success":true}', null);
  expect(dismiss).not.toHaveBeenCalled();

  const bank = fixture.nativeElement.querySelector('iframe').contentWindow;
  // One step up from this source is the bank's frame, as with a page nested in it.
  await say('{"success":true}', { parent: bank } as Window);
  expect(dismiss).toHaveBeenCalledTimes(1);
});

// The payment sheet turns an undefined url into an empty string, so it reports a missing page
// instead of loading without end.
it.each([undefined, '', 'javascript:steal()'])('says that there is no page at %j', async (url) => {
  const { fixture } = await open(ShopPaymentModal, { url, paymentId: 'p1' });
  expect(fixture.nativeElement.textContent).toContain('Страница банка не открылась');
  expect(fixture.nativeElement.querySelector('iframe, app-loading')).toBeNull();
});

it('holds a paid sheet for the last words of the page, but not for ever', async () => {
  const { fixture, api, modals, dismiss } = await openPayment();
  expect(modals.getIsCanDismissValue()).toBe(true);
  // The first ask still hears status 1 and must leave the lock open.
  await vi.advanceTimersByTimeAsync(2500);
  expect(modals.getIsCanDismissValue()).toBe(true);

  api.acquiringStatus.mockResolvedValue({ status: 2 });
  await vi.advanceTimersByTimeAsync(2500);
  expect(modals.getIsCanDismissValue()).toBe(false);
  expect(dismiss).not.toHaveBeenCalled();

  // Ten seconds cover the 8 second wait, after which the frame itself reports success. Polling
  // stopped at the paid answer, so the count of asks stays at two.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(dismiss).toHaveBeenCalledTimes(1);
  expect(modals.getIsCanDismissValue()).toBe(true);
  expect(api.acquiringStatus).toHaveBeenCalledTimes(2);

  // The next sheet must not take itself for paid while its page is slow to come.
  fixture.destroy();
  expect(TestBed.inject(AcquiringCardPaymentService).isPaid()).toBe(false);
});

it('asks nothing more, and locks no other sheet, once it is closed', async () => {
  const { fixture, api, modals } = await openPayment();
  let answer = (_: { status: number }): void => undefined;
  // Keeps the answer pending, so that it can arrive after the sheet is destroyed.
  api.acquiringStatus.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  await vi.advanceTimersByTimeAsync(2500);
  fixture.destroy();
  // The polling this answer belongs to is no longer the current one, so status 2 must neither
  // close the lock nor mark anything as paid.
  answer({ status: 2 });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(modals.getIsCanDismissValue()).toBe(true);
  expect(api.acquiringStatus).toHaveBeenCalledTimes(1);
});

// The last column counts the alerts. The string "true" is not the boolean, so it is treated as a
// refusal.
it.each([
  ['{"success":true}', true, 0],
  ['{"success":"true"}', false, 1],
  ['{"error_description":"Нет"}', false, 1],
])('a new card is saved on the message %s: %s', async (message, isSaved, notices) => {
  const { say, dismiss, alert } = await open(AcquiringCardAddModal, { acquiringId: 'bank' });
  await say(message);
  expect(dismiss).toHaveBeenCalledExactlyOnceWith(isSaved);
  expect(alert).toHaveBeenCalledTimes(notices);
});
