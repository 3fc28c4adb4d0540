/*
 * Tells the guest that the waiter is on his way and closes with a single button.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { PopoverCtrlService } from '../core/sheets/popover-ctrl.service';

@Component({
  selector: 'app-waiter-coming',
  imports: [IonButton],
  template: `
    <span class="picture"><i class="app-icon-dinner" aria-hidden="true"></i></span>
    <p class="text">Официант уже спешит к вам!</p>
    <ion-button expand="block" (click)="popovers.closePopover()">ОК</ion-button>
  `,
  styleUrl: './table-popover.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WaiterComingPopoverComponent {
  /**
   * Not private, because the template calls it directly. It closes the card without a result, so
   * the opener gets no `data`.
   */
  protected readonly popovers = inject(PopoverCtrlService);
}
