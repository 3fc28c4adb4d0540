/*
 * Loads the list of cafés for a page and keeps it in a model with one signal. `fetch` asks by the
 * cart's city and brand, and `onFill` puts the answer into the model, narrowed to the cafés that
 * hold the chosen gift.
 */
import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../backend/api.service';
import { sameId } from '../backend/types/id';
import type { SalePoint, SalePointListAnswer } from '../backend/types/place';
import { FetchLoader } from '../core/loader/data-loader';
import { LoadableModel } from '../core/loader/loadable-model';
import type { LoaderRequest } from '../core/loader/loader-request';
import { CartStore } from '../ordering/cart/cart.store';
import { PresentService } from '../ordering/presents/present.service';
import { salePointFilter } from '../ordering/sale-points/sale-points';

export class SalePointListModel extends LoadableModel {
  readonly list = signal<readonly SalePoint[]>([]);
}

/** The cafés of the buyer's city and brand; while he looks where to get a gift, only those that have it. */
@Injectable({ providedIn: 'root' })
export class SalePointListLoader extends FetchLoader<SalePointListModel, void, SalePointListAnswer> {
  private readonly api = inject(ApiService);
  private readonly cart = inject(CartStore);
  private readonly presents = inject(PresentService);

  override resolve(): Promise<SalePointListModel> {
    return this.load();
  }

  override createTarget(): SalePointListModel {
    return new SalePointListModel();
  }

  protected override fetch({
    isReloading,
  }: LoaderRequest<SalePointListModel, void, SalePointListAnswer>): Promise<SalePointListAnswer> {
    // The filter is built anew for each request, so a reload follows a cart that has changed its
    // city or brand since.
    return this.api.salePointList(salePointFilter(this.cart.cityId(), this.cart.brandId()), isReloading);
  }

  override onFill(model: SalePointListModel, { sale_point_list }: SalePointListAnswer): void {
    // Empty ids are dropped before the count below: 0 and 5 leave just 5, while a lone 0 leaves
    // nothing.
    const withGift = this.presents.getSalePointsForPresent()?.physical_sale_point_ids.filter(Boolean) ?? [];
    // No ids means no restriction, not an empty page: without a gift the whole answer is shown.
    model.list.set(
      withGift.length
        ? sale_point_list.filter(({ id }) => withGift.some((one) => sameId(one, id)))
        : sale_point_list,
    );
  }
}
