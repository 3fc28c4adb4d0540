import { Injectable } from '@angular/core';

const WAITER_COMING_MS = 60_000;

/** Remembers for a minute that a waiter has been called. */
@Injectable({ providedIn: 'root' })
export class CallWaiterIntervalService {
  private isWaiterComing = false;

  getWaiterComingStatus(): boolean {
    return this.isWaiterComing;
  }

  setWaiterComingStatus(isComing: boolean): void {
    this.isWaiterComing = isComing;
  }

  setButtonAsPushed(): void {
    this.startCountDown();
  }

  /** A call while the waiter is on the way doesn't prolong the minute. */
  startCountDown(): void {
    if (!this.isWaiterComing) {
      this.setWaiterComingStatus(true);
      setTimeout(() => this.setWaiterComingStatus(false), WAITER_COMING_MS);
    }
  }
}
