import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { sameId, type Id } from '../../backend/types/id';
import type { AppOrder } from '../../backend/types/purchase';
import type { PrepaymentBill } from '../../backend/types/table';
import { NetworkDevice } from '../../platform/network-device';
import { isBilled } from '../table/table-bill';
import { CARD_ONLINE } from '../cart/offered-types';
import { ORDER_PATIENCE_MS, within } from '../patience';
import { findNew, readNewest, toKnown, type KnownHistory } from './order-history';
import type { KnownOrder } from './placed-order';
import { dishesOf, type Dish, type SentOrder } from './sent-order';
import type { OrderStep } from './unfinished-order';

/** An order is nearly ready to go by then: it doesn't wait for a history that begins with its oldest orders. */
const LONG_HISTORY_MS = 1000;

/** An order that has arrived; false when it hasn't, and nothing when nobody can tell. */
export type Finding = KnownOrder | false | undefined;

/** Finds an order whose answer got lost: by what the history or the table's bill has more than before. */
@Injectable({ providedIn: 'root' })
export class OrderTracesService {
  private readonly api = inject(ApiService);
  private readonly network = inject(NetworkDevice);

  /** What will find a new order if its answer gets lost. */
  async traceOfOrder(): Promise<OrderStep> {
    const orders = await this.inTime(this.newestOrders(LONG_HISTORY_MS));
    return { is: 'sent', ...(orders && toKnown(orders)) };
  }

  /** What will find more dishes for a table. */
  async traceOfAddition(order_id: Id): Promise<OrderStep> {
    return { is: 'added', order_id, before: await this.inTime(this.api.prepaymentBill({ order_id })) };
  }

  /** An order may have arrived although its answer got lost: then the history has one more. */
  async findNewOrder(history: KnownHistory, sent: SentOrder, alike: number): Promise<Finding> {
    const { request, amount } = sent;
    const orders = await this.newestOrders();
    const order = orders && findNew(orders, history, { amount, dishes: dishesOf(sent) }, alike);
    if (!order) {
      return order;
    }
    const { id, order_code, external_order_code, payment_amount, status_name } = order;
    return {
      success: true,
      order_id: id,
      order_code,
      external_order_code,
      payment_amount,
      // The bank may have asked for more than the card's number.
      ...(request.payment_type === CARD_ONLINE && amount > 0 && { status_name }),
    };
  }

  async findOnBill(order_id: Id, before: PrepaymentBill, dishes: Dish[]): Promise<Finding> {
    const isThere = isBilled(dishes, before, await this.api.prepaymentBill({ order_id }));
    return isThere && { success: true, order_id };
  }

  /** One that was found before a restart may have been paid or cooked since. */
  async withNewStatus(order: KnownOrder): Promise<KnownOrder> {
    const orders = await within(ORDER_PATIENCE_MS, this.newestOrders()).catch(() => undefined);
    const entry = orders?.find(({ id }) => sameId(id, order.order_id));
    return { ...order, status_name: entry?.status_name ?? order.status_name };
  }

  private newestOrders(ms = ORDER_PATIENCE_MS): Promise<AppOrder[] | undefined> {
    return readNewest((query) => this.api.orderList(query), ms);
  }

  /** Nothing after a failure, or a few seconds of silence; rejects only when the phone itself is offline. */
  private async inTime<T>(answer: Promise<T>): Promise<T | undefined> {
    try {
      return await within(ORDER_PATIENCE_MS, answer);
    } catch (error) {
      if (!(await this.network.isConnected())) {
        throw error;
      }
      return undefined;
    }
  }
}
