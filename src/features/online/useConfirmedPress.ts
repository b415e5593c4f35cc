import { useState } from 'react';
import { useSettled } from '@/quiz/controls/useSettled';

/** Leaving takes the others' game away, so the first press only asks. The second half of a double tap is no answer. */
export function useConfirmedPress(onConfirm: () => void): { isAsking: boolean; press: () => void } {
  const [isAsking, setIsAsking] = useState(false);
  const isSettled = useSettled(isAsking);
  const press = () => {
    if (!isAsking) setIsAsking(true);
    else if (isSettled()) onConfirm();
  };
  return { isAsking, press };
}
