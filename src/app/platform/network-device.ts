/*
 * Tells the state of the connection in two ways, as a stream of changes and as a single answer on
 * demand.
 */
import { Injectable } from '@angular/core';
import type { ConnectionStatus } from '@capacitor/network';
import type { Observable } from 'rxjs';

import { pluginEvents } from './plugin-events';
import { Network } from './start-plugins';

/** Whether and how the device is connected. */
@Injectable({ providedIn: 'root' })
export class NetworkDevice {
  /**
   * Each subscription adds a plugin listener of its own, and unsubscribing removes it.
   */
  readonly changes: Observable<ConnectionStatus> = pluginEvents((next) =>
    Network.addListener('networkStatusChange', next),
  );

  getStatus(): Promise<ConnectionStatus> {
    return Network.getStatus();
  }

  async isConnected(): Promise<boolean> {
    const { connected, connectionType } = await this.getStatus();
    // Both parts must agree: `connected` true with type 'none' still counts as offline.
    return connected && connectionType !== 'none';
  }
}
