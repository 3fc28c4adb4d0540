/*
 * Wires the tracker together and starts it. An event from a screen or the widget engine passes the
 * deferred dispatcher, then the one that adds the state's facts, then the sender; answers come
 * back through the response handler, which changes the same state. The constructor publishes the
 * functions for the engine at once, but the key, the device id and the address are taken only
 * after the first picture or the time limit. Till then events wait in the queue; without a key
 * they are dropped for good.
 */
import { inject, Injectable } from '@angular/core';
import { filter, firstValueFrom, race, take, timer } from 'rxjs';

import { pageGlobals } from '../../platform/page-globals';
import { TRACKER, WIDGETS } from '../../../editions/hosts';
import { DeviceIdService } from '../../platform/device-id.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { ApiSettingsService } from '../api-settings.service';
import { HttpService } from '../http.service';
import { WidgetService } from '../widget.service';
import { ecom } from './ecom';
import { ZentorCloseListener } from './zentor-close-listener';
import { ZentorDeferredDispatcher } from './zentor-deferred-dispatcher';
import { ZentorEventDispatcher } from './zentor-event-dispatcher';
import { ZentorEvents } from './zentor-events';
import { ZentorPopupBatchDispatcher } from './zentor-http-dispatcher';
import { ZentorIntegrationStateService } from './zentor-integration-state.service';
import { ZentorOnlinePing } from './zentor-online-ping';
import { ZentorResponseHandler } from './zentor-response-handler';
import { ZentorTrackerState } from './zentor-tracker-state';

/** A start that hangs has no first picture. */
const LONGEST_START_MS = 10_000;

/**
 * The marketing tracker: visits, goals, cart and orders go out, pop-up widgets come back. Events told
 * before it runs wait; it starts once the first picture is on the screen.
 */
@Injectable({ providedIn: 'root' })
export class ZentorService {
  private readonly integration = inject(ZentorIntegrationStateService);
  private readonly splashScreen = inject(SplashScreenDevice);
  private readonly deviceId = inject(DeviceIdService);
  private readonly widgets = inject(WidgetService);
  private readonly apiSettings = inject(ApiSettingsService);

  /**
   * Shared by the response handler and the dispatcher below. Field initializers run from top to
   * bottom, so it has to stay above them.
   */
  private readonly state = new ZentorTrackerState();
  private readonly sender = new ZentorPopupBatchDispatcher(
    inject(HttpService),
    new ZentorResponseHandler(this.state, this.widgets),
  );
  private readonly dispatcher = new ZentorDeferredDispatcher(
    new ZentorEventDispatcher(this.sender, this.state),
  );
  private readonly events = new ZentorEvents(this.dispatcher);

  constructor() {
    const page = ecom();
    page.getSessionKey = () => this.state.getSessionKey();
    page.processEvent = (name, payload) => this.dispatchEvent(name, payload);
    // An address that the page has set already stays.
    page.widgetUrl ??= WIDGETS;
    page.getApiUrl = () => this.apiSettings.getUrl();
    race(this.splashScreen.uncovered, timer(LONGEST_START_MS))
      .pipe(take(1))
      .subscribe(() => {
        // Not bound to the key: widgets load even when nothing is tracked.
        this.widgets.loadBundle();
        this.start().catch((error: unknown) => console.error(error));
      });
  }

  getState(): ZentorTrackerState {
    return this.state;
  }

  getEvents(): ZentorEvents {
    return this.events;
  }

  dispatchEvent(name: string, fields: object = {}): void {
    this.dispatcher.dispatch({ ecom_event_name: name, ...fields });
  }

  private async start(): Promise<void> {
    // The app start tells the key twice: from the stored answer, then from the backend.
    const firstKey = this.integration.keys.pipe(take(2), filter(Boolean));
    // `take(2)` stands before the filter and so counts nulls: null, then `project` gives
    // `project`; two nulls end the stream, and the default ends the wait.
    const key = await firstValueFrom(firstKey, { defaultValue: null });
    if (!key) {
      this.dispatcher.pass();
      return;
    }
    this.state.init(key, await this.deviceId.getUniqueDeviceId());
    this.sender.setUrl(pageGlobals.ZENTOR_API_URL || TRACKER);
    // Sends the queue at once, so the key, the device id and the address must be set before.
    this.dispatcher.init();
    new ZentorOnlinePing(this.state).subscribe(this.dispatcher);
    new ZentorCloseListener(this.state).subscribe(this.dispatcher);
  }
}
