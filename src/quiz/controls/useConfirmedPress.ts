import { useState } from 'react';
import { useSettled } from './useSettled';

/** For what can't be undone: the first press only asks, and the second half of a double tap is no answer. */
export function useConfirmedPress(onConfirm: () => void): { isAsking: boolean; press: () => void } {
  const [isAsking, setIsAsking] = useState(false);
  const isSettled = useSettled(isAsking);
  const press = () => {
    if (!isAsking) setIsAsking(true);
    else if (isSettled()) onConfirm();
  };
  return { isAsking, press };
}
