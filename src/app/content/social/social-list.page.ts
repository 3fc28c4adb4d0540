import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { peopleOutline } from 'ionicons/icons';
import type { SocialLink } from '../../backend/types/social';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import type { SocialListModel } from './social-list.loader';

/** Where else the organization can be met. */
@Component({
  selector: 'app-feedback',
  imports: [BottomMenuComponent, EmptyStateComponent, IonContent, PageHeaderComponent, VarTextPipe],
  template: `
    <app-page-header back [title]="'social.header.title' | var_text" />
    <ion-content>
      <div class="page-body">
        <div class="card">
          @for (link of data().list(); track $index) {
            <button type="button" class="row" (click)="goToSocialInfo(link)">
              @if (link.icon_url) {
                <img alt="" width="48" height="48" [src]="prepareUrlpath(link.icon_url)" />
              }
              <span>
                <b>{{ link.title }}</b>
                <small class="muted t-small">{{ link.comment }}</small>
              </span>
            </button>
          } @empty {
            <app-empty-state title="Пока здесь пусто" [icon]="emptyIcon" />
          }
        </div>
      </div>
    </ion-content>
    <app-bottom-menu action="social_list" />
  `,
  styles: `
    .card {
      padding-block: var(--s-2);
    }

    img {
      flex: none;
      border-radius: var(--r-full);
      object-fit: contain;
    }

    small {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SocialListPage {
  private readonly actions = inject(NavigationActionService);

  readonly data = input.required<SocialListModel>();
  protected readonly emptyIcon = peopleOutline;

  /** Icons of the app's package are named as they lay in the shell's folder. */
  protected prepareUrlpath(path: string): string {
    return path.replace(/^\/?www\//i, '');
  }

  protected goToSocialInfo({ link_url }: SocialLink): void {
    const action = this.data().is_external() ? 'url_external' : 'url_internal';
    this.actions.doAction({ action, action_param: link_url });
  }
}
