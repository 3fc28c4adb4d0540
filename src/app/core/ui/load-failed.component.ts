import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** Stands where a list would, had it come, and offers to ask for it again. */
@Component({
  selector: 'app-load-failed',
  imports: [IonButton],
  template: `
    <p class="muted">Не удалось загрузить</p>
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
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadFailedComponent {
  readonly again = output<void>();
}
