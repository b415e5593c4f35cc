import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapUtils } from '@/core/geo/MapUtils';
import { containsBox, joinBoxes, toBounds, toBox } from '@/map/mapBox';
import { fillFreePart, getWorldView } from '@/map/worldView';
import {
  getDegreesPerPoint,
  getLongitudeScale,
  getReach,
  needsWorld,
  padBox,
  type Window,
} from '@/map/zoomRules';

/** The space that a marker needs beside and above its place, in points. */
export const MARKER = { beside: 55, above: 50 };

/**
 * Answers that are further outside of the region than this part of its size aren't shown. Otherwise the region would be
 * tiny.
 */
const REACH = 0.75;

/**
 * The first view of the map: the region of the round, enlarged for markers at its edges or beyond. Without a region it
 * shows the answers.
 */
export function getResultsFrame(
  region: CoordinateBounds | null,
  places: readonly Coordinate[],
  window: Window,
): CoordinateBounds | null {
  const reach = region && getReach(toBox(region), REACH);
  const near = places.filter(({ longitude: x, latitude: y }) => !reach || containsBox(reach, [x, y, x, y]));
  const bounds = MapUtils.generateVisibleBounds(near);
  if (!bounds) return region;
  const around = toBox(bounds);
  const box = region ? toBox(region) : padBox(around);
  if (window.width > window.height && needsWorld(box, window)) return toBounds(getWorldView(window, near));
  const scale = getDegreesPerPoint(joinBoxes(box, around), window);
  const frame = near.reduce((grown, { latitude, longitude }) => {
    const beside = MARKER.beside * scale;
    const above = MARKER.above * scale * getLongitudeScale(latitude);
    return joinBoxes(grown, [longitude - beside, latitude, longitude + beside, latitude + above]);
  }, box);
  return toBounds(frame);
}

/** The same in the free part that shows the region largest: beside the cards or above them. */
export function findResultsFrame(
  region: CoordinateBounds | null,
  places: readonly Coordinate[],
  size: Pick<Window, 'width' | 'height'>,
  paddings: readonly ZoomPadding[],
): { bounds: CoordinateBounds | null; padding: ZoomPadding } {
  const content = region ?? MapUtils.generateVisibleBounds(places);
  const getDegrees = (padding: ZoomPadding) =>
    content ? getDegreesPerPoint(toBox(content), { ...size, padding }) : 0;
  const [padding] = paddings.toSorted((a, b) => getDegrees(a) - getDegrees(b));
  const window = { ...size, padding };
  const bounds = getResultsFrame(region, places, window);
  return { bounds: bounds && toBounds(fillFreePart(toBox(bounds), window)), padding };
}
