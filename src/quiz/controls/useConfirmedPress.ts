import { useRef, useState } from 'react';
import { now } from '@/platform/clock';

/** Pressed twice so quickly, in ms, the back key was only pressed hard. */
const QUICK = 300;

/** For what can't be undone: the first press only asks. */
export function useConfirmedPress(onConfirm: () => void): { isAsking: boolean; press: () => void } {
  const [isAsking, setIsAsking] = useState(false);
  const askedAt = useRef(0);
  const press = () => {
    if (!isAsking) {
      askedAt.current = now();
      setIsAsking(true);
    } else if (now() - askedAt.current > QUICK) onConfirm();
  };
  return { isAsking, press };
}
