import { inject, Injectable, signal } from '@angular/core';

import { AlertService } from '../core/alert/alert.service';
import { GuidService } from '../core/guid.service';
import { MainPageUpdateService } from '../core/main-page/main-page-update.service';
import { NavService } from '../core/nav/nav.service';
import { InitializableService } from '../core/readiness/initializable.service';
import { PreviewContextService } from '../core/start/preview-context.service';
import { CacheService } from '../core/storage/cache.service';
import { SettingsService } from '../core/storage/settings.service';
import { STORAGE_KEYS } from '../core/storage/storage-keys';
import { StorageService } from '../core/storage/storage.service';
import type { ApiService } from './api.service';
import { ZentorService } from './tracker/zentor.service';

const RELOAD_DELAY_MS = 500;

/** The device's session with the backend, and whether a buyer is signed in on it. */
@Injectable({ providedIn: 'root' })
export class AuthService extends InitializableService {
  private readonly settings = inject(SettingsService);
  private readonly storage = inject(StorageService);
  private readonly cache = inject(CacheService);
  private readonly preview = inject(PreviewContextService);
  private readonly guid = inject(GuidService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly zentor = inject(ZentorService);

  private token = '';
  private isPreview = false;
  private reloadStarted = false;
  private readonly loggedIn = signal(false);

  /** Changes with every sign-in and sign-out. */
  sessionNumber = 0;

  constructor() {
    super([inject(SettingsService)]);
  }

  override doInit(): void {
    const { t: previewToken } = this.preview.envParams;
    const storedToken = this.settings.get('token');
    if (previewToken) {
      this.isPreview = true;
      this.token = previewToken;
      this.loggedIn.set(true);
    } else if (storedToken) {
      this.token = String(storedToken);
      this.loggedIn.set(isTrue(this.settings.get('isClientBuyerLogin')));
    } else {
      this.token = this.guid.random();
      this.settings.set('token', this.token);
      this.setLoggedIn(false);
    }
    this.initResolve();
  }

  /** Whether a buyer is signed in. A signal's value, so templates follow it. */
  isLogged(): boolean {
    return this.loggedIn();
  }

  getToken(): string {
    return this.token;
  }

  /** To be called once the backend has signed the buyer in. */
  login(): void {
    this.setLoggedIn(true);
    this.mainPageUpdate.setIsNeedUpdateLater(true);
  }

  /** Forgets the buyer and everything the device keeps of him. The session's token stays. */
  async logout(): Promise<void> {
    this.setLoggedIn(false);
    this.settings.remove('cart');
    await Promise.all([
      this.cache.removeBuyerAnswers(),
      this.storage.remove(STORAGE_KEYS.offlineCodes),
      this.preview.removeToken(),
    ]);
  }

  /** Signs out and starts the app anew, once a run; a message is shown first. */
  async logoutWithReload(message?: string): Promise<void> {
    if (this.reloadStarted) {
      return;
    }
    this.reloadStarted = true;
    await this.logout();
    if (message) {
      await this.alerts.notice('Ошибка', message);
    }
    this.mainPageUpdate.setIsNeedUpdateLater(true);
    setTimeout(() => void this.nav.mainWithReload(), RELOAD_DELAY_MS);
  }

  /** Takes a signed-out buyer to the main page and offers to sign in; tells whether he was signed in before. */
  async redirectMainUnlogged(): Promise<boolean> {
    if (this.isLogged()) {
      return true;
    }
    await this.nav.main();
    await this.openLogin();
    return false;
  }

  /** Resolves with true once the buyer is signed in, with nothing when he doesn't want to. */
  async suggestLoginIfUnlogged(goToMain = false): Promise<true | undefined> {
    if (!this.isLogged()) {
      if (goToMain) {
        await this.nav.main();
      }
      await this.openLogin({ isFromOrder: false });
    }
    // The sheet's answer can't tell: an opening refused because it is open already looks like one.
    return this.isLogged() || undefined;
  }

  /** Tells the tracker who is signed in. */
  async passLoginToZentor(api: ApiService): Promise<void> {
    try {
      const buyer = await api.buyerInfo(true);
      this.zentor.getEvents().authorize({
        phone: buyer.phone,
        email: buyer.email || null,
        firstName: buyer.name || null,
        lastName: buyer.surname || null,
        secondName: buyer.middle_name || null,
        userId: buyer.id || null,
      });
    } catch (error) {
      console.error(error);
    }
  }

  private openLogin(props?: object): Promise<unknown> {
    return this.nav.openModal('LoginPage', { component: 'LoginPage', cssClass: 'large-height' }, props);
  }

  /** The stored flag belongs to the device's own session, so a preview leaves it alone. */
  private setLoggedIn(isLogged: boolean): void {
    this.sessionNumber++;
    this.loggedIn.set(isLogged);
    if (!this.isPreview) {
      this.settings.set('isClientBuyerLogin', String(isLogged));
    }
  }
}

function isTrue(value: unknown): boolean {
  return value === true || value === 'true';
}
