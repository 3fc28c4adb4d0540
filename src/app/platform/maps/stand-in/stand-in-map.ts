/*
 * Wraps a Leaflet map in the calls that the app makes. geoObjects unwraps the layer of an object
 * and remembers it in shown, so removeAll spares the tiles. After a move the new centre goes to
 * lookAround first, and then actionend is fired.
 */
import { control, type Layer, Map as LeafletMap, tileLayer } from 'leaflet/dist/leaflet-src.esm.js';
import { MAP_SERVICE } from '../../../../editions/hosts';
import type { MapState, Pair, YClusterer, YGeoObject, YMap } from '../ymaps';
import { Events } from './events';
import { lookAround } from './geocoder';

const LONGEST_ZOOM_MS = 300;

/** Whatever can lie on the map. */
export interface OnMap {
  readonly layer: Layer;
}

const layerOf = (object: YGeoObject | YClusterer) => (object as unknown as OnMap).layer;

export class StandInMap implements YMap {
  private readonly map: LeafletMap;
  private readonly shown = new Set<Layer>();

  readonly events = new Events();
  /**
   * Fields are set before the constructor's body runs, so the map may be read only when this is
   * called.
   */
  readonly container = { fitToViewport: () => void this.map.invalidateSize({ pan: false }) };
  readonly geoObjects = {
    add: (object: YGeoObject | YClusterer) => {
      const layer = layerOf(object);
      this.shown.add(layer);
      this.map.addLayer(layer);
    },
    remove: (object: YGeoObject | YClusterer) => {
      const layer = layerOf(object);
      this.shown.delete(layer);
      this.map.removeLayer(layer);
    },
    removeAll: () => {
      this.shown.forEach((layer) => this.map.removeLayer(layer));
      this.shown.clear();
    },
  };

  constructor(element: HTMLElement, { center, zoom }: MapState) {
    this.map = new LeafletMap(element, {
      center,
      zoom,
      minZoom: 8,
      maxZoom: 18,
      zoomControl: false,
      attributionControl: false,
      // Above this scale a flick would throw the map out of the city.
      inertiaMaxSpeed: 3000,
    });
    control.zoom({ position: 'bottomright', zoomInTitle: 'Ближе', zoomOutTitle: 'Дальше' }).addTo(this.map);
    // Tiles of 512 pixels cover what four usual ones of 256 do, so they come from one level lower:
    // zoom 12 asks for level 11.
    tileLayer(`${MAP_SERVICE}/{z}/{x}/{y}.svg`, {
      tileSize: 512,
      zoomOffset: -1,
      updateWhenIdle: false,
      updateWhenZooming: false,
    }).addTo(this.map);
    // Leaflet sets the first view inside its constructor, before the listener below exists, so
    // this centre is passed on by hand.
    lookAround(center);
    this.map.on('moveend', () => {
      lookAround(this.getCenter());
      this.events.fire('actionend');
    });
  }

  getCenter(): Pair {
    const { lat, lng } = this.map.getCenter();
    return [lat, lng];
  }

  setCenter(center: Pair, zoom = this.map.getZoom()): void {
    this.map.setView(center, zoom);
  }

  panTo(center: Pair): void {
    this.map.panTo(center);
  }

  /** A zoom on its way can't be called off, and would fail at its end without the map. */
  destroy(): void {
    // Without a function, this takes off every moveend listener, so no actionend is fired while
    // the removal waits.
    this.map.off('moveend');
    setTimeout(() => this.map.remove(), LONGEST_ZOOM_MS);
  }
}
