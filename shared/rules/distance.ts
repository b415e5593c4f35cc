const EARTH_DIAMETER_KM = 12742;
const RADIANS = Math.PI / 180;

/** Degrees. */
interface Coordinate {
  latitude: number;
  longitude: number;
}

/** Great-circle distance in whole metres. Called for every boundary point of every place: it must not allocate. */
export function distanceBetweenCoordinates(a: Coordinate, b: Coordinate): number {
  const latitudeA = a.latitude * RADIANS;
  const latitudeB = b.latitude * RADIANS;
  const haversine =
    0.5 -
    Math.cos(latitudeB - latitudeA) / 2 +
    (Math.cos(latitudeA) * Math.cos(latitudeB) * (1 - Math.cos((b.longitude - a.longitude) * RADIANS))) / 2;
  // Rounding can push opposite points beyond 1 and equal ones below 0, where there is no distance.
  return Math.round(EARTH_DIAMETER_KM * Math.asin(Math.sqrt(Math.min(Math.max(haversine, 0), 1))) * 1000);
}
