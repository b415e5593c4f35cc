import type { MapOptions } from 'maplibre-gl';

type Constrain = NonNullable<MapOptions['transformConstrain']>;

/** The size of the world at zoom 0, in points. */
const WORLD = 512;
export const ZOOMS = { min: -2, max: 22 };

const RADIANS = Math.PI / 180;
const clamp = (value: number, low: number, high: number) => Math.min(Math.max(value, low), high);

/** Which part of the world's height is north of a latitude. */
const toShare = (latitude: number) => 0.5 - Math.asinh(Math.tan(latitude * RADIANS)) / (2 * Math.PI);
const toLatitude = (share: number) => Math.atan(Math.sinh((0.5 - share) * 2 * Math.PI)) / RADIANS;

/**
 * Limits how far a map can be moved and zoomed out: until the world is as wide as the map. So nothing is ever shown
 * twice, and who drags the map over the 180th meridian finds the rest of the Pacific there. The library would already
 * stop when the world is as high as the map, where an upright phone shows only a third of it. A pole may come as far into
 * the map as a quarter of its height, so that the far north can leave the controls at the top. When the world is much
 * lower than the map, it stays completely visible.
 */
export function keepWorldInView(width: number, height: number): Constrain {
  const farthest = clamp(Math.log2(width / WORLD), ZOOMS.min, ZOOMS.max);
  return (center, wanted) => {
    const zoom = clamp(wanted, farthest, ZOOMS.max);
    const half = Math.min(height / 2 / (WORLD * 2 ** zoom), 1);
    const least = Math.min(half / 2, 1 - half);
    const share = toShare(center.lat);
    const kept = clamp(share, least, 1 - least);
    if (kept === share) return { center, zoom };
    const moved = center.wrap();
    moved.lng = center.lng;
    moved.lat = toLatitude(kept);
    return { center: moved, zoom };
  };
}
