/*
 * Turns the course of backend requests into one network status: `watch` times a request and
 * reports its failure, `setSlow` stores the verdict, and `updateNetworkStatus` joins it with the
 * device's connection and hands both to `NetworkStateService`. The `slow` flag is shared by all
 * watched requests, so the latest verdict counts. Requests whose URL doesn't contain the backend's
 * address pass through unwatched.
 */
import type {
  HttpErrorResponse,
  HttpEvent,
  HttpHandler,
  HttpInterceptor,
  HttpRequest,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, finalize, merge, tap, type Observable } from 'rxjs';

import { AppDevice } from '../../platform/app-device';
import { NetworkDevice } from '../../platform/network-device';
import { ApiSettingsService } from '../api-settings.service';
import { NetworkStateService } from './network-state.service';

const SLOW_MS = 3000;

/** Keeps the network status up to date from the backend's answers and the device's events. */
@Injectable()
export class NetworkStatusInterceptor implements HttpInterceptor {
  private readonly device = inject(NetworkDevice);
  private readonly state = inject(NetworkStateService);
  private readonly settings = inject(ApiSettingsService);

  private slow = false;
  /** The device answers late; one after another, updates land in the order they were asked for. */
  private lastUpdate: Promise<void> = Promise.resolve();

  constructor() {
    void this.updateNetworkStatus();
    merge(this.device.changes, inject(AppDevice).stateChange).subscribe(
      () => void this.updateNetworkStatus(),
    );
  }

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return request.url.includes(this.settings.getUrl())
      ? this.watch(next.handle(request))
      : next.handle(request);
  }

  updateNetworkStatus(failure?: Partial<HttpErrorResponse>): Promise<void> {
    // Taken now and not inside the queued step, where another request could have changed it
    // already.
    const { slow } = this;
    this.lastUpdate = this.lastUpdate.then(async () => {
      // A request that got no answer at all fails with status 0 and doesn't count here: the device
      // alone decides then.
      const isServerDown = (failure?.status ?? 0) >= 500;
      const isConnected = await this.device.isConnected();
      this.state.updateNetworkStatus(isConnected && !isServerDown, slow);
    });
    return this.lastUpdate;
  }

  /** A request either ends within three seconds or counts as slow, whenever it ends then. */
  private watch(answer: Observable<HttpEvent<unknown>>): Observable<HttpEvent<unknown>> {
    // The clock starts with the subscription, and each subscription has a timer and an `isLate` of
    // its own.
    return defer(() => {
      let isLate = false;
      const timer = setTimeout(() => {
        isLate = true;
        this.setSlow(true);
      }, SLOW_MS);
      return answer.pipe(
        tap({ error: (failure: HttpErrorResponse) => void this.updateNetworkStatus(failure) }),
        finalize(() => {
          // Reached on completion, failure and unsubscribing alike, and after the failure above
          // was queued: a 503 after 1 s gives an error first and ok right after it.
          clearTimeout(timer);
          if (!isLate) {
            this.setSlow(false);
          }
        }),
      );
    });
  }

  private setSlow(slow: boolean): void {
    this.slow = slow;
    void this.updateNetworkStatus();
  }
}
