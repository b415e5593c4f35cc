import type { GeoJSON } from 'geojson';
import type { AddLayerObject, GeoJSONSource, Map as LibraryMap, MapOptions } from 'maplibre-gl';
import { Logger } from '../logger';
import { type DeclaredLayer, type DrawnLayer, isPutOut, matchLayers, planLayers } from './layerPlan';
import { StateBoard } from './StateBoard';
import { same } from './same';
import type { StyleDocument, StyleLayer } from './styleDocument';
import type { FeatureStatesProps } from './types';

type StyleSpecification = Exclude<MapOptions['style'], string | undefined>;
type SourceSpecification = Parameters<LibraryMap['addSource']>[1];
type FilterSpecification = Parameters<LibraryMap['setFilter']>[1];
type PaintChange = Parameters<LibraryMap['setPaintProperty']>;
type LayoutChange = Parameters<LibraryMap['setLayoutProperty']>;

/** Without the transition each change of a colour would fade in. */
export const EMPTY_STYLE: StyleSpecification = {
  version: 8,
  transition: { duration: 0, delay: 0 },
  sources: {},
  layers: [],
};

/** How long raster layers take to fade in, ms. */
const FADING = 300;

/**
 * The content of a map: its style, and the sources and layers that the screen declares. It compares them with what the
 * map draws and changes only the difference.
 */
export class MapContent {
  style: StyleDocument | null = null;
  /** The layers by their elements, whose order is that of the layers. */
  readonly layers = new Map<Node, DeclaredLayer>();
  /** The addresses of the images that layers can use, by name. */
  images: Record<string, string> = {};

  private readonly states = new StateBoard();
  private ownSources = new Map<object, { id: string; source: object }>();
  private drawnSources = new Map<string, object>();
  private drawnLayers: DrawnLayer[] = [];
  /** Layers of the previous style. They stay until the new ones are drawn, so that the map is never empty. */
  private outgoing: DrawnLayer[] = [];
  private refused = new Set<string>();
  /** Raster layers, such as the relief, load slowly. A new map is first shown without them. */
  private takesPictures = true;
  /** Filters that haven't been set yet, by the ids of the map's layers. */
  private dueFilters = new Map<string, unknown>();

  /** Adds shapes. Gives a function that removes them. */
  addShapes(id: string, data: GeoJSON): () => void {
    const key = {};
    this.ownSources.set(key, { id, source: { type: 'geojson', data } });
    return () => this.ownSources.delete(key);
  }

  addStates(states: FeatureStatesProps & { source: string }): () => void {
    return this.states.add(states);
  }

  /** Takes over another screen's map, with everything that it draws. */
  takeOver(map: LibraryMap, other: MapContent): void {
    other.setFilters(map);
    this.drawnSources = new Map(other.drawnSources);
    // Its outgoing layers may be the ones that this screen needs.
    this.drawnLayers = [...other.outgoing, ...other.drawnLayers];
    this.outgoing = [];
    this.takesPictures = true;
    this.states.takeOver(other.states);
    this.refused = new Set(other.refused);
    for (const name of map.listImages()) if (other.images[name] !== this.images[name]) map.removeImage(name);
  }

  /** A view that is only slightly farther than the one before is drawn with the same tiles, which are already there. */
  keepTiles(map: LibraryMap, zoomBefore: number): void {
    const zoom = map.getZoom();
    for (const id of this.drawnSources.keys()) {
      const source = map.getSource(id);
      if (source?.type !== 'vector') continue;
      const level = (source.roundZoom ? Math.round : Math.floor)(zoomBefore);
      source.roundZoom = Math.floor(zoom) < level && Math.round(zoom) === level;
    }
  }

  /** Call it for a new map, which doesn't draw anything yet. */
  forgetDrawn(): void {
    this.drawnSources.clear();
    this.drawnLayers = [];
    this.outgoing = [];
    this.states.forget();
    this.refused.clear();
    this.dueFilters.clear();
  }

  /** The colour below all layers. */
  get ground(): string {
    const paint = this.style?.layers.find(({ type }) => type === 'background')?.paint;
    return String(paint?.['background-color'] ?? '');
  }

  mapIdOf(layerId: string): string | undefined {
    return this.drawnLayers.find(({ layer }) => layer.id === layerId)?.mapId;
  }

  layerIdOf(mapId: string): string {
    return this.drawnLayers.find((drawn) => drawn.mapId === mapId)?.layer.id ?? mapId;
  }

  /** The complete style for a new map. It loads faster than single layers. */
  wholeStyle(): StyleSpecification {
    this.forgetDrawn();
    this.takesPictures = false;
    const { sources, layers } = this.plan();
    this.drawnSources = sources;
    this.drawnLayers = layers.map((layer) => ({ mapId: layer.id, layer }));
    return { ...EMPTY_STYLE, sources: Object.fromEntries(sources), layers } as StyleSpecification;
  }

  /** Updates the map. After a change of the style, `finish` has to be called when the new picture is complete. */
  draw(map: LibraryMap, isNewStyle: boolean): void {
    const { sources, layers } = this.plan();
    const outdated = this.updateSources(map, sources);
    const isUsable = ({ layer }: DrawnLayer) => !outdated.has(layer.source ?? '');
    const usable = this.drawnLayers.filter(isUsable);
    const wanted = matchLayers(
      usable,
      layers.filter((layer) => !this.isRefused(layer)),
      this.outgoing.map(({ mapId }) => mapId),
    );

    if (isNewStyle || outdated.size > 0) this.removeOutgoingLayers(map);
    const stays = new Set(wanted.map(({ mapId }) => mapId));
    for (const entry of this.drawnLayers) {
      if (isUsable(entry) && stays.has(entry.mapId)) continue;
      if (isUsable(entry) && isNewStyle) this.outgoing.push(entry);
      else map.removeLayer(entry.mapId);
    }
    for (const id of outdated) {
      map.removeSource(id);
      this.drawnSources.delete(id);
      this.states.forget(id);
    }
    for (const [id, source] of sources) {
      if (this.drawnSources.has(id)) continue;
      map.addSource(id, source as SourceSpecification);
      if (map.getSource(id)) this.drawnSources.set(id, source);
    }
    this.drawnLayers = this.drawLayers(map, usable, wanted);
    this.states.draw(map);
    if (this.outgoing.length === 0) this.states.clean(map);
    if (this.dueFilters.size === 0) return;
    // New filters make the map compute all tiles again. Those of invisible layers wait for the next necessary change,
    // or until the map is idle.
    const isUrgent = ({ mapId, layer }: DrawnLayer) => this.dueFilters.has(mapId) && !isPutOut(layer);
    if (this.drawnLayers.some(isUrgent)) this.setFilters(map);
    else map.once('idle', () => this.setFilters(map));
  }

  private setFilters(map: LibraryMap): void {
    for (const [mapId, filter] of this.dueFilters) {
      // Validation is off because it is slow: it would take a whole frame for each answer of a game.
      if (map.getLayer(mapId)) map.setFilter(mapId, filter as FilterSpecification, { validate: false });
    }
    this.dueFilters.clear();
  }

  /** Call it when the new picture is complete. */
  finish(map: LibraryMap): void {
    this.removeOutgoingLayers(map);
    this.states.clean(map);
    if (!this.takesPictures) this.addPictures(map);
  }

  /** Adds the raster layers, which fade in over the picture. */
  private addPictures(map: LibraryMap): void {
    this.takesPictures = true;
    this.draw(map, false);
    const pictures = this.drawnLayers.filter(({ layer }) => layer.type === 'raster');
    const fade = (duration: number) => {
      for (const { mapId } of pictures)
        if (map.getLayer(mapId)) map.setPaintProperty(mapId, 'raster-fade-duration', duration);
    };
    fade(FADING);
    map.once('idle', () => fade(0));
  }

  private removeOutgoingLayers(map: LibraryMap): void {
    for (const { mapId } of this.outgoing) map.removeLayer(mapId);
    this.outgoing = [];
  }

  private plan(): { sources: Map<string, object>; layers: StyleLayer[] } {
    const sources = new Map(Object.entries(this.style?.sources ?? {}));
    for (const { id, source } of this.ownSources.values()) sources.set(id, source);
    const declared = [...this.layers].sort(([a], [b]) => inDocumentOrder(a, b)).map(([, layer]) => layer);
    const style = this.style?.layers.filter(({ type }) => this.takesPictures || type !== 'raster') ?? [];
    return { sources, layers: planLayers(style, declared, this.drawnLayers) };
  }

  private isRefused(layer: StyleLayer): boolean {
    return this.refused.size > 0 && this.refused.has(JSON.stringify(layer));
  }

  /** Updates the data of the screen's own sources. Gives the ids of those that have to be removed. */
  private updateSources(map: LibraryMap, wanted: ReadonlyMap<string, object>): Set<string> {
    const outdated = new Set<string>();
    for (const [id, drawn] of this.drawnSources) {
      const source = wanted.get(id);
      if (source && same(source, drawn)) continue;
      if (source && 'data' in source && 'data' in drawn) {
        map.getSource<GeoJSONSource>(id)?.setData(source.data as GeoJSON);
        this.drawnSources.set(id, source);
      } else outdated.add(id);
    }
    return outdated;
  }

  /** Adds and orders the layers from top to bottom, so that the one above is always in place. */
  private drawLayers(map: LibraryMap, drawn: readonly DrawnLayer[], wanted: readonly DrawnLayer[]) {
    const before = new Map(drawn.map(({ mapId, layer }) => [mapId, layer]));
    const outgoing = new Set(this.outgoing.map(({ mapId }) => mapId));
    const order = map.getLayersOrder().filter((mapId) => !outgoing.has(mapId));
    const result: DrawnLayer[] = [];
    let above: string | undefined;
    let place = order.length - 1;
    for (const entry of [...wanted].reverse()) {
      const { mapId, layer } = entry;
      const old = before.get(mapId);
      if (old) {
        if (order[place] !== mapId) {
          map.moveLayer(mapId, above);
          order.splice(order.indexOf(mapId), 1);
        }
        place--;
        changeLayer(map, mapId, old, layer);
        if (!same(old.filter, layer.filter)) this.dueFilters.set(mapId, layer.filter);
      } else {
        this.dueFilters.delete(mapId);
        map.addLayer({ ...layer, id: mapId } as AddLayerObject, above);
        if (!map.getLayer(mapId)) {
          Logger.warn('[MAP] MapContent:layer left out', layer.id);
          this.refused.add(JSON.stringify(layer));
          continue;
        }
      }
      above = mapId;
      result.push(entry);
    }
    return result.reverse();
  }
}

function changeLayer(map: LibraryMap, id: string, old: StyleLayer, next: StyleLayer): void {
  if (old === next) return;
  if (old.minzoom !== next.minzoom || old.maxzoom !== next.maxzoom)
    map.setLayerZoomRange(id, next.minzoom ?? 0, next.maxzoom ?? 24);
  for (const [name, value] of changes(old.paint, next.paint))
    map.setPaintProperty(...([id, name, value] as PaintChange));
  for (const [name, value] of changes(old.layout, next.layout))
    map.setLayoutProperty(...([id, name, value] as LayoutChange));
}

function changes(old: Record<string, unknown> = {}, next: Record<string, unknown> = {}) {
  const names = new Set([...Object.keys(old), ...Object.keys(next)]);
  return [...names].filter((name) => !same(old[name], next[name])).map((name) => [name, next[name]] as const);
}

function inDocumentOrder(a: Node, b: Node): number {
  return a.compareDocumentPosition(b) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1;
}
