import { computed, inject, Injectable, signal, type Signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { AppOrder, HistoryPage, PageQuery, Purchase } from '../../backend/types/purchase';
import { AlertService } from '../../core/alert/alert.service';
import { oneRun } from '../../core/one-run';
import { ProfileCommonService } from '../../core/buyer/profile-common.service';
import { type Receipt, receiptOfOrder, receiptOfPurchase } from './receipt';
import type { Id } from '../../backend/types/id';

/** "mobile": orders placed in the app; "all": every purchase. */
export type HistoryDisplayType = 'mobile' | 'all';

export interface HistoryEntry {
  id: Id;
  /** The purchase whose details a tap opens; an order may have none yet. */
  purchaseId?: Id;
  receipt?: Receipt;
}

interface History<T> {
  readonly list: Signal<readonly HistoryEntry[]>;
  /** Whether the last page was full, so that another may follow. */
  readonly hasMore: Signal<boolean>;
  append(page: Partial<HistoryPage<T>>): void;
  readonly loadMore: (() => Promise<void>) & { readonly running: Signal<boolean> };
}

/** The buyer's two histories, page by page. Each screen that shows them has an instance of its own. */
@Injectable()
export class PurchaseHistoryService {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly common = inject(ProfileCommonService);

  readonly displayType = signal<HistoryDisplayType>('mobile');

  readonly orders = this.paged(
    (query) => this.api.orderList(query),
    (order: AppOrder) => ({
      id: order.id,
      purchaseId: order.purchase_id,
      receipt: receiptOfOrder(order),
    }),
  );
  readonly purchases = this.paged(
    (query) => this.api.purchaseList(query),
    (purchase: Purchase) => ({
      id: purchase.id,
      purchaseId: purchase.id,
      receipt: receiptOfPurchase(purchase),
    }),
  );

  readonly hasOrders = computed(() => this.orders.list().length > 0);
  readonly hasPurchases = computed(() => this.purchases.list().length > 0);

  changeDisplayType(displayType: HistoryDisplayType): void {
    this.displayType.set(displayType);
  }

  private paged<T extends AppOrder | Purchase>(
    fetch: (query: PageQuery) => Promise<HistoryPage<T>>,
    toEntry: (item: T) => HistoryEntry,
  ): History<T> {
    const list = signal<readonly HistoryEntry[]>([]);
    const hasMore = signal(false);
    let offset = 0;
    const append = ({ list: page = [], limit, size = 0 }: Partial<HistoryPage<T>>) => {
      // An order placed meanwhile pushes entries that are here already into the next page.
      const known = new Set(list().map(({ id }) => id));
      const added = this.common.prepareImagesAsArray(page.filter(({ id }) => !known.has(id)));
      list.set([...list(), ...added.map(toEntry)]);
      offset += size;
      hasMore.set(size > 0 && size >= Number(limit));
    };
    const loadMore = oneRun(async () => {
      try {
        append(await fetch({ offset }));
      } catch (error) {
        void this.alerts.error(error);
      }
    });
    return { list, hasMore, append, loadMore };
  }
}
