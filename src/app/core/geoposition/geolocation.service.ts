import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { GeolocationDevice, type Position } from '../../platform/geolocation-device';
import type { GeoPosition } from './geoposition.state';

/** A position this old is still good enough to find a café by. */
const MAX_AGE_MS = 60_000;

/** The buyer's position, shared by everyone who wants to know what is near. */
@Injectable({ providedIn: 'root' })
export class GeolocationService {
  private readonly device = inject(GeolocationDevice);
  private readonly last = new BehaviorSubject<GeoPosition | null>(null);

  /** Begins with the last known position, null while there is none. */
  readonly position = this.last.asObservable();

  async requestPosition(timeout = 10_000): Promise<Position> {
    try {
      const found = await this.device.getPosition({
        timeout,
        maximumAge: MAX_AGE_MS,
        enableHighAccuracy: false,
      });
      const { latitude, longitude, accuracy } = found.coords;
      this.last.next({ latitude, longitude, accuracy });
      return found;
    } catch (error) {
      throw new Error(`[GeolocationService]: ${(error as Error | null)?.message}`, { cause: error });
    }
  }
}
