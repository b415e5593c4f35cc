import { useEffect, useState } from 'react';

/** Milliseconds of the fade-out in fade.module.css. */
const LEAVE = 300;

/** True once something that fades out is no longer visible. */
export function useHasLeft(isLeaving: boolean): boolean {
  const [hasLeft, setHasLeft] = useState(false);
  useEffect(() => {
    if (!isLeaving) {
      setHasLeft(false);
      return;
    }
    const timer = setTimeout(() => setHasLeft(true), LEAVE);
    return () => clearTimeout(timer);
  }, [isLeaving]);
  return hasLeft;
}
