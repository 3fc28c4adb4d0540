import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { ReplaySubject } from 'rxjs';

import { SetKey } from './zentor-integration.actions';
import { ZentorIntegrationState } from './zentor-integration.state';

/** Holds the tracker's project key that the backend gives at start. */
@Injectable({ providedIn: 'root' })
export class ZentorIntegrationStateService {
  private readonly store = inject(Store);
  private readonly told = new ReplaySubject<string | null>(2);

  /** What each start answer said, the latest two also afterwards: a key, or that there is none. */
  readonly keys = this.told.asObservable();

  getKey(): string | null {
    return this.store.selectSnapshot(ZentorIntegrationState.zentorIntegrationKey);
  }

  setKey(key: string | null): void {
    this.store.dispatch(new SetKey(key));
    this.told.next(key);
  }
}
