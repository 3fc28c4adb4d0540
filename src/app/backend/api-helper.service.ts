import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { skip } from 'rxjs';

import { AlertService } from '../core/alert/alert.service';
import { AppSettingsStateService } from '../core/app-settings/app-settings-state.service';
import { InitializableService } from '../platform/initializable.service';
import { pageGlobals } from '../platform/page-globals';
import { ApiCachedService } from '../core/storage/api-cached.service';
import { NavService } from '../core/nav/nav.service';
import { CacheService } from '../core/storage/cache.service';
import { StorageService } from '../core/storage/storage.service';
import { ToastControllerService } from '../core/toast/toast-controller.service';
import { NetworkDevice } from '../platform/network-device';
import { PlatformService } from '../platform/platform.service';
import { ApiSettingsService } from './api-settings.service';
import { changesSomething } from './endpoints/changes';
import { HttpService, type HttpHeaderMap } from './http.service';
import { NetworkStateService } from './network/network-state.service';
import { NetworkStatus } from '../platform/network-status';
import { answerReader } from './readers/read-answer';
import { RestartService } from './restart.service';
import { Session } from './session';
import type { ApiFailure, ApiResponse } from './types/api-response';
import { whatFailed } from './what-failed';

/** A stored answer. */
export interface CachedResponse<T = ApiResponse> {
  /** When it was stored, in milliseconds. */
  cacheStart?: number;
  response: T;
}

export interface CachedRequest<T = ApiResponse> {
  /** The endpoint's path. */
  url: string;
  requestData?: unknown;
  /** Asks the backend even when a fresh answer is stored; without a connection the stored one still serves. */
  force?: boolean;
  /** Keeps the answer for a start without connection, too. */
  setForOffline?: boolean;
  /** Refuses a stored answer that its content has made worthless, however fresh it is. */
  isUsable?: (stored: T) => boolean;
}

/** Stands in the keys of answers that hold for one order time. */
const ORDER_TIME = /"order_time":[^,}]*/;

/** Takes what the backend remembers of the order under way; the clock writes there as well. */
const ORDER_MEMORY = 'set-state';
/** The next one waits for the answer, and an order for that. */
const ORDER_MEMORY_MS = 10_000;

const APP_IS_DEAD = 'Организация не найдена';
const RESTART_TEXTS: readonly unknown[] = [
  'Требуется очистка кеша',
  'Ошибка авторизации',
  'Покупатель организации не найден',
];
export const NO_CONNECTION = 'Проверьте стабильность подключения к интернету';
const RESTART_DELAY_MS = 5000;

/** For requests whose caller is never answered, because the app is about to start anew. */
const unanswered = () => new Promise<never>(() => undefined);

/** Sends every request to the backend and decides what its failure means. */
@Injectable({ providedIn: 'root' })
export class ApiHelperService extends InitializableService {
  private readonly settings = inject(ApiSettingsService);
  private readonly http = inject(HttpService);
  private readonly session = inject(Session);
  private readonly restart = inject(RestartService);
  private readonly platform = inject(PlatformService);
  private readonly network = inject(NetworkStateService);
  /** Asked early, so that the first request doesn't wait for it. */
  private readonly isConnected = inject(NetworkDevice).isConnected();
  private readonly toast = inject(ToastControllerService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly storage = inject(StorageService);
  private readonly cache = inject(CacheService);
  private readonly offlineCopies = inject(ApiCachedService);
  private readonly appSettings = inject(AppSettingsStateService);

  private url = '';
  private defaultUrl = '';
  private isRestarting = false;

  constructor() {
    super([inject(Session), inject(PlatformService)]);
  }

  override async doInit(): Promise<void> {
    await this.settings.prepareApiSettings();
    this.url = this.settings.getUrl();
    this.defaultUrl = this.settings.getDefaultUrl();
    // Known before the first request, a lost connection lets stored answers serve it.
    this.network.updateNetworkStatus(await this.isConnected, false);
    this.watchNetwork();
    this.initResolve();
  }

  /** The answer as its reader hands it on; one that can't be used counts as lost on its way. */
  async post<T extends ApiResponse>(path: string, data?: unknown, useDefaultUrl = false): Promise<T> {
    if (changesSomething(path) && (await this.storage.isOvertaken())) {
      void this.nav.reload();
      return unanswered();
    }
    if (path === ORDER_MEMORY && (await this.storage.isOvertaken())) {
      // Nobody needs to hear of an order that the guest has left behind.
      return { success: true } as T;
    }
    const reader = answerReader(path);
    const url = (useDefaultUrl ? this.defaultUrl : this.url) + path;
    const answer = await this.answerOf(
      this.http.post<T | null>({
        url,
        data,
        headers: this.getHttpHeaders(),
        ...(path === ORDER_MEMORY && { patience: ORDER_MEMORY_MS }),
      }),
      path,
    );
    if (answer?.success === true) {
      const read = (await reader)(answer);
      if (!read) {
        throw { url, error_description: whatFailed(path) } satisfies ApiFailure;
      }
      return read;
    }
    if (answer?.error_description === APP_IS_DEAD) {
      void this.restart.restart('Приложение больше не работает. Вы можете его удалить.');
      return unanswered();
    }
    if (RESTART_TEXTS.includes(answer?.error_description) && this.restart.nextRemedy) {
      void this.logoutReloadApp(true);
      return unanswered();
    }
    throw withReason(answer, path);
  }

  async get<T extends ApiResponse>(path: string): Promise<T> {
    const answer = await this.answerOf(
      this.http.get<T | null>({ url: this.url + path, headers: this.getHttpHeaders() }),
      path,
    );
    if (answer?.success === true) {
      return answer;
    }
    throw withReason(answer, path);
  }

  async postCached<T extends ApiResponse>(request: CachedRequest<T>): Promise<T> {
    const { url: path, requestData, force = false, setForOffline = false, isUsable } = request;
    const entry = force && !this.network.isOffline ? undefined : await this.cached<T>(path, requestData);
    if (entry && !this.isCacheTimedOut(entry, path)) {
      const stored = this.getResponseFromCache(entry) as T;
      if (isUsable?.(stored) ?? true) {
        return stored;
      }
    }
    const session = this.session.number;
    const answer = await this.post<T>(path, requestData);
    // An answer for a buyer who has meanwhile signed out must not wait here for the next one.
    if (session === this.session.number) {
      void this.setResponseIntoCache(path, requestData, answer);
      if (setForOffline) {
        void this.setResponseIntoCacheForOffline(path, answer);
      }
    }
    return answer;
  }

  getHttpHeaders(): HttpHeaderMap {
    return {
      Authorization: this.session.token,
      OrganizationId: pageGlobals.ORGANIZATION_ID ?? '',
      AppVersion: this.platform.appVersion,
      OsPlatform: this.platform.platform,
      OsVersion: this.platform.version,
    };
  }

  getCacheKey(path: string, request: unknown = {}): string {
    const text = typeof request === 'string' ? request : JSON.stringify(request);
    // The public web build keeps no session that a link has brought, not even in the name of an answer.
    return `${path}_${pageGlobals.WEB_MO ? text.replace(this.session.token, '') : text}`;
  }

  /** What is stored for a request, whatever its age, unless it can't be used. */
  async cached<T>(path: string, request?: unknown): Promise<CachedResponse<T> | undefined> {
    const text = await this.cache.get(this.getCacheKey(path, request));
    try {
      const entry = text
        ? (JSON.parse(String(text)) as CachedResponse<T>)
        : // Its request tells of screen and system, and the last settings serve after a turn of the phone as well.
          path === 'app-start' && { response: (await this.offlineCopies.appStart<T>()) as T };
      if (!entry || entry.response === undefined) {
        return undefined;
      }
      const response = (await answerReader(path))(entry.response);
      return response && { ...entry, response };
    } catch {
      console.warn(`[ApiHelperService] POST CACHED error for URL ${path}`);
      return undefined;
    }
  }

  isCacheTimedOut({ cacheStart }: CachedResponse, path: string): boolean {
    if (path === 'app-start') {
      return false;
    }
    const ageMs = Date.now() - (cacheStart ?? Date.now());
    return ageMs / 1000 >= this.appSettings.cache_ttl;
  }

  async setResponseIntoCache(path: string, request: unknown, response: ApiResponse): Promise<void> {
    const entry: CachedResponse = { cacheStart: Date.now(), response };
    const key = this.getCacheKey(path, request);
    const [orderTime] = ORDER_TIME.exec(key) ?? [];
    if (orderTime) {
      // Menus for another order time would fill the device.
      void this.cache.removeWhere((other) => (ORDER_TIME.exec(other)?.[0] ?? orderTime) !== orderTime);
    }
    await this.cache.set(key, entry);
    if (path === 'app-start') {
      // It never grows old, and each version of the app asks for one of its own.
      await this.cache.removeWhere((other) => other.startsWith(`${path}_{`) && other !== key);
    }
  }

  setResponseIntoCacheForOffline(path: string, response: ApiResponse): Promise<void> {
    return this.cache.set(path, response);
  }

  /** Forgets what is stored for a request, also for a start without connection. */
  async dropResponse(path: string, request: unknown): Promise<void> {
    await Promise.all([this.cache.remove(this.getCacheKey(path, request)), this.cache.remove(path)]);
  }

  getResponseFromCache<T>(entry: CachedResponse<T>): T | null {
    return entry.response ?? null;
  }

  /**
   * Tells the buyer and starts the app anew: when he taps "OK", or after five seconds. Refused again
   * right after that, the app goes on as a guest's, without another word.
   */
  async logoutReloadApp(clearStorage: boolean): Promise<void> {
    const remedy = this.restart.nextRemedy;
    if (this.isRestarting || !remedy) {
      return;
    }
    this.isRestarting = true;
    if (await this.storage.isOvertaken()) {
      // The guest has signed out in another tab, and somebody else's data may be stored by now.
      return this.nav.reload();
    }
    if (remedy === 'same token') {
      await this.announceRestart();
    }
    // The restart comes whatever goes wrong with the dialog or the store.
    await Promise.allSettled([this.alerts.removeAllAlerts(), clearStorage && this.storage.clear()]);
    await this.restart.restartWith(remedy);
  }

  /** What the caller of a failed request gets; nothing when the session is over and the app restarts. */
  handleApiErr({ error, url: path }: { error: unknown; url: string }): ApiFailure | undefined {
    const isRefused = (error as Partial<HttpErrorResponse>).status === 401;
    if (isRefused && (this.session.isLogged() || this.restart.nextRemedy === 'new token')) {
      void this.logoutReloadApp(false);
      return undefined;
    }
    return { error_description: NO_CONNECTION, url: this.url + path };
  }

  private async announceRestart(): Promise<void> {
    const agreed = this.alerts.alert(
      'Ошибка',
      'Произошла ошибка соединения, требуется перезапуск приложения. Автоматический перезапуск произойдет через 5 секунд',
    );
    const timeout = new Promise((resolve) => setTimeout(resolve, RESTART_DELAY_MS));
    await Promise.race([agreed.catch(() => timeout), timeout]);
  }

  /** Tells the buyer of a bad network. */
  sendToastByBadNetworkStatus(): void {
    if (this.network.current !== NetworkStatus.Ok) {
      this.toast.apiErrMessage$.next(this.network.current);
    }
  }

  /** Tells it also when the network turns bad while nothing is answered, as at a slow first start. */
  private watchNetwork(): void {
    this.network
      .networkStatus()
      .pipe(skip(1))
      .subscribe(() => this.sendToastByBadNetworkStatus());
  }

  /** The answer of a request, whatever it says; a transport failure rejects. */
  private async answerOf<T>(request: Promise<T>, path: string): Promise<T> {
    try {
      const answer = await request;
      this.sendToastByBadNetworkStatus();
      return answer;
    } catch (error) {
      this.sendToastByBadNetworkStatus();
      const failure = this.handleApiErr({ error, url: path });
      if (failure) {
        throw failure;
      }
      return unanswered();
    }
  }
}

/** Only a plain refusal gets a reason: with one, anything else would pass for a refusal as well. */
function withReason(answer: ApiResponse | null, path: string): ApiResponse | null {
  return answer?.success === false
    ? { ...answer, error_description: answer.error_description || whatFailed(path) }
    : answer;
}
