/*
 * Sets up Angular's test bed with the app's root store and HTTP client, whose requests end in
 * `HttpTestingController` instead of a network. `startBackendClient` writes the page globals,
 * registers the fakes and returns them, so a test can steer them and check their calls. The test
 * then injects the service it wants from the same `TestBed`.
 */
import { provideHttpClient, withInterceptorsFromDi, HTTP_INTERCEPTORS } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { NetworkStatusInterceptor } from '../app/backend/network/network-status.interceptor';
import type { NetworkStatus } from '../app/platform/network-status';
import { AlertService } from '../app/core/alert/alert.service';
import { NavService } from '../app/core/nav/nav.service';
import { provideRootStore } from '../app/shell/root-states';
import { pageGlobals } from '../app/platform/page-globals';
import { ToastControllerService } from '../app/core/toast/toast-controller.service';
import { AppDevice } from '../app/platform/app-device';
import { NetworkDevice } from '../app/platform/network-device';
import { PlatformService } from '../app/platform/platform.service';
import { PreferencesDevice } from '../app/platform/preferences-device';
import { MemoryPreferences } from './memory-preferences';

export const API = 'http://backend/api/';

const PHONE: Partial<PlatformService> = {
  ready: async () => undefined,
  platform: 'android',
  version: '14',
  appVersion: '3.1.0',
  width: 390,
  height: 844,
};

/** The whole backend client; only the device, the network and what the buyer sees are stand-ins. */
export function startBackendClient(stored: Record<string, string> = {}, ...providers: Provider[]) {
  // Written before anything is injected, so services that read the globals on creation find this
  // organization and address.
  Object.assign(pageGlobals, {
    ORGANIZATION_ID: 'org',
    LIVERELOAD: true,
    API_URL: API,
  });
  // The copy keeps the caller's `stored` object out of the device's hands.
  const device = new MemoryPreferences({ ...stored });
  const network = {
    connected: true,
    // Reads the field at each call, so a test goes offline by setting `network.connected = false`
    // on the returned object.
    isConnected: async () => network.connected,
    changes: new Subject<void>(),
  };
  // `alert` never settles, as if the buyer left it open: code that awaits it stops there. `error`
  // resolves at once.
  const alerts = {
    alert: vi.fn((_header: string, _message: string) => new Promise<true>(() => undefined)),
    error: vi.fn(async (_error: unknown) => true),
    removeAllAlerts: vi.fn(async () => undefined),
  };
  const nav = {
    main: vi.fn(async () => true),
    mainWithReload: vi.fn(async () => undefined),
    reload: vi.fn(async () => undefined),
    openModal: vi.fn(async (): Promise<unknown> => undefined),
  };
  const toast = { apiErrMessage$: new Subject<NetworkStatus>() };
  // `withInterceptorsFromDi` is what makes the interceptor registered under `HTTP_INTERCEPTORS`
  // run. The caller's `providers` stand last, so they win over a fake for the same token. They
  // must come in as arguments, since the `inject` below creates the module and it can't be
  // configured afterwards.
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      provideHttpClient(withInterceptorsFromDi()),
      provideHttpClientTesting(),
      { provide: HTTP_INTERCEPTORS, useClass: NetworkStatusInterceptor, multi: true },
      { provide: PreferencesDevice, useValue: device },
      { provide: NetworkDevice, useValue: network },
      { provide: AppDevice, useValue: { stateChange: new Subject() } },
      { provide: PlatformService, useValue: PHONE },
      { provide: AlertService, useValue: alerts },
      { provide: NavService, useValue: nav },
      { provide: ToastControllerService, useValue: toast },
      ...providers,
    ],
  });
  return { device, network, alerts, nav, toast, http: TestBed.inject(HttpTestingController) };
}
