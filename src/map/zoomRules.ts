import { Orientation } from '@/core/enumerations';
import type { Coordinate, CoordinateBounds, ZoomBounds } from '@/core/geo/CoordinateBounds';
import type { MapCamera, ZoomPadding } from '@/core/geo/MapCamera';
import { MapUtils } from '@/core/geo/MapUtils';
import { toY } from '@/core/geo/mercator';
import { numberUtils } from '@/core/utils/numberUtils';
import type { Box } from '@/platform/map-view';
import { containsBox, unwrapBox, unwrapLongitude } from './mapBox';

/** Nearer to the poles the map's projection stretches everything too much. */
const MAX_LATITUDE = 80;
/** Visible bounds are rounded to this many decimals of a degree. */
const PRECISION = 3;

interface Spreads {
  latitude: number;
  longitude: number;
}

/** The most degrees that a map shows around its markers. */
const MAX_SPREADS: Readonly<Record<Orientation, Spreads>> = {
  [Orientation.PORTRAIT]: { latitude: 55, longitude: 60 },
  [Orientation.LANDSCAPE]: { latitude: 40, longitude: 110 },
};
/** Results are shown this much nearer. */
const RESULTS_FACTOR = 0.25;
/** The room that a marker needs on each axis, in points. */
const MARKER_ROOM = { height: 48, width: 75 };

/** A box smaller than this grows to it, in degrees; a larger one gains up to `margin` on each side. */
const PADDED = { size: 15, margin: 8 };

/** The size of a map in points, and what cards cover of it. */
export interface Window {
  width: number;
  height: number;
  padding: ZoomPadding;
}

export const clamp = (value: number, low: number, high: number) => Math.min(Math.max(value, low), high);

export const limitLatitudes = ([west, south, east, north]: Readonly<Box>): Box => [
  west,
  Math.max(south, -MAX_LATITUDE),
  east,
  Math.min(north, MAX_LATITUDE),
];

export const crossesDateline = ([west, , east]: Readonly<Box>) => west < -180 || east > 180;

/** A copy of the camera with valid values, or null if it has none. */
export function validateCamera(camera: MapCamera): MapCamera | null {
  if ('center' in camera) {
    const [longitude, latitude] = camera.center;
    if (Number.isNaN(longitude) || Number.isNaN(latitude)) return null;
    return { ...camera, center: [clamp(longitude, -180, 180), clamp(latitude, -90, 90)] };
  }
  const [west, south, east, north] = camera.bounds;
  if (camera.bounds.some(Number.isNaN) || north <= south) return null;
  return { ...camera, bounds: [west, Math.max(south, -90) || -0.01, east, Math.min(north, 90) || 0.01] };
}

/** The part of a map that counts as visible: half of what the cards cover is included. */
export function insetBox(
  [west, south, east, north]: Readonly<Box>,
  { paddingTop, paddingRight, paddingBottom, paddingLeft }: ZoomPadding,
  width: number,
  height: number,
): Box {
  const { ceilWithPrecision: ceil, floorWithPrecision: floor } = numberUtils;
  const perPointX = (east - west) / width / 2;
  const perPointY = (north - south) / height / 2;
  return [
    floor(west + paddingLeft * perPointX, PRECISION),
    floor(south + paddingBottom * perPointY, PRECISION),
    ceil(east - paddingRight * perPointX, PRECISION),
    ceil(north - paddingTop * perPointY, PRECISION),
  ];
}

/**
 * Moves a box into the map's region, unless it lies entirely elsewhere. Across the 180th meridian only latitudes are
 * limited.
 */
export function limitToRegion(box: Readonly<Box>, region: Readonly<Box>): Box {
  const [west, south, east, north] = crossesDateline(box) ? [...box] : unwrapBox(box, region);
  const limited: Box = [
    crossesDateline(box) ? west : Math.max(west, region[0]),
    Math.max(south, region[1]),
    crossesDateline(box) ? east : Math.min(east, region[2]),
    Math.min(north, region[3]),
  ];
  return limited[0] > limited[2] || limited[1] > limited[3] ? [...box] : limited;
}

/** How many degrees a map should show so that the two closest markers stand apart. */
export function getTargetSpreads(
  markers: Pick<ZoomBounds, 'numberOfAnnotations' | 'minLatitudeSpread' | 'minLongitudeSpread'>,
  visible: Spreads | null,
  window: { orientation: Orientation; width: number; height: number },
  isResults: boolean,
): Spreads {
  const factor = isResults ? RESULTS_FACTOR : 1;
  const limits = MAX_SPREADS[window.orientation];
  const latitude = Math.min(limits.latitude * factor, visible?.latitude ?? Number.POSITIVE_INFINITY);
  const longitude = Math.min(limits.longitude * factor, visible?.longitude ?? Number.POSITIVE_INFINITY);

  const { numberOfAnnotations, minLatitudeSpread, minLongitudeSpread } = markers;
  if (numberOfAnnotations <= 1 || minLatitudeSpread <= 0 || minLongitudeSpread <= 0) {
    return { latitude, longitude };
  }
  const room = Math.max(
    ((minLatitudeSpread / latitude) * window.height) / MARKER_ROOM.height,
    ((minLongitudeSpread / longitude) * window.width) / MARKER_ROOM.width,
  );
  const closer = Math.min(room, 1);
  return { latitude: latitude * closer, longitude: longitude * closer };
}

/** Grows a box around its middle where it is smaller than the spreads. */
export function widenBox([west, south, east, north]: Readonly<Box>, { latitude, longitude }: Spreads): Box {
  const x = Math.max((longitude - (east - west)) / 2, 0);
  const y = Math.max((latitude - (north - south)) / 2, 0);
  return [west - x, south - y, east + x, north + y];
}

/** A box with surroundings: at least 15 degrees in all, but at most 8 more on each side. */
export function padBox([west, south, east, north]: Readonly<Box>): Box {
  const margin = (span: number) => Math.max(Math.min(span, PADDED.margin), (PADDED.size - span) / 2);
  const x = margin(east - west);
  const y = margin(north - south);
  return limitLatitudes([west - x, south - y, east + x, north + y]);
}

/** Grows a box to include points, each by the shorter way round the world. */
export function includePoints(box: Readonly<Box>, points: readonly Coordinate[]): Box {
  const middle = (box[0] + box[2]) / 2;
  let [west, south, east, north] = box;
  for (const { latitude, longitude } of points) {
    const x = unwrapLongitude(longitude, middle);
    west = Math.min(west, x);
    east = Math.max(east, x);
    south = Math.min(south, latitude);
    north = Math.max(north, latitude);
  }
  return limitLatitudes([west, south, east, north]);
}

/** Degrees of longitude per point, if a box fills the free part of a map, which never shows more than the world. */
export function getDegreesPerPoint(
  [west, south, east, north]: Readonly<Box>,
  { width, height, padding }: Window,
): number {
  const freeWidth = width - padding.paddingLeft - padding.paddingRight;
  const freeHeight = height - padding.paddingTop - padding.paddingBottom;
  return Math.min(Math.max((east - west) / freeWidth, (toY(north) - toY(south)) / freeHeight), 360 / width);
}

/** Whether a region needs all of the map. */
export const needsWorld = (region: Readonly<Box>, window: Window): boolean =>
  getDegreesPerPoint(region, window) === 360 / window.width;

/** How many points a box measures, by its longer side. */
export const getPoints = ([west, south, east, north]: Readonly<Box>, degreesPerPoint: number): number =>
  Math.max(east - west, toY(north) - toY(south)) / degreesPerPoint;

/** A place with its surroundings, as far as they belong to the region of the map. */
export function surroundPlace(place: Readonly<Box>, region: Readonly<Box>): Box {
  const surroundings = padBox(place);
  return containsBox(region, place) ? limitToRegion(surroundings, region) : surroundings;
}

/** The box around a question's markers and areas; null if there are none. */
export function getZoomBounds(
  markers: readonly Coordinate[],
  areas: readonly (Coordinate | CoordinateBounds)[],
): ZoomBounds | null {
  const bounds = MapUtils.generateVisibleBounds(areas);
  return (
    bounds && {
      ...bounds,
      numberOfAnnotations: markers.length,
      minLatitudeSpread: smallestGap(markers.map(({ latitude }) => latitude)),
      minLongitudeSpread: smallestGap(
        markers.map(({ longitude }) => longitude),
        360,
      ),
    }
  );
}

/**
 * The smallest distance between any two numbers, which may lie on a circle of length `turn`; -1 with fewer than two.
 */
function smallestGap(values: readonly number[], turn = Number.POSITIVE_INFINITY): number {
  if (values.length < 2) return -1;
  const sorted = values.toSorted((a, b) => a - b);
  const gaps = sorted.map((value, i) =>
    i === 0 ? value + turn - sorted[sorted.length - 1] : value - sorted[i - 1],
  );
  return Math.min(...gaps);
}

export const getSpreads = ([west, south, east, north]: Readonly<Box>): Spreads => ({
  latitude: north - south,
  longitude: east - west,
});
