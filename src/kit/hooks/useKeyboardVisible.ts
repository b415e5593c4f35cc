import { useEffect, useState } from 'react';
import { Logger } from '@/platform/logger';
import { getKeyboardHeight, onKeyboardChange } from '@/platform/windowEdges';

/** A lower height comes from a bar with suggestions, not from a keyboard. */
const LOWEST_KEYBOARD = 200;

/** Whether the on-screen keyboard is visible, and its last height. */
export function useKeyboardVisible(): [visible: boolean, height: number] {
  const [visible, setVisible] = useState(() => getKeyboardHeight() > LOWEST_KEYBOARD);
  const [height, setHeight] = useState(0);
  useEffect(
    () =>
      onKeyboardChange(() => {
        const present = getKeyboardHeight();
        const isVisible = present > LOWEST_KEYBOARD;
        Logger.log(isVisible ? '[UI] keyboard is visible' : '[UI] keyboard is not visible', present);
        setVisible(isVisible);
        if (present > 0) setHeight(present);
      }),
    [],
  );
  return [visible, height];
}
