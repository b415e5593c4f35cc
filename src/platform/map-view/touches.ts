import type { CameraDriver } from './CameraDriver';
import { leavePinchesToPage } from './enlargedPage';
import type { PressRecognizer } from './PressRecognizer';
import type { Point } from './types';

/** Listens to touches and the mouse on a map. A touch that begins on a marker belongs to the marker. */
export function watchTouches(
  view: HTMLElement,
  markers: Node,
  recognizer: PressRecognizer,
  camera: CameraDriver,
  onTouchStart: () => void,
): () => void {
  const stop = new AbortController();
  const { signal } = stop;
  let origin = view.getBoundingClientRect();
  const pointOf = (event: MouseEvent): Point => [event.clientX - origin.left, event.clientY - origin.top];
  const isOnMarker = (event: Event) => event.target instanceof Node && markers.contains(event.target);

  const down = (event: PointerEvent) => {
    origin = view.getBoundingClientRect();
    onTouchStart();
    if (event.button === 0)
      recognizer.down(event.pointerId, pointOf(event), event.timeStamp, isOnMarker(event));
  };
  const move = (event: PointerEvent) => recognizer.move(event.pointerId, pointOf(event));
  const up = (event: PointerEvent) => {
    const hasTapped = recognizer.up(event.pointerId, pointOf(event), event.timeStamp);
    // `ignoreStrayTaps` must not press a marker for a finger that pinches.
    if (!hasTapped && isOnMarker(event)) event.preventDefault();
  };

  /** Any move of a finger stops the camera, so the library doesn't receive those of a resting one that trembles. */
  const tremble = (event: TouchEvent) => {
    if (camera.isFlying && recognizer.isStill()) event.stopPropagation();
  };
  /** Prevents the mouse events after a tap, which would stop a camera move that the tap has started. */
  const end = (event: TouchEvent) => {
    if (event.cancelable && !isOnMarker(event)) event.preventDefault();
    camera.goOn();
  };

  leavePinchesToPage(view, signal);
  view.addEventListener('pointerdown', down, { signal });
  // These events also come from stray taps, which only the library receives.
  for (const type of ['touchstart', 'touchend', 'touchcancel'] as const)
    view.addEventListener(type, () => camera.touch(), { signal, capture: true, passive: true });
  view.addEventListener('touchmove', tremble, { signal, capture: true, passive: true });
  view.addEventListener('touchend', end, { signal });
  // The system may also take a touch away, for example for a swipe from the edge of the screen.
  view.addEventListener('touchcancel', () => camera.goOn(), { signal });
  view.addEventListener('contextmenu', (event) => event.preventDefault(), { signal });
  // The window receives these events even when the mouse has left the map.
  window.addEventListener('pointermove', move, { signal });
  window.addEventListener('pointerup', up, { signal, capture: true });
  window.addEventListener('pointercancel', (event) => recognizer.cancel(event.pointerId), { signal });
  return () => stop.abort();
}
