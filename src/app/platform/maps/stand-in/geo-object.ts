/*
 * Turns the geometry, properties and options of a maps call into one Leaflet layer: a Marker for a
 * point, otherwise a Polygon. Clicks on the layer go out through events. Since place is set for
 * points alone, the clusterer can leave areas out by it.
 */
import {
  DivIcon,
  Icon,
  type Layer,
  Marker,
  Polygon,
  type MarkerOptions,
} from 'leaflet/dist/leaflet-src.esm.js';
import type { ObjectOptions, ObjectProperties, Pair, YGeometry, YGeoObject } from '../ymaps';
import { Events } from './events';
import type { OnMap } from './stand-in-map';

const PIN =
  '<svg viewBox="0 0 30 40"><path d="M15 39C7 27 1.5 21.5 1.5 14.5a13.5 13.5 0 0 1 27 0C28.5 21.5 23 27 15 39Z"/><circle cx="15" cy="14.5" r="5"/></svg>';

/** A mark, or an area in colour; a tap opens its balloon if it has one. */
export class GeoObject implements YGeoObject, OnMap {
  readonly events = new Events();
  readonly layer: Layer;
  /** Where a mark stands; an area has no single place. */
  readonly place?: Pair;

  constructor(
    { geometry, properties = {} }: { geometry: YGeometry; properties?: ObjectProperties },
    options: ObjectOptions = {},
  ) {
    if (geometry.type === 'Point') {
      this.place = geometry.coordinates;
      this.layer = new Marker(geometry.coordinates, markerOptions(properties, options));
    } else {
      // The fill is a quarter as strong as the outline: an opacity of 0.8 gives 0.2, and none
      // given counts as 1.
      this.layer = new Polygon(geometry.coordinates, {
        color: options.strokeColor,
        weight: options.strokeWidth,
        opacity: options.opacity,
        fillColor: options.fillColor,
        fillOpacity: (options.opacity ?? 1) * 0.25,
        fillRule: 'nonzero',
        // A zone that repeats another one lies under it unseen.
        interactive: options.opacity !== 0,
      });
    }
    this.layer.on('click', () => this.events.fire('click'));
    const { balloonContentHeader: header = '', balloonContentBody: body = '' } = properties;
    if (header || body) {
      // An empty header yields an empty string here, so no bare h3 is left above the body.
      this.layer.bindPopup(`${header && `<h3>${header}</h3>`}${body}`, { maxWidth: 240, minWidth: 120 });
    }
  }
}

export class Placemark extends GeoObject {
  constructor(place: Pair, properties?: ObjectProperties, options?: ObjectOptions) {
    super({ geometry: { type: 'Point', coordinates: place }, properties }, options);
  }
}

function markerOptions({ hintContent = '' }: ObjectProperties, options: ObjectOptions): MarkerOptions {
  if (options.preset === 'islands#geolocationIcon') {
    const icon = new DivIcon({ className: 'map-self', iconSize: [22, 22] });
    // Lies beneath the other marks and takes neither taps nor keyboard focus, so it can't get in
    // the way of a mark at the same place.
    return { icon, interactive: false, keyboard: false, zIndexOffset: -1000 };
  }
  const name = { title: hintContent, alt: hintContent, riseOnHover: true };
  if (options.iconLayout === 'default#image' && options.iconImageHref) {
    const [x, y] = options.iconImageOffset ?? [0, 0];
    // The offset leads from the place to the image's corner, while Leaflet wants the place
    // measured from that corner, hence the minus signs: [-20, -40] becomes the anchor [20, 40].
    // The balloon then opens 40 pixels above the place, at the image's top edge.
    const icon = new Icon({
      iconUrl: options.iconImageHref,
      iconSize: options.iconImageSize,
      iconAnchor: [-x, -y],
      popupAnchor: [0, y],
      className: 'map-logo',
    });
    return { icon, ...name };
  }
  // The anchor is the tip of the drawn pin, at 15 across and 39 down.
  const icon = new DivIcon({
    html: PIN,
    className: 'map-pin',
    iconSize: [30, 40],
    iconAnchor: [15, 39],
    popupAnchor: [0, -36],
  });
  return { icon, ...name };
}
