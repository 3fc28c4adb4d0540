import { inject, Injectable, signal } from '@angular/core';
import { NavService } from '../../core/nav/nav.service';

/** A start that lasts longer than a guest looks at its cover goes on behind the offline page. */
@Injectable({ providedIn: 'root' })
export class LateStartService {
  private readonly nav = inject(NavService);
  private readonly underWay = signal(false);

  readonly isUnderWay = this.underWay.asReadonly();

  /** The answer is kept on the device when it comes, so that a new start opens with it. */
  async openWith(answer: Promise<unknown>): Promise<void> {
    this.underWay.set(true);
    try {
      await answer;
      await this.nav.mainWithReload();
    } catch {
      this.underWay.set(false);
    }
  }
}
