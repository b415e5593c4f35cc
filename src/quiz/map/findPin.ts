import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { PIN_SIZE } from '@/map/markers/PinAnnotation';
import type { MapHandle, Point } from '@/platform/map-view';

/** How high the middle of a pin's head lies above its place, and how far from it a tap still hits the pin. */
const HEAD = 0.64 * PIN_SIZE.height;
const REACH = 0.9 * PIN_SIZE.height;

/** Pins whose heads lie nearer to each other than this, in points, look like one. */
const APART = 8;

/**
 * Finds the place whose pin a tap hits: the one with the nearest head, since pins may cover each other. If several pins
 * look like one, the player can only have meant the asked place.
 */
export function findPin(
  map: Pick<MapHandle, 'project'> | null,
  places: readonly QVStaticLocation[],
  tap: Point,
  asked: QVStaticLocation | null,
): QVStaticLocation | null {
  const getDistance = ([a, b]: Point, [c, d]: Point) => Math.hypot(a - c, b - d);
  const getHead = (place: QVStaticLocation): Point => {
    const { longitude, latitude } = place.getCoordinates();
    const [left, top] = map?.project([longitude, latitude]) ?? [Number.NaN, Number.NaN];
    return [left, top - HEAD];
  };
  let nearest: QVStaticLocation | null = null;
  let least = REACH;
  for (const place of places) {
    const distance = getDistance(getHead(place), tap);
    if (!(distance <= least)) continue;
    nearest = place;
    least = distance;
  }
  if (!nearest || !asked || !places.includes(asked)) return nearest;
  return getDistance(getHead(nearest), getHead(asked)) < APART ? asked : nearest;
}
