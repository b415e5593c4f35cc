import { animate, type MotionValue, useMotionValue } from 'motion/react';
import { useEffect, useState } from 'react';

const SECONDS = 0.25;

/** Fades from the last colour to the new one. The flag is false during the animation, and at first. */
export function useColorAnimation(color: string): [color: MotionValue<string>, finished: boolean] {
  const shown = useMotionValue(color);
  const [finished, setFinished] = useState(false);
  useEffect(() => {
    setFinished(false);
    const movement = animate(shown, color, { duration: SECONDS });
    const end = setTimeout(() => setFinished(true), SECONDS * 1000);
    return () => {
      movement.stop();
      clearTimeout(end);
    };
  }, [color, shown]);
  return [shown, finished];
}
