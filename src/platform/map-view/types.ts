import type { GeoJSON, Geometry } from 'geojson';
import type { ReactNode, Ref } from 'react';

/** A point of the view, measured from its top left corner. */
export type Point = [x: number, y: number];
export type Position = [longitude: number, latitude: number];
/** The east edge is always larger than the west edge, beyond 180 if necessary. */
export type Box = [west: number, south: number, east: number, north: number];
export type Insets = { top: number; right: number; bottom: number; left: number };

/** What the map shows: a centre, or a box. Without `zoom` the zoom stays the same. */
export type Camera =
  { center: Position; zoom?: number } | { bounds: Box; padding?: Insets; maxZoom?: number };

/** `duration` in ms. Without it the map jumps. */
export type Movement = { duration?: number; easing?: 'ease' | 'linear' };

export type Press = { coordinate: Position; point: Point };

/** Why there is no map: the browser lacks WebGL2, or the map library couldn't be loaded. */
export type MissingForMap = 'graphics' | 'library';

export interface MapFeature {
  layer: string;
  properties: Record<string, unknown>;
  /** The geometry as it is drawn, cut at the edges of tiles. */
  geometry: Geometry;
  /** The number of points of the whole shape, if the tiles contain it. */
  points?: number;
}

/** Queries and moves a screen's map. All results come at once. */
export interface MapHandle {
  /** The topmost feature comes first. Without `layers` all layers count. */
  queryAtPoint(point: Point, layers?: readonly string[]): MapFeature[];
  queryInBox(from: Point, to: Point, layers?: readonly string[]): MapFeature[];
  /** Whether a source has loaded everything in the visible region. */
  hasLoaded(source: string): boolean;
  /** Longitudes can be beyond 180 degrees. Gives null without a map. */
  visibleBounds(): Box | null;
  /** The point where a place is drawn, on the copy of the world closest to the middle. */
  project(position: Position): Point | null;
  /** While the map has no size or is covered, the move waits. */
  move(camera: Camera, how?: Movement): void;
}

export interface MapViewProps {
  /** The style document as JSON text. Its tiles have "file://" addresses. */
  style: string;
  /** Where the map starts. A new value is used with the next style. */
  camera?: Camera | null;
  /** False while another screen covers this one. The map is then replaced by a picture. */
  active?: boolean;
  /** The map stays while it is inactive, until another screen takes it over. */
  isSpare?: boolean;
  /** Both are on by default. Maps never turn or tilt. */
  gestures?: { pan: boolean; zoom: boolean };
  testID?: string;
  ref?: Ref<MapHandle>;
  /** Called when a finger that has tapped is lifted. */
  onPress?(e: Press): void;
  /** Identifies the question that a press answers. After a change, touches don't count for a moment. */
  question?: string | null;
  /** Called at each touch, also on markers. */
  onTouchStart?(): void;
  onRegionWillChange?(e: { byUser: boolean }): void;
  /** The layers exist, but nothing is drawn yet. */
  onStyleLoaded?(): void;
  /** The first picture of this style is complete. */
  onMapLoaded?(): void;
  /** The map couldn't be created. This is tried again until `onMapLoaded`. */
  onMapMissing?(missing: MissingForMap): void;
  /** Called before `onStyleLoaded` and `onMapLoaded`. */
  onLayout?(width: number, height: number): void;
  children?: ReactNode;
}

export interface SourceProps {
  id: string;
  /** Shapes of the screen's own. Without them `id` is a source of the style. */
  data?: GeoJSON;
  children?: ReactNode;
}

/**
 * A layer of the map. If the style has a layer with this id, it only gets the filter and source layer from here. Other
 * layers are drawn above the style in the order of the children.
 */
export interface LayerProps {
  id: string;
  type: 'fill' | 'line' | 'circle';
  sourceLayer?: string;
  filter?: unknown;
  paint?: object;
  layout?: object;
}

/** The values of a feature. All features of a source have the same names. */
export type FeatureState = Readonly<Record<string, string | number | boolean>>;

export interface FeatureStatesProps {
  sourceLayer: string;
  /** By the ids of the features. */
  states: ReadonlyMap<string, FeatureState>;
}

export interface MapMarkerProps {
  at: Position;
  /** The part of the content that is at the place; by default the bottom. */
  anchor?: 'bottom' | 'center';
  /**
   * Markers with this property don't cover each other: they move sideways (`--slide`) or upwards. "first" markers stay,
   * and the others avoid them.
   */
  standsClear?: boolean | 'first';
  /** The marker is hidden when it would cover one with a higher rank. */
  rank?: number;
  zIndex?: number;
  opacity?: number;
  /** The marker receives touches. A drag that begins on it still moves the map. */
  touchable?: boolean;
  children?: ReactNode;
}

export interface ImagesProps {
  /** The addresses of images by their names. */
  images: Record<string, string>;
}

/** Reads a tile of the map by the path after "file://". Gives null when there is none. The map keeps the buffer. */
export type ReadMapFile = (path: string) => Promise<ArrayBuffer | null>;
