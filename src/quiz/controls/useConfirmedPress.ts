import { useRef, useState } from 'react';
import { deviceTime } from '@/platform/clock';

/** A second press within this time, in ms, is taken for a bounce of the first one. */
const QUICK = 300;

/** Asks before something that can't be undone: only the second press confirms it. */
export function useConfirmedPress(onConfirm: () => void): { isAsking: boolean; press: () => void } {
  const [isAsking, setIsAsking] = useState(false);
  const askedAt = useRef(0);
  const press = () => {
    if (!isAsking) {
      askedAt.current = deviceTime();
      setIsAsking(true);
    } else if (deviceTime() - askedAt.current > QUICK) onConfirm();
  };
  return { isAsking, press };
}
