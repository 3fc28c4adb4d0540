import type { ZentorDispatcher } from './zentor-event';
import type { ZentorTrackerState } from './zentor-tracker-state';

/** Tells the tracker every few seconds that the app is open. */
export class ZentorOnlinePing {
  static readonly EVENT_NAME = 'ecom_online';
  static readonly INTERVAL = 5000;

  constructor(private readonly state: ZentorTrackerState) {}

  subscribe(dispatcher: ZentorDispatcher): void {
    setInterval(
      () => dispatcher.dispatch(this.state.getEvent(ZentorOnlinePing.EVENT_NAME)),
      ZentorOnlinePing.INTERVAL,
    );
  }
}
