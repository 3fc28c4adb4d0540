/*
 * Shows a short failure text with a button beneath it. It loads nothing itself: a tap only emits
 * `again`, and the parent has to repeat the request and take this element away once the content is
 * there.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** Stands in place of what didn't come, and offers to ask for it again. */
@Component({
  selector: 'app-load-failed',
  imports: [IonButton],
  template: `
    <p class="muted">{{ text() }}</p>
    <ion-button color="light" size="small" (click)="again.emit()">Попробовать ещё раз</ion-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--s-3);
      justify-items: center;
      padding: var(--s-5) 0;
      text-align: center;
    }
  `,
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadFailedComponent {
  readonly text = input('Не удалось загрузить');
  readonly again = output<void>();
}
