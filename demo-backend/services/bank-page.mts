/*
 * Draws the page on which a payment is made. bankPage puts every step into one document, all of
 * them hidden, and the script at its end shows the one that fits. The forms and the cancel button
 * post to the bank's address for this payment, and the state in the answer names the next step, so
 * the server decides the course. The texts in CARDS serve twice, as button labels here and as
 * behaviours that the bank compares word for word, so changing one means changing it there too.
 */
import type { Payment } from '../state/types.mts';

/** Cards to try the payment with; the bank answers each in its own way. */
export const CARDS = {
  '2200 0000 0000 4417': 'оплатит',
  '4000 0000 0000 0002': 'откажет',
  '5500 0000 0000 3333': 'спросит код',
  '3530 0000 0000 9999': 'не ответит',
};
/**
 * Printed on the code step and compared exactly by the bank. The input there takes at most three
 * characters, so a longer code couldn't be typed.
 */
export const BANK_CODE = '111';

/**
 * The [hidden] rule needs !important so that no display set by another rule brings a hidden step
 * back. The colour of .wrong needs it because .big p is the more specific selector and would
 * otherwise win.
 */
const STYLE = `
  * { box-sizing: border-box; }
  body { margin: 0 auto; max-width: 480px; padding: 16px; color: #12312b; background: #fff;
    font: 16px/1.45 system-ui, sans-serif; }
  header { display: flex; gap: 10px; align-items: center; font-weight: 700; }
  header svg { width: 32px; }
  header small { margin-left: auto; color: #5b7a73; font-weight: 400; }
  .sum { margin: 20px 0 0; font-size: 34px; font-weight: 750; letter-spacing: -.02em; }
  .for { margin: 0 0 16px; color: #5b7a73; }
  .card { padding: 18px; border-radius: 18px; color: #fff; background: linear-gradient(135deg, #0f7a63, #0b4a52); }
  label { display: block; font-size: 13px; opacity: .95; }
  input { width: 100%; height: 48px; margin-top: 4px; padding: 0 12px; border: 0; border-radius: 10px;
    color: #12312b; background: #fff; font: 600 17px system-ui, sans-serif; }
  input:focus { outline: 3px solid #7fe0c6; }
  .pair { display: grid; grid-template-columns: 1fr 1fr; gap: 12px; margin-top: 14px; }
  button { font: inherit; cursor: pointer; }
  .main { width: 100%; min-height: 52px; margin-top: 16px; border: 0; border-radius: 14px; color: #fff;
    background: #0f7a63; font-weight: 650; }
  .quiet { width: 100%; min-height: 48px; border: 0; color: #0f7a63; background: none; }
  fieldset { margin: 20px 0 0; padding: 0; border: 0; color: #5b7a73; font-size: 14px; }
  fieldset button { min-height: 44px; margin: 8px 6px 0 0; padding: 0 14px; border: 1px solid #cfe0db;
    border-radius: 22px; color: #12312b; background: #f3f8f6; }
  .big { margin: 12vh auto 0; text-align: center; }
  .big h1 { margin: 16px 0 6px; font-size: 22px; }
  .big p { margin: 0 0 24px; color: #5b7a73; }
  .mark { width: 72px; height: 72px; }
  .wait { animation: turn 1s linear infinite; }
  .code { max-width: 180px; margin: 0 auto; border: 1px solid #cfe0db; text-align: center; letter-spacing: .3em; }
  .wrong { color: #b3261e !important; }
  [hidden] { display: none !important; }
  @keyframes turn { to { transform: rotate(1turn); } }`;

/**
 * Draws a faint circle with a path over it, in a box of 72 by 72. The circle's centre is at 36 and
 * its radius is 32, so the waiting path starts at its top, 36,4, and follows a quarter of it to
 * 68,36.
 */
const mark = (color: string, path: string) =>
  `<svg class="mark" viewBox="0 0 72 72" fill="none" stroke="${color}" stroke-width="5" stroke-linecap="round">
    <circle cx="36" cy="36" r="32" stroke-opacity=".25"/><path d="${path}"/></svg>`;

/**
 * The page on which a payment is made. It always shows where the payment stands, so that nobody pays twice
 * who opens it again; at the end it reports to the app around it.
 */
export function bankPage(id: string, { amount, isRegistration, status, isWaiting }: Payment): string {
  const title = isRegistration ? 'Привязка карты' : 'Оплата заказа';
  // The first card fills the form in advance, so sending the form untouched pays.
  const [first] = Object.keys(CARDS);
  // An ended payment comes first, so a leftover isWaiting can't hide its result. The names have to
  // match the data-state attributes below. The code step is never chosen here: only the bank's
  // answer leads to it, and opening the page again before the code is confirmed shows the form.
  const state = status === 2 ? 'paid' : status === 4 ? 'refused' : isWaiting ? 'waiting' : 'form';
  // The script takes the forms by position, so the payment form must stay before the code form.
  // The card number is sent again with the code, because the bank doesn't keep it between
  // requests. Success is told to the surrounding app after 900 ms, which leaves the message on
  // screen for a moment, while a refusal is told only when the button is pressed. That button is
  // found with 'in', since data-back has no value and would read as an empty string. The sample
  // cards are of type button, so they fill in the number without submitting.
  return `<!doctype html>
<html lang="ru">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${title}</title>
  <style>${STYLE}</style>
  <header>
    <svg viewBox="0 0 32 32" aria-hidden="true"><rect width="32" height="32" rx="9" fill="#0f7a63"/>
      <path d="M7 13 16 7l9 6M9 15v7m7-7v7m7-7v7M7 25h18" stroke="#fff" stroke-width="2" fill="none"/></svg>
    Учебный банк <small>деньги не списываются</small>
  </header>
  <form data-state="form" hidden>
    <p class="sum">${amount.toLocaleString('ru-RU')} ₽</p>
    <p class="for">${title}</p>
    <div class="card">
      <label>Номер карты<input name="card" inputmode="numeric" autocomplete="off" value="${first}"></label>
      <div class="pair">
        <label>Срок<input inputmode="numeric" autocomplete="off" value="12/30"></label>
        <label>CVC<input inputmode="numeric" autocomplete="off" value="000"></label>
      </div>
    </div>
    <button class="main">${isRegistration ? 'Привязать' : 'Оплатить'}</button>
    <fieldset>Карты для примера:<br>
      ${Object.entries(CARDS)
        .map(([card, answer]) => `<button type="button" data-card="${card}">${answer}</button>`)
        .join('')}
    </fieldset>
  </form>
  <form class="big" data-state="code" hidden>
    <h1>Подтвердите оплату</h1>
    <p>Введите код из сообщения: ${BANK_CODE}</p>
    <input class="code" name="code" inputmode="numeric" autocomplete="one-time-code" aria-label="Код" maxlength="3">
    <p class="wrong" hidden>Код не подошёл, попробуйте ещё раз</p>
    <button class="main">Подтвердить</button>
  </form>
  <div class="big" data-state="waiting" hidden>
    <div class="wait">${mark('#0f7a63', 'M36 4a32 32 0 0 1 32 32')}</div>
    <h1>Ждём ответа вашего банка</h1>
    <p>Окно можно закрыть: платёж не потеряется.</p>
    <button class="quiet" data-send="cancel">Отменить платёж</button>
  </div>
  <div class="big" data-state="paid" hidden>
    ${mark('#0f7a63', 'm23 37 9 9 18-20')}
    <h1>${isRegistration ? 'Карта сохранена' : 'Оплачено'}</h1>
    <p>Возвращаемся в приложение…</p>
  </div>
  <div class="big" data-state="refused" hidden>
    ${mark('#b3261e', 'm25 25 22 22m0-22-22 22')}
    <h1>Банк отклонил операцию</h1>
    <p>Деньги не списаны. Попробуйте другую карту.</p>
    <button class="main" data-back>Вернуться в приложение</button>
  </div>
  <script>
    const tell = (message) => parent.postMessage(JSON.stringify(message), '*');
    const refusal = { success: false, error_description: 'Банк отклонил операцию' };
    function show(state) {
      for (const part of document.querySelectorAll('[data-state]')) part.hidden = part.dataset.state !== state;
      if (state === 'paid') setTimeout(() => tell({ success: true }), 900);
    }
    async function send(data) {
      const answer = await fetch('/bank/${id}', {
        method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(data),
      });
      const { state, isWrongCode } = await answer.json();
      document.querySelector('.wrong').hidden = !isWrongCode;
      show(state);
    }
    const [payment, code] = document.forms;
    payment.addEventListener('submit', (event) => {
      event.preventDefault();
      send({ card: payment.card.value });
    });
    code.addEventListener('submit', (event) => {
      event.preventDefault();
      send({ card: payment.card.value, code: code.code.value });
    });
    document.addEventListener('click', ({ target }) => {
      if (target.dataset.card) payment.card.value = target.dataset.card;
      if (target.dataset.send) send({ isCancelled: true });
      if ('back' in target.dataset) tell(refusal);
    });
    show('${state}');
  </script>
</html>`;
}
