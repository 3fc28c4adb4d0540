import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { PATIENCE } from '../../../testing/patience';
import { NavService } from '../nav/nav.service';
import { SHEETS_TABLE } from '../sheets/sheet';
import { ToastControllerService } from '../toast/toast-controller.service';
import { escapeMarkup } from '../markup/escape-markup';
import { AlertService } from './alert.service';

function startAlerts(): AlertService {
  document.body.innerHTML = '<ion-app></ion-app>';
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false, innerHTMLTemplatesEnabled: true }),
      { provide: NavService, useValue: {} },
      { provide: SHEETS_TABLE, useValue: {} },
    ],
  });
  return TestBed.inject(AlertService);
}

/** Header, sub-header, message and buttons of the dialog on top, as far as it has them. */
async function shown(): Promise<string[]> {
  const parts = '.alert-title, .alert-sub-title, .alert-message, .alert-button';
  return vi.waitFor(() => {
    const dialog = [...document.querySelectorAll('ion-alert:not(.overlay-hidden)')].at(-1)!;
    const texts = [...dialog.querySelectorAll(parts)].map((part) => part.textContent);
    expect(texts.length).toBeGreaterThan(0);
    return texts.filter((text) => text);
  }, PATIENCE);
}

function tap(text: string): void {
  const buttons = [...document.querySelectorAll<HTMLElement>('.alert-button')];
  buttons.find((button) => button.textContent === text)!.click();
}

type Ask = (alerts: AlertService) => Promise<unknown>;

it.each<[string, Ask, string[], string, unknown]>([
  ['confirm', (a) => a.confirm({ header: 'Выйти?' }), ['Выйти?', 'Нет', 'Да'], 'Нет', false],
  [
    'confirm with a message',
    (a) => a.confirm({ header: 'Корзина', message: 'Очистить?', yesText: 'Очистить' }),
    ['Корзина', 'Очистить?', 'Нет', 'Очистить'],
    'Очистить',
    true,
  ],
  [
    'askUser',
    (a) =>
      a.askUser({
        header: 'Заказ',
        buttons: [{ text: 'Новый', handlerValue: 'new' }, { text: 'Назад' }],
      }),
    ['Заказ', 'Новый', 'Назад'],
    'Новый',
    'new',
  ],
  [
    'choose',
    (a) => a.choose({ header: 'Добавить', firstText: 'Фото', secondText: 'Галерея' }),
    ['Добавить', 'Фото', 'Галерея', 'Отменить'],
    'Галерея',
    true,
  ],
  [
    'error of a request',
    (a) => a.error({ error_description: 'Нет мест в&nbsp;&laquo;Арке&raquo;<br>Выберите другое время' }),
    ['Ошибка', 'Нет мест в\u00a0«Арке»\nВыберите другое время', 'OK'],
    'OK',
    true,
  ],
  [
    'words that were typed',
    (a) =>
      a.confirm({ header: 'Tom&nbsp;&amp; <i>Jerry</i>', message: escapeMarkup('<b>Дом</b> &amp; 5 < 6') }),
    ['Tom\u00a0& Jerry', '<b>Дом</b> &amp; 5 < 6', 'Нет', 'Да'],
    'Да',
    true,
  ],
  [
    'error without a reason',
    (a) => a.error(undefined),
    ['Ошибка', 'Что-то пошло не так. Попробуйте ещё раз', 'OK'],
    'OK',
    true,
  ],
])('%s', async (_name, ask, texts, button, answer) => {
  const answered = ask(startAlerts());
  expect(await shown()).toEqual(texts);
  tap(button);
  expect(await answered).toBe(answer);
  // A sheet that closed beneath it would leave the page hidden from screen readers.
  expect(document.querySelector('ion-alert')).toBeNull();
});

it.each([
  ['<b>Кухня</b><br />\nзакрыта', '<b>Кухня</b>\nзакрыта'],
  ['Кухня\nзакрыта', 'Кухня\nзакрыта'],
  ['<img src="a.png" onerror="steal()">Ой', '<img src="a.png">Ой'],
  [
    '<a href="tel:+79000000001">Позвоните</a>',
    '<a data-outside-link="" href="tel:+79000000001">Позвоните</a>',
  ],
])('writes %j as %s', async (message, markup) => {
  void startAlerts().alert('', message);
  await shown();
  expect(document.querySelector('.alert-message')!.innerHTML).toBe(markup);
});

it('runs the action of the chosen button', async () => {
  const secondFunction = vi.fn();
  const options = { header: 'Добавить', firstText: 'Фото', secondText: 'Галерея', secondFunction };
  const answered = startAlerts().choose(options);
  await shown();
  tap('Галерея');
  expect(await answered).toBeUndefined();
  expect(secondFunction).toHaveBeenCalledOnce();
});

it('asks once for two taps, and again when the buyer has answered', async () => {
  const alerts = startAlerts();
  const ask = () => alerts.confirm({ message: 'Очистить корзину?' });
  const first = ask();
  expect(await ask()).toBeUndefined();
  await shown();
  const fades = new Promise((resolve) =>
    document.querySelector('ion-alert')!.addEventListener('ionAlertWillDismiss', resolve),
  );
  tap('Нет');
  await fades;
  // The second tap of a double tap ends here, and neither answers again nor presses what lies beneath.
  expect(document.querySelector('ion-alert')!.style.pointerEvents).toBe('auto');
  expect(document.querySelector('.alert-button')!.matches('[inert] *')).toBe(true);
  const again = ask();
  expect(await first).toBe(false);
  await shown();
  tap('Да');
  expect(await again).toBe(true);
});

it('takes all dialogs away: a question is answered with nothing, a message counts as read', async () => {
  const alerts = startAlerts();
  const answer = alerts.confirm({ header: 'Выйти?' });
  await shown();
  const seen = alerts.alert('', 'Приложение больше не работает');
  await vi.waitFor(async () => expect(await shown()).toContain('Приложение больше не работает'));

  const top = await alerts.removeAllAlerts();
  await seen;
  expect(top?.textContent).toContain('Приложение больше не работает');
  expect(document.querySelector('ion-alert')).toBeNull();
  expect(await answer).toBeUndefined();
  expect(await alerts.removeAllAlerts()).toBeUndefined();

  const late = alerts.alert('Ошибка', 'Ещё открывается');
  await alerts.removeAllAlerts();
  await late;
  expect(document.querySelector('ion-alert')).toBeNull();
});

it('says a thing once: a notice gives way to a dialog with the same words', async () => {
  const alerts = startAlerts();
  const notices = TestBed.inject(ToastControllerService);
  const toasts = () => document.querySelectorAll('ion-toast').length;
  const notice = notices.show('Нет связи');
  await vi.waitFor(() => expect(toasts()).toBe(1), PATIENCE);
  const told = alerts.error('Нет связи');
  await Promise.all([notice, notices.show('Нет связи')]);
  expect(toasts()).toBe(0);
  await shown();
  tap('OK');
  await told;
});
