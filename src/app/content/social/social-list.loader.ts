import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { SocialLink, SocialListAnswer } from '../../backend/types/social';
import { FetchLoader } from '../../core/loader/data-loader';
import { LoadableModel } from '../../core/loader/loadable-model';

/** The organization's pages in social networks. */
export class SocialListModel extends LoadableModel {
  readonly is_external = signal(false);
  readonly list = signal<readonly SocialLink[]>([]);
}

@Injectable({ providedIn: 'root' })
export class SocialListLoader extends FetchLoader<SocialListModel, void, SocialListAnswer> {
  private readonly api = inject(ApiService);

  override resolve(): Promise<SocialListModel> {
    return this.load();
  }

  override createTarget(): SocialListModel {
    return new SocialListModel();
  }

  protected override fetch({ isReloading }: { isReloading: boolean }): Promise<SocialListAnswer> {
    return this.api.socialList(isReloading);
  }

  override onFill(model: SocialListModel, { is_external, list }: SocialListAnswer): void {
    model.is_external.set(is_external);
    model.list.set(list);
  }
}
