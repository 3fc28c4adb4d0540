import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { SocialEarnBonusList, SocialGroup, SocialPost } from '../../backend/types/social';
import { FetchLoader } from '../../core/loader/data-loader';
import { LoadableModel } from '../../core/loader/loadable-model';

/** Bonuses for joining the organization's groups and sharing its posts. */
export class SocialEarnBonusListModel extends LoadableModel {
  readonly bonus_for_group = signal(0);
  readonly bonus_for_post = signal(0);
  readonly max_bonus = signal(0);
  readonly groups = signal<readonly SocialGroup[]>([]);
  readonly posts = signal<readonly SocialPost[]>([]);
}

@Injectable({ providedIn: 'root' })
export class SocialEarnBonusListLoader extends FetchLoader<
  SocialEarnBonusListModel,
  void,
  SocialEarnBonusList
> {
  private readonly api = inject(ApiService);

  override resolve(): Promise<SocialEarnBonusListModel> {
    return this.load();
  }

  override createTarget(): SocialEarnBonusListModel {
    return new SocialEarnBonusListModel();
  }

  protected override fetch({ isReloading }: { isReloading: boolean }): Promise<SocialEarnBonusList> {
    return this.api.socialEarnBonusList(isReloading);
  }

  override onFill(model: SocialEarnBonusListModel, answer: SocialEarnBonusList): void {
    model.bonus_for_group.set(answer.bonus_for_group);
    model.bonus_for_post.set(answer.bonus_for_post);
    model.max_bonus.set(answer.max_bonus);
    model.groups.set(answer.groups);
    model.posts.set(answer.posts);
  }
}
