import { DeviceUtils } from '@/core/DeviceUtils';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { MapCamera } from '@/core/geo/MapCamera';
import { toLatitude, toY } from '@/core/geo/mercator';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Box } from '@/platform/map-view';
import { joinBoxes, unwrapLongitude } from './mapBox';
import { clamp, getDegreesPerPoint, includePoints, needsWorld, type Window } from './zoomRules';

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
 * the window, where a round shows it too, and moves only as far as something would cover it.
 *
 * No map shows more than the world. A region that would need more reaches below the cards, and moves as far as the `places`
 * would be covered. Upright everything would be tiny then, so only the parts of the world that hold the places are shown.
 */
export function fillFreePart(region: Readonly<Box>, window: Window, places: readonly Coordinate[] = []): Box {
  const { width, height, padding } = window;
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = padding;
  const freeWidth = width - paddingLeft - paddingRight;
  const freeHeight = height - paddingTop - paddingBottom;
  if (freeWidth <= 0 || freeHeight <= 0) return [...region];
  const isWorld = needsWorld(region, window);
  if (isWorld && places.length > 0 && freeWidth <= freeHeight) {
    const parts = includePoints(places.map(getWorldPart).reduce(joinBoxes), places);
    if (!needsWorld(parts, window)) return fillFreePart(parts, window);
  }

  const perPoint = getDegreesPerPoint(region, window);
  const [west, south, east, north] = region[2] - region[0] < 360 ? region : WORLD;
  const spare = freeHeight - (toY(north) - toY(south)) / perPoint;
  const above = (spare + paddingBottom - paddingTop) / 2 - ABOVE_MIDDLE;
  const top = toY(north) + clamp(above, Math.min(spare, 0), Math.max(spare, 0)) * perPoint;
  // The world fills the window, not only its free part.
  const aside = isWorld ? (paddingLeft - paddingRight) / 2 : 0;
  const left = (west + east) / 2 + (aside - freeWidth / 2) * perPoint;

  const seen = isWorld ? places : [];
  const longitudes = seen.map(({ longitude }) => unwrapLongitude(longitude, (west + east) / 2));
  const latitudes = seen.map(({ latitude }) => toY(latitude));
  const x = moveOver([left, left + freeWidth * perPoint], longitudes, ROOM * perPoint);
  const y = moveOver([top - freeHeight * perPoint, top], latitudes, ROOM * perPoint);
  return [x[0], toLatitude(y[0]), x[1], toLatitude(y[1])];
}

type Range = readonly [from: number, to: number];

/** Moves a range until it holds some values, with room around them if it can. One that is too small for them stays. */
function moveOver([from, to]: Range, values: readonly number[], most: number): Range {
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

/** The world around a longitude, for games that turn it. Phones show a part of it, so that countries stay large. */
export function getWorldCamera(longitude?: number): MapCamera {
  const isWide = DeviceUtils.getWidth() >= WIDE;
  // The map itself stops where the world is as wide as the window.
  return { center: [longitude ?? (isWide ? MIDDLE : 0), 20], zoom: isWide ? 0 : 1 };
}
