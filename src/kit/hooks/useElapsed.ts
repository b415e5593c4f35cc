import { startTransition, useEffect, useState } from 'react';

/** True once so many milliseconds have passed since the component appeared. */
export function useElapsed(pause: number): boolean {
  const [hasElapsed, setHasElapsed] = useState(pause === 0);
  useEffect(() => {
    if (pause === 0) return;
    const timer = setTimeout(() => startTransition(() => setHasElapsed(true)), pause);
    return () => clearTimeout(timer);
  }, [pause]);
  return hasElapsed;
}
