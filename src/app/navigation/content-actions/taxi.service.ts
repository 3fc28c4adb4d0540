/*
 * Builds a taxi address from the buyer's position to the café and opens it as an external link.
 * The destination comes from the content context and the start from the device. Either one missing
 * ends in its own alert, and no link is opened.
 */
import { inject, Injectable } from '@angular/core';
import { TAXI } from '../../../editions/hosts';
import { AlertService } from '../../core/alert/alert.service';
import { oneRun } from '../../core/one-run';
import { GeolocationService } from '../../core/geoposition/geolocation.service';
import { NavigationActionService } from '../navigation-action.service';
import type { ContentContext } from './content-actions';

/** Orders a taxi from where the buyer is. */
@Injectable({ providedIn: 'root' })
export class TaxiService {
  private readonly geolocation = inject(GeolocationService);
  private readonly actions = inject(NavigationActionService);
  private readonly alerts = inject(AlertService);

  /** Finding the buyer may take a while; a second tap meanwhile orders nothing. */
  readonly orderTaxi = oneRun(
    async ({ latitude, longitude }: Pick<ContentContext, 'latitude' | 'longitude'>): Promise<void> => {
      // Checked before the position is requested, so a café without a place doesn't make the buyer
      // wait for his own.
      if (!latitude || !longitude) {
        await this.alerts.alert('Ошибка', 'Не удалось получить координаты точки назначения');
        return;
      }
      try {
        const { coords } = await this.geolocation.requestPosition();
        // `URLSearchParams` takes texts and escapes them; the café's coordinates may arrive as
        // numbers or strings, hence `String`.
        const query = new URLSearchParams({
          'start-lat': String(coords.latitude),
          'start-lon': String(coords.longitude),
          'end-lat': String(latitude),
          'end-lon': String(longitude),
          level: '50',
          ref: 'kavrel',
          appmetrica_tracking_id: TAXI.trackingId,
        });
        this.actions.doAction({ action: 'url_external', action_param: `${TAXI.redirect}/route?${query}` });
      } catch {
        await this.alerts.alert('Ошибка', 'Не удалось определить Ваше местоположение');
      }
    },
  );
}
