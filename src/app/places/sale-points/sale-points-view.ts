import { computed, inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { SalePoint } from '../../backend/types/place';
import { ClockService } from '../../core/clock.service';
import { GeolocationService } from '../../core/geoposition/geolocation.service';
import { orderByDistance } from '../../ordering/sale-points/distance';
import {
  findInList,
  findOnMap,
  markedPoints,
  withTodayHours,
  type ShownSalePoint,
} from '../../ordering/sale-points/sale-points';

/** The cafés of one screen with a list and a map: nearest first, and as the search leaves them. */
@Injectable()
export class SalePointsView {
  private readonly position = toSignal(inject(GeolocationService).position, { initialValue: null });
  private readonly clock = inject(ClockService);
  private readonly points = signal<readonly SalePoint[]>([]);

  readonly search = signal('');
  readonly showMap = signal(false);

  readonly list = computed<readonly ShownSalePoint[]>(() =>
    orderByDistance(withTodayHours(this.points(), this.clock.now()), this.position()),
  );
  readonly found = computed(() => findInList(this.list(), this.search()));

  private readonly foundOnMap = computed(() => findOnMap(this.list(), this.search()));
  /** A search that finds nothing leaves all marks where they are. */
  readonly marked = computed(() => markedPoints(this.foundOnMap().length ? this.foundOnMap() : this.list()));
  /** The one café that a search has left. */
  readonly only = computed(() => {
    const [point, another] = this.search() ? markedPoints(this.foundOnMap()) : [];
    return another ? undefined : point;
  });

  setPoints(points: readonly SalePoint[]): void {
    this.points.set(points);
  }
}
