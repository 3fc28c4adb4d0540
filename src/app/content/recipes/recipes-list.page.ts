import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import type { RecipesListModel } from './recipes-list.loader';

/** The recipe cards that the buyer has collected. */
@Component({
  selector: 'app-recipes-list',
  imports: [IonContent, PageHeaderComponent],
  template: `
    <app-page-header back title="Мои рецепты" [messages]="false" />
    <ion-content>
      <main class="page-body">
        @for (card of data().list(); track $index) {
          <div>
            @if (card.card_image) {
              <img alt="Рецепт" [src]="card.card_image" />
            }
          </div>
        }
      </main>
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
}
