import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { PIN_SIZE } from '@/map/markers/PinAnnotation';
import type { MapHandle, Point } from '@/platform/map-view';

/** Where the middle of a pin's head lies above its place, and how far from it a finger still means the pin. */
const HEAD = 0.64 * PIN_SIZE.height;
const REACH = 0.9 * PIN_SIZE.height;

/** The place whose pin a finger means: that with the nearest head, since pins may cover each other. */
export function findPin(
  map: Pick<MapHandle, 'project'> | null,
  places: readonly QVStaticLocation[],
  [x, y]: Point,
): QVStaticLocation | null {
  let nearest: QVStaticLocation | null = null;
  let least = REACH;
  for (const place of places) {
    const { longitude, latitude } = place.getCoordinates();
    const tip = map?.project([longitude, latitude]);
    if (!tip) continue;
    const distance = Math.hypot(tip[0] - x, tip[1] - HEAD - y);
    if (distance > least) continue;
    nearest = place;
    least = distance;
  }
  return nearest;
}
