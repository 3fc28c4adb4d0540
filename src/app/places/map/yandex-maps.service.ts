import { inject, Injectable, signal } from '@angular/core';
import { GeolocationService } from '../../core/geoposition/geolocation.service';

/** A search shorter than this isn't worth a word. */
const NOTICE_DELAY_MS = 50;

/** Looks for the buyer on behalf of the map screens. */
@Injectable({ providedIn: 'root' })
export class YandexMapsService {
  private readonly geolocation = inject(GeolocationService);
  private timer?: ReturnType<typeof setTimeout>;

  /** Whether the buyer is being looked for, and it takes a while. */
  readonly gettingLocation = signal(false);

  /** The position comes by the stream of `GeolocationService`, or not at all. */
  updatePosition(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.gettingLocation.set(true), NOTICE_DELAY_MS);
    this.geolocation
      .requestPosition()
      .catch(() => undefined)
      .finally(() => {
        clearTimeout(this.timer);
        this.gettingLocation.set(false);
      });
  }
}
