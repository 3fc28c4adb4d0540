import { Injectable } from '@angular/core';
import { Geolocation, type Position, type PositionOptions } from '@capacitor/geolocation';

export type { Position };

/** Where the phone is; asks the buyer for permission when it is needed first. */
@Injectable({ providedIn: 'root' })
export class GeolocationDevice {
  getPosition(options: PositionOptions): Promise<Position> {
    return Geolocation.getCurrentPosition(options);
  }
}
