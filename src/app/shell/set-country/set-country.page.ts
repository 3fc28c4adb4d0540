import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { MenuController } from '@ionic/angular/menu-controller';
import type { ViewDidEnter, ViewWillEnter } from '@ionic/angular';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state.service';
import { CountryChoiceComponent } from '../../core/app-state/country-choice.component';
import { SplashScreenDevice } from '../../platform/splash-screen-device';

/** Asks once, at the first start, in which country the buyer is: each has its own organization. */
@Component({
  selector: 'app-set-country-page',
  imports: [CountryChoiceComponent, IonContent, IonFooter],
  templateUrl: './set-country.page.html',
  styleUrls: ['../service-page.scss', './set-country.page.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SetCountryPage implements ViewWillEnter, ViewDidEnter {
  private readonly loading = inject(AppLoadingStateService);
  private readonly menu = inject(MenuController);
  private readonly splashScreen = inject(SplashScreenDevice);

  async ionViewWillEnter(): Promise<void> {
    this.loading.setSplashScreenState(false);
    await this.splashScreen.hide();
  }

  async ionViewDidEnter(): Promise<void> {
    await this.menu.swipeGesture(false, 'left');
  }
}
