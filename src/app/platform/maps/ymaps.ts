/** What the app calls of the maps library, which lives under the global name `ymaps`. */
export interface YMaps {
  ready(then: () => void): unknown;
  Map: new (element: HTMLElement, state: MapState, options?: object) => YMap;
  Placemark: new (place: Pair, properties?: ObjectProperties, options?: ObjectOptions) => YGeoObject;
  GeoObject: new (
    feature: { geometry: YGeometry; properties?: ObjectProperties },
    options?: ObjectOptions,
  ) => YGeoObject;
  Clusterer: new (options?: { preset?: string }) => YClusterer;
  geocode(what: Pair | string, options: GeocodeOptions): PromiseLike<GeocodeAnswer>;
  suggest(text: string): PromiseLike<Suggestion[]>;
}

/** Latitude and longitude. */
export type Pair = [latitude: number, longitude: number];

export interface MapState {
  center: Pair;
  zoom: number;
  controls: 'zoomControl'[];
}

export interface YMap {
  readonly geoObjects: {
    add(object: YGeoObject | YClusterer): unknown;
    remove(object: YGeoObject | YClusterer): unknown;
    removeAll(): unknown;
  };
  readonly events: YEvents;
  readonly container: { fitToViewport(): void };
  getCenter(): number[];
  setCenter(center: Pair, zoom?: number): unknown;
  /** Moves there softly. */
  panTo(center: Pair): unknown;
  destroy(): void;
}

export interface YEvents {
  /** "click" of an object; "actionend" of a map, after each move or zoom. */
  add(type: 'click' | 'actionend', listener: () => void): unknown;
}

export type YGeometry =
  { type: 'Point'; coordinates: Pair } | { type: 'Polygon'; coordinates: Pair[][]; fillRule: 'nonZero' };

export interface ObjectProperties {
  /** Names the object to those who can't see it. */
  hintContent?: string;
  /** HTML of the balloon that a tap opens. */
  balloonContentHeader?: string;
  balloonContentBody?: string;
}

export interface ObjectOptions {
  preset?: string;
  iconLayout?: 'default#image';
  iconImageHref?: string;
  iconImageSize?: [width: number, height: number];
  iconImageOffset?: [x: number, y: number];
  fillColor?: string;
  strokeColor?: string;
  opacity?: number;
  strokeWidth?: number;
}

export interface YGeoObject {
  readonly events: YEvents;
}

export interface YClusterer {
  add(objects: YGeoObject[]): unknown;
}

export interface GeocodeOptions {
  kind: 'house';
  results: number;
  /** Two opposite corners; with `strictBounds` nothing outside them is found. */
  boundedBy?: [Pair, Pair];
  strictBounds?: boolean;
}

export interface GeocodeAnswer {
  metaData: { geocoder: { request: string } };
  geoObjects: { get(index: number): FoundPlace | null | undefined };
}

export interface FoundPlace {
  readonly geometry: { getCoordinates(): number[] };
  getAddressLine(): string;
  getLocalities(): string[];
  getThoroughfare(): string | undefined;
  /** House number, with block "к" and structure "с" where there are any. */
  getPremiseNumber(): string | undefined;
}

export interface Suggestion {
  value: string;
}
