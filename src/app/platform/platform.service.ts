import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

import { InitializableService } from './initializable.service';
import { pageGlobals } from './page-globals';
import { AppDevice } from './app-device';
import { browserOf } from './browser-name';
import { Device } from './start-plugins';

/** What the app runs on. The operating system is known once the service is ready. */
@Injectable({ providedIn: 'root' })
export class PlatformService extends InitializableService {
  private readonly app = inject(AppDevice);
  private readonly browser = browserOf(navigator.userAgent);

  /** Name of the operating system: "ios", "android", "windows", "mac" or "unknown". */
  platform = 'unknown';
  /** Version of the operating system. */
  version = '';

  /** Size of the screen in CSS pixels, taken once: later the keyboard would count as a smaller screen. */
  readonly width = window.innerWidth || screen.width;
  readonly height = window.innerHeight || screen.height;

  readonly browserName = this.browser.name;
  readonly browserVersion = this.browser.version;

  readonly isWeb = !Capacitor.isNativePlatform();
  /** Whether a developer's own machine serves the app. */
  readonly isFromLocalWeb = this.isWeb && ['localhost', '127.0.0.1'].includes(location.hostname);

  constructor() {
    super();
  }

  get appVersion(): string {
    return pageGlobals.APP_VERSION ?? '';
  }

  get isIos(): boolean {
    return this.platform === 'ios';
  }

  get isAndroid(): boolean {
    return this.platform === 'android';
  }

  isNativePlatform(): boolean {
    return !this.isWeb;
  }

  exitApp(): Promise<void> {
    return this.app.exit();
  }

  override async doInit(): Promise<void> {
    try {
      const { operatingSystem, osVersion } = await Device.getInfo();
      this.platform = operatingSystem;
      this.version = osVersion;
    } catch (error) {
      // The app can do without: only headers and a few phone-specific details need the system.
      console.warn('[PlatformService] device unknown:', error);
    }
    this.initResolve();
  }
}
