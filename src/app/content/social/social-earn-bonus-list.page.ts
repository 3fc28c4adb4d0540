import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavService } from '../../core/nav/nav.service';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { PlatformService } from '../../platform/platform.service';
import type { SocialEarnBonusListModel } from './social-earn-bonus-list.loader';
import { SOCIAL_ICONS } from './social-icons';

/** What can be done for the organization in social networks, and what it gives for that. */
@Component({
  selector: 'app-feedback',
  imports: [BottomMenuComponent, IonContent, PageHeaderComponent, VarTextPipe],
  template: `
    <app-page-header back [messages]="false" [title]="'social-earn-bonus-list.header.title' | var_text" />
    <ion-content>
      <div class="page-body">
        <h2>
          Вступай в группу, размещай посты и <em>получай до {{ data().max_bonus() }} бонусов в подарок!</em>
        </h2>
        @for (block of blocks(); track block.type) {
          <section class="card">
            <h3>
              За {{ block.type === 'group' ? 'каждую группу' : 'каждый пост' }} получай
              <em>+{{ block.bonus }}</em> бонусов
            </h3>
            <div class="tasks">
              @for (task of block.tasks; track task.id) {
                <button
                  type="button"
                  [disabled]="task.done"
                  (click)="nav.socialEarnBonusItem(block.type, task.id)"
                >
                  <img width="64" height="64" [alt]="task.type" [src]="icons[task.type]" />
                </button>
              }
            </div>
          </section>
        }
        <p class="muted t-small">
          Кликни на любую иконку и узнай, как получить бонусы за активнось в соц сетях.
        </p>
      </div>
    </ion-content>
    <app-bottom-menu action="social_earn_bonus" />
  `,
  styleUrl: './social-earn-bonus-list.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SocialEarnBonusListPage {
  protected readonly nav = inject(NavService);
  private readonly platform = inject(PlatformService);

  readonly data = input.required<SocialEarnBonusListModel>();

  protected readonly icons = SOCIAL_ICONS;

  protected readonly blocks = computed(() => {
    const { groups, posts, bonus_for_group, bonus_for_post } = this.data();
    const blocks = [
      {
        type: 'group' as const,
        bonus: bonus_for_group(),
        tasks: groups().map((group) => ({ ...group, id: group.social_id })),
      },
      {
        type: 'post' as const,
        bonus: bonus_for_post(),
        tasks: posts()
          // Its share dialog doesn't work there.
          .filter(({ type }) => !(type === 'facebook' && this.platform.isIos))
          .map((post) => ({ ...post, id: post.post_id })),
      },
    ];
    return blocks.filter(({ tasks }) => tasks.length);
  });
}
