import { inject, Injectable } from '@angular/core';
import { injectLater } from '../core/inject-later';
import { MainPageUpdateService } from '../core/main-page/main-page-update.service';
import { NavService } from '../core/nav/nav.service';
import { InitializableService } from '../platform/initializable.service';
import type { SheetInputs } from '../core/sheets/sheet';
import type { ApiService } from './api.service';
import { RestartService } from './restart.service';
import { Session } from './session';

/** Signs the buyer in and out, and offers to sign in where a screen needs a buyer. */
@Injectable({ providedIn: 'root' })
export class AuthService extends InitializableService {
  private readonly session = inject(Session);
  private readonly restart = inject(RestartService);
  private readonly nav = inject(NavService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly tracker = injectLater(() =>
    import('./tracker/zentor.service').then((m) => m.ZentorService),
  );

  constructor() {
    super([inject(Session)]);
  }

  /** Whether a buyer is signed in. A signal's value, so templates follow it. */
  isLogged(): boolean {
    return this.session.isLogged();
  }

  getToken(): string {
    return this.session.token;
  }

  /** To be called once the backend has signed the buyer in; tells whether the last session was another buyer's. */
  login(phone: string): boolean {
    const isAnother = this.session.signIn(phone);
    this.mainPageUpdate.setIsNeedUpdateLater(true);
    return isAnother;
  }

  /** Forgets the buyer on this device; the backend is told by whoever asks for it. */
  logout(): Promise<void> {
    return this.session.signOut();
  }

  /** Signs out and starts the app anew, once a run; a message is shown first. */
  logoutWithReload(message?: string): Promise<void> {
    return this.restart.restart(message);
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
      const tracker = await this.tracker();
      tracker.getEvents().authorize({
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

  private openLogin(inputs?: SheetInputs<'LoginPage'>): Promise<unknown> {
    return this.nav.openModal('LoginPage', inputs);
  }
}
