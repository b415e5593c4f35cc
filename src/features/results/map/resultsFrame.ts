import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { MapUtils } from '@/core/geo/MapUtils';
import { containsBox, joinBoxes, toBounds, toBox } from '@/map/mapBox';
import {
  getDegreesPerPoint,
  getLongitudeScale,
  getSpreads,
  padBox,
  type Window,
  widenBox,
} from '@/map/zoomRules';
import type { Box } from '@/platform/map-view';

/** What a marker takes of the map beside and above its place, in points. */
export const MARKER = { beside: 55, above: 50 };

/** Answers farther outside of the region than this share of its size don't count: it would shrink to a corner. */
const REACH = 0.6;

/** The answers that lie in the region or not too far beyond it. */
function getNear(region: Box, places: readonly Coordinate[]): readonly Coordinate[] {
  const { latitude: high, longitude: wide } = getSpreads(region);
  const reach = widenBox(region, { latitude: high * (1 + 2 * REACH), longitude: wide * (1 + 2 * REACH) });
  return places.filter(({ latitude, longitude }) =>
    containsBox(reach, [longitude, latitude, longitude, latitude]),
  );
}

/**
 * What the map shows at first: the region of the round, grown as far as markers at its edges or beyond them need.
 * Without a region the answers alone count.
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
    const above = MARKER.above * scale * getLongitudeScale(latitude);
    return joinBoxes(grown, [longitude - beside, latitude, longitude + beside, latitude + above]);
  }, box);
  return toBounds(frame);
}
