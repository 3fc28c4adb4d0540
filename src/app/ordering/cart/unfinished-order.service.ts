import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { isConnectionLost } from '../../backend/types/api-response';
import type { Id } from '../../backend/types/id';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import type { PrepaymentBill } from '../../backend/types/table';
import { writtenDown } from '../../core/storage/written-down';

/** Dishes on their way to the open order of a table, and its bill before them. */
interface Addition {
  order_id: Id;
  dishes: { name: string; count: number }[];
  before?: PrepaymentBill;
}

interface Remembered {
  /** Ids of the products that the order is made of. */
  products?: string[];
  /** Code of the table that it was sent from. */
  table?: string;
  /** An order whose answer hasn't come; `known` are the orders that the history had before it. */
  sent?: { known?: Id[] };
  /** More dishes for a table, without an answer so far. */
  added?: Addition;
  /** An accepted order that isn't paid yet, or whose products still lie in the cart. */
  placed?: PlacedOrderAnswer;
}

/** Where the last order stands that was begun and not finished. */
export type Standing =
  /** There is none, or it never reached the café: nothing was paid, the next order may go. */
  | { is: 'nothing' }
  /** The bank has turned the payment down. */
  | { is: 'refused' }
  /** It waits for its payment, which may be on its way: the same payment can go on, another must not begin. */
  | { is: 'unpaid'; order: PlacedOrderAnswer }
  /** The café has it, and nothing is left to pay. */
  | { is: 'done'; order: PlacedOrderAnswer };

/**
 * Keeps on the device how far an order has got, so that nobody orders or pays twice: not after a lost
 * connection, nor when the app was closed on the way. Each step is written down before the next one begins.
 */
@Injectable({ providedIn: 'root' })
export class UnfinishedOrderService {
  private readonly record = writtenDown<Remembered>('unfinishedOrder');
  private readonly api = inject(ApiService);

  /** The last accepted order, if it isn't finished. */
  get placed(): PlacedOrderAnswer | undefined {
    return this.read().placed;
  }

  get table(): string | undefined {
    return this.read().table;
  }

  /** Whether a product belongs to it. */
  has(productId: string): boolean {
    return this.read().products?.includes(productId) ?? true;
  }

  /**
   * To be awaited before an order is sent. One that is paid on the bank's page needs no search if its
   * answer gets lost: without the answer nobody can pay it.
   */
  async sending(products: string[], isPaidOnBankPage: boolean, table: string): Promise<void> {
    const known = isPaidOnBankPage ? undefined : await this.knownOrders();
    await this.record.write({ products, table, sent: { known } });
  }

  get added(): Addition | undefined {
    return this.read().added;
  }

  /** To be awaited before more dishes are sent to a table's order. */
  adding(products: string[], added: Addition): Promise<void> {
    return this.record.write({ products, added });
  }

  /** To be awaited before anything else is done with an accepted order. */
  accepted(placed: PlacedOrderAnswer): Promise<void> {
    const { products, table } = this.read();
    return this.record.write({ products, table, placed });
  }

  /** Nothing is open any more: the order is finished, refused, or given up. */
  settled(): void {
    this.record.strike();
  }

  /** The one place that decides what an unfinished order means. Rejects when nobody can tell now. */
  async standing(): Promise<Standing> {
    const order = this.placed ?? (await this.findSent());
    if (!order) {
      return { is: 'nothing' };
    }
    if (!order.continue_payment) {
      return { is: 'done', order };
    }
    const { status } = await this.api.acquiringStatus({ payment_id: order.payment_id! });
    if (status === 1) {
      return { is: 'unpaid', order };
    }
    return status === 4 ? { is: 'refused' } : { is: 'done', order };
  }

  /** An order may have arrived although its answer got lost: then the history has one more. */
  private async findSent(): Promise<PlacedOrderAnswer | undefined> {
    const known = this.read().sent?.known;
    if (!known) {
      return undefined;
    }
    const { list } = await this.api.orderList({});
    const order = list.find(({ id }) => !known.includes(id));
    if (!order) {
      return undefined;
    }
    const { id, order_code, external_order_code, payment_amount } = order;
    const placed = { success: true, order_id: id, order_code, external_order_code, payment_amount };
    await this.accepted(placed);
    return placed;
  }

  /** A history that can't be read must not keep anybody from ordering, but a lost connection does. */
  private async knownOrders(): Promise<Id[] | undefined> {
    try {
      const { list } = await this.api.orderList({});
      return list.map(({ id }) => id);
    } catch (error) {
      if (isConnectionLost(error)) {
        throw error;
      }
      return undefined;
    }
  }

  private read(): Remembered {
    return this.record.read() ?? {};
  }
}
