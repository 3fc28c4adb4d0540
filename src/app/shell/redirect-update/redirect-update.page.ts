/*
 * Covers the app with a demand to update and sends the user to the store that fits the device. The
 * constructor clears the screen, and a tap builds the address from the ids in the app settings and
 * passes it on as a `url_external` action.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { APP_STORES } from '../../../editions/hosts';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { PlatformService } from '../../platform/platform.service';
import { clearScreen } from '../dead-end';

/** Demands a newer app from the store; there is no way past it. */
@Component({
  selector: 'app-redirect-update-page',
  imports: [IonContent],
  templateUrl: './redirect-update.page.html',
  styleUrls: ['../service-page.scss', './redirect-update.page.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RedirectUpdatePage {
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly actions = inject(NavigationActionService);
  private readonly platform = inject(PlatformService);

  constructor() {
    void clearScreen();
  }

  protected goToStore(): void {
    const url = this.storeUrl();
    // Without a store id the tap does nothing.
    if (url) {
      this.actions.doAction({ action: 'url_external', action_param: url });
    }
  }

  /** The app's page in the store of this device; none while the backend names no id for it. */
  private storeUrl(): string | undefined {
    const { apple_store_id, google_play_id } = this.appSettings;
    if (this.platform.isIos) {
      return apple_store_id ? `${APP_STORES.apple}/ru/app/id${apple_store_id}` : undefined;
    }
    // The encoder keeps the id valid inside a query: "com.example.app" gives
    // "id=com.example.app&hl=ru&gl=US". Every platform other than iOS comes this far. The empty
    // fallback never reaches an address, since the next line returns none without an id.
    const query = new URLSearchParams({ id: google_play_id ?? '', hl: 'ru', gl: 'US' });
    return google_play_id ? `${APP_STORES.google}/store/apps/details?${query}` : undefined;
  }
}
