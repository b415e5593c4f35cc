import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';
import type { Box } from '@/platform/map-view';

/** Any form of bounds as [west, south, east, north] whose east edge lies east of the west one, beyond 180 if need be. */
export function toBox({ ne, sw, crossDateline }: CoordinateBounds): Box {
  const [west, east] = crossDateline ? [ne.longitude, sw.longitude] : [sw.longitude, ne.longitude];
  return [west, sw.latitude, east < west ? east + 360 : east, ne.latitude];
}

/** Bounds that cross the 180th meridian get the form for that. */
export function toBounds([west, south, east, north]: Readonly<Box>): CoordinateBounds {
  if (west >= -180 && east <= 180) {
    return {
      ne: { latitude: north, longitude: east },
      sw: { latitude: south, longitude: west },
      crossDateline: false,
    };
  }
  const turn = west < -180 ? 360 : 0;
  return {
    ne: { latitude: north, longitude: west + turn },
    sw: { latitude: south, longitude: east + turn },
    crossDateline: true,
  };
}

/** Adds or takes away full turns until a longitude lies nearest to another one. */
export function unwrapLongitude(longitude: number, other: number): number {
  return longitude + Math.round((other - longitude) / 360) * 360;
}

/** Adds or takes away full turns until a box lies nearest to another one. */
export function unwrapBox([west, south, east, north]: Readonly<Box>, other: Readonly<Box>): Box {
  const middle = (west + east) / 2;
  const shift = unwrapLongitude(middle, (other[0] + other[2]) / 2) - middle;
  return [west + shift, south, east + shift, north];
}

/** Equal edges count as contained; a box all round the world holds every longitude. */
export function containsBox(outer: Readonly<Box>, inner: Readonly<Box>): boolean {
  const [west, south, east, north] = unwrapBox(inner, outer);
  if (south < outer[1] || north > outer[3]) return false;
  return outer[2] - outer[0] >= 360 || (west >= outer[0] && east <= outer[2]);
}

/** The smallest box around both. */
export function joinBoxes(a: Readonly<Box>, b: Readonly<Box>): Box {
  const [west, south, east, north] = unwrapBox(b, a);
  return [Math.min(a[0], west), Math.min(a[1], south), Math.max(a[2], east), Math.max(a[3], north)];
}

/** Whether two boxes have at least an edge in common. */
export function touchesBox(a: Readonly<Box>, b: Readonly<Box>): boolean {
  const [west, south, east, north] = unwrapBox(b, a);
  return west <= a[2] && east >= a[0] && south <= a[3] && north >= a[1];
}

/** The part of a box that lies within another one, which it has to touch. */
export function cropBox(box: Readonly<Box>, frame: Readonly<Box>): Box {
  const [west, south, east, north] = unwrapBox(box, frame);
  return [
    Math.max(west, frame[0]),
    Math.max(south, frame[1]),
    Math.min(east, frame[2]),
    Math.min(north, frame[3]),
  ];
}
