/*
 * Loads the articles of one category for a route, narrowed to the cart's city when there is one.
 * The route's id travels through load to fetch as the category id, and onFill stores the category
 * and its entries in the model, giving each entry a single cover picture ready for display.
 */
import { inject, Injectable, signal } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { ApiService } from '../../backend/api.service';
import type { ContentListAnswer, ContentListEntry } from '../../backend/types/content';
import { ImageService } from '../../core/image.service';
import { FetchLoader } from '../../core/loader/data-loader';
import { LoadableModel } from '../../core/loader/loadable-model';
import type { LoaderRequest } from '../../core/loader/loader-request';
import { CartStore } from '../../ordering/cart/cart.store';

/** The articles of one category. */
export class ContentListModel extends LoadableModel {
  /**
   * Stays undefined until an answer has come, and also when the answer names no category.
   */
  readonly category = signal<ContentListAnswer['category']>(undefined);
  readonly list = signal<readonly ContentListEntry[]>([]);
}

@Injectable({ providedIn: 'root' })
export class ContentListLoader extends FetchLoader<ContentListModel, string, ContentListAnswer> {
  private readonly api = inject(ApiService);
  private readonly cart = inject(CartStore);
  private readonly images = inject(ImageService);

  override resolve({ params }: ActivatedRouteSnapshot): Promise<ContentListModel> {
    return this.load(params['id']);
  }

  override createTarget(): ContentListModel {
    return new ContentListModel();
  }

  protected override fetch({
    params: category_id,
  }: LoaderRequest<ContentListModel, string, ContentListAnswer>): Promise<ContentListAnswer> {
    // Read at each fetch, so a reload uses the city of that moment. The key is left out when no
    // city is set: city 5 sends category_id and city_id 5, no city sends category_id alone.
    const city_id = this.cart.cityId();
    return this.api.contentList({ category_id, ...(city_id && { city_id }) });
  }

  override onFill(model: ContentListModel, { category, list }: ContentListAnswer): void {
    model.category.set(category);
    // The cover is the entry's own img, or else the first of its images. If neither gives a
    // resized address, img becomes an empty string, so the page can test it without handling
    // undefined. Entries are copied, which leaves the answer itself unchanged.
    model.list.set(
      list.map((entry) => ({
        ...entry,
        img: this.images.resizeCoverW({ url: entry.img || entry.images?.[0], coefficient: 2 }) ?? '',
      })),
    );
  }
}
