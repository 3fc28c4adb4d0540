/*
 * Shows the payment page and settles what is sent from it. Opening the page only reads the
 * payment; a post goes through charge, which changes the payment, the buyer's cards and the order
 * in memory, and the store is saved before the answer leaves.
 */
import type { FastifyInstance } from 'fastify';
import { randomUUID } from 'node:crypto';
import { record, text } from '../call.mts';
import { acceptOrder } from '../state/order-progress.mts';
import type { Store } from '../state/store.mts';
import type { OrganizationState, Payment } from '../state/types.mts';
import { BANK_CODE, bankPage, CARDS } from './bank-page.mts';

/**
 * Chosen by the first digit of the card number; a digit not listed falls back to 'mir'.
 */
const SYSTEMS: Record<string, string> = { '2': 'mir', '3': 'jcb', '4': 'visa', '5': 'mastercard' };

/** The bank on whose page orders are paid and cards are saved. A payment that has ended stays as it is. */
export function serveBank(app: FastifyInstance, store: Store): void {
  interface PaymentPath {
    Params: { id: string };
  }

  app.get<PaymentPath>('/bank/:id', async ({ params }, reply) => {
    const payment = store.payment(params.id)?.payment;
    if (!payment) {
      return reply.callNotFound();
    }
    return reply.type('text/html; charset=utf-8').send(bankPage(params.id, payment));
  });

  app.post<PaymentPath>('/bank/:id', async ({ params, body }, reply) => {
    const found = store.payment(params.id);
    if (!found) {
      return reply.callNotFound();
    }
    const answer = charge(found.state, params.id, found.payment, record(body));
    store.save();
    return answer;
  });
}

/** What the bank's page shows next. */
function charge(
  state: OrganizationState,
  id: string,
  payment: Payment,
  { card, code, isCancelled }: Record<string, unknown>,
): { state: string; isWrongCode?: boolean } {
  // Only status 1 is still open. Posting again after the end repeats the result, without saving
  // the card or accepting the order twice.
  if (payment.status !== 1) {
    return { state: payment.status === 2 ? 'paid' : 'refused' };
  }
  const number = text(card).replace(/\D/g, '');
  const known = Object.entries(CARDS).find(([example]) => example.replace(/\D/g, '') === number);
  // A number that isn't among the examples simply pays.
  const behaviour = known?.[1] ?? 'оплатит';
  // Stands before the waiting check, so a waiting payment can still be cancelled.
  if (isCancelled || behaviour === 'откажет') {
    payment.status = 4;
    return { state: 'refused' };
  }
  // Once waiting, a payment stays so even if another card is sent.
  if (behaviour === 'не ответит' || payment.isWaiting) {
    payment.isWaiting = true;
    return { state: 'waiting' };
  }
  if (behaviour === 'спросит код' && code !== BANK_CODE) {
    // The first round brings no code and so shows no error.
    return { state: 'code', isWrongCode: !!code };
  }
  payment.status = 2;
  const buyer = state.buyers[payment.phone]!;
  // 5500 0000 0000 3333 is saved as 5500********3333 with the type mastercard.
  if (payment.bind) {
    buyer.cards.push({
      id: randomUUID(),
      card_type: SYSTEMS[number[0] ?? ''] ?? 'mir',
      card_number: `${number.slice(0, 4)}********${number.slice(-4)}`,
      is_recurrent: true,
    });
  }
  const order = buyer.orders.find(({ payment_id }) => payment_id === id);
  if (order) {
    acceptOrder(buyer, order);
  }
  return { state: 'paid' };
}
