import { InjectionToken } from '@angular/core';

/** A state of the store that a restart of the app brings back. */
export interface PersistedState {
  /** Its name in the store and on the device. */
  readonly name: string;
  /** The action that takes what an earlier run has stored. */
  readonly load: (stored: object) => object;
  /** The action that forgets it when the organization changes. */
  readonly forget?: () => object;
}

export const PERSISTED_STATES = new InjectionToken<readonly PersistedState[]>('PERSISTED_STATES');
