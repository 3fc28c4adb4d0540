import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import { SetNewPaymentType, type ChosenPaymentType } from './order-params-payments.actions';

export interface OrderParamsPaymentsModel {
  /** One entry an order type, the last choice at the end. */
  paymentTypes: ChosenPaymentType[];
}

export const ORDER_PARAMS_PAYMENTS_STATE = new StateToken<OrderParamsPaymentsModel>(
  'OrderParamsPaymentsState',
);

export const defaults: OrderParamsPaymentsModel = { paymentTypes: [] };

/** Remembers for this run how the buyer last paid for each order type. */
@State({ name: ORDER_PARAMS_PAYMENTS_STATE, defaults })
@Injectable()
export class OrderParamsPaymentsState {
  @Action(SetNewPaymentType)
  setNewPaymentType(
    ctx: StateContext<OrderParamsPaymentsModel>,
    { newPaymentType }: SetNewPaymentType,
  ): void {
    const others = ctx
      .getState()
      .paymentTypes.filter((entry) => Object.keys(entry)[0] !== Object.keys(newPaymentType)[0]);
    ctx.patchState({ paymentTypes: [...others, newPaymentType] });
  }
}
