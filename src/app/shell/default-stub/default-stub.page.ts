import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { AppStateService } from '../../core/app-state/app-state.service';
import { NavService } from '../../core/nav/nav.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';

/** An empty page that Android passes through on its way to the main page: it renews the splash screen. */
@Component({
  selector: 'app-default-stub-page',
  template: '',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultStubPage implements ViewWillEnter {
  private readonly appState = inject(AppStateService);
  private readonly nav = inject(NavService);
  private readonly splashScreen = inject(SplashScreenDevice);

  async ionViewWillEnter(): Promise<void> {
    await this.splashScreen.renew();
    this.appState.setReadyToLoadState();
    // Beneath the splash screen nobody sees a page slide in, and the start would wait for it.
    await this.nav.navigateRoot('/main', { animated: false });
  }
}
