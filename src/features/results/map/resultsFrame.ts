import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapUtils } from '@/core/geo/MapUtils';
import { toLatitude, toY } from '@/core/geo/mercator';
import { containsBox, joinBoxes, toBounds, toBox } from '@/map/mapBox';
import { fillFreePart } from '@/map/worldView';
import { getDegreesPerPoint, getSpreads, padBox, type Window, widenBox } from '@/map/zoomRules';
import type { Box } from '@/platform/map-view';

/** The space that a marker needs beside and above its place, in points. */
export const MARKER = { beside: 55, above: 50 };

/**
 * Answers that are further outside of the region than this part of its size aren't shown. Otherwise the region would be
 * tiny.
 */
const REACH = 0.6;

/** The answers inside the region or close to it. */
function getNear(region: Box, places: readonly Coordinate[]): readonly Coordinate[] {
  const { latitude: high, longitude: wide } = getSpreads(region);
  const reach = widenBox(region, { latitude: high * (1 + 2 * REACH), longitude: wide * (1 + 2 * REACH) });
  return places.filter(({ latitude, longitude }) =>
    containsBox(reach, [longitude, latitude, longitude, latitude]),
  );
}

/**
 * The first view of the map: the region of the round, enlarged for markers at its edges or beyond. Without a region it
 * shows the answers.
 */
export function getResultsFrame(
  region: CoordinateBounds | null,
  places: readonly Coordinate[],
  window: Window,
): CoordinateBounds | null {
  const near = region ? getNear(toBox(region), places) : places;
  const bounds = MapUtils.generateVisibleBounds(near);
  if (!bounds) return region;
  const around = toBox(bounds);
  const box = region ? toBox(region) : padBox(around);
  const scale = getDegreesPerPoint(joinBoxes(box, around), window);
  const frame = near.reduce((grown, { latitude, longitude }) => {
    const beside = MARKER.beside * scale;
    const above = toLatitude(toY(latitude) + MARKER.above * scale);
    return joinBoxes(grown, [longitude - beside, latitude, longitude + beside, above]);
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
  return { bounds: bounds && toBounds(fillFreePart(toBox(bounds), window, places)), padding };
}
