import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { sameId } from '../../backend/types/id';
import type { GeoPoint } from '../../backend/types/place';
import { GeolocationService } from '../../core/geoposition/geolocation.service';
import { hasPlace } from '../../ordering/sale-points/distance';
import type { ShownSalePoint } from '../../ordering/sale-points/sale-points';
import { MapsDevice } from '../../platform/maps/maps-device';
import type { ObjectOptions, YClusterer, YMap } from '../../platform/maps/ymaps';
import { whereToLook } from './where-to-look';
import { DEFAULT_CENTER, toPair, YandexMapComponent } from './yandex-map.component';

/** Cafés on a map, and the buyer among them. */
@Component({
  selector: 'app-sale-points-map',
  imports: [YandexMapComponent],
  template: `<yandex-map [center]="start" [zoom]="zoom()" (onReady)="map.set($event)" />`,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointsMapComponent {
  private readonly maps = inject(MapsDevice);
  private readonly component = viewChild.required(YandexMapComponent);

  /** The points that get a mark. */
  readonly points = input.required<readonly ShownSalePoint[]>();
  readonly zoom = input(10);
  /** Whether the brand's logo marks a café, rather than a plain pin. */
  readonly withLogos = input(false, { transform: booleanAttribute });
  /** The place that the buyer asked for, wherever he may be himself. */
  readonly focus = input<GeoPoint>();
  /** Marks with a balloon open it; all others are told by `choose`. */
  readonly balloon = input<{ header: string; body: string }>();
  readonly choose = output<ShownSalePoint>();

  private readonly position = toSignal(inject(GeolocationService).position, { initialValue: null });
  protected readonly map = signal<YMap | undefined>(undefined);
  private clusterer?: YClusterer;

  /** Where the map looks first; later it is moved. */
  protected get start(): GeoPoint {
    return untracked(() => this.focus() ?? this.target() ?? DEFAULT_CENTER);
  }

  /** Cafés in another order are still the same marks. */
  private readonly marked = computed(() => this.points().filter(hasPlace), { equal: haveSameIds });

  private readonly target = computed(() => whereToLook(this.marked(), this.position()));

  constructor() {
    effect(() => {
      const map = this.map();
      const points = this.marked();
      if (map) {
        void this.drawPoints(map, points);
      }
    });
    effect(() => {
      const position = this.position();
      if (this.map() && position) {
        this.component().addSelfPoint(toPair(position));
      }
    });
    effect(() => {
      const focus = this.focus();
      const target = focus ?? this.target();
      if (target && (focus || !this.component().isMovedByHand)) {
        this.map()?.panTo(toPair(target));
      }
    });
  }

  /** Lets the map go to other cafés, though the buyer has moved it. */
  lookElsewhere(): void {
    this.component().isMovedByHand = false;
  }

  private async drawPoints(map: YMap, points: readonly (ShownSalePoint & GeoPoint)[]): Promise<void> {
    const ymaps = await this.maps.load();
    // Another search may have been quicker.
    if (points !== this.marked() || map !== this.map()) {
      return;
    }
    if (this.clusterer) {
      map.geoObjects.remove(this.clusterer);
    }
    const balloon = this.balloon();
    const marks = points.map((point) => {
      const mark = new ymaps.GeoObject(
        {
          geometry: { type: 'Point', coordinates: toPair(point) },
          properties: {
            hintContent: point.name,
            balloonContentHeader: balloon?.header,
            balloonContentBody: balloon?.body,
          },
        },
        this.withLogos() && point.brand_logo ? logo(point.brand_logo) : {},
      );
      mark.events.add('click', () => this.tell(point));
      return mark;
    });
    this.clusterer = new ymaps.Clusterer(
      this.withLogos() ? { preset: 'islands#invertedBlackClusterIcons' } : {},
    );
    this.clusterer.add(marks);
    map.geoObjects.add(this.clusterer);
  }

  /** As it is known by now. */
  private tell(marked: ShownSalePoint): void {
    this.choose.emit(this.points().find(({ id }) => sameId(id, marked.id)) ?? marked);
  }
}

function haveSameIds(some: readonly ShownSalePoint[], others: readonly ShownSalePoint[]): boolean {
  const keyOf = ({ id, latitude, longitude }: ShownSalePoint) => id ?? `${latitude},${longitude}`;
  const keys = new Set(others.map(keyOf));
  return some.length === others.length && some.every((point) => keys.has(keyOf(point)));
}

/** The middle of the picture's lower edge stands on the place. */
function logo(url: string): ObjectOptions {
  return {
    iconLayout: 'default#image',
    iconImageHref: url,
    iconImageSize: [32, 32],
    iconImageOffset: [-16, -32],
  };
}
