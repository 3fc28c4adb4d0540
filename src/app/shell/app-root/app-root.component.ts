import { DOCUMENT } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationError, Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { filter, firstValueFrom, timeout } from 'rxjs';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state.service';
import { AppStateService } from '../../core/app-state/app-state.service';
import { InlineStyleBase } from '../../core/inline-style/inline-style-base';
import { NavService } from '../../core/nav/nav.service';
import { BootstrapService } from '../../core/start/bootstrap.service';
import { StyleStateService } from '../../core/style/style-state.service';
import { MainPageDataLoader } from '../../main-page/main-page-data.loader';
import { SideMenuService } from '../../navigation/menu-button/side-menu.service';
import { KeyboardDevice } from '../../platform/keyboard-device';
import { PlatformService } from '../../platform/platform.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { StatusBarDevice } from '../../platform/status-bar-device';
import { AppStartService } from '../start/app-start.service';
import { LateStartService } from '../start/late-start.service';
import { LeftMenuComponent } from '../left-menu/left-menu.component';
import { toHex } from './mix';
import { styleVariables } from './style-variables';

/** A backend that has gone silent must not leave the buyer before the splash screen. */
const FIRST_PAGE_PATIENCE_MS = 15_000;

/** The frame around every screen: side menu, brand style, splash screen. */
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
  private readonly platform = inject(PlatformService);
  private readonly appState = inject(AppStateService);
  private readonly loadingState = inject(AppLoadingStateService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly style = inject(StyleStateService);
  private readonly nav = inject(NavService);
  private readonly mainPage = inject(MainPageDataLoader);
  private readonly lateStart = inject(LateStartService);
  private readonly keyboard = inject(KeyboardDevice);
  private readonly splashScreen = inject(SplashScreenDevice);
  private readonly statusBar = inject(StatusBarDevice);

  protected readonly sideMenu = inject(SideMenuService);

  protected readonly isWeb = this.platform.isWeb;
  /** Whether the first screen is in sight; what nobody sees before comes after it. */
  protected readonly isUncovered = this.splashScreen.isUncovered;

  /** Whether a page is on its way, which takes as long as its loader. */
  protected readonly isOpening = computed(() => !!this.router.currentNavigation());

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
  }

  protected override inlineCss(): string {
    return `.element {\n${this.variables()}\n}\n${this.brandStyle().customCss}`;
  }

  private async initializeApp(): Promise<void> {
    await firstValueFrom(this.appState.readyToLoad);
    this.initSplashScreenSub();
    this.loadingState.setSplashScreenState(true);
    await this.bootstrap.ready();
    this.initRouterEventsSub();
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
    void this.colourStatusBar();
    await this.splashScreen.hide();
    this.document.getElementById('icons')?.setAttribute('media', 'all');
  }

  /** The app comes into sight whatever becomes of it: not every phone lets its bar be coloured. */
  private async colourStatusBar(): Promise<void> {
    const color = this.style.getNavBackgroundColor();
    if (!color || this.isWeb) {
      return;
    }
    try {
      await this.statusBar.setBackgroundColor(toHex(color).slice(1));
    } catch (error) {
      console.warn('[AppRootComponent] the status bar keeps its colour', error);
    }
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
      if (event instanceof NavigationError) {
        console.error(event.error);
        void this.leaveEmptyScreen(event.url);
      }
    });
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

  /** The main page uncovers itself; this is for a start that ends on any other. */
  private async uncoverFirstPage(): Promise<void> {
    const isOpening = !!this.router.currentNavigation();
    if (isOpening || this.isEmpty()) {
      const opened = this.outlet().activateEvents.pipe(filter(() => !this.isEmpty()));
      const inTime = firstValueFrom(opened.pipe(timeout(FIRST_PAGE_PATIENCE_MS)));
      // Else nothing has the address that the app was started at.
      await (isOpening || this.nav.main());
      await inTime.catch(() => {
        void this.lateStart.openWith(this.mainPage.resolve());
        return this.nav.offlinePage();
      });
    }
    this.loadingState.setSplashScreenState(false);
  }

  /** Whether no page has opened yet, but for the one that Android passes through. */
  private isEmpty(): boolean {
    return !this.outlet().isActivated || this.router.url === '/stub';
  }
}
