import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** What a screen says when it has nothing to show; a button that helps goes inside. */
@Component({
  selector: 'app-empty-state',
  imports: [IonIcon],
  template: `
    @if (icon()) {
      <span class="icon"><ion-icon aria-hidden="true" [icon]="icon()" /></span>
    }
    <h2 class="title">{{ title() }}</h2>
    @if (text()) {
      <p class="text">{{ text() }}</p>
    }
    <div class="action"><ng-content /></div>
  `,
  styleUrl: './empty-state.component.scss',
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyStateComponent {
  /** A drawing from `ionicons/icons`. */
  readonly icon = input<string>();
  readonly title = input('');
  readonly text = input('');
}
