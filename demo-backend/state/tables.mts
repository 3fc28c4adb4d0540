import { salePoint, schedule } from '../data/places.mts';
import { completeOrders } from './buyer.mts';
import type { Buyer, Order, OrganizationState } from './types.mts';

const venue = salePoint('rubinshteina')!;

/** Hours of single tables' rooms; the others keep those of the café. */
const HOURS: Record<string, string | undefined> = {
  '1': schedule(() => ['10:00', '22:00']),
  '2': schedule(() => ['18:00', '02:00']),
  '3': undefined,
};

/** Codes on the tables read "table-1" to "table-20"; "table-0" has lost its sign. */
export function tableOf(code: string): object | undefined {
  const number = /^table-(\d|1\d|20)$/.exec(code)?.[1];
  return number === undefined
    ? undefined
    : {
        table_id: number,
        table_title: number === '0' ? '' : `Стол ${number}`,
        physical_sale_point: number in HOURS ? { ...venue, order_time: HOURS[number] } : venue,
      };
}

export function tableOrder({ orders, table }: Buyer): Order | undefined {
  return orders.find(({ id }) => id === table?.order_id);
}

/** Whether the guest owes nothing for his table. */
export function isPaid(buyer: Buyer): boolean {
  const { paidAt } = buyer.table ?? {};
  return !tableOrder(buyer) || (!!paidAt && paidAt <= new Date().toISOString());
}

export function closeTable(state: OrganizationState, buyer: Buyer): void {
  const order = tableOrder(buyer);
  if (order) {
    order.readyAt = new Date().toISOString();
  }
  delete buyer.table;
  completeOrders(state, buyer);
}
