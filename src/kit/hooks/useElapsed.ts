import { startTransition, useEffect, useState } from 'react';

/** Becomes true `pause` ms after the component has appeared. */
export function useElapsed(pause: number): boolean {
  const [hasElapsed, setHasElapsed] = useState(pause === 0);
  useEffect(() => {
    if (pause === 0) return;
    const timer = setTimeout(() => startTransition(() => setHasElapsed(true)), pause);
    return () => clearTimeout(timer);
  }, [pause]);
  return hasElapsed;
}
