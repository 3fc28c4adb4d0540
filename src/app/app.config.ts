/*
 * Gathers what the app is started with: change detection without zones, the Russian locale, the
 * toolkit's look, the router, HTTP and the root store. It also joins the layers: lower rooms
 * declare tokens for sheets, pieces, outer actions and table popovers, and the values from the
 * shell are bound to them here, so those rooms needn't import upwards. Last comes an initializer
 * that prepares the context before the first screen is shown.
 */
import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { registerLocaleData } from '@angular/common';
import russian from '@angular/common/locales/ru';
import {
  type ApplicationConfig,
  ErrorHandler,
  inject,
  LOCALE_ID,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
  provideZonelessChangeDetection,
} from '@angular/core';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withHashLocation,
} from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { NetworkStatusInterceptor } from './backend/network/network-status.interceptor';
import { CardBlocks } from './brand-cards/card-blocks';
import { slidePage } from './core/page-animation';
import { provideToolkit } from './core/provide-toolkit';
import { provideRootStore } from './shell/root-states';
import { PIECES_TABLE } from './core/pieces/pieces';
import { SHEETS_TABLE } from './core/sheets/sheet';
import { PreviewContextService } from './core/start/preview-context.service';
import { OUTER_ACTIONS } from './navigation/outer-actions';
import { TABLE_POPOVERS } from './ordering/table/table-dialogs';
import { AppErrorHandler } from './shell/app-error-handler';
import { outerActions } from './shell/outer-actions';
import { routes } from './shell/routes';
import { PIECES } from './shell/pieces';
import { SHEETS } from './shell/sheets';
import { tablePopovers } from './shell/table-popovers';

// Angular carries only American English by itself; without this data, pipes that format dates or
// numbers for "ru" would throw.
registerLocaleData(russian);

/**
 * The network interceptor is a class registered under a token, so it is called only because the
 * HTTP client is told to take interceptors from injection.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideZonelessChangeDetection(),
    provideBrowserGlobalErrorListeners(),
    { provide: LOCALE_ID, useValue: 'ru' },
    { provide: ErrorHandler, useClass: AppErrorHandler },
    // One look on every phone, so that a brand is drawn and checked once.
    provideToolkit({
      mode: 'ios',
      useSetInputAPI: true,
      hardwareBackButton: true,
      navAnimation: slidePage,
      // Messages of dialogs come as markup, see `AlertService`.
      innerHTMLTemplatesEnabled: true,
    }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideRouter(routes, withHashLocation(), withComponentInputBinding()),
    provideHttpClient(withInterceptorsFromDi()),
    { provide: HTTP_INTERCEPTORS, useClass: NetworkStatusInterceptor, multi: true },
    provideRootStore(),
    { provide: SHEETS_TABLE, useValue: SHEETS },
    { provide: PIECES_TABLE, useValue: PIECES },
    { provide: OUTER_ACTIONS, useFactory: outerActions },
    { provide: TABLE_POPOVERS, useFactory: tablePopovers },
    provideAppInitializer(async () => {
      // Taken before the first `await`: once that has passed, the injection context is gone and
      // `inject` would throw.
      const cards = inject(CardBlocks);
      // Angular holds the start until this promise settles, and a rejection would stop it. Nothing
      // waits for the cards' own loading.
      await inject(PreviewContextService).doInit();
      // Only now is the organization known.
      cards.fetch();
    }),
  ],
};
