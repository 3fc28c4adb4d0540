import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';

import { NetworkStatus } from '../../platform/network-status';
import { SetNetworkError, SetNetworkOk, SetNetworkSlow } from './network.actions';
import { NetworkState } from './network.state';

/** The one network status of the app. */
@Injectable({ providedIn: 'root' })
export class NetworkStateService {
  private readonly store = inject(Store);

  /** Status at this moment. */
  get current(): NetworkStatus {
    return this.store.selectSnapshot(NetworkState.status);
  }

  /** While it is, even a forced answer may be a stored one. */
  get isOffline(): boolean {
    return this.current === NetworkStatus.Error;
  }

  /** The current status at once, then every change. */
  networkStatus(): Observable<NetworkStatus> {
    return this.store.select(NetworkState.status);
  }

  updateNetworkStatus(connected: boolean, slow: boolean): void {
    this.store.dispatch(
      !connected ? new SetNetworkError() : slow ? new SetNetworkSlow() : new SetNetworkOk(),
    );
  }
}
