import { inject, Injectable, signal } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { ApiService } from '../../backend/api.service';
import type { SocialEarnBonusItem, SocialEarnBonusQuery } from '../../backend/types/social';
import { FetchLoader } from '../../core/loader/data-loader';
import { fillModel } from '../../core/loader/fill-model';
import { LoadableModel } from '../../core/loader/loadable-model';

/** One group to join or one post to share, and what it earns. */
export class SocialEarnBonusItemModel extends LoadableModel {
  readonly group_bonus = signal(0);
  readonly post_bonus = signal(0);
  readonly is_type_fb = signal(false);
  readonly is_type_od = signal(false);
  readonly is_type_vk = signal(false);
  readonly is_type_inst = signal(false);
  readonly login_url = signal('');
  readonly group_url = signal('');
  readonly wall_post_url = signal('');
}

@Injectable({ providedIn: 'root' })
export class SocialEarnBonusItemLoader extends FetchLoader<
  SocialEarnBonusItemModel,
  SocialEarnBonusQuery,
  SocialEarnBonusItem
> {
  private readonly api = inject(ApiService);

  override resolve({ params }: ActivatedRouteSnapshot): Promise<SocialEarnBonusItemModel> {
    const { type, id } = params;
    return this.load({
      social_id: type === 'group' ? id : null,
      post_id: type === 'post' ? id : null,
    });
  }

  override createTarget(): SocialEarnBonusItemModel {
    return new SocialEarnBonusItemModel();
  }

  protected override fetch({
    params,
    isReloading,
  }: {
    params: SocialEarnBonusQuery;
    isReloading: boolean;
  }): Promise<SocialEarnBonusItem> {
    return this.api.socialEarnBonusItem(params, isReloading);
  }

  override onFill(model: SocialEarnBonusItemModel, { social }: SocialEarnBonusItem): void {
    fillModel(model, social);
  }
}
