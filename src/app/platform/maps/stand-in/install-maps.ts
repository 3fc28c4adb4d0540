import leafletCss from 'leaflet/dist/leaflet.css' with { loader: 'text' };
import type { YMaps } from '../ymaps';
import { Clusterer } from './clusterer';
import { GeoObject, Placemark } from './geo-object';
import { geocode, suggest } from './geocoder';
import mapCss from './map.css' with { loader: 'text' };
import { StandInMap } from './stand-in-map';

/** Puts our own maps where the app looks for the library; they answer the same calls. */
export function installMaps(): void {
  const style = document.createElement('style');
  style.textContent = leafletCss + mapCss;
  document.head.append(style);
  const ymaps: YMaps = {
    ready: (then) => then(),
    Map: StandInMap,
    Placemark,
    GeoObject,
    Clusterer,
    geocode,
    suggest,
  };
  Object.assign(window, { ymaps });
}
