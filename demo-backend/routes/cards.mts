/*
 * Lists and deletes a buyer's cards, starts the registration of a new one and tells how a payment
 * is doing. Registration stores a payment in the shared state under a random id and returns a bank
 * page address with the same id, which the status endpoint later looks up.
 */
import { randomUUID } from 'node:crypto';
import { buyerOf, Refusal, text, type Endpoints } from '../call.mts';

export const cards: Endpoints = {
  'acquiring-client-buyer-card-list': (call) => {
    const { cards } = buyerOf(call);
    return {
      data: call.body.only_recurrent ? cards.filter((card) => card.is_recurrent) : cards,
    };
  },

  'acquiring-card-registration-url': (call) => {
    const payment_id = randomUUID();
    const { phone } = buyerOf(call);
    call.state.payments[payment_id] = {
      phone,
      amount: 1,
      status: 1,
      bind: true,
      isRegistration: true,
    };
    return { payment_id, url: `/bank/${payment_id}` };
  },

  'acquiring-card-delete': (call) => {
    const buyer = buyerOf(call);
    const id = text(call.body.card_id);
    // Checked first because filter alone would quietly accept an unknown id.
    if (!buyer.cards.some((card) => card.id === id)) {
      throw new Refusal('Карта не найдена');
    }
    buyer.cards = buyer.cards.filter((card) => card.id !== id);
  },

  'acquiring-payment-status': (call) => {
    const payment = call.state.payments[text(call.body.payment_id)];
    // For an unknown id the left side is undefined, which matches no phone, so a missing payment
    // and somebody else's get the same refusal.
    if (payment?.phone !== buyerOf(call).phone) {
      throw new Refusal('Платёж не найден');
    }
    return { status: payment.status };
  },
};
