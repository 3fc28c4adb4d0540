import { inject, Injectable } from '@angular/core';
import { PlatformService } from '../platform/platform.service';

/** Push notifications of this device. */
@Injectable({ providedIn: 'root' })
export class PushService {
  private readonly platform = inject(PlatformService);

  /** Whether the backend may wake the app by a silent notification; iOS doesn't deliver those. */
  get supportCommandAlive(): boolean {
    return !this.platform.isIos;
  }
}
