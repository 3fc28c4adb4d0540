import { inject, Injectable, signal } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { ApiService } from '../backend/api.service';
import type { ContentItem, ContentItemAnswer } from '../backend/types/content';
import { AlertService } from '../core/alert/alert.service';
import { DataLoader } from '../core/loader/data-loader';
import { fillModel } from '../core/loader/fill-model';
import { LoadableModel } from '../core/loader/loadable-model';
import type { LoaderRequest } from '../core/loader/loader-request';

/** An article, action or news item. */
export class ContentItemModel extends LoadableModel {
  readonly title = signal('');
  readonly show_title = signal(false);
  readonly text = signal('');
  readonly images = signal<string[]>([]);
  readonly image_ratio = signal(0);
  readonly button_text = signal('');
  readonly button_action = signal('');
  readonly button_action_param = signal('');
  readonly physical_sale_point = signal<ContentItem['physical_sale_point']>({});
  readonly custom_css = signal('');
}

@Injectable({ providedIn: 'root' })
export class ContentItemLoader extends DataLoader<ContentItemModel, string, ContentItemAnswer> {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);

  override resolve({ params }: ActivatedRouteSnapshot): Promise<ContentItemModel> {
    return this.load(params['id']);
  }

  override createTarget(): ContentItemModel {
    return new ContentItemModel();
  }

  override async onLoad(request: LoaderRequest<ContentItemModel, string, ContentItemAnswer>): Promise<void> {
    try {
      request.resolve(await this.api.contentItem(request.params));
    } catch (error) {
      await this.alerts.error(error);
      request.reject(error);
    }
  }

  override onFill(model: ContentItemModel, { item }: ContentItemAnswer): void {
    fillModel(model, item);
  }
}
