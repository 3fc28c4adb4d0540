import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/** The one main action of a page or sheet, always in reach at the bottom. */
@Component({
  selector: 'app-footer-button',
  imports: [IonButton, IonSpinner],
  template: `
    <ng-content select="[above]" />
    <ion-button
      expand="block"
      [disabled]="disabled() || busy()"
      [attr.aria-busy]="busy()"
      (click)="action.emit()"
    >
      @if (busy()) {
        <ion-spinner name="crescent" aria-label="Подождите" />
        @if (busyText()) {
          <span class="busy-text" role="status">{{ busyText() }}</span>
        }
      } @else {
        <ng-content />
      }
    </ion-button>
  `,
  styleUrl: './footer-button.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterButtonComponent {
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Shows a spinner and takes no taps while the action runs. */
  readonly busy = input(false, { transform: booleanAttribute });
  /** What takes so long, where nobody could guess it. */
  readonly busyText = input('');
  readonly action = output<void>();
}
