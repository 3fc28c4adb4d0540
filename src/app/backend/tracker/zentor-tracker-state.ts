/*
 * Builds the full set of facts that goes out with an event. Those of device and window are fixed
 * when the state is made; ids, route and title come in through setters as they become known, and
 * `getEvent` reads whatever holds at that moment. In a page served over http, the page's own
 * address takes the place of the route. Static helpers write that address and the local time.
 */
import { pageGlobals } from '../../platform/page-globals';
import type { ZentorEvent } from './zentor-event';

/** What every event tells of the visitor and of the screen he is on. */
export class ZentorTrackerState {
  private siteKey = '';
  private externalId = '';
  private sessionKey: string | null = null;
  private visitorId?: string;
  private readonly appName = 'Мобильное приложение';
  private route = '/';
  private title = '';
  private readonly visitor = captureVisitor();

  init(siteKey: string, externalId: string): void {
    this.siteKey = siteKey;
    this.externalId = externalId;
  }

  setVisitorId(id: string): void {
    this.visitorId = id;
  }

  setSessionKey(key: string): void {
    this.sessionKey = key;
  }

  getSessionKey(): string | null {
    return this.sessionKey;
  }

  setRoute(path: string): void {
    this.route = path;
  }

  setTitle(title: string): void {
    this.title = title;
  }

  /** An event of this moment, without fields of its own. */
  getEvent(name: string, postfix?: string): ZentorEvent {
    const url = ZentorTrackerState.isBrowserPreview()
      ? ZentorTrackerState.getBrowserPreviewUrl()
      : this.route;
    // The order matters: `this.visitor` also holds a time, that of its capture, which the later
    // field replaces with the present one. The postfix goes after the whole address, hash
    // included: `/?a=1&o=org#/main` with `x` ends in `#/main/x`.
    return {
      ecom_event_name: name,
      ecom_site_key: this.siteKey,
      ecom_visitor_id: this.visitorId,
      ecom_external_id: this.externalId,
      ecom_session_key: this.sessionKey,
      ecom_visit_url: postfix ? `${url}/${postfix}` : url,
      ecom_page_title: this.title,
      ecom_referrer: '',
      ecom_app_name: this.appName,
      ...this.visitor,
      ecom_visitor_date_time: ZentorTrackerState.formatDateWithTZ(new Date()),
    };
  }

  /** Whether the page has a web address of its own. */
  static isBrowserPreview(): boolean {
    // Matches `https:` as well as `http:`.
    return location.protocol.includes('http');
  }

  /** The page's address with the organization, but never with the session's token. */
  static getBrowserPreviewUrl(): string {
    const url = new URL(location.href);
    url.searchParams.delete('t');
    // `set` replaces an `o` that is there already, so the address has just one.
    url.searchParams.set('o', pageGlobals.ORGANIZATION_ID ?? '');
    return url.href;
  }

  /** Local time with the device's offset: 2024-03-05T09:07:03+03:00 */
  static formatDateWithTZ(date: Date): string {
    const day = [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())];
    const time = [date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits);
    // `getTimezoneOffset` counts the minutes from local time to UTC, so it is negative in the
    // east: -180 becomes 180, written +03:00.
    const east = -date.getTimezoneOffset();
    // The sign is taken off before the division, as `floor` rounds down: -210 / 60 would give -4,
    // while 210 gives 3 and 30, written -03:30.
    const offset = [Math.floor(Math.abs(east) / 60), Math.abs(east) % 60].map(twoDigits);
    return `${day.join('-')}T${time.join(':')}${east < 0 ? '-' : '+'}${offset.join(':')}`;
  }
}

function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}

/** Facts of the device and the window, taken once. */
function captureVisitor() {
  // An inner size of 0 counts as unknown and is taken from the root element, then from the body.
  const { documentElement: root, body } = document;
  return {
    ecom_visitor_date_time: ZentorTrackerState.formatDateWithTZ(new Date()),
    ecom_visitor_user_agent: navigator.userAgent,
    ecom_visitor_language: navigator.language,
    ecom_visitor_languages: navigator.languages ?? [navigator.language],
    ecom_visitor_window_inner_width: innerWidth || root.clientWidth || body.clientWidth,
    ecom_visitor_window_inner_height: innerHeight || root.clientHeight || body.clientHeight,
    ecom_visitor_window_outer_width: outerWidth,
    ecom_visitor_window_outer_height: outerHeight,
    ecom_visitor_screen_width: screen.width,
    ecom_visitor_screen_height: screen.height,
    ecom_visitor_screen_available_width: screen.availWidth,
    ecom_visitor_screen_available_height: screen.availHeight,
    ecom_visitor_scroll_width: root.scrollWidth,
    ecom_visitor_scroll_height: root.scrollHeight,
  };
}
