/*
 * Draws one button for each entry of `WAITER_CALLS` and hands the chosen `type` to `closePopover`,
 * while the cancel button closes with no value. `WaiterCallService` opens it and reads the outcome
 * as `data`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { PopoverCtrlService } from '../../core/sheets/popover-ctrl.service';
import { WAITER_CALLS } from './waiter-calls';

/** Asks what the waiter is needed for; closes with the number of that call. */
@Component({
  selector: 'app-call-waiter',
  imports: [IonButton],
  template: `
    <span class="picture"><i class="app-icon-dinner" aria-hidden="true"></i></span>
    <b class="reg-desk-title">Чем помочь?</b>
    @for (call of calls; track call.type) {
      <ion-button expand="block" fill="outline" (click)="popovers.closePopover(call.type)">
        {{ call.title }}
      </ion-button>
    }
    <ion-button expand="block" fill="clear" (click)="popovers.closePopover()">Отмена</ion-button>
  `,
  styleUrl: '../popovers/table-popover.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CallWaiterPopoverComponent {
  /**
   * Protected rather than private, because the template calls it and Angular templates can't reach
   * private members.
   */
  protected readonly popovers = inject(PopoverCtrlService);
  protected readonly calls = WAITER_CALLS;
}
