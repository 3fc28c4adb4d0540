/*
 * Turns a named raw event into a full one for the next link; an event without a name is logged and
 * dropped.
 */
import type { RawZentorEvent, ZentorDispatcher, ZentorEvent } from './zentor-event';
import type { ZentorTrackerState } from './zentor-tracker-state';

/** Adds the visitor's facts to an event. */
export class ZentorEventDispatcher implements ZentorDispatcher {
  constructor(
    private readonly next: ZentorDispatcher<ZentorEvent>,
    private readonly state: ZentorTrackerState,
  ) {}

  dispatch({ ecom_event_name, postfix, ...fields }: RawZentorEvent): void {
    if (!ecom_event_name) {
      console.error('Unknown ecom event name');
      return;
    }
    // Own fields come last and win over equal names from the state.
    this.next.dispatch({ ...this.state.getEvent(ecom_event_name, postfix), ...fields });
  }
}
