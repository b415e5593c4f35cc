import { type RefObject, useEffect, useRef } from 'react';
import { isLayerOpen } from '../sheets/useModalLayer';

/**
 * Moves the focus to the title of an element that has appeared, as soon as the title is there, so that screen readers begin
 * with it. Until then the element itself has the focus. A field or button that has taken it by itself keeps it. Gives what
 * ends the wait.
 */
export function focusTitle(element: HTMLElement): () => void {
  const isDone = () => {
    const { activeElement } = document;
    if (isLayerOpen() || (activeElement !== element && element.contains(activeElement))) return true;
    const title = element.querySelector<HTMLElement>('h1, h2');
    const target = title ?? element;
    target.tabIndex = -1;
    target.focus({ preventScroll: true });
    return title !== null;
  };
  if (isDone()) return () => {};
  const changes = new MutationObserver(() => isDone() && changes.disconnect());
  changes.observe(element, { childList: true, subtree: true });
  return () => changes.disconnect();
}

/** Gives a screen the focus whenever it comes to the front: the button that had it before, else its title. */
export function useTitleFocus(ref: RefObject<HTMLElement | null>, isInFront: boolean): void {
  const last = useRef<HTMLButtonElement | null>(null);
  useEffect(() => {
    const element = ref.current;
    if (!element || !isInFront) return;
    const remember = ({ target }: FocusEvent) => {
      // The keyboard of a phone would open with a field.
      last.current = target instanceof HTMLButtonElement ? target : null;
    };
    if (last.current?.isConnected && !isLayerOpen()) last.current.focus({ preventScroll: true });
    const stopWaiting = focusTitle(element);
    element.addEventListener('focusin', remember);
    return () => {
      stopWaiting();
      element.removeEventListener('focusin', remember);
    };
  }, [ref, isInFront]);
}
