import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { chatbubbleOutline } from 'ionicons/icons';
import { InlineStyleBase } from '../../core/inline-style/inline-style-base';
import { DatexPipe } from '../../core/pipes/datex.pipe';
import { StyleStateService } from '../../core/style/style-state.service';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import type { FeedbackListModel } from './feedback-list.loader';

/** What the buyer has said about the cafés. */
@Component({
  selector: 'app-feedback',
  imports: [
    BottomMenuComponent,
    DatexPipe,
    EmptyStateComponent,
    IonContent,
    PageHeaderComponent,
    VarTextPipe,
  ],
  template: `
    <app-page-header back [messages]="false" [title]="'rating.header.title' | var_text" />
    <ion-content>
      <div class="page-body">
        @for (feedback of data().list(); track $index) {
          <article>
            <header>
              <div>
                @if (feedback.date) {
                  <p>
                    <i class="app-icon-date" aria-hidden="true"></i> {{ feedback.date | datex: 'dd.MM.yyyy' }}
                  </p>
                }
                @if (feedback.sale_poin_name) {
                  <p><i class="app-icon-placeholder" aria-hidden="true"></i> {{ feedback.sale_poin_name }}</p>
                }
              </div>
              @if (feedback.rating) {
                <b [attr.aria-label]="'Оценка: ' + feedback.rating">{{ feedback.rating }}</b>
              }
            </header>
            <p class="message">{{ feedback.message }}</p>
          </article>
        } @empty {
          <app-empty-state title="Отзывов пока нет" [icon]="emptyIcon" />
        }
      </div>
    </ion-content>
    <app-bottom-menu action="feedback" />
  `,
  styleUrl: './feedback-list.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackListPage extends InlineStyleBase {
  private readonly style = inject(StyleStateService);

  readonly data = input.required<FeedbackListModel>();
  protected readonly emptyIcon = chatbubbleOutline;

  protected override inlineCss(): string {
    return `.element header { background: ${this.style.getElementBackgroundColor()}; color: ${this.style.getElementTextColor()}; }`;
  }
}
