/*
 * Loads a single article for a route and keeps it in a model the page can read. The route's id
 * becomes the request's parameter, fetch asks the API with it, and onFill puts the answer's item
 * into the model that createTarget made.
 */
import { inject, Injectable, signal } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { ApiService } from '../../backend/api.service';
import type { ContentItem, ContentItemAnswer } from '../../backend/types/content';
import { FetchLoader } from '../../core/loader/data-loader';
import { LoadableModel } from '../../core/loader/loadable-model';
import type { LoaderRequest } from '../../core/loader/loader-request';

/** An article, action or news item. */
export class ContentItemModel extends LoadableModel {
  /**
   * Starts as an empty object, so readers need no check for a missing article before the answer
   * arrives.
   */
  readonly item = signal<Partial<ContentItem>>({});
}

@Injectable({ providedIn: 'root' })
export class ContentItemLoader extends FetchLoader<ContentItemModel, string, ContentItemAnswer> {
  private readonly api = inject(ApiService);

  /**
   * These params are the route's; in fetch the same name means the id string passed to load here.
   */
  override resolve({ params }: ActivatedRouteSnapshot): Promise<ContentItemModel> {
    return this.load(params['id']);
  }

  override createTarget(): ContentItemModel {
    return new ContentItemModel();
  }

  protected override fetch({
    params,
  }: LoaderRequest<ContentItemModel, string, ContentItemAnswer>): Promise<ContentItemAnswer> {
    return this.api.contentItem(params);
  }

  /**
   * Sets the signal of the existing model, so views that already hold the model update.
   */
  override onFill(model: ContentItemModel, { item }: ContentItemAnswer): void {
    model.item.set(item);
  }
}
