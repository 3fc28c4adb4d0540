import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { AppStateService } from '../../core/app-state/app-state.service';
import { NavService } from '../../core/nav/nav.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';

/** An empty page that Android passes through on its way to the first page: it renews the splash screen. */
@Component({
  selector: 'app-default-stub-page',
  template: '',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultStubPage implements ViewWillEnter {
  private readonly appState = inject(AppStateService);
  private readonly location = inject(Location);
  private readonly nav = inject(NavService);
  private readonly splashScreen = inject(SplashScreenDevice);

  async ionViewWillEnter(): Promise<void> {
    await this.splashScreen.renew();
    this.appState.setReadyToLoadState();
    // Beneath the splash screen nobody sees a page slide in, and the start would wait for it.
    const address = this.location.path(true);
    await this.nav.navigateRoot(!address || address === '/stub' ? '/main' : address, {
      animated: false,
      replaceUrl: true,
    });
  }
}
