import type { KeyboardEvent, PointerEvent } from 'react';

function release({ currentTarget }: PointerEvent<HTMLElement>): void {
  currentTarget.removeAttribute('data-pressed');
}

/**
 * Pass these properties to a control. While it is touched it has the attribute `data-pressed`, which style sheets can
 * use. React draws nothing for that.
 */
export const pressFeedback = {
  onPointerDown({ currentTarget, target, pointerId, button }: PointerEvent<HTMLElement>): void {
    if (button !== 0) return;
    currentTarget.setAttribute('data-pressed', '');
    // A finger stays captured by the element that it touched first. Releasing it makes it leave the control like a
    // mouse.
    if (target instanceof Element && target.hasPointerCapture(pointerId)) {
      target.releasePointerCapture(pointerId);
    }
  },
  onPointerUp: release,
  onPointerLeave: release,
  onPointerCancel: release,
  /** A key that is held down presses only once, even when it has replaced the control by another one. */
  onKeyDown(event: KeyboardEvent): void {
    if (event.repeat && event.key === 'Enter') event.preventDefault();
  },
};
