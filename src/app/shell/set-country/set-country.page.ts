import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import {
  IonButton,
  IonContent,
  IonFooter,
  MenuController,
  type ViewDidEnter,
  type ViewWillEnter,
} from '@ionic/angular';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state.service';
import { AppStateService } from '../../core/app-state/app-state.service';
import { NavService } from '../../core/nav/nav.service';
import { SplashScreenDevice } from '../../platform/splash-screen-device';

/** Asks once, at the first start, in which country the buyer is: each has its own organization. */
@Component({
  selector: 'app-set-country-page',
  imports: [IonButton, IonContent, IonFooter],
  templateUrl: './set-country.page.html',
  styleUrls: ['../service-page.scss', './set-country.page.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SetCountryPage implements ViewWillEnter, ViewDidEnter {
  private readonly appState = inject(AppStateService);
  private readonly loading = inject(AppLoadingStateService);
  private readonly menu = inject(MenuController);
  private readonly nav = inject(NavService);
  private readonly splashScreen = inject(SplashScreenDevice);

  protected readonly organizations = toSignal(this.appState.organizations, { initialValue: [] });
  protected readonly organizationId = signal<string | undefined>(undefined);

  async ionViewWillEnter(): Promise<void> {
    this.loading.setSplashScreenState(false);
    await this.splashScreen.hide();
  }

  async ionViewDidEnter(): Promise<void> {
    await this.menu.swipeGesture(false, 'left');
  }

  /** A second tap takes the choice back. */
  protected toggle(id: string): void {
    this.organizationId.update((chosen) => (chosen === id ? undefined : id));
  }

  protected async setCountry(): Promise<void> {
    const id = this.organizationId();
    if (id) {
      await this.appState.setOrganizationId(id);
      await this.nav.urlWithReload('/');
    }
  }
}
