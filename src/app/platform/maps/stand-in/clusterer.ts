/*
 * Groups marks with Supercluster and puts on the Leaflet map only those layers that the current
 * view needs. Clusterer sifts what it is given and passes it to ClusterLayer, which rebuilds its
 * index in take. It draws then, when it is added to a map, and after each moveend.
 */
import { DivIcon, Layer, type Map as LeafletMap, Marker } from 'leaflet/dist/leaflet-src.esm.js';
import Supercluster from 'supercluster';
import type { YClusterer } from '../ymaps';
import { GeoObject } from './geo-object';
import type { OnMap } from './stand-in-map';

/** Marks closer together than this many pixels become one. */
const RADIUS = 56;

/** Shows marks that stand too close as one circle with their number; a tap takes it apart. */
export class Clusterer implements YClusterer, OnMap {
  readonly layer: ClusterLayer;

  /**
   * Of the preset only the word "inverted" counts; it adds a class to the circles.
   */
  constructor({ preset = '' }: { preset?: string } = {}) {
    this.layer = new ClusterLayer(preset.includes('inverted') ? 'map-cluster inverted' : 'map-cluster');
  }

  add(objects: readonly unknown[]): void {
    this.layer.take(objects.filter((object) => object instanceof GeoObject));
  }
}

class ClusterLayer extends Layer {
  /**
   * An extent of 256 matches the width of Leaflet's world at zoom 0, so the radius counts in
   * screen pixels. Above zoom 16 nothing is grouped and marks stand alone.
   */
  private readonly index = new Supercluster<{ mark: number }>({ radius: RADIUS, extent: 256, maxZoom: 16 });
  /** What is on the map now, by a key that lasts while nothing changes about it. */
  private shown = new Map<string, Layer>();
  private map?: LeafletMap;
  private marks: GeoObject[] = [];

  constructor(private readonly className: string) {
    super();
  }

  take(marks: readonly GeoObject[]): void {
    this.marks = [...this.marks, ...marks];
    // The index takes no additions, so it is loaded anew with old and new marks. Areas have no
    // place and are left out, but numbers still point to the right entry of marks, as they are
    // positions in the whole list. Coordinates go in with longitude first.
    this.index.load(
      this.marks.flatMap(({ place }, mark) =>
        place
          ? {
              type: 'Feature' as const,
              properties: { mark },
              geometry: { type: 'Point' as const, coordinates: [place[1], place[0]] },
            }
          : [],
      ),
    );
    this.draw();
  }

  override onAdd(map: LeafletMap): this {
    this.map = map;
    map.on('moveend', this.draw, this);
    this.draw();
    return this;
  }

  override onRemove(map: LeafletMap): this {
    map.off('moveend', this.draw, this);
    // These layers were added to the map itself, so they would stay there if not taken off one by
    // one.
    this.shown.forEach((layer) => map.removeLayer(layer));
    this.shown.clear();
    this.map = undefined;
    return this;
  }

  /** Only what is near the screen is in the document, however many marks there are. */
  private draw(): void {
    const { map } = this;
    // Marks may be taken before the layer is on a map, and the layer may be added before it has
    // marks.
    if (!map || !this.marks.length) {
      return;
    }
    // Adds 30% on each side: a view 0.10 degrees wide is searched over 0.16.
    const bounds = map.getBounds().pad(0.3);
    const zoom = Math.round(map.getZoom());
    const box = [bounds.getWest(), bounds.getSouth(), bounds.getEast(), bounds.getNorth()] as const;
    const wanted = new Map<string, Layer>();
    for (const { properties, geometry } of this.index.getClusters([...box], zoom)) {
      const [longitude = 0, latitude = 0] = geometry.coordinates;
      if ('cluster' in properties && properties.cluster) {
        const { cluster_id: id, point_count: count } = properties;
        const key = `${id}`;
        wanted.set(key, this.shown.get(key) ?? this.circle(map, [latitude, longitude], id, count));
      } else if ('mark' in properties) {
        wanted.set(`mark ${properties.mark}`, this.marks[properties.mark]!.layer);
      }
    }
    // Layers are compared, not keys, so one that is still wanted stays in the document; adding it
    // again below does nothing.
    const kept = new Set(wanted.values());
    this.shown.forEach((layer) => !kept.has(layer) && map.removeLayer(layer));
    wanted.forEach((layer) => map.addLayer(layer));
    this.shown = wanted;
  }

  private circle(map: LeafletMap, place: [number, number], id: number, count: number): Marker {
    // 9 marks give 44 pixels, 10 give 50, and 100 give 56.
    const size = count < 10 ? 44 : count < 100 ? 50 : 56;
    const icon = new DivIcon({ className: this.className, html: String(count), iconSize: [size, size] });
    const circle = new Marker(place, { icon, title: `Здесь ${count}`, alt: `Здесь ${count}` });
    return circle.on('click', () => map.setView(place, this.index.getClusterExpansionZoom(id)));
  }
}
