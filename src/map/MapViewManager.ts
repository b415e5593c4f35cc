import { DeviceUtils } from '@/core/DeviceUtils';
import type { Coordinate, CoordinateBounds, ZoomBounds } from '@/core/geo/CoordinateBounds';
import type { MapCamera, ZoomPadding } from '@/core/geo/MapCamera';
import { MapUtils } from '@/core/geo/MapUtils';
import { MapSettings } from '@/core/settings/MapSettings';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Logger } from '@/platform/logger';
import type { Box, MapFeature, MapHandle, Movement, Point } from '@/platform/map-view';
import type { MapStyleFactory } from './MapStyleFactory';
import { containsBox, toBounds, toBox } from './mapBox';
import { pickFeature } from './pickFeature';
import {
  crossesDateline,
  getSpreads,
  getTargetSpreads,
  insetBox,
  limitLatitudes,
  limitToRegion,
  surroundPlace,
  validateCamera,
  widenBox,
} from './zoomRules';

/** The area that a tap means. If it isn't exact, the area only lies near the tapped point. */
export interface FeatureSelection {
  selectedFeature: MapFeature | null;
  isExact: boolean;
}

type QueriedCategory = Pick<QVStaticCategory, 'sourceLayers'>;

/** A tap on open water also means an area that lies this near to the finger, in points. */
const NEAR = { x: 15, y: 10 };
/**
 * The same for a small area beside the land of another one. The limit in degrees keeps it from covering half of that
 * land on a small map.
 */
const TOUCHED = { points: 5, degrees: 0.25 };
/** Milliseconds of a camera move. */
const ANIMATED = 300;
const AT_ONCE = 1;

/** How far from a point to look, in points; null: right under it. */
type Reach = { x: number; y: number } | null;

const NOTHING: FeatureSelection = { selectedFeature: null, isExact: false };

/** Moves the map of one screen and finds what a tap on it means. */
export class MapViewManager {
  mapView: MapHandle | null = null;
  mapCamera: Pick<MapHandle, 'move'> | null = null;
  /** Size of the map in points; null before the first layout. */
  width: number | null = null;
  height: number | null = null;
  /** Timers of this map and of the screen that shows it. */
  timeouts: ReturnType<typeof setTimeout>[] = [];
  lastZoomInfo: { mapCamera: MapCamera } | null = null;
  private showsRegion = false;

  constructor(
    public zoomPadding: ZoomPadding,
    public readonly mapStyleFactory: Pick<MapStyleFactory, 'getZoomInfo' | 'isFeatureValid'>,
  ) {}

  /** For the map view's `ref`. */
  readonly attach = (map: MapHandle | null): void => {
    this.mapView = map;
    this.mapCamera = map;
  };

  /** For the map view's `onLayout`. */
  readonly setSize = (width: number, height: number): void => {
    const hasTurned = this.width && this.height && this.width > this.height !== width > height;
    this.width = width;
    this.height = height;
    // A screen may report a turn of the device before the map has its new size.
    if (!hasTurned) return;
    // A region that filled the map before the turn needs another camera now.
    if (this.showsRegion) this.defaultZoom(null, 'turned');
    else this.zoomToLastZoomInfo();
  };

  // Camera

  getDuration(animated: boolean): number {
    return animated ? ANIMATED : AT_ONCE;
  }

  /** Moves the camera; an invalid one is refused. The callback runs when the move is over. */
  setCamera(camera: MapCamera, animated: boolean, callback?: (() => void) | null, callingMethod = ''): void {
    const mapCamera = validateCamera(camera);
    Logger.log('[ZOOM] MapViewManager:setCamera', callingMethod, mapCamera ?? 'refused', camera);
    if (!mapCamera) return;

    const isAnimated = animated && MapSettings.getAnimateMap();
    const duration = this.getDuration(isAnimated);
    try {
      this.move(mapCamera, { duration, easing: isAnimated ? 'ease' : 'linear' });
    } catch (error) {
      Logger.error('[MAP] MapViewManager:setCamera', error);
      return;
    }
    this.lastZoomInfo = { mapCamera };
    this.showsRegion = false;
    if (callback) this.timeouts.push(setTimeout(callback, duration + 1));
  }

  private move(camera: MapCamera, how: Movement): void {
    if ('center' in camera || camera.bounds[2] >= camera.bounds[0]) {
      this.mapCamera?.move(camera, how);
      return;
    }
    const [west, south, east, north] = camera.bounds;
    this.mapCamera?.move({ center: [(west + east) / 2, (south + north) / 2], zoom: 0 }, how);
  }

  /** Shows the whole region of the category. */
  defaultZoom(callback?: (() => void) | null, callingMethod = 'defaultZoom'): void {
    const zoomInfo = this.mapStyleFactory.getZoomInfo();
    const camera = MapUtils.getMapCameraForZoomInfo(zoomInfo, this.zoomPadding, this.width, this.height);
    this.setCamera(camera, false, callback, callingMethod);
    this.showsRegion = true;
  }

  zoomToLastZoomInfo(): void {
    if (this.lastZoomInfo) this.setCamera(this.lastZoomInfo.mapCamera, false, null, 'zoomToLastZoomInfo');
  }

  onOrientationChange(_orientation?: unknown): void {
    this.zoomToLastZoomInfo();
  }

  /** What the player sees between the cards, or with `raw` the whole map. */
  async getVisibleBounds(raw = false): Promise<CoordinateBounds | null> {
    const box = this.getVisibleBox(raw);
    if (!box) return null;
    return raw || !this.width || !this.height ? MapUtils.mapBoundsToCoordinateBounds(box) : toBounds(box);
  }

  private getVisibleBox(raw = false): Box | null {
    const box = this.mapView?.visibleBounds() ?? null;
    if (raw || !box || !this.width || !this.height) return box;
    return insetBox(box, this.zoomPadding, this.width, this.height);
  }

  /**
   * Shows bounds unless they are visible already. With `reset` the camera always moves, and keeps them clear of all
   * cards.
   */
  async setVisibleCoordinatesBounds(
    bounds: CoordinateBounds,
    animated: boolean,
    reset = false,
  ): Promise<void> {
    const box = this.limit(toBox(bounds));
    const visible = reset || crossesDateline(box) ? null : this.getVisibleBox();
    if (!visible || !containsBox(visible, box)) this.frame(box, animated, reset);
  }

  private frame(box: Box, animated: boolean, reset: boolean): void {
    const padding = reset ? this.zoomPadding : { ...this.zoomPadding, paddingTop: 0, paddingBottom: 0 };
    this.fitBounds(toBounds(box), animated, 'setVisibleCoordinatesBounds', padding);
  }

  /** Keeps a view within the region of the map, unless its content lies outside of it. */
  private limit(box: Box, content?: Box): Box {
    const region = toBox(this.mapStyleFactory.getZoomInfo().coordinateBounds);
    const limited = limitLatitudes(box);
    return !content || containsBox(region, content) ? limitToRegion(limited, region) : limited;
  }

  /** Shows markers, near enough to stand apart and far enough away to see what is around them. */
  async zoomMapToZoomBounds(
    animated: boolean,
    zoomBounds: ZoomBounds | null | undefined,
    results = false,
    reset = false,
  ): Promise<void> {
    const visible = this.getVisibleBox();
    if (!zoomBounds || !visible) return;
    const box = toBox(zoomBounds);
    const shown = getSpreads(visible);
    const window = {
      orientation: DeviceUtils.getOrientation(),
      width: DeviceUtils.getWidth(),
      height: DeviceUtils.getHeight(),
    };
    const target = getTargetSpreads(zoomBounds, reset ? null : shown, window, results);
    const isNearEnough = shown.latitude <= target.latitude || shown.longitude <= target.longitude;
    if (!reset && isNearEnough && containsBox(visible, box)) return;
    this.frame(this.limit(widenBox(box, target), box), animated, reset);
  }

  /** Shows bounds and some of their surroundings, clear of all cards. */
  async zoomToPaddedBounds(bounds: CoordinateBounds, animated: boolean): Promise<void> {
    const region = toBox(this.mapStyleFactory.getZoomInfo().coordinateBounds);
    this.frame(surroundPlace(toBox(bounds), region), animated, true);
  }

  /** Shows exactly these bounds between the cards. */
  fitBounds(
    bounds: CoordinateBounds,
    animated: boolean,
    callingMethod = 'fitBounds',
    padding = this.zoomPadding,
  ): void {
    const camera = MapUtils.getMapCameraForZoomBounds(bounds, padding, this.width, this.height);
    this.setCamera(camera, animated, null, callingMethod);
  }

  clearTimeouts(): void {
    for (const timeout of this.timeouts) clearTimeout(timeout);
    this.timeouts = [];
  }

  // Taps

  /**
   * Finds the area that a tap means. A small area wins if the finger touches it, as it is hard to hit; otherwise it is
   * the one right under the finger. On open water an area near the finger counts, again a small one first. If the
   * signal is aborted meanwhile, nothing is selected.
   */
  async getFeatureForMapPoint(
    category: QueriedCategory | null,
    point: Point,
    signal?: AbortSignal | null,
    { tinyPriority = true }: { tinyPriority?: boolean } = {},
  ): Promise<FeatureSelection> {
    // Without a reach the search looks right under the finger.
    const searches = [
      { tinyOnly: true, reach: null },
      { tinyOnly: true, reach: this.getTouchReach() },
      { tinyOnly: false, reach: null },
      { tinyOnly: true, reach: NEAR },
      { tinyOnly: false, reach: NEAR },
    ];
    // Queries of the map take longest, so each area is queried once.
    const found = new Map<Reach, readonly MapFeature[]>();
    for (const { tinyOnly, reach } of searches) {
      if (tinyOnly && !tinyPriority) continue;
      const features = found.get(reach) ?? this.query(category, point, reach);
      found.set(reach, features);
      const selectedFeature = this.pick(features, tinyOnly);
      if (!selectedFeature) continue;
      // Gives a newer tap the chance to abort this one.
      await null;
      return signal?.aborted ? NOTHING : { selectedFeature, isExact: reach === null };
    }
    return NOTHING;
  }

  private getTouchReach(): typeof NEAR {
    const { points, degrees } = TOUCHED;
    const [west, , east] = this.mapView?.visibleBounds() ?? [0, 0, 0, 0];
    const reach =
      this.width && east > west ? Math.min(points, (degrees * this.width) / (east - west)) : points;
    return { x: reach, y: reach };
  }

  async getExactFeatureForMapPoint(
    category: QueriedCategory | null,
    point: Point,
    tinyOnly = false,
  ): Promise<MapFeature | null> {
    return this.pick(this.query(category, point, null), tinyOnly);
  }

  async getBroadFeatureForMapPoint(
    category: QueriedCategory | null,
    point: Point,
    tinyOnly = false,
    reach = NEAR,
  ): Promise<MapFeature | null> {
    return this.pick(this.query(category, point, reach), tinyOnly);
  }

  async getExactFeatureForCoordinate(
    category: QueriedCategory | null,
    coordinate: Coordinate,
    tinyOnly = false,
  ): Promise<MapFeature | null> {
    const point = this.project(coordinate);
    return point && this.getExactFeatureForMapPoint(category, point, tinyOnly);
  }

  async getBroadFeatureForCoordinate(
    category: QueriedCategory | null,
    coordinate: Coordinate,
    tinyOnly = false,
  ): Promise<MapFeature | null> {
    const point = this.project(coordinate);
    return point && this.getBroadFeatureForMapPoint(category, point, tinyOnly);
  }

  private project({ latitude, longitude }: Coordinate): Point | null {
    return this.mapView?.project([longitude, latitude]) ?? null;
  }

  /** The features that the map shows at a point, topmost first. */
  private query(category: QueriedCategory | null, [x, y]: Point, reach: Reach): readonly MapFeature[] {
    if (!this.mapView || !category) return [];
    try {
      return reach
        ? this.mapView.queryInBox(
            [x - reach.x, y - reach.y],
            [x + reach.x, y + reach.y],
            category.sourceLayers,
          )
        : this.mapView.queryAtPoint([x, y], category.sourceLayers);
    } catch (error) {
      Logger.error('[MAP] MapViewManager:query', error);
      return [];
    }
  }

  private pick(features: readonly MapFeature[], tinyOnly: boolean): MapFeature | null {
    return pickFeature(features, tinyOnly, (feature) => this.mapStyleFactory.isFeatureValid(feature));
  }
}
