import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AuthService } from '../../backend/auth.service';
import { AppStateService } from '../../core/app-state/app-state.service';
import { FirstEnterService } from '../../core/app-state/first-enter.service';
import { NavService } from '../../core/nav/nav.service';
import { BootstrapService } from '../../core/readiness/bootstrap.service';
import { InitializableService } from '../../core/readiness/initializable.service';
import { MainMenuService } from '../../navigation/main-menu.service';
import { OfflineStageService } from '../../ordering/till-code/offline-stage.service';
import { PlatformService } from '../../platform/platform.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { HardWareBackService } from '../hard-ware-back.service';
import { StartSettingsService } from './start-settings.service';
import { FIRST_STEPS, NEXT_STEPS, type StartStep } from './start-steps';

/** Brings the app up. Ready as soon as the first settings are in place, which may be those of the last run. */
@Injectable({ providedIn: 'root' })
export class AppStartService extends InitializableService {
  private readonly injector = inject(Injector);
  private readonly appState = inject(AppStateService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly firstEnter = inject(FirstEnterService);
  private readonly hardWareBack = inject(HardWareBackService);
  private readonly mainMenu = inject(MainMenuService);
  private readonly nav = inject(NavService);
  private readonly settings = inject(StartSettingsService);
  private readonly splashScreen = inject(SplashScreenDevice);

  constructor() {
    super([inject(PlatformService), inject(AuthService), inject(OfflineStageService)]);
    this.ready().then(
      () => this.bootstrap.settle(),
      (error: unknown) => {
        this.bootstrap.fail(error);
        return this.showOfflinePage();
      },
    );
  }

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
      this.initReject(error);
      return;
    }
    await this.run([() => this.mainMenu.restoreMainMenu()]);
    this.initResolve();
    await this.run(FIRST_STEPS);
    await this.splashScreen.uncovered;
    await this.takeFreshSettings();
    await this.run(NEXT_STEPS);
  }

  private async takeFreshSettings(): Promise<void> {
    try {
      await this.settings.takeFresh();
    } catch {
      this.appState.setLoadingErrorState();
    }
  }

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
    await this.nav.offlinePage();
    await this.splashScreen.hide();
  }
}
