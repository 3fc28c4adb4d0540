import { inject, Injectable } from '@angular/core';
import { AlertService } from '../core/alert/alert.service';
import { NavService } from '../core/nav/nav.service';
import { Session } from './session';

const RELOAD_DELAY_MS = 500;

/** Signs out and starts the app anew, once a run. */
@Injectable({ providedIn: 'root' })
export class RestartService {
  private readonly session = inject(Session);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);

  private isStarted = false;

  /** A message is shown first. */
  async restart(message?: string): Promise<void> {
    if (this.isStarted) {
      return;
    }
    this.isStarted = true;
    await this.session.signOut();
    if (message) {
      await this.alerts.notice('Ошибка', message);
    }
    setTimeout(() => void this.nav.mainWithReload(), RELOAD_DELAY_MS);
  }
}
