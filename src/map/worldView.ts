import { DeviceUtils } from '@/core/DeviceUtils';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { MapCamera } from '@/core/geo/MapCamera';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Box } from '@/platform/map-view';
import { joinBoxes, unwrapLongitude } from './mapBox';
import { clamp, fromY, getDegreesPerPoint, includePoints, needsWorld, toY, type Window } from './zoomRules';

/** Cards at the bottom are larger than the buttons at the top, in points. */
const ABOVE_MIDDLE = StyleConstants.PADDING.STANDARD;

/** All land except the far north and the Antarctic. Its sides meet in the Bering Strait, where they cut nothing. */
const WORLD: Box = [-170, -50, 190, 74];
const MIDDLE = 10;

/** Parts of the world, from west to east, that an upright screen can show without making them tiny. */
const AMERICAS: Box = [-170, -56, -30, 74];
const EUROPE_AND_AFRICA: Box = [-28, -38, 66, 74];
const ASIA_AND_PACIFIC: Box = [45, -50, 215, 74];

/** The space between a place and the nearest card, in points. */
const ROOM = 32;

/** A window at least this wide, in points, shows all countries large enough to be hit. */
const WIDE = 600;

/**
 * What a map shows first between the cards: its region, as large as possible. A low one stands a little above the middle of
 * the window, where a round shows it too, and moves only as far as something would cover it. Nothing is shown twice, so
 * instead of a region that would need more it is the world.
 */
export function fillFreePart(
  region: Readonly<Box>,
  window: Window,
  /** What has to be in sight on a map of the world. */
  places: readonly Coordinate[] = [],
): Box {
  const { width, height, padding } = window;
  if (padding.paddingLeft + padding.paddingRight >= width) return [...region];
  if (padding.paddingTop + padding.paddingBottom >= height) return [...region];
  return needsWorld(region, window)
    ? getWorldView(region, window, places)
    : toBox(stand(region, getDegreesPerPoint(region, window), window));
}

/**
 * Upright the whole world is tiny, so it is the parts that hold the places. In a wide window the region stands in the middle,
 * and moves only as far as the places would be covered.
 */
function getWorldView(region: Readonly<Box>, window: Window, places: readonly Coordinate[]): Box {
  const { width, height, padding } = window;
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = padding;
  const isUpright = width - paddingLeft - paddingRight <= height - paddingTop - paddingBottom;
  if (isUpright && places.length > 0)
    return fillFreePart(includePoints(places.map(getWorldPart).reduce(joinBoxes), places), window);
  const perPoint = 360 / width;
  const free = stand(region[2] - region[0] < 360 ? region : WORLD, perPoint, window);
  const aside = ((paddingLeft - paddingRight) / 2) * perPoint;
  const x: Range = [free.x[0] + aside, free.x[1] + aside];
  const longitudes = places.map(({ longitude }) => unwrapLongitude(longitude, (x[0] + x[1]) / 2));
  const latitudes = places.map(({ latitude }) => toY(latitude));
  return toBox({ x: reach(x, longitudes, ROOM * perPoint), y: reach(free.y, latitudes, ROOM * perPoint) });
}

type Range = readonly [from: number, to: number];
/** The free part of a map, in degrees of longitude. */
interface FreePart {
  x: Range;
  y: Range;
}

const toBox = ({ x, y }: FreePart): Box => [x[0], fromY(y[0]), x[1], fromY(y[1])];

/** What the free part shows when a region stands in it. A region that is too high for it reaches below the cards. */
function stand([west, south, east, north]: Readonly<Box>, perPoint: number, window: Window): FreePart {
  const { width, height, padding } = window;
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = padding;
  const half = ((width - paddingLeft - paddingRight) / 2) * perPoint;
  const freeHeight = height - paddingTop - paddingBottom;
  const spare = freeHeight - (toY(north) - toY(south)) / perPoint;
  const above = (spare + paddingBottom - paddingTop) / 2 - ABOVE_MIDDLE;
  const top = toY(north) + clamp(above, Math.min(spare, 0), Math.max(spare, 0)) * perPoint;
  const middle = (west + east) / 2;
  return { x: [middle - half, middle + half], y: [top - freeHeight * perPoint, top] };
}

/** Moves a range until it holds some values, with room around them if it can. One that is too small for them stays. */
function reach([from, to]: Range, values: readonly number[], most: number): Range {
  const [low, high] = [Math.min(...values), Math.max(...values)];
  const room = Math.min(most, (to - from - (high - low)) / 2);
  const way = room < 0 ? 0 : Math.min(low - room - from, 0) + Math.max(high + room - to, 0);
  return [from + way, to + way];
}

/** The part of the world that contains a place. */
function getWorldPart({ longitude }: Coordinate): Box {
  if (longitude > -145 && longitude < -30) return AMERICAS;
  return longitude >= -30 && longitude < 60 ? EUROPE_AND_AFRICA : ASIA_AND_PACIFIC;
}

/** The world as a camera for the map itself. */
export const frameWorld = (window: Window, place?: Coordinate): MapCamera =>
  frame(fillFreePart(WORLD, window, place && [place]), window);

/** A view that doesn't tell where the answer lies: the whole world, or its middle on an upright phone. */
export const frameAnyPlace = (window: Window): MapCamera =>
  frame(fillFreePart(window.width < WIDE ? EUROPE_AND_AFRICA : WORLD, window), window);

function frame(bounds: Box, { padding }: Window): MapCamera {
  const { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left } = padding;
  return { bounds, padding: { top, right, bottom, left } };
}

/** The same for games without cards on their map. */
export function getWorldCamera(longitude?: number): MapCamera {
  const isWide = DeviceUtils.getWidth() >= WIDE;
  // The map itself stops where the world is as wide as the window.
  return { center: [longitude ?? (isWide ? MIDDLE : 0), 20], zoom: isWide ? 0 : 1 };
}
