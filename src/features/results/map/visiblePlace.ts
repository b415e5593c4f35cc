import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { toLatitude, toY } from '@/core/geo/mercator';
import { unpackCoordinates } from '@/data/static/QVStaticCoordinate';
import { unwrapLongitude } from '@/map/mapBox';
import { clamp } from '@/map/zoomRules';
import type { Box } from '@/platform/map-view';

/** A point on the flat map. A degree of longitude is the unit of both axes. */
interface Spot {
  x: number;
  y: number;
}

const RADIANS = Math.PI / 180;
/** A distance of more than so many usual steps between two points begins a new line of the outline. */
const GAP = 3;
/** The number of points to try along each axis. */
const STEPS = 20;

/** The flat map is infinite towards the poles. */
const MAX_LATITUDE = 89;

const toHeight = (latitude: number) => toY(clamp(latitude, -MAX_LATITUDE, MAX_LATITUDE));
const middleOf = (values: readonly number[]) => (Math.min(...values) + Math.max(...values)) / 2;

/** The part of the map inside some edges, which are given in points. */
export function insetView(
  [west, south, east, north]: Readonly<Box>,
  width: number,
  edges: { top: number; bottom: number; sides: number },
): Box {
  const perPoint = (east - west) / width;
  return [
    west + edges.sides * perPoint,
    toLatitude(toHeight(south) + edges.bottom * perPoint),
    east - edges.sides * perPoint,
    toLatitude(toHeight(north) - edges.top * perPoint),
  ];
}

/**
 * Finds the place in the visible part of an area that is furthest from its outline and from the edges of the view. The
 * outline lists latitudes and longitudes in turn. Gives null when the distance is less than `room`, in degrees of
 * longitude.
 */
export function findVisiblePlace(
  outline: Float32Array,
  [west, south, east, north]: Readonly<Box>,
  room: number,
): Coordinate | null {
  const lines = getLines(outline, (west + east) / 2);
  const spots = lines.flat();
  const view = { left: west, right: east, bottom: toHeight(south), top: toHeight(north) };
  const xs = spots.map(({ x }) => x);
  const ys = spots.map(({ y }) => y);
  const columns = getSteps(Math.max(view.left, Math.min(...xs)), Math.min(view.right, Math.max(...xs)));
  const rows = getSteps(Math.max(view.bottom, Math.min(...ys)), Math.min(view.top, Math.max(...ys)));

  let best: Spot | null = null;
  let most = room;
  for (const y of rows) {
    const crossings = getCrossings(lines, y);
    for (const x of columns) {
      const isInside = crossings.filter((crossing) => crossing < x).length % 2 === 1;
      const toEdge = Math.min(x - view.left, view.right - x, y - view.bottom, view.top - y);
      if (!isInside || toEdge <= most) continue;
      const clearance = Math.min(toEdge, getDistance(spots, x, y));
      if (clearance <= most) continue;
      best = { x, y };
      most = clearance;
    }
  }
  return best && { latitude: toLatitude(best.y), longitude: unwrapLongitude(best.x, 0) };
}

/** The squared distance to the nearest point. Computing roots would take most of the time. */
function getDistance(spots: readonly Spot[], x: number, y: number): number {
  let least = Number.POSITIVE_INFINITY;
  for (const spot of spots) least = Math.min(least, (spot.x - x) ** 2 + (spot.y - y) ** 2);
  return Math.sqrt(least);
}

/** The closed lines of an outline, on the copy of the world that is closest to a longitude. */
function getLines(outline: Float32Array, longitude: number): Spot[][] {
  const points = unpackCoordinates(outline);
  const steps = points.map((point, i) =>
    i === 0 ? Number.POSITIVE_INFINITY : getStep(points[i - 1], point),
  );
  const usual = steps.toSorted((a, b) => a - b)[Math.floor(steps.length / 2)];
  const lines: Spot[][] = [];
  points.forEach(({ latitude, longitude: x }, i) => {
    if (steps[i] > GAP * usual) lines.push([]);
    lines.at(-1)?.push({ x, y: toHeight(latitude) });
  });
  return lines.map((line) => {
    const middle = middleOf(line.map(({ x }) => x));
    const turn = unwrapLongitude(middle, longitude) - middle;
    return line.map(({ x, y }) => ({ x: x + turn, y }));
  });
}

const getStep = (a: Coordinate, b: Coordinate) =>
  Math.hypot(b.latitude - a.latitude, (b.longitude - a.longitude) * Math.cos(a.latitude * RADIANS));

/** The positions at which closed lines cross a height. */
function getCrossings(lines: readonly Spot[][], y: number): number[] {
  return lines.flatMap((line) =>
    line.flatMap((to, i) => {
      const from = line.at(i - 1) ?? to;
      if (from.y > y === to.y > y) return [];
      return from.x + ((y - from.y) / (to.y - from.y)) * (to.x - from.x);
    }),
  );
}

/** Evenly spaced values from `from` to `to`. Empty when `from` is the larger one. */
function getSteps(from: number, to: number): number[] {
  if (to <= from) return [];
  return Array.from({ length: STEPS }, (_, i) => from + ((i + 0.5) / STEPS) * (to - from));
}
