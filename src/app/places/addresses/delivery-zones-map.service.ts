/*
 * Draws the delivery areas of a set of sale points on a map handed in by the caller, and gives
 * back the points it drew them for. The points come first, from the city's list or the brand's,
 * then the map library is loaded, and then polygons are added point by point. A failed brand
 * request is shown to the buyer and falls back to the city's points; other failures are logged and
 * end in an empty array, with polygons added before the failure left on the map.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { SalePoint } from '../../backend/types/place';
import { AlertService } from '../../core/alert/alert.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { escapeMarkup } from '../../core/markup/escape-markup';
import { CartStore } from '../../ordering/cart/cart.store';
import { prepareDeliveryZones } from '../../ordering/sale-points/delivery-zones';
import { hasPlace } from '../../ordering/sale-points/distance';
import { salePointFilter } from '../../ordering/sale-points/sale-points';
import { MapsDevice } from '../../platform/maps/maps-device';
import type { ObjectProperties, Pair, YMap } from '../../platform/maps/ymaps';

const COMMON_COLOR = '#00b900';

/** Shows on a map where the cafés deliver. */
@Injectable({ providedIn: 'root' })
export class DeliveryZonesMapService {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly cart = inject(CartStore);
  private readonly maps = inject(MapsDevice);
  private readonly appSettings = inject(AppSettingsStateService);

  /** Resolves with the cafés that deliver; none when they can't be had. */
  async draw(map: YMap): Promise<readonly SalePoint[]> {
    try {
      const points = await this.loadPoints();
      const ymaps = await this.maps.load();
      // With nonZero, rings wound the same way stay filled where they overlap, while an even-odd
      // rule would leave a hole there.
      const addZone = (rings: Pair[][], color: string, opacity: number, properties: ObjectProperties) =>
        map.geoObjects.add(
          new ymaps.GeoObject(
            { geometry: { type: 'Polygon', coordinates: rings, fillRule: 'nonZero' }, properties },
            { fillColor: color, strokeColor: color, opacity, strokeWidth: 3 },
          ),
        );
      const seen = new Set<string>();
      for (const point of points) {
        const rings = prepareDeliveryZones(point.delivery_zone);
        // Only the first ring is compared, flattened to text: [[55.1, 37.2], [55.1, 37.3]] becomes
        // "55.1,37.2,55.1,37.3". A point without rings has no key, so it neither counts as a
        // repeat nor makes a later one.
        const key = rings[0]?.join();
        // Cafés that share a zone would darken it.
        const opacity = key !== undefined && seen.has(key) ? 0 : 0.5;
        if (key !== undefined) {
          seen.add(key);
        }
        // One polygon per point in the common colour, or one per named zone in its own colour. In
        // the second case the opacity still depends on delivery_zone, so a point whose first ring
        // was seen before gets all its named zones at opacity 0.
        if (this.appSettings.isAddressAddWithMap) {
          const title = `Зона доставки ${escapeMarkup(point.name ?? '')}`;
          addZone(rings, COMMON_COLOR, opacity, {
            balloonContentHeader: title,
            balloonContentBody: `<p>${title}</p>`,
          });
        } else {
          for (const { name = '', coordinates = [] } of point.delivery_zones ?? []) {
            addZone(prepareDeliveryZones([coordinates]), randomColor(), opacity, {
              balloonContentBody: escapeMarkup(name),
            });
          }
        }
      }
      return points;
    } catch (error) {
      console.error('[DeliveryZonesMapService] zones not shown', error);
      return [];
    }
  }

  /** The points of the buyer's city, or those of the brand that he orders from. */
  private async loadPoints(): Promise<SalePoint[]> {
    const { sale_point_list } = await this.api.salePointList(salePointFilter(this.cart.cityId(), null), true);
    const inCity = sale_point_list.filter(hasPlace);
    // The brand is asked for only when the city has a point with a place; otherwise the result is
    // empty.
    const ofBrand = inCity.length ? await this.loadBrandPoints() : undefined;
    // The brand's list replaces the city's even when it is empty, since ?? falls back only on
    // undefined. Points with a missing or empty delivery_zone are dropped from either list.
    return (ofBrand ?? inCity).filter(({ delivery_zone }) => delivery_zone?.length);
  }

  private async loadBrandPoints(): Promise<SalePoint[] | undefined> {
    const brandId = this.cart.brandId();
    if (!brandId) {
      return undefined;
    }
    try {
      const { sale_point_list } = await this.api.selfSalePointList({ brand_id: brandId }, true);
      return sale_point_list;
    } catch (error) {
      await this.alerts.error(error);
      return undefined;
    }
  }
}

function randomColor(): string {
  // The product is floored to 0 through 0xffffff. Padding keeps six digits for small numbers: 255
  // gives "ff", then "#0000ff".
  return `#${Math.floor(Math.random() * 0x1000000)
    .toString(16)
    .padStart(6, '0')}`;
}
