import { DeviceUtils } from '@/core/DeviceUtils';
import type { CoordinateBounds, ZoomBounds } from '@/core/geo/CoordinateBounds';
import type { MapCamera, ZoomPadding } from '@/core/geo/MapCamera';
import { MapUtils } from '@/core/geo/MapUtils';
import { MapSettings } from '@/core/settings/MapSettings';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { Logger } from '@/platform/logger';
import type { Box, MapFeature, MapHandle, Movement, Point } from '@/platform/map-view';
import type { MapStyleFactory } from './MapStyleFactory';
import { containsBox, toBounds, toBox } from './mapBox';
import { pickFeature } from './pickFeature';
import { fillFreePart } from './worldView';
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

type TappedCategory = Pick<
  QVStaticCategory,
  'sourceLayers' | 'getLocationByFeature' | 'getLocationsFiltered'
>;

export interface PickOptions {
  /** Whether small areas win over nearer ones, as they are harder to hit. Default true. */
  tinyPriority?: boolean;
  /** The place that is asked for. In a game with friends it may be one that the player's own filters leave out. */
  asked?: QVStaticLocation | null;
}

/** The finger grows in these steps, in points. An area may lie farther away to its sides than above or below it. */
const STEPS = [0, 1, 2, 3, 4, 5, 6, 8, 10, 12];
const FARTHEST = 15;
const FARTHEST_UP = 10;
/**
 * So much farther away than the nearest area a small one may lie, in points. The limit in degrees keeps it from
 * covering half of the land around it on a small map.
 */
const LEAD = { onWater: 7, onLand: 5, degrees: 0.25 };
/** Milliseconds of a camera move. */
const ANIMATED = 300;
const AT_ONCE = 1;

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
  /** The player has moved the map since it was last moved for him. When the device is turned, he keeps that view. */
  isMovedByPlayer = false;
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
    // Only the height changes when a browser hides its bar or shows a keyboard. The map stays as it is then.
    const isOtherWidth = this.width && this.width !== width;
    this.width = width;
    this.height = height;
    // A screen may report a turn of the device before the map has its new size.
    if (!isOtherWidth || this.isMovedByPlayer) return;
    // A region that filled the map before needs another camera now.
    if (this.showsRegion) this.defaultZoom(null, 'setSize');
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
    this.isMovedByPlayer = false;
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

  /** Shows the whole region of the category, clear of all cards. */
  defaultZoom(callback?: (() => void) | null, callingMethod = 'defaultZoom'): void {
    const { width, height, zoomPadding: padding } = this;
    const region = toBox(this.mapStyleFactory.getZoomInfo().coordinateBounds);
    const bounds = toBounds(fillFreePart(region, { width: width ?? 0, height: height ?? 0, padding }));
    const camera = MapUtils.getMapCameraForZoomBounds(bounds, padding, width, height);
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
   * Finds the area that a tap means: the finger grows until it touches one. Small areas are hard to hit, so one wins
   * even if it lies a little farther away. If the signal is aborted meanwhile, nothing is selected.
   */
  async getFeatureForMapPoint(
    category: TappedCategory | null,
    point: Point,
    signal?: AbortSignal | null,
    { tinyPriority = true, asked = null }: PickOptions = {},
  ): Promise<FeatureSelection> {
    if (!category) return NOTHING;
    const isValid = (feature: MapFeature) => this.mapStyleFactory.isFeatureValid(feature);
    const canBeAsked = (feature: MapFeature) => {
      const location = category.getLocationByFeature(feature);
      return location !== null && (location === asked || category.getLocationsFiltered().includes(location));
    };
    // Queries of the map take longest, so each box is queried once.
    const boxes = new Map<number, readonly MapFeature[]>();
    const grow = (from: number, to: number, tinyOnly: boolean) => {
      for (const reach of [...STEPS.filter((step) => step >= from && step < to), to]) {
        const all = boxes.get(reach) ?? this.query(category, point, reach);
        boxes.set(reach, all);
        const feature = pickFeature(all, tinyOnly, reach > 0 ? canBeAsked : isValid);
        if (feature) return { feature, reach };
      }
      return null;
    };
    const nearest = grow(0, FARTHEST, false);
    if (!nearest) return NOTHING;
    const farthestSmall = Math.min(nearest.reach + this.getLead(nearest.reach), FARTHEST);
    const small = tinyPriority ? grow(nearest.reach, farthestSmall, true) : null;
    const { feature, reach } = small ?? nearest;
    // Gives a newer tap the chance to abort this one.
    await null;
    return signal?.aborted ? NOTHING : { selectedFeature: feature, isExact: reach === 0 };
  }

  private getLead(nearest: number): number {
    if (nearest > 0) return LEAD.onWater;
    const [west, , east] = this.mapView?.visibleBounds() ?? [0, 0, 0, 0];
    const perDegree = this.width && east > west ? this.width / (east - west) : Infinity;
    return Math.min(LEAD.onLand, LEAD.degrees * perDegree);
  }

  /** The features that the map shows at a point, topmost first. */
  private query({ sourceLayers }: TappedCategory, [x, y]: Point, reach: number): readonly MapFeature[] {
    if (!this.mapView) return [];
    try {
      const up = Math.min(reach, FARTHEST_UP);
      return reach > 0
        ? this.mapView.queryInBox([x - reach, y - up], [x + reach, y + up], sourceLayers)
        : this.mapView.queryAtPoint([x, y], sourceLayers);
    } catch (error) {
      Logger.error('[MAP] MapViewManager:query', error);
      return [];
    }
  }
}
