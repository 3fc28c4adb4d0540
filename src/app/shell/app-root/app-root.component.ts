import { DOCUMENT } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, NavigationError, Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { filter, firstValueFrom, map, take, timeout } from 'rxjs';
import { ZentorService } from '../../backend/tracker/zentor.service';
import { MetricaService } from '../../core/analytics/metrica.service';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state.service';
import { AppStateService } from '../../core/app-state/app-state.service';
import { InlineStyleBase } from '../../core/inline-style/inline-style-base';
import { NavService } from '../../core/nav/nav.service';
import { BootstrapService } from '../../core/readiness/bootstrap.service';
import { StyleStateService } from '../../core/style/style-state.service';
import { AppLoadingService } from '../../main-page/app-loading.service';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { AppDevice } from '../../platform/app-device';
import { AppUpdateService } from '../../platform/app-update.service';
import { KeyboardDevice } from '../../platform/keyboard-device';
import { PlatformService } from '../../platform/platform.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { StatusBarDevice } from '../../platform/status-bar-device';
import { AppStartService } from '../start/app-start.service';
import { LeftMenuComponent } from '../left-menu/left-menu.component';
import { DESK_PARAMETER, getQrUrlDeskParam, pathInApp } from './links';
import { styleVariables } from './style-variables';

/** A backend that has gone silent must not leave the buyer before the splash screen. */
const FIRST_PAGE_PATIENCE_MS = 15_000;

/** The frame around every screen: side menu, brand style, splash screen, links from outside. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonMenu, IonRouterOutlet, LeftMenuComponent],
  templateUrl: './app-root.component.html',
  styleUrl: './app-root.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppRootComponent extends InlineStyleBase {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly platform = inject(PlatformService);
  private readonly appState = inject(AppStateService);
  private readonly loadingState = inject(AppLoadingStateService);
  private readonly appLoading = inject(AppLoadingService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly style = inject(StyleStateService);
  private readonly metrica = inject(MetricaService);
  private readonly zentor = inject(ZentorService);
  private readonly nav = inject(NavService);
  private readonly actions = inject(NavigationActionService);
  private readonly appDevice = inject(AppDevice);
  private readonly appUpdate = inject(AppUpdateService);
  private readonly keyboard = inject(KeyboardDevice);
  private readonly splashScreen = inject(SplashScreenDevice);
  private readonly statusBar = inject(StatusBarDevice);

  protected readonly isWeb = this.platform.isWeb;
  /** Whether the first screen is in sight; what nobody sees before comes after it. */
  protected readonly isUncovered = signal(false);

  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private readonly outlet = viewChild.required(IonRouterOutlet);
  private readonly brandStyle = toSignal(this.style.getStyleState(), { requireSync: true });
  private readonly variables = computed(() => styleVariables(this.brandStyle()));

  constructor() {
    super();
    // The start-up runs by itself once somebody has asked for it.
    inject(AppStartService);
    void this.initializeApp();
    this.initKeyboardSub();
    void this.splashScreen.uncovered.then(() => this.isUncovered.set(true));
  }

  protected override inlineCss(): string {
    return `.element {\n${this.variables()}\n}\n${this.brandStyle().customCss}`;
  }

  private async initializeApp(): Promise<void> {
    await firstValueFrom(this.appState.readyToLoad);
    this.initSplashScreenSub();
    this.loadingState.setSplashScreenState(true);
    this.initMainPageLoadingSub();
    await this.bootstrap.ready();
    this.initRouterEventsSub();
    this.initMainPageLoadedSub();
    this.initUrlOpenSub();
    void this.initWebQueryParamsSub();
    await this.uncoverFirstPage();
  }

  private initSplashScreenSub(): void {
    this.loadingState.splashScreenState.subscribe((show) => {
      if (show) {
        void this.splashScreen.show();
      } else {
        void this.uncover();
      }
    });
  }

  private async uncover(): Promise<void> {
    const color = this.style.getNavBackgroundColor();
    if (color && !this.isWeb) {
      await this.statusBar.setBackgroundColor(color.slice(1));
    }
    await this.splashScreen.hide();
  }

  private initMainPageLoadingSub(): void {
    this.appLoading.isMainPageLoading
      .pipe(
        filter((isLoading) => !isLoading),
        take(1),
      )
      .subscribe(() => this.loadingState.setSplashScreenState(false));
  }

  /** On iOS the keyboard covers the page, so the page makes room for it. */
  private initKeyboardSub(): void {
    this.keyboard.willShow.subscribe((event) => this.resize(event?.keyboardHeight ?? 0));
    this.keyboard.willHide.subscribe(() => this.resize(0));
  }

  private resize(keyboardHeight: number): void {
    if (!this.platform.isIos) {
      return;
    }
    const { documentElement, body } = this.document;
    for (const element of [documentElement, body, this.container().nativeElement]) {
      element.style.height = `${this.platform.height - keyboardHeight}px`;
    }
  }

  private initRouterEventsSub(): void {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) {
        this.reportScreen(event.url);
      } else if (event instanceof NavigationError) {
        console.error(event.error);
        void this.leaveEmptyScreen(event.url);
      }
    });
  }

  private reportScreen(address: string): void {
    const url = address === '/' ? '/main' : address;
    const name = this.metrica.map[url];
    if (name) {
      void this.metrica.event(name);
    }
    const state = this.zentor.getState();
    state?.setRoute(url);
    state?.setTitle(this.getRealTitle() ?? name ?? '');
    this.zentor.getEvents()?.visit();
  }

  /** Pages left behind stay in the document, so only the one now shown is asked. */
  private getRealTitle(): string | null {
    const titles = this.outlet().activatedView?.element.querySelectorAll('ion-title') ?? [];
    return [...titles].map((title) => title.textContent?.trim()).find(Boolean) ?? null;
  }

  /** A page that fails to open leaves the screen as it was; at the start that is an empty one. */
  private async leaveEmptyScreen(failedUrl: string): Promise<void> {
    if (/^\/(main)?$/.test(failedUrl)) {
      const hasMainPage = await firstValueFrom(this.loadingState.hasMainPageLoaded);
      await (hasMainPage || this.nav.offlinePage());
    } else if (this.isEmpty()) {
      await this.nav.main();
    }
  }

  /** Whether no page has opened yet, but for the one that Android passes through. */
  private isEmpty(): boolean {
    return !this.outlet().isActivated || this.router.url === '/stub';
  }

  /** The main page uncovers itself; this is for a start at any other address. */
  private async uncoverFirstPage(): Promise<void> {
    if (this.router.currentNavigation()) {
      const opened = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
      await firstValueFrom(opened.pipe(timeout(FIRST_PAGE_PATIENCE_MS))).catch(() => this.nav.offlinePage());
    } else if (this.isEmpty()) {
      // Nothing has the address that the app was started at.
      await this.nav.main();
    }
    this.loadingState.setSplashScreenState(false);
  }

  private initMainPageLoadedSub(): void {
    this.loadingState.hasMainPageLoaded
      .pipe(filter((hasLoaded) => hasLoaded && !this.isWeb))
      .subscribe(() => void this.appUpdate.inAppUpdate());
  }

  /** Links from outside wait for the main page, so that there is a way back from where they lead. */
  private initUrlOpenSub(): void {
    this.appDevice.urlOpen.subscribe(async ({ url }) => {
      try {
        await this.mainPageLoaded();
        const link = new URL(url);
        const desk = link.searchParams.get(DESK_PARAMETER);
        if (desk) {
          this.registerDesk(desk);
        } else {
          await this.router.navigateByUrl(pathInApp(link));
        }
      } catch (error) {
        console.error('appUrlOpen error', error);
      }
    });
  }

  /** In the web build the address of a table's code is that of the app itself. */
  private async initWebQueryParamsSub(): Promise<void> {
    if (!this.isWeb) {
      return;
    }
    try {
      await this.mainPageLoaded();
      const desk = this.route.queryParamMap.pipe(
        map((query) => getQrUrlDeskParam(query.get(DESK_PARAMETER), this.document.location.search)),
        filter(Boolean),
      );
      this.registerDesk(await firstValueFrom(desk));
    } catch (error) {
      console.error('Open desk for web error', error);
    }
  }

  private async mainPageLoaded(): Promise<void> {
    await firstValueFrom(this.loadingState.hasMainPageLoaded.pipe(filter(Boolean)));
  }

  private registerDesk(qrUrl: string): void {
    this.actions.doAction({
      action: 'register_desk_from_deeplink',
      action_param: qrUrl,
    });
  }
}
