import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { MapUtils } from '@/core/geo/MapUtils';

/** Metres, more than any two places lie apart. */
const NO_DISTANCE = 22_500_000;

/** The point of an outline (latitude, longitude, latitude ...) that lies nearest to a place. */
export function nearestBoundaryPoint(
  boundary: Float32Array,
  place: Coordinate,
): { coordinate: Coordinate | null; distance: number } {
  // One object is used for all points, as an outline has thousands.
  const point = { latitude: 0, longitude: 0 };
  let nearest = -1;
  let distance = NO_DISTANCE;
  for (let i = 0; i < boundary.length; i += 2) {
    point.latitude = boundary[i];
    point.longitude = boundary[i + 1];
    const between = MapUtils.distanceBetweenCoordinates(place, point);
    if (between < distance) {
      distance = between;
      nearest = i;
    }
  }
  if (nearest < 0) return { coordinate: null, distance };
  return { coordinate: { latitude: boundary[nearest], longitude: boundary[nearest + 1] }, distance };
}
