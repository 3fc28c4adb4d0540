import { inject, Injectable } from '@angular/core';
import { DataLoader } from '../core/loader/data-loader';
import { LoadableModel } from '../core/loader/loadable-model';
import type { LoaderRequest } from '../core/loader/loader-request';
import { CartKeeperService } from '../ordering/cart/cart-keeper.service';

/** Empty: the cart and the checkout read the cart store. */
export class ShopCartModel extends LoadableModel {}

/** An app that starts on one of these pages has to bring the last run's order back first. */
@Injectable({ providedIn: 'root' })
export class ShopCartLoader extends DataLoader<ShopCartModel> {
  private readonly keeper = inject(CartKeeperService);

  override resolve(): Promise<ShopCartModel> {
    return this.load();
  }

  override createTarget(): ShopCartModel {
    return new ShopCartModel();
  }

  override async onLoad(request: LoaderRequest<ShopCartModel, void>): Promise<void> {
    await this.keeper.restored();
    this.keeper.settleEarlierOrder();
    request.resolve(undefined);
  }

  override onFill(): void {
    // Nothing comes from the backend.
  }
}
