/*
 * Loads one café by the id in its route and spreads the answer over a model of signals. `resolve`
 * passes the id on as the loader's parameter, `fetch` asks the backend with it, and `onFill`
 * copies the fields that the page shows.
 */
import { inject, Injectable, signal } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { ApiService } from '../backend/api.service';
import type { SalePointInfo } from '../backend/types/place';
import { FetchLoader } from '../core/loader/data-loader';
import { LoadableModel } from '../core/loader/loadable-model';

/** A café, restaurant or shop as its own page shows it. */
export class SalePointInfoModel extends LoadableModel {
  /**
   * Each field is undefined until `onFill` has run, and stays so if the answer lacks it.
   */
  readonly name = signal<string | undefined>(undefined);
  readonly address = signal<string | undefined>(undefined);
  readonly short_description = signal<string | undefined>(undefined);
  readonly description = signal<string | undefined>(undefined);
  readonly phone_number = signal<string | undefined>(undefined);
  readonly latitude = signal<number | undefined>(undefined);
  readonly longitude = signal<number | undefined>(undefined);
  readonly mobile_app_description = signal<string | undefined>(undefined);
}

@Injectable({ providedIn: 'root' })
export class SalePointShowLoader extends FetchLoader<SalePointInfoModel, string, SalePointInfo> {
  private readonly api = inject(ApiService);

  override resolve({ params }: ActivatedRouteSnapshot): Promise<SalePointInfoModel> {
    // The route that uses this loader has to name its parameter `id`.
    return this.load(params['id']);
  }

  override createTarget(): SalePointInfoModel {
    return new SalePointInfoModel();
  }

  protected override fetch({
    params,
    isReloading,
  }: {
    /**
     * The id that `resolve` took from the route; the loader has no other parameter.
     */
    params: string;
    isReloading: boolean;
  }): Promise<SalePointInfo> {
    return this.api.salePointInfo(params, isReloading);
  }

  /**
   * Every field is written on each fill, including those missing from the answer, so a reload
   * leaves no text of an earlier answer behind.
   */
  override onFill(model: SalePointInfoModel, info: SalePointInfo): void {
    model.name.set(info.name);
    model.address.set(info.address_street);
    model.short_description.set(info.short_description);
    model.description.set(info.mobile_app_description);
    model.phone_number.set(info.phone_number);
    model.latitude.set(info.latitude);
    model.longitude.set(info.longitude);
    model.mobile_app_description.set(info.mobile_app_description);
  }
}
