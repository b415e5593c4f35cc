import { type RefObject, useEffect, useRef } from 'react';
import { isCovered, onLayersChange } from '../sheets/useModalLayer';

/**
 * Moves the focus to an element's title as soon as there is one, so that screen readers start there. Until then the
 * element has the focus. A field or button that has already taken the focus keeps it. Gives a function that stops
 * waiting.
 */
export function focusTitle(element: HTMLElement): () => void {
  const isDone = () => {
    const { activeElement } = document;
    if (isCovered(element) || (activeElement !== element && element.contains(activeElement))) return true;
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

/** Focuses a screen or a page when it comes to the front: the button that had the focus before, otherwise the title. */
export function useTitleFocus(ref: RefObject<HTMLElement | null>, isInFront: boolean): void {
  const last = useRef<HTMLButtonElement | null>(null);
  useEffect(() => {
    const element = ref.current;
    if (!element || !isInFront) return;
    const remember = ({ target }: FocusEvent) => {
      // Focusing a field would open a phone's keyboard.
      last.current = target instanceof HTMLButtonElement ? target : null;
    };
    if (last.current?.isConnected && !isCovered(element)) last.current.focus({ preventScroll: true });
    let stopWaiting = () => {};
    const takeFocus = () => {
      if (isCovered(element)) return;
      stopWaiting();
      stopWaiting = focusTitle(element);
    };
    // A sheet of the screen before may still be closing, or that of a page may still open.
    const forgetLayers = onLayersChange(takeFocus);
    takeFocus();
    element.addEventListener('focusin', remember);
    return () => {
      forgetLayers();
      stopWaiting();
      element.removeEventListener('focusin', remember);
    };
  }, [ref, isInFront]);
}
