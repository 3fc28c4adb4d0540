import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { BrandRating, BrandRatingListAnswer } from '../../backend/types/content';
import { FetchLoader } from '../../core/loader/data-loader';
import { LoadableModel } from '../../core/loader/loadable-model';
import { pageGlobals } from '../../platform/page-globals';

/** What the buyer has said about the venues. */
export class FeedbackListModel extends LoadableModel {
  readonly list = signal<BrandRating[] | undefined>(undefined);
}

@Injectable({ providedIn: 'root' })
export class FeedbackListLoader extends FetchLoader<FeedbackListModel, void, BrandRatingListAnswer> {
  private readonly api = inject(ApiService);

  override resolve(): Promise<FeedbackListModel> {
    return this.load();
  }

  override createTarget(): FeedbackListModel {
    return new FeedbackListModel();
  }

  protected override fetch({ isReloading }: { isReloading: boolean }): Promise<BrandRatingListAnswer> {
    return this.api.getBrandRatingList(pageGlobals.ORGANIZATION_ID ?? '', isReloading);
  }

  override onFill(model: FeedbackListModel, { rating_list }: BrandRatingListAnswer): void {
    model.list.set(rating_list);
  }
}
