import type { JumpToOptions, Map as LibraryMap } from 'maplibre-gl';
import type { Camera, Insets, Movement } from './types';

const NO_INSETS: Insets = { top: 0, right: 0, bottom: 0, left: 0 };
/** Shorter moves would end a frame later than the caller expects, ms. */
const ONE_FRAME = 17;
const linear = (part: number) => part;

/** Moves the map in a straight line, without zooming out on the way. */
export function moveCamera(
  map: LibraryMap,
  camera: Camera,
  { duration = 0, easing = 'ease' }: Movement = {},
): void {
  const target = 'bounds' in camera ? cameraFor(map, camera) : camera;
  if (!target || isThere(map, target)) return;
  if (duration < ONE_FRAME) map.jumpTo(target);
  // An undefined `easing` would replace the library's own.
  else map.easeTo({ ...target, duration, ...(easing === 'linear' && { easing: linear }) });
}

/** Whether the map is already there. Moving it would only draw it again. */
function isThere(map: LibraryMap, { center, zoom = map.getZoom() }: JumpToOptions): boolean {
  if (map.isMoving() || !center) return false;
  const { x, y } = map.project(center);
  const { clientWidth, clientHeight } = map.getContainer();
  const distance = Math.hypot(x - clientWidth / 2, y - clientHeight / 2);
  return distance < 0.1 && Math.abs(zoom - map.getZoom()) < 0.001;
}

function cameraFor(
  map: LibraryMap,
  { bounds, padding = NO_INSETS, maxZoom }: Extract<Camera, { bounds: unknown }>,
) {
  const { clientWidth, clientHeight } = map.getContainer();
  const hasRoom = padding.left + padding.right < clientWidth && padding.top + padding.bottom < clientHeight;
  return map.cameraForBounds(bounds, {
    padding: hasRoom ? padding : NO_INSETS,
    ...(maxZoom !== undefined && { maxZoom }),
  });
}
