import { Injectable } from '@angular/core';
import { PushNotifications } from '@capacitor/push-notifications';

/** The phone's push notifications; only phones have them. */
@Injectable({ providedIn: 'root' })
export class PushDevice {
  readonly plugin = PushNotifications;
}
