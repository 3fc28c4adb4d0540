/*
 * Opens sheets through ModalCtrlService with Ionic's own elements and checks which ones are on
 * screen and what their openings answer. startSheets sets up a fresh page and a table of two
 * sheets, one whose screen loads and one whose loading fails. An opening's promise stays pending
 * while its sheet is open, so the tests keep it aside, act on the sheets and await it afterwards.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { PATIENCE } from '../../../testing/patience';
import { isRefused, ModalCtrlService, type ModalOpenOptions } from './modal-ctrl.service';
import { sheet, SHEETS_TABLE } from './sheet';

@Component({
  selector: 'app-screen',
  template: '{{ title() }}',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Screen {
  /**
   * The title is the screen's whole text, by which the tests tell sheets apart.
   */
  readonly title = input('');
}

function startSheets() {
  document.body.innerHTML = '<ion-app></ion-app>';
  const screens = {
    UrlInternalModal: sheet('Страница', async () => Screen),
    CrossModal: sheet('Игра', async () => Promise.reject(new Error('no connection'))),
  };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false, useSetInputAPI: true }),
      { provide: SHEETS_TABLE, useValue: screens },
    ],
  });
  const modals = TestBed.inject(ModalCtrlService);
  const open = async (id: string, options: ModalOpenOptions = {}) => {
    const answer = modals.openModal('UrlInternalModal', { title: id }, { id, ...options });
    await vi.waitFor(() => expect(shown()).toContain(id), PATIENCE);
    // The promise is wrapped in an object because an async function would otherwise wait for it,
    // and open would not return before the sheet is closed.
    return { answer };
  };
  return { modals, open };
}

/**
 * A sheet that exists but isn't presented yet, or no longer, carries the class overlay-hidden and
 * is left out.
 */
const shown = () =>
  [...document.querySelectorAll('ion-modal:not(.overlay-hidden)')].map((sheet) => sheet.textContent);

it('opens one sheet for two taps and tells the second that it was refused', async () => {
  const { modals } = startSheets();
  // Not awaited, so that the second call comes while the first is still loading its screen.
  const first = modals.openModal('UrlInternalModal', { title: 'Вход' });
  // @ts-expect-error No sheet takes an input that its screen doesn't have.
  const second = await modals.openModal('UrlInternalModal', { titel: 'Вход' });
  expect(second).toEqual({});
  expect(isRefused(second)).toBe(true);

  await vi.waitFor(() => expect(shown()).toEqual(['Вход']), PATIENCE);
  const handle = document.querySelector('ion-modal')!.shadowRoot!.querySelector('.modal-handle');
  expect(handle?.getAttribute('aria-label')).toBe('Потяните вниз, чтобы убрать');
  // Closing with an empty object of its own shows that a refusal isn't recognized by being empty:
  // this answer looks the same but is no refusal.
  await modals.closeModal({}, 'UrlInternalModal');
  expect(isRefused(await first)).toBe(false);
});

it('closes the sheet of the given id, whatever lies on top', async () => {
  const { modals, open } = startSheets();
  const lower = await open('lower');
  const upper = await open('upper');
  expect(modals.getOpenModals()).toEqual(['lower', 'upper']);

  await modals.closeModal('for the lower', 'lower');
  expect(await lower.answer).toBe('for the lower');
  // The id is already gone, so this must do nothing rather than fall back to the sheet on top.
  await modals.closeModal('too late', 'lower');
  expect(shown()).toEqual(['upper']);

  await modals.closeModal('for the top');
  expect(await upper.answer).toBe('for the top');
  expect(modals.getIsOpenStatus()).toBe(false);
});

it('takes no taps on a sheet that is leaving', async () => {
  const { modals, open } = startSheets();
  const { answer } = await open('leaving');
  // The element is held from before the closing, since it can't be looked up once the sheet has
  // left the page.
  const screen = document.querySelector('ion-modal app-screen')!;
  expect(screen.matches('[inert] *, [inert]')).toBe(false);
  await modals.closeModal();
  await answer;
  expect(screen.matches('[inert] *, [inert]')).toBe(true);
});

it('keeps a guarded sheet open until all sheets are taken away', async () => {
  const { modals, open } = startSheets();
  const guarded = await open('guarded', { canDismiss: false });
  await open('upper');
  await modals.closeModal(undefined, 'guarded');
  expect(shown()).toEqual(['guarded', 'upper']);

  await modals.removeAllModals();
  expect(shown()).toEqual([]);
  expect(await guarded.answer).toBeUndefined();
  // Opening the same id again proves that the forced removal freed it; otherwise this would be
  // refused and the wait would fail.
  await open('guarded');
});

it('forgets a sheet that was taken away while its screen was loading', async () => {
  const { modals } = startSheets();
  const answer = modals.openModal('UrlInternalModal');
  // Runs before the screen's loader has answered, so there is no sheet element to dismiss yet.
  await modals.removeAllModals();
  expect(await answer).toBeUndefined();
  expect(shown()).toEqual([]);
});

it('lets the buyer read a dialog before it covers it', async () => {
  const { modals } = startSheets();
  const dialog = await TestBed.inject(AlertController).create({ message: 'Поздравляем' });
  await dialog.present();
  void modals.openModal('UrlInternalModal', { title: 'Заказ' });
  await vi.waitFor(() => expect(document.querySelector('ion-modal')).not.toBeNull(), PATIENCE);
  // The sheet's element exists by now; one turn of the timer gives it the chance to appear too
  // early before the check that it hasn't.
  await new Promise((resolve) => setTimeout(resolve));
  expect(shown()).toEqual([]);
  await dialog.dismiss();
  await vi.waitFor(() => expect(shown()).toEqual(['Заказ']), PATIENCE);
});

it('takes away a sheet that is only just rising', async () => {
  const { modals } = startSheets();
  const answer = modals.openModal('UrlInternalModal');
  // Waits only for the screen to be in the page, not for the sheet to be shown, so the removal
  // falls into the opening.
  await vi.waitFor(() => expect(document.querySelector('ion-modal app-screen')).not.toBeNull(), PATIENCE);
  await modals.removeAllModals();
  expect(await answer).toBeUndefined();
  expect(document.querySelector('ion-modal')).toBeNull();
});

it('frees the id of a sheet that fails to open', async () => {
  const { modals } = startSheets();
  // The loader's error must reach the caller, and the sheet must not go on counting as open.
  await expect(modals.openModal('CrossModal')).rejects.toThrow('no connection');
  expect(modals.getIsOpenStatus()).toBe(false);
});

it('lets a swipe close a sheet only while its content is at the top', async () => {
  const { modals, open } = startSheets();
  await open('long');
  const sheet = document.querySelector('ion-modal')!;
  const content = sheet.querySelector('app-screen')!;
  // Asks canDismiss with the role "gesture", as the toolkit does on a swipe, in place of moving a
  // finger. It may be a plain value or a function.
  const swipeCloses = async () =>
    typeof sheet.canDismiss === 'function' ? sheet.canDismiss(undefined, 'gesture') : sheet.canDismiss;
  content.addEventListener('scroll', (event) => modals.setScrollCanDismiss(event));

  content.scrollTop = 200;
  content.dispatchEvent(new Event('scroll'));
  expect(await swipeCloses()).toBe(false);

  content.scrollTop = 0;
  content.dispatchEvent(new Event('scroll'));
  expect(await swipeCloses()).toBe(true);

  // Scrolled down again, the content holds back a swipe but must not hold back closeModal.
  content.scrollTop = 200;
  content.dispatchEvent(new Event('scroll'));
  await modals.closeModal();
  expect(shown()).toEqual([]);
});
