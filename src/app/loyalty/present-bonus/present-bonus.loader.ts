import { Injectable } from '@angular/core';
import type { LoaderRequest } from '../../core/loader/loader-request';
import { DataLoader } from '../../core/loader/data-loader';
import { LoadableModel } from '../../core/loader/loadable-model';

/** Holds the page back until the app has started; what it shows depends on what the buyer types. */
@Injectable({ providedIn: 'root' })
export class PresentBonusLoader extends DataLoader<LoadableModel> {
  override resolve(): Promise<LoadableModel> {
    return this.load();
  }

  override createTarget(): LoadableModel {
    return new (class extends LoadableModel {})();
  }

  override onLoad(request: LoaderRequest<LoadableModel, void>): void {
    request.resolve(undefined);
  }

  override onFill(): void {}
}
