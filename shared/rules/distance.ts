const EARTH_DIAMETER_KM = 12742;
const RADIANS = Math.PI / 180;

/** Degrees. */
interface Coordinate {
  latitude: number;
  longitude: number;
}

/**
 * The great-circle distance in whole metres. It is called for every point of every border, so it mustn't allocate
 * memory.
 */
export function distanceBetweenCoordinates(a: Coordinate, b: Coordinate): number {
  const latitudeA = a.latitude * RADIANS;
  const latitudeB = b.latitude * RADIANS;
  const haversine =
    0.5 -
    Math.cos(latitudeB - latitudeA) / 2 +
    (Math.cos(latitudeA) * Math.cos(latitudeB) * (1 - Math.cos((b.longitude - a.longitude) * RADIANS))) / 2;
  // Rounding errors can lead out of the range from 0 to 1, where the result wouldn't be a number.
  return Math.round(EARTH_DIAMETER_KM * Math.asin(Math.sqrt(Math.min(Math.max(haversine, 0), 1))) * 1000);
}
