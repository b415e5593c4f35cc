import type { CameraDriver } from './CameraDriver';
import { leavePinchesToPage } from './enlargedPage';
import type { PressRecognizer } from './PressRecognizer';
import type { Point } from './types';

/** Listens to touches and the mouse on a map. A touch that begins on a marker belongs to the marker. */
export function watchTouches(
  view: HTMLElement,
  markers: Node,
  recognizer: PressRecognizer<unknown>,
  camera: CameraDriver,
  onTouchStart: (event: PointerEvent) => void,
): () => void {
  const stop = new AbortController();
  const { signal } = stop;
  let origin = view.getBoundingClientRect();
  let byFinger = false;
  const pointOf = (event: MouseEvent): Point => [event.clientX - origin.left, event.clientY - origin.top];
  const isOnMarker = (event: Event) => event.target instanceof Node && markers.contains(event.target);

  const down = (event: PointerEvent) => {
    origin = view.getBoundingClientRect();
    byFinger = event.pointerType === 'touch';
    onTouchStart(event);
    if (!event.isPrimary) recognizer.abandon();
    else if (event.button === 0 && !isOnMarker(event)) recognizer.down(pointOf(event), event.timeStamp);
  };
  const move = (event: PointerEvent) => {
    if (event.isPrimary) recognizer.move(pointOf(event));
  };
  const up = (event: PointerEvent) => {
    if (event.isPrimary) recognizer.up(pointOf(event), event.timeStamp);
  };
  /** Only some browsers send this event for a long press, so `PressRecognizer` also uses a timer. */
  const menu = (event: MouseEvent) => {
    event.preventDefault();
    if (!byFinger && !isOnMarker(event)) recognizer.menu(pointOf(event));
  };

  /** Prevents the mouse events after a tap, which would stop a camera move that the tap has started. */
  const end = (event: TouchEvent) => {
    if (event.cancelable && !isOnMarker(event)) event.preventDefault();
    leave(event);
  };
  /** The system may also take a touch away, for example for a swipe from the edge of the screen. */
  const leave = (event: TouchEvent) => {
    if (event.touches.length === 0) camera.goOn();
  };

  leavePinchesToPage(view, signal);
  view.addEventListener('pointerdown', down, { signal });
  // These events also come from stray taps, which only the library receives.
  view.addEventListener('touchstart', () => camera.touch(), { signal, capture: true, passive: true });
  view.addEventListener('touchend', end, { signal });
  view.addEventListener('touchcancel', leave, { signal });
  view.addEventListener('contextmenu', menu, { signal });
  // The window receives these events even when the mouse has left the map.
  window.addEventListener('pointermove', move, { signal });
  window.addEventListener('pointerup', up, { signal });
  window.addEventListener('pointercancel', () => recognizer.abandon(), { signal });
  return () => stop.abort();
}
