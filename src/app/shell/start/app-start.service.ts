/*
 * Runs the start as a fixed sequence and passes its outcome to BootstrapService, on which others
 * wait. Everything up to the first settings is required, and failing there ends on the offline
 * page. From then on each piece goes through run, which logs an error and carries on. Readiness is
 * announced in the middle: the frame is restored before it, while menus and later steps follow in
 * the background.
 */
import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ApiHelperService } from '../../backend/api-helper.service';
import { AppStateService } from '../../core/app-state/app-state.service';
import { FirstEnterService } from '../../core/app-state/first-enter.service';
import { NavService } from '../../core/nav/nav.service';
import { BootstrapService } from '../../core/start/bootstrap.service';
import { InitializableService } from '../../platform/initializable.service';
import { MainMenuService } from '../../navigation/main-menu.service';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { CityStore } from '../../ordering/city.store';
import { PlatformService } from '../../platform/platform.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { HardWareBackService } from '../hard-ware-back.service';
import { StartSettingsService } from './start-settings.service';
import type { StartStep } from './start-step';

/** Brings the app up. Ready as soon as the first settings are in place, which may be those of the last run. */
@Injectable({ providedIn: 'root' })
export class AppStartService extends InitializableService {
  /**
   * Kept for run: after an await the injection context is gone, and steps that call inject() need
   * it given back.
   */
  private readonly injector = inject(Injector);
  private readonly appState = inject(AppStateService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly city = inject(CityStore);
  private readonly firstEnter = inject(FirstEnterService);
  private readonly hardWareBack = inject(HardWareBackService);
  private readonly mainMenu = inject(MainMenuService);
  private readonly nav = inject(NavService);
  private readonly navigation = inject(NavigationStateService);
  private readonly settings = inject(StartSettingsService);
  private readonly splashScreen = inject(SplashScreenDevice);

  constructor() {
    super([inject(PlatformService), inject(ApiHelperService)]);
    // Asking for readiness here makes injecting the service start the app. Both outcomes are
    // handled, so a failed start isn't left as an unhandled rejection.
    this.ready().then(
      () => this.bootstrap.settle(),
      (error: unknown) => {
        // Those who wait learn of the failure first, without waiting for the offline page to open.
        this.bootstrap.fail(error);
        return this.showOfflinePage();
      },
    );
  }

  /**
   * The order matters: the app's state is set up before the back button and the wait for
   * permission to load, and the loading state is shown only once that has come.
   */
  override async doInit(): Promise<void> {
    this.firstEnter.setIsFirstEnter();
    await this.appState.init();
    // The pages that take the app's place need it as well.
    this.hardWareBack.enable();
    await firstValueFrom(this.appState.readyToLoad);
    this.appState.setLoadingState();
    try {
      await this.settings.takeFirst();
    } catch (error) {
      this.appState.setLoadingErrorState();
      // Rejects and returns, so neither the frame nor the later steps are touched without
      // settings.
      this.initReject(error);
      return;
    }
    // Comes before initResolve, so the city and menus are in place when the first page opens.
    // Going through run, a failure here doesn't hold up readiness.
    await this.run([() => this.restoreFrame()]);
    this.initResolve();
    await this.run([() => this.loadFirstMenus()]);
    // The later steps wait until the splash screen is gone, so they don't compete with showing the
    // first page.
    await this.splashScreen.uncovered;
    // The import is itself a step, so a failed download is logged like any other error. The inner
    // run then guards each later step separately.
    await this.run([async () => this.run((await import('./later-steps')).LATER_STEPS)]);
  }

  /** What stands around the first page, as the last run left it: nothing should jump in later. */
  private async restoreFrame(): Promise<void> {
    const { city_id } = await this.mainMenu.cityQuery();
    // Fills a gap only: '3' stays '3' whatever the query gives, null with '5' becomes '5', and
    // null with nothing stays null. It precedes the menus, which may depend on the city.
    this.city.id.update((id) => id ?? city_id ?? null);
    await this.mainMenu.restoreMainMenu();
  }

  /** A first start has no menus yet; they come while the first page is loading. */
  private async loadFirstMenus(): Promise<void> {
    // Checked after restoreFrame, so menus brought back from the last run make this request
    // needless.
    if (!this.navigation.showBottomMenu) {
      await this.mainMenu.callApiMainMenu(this.city.id(), false);
    }
  }

  /**
   * Steps run strictly one after another, so a later one can count on an earlier one having
   * finished, though not on its success. Each can call inject() only before its first await, as
   * the context covers just the synchronous part.
   */
  private async run(steps: readonly StartStep[]): Promise<void> {
    for (const step of steps) {
      try {
        await runInInjectionContext(this.injector, step);
      } catch (error) {
        console.error('[AppStartService]', error);
      }
    }
  }

  private async showOfflinePage(): Promise<void> {
    // The page is opened before the splash screen goes, so the buyer doesn't see an empty screen
    // in between.
    await this.nav.offlinePage();
    await this.splashScreen.hide();
  }
}
