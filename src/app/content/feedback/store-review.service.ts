import { inject, Injectable } from '@angular/core';
import { APP_STORES } from '../../../editions/hosts';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { PlatformService } from '../../platform/platform.service';

/** Invites a content buyer to rate the app where he got it. */
@Injectable({ providedIn: 'root' })
export class StoreReviewService {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly actions = inject(NavigationActionService);
  private readonly platform = inject(PlatformService);

  async suggest(): Promise<void> {
    const { isIos } = this.platform;
    const { apple_store_id, google_play_id } = this.appSettings;
    if (!(isIos ? apple_store_id : google_play_id)) {
      return;
    }
    const agrees = await this.alerts.confirm({
      message: `Пожалуйста, оцените приложение в ${isIos ? 'Apple Store' : 'Play Market'}`,
      noText: 'Нет, спасибо',
      yesText: 'Оценить',
    });
    if (!agrees) {
      return;
    }
    await this.api.sendFeedbackToStore().catch(() => undefined);
    this.actions.doAction({
      action: 'url_external',
      action_param: isIos
        ? `${APP_STORES.apple}/ru/app/id${apple_store_id}?action=write-review`
        : `${APP_STORES.google}/store/apps/details?id=${google_play_id}&hl=ru&gl=US`,
    });
  }
}
