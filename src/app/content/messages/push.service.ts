import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { NavService } from '../../core/nav/nav.service';
import { InitializableService } from '../../platform/initializable.service';
import { ToastControllerService } from '../../core/toast/toast-controller.service';
import { MessagesService } from './messages.service';
import { PlatformService } from '../../platform/platform.service';
import { PushDevice } from '../../platform/push-device';

const CHANNEL = {
  id: 'ru.kavrel.norr.default',
  name: 'FCM Channel',
  description: 'FCM Channel',
  importance: 5,
  visibility: 1,
} as const;

/** Push notifications of this device. They only lead to the messages, which come from the backend. */
@Injectable({ providedIn: 'root' })
export class PushService extends InitializableService {
  private readonly platform = inject(PlatformService);
  private readonly api = inject(ApiService);
  private readonly nav = inject(NavService);
  private readonly messages = inject(MessagesService);
  private readonly toast = inject(ToastControllerService);
  private readonly push = inject(PushDevice).plugin;

  /** Set by the list of messages while it is open. */
  isMessageComponentOpened = false;

  constructor() {
    super([inject(PlatformService)]);
  }

  /** Whether the backend may wake the app by a silent notification; iOS doesn't deliver those. */
  get supportCommandAlive(): boolean {
    return !this.platform.isIos;
  }

  /** To be called once a run; asks the buyer for the permission when he hasn't been asked yet. */
  async init(): Promise<void> {
    if (!this.platform.isNativePlatform() || !(await this.isPermitted())) {
      return;
    }
    if (this.platform.isAndroid) {
      await this.push.createChannel(CHANNEL);
    }
    await this.push.addListener('registration', ({ value }) => void this.onRegistration(value));
    await this.push.addListener('registrationError', (event) => this.onError(event));
    await this.push.addListener('pushNotificationReceived', () => void this.offerMessages());
    // The tap that started the app waits for this listener.
    await this.push.addListener('pushNotificationActionPerformed', () => void this.openMessages());
    await this.push.register();
  }

  async onRegistration(token: string): Promise<void> {
    const { platform, version, browserName, browserVersion } = this.platform;
    try {
      await this.api.addPushDevice({ id: token, platform, version, browserName, browserVersion });
    } catch (error) {
      console.error('[PushService] device not added', error);
    }
  }

  onError({ error }: { error: string }): void {
    console.error('[PushService]', error);
  }

  private async isPermitted(): Promise<boolean> {
    let { receive } = await this.push.checkPermissions();
    if (receive === 'prompt') {
      ({ receive } = await this.push.requestPermissions());
    }
    return receive === 'granted';
  }

  /** A notification came while the app is in front. */
  private async offerMessages(): Promise<void> {
    await this.push.removeAllDeliveredNotifications();
    await this.messages.setUnreadMessages();
    if ((await this.toast.showPushToast()) === 'info' && !this.isMessageComponentOpened) {
      await this.nav.openModal('MessagesListModal');
    }
  }

  /** A notification was tapped. */
  private async openMessages(): Promise<void> {
    await this.nav.openModal('MessagesListModal', { fromPush: true });
    await this.messages.setUnreadMessages();
  }
}
