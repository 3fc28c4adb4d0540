import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { GeoPoint } from '../../backend/types/place';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { MapsDevice } from '../../platform/maps/maps-device';
import type { Pair, YGeoObject, YMap, YMaps } from '../../platform/maps/ymaps';

/** Where a map looks while nothing better is known: the middle of Moscow. */
export const DEFAULT_CENTER: GeoPoint = {
  latitude: 55.75393030000001,
  longitude: 37.620795000000044,
};

/** One map. The screen that shows it draws on the object that `onReady` hands over. */
@Component({
  selector: 'yandex-map',
  imports: [LoadFailedComponent],
  template: `
    <div #canvas class="canvas"></div>
    @if (hasFailed()) {
      <app-load-failed text="Карта не загрузилась" (again)="createMap()" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: 100%;
      background: #f4f1ea;
    }

    .canvas {
      position: absolute;
      inset: 0;
      touch-action: none;
    }

    app-load-failed {
      position: absolute;
      inset: 0;
      place-content: center;
    }
  `,
  host: {
    // A sheet would follow the finger that moves the map.
    '(touchstart)': '$event.stopPropagation()',
    '(mousedown)': '$event.stopPropagation()',
    '(touchmove)': 'isMovedByHand = true',
    '(mousemove)': '$event.buttons && (isMovedByHand = true)',
    '(wheel)': 'isMovedByHand = true',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YandexMapComponent implements OnInit {
  private readonly maps = inject(MapsDevice);
  private readonly destroyRef = inject(DestroyRef);
  private readonly canvas = viewChild.required<ElementRef<HTMLElement>>('canvas');

  /** Both are read once, when the map is made. */
  readonly center = input.required<GeoPoint>();
  readonly zoom = input(10);
  readonly onReady = output<YMap>();

  /** Whether the buyer has moved the map himself; he wouldn't like it to run away from him. */
  isMovedByHand = false;
  ymapsMap?: YMap;
  private ymaps?: YMaps;
  private selfPoint?: YGeoObject;

  protected readonly hasFailed = signal(false);

  async ngOnInit(): Promise<void> {
    await this.createMap();
  }

  protected async createMap(): Promise<void> {
    this.hasFailed.set(false);
    try {
      this.ymaps = await this.maps.load();
    } catch (error) {
      console.error('[YandexMapComponent] maps not available', error);
      this.hasFailed.set(true);
      return;
    }
    if (this.destroyRef.destroyed) {
      return;
    }
    const element = this.canvas().nativeElement;
    const map = new this.ymaps.Map(
      element,
      { center: toPair(this.center()), zoom: this.zoom(), controls: ['zoomControl'] },
      { yandexMapDisablePoiInteractivity: true, suppressMapOpenBlock: true },
    );
    this.ymapsMap = map;
    // The keyboard, a turned phone and a sheet that grows all change its size.
    const resizes = new ResizeObserver(() => map.container.fitToViewport());
    resizes.observe(element);
    this.destroyRef.onDestroy(() => {
      resizes.disconnect();
      map.destroy();
    });
    this.onReady.emit(map);
  }

  /** Marks where the buyer is; there is one such mark. */
  addSelfPoint(place: Pair): void {
    if (this.ymaps && this.ymapsMap) {
      if (this.selfPoint) {
        this.ymapsMap.geoObjects.remove(this.selfPoint);
      }
      this.selfPoint = new this.ymaps.Placemark(place, {}, { preset: 'islands#geolocationIcon' });
      this.ymapsMap.geoObjects.add(this.selfPoint);
    }
  }

  setCenter(place: Pair, zoom: number): void {
    this.ymapsMap?.setCenter(place, zoom);
  }
}

export function toPair({ latitude, longitude }: GeoPoint): Pair {
  return [latitude, longitude];
}

/** What places are compared by: a map may name the same one with other decimals farther back. */
export function placeKey(place: readonly number[]): string {
  return place.map((part) => part.toFixed(6)).join();
}
