/*
 * Gives the other services plain methods over the table's slice of the NGXS store. Reads come from
 * one signal on ORDER_STATE, and each setter dispatches an action that OrderState handles by
 * patching a single field. Nothing is checked or combined here, so callers keep related fields in
 * step themselves, as sitDown does.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';
import type { SalePoint } from '../../backend/types/place';
import {
  ClearRegisteredDesk,
  SetDeskNumber,
  SetDeskTitle,
  SetIsAddOrderAllow,
  SetLastSign,
  SetOrderId,
  SetPhysicalSalePoint,
  SetQrUrlDesk,
  SetShowCaseId,
} from './order.actions';
import { ORDER_STATE, type OrderStateModel } from './order.state';
import type { Id } from '../../backend/types/id';

/** Reads and changes the table at which the buyer orders. */
@Injectable({ providedIn: 'root' })
export class OrderStateService {
  private readonly store = inject(Store);
  private readonly state = this.store.selectSignal(ORDER_STATE);

  /** The table, now and after every change. */
  getOrderState$(): Observable<OrderStateModel> {
    return this.store.select(ORDER_STATE);
  }

  getOrderState(): OrderStateModel {
    return this.state();
  }

  /** Whether the buyer is registered at a table. */
  getIsMobileOrderActive(): boolean {
    // An empty desk number means no table; a numeric 0 would count as none, too.
    return Boolean(this.state().deskNumber);
  }

  getQrUrlDesk(): string {
    return this.state().deskQrUrl;
  }

  getShowCaseId(): Id {
    return this.state().showCaseId;
  }

  getOrderId(): Id {
    return this.state().orderId;
  }

  getPhysicalSalePoint(): SalePoint | null {
    return this.state().physicalSalePoint;
  }

  /**
   * After prepareUrl this is usually the bare code, such as table-7. While it is empty, the venue
   * isn't asked about the table.
   */
  setQrUrlDesk(address: string): void {
    this.store.dispatch(new SetQrUrlDesk(address));
  }

  setDeskNumber(deskNumber: string | number): void {
    this.store.dispatch(new SetDeskNumber(deskNumber));
  }

  setDeskTitle(title: string): void {
    this.store.dispatch(new SetDeskTitle(title));
  }

  setShowCaseId(showCaseId: Id): void {
    this.store.dispatch(new SetShowCaseId(showCaseId));
  }

  setOrderId(orderId: Id): void {
    this.store.dispatch(new SetOrderId(orderId));
  }

  setIsAddOrderAllow(isAllowed: boolean): void {
    this.store.dispatch(new SetIsAddOrderAllow(isAllowed));
  }

  setPhysicalSalePoint(salePoint: SalePoint | null): void {
    this.store.dispatch(new SetPhysicalSalePoint(salePoint));
  }

  setLastSign(lastSign: number): void {
    this.store.dispatch(new SetLastSign(lastSign));
  }

  /**
   * Changes the state alone. forgetTable also stops the watch and updates the order types.
   */
  clearRegisteredDesk(): void {
    this.store.dispatch(new ClearRegisteredDesk());
  }
}
