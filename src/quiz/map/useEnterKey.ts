import { useIsFocused } from '@react-navigation/core';
import { useEffect, useEffectEvent } from 'react';
import { isLayerOpen } from '@/platform/sheets/useModalLayer';

/** While the screen is in front, Enter does what the round button would: confirm, or go on. */
export function useEnterKey(onEnter: () => void): void {
  const isInFront = useIsFocused();
  const press = useEffectEvent(({ key, repeat, target, defaultPrevented }: KeyboardEvent) => {
    // A button that has the focus is pressed by the key itself.
    const isButton = target instanceof Element && target.closest('button, a, input') !== null;
    if (key === 'Enter' && !repeat && !defaultPrevented && !isButton && !isLayerOpen()) onEnter();
  });
  useEffect(() => {
    if (!isInFront) return;
    const listen = (event: KeyboardEvent) => press(event);
    document.addEventListener('keydown', listen);
    return () => document.removeEventListener('keydown', listen);
  }, [isInFront]);
}
