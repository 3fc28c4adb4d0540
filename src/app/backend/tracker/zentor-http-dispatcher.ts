import type { HttpService } from '../http.service';
import type { ZentorDispatcher, ZentorEvent } from './zentor-event';
import type { ZentorAnswer, ZentorResponseHandler } from './zentor-response-handler';

/** Posts events to the tracker. */
export class ZentorHttpDispatcher implements ZentorDispatcher<ZentorEvent> {
  constructor(
    private readonly http: HttpService,
    private readonly responseHandler: ZentorResponseHandler,
    private url = '',
  ) {}

  setUrl(url: string): void {
    this.url = url;
  }

  dispatch(event: ZentorEvent): void {
    this.sendBatch([event]);
  }

  sendBatch(events: readonly ZentorEvent[]): void {
    if (!this.url) {
      console.error('URL is empty');
      return;
    }
    const answer = this.http.post<ZentorAnswer>({ url: this.url, data: events });
    void this.responseHandler.handle(answer);
  }
}

const QUIET_MS = 1000;

/** Sends a burst of events as one request, carried by the first event after a quiet second. */
export class ZentorBatchDispatcher extends ZentorHttpDispatcher {
  private batch: ZentorEvent[] = [];
  private lastDispatch = -Infinity;

  override dispatch(event: ZentorEvent): void {
    this.batch.push(event);
    const now = performance.now();
    const wasQuiet = now - this.lastDispatch > QUIET_MS;
    this.lastDispatch = now;
    if (wasQuiet) {
      this.sendBatch(this.batch);
      this.batch = [];
    }
  }
}

/** Lets the data of a widget's form out at once, past the waiting events. */
export class ZentorPopupBatchDispatcher extends ZentorBatchDispatcher {
  override dispatch(event: ZentorEvent): void {
    if (event.ecom_event_name === 'ecom_popup_submit') {
      this.sendBatch([event]);
    } else {
      super.dispatch(event);
    }
  }
}
