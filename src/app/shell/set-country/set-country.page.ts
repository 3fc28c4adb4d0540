/*
 * Shows the country choice as a full page and takes away what covers it. Creation starts the
 * clearing of the screen, and each entry then switches off the splash state and hides the device's
 * splash screen. The choice itself is left to the embedded component.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { ViewWillEnter } from '@ionic/angular';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state.service';
import { CountryChoiceComponent } from '../../core/app-state/country-choice.component';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { clearScreen } from '../dead-end';

/** Asks once, at the first start, in which country the buyer is: each has its own organization. */
@Component({
  selector: 'app-set-country-page',
  imports: [CountryChoiceComponent, IonContent, IonFooter],
  templateUrl: './set-country.page.html',
  styleUrls: ['../service-page.scss', './set-country.page.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SetCountryPage implements ViewWillEnter {
  private readonly loadingState = inject(AppLoadingStateService);
  private readonly splashScreen = inject(SplashScreenDevice);

  constructor() {
    // A constructor can't wait, so the clearing runs on its own and the page is built meanwhile.
    void clearScreen();
  }

  async ionViewWillEnter(): Promise<void> {
    // The state changes at once, while hiding the device's splash screen takes time and is
    // awaited. Both belong to the entry hook rather than the constructor, so they happen again
    // when a kept page is entered again.
    this.loadingState.setSplashScreenState(false);
    await this.splashScreen.hide();
  }
}
