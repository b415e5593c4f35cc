import { MapType } from '../enumerations';
import { MapConstants } from './MapConstants';
import { MapUtils } from './MapUtils';
import { MapTypeTable } from './mapTypeTable';

/** For a region without extent, in metres. */
const FALLBACK = 30_000;

/** How near to a place a tap must be to count as right, in metres: the larger the region of the map, the wider. */
export function getTapTolerance(mapType: MapType): number {
  const region = MapConstants.getZoomBoundsForMapType(mapType) ?? MapTypeTable[MapType.WORLD].zoomBounds;
  const distance = MapUtils.distanceBetweenCoordinates(region.ne, region.sw);
  return distance > 0 ? Math.sqrt(distance) * 10 : FALLBACK;
}
