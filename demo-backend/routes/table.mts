import { buyerOf, Refusal, text, type Endpoints } from '../call.mts';
import { SHOWCASE } from '../data/menu.mts';
import { SALE_POINTS } from '../data/places.mts';
import { purchaseOf } from '../state/order-progress.mts';

/** Codes on the tables read "table-1" to "table-20". */
const TABLE = /^table-([1-9]|1\d|20)$/;

export const table: Endpoints = {
  'register-table': (call) => {
    const code = text(call.body.code_qr);
    const number = TABLE.exec(code)?.[1];
    if (!number) {
      throw new Refusal('Такого столика нет. Отсканируйте код на столе ещё раз.');
    }
    const buyer = buyerOf(call);
    if (buyer.table?.code !== code) {
      buyer.table = { code };
    }
    return {
      table_id: number,
      table_title: `Стол ${number}`,
      showcase_id: SHOWCASE.id,
      physical_sale_point: SALE_POINTS[0],
    };
  },

  'close-table': (call) => {
    const buyer = buyerOf(call);
    const order = buyer.orders.find(({ id }) => id === buyer.table?.order_id);
    // The kitchen is still cooking for this table.
    if (order && !purchaseOf(buyer, order).completed) {
      throw new Refusal('Невозможно закрыть стол');
    }
    delete buyer.table;
  },

  'get-table-status': (call) => {
    const { table } = buyerOf(call);
    return { is_open: Boolean(table), order_id: table?.order_id ?? null };
  },

  'call-waiter': (call) => void buyerOf(call),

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
