import type { GeoJSON, Geometry } from 'geojson';
import type { ReactNode, Ref } from 'react';

/** A point of the view, from its top left corner. */
export type Point = [x: number, y: number];
export type Position = [longitude: number, latitude: number];
/** The east edge lies east of the west one; across the 180th meridian it is beyond 180. */
export type Box = [west: number, south: number, east: number, north: number];
export type Insets = { top: number; right: number; bottom: number; left: number };

/** Where the map looks: at a centre, or at a box that it shows whole. Without a zoom it keeps its own. */
export type Camera =
  { center: Position; zoom?: number } | { bounds: Box; padding?: Insets; maxZoom?: number };

/** `duration` in milliseconds; without one the map jumps. */
export type Movement = { duration?: number; easing?: 'ease' | 'linear' };

export type Press = { coordinate: Position; point: Point };

/** Why no map can be made: the browser has no WebGL2, or the map library didn't come. */
export type MissingForMap = 'graphics' | 'library';

export interface MapFeature {
  layer: string;
  properties: Record<string, unknown>;
  /** As it is drawn: cut at the edges of the tiles. */
  geometry: Geometry;
  /** How many points the whole shape has, where the tiles say it. */
  points?: number;
}

/** What a screen asks of its map. Everything answers at once. */
export interface MapHandle {
  /** Topmost first. No list of layers asks all, an empty one none. */
  queryAtPoint(point: Point, layers?: readonly string[]): MapFeature[];
  queryInBox(from: Point, to: Point, layers?: readonly string[]): MapFeature[];
  /** All that a source holds of the visible region is here. */
  hasLoaded(source: string): boolean;
  /** May pass 180 degrees; null without a map. */
  visibleBounds(): Box | null;
  /** Where a place is drawn, on the copy of the world nearest to the middle. */
  project(position: Position): Point | null;
  /** Before the map has a size, or while it is covered, the move waits. */
  move(camera: Camera, how?: Movement): void;
}

export interface MapViewProps {
  /** A "file://" address or the style's JSON text. */
  style: string;
  /** The start; a changed value counts with the next style. */
  camera?: Camera | null;
  /** False while another screen covers this one: the map then leaves a still picture. */
  active?: boolean;
  /** Inactive, it keeps its map until another screen takes it over. */
  isSpare?: boolean;
  /** Default both. The map never turns or tilts. */
  gestures?: { pan: boolean; zoom: boolean };
  /** A press waits until it can't be the first half of a double tap, so that a double tap only zooms. */
  holdPress?: boolean;
  testID?: string;
  ref?: Ref<MapHandle>;
  onPress?(e: Press): void;
  /** Names what a press answers. Another one hears only of touches that begin when it has been there for a while. */
  question?: string | null;
  /** A finger held still, or a right click. */
  onLongPress?(e: Press): void;
  /** Any touch, markers included. */
  onTouchStart?(): void;
  onRegionWillChange?(e: { byUser: boolean }): void;
  /** The layers are in place, nothing is drawn yet. */
  onStyleLoaded?(): void;
  /** The first complete picture of this style. */
  onMapLoaded?(): void;
  /** No map could be made. It is tried again until `onMapLoaded`. */
  onMapMissing?(missing: MissingForMap): void;
  /** Comes before both. */
  onLayout?(width: number, height: number): void;
  children?: ReactNode;
}

export interface SourceProps {
  id: string;
  /** Own shapes. Without them the id names a source of the style. */
  data?: GeoJSON;
  children?: ReactNode;
}

/**
 * With the id of a layer of the style it gives that one its filter and source layer; type, paint and
 * place stay the style's. Other layers lie above the style, in the order of the children.
 */
export interface LayerProps {
  id: string;
  type: 'fill' | 'line' | 'circle';
  sourceLayer?: string;
  filter?: unknown;
  paint?: object;
  layout?: object;
}

/** Values of one feature. Each state of a source has the same names. */
export type FeatureState = Readonly<Record<string, string | number | boolean>>;

export interface FeatureStatesProps {
  sourceLayer: string;
  /** By the property that the source promotes to an id. */
  states: ReadonlyMap<string, FeatureState>;
}

export interface MapMarkerProps {
  at: Position;
  /** What of the content stands on the place; default its bottom. */
  anchor?: 'bottom' | 'center';
  /**
   * Covers no other such marker: it slides aside, with `--slide` for its needle, or rises on a stem. For the "first" ones
   * all others make way.
   */
  standsClear?: boolean | 'first';
  /** It hides where it would cover a marker with a higher rank. */
  rank?: number;
  zIndex?: number;
  opacity?: number;
  /** Takes touches itself; a drag that begins on it still moves the map. */
  touchable?: boolean;
  children?: ReactNode;
}

export interface ImagesProps {
  /** Name to address. */
  images: Record<string, string>;
}

/** Reads a file of the map by the path after "file://"; null if there is none. The map keeps the buffer. */
export type ReadMapFile = (path: string) => Promise<ArrayBuffer | null>;
