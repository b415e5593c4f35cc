import { useEffect, useEffectEvent } from 'react';

/** A screen has come in by then, ms. */
const TRANSITION = 300;

/** Gets something ready once the screen has opened, unless it is left before. */
export function usePrewarm(prepare: () => void): void {
  const run = useEffectEvent(prepare);
  useEffect(() => {
    const timer = setTimeout(() => run(), TRANSITION);
    return () => clearTimeout(timer);
  }, []);
}
