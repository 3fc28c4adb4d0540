import type { ZentorDispatcher } from './zentor-event';
import type { ZentorTrackerState } from './zentor-tracker-state';

/** Tells the tracker that the app is being left. */
export class ZentorCloseListener {
  constructor(private readonly state: ZentorTrackerState) {}

  subscribe(dispatcher: ZentorDispatcher): void {
    window.addEventListener('beforeunload', () => dispatcher.dispatch(this.state.getEvent('ecom_close')));
  }
}
