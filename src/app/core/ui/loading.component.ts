import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/** Fills the room of something that is still on its way. */
@Component({
  selector: 'app-loading',
  imports: [IonSpinner],
  template: `
    <ion-spinner name="crescent" aria-hidden="true" />
    <span class="text">{{ text() }}</span>
  `,
  styleUrl: './loading.component.scss',
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingComponent {
  readonly text = input('Загружаем…');
}
