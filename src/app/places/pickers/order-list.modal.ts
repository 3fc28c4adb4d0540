import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { Purchase } from '../../backend/types/purchase';
import { AlertService } from '../../core/alert/alert.service';
import { DatexPipe } from '../../core/pipes/datex.pipe';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { LoadingComponent } from '../../core/ui/loading.component';
import { OrderType } from '../../ordering/shop-settings/order-type';

/** The whole history at once. */
const EVERYTHING = 100_000;

/** The sheet in which a form asks for an order: one that was delivered, or one that was collected. */
@Component({
  selector: 'app-order-list-modal',
  imports: [DatexPipe, LoadingComponent, ScrollModalDirective],
  templateUrl: './order-list.modal.html',
  styleUrl: './order-list.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderListModal extends SheetBase<Purchase> implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);

  readonly isDelivery = input(false, { transform: booleanAttribute });

  protected readonly isLoading = signal(true);
  protected readonly list = signal<readonly Purchase[] | undefined>(undefined);

  async ngOnInit(): Promise<void> {
    const wanted = this.isDelivery() ? OrderType.TYPE_DELIVERY : OrderType.TYPE_TAKE_AWAY;
    try {
      const { list } = await this.api.purchaseList({ limit: EVERYTHING });
      this.list.set((list ?? []).filter(({ order_type }) => Number(order_type) === wanted));
    } catch (error) {
      void this.alerts.error(error);
    }
    this.isLoading.set(false);
  }

  /** Three lines tell enough of an order. */
  protected shownItems({ items = [] }: Purchase): string[] {
    const lines = items.slice(0, 3).map((item, index) => `${index + 1}. ${item}`);
    return items.length > 3 ? [...lines, '...'] : lines;
  }

  protected getOrderItemStatus({ order_id, status }: Purchase): string {
    if (order_id && status === 1) {
      return 'В работе';
    }
    return order_id && status === 2 ? 'Доставлено' : 'Покупка совершена';
  }
}
