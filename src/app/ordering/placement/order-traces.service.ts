import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { sameId, type Id } from '../../backend/types/id';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import type { PrepaymentBill } from '../../backend/types/table';
import { NetworkDevice } from '../../platform/network-device';
import { isBilled } from '../table/table-bill';
import { countedLines } from '../cart/cart-lines';
import { within } from './patience';
import type { KnownOrder } from './placed-order';
import type { SentOrder } from './sent-order';
import type { OrderStep } from './unfinished-order';

/** Orders don't wait any longer for what would only help to find them. */
const TRACE_MS = 3000;

/** Finds an order whose answer got lost: by what the history or the table's bill has more than before. */
@Injectable({ providedIn: 'root' })
export class OrderTracesService {
  private readonly api = inject(ApiService);
  private readonly network = inject(NetworkDevice);

  /** What will find a new order if its answer gets lost. */
  async traceOfOrder(): Promise<OrderStep> {
    const history = await this.inTime(this.api.orderList({}));
    return { is: 'sent', known: history?.list.map(({ id }) => id) };
  }

  /** What will find more dishes for a table. */
  async traceOfAddition(order_id: Id): Promise<OrderStep> {
    return { is: 'added', order_id, before: await this.inTime(this.api.prepaymentBill({ order_id })) };
  }

  /** An order may have arrived although its answer got lost: then the history has one more. */
  async findNewOrder(known: Id[], { request, amount }: SentOrder): Promise<KnownOrder | undefined> {
    const { list } = await this.api.orderList({});
    // The newest stand first. Further down an old one may have moved up from the next page.
    const newest = list.slice(0, Math.ceil(list.length / 2));
    const order = newest.find(({ id }) => !known.some((one) => sameId(one, id)));
    if (!order) {
      return undefined;
    }
    const { id, order_code, external_order_code, payment_amount, status_name } = order;
    return {
      success: true,
      order_id: id,
      order_code,
      external_order_code,
      payment_amount,
      // The bank may have asked for more than the card's number.
      ...(request.card_id && amount > 0 && { status_name }),
    };
  }

  async findOnBill(
    order_id: Id,
    before: PrepaymentBill,
    { cart, request }: SentOrder,
  ): Promise<PlacedOrderAnswer | undefined> {
    const dishes = countedLines(cart.products, request.promocodeText).map(({ product: { name }, count }) => ({
      name,
      count,
    }));
    const now = await this.api.prepaymentBill({ order_id });
    return isBilled(dishes, before, now) ? { success: true, order_id } : undefined;
  }

  /** One that was found before a restart may have been paid or cooked since. */
  async withNewStatus(order: KnownOrder): Promise<KnownOrder> {
    const history = await within(TRACE_MS, this.api.orderList({})).catch(() => undefined);
    const entry = history?.list.find(({ id }) => sameId(id, order.order_id));
    return { ...order, status_name: entry?.status_name ?? order.status_name };
  }

  /** Nothing after a failure, or a few seconds of silence; rejects only when the phone itself is offline. */
  private async inTime<T>(answer: Promise<T>): Promise<T | undefined> {
    try {
      return await within(TRACE_MS, answer);
    } catch (error) {
      if (!(await this.network.isConnected())) {
        throw error;
      }
      return undefined;
    }
  }
}
