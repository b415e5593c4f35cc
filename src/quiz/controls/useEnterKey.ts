import { useIsFocused } from '@react-navigation/core';
import { type RefObject, useEffect, useRef } from 'react';
import { isLayerOpen } from '@/platform/sheets/useModalLayer';

/** Makes Enter press a button, wherever on its screen the keyboard's focus is. */
export function useEnterKey(): RefObject<HTMLButtonElement | null> {
  const button = useRef<HTMLButtonElement>(null);
  const isInFront = useIsFocused();
  useEffect(() => {
    if (!isInFront) return;
    const press = (event: KeyboardEvent) => {
      const { key, repeat, target, defaultPrevented } = event;
      // The browser itself presses a control that has the focus.
      const isControl = target instanceof Element && target.closest('button, a, input') !== null;
      if (key !== 'Enter' || repeat || defaultPrevented || isControl || isLayerOpen()) return;
      // Without this the key would also press the button that gets the focus now.
      event.preventDefault();
      if (!button.current?.closest('[inert]')) button.current?.click();
    };
    document.addEventListener('keydown', press);
    return () => document.removeEventListener('keydown', press);
  }, [isInFront]);
  return button;
}

/**
 * The same for a button that goes on to the next question. It also takes the focus when it appears, and leaves it to the
 * answers of that question.
 */
export function useNextKey(): RefObject<HTMLButtonElement | null> {
  const button = useEnterKey();
  useEffect(() => {
    const screen = button.current?.closest('main');
    if (!isLayerOpen()) button.current?.focus({ preventScroll: true });
    return () => {
      if (document.activeElement === document.body)
        screen?.querySelector<HTMLElement>('[data-answers]')?.focus({ preventScroll: true });
    };
  }, [button]);
  return button;
}
