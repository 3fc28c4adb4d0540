import { Injectable } from '@angular/core';
import { Device } from './start-plugins';

/** Tells this device from all others. */
@Injectable({ providedIn: 'root' })
export class DeviceIdService {
  async getUniqueDeviceId(): Promise<string> {
    return (await Device.getId()).identifier;
  }
}
