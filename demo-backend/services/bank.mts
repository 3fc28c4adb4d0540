import type { FastifyInstance } from 'fastify';
import { randomInt, randomUUID } from 'node:crypto';
import { record } from '../call.mts';
import type { Store } from '../state/store.mts';
import type { OrganizationState, Payment } from '../state/types.mts';
import { page } from './page.mts';

/** The bank's page: it takes any card, or the buyer may turn the payment down. */
export function serveBank(app: FastifyInstance, store: Store): void {
  interface PaymentPath {
    Params: { id: string };
  }

  app.get<PaymentPath>('/bank/:id', async ({ params }, reply) => {
    const payment = store.payment(params.id)?.payment;
    if (!payment) {
      return reply.callNotFound();
    }
    return reply.type('text/html; charset=utf-8').send(paymentPage(params.id, payment));
  });

  app.post<PaymentPath>('/bank/:id', async ({ params, body }, reply) => {
    const found = store.payment(params.id);
    if (found?.payment.status !== 1) {
      return reply.code(409).send({ success: false });
    }
    const success = record(body).success === true;
    found.payment.status = success ? 2 : 4;
    if (success && found.payment.bind) {
      saveCard(found.state, found.payment);
    }
    store.save();
    return success ? { success } : { success, error_description: 'Банк отклонил операцию' };
  });
}

function saveCard({ buyers }: OrganizationState, { phone }: Payment): void {
  const card_number = `2200********${randomInt(1000, 10_000)}`;
  buyers[phone]?.cards.push({
    id: randomUUID(),
    card_type: 'mir',
    card_number,
    is_recurrent: true,
  });
}

function paymentPage(id: string, { amount, bind }: Payment): string {
  const title = bind && amount === 1 ? 'Привязка карты' : 'Оплата заказа';
  return page(
    title,
    `<form>
      <h1>${title}</h1>
      <p class="sum">${amount.toLocaleString('ru-RU')} ₽</p>
      <label>Номер карты<input inputmode="numeric" autocomplete="off" value="2200 0000 0000 0000"></label>
      <div class="pair">
        <label>Срок<input inputmode="numeric" autocomplete="off" value="12/30"></label>
        <label>CVC<input inputmode="numeric" autocomplete="off" value="000"></label>
      </div>
      <button name="success" value="yes">Оплатить</button>
      <button name="success" value="" class="quiet">Отказаться</button>
      <small>Это учебный банк: деньги не списываются.</small>
    </form>
    <script>
      document.forms[0].addEventListener('submit', async (event) => {
        event.preventDefault();
        const body = JSON.stringify({ success: Boolean(event.submitter.value) });
        const headers = { 'Content-Type': 'application/json' };
        const answer = await fetch('/bank/${id}', { method: 'POST', headers, body });
        parent.postMessage(await answer.text(), '*');
      });
    </script>`,
  );
}
