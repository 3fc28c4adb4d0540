import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { restaurantOutline } from 'ionicons/icons';

/** Stands in the middle of a dish's place for a picture when it has none. */
@Component({
  selector: 'app-no-picture',
  imports: [IonIcon],
  template: '<ion-icon aria-hidden="true" [icon]="icon" />',
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: grid;
      place-content: center;
      color: var(--c-muted);
      font-size: 36px;
      opacity: 0.5;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoPictureComponent {
  protected readonly icon = restaurantOutline;
}
