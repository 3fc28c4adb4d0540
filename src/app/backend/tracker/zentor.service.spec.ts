/*
 * Runs the tracker service from start to request against a mocked backend, with fake timers in
 * place of the clock. `start` makes a service on a given device store and returns handles to tell
 * it a key, show the first picture and look at its requests. The order of these calls is part of
 * what a test checks, since the service reacts to key, picture and elapsed time. Two tests at the
 * end need no service and check the address and the time that the state writes.
 */
import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { startBackendClient } from '../../../testing/backend-client';
import { pageGlobals } from '../../platform/page-globals';
import { START_PARAMETER_PREFIX } from '../../core/storage/storage-keys';
import { DeviceIdService } from '../../platform/device-id.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { WidgetService } from '../widget.service';
import { ecom } from './ecom';
import { ZentorGoal } from './zentor-goal';
import { ZentorIntegrationStateService } from './zentor-integration-state.service';
import { ZentorTrackerState } from './zentor-tracker-state';
import { ZentorService } from './zentor.service';

const TRACKER = 'http://tracker/';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

function start(stored: Record<string, string> = {}) {
  const widgets = { loadBundle: vi.fn(), show: vi.fn() };
  const { http, device } = startBackendClient(
    { ...stored, [`${START_PARAMETER_PREFIX}zentor_api_url`]: TRACKER },
    { provide: WidgetService, useValue: widgets },
    { provide: DeviceIdService, useValue: { getUniqueDeviceId: async () => 'device' } },
  );
  const zentor = TestBed.inject(ZentorService);
  const integration = TestBed.inject(ZentorIntegrationStateService);
  return {
    zentor,
    widgets,
    device,
    tellKey: (key: string | null) => integration.setKey(key),
    showMainPage: async () => {
      void TestBed.inject(SplashScreenDevice).hide();
      // One frame, until the page is painted.
      await vi.advanceTimersByTimeAsync(20);
    },
    // `match` takes the requests it finds off the list, so each look, here or in `sent`, gives
    // just the new ones.
    requests: () => http.match(TRACKER),
    /** Names of the events in every request since the last look. */
    sent: () =>
      http
        .match(TRACKER)
        .map(({ request }) =>
          (request.body as { ecom_event_name: string }[]).map((event) => event.ecom_event_name),
        ),
  };
}

it('waits for the first picture and the key, then tells what happened meanwhile', async () => {
  const { zentor, widgets, tellKey, showMainPage, requests } = start();
  zentor.getEvents().goal(ZentorGoal.VisitMainPage);
  // Two answers, as at an app start; the null must not end the wait for the second.
  tellKey(null);
  tellKey('project');
  await vi.advanceTimersByTimeAsync(100);
  expect(widgets.loadBundle).not.toHaveBeenCalled();
  expect(requests()).toEqual([]);

  await showMainPage();
  expect(widgets.loadBundle).toHaveBeenCalledTimes(1);
  expect(requests()[0]?.request.body).toMatchObject([
    {
      ecom_event_name: 'goal',
      ecom_site_key: 'project',
      ecom_external_id: 'device',
      ecom_session_key: null,
      payload: { code: 'main', payload: {} },
    },
  ]);
});

it('tracks nothing when neither start answer brings a key', async () => {
  const { zentor, tellKey, showMainPage, sent } = start();
  tellKey(null);
  await showMainPage();
  tellKey(null);
  await vi.advanceTimersByTimeAsync(10);
  // A third answer: two without a key have closed the dispatcher, so neither this key nor the
  // visit below sends anything.
  tellKey('too late');
  zentor.getEvents().visit();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(sent()).toEqual([]);
});

it('sends a burst as one request, and a form at once', async () => {
  const { zentor, tellKey, showMainPage, sent } = start();
  tellKey('project');
  await showMainPage();
  // Lets more than the quiet second pass, so the visit goes out at once; the goal 200 ms later
  // falls within the next one and waits.
  await vi.advanceTimersByTimeAsync(1100);

  zentor.getEvents().visit();
  await vi.advanceTimersByTimeAsync(200);
  zentor.getEvents().goal(ZentorGoal.VisitCartPage);
  const { processEvent } = ecom();
  processEvent?.('ecom_popup_submit', { widget_data: [] });
  await vi.advanceTimersByTimeAsync(10);
  expect(sent()).toEqual([['ecom_visit'], ['ecom_popup_submit']]);

  // By now 1100 + 200 + 10 + 4000 = 5310 ms have passed, so the ping due at 5000 has come and
  // carries the goal along.
  await vi.advanceTimersByTimeAsync(4000);
  expect(sent()).toEqual([['goal', 'ecom_online']]);
});

it('keeps a form until the tracker has answered it, and sends it once more in each run, as it was', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const lose = (request: TestRequest) => request.error(new ProgressEvent('error'));
  const answer = (request: TestRequest) => request.flush({ visitor_id: 'v', actions: [] });
  const refuse = (request: TestRequest) => request.flush('', { status: 400, statusText: 'Bad Request' });
  const isForm = ({ request }: TestRequest) => request.body[0].ecom_event_name === 'ecom_popup_submit';
  let stored: Record<string, string> = {};

  /** Ends each form in its turn as it is told, while the pings are answered; tells what the forms were. */
  const run = async (order: string | undefined, ...ends: ((request: TestRequest) => void)[]) => {
    // A new injector stands for a new run of the app: the service forgets what it has sent, and
    // just the device's store is handed on.
    TestBed.resetTestingModule();
    const { tellKey, showMainPage, requests, device } = start(stored);
    ({ stored } = device);
    tellKey('project');
    await showMainPage();
    if (order) {
      ecom().processEvent?.('ecom_popup_submit', { order });
    }
    const forms: unknown[] = [];
    // Each round is one ping long. An answered ping is what makes the sender look for forms left
    // behind.
    for (let ping = 0; ping < 5; ping++) {
      await vi.advanceTimersByTimeAsync(5000);
      for (const request of requests()) {
        if (isForm(request)) {
          forms.push(request.request.body);
          (ends.shift() ?? answer)(request);
        } else {
          answer(request);
        }
      }
    }
    return forms;
  };

  // The first sending is lost; after an answered ping comes the second, lost too. From then on the
  // key stays in the set of sent ones, so the remaining rounds bring no third.
  const lost = await run('cake', lose, lose);
  expect(lost).toEqual([[expect.objectContaining({ order: 'cake' })], lost[0]]);
  expect(await run(undefined, lose)).toEqual([lost[0]]);
  // A refusal with status 400 is an answer, so the form leaves the store; the next run has just
  // the pie to send.
  expect(await run(undefined, refuse)).toEqual([lost[0]]);
  expect(await run('pie')).toHaveLength(1);
  expect(await run(undefined)).toEqual([]);
});

it('remembers who the tracker takes the visitor for, and shows its widgets', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const { zentor, widgets, tellKey, showMainPage, requests } = start();
  tellKey('project');
  await showMainPage();
  const answer = async (body: object) => {
    // Past the quiet second, so each visit makes its own request; three times 1100 ms stay below
    // the first ping at 5000.
    await vi.advanceTimersByTimeAsync(1100);
    zentor.getEvents().visit();
    requests().forEach((request) => request.flush(body));
    await vi.advanceTimersByTimeAsync(0);
  };
  const widget = (params: object) => ({ action: 'widget', params });

  await answer({ visitor_id: 'v1', session_key: 's1', actions: [widget({ hash: 'h', showId: 'w' })] });
  // No `showId`, so nothing is shown; the unknown action is just warned of. The visitor becomes v2
  // while s1 stays.
  await answer({ visitor_id: 'v2', actions: [widget({ hash: 'h' }), { action: 'dance' }] });
  // Without a visitor id the whole answer is refused: no widget and no s3.
  await answer({ session_key: 's3', actions: [widget({ hash: 'lost', showId: 'w' })] });
  expect(widgets.show.mock.calls).toEqual([['h', 'w']]);
  expect(zentor.getState().getEvent('x')).toMatchObject({ ecom_visitor_id: 'v2', ecom_session_key: 's1' });
});

it('tells the page without the session in its address', () => {
  pageGlobals.ORGANIZATION_ID = 'org';
  history.replaceState(null, '', '/?t=secret&a=1#/main');
  const { ecom_visit_url } = new ZentorTrackerState().getEvent('ecom_visit', 'x');
  history.replaceState(null, '', '/');
  expect(ecom_visit_url).toBe(`${location.origin}/?a=1&o=org#/main/x`);
});

it.each([
  [-180, '2024-03-05T09:07:03+03:00'],
  [-330, '2024-03-05T09:07:03+05:30'],
  [210, '2024-03-05T09:07:03-03:30'],
  [0, '2024-03-05T09:07:03+00:00'],
])('writes the time with the offset of the device (%i)', (offset, text) => {
  const date = new Date(2024, 2, 5, 9, 7, 3);
  // The date is made of local parts and just the offset is replaced, so the result doesn't hang on
  // the machine's own zone.
  date.getTimezoneOffset = () => offset;
  expect(ZentorTrackerState.formatDateWithTZ(date)).toBe(text);
});
