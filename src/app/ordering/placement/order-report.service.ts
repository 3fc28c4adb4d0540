/*
 * Turns one sent order and the backend's answer to it into a goal and a status for the tracker,
 * then an event and the bought items for the analytics. The tracker goes first, so an exception
 * there means that the analytics hear nothing either.
 */
import { inject, Injectable } from '@angular/core';
import { ZentorGoal } from '../../backend/tracker/zentor-goal';
import { ZentorService } from '../../backend/tracker/zentor.service';
import type { PlacedOrderAnswer } from '../../backend/types/order';
import { MetricaService } from '../../core/analytics/metrica.service';
import { OrderType } from '../shop-settings/order-type';
import { trackedOrder } from '../cart/tracked-order';
import type { SentOrder } from './sent-order';

/** Tells the tracker and the analytics of a new order. Nobody waits for them, and their failures are their own. */
@Injectable({ providedIn: 'root' })
export class OrderReportService {
  private readonly metrica = inject(MetricaService);
  private readonly zentor = inject(ZentorService);

  report({ request, cart, orderType }: SentOrder, placed: PlacedOrderAnswer): void {
    const { order_id } = placed;
    try {
      const events = this.zentor.getEvents();
      events.goal(ZentorGoal.PlaceOrder, {
        item_id: order_id,
        phone: request.phone,
        date: request.date,
        payment_type: request.payment_type,
        promocode: request.promocodeText,
        sum: cart.sum,
        items: request.items.map(({ id, count }) => ({ item_id: id, item_quantity: count })),
      });
      const type = orderType && new OrderType(orderType.code, orderType.name);
      events.orderStatus(trackedOrder(cart, type, request, placed));
      // One entry for each piece, not for each cart line: a count of 3 gives three equal entries,
      // and 0.5 is rounded up to one, as an array length of 0.5 would be cut down to none.
      const bought = Object.values(cart.products).flatMap(({ product: { id, name }, count }) =>
        Array.from({ length: Math.ceil(count) }, () => ({
          id,
          productName: name,
          orderId: String(order_id),
        })),
      );
      const told = [
        this.metrica.event(this.metrica.map['order_has_created']!),
        this.metrica.buyItems(bought),
      ];
      // The `catch` below sees only what is thrown at once; `allSettled` takes up later
      // rejections, so none is left unhandled.
      void Promise.allSettled(told);
    } catch (error) {
      console.error('[OrderReportService] order not reported', error);
    }
  }
}
