import { useEffect, useEffectEvent } from 'react';

/** Ms until a screen has finished coming in. */
const TRANSITION = 300;

/** Runs `prepare` once the screen has opened, unless the player has left it before. */
export function usePrewarm(prepare: () => void): void {
  const run = useEffectEvent(prepare);
  useEffect(() => {
    const timer = setTimeout(() => run(), TRANSITION);
    return () => clearTimeout(timer);
  }, []);
}
