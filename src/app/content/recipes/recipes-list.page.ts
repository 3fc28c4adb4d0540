import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { restaurantOutline } from 'ionicons/icons';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import type { RecipesListModel } from './recipes-list.loader';

/** The recipe cards that the buyer has collected. */
@Component({
  selector: 'app-recipes-list',
  imports: [EmptyStateComponent, IonContent, PageHeaderComponent],
  template: `
    <app-page-header back title="Мои рецепты" [messages]="false" />
    <ion-content>
      <div class="page-body">
        @for (card of data().list(); track $index) {
          <div>
            @if (card.card_image) {
              <img alt="Рецепт" [src]="card.card_image" />
            }
          </div>
        } @empty {
          <app-empty-state title="Рецептов пока нет" [icon]="emptyIcon" />
        }
      </div>
    </ion-content>
  `,
  styles: `
    img {
      display: block;
      max-height: 100vw;
      margin: 0 auto;
      border-radius: var(--r-m);
      box-shadow: var(--shadow);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecipesListPage {
  readonly data = input.required<RecipesListModel>();
  protected readonly emptyIcon = restaurantOutline;
}
