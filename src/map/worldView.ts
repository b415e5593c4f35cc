import { DeviceUtils } from '@/core/DeviceUtils';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { MapCamera } from '@/core/geo/MapCamera';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Box } from '@/platform/map-view';
import { unwrapLongitude } from './mapBox';
import { clamp, fromY, includePoints, toY, type Window } from './zoomRules';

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
 * What a map shows first between the cards: its region, grown to the form of that part. A low one stands a little above the
 * middle of the window, where a round shows it too, and moves only as far as something would cover it. Nothing is shown
 * twice, so instead of a view all round the world it is `getWorldView`.
 */
export function fillFreePart(region: Readonly<Box>, window: Window): Box {
  const [west, south, east, north] = region;
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = window.padding;
  const freeWidth = window.width - paddingLeft - paddingRight;
  const freeHeight = window.height - paddingTop - paddingBottom;
  if (freeWidth <= 0 || freeHeight <= 0) return [...region];
  const high = toY(north) - toY(south);
  const perPoint = Math.max((east - west) / freeWidth, high / freeHeight);
  if (Math.max(east - west, freeWidth * perPoint) >= 360) return getWorldView(window);
  const beside = (freeWidth * perPoint - (east - west)) / 2;
  const spare = freeHeight - high / perPoint;
  const above = clamp((spare + paddingBottom - paddingTop) / 2 - ABOVE_MIDDLE, 0, spare);
  const top = toY(north) + above * perPoint;
  return [west - beside, fromY(top - freeHeight * perPoint), east + beside, fromY(top)];
}

/** The part of the world that contains a place. */
function getWorldPart({ longitude }: Coordinate): Box {
  if (longitude > -145 && longitude < -30) return AMERICAS;
  return longitude >= -30 && longitude < 60 ? EUROPE_AND_AFRICA : ASIA_AND_PACIFIC;
}

/**
 * What a map of the world shows first between the cards. Where there is more room to the sides, it is the whole world, as
 * wide as the window and moved only as far as the places that matter would be covered. Upright everything would be tiny,
 * so it is the part that contains the place.
 */
export function getWorldView({ width, height, padding }: Window, places: readonly Coordinate[] = []): Box {
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = padding;
  const freeHeight = height - paddingTop - paddingBottom;
  const isUpright = width - paddingLeft - paddingRight <= freeHeight;
  if (places.length > 0 && isUpright) return includePoints(getWorldPart(places[0]), places);
  const perPoint = 360 / width;
  const [west, south, east, north] = WORLD;
  // In a low window the world reaches below the cards.
  const spare = height - (toY(north) - toY(south)) / perPoint;
  const above = clamp((spare + paddingTop - paddingBottom) / 2, Math.min(0, spare), Math.max(0, spare));
  const top = toY(north) + (above - paddingTop) * perPoint;
  const x: Range = [west + paddingLeft * perPoint, east - paddingRight * perPoint];
  const y: Range = [top - freeHeight * perPoint, top];
  const room = ROOM * perPoint;
  const longitudes = places.map(({ longitude }) => unwrapLongitude(longitude, middleOf(x)));
  const latitudes = places.map(({ latitude }) => toY(latitude));
  // Turned in vain, the world would only be cut through a continent.
  const turn = getWayInto(x, longitudes, room) ?? 0;
  const rise = getWayInto(y, latitudes, room) ?? middleOf(latitudes) - middleOf(y);
  return [x[0] + turn, fromY(y[0] + rise), x[1] + turn, fromY(y[1] + rise)];
}

/** The same as a camera for the map itself. */
export const frameWorld = (window: Window, place?: Coordinate): MapCamera =>
  frame(getWorldView(window, place ? [place] : []), window);

/** A view that doesn't tell where the answer lies: the whole world, or its middle on an upright phone. */
export const frameAnyPlace = (window: Window): MapCamera =>
  frame(fillFreePart(window.width < WIDE ? EUROPE_AND_AFRICA : WORLD, window), window);

function frame(bounds: Box, { padding }: Window): MapCamera {
  const { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left } = padding;
  return { bounds, padding: { top, right, bottom, left } };
}

type Range = readonly [from: number, to: number];

const middleOf = (values: readonly number[]) => (Math.min(...values) + Math.max(...values)) / 2;

/** How far a range has to move until it holds some values, with room around them. Null when it is too small for them. */
function getWayInto([from, to]: Range, values: readonly number[], room: number): number | null {
  const [low, high] = [Math.min(...values) - room, Math.max(...values) + room];
  return high - low > to - from ? null : Math.min(low - from, 0) + Math.max(high - to, 0);
}

/** The same for games without cards on their map. */
export function getWorldCamera(longitude?: number): MapCamera {
  const isWide = DeviceUtils.getWidth() >= WIDE;
  // The map itself stops where the world is as wide as the window.
  return { center: [longitude ?? (isWide ? MIDDLE : 0), 20], zoom: isWide ? 0 : 1 };
}
