import { useIsFocused } from '@react-navigation/core';
import { type RefObject, useEffect, useRef } from 'react';
import { isLayerOpen } from '@/platform/sheets/useModalLayer';

/** For the button that takes a round on: Enter presses it, wherever on its screen the keyboard is. */
export function useEnterKey(): RefObject<HTMLButtonElement | null> {
  const button = useRef<HTMLButtonElement>(null);
  const isInFront = useIsFocused();
  useEffect(() => {
    if (!isInFront) return;
    const press = (event: KeyboardEvent) => {
      const { key, repeat, target, defaultPrevented } = event;
      // A control that has the focus is pressed by the key itself.
      const isControl = target instanceof Element && target.closest('button, a, input') !== null;
      if (key !== 'Enter' || repeat || defaultPrevented || isControl || isLayerOpen()) return;
      // Else the key would also press the button that takes the focus now.
      event.preventDefault();
      if (!button.current?.closest('[inert]')) button.current?.click();
    };
    document.addEventListener('keydown', press);
    return () => document.removeEventListener('keydown', press);
  }, [isInFront]);
  return button;
}
