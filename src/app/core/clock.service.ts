import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { interval, map, merge } from 'rxjs';
import { AppDevice } from '../platform/app-device';
import { toIsoDay } from './dates';

const MINUTE = 60_000;

/** The time for screens that stay open while it passes: an app may lie in a pocket for days. */
@Injectable({ providedIn: 'root' })
export class ClockService {
  /** Moves on every minute, and as soon as the guest comes back to the app. */
  readonly now = toSignal(merge(interval(MINUTE), inject(AppDevice).returned).pipe(map(() => new Date())), {
    initialValue: new Date(),
  });

  /** YYYY-MM-DD */
  readonly today = computed(() => toIsoDay(this.now()));
}
