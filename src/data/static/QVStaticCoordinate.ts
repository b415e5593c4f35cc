import type { Coordinate } from '@/core/geo/CoordinateBounds';

/** One point of a location's outline. Outlines are stored packed and unpacked only on request. */
export type QVStaticCoordinate = Coordinate;

/** Unpacks latitude, longitude, latitude and so on. */
export function unpackCoordinates(boundary: Float32Array): QVStaticCoordinate[] {
  return Array.from({ length: boundary.length / 2 }, (_, i) => ({
    latitude: boundary[2 * i],
    longitude: boundary[2 * i + 1],
  }));
}
