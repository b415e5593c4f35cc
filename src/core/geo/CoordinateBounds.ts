/** A place on earth, in degrees. */
export interface Coordinate {
  latitude: number;
  longitude: number;
}

/**
 * A box on earth. `ne.latitude` is its north edge, `sw.latitude` its south edge; `sw.longitude` is the west edge and
 * `ne.longitude` the east edge. Across the antimeridian a box takes one of three forms:
 * - crossing: `crossDateline` is true, `ne.longitude` holds the west edge (0 to 180), `sw.longitude` the east edge
 *   plus 360, so 170° to -170° is sw 190, ne 170;
 * - wrapped: west 170, east -170;
 * - unwrapped, as the map view reports what it shows: west 170, east 190, or west -190, east -170.
 */
export interface CoordinateBounds {
  ne: Coordinate;
  sw: Coordinate;
  crossDateline?: boolean;
}

/** The box around the markers of a question, and the smallest distances between them. */
export interface ZoomBounds extends CoordinateBounds {
  numberOfAnnotations: number;
  /** The smallest difference between two distinct markers on each axis, in degrees; -1 with fewer than two. */
  minLongitudeSpread: number;
  minLatitudeSpread: number;
}
