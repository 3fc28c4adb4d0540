import { inject, Injectable } from '@angular/core';
import { AlertService } from '../core/alert/alert.service';
import { NavService } from '../core/nav/nav.service';
import { StorageService } from '../core/storage/storage.service';
import { Session } from './session';

const RELOAD_DELAY_MS = 500;

/** How a restart answers a session that the backend refuses. */
type Remedy = 'same token' | 'new token';

/** Where the next run finds it; a closed app forgets it. */
const REMEDY_KEY = 'restartRemedy';
/** A refusal later than this has another reason. */
const REMEDY_MS = 60_000;

/** A browser that stores nothing for this page throws at the mere name. */
function tabStorage(): Storage | undefined {
  try {
    return sessionStorage;
  } catch {
    return undefined;
  }
}

/** Signs out and starts the app anew, once a run. */
@Injectable({ providedIn: 'root' })
export class RestartService {
  private readonly session = inject(Session);
  private readonly storage = inject(StorageService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);

  private isStarted = false;

  /** What the restart just before this run has tried; a refusal right after it asks for more. */
  private lastRemedy = tabStorage()?.getItem(REMEDY_KEY) as Remedy | null | undefined;

  constructor() {
    tabStorage()?.removeItem(REMEDY_KEY);
    if (this.lastRemedy === 'same token') {
      setTimeout(() => (this.lastRemedy = null), REMEDY_MS);
    }
  }

  /** What to try against a refused session; nothing when the backend has refused a new one, too. */
  get nextRemedy(): Remedy | undefined {
    return this.lastRemedy ? (this.lastRemedy === 'same token' ? 'new token' : undefined) : 'same token';
  }

  async restartWith(remedy: Remedy): Promise<void> {
    tabStorage()?.setItem(REMEDY_KEY, remedy);
    if (remedy === 'new token') {
      this.session.renewToken();
    }
    await this.restart(undefined, true);
  }

  /** A message is shown first. `isTurnedOut`: the buyer may sign in again. */
  async restart(message?: string, isTurnedOut = false): Promise<void> {
    if (this.isStarted) {
      return;
    }
    this.isStarted = true;
    const signedOut = this.session.signOut(isTurnedOut);
    this.storage.keepOutBuyer();
    await signedOut;
    if (message) {
      await this.alerts.alert('Ошибка', message);
    }
    setTimeout(() => void this.nav.mainWithReload(), RELOAD_DELAY_MS);
  }
}
