/*
 * Seats a buyer at a table, calls the waiter, closes the table and takes bookings. Registering
 * puts the table's code on the buyer, and the later table requests work from there. A table counts
 * as closed for a buyer whose stored code isn't the one asked about.
 */
import { buyerOf, Refusal, text, type Endpoints } from '../call.mts';
import { SHOWCASE } from '../data/menu.mts';
import { closeTable, isPaid, tableOf, tableOrder } from '../state/tables.mts';

const SECONDS_TO_PAY = 3;

export const table: Endpoints = {
  'register-table': (call) => {
    const code = text(call.body.code_qr);
    const found = tableOf(code);
    if (!found) {
      throw new Refusal('Стол не найден');
    }
    const buyer = buyerOf(call);
    // Scanning the same code again keeps the table with its paidAt; another code starts a new one.
    if (buyer.table?.code !== code) {
      buyer.table = { code };
    }
    return { ...found, showcase_id: SHOWCASE.id };
  },

  'close-table': (call) => {
    const buyer = buyerOf(call);
    if (!isPaid(buyer)) {
      throw new Refusal('Невозможно закрыть стол');
    }
    closeTable(call.state, buyer);
  },

  'get-table-status': (call) => ({ is_closed: buyerOf(call).table?.code !== text(call.body.code_qr) }),

  'call-waiter': (call) => {
    const buyer = buyerOf(call);
    // Only types 2 and 3 need an order; other calls succeed and change nothing.
    const isForBill = [2, 3].includes(Number(call.body.type));
    if (isForBill && !tableOrder(buyer)) {
      throw new Refusal('Заказ еще не оформлен');
    }
    if (isForBill) {
      // The time lies three seconds ahead: a call at 12:00:00 stores 12:00:03.
      buyer.table!.paidAt = new Date(Date.now() + SECONDS_TO_PAY * 1000).toISOString();
    }
  },

  'signup-page': () => ({
    data: {
      service_list: ['Столик в зале', 'Столик у окна', 'Детский праздник', 'Мастер-класс бариста'],
      time_from: '10:00',
      time_till: '22:00',
      time_step: 15,
      is_address_required: true,
    },
  }),

  'sign-up': (call) => {
    const { sign_up_at, comment, service, salePointId, person } = call.body;
    // Month and day may have one digit, but hours and minutes need two.
    if (!/^\d{4}-\d\d?-\d\d? \d\d:\d\d$/.test(text(sign_up_at))) {
      throw new Refusal('Выберите дату и время');
    }
    if (!text(salePointId)) {
      throw new Refusal('Выберите кафе');
    }
    buyerOf(call).bookings.push({
      sign_up_at,
      comment,
      service,
      salePointId,
      person,
    });
  },
};
