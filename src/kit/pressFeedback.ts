import type { KeyboardEvent, PointerEvent } from 'react';

function release({ currentTarget }: PointerEvent<HTMLElement>): void {
  currentTarget.removeAttribute('data-pressed');
}

/**
 * Spread into a control: while a finger is on it, it carries `data-pressed`, from the very first touch and without
 * drawing anything anew. The look of a pressed control is CSS.
 */
export const pressFeedback = {
  onPointerDown({ currentTarget, target, pointerId, button }: PointerEvent<HTMLElement>): void {
    if (button !== 0) return;
    currentTarget.setAttribute('data-pressed', '');
    // A finger holds on to what it touched first; set free, it leaves the control like a mouse does.
    if (target instanceof Element && target.hasPointerCapture(pointerId)) {
      target.releasePointerCapture(pointerId);
    }
  },
  onPointerUp: release,
  onPointerLeave: release,
  onPointerCancel: release,
  /** A key that is held presses once, also where another control has taken the place of the one it pressed. */
  onKeyDown(event: KeyboardEvent): void {
    if (event.repeat && event.key === 'Enter') event.preventDefault();
  },
};
