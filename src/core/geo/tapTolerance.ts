import { MapType } from '../enumerations';
import { MapConstants } from './MapConstants';
import { MapUtils } from './MapUtils';
import { MapTypeTable } from './mapTypeTable';

/** The tolerance on a map without extent, in metres. */
const FALLBACK = 30_000;

/** The greatest distance at which a tap still counts as right, in metres. It is larger on maps of larger regions. */
export function getTapTolerance(mapType: MapType): number {
  const region = MapConstants.getZoomBoundsForMapType(mapType) ?? MapTypeTable[MapType.WORLD].zoomBounds;
  const distance = MapUtils.distanceBetweenCoordinates(region.ne, region.sw);
  return distance > 0 ? Math.sqrt(distance) * 10 : FALLBACK;
}
