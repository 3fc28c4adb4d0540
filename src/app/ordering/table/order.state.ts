import { Injectable } from '@angular/core';
import { Action, State, StateToken, type StateContext } from '@ngxs/store';
import type { SalePoint } from '../../backend/types/place';
import {
  ClearRegisteredDesk,
  LoadOrderState,
  ResetOrderState,
  SetDeskNumber,
  SetDeskTitle,
  SetIsAddOrderAllow,
  SetLastSign,
  SetOrderId,
  SetPhysicalSalePoint,
  SetQrUrlDesk,
  SetShowCaseId,
} from './order.actions';
import type { Id } from '../../backend/types/id';

export interface OrderStateModel {
  /** Id of the table that the buyer sits at; empty away from a table. */
  deskNumber: string | number;
  deskTitle: string;
  /** What the table's QR code says. */
  deskQrUrl: string;
  /** The order placed at this table, to which more can be added. */
  orderId: Id;
  showCaseId: Id;
  isAddOrderAllow: boolean;
  physicalSalePoint: SalePoint | null;
  /** When the buyer last sat down here, ordered or added to his order, in milliseconds. */
  lastSign: number;
}

export const ORDER_STATE = new StateToken<OrderStateModel>('OrderState');

export const defaults: OrderStateModel = {
  deskNumber: '',
  deskTitle: '',
  deskQrUrl: '',
  orderId: '',
  showCaseId: '',
  isAddOrderAllow: false,
  physicalSalePoint: null,
  lastSign: 0,
};

type Context = StateContext<OrderStateModel>;

/** The table at which the buyer orders. */
@State({ name: ORDER_STATE, defaults })
@Injectable()
export class OrderState {
  @Action(LoadOrderState)
  load(ctx: Context, { state }: LoadOrderState): void {
    ctx.patchState(state);
  }

  @Action(ResetOrderState)
  reset(ctx: Context): void {
    ctx.setState(defaults);
  }

  @Action(SetQrUrlDesk)
  setQrUrlDesk(ctx: Context, { qrUrlDesk }: SetQrUrlDesk): void {
    ctx.patchState({ deskQrUrl: qrUrlDesk });
  }

  @Action(SetDeskNumber)
  setDeskNumber(ctx: Context, { deskNumber }: SetDeskNumber): void {
    ctx.patchState({ deskNumber });
  }

  @Action(SetDeskTitle)
  setDeskTitle(ctx: Context, { deskTitle }: SetDeskTitle): void {
    ctx.patchState({ deskTitle });
  }

  @Action(SetShowCaseId)
  setShowCaseId(ctx: Context, { showCaseId }: SetShowCaseId): void {
    ctx.patchState({ showCaseId });
  }

  @Action(SetOrderId)
  setOrderId(ctx: Context, { orderId }: SetOrderId): void {
    ctx.patchState({ orderId });
  }

  @Action(SetIsAddOrderAllow)
  setIsAddOrderAllow(ctx: Context, { isAddOrderAllow }: SetIsAddOrderAllow): void {
    ctx.patchState({ isAddOrderAllow });
  }

  @Action(SetPhysicalSalePoint)
  setPhysicalSalePoint(ctx: Context, { physicalSalePoint }: SetPhysicalSalePoint): void {
    ctx.patchState({ physicalSalePoint });
  }

  @Action(SetLastSign)
  setLastSign(ctx: Context, { lastSign }: SetLastSign): void {
    ctx.patchState({ lastSign });
  }

  /** Whether orders may be added to is the shop's rule, not the table's, so it stays. */
  @Action(ClearRegisteredDesk)
  clearRegisteredDesk(ctx: Context): void {
    ctx.setState({
      ...defaults,
      isAddOrderAllow: ctx.getState().isAddOrderAllow,
    });
  }
}
