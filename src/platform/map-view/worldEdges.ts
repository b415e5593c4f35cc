import type { MapOptions } from 'maplibre-gl';

type Constrain = NonNullable<MapOptions['transformConstrain']>;

/** Points that the world is wide and high at zoom 0. */
const WORLD = 512;
export const ZOOMS = { min: -2, max: 22 };

const RADIANS = Math.PI / 180;
const clamp = (value: number, low: number, high: number) => Math.min(Math.max(value, low), high);

/** The share of the world's height that lies north of a latitude. */
const toShare = (latitude: number) => 0.5 - Math.asinh(Math.tan(latitude * RADIANS)) / (2 * Math.PI);
const toLatitude = (share: number) => Math.atan(Math.sinh((0.5 - share) * 2 * Math.PI)) / RADIANS;

/**
 * How far a map of some size may be moved and zoomed out: until the world fits into it. The library would stop where the
 * world is as high as the map, which on an upright phone shows a third of it. Where the world is lower, it stays in
 * sight whole.
 */
export function keepWorldInView(width: number, height: number): Constrain {
  const farthest = clamp(Math.log2(Math.min(width, height) / WORLD), ZOOMS.min, ZOOMS.max);
  return (center, wanted) => {
    const zoom = clamp(wanted, farthest, ZOOMS.max);
    const half = Math.min(height / 2 / (WORLD * 2 ** zoom), 1);
    const share = toShare(center.lat);
    const kept = clamp(share, Math.min(half, 1 - half), Math.max(half, 1 - half));
    if (kept === share) return { center, zoom };
    const moved = center.wrap();
    moved.lng = center.lng;
    moved.lat = toLatitude(kept);
    return { center: moved, zoom };
  };
}
