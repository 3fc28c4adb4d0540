import { Injectable } from '@angular/core';
import { Device } from '@capacitor/device';

/** Tells this device from all others. */
@Injectable({ providedIn: 'root' })
export class DeviceIdService {
  async getUniqueDeviceId(): Promise<string> {
    return (await Device.getId()).identifier;
  }
}
