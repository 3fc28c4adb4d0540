/*
 * Shows the buyer's past orders of one kind, delivered or collected, so that a form can get one of
 * them as its answer. The list loads through a `LoadedList`, and the other methods turn a purchase
 * into the text of its row.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { Purchase } from '../../backend/types/purchase';
import { LoadedList } from '../../core/loaded-list';
import { DatexPipe } from '../../core/pipes/datex.pipe';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { OrderType } from '../../ordering/shop-settings/order-type';

/** The whole history at once. */
const EVERYTHING = 100_000;

/** The sheet in which a form asks for an order: one that was delivered, or one that was collected. */
@Component({
  selector: 'app-order-list-modal',
  imports: [DatexPipe, LoadFailedComponent, LoadingComponent, ScrollModalDirective],
  templateUrl: './order-list.modal.html',
  styleUrl: './order-list.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderListModal extends SheetBase<Purchase> {
  private readonly api = inject(ApiService);

  readonly isDelivery = input(false, { transform: booleanAttribute });

  /**
   * The request doesn't name the kind of order, so the whole history is fetched and narrowed here.
   * Without `isDelivery` the sheet lists the collected ones.
   */
  protected readonly orders = new LoadedList(async () => {
    const { list } = await this.api.purchaseList({ limit: EVERYTHING });
    const wanted = this.isDelivery() ? OrderType.TYPE_DELIVERY : OrderType.TYPE_TAKE_AWAY;
    return list.filter(({ order_type }) => order_type === wanted);
  });

  /** Three lines tell enough of an order. */
  protected shownItems({ items = [] }: Purchase): string[] {
    // Five items give three numbered lines and "..."; exactly three give no dots, and a purchase
    // without items gives no lines.
    const lines = items.slice(0, 3).map((item, index) => `${index + 1}. ${item}`);
    return items.length > 3 ? [...lines, '...'] : lines;
  }

  protected getOrderItemStatus({ order_id, status }: Purchase): string {
    // A purchase without an `order_id` counts as a plain purchase whatever its status, and so does
    // an order whose status is neither 1 nor 2.
    if (order_id && status === 1) {
      return 'В работе';
    }
    return order_id && status === 2 ? 'Доставлено' : 'Покупка совершена';
  }
}
