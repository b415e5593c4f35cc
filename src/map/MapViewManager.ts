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

/** What a tap means. Not exact: the area only lies near the tapped point. */
export interface FeatureSelection {
  selectedFeature: MapFeature | null;
  isExact: boolean;
}

type QueriedCategory = Pick<QVStaticCategory, 'sourceLayers'>;

/** How far from a finger an area in open water may lie that it means, in points. */
const NEAR = { x: 15, y: 10 };
/** The same on the land of another area. On a small map half of that land would be near, hence the degrees. */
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
  /** Timers of this map, a screen's own among them. */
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
    // The screen may hear that the device was turned before the map has its new size.
    if (!hasTurned) return;
    // What fits a region into one form of the map leaves it at the edge of the other.
    if (this.showsRegion) this.defaultZoom(null, 'turned');
    else this.zoomToLastZoomInfo();
  };

  // Camera

  getDuration(animated: boolean): number {
    return animated ? ANIMATED : AT_ONCE;
  }

  /** Refuses a camera that isn't one. The callback comes when the move is over. */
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

  /** `raw`: the whole map; otherwise what the player sees between the cards. */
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

  /** Shows bounds unless they are visible already. `reset` moves in any case and keeps clear of all cards. */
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

  /** Keeps surroundings within the region of the map, unless what they surround lies outside of it. */
  private limit(box: Box, content?: Box): Box {
    const region = toBox(this.mapStyleFactory.getZoomInfo().coordinateBounds);
    const limited = limitLatitudes(box);
    return !content || containsBox(region, content) ? limitToRegion(limited, region) : limited;
  }

  /** Zooms until markers show, near enough to stand apart and far enough to see what is around them. */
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

  /** Shows bounds with some surroundings, clear of all cards. */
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
   * The area that a tap means: the one under the finger, unless a small one is touched, which is hard to hit. In open
   * water it is one near the finger, again a small one first. A signal that is raised meanwhile leaves nothing selected.
   */
  async getFeatureForMapPoint(
    category: QueriedCategory | null,
    point: Point,
    signal?: AbortSignal | null,
    { tinyPriority = true }: { tinyPriority?: boolean } = {},
  ): Promise<FeatureSelection> {
    // Without a reach it is the area right under the finger.
    const searches = [
      { tinyOnly: true, reach: null },
      { tinyOnly: true, reach: this.getTouchReach() },
      { tinyOnly: false, reach: null },
      { tinyOnly: true, reach: NEAR },
      { tinyOnly: false, reach: NEAR },
    ];
    // Asking the map takes longest, so each place is asked once.
    const found = new Map<Reach, readonly MapFeature[]>();
    for (const { tinyOnly, reach } of searches) {
      if (tinyOnly && !tinyPriority) continue;
      const features = found.get(reach) ?? this.query(category, point, reach);
      found.set(reach, features);
      const selectedFeature = this.pick(features, tinyOnly);
      if (!selectedFeature) continue;
      // A newer tap raises the signal at once.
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

  /** What the map shows there, topmost first. */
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
