/*
 * Fetches the first page of orders and of purchases together and puts them into a model of
 * signals. The page that receives the model feeds both into its own history service, which loads
 * any further pages itself.
 */
import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { AppOrder, HistoryPage, Purchase } from '../../backend/types/purchase';
import { FetchLoader } from '../../core/loader/data-loader';
import { fillModel } from '../../core/loader/fill-model';
import { LoadableModel } from '../../core/loader/loadable-model';

interface FirstPages {
  orderData: Partial<HistoryPage<AppOrder>>;
  purchaseData: Partial<HistoryPage<Purchase>>;
}

/** The first page of each of the buyer's histories. */
export class PurchaseListData extends LoadableModel {
  /**
   * An empty object is a valid partial page: appended to a history, it adds nothing and leaves
   * hasMore false.
   */
  readonly orderData = signal<FirstPages['orderData']>({});
  readonly purchaseData = signal<FirstPages['purchaseData']>({});
}

@Injectable({ providedIn: 'root' })
export class PurchaseListLoader extends FetchLoader<PurchaseListData, void, FirstPages> {
  private readonly api = inject(ApiService);

  override resolve(): Promise<PurchaseListData> {
    return this.load();
  }

  override createTarget(): PurchaseListData {
    return new PurchaseListData();
  }

  protected override async fetch(): Promise<FirstPages> {
    // The requests run side by side, and a failure of either fails the whole load. No offset is
    // sent, as these are the first pages.
    const [orderData, purchaseData] = await Promise.all([this.api.orderList({}), this.api.purchaseList({})]);
    return { orderData, purchaseData };
  }

  override onFill(model: PurchaseListData, answer: FirstPages): void {
    fillModel(model, answer);
  }
}
