import type { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { readJson } from '../../core/read-json';
import { STORAGE_KEYS } from '../../core/storage/storage-keys';
import { StorageService } from '../../core/storage/storage.service';
import type { HttpService } from '../http.service';
import type { ZentorDispatcher, ZentorEvent } from './zentor-event';
import type { ZentorAnswer, ZentorResponseHandler } from './zentor-response-handler';

/** A gateway says so for the tracker behind it. */
const NOBODY_THERE = [502, 503, 504];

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
    void this.sendBatch([event]);
  }

  /** Tells whether the tracker has answered, be it with a refusal. */
  async sendBatch(events: readonly ZentorEvent[]): Promise<boolean> {
    if (!this.url) {
      console.error('URL is empty');
      return false;
    }
    const answer = this.http.post<ZentorAnswer>({ url: this.url, data: events });
    void this.responseHandler.handle(answer);
    return answer.then(
      () => true,
      ({ status = 0 }: Partial<HttpErrorResponse>) => !!status && !NOBODY_THERE.includes(status),
    );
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
      void this.sendBatch(this.batch);
      this.batch = [];
    }
  }
}

/**
 * Lets the data of a widget's form out at once, past the waiting events. Somebody may have ordered a cake with it, so it
 * stays on the device until the tracker has answered. One that got no answer goes out again, once in each run.
 */
export class ZentorPopupBatchDispatcher extends ZentorBatchDispatcher {
  private readonly storage = inject(StorageService);

  /** Forms of this run that are on their way, or have had their second chance: by their keys. */
  private readonly sent = new Set<string>();
  /** Whether other forms may be left, be it from an earlier run. */
  private mayBeLeft = true;

  override dispatch(event: ZentorEvent): void {
    if (event.ecom_event_name === 'ecom_popup_submit') {
      void this.sendForm(event);
    } else {
      super.dispatch(event);
    }
  }

  override async sendBatch(events: readonly ZentorEvent[]): Promise<boolean> {
    const isAnswered = await super.sendBatch(events);
    if (isAnswered && this.mayBeLeft) {
      this.mayBeLeft = false;
      void this.sendLeftForms();
    }
    return isAnswered;
  }

  private async sendForm(event: ZentorEvent): Promise<void> {
    const key = `${STORAGE_KEYS.sentForm}${Date.now()}_${this.sent.size}`;
    this.sent.add(key);
    await this.storage.set(key, event).catch(() => undefined);
    if (!(await this.sendStored(key, event))) {
      this.sent.delete(key);
      this.mayBeLeft = true;
    }
  }

  private async sendLeftForms(): Promise<void> {
    const isLeft = (key: string) => key.startsWith(STORAGE_KEYS.sentForm) && !this.sent.has(key);
    const keys = (await this.storage.keys()).filter(isLeft);
    keys.forEach((key) => this.sent.add(key));
    for (const key of keys) {
      // Another tab may have sent it meanwhile.
      const form = readJson<ZentorEvent>((await this.storage.get(key)).value);
      await (form && this.sendStored(key, form));
    }
  }

  private async sendStored(key: string, form: ZentorEvent): Promise<boolean> {
    const isAnswered = await this.sendBatch([form]);
    if (isAnswered) {
      void this.storage.remove(key);
    }
    return isAnswered;
  }
}
