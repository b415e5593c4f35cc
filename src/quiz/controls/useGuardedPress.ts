import { useState } from 'react';
import { now } from '@/platform/clock';

/** Milliseconds in which a tap is still the second half of a double tap. */
export const DOUBLE_TAP = 300;

/** For a button that takes another's place under the finger: a double tap on that one mustn't press both. */
export function useGuardedPress(onPress: (() => void) | undefined): () => void {
  const [shownAt] = useState(now);
  return () => {
    if (now() - shownAt > DOUBLE_TAP) onPress?.();
  };
}
