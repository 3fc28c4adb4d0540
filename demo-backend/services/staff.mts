/*
 * Shows the buyers who sit at a table on one page and lets the staff mark a bill as paid or close
 * the table. GET draws a section for each of them, and its buttons carry the phone and the action.
 * A click posts both to the same path, POST changes the buyer and saves the store, and the page
 * reloads to show the result.
 */
import type { FastifyInstance } from 'fastify';
import { record, text } from '../call.mts';
import { organizationOf } from '../data/brands.mts';
import { purchaseOf } from '../state/order-progress.mts';
import type { Store } from '../state/store.mts';
import { closeTable, isPaid, tableOrder } from '../state/tables.mts';
import type { Buyer } from '../state/types.mts';
import { page } from './page.mts';

const PATH = '/pages/tables';

/** The waiters' screen: who sits where, and what for. They take the money and close the tables here. */
export function serveStaff(app: FastifyInstance, store: Store, edition: string): void {
  // Asked for anew each time: going back to a store bookmark puts a new state object in place, and
  // a kept reference would go on changing the old one.
  const state = () => store.organization(organizationOf(edition));

  app.get(PATH, async (_request, reply) => {
    const guests = Object.values(state().buyers).filter((buyer) => buyer.table);
    const tables = guests.map(draw).join('') || '<p>Все столики свободны.</p>';
    return reply.type('text/html; charset=utf-8').send(page('Зал', `<h1>Зал</h1>${tables}${SCRIPT}`));
  });

  app.post(PATH, async ({ body }) => {
    const { phone, action } = record(body);
    const buyer = state().buyers[text(phone)];
    if (buyer?.table && action === 'pay') {
      buyer.table.paidAt = new Date().toISOString();
    } else if (buyer?.table) {
      // Every action other than pay ends up here.
      closeTable(state(), buyer);
    }
    store.save();
    return {};
  });
}

function draw(buyer: Buyer): string {
  const order = tableOrder(buyer);
  const purchase = order && purchaseOf(buyer, order);
  // Without an order, purchase and dishes stay undefined, which brings up the fallback text and
  // leaves out the sum below.
  const dishes = purchase?.items.map(({ name, quantity }) => `${name} × ${quantity}`).join('<br>');
  const button = (action: string, title: string, name = '') =>
    `<button class="${name}" data-phone="${buyer.phone}" data-action="${action}">${title}</button>`;
  return `<section>
    <h2>${buyer.table!.code.replace('table-', 'Стол ')}</h2>
    <p>${dishes ?? 'Ещё не заказывали'}</p>
    ${purchase ? `<p><b>${purchase.payment_amount} ₽</b>, ${isPaid(buyer) ? 'оплачено' : 'не оплачено'}</p>` : ''}
    <div class="pair">${isPaid(buyer) ? '' : button('pay', 'Оплачено', 'quiet')}${button('close', 'Закрыть стол')}</div>
  </section>`;
}

/**
 * One handler on the document serves all the buttons, since clicks bubble up to it; a click on
 * anything without data-phone does nothing.
 */
const SCRIPT = `<script>
  document.onclick = async ({ target: { dataset } }) => {
    if (dataset.phone) {
      const headers = { 'Content-Type': 'application/json' };
      await fetch('', { method: 'POST', headers, body: JSON.stringify({ ...dataset }) });
      location.reload();
    }
  };
</script>`;
