/** Outer rings and holes of a Polygon or MultiPolygon, as a list of polygons. */
export const polygonsOf = (geometry) =>
  geometry.type === 'Polygon' ? [geometry.coordinates] : geometry.coordinates;

const RADIUS = 6371; // km
const radians = Math.PI / 180;

export function kilometres([lngA, latA], [lngB, latB]) {
  const h =
    Math.sin(((latB - latA) * radians) / 2) ** 2 +
    Math.cos(latA * radians) * Math.cos(latB * radians) * Math.sin(((lngB - lngA) * radians) / 2) ** 2;
  return 2 * RADIUS * Math.asin(Math.min(1, Math.sqrt(h)));
}

export function ringLength(ring) {
  let sum = 0;
  for (let i = 1; i < ring.length; i++) sum += kilometres(ring[i - 1], ring[i]);
  return sum;
}

/** Area of a ring in square kilometres, on the sphere. */
export function ringArea(ring) {
  let sum = 0;
  for (let i = 1; i < ring.length; i++) {
    const [lngA, latA] = ring[i - 1];
    const [lngB, latB] = ring[i];
    sum += (lngB - lngA) * radians * (2 + Math.sin(latA * radians) + Math.sin(latB * radians));
  }
  return Math.abs((sum * RADIUS * RADIUS) / 2);
}

export const polygonArea = ([outer, ...holes]) =>
  ringArea(outer) - holes.reduce((sum, hole) => sum + ringArea(hole), 0);

export const areaOf = (geometry) => polygonsOf(geometry).reduce((sum, part) => sum + polygonArea(part), 0);

/**
 * The number of points in a shape, by which the app chooses between tapped areas: below 30 a shape counts as tiny. Long
 * straight borders count one point every 15 km, so that a rectangular state doesn't count as tiny.
 */
export function pointCount(geometry) {
  const rings = polygonsOf(geometry).flat();
  const points = rings.reduce((sum, ring) => sum + ring.length - 1, 0);
  return Math.max(points, Math.round(rings.reduce((sum, ring) => sum + ringLength(ring), 0) / 15));
}

export function isInside([x, y], geometry) {
  return polygonsOf(geometry).some((rings) =>
    rings.reduce((odd, ring) => odd !== crosses(x, y, ring), false),
  );
}
function crosses(x, y, ring) {
  let odd = false;
  for (let i = 0, j = ring.length - 1; i < ring.length; j = i++) {
    const [xa, ya] = ring[i];
    const [xb, yb] = ring[j];
    if (ya > y !== yb > y && x < ((xb - xa) * (y - ya)) / (yb - ya) + xa) odd = !odd;
  }
  return odd;
}
