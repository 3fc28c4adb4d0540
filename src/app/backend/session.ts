import { inject, Injectable, signal } from '@angular/core';
import { GuidService } from '../core/guid.service';
import { InitializableService } from '../platform/initializable.service';
import { PreviewContextService } from '../core/start/preview-context.service';
import { CacheService } from '../core/storage/cache.service';
import { SettingsService } from '../core/storage/settings.service';
import {
  BUYER_SETTINGS,
  isBuyersAnswer,
  isShownAtStart,
  STORAGE_KEYS,
  WAITING_SETTINGS,
} from '../core/storage/storage-keys';
import { StorageService } from '../core/storage/storage.service';

/** Under which token the app talks to the backend, and whether a buyer is signed in on it. */
@Injectable({ providedIn: 'root' })
export class Session extends InitializableService {
  private readonly settings = inject(SettingsService);
  private readonly storage = inject(StorageService);
  private readonly cache = inject(CacheService);
  private readonly preview = inject(PreviewContextService);
  private readonly guid = inject(GuidService);

  private readonly loggedIn = signal(false);

  /** Goes out with every request. */
  token = '';
  readonly isLogged = this.loggedIn.asReadonly();
  /** Changes with every sign-in and sign-out. */
  number = 0;

  constructor() {
    super([inject(SettingsService)]);
  }

  override doInit(): void {
    const { t: previewToken } = this.preview.envParams;
    const storedToken = this.settings.get('token');
    if (previewToken) {
      this.token = previewToken;
      this.setLoggedIn(true);
    } else if (storedToken) {
      this.token = String(storedToken);
      this.loggedIn.set(isTrue(this.settings.get('isClientBuyerLogin')));
      if (!this.isLogged()) {
        void this.forgetEarlierBuyer();
      }
    } else {
      this.renewToken();
      this.setLoggedIn(false);
    }
    this.initResolve();
  }

  /** For a token that the backend refuses for good; the buyer has to sign in again. */
  renewToken(): void {
    this.token = this.guid.random();
    this.settings.set('token', this.token);
  }

  /** Tells whether the last session was another buyer's. */
  signIn(phone: string): boolean {
    const lastPhone = this.settings.get('buyerPhone');
    const isAnother = !!lastPhone && lastPhone !== phone;
    if (isAnother) {
      WAITING_SETTINGS.forEach((key) => this.settings.remove(key));
    }
    this.settings.set('buyerPhone', phone);
    this.setLoggedIn(true);
    return isAnother;
  }

  /**
   * Forgets the buyer and everything the device keeps of him. The token stays. If he didn't ask for it, `isTurnedOut`,
   * his open orders wait until he signs in again.
   */
  async signOut(isTurnedOut = false): Promise<void> {
    this.setLoggedIn(false);
    const isWaiting = isTurnedOut && !!this.settings.get('buyerPhone');
    for (const key of BUYER_SETTINGS) {
      const value = this.settings.get(key);
      if (isWaiting && value !== undefined && WAITING_SETTINGS.includes(key)) {
        // The store may have been emptied.
        this.settings.set(key, value);
      } else {
        this.settings.remove(key);
      }
    }
    await Promise.all([
      this.cache.removeBuyerAnswers(),
      this.storage.remove(STORAGE_KEYS.offlineCodes),
      this.preview.removeToken(),
    ]);
  }

  /**
   * With earlier versions a buyer who signed out left behind where he lives and fetches his coffee, and what the backend
   * had told of him.
   */
  private async forgetEarlierBuyer(): Promise<void> {
    for (const key of ['lastDeliveryAddresses', 'lastSalePoints']) {
      if (this.settings.get(key)) {
        this.settings.remove(key);
      }
    }
    if (await this.cache.get('buyer-info_{}')) {
      // The first page was loaded anew after he had gone; nobody has to wait for it.
      void this.cache.removeWhere((name) => isBuyersAnswer(name) && !isShownAtStart(name));
      void this.storage.remove(STORAGE_KEYS.offlineCodes);
    }
  }

  private setLoggedIn(isLogged: boolean): void {
    this.number++;
    this.loggedIn.set(isLogged);
    this.settings.set('isClientBuyerLogin', String(isLogged));
  }
}

function isTrue(value: unknown): boolean {
  return value === true || value === 'true';
}
