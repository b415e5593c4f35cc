import type { PressRecognizer } from './PressRecognizer';
import type { Point } from './types';

/** Listens for fingers and mouse on a map. Touches that begin on a marker are the marker's, no press. */
export function watchTouches(
  view: HTMLElement,
  markers: Node,
  recognizer: PressRecognizer<unknown>,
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
  /** A finger held still opens the menu too, but only in some browsers: the recognizer counts its time. */
  const menu = (event: MouseEvent) => {
    event.preventDefault();
    if (!byFinger && !isOnMarker(event)) recognizer.menu(pointOf(event));
  };

  /** The mouse events that follow a tap would stop the move with which the screen answers it. */
  const end = (event: TouchEvent) => {
    if (event.cancelable && !isOnMarker(event)) event.preventDefault();
  };

  view.addEventListener('pointerdown', down, { signal });
  view.addEventListener('touchend', end, { signal });
  view.addEventListener('contextmenu', menu, { signal });
  // On the window, because a mouse may leave the map before its button comes up.
  window.addEventListener('pointermove', move, { signal });
  window.addEventListener('pointerup', up, { signal });
  window.addEventListener('pointercancel', () => recognizer.abandon(), { signal });
  return () => stop.abort();
}
