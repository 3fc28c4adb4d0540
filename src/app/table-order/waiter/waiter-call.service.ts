/*
 * Leads a waiter call from the check of the running minute through the question what for, the
 * check for an order and the request to the confirmation. The minute itself is kept in
 * `CallWaiterIntervalService`, which is read first and started last.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { oneRun } from '../../core/one-run';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { CallWaiterIntervalService } from './call-waiter-interval.service';
import { PopoverCtrlService } from '../../core/sheets/popover-ctrl.service';
import { BILL_CALLS } from './waiter-calls';

/** Calls a waiter to the buyer's table, at most once a minute. */
@Injectable({ providedIn: 'root' })
export class WaiterCallService {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly orderState = inject(OrderStateService);
  private readonly interval = inject(CallWaiterIntervalService);
  private readonly popovers = inject(PopoverCtrlService);

  readonly call = oneRun(async (): Promise<void> => {
    if (this.interval.getWaiterComingStatus()) {
      await this.tellWaiterIsComing();
      return;
    }
    const type = await this.askForType();
    // Cancel closes the popover with no value, so nothing is sent.
    if (!type) {
      return;
    }
    // Types 2 and 3 need an order id; type 1 goes through without one.
    if (BILL_CALLS.includes(type) && !this.orderState.getOrderId()) {
      await this.alerts.alert('', 'Заказ еще не оформлен');
      return;
    }
    try {
      await this.api.callWaiter({ type });
    } catch (error) {
      await this.alerts.error(error);
      return;
    }
    // Comes after the request: a failed call has returned above, so the minute doesn't start and
    // the buyer can try again at once.
    this.interval.setButtonAsPushed();
    await this.tellWaiterIsComing();
  });

  private async askForType(): Promise<number | undefined> {
    const { CallWaiterPopoverComponent } = await import('./call-waiter-popover.component');
    return (await this.popovers.createPopover<number>(CallWaiterPopoverComponent)).data;
  }

  private async tellWaiterIsComing(): Promise<void> {
    const { WaiterComingPopoverComponent } = await import('./waiter-coming-popover.component');
    await this.popovers.createPopover(WaiterComingPopoverComponent);
  }
}
