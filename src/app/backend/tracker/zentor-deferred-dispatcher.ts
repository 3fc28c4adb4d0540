import type { RawZentorEvent, ZentorDispatcher } from './zentor-event';

/** Keeps events until the tracker's key is known, or drops them when there is none. */
export class ZentorDeferredDispatcher implements ZentorDispatcher {
  private road: 'waiting' | 'open' | 'closed' = 'waiting';
  private queue: RawZentorEvent[] = [];

  constructor(private readonly next: ZentorDispatcher) {}

  dispatch(event: RawZentorEvent): void {
    if (this.road === 'open') {
      this.next.dispatch(event);
    } else if (this.road === 'waiting') {
      this.queue.push(event);
    }
  }

  init(): void {
    if (this.road !== 'waiting') {
      return;
    }
    this.road = 'open';
    for (const event of this.queue.splice(0)) {
      this.next.dispatch(event);
    }
  }

  /** Closes the road for the rest of the app's life. */
  pass(): void {
    this.road = 'closed';
    this.queue = [];
  }
}
