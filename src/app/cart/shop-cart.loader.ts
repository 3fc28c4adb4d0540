import { Injectable } from '@angular/core';
import { DataLoader } from '../core/loader/data-loader';
import { LoadableModel } from '../core/loader/loadable-model';
import type { LoaderRequest } from '../core/loader/loader-request';

/** Empty: the cart page reads the cart store. */
export class ShopCartModel extends LoadableModel {}

@Injectable({ providedIn: 'root' })
export class ShopCartLoader extends DataLoader<ShopCartModel> {
  override resolve(): Promise<ShopCartModel> {
    return this.load();
  }

  override createTarget(): ShopCartModel {
    return new ShopCartModel();
  }

  override onLoad(request: LoaderRequest<ShopCartModel, void>): void {
    request.resolve(undefined);
  }

  override onFill(): void {
    // Nothing comes from the backend.
  }
}
