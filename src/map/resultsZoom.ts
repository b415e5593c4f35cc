import type { Coordinate, CoordinateBounds, ZoomBounds } from '@/core/geo/CoordinateBounds';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import type { Box } from '@/platform/map-view';
import type { MapViewManager } from './MapViewManager';
import { containsBox, joinBoxes, toBounds, toBox, unwrapLongitude } from './mapBox';
import { getSpreads, includePoints, insetBox, limitLatitudes } from './zoomRules';

/** What the camera has to know about the answers. */
export interface ResultsScene {
  /** The place that was asked for, then every answer that missed it. */
  points: readonly Coordinate[];
  /** Letters of the longest place that a wrong answer is named after; 0 when markers are pins only. */
  longestName?: number;
  /** Around all markers of the result. */
  zoomBounds: ZoomBounds | null;
  map: 'world' | 'continent' | 'country';
  /** On a large map, zooms out until all points are visible, but never in: for questions with a choice of answers. */
  growOnly?: boolean;
  /** Whether a player tapped the map and missed. */
  hasMiss: boolean;
}

/** Room around a place for its marker, in points: a pin or a flag, and more for each letter of a name. */
const MARKER_ROOM = 22;
const LETTER_ROOM = 3;

/** How many times the map may zoom in to separate markers. Nearer than that, nobody would recognise the region. */
const CLOSEST = 4;

/** Degrees around the answers on a map of the world. */
const WORLD_MARGIN = 8;

/** Shows where the answers lie in relation to the asked place. The camera moves only if they can't be seen well. */
export async function zoomToResults(map: MapViewManager, scene: ResultsScene): Promise<void> {
  const { zoomBounds } = scene;
  if (!zoomBounds || (await zoomToTightCluster(map, scene.points))) return;
  if (scene.map !== 'country') {
    await zoomOnLargeMap(map, scene, zoomBounds);
    return;
  }
  const visible = await map.getVisibleBounds();
  const box = toBox(zoomBounds);
  if (visible && containsBox(toBox(visible), box)) return;
  if (scene.hasMiss) {
    // Areas at the border may reach a little beyond the region of their map.
    const region = toBox(map.mapStyleFactory.getZoomInfo().coordinateBounds);
    map.fitBounds(toBounds(joinBoxes(region, box)), true, 'resultsRegion');
    return;
  }
  if (visible && isSmaller(box, toBox(visible))) {
    const center = { latitude: (box[1] + box[3]) / 2, longitude: (box[0] + box[2]) / 2 };
    map.setCamera(
      { center: [unwrapLongitude(center.longitude, 0), center.latitude] },
      true,
      null,
      'resultsPan',
    );
    return;
  }
  await map.zoomToPaddedBounds(zoomBounds, true);
}

function isSmaller(inner: Box, outer: Box): boolean {
  const [a, b] = [getSpreads(inner), getSpreads(outer)];
  return a.latitude <= b.latitude && a.longitude <= b.longitude;
}

/** Zooms in if markers overlap, and returns whether it did. */
async function zoomToTightCluster(map: MapViewManager, points: readonly Coordinate[]): Promise<boolean> {
  const visible = await map.getVisibleBounds(true);
  const { width, height } = map;
  if (!visible || !width || !height || points.length < 2) return false;
  const close = neighbours(points);
  const bounds =
    close.length === 2
      ? getPairBounds(map, close, getSpreads(toBox(visible)).longitude / width)
      : getClusterBounds(close, visible, width, height);
  if (bounds) map.fitBounds(bounds, true, 'tightClusterResultZoom');
  return bounds !== null;
}

/** The bounds between the cards in which two points are far enough apart; null if they are already, or are the same. */
function getPairBounds(
  map: MapViewManager,
  [a, b]: Coordinate[],
  degreesPerPoint: number,
): CoordinateBounds | null {
  const [from, to] = [a, b].map(({ longitude, latitude }) => map.mapView?.project([longitude, latitude]));
  const distance = from && to ? Math.hypot(to[0] - from[0], to[1] - from[1]) : 0;
  if (!map.width || distance === 0 || distance >= MapConstants.MIN_ANNOTATION_DISTANCE) return null;
  const { paddingLeft, paddingRight } = map.zoomPadding;
  const closer = Math.min(MapConstants.MIN_ANNOTATION_DISTANCE / distance, CLOSEST);
  const perPoint = degreesPerPoint / closer;
  const half = ((map.width - paddingLeft - paddingRight) / 2) * perPoint;
  const middle = { latitude: (a.latitude + b.latitude) / 2, longitude: (a.longitude + b.longitude) / 2 };
  // The box is nearly flat, so that only its width decides the zoom.
  return toBounds([
    middle.longitude - half,
    middle.latitude - perPoint,
    middle.longitude + half,
    middle.latitude + perPoint,
  ]);
}

function getClusterBounds(
  points: readonly Coordinate[],
  visible: CoordinateBounds,
  width: number,
  height: number,
): CoordinateBounds | null {
  const { RESULTS_CLUSTER_FILL_THRESHOLD, RESULTS_CLUSTER_TARGET_FILL } = MapConstants;
  if (!MapUtils.shouldZoomInForTightCluster(points, visible, width, height, RESULTS_CLUSTER_FILL_THRESHOLD)) {
    return null;
  }
  const bounds = MapUtils.generateVisibleBounds(points);
  return bounds && MapUtils.expandBoundsByFactor(bounds, 1 / RESULTS_CLUSTER_TARGET_FILL);
}

/** Moves points on both sides of the 180th meridian next to each other. */
function neighbours(points: readonly Coordinate[]): Coordinate[] {
  return points.map(({ latitude, longitude }) => ({
    latitude,
    longitude: unwrapLongitude(longitude, points[0].longitude),
  }));
}

async function zoomOnLargeMap(
  map: MapViewManager,
  scene: ResultsScene,
  zoomBounds: ZoomBounds,
): Promise<void> {
  const visible = await map.getVisibleBounds(true);
  const around = MapUtils.generateVisibleBounds(scene.points);
  const region = map.mapStyleFactory.getZoomInfo();
  const { width, height } = map;
  if (!visible || !around || !width || !height) {
    if (scene.map === 'world') await map.zoomToPaddedBounds(zoomBounds, true);
    else map.fitBounds(region.coordinateBounds, true, 'resultsDefault');
    return;
  }
  const room = MARKER_ROOM + LETTER_ROOM * (scene.longestName ?? 0);
  const box = toBox(around);
  // Half of the area that cards cover counts as visible.
  const view = insetBox(toBox(visible), withSides(map.zoomPadding, 2 * room), width, height);
  if (containsBox(view, box)) return;

  const show = (bounds: Box, reason: string) =>
    map.fitBounds(toBounds(bounds), true, reason, withSides(map.zoomPadding, room));
  const home = MapUtils.getMapCameraForZoomInfo(region, map.zoomPadding, width, height).bounds;
  if (scene.growOnly) show(includePoints(view, scene.points), 'resultsExpand');
  else if (scene.map === 'continent' && containsBox(home, box))
    show(joinBoxes(toBox(region.coordinateBounds), box), 'resultsDefault');
  // Some places, such as Hawaii, lie far outside the region of their map.
  else map.fitBounds(toBounds(limitLatitudes(widen(box, WORLD_MARGIN))), true, 'worldResultsZoom');
}

const widen = ([west, south, east, north]: Box, margin: number): Box => [
  west - margin,
  south - margin,
  east + margin,
  north + margin,
];

const withSides = (padding: ZoomPadding, least: number): ZoomPadding => ({
  ...padding,
  paddingLeft: Math.max(padding.paddingLeft, least),
  paddingRight: Math.max(padding.paddingRight, least),
});
