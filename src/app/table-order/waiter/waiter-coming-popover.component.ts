/*
 * Fills the shared table popover with an icon and one fixed sentence; `WaiterCallService` opens it
 * and reads no result.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TablePopoverComponent } from '../popovers/table-popover.component';

@Component({
  selector: 'app-waiter-coming',
  imports: [TablePopoverComponent],
  template: `<app-table-popover icon="app-icon-service">Официант уже спешит к вам!</app-table-popover>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WaiterComingPopoverComponent {}
