/*
 * Puts a thin layer over the NGXS store: a choice goes in as a dispatched action, and is read back
 * from a signal on the same state.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { OrderType } from '../shop-settings/order-type';
import { SetNewPaymentType } from './order-params-payments.actions';
import { ORDER_PARAMS_PAYMENTS_STATE } from './order-params-payments.state';

/** Remembers for this run how the buyer last paid for each order type. */
@Injectable({ providedIn: 'root' })
export class OrderParamsPaymentsStateService {
  private readonly store = inject(Store);
  private readonly state = this.store.selectSignal(ORDER_PARAMS_PAYMENTS_STATE);

  setNewPaymentType(orderType: OrderType, paymentType: string): void {
    this.store.dispatch(new SetNewPaymentType({ [orderType.code]: paymentType }));
  }

  /**
   * The numeric code finds its entry because object keys are strings; null when that type has none
   * yet.
   */
  getLastUsedPaymentType(orderTypeCode: number): string | null {
    const chosen = this.state().paymentTypes.find((entry) => orderTypeCode in entry);
    return chosen?.[orderTypeCode] ?? null;
  }
}
