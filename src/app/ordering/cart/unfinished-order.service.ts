import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { Id } from '../../backend/types/id';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import { parseBackendDate } from '../../core/dates';
import { SettingsService } from '../../core/storage/settings.service';

const KEY = 'unfinishedOrder';
/** The phone's clock and the backend's may differ by this much. */
const CLOCK_TOLERANCE_MS = 2 * 60_000;

interface Remembered {
  /** An order whose answer hasn't come: when it was sent, and what it costs. */
  sent?: { at: number; amount?: number };
  /** An accepted order that isn't paid yet, or whose products still lie in the cart. */
  placed?: PlacedOrderAnswer;
  /** The last order that was accepted. */
  lastId?: Id;
}

/** Remembers across restarts how far an order has got, so that nobody orders or pays twice. */
@Injectable({ providedIn: 'root' })
export class UnfinishedOrderService {
  private readonly settings = inject(SettingsService);
  private readonly api = inject(ApiService);

  get isOpen(): boolean {
    const { sent, placed } = this.read();
    return !!(sent ?? placed);
  }

  /** An accepted order that isn't finished. */
  get placed(): PlacedOrderAnswer | undefined {
    return this.read().placed;
  }

  sending(amount?: number): void {
    this.write({ lastId: this.read().lastId, sent: { at: Date.now(), amount } });
  }

  accepted(placed: PlacedOrderAnswer): void {
    this.write({ placed, lastId: placed.order_id });
  }

  /** Nothing is open any more: the order is finished, or was refused. */
  settled(): void {
    this.write({ lastId: this.read().lastId });
  }

  /** Looks whether an order without an answer has arrived all the same; rejects when nobody can tell. */
  async findSent(): Promise<PlacedOrderAnswer | undefined> {
    const { sent, lastId } = this.read();
    if (!sent) {
      return undefined;
    }
    const { list } = await this.api.orderList({ limit: 5 });
    const order = list.find(
      ({ id, date, payment_amount }) =>
        id !== lastId &&
        Number(parseBackendDate(date)) > sent.at - CLOCK_TOLERANCE_MS &&
        (sent.amount === undefined || Number(payment_amount) === sent.amount),
    );
    if (!order) {
      return undefined;
    }
    const { id, order_code, external_order_code, payment_amount } = order;
    const placed = { success: true, order_id: id, order_code, external_order_code, payment_amount };
    this.accepted(placed);
    return placed;
  }

  private read(): Remembered {
    return JSON.parse(String(this.settings.get(KEY) || '{}'));
  }

  private write(remembered: Remembered): void {
    this.settings.set(KEY, JSON.stringify(remembered));
  }
}
