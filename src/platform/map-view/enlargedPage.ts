import { isPageEnlarged } from '../windowEdges';

/** A pinch on a touchpad arrives as a turn of the wheel with the control key. */
const isPinch = (event: TouchEvent | WheelEvent) =>
  'touches' in event ? event.touches.length > 1 : event.ctrlKey;

/**
 * While the player has enlarged the page, two fingers on the map belong to the page. Otherwise nobody could make it small
 * again.
 */
export function leavePinchesToPage(view: HTMLElement, signal: AbortSignal): void {
  const follow = () => {
    view.style.touchAction = isPageEnlarged() ? 'pinch-zoom' : 'none';
  };
  let isForPage = false;
  const hide = (event: TouchEvent | WheelEvent) => {
    // Fingers that have made the page small must not go on with the map.
    if (event.type !== 'touchmove') isForPage = isPageEnlarged();
    if (isForPage && isPinch(event)) event.stopPropagation();
  };
  follow();
  window.visualViewport?.addEventListener('resize', follow, { signal });
  for (const type of ['touchstart', 'touchmove', 'wheel'] as const)
    view.addEventListener(type, hide, { signal, capture: true, passive: true });
}
