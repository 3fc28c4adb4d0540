/*
 * Holds the network status in the NGXS store. Each of the three actions replaces the status as a
 * whole, whatever it was before, so the last one dispatched wins. Readers get it through the
 * `status` selector.
 */
import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';

import { NetworkStatus } from '../../platform/network-status';
import { SetNetworkError, SetNetworkOk, SetNetworkSlow } from './network.actions';

export interface NetworkStateModel {
  status: NetworkStatus;
}

/**
 * Until the first update arrives the app counts as connected and quick.
 */
export const defaults: NetworkStateModel = { status: NetworkStatus.Ok };

@State<NetworkStateModel>({ name: 'NetworkState', defaults })
@Injectable()
export class NetworkState {
  @Selector()
  static status(state: NetworkStateModel): NetworkStatus {
    return state.status;
  }

  @Action(SetNetworkOk)
  setOk(ctx: StateContext<NetworkStateModel>): void {
    ctx.patchState({ status: NetworkStatus.Ok });
  }

  @Action(SetNetworkSlow)
  setSlow(ctx: StateContext<NetworkStateModel>): void {
    ctx.patchState({ status: NetworkStatus.Slow });
  }

  @Action(SetNetworkError)
  setError(ctx: StateContext<NetworkStateModel>): void {
    ctx.patchState({ status: NetworkStatus.Error });
  }
}
