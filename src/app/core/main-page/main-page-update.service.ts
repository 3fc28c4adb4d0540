import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Tells the main page when its data is out of date. */
@Injectable({ providedIn: 'root' })
export class MainPageUpdateService {
  private readonly flagToUpdateNow = new Subject<void>();
  private isNeedUpdate = false;

  /** Gives a value at each request to reload at once. */
  readonly isChangeFlagUpdateNow = this.flagToUpdateNow.asObservable();

  changeFlagToUpdateNow(): void {
    this.flagToUpdateNow.next();
  }

  /** Whether the main page has to reload when it next appears. */
  getIsNeedUpdateLater(): boolean {
    return this.isNeedUpdate;
  }

  setIsNeedUpdateLater(isNeeded: boolean): void {
    this.isNeedUpdate = isNeeded;
  }

  /** Whoever changes what the page shows may find the buyer back there already. */
  updateSoon(): void {
    this.setIsNeedUpdateLater(true);
    this.changeFlagToUpdateNow();
  }
}
